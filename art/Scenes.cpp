/*
 * Paints the grounds of screens and a few small moving things, each under a name. paintScene looks
 * the name up in kScenes, clips to the size, takes out the stretch of the stage and runs the
 * function it found. Landscapes make a Painter from a Light and a seed and call its methods from
 * the sky forward, since each call paints over the ones before. These calls share one random
 * generator, so adding, dropping or moving one that draws from it changes the shapes of those that
 * follow. Other scenes use fixed coordinates or hand over to the painters of villages, rooms and
 * places.
 */
#include "art/Scenes.h"

#include <QHash>
#include <QRandomGenerator>
#include <algorithm>
#include <cmath>
#include <optional>

#include "art/Brushes.h"
#include "art/ClanRooms.h"
#include "art/Gathering.h"
#include "art/Glyphs.h"
#include "art/Village.h"
#include "art/clips/Places.h"
#include "platform/view/Canvas.h"

namespace {
constexpr double kStage = 720;

// One time of day: what the sky, the haze between the hills and the ground look like.
struct Light {
  QColor high, middle, low;  // the sky, from the top to the horizon
  QColor far, near, haze;    // hills and houses melt into the haze with distance
  QColor moon;               // the moon
  double air = 0.25;         // between us and the nearest house
};
// The values follow the order of the members of Light, and two swapped colours would still
// compile. kNight and kDusk leave out the last one and keep an air of 0.25.
const Light kNight = {0x090B2A, 0x1D1F5E, 0x6F57A6, 0x3B3A86, 0x0D0E30, 0x9FA8F0, 0xFFF4D0};
// So dark that lists and buttons can lie on it.
const Light kMidnight = {0x23256B, 0x15174A, 0x0D0E30, 0x1D1F55, 0x0D0E30, 0x34387F, 0xFFF4D0, 0.6};
const Light kDusk = {0x2B2A6B, 0x7A4C9C, 0xF3A873, 0x6B6CB0, 0x234055, 0xFFD9A8, 0xFFE3A6};

// Holds what the layers of one landscape share. The painter and the light are kept by reference
// and must outlive it; the lights passed in here are constants of this file. The same seed, size
// and order of calls give the same picture again.
class Painter {
 public:
  Painter(QPainter& painter, QSizeF size, const Light& light, quint32 seed)
      : painter_(painter), width_(size.width()), height_(size.height()), light_(light), random_(seed) {
    // The methods below only fill shapes and rely on this. Whoever sets a pen between two calls
    // has to take it away again, or the next layer gets outlines.
    painter_.setPen(Qt::NoPen);
  }

  // Sizes and `x` count in shares of the width, `y` in shares of the height; `depth` is 0 near and 1 far
  // away.
  void sky(double horizon);
  void moon(double x, double y, double radius);
  void cloud(double x, double y, double size, double alpha);
  void hills(double y, double swing, double depth);
  void houses(double y, double size, double depth, int count);
  void pines(double y, double size, double depth, int count);
  void haze(double y, double thickness, double alpha);
  void path(double top, double bottom);
  void lamp(double x, double y, double size);
  void fence(double y, double size);
  void glow(double x, double y, double size);  // of a fire

 private:
  double chance() { return random_.generateDouble(); }
  double between(double from, double to) { return from + chance() * (to - from); }
  QColor tone(double depth) const { return mixed(light_.near, light_.far, depth); }  // 0 near, 1 far away
  void house(double x, double foot, double width, double depth);

