// The scenes of the pet lobby, around the place where the pet stands, and the signs on its buttons. Whatever
// plays all the time moves for a moment and then rests, so that a lobby left open costs little.
#include "art/clips/Recipes.h"
#include "art/clips/ShapeTable.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

// The names given to drawn in the scenes below are all looked up in this one table and group.
Sketch drawn(const QString& name) { return ShapeTable::of("pethome").sketch("Home", name); }

Sketch twinkle() {
  Sketch light;
  light.glow(faded(kMoon, 0.8), 0, 0, 16).fill(kWhite, star(0, 0, 12, 4, 0.28));
  return light;
}

// Lights up here and there, one after the other, and is dark in between.
void addTwinkles(Sketch& scene, int count, const QRectF& area) {
  // Each light starts 6 frames after the one before and takes 13 to flare and go out. With a count
  // of 5 the last is dark at 15 + 4 * 6 = 39, so the scene has to be longer than that. Keys count
  // from the starting place and multiply its size: 0.01 * 100 is full size. A start of 0 could
  // never grow.
  for (int i = 0; i < count; ++i)
    scene
        .add("", twinkle(),
             {.x = spread(i * 5, area.left(), area.right()),
              .y = spread(i * 3, area.top(), area.bottom()),
              .scaleX = 0.01,
              .scaleY = 0.01})
        .to(2 + i * 6)
        .to(8 + i * 6, {.scaleX = 100, .scaleY = 100, .rotation = 45})
        .to(15 + i * 6, {.rotation = 90})
        .to(scene.frames, {.rotation = 90});
}

// ---- Hatching and evolving

ClipNode hatching() {
  Sketch scene(264);
  scene.glow(faded(kLamp, 0.55), 0, -70, 150);
  scene.add("", drawn("hollow"));
  // The swings get smaller, 7, 7, 5 and 4 degrees, and the egg stands upright from frame 33 for
  // the rest of the 264.
  scene.add("", drawn("egg"), {.y = -8})
      .to(4, {.rotation = -7})
      .to(12, {.rotation = 7})
      .to(20, {.rotation = -5})
      .to(27, {.rotation = 4})
      .to(33)
      .to(264);
  scene.add("", drawn("nest"));
  return scene;
}

ClipNode hatched() {
  Sketch scene(144);
  scene.glow(faded(kLamp, 0.8), 0, -84, 180);
  scene.add("", drawn("hollow"));
  Sketch newborn;
  newborn.add("", drawn("newborn"));
  scene.add("", newborn, {.y = -8});
  scene.add("", drawn("shell"), {.y = -8});
  // Two hops, the second lower: the lid rises from -30 to -52 and later only to -42, as keys are
  // added to the starting place. Slowing on the way up and speeding up on the way down makes it
  // look like a fall.
  scene.add("", drawn("lid"), {.y = -30})
      .to(7, {.y = -22, .rotation = -9}, QEasingCurve::OutQuad)
      .to(14, {}, QEasingCurve::InQuad)
      .to(20, {.y = -12, .rotation = 6}, QEasingCurve::OutQuad)
      .to(26, {}, QEasingCurve::InQuad)
      .to(144);
  scene.add("", drawn("nest"));
  addTwinkles(scene, 5, {-110, -170, 220, 120});
  return scene;
}

// A still picture, used in the table for both the egg and the sleeper.
ClipNode touched() { return drawn("halo"); }

// ---- Sleeping and recovering

// Somebody under a blanket; it rises and sinks once.
void addSleeper(Sketch& scene, bool isAwake, QPointF at = {}) {
  const ClipNode::Key place{.x = at.x(), .y = at.y()};
  for (const char* part : {"bed", "sleeper"}) scene.add("", drawn(part), place);
  // The breath ends at frame 44 and the last key holds the blanket still, so a scene with a
  // sleeper must have more than 44 frames.
  scene.add("", drawn("blanket"), {.x = at.x(), .y = at.y() - 10})
      .to(20, {.scaleX = 1.01, .scaleY = 1.06})
      .to(44)
      .to(scene.frames);
  if (isAwake) scene.add("", drawn("awake"), place);
  scene.add("", drawn("basket"), place);
}

