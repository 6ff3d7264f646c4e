#pragma once
#include "platform/core/Clock.h"
#include "platform/view/TextField.h"
#include "rules/event/Events.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

// A strip near the top that says who invites the player to which table. It keeps the last invitations and
// shows the newest; a refusal brings the one before, unless he ignores them all. Raises
// InviteTogetherGameEvent for the table that he joins, and "ClickCancelBtnEvent" when he has refused them all
// or done nothing for ten seconds.
class FooterInviteNoteUI : public Sprite {
 public:
  FooterInviteNoteUI();

  void saveOneInfo(const QString& nickName, const QString& tableId);
  bool showInvite();  // the newest; false when there is none
  void clear() { invitations_.clear(); }
  bool getHuLueVipFlg() const { return huLueVipFlg_; }  // the player wants no more of them

 private:
  struct Invitation {
    QString nickName, tableId;
  };
  void agree();
  void refuse();
  void switchIgnoring();

  std::vector<Invitation> invitations_;  // the newest last
  bool huLueVipFlg_ = false;
  Timer leaving_{[this] { raise("ClickCancelBtnEvent"); }};

  Picture background_{"text", "VIPYaoQingBG"};
  TextField text_;
  ThreeStatusWithNoteCommonBtnUI agreeBtn_, refuseBtn_;
  ThreeStatusWithSelectBtnUI ignoreBtn_;
};
