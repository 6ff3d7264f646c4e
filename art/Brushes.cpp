/*
 * Looks up tones by name, shifts them for a picture's state and paints the shared surfaces and
 * captions. The raised, flat and sunken surfaces are each built from filled rounded shapes, a
 * smaller one over a larger one, so that only an edge of the lower one stays visible. A caption is
 * shaped as one path at a fixed size and then scaled, with Fit giving the scale for both painting
 * and measuring. paintSheet and paintCaption restore the painter, while paintRaised, paintSunken
 * and paintGlow leave their brush and an empty pen behind.
 */
#include "art/Brushes.h"

#include <QFontMetricsF>
#include <algorithm>
#include <array>

#include "platform/view/Canvas.h"
#include "platform/view/Fonts.h"

namespace {
struct NamedTone {
  QStringView name;
  Tone tone;
};

// Each row runs light, base, dark, text. Amber has to stay first, because Tone::named falls back
// to the first row.
const std::array kTones = {
    NamedTone{u"amber", {0xFFDF94, 0xF7B24A, 0xB3601D, 0x4B2307}},
    NamedTone{u"gold", {0xFFF2B0, 0xF3C841, 0xA5721A, 0x51340A}},
    NamedTone{u"night", {0x5357B0, 0x34387F, 0x191B49, 0xFFF3D6}},
    NamedTone{u"deep", {0x3A3E86, 0x20235A, 0x0F1033, 0xFFF3D6}},
    NamedTone{u"violet", {0xB79BF0, 0x7A5CC6, 0x432E80, 0xFFF6E6}},
    NamedTone{u"blue", {0x93CDF7, 0x4490D5, 0x1E528F, 0xFFFFFF}},
    NamedTone{u"green", {0xA9DE82, 0x5DAA4F, 0x2C6635, 0xFFFFF0}},
    NamedTone{u"red", {0xF79A86, 0xD64C44, 0x84212E, 0xFFF4E8}},
    NamedTone{u"rose", {0xFFC0D3, 0xEC7096, 0x96325A, 0xFFF6F4}},
    NamedTone{u"paper", {0xFFF9E8, 0xF7E6C4, 0xC49A62, 0x5A3310}},
    NamedTone{u"wood", {0xC08C5C, 0x8C5C37, 0x50301A, 0xFFF3D6}},
    NamedTone{u"grey", {0xA6AAC2, 0x71768F, 0x44485F, 0xD9DCEA}},
    NamedTone{u"silver", {0xF4F7FF, 0xBFC8DE, 0x6F7A96, 0x333A52}},
    NamedTone{u"black", {0x3A3C52, 0x1B1C2B, 0x07070F, 0xFFF3D6}},
    NamedTone{u"white", {0xFFFFFF, 0xF3F3FA, 0xB9BCD2, 0x2B2D52}},
};

const NamedTone* find(QStringView name) {
  const auto found = std::ranges::find(kTones, name, &NamedTone::name);
  return found == kTones.end() ? nullptr : &*found;
}

// Edges and rims grow with the picture, within bounds.
double edgeOf(const QRectF& box) { return std::clamp(std::min(box.width(), box.height()) * 0.035, 1.0, 3.0); }
}  // namespace

Tone Tone::named(QStringView name) {
  const NamedTone* found = find(name);
  return found ? found->tone : kTones[0].tone;
}

bool Tone::has(QStringView name) { return find(name); }

// Judges the base alone. The base of "gold" has a hue of about 45 and passes; that of "paper" has
// a similar hue, about 40, but a saturation of only about 53 and fails.
bool Tone::isGolden() const {
  return base.hsvHue() > 30 && base.hsvHue() < 52 && base.hsvSaturation() > 90 && base.value() > 180;
}

Tone Tone::in(PictureState state) const {
  const auto all = [this](QColor to, double share) {
    return Tone{mixed(light, to, share), mixed(base, to, share), mixed(dark, to, share), text};
  };
  switch (state) {
    case PictureState::Pressed: return all(dark, 0.28);
    case PictureState::Selected:  // a dark surface lights up like a lamp
      // The base of "night" has a lightness of 89 and turns to amber, text colour included;
      // "violet" has 145 and is only mixed towards a pale yellow, keeping its text.
      return base.lightness() < 120 ? named(u"amber") : all(0xFFF6D8, 0.4);
    case PictureState::Disabled: return named(u"grey");
    default: return *this;
  }
}

