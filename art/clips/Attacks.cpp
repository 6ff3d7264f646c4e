// What the roles do to a figure, in step with the sounds of each motion.
#include "art/clips/Motions.h"
#include "art/clips/Recipes.h"

using namespace palette;
using namespace body;
using namespace motions;

namespace {

enum Outcome { Dies, Lives, Turns };

struct Deed {
  int motion;
  int by;   // the role; 0: all voters, 15: a stray bullet
  int hit;  // frames
  Outcome outcome;
  int falls;        // when it dies
  int shots, at;    // that an agent fires in return
  bool isShielded;  // by an agent
  int frames;
};

const Deed kDeeds[] = {
    {101, 0, 22, Dies, 48, 0, 0, false, 84},      {301, 1, 29, Dies, 65, 0, 0, false, 100},
    {401, 4, 14, Dies, 16, 0, 0, false, 60},      {501, 3, 16, Lives, 0, 0, 0, false, 91},
    {502, 3, 14, Lives, 0, 0, 0, false, 56},      {503, 3, 14, Dies, 93, 0, 0, false, 126},
    {505, 6, 188, Dies, 190, 0, 0, false, 242},   {601, 15, 73, Dies, 93, 0, 0, false, 122},
    {602, 8, 14, Dies, 36, 1, 25, false, 72},     {603, 8, 14, Dies, 44, 3, 25, false, 78},
    {604, 15, 114, Dies, 132, 0, 0, false, 162},  {605, 9, 14, Dies, 78, 1, 73, false, 108},
    {606, 9, 14, Dies, 84, 3, 67, false, 112},    {607, 15, 73, Dies, 93, 0, 0, false, 122},
    {608, 4, 14, Dies, 34, 1, 24, false, 66},     {609, 4, 14, Dies, 40, 3, 24, false, 70},
    {610, 15, 173, Dies, 193, 0, 0, false, 222},  {611, 6, 103, Dies, 134, 1, 127, false, 166},
    {612, 6, 103, Dies, 142, 3, 127, false, 172}, {613, 15, 73, Dies, 93, 0, 0, false, 122},
    {614, 7, 14, Dies, 43, 1, 30, false, 74},     {615, 7, 14, Dies, 43, 3, 25, false, 74},
    {616, 15, 98, Dies, 117, 0, 0, false, 146},   {617, 1, 46, Dies, 82, 1, 52, false, 112},
    {618, 1, 46, Dies, 82, 3, 52, false, 112},    {619, 15, 123, Dies, 143, 0, 0, false, 172},
    {620, 3, 15, Dies, 83, 1, 73, false, 112},    {621, 3, 15, Dies, 93, 3, 73, false, 122},
    {622, 4, 24, Lives, 0, 0, 0, true, 74},       {623, 7, 14, Lives, 0, 0, 0, true, 68},
    {624, 1, 51, Lives, 0, 0, 0, true, 90},       {625, 15, 72, Lives, 0, 0, 0, true, 151},
    {626, 3, 14, Lives, 0, 0, 0, true, 56},       {627, 10, 29, Lives, 0, 0, 0, true, 72},
    {628, 15, 81, Dies, 98, 0, 0, false, 128},    {629, 10, 14, Dies, 60, 1, 52, false, 92},
    {630, 10, 14, Dies, 66, 3, 52, false, 96},    {631, 11, 14, Lives, 0, 0, 0, true, 70},
    {632, 15, 81, Dies, 98, 0, 0, false, 128},    {633, 11, 14, Dies, 70, 1, 62, false, 102},
    {634, 11, 14, Dies, 76, 3, 62, false, 106},   {635, 12, 14, Lives, 0, 0, 0, true, 60},
    {636, 12, 14, Dies, 48, 1, 40, false, 80},    {637, 12, 14, Dies, 50, 3, 35, false, 82},
    {638, 13, 14, Lives, 0, 0, 0, true, 68},      {639, 13, 14, Dies, 38, 1, 30, false, 72},
    {640, 13, 14, Dies, 50, 3, 36, false, 82},    {701, 7, 14, Dies, 42, 0, 0, false, 72},
    {702, 7, 35, Dies, 76, 0, 0, false, 106},     {801, 3, 14, Dies, 125, 0, 0, false, 210},
    {802, 6, 100, Dies, 130, 0, 0, false, 162},   {803, 6, 103, Dies, 106, 0, 0, false, 157},
    {804, 6, 93, Dies, 96, 0, 0, false, 147},     {901, 8, 16, Dies, 76, 0, 0, false, 111},
    {1001, 9, 14, Turns, 0, 0, 0, false, 78},     {1002, 9, 14, Dies, 24, 0, 0, false, 60},
    {1003, 9, 37, Lives, 0, 0, 0, false, 107},    {1004, 9, 14, Turns, 0, 0, 0, false, 110},
    {1005, 9, 16, Dies, 79, 0, 0, false, 110},    {1201, 10, 14, Lives, 0, 0, 0, false, 78},
    {1202, 10, 14, Dies, 48, 0, 0, false, 84},    {1301, 11, 14, Lives, 0, 0, 0, false, 56},
    {1302, 11, 14, Dies, 60, 0, 0, false, 94},    {1401, 12, 14, Lives, 0, 0, 0, false, 60},
    {1402, 12, 14, Dies, 40, 0, 0, false, 74},    {1501, 13, 14, Lives, 0, 0, 0, false, 56},
    {1502, 13, 14, Dies, 38, 0, 0, false, 72},    {1601, 14, 14, Lives, 0, 0, 0, false, 60},
};

const Pose kScared = Pose().at(0, -2).bend(0, -5).arms(50, 60, 3).face(1.3, -16, 1.5);
const Pose kHurt = Pose().at(-3, 0).bend(-12, -12).left(90, 20, 3).right(50, 40, 3).face(0.15, 12, 1.5);
const Pose kLying = Pose().at(51, -9).turn(-88).bend(0, -4).left(50, 16).right(24, 10).face(0.1, 0, 0.7);

// The little ghost stays, so that everybody sees who is out.
void die(Acting& figure, int frame) {
  Pose bounce = kLying;
  bounce.y -= 7, bounce.tilt += 7;
  Pose reeling = kHurt;
  reeling.lean = 8, reeling.nod = 10;
  figure.to(frame, reeling)
      .to(frame + 9, kLying, QEasingCurve::InQuad)
      .to(frame + 12, bounce)
      .to(frame + 16, kLying);
  puff(figure, frame + 8, {25, 106}, 8, kStone);
  Sketch ghost;
  ghost.fill(
      faded(kInk, 0.35),
      grown(blob({{0, -17}, {11, -9}, {12, 12}, {7, 8}, {3, 13}, {-2, 8}, {-7, 13}, {-12, 9}, {-11, -9}}),
            1.2));
  ghost.fill(faded(kWhite, 0.92),
             blob({{0, -17}, {11, -9}, {12, 12}, {7, 8}, {3, 13}, {-2, 8}, {-7, 13}, {-12, 9}, {-11, -9}}));
  ghost.eyes(0, -5, 9, 2)
      .fill(faded(kRose, 0.6), both(oval(-7, 0, 2, 1.3), 0))
      .fill(kInk, oval(0, 1.4, 1.7, 2));
  ghost.solid(kGold, oval(0, -22, 8, 2.8) - oval(0, -22, 5.6, 1.3));
  figure.show(frame + 14, ghost, {.x = 25, .y = 92, .scaleX = 0.3, .scaleY = 0.3, .alpha = 0.4})
      .to(frame + 28, {.y = -36, .scaleX = 3.4, .scaleY = 3.4}, QEasingCurve::OutBack);
}

// ---- What comes at the figure. Each is seen from a little before the hit.

void gavel(Acting& figure, int hit) {
  Sketch hammer;
  hammer.solid(kWood, box(14, -3, 46, 6, 3))
      .solid(kWood, box(-12, -15, 27, 30, 4))
      .fill(kGold, box(-12, -10, 27, 3) | box(-12, 7, 27, 3));
  figure.show(hit - 14, hammer, {.x = 34, .y = -34, .rotation = 50})
      .to(hit - 5, {.y = -8, .rotation = 30})
      .to(hit, {.x = -8, .y = 34, .rotation = -56}, QEasingCurve::InCubic)
      .to(hit + 6, {.x = -6, .y = 24, .rotation = -40})
      .to(hit + 16, {.y = -20, .alpha = 0})
      .hide(hit + 17);
}

void claws(Acting& figure, int hit) {
  for (int i = 0; i < 3; ++i) {
    const Path slash = blob({{44.0 + i * 7, 24}, {30.0 + i * 5, 50}, {2.0 + i * 7, 82}, {24.0 + i * 5, 52}});
    figure.show(hit + i, Sketch().glow(faded(kRed, 0.5), 26, 52, 30).solid(kWhite, slash), {})
        .to(hit + 8 + i)
        .to(hit + 16 + i, {.alpha = 0})
        .hide(hit + 17 + i);
  }
}

void crosshair(Acting& figure, int hit) {
  Sketch sight;
  sight.fill(kRed, ring(0, 0, 16, 2) | around(line({{0, -22}, {0, -11}}, 2), 4, {0, 0}) | oval(0, 0, 1.6));
  figure.show(hit - 13, sight, {.x = 52, .y = 16, .scaleX = 1.8, .scaleY = 1.8})
      .to(hit - 7, {.x = -44, .y = 30})
      .to(hit - 2, {.x = -27, .y = 14, .scaleX = 0.55, .scaleY = 0.55})
      .to(hit + 4, {.x = -27, .y = 14, .scaleX = 0.5, .scaleY = 0.5})
      .hide(hit + 5);
}

void bullets(Acting& figure, int hit, int count) {
  for (int i = 0; i < count; ++i)
    figure
        .show(hit - 5 + i * 5,
              Sketch().glow(kLamp, 0, 0, 12).solid(kGold, box(-6, -2, 10, 4, 2) | oval(-5, 0, 2.4, 2)),
              {.x = 96, .y = 40.0 + i * 8})
        .to(hit + i * 5, {.x = -66}, QEasingCurve::Linear)
        .hide(hit + i * 5 + 1);
}

void syringe(Acting& figure, int hit) {
  Sketch needle;
  needle.solid(kSteel, line({{-30, 0}, {-14, 0}}, 1.8))
      .solid(mixed(kSky, kWhite, 0.6), box(-15, -6, 30, 12, 2))
      .fill(kMint, box(-14, -4, 18, 8, 1))
      .solid(kSteel, box(15, -2, 12, 4) | box(26, -8, 3, 16, 1));
  figure.show(hit - 13, needle, {.x = 92, .y = 34, .rotation = -14})
      .to(hit - 5, {.x = -14, .y = 4})
      .to(hit, {.x = -27, .y = 14}, QEasingCurve::InQuad)
      .to(hit + 14, {.x = -27, .y = 14})
      .to(hit + 22, {.x = 10, .alpha = 0})
      .hide(hit + 23);
}

void explosion(Acting& figure, int hit) {
  ClipNode bomb = roleSign(6);
  const int start = std::max(hit - 90, 2);
  figure.show(start, bomb, {.x = 70, .y = 66, .scaleX = 0.8, .scaleY = 0.8})
      .to(start + 16, {.x = -52, .rotation = -360}, QEasingCurve::OutQuad)
      .to(hit - 14, {.x = -52, .rotation = -350})
      .to(hit, {.x = -60, .y = -14, .scaleX = 1.6, .scaleY = 1.6, .rotation = -360}, QEasingCurve::InQuad)
      .hide(hit + 1);
  figure
      .show(hit,
            Sketch()
                .glow(kLamp, 0, 0, 90)
                .solid(kFlame, star(0, 0, 52, 11, 0.6))
                .fill(kYellow, star(0, 0, 34, 9, 0.6))
                .fill(kWhite, oval(0, 0, 13)),
            {.x = 25, .y = 62, .scaleX = 0.2, .scaleY = 0.2})
      .to(hit + 4, {.scaleX = 5.5, .scaleY = 5.5, .rotation = 20}, QEasingCurve::OutBack)
      .to(hit + 12, {.scaleX = 6, .scaleY = 6, .rotation = 40, .alpha = 0})
      .hide(hit + 13);
  for (int i = 0; i < 5; ++i)
    puff(figure, hit + 4 + i * 3, {spread(i, -8, 58), spread(i * 3, 30, 100)}, 15, i % 2 ? kStone : kIron);
}

void sack(Acting& figure, int hit, int end) {
  Sketch cloth;
  cloth
      .solid(kBread, blob({{0, -46}, {22, -34}, {30, 6}, {27, 42}, {0, 47}, {-27, 42}, {-30, 6}, {-22, -34}}))
      .solid(kWood, line({{-14, -38}, {14, -38}}, 4))
      .fill(faded(kInk, 0.25), line({{-10, -30}, {-16, 30}}, 1.6) | line({{8, -30}, {15, 32}}, 1.6))
      .fill(kWood, words("?", 0, -12, 28));
  figure.show(hit - 12, cloth, {.x = 25, .y = -70})
      .to(hit, {.y = 126}, QEasingCurve::InQuad)
      .to(hit + 6, {.x = -3, .y = 128, .rotation = -5})
      .to(hit + 12, {.x = 3, .y = 128, .rotation = 5})
      .to(hit + 18, {.x = -3, .y = 128, .rotation = -5})
      .to(end, {.y = 128})
      .to(end + 8, {.y = 60, .alpha = 0})
      .hide(end + 9);
}

void bites(Acting& figure, int hit, int count) {
  for (int i = 0; i < count; ++i) {
    const double side = i % 2 ? -1 : 1;
    figure
        .show(hit - 13 + i * 8, roleSign(9),
              {.x = 25 + side * 62 - side * 25, .y = 14.0 + i * 14, .scaleX = side, .scaleY = 1})
        .to(hit + i * 8, {.x = side * -46}, QEasingCurve::InBack)
        .to(hit + 5 + i * 8, {.x = side * -34})
        .to(hit + 10 + i * 8, {.x = side * -46}, QEasingCurve::InBack)
        .to(hit + 22 + i * 8, {.x = side * 20, .alpha = 0})
        .hide(hit + 23 + i * 8);
  }
}

void clouds(Acting& figure, int hit, int end, const QColor& color) {
  figure
      .show(hit - 13, Sketch().solid(kMoss, box(-5, -8, 10, 16, 3)).solid(kSteel, box(-3, -12, 6, 5, 1)),
            {.x = 86, .y = 20})
      .to(hit, {.x = -50, .y = 84, .rotation = -500}, QEasingCurve::Linear)
      .hide(end);
  for (int frame = hit, i = 0; frame < end - 10; frame += 3, ++i)
    puff(figure, frame, {spread(i, -8, 58), spread(i * 5, 34, 104)}, spread(i * 3, 10, 17),
         mixed(color, kWhite, i % 3 * 0.2));
}

void flames(Acting& figure, int hit, int end) {
  figure.show(hit - 12, roleSign(11), {.x = 78, .y = -14, .scaleX = 0.7, .scaleY = 0.7})
      .to(hit, {.x = -66, .y = 60, .rotation = -300}, QEasingCurve::InQuad)
      .hide(hit + 1);
  burst(figure, hit, {25, 62}, kLeaf, polygon({{-3, -3}, {4, -1}, {0, 4}}), 7);
  for (int i = 0; i < 7; ++i) {
    Sketch::Movement flame =
        figure.show(hit + 3 + i,
                    Sketch()
                        .glow(faded(kFlame, 0.7), 0, -12, 26)
                        .solid(kFlame, drop(0, -14, 16, 34))
                        .fill(kYellow, drop(0, -9, 8, 18)),
                    {.x = -6 + i * 10.4, .y = 108, .scaleX = 0.3, .scaleY = 0.3, .order = i % 2 ? 0 : -1});
    for (int frame = hit + 9 + i, flicker = 0; frame < end; frame += 5, ++flicker)
      flame.to(frame, {.scaleX = flicker % 2 ? 3.0 : 3.6,
                       .scaleY = flicker % 2 ? 4.4 : 3.2,
                       .rotation = flicker % 2 ? 6.0 : -6.0});
    flame.to(end + 8, {.scaleX = 0.2, .scaleY = 0.2}).hide(end + 9);
  }
}

void vines(Acting& figure, int hit, int end) {
  for (int i = 0; i < 4; ++i) {
    Sketch vine;
    vine.solid(kMoss, curve({{-30, 6}, {-12, -5}, {6, 5}, {29, -6}}, 4.6))
        .solid(kLeaf, leaf({-18, 0}, {-24, -12}, 7) | leaf({12, 2}, {20, 13}, 7));
    figure
        .show(hit + i * 4, vine,
              {.x = 25, .y = 98.0 - i * 17, .scaleX = 0.1, .scaleY = 0.6, .rotation = i % 2 ? 8.0 : -8.0})
        .to(hit + 8 + i * 4, {.scaleX = 10, .scaleY = 1.6}, QEasingCurve::OutBack)
        .to(end, {.scaleX = 9, .scaleY = 1.6})
        .to(end + 8, {.y = 30, .alpha = 0})
        .hide(end + 9);
  }
}

void whirlwind(Acting& figure, int hit, int end) {
  for (int i = 0; i < 6; ++i) {
    Sketch::Movement gust =
        figure.show(hit - 10 + i,
                    Sketch().solid(mixed(kMist, kViolet, i * 0.15),
                                   oval(0, 0, 15.0 + i * 5, 5) - oval(0, -1.6, 12.0 + i * 5, 2.6)),
                    {.x = 25, .y = 104.0 - i * 17, .alpha = 0.85, .order = i % 2 ? 0 : -1});
    for (int frame = hit - 4 + i, turn = 0; frame < end; frame += 4, ++turn)
      gust.to(frame, {.x = turn % 2 ? 7.0 : -7.0, .rotation = turn % 2 ? 6.0 : -6.0, .alpha = 0.85});
    gust.to(end + 8, {.y = -40, .alpha = 0}).hide(end + 9);
  }
}

void come(Acting& figure, const Deed& deed) {
  const int end = deed.outcome == Dies ? deed.falls : deed.frames - 24;
  switch (deed.by) {
    case 0:
      return gavel(figure, deed.hit);
    case 1:
      figure.show(deed.hit - 14, roleSign(1), {.x = 70, .y = 0})
          .to(deed.hit - 3, {.x = -48, .y = 14, .scaleX = 1.2, .scaleY = 1.2}, QEasingCurve::InQuad)
          .to(deed.hit + 8, {.x = -80, .alpha = 0})
          .hide(deed.hit + 9);
      return claws(figure, deed.hit);
    case 3:
      return syringe(figure, deed.hit);
    case 4:
      crosshair(figure, deed.hit);
      return bullets(figure, deed.hit, 1);
    case 6:
      return explosion(figure, deed.hit);
    case 7:
      figure.show(deed.hit - 13, roleSign(7), {.x = 66, .y = 8, .scaleX = 0.8, .scaleY = 0.8})
          .to(deed.hit - 5, {.y = -4})
          .to(deed.hit + 14)
          .hide(deed.hit + 15);
      return bullets(figure, deed.hit, 3);
    case 8:
      return sack(figure, deed.hit, end - 6);
    case 9:
      return bites(figure, deed.hit, deed.motion == 1005 ? 3 : 1);
    case 10:
      return clouds(figure, deed.hit, end, kStone);
    case 11:
      return flames(figure, deed.hit, end);
    case 12:
      return vines(figure, deed.hit, end);
    case 13:
      return whirlwind(figure, deed.hit, end);
    case 14:
      figure.show(2, roleSign(14), {.x = 0, .y = -70})
          .to(deed.hit, {.y = 22}, QEasingCurve::OutBounce)
          .to(end)
          .to(end + 8, {.y = -30, .alpha = 0})
          .hide(end + 9);
      return burst(figure, deed.hit, {25, -20}, kRose, star(0, 0, 4), 10);
    default:
      return bullets(figure, deed.hit, 1);
  }
}

void shield(Acting& figure, const Deed& deed) {
  figure.show(deed.hit - 8, Sketch().glow(faded(kSky, 0.8), 25, 24, 34), {}).hide(deed.hit + 30);
  figure.show(deed.hit - 8, roleSign(5), {.x = -12, .y = 24, .scaleX = 0.2, .scaleY = 0.2})
      .to(deed.hit - 1, {.scaleX = 7.4, .scaleY = 7.4}, QEasingCurve::OutBack)
      .to(deed.hit + 3, {.x = -4, .scaleX = 7, .scaleY = 7, .rotation = -6})
      .to(deed.hit + 8, {.scaleX = 7.4, .scaleY = 7.4})
      .to(deed.frames - 26, {.scaleX = 7.4, .scaleY = 7.4})
      .to(deed.frames - 16, {.y = -20, .scaleX = 7.4, .scaleY = 7.4, .alpha = 0})
      .hide(deed.frames - 15);
  burst(figure, deed.hit, {44, 48}, kYellow, star(0, 0, 4), 8);
}

// An agent fires before he falls.
void fireBack(Acting& figure, const Deed& deed) {
  for (int i = 0; i < deed.shots; ++i) {
    const int frame = deed.at + i * 4;
    figure.to(frame, Pose().bend(-4, 0).left(10).right(84.0 + i * 6, 4, 2).face(0.8, 16))
        .to(frame + 2, Pose().bend(-8, 0).left(10).right(100.0 + i * 6, 4, 2).face(0.4, 16));
    figure
        .show(frame, Sketch().glow(kLamp, 0, 0, 22).solid(kYellow, star(0, 0, 10, 8, 0.4)),
              {.x = 56, .y = 50.0 - i * 5})
        .hide(frame + 3);
  }
}

}  // namespace

