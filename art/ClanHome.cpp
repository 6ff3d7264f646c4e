/*
 * Paints the village on its ball, the doors and the honour stage, each from back to front, so that
 * later shapes cover the seams of earlier ones. The village takes the stretch out of the painter
 * and puts it back into positions only, so that places move while trees and houses keep their
 * shape. The door lays out its sign from the foot of its size, and the honour stage places most
 * things by shares of width and height. paintClanVillage restores the painter at its end; the
 * other two leave changes behind, so a caller who goes on painting has to save it first.
 */
#include "art/ClanHome.h"

#include <cmath>

#include "art/Brushes.h"
#include "art/Glyphs.h"
#include "platform/view/Canvas.h"

namespace {
const QColor kInk(0x1A1440), kLamp(0xFFC46B), kSand(0xF0D49D), kBrass(0xF3B95A);

QPen inked(double width) { return QPen(kInk, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin); }

// The ball

constexpr double kBall = 250;                   // its radius in a picture of 601 units
constexpr double kWider = 1.1, kHigher = 1.14;  // so much it grows at most where the stage is stretched
constexpr double kRimThing = 56;

struct Thing {
  const char* glyph;
  double x, y, size;
};
// x and y are the middle of the picture before any stretch. The order is that of painting, so a
// later thing covers an earlier one.
constexpr Thing kThings[] = {{"tree", 360, 186, 58}, {"house", 438, 286, 78}, {"tree", 493, 313, 54},
                             {"pine", 144, 425, 56}, {"pine", 307, 494, 52},  {"tree", 343, 477, 48}};
struct RimThing {
  const char* glyph;
  double angle;  // from the top, clockwise
};
constexpr RimThing kRim[] = {{"tree", 22},      {"pine", 34},  {"pine", 113},  {"pine", -34},
                             {"tree", -47},     {"pine", -60}, {"tree", -115}, {"pine", -128},
                             {"house", -140.5}, {"tree", -154}};
}  // namespace

