#pragma once
// What the players own to wear.
#include "server/World.h"

// For so many days, or more if he has it, or for ever.
void giveClothes(World& world, const Player& player, const QString& part, const QString& number,
                 const QString& colour, int days = -1);
// A good of the catalogue; also when it still waits in a letter.
bool ownsForEver(World& world, const Account& account, const QStringList& good);
