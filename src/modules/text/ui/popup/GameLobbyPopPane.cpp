/*
 * Holds the pop-ups as members and shows one by making it a child. The shared forms are handed to
 * PublicCommonUICollection and ask to be shown by an event, which the constructor answers; what
 * the dialogs raise for the owner is relayed upwards. Invitations take a longer way: they are
 * saved in the strip, sent as a letter, and forgotten by a timer when they get old.
 */
#include "text/ui/popup/GameLobbyPopPane.h"

#include "widgets/FeatureModule.h"

static constexpr int kInvitationsLast = 60'000;

GameLobbyPopPane::GameLobbyPopPane() {
  registerForms();
  listen(kCameOnScreen, this, &GameLobbyPopPane::registerForms);
  promptForm_.listen("ShowPromptForm", this, [this] { add(promptForm_); });
  askForm_.listen("ShowAskForm", this, [this] { add(askForm_); });
  systemForm_.listen("ShowSystemInfomation", this, [this] { add(systemForm_); });
  messageTextUI_.listen("ShowMessageText", this, [this] { add(messageTextUI_); });
  letters.listen("ShowLetter", this, [this] { add(letters); });
  passwdForm_.listen("ShowPasswdForm", this, [this] { add(passwdForm_); });
  relay(passwdForm_, {"JoinGameByInputPwdEvent"});
  relay(searchTableUI_, {"ClickConfirmSearchTableBtn"});
  relay(sheDingUI_, {"ClickShengYinBtnEvent", "ClickJingYinBtnEvent"});
  helpUI_.listen("ShowHelpMovieEvent", this, &GameLobbyPopPane::showHelpMovieFun);
  relay(helpUI_, {"ShowManualEvent"});
  gameHelpMCPane_.listen("ClickFanHui", this, [this] { remove(gameHelpMCPane_); });
  relay(gameHelpMCPane_, {"ClickFanHui"});
  for (const QString& end :
       std::initializer_list<QString>{InviteTogetherGameEvent::kType, "ClickCancelBtnEvent"})
    footerInviteNoteUI_.listen(end, this, &GameLobbyPopPane::removeInviteNoteUI);
  // Only the acceptance goes further up; a cancel ends here, once the strip is off.
  relay(footerInviteNoteUI_, {InviteTogetherGameEvent::kType});
}

// The login screen puts its own forms in place of these.
void GameLobbyPopPane::registerForms() {
  PublicCommonUICollection::setCommonPromptForm(promptForm_);
  PublicCommonUICollection::setCommonAskForm(askForm_);
  PublicCommonUICollection::setCommonSystemForm(systemForm_);
  PublicCommonUICollection::setMessageText(messageTextUI_);
  PublicCommonUICollection::setLetters(letters);
}

void GameLobbyPopPane::closeScreens() {
  for (Sprite* screen : Sprites{&paiHangBangUI, &searchTableUI_, &helpUI_, &gameHelpMCPane_, &sheDingUI_,
                                &contactusForm_, &passwdForm_, &personalInfoPane, &jieSuanDiaPane})
    screen->removeFromParent();
}

void GameLobbyPopPane::showPasswdForm() {
  // Nothing is added here: the form comes on when it raises "ShowPasswdForm". The name given is
  // the event that the constructor relays.
  passwdForm_.setPasswdFormInfo({.eventName = "JoinGameByInputPwdEvent"});
}

void GameLobbyPopPane::showSelectTableUI() {
  searchTableUI_.clearTextUI();
  add(searchTableUI_);
}

void GameLobbyPopPane::showHelpMovieFun() {
  // The pane must be on the screen first, because its show() gives up when it is not.
  add(gameHelpMCPane_);
  gameHelpMCPane_.playScenePropMC();
}

void GameLobbyPopPane::showInvite(const QString& nickName, const QString& tableId) {
  // A strip that is waiting or on show is withdrawn and sent anew with the newest invitation. When
  // the player ignores them, it is withdrawn and nothing follows.
  letters.takeBack(footerInviteNoteUI_);
  if (footerInviteNoteUI_.getHuLueVipFlg()) return;
  footerInviteNoteUI_.saveOneInfo(nickName, tableId);
  // Counts from the arrival, so a strip that cannot come within a minute is dropped. One that is
  // written after 50 seconds gets a full minute again, longer than the ten seconds it stays.
  forgetting_.once(kInvitationsLast);
  letters.send({.form = &footerInviteNoteUI_,
                .write =
                    [this] {
                      forgetting_.once(kInvitationsLast);  // he has time to read it
                      footerInviteNoteUI_.showInvite();
                    },
                .mustWait = [this] { return hasScreen() || !mayInvite(); }});
}

// Its buttons at the top lie where the strip would come.
bool GameLobbyPopPane::hasScreen() const {
  // Modules are no members of this class; their host adds them to the layer, so they are found by
  // their type.
  return has(paiHangBangUI) || has(personalInfoPane) ||
         std::ranges::any_of(children(), [](Sprite* part) { return dynamic_cast<FeatureModule*>(part); });
}

void GameLobbyPopPane::forgetInvitations() {
  // The letter goes before the list: with an empty list showInvite() would leave the old text
  // standing.
  letters.takeBack(footerInviteNoteUI_);
  footerInviteNoteUI_.clear();
}

void GameLobbyPopPane::showPersonalInfoPane(int uid) {
  personalInfoPane.initShuJuTongJi(uid);
  add(personalInfoPane);
}

void GameLobbyPopPane::showPaiHangBangUI() {
  paiHangBangUI.initPaiHangBang();
  add(paiHangBangUI);
}

void GameLobbyPopPane::showSheDingFun(bool flg) {
  showShengYinBtn(flg);
  add(sheDingUI_);
}
