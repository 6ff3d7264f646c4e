// What stirs around awards, chests, the egg machine and the lucky wheel. The clips of the machine count from
// the middle of its top, all others from their own middle.
#include "art/clips/Sketch.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

Path spark(double radius) { return star(0, 0, radius, 4, 0.28); }

// Even rays are stronger (0.3) and odd ones fainter (0.14). Callers pass an even count, since an
// odd one would put two strong rays side by side where the circle closes. The second size given to
// ray shrinks as the count grows, so many rays don't run together.
Sketch rays(int count, double radius, const QColor& color) {
  Sketch rays;
  for (int i = 0; i < count; ++i)
    rays.fill(faded(color, i % 2 ? 0.14 : 0.3),
              turned(ray(radius * 1.12, radius * 2 / count), i * 360.0 / count));
  return rays;
}

// Sparks that fly apart from the middle between two frames and are gone after that.
void burst(Sketch& scene, int from, int to, int count, double radius, const std::vector<QColor>& colors) {
  // Colours repeat in turn, so the list must not be empty: the remainder by a size of zero is
  // undefined. Leave at least four frames between the two given ones, or the halfway key no longer
  // comes after the one at from + 1.
  for (int i = 0; i < count; ++i) {
    const QColor& color = colors[i % colors.size()];
    Sketch glint;
    glint.glow(faded(color, 0.7), 0, 0, 16).fill(color, i % 3 ? spark(13) : star(0, 0, 9));
    // An even share of the circle, in radians, shifted by up to 0.2 so that the sparks don't stand
    // like spokes. The way is likewise cut to between 65% and 100% of the radius.
    const double angle = i * 2 * M_PI / count + spread(i * 7, -0.2, 0.2);
    const double way = radius * spread(i * 11, 0.65, 1.0);
    // Keys count from the pose given to add: places are added and scales multiplied, while alpha
    // stands for itself. So 0.01 times 100 is full size, and 20 ends at a fifth of it. A spark
    // covers 80% of its way in the first half of the time and drifts through the rest while it
    // fades.
    scene.add("", glint, {.scaleX = 0.01, .scaleY = 0.01, .alpha = 0})
        .to(from, {.alpha = 0})
        .to(from + 1)
        .to((from + to) / 2,
            {.x = std::cos(angle) * way * 0.8,
             .y = std::sin(angle) * way * 0.8,
             .scaleX = 100,
             .scaleY = 100,
             .rotation = 90},
            QEasingCurve::OutQuad)
        .to(to, {.x = std::cos(angle) * way,
                 .y = std::sin(angle) * way,
                 .scaleX = 20,
                 .scaleY = 20,
                 .rotation = 180,
                 .alpha = 0});
  }
}

// A puff of stardust hides a figure for a moment; when it clears, the clothes are new.
ClipNode changeClothes() {
  constexpr int kFrames = 26;
  Sketch scene(kFrames, kFrames);
  // At alpha 0 this doesn't show. It gives the scene an area of 280 by 300 around the origin that
  // doesn't depend on where the puffs are.
  scene.fill(faded(kInk, 0), box(-140, -150, 280, 300));
  for (int i = 0; i < 14; ++i) {
    Sketch puff;
    puff.fill(i % 2 ? kMoon : kPink, oval(0, 0, 42)).fill(faded(kWhite, 0.7), oval(-10, -11, 21));
    // The puffs stand in a column from -124 down to 116.5. Steps of 18.5 are far less than their
    // radius of 42, so neighbours overlap and leave no gap for the figure to show through.
    const double x = spread(i * 7, -74, 74), y = -124 + i * 18.5;
    // Growing ends between frames 4 and 7 and fading between 20 and 23, staggered by i % 4, so the
    // cloud is thickest from 7 to 11. A change of clothes has to fall in there. The x of a key is
    // added to the start, so a puff drifts out to 1.2 and then 1.9 times its x.
    scene.add("", puff, {.x = x, .y = y, .scaleX = 0.01, .scaleY = 0.01})
        .to(4 + i % 4, {.scaleX = 125, .scaleY = 125}, QEasingCurve::OutQuad)
        .to(11, {.x = x * 0.2, .scaleX = 115, .scaleY = 115})
        .to(20 + i % 4, {.x = x * 0.9, .y = -16, .scaleX = 20, .scaleY = 20, .alpha = 0})
        .to(kFrames, {.x = x * 0.9, .alpha = 0});
  }
  // Starts while the puffs still cover the middle, so the sparks seem to come out of the cloud.
  burst(scene, 6, kFrames, 14, 135, {kYellow, kSky, kRose});
  return scene;
}

