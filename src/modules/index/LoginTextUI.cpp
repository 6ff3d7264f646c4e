/*
 * Offers the two fields for typing above a shade and reports to its owner by events alone. A
 * field's text is announced when it loses the focus, so the paths that leave the sheet drop the
 * focus first.
 */
#include "index/LoginTextUI.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kShade = 0.6;
constexpr double kTop = 230, kMargin = 36, kGap = 24;
}  // namespace

LoginTextUI::LoginTextUI() {
  const auto place = [this](Sprite& part, double y) {
    part.moveTo((ApplicationConst::SCREEN_WIDTH - part.width()) / 2, y);
    add(part);
  };
  shade_.setAlpha(kShade);
  add(shade_);
  place(dialog_, kTop);
  place(fields, kTop + kMargin);
  // The fields must be placed before this, as their position and height set the button's top.
  place(startBtn_, fields.y() + fields.height() + kGap);
  dialog_.ignoreTouches();

  fields.userName.listen(InputField::kFocusOut, this, [this] { raise("UpdateUserNameTextEvent"); });
  // Enter leads from the name to the password, and from there to the same start as the button.
  fields.userName.listen(InputField::kEnter, this, [this] { setFoucs(Passwd); });
  fields.passwd.listen(InputField::kFocusOut, this, [this] { raise("UpdatePasswdTextEvent"); });
  fields.passwd.listen(InputField::kEnter, this, &LoginTextUI::clickStart);
  shade_.listen(touch::kClick, this, [this] { raise("RemoveLoginTextUIEvent"); });
  startBtn_.onClick(this, &LoginTextUI::clickStart);
}

void LoginTextUI::clickStart() {
  removeFoucs();  // what was typed last has to reach the frame first
  raise("ClickStartGameBtn");
}

void LoginTextUI::setFoucs(FocusType focusType) {
  (focusType == UserName ? fields.userName : fields.passwd).takeFocus();
}

// Both fields are dropped, so a caller need not know which one was in use.
void LoginTextUI::removeFoucs() {
  fields.userName.dropFocus();
  fields.passwd.dropFocus();
}