  QPainter& painter_;
  double width_, height_;
  const Light& light_;
  QRandomGenerator random_;
};

// Fills the whole picture, not just the part above the horizon: below its end the gradient goes on
// in the lowest colour, so no gap shows where a hill dips.
void Painter::sky(double horizon) {
  QLinearGradient gradient(0, 0, 0, height_ * horizon);
  gradient.setColorAt(0, light_.high);
  gradient.setColorAt(0.55, light_.middle);
  gradient.setColorAt(1, light_.low);
  painter_.fillRect(QRectF(0, 0, width_, height_), gradient);
  const QRandomGenerator before = random_;  // a high screen has more stars over the same village
  // The number grows with the area of the sky: 720 by 1280 with the horizon at 0.53 gives 488448 /
  // 6000, so 81 stars.
  const int stars = int(width_ * height_ * horizon / 6000);
  for (int i = 0; i < stars; ++i) {
    // The fourth power makes big stars rare: a chance of 0.5 gives a radius of 0.825, and the
    // limit is 2.7. The height is squared below, which gathers stars at the top: 0.5 lands a
    // quarter of the way down. Lower stars are also fainter, down to 0.3 of their strength near
    // the horizon.
    const double high = chance(), radius = std::pow(chance(), 4) * 2 + 0.7;
    const QPointF at(chance() * width_, high * high * height_ * horizon);
    painter_.setBrush(faded(0xFFFBEA, between(0.35, 1) * (1 - high * 0.7)));
    painter_.drawEllipse(at, radius, radius);
  }
  random_ = before;
}

// The radius counts in shares of the width in both directions, so the moon stays round on any
// format. The two glows come first and the disc covers their bright middle.
void Painter::moon(double x, double y, double radius) {
  const QPointF center(x * width_, y * height_);
  radius *= width_;
  paintGlow(painter_, center, radius * 4, faded(light_.moon, 0.38));
  paintGlow(painter_, center, radius * 1.7, faded(light_.moon, 0.6));
  // The light sits up and to the left of the centre. The far edge of the disc is 1 + 0.42 radii
  // away from it, just inside the 1.5 of the gradient, so the shade deepens right up to the edge.
  QRadialGradient face(center - QPointF(radius, radius) * 0.3, radius * 1.5);
  face.setColorAt(0, mixed(light_.moon, Qt::white, 0.6));
  face.setColorAt(1, mixed(light_.moon, 0xD9B98A, 0.5));
  painter_.setBrush(face);
  painter_.drawEllipse(center, radius, radius);
  painter_.setBrush(faded(0xC9A987, 0.32));
  // Place and radius of each spot, in radii of the moon. Distance from the centre plus radius must
  // stay below 1, as 0.71 + 0.11 for the last one; otherwise a spot sticks out over the edge.
  constexpr double kSeas[][3] = {{-0.35, -0.2, 0.24}, {0.1, -0.5, 0.15},  {0.32, 0.05, 0.2},
                                 {-0.1, 0.38, 0.28},  {-0.62, 0.28, 0.1}, {0.5, 0.5, 0.11}};
  for (const auto& sea : kSeas)
    painter_.drawEllipse(center + QPointF(sea[0], sea[1]) * radius, sea[2] * radius, sea[2] * radius * 0.9);
}

// Unlike in the other methods, size is a length here and not a share: callers pass size.width() *
// 0.3, which is 216 on a width of 720. It takes seven numbers from the generator.
void Painter::cloud(double x, double y, double size, double alpha) {
  QPainterPath shape;
  // All puffs go into one path with winding fill, so that the translucent brush covers an overlap
  // once. Drawn one by one they would darken each other, and with the odd-even rule overlaps would
  // become holes.
  shape.setFillRule(Qt::WindingFill);
  for (int i = 0; i < 7; ++i) {
    // A flat arch over the row of puffs: at the ends along is -0.5 or 0.5 and high is 0, in the
    // middle high is 0.175. It both lifts the puffs and makes them taller there.
    const double along = i / 6.0 - 0.5, high = (0.25 - along * along) * 0.7;
    shape.addEllipse(QPointF(along * size, -high * size * 0.3 * between(0.6, 1.2)), size * 0.17,
                     size * (0.05 + high * 0.25));
  }
  shape.addRoundedRect(-size * 0.62, -size * 0.02, size * 1.24, size * 0.07, size * 0.035, size * 0.035);
  painter_.save();
  painter_.translate(x * width_, y * height_);
  painter_.setBrush(faded(mixed(light_.haze, light_.low, 0.3), alpha));
  painter_.drawPath(shape.simplified());
  painter_.restore();
}

// Draws a ridge and fills everything below it down to the foot of the picture. That hides whatever
// was painted there before, which is why far hills have to come before near ones.
void Painter::hills(double y, double swing, double depth) {
  QPainterPath shape(QPointF(0, height_));
  const double phase = between(0, 6.3), phase2 = between(0, 6.3);
  // The steps of 0.02 add up with small rounding errors. The little extra in the limit makes sure
  // that the last point, at the right edge, is not lost; without it the ridge would end in a
  // slope.
  for (double x = 0; x <= 1.0001; x += 0.02) {
    // The two shares add up to 1, so the ridge stays within one swing of y: 0.43 with a swing of
    // 0.03 runs between 0.40 and 0.46.
    const double wave = std::sin(x * 4.1 + phase) * 0.6 + std::sin(x * 9.3 + phase2) * 0.4;
    shape.lineTo(x * width_, (y - wave * swing) * height_);
  }
  shape.lineTo(width_, height_);
  QLinearGradient gradient(0, (y - swing) * height_, 0, std::min(1.0, y + 0.25) * height_);
  gradient.setColorAt(0, mixed(tone(depth), light_.haze, 0.16));
  gradient.setColorAt(1, tone(std::max(0.0, depth - 0.25)));
  painter_.setBrush(gradient);
  painter_.drawPath(shape);
}

// Takes one random number for the look of the house. The air grows with depth and is held at 1: at
// depth 0.55 kMidnight gives 0.6 + 0.19 = 0.79.
void Painter::house(double x, double foot, double width, double depth) {
  paintHouse(painter_, {x, foot}, width,
             {int(random_.bounded(1000)), tone(depth), std::min(light_.air + depth * 0.35, 1.0)});
}

void Painter::houses(double y, double size, double depth, int count) {
  const double room = 1.0 / count - size;  // so that no wall hides a window next door
  for (int i = 0; i < count; ++i) {
    const double x = (i + 0.5) / count + between(-0.5, 0.5) * room;
    house(x * width_, (y + between(-0.008, 0.008)) * height_, size * width_ * between(0.8, 1.15), depth);
  }
}

void Painter::pines(double y, double size, double depth, int count) {
  for (int i = 0; i < count; ++i) {
    // Trees may stand a little outside, so that the edges cut some and the row does not seem to
    // end there. The foot depends on high and has to come after it.
    const double x = between(-0.02, 1.02) * width_, high = size * width_ * between(0.6, 1.2),
                 foot = y * height_ + between(0, high * 0.2);
    painter_.setBrush(mixed(tone(depth), QColor(0x10263E), 0.45));
    for (int tier = 0; tier < 4; ++tier) {
      // Four triangles from the tip down, each starting 0.2 lower and reaching 0.34 down, so
      // neighbours overlap by 0.14. Half the width grows from 0.12 to 0.285 of the height.
      const double top = foot - high + tier * high * 0.2, half = high * (0.12 + tier * 0.055);
      painter_.drawPolygon(
          QPolygonF({{x, top}, {x + half, top + high * 0.34}, {x - half, top + high * 0.34}}));
    }
  }
}

void Painter::haze(double y, double thickness, double alpha) {
  // The thickness counts to either side of y: 0.45 with 0.05 covers 0.40 to 0.50, strongest in the
  // middle and gone at both edges, so that no border shows.
  const QRectF band(0, (y - thickness) * height_, width_, thickness * 2 * height_);
  QLinearGradient gradient(band.topLeft(), band.bottomLeft());
  gradient.setColorAt(0, faded(light_.haze, 0));
  gradient.setColorAt(0.5, faded(light_.haze, alpha));
  gradient.setColorAt(1, faded(light_.haze, 0));
  painter_.fillRect(band, gradient);
}

void Painter::path(double top, double bottom) {
  const double y = top * height_, foot = bottom * height_, middle = (y + foot) / 2;
  // Down the left side, across the foot and up the right side. The path widens from 0.03 of the
  // width at the top to 0.64 at the foot, which makes it seem to come nearer.
  QPainterPath shape(QPointF(width_ * 0.49, y));
  shape.cubicTo(width_ * 0.62, middle, width_ * 0.2, middle, width_ * 0.18, foot);
  shape.lineTo(width_ * 0.82, foot);
  shape.cubicTo(width_ * 0.62, middle + height_ * 0.02, width_ * 0.74, middle, width_ * 0.52, y);
  QLinearGradient gradient(0, y, 0, foot);
  gradient.setColorAt(0, faded(0x8E86C9, 0.6));
  gradient.setColorAt(1, faded(0x4A4590, 0.25));
  painter_.setBrush(gradient);
  painter_.drawPath(shape);
}

void Painter::lamp(double x, double y, double size) {
  const QPointF foot(x * width_, y * height_);
  const double high = size * width_;
  const QPointF light = foot - QPointF(0, high);
  paintGlow(painter_, light, high * 1.1, faded(0xFFA63B, 0.5));
  painter_.save();
  painter_.translate(foot);
  // Flattens the second glow round the foot, so that it lies on the ground like a pool of light.
  // The translation before it keeps the foot in place.
  painter_.scale(1, 0.22);
  paintGlow(painter_, {}, high * 0.8, faded(0xFFB65A, 0.45));
  painter_.restore();
  const QColor iron = 0x0B0B28;
  painter_.setBrush(iron);
  painter_.drawRect(QRectF(foot.x() - high * 0.022, light.y(), high * 0.044, high));
  painter_.drawRect(QRectF(foot.x() - high * 0.06, foot.y() - high * 0.05, high * 0.12, high * 0.05));
  painter_.setBrush(QColor(0xFFE6A0));
  const double w = high * 0.085;
  painter_.drawPolygon(QPolygonF({light + QPointF(-w, -w * 1.5), light + QPointF(w, -w * 1.5),
                                  light + QPointF(w * 0.6, w * 0.5), light + QPointF(-w * 0.6, w * 0.5)}));
  painter_.setBrush(iron);
  painter_.drawPolygon(QPolygonF({light + QPointF(-w * 1.3, -w * 1.4), light + QPointF(0, -w * 2.7),
                                  light + QPointF(w * 1.3, -w * 1.4)}));
}

void Painter::glow(double x, double y, double size) {
  paintGlow(painter_, {x * width_, y * height_}, size * width_, faded(0xFFA63B, 0.55));
}

void Painter::fence(double y, double size) {
  // The step from one picket to the next is the measure for all the rest: 0.03 on a width of 720
  // puts them 21.6 apart, and each is 0.32 of that wide.
  const double step = size * width_, foot = y * height_;
  painter_.setBrush(mixed(light_.near, QColor(0x2E2357), 0.5));
  painter_.drawRect(QRectF(0, foot - step * 1.15, width_, step * 0.16));
  painter_.drawRect(QRectF(0, foot - step * 0.6, width_, step * 0.16));
  for (double x = step * 0.3; x < width_; x += step)
    painter_.drawPolygon(QPolygonF({{x, foot},
                                    {x, foot - step * 1.4},
                                    {x + step * 0.16, foot - step * 1.65},
                                    {x + step * 0.32, foot - step * 1.4},
                                    {x + step * 0.32, foot}}));
}

// From far to near: depth falls from 1 to 0.15 while the layers move down. Each hill after a row
// of houses begins about at their feet and covers the ground below them. Haze laid between the
// rows dims only what is already there, so the nearest things stay clear.
void village(QPainter& painter, const QSizeF& size, const Light& light) {
  Painter scene(painter, size, light, 18);
  scene.sky(0.53);
  scene.moon(0.7, 0.085, 0.085);
  scene.cloud(0.2, 0.1, size.width() * 0.3, 0.16);
  scene.cloud(0.93, 0.13, size.width() * 0.34, 0.22);
  scene.hills(0.43, 0.03, 1);
  scene.pines(0.435, 0.06, 0.85, 26);
  scene.haze(0.45, 0.05, 0.3);
  scene.houses(0.465, 0.085, 0.7, 9);
  scene.hills(0.475, 0.012, 0.6);
  scene.haze(0.49, 0.04, 0.22);
  scene.houses(0.515, 0.15, 0.4, 6);
  scene.hills(0.53, 0.012, 0.3);
  scene.path(0.525, 1);
  scene.pines(0.56, 0.14, 0.15, 5);
  scene.haze(0.56, 0.05, 0.16);
  scene.fence(0.625, 0.03);
  scene.lamp(0.06, 0.64, 0.17);
  scene.lamp(0.94, 0.62, 0.15);
}

struct Moon {
  double x, y, radius;
};

// Much sky over the roofs at the foot of the screen, so that lists and buttons stand on calm ground. There is
// a moon only where nothing cuts it.
void skyline(QPainter& painter, const QSizeF& size, const Light& light, quint32 seed,
             std::optional<Moon> moon = {}) {
  Painter scene(painter, size, light, seed);
  scene.sky(0.9);
  // The moon takes nothing from the random generator, so clouds, hills and houses of a seed are
  // the same with and without it.
  if (moon) scene.moon(moon->x, moon->y, moon->radius);
  scene.cloud(0.2, 0.3, size.width() * 0.36, 0.1);
  scene.cloud(0.85, 0.42, size.width() * 0.4, 0.1);
  scene.cloud(0.35, 0.58, size.width() * 0.3, 0.08);
  scene.hills(0.8, 0.025, 1);
  scene.pines(0.81, 0.07, 0.8, 22);
  scene.haze(0.83, 0.05, 0.25);
  scene.houses(0.86, 0.11, 0.55, 8);
  scene.hills(0.87, 0.01, 0.4);
  scene.houses(0.92, 0.17, 0.25, 5);
  scene.hills(0.93, 0.01, 0.1);
}

// A house as it is printed: all of one ink but for the gap below the roof, the door and the windows.
void printHouse(QPainter& painter, QPointF foot, double width, QColor ink, QColor paper) {
  painter.save();
  painter.translate(foot);
  // From here on the house is 100 units wide with its foot at zero, and the roof juts out by 2 on
  // either side. At a width of 130 its ridge is 115 * 1.3 = 149.5 high.
  painter.scale(width / 100, width / 100);
  painter.setBrush(ink);
  painter.drawRect(QRectF(18, -112, 12, 50));
  painter.drawPolygon(QPolygonF({{-41, 0}, {-41, -62}, {0, -103}, {41, -62}, {41, 0}}));
  painter.setBrush(paper);
  // A strip 5 units high whose upper edge runs exactly along the lower edge of the roof below. It
  // has to come after the wall, which it cuts, and the roof after it covers the foot of the
  // chimney.
  painter.drawPolygon(QPolygonF({{-50, -48}, {0, -98}, {50, -48}, {50, -53}, {0, -103}, {-50, -53}}));
  painter.drawRoundedRect(QRectF(-9, -30, 18, 30), 7, 7);
  for (const QPointF& window : {QPointF(-31, -38), {15, -38}, {-8, -75}})
    for (int pane = 0; pane < 4; ++pane)
      painter.drawRect(QRectF(window.x() + pane % 2 * 9, window.y() + pane / 2 * 11, 7, 9));
  painter.setBrush(ink);
  painter.drawPolygon(QPolygonF({{-52, -51}, {0, -103}, {52, -51}, {52, -63}, {0, -115}, {-52, -63}}));
  painter.restore();
}

// The village at the head of a letter, in two inks, and room to write.
void letterhead(QPainter& painter, const QSizeF& size) {
  const QColor paper = 0xECE8E5, pale = 0xE6DBCB, ink = 0xDAC7AA;
  // The drawing is measured by the width alone and keeps its proportions on any format; more
  // height only adds paper. On 720 the front houses stand at 389 and the ground has faded into the
  // paper at 533.
  const double width = size.width(), foot = width * 0.54;
  painter.fillRect(QRectF({}, size), paper);
  painter.setPen(Qt::NoPen);
  painter.setBrush(pale);
  painter.drawEllipse(QPointF(width * 0.8, width * 0.13), width * 0.07, width * 0.07);
  for (int i = 0; i < 7; ++i)
    printHouse(painter, {width * (i * 0.168 - 0.004), foot - width * 0.075 - i % 3 * width * 0.008},
               width * (i % 2 ? 0.135 : 0.15), pale, paper);
  painter.fillRect(QRectF(0, foot - width * 0.09, width, width * 0.09), pale);
  for (int i = 0; i < 5; ++i)
    printHouse(painter, {width * (0.1 + i * 0.2), foot}, width * (i % 2 ? 0.155 : 0.18), ink, paper);
  const QRectF ground(0, foot, width, width * 0.2);
  painter.fillRect(ground, falling(ground, ink, paper));
}

// Round a fire outside the village, where nobody plays.
void camp(QPainter& painter, const QSizeF& size, const Light& light) {
  Painter scene(painter, size, light, 41);
  scene.sky(0.5);
  scene.moon(0.24, 0.12, 0.08);
  scene.hills(0.4, 0.03, 1);
  scene.pines(0.42, 0.16, 0.8, 12);
  scene.haze(0.45, 0.05, 0.3);
  scene.pines(0.48, 0.3, 0.5, 7);
  scene.hills(0.5, 0.01, 0.35);
  // The glow lies under the flames, so it has to come before the glyph. The box of the glyph takes
  // both sides from the width and stays square.
  scene.glow(0.5, 0.66, 0.55);
  paintGlyph(painter, "campfire",
             QRectF(size.width() * 0.4, size.height() * 0.58, size.width() * 0.2, size.width() * 0.2));
}

// Grass behind the houses at dusk, where the pets live.
void meadow(QPainter& painter, const QSizeF& size, const Light& light) {
  Painter scene(painter, size, light, 23);
  scene.sky(0.4);
  scene.moon(0.76, 0.24, 0.09);
  scene.cloud(0.26, 0.13, size.width() * 0.34, 0.3);
  scene.hills(0.32, 0.025, 1);
  scene.houses(0.335, 0.09, 0.8, 5);
  scene.hills(0.35, 0.015, 0.75);
  scene.pines(0.37, 0.13, 0.6, 7);
  scene.haze(0.38, 0.04, 0.25);
  // The fence comes before the grass, whose ridge runs along its foot. The three hills that follow
  // are the meadow itself, darker towards the viewer as their depth falls from 0.5 to 0.2.
  scene.fence(0.41, 0.04);
  scene.hills(0.415, 0.006, 0.5);
  scene.hills(0.62, 0.012, 0.35);
  scene.hills(0.84, 0.012, 0.2);
}

void paintPlace(QPainter& painter, const QSizeF& size, int number, bool isNight, int height,
                double sharpness = 1) {
  // Device pixels per unit, so that the place is painted as fine as the screen shows it: 720 units
  // on 1440 pixels give 2. A sharpness of 0.35 makes that 0.7, and drawImage enlarges the smaller
  // picture, which blurs it.
  const double scale = painter.transform().mapRect(QRectF({}, size)).width() / size.width() * sharpness;
  painter.drawImage(QRectF({}, size), paintedPlace(number, isNight, scale, height, size.height() / height));
}

// Where the tables stand; the talk lies below. Before a game it is day; those who only rest do so by the
// light of lamps. Seats are stretched with the stage, and so are their stands.
template <int number, bool isNight = false, int height = int(kPlaceHeight)>
void place(QPainter& painter, const QSizeF& size) {
  // Number, night and height are template arguments because kScenes holds plain function pointers,
  // which get nothing but a painter and a size.
  paintPlace(painter, size, number, isNight, height);
}

// The arena behind the buttons of the competition. Its sky lies above the picture; the rest is out of focus,
// and so painted at once.
void arenaHall(QPainter& painter, const QSizeF& size) {
  constexpr int kHeight = 1083, kSky = 24;
  // The picture is made higher by this strip and moved up by as much, so the rest fills the size
  // exactly. At a height of 1280 the strip is 28, and the clip of paintScene cuts it off.
  const double sky = size.height() * kSky / kHeight;
  painter.translate(0, -sky);
  paintPlace(painter, {size.width(), size.height() + sky}, 1001, true, kHeight + kSky, 0.35);
}

// The striped tent of a stall, seen from its middle on the ground.
void paintTent(QPainter& painter, QPointF foot, double width, const QColor& color) {
  constexpr int kStripes = 7;
  const QColor white = 0xF3E3D0, dark = 0x14123C;
  // Wall 0.42, roof 0.42 and a pole of four tips at 0.04 add up to 1, so a tent is as high as it
  // is wide. It expects a painter without a pen.
  const double high = width * 0.42, half = width / 2, roof = width * 0.42, tip = width * 0.04;
  painter.save();
  painter.translate(foot);
  for (int stripe = 0; stripe < kStripes; ++stripe) {
    // Turns the edge of a stripe, 0 to 7, into a place left or right of the middle; share pulls
    // the edges together. At a width of 250 edge 0 lies at -125 on the eaves, at -112.5 on the
    // wall and at -7.5 on top, so the stripes of the roof meet.
    const auto x = [&](double edge, double share) { return (edge / kStripes - 0.5) * width * share; };
    const QColor cloth = stripe % 2 ? white : color;
    QLinearGradient wall(0, -high, 0, 0);
    wall.setColorAt(0, mixed(cloth, dark, 0.62));
    wall.setColorAt(1, mixed(cloth, dark, 0.4));
    painter.setBrush(wall);
    // Half a unit too wide, so that the ground does not shine through between two stripes.
    painter.drawRect(QRectF(x(stripe, 0.9), -high, width * 0.9 / kStripes + 0.5, high));
    painter.setBrush(mixed(cloth, dark, 0.3));
    painter.drawPolygon(QPolygonF({{x(stripe, 1), -high},
                                   {x(stripe + 1, 1), -high},
                                   {x(stripe + 1, 0.06), -high - roof},
                                   {x(stripe, 0.06), -high - roof}}));
    painter.drawEllipse(QPointF(x(stripe + 0.5, 1), -high), width / kStripes / 2, width * 0.05);
  }
  painter.setBrush(mixed(QColor(0xFFB65A), dark, 0.1));  // the lit entrance
  painter.drawPolygon(QPolygonF({{-width * 0.13, 0}, {0, -high * 0.86}, {width * 0.13, 0}}));
  paintGlow(painter, {0, -high * 0.3}, half * 0.8, faded(0xFFA63B, 0.4));
  painter.setBrush(mixed(color, Qt::white, 0.1));
  painter.drawPolygon(QPolygonF(
      {{0, -high - roof - tip * 4}, {tip * 3.4, -high - roof - tip * 2.9}, {0, -high - roof - tip * 1.8}}));
  painter.setBrush(dark);
  painter.drawRect(QRectF(-1.5, -high - roof - tip * 4, 3, tip * 4));
  painter.restore();
}

// Lamps in all colours on a rope that hangs from one place to another.
void paintLamps(QPainter& painter, QPointF from, QPointF to, double sag, int count) {
  // A quadratic curve passes halfway between its chord and its control point. The control point is
  // therefore twice as low: for a sag of 46 it lies 92 down.
  const QPointF middle = (from + to) / 2 + QPointF(0, sag * 2);
  QPainterPath rope(from);
  rope.quadTo(middle, to);
  painter.setBrush(Qt::NoBrush);
  painter.setPen(QPen(QColor(0x0B0B28), 3));
  painter.drawPath(rope);
  // The pen was for the rope only; the lamps would get dark outlines.
  painter.setPen(Qt::NoPen);
  const QColor colors[] = {0xFFD25A, 0xF4769B, 0x8BDCB4, 0x7FC4F4};
  for (int lamp = 0; lamp < count; ++lamp) {
    // The half keeps the first and the last lamp off the ends of the rope, where the next rope may
    // begin. The 9 lets them hang below it.
    const QPointF place = rope.pointAtPercent((lamp + 0.5) / count) + QPointF(0, 9);
    paintGlow(painter, place, 34, faded(colors[lamp % 4], 0.55));
    painter.setBrush(mixed(colors[lamp % 4], Qt::white, 0.45));
    painter.drawEllipse(place, 6.5, 8.5);
  }
}

// The fair at night. The stand in the middle carries the lucky wheel.
void fair(QPainter& painter, const QSizeF& size, const Light& light) {
  // Heights here are shares of the picture, but places across are fixed units of a stage 720 wide
  // with its middle at 360.
  constexpr double kHub = 0.476, kGround = 0.84;  // where the wheel turns, and where the stalls stand
  Painter scene(painter, size, light, 61);
  const double high = size.height();
  scene.sky(0.85);
  scene.moon(0.915, 0.225, 0.05);
  scene.hills(0.72, 0.02, 1);
  scene.houses(0.745, 0.1, 0.65, 8);
  scene.haze(0.76, 0.05, 0.3);
  // The two tents at the back come before the hill, which covers the ground at their feet. Those
  // at the front come after it, stand lower and are cut by the edges of the stage.
  paintTent(painter, {78, high * (kGround - 0.02)}, 250, 0x7A5CC6);
  paintTent(painter, {650, high * (kGround - 0.02)}, 270, 0x4490D5);
  scene.hills(kGround, 0.004, 0.45);
  paintGlow(painter, {360, high * kHub}, 520, faded(0xFFA63B, 0.42));
  paintTent(painter, {-8, high * (kGround + 0.05)}, 260, 0xD64C44);
  paintTent(painter, {728, high * (kGround + 0.05)}, 260, 0xE8862E);
  painter.save();
  painter.translate(360, high * 0.93);
  painter.scale(1, 0.2);
  paintGlow(painter, {}, 420, faded(0xFFB65A, 0.5));
  painter.restore();

  const double foot = high * 0.925;
  // Three strokes, each narrower and lighter than the last, give the legs a dark outline and a lit
  // middle. Both legs are drawn in one colour before the next begins, so at the hub no outline of
  // one crosses the wood of the other.
  for (const auto& [color, width] : {std::pair(QColor(0x2A1630), 46.0), {0x9C6330, 36.0}, {0xC98A45, 14.0}}) {
    painter.setPen(QPen(color, width, Qt::SolidLine, Qt::RoundCap));
    for (const double x : {-170.0, 170.0})
      painter.drawLine(QPointF(360, high * kHub), QPointF(360 + x, foot));
  }
  painter.setPen(Qt::NoPen);
  paintLamps(painter, {-20, high * 0.02}, {360, high * 0.01}, 46, 11);
  paintLamps(painter, {360, high * 0.01}, {740, high * 0.03}, 52, 11);
}

// What moves over the village on resting screens.
void driftingCloud(QPainter& painter, const QSizeF& size) {
  QPainterPath shape;
  shape.setFillRule(Qt::WindingFill);
  const double unit = size.width(), foot = size.height();
  // Place of the centre above the foot and radius, in shares of the width. The middle puff reaches
  // highest, 0.16 + 0.17 * 0.85 = 0.30, so the picture should be at least that high or the puff is
  // cut.
  constexpr double kPuffs[][3] = {{0.28, 0.12, 0.13}, {0.52, 0.16, 0.17}, {0.75, 0.1, 0.12}};
  for (const auto& [x, y, radius] : kPuffs)
    shape.addEllipse(QPointF(x * unit, foot - y * unit), radius * unit, radius * unit * 0.85);
  shape.addRoundedRect(QRectF(0, foot - unit * 0.13, unit, unit * 0.13), unit * 0.065, unit * 0.065);
  QLinearGradient air(0, 0, 0, foot);
  air.setColorAt(0, faded(0xA9A8EE, 0.3));
  air.setColorAt(1, faded(0x8E8FD8, 0.1));
  painter.fillPath(shape, air);
}

void brightStar(QPainter& painter, const QSizeF& size) {
  // The middle is taken from the width for both directions, so the star needs a square.
  const double middle = size.width() / 2, thin = size.width() * 0.05;
  paintGlow(painter, {middle, middle}, middle, faded(0xFFFBEA, 0.5));
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor(0xFFFBEA));
  painter.drawPolygon(QPolygonF({{middle, 0},
                                 {middle + thin, middle - thin},
                                 {size.width(), middle},
                                 {middle + thin, middle + thin},
                                 {middle, size.height()},
                                 {middle - thin, middle + thin},
                                 {0, middle},
                                 {middle - thin, middle - thin}}));
}

