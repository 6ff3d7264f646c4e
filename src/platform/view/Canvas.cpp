#include "platform/view/Canvas.h"

#include <QSemaphore>
#include <QThreadPool>
#include <cmath>

namespace {
// Small pictures are stretched a little as they take whole pixels.
constexpr double kLeastStretch = 0.05;

// The thread that waits for one of the pool, and writes for it meanwhile.
struct Writer {
  QSemaphore calls, answers;
  const std::function<void()>* text = nullptr;  // none: all is painted
};
thread_local Writer* writer = nullptr;  // of this thread of the pool
}  // namespace

QColor Canvas::color(const QColor& own) const {
  if (!tint) return own;
  QColor result(*tint);
  result.setAlphaF(own.alphaF());
  return result;
}

QSize Canvas::pixels(QSizeF size) const {
  const QTransform& world = painter.transform();
  return {qRound(size.width() * std::hypot(world.m11(), world.m12())),
          qRound(size.height() * std::hypot(world.m21(), world.m22()))};
}

void Canvas::drawPixmap(const QPixmap& pixmap, const QRectF& place) const {
  const QTransform world = painter.transform();
  if (world.type() <= QTransform::TxScale && world.m11() > 0 && world.m22() > 0) {
    const QRect target(world.map(place.topLeft()).toPoint(), pixels(place.size()));
    painter.setTransform({});
    if (target.size() == pixmap.size())
      painter.drawPixmap(target.topLeft(), pixmap);
    else
      painter.drawPixmap(target, pixmap);
    painter.setTransform(world);
  } else {
    // Smoothing the border of a turned picture takes several times as long as the picture, and where it has
    // transparent parts that border is rarely to be seen.
    painter.setRenderHint(QPainter::Antialiasing, !pixmap.hasAlphaChannel());
    painter.drawPixmap(place, pixmap, QRectF(pixmap.rect()));
    painter.setRenderHint(QPainter::Antialiasing);
  }
}

QImage Canvas::sheetOn(QImage& picture) {
  return {picture.bits(), picture.width(), picture.height(), picture.bytesPerLine(), picture.format()};
}

QPixmap Canvas::tinted(const QPixmap& pixmap, QRgb color) {
  return QPixmap::fromImage(tinted(pixmap.toImage(), color));
}

QImage Canvas::tinted(QImage picture, QRgb color) {
  QImage sheet = sheetOn(picture);
  QPainter painter(&sheet);
  painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
  painter.fillRect(picture.rect(), QColor(color));
  painter.end();
  return picture;
}

void Canvas::inPool(const std::function<void()>& paint) {
  Writer here;
  const bool isStarted = !writer && QThreadPool::globalInstance()->tryStart([&] {
    writer = &here;
    paint();
    writer = nullptr;
    here.text = nullptr;
    here.calls.release();
  });
  if (!isStarted) return paint();
  for (here.calls.acquire(); here.text; here.calls.acquire()) {
    (*here.text)();
    here.answers.release();
  }
}

void Canvas::outsidePool(const std::function<void()>& write) {
  if (!writer) return write();
  writer->text = &write;
  writer->calls.release();
  writer->answers.acquire();
}

static double stretchOf(const QTransform& world) {
  return std::hypot(world.m21(), world.m22()) / std::hypot(world.m11(), world.m12());
}

void Canvas::undoStretch(QPainter& painter, QPointF still) {
  const double stretch = stretchOf(painter.transform());
  if (stretch > 1 - kLeastStretch) return void(undoStretch(painter, still.y()));
  painter.translate(still.x(), 0);
  painter.scale(stretch, 1);
  painter.translate(-still.x(), 0);
}

bool Canvas::undoStretch(QPainter& painter, double y) {
  const double stretch = stretchOf(painter.transform());
  if (std::abs(stretch - 1) < kLeastStretch) return false;
  painter.translate(0, y);
  painter.scale(1, 1 / stretch);
  painter.translate(0, -y);
  return true;
}
