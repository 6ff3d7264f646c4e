#pragma once
#include "rules/event/Events.h"
#include "text/ui/results/CiTieChooseUI.h"
#include "widgets/LineUI.h"
#include "widgets/ResourceUI.h"

struct XmlNode;

// The competition hall over the tables of the lobby: when it is open, what joining takes, the player's
// tickets, and the ways to the competition's shops, ranks, champions and rules. Raises ClickPKJiaRuBtnEvent
// for who may join, ClickZengYiBtnEvent, and what the modules behind its buttons are opened by.
class PKDaTingUI : public Sprite {
 public:
  PKDaTingUI();

  // The state: "0" open, "1" the player's data is not ready, "2" over, "3" not begun yet.
  void showPKDaTingUIInfo(const QString& message, const XmlNode& competition);
  void showTickets();  // and the boost, of the player's record; again whenever his balances change

 private:
  void clickJoin();
  void clickRules();
  void showAchievement();

  Picture background_{"text", "PKBGPic"};
  ResourceUI achievement_{{.size = {112, 112}, .isCentred = true, .isWhole = true, .isKept = true}};
  ThreeStatusWithNoteCommonBtnUI join_, rules_, champions_, scores_, buyTickets_, buyProps_, specialTicket_;
  CiTieChooseUI boosts_;
  LineUI specialCount_, normalCount_, price_, openTime_;
  TipTextUI tip_;
  PressAndHold achievementHold_, specialTicketHold_;

  QString message_, needticketcount_;
  QString currentSeasonName_, currentSeasonType_;
  int currentSeason_ = 0;
};
