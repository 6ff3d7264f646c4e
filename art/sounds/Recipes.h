#pragma once
// The recipes behind Sounds.h.
#include "art/sounds/Take.h"

struct Effect {
  const char* name;
  int milliseconds;
  void (*draw)(Take& take);  // onto silence of that length; what is longer is cut off
  double loudness = 1;       // beside the others
};
std::vector<Effect> effects();

// Both channels of a track that joins its own beginning.
struct Track {
  std::vector<float> left, right;
};
struct Tune {
  const char* name;
  Track (*draw)();
};
std::vector<Tune> tunes();
