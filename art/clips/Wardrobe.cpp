/*
 * Draws the clothes of the upper body as a set of named parts, which a dressed figure later hangs
 * in its slots. An outfit decides which parts exist and in which colour: sleeves first, then
 * gloves, then the top with its details. Parts are drawn in the coordinates of the body and moved
 * to their joint last.
 */
#include "art/clips/Wardrobe.h"

using namespace palette;
using namespace body;

Sketch fine() {
  Sketch part;
  part.outline = 0.8;
  return part;
}

void addPair(Sketch& asset, const QString& first, const QString& second, Sketch left, QPointF joint) {
  const double right = 2 * kMiddle - joint.x();
  // The copy must be taken before from(), which changes the sketch it is called on.
  Sketch mirror = left;
  mirror.mirror(kMiddle);
  asset.add(first, left.from(joint));
  asset.add(second, mirror.from({right, joint.y()}));
}

Path dress() {
  return torso() | blob({{17.5, 62}, {32.5, 62}, {38, 84}, {40, 93}, {25, 95.5}, {10, 93}, {12, 84}});
}

Sketch upperCos(const Outfit& outfit) {
  Sketch asset;
  for (const char* side : {"L", "R"})
    for (int copy = 1; copy <= 2; ++copy) {
      Sketch upper = fine(), fore = fine();
      if (outfit.sleeves != Outfit::None)
        asset.add(QString("AfterArm_%1_0%2").arg(side).arg(copy), upper.dyed(outfit.color, upperArm(0.7)));
      if (outfit.sleeves == Outfit::Long)
        asset.add(QString("ForeArm_%1_0%2").arg(side).arg(copy),
                  fore.dyed(outfit.color, foreArm(0.6))
                      .fill(faded(kWhite, 0.5), box(-3.2, kForeArm - 0.6, 6.4, 1.8, 0.9)));
    }
  if (outfit.gloves.isValid())
    for (int shape = 1; shape <= 4; ++shape) {
      Sketch left = fine(), right = fine();
      asset.add(QString("HandAcss_L_0%1").arg(shape), left.dyed(outfit.gloves, grown(hand(shape), 0.3)));
      // The right hand has three shapes only, the left one four.
      if (shape < 4)
        asset.add(QString("HandAcss_R_0%1").arg(shape),
                  right.dyed(outfit.gloves, grown(hand(shape), 0.3)).mirror(0));
    }
  Sketch top = fine();
  top.dyed(outfit.color, outfit.isDress ? dress() : grown(torso(), 0.4));
  // Details are drawn in body coordinates over the cloth, so they come before the origin moves to
  // the hips.
  outfit.details(top);
  asset.add("Top_Cloths", top.from(kHips));
  return asset;
}
