#pragma once
#include "platform/view/ScrollArea.h"
#include "widgets/DialogUI.h"

// A notice from a game master, which scrolls when it is long. It stays until its owner takes it off, on
// "CloseGMNoticeFormEvent".
class GMNoticeForm : public DialogUI {
 public:
  GMNoticeForm();
  void setGMInfo(const QString& message);

 private:
  ScrollArea page_;
  TextField message_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
};
