#include "art/Theme.h"

#include <algorithm>

#include "art/Glyphs.h"
#include "art/Scenes.h"

namespace {
const QColor kInk = 0x1A1440;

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
  double radius(double share = 0.28, double most = 26) const {
    return std::min(std::min(box.width(), box.height()) * share, most);
  }
};

// Glyph and caption side by side in the middle of a place, whichever of them there is.
void paintContent(const Look& look, const QRectF& place, CaptionStyle style, double opacity = 1) {
  const double high = place.height();
  if (look.glyph.isEmpty()) return paintCaption(look.painter, place, look.row.caption, style);
  if (look.row.caption.isEmpty()) return paintGlyph(look.painter, look.glyph, place, opacity);
  if (high > place.width() * 0.75) {  // a tall place: the glyph stands on the caption
    const double line = high * 0.3;
    paintGlyph(look.painter, look.glyph, place.adjusted(0, 0, 0, -line), opacity);
    return paintCaption(look.painter, place.adjusted(0, high - line * 0.92, 0, 0), look.row.caption, style);
  }
  const double side = std::min(high, place.width() * 0.3);
  paintGlyph(look.painter, look.glyph, {place.left(), place.center().y() - side / 2, side, side}, opacity);
  paintCaption(look.painter, place.adjusted(side * 1.15, 0, 0, 0), look.row.caption, style);
}

void button(const Look& look) {
  const Tone tone = look.toneOr("amber").in(look.row.state);
  const QRectF face =
      paintRaised(look.painter, look.box, look.radius(0.34), look.toneOr("amber"), look.row.state);
  const double side = std::max(face.height() * 0.3, 6.0), high = face.height() * 0.17;
  const bool bare = look.row.caption.isEmpty();
  const QRectF place =
      bare ? face.adjusted(high, high, -high, -high) : face.adjusted(side, high, -side, -high);
  CaptionStyle style{tone.text, {}, face.height() * 0.52};
  if (tone.text.lightness() > 128) style.outline = faded(tone.dark, 0.9);
  paintContent(look, place, style, look.row.state == PictureState::Disabled ? 0.5 : 1);
}

void icon(const Look& look) {
  const double inset = std::min(look.box.width(), look.box.height()) * 0.05;
  const bool pressed = look.row.state == PictureState::Pressed;
  const double more = pressed ? inset * 1.6 : inset;
  paintContent(look, look.box.adjusted(more, more, -more, -more), {0xFFF3D6, kInk},
               look.row.state == PictureState::Disabled ? 0.4 : 1);
}

void text(const Look& look) {
  const double inset = std::clamp(look.box.height() * 0.06, 1.0, 6.0);
  const Tone tone = look.toneOr("paper").in(look.row.state);
  paintCaption(look.painter, look.box.adjusted(inset, inset, -inset, -inset), look.row.caption,
               {look.toned ? tone.light : QColor(0xFFF3D6), kInk});
}

void plate(const Look& look) {
  const Tone tone = look.toneOr("night").in(look.row.state);
  paintSheet(look.painter, look.box, look.radius(0.3), tone, 1);
  const double side = std::max(look.box.height() * 0.22, 3.0), high = look.box.height() * 0.14;
  paintContent(look, look.box.adjusted(side, high, -side, -high), {tone.text, {}, look.box.height() * 0.55});
}

void field(const Look& look) {
  paintSunken(look.painter, look.box, look.radius(0.24, 14), look.toneOr("night"));
}

void panel(const Look& look) {
  paintSheet(look.painter, look.box, look.radius(0.08, 28), look.toneOr("night"));
}

// Lamp-lit paper in a dark frame; the title stands in the band above it.
void dialog(const Look& look) {
  const double band = std::clamp(look.box.height() * 0.25, 40.0, 78.0), frame = 10;
  paintRaised(look.painter, look.box, 28, Tone::named(u"night"));
  const QRectF paper = look.box.adjusted(frame, band, -frame, -frame * 1.8);
  paintSheet(look.painter, paper, 18, look.toneOr("paper"));
  if (look.row.caption.isEmpty()) return;
  paintCaption(look.painter, {paper.left() + 60, 8, paper.width() - 120, band - 14}, look.row.caption,
               {0xFFF3D6, kInk, 40});
}

void check(const Look& look) {
  const double side = std::min(look.box.height() * 0.66, look.box.width());
  const QRectF square(2, (look.box.height() - side) / 2, side, side);
  paintSunken(look.painter, square, side * 0.24, Tone::named(u"night"));
  look.painter.setPen(QPen(QColor(0xF7B24A), side * 0.07));
  look.painter.setBrush(Qt::NoBrush);
  look.painter.drawPath(rounded(square, side * 0.24));
  if (look.row.state == PictureState::Selected)
    paintGlyph(look.painter, u"tick", square.adjusted(2, 0, 4, -4));
  paintCaption(look.painter, look.box.adjusted(side + 10, 0, 0, 0), look.row.caption,
               {0xFFF3D6, kInk, 22, Qt::AlignLeft});
}

// "framed" gives a scene round corners and an edge.
void scene(const Look& look) {
  if (look.is("framed")) look.painter.setClipPath(rounded(look.box, look.radius(0.08)));
  for (const QString& word : look.words)
    if (paintScene(look.painter, look.box.size(), word)) return;
}

const QHash<QString, void (*)(const Look&)> kKinds = {
    {"button", button}, {"icon", icon},     {"text", text},   {"plate", plate}, {"field", field},
    {"panel", panel},   {"dialog", dialog}, {"check", check}, {"scene", scene},
};

// What lies on a picture at fixed places: "well x y w h", "bar x y w h", "text x y w h size words", "icon
// name x y size".
void paintParts(const Look& look) {
  for (const QString& part : look.row.parts.split(';', Qt::SkipEmptyParts)) {
    const QStringList words = part.split(' ', Qt::SkipEmptyParts);
    const auto n = [&words](int i) { return words.value(i).toDouble(); };
    const QString what = words.value(0);
    if (what == "icon") {
      paintGlyph(look.painter, words.value(1), {n(2), n(3), n(4), n(4)});
    } else if (what == "well") {
      const QRectF place(n(1), n(2), n(3), n(4));
      paintSunken(look.painter, place, std::min(14.0, place.height() * 0.24), Tone::named(u"night"));
    } else if (what == "bar") {
      paintRaised(look.painter, {n(1), n(2), n(3), n(4)}, n(4) / 2, Tone::named(u"amber"));
    } else if (what == "text") {
      const bool left = words.value(6) == "left";
      paintCaption(look.painter, {n(1), n(2), n(3), n(4)},
                   words.mid(left ? 7 : 6).join(' ').replace('|', '\n'),
                   {0xFFF3D6, kInk, n(5), left ? Qt::AlignLeft : Qt::AlignCenter});
    }
  }
}
}  // namespace

bool isPictureKind(const QString& kind) { return kKinds.contains(kind); }

void paintPicture(QPainter& painter, const PictureRow& row) {
  const auto paint = kKinds.value(row.kind);
  if (!paint || row.size.isEmpty()) return;
  painter.save();
  const Look look(painter, row);
  paint(look);
  paintParts(look);
  painter.restore();
}
