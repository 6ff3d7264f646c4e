/*
 * Paints the picture that closes a game, the same way for victory and defeat: what differs is held
 * in two moods, apart from the confetti, which only winners get. The layers go from back to front,
 * as moon, confetti, ribbon, people, and last the sign with the words. People come after the
 * ribbon because their feet, at 257, stand on its upper part, which begins at 248. The helpers
 * draw without outlines only because paintEnding takes the pen away first.
 */
#include "art/Ending.h"

#include <QRandomGenerator>
#include <cmath>

#include "art/Brushes.h"
#include "art/Glyphs.h"
#include "art/People.h"
#include "platform/view/Canvas.h"

namespace {
constexpr QRectF kMoon(197, 2, 280, 280), kRibbon(38, 248, 600, 108);
constexpr double kFeet = 257, kBeside = 0.9;  // who stands beside is so much smaller
constexpr double kSign = 64, kGap = 14, kLetters = 40, kLongLetters = 35, kLongest = 480;
constexpr int kVillagers[] = {0, 5, 4};  // three guests who look their best together

struct Person {
  double x;
  int motion, frame;
};

// Both moods are filled by position, so a new field has to be added to kWon and kLost at the same
// place.
struct Mood {
  QColor moon, moonEdge, glow, ribbon, ribbonFoot, ribbonEdge, letters;
  double scale;
  Person people[3];
};
const Mood kWon = {0xFFF8E2, 0xFCE4A8, 0xFFE3A0,
                   0x7A4D1F, 0x5A3514, 0xFFD36B,
                   0xFFF3D6, 1.78,     {{177, 9001, 17}, {337, 9001, 11}, {497, 9008, 16}}};
const Mood kLost = {0x5B62B8, 0x2B2F70, 0x4A50A8,
                    0x34387C, 0x23265C, 0x8F96E0,
                    0xE6E8FF, 1.95,     {{171, 9006, 16}, {337, 9006, 10}, {503, 9005, 20}}};

void paintMoon(QPainter& painter, const Mood& mood) {
  // Its light is gone where the picture ends.
  painter.save();
  painter.translate(kMoon.center().x(), kMoon.top() + 186);
  painter.scale(1.3, 1);
  paintGlow(painter, {}, 186, mood.glow);
  painter.restore();
  // The light sits up and to the left of the middle. From there the farthest rim is 140 + 36 = 176
  // away, about 0.79 of the radius of 224, so the edge colour is approached but not fully reached.
  QRadialGradient face(kMoon.center() - QPointF(20, 30), kMoon.width() * 0.8);
  face.setColorAt(0, mood.moon);
  face.setColorAt(1, mood.moonEdge);
  painter.setBrush(face);
  painter.drawEllipse(kMoon);
}

void paintRibbon(QPainter& painter, const Mood& mood) {
  const QRectF& box = kRibbon;
  constexpr double kFade = 0.12;
  // The cloth grows darker downwards, and its ends fade: one strip for each unit of the height, without
  // seams.
  painter.setRenderHint(QPainter::Antialiasing, false);
  QLinearGradient along(box.left(), 0, box.right(), 0);
  const auto strip = [&](const QRectF& place, const QColor& color) {
    // Setting a stop at a place that has one replaces it, so the gradient can serve each strip in
    // turn and keeps four stops. The ends fade over 0.12 * 600 = 72 units.
    for (const auto& [at, alpha] : {std::pair(0.0, 0.0), {kFade, 1.0}, {1 - kFade, 1.0}, {1.0, 0.0}})
      along.setColorAt(at, faded(color, alpha));
    painter.fillRect(place, along);
  };
  for (int y = 0; y < box.height(); ++y)
    strip({box.left(), box.top() + y, box.width(), 1}, mixed(mood.ribbon, mood.ribbonFoot, y / box.height()));
  for (const double y : {box.top(), box.bottom() - 4})
    strip({box.left(), y, box.width(), 4}, mood.ribbonEdge);
  painter.setRenderHint(QPainter::Antialiasing);
}

// Bits of paper in the air, over nobody's face.
void paintConfetti(QPainter& painter) {
  constexpr QRgb kColors[] = {0xF0625A, 0x5DAA4F, 0xB79BF0, 0x7FB2F7, 0xF3C15A, 0xF2A0DC};
  constexpr int kBits = 60;
  constexpr double kPerson = 70,
                   kHead = 62;  // what those beside the moon take: to both sides, and from where
  // The fixed seed gives the same confetti at each repaint. Places that are refused use up random
  // numbers too, so a change to any limit below moves the bits that follow.
  QRandomGenerator random(7);
  const auto between = [&random](double from, double to) {
    return from + random.generateDouble() * (to - from);
  };
  for (int shown = 0; shown < kBits;) {
    const double x = between(4, 671), y = between(6, 240);
    // At x 177 a bit at y 100 would cover the person on the left and is refused, but one at y 40
    // is above the head and 190 from the moon's centre, so it stays. Only bits that are painted
    // count towards the 60.
    const bool isOverSomebody =
        y > kHead && (std::abs(x - kWon.people[0].x) < kPerson || std::abs(x - kWon.people[2].x) < kPerson);
    if (isOverSomebody || std::hypot(x - kMoon.center().x(), y - kMoon.center().y()) < 150) continue;
    painter.save();
    painter.translate(x, y);
    painter.rotate(between(0, 180));
    painter.setBrush(faded(kColors[shown++ % std::size(kColors)], between(0.7, 1)));
    painter.drawRoundedRect(QRectF(-6, -4, 12, between(7, 11)), 1.5, 1.5);
    painter.restore();
  }
}
}  // namespace

void paintEnding(QPainter& painter, const Ending& ending) {
  const Mood& mood = ending.hasWon ? kWon : kLost;
  Canvas::undoStretch(painter, {kRibbon.center().x(), kRibbon.bottom()});
  painter.setPen(Qt::NoPen);
  paintMoon(painter, mood);
  if (ending.hasWon) paintConfetti(painter);
  painter.setPen(Qt::NoPen);
  paintRibbon(painter, mood);

  for (int i = 0; i < 3; ++i) {
    const Person& person = mood.people[i];
    const double scale = mood.scale * (i == 1 ? 1 : kBeside);
    painter.setPen(Qt::NoPen);
    painter.setBrush(faded(0x140C20, 0.5));
    painter.drawEllipse(QPointF(person.x, kFeet), 34 * scale, 5.6 * scale);
    const int role = ending.roles[i];
    paintSomebody(painter, role ? neighbourInRole(role) : guestLook(kVillagers[i]), {person.x, kFeet}, scale,
                  person.motion, person.frame);
  }

  const QSizeF room(kRibbon.width(), kRibbon.height());
  const double full = captionWidth(room, ending.words, kLetters);
  // There is one smaller size, not a gradual fit. Words 500 wide at size 40 exceed 480, so they
  // are set at 35 and take 500 * 35 / 40 = 437.5. Sign, gap and words are then centred as one:
  // 515.5 in all, beginning at 338 - 257.75 = 80.25.
  const double size = full > kLongest ? kLongLetters : kLetters, width = full * size / kLetters;
  const double left = kRibbon.center().x() - (kSign + kGap + width) / 2, middle = kRibbon.center().y() + 2;
  paintGlyph(painter, ending.glyph, {left, middle - kSign / 2, kSign, kSign});
  paintCaption(painter, {left + kSign + kGap, kRibbon.top(), width + 1, (middle - kRibbon.top()) * 2},
               ending.words, {mood.letters, 0x1A1440, size});
}
