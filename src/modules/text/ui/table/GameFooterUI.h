#pragma once
#include "rules/entity/UserTableEntity.h"
#include "widgets/GameChatInputUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

// The bar along the bottom of the table: the line for the selected chat channel, and the buttons for
// expressions, gifts and more. While the player types in the line itself, as on "IOS", the buttons that send
// it take their place.
//
// Raises SendChatEvent, "ClickGameChatInputUIEvent", "FocusInChatInputEvent", "ClickGameExpressionBtnEvent",
// "ClickGameGiftBtnEvent" and "ClickGameExpandBtnEvent".
class GameFooterUI : public Sprite {
 public:
  GameFooterUI();

  // What the rules of the game let him say there now. The line begins empty.
  void initChatInputUI(const UserTableEntity& table, int channel);
  bool isOpen() const { return input_.isOpen(); }
  void clearChatInputUI() { input_.setInputText({}); }

  enum class Look { Normal, Disabled, Selected };
  void showExpressionBtn(Look look) { show(expressionBtn_, look); }
  void showGiftBtn(Look look) { show(giftBtn_, look); }
  void showExpandBtn(Look look) { show(expandBtn_, look); }
  void showVipViteIcon(bool shows) { vipViteIcon_.setVisible(shows); }

  void showSendBtn(bool shows);  // instead of the others

 private:
  static void show(ThreeStatusWithSelectBtnUI& button, Look look);
  void send(const QString& laBaType);
  void touchElsewhere(const TouchEvent& touch);

  Picture background_{"text", "GameFooterBGPic"};
  GameChatInputUI input_;
  Sprite functions_, senders_;
  ThreeStatusWithSelectBtnUI expressionBtn_, giftBtn_, expandBtn_;
  Picture vipViteIcon_{"text", "VipViteIconPic"};
  ThreeStatusWithNoteCommonBtnUI sendBtn_, labaBtn_, dalabaBtn_;
  int channel_ = 0;
};
