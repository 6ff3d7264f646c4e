#pragma once
#include "widgets/GameChatContentUI.h"
#include "widgets/GameChatTipBtnUI.h"

// The chat of the table: four channels under their tabs, one of which shows, small or large. Which channel
// the player reads the engine decides; a tap on a tab only asks with a SwitchChatEvent. Also raises
// "ScaleChatContentEvent".
class GameChatPane : public Sprite {
 public:
  GameChatPane();

  void showChatUIBySelType(int myGroup, int selUIType);
  void changeChatUIByGroup(int myGroup);  // who reads his team's channel goes on with that of the new team
  int getSelUIType() const { return selUIType_; }
  void addChatContentText(int uiType, const QString& markup);
  void clearChatContentText();
  void removeGroupMsgCountUI();
  void removeChatAllUI();  // nothing shows until a channel is chosen

  void setLargeFlg(bool isLarge);
  bool getLargeFlg() const { return isLarge_; }
  double getUIHeight() const;  // of tabs and text

 private:
  GameChatContentUI* contentOf(int uiType);  // none for a channel that the table does not have

  GameChatTipBtnUI tabs_;
  GameChatContentUI public_, system_, group_, vip_;
  int myGroup_ = 0, selUIType_ = 0;
  bool isLarge_ = false;
};
