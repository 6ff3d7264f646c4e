#pragma once
#include "text/dlgform/CommonPasswdForm.h"
#include "text/dlgform/ContactusForm.h"
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/ui/lobby/SearchTableUI.h"
#include "text/dlgform/MessageTextUI.h"
#include "text/ui/popup/SheDingUI.h"
#include "text/ui/popup/WheelMsgShowUI.h"

// The layer of everything that pops up over the lobby and the table. The client controller owns the one there
// is, for the whole run, and puts it on top again after every screen that it shows. The layer keeps the
// shared forms, which any screen reaches through PublicCommonUICollection, and hands the players' answers up.
//
// What it raises: the answers to questions, "EnterGameRoom", "ExitGameEvent", "AgreeFangZhuKickVipEvent",
// "SendChatEvent", "UserBuyPropEvent", "PlayerUsePropEvent", "DJSCGouMaiEvent", "FenShouEvent",
// "DelChengHaoEvent", "CancelDelChengHaoEvent", BenisonEvent and ContinueMatchEvent;
// "JoinGameByInputPwdEvent", "ClickConfirmSearchTableBtn", "ClickShengYinBtnEvent" and "ClickJingYinBtnEvent"
// from its dialogs; and "ShowGfxShap" or "RemoveGfxShap" as fingers must be kept off the long lists below, or
// may reach them again.
class GameLobbyPopPane : public Sprite {
 public:
  GameLobbyPopPane();
  void clearPopPaneFun();  // takes everything off

  // Waiting, prompts and questions
  void showSystemInfomationForm(const QString& message);
  void removePromptForm() { promptForm_.removeMessage(); }
  void removeTiShiEjectForm() { remove(askForm_); }
  const EventInfoObject& getEventInfoObject() const { return askForm_.getEventInfoObject(); }
  void moneyNotEnough();

  // Notices that leave by themselves
  void showMessage(const QString& message);
  void showComingSoon();  // for whatever does not exist yet
  void showWheelMsg(const QString& msg);

  // Dialogs
  void showPasswdForm();
  const CommonPasswdForm::Info& getPasswdFormEventInfoObject() const {
    return passwdForm_.getEventInfoObject();
  }
  void showSelectTableUI();
  void removeSearchTableUI() { remove(searchTableUI_); }
  QString getSearchTableId() const { return searchTableUI_.getTextValue(); }
  void showSheDingFun(bool flg);  // true: the sound is on
  void showShengYinBtn(bool flg) { sheDingUI_.showShengYinBtn(flg); }
  void showContactusForm() { show(contactusForm_); }

 private:
  void registerForms();
  void show(Sprite& popUp);  // on top of all others
  void showAskForm();
  void passOnAnswers();
  void checkCoverSoon() { coverCheck_.once(kCoverDelay); }
  void checkCover();

  static constexpr int kCoverDelay = 10;  // one check for many that come and go together

  CommonPromptForm promptForm_;
  CommonAskForm askForm_;
  SystemInfomationForm systemForm_;
  MessageTextUI messageTextUI_;
  WheelMsgShowUI wheelMsgShowUI_;
  CommonPasswdForm passwdForm_;
  SearchTableUI searchTableUI_;
  SheDingUI sheDingUI_;
  ContactusForm contactusForm_;
  Timer coverCheck_{[this] { checkCover(); }};
};