ClipNode sleeping() {
  Sketch scene(288);
  addSleeper(scene, false);
  // Three letters climb to the right, 22 across and 30 up each time, growing from 0.7 to 1.1. Each
  // nods 10 frames after the one before, and the last is back at frame 44, just when the blanket
  // comes to rest.
  for (int i = 0; i < 3; ++i)
    scene
        .add("", drawn("zed"),
             {.x = 46.0 + i * 22, .y = -112.0 - i * 30, .scaleX = 0.7 + i * 0.2, .scaleY = 0.7 + i * 0.2})
        .to(4 + i * 10)
        .to(12 + i * 10, {.y = -7, .rotation = 9})
        .to(24 + i * 10)
        .to(288);
  return scene;
}

ClipNode sleptOut() {
  Sketch scene(144);
  scene.glow(faded(kMoon, 0.6), 0, -60, 170);
  addSleeper(scene, true);
  Sketch::Movement clock = scene.add("", drawn("alarm"), {.x = 112, .y = 22});
  Sketch::Movement noise = scene.add("", drawn("noise"), {.x = 112, .y = 22});
  // Swings to the left and right every 4 frames, from frame 3 to 31, and is upright again at 36,
  // when the noise is gone too.
  for (int i = 0; i < 8; ++i) clock.to(3 + i * 4, {.rotation = i % 2 ? 9.0 : -9.0});
  clock.to(36).to(144);
  noise.to(32).hide(36);
  return scene;
}

// ---- Away

ClipNode travelling() {
  Sketch scene(480);
  scene.add("", drawn("prints"), {.x = 96, .y = 6});
  scene.add("", drawn("post"));
  scene.fill(kInk, words("Back soon!", -8, -119, 19));
  // Keys are offsets from the start, so the rocket crosses from x = -250 to 270 and is highest at
  // frame 40, at y = -300. It is invisible at both ends of its flight and stays so from frame 80
  // to 480.
  scene
      .add("", drawn("rocket"),
           {.x = -250, .y = -230, .scaleX = 0.7, .scaleY = 0.7, .rotation = 62, .alpha = 0})
      .to(6, {.alpha = 0})
      .to(12, {.x = 40, .y = 30})
      .to(40, {.x = 240, .y = -70, .rotation = 22})
      .to(74, {.x = 480, .y = 10, .rotation = 46})
      .to(80, {.x = 520, .y = 30, .rotation = 50, .alpha = 0})
      .to(480, {.x = 520, .y = 30, .rotation = 50, .alpha = 0});
  return scene;
}

ClipNode returned() {
  Sketch scene(144);
  scene.glow(faded(kLamp, 0.8), 0, -70, 170);
  // Lid and chest share a sketch, so that the jump squeezes and lifts them as one.
  Sketch chest;
  chest.add("", drawn("open lid"));
  chest.add("", drawn("chest"));
  // Ducks, jumps, lands and settles. It gets narrower as it stretches and wider as it flattens,
  // which makes it look soft and heavy.
  scene.add("", chest)
      .to(5, {.scaleX = 1.06, .scaleY = 0.9})
      .to(12, {.y = -20, .scaleX = 0.97, .scaleY = 1.05}, QEasingCurve::OutQuad)
      .to(19, {.scaleX = 1.05, .scaleY = 0.93}, QEasingCurve::InQuad)
      .to(25)
      .to(144);
  addTwinkles(scene, 6, {-90, -160, 180, 110});
  return scene;
}

// ---- Done: light hides who changes, and stars fly apart

