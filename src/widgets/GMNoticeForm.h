#pragma once
#include "widgets/DialogUI.h"

// A notice from a game master. It stays until its owner takes it off, on "CloseGMNoticeFormEvent".
class GMNoticeForm : public DialogUI {
 public:
  GMNoticeForm();
  void setGMInfo(const QString& message);

 private:
  TextField message_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
};