// The rim lies at y = 0, as does the lower edge of the lid, so both parts fit together when added
// without an offset.
Sketch chestBody() {
  Sketch body;
  body.outline = 3;
  body.solid(kWood, box(-140, 0, 280, 130, 16));
  for (const double y : {42.0, 86.0}) body.fill(faded(kBark, 0.5), box(-134, y, 268, 4));
  for (const double x : {-118.0, 90.0}) body.solid(kGold, box(x, -2, 28, 134, 5));
  body.solid(kGold, box(-146, -8, 292, 24, 8));
  body.solid(kYellow, box(-26, -14, 52, 62, 12)).fill(kInk, oval(0, 12, 8) | box(-3.5, 12, 7, 20, 3));
  return body;
}

Sketch chestLid() {
  Sketch lid;
  lid.outline = 3;
  const Path shape = arched({{-140, 0}, {-128, -70}, {128, -70}, {140, 0}}, {0.1, 0.1, 0.1, 0});
  lid.solid(kWood, shape);
  // The bands begin at -110, well above the lid, and are cut to its outline, so they follow the
  // curved top.
  for (const double x : {-118.0, 90.0}) lid.solid(kGold, shape & box(x, -110, 28, 112));
  lid.fill(faded(kBark, 0.5), shape & box(-134, -38, 268, 4)).solid(kGold, box(-146, -12, 292, 14, 6));
  return lid;
}

// Shakes, springs open, and stays open.
ClipNode openBox() {
  // The lid is shut up to frame 12, lid and lining change places around 14, and the lining stands
  // upright at 17. The steps below hang on these numbers, so move them together.
  constexpr int kSprings = 12, kOpen = 17, kFrames = 24;
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-260, -260, 520, 400));
  // Added first, so the light stays behind the chest. It comes up between frames 12 and 17 while
  // the lid gives way.
  Sketch light = rays(14, 250, kMoon);
  light.glow(faded(kLamp, 0.9), 0, 0, 230);
  scene.add("", light, {.alpha = 0})
      .to(kSprings, {.alpha = 0})
      .to(kOpen, {.rotation = 10})
      .to(kFrames, {.rotation = 22});

  Sketch inside;
  inside.outline = 3;
  const Path lining = arched({{-140, 0}, {-128, -92}, {128, -92}, {140, 0}}, {0.06, 0.1, 0.06, 0});
  inside.solid(kGold, lining).fill(kBark, scaled(lining, 0.9, 0.84));
  // Appears on frame 14 squashed to a tenth of its height, just when the lid has been flattened to
  // the same tenth, so the two read as one lid turning over. A factor of 10 then brings it to full
  // height, a little beyond it on the way.
  scene.add("", inside, {.scaleX = 1, .scaleY = 0.1, .alpha = 0})
      .to(kSprings + 1, {.alpha = 0})
      .to(kSprings + 2)
      .to(kOpen, {.scaleY = 10}, QEasingCurve::OutBack)
      .to(kFrames, {.scaleY = 10});

  Sketch treasure;
  treasure.glow(kYellow, 0, -10, 130);
  // Eleven coins from -105 to 105, 21 apart with a radius of 17, so they overlap. Odd ones lie 10
  // higher, which makes a heap of them.
  for (int i = 0; i < 11; ++i)
    treasure.solid(i % 3 ? kGold : kYellow, oval(-105 + i * 21, -6 - (i % 2) * 10, 17));
  treasure.solid(kSky, polygon({{-40, -34}, {-18, -34}, {-9, -22}, {-29, 0}, {-49, -22}}))
      .solid(kRose, oval(42, -22, 15));
  scene.add("", treasure, {.alpha = 0}).to(kSprings + 1, {.alpha = 0}).to(kSprings + 2).to(kFrames);

  // Lid and body go through the same keys, at frames 3, 5, 7 and 9 and then 12, so they don't come
  // apart while the chest is shut. What differs between them is chained on afterwards.
  const auto shake = [](Sketch::Movement movement) {
    for (int i = 0; i < 4; ++i)
      movement.to(3 + i * 2, {.x = i % 2 ? 5.0 : -5.0, .rotation = i % 2 ? 2.5 : -2.5});
    return movement.to(kSprings, {.y = 3});
  };
  // The second hide carries the hidden state on to the last frame.
  shake(scene.add("", chestLid()))
      .to(kSprings + 2, {.y = -8, .scaleY = 0.1})
      .hide(kSprings + 3)
      .hide(kFrames);
  // Added last, so the front of the chest covers the lower part of the treasure and of the lining.
  shake(scene.add("", chestBody())).to(kOpen, {.y = -4}).to(kFrames);
  return scene;
}

