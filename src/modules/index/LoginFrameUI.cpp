/*
 * Holds the account form and lends its texts to a sheet for typing. openSheet() copies name and
 * password over, the sheet's update events write them back, and closeSheet() returns to the form.
 * So fields_ stays the one place that getUsername() and getPassword() read. A touch on the box
 * only raises an event; the tick changes when showSavePassBtn() or showSavePassSelBtn() is called.
 */
#include "index/LoginFrameUI.h"

#include "widgets/ButtonUI.h"

namespace {
constexpr double kMargin = 36, kGap = 14;
}  // namespace

LoginFrameUI::LoginFrameUI() {
  background_.ignoreTouches();
  add(form_);
  form_.add(background_);
  // Everything stands on one axis, one below the other.
  double y = kMargin;
  for (Sprite* part : Sprites{&fields_, &savePassBtn_, &loginBtn_, &zhuCeBtn_}) {
    part->moveTo((background_.width() - part->width()) / 2, y);
    form_.add(*part);
    y += part->height() + kGap;
  }
  // The box leaves the common axis for the left edge of the fields. Its ticked twin gets the same
  // place, so nothing jumps when they are swapped.
  savePassBtn_.setX(fields_.x());
  savePassSelBtn_.moveTo(savePassBtn_.x(), savePassBtn_.y());
  for (InputField* field : std::initializer_list<InputField*>{&fields_.userName, &fields_.passwd})
    field->setReadOnly(true);

  fields_.userName.listen(touch::kClick, this, [this] { openSheet(LoginTextUI::UserName); });
  fields_.passwd.listen(touch::kClick, this, [this] { openSheet(LoginTextUI::Passwd); });
  onSoundingClick(savePassBtn_, this, "SavePassWord");
  onSoundingClick(savePassSelBtn_, this, "CancelSavePassWord");
  zhuCeBtn_.onClick(this, "ClickZhuCeBtn");
  loginBtn_.onClick(this, "ClickLoginBtn");

  sheet_.listen("UpdateUserNameTextEvent", this, [this] { setUsername(sheet_.fields.userName.text()); });
  sheet_.listen("UpdatePasswdTextEvent", this, [this] { setPassword(sheet_.fields.passwd.text()); });
  sheet_.listen("RemoveLoginTextUIEvent", this, &LoginFrameUI::closeSheet);
  sheet_.listen("ClickStartGameBtn", this, [this] {
    // LoginTextUI::clickStart() has dropped the focus by now, so the last typed text is already in
    // fields_ when a listener reads it.
    raise("ClickLoginBtn");
    closeSheet();
  });
}

void LoginFrameUI::showSavePassBtn() {
  form_.remove(savePassSelBtn_);
  form_.add(savePassBtn_);
}

void LoginFrameUI::showSavePassSelBtn() {
  form_.remove(savePassBtn_);
  form_.add(savePassSelBtn_);
}

void LoginFrameUI::openSheet(LoginTextUI::FocusType focusType) {
  // parent() is used below, so the frame has to be on the screen.
  if (!isOnScreen()) return;
  sheet_.fields.userName.setText(getUsername());
  sheet_.fields.passwd.setText(getPassword());
  parent()->add(*this);       // so that the sheet lies over
  // This undoes the frame's own offset: a frame at (36, 500) needs the sheet at (-36, -500) to
  // start at its parent's corner.
  sheet_.moveTo(-x(), -y());  // the whole login screen
  add(sheet_);
  form_.setVisible(false);  // its button would promise what only the sheet's does
  sheet_.setFoucs(focusType);
}

void LoginFrameUI::closeSheet() {
  // Losing the focus sends the last text back to the form, so closing by a touch on the shade
  // keeps it too.
  sheet_.removeFoucs();
  remove(sheet_);
  form_.setVisible(true);
}
