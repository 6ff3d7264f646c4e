#pragma once
#include <QPixmap>
#include <memory>

#include "platform/view/Sprite.h"

// Where pictures that are known by name come from. A picture is drawn at the very size at which it is shown.
class PictureSource {
 public:
  virtual ~PictureSource() = default;
  virtual QSizeF size(const QString& package, const QString& name) const = 0;  // empty: no such picture
  // Paints the picture over (0, 0) to its size.
  virtual void paint(QPainter& painter, const QString& package, const QString& name) const = 0;

  static void use(const PictureSource* source);  // for the whole program; forgets what was drawn before
};

// A picture known by its package and name, with its corner at the origin. An unknown name shows nothing.
class Picture : public Sprite {
 public:
  Picture() = default;
  Picture(const QString& package, const QString& name) { show(package, name); }
  void show(const QString& package, const QString& name);
  void showPart(const QString& package, const QString& name, const QRectF& part);  // drawn without the rest
  const QString& name() const { return name_; }
  // Has another thread draw what takes long and will soon be shown there, on what is on the screen already.
  void drawAhead(const Sprite& ground) { drawAhead(ground, true); }
  // The same for what only may be shown: its recipe remembers the people that it has dressed, and nothing
  // else is kept.
  void rehearse(const Sprite& ground) { drawAhead(ground, false); }
  static void forgetUnseen(const Stage& stage) { makeRoom(stage, 0); }
  QColor middleColor() const;  // of the ground for a text; none without a picture

 protected:
  QRectF ownBounds() const override { return {{}, part_.size()}; }
  void draw(Canvas& canvas) override;
  bool isOpaque() const override;  // known once it was drawn

 private:
  void drawAhead(const Sprite& ground, bool isKept);
  void take(const QString& package, const QString& name, const QRectF& part, const QString& key);
  static void makeRoom(const Stage& stage, int screens);

  QString package_, name_;
  QRectF part_;  // of the picture; its corner lies at the origin
  std::shared_ptr<struct DrawnPicture> drawn_;
};

// A picture from decoded bytes, one of its pixels in one unit, shown without smoothing unless it is scaled.
class Bitmap : public Sprite {
 public:
  Bitmap() = default;
  explicit Bitmap(QPixmap pixmap) { show(std::move(pixmap)); }
  void show(QPixmap pixmap);
  bool isEmpty() const { return pixmap_.isNull(); }

 protected:
  QRectF ownBounds() const override { return {{}, QSizeF(pixmap_.size())}; }
  void draw(Canvas& canvas) override;
  void forgetPicture() override { drawn_ = {}; }
  bool isOpaque() const override { return !drawn_.isNull() && !drawn_.hasAlphaChannel(); }

 private:
  QPixmap pixmap_;
  QPixmap drawn_;  // at the size and in the tint last asked for
  std::optional<QRgb> drawnTint_;
};
