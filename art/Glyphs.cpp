/*
 * Paints small signs by name, from two sources. Roles and busts of villagers are trees of drawing
 * nodes, built once, kept by signOf and painted through an image; other glyphs are read from a
 * text resource and their shapes are parsed anew at each painting. Both public functions end in
 * one private paintGlyph, which picks the source, and a role or bust wins over a glyph of the same
 * name. It also saves and restores the painter, which the helpers for shapes rely on.
 */
#include "art/Glyphs.h"

#include <QFile>
#include <QHash>
#include <QMap>
#include <QMutex>
#include <cmath>
#include <map>

#include "art/Brushes.h"
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Canvas.h"

namespace {
const QHash<QStringView, QColor> kColors = {
    {u"cream", 0xFFF3D6}, {u"ink", 0x24194A},    {u"gold", 0xF9C440},  {u"amber", 0xF79E38},
    {u"red", 0xE2504A},   {u"rose", 0xF4769B},   {u"leaf", 0x62B556},  {u"blue", 0x4C9BE0},
    {u"sky", 0xA6DDFA},   {u"violet", 0x8E6BDB}, {u"steel", 0xB9C3DB}, {u"wood", 0x9A6439},
    {u"dark", 0x4A4E78},  {u"skin", 0xF6C79E},   {u"white", 0xFFFFFF},
};

struct Shape {
  QPainterPath path;
  QColor color;
};

// Corners alternate between the outer and the inner radius, beginning straight up: five points
// make ten corners, 36 degrees apart.
QPainterPath star(double x, double y, double outer, double inner, int points) {
  QPolygonF corners;
  for (int i = 0; i < points * 2; ++i) {
    const double angle = M_PI * (i / double(points) - 0.5), radius = i % 2 ? inner : outer;
    corners << QPointF(x + radius * std::cos(angle), y + radius * std::sin(angle));
  }
  QPainterPath path;
  path.addPolygon(corners);
  path.closeSubpath();
  return path;
}

// Reads a colour, with a line width after a colon if the shape is a stroke, then letters with
// their numbers. Spaces are put round capitals first, so M10 20L30 40 splits cleanly; the colour
// therefore has to be in small letters. An unknown colour shows as magenta, and a missing number
// counts as 0.
Shape readShape(const QString& text) {
  QString spaced;
  for (const QChar c : text) spaced += c.isUpper() ? QString(' ') + c + ' ' : QString(c);
  const QStringList words = spaced.split(' ', Qt::SkipEmptyParts);
  const QStringList look = words.value(0).split(':');
  Shape shape{{}, kColors.value(look[0], Qt::magenta)};
  QPainterPath& path = shape.path;
  QChar command;
  for (int i = 1; i < words.size();) {
    // Without a new letter the last command goes on, and after M that is L: M10 20 30 40 moves to
    // the first point and draws a line to the second.
    if (words[i][0].isUpper()) command = words[i++][0];
    const auto n = [&](int offset) { return words.value(i + offset).toDouble(); };
    switch (command.unicode()) {
      case 'M': path.moveTo(n(0), n(1)), i += 2, command = 'L'; break;
      case 'L': path.lineTo(n(0), n(1)), i += 2; break;
      case 'C': path.cubicTo(n(0), n(1), n(2), n(3), n(4), n(5)), i += 6; break;
      case 'Q': path.quadTo(n(0), n(1), n(2), n(3)), i += 4; break;
      case 'O': path.addEllipse(QPointF(n(0), n(1)), n(2), n(2)), i += 3; break;
      case 'E': path.addEllipse(QPointF(n(0), n(1)), n(2), n(3)), i += 4; break;
      case 'B': path.addRoundedRect(n(0), n(1), n(2), n(3), n(4), n(4)), i += 5; break;
      case 'S': path.addPath(star(n(0), n(1), n(2), n(3), int(n(4)))), i += 5; break;
      case 'A':
        // An arc that opens the path begins at its own start; later ones are joined to the point
        // before by a line. Qt also calls a path empty that holds just one move.
        if (path.isEmpty()) path.arcMoveTo(n(0) - n(2), n(1) - n(2), n(2) * 2, n(2) * 2, n(3));
        path.arcTo(n(0) - n(2), n(1) - n(2), n(2) * 2, n(2) * 2, n(3), n(4)), i += 5;
        break;
      // Takes no numbers, so another letter or the end of the text has to follow.
      default: path.closeSubpath();
    }
  }
  if (look.size() > 1) {
    QPainterPathStroker pen;
    pen.setWidth(look[1].toDouble());
    pen.setCapStyle(Qt::RoundCap);
    pen.setJoinStyle(Qt::RoundJoin);
    path = pen.createStroke(path);
    // The outline of a stroke can cross itself, and with the default rule those places would
    // become holes.
    path.setFillRule(Qt::WindingFill);
  }
  return shape;
}

// Roles have the same sign here as anywhere else; this is their order.
const QStringList kRoles{"villager", "wolf",   "hunter", "cross", "target", "agent", "bomb", "hat",
                         "mask",     "zombie", "helmet", "flame", "vine",   "whirl", "kid"};

constexpr double kLine = 2, kSignBox = 50, kSign = kSignBox + 2 * kLine;  // units, with the outline

void paintSign(QPainter& painter, const ClipNode& sign, const QRectF& box, double opacity) {
  // The pixels follow the painter's scale: a sign of 27 units at scale 2 gets 54 pixels, one for
  // each unit of kSign.
  const double size = std::min(box.width(), box.height()), scale = painter.deviceTransform().m11();
  // Its shapes lie on each other, so it fades as one picture.
  const int pixels = std::max(1, qCeil(size * scale));
  QImage picture(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
  picture.fill(Qt::transparent);
  QPainter inside(&picture);
  inside.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  inside.scale(pixels / kSign, pixels / kSign);
  inside.translate(kLine, kLine);
  paint(inside, sign);
  inside.end();
  painter.save();
  painter.setOpacity(painter.opacity() * opacity);
  painter.setRenderHint(QPainter::SmoothPixmapTransform);
  painter.drawImage(QRectF(box.center() - QPointF(size, size) / 2, QSizeF(size, size)), picture);
  painter.restore();
}

// People of the village, as far as their chests; of two the second stands in front.
const QMap<QString, std::vector<int>> kPeople{{"person", {0}}, {"people", {1, 0}}};

// Needs at least one person. One is 50 wide but 56 high, so the square is 56 and the figure begins
// at x 3; two are 76 wide, which sets the square, and stand at 0 and 26 with their heads 19 lower.
// The square is then scaled to 50. Nothing is cut here: what lies below the chest runs out of the
// image in paintSign.
ClipNode bust(const std::vector<int>& people) {
  constexpr double kChest = 57, kWide = 50, kApart = 26, kHead = 1;  // on a figure
  const double wide = kWide + kApart * (people.size() - 1), size = std::max(wide, kChest - kHead);
  Sketch picture;
  for (size_t i = 0; i < people.size(); ++i)
    picture.add("", dressedFigure(1, neighbourLook(people[i])),
                {.x = (size - wide) / 2 + kApart * i, .y = size - kChest});
  Sketch fitted;
  fitted.add("", picture, {.scaleX = kSignBox / size, .scaleY = kSignBox / size});
  return fitted;
}

// The shapes of each glyph, from glyphs.tsv, which also tells how they are written.
const QMap<QString, QString>& glyphs() {
  // Read once, at first use. If the resource can't be opened, the empty map stays for the rest of
  // the run.
  static const QMap<QString, QString> shapes = [] {
    QMap<QString, QString> read;
    QFile file(":/glyphs.tsv");
    if (!file.open(QIODevice::ReadOnly)) return read;
    for (const QString& line : QString::fromUtf8(file.readAll()).split('\n'))
      if (const qsizetype tab = line.indexOf('\t'); tab > 0 && line[0] != '#')
        read[line.left(tab)] = line.mid(tab + 1);
    return read;
  }();
  return shapes;
}
}  // namespace

bool hasGlyph(const QString& name) {
  return kRoles.contains(name) || kPeople.contains(name) || glyphs().contains(name);
}

QStringList glyphNames() { return kRoles + kPeople.keys() + glyphs().keys(); }

static void paintShapes(QPainter& painter, const QString& name, const QRectF& box, double opacity,
                        bool isOnGold) {
  std::vector<Shape> shapes;
  for (const QString& text : glyphs().value(name).split('|', Qt::SkipEmptyParts)) {
    shapes.push_back(readShape(text));
    QColor& color = shapes.back().color;
    // Gold and amber would be lost on a golden ground, so these two alone are exchanged for pale
    // tones.
    if (isOnGold && color == kColors[u"gold"]) color = 0xFFFBEE;
    if (isOnGold && color == kColors[u"amber"]) color = 0xF5E0B4;
  }
  const double size = std::min(box.width(), box.height());
  painter.setOpacity(painter.opacity() * opacity);
  painter.translate(box.center() - QPointF(size, size) / 2);
  painter.scale(size / 100, size / 100);
  painter.setBrush(Qt::NoBrush);
  // The pen is measured in the glyph's 100 units. Between sizes of about 32 and 70 the line stays
  // 3.5 wide on the page; larger glyphs get 5 percent of their size, smaller ones 11.
  painter.setPen(
      QPen(QColor(0x24194A), std::clamp(350 / size, 5.0, 11.0), Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  // All outlines come before all fills, so the fills hide the lines between shapes that touch, and
  // a dark edge is left round the whole.
  for (const Shape& shape : shapes) painter.drawPath(shape.path);
  painter.setPen(Qt::NoPen);
  for (const Shape& shape : shapes) {
    const QRectF bounds = shape.path.boundingRect();
    QLinearGradient light(bounds.topLeft(), bounds.bottomLeft());
    light.setColorAt(0, mixed(shape.color, Qt::white, 0.28));
    light.setColorAt(0.5, shape.color);
    light.setColorAt(1, mixed(shape.color, QColor(0x24194A), 0.22));
    painter.setBrush(light);
    painter.drawPath(shape.path);
  }
}

// Expects the name of a role or of people, which paintGlyph checks. The lock covers the search and
// the building, but the reference is used after it is released: that works because a std::map
// doesn't move its entries when others are added, and none is removed or changed here.
static const ClipNode& signOf(const QString& name) {
  static std::map<QString, ClipNode> signs;
  static QMutex mutex;
  const QMutexLocker lock(&mutex);
  const auto known = signs.find(name);
  if (known != signs.end()) return known->second;
  const qsizetype role = kRoles.indexOf(name);
  return signs[name] = role >= 0 ? roleSign(int(role)) : bust(kPeople[name]);
}

static void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, double opacity,
                       bool isOnGold) {
  const bool isSign = kRoles.contains(name) || kPeople.contains(name);
  painter.save();
  Canvas::undoStretch(painter, box.center());
  isSign ? paintSign(painter, signOf(name), box, opacity)
         : paintShapes(painter, name, box, opacity, isOnGold);
  painter.restore();
}

void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, double opacity) {
  paintGlyph(painter, name, box, opacity, false);
}

void paintGlyphOn(QPainter& painter, const Tone& ground, const QString& name, const QRectF& box,
                  double opacity) {
  paintGlyph(painter, name, box, opacity, ground.isGolden());
}
