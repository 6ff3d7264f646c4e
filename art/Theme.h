#pragma once
#include "art/PictureTable.h"

// How each kind of picture looks: a village at night, where lamps light what can be touched. Everything is
// drawn as shapes, over (0, 0) to the row's size, and is sharp at any scale.
void paintPicture(QPainter& painter, const PictureRow& row);
bool isPictureKind(const QString& kind);
