#pragma once
#include "widgets/DialogUI.h"

// Asks before the application ends, whatever is on the screen below. The loader shows it for the device's
// back key and takes it away at "CloseExitAskFormEvent".
class ExitAskForm : public DialogUI {
 public:
  ExitAskForm();

 private:
  void close() override { raise("CloseExitAskFormEvent"); }
  void exit();

  TextField message_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
};
