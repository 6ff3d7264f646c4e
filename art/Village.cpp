/*
 * Paints a night scene from plain shapes, either a slice of the whole village or a single house.
 * paintVillage shifts the painter to stage coordinates and hands the slice's bounds to a
 * short-lived Village, whose paint() lays the layers from back to front, so that later ones cover
 * the feet of earlier ones. Whatever looks random is seeded by a thing's own number or place, not
 * by the slice, so that two slices side by side agree on what crosses their seam. Houses need
 * nothing from that class: paintHouse draws them in units of their own.
 */
#include "art/Village.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "art/Brushes.h"

namespace {
constexpr double kStage = 720;
// Stars, pines and plants are strewn from -900 to 1620. Another value moves every star, as their x
// is drawn from this range, and shifts the plants too unless it differs by a multiple of 9.
constexpr double kFarthest = 900;  // beyond the stage, to both sides
const QColor kInk = 0x1B183A;
const QColor kLamp = 0xFFA63B, kHaze = 0x6B62B8;
const QColor kWalls[] = {0xFFF0D2, 0xF6DAB4, 0xEDC496};
const QColor kRoofs[] = {0x5877C9, 0xD9574B, 0x7E62B8, 0x3F8D78, 0xE58A3E};
const QColor kLeaves = 0x3A7D58, kFlower = 0xF47CA4;

// A colour of the day in the light of the moon and, as far as it reaches, of a lamp.
QColor lit(QColor own, double lamp) {
  // Without a lamp, white keeps about 79 of 255 in red, 91 in green and 188 in blue, hence the
  // blue night. A lamp of 0.55 lifts the factors to about 0.71, 0.61 and 0.83, the red by far the
  // most.
  const double light[] = {0.31 + lamp * 0.72, 0.36 + lamp * 0.46, 0.74 + lamp * 0.16};
  // At a lamp of 1 the red factor is 1.03, and a full 255 would come to 262, more than a QColor
  // channel holds.
  const auto part = [](double value) { return int(std::clamp(value, 0.0, 255.0)); };
  return mixed(QColor(part(own.red() * light[0]), part(own.green() * light[1]), part(own.blue() * light[2])),
               0x262C84, 0.16);
}

// Chance that is the same for the same thing, whichever part of the village is painted.
class Chance {
 public:
  explicit Chance(int thing) : state_(quint32(thing) * 2654435761u + 18) {}
  double between(double from, double to) {
    // Every draw moves the state on, so the number and order of draws are part of the picture: one
    // more in the middle changes all later ones for the same thing. The sums rely on unsigned
    // wrap-around.
    state_ += 0x9E3779B9u;
    quint32 mixed = (state_ ^ (state_ >> 16)) * 0x85EBCA6Bu;
    mixed = (mixed ^ (mixed >> 13)) * 0xC2B2AE35u;
    return from + (mixed ^ (mixed >> 16)) / 4294967296.0 * (to - from);
  }

 private:
  quint32 state_;
};

class Village {
 public:
  Village(QPainter& painter, double left, double right, double foot, double horizon)
      : painter_(painter), left_(left), right_(right), foot_(foot), horizon_(horizon) {
    painter_.setPen(Qt::NoPen);
  }
  void paint(bool hasMoon);

 private:
  // `reach` is how far a thing extends sideways from x, its glow included. If it is too small, the
  // thing is cut off at a seam, because one slice skips it while its neighbour paints it.
  bool isSeen(double x, double reach) const { return x + reach > left_ && x - reach < right_; }
  void sky();
  void moon(QPointF center, double radius);
  void cloud(QPointF foot, double size, double alpha);
  void hills(double y, double high, QColor color, double phase);
  void pines(double y, double step, double high, QColor color);
  void square();
  void lampPost(QPointF foot, double high);
  void garland(double y, double sag, double step);
  void plants();

