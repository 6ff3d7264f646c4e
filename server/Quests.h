#pragma once
// The players' quest boards. Whatever a quest asks for tells it here when a player has done it.
#include "server/World.h"

// BeOnline counts minutes.
enum class Deed {
  OpenMail,
  Play,
  Win,
  BeOnline,
  BuyVip,
  FindFriend,
  CareForPet,
  BreakEgg,
  TakeReward,
  BuyClothes,
  SeeRanking,
  Bless
};

// Moves the player's quests on. The answer names those that are finished now, as the servers tell them:
// "0_1_Play a game", joined by ",".
QString countDeed(World& world, const Account& account, Deed deed);
void countDeed(Visitor& visitor, Deed deed);  // and tells the player
void greetWithQuests(Visitor& visitor);       // what can be claimed, and how long to be online
