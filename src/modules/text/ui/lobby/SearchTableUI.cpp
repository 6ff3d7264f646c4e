/*
 * Shows a number field over a shade. Enter and the button both end in confirm, which only raises
 * an event: the owner reads the number through getTextValue and takes the dialog down.
 */
#include "text/ui/lobby/SearchTableUI.h"

#include "widgets/OnStage.h"

namespace {
constexpr double kShade = 0.5;
constexpr double kTop = 250;
constexpr double kFieldWidth = 450, kFieldHeight = 63, kFieldLeft = 33;
constexpr double kButtonRight = 20;
constexpr int kLongestNumber = 4;
}  // namespace

SearchTableUI::SearchTableUI()
    : uiText_({.size = 45, .align = TextStyle::Align::Center}, kFieldWidth, kFieldHeight) {
  shade_.setAlpha(kShade);
  frame_.moveTo(centredOnStage(frame_), kTop);
  // Touches on the frame pass it by, so that beside the field and the button they reach the shade,
  // which closes the dialog.
  frame_.ignoreTouches();
  // Uses the frame's position, so frame_ must be placed before this is called.
  const auto middle = [this](const Sprite& part) {
    return frame_.y() + centred(part.height(), frame_.height());
  };
  uiText_.moveTo(frame_.x() + kFieldLeft, middle(uiText_));
  uiText_.setPlaceholder("Enter room number");
  uiText_.limits = {.length = kLongestNumber, .characters = "0-9"};
  confirmBtn_.moveTo(frame_.x() + frame_.width() - confirmBtn_.width() - kButtonRight, middle(confirmBtn_));
  add({shade_, frame_, uiText_, confirmBtn_});

  listen(kCameOnScreen, this, [this] { uiText_.takeFocus(); });
  shade_.listen(touch::kClick, this, [this] { removeFromParent(); });
  uiText_.listen(InputField::kEnter, this, &SearchTableUI::confirm);
  confirmBtn_.onClick(this, &SearchTableUI::confirm);
}

void SearchTableUI::confirm() { raise("ClickConfirmSearchTableBtn"); }
