/*
 * Builds the question around a picture: the text has a gap of spaces, and the VIP sign is laid
 * over it. Confirming takes the dialog off and raises the event that its owner listens for.
 */
#include "gamebuyvip/PromptUI.h"

#include <cmath>

namespace gamebuyvip {

namespace {
// The run of spaces makes room for the sign. It must be the first double space in the text, and
// one character must follow it.
const QString kQuestion = QStringLiteral("Are you sure you want to buy                ?");
constexpr double kQuestionSize = 28, kQuestionMiddle = 164;  // below the background's top
}  // namespace

PromptUI::PromptUI()
    : DialogUI({.package = "gamebuyvip", .background = "PromptBGPic", .title = "Tips"}),
      question_({.size = kQuestionSize, .color = QColor(kInk)}),
      confirmBtn_({"gamebuyvip", "ConfirmBtnPic"}) {
  question_.setText(kQuestion);
  const double middle = background_.y() + kQuestionMiddle;
  question_.moveTo(std::round(background_.x() + (background_.width() - question_.width()) / 2),
                   std::round(middle - question_.height() / 2));
  // The gap is where the font puts it.
  const int gap = int(kQuestion.indexOf("  "));
  // The gap runs from the first of its spaces to the question mark. With edges at 300 and 400, a
  // sign 60 wide starts at 320 within the question.
  const double from = question_.cursorAt(gap).left();
  const double to = question_.cursorAt(int(kQuestion.size()) - 1).left();
  vip_.moveTo(std::round(question_.x() + (from + to - vip_.width()) / 2),
              std::round(middle - vip_.height() / 2));
  for (Sprite* part : Sprites{&question_, &vip_}) {
    part->ignoreTouches();
    add(*part);
  }
  placeAtBottom(confirmBtn_);
  addCloseButton();
  confirmBtn_.onClick(this, [this] {
    removeFromParent();
    asking_.follow([this] { raise("ConfirmBuyVipEvent"); });
  });
}

}  // namespace gamebuyvip
