#pragma once
// The village at night: timbered houses with lit windows around a cobbled square. The start shows it, and it
// goes on beyond both sides of the stage for wider screens.
#include <QPainter>

// Paints what lies between `left` and `left + size.width()` of the village; the stage begins at 0 and is 720
// wide. Pictures that lie side by side fit together. The houses stand at this share of the height. Without
// the moon there are no clouds either: bars and rows would cut them.
void paintVillage(QPainter& painter, const QSizeF& size, double left, double horizon = 0.47,
                  bool hasMoon = true);

// How a house stands there: its colours, and the air between it and us.
struct HouseLook {
  int kind = 0;  // counts through walls, roofs and lit windows
  QColor air;
  double haze = 0;  // share of the air
};
void paintHouse(QPainter& painter, QPointF foot, double width, const HouseLook& look);
