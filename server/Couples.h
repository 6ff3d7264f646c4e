#pragma once
// Couples, the flowers that others give them, and letters to those who are still single.
#include <optional>

#include "server/GameTable.h"

struct Couple {
  int id = 0, first = 0, second = 0;
  QString since;  // UTC
  int love = 0, flowers = 0;

  int partnerOf(int uid) const { return uid == first ? second : first; }
};

const Couple* coupleOf(World& world, int uid);                  // none for a single
bool addLove(World& world, int giver, int receiver, int love);  // false when they are no couple
std::vector<Couple> houseCouples(World& world);                 // both of the house
int suitorOf(World& world, int uid);                            // who waits for an answer; 0 for nobody
void writeLetter(World& world, int from, int to);

void propose(const Player& suitor, Visitor& visitor);  // at the table of both
// Each answer counts once. Whether they are a couple now, or nothing when nobody has asked.
std::optional<bool> answerProposal(const Visitor& visitor, int suitor, bool isWilling);
