#pragma once
// What players get for coming back: the daily check-in with its gift packs, and awards for time online.
#include "server/World.h"

int daysInARow(World& world, const Account& account);  // of check-ins
void greetWithRewards(Visitor& visitor);  // whether today is still open, and when the next award is due