// Light gathers until the prize is there, in the middle of the clip.
ClipNode gift(bool isRare) {
  // The light is at full size on this frame, 14 for a rare prize and 12 for a common one, and has
  // ten more in which to fade.
  const int there = isRare ? 14 : 12, frames = there + 10;
  const QColor color = isRare ? kLamp : kSky;
  Sketch scene(frames, frames);
  scene.fill(faded(kInk, 0), box(-110, -110, 220, 220));
  Sketch light = rays(isRare ? 16 : 10, isRare ? 108 : 84, isRare ? kYellow : kMoon);
  light.glow(faded(color, 0.9), 0, 0, 80).fill(kMoon, oval(0, 0, isRare ? 26 : 20));
  // Starts 60 below the middle; the keys' -60 lifts it to exactly 0. The scale of 0.05 becomes
  // 0.45, then 1, then 1.1 as the light dissolves.
  scene.add("", light, {.y = 60, .scaleX = 0.05, .scaleY = 0.05})
      .to(there / 2, {.y = -60, .scaleX = 9, .scaleY = 9, .rotation = 40}, QEasingCurve::OutQuad)
      .to(there, {.y = -60, .scaleX = 20, .scaleY = 20, .rotation = 120}, QEasingCurve::InQuad)
      .to(frames, {.y = -60, .scaleX = 22, .scaleY = 22, .rotation = 150, .alpha = 0});
  burst(scene, there / 2, frames, isRare ? 14 : 8, 100, {kMoon, color, kPink});
  return scene;
}
// The table at the end takes makers without arguments, so each kind of gift needs a function of
// its own.
ClipNode openCommonGift() { return gift(false); }
ClipNode openRareGift() { return gift(true); }

// ---- The egg machine

constexpr double kGlobe = 215;  // the radius of the glass
// The machine, the falling egg and the result share these places, so the three clips fit when laid
// on the same origin. The glass spans y = 20 to 450. The knob of the start button is drawn around
// its own origin instead.
constexpr QPointF kGlass(0, 235), kKnob(0, 590), kChute(0, 765);
// The hand-over between two clips: redBall shows its egg up to this frame and hides it on the
// next, where result shows its own in the same pose. They have to be started together.
constexpr int kGrows = 84;  // the frame on which the egg in the chute begins to grow
// The machine picks from these by a remainder of 6, so another number of colours needs a change
// there too.
const std::vector<QColor> kShells{kRose, kSky, kYellow, kMint, kViolet, kFlame};

// The size goes into the shapes and not into a placement, so the outline keeps its width of 2.4.
// The gleam is turned about its own middle before it is scaled, which keeps it in the same spot of
// the shell at any size.
Sketch egg(const QColor& color, double size = 1) {
  Sketch egg;
  egg.outline = 2.4;
  const Path shell =
      blob({{0, -38}, {22, -18}, {29, 10}, {17, 33}, {0, 38}, {-17, 33}, {-29, 10}, {-22, -18}});
  egg.solid(color, scaled(shell, size, size));
  egg.fill(faded(kWhite, 0.55), scaled(shell & box(-40, -6, 80, 13), size, size));
  egg.fill(faded(kWhite, 0.7), scaled(turned(oval(-11, -17, 5, 9), 24, {-11, -17}), size, size));
  return egg;
}

