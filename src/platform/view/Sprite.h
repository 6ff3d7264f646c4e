#pragma once
// Everything on the screen is a tree of sprites on one stage. A screen part is a class derived from Sprite;
// its children are plain members, added to the tree in its constructor. A sprite never owns its children:
// when either side ends, it lets go of the other.
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QPainterPath>
#include <QPixmap>
#include <QTransform>
#include <cmath>
#include <functional>
#include <initializer_list>
#include <memory>
#include <optional>
#include <vector>

#include "platform/core/Event.h"
#include "platform/view/Canvas.h"

class Stage;
class Typist;

// Raised on the touched sprite and then on each of its ancestors. `target` is the sprite that was touched.
struct TouchEvent : Event {
  using Event::Event;
  class Sprite* target = nullptr;
  int id = 0;        // the finger; 0 is the first finger or the mouse
  QPointF stage;     // in stage units
  double wheel = 0;  // "TouchWheel" only: turned away from the player is positive
  qint64 time = 0;   // in milliseconds: when the finger did it, which may be read much later
};

namespace touch {
inline const QString kDown = QStringLiteral("TouchDown");
inline const QString kMove = QStringLiteral("TouchMove");
inline const QString kUp = QStringLiteral("TouchUp");
inline const QString kClick = QStringLiteral("TouchClick");  // down and up on the same sprite
inline const QString kEnter = QStringLiteral("TouchEnter");
inline const QString kLeave = QStringLiteral("TouchLeave");
inline const QString kWheel = QStringLiteral("TouchWheel");
}  // namespace touch

// Reach every descendant when an ancestor is put on the stage or taken off, the latter while it still is
// there.
inline const QString kCameOnScreen = QStringLiteral("CameOnScreen");
inline const QString kWentOffScreen = QStringLiteral("WentOffScreen");

// Where something of this length begins in the middle of so much room, on whole units.
inline double centred(double length, double room) { return std::round((room - length) / 2); }

// Some of them at once: for (Sprite* part : Sprites{&name_, &price_}) part->ignoreTouches();
using Sprites = std::initializer_list<class Sprite*>;

class Sprite : public Notifier {
 public:
  Sprite() = default;
  ~Sprite() override;

  // The tree. A child is put on top, also when it already is here, or at a place in the order from the bottom
  // up. A sprite moves between parents and is never copied. Removing an absent child does nothing.
  void add(Sprite& child);
  void add(std::initializer_list<std::reference_wrapper<Sprite>> children);  // from the bottom up
  // Adds several, each at its place from this corner: arrange({{background_, {0, 0}}, {name_, {20, 12}}});
  struct Part {
    Sprite& sprite;
    QPointF place;
  };
  void arrange(const std::vector<Part>& parts, QPointF corner = {});
  void addAt(Sprite& child, int place);
  void remove(Sprite& child);
  void removeAll();
  void removeFromParent();
  bool has(const Sprite& child) const { return child.parent_ == this; }
  bool isInside(const Sprite& ancestor) const;  // also true for the ancestor itself
  Sprite* parent() const { return parent_; }
  const std::vector<Sprite*>& children() const { return children_; }
  Stage* stage() const { return stage_; }
  bool isOnScreen() const { return stage_ != nullptr; }

  // Place and look, in the parent's units.
  double x() const { return x_; }
  double y() const { return y_; }
  double scaleX() const { return scaleX_; }
  double scaleY() const { return scaleY_; }
  double rotation() const { return rotation_; }
  double alpha() const { return alpha_; }
  bool isVisible() const { return visible_; }
  void moveTo(double x, double y);
  void moveTo(QPointF place) { moveTo(place.x(), place.y()); }
  void setX(double x) { moveTo(x, y_); }
  void setY(double y) { moveTo(x_, y); }
  void setScale(double scale) { setScale(scale, scale); }
  void setScale(double scaleX, double scaleY);
  void setRotation(double degrees);  // clockwise around the sprite's origin
  void setAlpha(double alpha);
  void setVisible(bool visible);
  void setTint(std::optional<QRgb> tint);
  // Shows this only where the mask has its shape, whatever its opacity, or as far as its picture is opaque.
  // The mask itself is never drawn. It lies in the same parent, or inside this sprite, or in no tree at all.
  enum class MaskBy { Shape, Picture };
  void setMask(Sprite* mask, MaskBy by = MaskBy::Shape);
  void setFrozen(bool frozen);  // keeps showing the picture taken when it is next drawn; still takes touches

  // The natural size is that of what is attached, hidden or not, times the own scale. Setting one stretches.
  QRectF bounds() const;  // in the own units
  double width() const;
  double height() const;
  void setWidth(double width);
  void setHeight(double height);

  // Touches. A sprite that takes none lets them fall through to what lies below it; its children still take
  // theirs. A sprite whose children take none takes those on its children itself, unless it takes none
  // either.
  void setTakesTouches(bool takes) { takesTouches_ = takes; }
  bool takesTouches() const { return takesTouches_; }
  void setChildrenTakeTouches(bool take) { childrenTakeTouches_ = take; }
  void ignoreTouches() { takesTouches_ = childrenTakeTouches_ = false; }
  // What is smaller than a fingertip takes touches this far around it too, if its children take none.
  void setTouchMargin(double margin) { touchMargin_ = margin; }
  // A tap here leads one step back and decides nothing: the player goes several steps back as quickly as he
  // taps.
  void setLeadsBack(bool leads) { leadsBack_ = leads; }
  // It does something else from now on, which nobody has touched: a finger that rests here does not click it,
  // nor does the second tap of a quick double.
  void forgetPress();
  // It has come or changed by itself: a tap here in the next moment was meant for what the player saw before,
  // and does nothing.
  void ignoreHastyTaps();
  Sprite* touchedAt(QPointF point);  // the topmost sprite that takes a touch here, given in the own units