ClipNode completed() {
  constexpr int kFrames = 20, kBright = 6;
  Sketch scene(kFrames, kFrames), light;
  // Glows laid over each other add up, so the middle is the brightest part.
  for (const double radius : {260.0, 170.0, 170.0, 130.0}) light.glow(kMoon, 0, 0, radius);
  scene.add("", light, {.y = -70})
      .to(kBright, {.scaleX = 1.25, .scaleY = 1.25}, QEasingCurve::OutCubic)
      .to(kFrames, {.scaleX = 1.5, .scaleY = 1.5, .alpha = 0});
  constexpr int kStars = 14;
  for (int i = 0; i < kStars; ++i) {
    // Stars fly out evenly around (0, -70), by turns 135 and 190 far. By frame 10 they have
    // covered 80% of the way and are 0.4 * 3 = 1.2 in size; then they shrink, fade and sink by 34
    // as if falling.
    const double angle = 2 * M_PI * i / kStars, far = i % 2 ? 190 : 135;
    scene.add("", drawn("spark"), {.y = -70, .scaleX = 0.4, .scaleY = 0.4})
        .to(10,
            {.x = std::cos(angle) * far * 0.8,
             .y = std::sin(angle) * far * 0.8,
             .scaleX = 3,
             .scaleY = 3,
             .rotation = 90},
            QEasingCurve::OutCubic)
        .to(kFrames, {.x = std::cos(angle) * far,
                      .y = std::sin(angle) * far + 34,
                      .scaleX = 1.4,
                      .scaleY = 1.4,
                      .rotation = 190,
                      .alpha = 0});
  }
  return scene;
}

// ---- What the pet thinks of

ClipNode thought(const QString& name) {
  // Up by 4 and back within 16 frames, with no rest at the end.
  Sketch scene(16);
  scene.add("", drawn(name)).to(8, {.y = -4}).to(16);
  return scene;
}

// ---- Signs

ClipNode nestButtonMark() {
  Sketch scene(96);
  // A key that leaves out a field means its neutral value, not the one before. So to(2) makes the
  // ring visible, and the last key repeats size and alpha to keep it large and unseen.
  scene.add("xiaoBtn", drawn("ring of light"), {.alpha = 0})
      .to(2)
      .to(24, {.scaleX = 1.5, .scaleY = 1.5, .alpha = 0}, QEasingCurve::OutCubic)
      .to(96, {.scaleX = 1.5, .scaleY = 1.5, .alpha = 0});
  return scene;
}

ClipNode bubbles() {  // over a bar of 300 by 40 units
  Sketch scene(480);
  // Bubbles start 5 frames apart, and the last is gone at 34 + 8 * 5 = 74. They rise from y = 33
  // to 7 and so stay inside the bar. The last keys ask spread for the same value again, so that a
  // bubble keeps its drift while it fades.
  for (int i = 0; i < 9; ++i)
    scene
        .add("", drawn("bubble"),
             {.x = 24.0 + i * 31,
              .y = 33,
              .scaleX = spread(i, 0.6, 1.1),
              .scaleY = spread(i, 0.6, 1.1),
              .alpha = 0})
        .to(1 + i * 5, {.alpha = 0})
        .to(6 + i * 5, {.y = -4, .alpha = 1})
        .to(30 + i * 5, {.x = spread(i * 3, -8, 8), .y = -24})
        .to(34 + i * 5, {.x = spread(i * 3, -8, 8), .y = -26, .alpha = 0})
        .to(480, {.x = spread(i * 3, -8, 8), .y = -26, .alpha = 0});
  return scene;
}

// No light shines beyond the band: it would take the touches that are for the pet.
ClipNode grown() {
  Sketch scene(96);
  Sketch band = drawn("ready");
  band.fill(kInk, words("Ready to evolve!", 0, -10, 18));
  // Two beats, the second weaker, then stillness from frame 36.
  scene.add("", band)
      .to(8, {.scaleX = 1.05, .scaleY = 1.1})
      .to(18)
      .to(26, {.scaleX = 1.03, .scaleY = 1.06})
      .to(36)
      .to(96);
  addTwinkles(scene, 5, {-130, -22, 260, 44});
  return scene;
}

