#include "art/People.h"

#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Sprite.h"

void paintSomebody(QPainter& painter, const QString& wear, const QRectF& box, int motion, int frame) {
  constexpr QRectF kFigure(0, 0, 50, 111);
  const double scale = box.height() / kFigure.height();
  painter.save();
  Canvas::undoStretch(painter, box.bottom());
  painter.translate(box.center().x() - kFigure.center().x() * scale, box.bottom() - kFigure.bottom() * scale);
  painter.scale(scale, scale);
  paint(painter, still(dressedFigure(motion, wear).nodes[0], frame));
  painter.restore();
}

QString neighbourInRole(int role) {
  return neighbourLook(role) + (role ? QString(",Role_%1").arg(role) : QString());
}
