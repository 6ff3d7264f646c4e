#pragma once
#include "friend/FriendEntity.h"
#include "friend/FriendHeadUI.h"
#include "friend/HeadUI.h"
#include "widgets/ColumnUI.h"
#include "widgets/CommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

namespace mirbkillfriend {

// The card of one player: who and where he is, and what his relation to the signed-in player allows. It tells
// why something cannot be done, and asks before it lets go of a player. Raises "ClickReturnBtn",
// "ClickSendMessageBtn", "ClickAddFriendBtn", "ClickFindPlayerBtn", "DeleteFriendEvent" and "AddBlackEvent".
class PlayerDetailInfoUI : public Sprite {
 public:
  PlayerDetailInfoUI();
  void showPlayerDetailInfo(const PlayerInfo& player);
  const PlayerInfo& getPlayerInfo() const { return player_; }

 private:
  enum Action { SendMessage, AddFriend, AddBlack, FindPlayer, DeleteFriend };
  void choose(Action action);
  QString refusal(Action action) const;
  void showOptBtn();
  void showExtendsBtnList();

  PlayerInfo player_;
  Picture background_{"friend", "PlayerDetailInfoBGPic"};
  FriendHeadUI friendHeadUI_;
  HeadUI head_;
  LineUI nicknameTextUI_;
  Picture sexIcon_, statusIcon_;
  LineUI status_;
  ColumnUI facts_;
  std::vector<std::unique_ptr<CommonBtnUI>> optBtns_;  // by Action
  Sprite extendsBtnListUI_;
  TransparentShelterUI extendsShade_;
  CommonBtnUI deleteFriendBtn_, addBlackBtn_;
};

}  // namespace mirbkillfriend