// Linear in each channel, alpha included: from 100 to 200 with a share of 0.25 gives 125. The
// share belongs between 0 and 1, since beyond that a channel can leave its range.
QColor mixed(QColor from, QColor to, double share) {
  const auto mix = [share](int a, int b) { return qRound(a + (b - a) * share); };
  return QColor(mix(from.red(), to.red()), mix(from.green(), to.green()), mix(from.blue(), to.blue()),
                mix(from.alpha(), to.alpha()));
}

// Replaces the alpha that the colour had; it doesn't multiply it.
QColor faded(QColor color, double alpha) {
  color.setAlphaF(alpha);
  return color;
}

QPainterPath rounded(const QRectF& box, double radius) {
  QPainterPath path;
  // Half of the shorter side is the most a corner can take: a box of 100 by 20 cuts a radius of 40
  // down to 10.
  radius = std::min({radius, box.width() / 2, box.height() / 2});
  path.addRoundedRect(box, radius, radius);
  return path;
}

QLinearGradient falling(double top, double foot, QColor above, QColor below) {
  QLinearGradient gradient(0, top, 0, foot);
  gradient.setColorAt(0, above);
  gradient.setColorAt(1, below);
  return gradient;
}

QLinearGradient falling(const QRectF& box, QColor above, QColor below) {
  return falling(box.top(), box.bottom(), above, below);
}

QRectF paintRaised(QPainter& painter, const QRectF& box, double radius, const Tone& plain,
                   PictureState state) {
  const Tone tone = plain.in(state);
  const double edge = edgeOf(box), rim = std::clamp(box.height() * 0.09, 1.5, 8.0);
  // A box 100 high has a rim of 8. Pressed, the face sinks by 5.6 while the foot of the box stays,
  // so 2.4 of the rim remain visible. The answered face sinks too, and content placed in it moves
  // along.
  const double sunk = state == PictureState::Pressed ? rim * 0.7 : 0;
  const QRectF face = box.adjusted(0, sunk, 0, sunk - rim);
  painter.setPen(Qt::NoPen);
  painter.setBrush(tone.dark);
  painter.drawPath(rounded(box.adjusted(0, sunk, 0, 0), radius));
  painter.setBrush(falling(face, mixed(tone.light, tone.base, 0.35), tone.base));
  painter.drawPath(rounded(face, radius));
  // The light edge above fades out on the way down.
  const QPainterPath inside = rounded(face.adjusted(edge, edge, -edge, -edge), radius - edge);
  painter.setBrush(falling(face, faded(mixed(tone.light, Qt::white, 0.5), 0.95), faded(tone.light, 0.15)));
  painter.drawPath(rounded(face, radius).subtracted(inside));
  return face;
}

void paintSheet(QPainter& painter, const QRectF& box, double radius, const Tone& tone, double opacity) {
  const double edge = edgeOf(box);
  painter.save();
  painter.setOpacity(opacity);
  painter.setPen(Qt::NoPen);
  painter.setBrush(falling(box, tone.light, tone.dark));
  painter.drawPath(rounded(box, radius));
  const QRectF inside = box.adjusted(edge, edge, -edge, -edge);
  painter.setBrush(falling(box, mixed(tone.base, tone.light, 0.25), mixed(tone.base, tone.dark, 0.15)));
  painter.drawPath(rounded(inside, radius - edge));
  painter.restore();
}

void paintSunken(QPainter& painter, const QRectF& box, double radius, const Tone& tone) {
  const double edge = edgeOf(box);
  painter.setPen(Qt::NoPen);
  painter.setBrush(falling(box, mixed(tone.dark, Qt::black, 0.35), mixed(tone.light, tone.base, 0.3)));
  painter.drawPath(rounded(box, radius));
  const QRectF inside = box.adjusted(edge, edge, -edge, -edge);
  painter.setBrush(falling(inside, mixed(tone.dark, tone.base, 0.1), mixed(tone.dark, tone.base, 0.45)));
  painter.drawPath(rounded(inside, radius - edge));
}

