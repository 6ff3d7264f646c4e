/*
 * Shows a dialog over a shaded screen in which name and password are typed, and tells its owner by
 * events what happened. A field that loses focus announces its text, which the owner reads from
 * the public fields. Enter leads from the name to the password and from there to the start. The
 * sheet does not remove itself; a tap on the shade merely asks the owner to do so.
 */
#include "index/LoginTextUI.h"

#include <cmath>

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"

namespace {
constexpr double kShadeAbove = 10;
constexpr double kDialogAbove = 122;
constexpr QPointF kFieldCorner(135, 1);  // in the picture behind the fields
constexpr double kFieldStep = 88;
}  // namespace

LoginTextUI::LoginTextUI()
    : shade_(ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT + kShadeAbove) {
  // The shade is taller by the same amount that it is moved up, so it still reaches the lower edge
  // of the screen.
  shade_.moveTo(0, -kShadeAbove);
  dialog_.moveTo(std::round((shade_.width() - dialog_.width()) / 2),
                 ApplicationConst::SCREEN_HEIGHT / 2 - kDialogAbove);
  input_.moveTo(std::round(dialog_.x() + (dialog_.width() - input_.width()) / 2), dialog_.y() + 53);
  startBtn_.moveTo(std::round(dialog_.x() + (dialog_.width() - startBtn_.width()) / 2 + 20),
                   input_.y() + input_.height() + 25);
  userName.moveTo(input_.x() + kFieldCorner.x(), input_.y() + kFieldCorner.y());
  passwd.moveTo(userName.x(), userName.y() + kFieldStep);
  dialog_.ignoreTouches();
  input_.ignoreTouches();
  for (Sprite* part :
       std::initializer_list<Sprite*>{&shade_, &dialog_, &input_, &startBtn_, &userName, &passwd})
    add(*part);

  userName.listen(InputField::kFocusOut, this, [this] { raise("UpdateUserNameTextEvent"); });
  userName.listen(InputField::kEnter, this, [this] { setFoucs(Passwd); });
  passwd.listen(InputField::kFocusOut, this, [this] { raise("UpdatePasswdTextEvent"); });
  passwd.listen(InputField::kEnter, this, &LoginTextUI::clickStart);
  shade_.listen(touch::kClick, this, [this] { raise("RemoveLoginTextUIEvent"); });
  startBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &LoginTextUI::clickStart);
}

void LoginTextUI::clickStart() {
  removeFoucs();  // what was typed last has to reach the frame first
  raise("ClickStartGameBtn");
}

void LoginTextUI::setFoucs(FocusType focusType) {
  (focusType == UserName ? static_cast<InputField&>(userName) : passwd).takeFocus();
}

void LoginTextUI::removeFoucs() {
  // Both fields are told, so a caller need not know which one was being typed in.
  userName.dropFocus();
  passwd.dropFocus();
}
