#include "text/userplayer/ModuleNews.h"

#include "text/userplayer/ChoiceSeat.h"
#include "text/util/Characters.h"
#include "text/util/KillGameConst.h"

ModuleNews::ModuleNews(ChoiceSeat& seat) : seat_(seat) {
  seat.moduleHost.listen(ModuleMadeEvent::kType, this,
                         [this](const ModuleMadeEvent& event) { hear(*event.module); });
}

void ModuleNews::hear(Notifier& module) {
  module.listen("MoneyNotEnoughEvent", this, &ModuleNews::moneyNotEnough);
  module.listen("MoneyNotEnough", this, &ModuleNews::moneyNotEnough);
  module.listen("MoneyOrSilverChangeEvent", this, &ModuleNews::moneyOrSilverChange);
  module.listen("MailGoodsGetCompleteEvent", this, &ModuleNews::mailGoodsGetComplete);
  module.listen("CompleteAchievementEvent", this, &ModuleNews::completeAchievement);
  module.listen("CompleteNewTaskEvent", this, &ModuleNews::completeNewTask);
}

void ModuleNews::moneyNotEnough() { PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH); }

void ModuleNews::moneyOrSilverChange(const MoneyOrSilverChangeEvent& event) {
  seat_.myUserEntity.updateMoneyOrSilver(event.totlemoney, event.totlesilver);
}

// Gold belongs to one game, diamonds to all of them.
void ModuleNews::mailGoodsGetComplete(const MailGoodsGetCompleteEvent& event) {
  const bool isThisGame = event.gameid == KillGameConst::GAME_ID_KILL;
  seat_.myUserEntity.updateMoneyOrSilver(event.totlemoney, isThisGame ? event.totlesilver : QString());
}

void ModuleNews::completeAchievement(const CompleteAchievementEvent& event) {
  seat_.notices.completeNewAchievement(event.completeAchievement);
}

void ModuleNews::completeNewTask(const CompleteNewTaskEvent& event) {
  seat_.notices.completeNewTask(event.completeNewTask);
}
