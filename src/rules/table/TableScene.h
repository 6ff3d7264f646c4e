#pragma once
// What the table engine asks the screen of the table to show. It shows nothing by itself and reports the end
// of every motion, clip and flight at once, so whole games run through the engine without a screen. GamePane
// overrides it. What belongs to one widget alone is told to that: the middle, or the footer.
//
// The operations get the table's record and take from it what they show. Chairs count from 0; one that does
// not exist shows nothing.
#include <functional>

#include "rules/entity/UserTableEntity.h"
#include "rules/event/Events.h"

// Which buttons the player has now.
struct TableButtons {
  bool join = false, waitNextRound = false, hostSettings = false, start = false;  // in the middle, while true
  bool vipInvite = false;
  bool exit = true, expression = false, gift = false;  // always there, grey while false
  bool operator==(const TableButtons&) const = default;
};

// The clock, the wait for the next game, and what only some may press.
class TableMiddle {
 public:
  virtual ~TableMiddle() = default;

  virtual void showPyromaniaBurnBtn(bool /*shows*/) {}
  // The vote for another host: whether the player has voted, votes so far, votes needed
  virtual void showZhuanFangZhuBtn(bool /*hasVoted*/, int /*votes*/, int /*total*/) {}
  virtual void removeZhuanFangZhuBtn() {}

  virtual void showTask(const QString& /*words*/) {}  // what to tap or wait for now; "" when there is nothing

  virtual void showTimeUI() {}
  virtual void showTimeText(int /*milliseconds*/) {}
  virtual void removeTimeUI() {}
  virtual void showReplayGameWaitTextUI(const UserTableEntity&, int /*count*/) {}
  virtual void setReplayGameWaitText(int /*count*/) {}
  virtual void removeReplayGameWaitTextUI() {}
};

// The talk, and the pickers for expressions and gifts. The player opens them himself.
class TableFooter {
 public:
  virtual ~TableFooter() = default;

  // What the input line allows follows from the record and the channel.
  virtual void addChatContentText(int /*channel*/, const QString& /*markup*/) {}
  virtual void clearChatContentText() {}
  virtual void showChat(const UserTableEntity&, int /*channel*/) {}
  virtual void changeChatUIByGroup(const UserTableEntity&) {}  // another team's channel, or another phase
  virtual void joinTeamChat(const UserTableEntity&) {}  // the same, but the public one if that never speaks
  virtual void removeGroupMsgCountUI() {}
  virtual void clearChatInput() {}
  virtual void closeChatInput(bool /*keepsText*/) {}

  virtual void closeExpressionDiaUI() {}
  virtual void closeGiftDiaUI() {}
  virtual void setAllUserPropInfo(const QString& /*list*/) {}
  virtual void updateOneGiftCount(const QString& /*item*/) {}
  virtual void showGiftCancelSendUI(const GiftInfo& /*gift*/) {}  // while a gift waits for its receiver
  virtual void removeGiftCancelSendUI() {}
};

class TableScene {
 public:
  virtual ~TableScene() = default;

  // The part that raises what the player does and what has ended: "ExitGameEvent", ClickRenWuEvent,
  // SendChatEvent ...
  virtual Notifier& events() { return nobody_; }
  virtual TableMiddle& middle() { return noMiddle_; }
  virtual TableFooter& footer() { return noFooter_; }

  virtual void initNewGameUI() {}  // another table: nothing of the last one stays, nor arrives later

  // Words for the player
  virtual void prompt(const QString& /*message*/) {}
  virtual void ask(const QString& /*markup*/, std::function<void()> /*ok*/,
                   std::function<void()> /*ended*/ = {}) {}  // after OK, too
  virtual void takeBack(const QString& /*question*/) {}      // what it was about is over
  // What others want to know before the next game. It waits until the player has closed the results.
  virtual void askForOthers(const QString& /*markup*/, std::function<void()> /*ok*/) {}
  virtual void stopAskingForOthers() {}

  // The room
  virtual void setRoomBasicInfo(const UserTableEntity&) {}
  virtual void setRealInSeatPlayerCountTextUI(int /*count*/) {}
  virtual void setShenFenRemainCount(int /*zombies*/, int /*killers*/, int /*police*/, int /*civilians*/) {}
  virtual void loadGameBG(const UserTableEntity&, int /*gameStatus*/) {}  // a game runs
  virtual void showGameBGByGameStatus(const UserTableEntity&) {}

  virtual void showButtons(const TableButtons&) {}  // all over the table

