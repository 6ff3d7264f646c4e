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
  figure.to(6, Pose().bend(0, -6).arms(60, 60, 3).face(1.15, 0, 1.4))
      .to(14, Pose().at(0, -9).arms(128, 22, 3).face(0.4, 0, 1.6), QEasingCurve::OutBack)
      .to(20, Pose().arms(128, 4, 3).face(0.4, 0, 1.5), QEasingCurve::InQuad)
      .to(28, Pose().at(0, -5).bend(5, 0).arms(128, 4, 3).face(0.4, 0, 1.5))
      .to(36, Pose().bend(-5, 0).arms(128, 4, 3).face(0.4, 0, 1.5))
      .to(52, Pose().arms(60, 70).face(1, 0, 1.2))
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
  const Pose ready = Pose().arms(26, 100, 2).face(1.1, 0, 1.3);
  Pose bite = ready;
  bite.mouth = 0.5, bite.eyes = 0.3, bite.nod = isDrink ? -14 : 5;
  figure.to(10, ready);
  for (int i = 0; i < 3; ++i) figure.to(18 + i * 12, bite).to(24 + i * 12, isDrink ? bite : ready);
  figure.to(62, Pose().at(0, -4).left(120, 20, 4).right(40, 60).face(0.35, 0, 1.5))
      .to(78, Pose().left(120, 20, 4).face(0.35, 0, 1.4))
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
  figure.to(8, Pose().bend(10, 6).right(118, 50, 2).face(1.1, flight.isNasty ? 14.0 : -8.0))
      .to(14, Pose().at(3, 0).bend(-12, -4).right(70, -10, 3).face(1.1, flight.isNasty ? 14.0 : -8.0, 1.3),
          QEasingCurve::InBack)
      .to(26, Pose().bend(-6, 0).right(70, 4, 3).face(1, flight.isNasty ? 14.0 : -8.0, 1.3))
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
  figure.hold(start).to(hit - 12, Pose().bend(0, -8).arms(40, 50).face(1.25, -12, 1.4));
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
    figure.to(hit, Pose().at(-3, 0).bend(-14, -12).left(90, 20, 3).right(60, 30, 3).face(0.15, 12, 1.5),
              QEasingCurve::OutBack);
    for (int i = 1; i <= 4; ++i)
      figure.to(hit + i * 8,
                Pose().bend(i % 2 ? 9.0 : -9.0, i % 2 ? 12.0 : -12.0).arms(60).face(0.2, -16, 0.7));
    burst(figure, hit, {25, 36}, kYellow, star(0, 0, 4), 9);
    Sketch stars;
    for (int i = 0; i < 4; ++i) stars.solid(kYellow, star(i * 12 - 18, std::abs(i - 1.5) * -3, 3.4));
    figure.show(hit + 8, stars, {.x = 25, .y = 2})
        .to(hit + 20, {.rotation = 14})
        .to(hit + 32, {.rotation = -14})
        .hide(hit + 40);
  } else {
    figure.to(hit + 6, Pose().at(0, -8).arms(128, 4, 3).face(0.35, 0, 1.6), QEasingCurve::OutBack);
    const int last = std::max(hit + 34, flight.frames - 20);
    for (int i = 1; hit + 6 + i * 7 <= last; ++i)
      figure.to(
          hit + 6 + i * 7,
          Pose().at(0, i % 2 ? 0.0 : -7.0).bend(i % 2 ? 5.0 : -5.0, 0).arms(128, 4, 3).face(0.35, 0, 1.6));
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
  figure.to(10, Pose().bend(0, -12).arms(30).face(1.3, 0, 1.3));
  for (int i = 0; i < 12; ++i)
    figure.to(12 + i * 2, Pose()
                              .at(i % 2 ? 2.0 : -2.0, -3)
                              .left(90, i % 2 ? 30.0 : -10.0, 3)
                              .right(90, i % 2 ? -10.0 : 30.0, 3)
                              .face(1.3, -18, 1.7));
  figure.to(46, Pose().bend(4, 8).arms(20).face(0.3, 0, 0.7)).to(62, {});
  puff(figure, 40, {25, 10}, 7, kStone);
  return figure;
}

