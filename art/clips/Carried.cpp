// The clips that the application carries, each with its rest picture on frame 1.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

Path spark(double radius) { return star(0, 0, radius, 4, 0.28); }

// Everything hangs down from the origin, the top of the chain, so that a plain rotation in
// loading() swings the lantern from its hook. The glow comes first to lie behind the iron.
Sketch lantern() {
  Sketch lantern;
  lantern.glow(faded(kLamp, 0.9), 0, 62, 62);
  lantern.solid(kIron, line({{0, 0}, {0, 24}}, 2.4)).solid(kIron, ring(0, 28, 6, 3));
  lantern.solid(kIron, polygon({{-12, 33}, {12, 33}, {22, 45}, {-22, 45}}));
  lantern.solid(kYellow, polygon({{-18, 45}, {18, 45}, {13, 82}, {-13, 82}}));
  lantern.solid(kFlame, drop(0, 64, 15, 26)).fill(kMoon, drop(0, 69, 7, 14));
  lantern.solid(kIron, both(line({{-18, 45}, {-13, 82}}, 2.6), 0)).solid(kIron, box(-18, 81, 36, 7, 3));
  return lantern;
}

// A lantern swings in the night, and fireflies dance around it.
ClipNode loading() {
  Sketch scene(72);
  scene.solid(kWood, line({{-46, -2}, {12, -2}}, 6)).solid(kWood, line({{-40, 20}, {-18, -1}}, 4.4));
  scene.solid(kWood, line({{-44, -12}, {-44, 112}}, 7))
      .solid(kMoss, blob({{-62, 112}, {-52, 104}, {-44, 101}, {-36, 104}, {-26, 112}}));
  // The swing passes the middle again on the last frame, which lets the loop close without a jerk.
  scene.add("Lantern", lantern()).to(18, {.rotation = -9}).to(54, {.rotation = 9}).to(72);
  Sketch fly;
  fly.glow(kYellow, 0, 0, 7).fill(kMoon, oval(0, 0, 1.7));
  // The fireflies circle at radii of 40, 36, 32 and 28 around y = 64, where the flame of the
  // resting lantern is, and neighbours fly in opposite directions. Whole turns at an even speed
  // bring each back to its start.
  for (int i = 0; i < 4; ++i) {
    Sketch circle(1);
    circle.add("", fly, {.x = 40.0 - 4 * i});
    const double way = i % 2 ? 360 : -360;
    scene.add("", circle, {.y = 64, .rotation = 90.0 * i}).to(72, {.rotation = way}, QEasingCurve::Linear);
  }
  return scene;
}

// For the place of a picture that is on its way: the moon goes round.
ClipNode loadingPicture() {
  Sketch scene(36);
  scene.fill(faded(kInk, 0.35), oval(0, 0, 32)).fill(faded(kMist, 0.35), ring(0, 0, 22, 3));
  Sketch moon;
  // Each step back along the tail is 11 degrees, smaller and fainter. At i = 11 the radius is 1.18
  // and the alpha 0.09. Both shrink by fixed amounts, so a few steps more would take the alpha
  // below zero.
  for (int i = 1; i < 12; ++i) {
    const Path tail = turned(oval(0, -22, 3.6 - i * 0.22), -i * 11.0);
    moon.fill(faded(kLamp, 0.75 - i * 0.06), tail);
  }
  moon.glow(kLamp, 0, -22, 14).fill(kMoon, oval(0, -22, 5));
  // It stops at 350 degrees, not 360, because frame 1 follows frame 36: 35 steps of 10 degrees,
  // and the jump back to the start is the 36th.
  scene.add("", moon).to(36, {.rotation = 350}, QEasingCurve::Linear);
  return scene;
}

