// What players give to each other, and throw at each other.
#include "art/clips/Motions.h"

using namespace body;
using namespace motions;

namespace {

// "holds 25,62 0.62": where the middle of a present is that the figure was given, and how large.
void hold(Acting& figure, const Cue& cue) {
  // The cue's values are counted from 0: the place, the size, and a turn that may be left out.
  const QPointF place = cue.point(0);
  const double size = cue.number(1, 0.62);
  figure.give(cue.from,
              {.x = place.x(), .y = place.y(), .scaleX = size, .scaleY = size, .rotation = cue.number(2, 0)});
}

// Leaves the right hand, and the picture.
void fly(Acting& figure, const Cue& cue) {
  const double size = cue.number(0, 0.6);
  figure.show(cue.from, Bone::Ground, drawn(cue.thing), {.x = 52, .y = 44}, {.scaleX = size, .scaleY = size})
      .to(cue.from + 11,
          {.x = 58, .y = -52, .scaleX = size * 1.5, .scaleY = size * 1.5, .rotation = 140, .alpha = 0},
          QEasingCurve::OutQuad)
      .hide(cue.from + 12);
}

// "hits 5_1 3 0.7": so many come from the right, bounce off and fall.
void hit(Acting& figure, const Cue& cue) {
  // The cue marks the first impact, not the start: a present sets out 9 frames before it hits, and
  // the next one hits 4 frames later.
  const int times = int(cue.number(0, 1));
  const double size = cue.number(1, 0.8);
  for (int i = 0; i < times; ++i) {
    const int frame = cue.from + i * 4;
    // Several are spread evenly from 30 to 64, three of them at 30, 47 and 64. A single one needs
    // its own height, since times - 1 would divide by zero.
    const double at = times == 1 ? 40 : 30 + i * 34.0 / (times - 1);
    // The poses count from the place given first: 108 - 72 and at - 34 + 34 lead to 36,at, where
    // the spark goes off. The fall ends at at - 34 + 118 - at = 84, the same depth for every
    // height.
    figure
        .show(frame - 9, Bone::Ground, drawn(cue.thing), {.x = 108, .y = at - 34},
              {.scaleX = size, .scaleY = size, .rotation = -20})
        .to(frame,
            {.x = -72, .y = 34, .scaleX = size, .scaleY = size, .rotation = times > 1 ? -380.0 : -40.0},
            QEasingCurve::Linear)
        .to(frame + 7, {.x = -52, .y = 12, .scaleX = size, .scaleY = size, .rotation = 130},
            QEasingCurve::OutQuad)
        .to(frame + 15,
            {.x = -42, .y = 118 - at, .scaleX = size, .scaleY = size, .rotation = 260, .alpha = 0},
            QEasingCurve::InQuad)
        .hide(frame + 16);
    figure.show(frame, Bone::Ground, drawn("big spark"), {.x = 36, .y = at}, {.scaleX = 0.4, .scaleY = 0.4})
        .to(frame + 3, {.scaleX = 1.2, .scaleY = 1.2, .rotation = 20}, QEasingCurve::OutQuad)
        .to(frame + 6, {.scaleX = 1.3, .scaleY = 1.3, .rotation = 30, .alpha = 0})
        .hide(frame + 7);
  }
}

// "lands 7_36 58,88 0.8": comes down from above, stays for a while and fades.
void land(Acting& figure, const Cue& cue) {
  // It touches down on cue.from, after 12 frames of falling, then is squashed, hops and settles by
  // cue.from + 11. The fading starts 8 frames before the end, so a cue needs at least 19 frames to
  // keep the steps in order.
  const QPointF at = cue.point(0, {25, -6});
  const double size = cue.number(1, 0.8);
  figure
      .show(cue.from - 12, Bone::Ground, drawn(cue.thing), {.x = at.x(), .y = at.y()},
            {.y = -120, .scaleX = size, .scaleY = size, .alpha = 0})
      .to(cue.from - 9, {.y = -100, .scaleX = size, .scaleY = size})
      .to(cue.from, {.scaleX = size, .scaleY = size}, QEasingCurve::InQuad)
      .to(cue.from + 3, {.y = 2, .scaleX = size * 1.12, .scaleY = size * 0.86})
      .to(cue.from + 7, {.y = -7, .scaleX = size * 0.95, .scaleY = size * 1.06})
      .to(cue.from + 11, {.scaleX = size, .scaleY = size})
      .to(cue.until - 8, {.scaleX = size, .scaleY = size})
      .to(cue.until, {.y = -16, .scaleX = size, .scaleY = size, .alpha = 0})
      .hide(cue.until + 1);
}

// A beam from the right, as long as it is fired.
void beam(Acting& figure, const Cue& cue) {
  // Kept in a variable because the number of steps depends on the cue: the beam opens within 4
  // frames, then its thickness changes between 0.9 and 1.6 every second frame. A short cue goes
  // straight from opening to closing.
  Sketch::Movement ray = figure.show(cue.from, Bone::Ground, drawn("ray"), {.x = 76, .y = 46, .rotation = -9},
                                     {.x = 30, .scaleX = 0.3});
  ray.to(cue.from + 4, {.scaleX = 2.6, .scaleY = 1.5}, QEasingCurve::OutQuad);
  for (int frame = cue.from + 6, i = 0; frame < cue.until - 4; frame += 2, ++i)
    ray.to(frame, {.scaleX = 2.6, .scaleY = i % 2 ? 1.6 : 0.9});
  ray.to(cue.until, {.scaleX = 2.6, .scaleY = 0.1, .alpha = 0}).hide(cue.until + 1);
}

// "bangs 25,100 9 26": flashes here and there around a place.
void bang(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0, {25, 100});
  const int times = int(cue.number(1, 8));
  const double wide = cue.number(2, 26), size = cue.number(3, 1);
  for (int i = 0; i < times; ++i) {
    // Shares the starts out over the cue: 8 flashes in 20 frames begin at 0, 2, 5, 7 and so on up
    // to 17. A flash takes 5 frames however short the cue is, so the last one here ends at 22.
    const int frame = cue.from + i * (cue.until - cue.from) / times;
    // The heights lean upwards: a width of 26 reaches 15.6 above the place but only 7.8 below it.
    // The factor 5 keeps the height from following the sideways step.
    const double x = at.x() + spread(i, -wide, wide), y = at.y() + spread(i * 5, -wide * 0.6, wide * 0.3);
    figure
        .show(frame, Bone::Ground, drawn("bang"), {.x = x, .y = y},
              {.scaleX = 0.3 * size, .scaleY = 0.3 * size})
        .to(frame + 3, {.scaleX = 1.2 * size, .scaleY = 1.2 * size, .rotation = 20}, QEasingCurve::OutQuad)
        .hide(frame + 5);
    if (i % 2) puff(figure, frame + 2, {x, y - 4}, 0.6 * size);
  }
}

const Effect kPresents[] = {{"holds", hold}, {"flings", fly}, {"hits", hit},
                            {"lands", land}, {"beam", beam},  {"bangs", bang}};

}  // namespace

// The span only points at the table, which lasts as long as the program, so callers may keep it.
std::span<const Effect> motions::presents() { return kPresents; }
