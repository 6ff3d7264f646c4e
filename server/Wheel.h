#pragma once
// What others need of the lucky wheel: quests bring spins.
#include "server/World.h"

int& spinsOf(World& world, const Player& player);  // that the player has at the lucky wheel
