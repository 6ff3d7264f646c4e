#pragma once
#include <array>

#include "platform/view/Picture.h"
#include "rules/entity/UserTableEntity.h"

// The rules of a room as six signs: speed, crown table, password, minimum score, last words and the limit to
// one player an address. Those that are off are grey.
class GameRoomDetailInfoUI : public Sprite {
 public:
  GameRoomDetailInfoUI();
  void setBasicInfo(const UserTableEntity& table);

 private:
  std::array<Picture, 6> signs_;
};
