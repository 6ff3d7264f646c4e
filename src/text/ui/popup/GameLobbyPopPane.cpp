/*
 * Holds the shared forms and dialogs of the pop-up layer and decides when each goes on it. The
 * shared forms are put up when they raise their own Show events, so any code that fills one
 * through PublicCommonUICollection makes it appear here. Events of the dialogs are relayed, so
 * listeners need only know this layer.
 */
#include "text/ui/popup/GameLobbyPopPane.h"

GameLobbyPopPane::GameLobbyPopPane() {
  registerForms();
  listen(kCameOnScreen, this, &GameLobbyPopPane::registerForms);
  promptForm_.listen("ShowPromptForm", this, [this] { add(promptForm_); });
  askForm_.listen("ShowAskForm", this, [this] { add(askForm_); });
  systemForm_.listen("ShowSystemInfomation", this, [this] { add(systemForm_); });
  messageTextUI_.listen("ShowMessageText", this, [this] { add(messageTextUI_); });
  passwdForm_.listen("ShowPasswdForm", this, [this] { add(passwdForm_); });
  wheelMsgShowUI_.listen("CloseEvent", this, [this] { remove(wheelMsgShowUI_); });
  relay(passwdForm_, {"JoinGameByInputPwdEvent"});
  relay(searchTableUI_, {"ClickConfirmSearchTableBtn"});
  relay(sheDingUI_, {"ClickShengYinBtnEvent", "ClickJingYinBtnEvent"});
}

// The login screen puts its own forms in place of these.
void GameLobbyPopPane::registerForms() {
  PublicCommonUICollection::setCommonPromptForm(promptForm_);
  PublicCommonUICollection::setCommonAskForm(askForm_);
  PublicCommonUICollection::setCommonSystemForm(systemForm_);
  PublicCommonUICollection::setMessageText(messageTextUI_);
}

void GameLobbyPopPane::showWheelMsg(const QString& msg) {
  if (!has(wheelMsgShowUI_)) add(wheelMsgShowUI_);
  wheelMsgShowUI_.showWheelMsg(msg);
}

void GameLobbyPopPane::showPasswdForm() {
  // Adds nothing itself: the form goes up when it raises "ShowPasswdForm". The event name given
  // here must stay in the constructor's relay list.
  passwdForm_.setPasswdFormInfo({.eventName = "JoinGameByInputPwdEvent"});
}

void GameLobbyPopPane::showSelectTableUI() {
  // Empties the field first, so that the last search does not show again.
  searchTableUI_.clearTextUI();
  add(searchTableUI_);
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
