#pragma once
// What happens in the rest room and in the leaders' room of a clan.
#include "server/Clans.h"

void enterClanRoom(Visitor& visitor, Clan& clan, int place);  // its client knows already that it is there
void leaveClanRoom(World& world, Clan& clan, int uid, int place);
int houseInClanRoom(World& world, const Clan& clan, int place);  // how many of the house's players are there
