#pragma once
// What outlives a sign-in within one run of the application, only for the same player: another one would be
// led to a stranger's friend. The entry of the game client keeps it and hands it to each new client
// controller.
#include "rules/entity/GameSyncEntity.h"

struct LastSignIn {
  QString username;
  QString locate;          // whom he follows, see LocationFollower
  QString commonServerId;  // the last one named, for a sign-in that names none
  GameSyncEntity gameSyncEntity;
  int isNewPlayerFlg = -1;  // 1: between registration and the end of the help, 0: after that
};
