#pragma once
#include "server/GameTable.h"

// Uses a gift on a player, or on all when it is for all, and everybody sees it.
void useGift(GameTable& table, int gift, int giver, int target);
void giveGifts(World& world, Account& account, int gift, int count);  // to keep; his table shows them at once
bool canReceive(const GameTable& table, int chair);                   // and may act; nobody at a match
const char* expressionTrouble(const Player& player, int expression);  // why he cannot show it, or ""
