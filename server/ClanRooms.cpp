#include "server/ClanRooms.h"

void enterClanRoom(Visitor&, Clan&, int) {}
void leaveClanRoom(World&, Clan&, int, int) {}
int houseInClanRoom(World&, const Clan&, int) { return 0; }
