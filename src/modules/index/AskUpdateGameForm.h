#pragma once
#include "platform/core/Clock.h"
#include "widgets/DialogUI.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

// Tells that the application is too old. Its one button opens the page of the newer version and then ends the
// application; there is no other way out.
class AskUpdateGameForm : public DialogUI {
 public:
  AskUpdateGameForm();
  void setDownloadUrl(const QString& downloadUrl) { downloadUrl_ = downloadUrl; }

 private:
  void gotoUpdate();

  TextField text_;
  ThreeStatusWithSelectBtnUI updateBtn_;
  QString downloadUrl_;
  Timer exit_;
};
