#pragma once
#include "platform/core/TypedEvent.h"
#include "widgets/LineUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TipTextUI.h"

namespace family {

struct ClickRecruitLevelBtnFields {
  int targetRecruitLevel = 0;  // Constant::RECRUIT_LEVEL_...
};
using ClickRecruitLevelBtnEvent = TypedEvent<"ClickRecruitLevelBtnEvent", ClickRecruitLevelBtnFields>;

// The three ways to look for new members, with their prices. A touch raises a ClickRecruitLevelBtnEvent; who
// holds one reads what it does, and chooses nothing.
class ModifyProfileRecruitDemandUI : public Sprite {
 public:
  ModifyProfileRecruitDemandUI();

 private:
  struct Level {
    Level(const QString& name, int price, bool isForGold);
    ThreeStatusWithNoteCommonBtnUI button;
    Picture currency;
    LineUI price;
    std::unique_ptr<PressAndHold> hold;
  };

  Picture caption_{"family", "ModifyProfileRecruitDemandTextBGPic"};
  std::array<Level, 3> levels_;
  TipTextUI tip_;
};

}  // namespace family
