#pragma once
#include "platform/view/TextField.h"
#include "widgets/DigitsUI.h"

// The player's share in what his roles had to do, in percent, and the points that the game brought.
class PersonalContributePercentageUI : public Sprite {
 public:
  PersonalContributePercentageUI();
  void getMemberCount(int number);          // from 0 to 100 percent
  void setScoreText(const QString& score);  // "" on a match table

 private:
  Picture background_{"text", "ContributeTotalCountBGPic"};
  DigitsUI digits_{"text", "ContributeNumber"};
  Picture percent_{"text", "ContributeNumberBaifenPic"};
  TextField score_;
};
