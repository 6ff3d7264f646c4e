#pragma once
// Couples, the flowers that others give them, and letters to those who are still single.
#include "server/World.h"

struct Couple {
  int id = 0, first = 0, second = 0;
  QString since;  // UTC
  int love = 0, flowers = 0;

  int partnerOf(int uid) const { return uid == first ? second : first; }
};

const Couple* coupleOf(World& world, int uid);  // none for a single
int suitorOf(World& world, int uid);            // who waits for an answer; 0 for nobody
void writeLetter(World& world, int from, int to);
void refuse(World& world, int uid, int suitor);
bool wantsNoProposals(World& world, int uid);     // has refused one of the house's players
void marry(World& world, int first, int second);  // nothing when one of them has a partner
