#pragma once
// Text on the screen, plain or with a small markup: font (colour, size), br, p, a (drawn as text), bdi and
// the five entities; any other markup is ignored. In markup only br and p begin a new line. Lines run from
// left to right, whatever letters they begin with; what stands in bdi runs as its own first letter does.
#include "platform/view/Sprite.h"

struct TextStyle {
  enum class Align { Left, Center, Right };
  enum class Outline { None, Thin, Soft };  // 1 to 2 units, 8 units

  double size = 26;
  QColor color = Qt::white;
  bool bold = false;
  Align align = Align::Left;
  double lineSpacing = 0;
  double indent = 0;  // of all lines but the first, where they begin on the left
  Outline outline = Outline::None;
  QColor outlineColor = Qt::black;
  QColor ground = {};  // of markup: colours too dark for it are drawn lighter, in their own hue
  bool isOwn = false;  // nothing but what one player wrote: it runs as its first letter does

  bool operator==(const TextStyle&) const = default;
};

class TextField : public Sprite {
 public:
  // Without a width the field is as wide as its text, on lines of its own; with one, the text wraps. Without
  // a height the field is as high as its text; with one, the lines that do not fit are left out.
  explicit TextField(TextStyle style = {}, double width = 0, double height = 0);
  ~TextField() override;

  void setText(const QString& plain);
  void setMarkup(const QString& markup);
  const QString& text() const { return text_; }  // what is shown, without markup
  void setStyle(const TextStyle& style);
  const TextStyle& style() const { return style_; }
  void setBox(double width, double height = 0);
  void setSingleLine(bool single);  // cut off at the width instead of wrapped
  void shorten(double width);       // a line that is too long for it ends with "..."

  int lineCount() const;      // also counts lines that do not fit
  double textWidth() const;   // of the widest line
  double textHeight() const;  // of all lines
  // For cursors and selections: the upright line before a character, the nearest index to put a cursor at,
  // and what the characters between two indexes take, line by line.
  QRectF cursorAt(int index) const;
  int cursorNear(QPointF point) const;
  std::vector<QRectF> placesOf(int from, int to) const;

 protected:
  QRectF ownBounds() const override;
  void draw(Canvas& canvas) override;
  void forgetPicture() override;

 private:
  struct Layout;
  struct Run {  // of one look; what is not set is the style's
    int start = 0, length = 0;
    QColor color;
    double size = 0;
    bool operator==(const Run&) const = default;
  };
  struct Piece {  // with a direction of its own
    int start = 0, end = 0;
    bool operator==(const Piece&) const = default;
  };
  const Layout& layout() const;
  void layOut() const;
  void layOutAnew();

  TextStyle style_;
  double width_, height_;
  bool singleLine_ = false;
  QString text_;
  std::vector<Run> runs_;
  std::vector<Piece> ownPieces_;
  mutable std::unique_ptr<Layout> layout_;
};