void paintClanVillage(QPainter& painter, const QSizeF& size) {
  const QPointF middle(size.width() / 2, size.height() / 2);
  // Has to be read before undoStretch, because the stretch is the quotient of this scale and the
  // one left afterwards.
  const double drawn = painter.transform().m22();
  painter.save();
  Canvas::undoStretch(painter, middle.y());
  // The doors and the people stand where the stretched stage has them; the ball itself stays almost round.
  const double stretch = drawn / painter.transform().m22();
  // If the scale goes from 1.2 to 1, the stretch is 1.2: the ball grows by 1.1 across and 1.14 in
  // height, but a place 100 below the middle moves to 120 below it.
  const double wide = std::min(stretch, kWider), high = std::min(stretch, kHigher);
  const auto at = [&](double x, double y) {
    return QPointF(middle.x() + (x - middle.x()) * wide, middle.y() + (y - middle.y()) * stretch);
  };

  paintGlow(painter, middle, size.width() / 2, faded(0x9FA8F0, 0.5));
  for (const auto& [glyph, angle] : kRim) {
    // Without growth the middle of a thing is about 273.5 from the center and its foot 28 nearer,
    // at 245.5. The ball, painted later with a radius of 250, thus hides the foot and no gap
    // shows.
    const double turn = angle * M_PI / 180, far = kBall + kRimThing * 0.42;
    painter.save();
    // Sine for x and negative cosine for y make 0 point up and 90 point right. Turning by the same
    // angle lets each thing stand upright on the ball's edge.
    painter.translate(middle + QPointF(std::sin(turn) * far * wide, -std::cos(turn) * far * high));
    painter.rotate(angle);
    paintGlyph(painter, glyph, {-kRimThing / 2, -kRimThing / 2, kRimThing, kRimThing});
    painter.restore();
  }

  QPainterPath ball, hill;
  ball.addEllipse(middle, kBall * wide, kBall * high);
  hill.addEllipse(QPointF(527, at(0, 244).y()), 70, 50);
  // As one shape, ball and hill share the outline, the ground and the clip, with no line between
  // them.
  ball = ball.united(hill);
  QRadialGradient ground(at(190, 170), kBall * 1.75);
  ground.setColorAt(0, 0x86D087);
  ground.setColorAt(0.3, 0x6DBD80);
  ground.setColorAt(0.62, 0x37806F);
  ground.setColorAt(1, 0x1F5268);
  // Stroked before the fill, which hides the inner half: 3.5 of the 7 remain.
  painter.strokePath(ball, inked(7));
  painter.fillPath(ball, ground);

  painter.save();
  // Meadows, ways and firelight reach over the edge and are cut off here. The restore after the
  // glow ends this clip as well as the shift to the fire.
  painter.setClipPath(ball, Qt::IntersectClip);
  painter.setPen(Qt::NoPen);
  painter.setBrush(faded(0xB4EC96, 0.2));
  constexpr double kMeadows[][4] = {
      {160, 172, 130, 48}, {430, 172, 115, 40}, {110, 372, 130, 48}, {330, 508, 130, 58}};
  for (const auto& [x, y, width, height] : kMeadows) painter.drawEllipse(at(x, y), width * wide, height);

  // The ways from the doors to the fire
  QPainterPath ways(at(262, 150));
  ways.quadTo(at(300, 240), at(294, 345));
  ways.moveTo(at(490, 232));
  ways.quadTo(at(380, 280), at(300, 356));
  ways.moveTo(at(165, 336));
  ways.quadTo(at(200, 360), at(260, 366));
  // The wider, darker stroke below shows 2.5 on each side of the sand.
  painter.strokePath(ways, QPen(faded(0x4E6B4A, 0.75), 32));
  painter.strokePath(ways, QPen(kSand, 27));
  const QPointF fire = at(291, 366);
  painter.setPen(QPen(faded(0x8C7A48, 0.9), 2.5));
  painter.setBrush(kSand);
  painter.drawEllipse(fire, 98, 45);
  painter.translate(fire);
  // Flattens the round glow to lie on the ground: 190 across, about 118 in depth.
  painter.scale(1, 0.62);
  paintGlow(painter, {}, 190, faded(0xFFB04C, 0.55));
  painter.restore();

  painter.setPen(inked(4));
  painter.setBrush(QColor(0x6CB7EC));
  const QPointF lake = at(211, 475);
  painter.drawEllipse(lake, 56, 25);
  painter.setPen(Qt::NoPen);
  painter.setBrush(faded(0xFFFFFF, 0.55));
  painter.drawRoundedRect(QRectF(lake + QPointF(-26, -8), QSizeF(34, 4)), 2, 2);
  painter.drawRoundedRect(QRectF(lake + QPointF(-2, 4), QSizeF(28, 4)), 2, 2);
  for (const auto& [glyph, x, y, side] : kThings)
    paintGlyph(painter, glyph, {at(x, y) - QPointF(side, side) / 2, QSizeF(side, side)});
  painter.restore();
}

void paintDoor(QPainter& painter, const QSizeF& size, const QString& glyph, const QString& name,
               bool isPressed) {
  // Stays in force after the return, as nothing here saves the painter.
  Canvas::undoStretch(painter, {size.width() / 2, size.height() / 2});
  const double wide = size.width(), building = wide * 0.77, foot = size.height() - 4;
  const QRectF sign(3, foot - 45, wide - 6, 45);
  paintGlow(painter, {wide / 2, building * 0.55}, wide / 2, faded(kLamp, isPressed ? 0.75 : 0.3));
  paintGlyph(painter, glyph, {(wide - building) / 2, 8, building, building});
  const Tone tone = Tone::named(isPressed ? u"violet" : u"night");
  painter.setPen(Qt::NoPen);
  // Three shapes inside each other make the sign: 2 of ink, 3 of gold, then the face.
  painter.fillPath(rounded(sign, 13), kInk);
  painter.fillPath(rounded(sign.adjusted(2, 2, -2, -2), 11), falling(sign.top(), foot, 0xFFCB74, 0xE09A45));
  const QRectF face = sign.adjusted(5, 5, -5, -5);
  painter.fillPath(rounded(face, 8), falling(face.top(), face.bottom(), mixed(tone.base, tone.light, 0.2),
                                             mixed(tone.base, tone.dark, 0.15)));
  paintCaption(painter, face.adjusted(5, 2, -5, -2), name, {QColor(0xFFF3D6), kInk, 27.5});
}

