#pragma once
// What the players own to wear.
#include "server/World.h"

// A new piece lasts so many days, or for ever.
void giveClothes(World& world, const Player& player, const QString& part, const QString& number,
                 const QString& colour, int days = -1);
