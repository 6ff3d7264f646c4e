#include "gameluckybox/PromptUI.h"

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
    raise("ConfirmBuyEvent");
  });
  cancelBtn_.onClick(this, &PromptUI::close);
}

void PromptUI::showPromptUI(int buyTypeIn) {
  buyType = buyTypeIn;
  question_.setText(buyType == 0 ? "Are you sure to buy chestX1?\nYou will get 680 gold."
                                 : "Are you sure to buy chestX11?\nYou will get 6800 gold.");
  layMessage(question_);
}

}  // namespace gameluckybox
