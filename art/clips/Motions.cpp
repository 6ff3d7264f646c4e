// What figures do when they are given something, when they show how they feel, and when a game ends. What
// roles do to them is in Attacks.cpp.
#include "art/clips/Motions.h"

#include "art/clips/Recipes.h"

using namespace palette;
using namespace body;

namespace motions {

void shadow(Acting& figure) {
  figure.add(Sketch().fill(faded(kInk, 0.3), oval(kFeet.x(), kFeet.y() + 1, 17, 3.6)), {.order = -1});
}

void burst(Acting& figure, int frame, QPointF at, const QColor& color, const Path& piece, int pieces) {
  for (int i = 0; i < pieces; ++i) {
    const double angle = i * 2 * M_PI / pieces + 0.4, far = spread(i, 26, 46);
    figure.show(frame, Sketch().solid(color, piece), {.x = at.x(), .y = at.y(), .scaleX = 0.4, .scaleY = 0.4})
        .to(frame + 9,
            {.x = std::sin(angle) * far,
             .y = -std::cos(angle) * far,
             .scaleX = 2.5,
             .scaleY = 2.5,
             .rotation = 160},
            QEasingCurve::OutCubic)
        .to(frame + 16,
            {.x = std::sin(angle) * far * 1.2,
             .y = 10 - std::cos(angle) * far,
             .scaleX = 0.2,
             .scaleY = 0.2,
             .rotation = 300},
            QEasingCurve::InQuad)
        .hide(frame + 17);
  }
}

void puff(Acting& figure, int frame, QPointF at, double size, const QColor& color) {
  const Path clouds = oval(0, 0, size) | oval(-size * 0.8, size * 0.3, size * 0.7) |
                      oval(size * 0.8, size * 0.2, size * 0.75) | oval(0, -size * 0.7, size * 0.6);
  figure.show(frame, Sketch().solid(color, clouds), {.x = at.x(), .y = at.y(), .scaleX = 0.2, .scaleY = 0.2})
      .to(frame + 4, {.scaleX = 5.6, .scaleY = 5.6}, QEasingCurve::OutBack)
      .to(frame + 12, {.y = -6, .scaleX = 6.4, .scaleY = 6.4, .alpha = 0}, QEasingCurve::InQuad)
      .hide(frame + 13);
}

}  // namespace motions

using namespace motions;

