#pragma once
// The table as a place: eighteen seats with their players, the room's rules above them, the clock and the
// buttons in the middle, banners that open night and day, and the talk below. It shows what the table engine
// says and reports what the player does; it decides nothing. The client controller owns it.
#include <deque>

#include "rules/table/TableScene.h"
#include "text/ui/hosting/FangZhuSetDiaUI.h"
#include "text/ui/table/ChatPopUI.h"
#include "text/ui/table/GameBGUI.h"
#include "text/ui/table/GameCenterBtnUI.h"
#include "text/ui/table/GameChairIdUI.h"
#include "text/ui/table/GameFooterPane.h"
#include "text/ui/table/GameMCPane.h"
#include "text/ui/table/GameRoomInfoDiaUI.h"
#include "text/ui/table/GameRoomInfoUI.h"
#include "text/ui/table/YiYanInputDiaUI.h"
#include "text/ui/table/YiYanPopUI.h"
#include "text/ui/table/YouXiRenWuUI.h"
#include "widgets/CommonAskForm.h"
#include "widgets/GiftFlyMCUI.h"

class GamePane : public Sprite, public TableScene {
 public:
  GamePane();
  Sprite underBar;  // for what others show below the top bar and all dialogs

  Notifier& events() override { return *this; }
  GameCenterBtnUI& middle() override { return centre_; }
  GameFooterPane& footer() override { return footer_; }
  void initNewGameUI() override;

  void prompt(const QString& message) override;
  void ask(const QString& markup, std::function<void()> ok, std::function<void()> ended = {}) override;
  void takeBack(const QString& question) override;
  void askForOthers(const QString& markup, std::function<void()> ok) override;
  void stopAskingForOthers() override;

  // The room
  void setRoomBasicInfo(const UserTableEntity& table) override;
  void setRealInSeatPlayerCountTextUI(int count) override { room_.setRealInSeatPlayerCountTextUI(count); }
  void setShenFenRemainCount(int zombies, int killers, int police, int civilians) override {
    room_.setShenFenRemainCount(zombies, killers, police, civilians);
  }
  void loadGameBG(const UserTableEntity& table, int gameStatus) override {
    background_.loadGameBG(table, gameStatus);
  }
  void showGameBGByGameStatus(const UserTableEntity& table) override {
    background_.showGameBGByGameStatus(table);
  }

  void showButtons(const TableButtons& buttons) override;
  void showFangZhuSetDiaUI(const UserTableEntity& table) override;
  void removeFangZhuSetDiaUI() override { remove(fangZhuSetDia_); }
  bool hasDialog() const { return has(fangZhuSetDia_) || footer_.isWriting(); }

  // Seats
  void setRenWuMessage(const UserTableEntity& table, int chair, bool onlyFigure) override;
  void removeOneChair(int chair) override;
  void showDefaultRenWu(int chair, int type) override { at(chair).seat.showDefaultRenWu(type); }
  void showChairIdUI(const UserTableEntity& table, int chair) override;
  void updateNickName(int chair, const QString& name) override { at(chair).seat.updateNickName(name); }
  void showSitDownMC(int chair) override { at(chair).seat.showSitDownMC(); }
  void ignoreHastyTapsOn(int chair) override { at(chair).seat.ignoreHastyTaps(); }
  void playRenWuMotion(const UserTableEntity& table, const RenWuMotion& motion) override {
    at(motion.chairId).seat.showLoadRenWu(table, motion);
  }
  void playOperateMC(const RenWuMotion& motion) override {
    at(motion.chairId).seat.playOperateMC(motion.motionNumber);
  }

  // Marks on seats
  void showVotePlate(int chair, int voteChair) override;
  void removeVotePlate(int chair) override { at(chair).votePlate.setVisible(false); }
  void showTicketCount(int chair, int count) override { at(chair).seat.showVoteCountUI(count); }
  void removeAllVotes() override;
  void showOperateIcon(int chair, const QString& flag) override { at(chair).seat.showRightOperateIcon(flag); }
  void removeOperateIcon(int chair) override { at(chair).seat.removeRightOperateIcon(); }
  void showKidnappedIcon(int chair, bool isOpen) override { at(chair).seat.showKidnappedIcon(isOpen); }
  void removeKidnappedIcon(int chair) override { at(chair).seat.removeKidnappedIcon(); }
  void showYanWuIcon(int chair) override { at(chair).seat.showYanWuIcon(true); }
  void removeAllYanWuIcon() override;

  // Over the table
  void playGameCenterActionMC(const QString& banner, int remainCount) override;
  void playCenterNiuZaiBulletMC(const QString& bulletType) override;
  void playGameOverMC() override;
  void playScenePropMC(int giftId) override;

  // Last words
  void showYiYanPop(int chair, const QString& content) override {
    at(chair).chatPop.removeAllPic();  // they come in the same place
    at(chair).yiYanPop.showYiYanContent(content);
  }
  void removeYiYanPop(int chair) override { at(chair).yiYanPop.removeAllPic(); }
  void removeAllYiYanPop() override;
  void showYiYanInputDiaUI() override;
  void playYiYanInputDiaTimerMC(int angle) override { yiYanInputDia_.playTimerMC(angle); }
  QString getYiYanInputText() override { return yiYanInputDia_.getInputText(); }
  void removeYiYanInputDiaUI() override;

  void setChairChatPopText(int chair, const QString& markup, int popId) override {
    at(chair).chatPop.setChatText(markup, popId);
  }

  // Presents
  void playSendGiftFlower(int giftId, int sendChair, const QList<int>& receiveChairs) override;
  void playGiftFlowerFallMC(int chair, const GiftMoveArriveFields& gift) override {
    at(chair).seat.playGiftFlowerFallMC(gift.giftPic);
  }
  void addOneToGiftUI(int chair, const GiftMoveArriveFields& gift) override {
    at(chair).seat.showGiftUI(gift.giftPic);
  }
  void playPropEffectMC(int chair, int giftId) override { at(chair).seat.playPropEffectMC(giftId); }
  void removePropEffectMC(int chair, int giftId) override { at(chair).seat.removePropEffectMC(giftId); }

 private:
  // What belongs to a chair. It lies in several layers.
  struct Chair {
    explicit Chair(int chair) : seat(chair), plate(chair) {}
    YouXiRenWuUI seat;
    GameChairIdUI plate;
    NumberPlateUI votePlate{"text", "RenWuVotePlateBGPic", "VoteChairIdNumTxt"};
    ChatPopUI chatPop;
    YiYanPopUI yiYanPop;
  };
  Chair& at(int chair);  // one that does not exist is nobody's, and never seen
  void layOutChairs();
  void showRoomInfo(bool shows);

  Shape backdrop_;  // where no place has come yet, and behind the talk
  GameBGUI background_;
  std::deque<Chair> chairs_;
  Chair nobody_{-1};
  GameRoomInfoUI room_;
  GameRoomInfoDiaUI roomDia_;
  GameCenterBtnUI centre_;
  GameFooterPane footer_{*this};
  GiftFlyMCUI flights_;
  GameMCPane banners_{centre_.clock()};
  YiYanInputDiaUI yiYanInputDia_;
  FangZhuSetDiaUI fangZhuSetDia_;
  Sprite asker_;  // a question leaves with it
  QString asked_;
  CommonAskForm letter_;  // what others want to know
};
