#pragma once
// What the feature modules and other screens tell the rest of the game: new balances, finished quests and
// achievements, a player to look at ... A row an event, no relays in between. The client controller owns it.
#include "rules/event/Events.h"

class ChoiceSeat;

class ModuleNews : public Notifier {
 public:
  explicit ModuleNews(ChoiceSeat& seat);
  void hear(Notifier& source);
  void tellVip();  // the servers, that the player is one

 private:
  void becomeVip(const QString& vipDays);
  void moneyOrSilverChange(const MoneyOrSilverChangeEvent& event);
  void mailGoodsGetComplete(const MailGoodsGetCompleteEvent& event);
  void completeAchievement(const CompleteAchievementEvent& event);
  void completeNewTask(const CompleteNewTaskEvent& event);
  void updateTotalscore(const UpdateTotalscoreEvent& event);
  void updateUnreadMail();
  void updateUnrewardTask(const UpdateUnrewardTaskEvent& event);
  void completeUserOnlineTimeTask();
  void receiveAwardComplete();
  void buyVipSuccess(const BuyVipSuccessEvent& event);
  void updateIvipInfo(const UpdateIvipInfoEvent& event);
  void jinOrYinPiaoChange(const JinOrYinPiaoChangeEvent& event);
  void petTakeFlagChange(const PetTakeFlagChangeEvent& event);
  void changePetColor(const ChangePetColorEvent& event);
  void sendWheelAllMsg();
  void sendAhBeCovered(const SendAhBeCoveredEvent& event);
  void showCanReceiveStatus() { showOnlineAward(true); }
  void getOnlineAwardComplete() { showOnlineAward(false); }
  void updateSignAlert(const UpdateSignAlertEvent& event);
  void showPersonalInfoDia(const ShowPersonalInfoDiaEvent& event);
  void addFriends(const AddFriendsForChatEvent& event);
  void effectFun(const EffectEvent& event);

  void tellFigure();
  void showOnlineAward(bool isWaiting);

  ChoiceSeat& seat_;
};
