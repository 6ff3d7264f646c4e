#pragma once
#include "widgets/GameChatContentUI.h"
#include "widgets/GameChatInputUI.h"
#include "widgets/GameChatTipBtnUI.h"
#include "widgets/SendChatForAndroidDiaUI.h"

namespace family {

// The talk at the foot of a room: its channels under their tabs, one of which shows, small or large, and the
// line for what the player says. The council's channel is there in the leader chamber only, and the VIPs' one
// opens for VIPs. Lines go on coming while the player is elsewhere.
//
// Raises a SendChatEvent. What was typed stays until clearChatInputUI() tells that it has been taken.
class GameChatPane : public Sprite {
 public:
  GameChatPane(int location, Sprite& room);  // the send dialog lies over the whole room

  void showChatUIBySelType(int uiType);
  void addChatContentText(int chatType, const QString& markup);
  void clearChatInputUI();
  void setLargeFlg(bool isLarge);
  double footTop() const { return foot_.y(); }

 private:
  struct Channel {
    explicit Channel(int type);
    int type;
    GameChatContentUI content;
  };
  Channel* channelOf(int type);  // none for one that this room does not have
  void closeSendDialog();
  void send(const QString& text);

  Sprite& room_;
  GameChatTipBtnUI tabs_;
  std::vector<std::unique_ptr<Channel>> channels_;
  Picture foot_{"family", "MessageBottomBGPic"};
  GameChatInputUI input_;
  SendChatForAndroidDiaUI sendDialog_{"family", "GameChatSendBtnPic"};
  int selUIType_ = 0;
  bool isLarge_ = false;
};

}  // namespace family
