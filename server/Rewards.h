#pragma once
// What players get for coming back: the daily check-in with its gift packs, and awards for time online.
#include "server/World.h"

int daysInARow(World& world, const Account& account);  // that he has signed in
// Counts today as one of them and tells whether the check-in is still open, and when the next award is due.
void greetWithRewards(Visitor& visitor);
