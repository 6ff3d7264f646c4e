#pragma once
// Who follows and blocks whom, and what they write to each other.
#include "server/World.h"

QString placeOf(World& world, int uid);  // "<game type>_<server>_<table>"; "" for who is at none
int unreadMessages(World& world, int uid);
void writeMessage(World& world, const Player& writer, int reader, const QString& text);
void follow(World& world, int uid, int other);
