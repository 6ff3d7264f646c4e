/*
 * Turns what happens in the feature modules into changes of the player, messages to the servers
 * and marks on the screens. hear() subscribes to one source, and each handler brings the local
 * player up to date before telling a server that needs to know. Several of these messages carry
 * only the player's uid and not the new values. Changes to VIP and figure also raise the person
 * change event, after the servers have been told.
 */
#include "text/userplayer/ModuleNews.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "rules/util/Characters.h"
#include "rules/util/KillGameConst.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/QuestBoard.h"

ModuleNews::ModuleNews(ChoiceSeat& seat) : seat_(seat) {
  // Modules made by the host are heard from the moment they are made. The friends module is
  // created elsewhere, so FriendRelay calls hear() for it.
  seat.moduleHost.listen(this, [this](const ModuleMadeEvent& event) {
    hear(*event.module);
    // A board may be made long after the counts came in, so it gets the present state at once
    // instead of waiting for the next change.
    if (const auto board = dynamic_cast<QuestBoard*>(event.module))
      board->updateTaskCount(seat_.myNewUserEntity);
  });
}

void ModuleNews::hear(Notifier& source) {
  // The cast gives null for a source that is no feature module. Such a source counts as still
  // there, and the question is asked.
  const auto moneyNotEnough = [module = dynamic_cast<FeatureModule*>(&source)] {
    const bool hasLeft = module && !module->isOnScreen();  // what he wanted there matters no more
    if (!hasLeft) PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH);
  };
  // The same event goes by two names, and both must be heard.
  for (const char* type : {"MoneyNotEnoughEvent", "MoneyNotEnough"})
    source.listen(type, this, moneyNotEnough);
  source.listen(this, &ModuleNews::moneyOrSilverChange);
  source.listen(this, &ModuleNews::mailGoodsGetComplete);
  source.listen(this, &ModuleNews::completeAchievement);
  source.listen(this, &ModuleNews::completeNewTask);
  source.listen(this, &ModuleNews::updateTotalscore);
  source.listen("UpdateUnreadMailEvent", this, &ModuleNews::updateUnreadMail);
  source.listen(this, &ModuleNews::updateUnrewardTask);
  source.listen("CompleteUserOnlineTimeTaskEvent", this, &ModuleNews::completeUserOnlineTimeTask);
  source.listen("ReceiveAwardCompleteEvent", this, &ModuleNews::receiveAwardComplete);
  source.listen(this, &ModuleNews::buyVipSuccess);
  source.listen(this, &ModuleNews::updateIvipInfo);
  source.listen(this, &ModuleNews::jinOrYinPiaoChange);
  source.listen(this, &ModuleNews::petTakeFlagChange);
  source.listen(this, &ModuleNews::changePetColor);
  source.listen("SendWheelAllMsgEvent", this, &ModuleNews::sendWheelAllMsg);
  source.listen(this, &ModuleNews::sendAhBeCovered);
  source.listen("ShowCanReceiveStatusEvent", this, &ModuleNews::showCanReceiveStatus);
  source.listen("GetOnlineAwardCompleteEvent", this, &ModuleNews::getOnlineAwardComplete);
  source.listen(this, &ModuleNews::updateSignAlert);
  source.listen(this, &ModuleNews::showPersonalInfoDia);
  source.listen(this, &ModuleNews::addFriends);
  source.listen(this, &ModuleNews::effectFun);
}

void ModuleNews::moneyOrSilverChange(const MoneyOrSilverChangeEvent& event) {
  seat_.myUserEntity.updateMoneyOrSilver(event.totlemoney, event.totlesilver);
}

// Gold belongs to one game, diamonds to all of them.
void ModuleNews::mailGoodsGetComplete(const MailGoodsGetCompleteEvent& event) {
  const bool isThisGame = event.gameid == KillGameConst::GAME_ID_KILL;
  // A mail of another game brings that game's total, which must not replace the one shown here, so
  // an empty text is passed instead.
  seat_.myUserEntity.updateMoneyOrSilver(event.totlemoney, isThisGame ? event.totlesilver : QString());
}

void ModuleNews::completeAchievement(const CompleteAchievementEvent& event) {
  seat_.notices.completeNewAchievement(event.completeAchievement);
}

void ModuleNews::completeNewTask(const CompleteNewTaskEvent& event) {
  seat_.notices.completeNewTask(event.completeNewTask);
}

void ModuleNews::updateTotalscore(const UpdateTotalscoreEvent& event) {
  bool isNumber = false;
  const int score = event.totalscore.toInt(&isNumber);
  // A total that is no number changes nothing: the old score stays and the server hears nothing.
  if (!isNumber) return;
  seat_.myUserEntity.score = score;
  // The message names only the player, not the new score.
  seat_.gameSocket.send(SendXmlHelper::buildClientUpdateTotalscoreXml(seat_.myUserEntity.uid));
}

void ModuleNews::updateUnreadMail() {
  seat_.myNewUserEntity.mailShineFlg = true;
  seat_.showFaXianTiShi();
}

