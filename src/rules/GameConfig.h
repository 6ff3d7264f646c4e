#pragma once
// One server that the sign-in names: a game server that the player can pick, or a common server.
#include <QString>

struct GameConfig {
  QString gameType;  // "MirbKillText" for a game server, "MirbKillTextCommon" for a common server
  int gameRoomId = 0;
  QString gameFMSProjectName, gameFMSUrl;  // media server
  QString gameWebUrl;
  QString gameSocketIp, gameSocketPort;
  QString socketCrossPolicyFileIp, socketCrossPolicyFilePort;
};
