/*
 * Draws a wheel in three layers that fit over each other: the disc with its coloured cells, the
 * signs and words on them, and a glowing outline around the cell at the top. The layers match
 * because they take the radius from half the width, move the origin to the middle and count angles
 * clockwise from the top, where cell 0 is centred. The painter is left moved, so a caller who goes
 * on painting has to save and restore it. There must be as many signs as cells.
 */
#include "art/Wheel.h"

#include <cmath>

#include "art/Brushes.h"
#include "art/Glyphs.h"

namespace {
// In shares of the wheel's radius
constexpr double kEdge = 0.98, kRim = 0.87, kHub = 0.3;
constexpr double kLamp = 0.918, kLampSize = 0.02;
constexpr double kSign = 0.74, kSignSize = 0.17, kWord = 0.56, kLineHeight = 0.06;
constexpr double kWordWidth = 0.15;  // of a cell there
constexpr int kLamps = 44;

// Part of the ring of cells around the origin, clockwise from the top.
QPainterPath sector(double radius, double from, double degrees) {
  const QRectF outer(-radius * kRim, -radius * kRim, radius * kRim * 2, radius * kRim * 2);
  const QRectF inner(-radius * kHub, -radius * kHub, radius * kHub * 2, radius * kHub * 2);
  QPainterPath path;
  // Qt counts arcs counterclockwise from three o'clock, hence 90 - from and the negative sweep. A
  // cell from -22.5 over 45 degrees runs from 112.5 to 67.5 here.
  path.arcMoveTo(outer, 90 - from);
  path.arcTo(outer, 90 - from, -degrees);
  // The inner arc runs back, from 67.5 to 112.5 in that case. arcTo joins it to the outer arc with
  // one straight side, and closing the path draws the other.
  path.arcTo(inner, 90 - from - degrees, degrees);
  path.closeSubpath();
  return path;
}

QPointF around(double degrees, double radius) {
  const double angle = degrees * M_PI / 180;
  return {std::sin(angle) * radius, -std::cos(angle) * radius};
}
}  // namespace

void paintWheel(QPainter& painter, const QSizeF& size, int cells) {
  const double radius = size.width() / 2, step = 360.0 / cells;
  painter.translate(radius, radius);
  painter.setPen(Qt::NoPen);
  const auto disc = [&](const QBrush& brush, double share, double down = 0) {
    painter.setBrush(brush);
    painter.drawEllipse(QPointF(0, down * radius), share * radius, share * radius);
  };
  QLinearGradient gold(0, -radius, 0, radius);
  gold.setColorAt(0, 0xFFF2B0);
  gold.setColorAt(0.5, 0xF3C841);
  gold.setColorAt(1, 0xB0701C);
  disc(faded(0x090920, 0.5), kEdge, 0.02);
  disc(gold, kEdge);
  QRadialGradient rim({}, radius);
  rim.setColorAt(kRim, 0x8E2338);
  rim.setColorAt(kLamp, 0xD64C44);
  rim.setColorAt(kEdge, 0x9B2A3C);
  // Leaves a gold ring of 0.02 outside. The next disc, at 0.886, leaves one of 0.016 around the
  // cells and fills the hub.
  disc(rim, kEdge - 0.02);
  disc(gold, kRim + 0.016);
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    const QPointF place = around((lamp + 0.5) * 360.0 / kLamps, radius * kLamp);
    painter.setBrush(QColor(0x5E1226));
    painter.drawEllipse(place, radius * kLampSize * 1.25, radius * kLampSize * 1.25);
    painter.setBrush(QColor(0xD98F4A));
    painter.drawEllipse(place, radius * kLampSize, radius * kLampSize);
  }

  constexpr QStringView kTones[] = {u"paper", u"red", u"paper", u"blue"};
  for (int cell = 0; cell < cells; ++cell) {
    // An even count of cells keeps neighbours different. With 5, cells 4 and 0 would both be
    // paper.
    const Tone tone = Tone::named(kTones[cell % 4]);
    QRadialGradient ground({}, radius * kRim);
    ground.setColorAt(0.3, mixed(tone.base, tone.dark, 0.5));
    ground.setColorAt(1, tone.base);
    painter.setBrush(ground);
    painter.drawPath(sector(radius, (cell - 0.5) * step, step));
  }
  painter.setPen(QPen(QColor(0xF3C841), radius * 0.007));
  for (int cell = 0; cell < cells; ++cell)
    painter.drawLine(around((cell + 0.5) * step, radius * kHub), around((cell + 0.5) * step, radius * kRim));
}

void paintWheelSigns(QPainter& painter, const QSizeF& size, const QStringList& signs,
                     const QStringList& words) {
  const double radius = size.width() / 2, side = radius * kSignSize;
  painter.translate(radius, radius);
  for (int cell = 0; cell < signs.size(); ++cell) {
    const double angle = cell * 360.0 / signs.size();
    const QPointF corner(side / 2, side / 2);
    paintGlyph(painter, signs[cell], {around(angle, radius * kSign) - corner, QSizeF(side, side)});
    // A list of words shorter than the signs gives empty strings here. Two words take two lines
    // and a height of 0.12, centred on the same point.
    const QString word = words.value(cell).replace(' ', '\n');
    const double height = kLineHeight * (word.count('\n') + 1);
    const QPointF middle = around(angle, radius * kWord), half(radius * kWordWidth / 2, radius * height / 2);
    paintCaption(painter, {middle - half, middle + half}, word, {0xFFF3D6, 0x1A1440});
  }
}

void paintWheelLight(QPainter& painter, const QSizeF& size, int cells) {
  const double radius = size.width() / 2, step = 360.0 / cells;
  const QPainterPath cell = sector(radius, -step / 2, step);
  painter.translate(radius, radius);
  QRadialGradient light({}, radius * kRim);
  light.setColorAt(0.3, 0xE2571E);
  light.setColorAt(0.65, 0xFF9F1C);
  light.setColorAt(1, 0xFFE45C);
  painter.setBrush(Qt::NoBrush);
  // From wide to narrow, so the glow gathers at the outline. The filled cell drawn last covers its
  // inner half.
  for (const double glow : {0.085, 0.065, 0.045}) {
    painter.setPen(QPen(faded(0xFFB02E, 0.4), radius * glow, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(cell);
  }
  painter.setPen(QPen(QColor(0xFFFBE4), radius * 0.018, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter.setBrush(light);
  painter.drawPath(cell);
}
