#pragma once
#include "platform/view/InputField.h"
#include "widgets/CommonAskForm.h"

// Asks for a table's password. On confirm it hands the typed text, unchecked, back in `passwd` and raises the
// event type that the asker named.
class CommonPasswdForm : public DialogUI {
 public:
  struct Info {
    QString eventName = {};
    QString passwd = {};
  };

  CommonPasswdForm();
  void setPasswdFormInfo(const Info& eventInfoObject);
  const Info& getEventInfoObject() const { return eventInfoObject_; }

 private:
  void confirm();

  Picture frame_;
  InputField input_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
  Info eventInfoObject_;
};
