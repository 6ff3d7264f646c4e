#pragma once
// What players write to each other, away from the tables. The house's players answer, and now and then one of
// them writes first.
#include "server/World.h"

void writeMessage(World& world, const Player& writer, int reader, const QString& text);
int unreadMessages(World& world, int uid);
void throwAwayTalk(World& world, int uid, int other);  // the other one keeps it
void recallTalks(World& world, const Player& mira, const Player& tom, const Player& kai);  // with Lena
