#pragma once
#include "rules/event/Events.h"
#include "text/ui/popup/CoupleRequestForm.h"
#include "text/ui/profile/ChengHaoInfoUI.h"
#include "text/ui/profile/GeRenTongJiUI.h"
#include "text/ui/profile/GeRenWuPinUI.h"
#include "text/ui/profile/GeRenXinXiUI.h"
#include "text/ui/profile/PersonalJiaZuUI.h"
#include "text/ui/profile/PersonalLoversUI.h"
#include "text/ui/profile/RenameUI.h"
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "text/ui/shop/DJSCUI.h"
#include "widgets/Blessings.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/TabsUI.h"
#include "widgets/WebActions.h"

// The profile of one player in five tabs: a page for the player's own, a card over lobby and table for
// anybody's. The client controller owns the page, the pop-up layer the card. It asks the web server at each
// opening, does what concerns titles, name, couple and blessings, and follows the player's record while it
// shows the own profile. Everything else it raises: the events are those that ProfileRelay hears.
class PersonalInfoPane : public Sprite {
 public:
  enum class Look { Card, Page };
  explicit PersonalInfoPane(Look look);

  void initShuJuTongJi(int searchUid);  // whom to show; the owner puts the pane on the screen
  int getSearchUid() const { return searchUid_; }

  enum class KickBtn { Hidden, Enabled, Disabled };
  void showFangZhuKickBtn(KickBtn state);  // of another player's card

 private:
  void layPage();
  void layCard();
  void layCardButtons();
  void follow();
  void lookAgain();
  void showOwnBalances();
  void showOwnPerson();
  void removeAllInfo();
  void showTab(int tab);
  void askForProfile();
  void showHint(const QString& words);
  void sendTongJiXml(std::function<void(const ShuJuTongJiEntity&)> answered, AskOptions options);
  void showProfile(const ShuJuTongJiEntity& player);
  void showLovers(const ShuJuTongJiEntity& player);
  void refreshLoverInfo();

  // What the buttons do
  void openDressing(const QString& category);
  void closeDressing();
  void chooseFriend(bool isFriend);
  void kick();
  void takeNewName(const UpdateNicknameAndMoneyEvent& name);
  void openTitles();
  void openLetter(const ShowQingShuEvent& letter);
  void answerLetter(const CoupleAgreeOrRefuseEvent& choice);
  void breakUp();
  void blessed(const BlessedEvent& couple);

  int searchUid_ = 0;
  bool isZiJiFlg_ = false;
  ShuJuTongJiEntity player_;  // of the last answer
  WebActions web_{this};

  TransparentShelterUI shade_;
  Picture background_, head_, title_;
  CloseBtnUI closeBtn_{{"text", "CloseBtnPic", Hover::Pressed}};
  ThreeStatusWithNoteCommonBtnUI bagBtn_, shopBtn_, vipBtn_, kickBtn_, addBtn_, blockBtn_;
  TabsUI tabs_;
  GeRenXinXiUI xinXi_;
  GeRenTongJiUI tongJi_;
  GeRenWuPinUI wuPin_;
  PersonalLoversUI lovers_;
  PersonalJiaZuUI jiaZu_;
  TextField hint_;  // while there is nothing to show
  ChengHaoInfoUI titles_;
  RenameUI rename_;
  CoupleRequestForm letter_;
  std::unique_ptr<DJSCUI> shop_, bag_;  // over the page, one at a time
  Blessings blessings_{*this};
};
