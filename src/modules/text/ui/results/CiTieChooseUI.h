#pragma once
#include "widgets/PressAndHold.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"
#include "widgets/TipTextUI.h"

// The two boosts for the next match, side by side, with their prices. A tap raises ClickZengYiBtnEvent; what
// is chosen changes only when the owner says so, after the server's answer. A held boost explains itself.
class CiTieChooseUI : public Sprite {
 public:
  CiTieChooseUI();

  // What the server grants: a boost that is already chosen was taken back.
  void showCiTieBySelNum(const QString& competitionAddScoreNum);
  void setCompetitionAddScoreNum(const QString& competitionAddScoreNum);  // "-1": none
  const QString& getCompetitionAddScoreNum() const { return competitionAddScoreNum_; }

 private:
  struct Boost {
    Boost(CiTieChooseUI& owner, int number, const char* name);
    const QString number;
    ThreeStatusWithSelectBtnUI button;
    Picture coin;
    TextField price;
    PressAndHold hold;
  };
  void explain(const Boost& boost);

  TipTextUI tip_;
  Boost jiFen_, fengKuang_;
  QString competitionAddScoreNum_ = "-1";
};
