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
  listen(touch::kDown, this, &CommonPromptForm::touched);
}

void CommonPromptForm::setPromptMessage(const QString& message, const QString& formType) {
  removeMessage();
  formType_ = formType;
  message_.setText(message);
  layMessage(message_);
  if (formType_.isEmpty()) closing_.once(kStayTime);
  raise("ShowPromptForm");
}

void CommonPromptForm::removeMessage() {
  closing_.stop();
  removeFromParent();
}

void CommonPromptForm::touched() {
  if (formType_ != "System") removeMessage();
}