void ModuleNews::updateUnrewardTask(const UpdateUnrewardTaskEvent& event) {
  seat_.notices.setUsableTaskCount(event);
}

void ModuleNews::completeUserOnlineTimeTask() {
  seat_.gameSocket.send(SendXmlHelper::buildClientCompleteUserOnlineTimeTaskXml(seat_.myUserEntity.uid));
}

void ModuleNews::receiveAwardComplete() {
  seat_.gameSocket.send(SendXmlHelper::buildClientTaskChangeUserXml(seat_.myUserEntity.uid));
}

void ModuleNews::buyVipSuccess(const BuyVipSuccessEvent& event) {
  seat_.myUserEntity.updateMoneyOrSilver(event.totalMoney, {});
  // The days are taken over as they come, while updateIvipInfo() below adds them up.
  becomeVip(event.vipDays);
}

// Days won add to those of a VIP, but not to what a former one has left.
void ModuleNews::updateIvipInfo(const UpdateIvipInfoEvent& event) {
  // A VIP with 10 days who wins 5 gets 15; a player who is no VIP gets 5, whatever his old count
  // says.
  const UserEntity& player = seat_.myUserEntity;
  becomeVip(player.isVip() ? QString::number(player.vipDays.toLongLong() + event.vipDays.toLongLong())
                           : event.vipDays);
}

// Shared by bought and won VIP. The entity is changed first, so the lobby and those who hear the
// event find the new state.
void ModuleNews::becomeVip(const QString& vipDays) {
  UserEntity& player = seat_.myUserEntity;
  player.vipLevel = "1";
  player.vipDays = vipDays;
  tellVip();
  player.raise(UserEntity::kPersonChangeEvent);
}

void ModuleNews::tellVip() {
  const UserEntity& player = seat_.myUserEntity;
  // As long as no game server has been chosen, gameroomid is 0 and the button is left alone.
  if (player.gameroomid != 0) seat_.gameLobbyPane.showCreateTableBtn();
  const QString news = SendXmlHelper::buildClientUpdateUserVipInfoXml(player.uid);
  seat_.commonSocket.send(news);  // which is the first to know
  seat_.gameSocket.send(news);
}

void ModuleNews::jinOrYinPiaoChange(const JinOrYinPiaoChangeEvent& event) {
  // The yinpiao count goes first, the other way round than in the name of the event.
  seat_.myUserEntity.updateTickets(event.yinpiaoCount, event.jinpiaoCount);
}

void ModuleNews::petTakeFlagChange(const PetTakeFlagChangeEvent& event) {
  seat_.myUserEntity.carryPet(event.petInfo);
  tellFigure();
}

void ModuleNews::changePetColor(const ChangePetColorEvent& event) {
  // If the entity reports no change, neither the servers nor the screens are troubled.
  if (seat_.myUserEntity.changePetColor(event.color)) tellFigure();
}

void ModuleNews::tellFigure() {
  // Both servers are told that the figure changed, but the message holds only the uid. The event
  // then lets the client's own listeners follow.
  seat_.sendToBoth(SendXmlHelper::buildClientWoDeXingXiangXml(seat_.myUserEntity.uid));
  seat_.myUserEntity.raise(UserEntity::kPersonChangeEvent);
}

void ModuleNews::sendWheelAllMsg() {
  seat_.commonSocket.send(SendXmlHelper::buildClientSendWheelAllMsgXml(seat_.myUserEntity.uid));
}

void ModuleNews::sendAhBeCovered(const SendAhBeCoveredEvent& event) {
  seat_.commonSocket.send(
      SendXmlHelper::buildClientSendAhBeCoveredMsgXml(seat_.myUserEntity.uid, event.lastuid));
}

void ModuleNews::showOnlineAward(bool isWaiting) {
  // The flag is set before the hint is refreshed; the mail and sign-in marks keep the same order.
  seat_.myNewUserEntity.onlineAwardflg = isWaiting;
  seat_.showFaXianTiShi();
}

void ModuleNews::updateSignAlert(const UpdateSignAlertEvent& event) {
  seat_.myUserEntity.signAlert = event.isWaiting ? 1 : 0;
  seat_.showFaXianTiShi();
}

void ModuleNews::showPersonalInfoDia(const ShowPersonalInfoDiaEvent& event) {
  seat_.gameLobbyPopPane.showPersonalInfoPane(event.uid);
}

void ModuleNews::addFriends(const AddFriendsForChatEvent& event) {
  FriendsModule* const friends = seat_.friendRelay.module.get();
  // The friends module is missing without its package, so the request ends with a message.
  if (!friends) return PublicCommonUICollection::showMessage("Coming soon.");
  if (event.action == "AddFriend") friends->dealAddFriendEvent(event.nickName);
  // Just these two actions are known, and others are dropped silently.
  if (event.action == "JoinBlack") friends->dealJoinBlackEvent(event.nickName);
}

void ModuleNews::effectFun(const EffectEvent& event) {
  // Both servers get the uids of both players, neither of whom has to be the one signed in here.
  seat_.sendToBoth(SendXmlHelper::buildUpdatePlayerAddLoverEffectXml(event.firstuid, event.seconduid));
}
