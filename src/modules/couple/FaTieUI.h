#pragma once
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"

namespace couple {

// Where a player writes his notice for the singles board. Raises "ClickFaTieEvent" to have it posted, and
// keeps it until its owner says that it hangs there.
class FaTieUI : public DialogUI {
 public:
  FaTieUI();
  QString words() const { return input_.text(); }
  void posted();

 private:
  Picture paper_{"couple", "FaTieInputPic"};
  InputField input_;
  TextField price_;
  ThreeStatusWithNoteCommonBtnUI send_;
};

}  // namespace couple
