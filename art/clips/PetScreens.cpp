// What moves on the screens around the pet lobby: adventures, colours and the card.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

// A garden at night, seen through a window that opens; the player stands in it with a pet. It points down at
// the finger that holds it open.
ClipNode figureSample() {
  constexpr int kOpen = 6;
  const Path frame = box(-150, -356, 300, 334, 28) | polygon({{-20, -26}, {20, -26}, {0, 0}});
  const Path room = box(-141, -347, 282, 316, 22);
  Sketch scene(kOpen, kOpen);
  scene.solid(kLamp, frame).fill(kNight, room);
  scene.fill(kMoon, oval(86, -296, 24)).fill(kNight, oval(76, -302, 21));
  scene.fill(kDusk, room & oval(-70, -90, 150, 60)).fill(kMoss, room & oval(40, -44, 220, 62));

  Sketch light;
  light.glow(faded(kLamp, 0.6), 0, -180, 138).fill(faded(kMoon, 0.35), oval(0, -62, 92, 15));
  for (int i = 0; i < 9; ++i) {
    const double x = spread(i * 7, -124, 124), y = spread(i * 11, -330, -140);
    light.fill(faded(kMoon, 0.9), star(x, y, spread(i * 3, 4, 8), 4, 0.28));
  }
  scene.add("", light, {.scaleX = 0.9, .scaleY = 0.9, .alpha = 0})
      .to(kOpen, {.scaleX = 1.11, .scaleY = 1.11, .alpha = 1});
  scene.add("PT_Avatar", Sketch(), {.x = -36, .y = -236}).to(kOpen);
  return scene;
}

// Little stars run around the place on the map that a finger points at.
ClipNode mapSelection() {
  constexpr int kFrames = 48, kStars = 10;
  Sketch ring;
  ring.fill(faded(kInk, 0), oval(0, 0, 124, 124)).glow(faded(kLamp, 0.4), 0, 0, 120);
  for (int i = 0; i < kStars; ++i) {
    const Path one = moved(star(0, 0, i % 2 ? 9 : 14), 0, -106);
    ring.solid(i % 2 ? kMoon : kYellow, turned(one, i * 360.0 / kStars));
  }
  Sketch scene(kFrames);
  scene.add("", ring)
      .to(kFrames / 2, {.scaleX = 1.06, .scaleY = 1.06, .rotation = 360.0 / kStars}, QEasingCurve::Linear)
      .to(kFrames, {.rotation = 720.0 / kStars}, QEasingCurve::Linear);
  return scene;
}

// Drops of paint fly from one pet to the other, once, and leave the arrow standing.
ClipNode colourArrow() {
  constexpr int kFrames = 60;
  const QColor colors[] = {kRed, kGold, kYellow, kLeaf, kSky, kViolet, kRose};
  Sketch arrow;
  arrow.outline = 2;
  arrow.solid(kGold, polygon({{-42, -11}, {8, -11}, {8, -30}, {44, 0}, {8, 30}, {8, 11}, {-42, 11}}));
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-52, -46, 104, 92));
  scene.add("", arrow)
      .to(12, {.x = -8, .scaleX = 0.92})
      .to(24, {.x = 7, .scaleX = 1.09}, QEasingCurve::OutQuad)
      .to(40)
      .to(kFrames);
  for (int i = 0; i < 7; ++i) {
    Sketch paint;
    paint.solid(colors[i], turned(drop(0, 0, 13, 19), 90));
    const int start = 6 + i * 5;
    scene.add("", paint, {.x = -46, .y = spread(i * 7, -10, 10), .alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 2)
        .to(start + 9, {.x = 48, .y = spread(i * 5, -34, -22)}, QEasingCurve::OutQuad)
        .to(start + 16, {.x = 92, .y = spread(i * 3, -8, 12)}, QEasingCurve::InQuad)
        .to(start + 18, {.x = 94, .alpha = 0})
        .to(kFrames, {.x = 94, .alpha = 0});
  }
  return scene;
}

const CarriedClips kClips{{"FigureSampleBGMC", figureSample},
                          {"MaoXianMapSelMC", mapSelection},
                          {"PetChangeColorJianTouMC", colourArrow}};

}  // namespace
