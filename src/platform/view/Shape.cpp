/*
 * Turns each figure into a path with a colour and appends it. The same paths then serve drawing,
 * touches and masks, while the joined box of all of them is the natural size.
 */
#include "platform/view/Shape.h"

#include <algorithm>

void Shape::append(Figure figure) {
  const QRectF box = figure.path.boundingRect();
  bounds_ = bounds_.isNull() ? box : bounds_.united(box);
  figures_.push_back(std::move(figure));
  changed();
}

void Shape::fillRect(const QRectF& rect, QColor color) {
  QPainterPath path;
  path.addRect(rect);
  append({path, color, true});
}

void Shape::fillRoundRect(const QRectF& rect, double radius, QColor color) {
  QPainterPath path;
  path.addRoundedRect(rect, radius, radius);
  append({path, color});
}

void Shape::fillCircle(QPointF center, double radius, QColor color) {
  QPainterPath path;
  path.addEllipse(center, radius, radius);
  append({path, color, false, true});
}

void Shape::fillWedge(QPointF center, double radius, double fromDegrees, double degrees, QColor color) {
  QPainterPath path(center);
  // Qt counts angles counterclockwise from the right, hence the turned signs: from 0 over 90
  // degrees starts at Qt's 90, the top, and sweeps -90 to the right.
  path.arcTo(center.x() - radius, center.y() - radius, 2 * radius, 2 * radius, 90 - fromDegrees, -degrees);
  path.closeSubpath();
  append({path, color});
}

void Shape::fillPolygon(const QPolygonF& corners, QColor color) {
  QPainterPath path;
  path.addPolygon(corners);
  path.closeSubpath();
  append({path, color});
}

void Shape::line(QPointF from, QPointF to, double thickness, QColor color) {
  QPainterPath path(from);
  path.lineTo(to);
  QPainterPathStroker stroker;
  stroker.setWidth(thickness);
  // The stroke becomes an outline to fill, so its thickness counts in bounds, touches and masks
  // too.
  append({stroker.createStroke(path), color});
}

void Shape::clear() {
  if (figures_.empty()) return;
  figures_.clear();
  bounds_ = {};
  changed();
}

void Shape::draw(Canvas& canvas) {
  for (const Figure& figure : figures_) {
    if (figure.color.alpha() == 0) continue;
    if (figure.isRect) {
      // The painter goes through all lines of a smooth rectangle, to be seen or not. Where it is cut lies
      // outside.
      QRectF rect = figure.path.boundingRect();
      const QRectF seen = canvas.painter.clipBoundingRect();
      // A view from 0 to 100 lets the rectangle reach from -100 to 200 at most.
      if (!seen.isEmpty()) rect &= seen.adjusted(-seen.width(), -seen.height(), seen.width(), seen.height());
      canvas.painter.fillRect(rect, canvas.color(figure.color));
      continue;
    }
    if (figure.isCircle) {
      canvas.painter.save();
      Canvas::undoStretch(canvas.painter, figure.path.boundingRect().center().y());
    }
    canvas.painter.fillPath(figure.path, canvas.color(figure.color));
    if (figure.isCircle) canvas.painter.restore();
  }
}

bool Shape::isOpaque() const {
  // One rectangle must fill the whole box: two halves side by side do not count.
  return std::ranges::any_of(figures_, [this](const Figure& figure) {
    return figure.isRect && figure.color.alpha() == 255 && figure.path.boundingRect() == bounds_;
  });
}

QPainterPath Shape::ownShape() const {
  QPainterPath all;
  // Under the default odd-even rule, a place where two figures overlap would be a hole.
  all.setFillRule(Qt::WindingFill);
  for (const Figure& figure : figures_) all.addPath(figure.path);
  return all;
}

bool Shape::covers(QPointF point) const {
  // The colour does not matter: a fully transparent figure is not drawn, yet takes touches.
  return std::ranges::any_of(figures_, [point](const Figure& figure) { return figure.path.contains(point); });
}