  QPointF toStage(QPointF point) const;
  QPointF fromStage(QPointF point) const;

  // Called while a finger rests on what answers clicks, and when it lets go or begins to scroll. Darker,
  // unless the sprite has a look of its own for it.
  virtual void lookPressed(bool pressed);
  virtual Typist* typist() { return nullptr; }  // itself, if it takes what is typed

  void paint(QPainter& painter);  // this and what is below it, without the own place, alpha and mask

 protected:
  // What the sprite itself shows, besides its children. Call changed() when it looks different. It may be
  // painted in another thread, for which this one waits.
  virtual QRectF ownBounds() const { return {}; }
  virtual void draw(Canvas&) {}
  virtual QPainterPath ownShape() const;  // as a mask
  virtual bool covers(QPointF point) const { return ownBounds().contains(point); }
  // A window shows its children only inside its own bounds, which then are its natural size, whatever lies
  // within.
  virtual bool isWindow() const { return false; }
  // Whether it takes touches on what its children show outside its own bounds.
  virtual bool takesTouchesBeyond() const { return !isWindow(); }
  // Called when it comes on the stage, and again when nothing there hides it any more (Stage::hides).
  virtual void comeToSight() {}
  // Whether it fills its own bounds and lets nothing shine through.
  virtual bool isOpaque() const { return false; }
  // Of shapes and pictures only.
  virtual bool isDrawing() const { return false; }
  // Called as it leaves the stage, where screens may live on for long: what was only made to paint it can go.
  virtual void forgetPicture() {}
  void changed();
  // For what is drawn of many small shapes: while the same is to be seen, a picture of it is moved about.
  void keepPicture() { kept_ = std::make_unique<KeptPicture>(); }

 private:
  friend class Stage;
  struct Look {
    QTransform world;  // to the pixels painted on
    double alpha = 1;
    std::optional<QRgb> tint;
    QRect clip;  // nothing outside needs painting
    std::optional<QPoint>
        corner;  // of the pixels painted on, in those of the screen; none: for somebody else
    bool keepsPictures = true;
    const Sprite* page = nullptr;  // in this sprite, and hides all that lies below it
    int turn = 0;                  // of the stage, which paints in several parts
  };
  struct KeptPicture {
    QImage picture;
    QTransform taken;  // from the own units to its pixels
    std::optional<QRgb> tint;
    bool isStill = false;  // has looked the same since it was painted
    int turn = 0;          // when that was
  };
  struct FrozenPicture {
    QPixmap picture;
    QRectF place;  // in the own units
  };

  bool takesPlace() const { return visible_ && !maskOf_ && scaleX_ != 0 && scaleY_ != 0; }
  QTransform transform() const;
  void setStage(Stage* stage);
  void raiseInTree(const QString& type);  // on itself and on every descendant
  void boundsChanged();
  void placeChanged();
  void looksDifferent();
  void dropKeptPictures();
  QTransform placedIn(const QTransform& parentWorld) const;
  void collectShape(QPainterPath& path, const QTransform& toTarget) const;
  bool hasShapeAt(QPointF point) const;
  bool isTouchedAt(QPointF point) const;
  QTransform maskTransform() const;  // from the mask's units to the own ones
  QTransform toTreeRoot() const;
  QRectF seenArea() const;  // in stage units, with outlines
  void letGoOfMask();
  void paintTree(QPainter& painter, const Look& look);
  QImage paintApart(QPainter& painter, const Look& look, const QTransform& world, const QRect& area);
  void paintThroughMask(QPainter& painter, const Look& look, const QRect& area);
  void paintFrozen(QPainter& painter, const Look& look);
  void paintPressed(QPainter& painter, const Look& look);
  bool paintKept(QPainter& painter, const Look& look);
  void paintContent(QPainter& painter, const Look& look);

  Sprite* parent_ = nullptr;
  Stage* stage_ = nullptr;
  std::vector<Sprite*> children_;
  double x_ = 0, y_ = 0, scaleX_ = 1, scaleY_ = 1, rotation_ = 0, alpha_ = 1, touchMargin_ = 0;
  bool visible_ = true, takesTouches_ = true, childrenTakeTouches_ = true, frozen_ = false;
  bool pressed_ = false, leadsBack_ = false;
  bool damaged_ = false;  // waits in the stage's list of what looks different
  MaskBy maskBy_ = MaskBy::Shape;
  Sprite* mask_ = nullptr;
  Sprite* maskOf_ = nullptr;
  std::optional<QRgb> tint_;
  mutable std::optional<QRectF> bounds_;
  QRect painted_;  // where the tree was last seen, in pixels of the screen
  QRect left_;     // where it was seen before it became damaged
  std::unique_ptr<FrozenPicture> frozenPicture_;
  std::unique_ptr<KeptPicture> kept_;
};
