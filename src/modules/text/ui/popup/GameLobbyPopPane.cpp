#include "text/ui/popup/GameLobbyPopPane.h"

// The next game may begin right after the wait for it, and no second tap answers what he has not read.
static constexpr int kBreath = 2000;

GameLobbyPopPane::GameLobbyPopPane() {
  registerForms();
  listen(kCameOnScreen, this, &GameLobbyPopPane::registerForms);
  promptForm_.listen("ShowPromptForm", this, [this] { add(promptForm_); });
  askForm_.listen("ShowAskForm", this, [this] { add(askForm_); });
  systemForm_.listen("ShowSystemInfomation", this, [this] { add(systemForm_); });
  messageTextUI_.listen("ShowMessageText", this, [this] { add(messageTextUI_); });
  letters_.listen("ShowLetters", this, [this] {
    if (letters_.has(news_)) letters_.add(news_);  // above what stays
    if (!areLettersHeld_) add(letters_);
  });
  news_.listen("ShowMessageText", this, [this] { PublicCommonUICollection::showLetter(news_); });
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
  relay(footerInviteNoteUI_, {InviteTogetherGameEvent::kType});
}

// The login screen puts its own forms in place of these.
void GameLobbyPopPane::registerForms() {
  PublicCommonUICollection::setCommonPromptForm(promptForm_);
  PublicCommonUICollection::setCommonAskForm(askForm_);
  PublicCommonUICollection::setCommonSystemForm(systemForm_);
  PublicCommonUICollection::setMessageText(messageTextUI_);
  PublicCommonUICollection::setLetters(letters_, news_);
}

void GameLobbyPopPane::closeScreens() {
  for (Sprite* screen : Sprites{&paiHangBangUI, &searchTableUI_, &helpUI_, &gameHelpMCPane_, &sheDingUI_,
                                &contactusForm_, &passwdForm_, &personalInfoPane, &jieSuanDiaPane})
    screen->removeFromParent();
  if (!areLettersHeld_) removeInviteNoteUI();  // he has seen it
}

void GameLobbyPopPane::holdLetters(bool isHeld) {
  if (isHeld) {
    areLettersHeld_ = true;
    returning_.stop();
    remove(letters_);
  } else if (areLettersHeld_ && !returning_.isRunning()) {
    returning_.once(kBreath);
  }
}

void GameLobbyPopPane::returnLetters() {
  areLettersHeld_ = false;
  add(letters_);
}

void GameLobbyPopPane::showPasswdForm() {
  passwdForm_.setPasswdFormInfo({.eventName = "JoinGameByInputPwdEvent"});
}

void GameLobbyPopPane::showSelectTableUI() {
  searchTableUI_.clearTextUI();
  add(searchTableUI_);
}

void GameLobbyPopPane::showHelpMovieFun() {
  add(gameHelpMCPane_);
  gameHelpMCPane_.playScenePropMC();
}

void GameLobbyPopPane::showInvite(const QString& nickName, const QString& tableId) {
  removeInviteNoteUI();
  if (footerInviteNoteUI_.getHuLueVipFlg()) return;
  footerInviteNoteUI_.saveOneInfo(nickName, tableId);
  footerInviteNoteUI_.showInvite();
  PublicCommonUICollection::showLetter(footerInviteNoteUI_);
}

void GameLobbyPopPane::forgetInvitations() {
  removeInviteNoteUI();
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