bool motions::attack(Acting& figure, int motion) {
  if (motion == 504) {  // up again
    figure = Acting(kLying);
    shadow(figure);
    figure.to(12, kLying)
        .to(26, Pose().at(0, -12).turn(0).arms(80).face(0.2))
        .to(34, Pose().at(0, 0).face(1.2, 0, 1.4), QEasingCurve::InQuad)
        .to(42, Pose().at(0, -6).arms(128, 4, 3).face(0.4, 0, 1.6))
        .to(56, {});
    burst(figure, 24, {25, 60}, kMint, box(-1.2, -4, 2.4, 8) | box(-4, -1.2, 8, 2.4), 9);
    return true;
  }
  const Deed* const deed = std::ranges::find(kDeeds, motion, &Deed::motion);
  if (deed == std::end(kDeeds)) return false;

  shadow(figure);
  if (deed->hit > 30) figure.to(8, Pose().bend(0, -8).face(1.1)).to(20, Pose().bend(0, 8).face(1.1));
  figure.to(deed->hit - 3, kScared);
  come(figure, *deed);
  if (deed->isShielded) {
    shield(figure, *deed);
    figure.to(deed->hit + 12, Pose().arms(24).face(1.2, 0, 1.3))
        .to(deed->hit + 22, Pose().left(60, 100, 4).face(0.5, 0, 1.5))
        .hold(deed->frames - 12)
        .to(deed->frames, {});
    return true;
  }
  figure.to(deed->hit + 2, kHurt, QEasingCurve::OutBack);
  const int end = deed->shots ? deed->at - 2 : deed->outcome == Dies ? deed->falls - 3 : deed->frames - 24;
  for (int frame = deed->hit + 8, i = 0; frame < end; frame += 6, ++i) {
    Pose reeling = kHurt;
    reeling.x = i % 2 ? -3 : 3, reeling.lean = i % 2 ? -8 : 6, reeling.nod = i % 2 ? -10 : 8,
    reeling.mouth = i % 2 ? 1.5 : 1;
    figure.to(frame, reeling);
  }
  fireBack(figure, *deed);
  if (deed->outcome == Dies) {
    die(figure, deed->falls);
    figure.hold(deed->frames);
  } else if (deed->outcome == Turns) {
    puff(figure, end, {25, 60}, 26, kMint);
    figure.to(end + 4, Pose().bend(6, 16).arms(84, 22, 3).face(0.6, -14, 1.6)).hold(deed->frames);
  } else {
    figure.to(deed->frames, {});
  }
  return true;
}