// What is left of the knob while the machine runs: its base without light, deep in the front.
void knobBase(Sketch& machine) {
  // A disc minus its shifted self leaves a crescent: shifted up by 7, a lit lower edge; shifted
  // down by 26 and 14, two shadows at the top. Where both shadows lie, 0.65 * 0.5, about a third,
  // of the colour below comes through. The base reaches 83 below the middle at most, so a knob of
  // radius 86 covers it.
  const Path hole = oval(kKnob.x(), kKnob.y(), 97), base = oval(kKnob.x(), kKnob.y() + 8, 70);
  machine.fill(kChocolate, hole)
      .fill(faded(kBread, 0.7), hole - moved(hole, 0, -7))
      .fill(faded(kInk, 0.35), hole - moved(hole, 0, 26))
      .fill(faded(kInk, 0.5), hole - moved(hole, 0, 14));
  machine.fill(faded(kInk, 0.45), grown(base, 5)).solid(kGold, base).fill(faded(kChocolate, 0.62), base);
  machine.fill(faded(kMoon, 0.14), oval(kKnob.x(), kKnob.y() - 18, 48, 28));
}

// The eggs leap about for a while, then it rests.
ClipNode machine() {
  constexpr int kLeaps = 116, kFrames = 1200;
  Sketch scene(kFrames);
  scene.outline = 4;
  scene.fill(faded(kInk, 0.3), oval(0, 862, 250, 22));
  for (const double x : {-170.0, 120.0}) scene.solid(kIron, box(x, 800, 50, 60, 12));
  scene.solid(kRed, arched({{-176, 420}, {176, 420}, {222, 830}, {-222, 830}}, {0.02, -0.03, 0.02, -0.03}));
  scene.fill(faded(kWhite, 0.14), polygon({{-160, 450}, {-120, 450}, {-150, 812}, {-202, 812}}));
  // The factor grows with y, so the studs follow the widening front: about 162 from the middle at
  // y = 500 and 170 at 780.
  for (const double x : {-155.0, 155.0})
    for (const double y : {500.0, 640.0, 780.0}) scene.solid(kGold, oval(x * (0.95 + y / 5200), y, 9));
  scene.solid(kGold, ring(kKnob.x(), kKnob.y(), 106, 18));
  knobBase(scene);
  scene.solid(kGold, box(-92, 716, 184, 98, 26)).fill(kInk, box(-78, 730, 156, 84, 18));

  // The dark inside comes before the eggs and the rim and gleam after them, so the eggs appear to
  // be behind glass.
  scene.fill(faded(kNight, 0.75), oval(kGlass.x(), kGlass.y(), kGlobe));
  struct Place {
    double x, y;
    int shell;
  };
  std::vector<Place> places;
  for (int row = 0; row < 4; ++row) {
    const double y = kGlass.y() + 158 - row * 56;
    // Half the width a row may take inside a circle of 168, which leaves 47 up to the glass for an
    // egg that reaches 35. The lowest row is 158 below the middle: its reach is 57, and int(114 /
    // 60) + 1 gives 2 eggs. The rows above get 5, 6 and 6. The zero keeps the root valid for a row
    // beyond the circle.
    const double reach = std::sqrt(std::max(0.0, 168.0 * 168 - (y - kGlass.y()) * (y - kGlass.y())));
    const int count = std::max(1, int(reach * 2 / 60) + 1);
    for (int i = 0; i < count; ++i) {
      // Going on by 5 is one step back among 6 colours, so neighbours in a row differ. The lowest
      // row gets 0 and 5; the next begins with 2 * 5 + 2 = 12, which is 0 again.
      const int shell = int(places.size()) * 5 + row * 2;  // another one above and beside it
      // A single egg goes to the middle, which also avoids dividing by zero.
      places.push_back({count == 1 ? 0 : -reach + 2 * reach * i / (count - 1), y, shell % 6});
    }
  }
  std::vector<Sketch> eggs;
  for (const QColor& shell : kShells) eggs.push_back(egg(shell, 0.92));
  for (int i = 0; i < int(places.size()); ++i) {
    const auto& [x, y, shell] = places[i];
    auto movement = scene.add("", eggs[shell], {.x = x, .y = y, .rotation = spread(i * 4, -70, 70)});
    for (int leap = 0; leap < 6; ++leap) {
      // Leaps follow each other every 18 frames, and i % 5 keeps the eggs from moving in step. The
      // last one ends at 106 at the latest, before the fall home at 124.
      const int frame = 3 + leap * 18 + i % 5;
      // The goal is chosen around the middle of the glass; the egg's own place is taken off
      // because keys count from there.
      const double toX = spread(i * 6 + leap * 4, -140, 140) - x;
      const double toY = kGlass.y() + spread(i * 9 + leap * 7, -140, 130) - y;
      movement.to(frame + 9, {.x = toX, .y = toY, .rotation = spread(i * 4 + leap * 7, -200, 200)},
                  QEasingCurve::OutQuad);
    }
    // The empty key brings an egg back to its starting pose, where it stays. First and last frame
    // therefore agree, and the clip can begin anew without a jump.
    movement.to(kLeaps + 8, {}, QEasingCurve::OutBounce).to(kFrames);
  }
  Sketch glass;
  glass.outline = 4;
  glass.solid(kMist, ring(kGlass.x(), kGlass.y(), kGlobe, 8)).solid(kGold, box(-196, 410, 392, 54, 24));
  glass.fill(faded(kWhite, 0.3), arc(kGlass.x(), kGlass.y(), kGlobe - 34, 290, 62, 20));
  glass.solid(kRed, arched({{-96, 42}, {96, 42}, {64, 0}, {-64, 0}}, {0.04, 0, 0.1, 0}))
      .solid(kGold, oval(0, -8, 20));
  scene.add("", glass).to(kFrames);
  return scene;
}

