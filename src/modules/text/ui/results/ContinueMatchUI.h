#pragma once
#include "text/ui/results/CiTieChooseUI.h"
#include "text/ui/results/MatchEntry.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

class UserEntity;

// The way from one match to the next: what the player has, a boost, and the entry with tickets that he holds
// or buys. Raises ContinueMatchEvent, ExitMatchEvent and ClickZengYiBtnEvent.
class ContinueMatchUI : public Sprite {
 public:
  ContinueMatchUI();

  // The number of tickets that a match takes stays until another one is told.
  void setNeedTicket(int needTicket);
  void setComplete(const QString& isCompleteFlg);  // "1": the competition's achievement is reached
  void showAllInfo();                              // of the player; again whenever his balances change
  MatchEntry entry() const;                        // into the next match

 private:
  struct Balance {
    Picture picture;
    TextField count;
  };
  void clickContinue();

  TransparentShelterUI shade_;
  Picture moneyBackground_{"text", "JieSuanMoneyBGPic"}, shopBackground_{"text", "JieSuanShopBGPic"};
  std::array<Balance, 4> balances_;
  CiTieChooseUI boosts_;
  Picture ticket_;
  TextField ticketCount_;
  ThreeStatusWithNoteCommonBtnUI continueBtn_, leaveBtn_;
  int needTicket_ = 1;
  bool isComplete_ = false;
};
