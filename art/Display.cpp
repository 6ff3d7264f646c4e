/*
 * Paints the settings in which goods, people and quests are shown, from filled ovals, sheets and
 * gradients. Each function stands alone and paints from back to front, so later shapes cover parts
 * of earlier ones. They share the colours at the top and two small helpers, of which oval takes
 * whole widths and heights, not radii.
 */
#include "art/Display.h"

#include "art/Glyphs.h"
#include "art/Scenes.h"

namespace {
const QColor kInk = 0x1A1440, kLamp = 0xF7B24A, kPale = 0xE0E4F6, kBeam = 0xFFF0CB, kCarpet = 0x8E2F4C;

void fill(QPainter& painter, const QPainterPath& path, const QBrush& brush) { painter.fillPath(path, brush); }

QPainterPath oval(QPointF center, double width, double height) {
  QPainterPath path;
  path.addEllipse(center, width / 2, height / 2);
  return path;
}
}  // namespace

// Pale, so that black clothes stand out from the night, and as wide as most goods.
void paintGoodsLight(QPainter& painter, QPointF center, double radius) {
  QRadialGradient light(center, radius);
  for (const auto& [at, alpha] :
       {std::pair(0.0, 0.9), {0.3, 0.88}, {0.55, 0.65}, {0.78, 0.32}, {0.91, 0.13}, {1.0, 0.0}})
    light.setColorAt(at, faded(kPale, alpha));
  fill(painter, oval(center, radius * 2, radius * 2), light);
}

// Only the x of the hole and of the strap follows the box. Their heights count from the painter's
// origin, so the box has to begin at y 0.
void paintTag(QPainter& painter, const QRectF& box, const Tone& tone) {
  constexpr double kTop = 3, kHole = 10;
  paintSheet(painter, box.adjusted(0, kTop, 0, 0), 16, tone);
  const double x = box.center().x();
  fill(painter, oval({x, kHole}, 10, 10), kInk);
  fill(painter, rounded({x - 2, 0, 4, kHole + 2}, 2), kLamp);
}

// Everything is measured up from the foot of the box. With its bottom at 200, the upper disc is
// centred at 172 and the rim at 182, whose outline is 36 high and so ends exactly at 200.
void paintStage(QPainter& painter, const QRectF& box) {
  constexpr double kDeep = 30, kRim = 10, kLine = 3;
  const double x = box.center().x(), width = box.width() - 2 * kLine, floor = box.bottom() - kRim - kLine;
  const QPointF middle(x, floor - kDeep / 2);
  fill(painter, oval(middle + QPointF(0, kRim), width + 2 * kLine, kDeep + 2 * kLine), kInk);
  fill(painter, oval(middle + QPointF(0, kRim), width, kDeep), mixed(kLamp, 0x8A3F10, 0.55));
  fill(painter, oval(middle, width + 2 * kLine, kDeep + 2 * kLine), kInk);
  fill(painter, oval(middle, width, kDeep), kLamp);
  fill(painter, oval(middle, width * 0.84, kDeep * 0.72), kCarpet);

  QLinearGradient light(0, box.top(), 0, middle.y());
  for (const auto& [at, alpha] : {std::pair(0.0, 0.0), {0.25, 0.45}, {1.0, 0.12}})
    light.setColorAt(at, faded(kBeam, alpha));
  QPainterPath beam;
  const double lit = width * 0.42;
  beam.addPolygon(QPolygonF({{x - 28, box.top()}, {x + 28, box.top()}, {x + lit, middle.y()}}));
  beam.lineTo(x - lit, middle.y());
  // The lower half of an oval as large as the carpet, so the beam ends at the carpet's front edge.
  // Below the middle the gradient keeps its last alpha, 0.12.
  beam.arcTo(QRectF(x - lit, middle.y() - kDeep * 0.36, lit * 2, kDeep * 0.72), 180, 180);
  beam.lineTo(x - lit, middle.y());
  beam.closeSubpath();
  beam.setFillRule(Qt::WindingFill);
  fill(painter, beam, light);
  fill(painter, oval(middle, 64, 12), faded(kInk, 0.35));
}

// Only the scene and its dark veil follow the size; well and sheet have fixed places for a width
// of 720. The sheet ends at 1122 and the well at 1244, which leaves the room for buttons.
void paintQuestBoard(QPainter& painter, const QSizeF& size, const QString& glyph) {
  paintScene(painter, size, u"lobby");
  painter.fillRect(QRectF({}, size), faded(0x20235A, 0.72));
  paintSunken(painter, {7, 124, 276, 1120}, 14, Tone::named(u"night"));

  const QRectF sheet(295, 124, 418, 998);
  paintSheet(painter, sheet, 20, Tone::named(u"amber"));
  paintSheet(painter, sheet.adjusted(4, 4, -4, -4), 17, Tone::named(u"night"));
  const double x = sheet.center().x();
  paintGlow(painter, {x, 404}, 150, faded(kLamp, 0.3));
  paintGlyph(painter, glyph, {x - 76, 328, 152, 152}, 0.45);
  QLinearGradient line(x - 175, 0, x + 175, 0);
  for (const auto& [at, alpha] : {std::pair(0.0, 0.0), {0.5, 1.0}, {1.0, 0.0}})
    line.setColorAt(at, faded(kLamp, alpha));
  for (const double y : {530, 662, 892}) painter.fillRect(QRectF(x - 175, y, 350, 3), line);
}
