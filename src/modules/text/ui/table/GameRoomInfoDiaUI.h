#pragma once
#include "platform/core/Clock.h"
#include "text/ui/table/GameRoomDetailInfoUI.h"
#include "text/ui/table/ShenFenPaiUI.h"

// Drops down below the bar and tells what is played at the table: the roles in it and the name of its kind,
// and while a game runs the rules that the bar has no room for. Raises "RoomInfoDiaOver" when it has been
// seen long enough.
class GameRoomInfoDiaUI : public Sprite {
 public:
  GameRoomInfoDiaUI();
  void setBasicInfo(const UserTableEntity& table);
  void begin();  // it has just been put on the screen
  void end() { hide_.stop(); }

 private:
  Picture background_, roomType_;
  GameRoomDetailInfoUI details_;
  ShenFenPaiUI cards_;
  Timer hide_{[this] { raise("RoomInfoDiaOver"); }};
};
