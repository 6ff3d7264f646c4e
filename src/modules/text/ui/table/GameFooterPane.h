#pragma once
// The lower part of the table: the chat, the bar below it, and what opens above the bar: the pickers for
// expressions and gifts and the panel with more buttons. Of these and the large chat one is open at a time,
// and a tap beside an open one closes it.
//
// Raises what the player does there: SendChatEvent, SwitchChatEvent, PlayOneExpressionEvent,
// GiftDiaClickOneGiftEvent, "CancelSendGiftEvent", "ShowVipChargeEvent" and the buttons' "Click...Event"s,
// for a panel once it is open.
#include "rules/table/TableScene.h"
#include "text/ui/table/GameChatPane.h"
#include "text/ui/table/GameExpandDiaUI.h"
#include "text/ui/table/GameFooterUI.h"
#include "text/ui/table/GiftDiaUI.h"
#include "widgets/ExpressionDiaUI.h"
#include "widgets/GiftDiaCancelSendUI.h"
#include "widgets/SendChatForAndroidDiaUI.h"
#include "widgets/TapBeside.h"

class GameFooterPane : public Sprite, public TableFooter {
 public:
  explicit GameFooterPane(Sprite& table);  // the whole scene, where the send dialog lies on top
  void initAll();                          // for another table

  void showButtons(const TableButtons& buttons);

  void addChatContentText(int channel, const QString& markup) override {
    chat_.addChatContentText(channel, markup);
  }
  void clearChatContentText() override { chat_.clearChatContentText(); }
  void showChat(const UserTableEntity& table, int channel) override;
  void changeChatUIByGroup(const UserTableEntity& table) override;
  void joinTeamChat(const UserTableEntity& table) override;
  void removeGroupMsgCountUI() override { chat_.removeGroupMsgCountUI(); }
  void clearChatInput() override;
  void closeChatInput(bool keepsText) override;

  void closeExpressionDiaUI() override { close(expressions_); }
  void closeGiftDiaUI() override { close(gifts_); }
  void setAllUserPropInfo(const QString& list) override { gifts_.setAllUserPropInfo(list); }
  void updateOneGiftCount(const QString& item) override { gifts_.updateOneGiftCount(item); }
  void showGiftCancelSendUI(const GiftInfo& gift) override;
  void removeGiftCancelSendUI() override { remove(strip_); }
  bool isWriting() const { return sendDialog_.isOnScreen(); }  // in a window of its own

 private:
  Sprite* shownPanel();  // of the three; or none
  void open(Sprite& panel);
  void close(Sprite& panel);
  void closeAllDiaUI();  // and the chat becomes small
  void scaleChat(bool isLarge);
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
  TransparentShelterUI cover_;  // below an open panel and over the table: the tap that closes it does no more
  SendChatForAndroidDiaUI sendDialog_{"text", "SendBtnPic", true};
  TableButtons buttons_;
  TapBeside tapBeside_{table_, [this] { return shownPanel(); }, [this](Sprite& panel) { close(panel); }};
};
