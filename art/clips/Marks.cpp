// What shows at a table while a game runs: the marks on its players, each around the figure's box of 50 by
// 111 units, and the cowboy's draw over the whole table. Most end in a picture that stands still, so that a
// night full of marks costs nothing.
#include "art/clips/ShapeTable.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

// Half the box's width of 50, and a ground three units above its lower edge at 111. The ring, the
// stars and the smoke take their places from these.
constexpr double kMiddle = 25, kGround = 108;
constexpr auto kLinear = QEasingCurve::Linear;

Sketch drawn(const QString& name) { return ShapeTable::of("marks").sketch("Mark", name); }

// Ends with what its last frame shows.
ClipNode once(Sketch scene) {
  // Takes the frame count as it stands now, so call it after the last step has been added. The two
  // marks that repeat, riches and writing, are returned without it.
  scene.lastFrame = scene.frames;
  return scene;
}

// ---- On a seat

// A ring of light runs over the stand, and stars rise.
ClipNode sitDown() {
  Sketch scene;
  // A pose in `to` counts from the one in `add`: offsets are added, scales multiplied. So the ring
  // grows to 0.2 * 9 = 1.8 and fades at 2.2. Its shape is squashed to 0.3 in height and lies flat
  // on the ground.
  scene
      .add("", Sketch().fill(faded(kLamp, 0.75), scaled(ring(0, 0, 30, 5), 1, 0.3)),
           {.x = kMiddle, .y = kGround, .scaleX = 0.2, .scaleY = 0.2})
      .to(14, {.scaleX = 9, .scaleY = 9}, QEasingCurve::OutCubic)
      .to(24, {.scaleX = 11, .scaleY = 11, .alpha = 0});
  // Star i waits until frame 3 + 2i and has faded at 27 + 2i, the ninth at 43. Ring and stars end
  // with alpha 0, which leaves the last frame empty.
  for (int i = 0; i < 9; ++i)
    scene
        .add("", Sketch().glow(kLamp, 0, 0, 10).solid(kYellow, star(0, 0, 5.4)),
             {.x = spread(i, -18, 68), .y = kGround - 4, .scaleX = 0.3, .scaleY = 0.3, .visible = false})
        .to(3 + i * 2)
        .to(15 + i * 2, {.y = spread(i * 3, -60, -30), .scaleX = 3.3, .scaleY = 3.3, .rotation = 60},
            QEasingCurve::OutQuad)
        .to(27 + i * 2,
            {.y = spread(i * 3, -98, -70), .scaleX = 2, .scaleY = 2, .rotation = 140, .alpha = 0});
  return once(scene);
}

// A light from above finds somebody.
ClipNode inspectionLight() {
  Sketch scene;
  // The turns are added to the first 16 degrees and give 12, -6, 4 and 0: the swings get smaller
  // until the light rests as it was drawn.
  scene.add("", drawn("spotlight"), {.x = kMiddle, .y = -42, .rotation = 16, .alpha = 0})
      .to(6, {.rotation = -4})
      .to(16, {.rotation = -22})
      .to(26, {.rotation = -12})
      .to(34, {.rotation = -16});
  return once(scene);
}

// A lens wanders over the face.
ClipNode inspected() {
  Sketch scene;
  // Counted from (62, -8), the stops are (42, 22), (16, 36), (28, 14), (40, 38) and at last (64,
  // 16), to the right of the box's edge.
  scene.add("", drawn("lens"), {.x = 62, .y = -8, .scaleX = 0.4, .scaleY = 0.4, .alpha = 0})
      .to(6, {.x = -20, .y = 30, .scaleX = 2.6, .scaleY = 2.6})
      .to(16, {.x = -46, .y = 44, .scaleX = 2.6, .scaleY = 2.6})
      .to(26, {.x = -34, .y = 22, .scaleX = 2.6, .scaleY = 2.6})
      .to(36, {.x = -22, .y = 46, .scaleX = 2.6, .scaleY = 2.6})
      .to(46, {.x = 2, .y = 24, .scaleX = 2.1, .scaleY = 2.1});
  return once(scene);
}

// Sights close in on the head.
ClipNode shotAt() {
  Sketch scene;
  // With the first scale of 2.4 the sizes are 1.2, 0.86, 1.06 and 0.96: the sights close too far,
  // spring open and settle.
  scene.add("", drawn("sight"), {.x = kMiddle, .y = 26, .scaleX = 2.4, .scaleY = 2.4, .alpha = 0})
      .to(10, {.scaleX = 0.5, .scaleY = 0.5, .rotation = 60})
      .to(16, {.scaleX = 0.36, .scaleY = 0.36, .rotation = 90})
      .to(20, {.scaleX = 0.44, .scaleY = 0.44, .rotation = 90})
      .to(25, {.scaleX = 0.4, .scaleY = 0.4, .rotation = 90});
  return once(scene);
}

