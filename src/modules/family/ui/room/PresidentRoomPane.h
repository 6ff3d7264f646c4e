#pragma once
// The leader chamber: seven seats around a table and, at the right, what the leaders of the clan do there.
// Who may do what follows from the player's place in the clan. The dialogs report to the engine of the room.
//
// Besides what every room tells, it raises "ShowInitiateAskUIEvent", "ShowModifyProfileUIEvent",
// "ShowNoticeBoardUIEvent" and "ShowFamilyListUIEvent".
#include "family/entity/FamilyEntity.h"
#include "family/ui/room/InitiateAskListDiaUI.h"
#include "family/ui/room/ModifyFamilyMemberCountDiaUI.h"
#include "family/ui/room/ModifyFamilyNameDiaUI.h"
#include "family/ui/room/ModifyProfileDiaUI.h"
#include "family/ui/room/NoticeBoardPublishDiaUI.h"
#include "family/ui/room/RoomPane.h"
#include "widgets/GiftCellCountTextUI.h"

namespace family {

class PresidentRoomPane : public RoomPane {
 public:
  PresidentRoomPane();

  void initRoomPane() override;
  void showFamily(const FamilyEntity& family);  // the buttons, and how many would like to join

  InitiateAskListDiaUI initiateAskListDiaUI;
  ModifyProfileDiaUI modifyProfileDiaUI;
  ModifyFamilyNameDiaUI modifyFamilyNameDiaUI{ModifyFamilyNameDiaUI::Kind::Name};
  ModifyFamilyNameDiaUI modifyFamilyNicknameDiaUI{ModifyFamilyNameDiaUI::Kind::Tag};
  ModifyFamilyMemberCountDiaUI modifyFamilyMemberCountDiaUI;
  NoticeBoardPublishDiaUI noticeBoardPublishDiaUI;

 private:
  Picture table_{"family", "PresidentRoomStableScenePic1"};
  ThreeStatusWithNoteCommonBtnUI initiateAskBtn_, modifyProfileBtn_, noticeBoardBtn_, familyListBtn_;
  GiftCellCountTextUI applyCount_;
};

}  // namespace family