// The Veterinary Angel hovers over the patient.
ClipNode angel() {
  Sketch scene(96);
  // The patient lies to the right and lower than in the other scenes, which leaves the upper left
  // to the angel.
  addSleeper(scene, false, {70, 40});
  Sketch angel;
  angel.glow(faded(kMoon, 0.7), 25, 50, 100);
  angel.add("", ShapeTable::of("people").sketch("BodyAcss", "5", "BodyAcss_B"));
  angel.add("", dressedFigure(1, neighbourLook(4) + ",Role_3"));
  scene.add("", angel, {.x = -170, .y = -250, .scaleX = 2.1, .scaleY = 2.1}).to(48, {.y = 12}).to(96);
  // Not part of the angel's sketch, so it is not enlarged with it; it has the same keys and
  // therefore hovers in step.
  scene.add("", drawn("shining"), {.x = -118, .y = -262}).to(48, {.y = 12}).to(96);
  // Drops follow 14 frames apart, the last gone at 74. They speed up: 20 units in the first 8
  // frames, 64 in the next 14.
  for (int i = 0; i < 4; ++i)
    scene.add("", drawn("drip"), {.x = -20.0 + i * 34, .y = -120, .scaleX = 0.6, .scaleY = 0.6, .alpha = 0})
        .to(10 + i * 14, {.alpha = 0})
        .to(18 + i * 14, {.y = 20})
        .to(32 + i * 14, {.y = 84, .alpha = 0})
        .to(96, {.y = 84, .alpha = 0});
  return scene;
}

// Its tip lies on what is to be touched, 38 to the right and 26 below the origin.
ClipNode finger() {
  Sketch scene(30);
  // Stays unseen until frame 11 and shows by 13, as the finger touches at 12, then spreads from
  // 0.4 to 0.4 * 4 = 1.6.
  scene.add("", drawn("ripple"), {.x = 38, .y = 26, .scaleX = 0.4, .scaleY = 0.4, .alpha = 0})
      .to(11, {.alpha = 0})
      .to(13)
      .to(26, {.scaleX = 4, .scaleY = 4, .alpha = 0}, QEasingCurve::OutCubic)
      .to(30, {.scaleX = 4, .scaleY = 4, .alpha = 0});
  // 52 - 14 = 38 and 46 - 20 = 26: the hand arrives at the ripple's center and presses until frame
  // 16. Whoever moves one must move the other.
  scene.add("", drawn("hand"), {.x = 52, .y = 46, .rotation = -32})
      .to(12, {.x = -14, .y = -20}, QEasingCurve::InQuad)
      .to(16, {.x = -14, .y = -20})
      .to(30);
  return scene;
}

ClipNode volcano() {
  Sketch scene(480);
  scene.glow(faded(kFlame, 0.7), 95, -10, 62);
  // Puffs leave 7 to the left and right of the crater's middle by turns, 10 frames apart, and the
  // last has gone at frame 60. The volcano is added after them and covers their start.
  for (int i = 0; i < 4; ++i)
    scene
        .add("", drawn("smoke"),
             {.x = 95.0 + (i % 2 ? 7 : -7), .y = -14, .scaleX = 0.3, .scaleY = 0.3, .alpha = 0})
        .to(4 + i * 10, {.alpha = 0})
        .to(9 + i * 10, {.y = -6, .scaleX = 2, .scaleY = 2, .alpha = 1})
        .to(30 + i * 10, {.x = spread(i, -22, 22), .y = -26, .scaleX = 3.4, .scaleY = 3.4, .alpha = 0})
        .to(480, {.x = spread(i, -22, 22), .y = -26, .scaleX = 3.4, .scaleY = 3.4, .alpha = 0});
  scene.add("", drawn("volcano"), {.x = 10, .y = 4, .scaleX = 0.9, .scaleY = 0.9});
  return scene;
}

// Maps clip names to the functions that build them. The thoughts are wrapped in lambdas because an
// entry takes no arguments and thought needs a name.
const CarriedClips kClips{
    {"FuhuaMC", hatching},
    {"FuhuaOverMC", hatched},
    {"FuhuaKuangMC", touched},
    {"SleepingMC", sleeping},
    {"SleepingOverMC", sleptOut},
    {"SleepingKuangMC", touched},
    {"MaoxianingMC", travelling},
    {"MaoxianOverMC", returned},
    {"ClickMC", completed},
    {"MainWeishiBGHoverMC", [] { return thought("food thought"); }},
    {"MainCleanBGHoverMC", [] { return thought("washing thought"); }},
    {"MainWanleBGHoverMC", [] { return thought("playing thought"); }},
    {"XiaoBtnMC", nestButtonMark},
    {"PaopaoMC", bubbles},
    {"UpFullMC", grown},
    {"DeathMC", angel},
    {"FingerMC", finger},
    {"HuoShanMC", volcano},
};

}  // namespace
