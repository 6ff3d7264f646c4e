#pragma once
#include "family/ui/room/MoneyTextUI.h"
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"

namespace family {

// Where the leader gives the clan another name, or another tag. It opens empty, and the owner closes it once
// the server has agreed. Raises "CommitModifyFamilyNameEvent" for a name that may be tried.
class ModifyFamilyNameDiaUI : public DialogUI {
 public:
  enum class Kind { Name, Tag };
  explicit ModifyFamilyNameDiaUI(Kind kind);

  const QString& getInputNameText() const { return field_.text(); }

 private:
  void commit();

  const QString word_;  // what it is called
  Picture fieldBackground_;
  InputField field_;
  MoneyTextUI price_;
  ThreeStatusWithNoteCommonBtnUI commitBtn_;
};

}  // namespace family
