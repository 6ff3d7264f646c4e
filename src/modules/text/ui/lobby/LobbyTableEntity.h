#pragma once
#include <QString>

// One table as the server lists it in the lobby: fields joined by "_". Missing ones read as empty or 0.
struct LobbyTableEntity {
  explicit LobbyTableEntity(const QString& tableInfoStr);
  int seatCount() const;  // for players; a table without a limit of its own has all chairs

  QString tableId;    // compared as text: "07" is not "7"
  QString tableType;  // one of GameClientConst::GameRoom_Type_...
  bool fastFlag = false;
  int lowScore = 0;  // to sit down; 0: anybody may
  bool passwordFlag = false;
  int sitPlayerCount = 0;
  QString maxPlayerCount;
  QString gameStart;  // "0": waits for players, "1": a game is running
  bool vipFlag = false;
  bool ipFlag = false;      // one player an address
  bool jinYanFlag = false;  // no last words
};
