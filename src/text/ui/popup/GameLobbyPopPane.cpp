#include "text/ui/popup/GameLobbyPopPane.h"

#include <algorithm>

#include "text/event/Events.h"
#include "text/util/Characters.h"
#include "text/util/DefinitionEventName.h"

namespace {
const QString kEnterGameRoom = QStringLiteral("EnterGameRoom");
}  // namespace

GameLobbyPopPane::GameLobbyPopPane() {
  registerForms();
  promptForm_.listen("ShowPromptForm", this, [this] { show(promptForm_); });
  askForm_.listen("ShowAskForm", this, &GameLobbyPopPane::showAskForm);
  systemForm_.listen("ShowSystemInfomation", this, [this] { show(systemForm_); });
  passwdForm_.listen("ShowPasswdForm", this, [this] { show(passwdForm_); });
  passOnAnswers();

  wheelMsgShowUI_.listen("CloseEvent", this, [this] { remove(wheelMsgShowUI_); });

  listen(kCameOnScreen, this, &GameLobbyPopPane::registerForms);
  listen(kCameOnScreen, this, &GameLobbyPopPane::checkCoverSoon);
  listen(kWentOffScreen, this, &GameLobbyPopPane::checkCoverSoon);
}

// The login screen puts its own forms in place of these.
void GameLobbyPopPane::registerForms() {
  PublicCommonUICollection::setCommonPromptForm(promptForm_);
  PublicCommonUICollection::setCommonAskForm(askForm_);
  PublicCommonUICollection::setCommonSystemForm(systemForm_);
}

void GameLobbyPopPane::passOnAnswers() {
  relay(askForm_, {"ExitGameEvent", "AgreeFangZhuKickVipEvent", "SendChatEvent", "UserBuyPropEvent",
                   "PlayerUsePropEvent", "DJSCGouMaiEvent", "FenShouEvent", "DelChengHaoEvent",
                   "CancelDelChengHaoEvent"});
  const auto answer = [this](const char* field) {
    return getEventInfoObject().fields.value(field).toString();
  };
  askForm_.listen(BenisonEvent::kType, this, [this, answer] {
    raise(BenisonEvent({.recordid = answer("songid"), .benisonCount = answer("benisonCount")}));
  });
  askForm_.listen(ContinueMatchEvent::kType, this,
                  [this, answer] { raise(ContinueMatchEvent({.optFlg = answer("optFlg")})); });
  relay(passwdForm_, {DefinitionEventName::JoinGameByInputPwdEvent});
  relay(searchTableUI_, {"ClickConfirmSearchTableBtn"});
  relay(sheDingUI_, {DefinitionEventName::ClickShengYinBtnEvent, DefinitionEventName::ClickJingYinBtnEvent});
}

void GameLobbyPopPane::clearPopPaneFun() {
  systemForm_.removeSystemMessage();
  promptForm_.removeMessage();
  wheelMsgShowUI_.clear();
  removeAll();
}

void GameLobbyPopPane::show(Sprite& popUp) {
  popUp.listen(kCameOnScreen, this, &GameLobbyPopPane::checkCoverSoon);
  popUp.listen(kWentOffScreen, this, &GameLobbyPopPane::checkCoverSoon);
  add(popUp);
}

void GameLobbyPopPane::showSystemInfomationForm(const QString& message) {
  systemForm_.setMessageText(message);
}

// A table touched in the list is entered without a question.
void GameLobbyPopPane::showAskForm() {
  if (getEventInfoObject().eventName == kEnterGameRoom)
    raise(kEnterGameRoom);
  else
    show(askForm_);
}

void GameLobbyPopPane::moneyNotEnough() { askForm_.setAskFormInfo(Characters::MONEY_NOT_ENOUGH); }

void GameLobbyPopPane::showMessage(const QString& message) {
  messageTextUI_.setMessage(message);
  show(messageTextUI_);
}

void GameLobbyPopPane::showComingSoon() { showMessage("Coming soon."); }

void GameLobbyPopPane::showWheelMsg(const QString& msg) {
  if (!has(wheelMsgShowUI_)) show(wheelMsgShowUI_);
  wheelMsgShowUI_.showWheelMsg(msg);
}

void GameLobbyPopPane::showPasswdForm() {
  passwdForm_.setPasswdFormInfo({.eventName = DefinitionEventName::JoinGameByInputPwdEvent});
}

void GameLobbyPopPane::showSelectTableUI() {
  searchTableUI_.clearTextUI();
  show(searchTableUI_);
}

void GameLobbyPopPane::showSheDingFun(bool flg) {
  showShengYinBtn(flg);
  show(sheDingUI_);
}

// Only what takes touches keeps them off the lists below: notices that pass by do not count.
void GameLobbyPopPane::checkCover() {
  const bool covered =
      isOnScreen() && std::ranges::any_of(children(), [](Sprite* child) { return child->takesTouches(); });
  raise(covered ? "ShowGfxShap" : "RemoveGfxShap");
}
