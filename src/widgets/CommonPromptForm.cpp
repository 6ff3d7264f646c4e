/*
 * Shows a message in the dialog and picks how it ends: an empty form type starts the timer,
 * kUntilRead adds the OK button, and another type gets neither. The button is settled before the
 * text is laid, since it takes room from it.
 */
#include "widgets/CommonPromptForm.h"

#include "widgets/TextBlock.h"

namespace {
constexpr int kStayTime = 4000;
constexpr double kTextWidth = 560;
}  // namespace

CommonPromptForm::CommonPromptForm(const QString& package)
    : DialogUI({.package = package, .title = "Tips"}),
      message_({.size = 28, .color = QColor(kInk), .lineSpacing = pcSpacing(1)}, kTextWidth),
      closing_([this] { removeMessage(); }) {
  listen(touch::kDown, this, [this] {
    if (closing_.isRunning()) removeMessage();
  });
  okBtn_.onClick(this, &CommonPromptForm::removeMessage);
}

void CommonPromptForm::setPromptMessage(const QString& message, const QString& formType) {
  // Also stops the timer of an earlier message, which could otherwise take away one that is to
  // wait for its OK.
  removeMessage();
  clearBottom(okBtn_);
  if (formType == kUntilRead) placeAtBottom(okBtn_);
  message_.setText(message);
  layMessage(message_);
  if (formType.isEmpty()) closing_.once(kStayTime);
  raise("ShowPromptForm");
  okBtn_.ignoreHastyTaps();
}

void CommonPromptForm::addMessage(const QString& message) {
  setPromptMessage(isOnScreen() ? message_.text() + '\n' + message : message, kUntilRead);
}

void CommonPromptForm::removeMessage() {
  closing_.stop();
  removeFromParent();
}
