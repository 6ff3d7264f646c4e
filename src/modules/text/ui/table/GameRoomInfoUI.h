#pragma once
// The bar over the table: the way out, how many are seated, the rules of the room, and at the right its
// number on a plate in the colour of its kind. While a game runs, it shows how many of each camp are left in
// place of the rules.
//
// Raises "ExitGameEvent", and "ClickRoomIdBtnEvent" when the plate is touched at a table that deals roles of
// which more could be told.
#include "platform/view/TextField.h"
#include "text/ui/table/GameRoomDetailInfoUI.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

class GameRoomInfoUI : public Sprite {
 public:
  GameRoomInfoUI();
  void setBasicInfo(const UserTableEntity& table);
  void setRealInSeatPlayerCountTextUI(int count);
  void setShenFenRemainCount(int zombies, int killers, int police, int civilians);
  void showExitGameBtnPic(bool isEnabled);
  void showGameRoomIdBySel(bool isSelected);
  void removeAllInfo();

 private:
  void touchRoomId();
  void showCount();

  Picture background_{"text", "GameRoomInfoBGPic"};
  ThreeStatusWithNoteCommonBtnUI exitBtn_;
  Picture countIcon_{"text", "GameRoomPlayerCountIconPic"};
  TextField countText_;
  int count_ = 0;  // of seated players
  QString most_;   // that the table takes
  GameRoomDetailInfoUI details_;

  struct Camp {
    explicit Camp(const char* name);
    Picture badge;
    TextField count;
  };
  Sprite remaining_;
  Camp camps_[4];

  Sprite roomId_;
  NumberPlateUI roomIdPlate_{"text", {}, "RoomNumTxt"};
  QString plateName_;  // without its state; "" before the first room
  bool hasDialog_ = false;
};
