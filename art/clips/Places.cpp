// A place is painted once, in its own colours. By day and by night another light falls on it; at night lamps
// and windows add theirs, and what shines by itself lies over all. Its rows are those of
// art/carried/places.tsv.
#include "art/clips/Places.h"

#include <QRandomGenerator>
#include <QRegularExpression>
#include <cmath>

#include "art/clips/Recipes.h"
#include "art/clips/ShapeTable.h"
#include "platform/view/Canvas.h"

using namespace palette;

namespace {

// Everything below is drawn in units of a picture 720 wide, with y growing downwards; pixels come
// in only through the scale set on the painters.
constexpr double kWidth = 720, kMiddle = 360, kSkyTop = 40, kGroundTop = 206;
constexpr double kSkyEnd = 440;  // no ground begins lower
constexpr double kEdges[] = {314, 548, 782, 1010,
                             2000};         // of the terraces, in the middle; no picture reaches the last
constexpr double kBow = 16;                 // the edges rise so far towards both sides
// The terrace starts 24 below the edge and the face reaches 26, so the two overlap by 2 and no gap
// shows between them.
constexpr double kFace = 26, kHidden = 24;  // a terrace begins behind the foot of the face above it
constexpr double kRopeY = 67, kRopeStep = 180;

// The light that multiplies the painted colours, from the top row of the picture to its foot. The
// veil is mixed in at night alone. Just red, green and blue of these are read.
constexpr QRgb kDayAbove = 0xfffaee, kDayBelow = 0xeee8f6, kNightAbove = 0x4e5aba, kNightBelow = 0x464ca6,
               kVeil = 0x262c84;
constexpr double kVeilShare = 0.2, kLampStrength = 0.8, kShineStrength = 0.7;
constexpr int kLightPixels =
    4;                        // light is soft: it has one pixel for so many of the picture in each direction
constexpr int kLitRows = 64;  // of the picture at a time
// A shape whose top colour has more alpha than this hides the windows behind it.
constexpr int kOpaque = 250;

const QColor kWindowGlow(0xff, 0xa6, 0x3b, 102), kWindowBars(0x4b, 0x32, 0x37, 230);

// A single colour converts to a Tint by itself, so fill() can be given either a colour or a pair.
struct Tint {  // from the top of a shape to its foot
  QColor top, foot;
  Tint(const QColor& all) : top(all), foot(all) {}
  Tint(const QColor& topIn, const QColor& footIn) : top(topIn), foot(footIn) {}
};
using Colours = QHash<QString, QColor>;

// Nothing at the middle and the full 16 at x 0 and x 720; at x 180 it is 16 * 0.25 = 4. Callers
// subtract it, which lifts the line towards the sides.
double bow(double x) { return kBow * std::pow((x - kMiddle) / kMiddle, 2); }

// Between two lines that follow the edges.
Path band(double from, double to, bool isFlatAbove = false) {
  // The corners run rightwards along the upper line and back along the lower one, so that the
  // outline does not cross itself. The step of 24 divides 720, so both sides of the picture are
  // met exactly.
  Points corners;
  for (double x = 0; x <= kWidth; x += 24) corners.push_back({x, from - (isFlatAbove ? 0 : bow(x))});
  for (double x = kWidth; x >= 0; x -= 24) corners.push_back({x, to - bow(x)});
  return polygon(corners);
}

// Falls off quickly, then slowly: at 0.4 of the radius 0.4 of the alpha is left, at the rim none.
// A colour of alpha 0.5 has 0.2 there.
QRadialGradient glow(QPointF middle, double radius, const QColor& color) {
  QRadialGradient gradient(middle, radius);
  gradient.setColorAt(0, color);
  gradient.setColorAt(0.4, faded(color, color.alphaF() * 0.4));
  gradient.setColorAt(1, faded(color, 0));
  return gradient;
}

// The gradient spans the bounding box of the whole path, so shapes joined into one path share one
// run of colour. The pen is left as it is, and the callers rely on it being off.
void fill(QPainter& painter, const QPainterPath& path, const Tint& tint) {
  if (tint.top == tint.foot) {
    painter.setBrush(tint.top);
  } else {
    const QRectF box = path.boundingRect();
    QLinearGradient gradient(box.topLeft(), box.bottomLeft());
    gradient.setColorAt(0, tint.top);
    gradient.setColorAt(1, tint.foot);
    painter.setBrush(gradient);
  }
  painter.drawPath(path);
}

// Paints one place in three layers: the sky, the world in front of it in its own colours, and the
// light of the lamps. draw() takes the rows from far to near and also notes windows, shines, seats
// and mist; picture() then lights the world, lays it over the sky and adds what was noted. It ends
// the painters and gives its image away, so it is called once, after draw().
class Place {
 public:
  Place(bool isNight, double scale, double height, double stretch);
  void draw(std::span<const ShapeRow> rows);
  QImage picture();

 private:
  struct Scope {  // where and how a thing's rows are drawn
    // From the units of the thing's rows to those of the picture.
    QTransform place = {};
    Colours colours = {};
    // Which of several places of a row this is, counted from 0; colours given in turn are chosen
    // by it.
    int turn = 0;
    // When false, the colours of the day are taken even at night, and lamps and shines inside stay
    // dark.
    bool isLit = true;
  };
  struct Window {
    QRectF glass;
    bool isLit;
  };
  struct Glow {
    QPointF middle;
    double radius;
    QColor color;
  };

  // Takes the next number of the row's random sequence, so one more call, or another order of
  // calls, changes whatever is drawn after it in the same row.
  double between(double from, double to) { return from + random_.generateDouble() * (to - from); }
  QColor shade(double darkest, double lightest);  // ink or white, as shares
  QString settled(const QString& text);
  std::vector<double> numbers(const ShapeRow& row);
  std::vector<QPointF> spots(const QString& where);
  Tint tint(const QString& text, const Scope& scope);
  Colours colours(const QString& text, const Scope& scope);