// Ends as the new figure alone, which is also what others show of it.
Acting transform(const ClipNode& into) {
  Acting figure;
  figure.to(10, Pose().bend(0, -6).arms(60, 40).face(1.3, -14, 1.4));
  for (int i = 0; i < 5; ++i)
    figure.to(12 + i * 2, Pose().at(i % 2 ? 2.5 : -2.5, 0).arms(70).face(1.3, 0, 1.5));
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
  Acting figure(rises ? Pose().at(0, 4).bend(14, 18).face(0.1) : Pose());
  shadow(figure);
  figure.show(4, Sketch().glow(color, 0, 0, 64), {.x = 25, .y = 60, .order = -1})
      .to(20, {.scaleX = 1.3, .scaleY = 1.3})
      .to(60, {.alpha = 0})
      .hide(61);
  figure.to(16, Pose().at(0, 2).bend(0, 8).face(0.15))
      .to(34, Pose().at(0, -14).bend(0, -8).arms(100, 4, 3).face(0.2, 0, 1.2))
      .to(52, Pose().at(0, -10).arms(120, 4, 3).face(1.1, 0, 1.4))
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
  const Pose cheer = Pose().at(0, -8).arms(128, 4, 3).face(0.35, 0, 1.6);
  const Pose land = Pose().arms(118, 4, 3).face(0.35, 0, 1.5);
  const Pose weep = Pose().at(0, 3).bend(0, 12).arms(30, 138).face(0.15, -18, 0.8);
  const Path dots = oval(-8, 0, 2.6) | oval(0, 0, 2.6) | oval(8, 0, 2.6);
  switch (id) {
    case 1:
      return {cheer, land, 3, 8, heart(0, 0, 13), kHearts};
    case 2:
      return {Pose().bend(0, 14).right(30, 140).face(1.1, -10, 0.6),
              Pose().bend(0, -12).right(30, 140).face(1.1, -10, 0.6),
              2,
              14,
              words("?", 0, -8, 16),
              kSky};
    case 3:
      return {Pose().at(2, 0).arms(50, -90, 2).face(1, 20, 0.6),
              Pose().at(-2, 0).arms(56, -90, 2).face(1, 20, 0.6),
              6,
              4,
              around(line({{-6, -6}, {-2.4, -2.4}}, 2.4), 4, {0, 0}),
              kRed};
    case 4:
      return {Pose().at(0, -10).bend(0, -8).arms(100, 30, 3).face(1.35, -20, 1.8),
              Pose().bend(0, -6).arms(90, 40, 3).face(1.3, -20, 1.7),
              2,
              9,
              words("!", 0, -8, 16),
              kFlame};
    case 5:
      return {Pose().arms(30, 138, 3).face(0.1, 0, 0.7),
              Pose().bend(0, 6).arms(30, 138, 3).face(0.1, 0, 0.7),
              2,
              12,
              line({{-7, -7}, {7, 7}}, 3) | line({{7, -7}, {-7, 7}}, 3),
              kRed};
    case 6:
      return {weep, Pose().bend(0, 8).arms(30, 138).face(0.15, -18, 0.8), 4, 7, drop(0, 0, 9, 14), kSky};
    case 7:
      return {Pose().bend(6, -6).arms(26, -130).face(0.35, 0, 1.4),
              Pose().bend(-6, 6).arms(26, -130).face(0.35, 0, 1.4),
              3,
              10,
              heart(0, 0, 15),
              kHearts};
    case 8:
      return {Pose().arms(60, -70, 3).face(0.35, 0, 1.4),
              Pose().arms(44, -100, 3).face(0.35, 0, 1.4),
              6,
              4,
              star(0, 0, 9),
              kGold};
    case 9:
      return {Pose().at(0, -5).bend(-5, 0).left(118, 40, 2).face(1, 8, 1.4),
              Pose().left(110, 60, 2).face(1, 8, 1.4),
              4,
              7,
              star(0, 0, 9),
              kGold};
    case 10:
      return {Pose().bend(0, 10).right(30, 138).face(0.9, 6),
              Pose().at(0, -8).right(128, 4, 3).face(1.3, -14, 1.6),
              1,
              18,
              oval(0, -2, 7) | box(-3, 3, 6, 6, 1),
              kYellow};
    case 11:
      return {Pose().bend(0, -16).arms(50, -90).face(0.2, 10),
              Pose().bend(0, 16).arms(50, -90).face(0.2, 10),
              4,
              6,
              words("NO!", 0, -6, 12),
              kRed};
    case 12:
      return {Pose().at(4, 0).bend(12, 14).left(30).right(50).face(0.4, -12, 0.8),
              Pose().at(-4, 0).bend(-12, -14).left(50).right(30).face(0.4, -12, 0.8),
              2,
              11,
              around(star(0, -8, 4), 4, {0, 0}),
              kGold};
    case 13:
      return {Pose().at(0, -2).arms(70, 90, 2).face(0.6, 24, 1.7),
              Pose().at(0, 1).bend(0, 6).arms(60, 90, 2).face(0.6, 24, 1.5),
              6,
              4,
              drop(0, 0, 11, 15),
              kFlame};
    case 14:
      return {Pose().bend(6, 10).arms(40, -100).face(0.5, 12, 1.4),
              Pose().bend(6, 14).left(50, -110).right(34, -90).face(0.5, 12, 1.4),
              4,
              7,
              heart(0, 0, 11),
              kViolet};
    case 15:
      return {Pose().at(0, 3).bend(6, 16).arms(4).face(0.3, -14, 0.6),
              Pose().at(0, 4).bend(7, 18).arms(4).face(0.2, -14, 0.6),
              1,
              18,
              cloud(0, 4, 18),
              kWhite};
    case 16:
      return {Pose().bend(0, 20).arms(4).face(0.08, 0, 0.7),
              Pose().at(0, -2).bend(0, 14).arms(6).face(0.08, 0, 1.2),
              2,
              15,
              words("Z", 0, -7, 14),
              kSky};
    case 17:
    case 19:
      return {Pose().bend(0, -6).right(112, 52, 3).face(0.5, 0, 1.5),
              Pose().bend(0, -4).right(112, 16, 3).face(0.5, 0, 1.5),
              3,
              6,
              words(id == 17 ? "Hi!" : "Bye", 0, -6, 12),
              kMint};
    case 18:
      return {Pose().bend(-10, -14).arms(50, -90).face(0.15, 0, 1.9),
              Pose().at(0, -3).bend(-4, -8).arms(50, -90).face(0.15, 0, 1.6),
              5,
              4,
              words("HA!", 0, -6, 12),
              kYellow};
    case 20:
      return {Pose().bend(4, 8).left(30, -100).right(60, -60).face(0.3, 0, 1.2),
              Pose().bend(-4, -8).left(30, -80).right(60, -60).face(0.3, 0, 1.2),
              3,
              8,
              oval(-3, 5, 4, 3) | box(-0.4, -8, 1.8, 13) | box(0, -8, 6, 3, 1),
              kMint};
    case 21:
      return {Pose().at(3, 0).bend(8, 12).right(40, 120, 2).face(0.35, 0, 1.3),
              Pose().at(-3, 0).bend(-8, -8).right(40, 138, 2).face(0.2, 0, 0.6),
              2,
              13,
              oval(-3, 2, 3) | oval(4, -2, 4) | oval(2, 6, 2),
              kMint};
    case 22:
      return {Pose().bend(-4, 0).arms(44, 60, 3).face(1, -10, 0.7),
              Pose().bend(-4, 6).arms(50, 66, 3).face(1, -10, 0.7),
              1,
              15,
              dots,
              kWhite};
    case 23:
      return {Pose().at(0, -4).bend(-4, 0).left(60, 100, 4).face(0.5, 0, 1.5),
              Pose().left(56, 96, 4).face(0.5, 0, 1.5),
              2,
              9,
              star(0, 0, 9),
              kGold};
    case 24:
      return {Pose().bend(0, 4).arms(6).face(0.5, 0, 0.4),
              Pose().bend(0, 6).arms(6).face(0.1, 0, 0.4),
              2,
              10,
              dots,
              kWhite};
    case 25:
      return {Pose().bend(8, 14).arms(30, -120).face(0.5, 18, 1.3),
              Pose().bend(6, 10).left(36, -110).right(24, -130).face(0.5, 18, 1.5),
              4,
              6,
              crescent(0, 0, 8),
              kViolet};
    case 33:
      return {Pose().bend(24, 12).arms(60, -100).face(0.1, 0, 1.3),
              Pose().arms(60, -100).face(0.4, 0, 1.4),
              2,
              12,
              box(-6, -8, 12, 16, 1),
              kRed};
    default:
      return {Pose().at(0, -14).bend(-8, 0).left(40, -110, 2).right(128, 4, 2).face(1, 10, 1.5),
              Pose().bend(-6, 0).left(40, -110, 2).right(128, 4, 2).face(1, 10, 1.4),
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
