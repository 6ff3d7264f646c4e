#pragma once
#include "family/entity/Answers.h"
#include "family/entity/FamilyEntity.h"
#include "family/ui/room/ModifyProfileRecruitDemandUI.h"
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"

namespace family {

// The clan as its leader sees it, with the texts that he may change and the ways to change the rest. Raises
// "ModifyFamilyNameEvent", "ModifyFamilyNicknameEvent", "ModifyFamilyMemberCountEvent", a
// ClickRecruitLevelBtnEvent, and "CommitModifyFamilyProfileEvent" for the texts.
class ModifyProfileDiaUI : public DialogUI {
 public:
  ModifyProfileDiaUI();

  void showAllInfo(const MyFamilyDetail& family);
  void showFamily(const FamilyEntity& family);  // its name, tag and size, which change while this is open
  const QString& getRecruitIntroduction() const { return recruiting_.text(); }
  const QString& getFamilyIntroduction() const { return introduction_.text(); }

 private:
  int memberCount_ = 0;
  LineUI name_, tag_, leader_, createTime_, members_, score_;
  PortraitUI portrait_;
  ThreeStatusWithNoteCommonBtnUI nameBtn_, tagBtn_, memberCountBtn_;
  TextField recruitingHint_, introductionHint_;
  InputField recruiting_, introduction_;
  ModifyProfileRecruitDemandUI recruitDemand_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
};

}  // namespace family