  void put(const ShapeRow& row, const Scope& scope);
  void putThing(const ShapeRow& row, const Scope& scope, std::span<const ShapeRow> thing);
  void putLight(const ShapeRow& row, const Scope& scope);
  void fill(const QPainterPath& path, const Tint& tint);

  // What is drawn by strokes of its own.
  void sky(const ShapeRow& row);
  void stars(const ShapeRow& row);
  void sun(const ShapeRow& row);
  void clouds(const ShapeRow& row);
  void hills(const ShapeRow& row);
  void ground(const ShapeRow& row);
  void pattern(const QString& kind, const QColor& ground, double top, double foot);
  void walk(const ShapeRow& row);
  void ivy(const ShapeRow& row);
  void rope(const ShapeRow& row);
  void plants(const ShapeRow& row);
  void mist(const ShapeRow& row);
  // Kinds that get the whole row and read its places themselves, if they use them; other kinds go
  // through put() once for each spot.
  static const QHash<QString, void (Place::*)(const ShapeRow&)> kStrokes;

  bool isNight_;
  double scale_, height_;
  double stretch_;  // of the screen, which the moon, houses, trees and lamps don't follow
  // The pictures stand before their painters because members are destroyed in reverse order, and a
  // painter must not outlive what it paints on.
  QImage skyPicture_, worldPicture_, lightPicture_;
  QPainter sky_, world_, light_;
  std::vector<Window> windows_;  // those that no nearer house hides
  // Noted while drawing and painted by picture() at night, after the world is lit, so that the
  // night light does not dim them.
  std::vector<Glow> shine_;
  std::vector<std::pair<QRectF, QColor>> mist_;
  std::vector<QPointF> seats_;  // the middles of lit stands
  // Set by rope() and read by spots(). Rows that hang things on the rope have to follow the rope's
  // own row; before it the rope counts as straight.
  double sag_ = 0;
  QRandomGenerator random_;
  const ShapeTable& table_ = ShapeTable::of("places");
};

const QHash<QString, void (Place::*)(const ShapeRow&)> Place::kStrokes = {
    {"sky", &Place::sky},     {"stars", &Place::stars},   {"sun", &Place::sun},   {"clouds", &Place::clouds},
    {"hills", &Place::hills}, {"ground", &Place::ground}, {"walk", &Place::walk}, {"ivy", &Place::ivy},
    {"rope", &Place::rope},   {"plants", &Place::plants}, {"mist", &Place::mist}};

Place::Place(bool isNight, double scale, double height, double stretch)
    : isNight_(isNight), scale_(scale), height_(height), stretch_(stretch) {
  // The size is rounded to whole pixels, so the vertical scale is taken from the rounded height.
  // At scale 1.5 a height of 1001 gives 1502 rows and 1502 / 1001 rows for each unit, and the foot
  // of the drawing meets the last row.
  const QSize pixels = (QSizeF(kWidth, height) * scale).toSize();
  const double high = pixels.height() / height;
  skyPicture_ = QImage(pixels.width(), int(kSkyEnd * high), QImage::Format_RGB32);
  // The sky row paints down to 216 only; where the world leaves holes below that, this ink shows
  // unless something else was drawn in the sky.
  skyPicture_.fill(kInk);
  // picture() computes directly on premultiplied channels, so this format and its arithmetic
  // belong together.
  worldPicture_ = QImage(pixels, QImage::Format_ARGB32_Premultiplied);
  worldPicture_.fill(Qt::transparent);
  lightPicture_ = QImage(pixels / kLightPixels, QImage::Format_RGB32);
  lightPicture_.fill(Qt::black);
  // The light picture is rounded on its own and therefore has a vertical scale of its own. With
  // these scales the three painters share the same coordinates.
  for (const auto& [painter, picture, tall] : {std::tuple(&sky_, &skyPicture_, high),
                                               {&world_, &worldPicture_, high},
                                               {&light_, &lightPicture_, lightPicture_.height() / height}}) {
    painter->begin(picture);
    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    painter->scale(picture->width() / kWidth, tall);
  }
  // Lamps that overlap add up, starting from black, instead of covering one another.
  light_.setCompositionMode(QPainter::CompositionMode_Plus);
}

// One draw from -darkest to lightest decides both the side and the strength: -0.03 gives ink at
// 0.03, 0.05 gives white at 0.05.
QColor Place::shade(double darkest, double lightest) {
  const double share = between(-darkest, lightest);
  return share < 0 ? faded(kInk, -share) : faded(kWhite, share);
}

// With one number for each range.
QString Place::settled(const QString& text) {
  // The first number must end in a digit, so that it does not swallow the two dots: "0.5..1.5" is
  // read as 0.5 and 1.5, and "10..20x5" may become "14.3x5".
  static const QRegularExpression range(R"((-?[\d.]*\d)\.\.(-?[\d.]+))");
  QString result;
  qsizetype end = 0;
  for (const QRegularExpressionMatch& match : range.globalMatch(text)) {
    // The chosen number is written with one decimal, so steps finer than a tenth are lost.
    result += text.mid(end, match.capturedStart() - end) +
              QString::number(between(match.captured(1).toDouble(), match.captured(2).toDouble()), 'f', 1);
    end = match.capturedEnd();
  }
  return result + text.mid(end);
}

std::vector<double> Place::numbers(const ShapeRow& row) {
  static const QRegularExpression number(R"(-?[\d.]+)");
  std::vector<double> all;
  for (const QRegularExpressionMatch& match : number.globalMatch(row.shape))
    all.push_back(match.captured().toDouble());
  // Callers index without checking: missing numbers become 0 and those beyond the fourth are
  // dropped.
  all.resize(4);
  return all;
}

std::vector<QPointF> Place::spots(const QString& where) {
  // With "edges 1 to 3, x 60, 660" there are six spots, two on each of three edges. "y 214, x 100
  // to 300 by 50" gives five at one height, and a bare "x 40" lies at height 0.
  static const QRegularExpression times(R"(^(\d+) times ?(.*)$)"),
      line(R"(^(?:(edges?|rope|y)(?: ([\d.]+))?(?: to (\d))?, )?x (.+)$)"),
      steps(R"(^([-\d.]+) to ([-\d.]+) by ([\d.]+)$)");
  std::vector<QPointF> all;
  if (const QRegularExpressionMatch match = times.match(where); match.hasMatch()) {
    // Ranges are settled anew for each repetition, so "3 times" of a random place gives three
    // different ones. The other forms expect plain numbers.
    for (int i = match.captured(1).toInt(); i > 0; --i)
      for (const QPointF& spot : spots(settled(match.captured(2)))) all.push_back(spot);
  } else if (where.isEmpty()) {
    // A row without places is drawn once, in the coordinates of the picture itself.
    all.push_back({});
  } else if (where == "each seat") {
    // Four rows of five, without the middle seat in the two inner rows: 18 seats, from 72,249 to
    // 648,951.
    for (int row = 0; row < 4; ++row)
      for (int column = 0; column < 5; ++column)
        if (column != 2 || row == 0 || row == 3) all.push_back({72 + column * 144.0, 249 + row * 234.0});
  } else if (where.startsWith("at ")) {
    for (const QString& spot : where.mid(3).split(' '))
      all.push_back({spot.section(',', 0, 0).toDouble(), spot.section(',', 1).toDouble()});
  } else {
    for (const QString& part : where.split("; ")) {
      const QRegularExpressionMatch match = line.match(part);
      if (!match.hasMatch()) qWarning("No places: %s", qPrintable(where));
      const QString along = match.captured(1);
      const double first = match.captured(2).toDouble();
      const int last = match.captured(3).isEmpty() ? int(first) : match.captured(3).toInt();
      std::vector<double> xs;
      // An entry is one x or a run of them. The 0.1 beyond the end lets a run with fractional
      // steps still reach its last place in spite of rounding: "0 to 720 by 12" gives 61.
      for (const QString& x : match.captured(4).split(", "))
        if (const QRegularExpressionMatch many = steps.match(x); many.hasMatch())
          for (double at = many.captured(1).toDouble(); at <= many.captured(2).toDouble() + 0.1;
               at += many.captured(3).toDouble())
            xs.push_back(at);
        else
          xs.push_back(x.toDouble());
      // Counts through edges, which are numbered from 1. For a height or the rope, first and last
      // are the same unless "to" is given, so the loop runs once.
      for (int edge = int(first); edge <= last; ++edge)
        for (const double x : xs) {
          // A parabola between hooks 180 apart: at x 0 the rope is at 67, at x 45 it has 0.75 of
          // the sag and at x 90 all of it.
          if (along == "rope")
            all.push_back(
                {x, kRopeY + sag_ * (1 - std::pow(std::fmod(x, kRopeStep) / (kRopeStep / 2) - 1, 2))});
          else if (along.startsWith("edge"))
            all.push_back({x, kEdges[edge - 1] - bow(x)});
          else
            all.push_back({x, first});
        }
    }
  }
  return all;
}

Tint Place::tint(const QString& text, const Scope& scope) {
  // Without a night part the list has one entry, so first and last are the same text and the
  // colour holds for both times.
  const QStringList times = text.split("; at night ");
  const QString now = isNight_ && scope.isLit ? times.last() : times.first();
  // " / " separates colours to choose from by chance, ", " colours to take in turn, " > " the top
  // from the foot. With two colours in turn, turn 3 takes the second, as 3 % 2 is 1. No random
  // number is used unless there is a choice by chance.
  const QStringList any = now.split(" / "), inTurn = now.split(", ");
  const QStringList ends =
      (any.size() > 1 ? any[random_.bounded(any.size())] : inTurn[scope.turn % inTurn.size()]).split(" > ");
  const ShapeLook look{.colours = scope.colours};
  return {table_.colour(ends.first(), look).color, table_.colour(ends.last(), look).color};
}

// "roof #d9574b, #5877c9; wall #fff0d2", or only one colour, then called so.
Colours Place::colours(const QString& text, const Scope& scope) {
  // Starts from the colours of the surrounding scope, so parts of a thing inherit them and a name
  // given here replaces the one outside. Of a gradient just the top colour is kept.
  Colours all = scope.colours;
  if (text.startsWith('#')) {
    all["colour"] = tint(text, scope).top;
  } else if (!text.isEmpty()) {
    for (const QString& part : text.split("; "))
      all[part.section(' ', 0, 0)] = tint(part.section(' ', 1), scope).top;
  }
  return all;
}

void Place::draw(std::span<const ShapeRow> rows) {
  quint32 seed = 0;
  for (const ShapeRow& row : rows) {
    // The seed is the row's position, so what one row draws at random does not disturb the others.
    // Inserting or removing a row, however, changes the chance in those after it.
    random_.seed(++seed);  // by day and by night alike
    // An unknown kind gives a null pointer, and the row goes on to put().
    if (const auto stroke = kStrokes.value(row.kind)) {
      (this->*stroke)(row);
      continue;
    }
    int turn = 0;
    for (const QPointF& spot : spots(row.where))
      put(row, {.place = QTransform::fromTranslate(spot.x(), spot.y()), .turn = turn++});
  }
}

void Place::put(const ShapeRow& row, const Scope& scope) {
  // Things come first, so a thing named like a shape or a light would win over it. Its parts come
  // back here through putThing(), which lets things hold other things; one that held itself would
  // never end.
  if (const auto thing = table_.rows("Thing", row.kind); !thing.empty()) return putThing(row, scope, thing);
  if (row.kind == "light" || row.kind == "shine" || row.kind == "glow") return putLight(row, scope);
  // Kept for picture(), which paints it over the lit world. The point is one unit below the
  // thing's origin, mapped to the picture.
  if (row.kind == "seat light") return seats_.push_back(scope.place.map(QPointF(0, 1)));
  const Tint colour = tint(row.colour, scope);
  if (!colour.top.isValid()) return;  // not at this time of the day
  // A combined shape already names its parts, while another needs its kind put before the numbers.
  // Shapes with ranges are built anew at each call, so that repeated ones differ.
  const bool isWritten = row.kind == "combined";
  const Path path = row.shape.contains("..")
                        ? table_.shape((isWritten ? QString() : row.kind + ' ') + settled(row.shape))
                        : table_.path(row);
  // Goes behind the world and is not touched by its light. It uses the free function, as a shape
  // in the sky hides no window.
  if (row.slot == "sky")
    ::fill(sky_, scope.place.map(path), colour);
  else
    fill(scope.place.map(path), colour);
}

// "0,214 82x52", or several places before the size. Of windows the places are their corners, and a share of
// them is lit.
void Place::putThing(const ShapeRow& row, const Scope& scope, std::span<const ShapeRow> thing) {
  // The size the thing's rows were drawn for; the size wanted here is divided by it to get the
  // scale. put() has made sure that there is a first row.
  const QSizeF measure = ShapeTable::measureOf(thing[0].name);
  const bool isWindow = row.kind == "window";
  // Read from the end: in "10,20 40,20 12x16 60%" the share is 0.6, the size 12x16, and two places
  // remain.
  QStringList words = settled(row.shape).split(' ');
  const double share = isWindow ? words.takeLast().chopped(1).toDouble() / 100 : 1;
  const QString size = words.takeLast();
  // A size without x is square. The height is reduced by the screen's stretch while the scope only
  // moves things; in a scaled scope the outer thing has done so already. With a stretch of 1.25,
  // 82x52 becomes 41.6 high.
  const double wide = size.section('x', 0, 0).toDouble(),
               high = (size.contains('x') ? size.section('x', 1).toDouble() : wide) /
                      (scope.place.type() <= QTransform::TxTranslate ? stretch_ : 1);
  Scope inside{.colours = colours(row.colour, scope), .turn = scope.turn, .isLit = scope.isLit};
  for (const QString& word : words) {
    const QPointF at(word.section(',', 0, 0).toDouble(), word.section(',', 1).toDouble());
    const QPointF middle = isWindow ? at + QPointF(wide, high) / 2 : at;
    // Scale first, then move to the place, then apply the outer scope; in another order the place
    // would be scaled along with the thing.
    inside.place = QTransform(wide / measure.width(), 0, 0, high / measure.height(), middle.x(), middle.y()) *
                   scope.place;
    // Drawn for each window by day as well, so that the sequence does not depend on the time.
    if (isWindow) inside.isLit = between(0, 1) < share;
    for (const ShapeRow& part : thing) put(part, inside);
    // Noted after its parts are drawn, since an opaque pane or frame would otherwise strike the
    // window off the list in fill().
    if (isWindow) windows_.push_back({scope.place.mapRect(QRectF(at, QSizeF(wide, high))), inside.isLit});
  }
}

// Places, a radius and a strength.
void Place::putLight(const ShapeRow& row, const Scope& scope) {
  const bool isSky = row.slot == "sky";
  // Lights in the sky are there at any time; lamps and shines need the night and a lit scope.
  if (!isSky && !(isNight_ && scope.isLit)) return;
  QColor color = tint(row.colour, scope).top;
  if (!color.isValid()) return;
  QStringList words = settled(row.shape).split(' ');
  if (words.last().endsWith('%')) color = faded(color, words.takeLast().chopped(1).toDouble() / 100);
  // The root of the determinant is the mean scale of both directions, so a light stays round in a
  // stretched thing: scaled by 4 and by 1, its radius doubles.
  const double radius = words.takeLast().toDouble() * std::sqrt(std::abs(scope.place.determinant()));
  for (const QString& word : words) {
    const QPointF middle =
        scope.place.map(QPointF(word.section(',', 0, 0).toDouble(), word.section(',', 1).toDouble()));
    if (row.kind == "shine") {
      shine_.push_back({middle, radius, faded(color, kShineStrength)});
      continue;
    }
    // A glow in the sky is painted straight onto it at its own strength. A lamp is weakened and
    // added to the light picture, where it will brighten colours and not cover them.
    QPainter& painter = isSky ? sky_ : light_;
    painter.setBrush(glow(middle, radius, isSky ? color : faded(color, color.alphaF() * kLampStrength)));
    painter.drawEllipse(middle, radius, radius);
  }
}

void Place::fill(const QPainterPath& path, const Tint& tint) {
  ::fill(world_, path, tint);
  // Rows come from far to near, so an opaque shape drawn later hides the windows whose middle it
  // covers. They would otherwise glow through it, because picture() paints them over the world.
  if (tint.top.alpha() > kOpaque)
    std::erase_if(windows_, [&](const Window& window) { return path.contains(window.glass.center()); });
}

void Place::sky(const ShapeRow& row) {
  const Tint colour = tint(row.colour, {});
  // Reaches 10 below the top of the ground, so that no seam shows there. Above 40 the first colour
  // simply continues.
  QLinearGradient gradient(0, kSkyTop, 0, kGroundTop + 10);
  gradient.setColorAt(0, colour.top);
  gradient.setColorAt(1, colour.foot);
  sky_.fillRect(QRectF(0, 0, kWidth, kGroundTop + 10), gradient);
}

void Place::stars(const ShapeRow& row) {
  if (!isNight_) return;
  // How many, and the lowest height at which they may stand.
  const auto values = numbers(row);
  for (int i = 0; i < values[0]; ++i) {
    sky_.setBrush(faded(QColor(0xff, 0xfb, 0xea), between(0.35, 1)));
    // The fourth power keeps most stars small: a draw of 0.5 gives a radius of 0.7, and the
    // largest stay below 2.2.
    const double radius = 0.6 + 1.6 * std::pow(between(0, 1), 4);
    sky_.drawEllipse(QPointF(between(0, kWidth), between(kSkyTop, values[1])), radius, radius);
  }
}

void Place::sun(const ShapeRow& row) {
  const auto values = numbers(row);
  const QPointF middle(values[0], values[1]);
  const double radius = values[2];
  sky_.save();
  // Squeezes around the middle of the disc, which stays in place: at height 100 with a stretch of
  // 1.25 the shift is 20, and 20 + 100 / 1.25 is 100 again. The stretched screen then shows it
  // round.
  sky_.translate(0, middle.y() * (1 - 1 / stretch_));
  sky_.scale(1, 1 / stretch_);
  const QColor shine = isNight_ ? QColor(0xff, 0xf4, 0xd0) : QColor(0xff, 0xf3, 0xb8);
  for (const auto& [times, strength] : {std::pair(5.0, isNight_ ? 0.36 : 0.6), {2.0, 0.6}}) {
    sky_.setBrush(glow(middle, radius * times, faded(shine, strength)));
    sky_.drawEllipse(middle, radius * times, radius * times);
  }
  QRadialGradient face(middle - QPointF(0.3, 0.3) * radius, radius * 1.5);
  face.setColorAt(0, isNight_ ? QColor(0xff, 0xfb, 0xec) : QColor(0xff, 0xfa, 0xe3));
  face.setColorAt(1, isNight_ ? QColor(0xec, 0xd7, 0xad) : shine);
  sky_.setBrush(face);
  sky_.drawEllipse(middle, radius, radius);
  // By day the spots are drawn with a transparent brush and leave no mark.
  sky_.setBrush(isNight_ ? QColor(0xc9, 0xa9, 0x87, 77) : QColor(Qt::transparent));
  // Offset from the middle and size of each spot, as shares of the radius.
  constexpr double kSeas[][3] = {
      {-0.35, -0.2, 0.24}, {0.1, -0.5, 0.15}, {0.32, 0.05, 0.2}, {-0.1, 0.38, 0.28}, {0.5, 0.5, 0.11}};
  for (const auto& [x, y, size] : kSeas)
    sky_.drawEllipse(middle + QPointF(x, y) * radius, size * radius, size * radius * 0.9);
  sky_.restore();
}

void Place::clouds(const ShapeRow& row) {
  const QColor colour = tint(row.colour, {}).top;
  const int count = int(numbers(row)[0]);
  const Path cloud = oval(-22, -14, 14) | oval(3, -22, 20) | oval(28, -13, 13) | box(-50, -16, 100, 16, 8);
  for (int i = 0; i < count; ++i) {
    // Each cloud stays in its own strip, so they spread over the width: of four, the first lies
    // between 36 and 144.
    const double size = between(90, 170) / 100, x = (i + between(0.2, 0.8)) * kWidth / count;
    ::fill(sky_, moved(scaled(cloud, size, size), x, between(84, 150)),
           {colour, faded(colour, colour.alphaF() * 0.35)});
  }
}

void Place::hills(const ShapeRow& row) {
  const auto values = numbers(row);
  const QColor colour = tint(row.colour, {}).top,
               air = isNight_ ? QColor(0xa9, 0xa6, 0xf0) : QColor(0xdd, 0xef, 0xfb);
  const double a = between(0, 6), b = between(0, 6), haze = values[2] / 100;
  // The foot lies 20 below the top of the ground, which is painted over it.
  Points corners{{kWidth, 226}, {0, 226}};
  // The two waves together swing by at most 0.5 around 0.5, so the ridge stays between the first
  // number and the second above it.
  for (double x = 0; x <= kWidth; x += 8)
    corners.push_back(
        {x, values[0] - values[1] * (0.5 + 0.3 * std::sin(x / 115 + a) + 0.2 * std::sin(x / 47 + b))});
  // The foot is hazier than the crest, capped at full haze: 90 % would give 1.125 and becomes 1.
  fill(polygon(corners), {mixed(colour, air, haze), mixed(colour, air, std::min(1.0, haze * 1.25))});
}

void Place::ground(const ShapeRow& row) {
  const Colours colour = colours(row.colour, {});
  const QColor ground = colour["ground"], face = colour["face"];
  const bool isFlat = row.shape == "lawn";
  double top = kGroundTop;
  for (const double edge : kEdges) {
    // An edge counts only if its whole face fits into the picture; otherwise the terrace above it
    // runs to the end. walk() uses the same test, and the two have to agree.
    const bool isLast = edge + kFace > height_;
    // The lower line rises by 16 at the sides, so it is set that much below the picture to fill
    // the corners too.
    const double foot = isLast || isFlat ? height_ + kBow : edge;
    const Path terrace = band(top, foot, top == kGroundTop);
    fill(terrace, {mixed(ground, kInk, 0.1), mixed(ground, kWhite, 0.08)});
    // The pattern starts too high and runs past the foot, so it is clipped to its terrace.
    world_.save();
    world_.setClipPath(terrace);
    pattern(row.shape, ground, top, foot);
    world_.restore();
    if (isLast || isFlat) break;
    top = edge + kHidden;
  }
  fill(box(0, kGroundTop, kWidth, 16), {faded(kInk, 0.24), faded(kInk, 0)});
  if (isFlat) return;
  // A second pass, after the terraces, because the faces must cover the tops of the terraces that
  // begin behind them.
  for (const double edge : kEdges) {
    if (edge + kFace > height_) break;
    // The shadow at the foot of the face begins slightly behind it and therefore comes before it.
    fill(band(edge + kHidden, edge + 39), faded(kInk, 0.13));
    fill(band(edge, edge + kFace), {face, mixed(face, kInk, 0.32)});
    for (double x = between(0, 30); x < kWidth; x += between(30, 46))
      fill(box(x, edge - bow(x) + 4, 1.8, 22), faded(kInk, 0.2));
    for (double x = 0; x < kWidth; x += between(34, 52))
      fill(box(x, edge - bow(x) + 14.3, between(26, 44), 1.6), faded(kInk, 0.16));
    // The light rim comes last and covers the upper ends of the face and its seam with the
    // terrace.
    fill(band(edge - 3.4, edge + 3.4), mixed(ground, kWhite, 0.3));
  }
}

// On one terrace, within 10 % of the ground's lightness, so that figures and names stand out.
void Place::pattern(const QString& kind, const QColor& ground, double top, double foot) {
  const QColor dark = faded(mixed(ground, kInk, 0.5), 0.2);
  // At the sides the terrace begins up to 16 higher than in the middle, so the pattern starts
  // there and the clip removes the rest.
  const double above = top - kBow;
  // Lays stones row by row, every second row shifted: slabs start at 0, then at 32 - 64 = -32.
  // Each stone is lowered by what the bow lacks at its middle, so the rows follow the curve of the
  // edges.
  const auto paved = [&](double rowStep, double step, double shift, const auto& stone) {
    int row = 0;
    for (double y = above; y < foot; y += rowStep, ++row)
      for (double x = row % 2 ? shift - step : 0; x < kWidth; x += step)
        stone(x, y + kBow - bow(x + step / 2));
  };
  if (kind == "cobbles") {
    paved(17, 27, 13, [&](double x, double y) {
      const double wide = between(22, 25);
      fill(box(x, y, wide, 14.4, 5), shade(0.07, 0.1));
      fill(box(x + 2, y + 1, wide - 6, 2.4, 1.2), faded(kWhite, 0.09));
    });
  } else if (kind == "slabs") {
    paved(33, 64, 32, [&](double x, double y) {
      fill(box(x, y, 62, 31, 3), shade(0.06, 0.09));
      fill(box(x + 3, y + 1.4, 56, 2, 1), faded(kWhite, 0.09));
    });
  } else if (kind == "grass") {
    for (int i = 0; i < 46; ++i) {
      // Negative shares darken the patch with ink, others lighten it with yellow.
      const double share = between(-0.05, 0.08);
      fill(oval(between(0, kWidth), between(above, foot), between(20, 60), between(5, 11)),
           share < 0 ? faded(kInk, -share) : faded(kYellow, share));
    }
    const Path tuft = leaf({0, 0}, {-5, -9}, 3) | leaf({0, 0}, {0, -12}, 3) | leaf({0, 0}, {5, -9}, 3);
    for (int i = 0; i < 70; ++i) {
      const double size = between(0.6, 1);
      fill(moved(scaled(tuft, size, size), between(0, kWidth), between(above, foot)),
           faded(mixed(ground, kInk, 0.4), 0.5));
    }
  } else if (kind == "sand") {
    const Path ripple = curve({{0, 0}, {30, -4}, {70, 3}, {100, 0}}, 2.2);
    for (int i = 0; i < 16; ++i)
      fill(moved(scaled(ripple, between(0.6, 1.7), 1), between(-40, kWidth), between(above, foot)),
           i % 2 ? faded(kWhite, 0.14) : dark);
    for (int i = 0; i < 30; ++i) fill(oval(between(0, kWidth), between(above, foot), 2, 1.2), dark);
  } else if (kind == "planks") {
    for (double y = above; y < foot; y += 22) {
      fill(box(0, y, kWidth, 20.4), shade(0.07, 0.08));
      for (double x = between(0, 180); x < kWidth; x += between(130, 220))
        fill(box(x, y, 1.8, 20.4) | oval(x - 5, y + 8, 1) | oval(x + 7, y + 8, 1), dark);
    }
  } else if (kind == "metal") {
    for (double x = 0; x < kWidth; x += 72) {
      fill(box(x, above, 2, foot - above), dark);
      fill(box(x + 2, above, 1.2, foot - above), faded(kWhite, 0.09));
    }
    for (double y = top; y < foot; y += 58) {
      fill(box(0, y, kWidth, 2), dark);
      fill(box(0, y + 2, kWidth, 1.2), faded(kWhite, 0.09));
    }
  } else if (kind == "lawn") {
    // Stripes 72 wide with gaps as wide; those within the picture begin at 72, 216, 360, 504 and
    // 648.
    for (double x = -72; x <= 648; x += 144) fill(box(x, above, 72, foot - above), faded(kWhite, 0.1));
    for (int i = 0; i < 240; ++i)
      fill(oval(between(0, kWidth), between(above, foot), 5, 1.2), faded(kInk, 0.07));
  } else {
    // The terrace keeps its plain shading.
    qWarning("No ground: %s", qPrintable(kind));
  }
}

void Place::walk(const ShapeRow& row) {
  const QColor colour = tint(row.colour, {}).top;
  const double wide = numbers(row)[0], left = kMiddle - wide / 2, quarter = wide / 4;
  double top = kGroundTop;
  for (const double edge : kEdges) {
    const bool isLast = edge + kFace > height_;
    // Stops just short of the rim and goes on 32 below the edge, which leaves the face free
    // between the two pieces.
    const double foot = isLast ? height_ : edge - 2;
    fill(box(left, top, wide, foot - top), faded(colour, 0.42));
    // The last row of stones is cut to what is left above the foot.
    for (double y = top; y < foot; y += 22)
      for (int i = 0; i < 4; ++i)
        fill(box(left + i * quarter + 1.4, y + 1, quarter - 2.8, std::min(19.0, foot - y - 1), 4),
             shade(0.05, 0.16));
    fill(box(left - 3, top, 3, foot - top) | box(left + wide, top, 3, foot - top),
         faded(mixed(colour, kInk, 0.4), 0.5));
    if (foot > kPlaceHeight - kFace) break;  // no steps lead further down
    top = edge + 32;
  }
}

void Place::ivy(const ShapeRow& row) {
  const Colours colour = colours(row.colour, {});
  const QColor leaves = colour["leaves"];
  const double wide = numbers(row)[0];
  for (const QPointF& spot : spots(row.where)) {
    int strand = 0;
    for (double x = -wide / 2; x <= wide / 2; x += 5, ++strand) {
      // Longest in the middle, like half an ellipse. The 4 added to the half width keeps the
      // outermost strands from vanishing: for a width of 40 they still have a factor of 0.55.
      const double length = 25 * between(0.3, 1) * std::sqrt(1 - std::pow(x / (wide / 2 + 4), 2));
      for (double y = -2; y < length; y += 5) {
        const double size = between(2.8, 4.2), share = between(-0.28, 0.25);
        fill(oval(spot.x() + x + between(-2, 2), spot.y() + y, size, size * 0.8),
             share < 0 ? mixed(leaves, kInk, -share) : mixed(leaves, kYellow, share));
      }
      if (strand % 3 == 1 && colour.contains("flowers"))
        fill(oval(spot.x() + x, spot.y() + between(0, length * 0.7), 2.4), colour["flowers"]);
    }
  }
}

void Place::rope(const ShapeRow& row) {
  // Must be set before the next line, whose places follow the sag.
  sag_ = numbers(row)[0];
  fill(line(spots("rope, x 0 to 720 by 12"), 1.6), tint(row.colour, {}));
}

// Where the picture ends; a higher one goes on.
void Place::plants(const ShapeRow& row) {
  if (height_ > kPlaceHeight) return;
  const Colours colour = colours(row.colour, {});
  // Three layers of leaves, each lower and painted over the one before, with its own share of ink.
  for (const auto& [high, dark] : {std::pair(1.0, 0.45), {0.73, 0.28}, {0.46, 0.56}})
    for (int i = 0; i < 40; ++i) {
      // Twenty on each side, from 210 to 372 away from the middle, give or take 3, so the middle
      // stays free and the outermost pass the sides of the picture.
      const double away = 210 + (i % 20) * 162 / 19.0 + between(-3, 3), x = kMiddle + (i < 20 ? -away : away);
      // Grows towards the corners: about 10 at 210 from the middle and 53 at 372, before the
      // layer's height and chance are applied.
      const double length = (10 + 42 * std::pow((away - 200) / 170, 2)) * high * between(0.7, 1.1),
                   tip = x + between(-14, 14);
      fill(leaf({x, 1026}, {tip, 1024 - length}, 9), mixed(colour["leaves"], kInk, dark));
      // Every fourth leaf of the second layer bears a flower, if the row names a colour for it;
      // the last layer then grows in front.
      if (high != 0.73 || i % 4 || !colour.contains("flowers")) continue;
      const QColor flower = mixed(colour["flowers"], kInk, 0.1);
      fill(oval(tip, 1024 - length, 4.2), flower);
      fill(oval(tip - 1.2, 1022.8 - length, 1.6), mixed(flower, kWhite, 0.5));
    }
}

void Place::mist(const ShapeRow& row) {
  const auto values = numbers(row);
  // The numbers are the middle and half the height: 300 and 40 cover 260 to 340. It waits for
  // picture(), as it lies over the lights too.
  mist_.push_back({{0, values[0] - values[1], kWidth, 2 * values[1]}, tint(row.colour, {}).top});
}

// Every seat invites alike: a warm pool of light and a ring, which the night does not dim.
void paintSeatLight(QPainter& painter, const QPointF& seat, bool isNight) {
  constexpr QSizeF kPool(160, 84), kRing(124, 38);
  constexpr double kThick = 3, kGlow = 9;
  const QColor pool(0xff, 0xc4, 0x5c), ring(0xff, 0xe8, 0xa4);
  painter.save();
  painter.translate(seat);
  painter.save();
  // The pool is a circle squeezed flat, so that its gradient is squeezed as well. The scale is
  // undone before the ring, whose line would otherwise vary in thickness.
  painter.scale(1, kPool.height() / kPool.width());
  QRadialGradient light({}, kPool.width() / 2);
  light.setColorAt(0, faded(pool, isNight ? 0.8 : 0.5));
  light.setColorAt(1, faded(pool, 0));
  painter.setBrush(light);
  painter.drawEllipse(QPointF(), kPool.width() / 2, kPool.width() / 2);
  painter.restore();
  painter.setBrush(Qt::NoBrush);
  const auto draw = [&](double thick, double strength) {
    painter.setPen(QPen(faded(ring, strength), thick));
    painter.drawEllipse(QPointF(), kRing.width() / 2, kRing.height() / 2);
  };
  // Nine faint strokes, from 21 wide down to 5, lie over one another and add up towards the ring,
  // which makes a soft glow.
  for (double wide = kThick + 2 * kGlow; wide > kThick; wide -= 2) draw(wide, isNight ? 0.035 : 0.025);
  draw(kThick, isNight ? 0.75 : 0.9);
  // Also takes the ring's pen away again; the shapes painted afterwards expect none.
  painter.restore();
}

// Lights the world before its sky, in its own pixels: large pictures take longer to get than to paint.
QImage Place::picture() {
  // Painting must be over before the pixels are read and written directly.
  for (QPainter* painter : {&sky_, &world_, &light_}) painter->end();
  const int width = worldPicture_.width(), height = worldPicture_.height();
  QImage lamps(width, kLitRows, QImage::Format_RGB32);
  const auto channels = [](QRgb color) { return std::array{qRed(color), qGreen(color), qBlue(color)}; };
  const auto above = channels(isNight_ ? kNightAbove : kDayAbove),
             below = channels(isNight_ ? kNightBelow : kDayBelow), veil = channels(kVeil);
  const int veilShare = isNight_ ? int(kVeilShare * 256) : 0;
  for (int y = 0; y < height; ++y) {
    // The small light picture is enlarged one strip at a time, shifted up by the rows already
    // done, so it never needs a full picture of its own.
    if (y % kLitRows == 0) {
      QPainter light(&lamps);
      light.setRenderHint(QPainter::SmoothPixmapTransform);
      light.drawImage(QRectF(0, -y, width, height), lightPicture_);
    }
    std::array<int, 3> light;
    for (int i = 0; i < 3; ++i) light[i] = above[i] + (below[i] - above[i]) * y / height;
    QRgb* pixel = reinterpret_cast<QRgb*>(worldPicture_.scanLine(y));
    const QRgb* lamp = reinterpret_cast<const QRgb*>(lamps.constScanLine(y % kLitRows));
    // The sky picture may be shorter than the world; its last row then stands for the rest.
    const QRgb* behind =
        reinterpret_cast<const QRgb*>(skyPicture_.constScanLine(std::min(y, skyPicture_.height() - 1)));
    for (int x = 0; x < width; ++x, ++pixel, ++lamp, ++behind) {
      const int alpha = qAlpha(*pixel);
      const auto lit = [&](int shift, int i) {
        const int colour = *pixel >> shift & 255, sky = *behind >> shift & 255;
        // The night light dims the colour and a fifth of veil is mixed in by alpha; a lamp then
        // adds the painted colour again by its strength. An opaque red of 200 in the top row at
        // night gives 56, and a lamp of 128 adds 100.
        const int seen = (colour * light[i] * (256 - veilShare) + veil[i] * alpha * veilShare) / (255 * 256) +
                         colour * int(*lamp >> shift & 255) / 255;
        // Capped at alpha, as a premultiplied channel must not exceed it; with the sky's share the
        // sum then stays within 255.
        return std::min(seen, alpha) + sky * (255 - alpha) / 255;
      };
      *pixel = alpha == 0 ? *behind : qRgb(lit(16, 0), lit(8, 1), lit(0, 2));
    }
  }
  // The sky is now behind every pixel and all are opaque, so the same memory is read in the new
  // format without conversion.
  worldPicture_.reinterpretAsFormat(QImage::Format_RGB32);

  QPainter painter(&worldPicture_);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(Qt::NoPen);
  painter.scale(scale_, scale_);
  if (isNight_) {
    // The glows of all windows come before the first pane, so that none lies over a neighbour's
    // glass.
    for (const auto& [glass, isLit] : windows_) {
      if (!isLit) continue;
      const double radius = glass.height() * 1.9;
      painter.setBrush(glow(glass.center(), radius, kWindowGlow));
      painter.drawEllipse(glass.center(), radius, radius);
    }
    for (const auto& [glass, isLit] : windows_)
      if (isLit)
        ::fill(painter, box(glass.x(), glass.y(), glass.width(), glass.height(), glass.height() * 0.11),
               {QColor(0xff, 0xe9, 0xa6), QColor(0xff, 0xae, 0x4a)});
    for (const Glow& shine : shine_) {
      painter.setBrush(glow(shine.middle, shine.radius, shine.color));
      painter.drawEllipse(shine.middle, shine.radius, shine.radius);
    }
  }
  for (const QPointF& seat : seats_) paintSeatLight(painter, seat, isNight_);
  for (const auto& [area, color] : mist_) {
    QLinearGradient gradient(area.topLeft(), area.bottomLeft());
    gradient.setColorAt(0, faded(color, 0));
    gradient.setColorAt(0.5, color);
    gradient.setColorAt(1, faded(color, 0));
    painter.fillRect(area, gradient);
  }
  // The bars are painted by day and night, on lit and dark windows, over glass and mist. For a
  // pane 20 high they are 1.8 thick.
  for (const auto& [glass, isLit] : windows_) {
    const double thick = 0.6 * glass.height() / 20 + 0.3;
    const QPointF middle = glass.center();
    painter.fillRect(QRectF(middle.x() - thick, glass.y(), 2 * thick, glass.height()), kWindowBars);
    painter.fillRect(QRectF(glass.x(), middle.y() - thick, glass.width(), 2 * thick), kWindowBars);
  }
  painter.end();  // or the answer is a copy
  return std::move(worldPicture_);
}

}  // namespace

QImage paintedPlace(int number, bool isNight, double scale, double height, double stretch) {
  const auto rows = ShapeTable::of("places").rows("Place", QString::number(number));
  // A number without rows gives a null picture, which scene() turns into an empty node.
  if (rows.empty()) return {};
  Place place(isNight, scale, height, stretch);
  place.draw(rows);
  return place.picture();
}

ClipNode scene(int number, bool isNight, double height) {
  QImage picture;
  // The picture is a local variable caught by reference and read right after, so this relies on
  // the work being done when the call returns.
  Canvas::inPool([&] { picture = paintedPlace(number, isNight, 1, height); });
  if (picture.isNull()) return {};
  return {.drawing = {{.path = box(0, 0, kWidth, height), .picture = picture}}};
}
