#pragma once
#include "text/ui/lobby/SearchTableUI.h"
#include "text/ui/popup/CommonPasswdForm.h"
#include "text/ui/popup/ContactusForm.h"
#include "text/ui/popup/FooterInviteNoteUI.h"
#include "text/ui/popup/GameHelpMCPane.h"
#include "text/ui/popup/HelpUI.h"
#include "text/ui/popup/SheDingUI.h"
#include "text/ui/profile/PersonalInfoPane.h"
#include "text/ui/ranking/PaiHangBangUI.h"
#include "text/ui/results/JieSuanDiaPane.h"
#include "widgets/PublicCommonUICollection.h"

// The layer of everything that pops up over the lobby and the table, feature modules too (ModuleHost). The
// client controller owns it and puts it on top again after every screen that it shows. The layer keeps the
// shared forms, which any screen reaches through PublicCommonUICollection.
//
// What it raises comes from its dialogs: "JoinGameByInputPwdEvent", "ClickConfirmSearchTableBtn",
// "ClickShengYinBtnEvent", "ClickJingYinBtnEvent", "ShowManualEvent", "ClickFanHui" (the end of the tutorial)
// and InviteTogetherGameEvent.
class GameLobbyPopPane : public Sprite {
 public:
  GameLobbyPopPane();

  void setTopBar(double height) { footerInviteNoteUI_.setY(height); }  // of the screen below

  // Takes off what the player has opened or was shown, so that he sees the screen below. Prompts, questions,
  // the waiting form and letters stay; modules are closed by their host.
  void closeScreens();

  void showPasswdForm();
  const CommonPasswdForm::Info& getPasswdFormEventInfoObject() const {
    return passwdForm_.getEventInfoObject();
  }
  void showSelectTableUI();
  void removeSearchTableUI() { remove(searchTableUI_); }
  QString getSearchTableId() const { return searchTableUI_.getTextValue(); }
  void showSheDingFun(bool flg);  // true: the sound is on
  void showShengYinBtn(bool flg) { sheDingUI_.showShengYinBtn(flg); }
  void showHelpFun() { add(helpUI_); }
  void showHelpMovieFun();  // the tutorial
  void showInvite(const QString& nickName, const QString& tableId);
  void removeInviteNoteUI() {  // he has seen it, and goes elsewhere
    if (footerInviteNoteUI_.parent()) forgetInvitations();
  }
  void forgetInvitations();
  std::function<bool()> mayInvite = [] { return true; };  // over what the player sees now
  void showContactusForm() { add(contactusForm_); }
  void showPersonalInfoPane(int uid);  // anybody's card
  void showPaiHangBangUI();

  Letters letters;
  PersonalInfoPane personalInfoPane{PersonalInfoPane::Look::Card};
  PaiHangBangUI paiHangBangUI;
  JieSuanDiaPane jieSuanDiaPane;  // the controller fills it, and shows it here

 private:
  void registerForms();
  bool hasScreen() const;

  CommonPromptForm promptForm_;
  CommonAskForm askForm_;
  SystemInfomationForm systemForm_;
  MessageTextUI messageTextUI_;
  CommonPasswdForm passwdForm_;
  SearchTableUI searchTableUI_;
  SheDingUI sheDingUI_;
  ContactusForm contactusForm_;
  HelpUI helpUI_;
  GameHelpMCPane gameHelpMCPane_;
  FooterInviteNoteUI footerInviteNoteUI_;
  Timer forgetting_{[this] { forgetInvitations(); }};
};
