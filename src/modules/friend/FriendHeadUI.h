#pragma once
#include "widgets/CommonBtnUI.h"
#include "widgets/LineUI.h"
#include "widgets/ReturnBtnUI.h"

namespace mirbkillfriend {

// The bar at the top of every friend screen: a title, perhaps with a number, and the buttons that its screen
// shows. Raises the event of a touched button: "ClickReturnBtn", "ClickAddFriendBtn",
// "ClickIgnoreMessageBtn", "ClickExtendsBtn", "ClickTalkPersonalInfoBtn", "ClickRefreshFriendListBtn".
class FriendHeadUI : public Sprite {
 public:
  enum Button { Return, Add, IgnoreMessage, Extends, TalkPersonalInfo, Refresh };

  FriendHeadUI();
  void setTitle(const QString& title, int count = -1);  // below 0: none
  void showBtns(const std::vector<Button>& buttons);

 private:
  Picture background_{"friend", "FriendHeadBGPic"};
  Picture titlePic_;
  LineUI titleText_;
  TextField count_;
  std::vector<std::unique_ptr<ButtonUI>> buttons_;  // by Button
};

}  // namespace mirbkillfriend
