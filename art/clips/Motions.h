#pragma once
// What several motions share.
#include "art/clips/Acting.h"

namespace motions {
void shadow(Acting& figure);  // on the ground, first of all
void burst(Acting& figure, int frame, QPointF at, const QColor& color, const Path& piece, int pieces);
void puff(Acting& figure, int frame, QPointF at, double size, const QColor& color);

// What a role's action does to a figure. False for a motion of another kind.
bool attack(Acting& figure, int motion);
}  // namespace motions
