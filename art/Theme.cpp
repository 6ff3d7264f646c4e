#include "art/Theme.h"

#include <QSet>
#include <algorithm>
#include <map>

#include "art/ClanHome.h"
#include "art/Display.h"
#include "art/Ending.h"
#include "art/Glyphs.h"
#include "art/People.h"
#include "art/Scenes.h"
#include "art/TableSigns.h"
#include "art/Wheel.h"
#include "art/clips/AdventureMap.h"
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Canvas.h"
#include "platform/view/Fonts.h"

namespace {
const QColor kInk = 0x1A1440, kCream = 0xFFF3D6, kGround = 0x0D0E30;  // outlines, text, the night
const QColor kLamp = 0xF7B24A, kGlow = 0xFFC46B;
constexpr double kGift = 50;  // the natural size of presents

// What a kind's drawing gets: the row's look, taken apart.
struct Look {
  QPainter& painter;
  const PictureRow& row;
  QRectF box;
  QStringList words;
  Tone tone;  // the kind's own when the row names none
  bool toned = false;
  QString glyph;

  Look(QPainter& painterIn, const PictureRow& rowIn) : painter(painterIn), row(rowIn), box({}, row.size) {
    words = row.look.split(' ', Qt::SkipEmptyParts);
    for (const QString& word : words) {
      if (Tone::has(word))
        tone = Tone::named(word), toned = true;
      else if (hasGlyph(word))
        glyph = word;
    }
  }
  bool is(const char* word) const { return words.contains(QLatin1String(word)); }
  Tone toneOr(const char* name) const { return toned ? tone : Tone::named(QString::fromLatin1(name)); }
  // What icons and letters lie on, as far as the kind has a surface of its own
  Tone ground() const {
    const QString& kind = row.kind;
    if (kind == "button") return toneOr("amber").in(row.state);
    if (kind == "tile" || kind == "plate") return toneOr("night").in(row.state);
    return kind == "badge" ? toneOr("red") : Tone::named(u"night");
  }
  double radius(double share = 0.28, double most = 26) const {
    return std::min(std::min(box.width(), box.height()) * share, most);
  }
};

// The captions beside glyphs on all pictures of one kind and size.
QSet<QString> captionsLike(const PictureRow& like) {
  using Shape = std::tuple<QString, double, double>;
  const auto shapeOf = [](const PictureRow& row) {
    return Shape(row.kind, row.size.width(), row.size.height());
  };
  static const std::map<Shape, QSet<QString>> all = [&] {
    std::map<Shape, QSet<QString>> captions;
    const PictureTable& table = PictureTable::carried();
    for (const QString& package : table.packages())
      for (const QString& name : table.names(package)) {
        const PictureRow& row = *table.find(package, name);
        if (!row.caption.isEmpty() && std::ranges::any_of(row.look.split(' '), hasGlyph))
          captions[shapeOf(row)] << row.caption;
      }
    return captions;
  }();
  const auto found = all.find(shapeOf(like));
  return found == all.end() ? QSet<QString>() : found->second;
}

// Buttons of one kind and size stand in rows, so all are written as small as the longest name needs it.
double sizeInRow(const PictureRow& row, double room, double size) {
  constexpr QSizeF kEndless(1e6, 1e6);
  for (const QString& caption : captionsLike(row))
    size = std::min(size, size * room / captionWidth(kEndless, caption, size));
  return size;
}

// Glyph and caption side by side in the middle of a place, whichever of them there is.
void paintContent(const Look& look, const QRectF& place, CaptionStyle style, double opacity = 1) {
  const double high = place.height();
  if (look.glyph.isEmpty()) return paintCaption(look.painter, place, look.row.caption, style);
  const Tone ground = look.ground();
  if (look.row.caption.isEmpty()) return paintGlyphOn(look.painter, ground, look.glyph, place, opacity);
  if (high > place.width() * 0.55) {  // a tall place: the glyph stands on the caption
    const double line = high * 0.3;
    paintGlyphOn(look.painter, ground, look.glyph, place.adjusted(0, 0, 0, -line), opacity);
    return paintCaption(look.painter, place.adjusted(0, high - line * 0.92, 0, 0), look.row.caption, style);
  }
  const double side = std::min(high, place.width() * 0.28), gap = side * 0.18;
  const QSizeF room(place.width() - side - gap, high);
  style.size = sizeInRow(look.row, room.width(), style.size);
  const double width = captionWidth(room, look.row.caption, style.size);
  const double left = place.left() + (room.width() - width) / 2;
  look.painter.save();
  Canvas::undoStretch(look.painter, place.center());  // both together, or the gap would grow on low screens
  paintGlyphOn(look.painter, ground, look.glyph, {left, place.center().y() - side / 2, side, side}, opacity);
  paintCaption(look.painter, {left + side + gap, place.top(), width + 1, high}, look.row.caption, style);
  look.painter.restore();
}

// What a press, a choice or a rest does to the content of a picture.
double strength(const Look& look) { return look.row.state == PictureState::Disabled ? 0.45 : 1; }

void button(const Look& look) {
  const Tone plain = look.toneOr("amber");
  const Tone tone = plain.in(look.row.state);
  const QRectF face = paintRaised(look.painter, look.box, look.radius(0.34), plain, look.row.state);
  const double high = std::min(face.width(), face.height()) * 0.17;
  const double margin = std::min(face.height() * 0.22, face.width() * 0.07);
  const double side = look.row.caption.isEmpty() ? high : std::max(margin, 5.0);
  const QRectF place = face.adjusted(side, high, -side, -high);
  CaptionStyle style{tone.text, {}, std::min(face.height() * 0.5, 42.0)};
  if (tone.text.lightness() > 128) style.outline = faded(tone.dark, 0.9);
  paintContent(look, place, style, strength(look));
}

// A large button that is mostly picture, with its name on a plate below.
void tile(const Look& look) {
  const Tone tone = look.toneOr("night");
  const QRectF face = paintRaised(look.painter, look.box, 30, tone, look.row.state);
  const double plate = face.height() * 0.29, glyph = face.height() * 0.5;
  if (look.row.state != PictureState::Disabled)
    paintGlow(look.painter, {face.center().x(), face.top() + face.height() * 0.36}, glyph * 0.72,
              faded(kGlow, 0.5));
  const Tone lit = look.ground();
  paintGlyphOn(look.painter, lit, look.glyph,
               {face.center().x() - glyph / 2, face.top() + face.height() * 0.11, glyph, glyph},
               strength(look));
  CaptionStyle style{lit.text, {}, 27};
  if (lit.text.lightness() > 128) style.outline = kInk;
  paintCaption(look.painter, face.adjusted(14, face.height() - plate, -14, -10), look.row.caption, style);
}

// A tab of the bar at the foot of the main screens.
void foot(const Look& look) {
  const bool chosen = look.row.state == PictureState::Selected;
  const QRectF& box = look.box;
  if (chosen) {
    QLinearGradient light(0, 0, 0, box.height());
    light.setColorAt(0, faded(kLamp, 0.6));
    light.setColorAt(1, faded(kLamp, 0.05));
    look.painter.fillRect(box, light);
    look.painter.fillRect(QRectF(0, 0, box.width(), 5), QColor(0xFFD98A));
  }
  const double glyph = box.height() * 0.54;
  paintGlyph(look.painter, look.glyph, {(box.width() - glyph) / 2, box.height() * 0.1, glyph, glyph},
             chosen ? 1 : 0.75);
  paintCaption(look.painter, {6, box.height() * 0.68, box.width() - 12, box.height() * 0.26},
               look.row.caption, {chosen ? QColor(0xFFE9BC) : QColor(0xB9BCE6), kInk, 24});
}

void icon(const Look& look) {
  const double least = std::min(look.box.width(), look.box.height());
  const double inset = least * (look.row.state == PictureState::Pressed ? 0.1 : 0.04);
  paintContent(look, look.box.adjusted(inset, inset, -inset, -inset), {kCream, kInk},
               strength(look) * (strength(look) < 1 ? 0.8 : 1));
}

// A heading or a digit. Words need room for what hangs below the line.
void text(const Look& look) {
  const Tone tone = look.toneOr("paper").in(look.row.state);
  const CaptionStyle style{look.toned ? tone.light : kCream, kInk};
  // Digits stand side by side and fill their cells; nothing hangs below their line.
  if (look.row.caption.size() == 1 && !look.row.caption[0].isLetter()) {
    const double more = look.box.height() * 0.17 - 2;
    return paintCaption(look.painter, look.box.adjusted(0, -more, 0, more), look.row.caption, style);
  }
  const double side = std::clamp(look.box.height() * 0.06, 1.0, 6.0);
  const bool words = std::ranges::any_of(look.row.caption, [](QChar c) { return c.isLower(); });
  const double high = words ? look.box.height() * 0.15 : side;
  paintCaption(look.painter, look.box.adjusted(side, high, -side, -high), look.row.caption, style);
}

// The name of the game: a large line over a small one, in cream with a golden edge below.
void title(const Look& look) {
  const QRectF& box = look.box;
  const double high = box.height(), wide = box.width();
  const CaptionStyle style{.color = kCream, .outline = kInk, .side = QColor(0xB3601D)};
  paintCaption(look.painter, {0, high * 0.03, wide, high * 0.53}, look.row.caption.section('\n', 0, 0),
               style);
  paintCaption(look.painter, {0, high * 0.63, wide, high * 0.26}, look.row.caption.section('\n', 1), style);
}

void plate(const Look& look) {
  const Tone tone = look.toneOr("night").in(look.row.state);
  const QRectF& box = look.box;
  paintSheet(look.painter, box, look.radius(0.3), tone);
  const double high = std::min(box.width(), box.height()) * (look.row.caption.isEmpty() ? 0.07 : 0.15);
  const double side = look.row.caption.isEmpty() ? high : std::max(box.height() * 0.22, 3.0);
  paintContent(look, box.adjusted(side, high, -side, -high),
               {tone.text, {}, std::min(box.height() * 0.5, 42.0)}, strength(look));
}

// A round mark, also where the stage is stretched.
void badge(const Look& look) {
  Canvas::undoStretch(look.painter, look.box.center());
  const double side = std::min(look.box.width(), look.box.height());
  const QRectF disc(look.box.center() - QPointF(side, side) / 2, QSizeF(side, side));
  const Tone tone = look.toneOr("red");
  paintRaised(look.painter, disc, side / 2, tone, look.row.state);
  const double inset = side * 0.2;
  paintContent(look, disc.adjusted(inset, inset * 0.9, -inset, -inset * 1.1),
               {tone.text, tone.text.lightness() > 128 ? tone.dark : QColor()});
}

// Over what is not to be had.
void veil(const Look& look) {
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(faded(kGround, 0.78));
  look.painter.drawPath(rounded(look.box, look.radius(0.12, 20)));
  const double side = std::min(look.box.width(), look.box.height()) * (look.row.parts.isEmpty() ? 0.6 : 0.3);
  paintGlyph(look.painter, look.glyph,
             {look.box.center().x() - side / 2,
              look.box.height() * (look.row.parts.isEmpty() ? 0.5 : 0.24) - side / 2, side, side});
}

// A glowing frame around what is chosen; empty inside.
void frame(const Look& look) {
  const double edge = std::clamp(std::min(look.box.width(), look.box.height()) * 0.06, 3.0, 6.0);
  const Tone tone = look.toneOr("amber");
  look.painter.setBrush(Qt::NoBrush);
  for (const auto& [width, alpha] : {std::pair(edge * 2, 0.35), {edge, 1.0}}) {
    look.painter.setPen(QPen(faded(tone.light, alpha), width));
    look.painter.drawPath(rounded(look.box.adjusted(edge, edge, -edge, -edge), look.radius(0.16, 16)));
  }
  const double side = std::min(look.box.width(), look.box.height()) * 0.4;
  paintGlyph(look.painter, look.glyph,
             {look.box.width() - side - edge, look.box.height() - side - edge, side, side});
}

// A progress bar, whole or as "start", "middle" and "end", of which the middle can be stretched.
void bar(const Look& look) {
  const double round = look.box.height() / 2;
  QRectF whole = look.box;
  if (look.is("start") || look.is("middle")) whole.setRight(whole.right() + round * 2);
  if (look.is("end") || look.is("middle")) whole.setLeft(whole.left() - round * 2);
  const Tone tone = look.toneOr("amber");
  if (look.is("deep"))
    paintSunken(look.painter, whole, round, tone);
  else
    paintRaised(look.painter, whole, round, tone);
}

// Room for chat, in the colour of who can read it.
void pane(const Look& look) {
  const Tone tone = look.toneOr("night");
  look.painter.fillRect(look.box,
                        falling(look.box, mixed(kGround, tone.dark, 0.45), mixed(kGround, tone.dark, 0.3)));
  look.painter.fillRect(QRectF(0, 0, look.box.width(), 3), tone.light);
}

// A speech bubble that points down, or up.
void bubble(const Look& look) {
  const QRectF body = look.box.adjusted(3, 3, -3, -look.box.height() * 0.13);
  QPainterPath shape = rounded(body, 18), tail;
  const double x = body.center().x(), size = look.box.height() - body.bottom();
  tail.addPolygon(
      QPolygonF({{x - size, body.bottom() - 3}, {x + size, body.bottom() - 3}, {x, look.box.height() - 2}}));
  shape = shape.united(tail);
  if (look.is("up")) shape = QTransform(1, 0, 0, -1, 0, look.box.height()).map(shape);
  const Tone tone = look.toneOr("paper");
  look.painter.setPen(QPen(tone.dark, 3));
  look.painter.setBrush(tone.light);
  look.painter.drawPath(shape);
}

// Light that bursts from the middle, behind a victory or a defeat; "up" when something stands below.
void rays(const Look& look) {
  const QPointF center = look.box.center();
  const double far = std::min(look.box.width(), look.box.height()) / 2;
  const Tone tone = look.toneOr("gold");
  QRadialGradient light(center, far);
  light.setColorAt(0, faded(tone.light, 0.75));
  light.setColorAt(1, faded(tone.base, 0));
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(light);
  constexpr int kRays = 16;
  for (int i = 0; i < kRays; ++i) {
    if (look.is("up") && std::abs(i - kRays / 2) < 3) continue;
    look.painter.save();
    look.painter.translate(center);
    look.painter.rotate(i * 360.0 / kRays);
    look.painter.translate(-center);
    look.painter.drawPolygon(
        QPolygonF({center, center + QPointF(-far * 0.12, -far), center + QPointF(far * 0.12, -far)}));
    look.painter.restore();
  }
  paintGlow(look.painter, center, far * 0.8, faded(tone.light, 0.6));
}

// A band that fades out to both sides, with a line of text.
void ribbon(const Look& look) {
  const Tone tone = look.toneOr("violet");
  QLinearGradient side(0, 0, look.box.width(), 0);
  for (const auto& [at, alpha] : {std::pair(0.0, 0.0), {0.18, 0.95}, {0.82, 0.95}, {1.0, 0.0}})
    side.setColorAt(at, faded(mixed(tone.dark, kGround, 0.35), alpha));
  look.painter.fillRect(look.box, side);
  for (const double at : {0.18, 0.82}) side.setColorAt(at, tone.light);
  for (const double y : {0.0, look.box.height() - 3})
    look.painter.fillRect(QRectF(0, y, look.box.width(), 3), side);
  paintContent(look,
               look.box.adjusted(look.box.width() * 0.1, look.box.height() * 0.2, -look.box.width() * 0.1,
                                 -look.box.height() * 0.2),
               {kCream, kInk, 40});
}

// What the whole table looks up to: a great figure before the moon, and below it who or what it is.
void banner(const Look& look) {
  const QRectF& box = look.box;
  const Tone tone = look.toneOr("violet");
  const double text = std::min(130.0, box.height() * 0.3), side = box.height() - text - 10;
  const QPointF middle(box.center().x(), side / 2 + 5);
  look.painter.save();
  Canvas::undoStretch(look.painter, middle);  // the moon is round on high screens too
  paintGlow(look.painter, middle, middle.y(), faded(tone.light, 0.9));
  QRadialGradient moon(middle - QPointF(side, side) * 0.12, side * 0.6);
  moon.setColorAt(0, 0xFFFBEA);
  moon.setColorAt(1, mixed(0xE9CFA0, tone.base, 0.3));
  look.painter.setBrush(moon);
  look.painter.drawEllipse(middle, side * 0.42, side * 0.42);
  paintGlyph(look.painter, look.glyph,
             {middle.x() - side * 0.32, middle.y() - side * 0.32, side * 0.64, side * 0.64});
  look.painter.restore();
  const PictureRow row{"ribbon", look.row.look, look.row.caption, {}, QSizeF(box.width(), text)};
  look.painter.translate(0, box.height() - text);
  Look below(look.painter, row);
  below.glyph.clear();
  ribbon(below);
}

// The end of a game for a camp: "won" or "lost", its sign, and the roles of the three who show it.
void ending(const Look& look) {
  Ending ending{.hasWon = look.is("won"), .glyph = look.glyph, .words = look.row.caption};
  for (size_t i = 0; i < ending.roles.size(); ++i)
    ending.roles[i] = look.words.value(look.words.size() - ending.roles.size() + i).toInt();
  paintEnding(look.painter, ending);
}

void field(const Look& look) {
  paintSunken(look.painter, look.box, look.radius(0.24, 14), look.toneOr("night"));
}

// A place for a thing: an item, a prize, an effect. "lit" is one that is never empty.
void slot(const Look& look) {
  const bool chosen = look.row.state != PictureState::Normal;
  paintSheet(look.painter, look.box, look.radius(0.16, 16), Tone::named(chosen ? u"amber" : u"night"));
  const double edge = chosen ? 5 : 3;
  const QRectF inside = look.box.adjusted(edge, edge, -edge, -edge);
  paintSunken(look.painter, inside, look.radius(0.16, 16) - edge / 2, look.toneOr("night"));
  if (look.is("lit"))
    paintGoodsLight(look.painter, inside.center(), inside.width() / 2);
  else
    paintGlow(look.painter, look.box.center(), look.box.height() / 2, faded(kGlow, 0.35));
}

// The same light for slots that may be empty, or with a tone that of a lamp.
void light(const Look& look) {
  const double radius = look.box.width() / 2;
  if (look.toned)
    paintGlow(look.painter, look.box.center(), radius, faded(look.tone.light, 0.35));
  else
    paintGoodsLight(look.painter, look.box.center(), radius);
}

// A label on a rail.
void tag(const Look& look) {
  const bool chosen = look.row.state == PictureState::Selected;
  paintTag(look.painter, look.box, chosen ? Tone::named(u"amber") : look.toneOr("paper"));
}

// Ground for white text: the night with a tinge of the tone.
Tone dimmed(const Tone& tone, double share) {
  const Tone night = Tone::named(u"deep");
  return {tone.light, mixed(night.base, tone.dark, share), mixed(night.dark, tone.dark, share * 0.7),
          night.text};
}

void panel(const Look& look) {
  const bool plain = !look.toned || look.is("deep");
  paintSheet(look.painter, look.box, look.radius(0.08, 28),
             plain ? look.toneOr("night") : dimmed(look.tone, 0.2));
}

// One line of a list.
void row(const Look& look) {
  paintSheet(look.painter, look.box, look.radius(0.24, 18),
             dimmed(look.toneOr("night").in(look.row.state), 0.8));
}

// Lamp-lit paper in a dark frame; the title stands in the band above it.
void dialog(const Look& look) {
  const double band = std::clamp(look.box.height() * 0.25, 40.0, 78.0), frame = 10;
  paintRaised(look.painter, look.box, 28, Tone::named(u"night"));
  const QRectF paper = look.box.adjusted(frame, band, -frame, -frame * 1.8);
  paintSheet(look.painter, paper, 18, look.toneOr("paper"));
  if (look.row.caption.isEmpty()) return;
  paintCaption(look.painter, {paper.left() + 60, 8, paper.width() - 120, band - 14}, look.row.caption,
               {kCream, kInk, 40});
}

// A dark card with a coloured rim, its glyph large and faint behind the text that will lie on it.
void card(const Look& look) {
  const Tone tone = look.toneOr("amber");
  const QRectF& box = look.box;
  paintSheet(look.painter, box, 30, tone);
  paintSheet(look.painter, box.adjusted(8, 8, -8, -8), 24, Tone::named(u"deep"));
  paintGlow(look.painter, {box.center().x(), 8}, box.width() * 0.4, faded(tone.light, 0.35));
  const double glyph = box.height() * 0.56;
  paintGlyph(look.painter, look.glyph, {box.center().x() - glyph / 2, box.height() * 0.32, glyph, glyph},
             0.2);
  paintCaption(look.painter, {40, 18, box.width() - 80, std::min(60.0, box.height() * 0.24)},
               look.row.caption, {tone.light.lightness() > 140 ? tone.light : kCream, kInk, 40});
}

// The card of one table in the lobby: its kind stands at the top right, the rest is room for marks.
void cell(const Look& look) {
  const Tone tone = look.toneOr("blue");
  const QRectF& box = look.box;
  const QRectF face = paintRaised(look.painter, box, 22, Tone::named(u"night"));
  QPainterPath head = rounded(face, 22);
  QPainterPath below;
  below.addRect(face.adjusted(-1, 42, 1, 1));
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(mixed(tone.base, tone.dark, 0.25));
  look.painter.drawPath(head.subtracted(below));
  paintGlyph(look.painter, look.glyph, {82, 4, 36, 36});
  paintCaption(look.painter, {122, 7, box.width() - 136, 30}, look.row.caption,
               {tone.text, tone.text.lightness() > 128 ? tone.dark : QColor(), 23});
}

// A dark strip across the screen with light edges.
void strip(const Look& look) {
  const QRectF& box = look.box;
  look.painter.fillRect(box, faded(kGround, 0.86));
  for (const double y : {0.0, box.height() - 2})
    look.painter.fillRect(QRectF(0, y, box.width(), 2), faded(kLamp, 0.7));
  paintContent(look, box.adjusted(24, box.height() * 0.2, -24, -box.height() * 0.2), {0xFFDF94, kInk, 30});
}

void band(const Look& look) {
  const QRectF& box = look.box;
  QLinearGradient depth(0, 0, 0, box.height());
  depth.setColorAt(0, 0x3A3E86);
  depth.setColorAt(1, 0x1B1D50);
  look.painter.fillRect(box, depth);
  look.painter.fillRect(QRectF(0, box.height() - 4, box.width(), 4), kLamp);
  look.painter.fillRect(QRectF(0, 0, box.width(), 2), faded(0xAEB2F0, 0.6));
}

void fade(const Look& look) {
  QLinearGradient depth(0, 0, 0, look.box.height());
  depth.setColorAt(0, faded(kGround, 0));
  depth.setColorAt(0.3, kGround);
  look.painter.fillRect(look.box, depth);
}

// The handle of a scroll bar. Its ends keep their shape in the first and the last five units.
void thumb(const Look& look) {
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(faded(look.toned ? look.tone.base : QColor(0xFFDF94), 0.9));
  look.painter.drawPath(rounded(look.box, 5));
}

void tip(const Look& look) { paintSheet(look.painter, look.box, 10, Tone::named(u"paper")); }

// Grades of score: a new metal every three steps, one star more with each.
void grade(const Look& look) {
  const int grade = std::max(1, look.words.value(0).toInt());
  constexpr const char* kMetals[] = {"wood", "silver", "gold", "violet", "red"};
  const Tone tone = Tone::named(QString(kMetals[std::min(4, (grade - 1) / 3)]));
  QPainterPath shield;
  const double w = look.box.width(), h = look.box.height();
  shield.moveTo(w * 0.5, h * 0.03);
  shield.cubicTo(w * 0.65, h * 0.12, w * 0.8, h * 0.14, w * 0.95, h * 0.14);
  shield.cubicTo(w * 0.98, h * 0.55, w * 0.8, h * 0.84, w * 0.5, h * 0.97);
  shield.cubicTo(w * 0.2, h * 0.84, w * 0.02, h * 0.55, w * 0.05, h * 0.14);
  shield.cubicTo(w * 0.2, h * 0.14, w * 0.35, h * 0.12, w * 0.5, h * 0.03);
  QLinearGradient metal(0, 0, 0, h);
  metal.setColorAt(0, tone.light);
  metal.setColorAt(1, mixed(tone.base, tone.dark, 0.3));
  look.painter.setPen(QPen(kInk, h * 0.05));
  look.painter.setBrush(metal);
  look.painter.drawPath(shield);
  const int stars = (grade - 1) % 3 + 1;
  const double size = w * (stars == 1 ? 0.5 : 0.33);
  constexpr double kPlaces[3][3][2] = {
      {{0.5, 0.5}}, {{0.32, 0.5}, {0.68, 0.5}}, {{0.5, 0.33}, {0.31, 0.6}, {0.69, 0.6}}};
  for (int i = 0; i < stars; ++i) {
    const auto& place = kPlaces[stars - 1][i];
    paintGlyph(look.painter, "star", {place[0] * w - size / 2, place[1] * h - size / 2, size, size});
  }
}

// Where a player's figure will stand until it is there.
void silhouette(const Look& look) {
  const QTransform device = look.painter.deviceTransform();
  const double sharp = std::max(1.0, device.m11());
  QImage shape((look.box.size() * sharp).toSize(), QImage::Format_ARGB32_Premultiplied);
  shape.fill(Qt::transparent);
  QPainter painter(&shape);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.scale(sharp, sharp);
  paintSomebody(painter, look.row.look, look.box);
  painter.resetTransform();
  painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
  painter.fillRect(shape.rect(), faded(0x8E93D6, 0.55));
  painter.end();
  look.painter.drawImage(look.box, shape);
}

// Somebody on a stage, dressed as the look says.
void figure(const Look& look) {
  paintStage(look.painter, look.box);
  paintSomebody(look.painter, look.row.look,
                look.box.adjusted(0, look.box.height() * 0.04, 0, -look.box.height() * 0.075));
}

void check(const Look& look) {
  const double side = std::min(look.box.height() * 0.66, look.box.width());
  const QRectF square(2, (look.box.height() - side) / 2, side, side);
  paintSunken(look.painter, square, side * 0.24, Tone::named(u"night"));
  look.painter.setPen(QPen(kLamp, side * 0.07));
  look.painter.setBrush(Qt::NoBrush);
  look.painter.drawPath(rounded(square, side * 0.24));
  if (look.row.state == PictureState::Selected)
    paintGlyph(look.painter, "tick", square.adjusted(2, 0, 4, -4));
  paintCaption(look.painter, look.box.adjusted(side + 10, 0, 0, 0), look.row.caption,
               {kCream, kInk, 22, Qt::AlignLeft});
}

// A leaf of the manual, to be written on.
void page(const Look& look) {
  const QRectF& box = look.box;
  paintSheet(look.painter, box, 24, Tone::named(u"paper"));
  if (!look.glyph.isEmpty()) paintGlyph(look.painter, look.glyph, {box.center().x() - 48, 24, 96, 96});
  paintCaption(look.painter, {40, 128, box.width() - 80, 56}, look.row.caption,
               {Tone::named(u"paper").text, {}, 44});
}

// Where pets go on adventures.
void map(const Look& look) { paint(look.painter, adventureMap()); }

// Only a shape: what lies under it shows where this covers.
void mask(const Look& look) {
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(Qt::white);
  look.painter.drawPath(rounded(look.box, look.radius(0.14)));
}

// Dusk over what lies in a slot; the number says how many tenths of it are free.
void shade(const Look& look) {
  constexpr double kEdge = 3;  // of the slot
  const QRectF inside = look.box.adjusted(kEdge, kEdge, -kEdge, -kEdge);
  const double covered = inside.height() * (10 - look.words.value(0).toInt()) / 10;
  look.painter.setClipRect(QRectF(inside.topLeft(), QSizeF(inside.width(), covered)), Qt::IntersectClip);
  look.painter.fillPath(rounded(inside, look.radius(0.16, 16) - kEdge / 2),
                        faded(Tone::named(u"deep").base, 0.58));
}

// Part of a disc in a light rim: "3" is three tenths of it.
void wedge(const Look& look) {
  Canvas::undoStretch(look.painter, look.box.center());
  const QRectF disc = look.box.adjusted(4, 4, -4, -4);
  look.painter.setPen(QPen(kCream, 2.5));
  look.painter.setBrush(faded(kGround, 0.7));
  look.painter.drawEllipse(disc);
  look.painter.setPen(Qt::NoPen);
  look.painter.setBrush(QColor(0x62B556));
  look.painter.drawPie(disc.adjusted(5, 5, -5, -5), 90 * 16, int(-look.words.value(0).toDouble() * 36 * 16));
}

// The lucky wheel: "22" is one with so many cells, "light 22" the light on the first of them, and "signs"
// goes on with what stands on each, with a line of the caption below it.
void wheel(const Look& look) {
  const QStringList& words = look.words;
  if (words.value(0) == "signs")
    paintWheelSigns(look.painter, look.box.size(), words.mid(1), look.row.caption.split('\n'));
  else if (words.value(0) == "light")
    paintWheelLight(look.painter, look.box.size(), words.value(1).toInt());
  else
    paintWheel(look.painter, look.box.size(), words.value(0).toInt());
}

// A pen of the colour that the look names, "#RRGGBB".
void pen(const Look& look) {
  const double w = look.box.width(), h = look.box.height();
  const QColor color(look.words.value(0));
  const Tone tone{mixed(color, Qt::white, 0.4), color, mixed(color, kInk, 0.4), {}};
  look.painter.setPen(QPen(kInk, 2));
  look.painter.setBrush(QColor(0xF6C79E));
  look.painter.drawPolygon(QPolygonF({{w * 0.18, h * 0.34}, {w * 0.5, h * 0.04}, {w * 0.82, h * 0.34}}));
  look.painter.setBrush(color);
  look.painter.drawPolygon(QPolygonF({{w * 0.38, h * 0.15}, {w * 0.5, h * 0.04}, {w * 0.62, h * 0.15}}));
  paintRaised(look.painter, {w * 0.18, h * 0.33, w * 0.64, h * 0.64}, 5, tone);
}

void globe(const Look& look) { paintClanVillage(look.painter, look.box.size()); }

void door(const Look& look) {
  paintDoor(look.painter, look.box.size(), look.glyph, look.row.caption,
            look.row.state == PictureState::Pressed);
}

void honour(const Look& look) { paintHonour(look.painter, look.box.size(), look.glyph, look.row.caption); }

void board(const Look& look) {
  paintQuestBoard(look.painter, look.box.size(), look.glyph);
  const PictureRow row{"band", {}, {}, {}, QSizeF(look.box.width(), 116)};
  band(Look(look.painter, row));
}

// What carries a number at the table: "hanging", "held" or "clock".
void sign(const Look& look) {
  (look.is("clock") ? paintAlarmClock : look.is("held") ? paintHeldSign : paintHangingSign)(look.painter);
}

void blank(const Look&) {}  // has nothing but parts

void scene(const Look& look) {
  for (const QString& word : look.words)
    if (paintScene(look.painter, look.box.size(), word)) return;
}

const QHash<QString, void (*)(const Look&)> kKinds = {
    {"badge", badge},   {"band", band},
    {"banner", banner}, {"bar", bar},
    {"blank", blank},   {"board", board},
    {"bubble", bubble}, {"button", button},
    {"card", card},     {"cell", cell},
    {"check", check},   {"dialog", dialog},
    {"door", door},     {"ending", ending},
    {"fade", fade},     {"field", field},
    {"figure", figure}, {"foot", foot},
    {"frame", frame},   {"globe", globe},
    {"grade", grade},   {"honour", honour},
    {"icon", icon},     {"light", light},
    {"map", map},       {"mask", mask},
    {"page", page},     {"pane", pane},
    {"panel", panel},   {"pen", pen},
    {"plate", plate},   {"rays", rays},
    {"ribbon", ribbon}, {"row", row},
    {"scene", scene},   {"shade", shade},
    {"sign", sign},     {"silhouette", silhouette},
    {"slot", slot},     {"strip", strip},
    {"tag", tag},       {"text", text},
    {"thumb", thumb},   {"tile", tile},
    {"tip", tip},       {"title", title},
    {"veil", veil},     {"wedge", wedge},
    {"wheel", wheel},
};

// What lies on a picture at fixed places: "icon name x y size", "neighbour role x y height" in the costume of
// that role, acting when a motion and a frame of it follow, "gift type number x y size", and "stage", "well",
// "bar", "line", "text", "prose" or any kind with its look, each with x, y, width and height. Text and prose
// go on with the size of the letters and the words; "left" and "dark" may come before these. Prose wraps,
// text shrinks to fit.
void paintParts(const Look& look) {
  const Tone ground = look.ground();
  for (const QString& part : look.row.parts.split(';', Qt::SkipEmptyParts)) {
    QStringList words = part.split(' ', Qt::SkipEmptyParts);
    const QString what = words.takeFirst();
    if (what == "icon") {
      const double size = words.value(3).toDouble();
      paintGlyphOn(look.painter, ground, words[0],
                   {words.value(1).toDouble(), words.value(2).toDouble(), size, size});
      continue;
    }
    if (what == "neighbour") {
      const QRectF box(words.value(1).toDouble(), words.value(2).toDouble(), 0, words.value(3).toDouble());
      paintSomebody(look.painter, neighbourInRole(words[0].toInt()), box, words.value(4, "1").toInt(),
                    words.value(5, "1").toInt());
      continue;
    }
    if (what == "gift") {
      const double scale = words.value(4).toDouble() / kGift;
      look.painter.save();
      look.painter.translate(words.value(2).toDouble(), words.value(3).toDouble());
      Canvas::undoStretch(look.painter, QPointF());
      look.painter.scale(scale, scale);
      paint(look.painter, gift(words[0].toInt(), words.value(1).toInt()));
      look.painter.restore();
      continue;
    }
    const auto number = [&words] { return words.isEmpty() ? 0 : words.takeFirst().toDouble(); };
    const double x = number(), y = number(), width = number(), height = number();
    const QRectF place(x, y, width, height);
    if (what == "stage") {
      paintStage(look.painter, place);
    } else if (what == "well") {
      paintSunken(look.painter, place, std::min(14.0, height * 0.24), Tone::named(u"night"));
    } else if (what == "bar") {
      paintRaised(look.painter, place, height / 2, Tone::named(u"amber"));
    } else if (what == "line") {
      look.painter.fillRect(place, kLamp);
    } else if (what != "text" && isPictureKind(what)) {
      look.painter.save();
      look.painter.translate(place.topLeft());
      paintPicture(look.painter, {.kind = what, .look = words.join(' '), .size = place.size()});
      look.painter.restore();
    } else {
      const double size = number();
      const auto takes = [&words](const char* word) {
        const bool found = words.value(0) == QLatin1String(word);
        if (found) words.removeFirst();
        return found;
      };
      const bool left = takes("left"), dark = takes("dark") || ground.isGolden();
      const QColor color = dark ? Tone::named(u"paper").text : kCream;
      const QString text = words.join(' ').replace('|', '\n');
      if (what == "prose") {
        look.painter.save();
        Canvas::undoStretch(look.painter, place.topLeft());
        look.painter.setFont(typeFont(size));
        look.painter.setPen(color);
        Canvas::outsidePool([&] { look.painter.drawText(place, Qt::TextWordWrap, text); });
        look.painter.restore();
      } else {
        paintCaption(look.painter, place, text,
                     {color, dark ? QColor() : kInk, size, left ? Qt::AlignLeft : Qt::AlignCenter});
      }
    }
  }
}
}  // namespace

bool isPictureKind(const QString& kind) { return kKinds.contains(kind); }

void paintPicture(QPainter& painter, const PictureRow& row) {
  const auto paint = kKinds.value(row.kind);
  if (!paint || row.size.isEmpty()) return;
  painter.save();
  painter.setClipRect(QRectF({}, row.size), Qt::IntersectClip);
  const Look look(painter, row);
  paint(look);
  paintParts(look);
  painter.restore();
}
