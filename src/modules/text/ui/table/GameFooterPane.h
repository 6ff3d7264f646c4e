#pragma once
// The lower part of the table: the chat, the bar below it, and what opens above the bar: the pickers for
// expressions and gifts and the panel with more buttons. Of these and the large chat one is open at a time,
// and a tap beside an open one closes it. Its operations are those of TableScene.
//
// Raises what the player does there: SendChatEvent, SwitchChatEvent, PlayOneExpressionEvent,
// GiftDiaClickOneGiftEvent, "CancelSendGiftEvent", "ShowVipChargeEvent" and the buttons' "Click...Event"s.
#include "rules/table/TableScene.h"
#include "text/ui/table/GameChatPane.h"
#include "text/ui/table/GameExpandDiaUI.h"
#include "text/ui/table/GameFooterUI.h"
#include "text/ui/table/GiftDiaUI.h"
#include "widgets/ExpressionDiaUI.h"
#include "widgets/GiftDiaCancelSendUI.h"
#include "widgets/SendChatForAndroidDiaUI.h"
#include "widgets/TapBeside.h"

class GameFooterPane : public Sprite {
 public:
  explicit GameFooterPane(Sprite& table);  // the whole scene, where the send dialog lies on top
  void initAll();                          // for another table

  void addChatContentText(int channel, const QString& markup) { chat_.addChatContentText(channel, markup); }
  void clearChatContentText() { chat_.clearChatContentText(); }
  void showChat(const UserTableEntity& table, int channel);
  void changeChatUIByGroup(const UserTableEntity& table);
  void removeGroupMsgCountUI() { chat_.removeGroupMsgCountUI(); }
  void clearChatInput();
  void closeChatInput(bool keepsText);

  void showButtons(const TableButtons& buttons);
  void openExpressionDiaUI() { open(expressions_); }
  void closeExpressionDiaUI() { close(expressions_); }
  void openGiftDiaUI() { open(gifts_); }
  void closeGiftDiaUI() { close(gifts_); }
  void openExpandDiaUI() { open(expand_); }
  void setAllUserPropInfo(const QString& list) { gifts_.setAllUserPropInfo(list); }
  void updateOneGiftCount(const QString& item) { gifts_.updateOneGiftCount(item); }
  void showGiftCancelSendUI(const GiftInfo& gift);
  void removeGiftCancelSendUI() { remove(strip_); }

 private:
  Sprite* openPanel();  // of the three; or none
  void open(Sprite& panel);
  void close(Sprite& panel);
  void closeAllDiaUI();  // and the chat becomes small
  void scaleChat(bool isLarge);
  void press(Sprite& panel, const QString& event);
  void showBarButtons();
  void initChatInputUI(const UserTableEntity& table);
  void openSendDialog();

  Sprite& table_;
  GameChatPane chat_;
  GameFooterUI bar_;
  ExpressionDiaUI expressions_;
  GiftDiaUI gifts_;
  GameExpandDiaUI expand_;
  GiftDiaCancelSendUI strip_;
  SendChatForAndroidDiaUI sendDialog_{"text", "SendBtnPic", "SendClickBtnPic", true};
  TableButtons buttons_;
  TapBeside tapBeside_{table_, [this] { return openPanel(); }, [this](Sprite& panel) { close(panel); }};
};
