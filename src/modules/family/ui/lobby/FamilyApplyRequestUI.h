#pragma once
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"

namespace family {

// Where a player writes to a clan why it should take him. Raises "ClickCommitBtn".
class FamilyApplyRequestUI : public DialogUI {
 public:
  FamilyApplyRequestUI();
  void initTextValue() { input_.setText({}); }
  QString text() const { return input_.text(); }

 private:
  InputField input_;
  ThreeStatusWithNoteCommonBtnUI commitBtn_;
};

}  // namespace family
