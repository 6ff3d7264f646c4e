#pragma once
#include "family/ui/lobby/MemberStateUI.h"
#include "platform/core/TypedEvent.h"
#include "widgets/DialogUI.h"
#include "widgets/PortraitUI.h"
#include "widgets/RankNumberUI.h"

namespace family {

enum class Adjustment { Demote, Promote, Boot };
struct PositionAdjustmentFields {
  Adjustment change = Adjustment::Demote;
};
using PositionAdjustmentEvent = TypedEvent<"PositionAdjustmentEvent", PositionAdjustmentFields>;

// A member's card. Who stands above him may promote, demote or boot him here: PositionAdjustmentEvent.
class FamilyMemberDetailInfoUI : public DialogUI {
 public:
  FamilyMemberDetailInfoUI();
  void showMemberDetailInfo(const FamilyMember& member);
  void showPosition(int ownPosition, int targetPosition);  // with the buttons that it leaves to the player

 private:
  Picture captions_{"family", "MemberCaptionsPic"};
  PortraitUI picture_;
  LineUI nickname_, address_, position_, uid_, charm_, known_;
  MemberStateUI state_;
  RankNumberUI rank_;
  ThreeStatusWithNoteCommonBtnUI upBtn_, downBtn_, delBtn_;
};

}  // namespace family
