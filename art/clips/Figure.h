#pragma once
// The body that all figures share: a small person in a box of 50 by 111 units, whose parts come from many
// files. Parts are drawn where they sit on the resting body; each file then counts from the joint that its
// part hangs on.
#include "art/clips/Sketch.h"

namespace body {
inline constexpr QPointF kFeet(25, 108), kHips(25, 73), kNeck(25, 45), kShoulder(17, 49.5), kEye(18, 30),
    kBrow(18, 22.5), kNose(25, 34.5), kMouth(25, 39),
    kAnkle(20.5, 102);  // of a pair the one on the left of the screen
inline constexpr double kMiddle = 25, kUpperArm = 10.5, kForeArm = 10;  // arms hang down from their joints

Path head(int shape = 0);
Path torso();
Path legs();
Path upperArm(double grownBy = 0);  // these three from their joints
Path foreArm(double grownBy = 0);
Path hand(int shape);  // 1 at rest, 2 a fist, 3 open, 4 thumb up
}  // namespace body