Sketch knob(bool isPressed) {
  Sketch knob;
  knob.outline = 3.4;
  // Pressed, the face sinks by 6 and the dark edge below it is left out. Everything on the face
  // uses the same shift, so the lettering goes down with it.
  const double down = isPressed ? 6 : 0;
  if (!isPressed) knob.solid(kBark, oval(0, 8, 88));
  knob.solid(isPressed ? kFlame : kYellow, oval(0, down, 86));
  knob.fill(faded(kWhite, isPressed ? 0.15 : 0.45), oval(0, down - 34, 60, 34));
  // The same words, grown by 3.5, lie beneath as a dark rim.
  knob.fill(kInk, grown(words("START", 0, down - 14, 30), 3.5))
      .fill(kWhite, words("START", 0, down - 14, 30));
  return knob;
}

// Beckons now and then.
ClipNode startButton() {
  constexpr int kFrames = 144;
  Sketch scene(kFrames), halo(kFrames);
  // The ring has a radius of 92 against the knob's 86, so it shows around it from the start. It
  // lights up by frame 6, then widens and fades until 26. The last key keeps it unseen for the
  // rest of the 144 frames.
  halo.add("", Sketch().fill(kMoon, ring(0, 0, 92, 7)), {.alpha = 0})
      .to(6)
      .to(26, {.scaleX = 1.22, .scaleY = 1.22, .alpha = 0}, QEasingCurve::OutQuad)
      .to(kFrames, {.alpha = 0});
  scene.add("mov", halo).to(kFrames);
  scene.add("", knob(false))
      .to(7, {.scaleX = 1.06, .scaleY = 1.06})
      .to(16, {}, QEasingCurve::OutBack)
      .to(kFrames);
  return scene;
}

ClipNode pressedStartButton() {
  Sketch scene(8, 8);
  Sketch light;
  light.glow(kLamp, 0, 0, 120);
  scene.add("", light, {.alpha = 0}).to(8);
  scene.add("", knob(true)).to(8);
  return scene;
}

