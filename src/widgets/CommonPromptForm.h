#pragma once
#include "platform/core/Clock.h"
#include "widgets/DialogUI.h"

// A message that goes away by itself after four seconds or at a touch. One of the form type kUntilRead waits
// for its OK, and a "System" prompt stays until it is closed or replaced. Raises "ShowPromptForm" when its
// owner is to put it on top.
class CommonPromptForm : public DialogUI {
 public:
  static constexpr QLatin1String kUntilRead{"UntilRead"};

  explicit CommonPromptForm(const QString& package = "text");
  void setPromptMessage(const QString& message, const QString& formType = {});
  void addMessage(const QString& message);  // below what he reads just now, all until read
  void removeMessage();
  bool mustBeRead() const { return isOnScreen() && has(okBtn_); }

 private:
  TextField message_;
  ThreeStatusWithNoteCommonBtnUI okBtn_{confirmPictures()};
  Timer closing_;
};
