#pragma once
#include <QVariantMap>

#include "common/ui/DialogUI.h"

// What the asker of a question hands in: the event types to raise, and fields of its own that it reads back
// through getEventInfoObject() when they arrive.
struct EventInfoObject {
  QString eventName = {};       // raised on confirm
  QString closeEventName = {};  // raised whenever the form closes
  bool closeFlg = false;        // whether a confirmed "SendChatEvent" closes the form
  QVariantMap fields = {};
};

// A question with a confirm and a close button. Raises "ShowAskForm" when its owner is to put it on top, and
// the event types named by the asker.
class CommonAskForm : public DialogUI {
 public:
  CommonAskForm();
  void setAskFormInfo(const QString& message, const EventInfoObject& eventInfoObject = {});
  const EventInfoObject& getEventInfoObject() const { return eventInfoObject_; }

 private:
  void confirm();
  void close();
  void finish(const EventInfoObject& info, int question);

  TextField message_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
  EventInfoObject eventInfoObject_;
  int question_ = 0;  // counts them, so that an answer never closes the next one
};