void firefly(QPainter& painter, const QSizeF& size) {
  const QPointF middle(size.width() / 2, size.height() / 2);
  paintGlow(painter, middle, middle.x(), faded(0xE8FF9A, 0.8));
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor(0xF8FFD8));
  painter.drawEllipse(middle, size.width() * 0.07, size.width() * 0.07);
}

void darkWindow(QPainter& painter, const QSizeF& size) {
  const double bar = size.width() * 0.08;
  painter.fillPath(rounded(QRectF({}, size), size.width() * 0.12), QColor(0x2A2C66));
  painter.fillRect(QRectF(size.width() / 2 - bar / 2, 0, bar, size.height()), QColor(0x2B2338));
  painter.fillRect(QRectF(0, size.height() / 2 - bar / 2, size.width(), bar), QColor(0x2B2338));
}

// The tailor's fitting room: somebody stands on the podium before the mirror, in the upper part of a screen.
void fittingRoom(QPainter& painter, const QSizeF& size) {
  painter.scale(size.width() / 720, size.width() / 720);
  painter.setPen(Qt::NoPen);
  const double height = size.height() * 720 / size.width();
  constexpr double kFloor = 486, kFeet = 520;
  // Keeps the feet at 520 / 1280 of the height. At a height of 1600 top is -130, and the shift
  // below puts the feet at 650, which is the same share. At 960 top is 130 and the feet come to
  // 390. From here on the screen reaches from top to top + height.
  const double top = -kFeet * (height / 1280 - 1);  // a higher screen has more wall, and the podium here
  painter.translate(0, -top);
  QLinearGradient wall(0, top, 0, kFloor);
  wall.setColorAt(0, 0x1B1B55);
  wall.setColorAt(1, 0x3A2F7C);
  painter.fillRect(QRectF(0, top, 720, kFloor - top), wall);
  for (int x = 12; x < 720; x += 48)
    painter.fillRect(QRectF(x, top, 20, kFloor - top), faded(0x8E86E0, 0.07));
  painter.fillRect(QRectF(0, kFloor - 16, 720, 16), QColor(0x2A2160));
  painter.fillRect(QRectF(0, kFloor - 16, 720, 3), faded(0xFFD98A, 0.35));

  QLinearGradient boards(0, kFloor, 0, kFloor + 120);
  boards.setColorAt(0, 0x4A2F5E);
  boards.setColorAt(1, 0x20163F);
  painter.fillRect(QRectF(0, kFloor, 720, top + height - kFloor), boards);
  painter.setPen(QPen(faded(0x120B2C, 0.6), 2));
  // The joints lie 74 apart at the wall and 112 apart at 640, which gives the floor its depth.
  for (int i = -6; i <= 6; ++i) painter.drawLine(QPointF(360 + i * 74, kFloor), QPointF(360 + i * 112, 640));
  painter.setPen(Qt::NoPen);

  // The mirror, and the light of its lamps; smaller on a low screen, or the bar would cut it
  painter.save();
  // Shrinks towards the feet, which stay in place through the three steps below. At a height of
  // 960 the frame, whose upper edge is at 112, would end 18 above the screen; at 0.75 that edge
  // comes to 84 below it.
  const double mirror = std::min(1.0, height / 1280);
  painter.translate(360, kFeet);
  painter.scale(mirror, mirror);
  painter.translate(-360, -kFeet);
  const QPointF middle(360, 318);
  paintGlow(painter, middle, 330, faded(0xFFB65A, 0.3));
  const auto oval = [&](double x, double y) { painter.drawEllipse(middle, x, y); };
  // Ovals from the largest to the smallest: each covers all but a rim of the one before, so the
  // order makes the frame.
  painter.setBrush(QColor(0x8A5A2C));
  oval(190, 206);
  painter.setBrush(QColor(0xF3B95A));
  oval(186, 202);
  painter.setBrush(QColor(0x9C6330));
  oval(175, 191);
  QLinearGradient glass(200, 130, 520, 500);
  glass.setColorAt(0, 0x7C86DC);
  glass.setColorAt(0.5, 0x4A4DA6);
  glass.setColorAt(1, 0x353788);
  painter.setBrush(glass);
  oval(171, 187);
  painter.save();
  QPainterPath inside;
  inside.addEllipse(middle, 171, 187);
  // The streaks of light are longer than the glass and have to be cut. Intersecting keeps the clip
  // that paintScene has set, which a plain setClipPath would replace.
  painter.setClipPath(inside, Qt::IntersectClip);
  painter.setBrush(faded(0xFFFFFF, 0.09));
  painter.drawPolygon(QPolygonF({{190, 400}, {420, 110}, {480, 110}, {190, 480}}));
  painter.drawPolygon(QPolygonF({{330, 520}, {560, 200}, {560, 226}, {352, 520}}));
  painter.restore();
  for (int i = 0; i < 9; ++i) {
    // Lamp 4 is at the very top, as y grows downwards, and the others follow in steps of 0.42. The
    // outermost are 1.68 away, a little more than a quarter turn. The radii 181 and 197 run along
    // the middle of the golden band.
    const double angle = (i - 4) * 0.42 - M_PI / 2;
    const QPointF lamp = middle + QPointF(std::cos(angle) * 181, std::sin(angle) * 197);
    paintGlow(painter, lamp, 34, faded(0xFFD98A, 0.65));
    painter.setBrush(QColor(0xFFF3D0));
    painter.drawEllipse(lamp, 8, 8);
  }
  painter.restore();

  // Curtains on both sides, gathered by a cord
  for (const bool isRight : {false, true}) {
    painter.save();
    if (isRight) {
      // The right curtain is the left one mirrored: x = 62 comes to 658.
      painter.translate(720, 0);
      painter.scale(-1, 1);
    }
    // Only the stretch above the first curve depends on top. The gathered waist at 352 stays under
    // the cord, however high the wall is.
    QPainterPath cloth(QPointF(0, top));
    cloth.lineTo(176, top);
    cloth.cubicTo(172, 190, 120, 300, 62, 352);
    cloth.cubicTo(84, 410, 96, 470, 98, kFloor + 22);
    cloth.lineTo(0, kFloor + 22);
    QLinearGradient folds(0, 0, 44, 0);
    folds.setSpread(QGradient::RepeatSpread);
    folds.setColorAt(0, 0x6E2A6B);
    folds.setColorAt(0.45, 0x94407F);
    folds.setColorAt(1, 0x5A2160);
    painter.setBrush(folds);
    painter.drawPath(cloth);
    painter.setBrush(QColor(0xF3B95A));
    painter.drawRoundedRect(QRectF(-6, 345, 74, 13), 6, 6);
    painter.restore();
  }

  // The podium
  for (const auto& [y, x, color] : {std::tuple(540.0, 214.0, 0x1A1240),
                                    {530.0, 206.0, 0x8A5A2C},
                                    {524.0, 206.0, 0xC98A45},
                                    {521.0, 192.0, 0x7C3F7C}}) {
    // From the shadow at the bottom up to the cloth on top: each disc lies higher and hides all
    // but the front rim of the one below.
    painter.setBrush(QColor(QRgb(color)));
    painter.drawEllipse(QPointF(360, y), x, 32);
  }
  painter.setBrush(faded(0xFFD9A0, 0.18));
  painter.drawEllipse(QPointF(360, 519), 150, 22);
}

