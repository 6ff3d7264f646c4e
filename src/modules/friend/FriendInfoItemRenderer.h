#pragma once
#include "friend/FriendEntity.h"
#include "friend/HeadUI.h"
#include "widgets/LineUI.h"

namespace mirbkillfriend {

// A row of the friends, followers or blocked players: who he is and, unless he is blocked, where.
class FriendInfoItemRenderer : public Sprite {
 public:
  FriendInfoItemRenderer();
  void show(const FriendEntity& player);
  static QString key(const FriendEntity& player) { return QString::number(player.uid); }

 private:
  Picture background_{"friend", "FriendListTypeBtnBGPic"}, sexIcon_;
  HeadUI userPicUI_;
  LineUI nicknameTextUI_, whereabouts_;
};

}  // namespace mirbkillfriend