  QPainter& painter_;
  double left_, right_, foot_, horizon_;
};

void Village::sky() {
  QLinearGradient gradient(0, 0, 0, horizon_);
  gradient.setColorAt(0, 0x0B0D30);
  gradient.setColorAt(0.5, 0x262468);
  gradient.setColorAt(0.85, 0x5C4A9E);
  gradient.setColorAt(1, 0x8C68AE);
  painter_.fillRect(QRectF(left_, 0, right_ - left_, horizon_ + 10), gradient);
  for (int i = 0; i < 330; ++i) {
    Chance chance(i);
    // Squaring `high` crowds the stars towards the top: 0.5 lands a quarter of the way down. The
    // fourth power keeps most of them small: 0.5 gives a radius of about 0.83, and the largest
    // stays below 2.7.
    const double x = chance.between(-kFarthest, kStage + kFarthest), high = chance.between(0, 1),
                 radius = std::pow(chance.between(0, 1), 4) * 2 + 0.7;
    if (!isSeen(x, 4)) continue;
    painter_.setBrush(faded(0xFFFBEA, chance.between(0.35, 1) * (1 - high * 0.7)));
    painter_.drawEllipse(QPointF(x, high * high * horizon_), radius, radius);
  }
}

void Village::moon(QPointF center, double radius) {
  if (!isSeen(center.x(), radius * 5)) return;
  paintGlow(painter_, center, radius * 5, faded(0xFFF4D0, 0.36));
  paintGlow(painter_, center, radius * 2, faded(0xFFF4D0, 0.6));
  QRadialGradient face(center - QPointF(radius, radius) * 0.3, radius * 1.5);
  face.setColorAt(0, 0xFFFBEC);
  face.setColorAt(1, 0xECD7AD);
  painter_.setBrush(face);
  painter_.drawEllipse(center, radius, radius);
  painter_.setBrush(faded(0xC9A987, 0.3));
  // Each entry is a centre and a radius as shares of the moon's radius. All spots stay inside the
  // disc; the outermost reaches about 0.71 + 0.11 = 0.82 of the way to the rim.
  constexpr double kSeas[][3] = {
      {-0.35, -0.2, 0.24}, {0.1, -0.5, 0.15}, {0.32, 0.05, 0.2}, {-0.1, 0.38, 0.28}, {0.5, 0.5, 0.11}};
  for (const auto& sea : kSeas)
    painter_.drawEllipse(center + QPointF(sea[0], sea[1]) * radius, sea[2] * radius, sea[2] * radius * 0.9);
}

void Village::cloud(QPointF foot, double size, double alpha) {
  if (!isSeen(foot.x(), size)) return;
  QPainterPath shape;
  // The puffs overlap each other and the base. Qt's default odd-even rule would leave holes there,
  // and separate shapes would show the overlaps, since the colour is translucent.
  shape.setFillRule(Qt::WindingFill);
  constexpr double kPuffs[][3] = {{-0.22, -0.12, 0.13}, {0.03, -0.18, 0.18}, {0.27, -0.11, 0.12}};
  for (const auto& puff : kPuffs)
    shape.addEllipse(foot + QPointF(puff[0], puff[1]) * size, puff[2] * size, puff[2] * size * 0.85);
  shape.addRoundedRect(QRectF(foot.x() - size * 0.52, foot.y() - size * 0.14, size * 1.04, size * 0.14),
                       size * 0.07, size * 0.07);
  painter_.setBrush(
      falling(foot.y() - size * 0.35, foot.y(), faded(0xA9A8EE, alpha), faded(0x8E8FD8, alpha * 0.35)));
  painter_.drawPath(shape);
}

void Village::hills(double y, double high, QColor color, double phase) {
  QPainterPath shape(QPointF(left_ - 12, horizon_ + 20));
  // Samples fall on multiples of 12 of the stage, wherever the slice begins, so the ridges of
  // neighbouring slices meet. The two waves add up to between 0 and 1, which keeps the ridge
  // between y - high and y.
  for (double x = std::floor(left_ / 12) * 12 - 12; x <= right_ + 12; x += 12)
    shape.lineTo(x, y - high * (0.5 + 0.3 * std::sin(x / 115 + phase) + 0.2 * std::sin(x / 47 + phase * 2)));
  shape.lineTo(right_ + 12, horizon_ + 20);
  painter_.setBrush(falling(y - high, horizon_, mixed(color, kHaze, 0.35), mixed(color, kHaze, 0.75)));
  painter_.drawPath(shape);
}

void Village::pines(double y, double step, double high, QColor color) {
  for (int i = int(-kFarthest / step); i < (kStage + kFarthest) / step; ++i) {
    Chance chance(i + 700);
    // Each tree gets a random place within its own stretch of `step`, so the row is uneven but has
    // no large gaps. These draws depend on i alone and come before the test for being seen.
    const double x = (i + chance.between(0, 1)) * step, size = high * chance.between(0.6, 1.1),
                 foot = y + chance.between(-8, 8);
    if (!isSeen(x, size / 2)) continue;
    for (int tier = 0; tier < 4; ++tier) {
      // Tiers go from the tip down, each wider, lighter and over the one before. For a size of 60
      // their tops lie 60, 48, 36 and 24 above the foot, and the widest is 16.8 to each side.
      const double top = foot - size * (1 - tier * 0.2), half = size * (0.13 + tier * 0.05);
      painter_.setBrush(mixed(color, kInk, 0.24 - tier * 0.05));
      painter_.drawPolygon(
          QPolygonF({{x, top}, {x + half, top + size * 0.34}, {x - half, top + size * 0.34}}));
    }
  }
}

// Cobbles grow as they come nearer; the way down the middle is paved lighter.
void Village::square() {
  const QColor stone = 0xC0B4C6, walk = 0xE2D2C4;
  const QRectF place(left_, horizon_, right_ - left_, foot_ - horizon_);
  painter_.fillRect(place, falling(horizon_, foot_, lit(stone, 0.2), mixed(lit(stone, 0), 0x12143E, 0.72)));
  // With the horizon at 470 and the foot at 1000, the half width grows from 46 to 46 + 530 * 0.3 =
  // 205.
  const auto walkAt = [this](double y) { return 46 + (y - horizon_) * 0.3; };  // half its width
  QPainterPath way;
  way.addPolygon(QPolygonF({{360 - walkAt(horizon_), horizon_},
                            {360 + walkAt(horizon_), horizon_},
                            {360 + walkAt(foot_), foot_},
                            {360 - walkAt(foot_), foot_}}));
  painter_.setBrush(faded(lit(walk, 0.35), 0.3));
  painter_.drawPath(way);

  double y = horizon_;
  for (int row = 0; y < foot_; ++row) {
    // The first row is 12 high and 21.6 wide; one that begins 200 further down is 22 high and 39.6
    // wide. Odd rows are shifted by half a stone, as in a wall.
    const double high = 12 + (y - horizon_) * 0.05, wide = high * 1.8, shift = row % 2 * wide / 2;
    // Columns count from the middle of the stage at 360, not from the slice's edge, so a stone
    // keeps its number and tone in every slice. The extra column on the left fills the gap that
    // the shift of odd rows opens.
    for (int i = int(std::floor((left_ - 360) / wide)) - 1; 360 + i * wide < right_ + wide; ++i) {
      // The factor 4096 keeps the seeds of different rows apart, as column numbers stay far below
      // it, negative ones included.
      const double tone = Chance(row * 4096 + i).between(-1, 1);
      if (std::abs(tone) < 0.45) continue;  // like the ground
      const double x = 360 + i * wide + shift, cut = high * 0.2, right = x + wide - 2, foot = y + high - 2;
      painter_.setBrush(tone < 0 ? faded(kInk, -tone * 0.16) : faded(0xC9C6FF, tone * 0.1));
      painter_.drawPolygon(QPolygonF({{x + cut, y},
                                      {right - cut, y},
                                      {right, y + cut},
                                      {right, foot - cut},
                                      {right - cut, foot},
                                      {x + cut, foot},
                                      {x, foot - cut},
                                      {x, y + cut}}));
    }
    y += high;
  }
  // Laid last, so that the shadow at the foot of the houses darkens the cobbles as well.
  painter_.fillRect(QRectF(left_, horizon_, right_ - left_, 26),
                    falling(horizon_, horizon_ + 26, faded(kInk, 0.4), faded(kInk, 0)));
}

void Village::lampPost(QPointF foot, double high) {
  if (!isSeen(foot.x(), high * 1.7)) return;
  const QPointF lamp = foot - QPointF(0, high * 1.06);
  paintGlow(painter_, lamp, high * 1.5, faded(0xFFB65A, 0.42));
  painter_.save();
  painter_.translate(foot);
  // Squeezed to about a quarter of its height, the round glow becomes a pool of light on the
  // ground. The state is restored before the post is drawn, or that would be flattened too.
  painter_.scale(1, 0.26);
  paintGlow(painter_, {}, high * 1.5, faded(0xFFB65A, 0.5));
  painter_.restore();
  const double unit = high / 84;
  // The post is measured as 84 units high with its foot at the origin, and negative y goes up. At
  // a height of 128 a unit is about 1.52.
  const auto at = [&](double x, double y) { return foot + QPointF(x, y) * unit; };
  const QColor iron = 0x15153A;
  painter_.setBrush(iron);
  painter_.drawRect(QRectF(at(-1.7, -84), at(1.7, 0)));
  painter_.drawRoundedRect(QRectF(at(-5, -5), at(5, 0)), 1.5 * unit, 1.5 * unit);
  painter_.setBrush(falling(at(0, -96).y(), at(0, -84).y(), 0xFFF3C8, 0xFFD27A));
  painter_.drawPolygon(QPolygonF({at(-7.2, -95.7), at(7.2, -95.7), at(4.5, -84), at(-4.5, -84)}));
  painter_.setBrush(iron);
  painter_.drawPolygon(QPolygonF({at(-9, -94.8), at(0, -102.9), at(9, -94.8)}));
  painter_.drawRect(QRectF(at(-5.4, -85), at(5.4, -82.6)));
  // Comes after the iron, so that the light spills over the lantern's frame.
  paintGlow(painter_, at(0, -89.4), 26 * unit, faded(0xFFC56A, 0.7));
}

// A rope with pennants and bulbs, tied up every `step`.
void Village::garland(double y, double sag, double step) {
  const auto height = [=](double x) {
    // The position between two ties, from -1 to 1, gives a parabola: no sag at the ties, all of it
    // midway. The second fmod brings negative x into range: with a step of 240, x = -60 becomes
    // 180, then 0.5, and hangs by 0.75 of the sag.
    const double along = std::fmod(std::fmod(x, step) + step, step) / step * 2 - 1;
    return y + sag * (1 - along * along);
  };
  QPolygonF rope;
  for (const double thick : {0.0, 2.0}) {
    // The outline runs along the top edge to the right and returns 2 lower to the left, which
    // closes a thin band. This `step` is the stride of the tracing; `height` has already copied
    // the distance between ties.
    const double from = thick ? right_ + 12 : left_ - 12, step = thick ? -12 : 12;
    for (double x = from; x > left_ - 13 && x < right_ + 13; x += step) rope << QPointF(x, height(x) + thick);
  }
  painter_.setBrush(QColor(0x2C2450));
  painter_.drawPolygon(rope);
  constexpr double kEach = 30;
  const QColor pennants[] = {0xE24B4B, 0xFFDD5E, 0x5AB4EE, 0x5DAE5B, 0x8D6AD8};
  for (int i = int(std::floor(left_ / kEach)) - 1; i * kEach < right_ + kEach; ++i) {
    const QPointF at((i + 0.5) * kEach, height((i + 0.5) * kEach));
    if (i % 2) {
      // Division and remainder keep the sign in C++, so left of the stage the index needs the + 5:
      // i = -3 gives -1, then 4, the last colour.
      painter_.setBrush(lit(pennants[(i / 2 % 5 + 5) % 5], 0.35));
      painter_.drawPolygon(QPolygonF({at + QPointF(-9, 0), at + QPointF(9, 0), at + QPointF(0, 18)}));
    } else {
      paintGlow(painter_, at + QPointF(0, 6), 24, faded(0xFFC56A, 0.6));
      painter_.setBrush(QColor(0xFFEDB8));
      painter_.drawEllipse(at + QPointF(0, 6), 4, 5);
    }
  }
}

// Leaves and flowers in the corners of the stage, and on beyond.
void Village::plants() {
  for (int row = 0; row < 3; ++row)
    for (double x = -kFarthest; x < kStage + kFarthest; x += 9) {
      // 0 within 170 of the middle, which leaves the way free from x = 190 to 530, and 1 from the
      // stage's edges outwards. Squared below, it makes the plants rise steeply: a base height of
      // 30.5 at 0.5, but 86 at 1.
      const double in = std::clamp((std::abs(x - 360) - 170) / 190, 0.0, 1.0);
      if (in == 0 || !isSeen(x, 30)) continue;
      // x is a whole number here, and times 4 it leaves room for the row, so no two leaves share a
      // seed.
      Chance chance(int(x) * 4 + row + 90000);
      const double high = (12 + 74 * in * in) * (1 - row * 0.27) * chance.between(0.7, 1.1);
      const QPointF foot(x, foot_ + 6), tip(x + chance.between(-16, 16), foot_ + 4 - high);
      const QPointF middle = foot * 0.45 + tip * 0.55;
      // Later rows are shorter and hold less ink, so they stand lighter before the tall dark ones.
      painter_.setBrush(mixed(lit(kLeaves, 0.1), kInk, 0.62 - row * 0.16));
      painter_.drawPolygon(QPolygonF({foot, middle - QPointF(5, 0), tip, middle + QPointF(5, 0)}));
      // x runs in steps of 9 from -900, so the remainder is 0 for every fourth leaf of the middle
      // row.
      if (row != 1 || int(x) % 4) continue;
      painter_.setBrush(lit(kFlower, 0.25));
      painter_.drawEllipse(tip, 5, 5);
      painter_.setBrush(lit(0xFFFFFF, 0.4));
      painter_.drawEllipse(tip - QPointF(1.4, 1.4), 1.9, 1.9);
    }
}

void Village::paint(bool hasMoon) {
  sky();
  if (hasMoon) {
    // Above the roofs, but not so high that it would look out above a dialog on a low screen
    moon({576, std::max(78.0, std::min(foot_ * 0.086, horizon_ - 215))}, 60);
    // Clouds come after the moon, to drift in front of it. Each holds x on the stage, y as a share
    // of the height, size and opacity. The first entry spells out the array, which gives the whole
    // list its type.
    for (const auto& [x, y, size, alpha] : {std::array{-610.0, 0.16, 230.0, 0.3},
                                            {-250, 0.09, 200, 0.26},
                                            {130, 0.1, 210, 0.3},
                                            {668, 0.153, 220, 0.42},
                                            {1010, 0.12, 240, 0.3},
                                            {1370, 0.18, 200, 0.24}})
      cloud({x, y * foot_}, size, alpha);
  }
  hills(horizon_ - 60, 70, 0x3D3A86, 1.2);
  pines(horizon_ - 44, 34, 66, 0x2C3B78);
  hills(horizon_ - 25, 22, 0x34347C, 4);
  for (int i = -8; i < 15; ++i) {
    const double x = -24 + i * 118;
    if (isSeen(x, 70)) paintHouse(painter_, {x, horizon_ - 44}, 78, {i + 40, kHaze, 0.4});
  }
  hills(horizon_ - 8, 16, 0x3A3A86, 2.4);
  for (int i = -6; i < 11; ++i) {
    const double x = i * 172 + 16;
    // The reach must cover the glow of the outer windows, which goes further than the roof: 21.3 +
    // 15.6 * 2.6 is about 62 units, or 107 for a house 142 wide.
    if (isSeen(x, 110)) paintHouse(painter_, {x, horizon_ + 12}, i % 2 ? 126 : 142, {i + 30, kHaze, 0.05});
  }
  // The square is opaque and hides whatever the hills and houses have below the horizon, so it
  // must follow them; lamps and plants stand on it and come later.
  square();
  if (horizon_ > foot_ / 3) garland(horizon_ - 196, 34, 240);  // or it would hang before the moon
  for (const double x : {-560.0, -260.0, 34.0, 686.0, 980.0, 1280.0}) lampPost({x, horizon_ + 96}, 128);
  plants();
}
}  // namespace

