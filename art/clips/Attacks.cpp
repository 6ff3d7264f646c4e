// What the roles do to a figure. Each is called with the frame of the hit, and is seen from a little before.
#include "art/clips/Motions.h"
#include "art/clips/Recipes.h"

using namespace body;
using namespace motions;

namespace {

// The offset puts the middle of a picture 50 units wide at the origin, so signs turn and grow
// around their middle.
Sketch sign(int role) {
  Sketch sketch;
  sketch.add("", roleSign(role), {.x = -25, .y = -25});
  return sketch;
}

// cue.from is the frame of the hit, and the keys before it are the swing. Keys count from the
// start place, not from the key before: a rotation of 50 at the start and -50 at the hit leaves
// the hammer unturned. A field left out of a key therefore returns to its start value. InCubic
// makes the blow fastest as it lands, and the sparks start on the same frame.
void hammer(Acting& figure, const Cue& cue) {
  figure.show(cue.from - 14, Bone::Ground, drawn("hammer"), {.x = 36, .y = -36, .rotation = 50}, {.alpha = 0})
      .to(cue.from - 10, {.y = -4, .rotation = 6})
      .to(cue.from - 4, {.x = 4, .y = -10, .rotation = 34})
      .to(cue.from, {.x = -8, .y = 30, .rotation = -50}, QEasingCurve::InCubic)
      .to(cue.from + 1, {.x = -9, .y = 70, .rotation = -56})
      .to(cue.from + 5, {.x = -6, .y = 14, .rotation = -38}, QEasingCurve::OutQuad)
      .to(cue.from + 13, {.y = -16, .alpha = 0})
      .hide(cue.from + 14);
  burst(figure, cue.from, {25, 14}, "spark", 8, 34);
}

void wolf(Acting& figure, const Cue& cue) {
  figure
      .show(cue.from - 13, Bone::Ground, sign(1), {.x = 84, .y = 22},
            {.x = 16, .y = -8, .scaleX = 0.7, .scaleY = 0.7, .alpha = 0})
      .to(cue.from - 5, {.scaleX = 1.1, .scaleY = 1.1}, QEasingCurve::OutBack)
      .to(cue.from - 2, {.x = 8, .scaleX = 1.1, .scaleY = 1.1})
      .to(cue.from + 3, {.x = -26, .y = 8, .scaleX = 1.35, .scaleY = 1.35}, QEasingCurve::InQuad)
      .to(cue.from + 12, {.x = -10, .y = -4, .scaleX = 1.1, .scaleY = 1.1, .alpha = 0})
      .hide(cue.from + 13);
  // The claw marks come one frame after another, the last on the hit itself. A key without a
  // place, as in to(frame + 7), holds the mark still until it fades.
  int late = 0;
  for (const char* mark : {"first claw mark", "second claw mark", "third claw mark"}) {
    const int frame = cue.from - 2 + late++;
    figure.show(frame, Bone::Ground, drawn(mark)).to(frame + 7).to(frame + 13, {.alpha = 0}).hide(frame + 14);
  }
}

// The sight swings past its target and comes back: 58 - 44 = 14, then 58 - 33 = 25 across. The
// later keys repeat x and y, or the sight would slide back to where it started.
void aim(Acting& figure, const Cue& cue) {
  figure
      .show(cue.from - 13, Bone::Ground, drawn("sight"), {.x = 58, .y = 14},
            {.scaleX = 1.9, .scaleY = 1.9, .alpha = 0})
      .to(cue.from - 8, {.x = -44, .y = 34, .scaleX = 1.4, .scaleY = 1.4})
      .to(cue.from - 3, {.x = -33, .y = 14, .scaleX = 0.8, .scaleY = 0.8})
      .to(cue.from + 3, {.x = -33, .y = 14, .scaleX = 0.7, .scaleY = 0.7})
      .to(cue.from + 8, {.x = -33, .y = 14, .scaleX = 0.9, .scaleY = 0.9, .alpha = 0})
      .hide(cue.from + 9);
}

// "shot 3": bullets from the right. Height and way tell whether they hit.
void shoot(Acting& figure, const Cue& cue) {
  const int times = int(cue.number(0, 1));
  for (int i = 0; i < times; ++i) {
    // Shots are 5 frames apart and a bullet flies for 5, so the next one sets out as the last
    // arrives. Three of them come in at heights 34, 43 and 52.
    const int frame = cue.from + i * 5;
    const double y = 34.0 + i * 9;
    // 104 - 70 = 34 is where the bullet ends, next to the bang at 33. The bang appears on the
    // bullet's last frame, so change both places and both times together.
    figure.show(frame - 5, Bone::Ground, drawn("bullet"), {.x = 104, .y = y})
        .to(frame, {.x = -70}, QEasingCurve::Linear)
        .hide(frame + 1);
    figure.show(frame, Bone::Ground, drawn("bang"), {.x = 33, .y = y}, {.scaleX = 0.5, .scaleY = 0.5})
        .to(frame + 3, {.scaleX = 1.3, .scaleY = 1.3, .rotation = 20})
        .to(frame + 5, {.scaleX = 1.4, .scaleY = 1.4, .alpha = 0})
        .hide(frame + 6);
  }
}

// Flies from 110 to -60 at an even pace and passes x = 25 halfway, between cue.from and the frame
// after it. A figure that ducks has to be down by then.
void miss(Acting& figure, const Cue& cue) {
  figure.show(cue.from - 4, Bone::Ground, drawn("bullet"), {.x = 110, .y = 10})
      .to(cue.from + 5, {.x = -170, .y = -4}, QEasingCurve::Linear)
      .hide(cue.from + 6);
}

// The needle draws back from -18 to -12 before it goes in on the hit. The key at cue.from + 13
// repeats that place to keep it there.
void inject(Acting& figure, const Cue& cue) {
  figure
      .show(cue.from - 13, Bone::Ground, drawn("syringe"), {.x = 100, .y = 50, .rotation = -12},
            {.x = 20, .alpha = 0})
      .to(cue.from - 6, {.x = -18, .y = 4})
      .to(cue.from - 3, {.x = -12, .y = 3})
      .to(cue.from, {.x = -34, .y = 8}, QEasingCurve::InQuad)
      .to(cue.from + 13, {.x = -34, .y = 8})
      .to(cue.from + 20, {.x = 4, .alpha = 0})
      .hide(cue.from + 21);
}

// Rolls in and burns down until it explodes.
void bomb(Acting& figure, const Cue& cue) {
  // show puts a hidden key on the frame before at the latest, so starting at 2 leaves frame 1 for
  // it. An early hit shortens the burning, not the rolling in.
  const int start = std::max(cue.from - 60, 2);
  Sketch::Movement ball = figure.show(start, Bone::Ground, sign(6),
                                      {.x = 104, .y = 94, .scaleX = 0.7, .scaleY = 0.7}, {.alpha = 0});
  ball.to(start + 3).to(start + 16, {.x = -52, .rotation = -360}, QEasingCurve::OutQuad);
  // For a hit at 100 the bomb starts at 40 and pulses from 60 to 90. Its swellings grow from 1.1 +
  // 20 * 0.004 = 1.18 to 1.3, with 1.0 in between. The rotation stays at -360 in these keys, since
  // leaving it out would roll the bomb back.
  for (int frame = start + 20, i = 0; frame < cue.from - 6; frame += 5, ++i) {
    const double size = i % 2 ? 1.0 : 1.1 + (frame - start) * 0.004;
    ball.to(frame, {.x = -52, .scaleX = size, .scaleY = size, .rotation = -360});
  }
  ball.to(cue.from, {.x = -52, .scaleX = 1.7, .scaleY = 1.7, .rotation = -360}, QEasingCurve::InQuad)
      .hide(cue.from + 1);
}

// Held over the head, until it explodes.
void lift(Acting& figure, const Cue& cue) {
  // Here cue.from is when the bomb appears and cue.until when it bursts. It hangs on the neck, so
  // it follows when the figure leans or nods.
  Sketch::Movement ball =
      figure.show(cue.from, Bone::Neck, sign(6), {.x = 25, .y = -17}, {.scaleX = 0.2, .scaleY = 0.2});
  ball.to(cue.from + 6, {}, QEasingCurve::OutBack);
  // Ending before cue.until - 4 leaves at least 5 frames for the last swelling.
  for (int frame = cue.from + 12, i = 0; frame < cue.until - 4; frame += 6, ++i)
    ball.to(frame,
            {.scaleX = i % 2 ? 1.0 : 1.1, .scaleY = i % 2 ? 1.0 : 1.1, .rotation = i % 2 ? 6.0 : -6.0});
  ball.to(cue.until, {.scaleX = 1.6, .scaleY = 1.6}, QEasingCurve::InQuad).hide(cue.until + 1);
}

// The dead one's bomb rolls out of his hand, for others.
void roll(Acting& figure, const Cue& cue) {
  // Drops 12 units to the ground in 5 frames, then rolls to the right. The fading key goes on
  // moving and turning, so the bomb doesn't stop before it is gone.
  figure
      .show(cue.from, Bone::Ground, sign(6), {.x = 40, .y = 98, .scaleX = 0.5, .scaleY = 0.5},
            {.y = -12, .scaleX = 0.4, .scaleY = 0.4})
      .to(cue.from + 5, {.x = 4}, QEasingCurve::InQuad)
      .to(cue.from + 44, {.x = 44, .rotation = 400}, QEasingCurve::OutQuad)
      .to(cue.from + 58, {.x = 52, .rotation = 460, .alpha = 0})
      .hide(cue.from + 59);
}

void explode(Acting& figure, const Cue& cue) {
  figure.show(cue.from, Bone::Ground, drawn("blast"), {.x = 25, .y = 66}, {.scaleX = 0.3, .scaleY = 0.3})
      .to(cue.from + 4, {.scaleX = 1.3, .scaleY = 1.3, .rotation = 16}, QEasingCurve::OutBack)
      .to(cue.from + 12, {.scaleX = 1.45, .scaleY = 1.45, .rotation = 30, .alpha = 0})
      .hide(cue.from + 13);
  // The puffs start 3 frames apart, from cue.from + 4 to cue.from + 19, so smoke still rises after
  // the blast is hidden at 13. Multiplying i by 1, 3 and 7 gives across, height and size different
  // rows of numbers.
  for (int i = 0; i < 6; ++i)
    puff(figure, cue.from + 4 + i * 3, {spread(i, -14, 64), spread(i * 3, 34, 102)}, spread(i * 7, 1.3, 2),
         i % 2 ? "smoke" : "dark smoke");
}

// Falls over the whole figure, which struggles inside.
void sack(Acting& figure, const Cue& cue) {
  Sketch::Movement cloth = figure.show(cue.from - 9, Bone::Ground, drawn("sack"), {.x = 25, .y = 50},
                                       {.y = -140, .scaleX = 1.3, .scaleY = 1.35, .alpha = 0});
  cloth.to(cue.from - 6, {.y = -110, .scaleX = 1.3, .scaleY = 1.35})
      .to(cue.from, {.y = -4, .scaleX = 1.36, .scaleY = 1.24}, QEasingCurve::InQuad);
  // Swaps between wide and low and narrow and tall every 4 frames, tilting to the other side as it
  // does. The loop stops 8 frames early to leave time for pulling the sack off.
  for (int frame = cue.from + 5, i = 0; frame < cue.until - 8; frame += 4, ++i)
    cloth.to(frame, {.x = i % 2 ? 3.0 : -3.0,
                     .y = i % 2 ? -6.0 : -3.0,
                     .scaleX = i % 2 ? 1.38 : 1.28,
                     .scaleY = i % 2 ? 1.25 : 1.32,
                     .rotation = i % 2 ? 5.0 : -5.0});
  cloth.to(cue.until, {.y = -80, .scaleX = 1.2, .scaleY = 1.3, .alpha = 0}, QEasingCurve::InQuad)
      .hide(cue.until + 1);
}

// "bite 3": zombies from both sides in turn, who snap.
void bite(Acting& figure, const Cue& cue) {
  const int times = int(cue.number(0, 1));
  for (int i = 0; i < times; ++i) {
    // A zombie is there from 11 frames before its bite until 18 after it, so at 9 frames apart
    // several are seen at once. Even ones come from the right, with the picture mirrored.
    const int frame = cue.from + i * 9;
    const double side = i % 2 ? -1 : 1;
    for (const bool isJaw : {true, false}) {
      // Head and jaw are two pictures that move against each other. At 1.4 the jaw is 11.2 down
      // and the head 8.4 up, a gap of 19.6. At -0.1 they overlap by 1.4, which is the snap, and it
      // happens on the hit and again 7 frames later.
      const double open = isJaw ? 8 : -6;
      figure
          .show(frame - 11, Bone::Ground, drawn(isJaw ? "jaw" : "zombie"),
                {.x = 25 + side * 17, .y = 50.0 + i % 3 * 9, .scaleX = -side},
                {.x = side * 60, .rotation = side * 8, .alpha = 0})
          .to(frame - 7, {.x = side * 26, .y = open * 0.4, .rotation = side * 6})
          .to(frame - 2, {.x = side * 6, .y = open * 1.4, .rotation = side * (isJaw ? -10 : 14)})
          .to(frame, {.y = open * -0.1}, QEasingCurve::InQuad)
          .to(frame + 4, {.y = open * 0.5})
          .to(frame + 7, {.y = open * -0.1})
          .to(frame + 12, {.x = side * 12, .y = open * 0.3})
          .to(frame + 18, {.x = side * 44, .y = open * 0.3, .alpha = 0})
          .hide(frame + 19);
    }
  }
}

// A can that hisses until the air is full of smoke.
void gas(Acting& figure, const Cue& cue) {
  // Lands at cue.from + 7 after a small hop. The key at cue.until - 8 repeats the resting place,
  // or the can would fade from the moment it lands.
  figure.show(cue.from - 12, Bone::Ground, drawn("can"), {.x = 98, .y = 20})
      .to(cue.from - 2, {.x = -56, .y = 82, .rotation = -450}, QEasingCurve::InQuad)
      .to(cue.from + 3, {.x = -62, .y = 78, .rotation = -480})
      .to(cue.from + 7, {.x = -66, .y = 83, .rotation = -450})
      .to(cue.until - 8, {.x = -66, .y = 83, .rotation = -450})
      .to(cue.until, {.x = -66, .y = 83, .rotation = -450, .alpha = 0})
      .hide(cue.until + 1);
  // The last puff starts more than 14 frames before the end. Every third one, beginning with the
  // first, is steam.
  for (int frame = cue.from, i = 0; frame < cue.until - 14; frame += 4, ++i)
    puff(figure, frame, {spread(i, -12, 62), spread(i * 5, 40, 104)}, spread(i * 3, 1, 1.7),
         i % 3 ? "smoke" : "steam");
}

void bottle(Acting& figure, const Cue& cue) {
  figure.show(cue.from - 11, Bone::Ground, drawn("bottle"), {.x = 92, .y = 4}, {.alpha = 0})
      .to(cue.from - 8, {.x = -18, .y = 6, .rotation = -90})
      .to(cue.from, {.x = -58, .y = 60, .rotation = -400}, QEasingCurve::InQuad)
      .hide(cue.from + 1);
  // The shards start where the bottle ends: 92 - 58 = 34 across and 4 + 60 = 64 down.
  burst(figure, cue.from, {34, 64}, "shard", 9, 32);
}

void burn(Acting& figure, const Cue& cue) {
  for (int i = 0; i < 7; ++i) {
    const double size = i % 2 ? 1 : 1.35;
    // Seven flames stand 10 units apart from -5 to 55. Even ones are larger, a little higher and
    // behind the figure, odd ones in front, so that it stands within the fire.
    Sketch::Movement flame = figure.show(
        cue.from + i % 4, Bone::Ground, drawn("fire"),
        {.x = -5 + i * 10.0, .y = i % 2 ? 112.0 : 106.0, .order = i % 2 ? order::kOver : order::kBehind},
        {.scaleX = 0.2, .scaleY = 0.2});
    // Counting flicker from i puts neighbours in opposite phases, one tall and narrow while the
    // next is short and wide.
    for (int frame = cue.from + 6 + i % 4, flicker = i; frame < cue.until - 8; frame += 5, ++flicker)
      flame.to(frame, {.scaleX = size * (flicker % 2 ? 0.9 : 1.1),
                       .scaleY = size * (flicker % 2 ? 1.35 : 0.95),
                       .rotation = flicker % 2 ? 6.0 : -6.0});
    flame.to(cue.until, {.scaleX = 0.1, .scaleY = 0.1}).hide(cue.until + 1);
  }
  for (int frame = cue.from + 8, i = 0; frame < cue.until; frame += 9, ++i)
    puff(figure, frame, {spread(i, 6, 44), spread(i * 3, -14, 14)}, 0.9, "dark smoke");
}

// Wind themselves around the figure from below.
void vines(Acting& figure, const Cue& cue) {
  for (int i = 0; i < 4; ++i) {
    const double side = i % 2 ? -1 : 1;
    // Vines start 4 frames and 13 units apart, from 100 at the bottom up to 61. side belongs in
    // each scaleX, because a key without it would flip a mirrored vine over on the way. The last
    // one is tight at cue.from + 23, so the cue has to last more than 31 frames.
    figure
        .show(cue.from + i * 4, Bone::Ground, drawn("vine"),
              {.x = 25, .y = 100.0 - i * 13, .rotation = side * -6},
              {.x = side * 16, .y = 16, .scaleX = side * 0.4, .scaleY = 0.5, .alpha = 0})
        .to(cue.from + 7 + i * 4, {.scaleX = side, .scaleY = 1}, QEasingCurve::OutBack)
        .to(cue.from + 11 + i * 4, {.scaleX = side * 0.84, .scaleY = 1.08})
        .to(cue.until - 8, {.scaleX = side * 0.84, .scaleY = 1.08})
        .to(cue.until, {.y = 24, .scaleX = side, .scaleY = 0.8, .alpha = 0})
        .hide(cue.until + 1);
  }
}

void whirl(Acting& figure, const Cue& cue) {
  for (int i = 0; i < 7; ++i) {
    // The rings widen upwards from 0.55 to 1.39, while their height goes from 106 to 16.
    const double wide = 0.55 + i * 0.14;
    for (const bool isFront : {false, true}) {  // half of each ring goes behind the figure
      // Turns the same picture upside down for the rear half, which also sits 7 units higher. As
      // with the vines, the sign has to be in each key.
      const double bow = isFront ? 1 : -1;
      Sketch::Movement gust = figure.show(cue.from - 6 + i, Bone::Ground, drawn("gust"),
                                          {.x = 25,
                                           .y = 106.0 - i * 15 - (isFront ? 0 : 7),
                                           .order = isFront ? order::kOver : order::kBehind},
                                          {.scaleX = 0.2, .scaleY = bow, .alpha = 0});
      // Both halves of a ring count turn from the same i and so sway together, while the next ring
      // sways the other way.
      for (int frame = cue.from + i, turn = i; frame < cue.until - 8; frame += 4, ++turn)
        gust.to(frame, {.x = turn % 2 ? 6.0 : -6.0,
                        .scaleX = wide * (turn % 2 ? 1.06 : 0.94),
                        .scaleY = bow,
                        .rotation = turn % 2 ? 5.0 : -5.0});
      gust.to(cue.until, {.y = -36, .scaleX = wide, .scaleY = bow, .alpha = 0}).hide(cue.until + 1);
    }
  }
}

// An agent's shield stands before the hit, and what comes bounces off.
void shield(Acting& figure, const Cue& cue) {
  figure
      .show(cue.from - 9, Bone::Ground, drawn("shield light"), {.x = 25, .y = 56},
            {.scaleX = 0.6, .scaleY = 0.6, .alpha = 0})
      .to(cue.from - 2, {}, QEasingCurve::OutBack)
      .to(cue.from + 2, {.scaleX = 1.05, .scaleY = 1.03})
      .to(cue.until - 12)
      .to(cue.until - 2, {.scaleX = 1.1, .scaleY = 1.1, .alpha = 0})
      .hide(cue.until - 1);
  // The sign is pushed from 56 to 49 just after the hit, tilts and shrinks, and is upright again
  // at cue.from + 7. Since it holds until cue.until - 12, the cue should last at least 20 frames.
  figure.show(cue.from - 9, Bone::Ground, sign(5), {.x = 56, .y = 62}, {.scaleX = 0.1, .scaleY = 0.1})
      .to(cue.from - 2, {.scaleX = 0.95, .scaleY = 0.95}, QEasingCurve::OutBack)
      .to(cue.from + 2, {.x = -7, .scaleX = 0.86, .scaleY = 0.86, .rotation = -10})
      .to(cue.from + 7, {.scaleX = 0.95, .scaleY = 0.95})
      .to(cue.until - 12, {.scaleX = 0.95, .scaleY = 0.95})
      .to(cue.until - 2, {.y = -14, .scaleX = 0.8, .scaleY = 0.8, .alpha = 0})
      .hide(cue.until - 1);
  burst(figure, cue.from, {62, 50}, "spark", 8, 26);
}

// "fires 3": the figure's own pistol, in its right hand.
void fire(Acting& figure, const Cue& cue) {
  const int times = int(cue.number(0, 1));
  // On a hand, places count from the wrist and turn with the arm. Order 215 lies between forearm
  // (210) and hand (220), so the fingers close over the grip. Three shots keep the pistol until
  // cue.from + 15.
  figure.show(cue.from - 6, Bone::HandR, drawn("pistol"), {.x = 1, .y = 5, .rotation = 90, .order = 215})
      .to(cue.from + times * 4 + 3)
      .hide(cue.from + times * 4 + 4);
  // A bang shows for 3 of the 4 frames between shots. The empty one keeps them apart.
  for (int i = 0; i < times; ++i)
    figure
        .show(cue.from + i * 4, Bone::HandR, drawn("bang"), {.x = 4, .y = 24}, {.scaleX = 0.6, .scaleY = 0.6})
        .to(cue.from + i * 4 + 2, {.scaleX = 1.3, .scaleY = 1.3, .rotation = 20})
        .hide(cue.from + i * 4 + 3);
}

void strike(Acting& figure, const Cue& cue) {
  const int times = int(cue.number(0, 3));
  const double x = cue.number(1, 25);
  // Three bolts strike at cue.from, 6 and 12 frames later. The cloud has to outlast them: it stays
  // until cue.from + 22 and fades by 30.
  figure
      .show(std::max(2, cue.from - 10), Bone::Ground, drawn("thunder cloud"), {.x = x, .y = -24},
            {.scaleX = 0.3, .scaleY = 0.3, .alpha = 0})
      .to(cue.from - 2, {}, QEasingCurve::OutBack)
      .to(cue.from + times * 6 + 4)
      .to(cue.from + times * 6 + 12, {.y = -14, .alpha = 0})
      .hide(cue.from + times * 6 + 13);
  // Bolts show for 3 frames and are gone for 3. Every other one is mirrored, so that they differ.
  for (int i = 0; i < times; ++i)
    figure
        .show(cue.from + i * 6, Bone::Ground, drawn("bolt"), {.x = x, .y = 36},
              {.scaleX = i % 2 ? -1.0 : 1.0})
        .hide(cue.from + i * 6 + 3);
}

void exposed(Acting& figure, const Cue& cue) {
  // Falls from 60 units higher and bounces to rest above the head on cue.from, so the fall itself
  // lies before the cue.
  figure
      .show(cue.from - 12, Bone::Ground, sign(14), {.x = 25, .y = -24},
            {.y = -60, .scaleX = 0.5, .scaleY = 0.5})
      .to(cue.from, {.scaleX = 0.9, .scaleY = 0.9}, QEasingCurve::OutBounce)
      .to(cue.until - 8, {.scaleX = 0.9, .scaleY = 0.9})
      .to(cue.until, {.y = -16, .scaleX = 0.9, .scaleY = 0.9, .alpha = 0})
      .hide(cue.until + 1);
}

// The words are those a cue is written with, as in "shot 3" or "bite 3", so renaming one means
// changing the motions that use it.
const Effect kAttacks[] = {{"hammer", hammer},    {"wolf", wolf},        {"aims", aim},
                           {"shot", shoot},       {"missed", miss},      {"needle", inject},
                           {"bomb", bomb},        {"lifts bomb", lift},  {"rolls away", roll},
                           {"explodes", explode}, {"sack", sack},        {"bite", bite},
                           {"gas", gas},          {"bottle", bottle},    {"burns", burn},
                           {"vines", vines},      {"whirlwind", whirl},  {"shield", shield},
                           {"fires", fire},       {"lightning", strike}, {"role sign", exposed}};

}  // namespace

// The span points into a table that lasts as long as the program, so callers may keep it.
std::span<const Effect> motions::attacks() { return kAttacks; }
