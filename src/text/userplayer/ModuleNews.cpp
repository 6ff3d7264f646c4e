/*
 * Carries what feature modules report into the client's shared state and on to the servers. When
 * the module host tells of a new module, hear() subscribes to that module's events; from then on
 * the handlers update the player's record, pass news to the notices, open a profile or send a
 * message. They keep nothing of their own and work through seat_, so the seat must outlive this
 * object.
 */
#include "text/userplayer/ModuleNews.h"

#include "common/ui/QuestBoard.h"
#include "text/socketdata/SendXmlHelper.h"
#include "text/userplayer/ChoiceSeat.h"
#include "text/util/Characters.h"
#include "text/util/KillGameConst.h"

ModuleNews::ModuleNews(ChoiceSeat& seat) : seat_(seat) {
  // The subscription starts here, so a module made before this object exists is not heard.
  seat.moduleHost.listen(ModuleMadeEvent::kType, this, [this](const ModuleMadeEvent& event) {
    hear(*event.module);
    // The cast gives null for a module that is not a quest board, and the count is then skipped.
    if (const auto board = dynamic_cast<QuestBoard*>(event.module))
      board->updateTaskCount(seat_.myNewUserEntity);
  });
}

void ModuleNews::hear(Notifier& source) {
  // Two types, with and without the ending Event, lead to the same question; each needs its own
  // line because the texts differ.
  source.listen("MoneyNotEnoughEvent", this, &ModuleNews::moneyNotEnough);
  source.listen("MoneyNotEnough", this, &ModuleNews::moneyNotEnough);
  source.listen("MoneyOrSilverChangeEvent", this, &ModuleNews::moneyOrSilverChange);
  source.listen("MailGoodsGetCompleteEvent", this, &ModuleNews::mailGoodsGetComplete);
  source.listen("CompleteAchievementEvent", this, &ModuleNews::completeAchievement);
  source.listen("CompleteNewTaskEvent", this, &ModuleNews::completeNewTask);
  source.listen("UpdateTotalscoreEvent", this, &ModuleNews::updateTotalscore);
  source.listen("UpdateUnreadMailEvent", this, &ModuleNews::updateUnreadMail);
  source.listen("UpdateUnrewardTaskEvent", this, &ModuleNews::updateUnrewardTask);
  source.listen("CompleteUserOnlineTimeTaskEvent", this, &ModuleNews::completeUserOnlineTimeTask);
  source.listen("ReceiveAwardCompleteEvent", this, &ModuleNews::receiveAwardComplete);
  source.listen("buyVipSuccessEvent", this, &ModuleNews::buyVipSuccess);
  source.listen("ShowPersonalInfoDiaEvent", this, &ModuleNews::showPersonalInfoDia);
  source.listen(AddFriendsForChatEvent::kType, this, &ModuleNews::addFriends);
  source.listen("EffectEvent", this, &ModuleNews::effectFun);
}

void ModuleNews::moneyNotEnough() { PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH); }

void ModuleNews::moneyOrSilverChange(const MoneyOrSilverChangeEvent& event) {
  seat_.myUserEntity.updateMoneyOrSilver(event.totlemoney, event.totlesilver);
}

// Gold belongs to one game, diamonds to all of them.
void ModuleNews::mailGoodsGetComplete(const MailGoodsGetCompleteEvent& event) {
  // The mail may concern another game. Its gold total is then replaced by an empty string, and
  // only the diamond total goes through.
  const bool isThisGame = event.gameid == KillGameConst::GAME_ID_KILL;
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
  // Failure shows in isNumber, not in the result: "1200" gives 1200, while an empty text or
  // "1,200" gives 0 and false. Without the check that 0 would overwrite the score and be reported
  // to the server.
  const int score = event.totalscore.toInt(&isNumber);
  if (!isNumber) return;
  seat_.myUserEntity.score = score;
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
  UserEntity& player = seat_.myUserEntity;
  player.vipLevel = "1";
  player.vipDays = event.vipDays;
  // The purchase brings a new total for the diamonds only, so the place of the gold stays empty.
  player.updateMoneyOrSilver(event.totalMoney, {});
  if (player.gameroomid != 0) seat_.gameLobbyPane.showCreateTableBtn();
  for (ServerConnection* server : {&seat_.commonSocket, &seat_.gameSocket})
    server->send(SendXmlHelper::buildClientUpdateUserVipInfoXml(player.uid));
  // Raised last, so that listeners find the VIP fields and the balance already set.
  player.raise(UserEntity::kPersonChangeEvent);
}

void ModuleNews::showPersonalInfoDia(const ShowPersonalInfoDiaEvent& event) {
  seat_.gameLobbyPopPane.showPersonalInfoPane(event.uid);
}

void ModuleNews::addFriends(const AddFriendsForChatEvent& event) {
  FriendsModule* const friends = seat_.friendRelay.module.get();
  // The friends module may not exist yet, so its pointer is fetched and checked on each call
  // instead of being kept.
  if (!friends) return PublicCommonUICollection::showMessage("Coming soon.");
  if (event.action == "AddFriend") friends->dealAddFriendEvent(event.nickName);
  if (event.action == "JoinBlack") friends->dealJoinBlackEvent(event.nickName);
}

void ModuleNews::effectFun(const EffectEvent& event) {
  for (ServerConnection* server : {&seat_.gameSocket, &seat_.commonSocket})
    server->send(SendXmlHelper::buildUpdatePlayerAddLoverEffectXml(event.firstuid, event.seconduid));
}