// The keys are views and own no text. Literals live as long as the program; a key made from a
// temporary string would dangle. The lambdas capture nothing, or they would not turn into function
// pointers.
const QHash<QStringView, void (*)(QPainter&, const QSizeF&)> kScenes = {
    {u"cloud", driftingCloud},
    {u"star", brightStar},
    {u"firefly", firefly},
    {u"darkwindow", darkWindow},
    {u"fittingroom", fittingRoom},
    {u"village", [](QPainter& painter, const QSizeF& size) { paintVillage(painter, size, 0); }},
    {u"villageleft",
     [](QPainter& painter, const QSizeF& size) { paintVillage(painter, size, -size.width()); }},
    {u"villageright", [](QPainter& painter, const QSizeF& size) { paintVillage(painter, size, kStage); }},
    {u"lobby", [](QPainter& painter, const QSizeF& size) { skyline(painter, size, kMidnight, 3); }},
    // Behind panels that leave only edges free, where bits of houses would be riddles
    {u"sky", [](QPainter& painter, const QSizeF& size) { Painter(painter, size, kMidnight, 3).sky(1); }},
    {u"letterhead", letterhead},
    {u"register", [](QPainter& painter, const QSizeF& size) { paintVillage(painter, size, 0, 0.92, false); }},
    {u"clans",  // its moon stands between the buttons
     [](QPainter& painter, const QSizeF& size) {
       skyline(painter, size, kNight, 11, Moon{0.63, 0.1275, 0.05});
     }},
    {u"servers", paintArrival},
    {u"friends", paintFriends},
    {u"houserow", paintHouseRow},
    {u"night", [](QPainter& painter, const QSizeF& size) { village(painter, size, kNight); }},
    {u"camp", [](QPainter& painter, const QSizeF& size) { camp(painter, size, kNight); }},
    {u"meadow", [](QPainter& painter, const QSizeF& size) { meadow(painter, size, kDusk); }},
    {u"fair", [](QPainter& painter, const QSizeF& size) { fair(painter, size, kNight); }},
    {u"restroom", paintRestRoom},
    {u"council", paintCouncilRoom},
    {u"counciltable", paintCouncilTable},
    {u"town", place<1>},
    {u"petgarden", place<2001, true, 1280>},
    {u"forest", place<6, true>},
    {u"harbour", place<12, true>},
    {u"arena", place<1001>},
    {u"arenahall", arenaHall},
};
}  // namespace

// An unknown name leaves the painter untouched and returns false. Scenes may change pen, brush and
// transform as they like, since the state is restored here.
bool paintScene(QPainter& painter, const QSizeF& size, QStringView name) {
  const auto scene = kScenes.value(name);
  if (!scene) return false;
  painter.save();
  // Set before the stretch is undone, so that it covers the area the caller meant.
  painter.setClipRect(QRectF({}, size), Qt::IntersectClip);
  // Has to be read before the next call changes the transform. If that brings a vertical scale of
  // 1.25 back to 1, a height of 1280 becomes 1600: the scene gets more units to fill and covers
  // the same part of the screen.
  const double stretched = painter.transform().m22();
  Canvas::undoStretch(painter, 0);  // there is more sky and ground instead
  const QSizeF seen(size.width(), size.height() * stretched / painter.transform().m22());
  Canvas::inPool([&] { scene(painter, seen); });
  painter.restore();
  return true;
}
