#include "art/clips/Figure.h"

namespace body {

// From round over pointed to broad.
Path head(int shape) {
  const double jaw[] = {0, -1.6, 1.6, -0.6, 0.8}, chin[] = {0, 1, -0.4, 0.6, 0};
  const double j = jaw[shape % 5], c = chin[shape % 5];
  return blob({{25, 11.5},
               {37.5, 16},
               {41.6, 27.5},
               {39 + j, 37},
               {32 + j * 0.7, 43},
               {25, 44 + c},
               {18 - j * 0.7, 43},
               {11 - j, 37},
               {8.4, 27.5},
               {12.5, 16}});
}

Path torso() {
  return blob({{18, 47}, {25, 45}, {32, 47}, {33.4, 58}, {33, 73}, {25, 75}, {17, 73}, {16.6, 58}});
}

Path legs() {
  return blob({{17, 71},
               {25, 69.5},
               {33, 71},
               {33.6, 86},
               {32.4, 103},
               {29.4, 105},
               {26.6, 103},
               {25.6, 90},
               {25, 85},
               {24.4, 90},
               {23.4, 103},
               {20.6, 105},
               {17.6, 103},
               {16.4, 86}});
}

Path upperArm(double grownBy) { return line({{0, 0}, {0, kUpperArm}}, 6.2 + 2 * grownBy); }
Path foreArm(double grownBy) { return line({{0, 0}, {0, kForeArm}}, 5.4 + 2 * grownBy); }

Path hand(int shape) {
  switch (shape) {
    case 2:
      return box(-3.6, -1, 7.2, 6.8, 3);
    case 3:
      return oval(0, 2, 3.2, 3.4) | line({{-2, 4}, {-3.6, 7.4}}, 1.9) | line({{0, 4}, {0, 8.4}}, 1.9) |
             line({{2, 4}, {3.4, 7.4}}, 1.9) | line({{2, 2}, {5, 3}}, 1.9);
    case 4:
      return box(-3.4, -0.6, 6.8, 6.2, 2.6) | line({{2.4, 1}, {6.4, -0.6}}, 2.4);
    default:
      return oval(0, 2.4, 3.3, 3.8) | line({{2.2, 2}, {3.8, 4}}, 1.9);
  }
}

}  // namespace body