// Three coils of a rope, and its knot.
ClipNode kidnapped() {
  Sketch scene;
  // The coils go from the bottom up, at 78, 70 and 62. One is pulled tight at 8 + 5i, just as the
  // next begins, and gives a little by 11 + 5i. Writing 78.0 makes the sum a double, since braces
  // refuse to turn an int variable into one.
  for (int i = 0; i < 3; ++i)
    scene.add("", drawn("coil"), {.x = kMiddle, .y = 78.0 - i * 8, .scaleX = 1.9, .scaleY = 1.2, .alpha = 0})
        .to(3 + i * 5)
        .to(8 + i * 5, {.scaleX = 0.5, .scaleY = 0.82}, QEasingCurve::InQuad)
        .to(11 + i * 5, {.scaleX = 0.56, .scaleY = 0.84});
  // Appears at frame 20, when the third coil is already tight, and sits between the lower two.
  scene.add("", drawn("knot"), {.x = kMiddle, .y = 74, .scaleX = 0.2, .scaleY = 0.2, .visible = false})
      .to(20)
      .to(26, {.scaleX = 4.6, .scaleY = 4.6}, QEasingCurve::OutBack)
      .to(30, {.scaleX = 4.2, .scaleY = 4.2});
  return once(scene);
}

// Behind the figure it is higher, before it only the feet are hidden.
Sketch smoke(bool isBehind) {
  Sketch scene;
  const int puffs = isBehind ? 6 : 5;
  for (int i = 0; i < puffs; ++i) {
    // Six puffs 15 apart reach from -12.5 to 62.5, five 18 apart from -11 to 61. Dividing by 2.0
    // matters: in whole numbers 5 / 2 is 2, and the row of six would stand 7.5 units too far
    // right.
    const double x = kMiddle + (i - (puffs - 1) / 2.0) * (isBehind ? 15 : 18),
                 y = isBehind ? spread(i, 40, 88) : spread(i, 96, 106), size = spread(i * 3, 0.8, 1.15);
    // The puffs start on one spot at the feet and drift apart. x and y are places in the box, but
    // a step wants offsets, hence the subtractions. Nothing fades them at the end, so the smoke
    // stays.
    scene.add("", drawn("puff"), {.x = kMiddle, .y = kGround, .scaleX = 0.2, .scaleY = 0.2, .alpha = 0})
        .to(2 + i * 2)
        .to(18 + i * 2,
            {.x = x - kMiddle, .y = y - kGround, .scaleX = size * 5.6, .scaleY = size * 5.6, .rotation = 20},
            QEasingCurve::OutCubic)
        .to(40 + i * 3,
            {.x = x - kMiddle, .y = y - kGround - 4, .scaleX = size * 5, .scaleY = size * 5, .rotation = 26});
  }
  return scene;
}
ClipNode smokeBehind() { return once(smoke(true)); }
ClipNode smokeBefore() { return once(smoke(false)); }

// The doctor's needle comes from the right, empties itself and leaves.
ClipNode injected() {
  Sketch scene;
  // From (104, 30) the needle darts to (70, 54) by frame 5, springs back a little and hardly moves
  // until 38, while the drops come out.
  scene
      .add("", drawn("needle"),
           {.x = 104, .y = 30, .scaleX = 0.9, .scaleY = 0.9, .rotation = -24, .alpha = 0})
      .to(2, {.x = -4, .y = 4})
      .to(5, {.x = -34, .y = 24}, QEasingCurve::InQuad)
      .to(7, {.x = -31, .y = 22})
      .to(38, {.x = -33, .y = 23})
      .to(44, {.x = -6, .y = 6})
      .to(52, {.x = 10, .y = -20, .alpha = 0});
  // Drops leave the same spot six frames apart. The last has faded at frame 54, two after the
  // needle, so the clip ends empty.
  for (int i = 0; i < 5; ++i)
    scene
        .add("", Sketch().solid(kMint, oval(0, 0, 3.4)),
             {.x = 36, .y = 66, .scaleX = 0.3, .scaleY = 0.3, .visible = false})
        .to(12 + i * 6)
        .to(22 + i * 6, {.x = spread(i, -34, 14), .y = spread(i * 3, -44, -16), .scaleX = 3.6, .scaleY = 3.6},
            QEasingCurve::OutQuad)
        .to(30 + i * 6,
            {.x = spread(i, -38, 16), .y = spread(i * 3, -60, -30), .scaleX = 2, .scaleY = 2, .alpha = 0});
  return once(scene);
}

