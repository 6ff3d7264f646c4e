/*
 * Draws the boards and the clock on which numbers are put, at fixed coordinates in units of their
 * own. Outlines come from layering: dark ink goes down first and narrower or smaller paint covers
 * its middle. Each public function undoes the stage's stretch around its centre and leaves that
 * transform, the pen and the brush changed, so the caller must save and restore the painter.
 */
#include "art/TableSigns.h"

#include "art/Brushes.h"
#include "platform/view/Canvas.h"

namespace {
const QColor kInk = 0x15123A;
constexpr double kOutline = 2.2;

// The current pen strokes the path too, so callers set Qt::NoPen first.
void fill(QPainter& painter, const QRectF& box, double radius, const QBrush& brush) {
  painter.setBrush(brush);
  painter.drawPath(rounded(box, radius));
}

struct Board {
  QRectF box;  // with its outline, which is thicker below
  QColor top, foot, rim;
};

void paintBoard(QPainter& painter, const Board& board) {
  constexpr double kRadius = 8, kRim = 2.4, kBelow = 3.4;
  painter.setPen(Qt::NoPen);
  fill(painter, board.box, kRadius, kInk);
  const QRectF face = board.box.adjusted(kOutline, kOutline, -kOutline, -kBelow);
  fill(painter, face, kRadius - kOutline, board.rim);
  const QRectF inside = face.adjusted(kRim, kRim, -kRim, -kRim);
  // The radius shrinks with each inset, 8 to 5.8 to 4.6, to keep the corners nested evenly.
  fill(painter, inside, kRadius - kOutline - kRim / 2, falling(inside, board.top, board.foot));
}

void paintCord(QPainter& painter, QPointF from, QPointF to) {
  for (const auto& [color, width] : {std::pair(kInk, 5.0), {QColor(0xFFE2A8), 2.4}}) {
    painter.setPen(QPen(color, width, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(from, to);
  }
}
}  // namespace

void paintHangingSign(QPainter& painter) {
  Canvas::undoStretch(painter, {24, 24});
  paintCord(painter, {7, 12}, {17, 2});
  paintCord(painter, {41, 12}, {31, 2});
  paintBoard(painter, {{1, 8, 46, 34}, 0xF0625A, 0xB92F3C, 0xFFE9D0});
}

void paintHeldSign(QPainter& painter) {
  Canvas::undoStretch(painter, {22, 30});
  for (const auto& [color, width] : {std::pair(kInk, 5.6 + 2 * kOutline), {QColor(0xB87A44), 5.6}}) {
    painter.setPen(QPen(color, width, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(22, 44), QPointF(22, 54));
  }
  // Comes after the stick, whose upper end at 44 it hides by reaching down to 49.
  paintBoard(painter, {{0, 11, 44, 38}, 0xC98A50, 0x8A5430, 0xF4C98C});
}

void paintAlarmClock(QPainter& painter) {
  constexpr QRectF kFrame(7, 10.5, 126, 63), kFace(12, 15.5, 117, 53);
  const QColor gold = 0xFFDF8A, dark = 0xE09A35;
  Canvas::undoStretch(painter, {kFrame.center().x(), 42.5});
  const QPen ink(kInk, 2 * kOutline, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
  // Each part shows its outline only outside.
  const auto part = [&](const QPainterPath& path, const QBrush& brush) {
    // Half of the 4.4 wide stroke lies inside the path, where the fill then covers it, leaving 2.2
    // outside.
    painter.strokePath(path, ink);
    painter.fillPath(path, brush);
  };
  for (const double side : {-1.0, 1.0}) {
    painter.save();
    painter.translate(kFrame.center().x(), 0);
    // A scale of -1 mirrors the right foot and bell to the left, around the frame's middle.
    painter.scale(side, 1);
    QPainterPath foot, bell;
    foot.addRoundedRect(QRectF(-4, -14, 8, 20), 4, 4);
    part(QTransform().translate(47, 76.5).rotate(-46).map(foot), dark);
    bell.moveTo(-15.5, 0);
    bell.arcTo(QRectF(-15.5, -15, 31, 30), 180, -180);
    bell.closeSubpath();
    part(QTransform().translate(47, 17.6).rotate(42).map(bell), falling({0, 0, 1, 26}, gold, 0xF2B850));
    painter.restore();
  }
  part(rounded({kFrame.center().x() - 5.5, 3.5, 11, 12}, 2.5), gold);
  // Follows the feet, bells and knob so that it covers their inner ends.
  part(rounded(kFrame, 20), falling(kFrame, gold, dark));
  painter.setPen(Qt::NoPen);
  fill(painter, kFace, 16, falling(kFace, 0x2A2D78, 0x171A4E));
  fill(painter, {24, 19, 62, 4}, 2, faded(Qt::white, 0.16));
}
