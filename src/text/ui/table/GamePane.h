/*
 * Puts the table engine's scene on the screen: seats, buttons, clock, the input for last words and
 * gifts in flight. Calls come in through the TableScene interface; those for the chat text,
 * expressions and gift dialogs go straight on to the footer, and the rest is the pane's own work.
 * In the other direction events() hands out the pane itself as the source to listen to.
 */
#pragma once
// The table as the player sees it, so far plainly: figures, names, numbers, roles and votes of eighteen seats
// around the clock and the buttons, and the talk below. It shows what the table engine says and reports
// touches.
#include <deque>

#include "common/ui/GiftFlyMCUI.h"
#include "common/ui/RenWuXingXiangUI.h"
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "platform/view/InputField.h"
#include "text/table/TableScene.h"
#include "text/ui/table/ChatPopUI.h"
#include "text/ui/table/GameFooterPane.h"

class GamePane : public Sprite, public TableScene {
 public:
  GamePane();
  // The scene has to name a Notifier, and the pane already is one by inheritance, so listeners
  // attach to the pane and no second object has to be kept alive for them.
  Notifier& events() override { return *this; }
  void initNewGameUI() override;

  void prompt(const QString& message) override;
  void wait(const QString& message) override;
  void ask(const QString& question, std::function<void()> ok) override;

  void setRoomBasicInfo(const UserTableEntity& table) override;
  void showGameBGByGameStatus(const UserTableEntity& table) override;
  void showButtons(const TableButtons& buttons) override;
  void showPyromaniaBurnBtn(bool shows) override { burnBtn_.setVisible(shows); }
  void showTimeText(int milliseconds) override;
  void removeTimeUI() override { time_.setText({}); }

  void setRenWuMessage(const UserTableEntity& table, int chair, bool onlyFigure) override;
  void removeOneChair(int chair) override;
  void playRenWuMotion(const UserTableEntity& table, const RenWuMotion& motion) override;
  void showChairIdUI(const UserTableEntity& table, int chair) override;
  void showTicketCount(int chair, int count) override;
  void removeAllVotes() override;

  void showYiYanInputDiaUI() override;
  // Gives a null string while hasLastWords_ is false, so text still standing in input_ is not
  // taken for an answer.
  QString getYiYanInputText() override { return hasLastWords_ ? input_.text() : QString(); }
  void removeYiYanInputDiaUI() override;

  void addChatContentText(int channel, const QString& markup) override {
    footer_.addChatContentText(channel, markup);
  }
  void clearChatContentText() override { footer_.clearChatContentText(); }
  void showChat(const UserTableEntity& table, int channel) override { footer_.showChat(table, channel); }
  void changeChatUIByGroup(const UserTableEntity& table) override { footer_.changeChatUIByGroup(table); }
  void removeGroupMsgCountUI() override { footer_.removeGroupMsgCountUI(); }
  void clearChatInput() override { footer_.clearChatInput(); }
  void closeChatInput(bool keepsText) override { footer_.closeChatInput(keepsText); }
  void setChairChatPopText(int chair, const QString& markup, int popId) override;

  void openExpressionDiaUI() override { footer_.openExpressionDiaUI(); }
  void closeExpressionDiaUI() override { footer_.closeExpressionDiaUI(); }
  void openGiftDiaUI() override { footer_.openGiftDiaUI(); }
  void closeGiftDiaUI() override { footer_.closeGiftDiaUI(); }
  void openExpandDiaUI() override { footer_.openExpandDiaUI(); }
  void setAllUserPropInfo(const QString& list) override { footer_.setAllUserPropInfo(list); }
  void updateOneGiftCount(const QString& item) override { footer_.updateOneGiftCount(item); }
  void showGiftCancelSendUI(const GiftInfo& gift) override { footer_.showGiftCancelSendUI(gift); }
  void removeGiftCancelSendUI() override { footer_.removeGiftCancelSendUI(); }
  void playSendGiftFlower(int giftId, int sendChair, const QList<int>& receiveChairs) override;

 private:
  struct Seat : Sprite {
    explicit Seat(std::function<void(int motion)> motionPlayed);
    Shape area;
    RenWuXingXiangUI figure;
    TextField name, plate, votes;
    ChatPopUI chatPop;
  };

  Picture background_, head_{"text", "GameLobbyHeadBGPic"};
  TextField title_, time_;
  // A deque builds each seat in place and does not move the others when it grows at the end, so
  // references to a seat stay valid and Seat needs no move constructor.
  std::deque<Seat> seats_;
  ThreeStatusWithNoteCommonBtnUI exitBtn_;
  ThreeStatusWithNoteCommonBtnUI joinBtn_, waitBtn_, startBtn_, burnBtn_;
  // Gets the pane while that is still under construction: the bases and the members above are
  // ready, those below are not, so the footer's constructor must not reach flights_ or input_
  // through it.
  GameFooterPane footer_{*this};
  GiftFlyMCUI flights_;
  Shape inputFrame_;
  InputField input_;
  bool hasLastWords_ = false;
};
