#pragma once
// Who follows and blocks whom, and where everybody is.
#include "server/World.h"

void meetFriends(World& world);  // Lena has known some people for a while
void follow(World& world, int uid, int other);
QList<int> followedBy(World& world, int uid);
bool hasBlocked(World& world, int uid, int other);
bool takesMessages(World& world, int uid);

struct Presence {
  QString place;  // "<game type>_<server>_<table>"; "" for who is at none
  bool isOnline = false;
};
Presence presenceOf(World& world, int viewer, int uid);           // offline to those whom he has blocked
QString friendPicture(const World& world, const Player& player);  // as answers carry it