// Whatever hangs in `Flower` sways down to the pile of presents.
ClipNode fallingFlower() {
  Sketch scene;
  // An empty node with a name, to be filled from outside; the path belongs to the node and carries
  // what hangs there. It ends at (57, 79) at 0.6 of the size and stays visible.
  scene.add("Flower", {}, {.x = 18, .y = -62, .alpha = 0})
      .to(4, {.y = 8})
      .to(12, {.x = 12, .y = 46, .scaleX = 0.9, .scaleY = 0.9, .rotation = 20})
      .to(20, {.x = 2, .y = 78, .scaleX = 0.8, .scaleY = 0.8, .rotation = -16})
      .to(28, {.x = 26, .y = 112, .scaleX = 0.7, .scaleY = 0.7, .rotation = 24})
      .to(36, {.x = 39, .y = 141, .scaleX = 0.6, .scaleY = 0.6, .rotation = 55}, QEasingCurve::InQuad);
  return once(scene);
}

// Coins and jewels rise around who got the chest, again and again.
ClipNode riches() {
  constexpr int kLoop = 72;
  Sketch scene(kLoop);
  // Piece i has faded at 38 + 4i, the eighth at 66, within the loop of 72; a tenth would overrun
  // it. The tracks go on to kLoop with alpha 0, the value they start from, so the jump back to the
  // beginning can't be seen.
  for (int i = 0; i < 8; ++i)
    scene
        .add("", drawn(i % 3 == 2 ? "jewel" : "coin"),
             {.x = spread(i, -16, 66), .y = 100, .scaleX = 0.3, .scaleY = 0.3, .alpha = 0})
        .to(1 + i * 4)
        .to(8 + i * 4, {.y = -16, .scaleX = 3.2, .scaleY = 3.2}, kLinear)
        .to(30 + i * 4, {.x = spread(i * 3, -8, 8), .y = -84, .scaleX = 3.2, .scaleY = 3.2, .rotation = 40},
            kLinear)
        .to(38 + i * 4,
            {.x = spread(i * 3, -8, 8), .y = -104, .scaleX = 2, .scaleY = 2, .rotation = 60, .alpha = 0},
            kLinear)
        .to(kLoop, {.alpha = 0}, kLinear);
  return scene;
}

// Three dots hop in a bubble of 140 by 90 units: somebody writes.
ClipNode writing() {
  Sketch scene(36);
  // Dots at 46, 70 and 94 are centred in the 140 units. Dot i is up at 7 + 5i, when the next one
  // leaves, and the empty pose brings it back to its starting place. The third lands at 22, and
  // they rest until 36.
  for (int i = 0; i < 3; ++i)
    scene.add("", Sketch().solid(kViolet, oval(0, 0, 7)), {.x = 46.0 + i * 24, .y = 34})
        .to(2 + i * 5)
        .to(7 + i * 5, {.y = -13}, QEasingCurve::OutQuad)
        .to(12 + i * 5, {}, QEasingCurve::InQuad)
        .to(36);
  return scene;
}

// ---- Over the table: the cylinder of a revolver spins, and a shot is or isn't there.

constexpr QPointF kDraw(360, 440);
// The other times of the draw hang on these two. Keep them at least 20 frames apart: a cartridge
// arrives at kStops + 12 and holds until kDrawEnds - 8.
constexpr int kStops = 30, kDrawEnds = 66;

Sketch draw(const QString& says, const QColor& color, bool isLoaded) {
  Sketch scene, cylinder = drawn("cylinder");
  // Put into the cylinder itself, so that it spins along with it.
  if (isLoaded) cylinder.add("", drawn("cartridge"), {.y = -66});
  // The turns add up to -780 + 780 = 0 and the scales multiply to about 1, so the cylinder stops
  // as it was drawn, the loaded chamber on top at kDraw.y() - 66. Flash, puff and cartridges start
  // from that point and would miss the chamber if these numbers changed.
  scene
      .add("", cylinder,
           {.x = kDraw.x(), .y = kDraw.y(), .scaleX = 0.3, .scaleY = 0.3, .rotation = -780, .alpha = 0})
      .to(6, {.scaleX = 3.5, .scaleY = 3.5, .rotation = 220}, kLinear)
      .to(kStops, {.scaleX = 3.33, .scaleY = 3.33, .rotation = 780}, QEasingCurve::OutCubic)
      .to(kDrawEnds - 8, {.scaleX = 3.33, .scaleY = 3.33, .rotation = 780})
      .to(kDrawEnds, {.scaleX = 3, .scaleY = 3, .rotation = 780, .alpha = 0});
  const Path text = words(says, 0, 0, 38);
  Path rim =
      QPainterPathStroker(QPen(Qt::black, 20, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin)).createStroke(text);
  // The strokes of curves and neighbouring letters overlap, and the odd-even rule, the default of
  // QPainterPath, would leave holes there.
  rim.setFillRule(Qt::WindingFill);
  // The rim goes first: half of its 20 units lies inside the letters and would cover them.
  const Sketch caption = Sketch().fill(kInk, rim).fill(color, text);
  // Hidden until the cylinder stops, so that the words don't tell the outcome early.
  scene
      .add("", caption,
           {.x = kDraw.x(), .y = kDraw.y() + 210, .scaleX = 0.4, .scaleY = 0.4, .visible = false})
      .to(kStops)
      .to(kStops + 6, {.scaleX = 2.1, .scaleY = 2.1}, QEasingCurve::OutBack)
      .to(kDrawEnds - 6, {.scaleX = 2.1, .scaleY = 2.1})
      .to(kDrawEnds, {.scaleX = 2.1, .scaleY = 2.1, .alpha = 0});
  return scene;
}