// Measured on a house 82 wide, from the middle of its foot.
void paintHouse(QPainter& painter, QPointF foot, double width, const HouseLook& look) {
  // The kind seeds the chimney and the windows, so equal kinds give equal houses. With 3 walls and
  // 5 roofs, a pair of colours returns after 15 kinds.
  Chance chance(look.kind);
  const double unit = width / 82, lamp = 0.55;
  const auto seen = [&](QColor color) { return mixed(color, look.air, look.haze); };
  const QColor wall = kWalls[look.kind % std::size(kWalls)], roof = kRoofs[look.kind % std::size(kRoofs)];
  const QColor beam = seen(lit(0x5B3A36, 0.2)), tiles = seen(lit(roof, 0.12));
  painter.save();
  painter.translate(foot);
  painter.scale(unit, unit);
  painter.setPen(Qt::NoPen);

  // The side is drawn only if there is a chimney, so this choice also shifts the draws that light
  // the windows. The chimney comes first because wall and roof have to cover its lower end.
  if (chance.between(0, 1) < 0.7) {
    const double x = chance.between(0, 1) < 0.5 ? -24 : 14;
    painter.setBrush(seen(lit(mixed(wall, 0x6B4335, 0.6), 0.1)));
    painter.drawRect(QRectF(x, -96, 10, 46));
    painter.setBrush(mixed(tiles, kInk, 0.4));
    painter.drawRect(QRectF(x - 1.5, -96, 13, 3.4));
  }
  // Up to the middle of the roof's boards, or lit windows behind the house would shine out below them.
  const QPolygonF front({{-41, 3}, {-41, -58}, {0, -103}, {41, -58}, {41, 3}});
  // Lamplight from the square fades upwards: 0.275 at the gable, 0.55 at the foot.
  painter.setBrush(falling(-98, 3, seen(lit(wall, lamp * 0.5)), seen(lit(wall, lamp))));
  painter.drawPolygon(front);
  painter.setBrush(faded(kInk, 0.14));
  painter.drawPolygon(QPolygonF({{20, 3}, {20, -81}, {41, -58}, {41, 3}}));
  painter.setBrush(beam);
  for (const QRectF& timber : {QRectF(-41, -54, 82, 3.2),
                               {-41, -53, 3, 56},
                               {38, -53, 3, 56},
                               {-41, -22, 30, 2.4},
                               {11, -22, 30, 2.4}})
    painter.drawRect(timber);
  const QPolygonF slopes({{0, -98}, {50.8, -42}, {50.8, -52}, {0, -108}, {-50.8, -52}, {-50.8, -42}});
  painter.setBrush(tiles);
  painter.drawPolygon(slopes);
  painter.setBrush(faded(kInk, 0.24));
  painter.drawPolygon(QPolygonF({{0, -98}, {50.8, -42}, {50.8, -52}, {0, -108}}));
  // Moonlight on the left edge of the roof weakens with the air: opacity 0.475 at a haze of 0.05,
  // 0.3 at 0.4. The pen has to go again afterwards, or door and windows would get outlines.
  painter.setPen(QPen(faded(0xD4E2FF, 0.5 * (1 - look.haze)), 1.6));
  painter.drawLine(QPointF(-50.8, -52), QPointF(0, -108));
  painter.setPen(Qt::NoPen);

  painter.setBrush(seen(lit(mixed(roof, 0x6B4335, 0.6), 0.25)));
  painter.drawRoundedRect(QRectF(-8.2, -25, 16.4, 28), 6.6, 6.6);
  painter.setBrush(seen(0xF7B732));
  painter.drawEllipse(QPointF(4.1, -10.4), 1.1, 1.1);

  constexpr struct {
    double x, y, size, share;
  } kWindows[] = {{0, -64, 11.2, 0.75}, {-21.3, -32, 15.6, 0.85}, {21.3, -32, 15.6, 0.85}};
  for (const auto& [x, y, size, share] : kWindows) {
    const bool isLit = chance.between(0, 1) < share;
    const QRectF glass(x - size / 2, y - size * 0.62, size, size * 1.24);
    if (isLit) paintGlow(painter, glass.center(), size * 2.6, faded(kLamp, 0.5));
    painter.setBrush(seen(0x3A2838));
    painter.drawRoundedRect(glass.adjusted(-1.2, -1.2, 1.2, 1.2), 2.9, 2.9);
    // Lit glass takes only 0.4 of the haze, so distant windows still shine: at a haze of 0.4 the
    // walls lose 40% of their colour to the air, the light 16%.
    painter.setBrush(
        isLit ? QBrush(falling(glass.top(), glass.bottom(), mixed(0xFFE9A6, look.air, look.haze * 0.4),
                               mixed(0xFFAE4A, look.air, look.haze * 0.4)))
              : QBrush(seen(mixed(lit(0x9CC6E8, 0), kInk, 0.45))));
    painter.drawRoundedRect(glass, 2.2, 2.2);
    painter.setBrush(seen(0x4B3237));
    painter.drawRect(QRectF(x - 0.6, glass.top(), 1.2, glass.height()));
    painter.drawRect(QRectF(glass.left(), glass.center().y() - 0.6, size, 1.2));
  }
  painter.restore();
}

void paintVillage(QPainter& painter, const QSizeF& size, double left, double horizon, bool hasMoon) {
  // Stage position `left` lands on the picture's own x = 0. The shift and the missing pen stay on
  // the painter, so a caller that goes on painting has to save and restore its state.
  painter.translate(-left, 0);
  Village(painter, left, left + size.width(), size.height(), size.height() * horizon).paint(hasMoon);
}