// One egg falls out of the glass, rolls round the knob and drops into the chute.
ClipNode redBall() {
  constexpr int kFrames = 120;
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-230, 0, 460, 860));
  auto movement = scene.add("", egg(kRed, 1.05), {.x = 0, .y = kGlass.y()});
  // Places count from the middle of the glass: the egg is thrown left, then right, and at 215 it
  // reaches the glass's lower edge on frame 40.
  movement.to(12, {.x = -90, .y = 70, .rotation = -120}, QEasingCurve::InQuad)
      .to(22, {.x = 70, .y = -60, .rotation = 100}, QEasingCurve::OutQuad)
      .to(32, {.x = 0, .y = 150, .rotation = 260}, QEasingCurve::InQuad)
      .to(40, {.x = 0, .y = 215, .rotation = 300});
  // The middle of the knob as seen from where the egg started, (0, 355).
  const QPointF around = kKnob - QPointF(0, kGlass.y());
  for (int i = 1; i <= 8; ++i) {
    // Half a circle from above the knob, past its left side, to below it. Angle 0 would be y =
    // 213, close to the 215 of frame 40, so the path goes on without a break. A distance of 148
    // leaves room for the ring's 106 and the egg's 40. The turn ends at 300 - 480 = -180, the one
    // in which the egg then lies.
    const double angle = M_PI * i / 8;
    movement.to(40 + i * 3,
                {.x = around.x() - std::sin(angle) * 148,
                 .y = around.y() - std::cos(angle) * 142,
                 .rotation = 300 - i * 60.0},
                QEasingCurve::Linear);
  }
  // Measured from the glass, this is y = 753 in the clip, the same place and turn with which the
  // egg in result begins. Change both or the egg jumps at the hand-over.
  const ClipNode::Key lying{.y = kChute.y() - kGlass.y() - 12, .rotation = -180};
  movement.to(78, lying, QEasingCurve::OutBounce).to(kGrows, lying).hide(kGrows + 1).hide(kFrames);
  return scene;
}

// The egg in the chute grows and bursts into light; what it held shows on frame 108.
ClipNode result() {
  constexpr int kBursts = 104, kFrames = 140;
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-360, 0, 720, 900));
  Sketch light = rays(18, 420, kYellow);
  light.glow(kLamp, 0, 0, 320);
  // Rises from the chute at 765 to 435, unseen until frame 76, and reaches full size on the frame
  // of the burst.
  scene.add("", light, {.y = kChute.y(), .scaleX = 0.05, .scaleY = 0.05, .alpha = 0})
      .to(kGrows - 8, {.alpha = 0})
      .to(kGrows, {.scaleX = 6, .scaleY = 6})
      .to(kBursts, {.y = -330, .scaleX = 20, .scaleY = 20, .rotation = 60}, QEasingCurve::InQuad)
      .to(kFrames, {.y = -330, .scaleX = 24, .scaleY = 24, .rotation = 90, .alpha = 0});
  // The turns add to the -180 of the start: 192 leaves 12 and 172 leaves -8, so the egg comes
  // upright and sways before it bursts. It is gone on frame 106, two frames before the prize is
  // due.
  scene.add("", egg(kRed, 1.05), {.y = kChute.y() - 12, .rotation = -180, .alpha = 0})
      .to(kGrows, {.alpha = 0})
      .to(kGrows + 1)
      .to(kBursts - 4, {.y = -320, .scaleX = 3.4, .scaleY = 3.4, .rotation = 192}, QEasingCurve::OutQuad)
      .to(kBursts, {.y = -320, .scaleX = 3.9, .scaleY = 3.9, .rotation = 172})
      .to(kBursts + 2, {.y = -320, .scaleX = 4.6, .scaleY = 4.6, .rotation = 172, .alpha = 0})
      .to(kFrames, {.y = -320, .alpha = 0});
  // Since burst sends its sparks out from the origin of a sketch, they get one of their own, which
  // is then moved up to where the egg bursts.
  Sketch sparks(kFrames, kFrames);
  burst(sparks, kBursts - 2, kFrames, 22, 340, {kYellow, kRose, kSky, kMint});
  scene.add("", sparks, {.y = kChute.y() - 330}).to(kFrames, {});
  return scene;
}

// ---- Awards. Each stirs for a moment and rests for a while, as the screen around it does.

constexpr int kCalls = 64, kRests = 240;

// Around a button of 311 by 100 units that has something to give.
ClipNode packHint() {
  Sketch scene(kRests);
  // Two frames with the inside cut out, 10 and 5 wide. They begin about 4 units inside the
  // button's edge, so no gap opens between button and glow.
  scene.fill(faded(kYellow, 0.4), box(-161, -56, 322, 112, 38) - box(-151, -46, 302, 92, 30))
      .fill(kMoon, box(-156, -51, 312, 102, 34) - box(-151, -46, 302, 92, 30));
  const QPointF places[] = {{-128, -44}, {140, -36}, {96, 44}, {-146, 26}};
  for (int i = 0; i < 4; ++i) {
    Sketch glint;
    glint.glow(faded(kYellow, 0.8), 0, 0, 18).fill(kWhite, spark(17));
    // The glints start 12 frames apart and take 20 each, so the last is over at 57. The key
    // without a scale shrinks a glint back to 0.01, and the final one repeats the turn of 120 so
    // that it lies still.
    const int from = 1 + i * 12;
    scene.add("", glint, {.x = places[i].x(), .y = places[i].y(), .scaleX = 0.01, .scaleY = 0.01})
        .to(from)
        .to(from + 9, {.scaleX = 100, .scaleY = 100, .rotation = 60})
        .to(from + 20, {.rotation = 120})
        .to(kRests, {.rotation = 120});
  }
  return scene;
}