void paintGlow(QPainter& painter, QPointF center, double radius, QColor color) {
  QRadialGradient gradient(center, radius);
  gradient.setColorAt(0, color);
  // faded() sets the alpha outright, so the colour's own alpha has to be multiplied in here. With
  // 0.4 left at 0.4 of the radius, the light falls faster near the center than a straight fade
  // would.
  gradient.setColorAt(0.4, faded(color, color.alphaF() * 0.4));
  gradient.setColorAt(1, faded(color, 0));
  painter.setPen(Qt::NoPen);
  painter.setBrush(gradient);
  painter.drawEllipse(center, radius, radius);
}

namespace {
constexpr double kDrawn = 100;  // letters are shaped once at this size and then scaled
constexpr double kLine = 1.18;  // from one line to the next, in sizes
constexpr double kDepth = 6;    // of letters that stand out

// How a text fits into a box of this size.
struct Fit {
  QFont font = typeFont(kDrawn, true);
  QFontMetricsF metrics{font};
  QStringList lines;
  // Starting at 1 keeps the division by the widest line valid for a text without any width.
  double widest = 1, scale = 1;

  Fit(QSizeF box, const QString& text, double size) : lines(text.split('\n')) {
    for (const QString& line : lines) widest = std::max(widest, metrics.horizontalAdvance(line));
    const double height = metrics.capHeight() * 1.35 + (lines.size() - 1) * kDrawn * kLine;
    scale = std::min(box.width() / widest, box.height() / height);
    // A size can only shrink the text further: if the box allows 0.4, a size of 30 gives 0.3, but
    // a size of 60 still gives 0.4.
    if (size > 0) scale = std::min(scale, size / kDrawn);
  }
};
}  // namespace

double captionWidth(QSizeF box, const QString& text, double size) {
  double width = 0;
  Canvas::outsidePool([&] {
    const Fit fit(box, text, size);
    width = fit.widest * fit.scale;
  });
  return width;
}

void paintCaption(QPainter& painter, const QRectF& box, const QString& text, const CaptionStyle& style) {
  if (text.isEmpty() || box.isEmpty()) return;
  QPainterPath letters;
  // Where the shapes of letters overlap they stay filled; the default odd-even rule would cut
  // holes there.
  letters.setFillRule(Qt::WindingFill);
  double scale = 1;
  Canvas::outsidePool([&] {
    const Fit fit(box.size(), text, style.size);
    scale = fit.scale;
    // Zero is the middle of the box. With capitals 70 high, one line has its baseline at 35; two
    // lines have theirs at -24 and 94, so the block reaches from -94 to 94.
    double baseline = -((fit.lines.size() - 1) * kDrawn * kLine - fit.metrics.capHeight()) / 2;
    for (const QString& line : fit.lines) {
      const double width = fit.metrics.horizontalAdvance(line);
      letters.addText(style.align & Qt::AlignLeft ? 0 : -width / 2, baseline, fit.font, line);
      baseline += kDrawn * kLine;
    }
  });
  painter.save();
  painter.translate(style.align & Qt::AlignLeft ? box.left() : box.center().x(), box.center().y());
  Canvas::undoStretch(painter, QPointF());
  painter.scale(scale, scale);
  // Divided by the scale, so that the depth is 6 again once the painter has scaled it.
  const double depth = style.side.isValid() ? kDepth / scale : 0;
  if (style.outline.isValid()) {
    // In units of the unscaled letters: a scale of 0.2 gives 16, which is drawn 3.2 wide, while
    // the bounds keep small and large letters in proportion. The depth is added and the stroke
    // moved down by half of it, so that one outline encloses both the letters and their side. Its
    // inner half vanishes under the fills that follow.
    const double width = std::clamp(3.2 / scale, 10.0, 22.0) + depth;
    painter.translate(0, depth / 2);
    painter.strokePath(letters, QPen(style.outline, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.translate(0, -depth / 2);
  }
  if (depth > 0) {
    painter.translate(0, depth);
    painter.fillPath(letters, style.side);
    painter.translate(0, -depth);
  }
  painter.fillPath(letters, style.color);
  painter.restore();
}
