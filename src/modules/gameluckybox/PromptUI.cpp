/*
 * Asks about one of the two purchases, with the numbers of its entry in terms::CHESTS.
 * showPromptUI() sets both the type and the text, so it belongs before the dialog is shown. The
 * owner reads buyType back once "ConfirmBuyEvent" arrives; closing the dialog leaves it set.
 */
#include "gameluckybox/PromptUI.h"

#include "terms/Terms.h"

namespace gameluckybox {

namespace {
constexpr double kTextWidth = 600;
constexpr double kButtonShift = 130;  // of the two from the middle
}  // namespace

PromptUI::PromptUI()
    : DialogUI({.package = "gameluckybox", .background = "PromptBGPic", .middle = kStageMiddle}),
      question_({.size = 38, .color = QColor(kInk), .lineSpacing = 3}, kTextWidth),
      confirmBtn_({"gameluckybox", "ConfirmBtnPic"}),
      cancelBtn_({"gameluckybox", "CancelBtnPic"}) {
  for (auto* button : {&confirmBtn_, &cancelBtn_}) placeAtBottom(*button, 40);
  confirmBtn_.setX(confirmBtn_.x() - kButtonShift);
  cancelBtn_.setX(cancelBtn_.x() + kButtonShift);
  addCloseButton();
  confirmBtn_.onClick(this, [this] {
    close();
    asking_.follow([this] { raise("ConfirmBuyEvent"); });
  });
  cancelBtn_.onClick(this, &PromptUI::close);
}

void PromptUI::showPromptUI(int buyTypeIn) {
  // The type is also the index into the table, so it has to be 0 or 1.
  buyType = buyTypeIn;
  const auto& [count, diamonds, gold] = terms::CHESTS[buyType];
  question_.setText(QString("Are you sure to buy chestX%1?\nYou will get %2 gold.").arg(count).arg(gold));
  // The layout comes after the text, whose size depends on the numbers.
  layMessage(question_, TextStyle::Align::Center);
}

}  // namespace gameluckybox
