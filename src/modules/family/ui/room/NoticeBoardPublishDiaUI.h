#pragma once
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"

namespace family {

// Where the leaders write the clan's notice. What is typed stays until it has been published or the close
// button was pressed, whatever happens meanwhile. Raises "PulicNoticeEvent" for a text that may be published.
class NoticeBoardPublishDiaUI : public DialogUI {
 public:
  NoticeBoardPublishDiaUI();

  void setContentText(const QString& notice);  // the one in force; nothing once something is typed
  const QString& getContentText() const { return content_.text(); }
  void close() override;  // and what was typed is settled

 private:
  void clickQDBtn();

  InputField content_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
  QString given_;  // to begin with
};

}  // namespace family