// Behind the button of an award that waits.
ClipNode awardShine() {
  // With 16 rays a step is 22.5 degrees and strong and faint ones alternate, so a turn of 45 looks
  // like none and the clip repeats without a jump.
  Sketch light = rays(16, 112, kFlame), turning(kRests), scene(kRests);
  turning.add("", light.glow(faded(kFlame, 0.7), 0, 0, 110))
      .to(kCalls, {.rotation = 45})
      .to(kRests, {.rotation = 45});
  // The stretch is put around the turning sketch and not into its keys. So the glow stays wide and
  // flat while the rays turn inside it; in one placement the whole oval would turn.
  scene.add("", turning, {.scaleX = 1.6}).to(kRests);
  return scene;
}

// Behind what a player has just received.
ClipNode resultShine() {
  constexpr int kFrames = 40;
  Sketch scene(kFrames, kFrames);
  Sketch light = rays(18, 100, kYellow);
  light.glow(faded(kLamp, 0.9), 0, 0, 95);
  scene.add("", light, {.scaleX = 0.05, .scaleY = 0.05})
      .to(14, {.scaleX = 20, .scaleY = 20, .rotation = 30}, QEasingCurve::OutBack)
      .to(kFrames, {.scaleX = 20, .scaleY = 20, .rotation = 50}, QEasingCurve::OutQuad);
  burst(scene, 4, kFrames, 12, 130, {kMoon, kYellow, kPink});
  return scene;
}

// ---- The lucky wheel

// The lamps on its rim that are lit: four sparks with tails, which take a step now and then.
ClipNode wheelLamps() {
  // The lamps must divide evenly among the sparks, here 11 for each, or the pattern won't close. A
  // step takes one second.
  constexpr int kLamps = 44, kSparks = 4, kTail = 5, kSteps = kLamps / kSparks, kStep = kFramesPerSecond;
  constexpr double kRadius = 317, kAngle = 360.0 / kLamps;
  Sketch lit;
  for (int spark = 0; spark < kSparks; ++spark)
    for (int i = 0; i < kTail; ++i) {
      // The half puts the lights midway between multiples of the angle, counted clockwise from the
      // top. The tail lies behind the direction of turning and dims by 0.18 a lamp, from 1 to
      // 0.28.
      const double angle = (spark * kSteps - i + 0.5) * kAngle * M_PI / 180;
      const double x = std::sin(angle) * kRadius, y = -std::cos(angle) * kRadius, light = 1 - i * 0.18;
      lit.glow(faded(kLamp, light * 0.9), x, y, 24).fill(faded(kMoon, light), oval(x, y, 7.5));
    }
  Sketch scene(kSteps * kStep);
  auto movement = scene.add("", lit);
  // The pair of keys holds one position until the step is due and moves on within a single frame,
  // so the lights hop from lamp to lamp instead of gliding.
  for (int step = 1; step < kSteps; ++step)
    movement.to(step * kStep, {.rotation = (step - 1) * kAngle})
        .to(step * kStep + 1, {.rotation = step * kAngle});
  // Ends on step 10, not 11: eleven steps are 90 degrees, which with four equal sparks looks like
  // the start. Beginning anew is the missing step.
  movement.to(kSteps * kStep, {.rotation = (kSteps - 1) * kAngle});
  return scene;
}