namespace {

constexpr QPointF kChest(25, 58), kHeart(25, 14);
const QColor kHearts(0xf4, 0x5c, 0x84);

// ---- Presents. The figure takes what it is given out of the air and is glad.

Acting receive(const Path& joy, const QColor& color) {
  Acting figure;
  shadow(figure);
  figure
      .to(6, {.nod = -6,
              .armL = 60,
              .elbowL = 60,
              .armR = 60,
              .elbowR = 60,
              .eyes = 1.15,
              .mouth = 1.4,
              .handL = 3,
              .handR = 3})
      .to(14,
          {.y = -9,
           .armL = 128,
           .elbowL = 22,
           .armR = 128,
           .elbowR = 22,
           .eyes = 0.4,
           .mouth = 1.6,
           .handL = 3,
           .handR = 3},
          QEasingCurve::OutBack)
      .to(20, {.armL = 128, .armR = 128, .eyes = 0.4, .mouth = 1.5, .handL = 3, .handR = 3},
          QEasingCurve::InQuad)
      .to(28,
          {.y = -5, .lean = 5, .armL = 128, .armR = 128, .eyes = 0.4, .mouth = 1.5, .handL = 3, .handR = 3})
      .to(36, {.lean = -5, .armL = 128, .armR = 128, .eyes = 0.4, .mouth = 1.5, .handL = 3, .handR = 3})
      .to(52, {.armL = 60, .elbowL = 70, .armR = 60, .elbowR = 70, .eyes = 1, .mouth = 1.2})
      .to(64, {});
  figure.item(1, {.x = 25, .y = -20, .scaleX = 0.3, .scaleY = 0.3})
      .item(14, {.x = 25, .y = 2, .scaleX = 0.95, .scaleY = 0.95})
      .item(36, {.x = 25, .y = 2, .scaleX = 0.95, .scaleY = 0.95, .rotation = 8})
      .item(52, {.x = 25, .y = 58, .scaleX = 0.6, .scaleY = 0.6})
      .item(64, {.x = 25, .y = 62, .scaleX = 0.5, .scaleY = 0.5});
  burst(figure, 14, {25, 4}, color, joy, 8);
  return figure;
}

// Eats in three bites, or drinks in one draught.
Acting taste(bool isDrink) {
  Acting figure;
  shadow(figure);
  const Pose ready{.armL = 26,
                   .elbowL = 100,
                   .armR = 26,
                   .elbowR = 100,
                   .eyes = 1.1,
                   .mouth = 1.3,
                   .handL = 2,
                   .handR = 2};
  Pose bite = ready;
  bite.mouth = 0.5, bite.eyes = 0.3, bite.nod = isDrink ? -14 : 5;
  figure.to(10, ready);
  for (int i = 0; i < 3; ++i) figure.to(18 + i * 12, bite).to(24 + i * 12, isDrink ? bite : ready);
  figure
      .to(62, {.y = -4,
               .armL = 120,
               .elbowL = 20,
               .armR = 40,
               .elbowR = 60,
               .eyes = 0.35,
               .mouth = 1.5,
               .handL = 4})
      .to(78, {.armL = 120, .elbowL = 20, .eyes = 0.35, .mouth = 1.4, .handL = 4})
      .to(88, {});
  figure.item(1, {.x = 25, .y = 76, .scaleX = 0.5, .scaleY = 0.5})
      .item(10, {.x = 25, .y = 52, .scaleX = 0.56, .scaleY = 0.56});
  for (int i = 1; i <= 3; ++i) {
    const double left = isDrink ? 0.56 : 0.56 - i * 0.15;
    figure.item(18 + i * 12 - 12,
                {.x = 25, .y = 46, .scaleX = left, .scaleY = left, .rotation = isDrink ? -38.0 : 0.0});
  }
  figure.item(56, {.x = 25, .y = 50, .scaleX = isDrink ? 0.5 : 0.05, .scaleY = isDrink ? 0.5 : 0.05})
      .item(62, {.x = 25, .y = 60, .scaleX = 0.02, .scaleY = 0.02});
  burst(figure, 60, {25, 8}, kHearts, heart(0, 0, 6), 6);
  return figure;
}

// ---- Presents that fly: a sender throws, a receiver is hit or delighted.

struct Flight {
  int type, number;  // of the present
  bool isNasty;
  int seconds;  // before it arrives
  int frames;   // in all, at least
};

void send(Acting& figure, const Flight& flight) {
  figure
      .to(8, {.lean = 10,
              .nod = 6,
              .armR = 118,
              .elbowR = 50,
              .eyes = 1.1,
              .brows = flight.isNasty ? 14.0 : -8.0,
              .handR = 2})
      .to(14,
          {.x = 3,
           .lean = -12,
           .nod = -4,
           .armR = 70,
           .elbowR = -10,
           .eyes = 1.1,
           .brows = flight.isNasty ? 14.0 : -8.0,
           .mouth = 1.3,
           .handR = 3},
          QEasingCurve::InBack)
      .to(26, {.lean = -6, .armR = 70, .brows = flight.isNasty ? 14.0 : -8.0, .mouth = 1.3, .handR = 3})
      .to(38, {})
      .hold(50);
  figure.add(gift(flight.type, flight.number), {.x = 34, .y = 8, .scaleX = 0.5, .scaleY = 0.5})
      .to(8, {.x = 4, .y = -8})
      .to(14, {.x = 16, .y = 18})
      .to(26, {.x = 60, .y = -50, .scaleX = 1.7, .scaleY = 1.7, .rotation = 120, .alpha = 0},
          QEasingCurve::OutQuad)
      .hide(27);
}

void arrive(Acting& figure, const Flight& flight, int start) {
  const int hit = start + flight.seconds * 24;
  figure.hold(start).to(hit - 12, {.nod = -8,
                                   .armL = 40,
                                   .elbowL = 50,
                                   .armR = 40,
                                   .elbowR = 50,
                                   .eyes = 1.25,
                                   .brows = -12,
                                   .mouth = 1.4});
  const double from = flight.isNasty ? 70 : 0, above = flight.isNasty ? -30 : -90;
  figure
      .show(hit - 14, gift(flight.type, flight.number),
            {.x = from, .y = above, .scaleX = 0.9, .scaleY = 0.9, .rotation = flight.isNasty ? 40.0 : 0.0})
      .to(hit,
          {.x = -from, .y = -above + (flight.isNasty ? 24 : -46), .rotation = flight.isNasty ? -40.0 : 0.0},
          flight.isNasty ? QEasingCurve::InQuad : QEasingCurve::OutBounce)
      .to(hit + 30,
          {.x = -from, .y = -above + (flight.isNasty ? 24 : -46), .rotation = flight.isNasty ? -40.0 : 0.0})
      .to(hit + 38, {.x = -from, .y = -above - 60, .alpha = 0})
      .hide(hit + 39);
  if (flight.isNasty) {
    figure.to(hit,
              {.x = -3,
               .lean = -14,
               .nod = -12,
               .armL = 90,
               .elbowL = 20,
               .armR = 60,
               .elbowR = 30,
               .eyes = 0.15,
               .brows = 12,
               .mouth = 1.5,
               .handL = 3,
               .handR = 3},
              QEasingCurve::OutBack);
    for (int i = 1; i <= 4; ++i)
      figure.to(hit + i * 8, {.lean = i % 2 ? 9.0 : -9.0,
                              .nod = i % 2 ? 12.0 : -12.0,
                              .armL = 60,
                              .armR = 60,
                              .eyes = 0.2,
                              .brows = -16,
                              .mouth = 0.7});
    burst(figure, hit, {25, 36}, kYellow, star(0, 0, 4), 9);
    Sketch stars;
    for (int i = 0; i < 4; ++i) stars.solid(kYellow, star(i * 12 - 18, std::abs(i - 1.5) * -3, 3.4));
    figure.show(hit + 8, stars, {.x = 25, .y = 2})
        .to(hit + 20, {.rotation = 14})
        .to(hit + 32, {.rotation = -14})
        .hide(hit + 40);
  } else {
    figure.to(hit + 6,
              {.y = -8, .armL = 128, .armR = 128, .eyes = 0.35, .mouth = 1.6, .handL = 3, .handR = 3},
              QEasingCurve::OutBack);
    const int last = std::max(hit + 34, flight.frames - 20);
    for (int i = 1; hit + 6 + i * 7 <= last; ++i)
      figure.to(hit + 6 + i * 7, {.y = i % 2 ? 0.0 : -7.0,
                                  .lean = i % 2 ? 5.0 : -5.0,
                                  .armL = 128,
                                  .armR = 128,
                                  .eyes = 0.35,
                                  .mouth = 1.6,
                                  .handL = 3,
                                  .handR = 3});
    const bool isLove = flight.type == 7 && flight.number == 34;
    const Sketch rain = isLove ? Sketch().solid(kHearts, heart(0, 0, 10))
                               : Sketch().solid(kGold, oval(0, 0, 4, 4.6)).fill(kYellow, oval(0, 0, 2));
    for (int i = 0; hit + i * 3 < last - 12; ++i) {
      const int fall = hit + i * 3;
      figure.show(fall, rain, {.x = spread(i, -20, 70), .y = -30})
          .to(fall + 20, {.y = 136, .rotation = 200}, QEasingCurve::InQuad)
          .hide(fall + 21);
    }
  }
  figure.to(std::max(hit + 50, flight.frames), {});
}

// The first number of a gift's motions, with the flight. Six of them follow: sent, received, both at once,
// and the same three without the body, for those who have been turned into something else.
struct FlyingGift {
  int motions[6];
  Flight flight;
};

const FlyingGift kFlyingGifts[] = {{{8003, 8004, 8011, 8019, 8020, 8027}, {5, 1, true, 1, 0}},
                                   {{8005, 8006, 8012, 8021, 8022, 8028}, {5, 2, true, 1, 0}},
                                   {{8007, 8008, 8013, 8023, 8024, 8029}, {5, 4, true, 1, 0}},
                                   {{8009, 8010, 8014, 8025, 8026, 8030}, {5, 3, true, 1, 0}},
                                   {{8035, 8036, 8037, 8038, 8039, 8040}, {7, 34, false, 1, 0}},
                                   {{8041, 8042, 8043, 8044, 8045, 8046}, {4, 4, false, 3, 122}},
                                   {{8047, 8048, 8049, 8050, 8051, 8052}, {7, 35, false, 2, 174}},
                                   {{8053, 8054, 8055, 8056, 8057, 8058}, {7, 36, false, 2, 175}},
                                   {{8061, 8062, 8063, 8064, 8065, 8066}, {5, 5, true, 1, 0}},
                                   {{8067, 8068, 8069, 8070, 8071, 8072}, {5, 6, true, 1, 0}},
                                   {{8073, 8074, 8075, 8076, 8077, 8078}, {7, 38, false, 1, 0}},
                                   {{0, 8079, 8080, 0, 8081, 8082}, {4, 6, false, 3, 175}},
                                   {{0, 8059, 0, 0, 8060, 0}, {7, 39, true, 1, 89}},
                                   {{0, 8083, 0, 0, 8084, 0}, {7, 39, true, 1, 138}}};

bool flyingGift(Acting& figure, int number) {
  for (const auto& [motions, flight] : kFlyingGifts)
    for (int i = 0; i < 6; ++i) {
      if (motions[i] != number) continue;
      figure.hasBody = i < 3;
      if (figure.hasBody) shadow(figure);
      if (i % 3 != 1) send(figure, flight);
      if (i % 3 != 0) arrive(figure, flight, i % 3 == 2 ? 50 : 1);
      return true;
    }
  return false;
}

// ---- Magic: the figure becomes something else, or gets up again.

Acting thunder() {
  Acting figure;
  shadow(figure);
  const Path bolt = polygon({{8, -60}, {-12, -8}, {0, -8}, {-10, 44}, {18, -18}, {5, -18}, {22, -60}});
  figure.show(6, Sketch().solid(kDusk, cloud(0, 0, 80)), {.x = 25, .y = -6})
      .to(40)
      .to(48, {.alpha = 0})
      .hide(49);
  for (int i = 0; i < 4; ++i)
    figure
        .show(12 + i * 7, Sketch().glow(kSky, 0, -4, 60).solid(kYellow, bolt),
              {.x = 25, .y = 48, .scaleX = i % 2 ? -0.9 : 0.9, .scaleY = 0.9})
        .hide(15 + i * 7);
  figure.to(10, {.nod = -12, .armL = 30, .armR = 30, .eyes = 1.3, .mouth = 1.3});
  for (int i = 0; i < 12; ++i)
    figure.to(12 + i * 2, {.x = i % 2 ? 2.0 : -2.0,
                           .y = -3,
                           .armL = 90,
                           .elbowL = i % 2 ? 30.0 : -10.0,
                           .armR = 90,
                           .elbowR = i % 2 ? -10.0 : 30.0,
                           .eyes = 1.3,
                           .brows = -18,
                           .mouth = 1.7,
                           .handL = 3,
                           .handR = 3});
  figure.to(46, {.lean = 4, .nod = 8, .armL = 20, .armR = 20, .eyes = 0.3, .mouth = 0.7}).to(62, {});
  puff(figure, 40, {25, 10}, 7, kStone);
  return figure;
}

// Ends as the new figure alone, which is also what others show of it.
Acting transform(const ClipNode& into) {
  Acting figure;
  figure.to(10, {.nod = -6,
                 .armL = 60,
                 .elbowL = 40,
                 .armR = 60,
                 .elbowR = 40,
                 .eyes = 1.3,
                 .brows = -14,
                 .mouth = 1.4});
  for (int i = 0; i < 5; ++i)
    figure.to(12 + i * 2, {.x = i % 2 ? 2.5 : -2.5, .armL = 70, .armR = 70, .eyes = 1.3, .mouth = 1.5});
  figure.to(23, {.size = 0.6, .alpha = 0}).hold(24);
  for (int i = 0; i < 3; ++i)
    puff(figure, 18 + i * 2, {25.0 + (i - 1) * 12, 76.0 - i * 14}, 14, mixed(kWhite, kViolet, 0.2));
  figure.show(22, into, {.x = -6, .y = 50, .scaleX = 1.25, .scaleY = 1.25, .order = -1})
      .to(26, {.x = -3, .y = -12, .scaleX = 1.1, .scaleY = 1.1})
      .to(32, {}, QEasingCurve::OutBounce)
      .to(40);
  return figure;
}

Acting blessing(const QColor& color, const Path& piece, bool rises) {
  Acting figure(rises ? Pose{.y = 4, .lean = 14, .nod = 18, .eyes = 0.1} : Pose{});
  shadow(figure);
  figure.show(4, Sketch().glow(color, 0, 0, 64), {.x = 25, .y = 60, .order = -1})
      .to(20, {.scaleX = 1.3, .scaleY = 1.3})
      .to(60, {.alpha = 0})
      .hide(61);
  figure.to(16, {.y = 2, .nod = 8, .eyes = 0.15})
      .to(34,
          {.y = -14, .nod = -8, .armL = 100, .armR = 100, .eyes = 0.2, .mouth = 1.2, .handL = 3, .handR = 3})
      .to(52, {.y = -10, .armL = 120, .armR = 120, .eyes = 1.1, .mouth = 1.4, .handL = 3, .handR = 3})
      .to(62, {}, QEasingCurve::OutBounce);
  for (int i = 0; i < 14; ++i) {
    const int start = 6 + i * 3;
    figure.show(start, Sketch().solid(color, piece), {.x = spread(i, -12, 62), .y = rises ? 108.0 : -20.0})
        .to(start + 18,
            {.x = spread(i * 3, -8, 8), .y = rises ? -110.0 : 110.0, .rotation = rises ? 180.0 : 0.0},
            QEasingCurve::Linear)
        .hide(start + 19);
  }
  return figure;
}

// ---- Expressions. A sign over the head says the same, for those who sit far away.

struct Expression {
  Pose one, other;  // in turn
  int times, step;
  Path sign = {};
  QColor color = kYellow;
};

Expression expressionOf(int id) {
  const Pose cheer{.y = -8, .armL = 128, .armR = 128, .eyes = 0.35, .mouth = 1.6, .handL = 3, .handR = 3};
  const Pose land{.armL = 118, .armR = 118, .eyes = 0.35, .mouth = 1.5, .handL = 3, .handR = 3};
  const Pose weep{.y = 3,
                  .nod = 12,
                  .armL = 30,
                  .elbowL = 138,
                  .armR = 30,
                  .elbowR = 138,
                  .eyes = 0.15,
                  .brows = -18,
                  .mouth = 0.8};
  const Path dots = oval(-8, 0, 2.6) | oval(0, 0, 2.6) | oval(8, 0, 2.6);
  switch (id) {
    case 1:
      return {cheer, land, 3, 8, heart(0, 0, 13), kHearts};
    case 2:
      return {{.nod = 14, .armR = 30, .elbowR = 140, .eyes = 1.1, .brows = -10, .mouth = 0.6},
              {.nod = -12, .armR = 30, .elbowR = 140, .eyes = 1.1, .brows = -10, .mouth = 0.6},
              2,
              14,
              words("?", 0, -8, 16),
              kSky};
    case 3:
      return {{.x = 2,
               .armL = 50,
               .elbowL = -90,
               .armR = 50,
               .elbowR = -90,
               .brows = 20,
               .mouth = 0.6,
               .handL = 2,
               .handR = 2},
              {.x = -2,
               .armL = 56,
               .elbowL = -90,
               .armR = 56,
               .elbowR = -90,
               .brows = 20,
               .mouth = 0.6,
               .handL = 2,
               .handR = 2},
              6,
              4,
              around(line({{-6, -6}, {-2.4, -2.4}}, 2.4), 4, {0, 0}),
              kRed};
    case 4:
      return {{.y = -10,
               .nod = -8,
               .armL = 100,
               .elbowL = 30,
               .armR = 100,
               .elbowR = 30,
               .eyes = 1.35,
               .brows = -20,
               .mouth = 1.8,
               .handL = 3,
               .handR = 3},
              {.nod = -6,
               .armL = 90,
               .elbowL = 40,
               .armR = 90,
               .elbowR = 40,
               .eyes = 1.3,
               .brows = -20,
               .mouth = 1.7,
               .handL = 3,
               .handR = 3},
              2,
              9,
              words("!", 0, -8, 16),
              kFlame};
    case 5:
      return {{.armL = 30,
               .elbowL = 138,
               .armR = 30,
               .elbowR = 138,
               .eyes = 0.1,
               .mouth = 0.7,
               .handL = 3,
               .handR = 3},
              {.nod = 6,
               .armL = 30,
               .elbowL = 138,
               .armR = 30,
               .elbowR = 138,
               .eyes = 0.1,
               .mouth = 0.7,
               .handL = 3,
               .handR = 3},
              2,
              12,
              line({{-7, -7}, {7, 7}}, 3) | line({{7, -7}, {-7, 7}}, 3),
              kRed};
    case 6:
      return {weep,
              {.nod = 8,
               .armL = 30,
               .elbowL = 138,
               .armR = 30,
               .elbowR = 138,
               .eyes = 0.15,
               .brows = -18,
               .mouth = 0.8},
              4,
              7,
              drop(0, 0, 9, 14),
              kSky};
    case 7:
      return {{.lean = 6,
               .nod = -6,
               .armL = 26,
               .elbowL = -130,
               .armR = 26,
               .elbowR = -130,
               .eyes = 0.35,
               .mouth = 1.4},
              {.lean = -6,
               .nod = 6,
               .armL = 26,
               .elbowL = -130,
               .armR = 26,
               .elbowR = -130,
               .eyes = 0.35,
               .mouth = 1.4},
              3,
              10,
              heart(0, 0, 15),
              kHearts};
    case 8:
      return {{.armL = 60,
               .elbowL = -70,
               .armR = 60,
               .elbowR = -70,
               .eyes = 0.35,
               .mouth = 1.4,
               .handL = 3,
               .handR = 3},
              {.armL = 44,
               .elbowL = -100,
               .armR = 44,
               .elbowR = -100,
               .eyes = 0.35,
               .mouth = 1.4,
               .handL = 3,
               .handR = 3},
              6,
              4,
              star(0, 0, 9),
              kGold};
    case 9:
      return {{.y = -5, .lean = -5, .armL = 118, .elbowL = 40, .brows = 8, .mouth = 1.4, .handL = 2},
              {.armL = 110, .elbowL = 60, .brows = 8, .mouth = 1.4, .handL = 2},
              4,
              7,
              star(0, 0, 9),
              kGold};
    case 10:
      return {{.nod = 10, .armR = 30, .elbowR = 138, .eyes = 0.9, .brows = 6},
              {.y = -8, .armR = 128, .eyes = 1.3, .brows = -14, .mouth = 1.6, .handR = 3},
              1,
              18,
              oval(0, -2, 7) | box(-3, 3, 6, 6, 1),
              kYellow};
    case 11:
      return {{.nod = -16, .armL = 50, .elbowL = -90, .armR = 50, .elbowR = -90, .eyes = 0.2, .brows = 10},
              {.nod = 16, .armL = 50, .elbowL = -90, .armR = 50, .elbowR = -90, .eyes = 0.2, .brows = 10},
              4,
              6,
              words("NO!", 0, -6, 12),
              kRed};
    case 12:
      return {
          {.x = 4, .lean = 12, .nod = 14, .armL = 30, .armR = 50, .eyes = 0.4, .brows = -12, .mouth = 0.8},
          {.x = -4, .lean = -12, .nod = -14, .armL = 50, .armR = 30, .eyes = 0.4, .brows = -12, .mouth = 0.8},
          2,
          11,
          around(star(0, -8, 4), 4, {0, 0}),
          kGold};
    case 13:
      return {{.y = -2,
               .armL = 70,
               .elbowL = 90,
               .armR = 70,
               .elbowR = 90,
               .eyes = 0.6,
               .brows = 24,
               .mouth = 1.7,
               .handL = 2,
               .handR = 2},
              {.y = 1,
               .nod = 6,
               .armL = 60,
               .elbowL = 90,
               .armR = 60,
               .elbowR = 90,
               .eyes = 0.6,
               .brows = 24,
               .mouth = 1.5,
               .handL = 2,
               .handR = 2},
              6,
              4,
              drop(0, 0, 11, 15),
              kFlame};
    case 14:
      return {{.lean = 6,
               .nod = 10,
               .armL = 40,
               .elbowL = -100,
               .armR = 40,
               .elbowR = -100,
               .eyes = 0.5,
               .brows = 12,
               .mouth = 1.4},
              {.lean = 6,
               .nod = 14,
               .armL = 50,
               .elbowL = -110,
               .armR = 34,
               .elbowR = -90,
               .eyes = 0.5,
               .brows = 12,
               .mouth = 1.4},
              4,
              7,
              heart(0, 0, 11),
              kViolet};
    case 15:
      return {{.y = 3, .lean = 6, .nod = 16, .armL = 4, .armR = 4, .eyes = 0.3, .brows = -14, .mouth = 0.6},
              {.y = 4, .lean = 7, .nod = 18, .armL = 4, .armR = 4, .eyes = 0.2, .brows = -14, .mouth = 0.6},
              1,
              18,
              cloud(0, 4, 18),
              kWhite};
    case 16:
      return {{.nod = 20, .armL = 4, .armR = 4, .eyes = 0.08, .mouth = 0.7},
              {.y = -2, .nod = 14, .armL = 6, .armR = 6, .eyes = 0.08, .mouth = 1.2},
              2,
              15,
              words("Z", 0, -7, 14),
              kSky};
    case 17:
    case 19:
      return {{.nod = -6, .armR = 112, .elbowR = 52, .eyes = 0.5, .mouth = 1.5, .handR = 3},
              {.nod = -4, .armR = 112, .elbowR = 16, .eyes = 0.5, .mouth = 1.5, .handR = 3},
              3,
              6,
              words(id == 17 ? "Hi!" : "Bye", 0, -6, 12),
              kMint};
    case 18:
      return {{.lean = -10,
               .nod = -14,
               .armL = 50,
               .elbowL = -90,
               .armR = 50,
               .elbowR = -90,
               .eyes = 0.15,
               .mouth = 1.9},
              {.y = -3,
               .lean = -4,
               .nod = -8,
               .armL = 50,
               .elbowL = -90,
               .armR = 50,
               .elbowR = -90,
               .eyes = 0.15,
               .mouth = 1.6},
              5,
              4,
              words("HA!", 0, -6, 12),
              kYellow};
    case 20:
      return {{.lean = 4,
               .nod = 8,
               .armL = 30,
               .elbowL = -100,
               .armR = 60,
               .elbowR = -60,
               .eyes = 0.3,
               .mouth = 1.2},
              {.lean = -4,
               .nod = -8,
               .armL = 30,
               .elbowL = -80,
               .armR = 60,
               .elbowR = -60,
               .eyes = 0.3,
               .mouth = 1.2},
              3,
              8,
              oval(-3, 5, 4, 3) | box(-0.4, -8, 1.8, 13) | box(0, -8, 6, 3, 1),
              kMint};
    case 21:
      return {
          {.x = 3, .lean = 8, .nod = 12, .armR = 40, .elbowR = 120, .eyes = 0.35, .mouth = 1.3, .handR = 2},
          {.x = -3, .lean = -8, .nod = -8, .armR = 40, .elbowR = 138, .eyes = 0.2, .mouth = 0.6, .handR = 2},
          2,
          13,
          oval(-3, 2, 3) | oval(4, -2, 4) | oval(2, 6, 2),
          kMint};
    case 22:
      return {{.lean = -4,
               .armL = 44,
               .elbowL = 60,
               .armR = 44,
               .elbowR = 60,
               .brows = -10,
               .mouth = 0.7,
               .handL = 3,
               .handR = 3},
              {.lean = -4,
               .nod = 6,
               .armL = 50,
               .elbowL = 66,
               .armR = 50,
               .elbowR = 66,
               .brows = -10,
               .mouth = 0.7,
               .handL = 3,
               .handR = 3},
              1,
              15,
              dots,
              kWhite};
    case 23:
      return {{.y = -4, .lean = -4, .armL = 60, .elbowL = 100, .eyes = 0.5, .mouth = 1.5, .handL = 4},
              {.armL = 56, .elbowL = 96, .eyes = 0.5, .mouth = 1.5, .handL = 4},
              2,
              9,
              star(0, 0, 9),
              kGold};
    case 24:
      return {{.nod = 4, .armL = 6, .armR = 6, .eyes = 0.5, .mouth = 0.4},
              {.nod = 6, .armL = 6, .armR = 6, .eyes = 0.1, .mouth = 0.4},
              2,
              10,
              dots,
              kWhite};
    case 25:
      return {{.lean = 8,
               .nod = 14,
               .armL = 30,
               .elbowL = -120,
               .armR = 30,
               .elbowR = -120,
               .eyes = 0.5,
               .brows = 18,
               .mouth = 1.3},
              {.lean = 6,
               .nod = 10,
               .armL = 36,
               .elbowL = -110,
               .armR = 24,
               .elbowR = -130,
               .eyes = 0.5,
               .brows = 18,
               .mouth = 1.5},
              4,
              6,
              crescent(0, 0, 8),
              kViolet};
    case 33:
      return {{.lean = 24,
               .nod = 12,
               .armL = 60,
               .elbowL = -100,
               .armR = 60,
               .elbowR = -100,
               .eyes = 0.1,
               .mouth = 1.3},
              {.armL = 60, .elbowL = -100, .armR = 60, .elbowR = -100, .eyes = 0.4, .mouth = 1.4},
              2,
              12,
              box(-6, -8, 12, 16, 1),
              kRed};
    default:
      return {{.y = -14,
               .lean = -8,
               .armL = 40,
               .elbowL = -110,
               .armR = 128,
               .brows = 10,
               .mouth = 1.5,
               .handL = 2,
               .handR = 2},
              {.lean = -6,
               .armL = 40,
               .elbowL = -110,
               .armR = 128,
               .brows = 10,
               .mouth = 1.4,
               .handL = 2,
               .handR = 2},
              2,
              11,
              star(0, 0, 10),
              kGold};
  }
}

Acting express(int id) {
  Acting figure;
  shadow(figure);
  const Expression expression = expressionOf(id);
  for (int i = 0; i < 2 * expression.times; ++i)
    figure.to(8 + i * expression.step, i % 2 ? expression.other : expression.one);
  const int end = figure.frames + 14;
  figure.to(end, {});
  figure
      .show(6, Sketch().solid(expression.color, expression.sign),
            {.x = 52, .y = 10, .scaleX = 0.2, .scaleY = 0.2})
      .to(12, {.y = -8, .scaleX = 6, .scaleY = 6}, QEasingCurve::OutBack)
      .to((12 + end) / 2, {.y = -12, .scaleX = 5, .scaleY = 5, .rotation = 12})
      .to(end - 6, {.y = -10, .scaleX = 5, .scaleY = 5, .rotation = -8})
      .to(end, {.y = -22, .scaleX = 1, .scaleY = 1, .alpha = 0});
  return figure;
}

Acting gameOver(bool won) {
  Acting figure = express(won ? 1 : 6);
  if (won) burst(figure, 8, {25, 10}, kGold, star(0, 0, 4), 12);
  return figure;
}

}  // namespace

ClipNode figureMotion(int number) {
  Acting figure;
  if (number == 1) {
    shadow(figure);
  } else if (number > 9000 && number <= 9033) {
    figure = express(number - 9000);
  } else if (!attack(figure, number) && !flyingGift(figure, number)) {
    switch (number) {
      case 1101:
      case 1102:
        figure = gameOver(number == 1101);
        break;
      case 8001:
        figure = receive(oval(0, 0, 3), kRose);
        break;
      case 8002:
      case 8034:
        figure = receive(heart(0, 0, 8), kHearts);
        break;
      case 8015:
        figure = thunder();
        break;
      case 8016:
        figure = transform(gift(6, 3));
        break;
      case 8017:
        figure = transform(gift(6, 2));
        break;
      case 8018:
        figure = blessing(kLamp, leaf({0, -7}, {0, 7}, 5), true);
        break;
      case 8031:
        figure = blessing(kSky, drop(0, 0, 7, 11), false);
        break;
      case 8032:
      case 8033:
        figure = taste(number == 8033);
        break;
      default:
        return {};
    }
  }
  return figure.clip();
}
