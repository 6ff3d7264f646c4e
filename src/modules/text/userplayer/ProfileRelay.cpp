/*
 * Carries what happens in a profile on to the player's record, both servers and the table. The
 * constructor hears the player's own page and the card of the pop-up layer through the same
 * function, so both cause the same reactions. A change goes into the record first, then messages
 * are built for both servers, and last the record raises its change event for the screens.
 */
#include "text/userplayer/ProfileRelay.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "text/userplayer/ChoiceSeat.h"

ProfileRelay::ProfileRelay(ChoiceSeat& seat) : seat_(seat) {
  PersonalInfoPane& card = seat.gameLobbyPopPane.personalInfoPane;
  hear(seat.personalInfoPane);
  hear(card);
  seat.moduleNews.hear(seat.gameLobbyPopPane.paiHangBangUI);

  // At a table
  GameLogicEngine& engine = seat.gameLogicEngine;
  // The pane and the engine raise the same event, and either way the card opens for the uid it
  // brings.
  for (Notifier* source : std::initializer_list<Notifier*>{&seat.gamePane, &engine})  // held, or tapped
    source->listen(this, [this](const ShowPersonalInfoDiaEvent& event) {
      seat_.gameLobbyPopPane.showPersonalInfoPane(event.uid);
    });
  const std::pair<const char*, PersonalInfoPane::KickBtn> kicks[] = {
      {"RemoveFangZhuKickBtnEvent", PersonalInfoPane::KickBtn::Hidden},
      {"ShowFangZhuKickNomalEffectEvent", PersonalInfoPane::KickBtn::Enabled},
      {"ShowFangZhuKickDisableEffectEvent", PersonalInfoPane::KickBtn::Disabled}};
  // The state is copied into each listener because the loop variable is gone when the event comes.
  // The card is kept by reference, which holds because it belongs to the seat and not to this
  // constructor.
  for (const auto& [event, state] : kicks)
    engine.listen(event, this, [&card, state = state] { card.showFangZhuKickBtn(state); });
}

void ProfileRelay::hear(PersonalInfoPane& pane) {
  seat_.moduleNews.hear(pane);
  seat_.moduleHost.openFor(pane);
  // Takes away the card of the pop-up layer, even if the click came from the player's own page.
  pane.listen("ClickMarriageEvent", this,
              [this] { seat_.gameLobbyPopPane.personalInfoPane.removeFromParent(); });
  pane.listen(this, &ProfileRelay::updateNicknameAndMoney);
  pane.listen(this, [this](const UpdateChengHaoEvent& event) { updateChengHao(event.title); });
  pane.listen("DelChengHaoSuccessEvent", this, [this] {
    PublicCommonUICollection::setCommonPromptMessage("Title Successully Removed");
    updateChengHao({});
  });
  pane.listen(this, &ProfileRelay::gameTacksFun);
  pane.listen(this, [this](const FangZhuKickEvent& kick) {
    // A uid of zero or below chooses nobody, and the player can't kick himself.
    if (kick.choseUid > 0 && kick.choseUid != seat_.myUserEntity.uid)
      seat_.gameLogicEngine.host.fangZhuKickFun(kick.choseUid);
  });
  pane.listen("ShowFangZhuKickBtnEvent", this, [this] {
    if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.host.showFangZhuKickBtn();
  });
}

// The record is complete before the servers and the seats are told, and its change event comes
// last, so listeners see nickname and money together.
void ProfileRelay::updateNicknameAndMoney(const UpdateNicknameAndMoneyEvent& event) {
  UserEntity& player = seat_.myUserEntity;
  player.nickname = event.nickname;
  player.updateMoneyOrSilver(event.money, {});
  tellNickname();
  player.raise(UserEntity::kPersonChangeEvent);
}

// The message is given only the uid, not the new name. The seats need a refresh only while there
// is a game.
void ProfileRelay::tellNickname() {
  seat_.sendToBoth(SendXmlHelper::buildUpdateNickNameXml(seat_.myUserEntity.uid));
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.seats.updateMyNickName();
}

// Sends the state again without changing the record, so no change event is raised here. VIP is
// told only for a player who is one.
void ProfileRelay::tellAll() {
  tellNickname();
  seat_.sendToBoth(SendXmlHelper::buildClientWoDeXingXiangXml(seat_.myUserEntity.uid));
  seat_.sendToBoth(SendXmlHelper::buildClientUpdateUserTitleXml(seat_.myUserEntity.uid));
  if (seat_.myUserEntity.isVip()) seat_.moduleNews.tellVip();
}

// Also serves the removal of a title, which arrives as an empty string.
void ProfileRelay::updateChengHao(const QString& title) {
  seat_.myUserEntity.title = title;
  seat_.sendToBoth(SendXmlHelper::buildClientUpdateUserTitleXml(seat_.myUserEntity.uid));
  seat_.myUserEntity.raise(UserEntity::kPersonChangeEvent);
}

void ProfileRelay::gameTacksFun(const LoverGameTacksEvent& event) {
  // Only the value 1 counts as online. The pop-ups are closed before the player is taken to his
  // partner's place.
  if (event.online == 1) {
    seat_.closePopUps();
    return seat_.locationFollower.goWithFriend(event.local);
  }
  seat_.locationFollower.locate().clear();
  PublicCommonUICollection::setCommonPromptMessage("Your partner isn't online.");
}