// Lights the upper chamber as the cylinder stops: 1.3 of its size at frame 33, faded at 38, hidden
// at 39.
void flash(Sketch& scene) {
  scene
      .add("", drawn("flash"),
           {.x = kDraw.x(), .y = kDraw.y() - 66, .scaleX = 0.1, .scaleY = 0.1, .visible = false})
      .to(kStops)
      .to(kStops + 3, {.scaleX = 13, .scaleY = 13, .rotation = 12}, QEasingCurve::OutQuad)
      .to(kStops + 8, {.scaleX = 15, .scaleY = 15, .rotation = 20, .alpha = 0})
      .hide(kStops + 9);
}

// A cartridge leaves its chamber and comes to stand beside it.
void eject(Sketch& scene, const QString& round, double x, double degrees) {
  // x is an offset from the cylinder's middle, so -80 and 80 put two cartridges at 280 and 440.
  // The extra 360 is a full turn on the way; what remains is the tilt, and 180 stands the
  // cartridge on its head.
  scene
      .add("", drawn(round),
           {.x = kDraw.x(), .y = kDraw.y() - 66, .scaleX = 0.4, .scaleY = 0.4, .visible = false})
      .to(kStops + 2)
      .to(kStops + 12, {.x = x, .y = -130, .scaleX = 3, .scaleY = 3, .rotation = degrees + 360},
          QEasingCurve::OutBack)
      .to(kDrawEnds - 8, {.x = x, .y = -130, .scaleX = 3, .scaleY = 3, .rotation = degrees + 360})
      .to(kDrawEnds, {.x = x, .y = -150, .scaleX = 3, .scaleY = 3, .rotation = degrees + 360, .alpha = 0});
}

ClipNode bulletMiss() {
  // Without a cartridge the chamber on top is empty, and a puff replaces the flash. draw leaves
  // the scene open: the outcome is added to it first, and once comes last.
  Sketch scene = draw("Click! No bullet", kMist, false);
  scene
      .add("", drawn("puff"),
           {.x = kDraw.x(), .y = kDraw.y() - 66, .scaleX = 0.4, .scaleY = 0.4, .visible = false})
      .to(kStops)
      .to(kStops + 20, {.y = -80, .scaleX = 8, .scaleY = 8, .alpha = 0}, QEasingCurve::OutQuad)
      .hide(kStops + 21);
  return once(scene);
}

ClipNode bulletShot() {
  Sketch scene = draw("Bang! A hit", kYellow, true);
  flash(scene);
  return once(scene);
}

ClipNode bulletLucky() {
  Sketch scene = draw("Two bullets! Choose again", kMint, true);
  flash(scene);
  eject(scene, "round", -80, -14);
  eject(scene, "round", 80, 14);
  return once(scene);
}

ClipNode bulletUnlucky() {
  Sketch scene = draw("It fires backwards!", kRose, true);
  flash(scene);
  eject(scene, "black round", 0, 180);
  return once(scene);
}

// Ties the names of clips to the functions that build them, so a new mark needs a row here as
// well. The names are matched as text, and the compiler won't notice a misspelt one.
const CarriedClips kClips{{"SitDownMC", sitDown},
                          {"RenWuPoliceYanRenLightMC", inspectionLight},
                          {"RenWuBeiJingChaIconMC", inspected},
                          {"RenWuBeiNiuZaiIconMC", shotAt},
                          {"RenWuBeiBangFeiCloseIconMC", kidnapped},
                          {"RenWuRiotpoliceYanWuBackIconMC", smokeBehind},
                          {"RenWuRiotpoliceYanWuFrontIconMC", smokeBefore},
                          {"RenWuBeiShiZhenMC", injected},
                          {"RenWuGiftFlowerFallMC", fallingFlower},
                          {"FuJiaEffectMC", riches},
                          {"ChatPopPrintMC", writing},
                          {"CenterNiuZaiBulletMissMC", bulletMiss},
                          {"CenterNiuZaiBulletShotMC", bulletShot},
                          {"CenterNiuZaiBulletLuckyMC", bulletLucky},
                          {"CenterNiuZaiBulletUnluckyMC", bulletUnlucky}};

}  // namespace