// Hops to be noticed, and rests for a while, as the screen around it does.
ClipNode exclamation() {
  constexpr int kFrames = 240;
  Sketch badge;
  badge.solid(kRed, oval(0, -17, 16))
      .fill(kWhite, blob({{-3.4, -28}, {0, -29}, {3.4, -28}, {1.8, -15}, {-1.8, -15}}) | oval(0, -9.5, 2.7));
  Sketch scene(kFrames);
  scene.fill(faded(kInk, 0), box(-18, -46, 36, 48));  // one size, however high it hops
  // The foot of the badge is near the origin, so squashing keeps it on the ground. At the top of
  // the hop the disc reaches 33 * 1.05 + 11 = 45.65 units up, just inside the 46 of the clear box;
  // a higher hop needs a taller box.
  scene.add("", badge)
      .to(4, {.scaleX = 1.12, .scaleY = 0.86})
      .to(10, {.y = -11, .scaleX = 0.95, .scaleY = 1.05}, QEasingCurve::OutQuad)
      .to(16, {.scaleX = 1.08, .scaleY = 0.9}, QEasingCurve::InQuad)
      .to(20)
      .to(kFrames);
  return scene;
}

// A garland of stars lights up one by one, and confetti rains over the banner.
ClipNode congratulations() {
  // The length is given twice here, as in the other clips that play once and then rest; those that
  // loop give it once.
  Sketch scene(52, 52);
  scene.fill(faded(kInk, 0), box(-300, -70, 600, 170));
  const QColor colors[] = {kRose, kSky, kYellow, kMint, kViolet, kFlame};
  // The 42 papers start 13.9 apart and so cover -285 to about 285. Since every third is round and
  // the colours repeat after six, the round ones are only rose or mint.
  for (int i = 0; i < 42; ++i) {
    const double drift = spread(i * 5, -30, 30), turns = spread(i * 3, 300, 900);
    // The latest paper starts at 14 and falls for 36 frames, so it is gone at 51, inside the 52
    // frames. The shortest fall, 22 frames, still leaves room for the toss that ends at start + 8.
    const int start = int(spread(i * 7, 2, 14)), end = start + int(spread(i * 11, 22, 36));
    Sketch paper;
    paper.fill(colors[i % 6], i % 3 ? box(-4, -2.5, 8, 5, 1) : oval(0, 0, 3.2));
    // A paper stays clear until its start, and one frame later it is fully there. It is thrown up
    // first and then falls 100 below its starting height, to y = 85, where it vanishes within a
    // frame.
    scene.add("", paper, {.x = -285 + i * 13.9, .y = -15, .alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 1)
        .to(start + 8, {.x = drift / 2, .y = spread(i * 13, -50, -20), .rotation = 200},
            QEasingCurve::OutQuad)
        .to(end, {.x = drift, .y = 100, .rotation = turns}, QEasingCurve::InQuad)
        .to(end + 1, {.x = drift, .y = 100, .rotation = turns, .alpha = 0});
  }
  // The garland sags from y = -26 in the middle to 10 at the ends, and its stars shrink from 30 to
  // 16.5. All hang there from the first frame; lighting up means a short swelling.
  for (int i = -3; i <= 3; ++i) {
    Sketch lit;
    const double size = 30 - std::abs(i) * 4.5;
    lit.glow(kLamp, 0, 0, size * 1.7).solid(kGold, star(0, 0, size)).fill(kMoon, star(0, 0, size * 0.5));
    // The distance from the middle sets the delay, so both sides light in pairs at frames 1, 4, 7
    // and 10. The last pair is at rest by 24, before all of them swell together at 45.
    const int start = 1 + std::abs(i) * 3;
    scene.add("", lit, {.x = i * 74.0, .y = i * i * 4.0 - 26, .rotation = i * 7.0})
        .to(start)
        .to(start + 5, {.scaleX = 1.45, .scaleY = 1.45, .rotation = 25})
        .to(start + 14, {}, QEasingCurve::OutBack)
        .to(40)
        .to(45, {.scaleX = 1.15, .scaleY = 1.15})
        .to(52);
  }
  return scene;
}

// Sparks run along the ribbon, once.
ClipNode title() {
  Sketch scene(48, 48);
  scene.fill(faded(kInk, 0), box(0, 0, 162, 35));
  for (int i = 0; i < 9; ++i) {
    Sketch glint;
    glint.glow(faded(kMoon, 0.8), 0, 0, 12).fill(kWhite, spark(9));
    // The scale of a key multiplies the starting scale: 0.01 * 100 is full size, and a key without
    // a scale falls back to 0.01, too small to see. The last glint is over at frame 38.
    scene.add("", glint, {.x = 9.0 + i * 18, .y = i % 2 ? 9.0 : 26.0, .scaleX = 0.01, .scaleY = 0.01})
        .to(2 + i * 3)
        .to(7 + i * 3, {.scaleX = 100, .scaleY = 100, .rotation = 45})
        .to(14 + i * 3, {.rotation = 90})
        .to(48, {.rotation = 90});
  }
  return scene;
}

// A little stage for the figure of a player in a list, which it points down at from its tip. When the figure
// is there, the lights go on.
ClipNode figureStage() {
  constexpr int kLit = 6;
  // The origin is the tip of the pointer, so whoever places the clip puts it right above the
  // figure's spot. The box ends at -18 and the pointer begins at -22; the overlap joins them into
  // one outline.
  const Path frame = box(-110, -240, 220, 222, 22) | polygon({{-17, -22}, {17, -22}, {0, 0}});
  const Path room = box(-103, -233, 206, 208, 16);
  Sketch scene(kLit, kLit);
  scene.solid(kLamp, frame).fill(kNight, room);
  scene.fill(kDusk, room & oval(0, -44, 128, 26));

  Sketch light;
  light.fill(faded(kMoon, 0.22), polygon({{-34, -233}, {34, -233}, {76, -42}, {-76, -42}}));
  light.fill(faded(kMoon, 0.5), oval(0, -42, 76, 13)).glow(faded(kLamp, 0.55), 0, -128, 100);
  // Only the light changes over the clip, from clear on frame 1 to full on the last. The other
  // layers are given a key there just to last as long.
  scene.add("", light, {.alpha = 0}).to(kLit);

  Sketch curtain;
  // Cutting with the room keeps the cloth from spilling over the lamp-coloured frame.
  curtain.fill(kViolet, room & (box(-103, -233, 22, 208) | oval(-92, -233, 44, 60)));
  curtain.fill(faded(kInk, 0.3), room & (box(-92, -233, 5, 208) | box(-103, -233, 3, 208)));
  scene.add("", curtain).to(kLit);
  // The second curtain is a mirrored copy, so any change to the drawing above shows on both sides.
  scene.add("", Sketch(curtain).mirror(0)).to(kLit);
  // An empty slot, found by its name, for the figure. It is added last to stand before the light
  // and the curtains.
  scene.add("PT_Avatar", Sketch(), {.x = -29, .y = -172}).to(kLit);
  return scene;
}

// A crown on a crest turns up, and light runs round it.
ClipNode vip() {
  constexpr int kFrames = 96;
  Sketch scene(kFrames);
  scene.fill(faded(kInk, 0), box(-190, -190, 380, 380));
  Sketch halo;
  halo.glow(faded(kLamp, 0.7), 0, 0, 185);
  // Strong and weak rays take turns every 30 degrees, so the pattern repeats after 60. That is why
  // a turn of 60 degrees is enough for a loop without a seam; another number of rays needs another
  // angle.
  for (int i = 0; i < 12; ++i) halo.fill(faded(kMoon, i % 2 ? 0.1 : 0.2), turned(ray(200, 46), i * 30));
  scene.add("", halo).to(kFrames, {.rotation = 60}, QEasingCurve::Linear);

  Sketch crest;
  crest.outline = 3;
  crest
      .solid(kGold,
             arched({{-104, -84}, {104, -84}, {92, 36}, {0, 122}, {-92, 36}}, {0.1, 0.06, 0.1, 0.1, 0.06}))
      .fill(kViolet,
            arched({{-88, -70}, {88, -70}, {78, 28}, {0, 102}, {-78, 28}}, {0.1, 0.06, 0.1, 0.1, 0.06}));
  crest.solid(kYellow, polygon({{-62, 12}, {-74, -58}, {-36, -26}, {0, -82}, {36, -26}, {74, -58}, {62, 12}}))
      .solid(kGold, box(-64, 8, 128, 18, 7));
  // Only the first jewel spells out its type. The braced ones take theirs from it, so it has to
  // stay in front.
  for (const auto& [x, y, color] : {std::tuple(-74, -60, kRose), {0, -86, kSky}, {74, -60, kRose}})
    crest.solid(color, oval(x, y, 11));
  for (const double x : {-40.0, 0.0, 40.0}) crest.fill(x == 0 ? kRed : kMint, oval(x, 17, 5.5));
  crest.outlined(words("VIP", 0, 40, 28), 4).fill(kWhite, words("VIP", 0, 40, 28));
  scene.add("", crest)
      .to(10, {.scaleX = 1.12, .scaleY = 1.12}, QEasingCurve::OutQuad)
      .to(22)
      .to(59, {.y = -6})
      .to(kFrames);
  for (int i = 0; i < 7; ++i) {
    Sketch glint;
    // Each glint starts 11 frames after the one before. The seventh starts at 74 and is gone at
    // 89, inside the 96 frames, so none is cut off when the clip loops.
    glint.glow(faded(kMoon, 0.8), 0, 0, 18).fill(kWhite, spark(17));
    const int start = 8 + i * 11;
    scene
        .add("", glint,
             {.x = spread(i * 7, -110, 110), .y = spread(i * 11, -100, 90), .scaleX = 0.01, .scaleY = 0.01})
        .to(start)
        .to(start + 7, {.scaleX = 100, .scaleY = 100, .rotation = 45})
        .to(start + 15, {.rotation = 90})
        .to(kFrames, {.rotation = 90});
  }
  return scene;
}

// Where the rewards of a quest are shown: it unfolds, and from frame 9 on it stands still. The amounts of
// diamonds, score and gold stand below their signs, the goods in the dark field.
ClipNode reward() {
  constexpr int kOpen = 9;
  Sketch scene(kOpen, kOpen);
  Sketch chart;
  chart.outline = 2.4;
  chart.solid(kWood, box(0, 0, 620, 420, 26)).fill(kCream, box(10, 10, 600, 400, 18));
  chart.fill(kNight, box(34, 208, 552, 180, 16)).fill(faded(kMist, 0.25), box(34, 208, 552, 3, 1));
  const std::pair<QString, QColor> amounts[] = {{"Diamonds", kSky}, {"Score", kViolet}, {"Gold", kGold}};
  for (int i = 0; i < 3; ++i) {
    // The columns stand at 125, 310 and 495, around 310, the middle of the 620 wide chart. The
    // ribbon and its words are centred on the same line.
    const double x = 125 + 185 * i;
    chart.fill(faded(kBark, 0.16), box(x - 82, 66, 164, 126, 16));
    chart.fill(kBark, words(amounts[i].first, x, 124, 17));
    if (i == 0)
      chart.solid(kSky, polygon({{x - 24, 82}, {x - 13, 70}, {x + 13, 70}, {x + 24, 82}, {x, 106}}))
          .fill(faded(kWhite, 0.55), polygon({{x - 9, 82}, {x + 9, 82}, {x, 102}}));
    else if (i == 1)
      chart.solid(kViolet, star(x, 89, 22)).fill(faded(kWhite, 0.4), star(x, 89, 11));
    else
      chart.solid(kGold, oval(x, 88, 20)).fill(kYellow, oval(x, 88, 14)).fill(kGold, star(x, 88, 9));
  }
  chart.solid(kRed, polygon({{90, -22}, {530, -22}, {512, 12}, {530, 46}, {90, 46}, {108, 12}}));
  chart.fill(kCream, words("Quest complete!", 310, 1, 22));
  // The offsets keep the chart centred while it is small: at 0.9 of 620 there are 31 units free on
  // each side, at 0.6 of 420 there are 84 above and below. Frame 6 overshoots a little, with 0.9 *
  // 1.14 = 1.026, and the last key undoes both offset and scale exactly, so that contents can be
  // laid out in plain chart units.
  scene.add("", chart, {.x = 31, .y = 84, .scaleX = 0.9, .scaleY = 0.6, .alpha = 0})
      .to(6, {.x = -37, .y = -92, .scaleX = 1.14, .scaleY = 1.7, .alpha = 1}, QEasingCurve::OutQuad)
      .to(kOpen, {.x = -31, .y = -84, .scaleX = 1 / 0.9, .scaleY = 1 / 0.6, .alpha = 1});
  return scene;
}

// Light on the cushion of a free seat. Under the pointer its arrow hops.
ClipNode freeSeat(int frames) {
  // With one frame this is a still picture and the arrow gets no keys. With 24 it is 7 units
  // higher at frame 12 and back at 24. Both are the same drawing, so changing from one to the
  // other moves nothing else.
  Sketch seat(frames);
  seat.glow(faded(kLamp, 0.75), 41, 36, 40);
  seat.fill(faded(kMoon, 0.32), oval(41, 38, 40, 11)).fill(faded(kMoon, 0.4), oval(41, 38, 27, 7));
  Sketch arrow;
  arrow.solid(kYellow, polygon({{-6, -16}, {6, -16}, {6, -6}, {14, -6}, {0, 9}, {-14, -6}, {-6, -6}}));
  auto hop = seat.add("", arrow, {.x = 41, .y = 14});
  if (frames > 1) hop.to(frames / 2, {.y = -7}).to(frames);
  return seat;
}

// The cup that a champion has won, at his feet, and a spark that runs over it. Drawn in the units of a
// figure.
ClipNode trophy() {
  constexpr int kFrames = 80;
  Sketch cup;
  // The cup stands on y = 0, the lower edge of its wooden foot, so the place it is given below is
  // the place of its foot. The handles come first and the bowl covers their middle.
  cup.solid(kGold, (oval(0, -29, 17, 9) - oval(0, -29, 12, 5)))
      .solid(kGold, box(-11, -40, 22, 14, 2) | oval(0, -27, 11, 11))
      .solid(kGold, box(-3, -18, 6, 11))
      .solid(kWood, box(-10, -9, 20, 9, 2))
      .fill(kMoon, star(0, -29, 5.5))
      .fill(faded(kWhite, 0.45), box(-8, -37, 3, 12, 1.5));
  Sketch spark;
  spark.fill(kWhite, star(0, 0, 6, 4, 0.28));
  Sketch scene(kFrames);
  scene.add("", cup, {.x = 60, .y = 118});
  scene.add("", spark, {.x = 52, .y = 82, .scaleX = 0, .scaleY = 0})
      .to(10, {.scaleX = 1, .scaleY = 1, .rotation = 45})
      .to(20, {.scaleX = 0, .scaleY = 0, .rotation = 90})
      .hide(21);
  return scene;
}

// The table takes functions without arguments, so the two seats, which share one recipe, are
// wrapped to fix their number of frames.
const CarriedClips kClips{{"MirbKillHelpMovieForMobileClient", tutorial},
                          {"LoadingMV", loading},
                          {"LoadingMC", loadingPicture},
                          {"TanHaoMC", exclamation},
                          {"AchievementCongratulationsMC", congratulations},
                          {"AchievementTitleMC", title},
                          {"VipMC", vip},
                          {"GetRewardBGMC", reward},
                          {"PHBImageBGPicMC", figureStage},
                          {"SitDownBtnMC", [] { return freeSeat(1); }},
                          {"SitDownOverBtnMC", [] { return freeSeat(24); }},
                          {"JiangBeiMC", trophy}};

}  // namespace
