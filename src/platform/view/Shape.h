#pragma once
#include "platform/view/Sprite.h"

// Flat figures: shades, touch covers, masks, swatches, clock hands. What is drawn later lies on top.
class Shape : public Sprite {
 public:
  Shape() = default;
  Shape(double width, double height, QColor color) { fillRect({0, 0, width, height}, color); }

  void fillRect(const QRectF& rect, QColor color);
  void fillRoundRect(const QRectF& rect, double radius, QColor color);
  void fillCircle(QPointF center, double radius, QColor color);  // round on a stretched stage too
  // Clockwise from the top
  void fillWedge(QPointF center, double radius, double fromDegrees, double degrees, QColor color);
  void fillPolygon(const QPolygonF& corners, QColor color);
  void line(QPointF from, QPointF to, double thickness, QColor color);
  void clear();

 protected:
  QRectF ownBounds() const override { return bounds_; }
  void draw(Canvas& canvas) override;
  QPainterPath ownShape() const override;
  bool covers(QPointF point) const override;
  bool isOpaque() const override;

 private:
  struct Figure {
    QPainterPath path;
    QColor color;
    bool isRect = false, isCircle = false;
  };
  void append(Figure figure);

  std::vector<Figure> figures_;
  QRectF bounds_;
};