  // Seats. A record that comes before a game clears the seat first, unless it only brings another figure.
  virtual void setRenWuMessage(const UserTableEntity&, int /*chair*/, bool /*onlyFigure*/) {}
  virtual void removeOneChair(int /*chair*/) {}
  virtual void showDefaultRenWu(int /*chair*/, int /*KillGameConst::RENWU_XINGXIANG_STATIC_...*/) {}
  virtual void showChairIdUI(const UserTableEntity&, int /*chair*/) {
  }  // the plate, with the role as it is known
  virtual void updateNickName(int /*chair*/, const QString& /*name*/) {}
  virtual void showSitDownMC(int /*chair*/) {}
  // What a tap there does has changed: for a moment none does what the player has not seen.
  virtual void ignoreHastyTapsOn(int /*chair*/) {}

  // Motions. Each ends with a RenWuMotionPlayOverEvent, unless another one takes its place. The end can come
  // inside the call.
  virtual void playRenWuMotion(const UserTableEntity&, const RenWuMotion& motion) { endMotion(motion); }
  virtual void playOperateMC(const RenWuMotion& motion) { endMotion(motion); }  // a clip over the figure

  // Marks on a seat
  virtual void showVotePlate(int /*chair*/, int /*voteChair*/) {}
  virtual void removeVotePlate(int /*chair*/) {}
  virtual void showTicketCount(int /*chair*/, int /*count*/) {}  // 0 hides it
  virtual void removeAllVotes() {}                               // plates and counts
  virtual void showOperateIcon(int /*chair*/, const QString& /*operateFlg*/) {}
  virtual void removeOperateIcon(int /*chair*/) {}
  virtual void showKidnappedIcon(int /*chair*/, bool /*isOpen*/) {}  // open: the day after
  virtual void removeKidnappedIcon(int /*chair*/) {}
  virtual void showYanWuIcon(int /*chair*/) {}
  virtual void removeAllYanWuIcon() {}

  // Banners and clips over the table. The first two end with "GameCenterActionMCPlayOverEvent", the third
  // with "GameOverMCPlayOverEvent".
  virtual void playGameCenterActionMC(const QString& /*banner*/, int /*remainCount*/) {
    end("GameCenterActionMCPlayOverEvent");
  }
  virtual void playCenterNiuZaiBulletMC(const QString& /*bulletType*/) {
    end("GameCenterActionMCPlayOverEvent");
  }
  virtual void playGameOverMC() { end("GameOverMCPlayOverEvent"); }
  virtual void playScenePropMC(int /*giftId*/) {}

  // The bubble of who says something
  virtual void setChairChatPopText(int /*chair*/, const QString& /*markup*/, int /*popId*/) {}

  // Last words: the bubble over a seat, "" while somebody writes, and the player's own dialog
  virtual void showYiYanPop(int /*chair*/, const QString& /*content*/) {}
  virtual void removeYiYanPop(int /*chair*/) {}
  virtual void removeAllYiYanPop() {}
  virtual void showYiYanInputDiaUI() {}
  virtual void playYiYanInputDiaTimerMC(int /*angle*/) {}
  virtual QString getYiYanInputText() { return {}; }
  virtual void removeYiYanInputDiaUI() {}

  // Presents. A flight ends with a GiftMoveArriveEvent for each receiver.
  virtual void playSendGiftFlower(int giftId, int /*sendChair*/, const QList<int>& receiveChairs) {
    for (const int chair : receiveChairs)
      events().raise(GiftMoveArriveEvent({.receiveChairId = chair, .giftId = giftId}));
  }
  virtual void playGiftFlowerFallMC(int /*chair*/, const GiftMoveArriveFields&) {}
  virtual void addOneToGiftUI(int /*chair*/, const GiftMoveArriveFields&) {}
  virtual void playPropEffectMC(int /*chair*/, int /*giftId*/) {}
  virtual void removePropEffectMC(int /*chair*/, int /*giftId*/) {}

  // The host's dialog
  virtual void showFangZhuSetDiaUI(const UserTableEntity&) {}
  virtual void removeFangZhuSetDiaUI() {}

 private:
  void end(const char* event) { events().raise(event); }
  void endMotion(const RenWuMotion& motion) {
    events().raise(
        RenWuMotionPlayOverEvent({.chairId = motion.chairId, .motionNumber = motion.motionNumber}));
  }
  Notifier nobody_;
  TableMiddle noMiddle_;
  TableFooter noFooter_;
};
