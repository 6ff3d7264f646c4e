/*
 * Lets a tap on one of two buttons become a DrawEvent with its count of eggs. One loop places both
 * buttons, shifts them apart by the same distance and wires them; like close(), each handler takes
 * the dialog off before it raises its event.
 */
#include "gamehappyegg/PromptOfLotteryUI.h"

namespace gamehappyegg {

namespace {
constexpr double kButtonShift = 140;  // from the middle
constexpr double kButtonsAbove = 60;  // the background's lower edge
}  // namespace

PromptOfLotteryUI::PromptOfLotteryUI()
    : DialogUI({.package = "gamehappyegg", .background = "PromptOfLotteryBGPic", .middle = kStageMiddle}),
      oneBtn_({"gamehappyegg", "ChouYiCiBtnPic"}),
      tenBtn_({"gamehappyegg", "ChouShiCiBtnPic"}) {
  background_.ignoreTouches();
  for (const auto& [button, count, shift] :
       {std::tuple(&oneBtn_, 1, -kButtonShift), {&tenBtn_, 10, kButtonShift}}) {
    placeAtBottom(*button, kButtonsAbove);
    button->setX(button->x() + shift);
    button->onClick(this, [this, count = count] {
      removeFromParent();
      raise(DrawEvent({.count = count}));
    });
  }
  addCloseButton();
}

void PromptOfLotteryUI::close() {
  removeFromParent();
  raise("CloseEvent");
}

}  // namespace gamehappyegg