void paintHonour(QPainter& painter, const QSizeF& size, const QString& glyph, const QString& words) {
  const double wide = size.width(), foot = size.height(), middle = wide / 2;
  const QRectF card(0, 30, wide, foot - 30);
  painter.setPen(Qt::NoPen);
  painter.fillPath(rounded(card, 28), QColor(0xB3601D));
  // Ending 5 higher than the dark card below, it leaves a rim at the foot.
  painter.fillPath(rounded(card.adjusted(0, 0, 0, -5), 28), falling(30, foot, 0xFFCB74, 0xEBA040));
  const QPainterPath stage = rounded(card.adjusted(8, 8, -8, -12), 21);
  painter.fillPath(stage, falling(30, foot, 0x1F2158, 0x2A2E70));
  painter.strokePath(stage, inked(2.5));

  const QPointF center(middle, foot * 0.53);
  painter.save();
  painter.setClipPath(stage, Qt::IntersectClip);
  QRadialGradient light(center, wide * 0.66);
  light.setColorAt(0, faded(0xFFCF85, 0.5));
  light.setColorAt(0.45, faded(0xFFCF85, 0.27));
  light.setColorAt(1, faded(0xFFCF85, 0.16));
  constexpr int kRays = 20;
  // Half a ray is 4.5 degrees. The rays are 9 wide and 18 apart, so the gaps are as wide as the
  // rays.
  constexpr double kHalf = M_PI / kRays / 2;
  painter.setBrush(light);
  for (int ray = 0; ray < kRays; ++ray) {
    const double angle = ray * 2 * M_PI / kRays;
    const auto far = [&](double turn) {
      // Width plus height lies beyond every corner of the card, so the ends of the rays fall
      // outside the clip.
      return center + QPointF(std::sin(turn), std::cos(turn)) * (wide + foot);
    };
    painter.drawPolygon(QPolygonF({center, far(angle - kHalf), far(angle + kHalf)}));
  }
  paintGlow(painter, center, wide * 0.42, faded(kLamp, 0.4));
  painter.restore();

  // What he stands on
  painter.setPen(inked(3));
  const auto disc = [&](double y, const QBrush& brush) {
    painter.setBrush(brush);
    painter.drawEllipse(QPointF(middle, foot * y), wide * 0.22, foot * 0.04);
  };
  // The lower disc comes first; the upper one covers all but its front, which looks like the
  // thickness of a platform.
  disc(0.722, QColor(0xB9691D));
  disc(0.69, QColor(0xFED06F));

  // The first entry names the tuple, from which the plain braces after it get their type.
  for (const auto& [x, y, side] :
       {std::tuple(0.151, 0.353, 42.0), {0.849, 0.353, 42.0}, {0.165, 0.595, 32.0}, {0.835, 0.595, 32.0}})
    paintGlyph(painter, glyph, {wide * x - side / 2, foot * y - side / 2, side, side});

  const QRectF plate(43, foot * 0.847, wide - 86, foot * 0.12);
  painter.setPen(Qt::NoPen);
  painter.fillPath(rounded(plate.adjusted(-2, -2, 2, 2), 16), kInk);
  painter.fillPath(rounded(plate, 14), kBrass);
  painter.fillPath(rounded(plate.adjusted(3, 3, -3, -3), 11),
                   falling(plate.top(), plate.bottom(), 0x3F4390, 0x2F3379));

  // The ribbon: its ends hang behind the band
  painter.setPen(inked(3));
  for (const bool isRight : {false, true}) {
    painter.save();
    if (isRight) {
      // Mirrors the left end: x becomes the width minus x, so 2 to 58 turns into the same span at
      // the right edge.
      painter.translate(wide, 0);
      painter.scale(-1, 1);
    }
    painter.setBrush(QColor(0xBC6A1E));
    painter.drawPolygon(QPolygonF({{2, 18}, {58, 18}, {58, 82}, {2, 82}, {16, 50}}));
    // The fold below the band. It starts at 66 and the band ends at 67, so no gap opens between
    // them.
    painter.setBrush(QColor(0x7C4A20));
    painter.drawPolygon(QPolygonF({{34, 66}, {58, 66}, {58, 82}}));
    painter.restore();
  }
  const QRectF band(34, 4, wide - 68, 63);
  painter.setBrush(falling(band.top(), band.bottom(), 0xFFD88C, 0xF3A23E));
  painter.drawPath(rounded(band, 9));
  // The empty braces leave the outline invalid, and the words are drawn without one.
  paintCaption(painter, band.adjusted(14, 6, -14, -6), words, {QColor(0x4B2307), {}, 41});
}
