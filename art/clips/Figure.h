#pragma once
// The body that all figures share: a small person in a box of 50 by 111 units, whose parts come from many
// files. Parts are drawn where they sit on the resting body (art/carried/people.tsv); each file then counts
// from the joint that its part hangs on.
#include "art/clips/ShapeTable.h"

namespace body {
// Of a pair the one on the left of the screen.
inline constexpr QPointF kFeet(25, 108), kHips(25, 77), kNeck(25, 50), kShoulder(16.9, 55), kEye(16.2, 32.4),
    kBrow(16.2, 24), kNose(25, 37.4), kMouth(25, 41.6), kAnkle(18.7, 101.5);
inline constexpr double kMiddle = 25, kUpperArm = 9, kForeArm = 8.6;  // arms hang down from their joints

// What the body itself shows in a slot of a motion: skin, and something decent under the clothes. Arms are
// one shape: the slots `_02` hold the lines of both bones, the slots `_01` above them their colours.
Sketch bare(const QString& slot);
}  // namespace body
