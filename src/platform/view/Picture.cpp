#include "platform/view/Picture.h"

#include <QHash>
#include <algorithm>

namespace {
const PictureSource* source = nullptr;

// A picture that grows or shrinks from frame to frame is not drawn anew each time: after this many sizes the
// nearest larger one is scaled.
constexpr size_t kExactSizes = 4;
constexpr int kLargest = 8192;  // in pixels; beyond it nothing is drawn
}  // namespace

struct DrawnPicture {
  std::vector<QPixmap> sizes;
  QPixmap tinted;
  QRgb tint = 0;

  const QPixmap& at(QSize pixels, const QString& package, const QString& name, const QRectF& part) {
    if (const auto exact = std::ranges::find(sizes, pixels, &QPixmap::size); exact != sizes.end())
      return *exact;
    if (sizes.size() >= kExactSizes) {
      const QPixmap* nearest = nullptr;
      for (const QPixmap& drawn : sizes)
        if (drawn.width() >= pixels.width() && drawn.height() >= pixels.height() &&
            (!nearest || drawn.width() < nearest->width()))
          nearest = &drawn;
      if (nearest) return *nearest;
      sizes.erase(sizes.begin());
    }
    QPixmap drawn(pixels);
    drawn.fill(Qt::transparent);
    QPainter painter(&drawn);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing |
                           QPainter::SmoothPixmapTransform);
    painter.scale(pixels.width() / part.width(), pixels.height() / part.height());
    painter.translate(-part.topLeft());
    source->paint(painter, package, name);
    painter.end();
    return sizes.emplace_back(std::move(drawn));
  }
};

namespace {
// One pixel store for all pictures of a name, kept while any of them lives.
QHash<QString, std::weak_ptr<DrawnPicture>>& drawnPictures() {
  static QHash<QString, std::weak_ptr<DrawnPicture>> pictures;
  return pictures;
}
}  // namespace

void PictureSource::use(const PictureSource* sourceIn) {
  source = sourceIn;
  for (const auto& drawn : drawnPictures())
    if (const auto picture = drawn.lock()) *picture = {};
}

void Picture::show(const QString& package, const QString& name) {
  if (package == package_ && name == name_ && part_.topLeft().isNull()) return;
  take(package, name, {{}, source ? source->size(package, name) : QSizeF()}, package + '/' + name);
}

void Picture::showPart(const QString& package, const QString& name, const QRectF& part) {
  take(package, name, part, QStringLiteral("%1/%2/%3/%4").arg(package, name).arg(part.x()).arg(part.width()));
}

void Picture::take(const QString& package, const QString& name, const QRectF& part, const QString& key) {
  package_ = package;
  name_ = name;
  part_ = part;
  drawn_ = drawnPictures().value(key).lock();
  if (!drawn_) {
    drawn_ = std::make_shared<DrawnPicture>();
    drawnPictures().insert(key, drawn_);
  }
  changed();
}

QColor Picture::middleColor() const {
  if (!source || part_.isEmpty()) return {};
  QImage pixel(1, 1, QImage::Format_RGB32);
  pixel.fill(Qt::darkGray);  // shines through where the picture lets it
  QPainter painter(&pixel);
  painter.translate(-part_.center());
  source->paint(painter, package_, name_);
  painter.end();
  return pixel.pixelColor(0, 0);
}

void Picture::draw(Canvas& canvas) {
  const QSize pixels = canvas.pixels(part_.size());
  if (!source || pixels.isEmpty() || pixels.width() > kLargest || pixels.height() > kLargest) return;
  const QPixmap& plain = drawn_->at(pixels, package_, name_, part_);
  if (canvas.tint && (drawn_->tint != *canvas.tint || drawn_->tinted.size() != plain.size())) {
    drawn_->tinted = Canvas::tinted(plain, *canvas.tint);
    drawn_->tint = *canvas.tint;
  }
  canvas.drawPixmap(canvas.tint ? drawn_->tinted : plain, ownBounds());
}

void Bitmap::show(QPixmap pixmap) {
  pixmap_ = std::move(pixmap);
  drawn_ = {};
  changed();
}

void Bitmap::draw(Canvas& canvas) {
  const QSize pixels = canvas.pixels(pixmap_.size());
  if (pixels.isEmpty() || pixels.width() > kLargest || pixels.height() > kLargest) return;
  if (drawn_.size() != pixels || drawnTint_ != canvas.tint) {
    drawn_ = pixels == pixmap_.size()
                 ? pixmap_
                 : pixmap_.scaled(pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    if (canvas.tint) drawn_ = Canvas::tinted(drawn_, *canvas.tint);
    drawnTint_ = canvas.tint;
  }
  canvas.drawPixmap(drawn_, ownBounds());
}
