#pragma once
#include <QPainter>

// How a game ends for a camp: three of it cheer before the moon or cry before a dark one, on a ribbon with
// the camp's sign and the words. A role of 0 is somebody of the village.
struct Ending {
  bool hasWon = true;
  std::array<int, 3> roles = {};  // from left to right
  QString glyph, words;
};
void paintEnding(QPainter& painter, const Ending& ending);  // 675 by 358 units