// A medal opens over the middle. The prize comes into "Prize".
ClipNode wheelPrize() {
  constexpr int kOpen = 12, kFrames = 60;
  Sketch scene(kFrames, kFrames);
  Sketch light = rays(22, 330, kYellow);
  light.glow(faded(kLamp, 0.9), 0, 0, 300);
  scene.add("", light, {.scaleX = 0.05, .scaleY = 0.05})
      .to(kOpen, {.scaleX = 20, .scaleY = 20, .rotation = 20}, QEasingCurve::OutQuad)
      .to(kFrames, {.scaleX = 20, .scaleY = 20, .rotation = 60});
  Sketch medal;
  medal.outline = 4;
  medal.solid(kGold, oval(0, 0, 186)).fill(kBark, oval(0, 0, 170)).fill(kNight, oval(0, 0, 165));
  medal.glow(faded(kViolet, 0.9), 0, -20, 165);
  medal.fill(kInk, grown(words("You won!", 0, -128, 26), 4)).fill(kMoon, words("You won!", 0, -128, 26));
  // Empty, and added last, so what is put into it lies over the disc and grows with the medal.
  medal.add("Prize", Sketch());
  scene.add("Medal", medal, {.scaleX = 0.1, .scaleY = 0.1})
      .to(kOpen, {.scaleX = 10, .scaleY = 10}, QEasingCurve::OutBack)
      .to(kFrames, {.scaleX = 10, .scaleY = 10});
  return scene;
}

// Sparks fly, and confetti rains over the wheel.
ClipNode wheelCheer() {
  constexpr int kFrames = 80;
  const std::vector<QColor> colors{kYellow, kRose, kSky, kMint, kViolet, kFlame};
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-360, -400, 720, 1000));
  burst(scene, 2, 34, 26, 380, colors);
  for (int i = 0; i < 64; ++i) {
    const double x = spread(i * 5, -330, 330), high = spread(i * 7, -520, -260),
                 turns = spread(i * 3, 300, 900);
    // The rise is over by frame 20 and the fall ends at 56 or later, so the keys stay in order.
    // The end is below 80, which leaves a frame for vanishing.
    const int start = int(spread(i * 11, 1, 6)), end = int(spread(i * 13, 56, kFrames - 1));
    Sketch paper;
    paper.fill(colors[i % 6], i % 3 ? box(-8, -4.5, 16, 9, 2) : oval(0, 0, 6));
    // Thrown up from the middle with 80% of the sideways way and 30% of the turns, then falling to
    // 480. The last key repeats the place, so the paper vanishes where it is.
    scene.add("", paper, {.alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 1)
        .to(start + 14, {.x = x * 0.8, .y = high, .rotation = turns * 0.3}, QEasingCurve::OutQuad)
        .to(end, {.x = x, .y = 480, .rotation = turns}, QEasingCurve::InQuad)
        .to(end + 1, {.x = x, .y = 480, .rotation = turns, .alpha = 0});
  }
  return scene;
}

// Comes when the prize is there.
ClipNode wheelOk() {
  constexpr int kComes = 10, kThere = 20;
  Sketch button;
  button.outline = 3;
  button.fill(kInk, box(-95, -33, 190, 76, 28)).fill(kBark, box(-92, -24, 184, 64, 25));
  button.solid(kGold, box(-92, -32, 184, 64, 25)).fill(faded(kWhite, 0.35), box(-80, -28, 160, 16, 8));
  button.fill(kChocolate, words("OK", 0, -14, 28));
  Sketch scene(kThere, kThere);
  // Unseen for ten frames, then grows from a tenth to full size with a slight overshoot.
  scene.add("", button, {.scaleX = 0.1, .scaleY = 0.1, .alpha = 0})
      .to(kComes, {.alpha = 0})
      .to(kComes + 1)
      .to(kThere, {.scaleX = 10, .scaleY = 10}, QEasingCurve::OutBack);
  return scene;
}

const CarriedClips kClips{{"FooterTiShiPicMC", packHint},
                          {"ReceiveAwardShineMC", awardShine},
                          {"ReceiveResultShineMC", resultShine},
                          {"ChangeClothesMC", changeClothes},
                          {"OpenBoxMC", openBox},
                          {"OpenCommonGiftMC", openCommonGift},
                          {"OpenRareGiftMC", openRareGift},
                          {"MachineMC", machine},
                          {"StartBtn", startButton},
                          {"StartOverBtn", pressedStartButton},
                          {"RedBallMC", redBall},
                          {"ResultMC", result},
                          {"WheelOneMC", wheelLamps},
                          {"EndBgAnimationMC", wheelPrize},
                          {"CheerAnimationMC", wheelCheer},
                          {"OkAnimationMC", wheelOk}};

}  // namespace
