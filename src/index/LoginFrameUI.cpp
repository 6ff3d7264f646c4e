/*
 * Lays out the login form and carries text between its read-only fields and the sheet that is
 * typed on. Opening the sheet copies the fields into it, and the sheet's update events copy each
 * text back. The form's own fields therefore hold the text that the getters return. Taps go up as
 * events, the sheet's start button under the same name as the form's login button.
 */
#include "index/LoginFrameUI.h"

#include <cmath>

#include "common/CommonEventName.h"
#include "common/ui/BtnSoundHelper.h"

namespace {
constexpr double kFieldWidth = 335;
constexpr QPointF kFieldCorner(135, 1);
constexpr double kFieldStep = 88;
constexpr double kButtonGap = 15;
}  // namespace

LoginFrameUI::LoginFrameUI() : userName_(kFieldWidth), password_(kFieldWidth) {
  input_.ignoreTouches();
  userName_.moveTo(kFieldCorner.x(), kFieldCorner.y());
  password_.moveTo(kFieldCorner.x(), kFieldCorner.y() + kFieldStep);
  for (InputField* field : std::initializer_list<InputField*>{&userName_, &password_})
    field->setReadOnly(true);
  savePassBtn_.moveTo(input_.width() + 5, password_.y() + 2);
  savePassSelBtn_.moveTo(savePassBtn_.x(), savePassBtn_.y());
  // Half of the box's right edge is the middle of the whole row. With a picture 400 wide and a box
  // 40 wide, the box spans 405 to 445 and the buttons centre on 222.5.
  const double middle = (savePassBtn_.x() + savePassBtn_.width()) / 2;
  zhuCeBtn_.moveTo(std::round(middle - zhuCeBtn_.width() / 2), input_.height() + kButtonGap);
  loginBtn_.moveTo(std::round(middle - loginBtn_.width() / 2),
                   zhuCeBtn_.y() + zhuCeBtn_.height() + kButtonGap);
  for (Sprite* part :
       std::initializer_list<Sprite*>{&input_, &userName_, &password_, &savePassBtn_, &zhuCeBtn_, &loginBtn_})
    add(*part);

  userName_.listen(touch::kClick, this, [this] { openSheet(LoginTextUI::UserName); });
  password_.listen(touch::kClick, this, [this] { openSheet(LoginTextUI::Passwd); });
  savePassBtn_.listen(touch::kClick, this, [this] {
    BtnSoundHelper::playBtnSound();
    raise("SavePassWord");
  });
  savePassSelBtn_.listen(touch::kClick, this, [this] {
    BtnSoundHelper::playBtnSound();
    raise("CancelSavePassWord");
  });
  zhuCeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickZhuCeBtn"); });
  loginBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickLoginBtn"); });

  sheet_.listen("UpdateUserNameTextEvent", this, [this] { setUsername(sheet_.userName.text()); });
  sheet_.listen("UpdatePasswdTextEvent", this, [this] { setPassword(sheet_.passwd.text()); });
  sheet_.listen("RemoveLoginTextUIEvent", this, &LoginFrameUI::closeSheet);
  sheet_.listen("ClickStartGameBtn", this, [this] {
    raise("ClickLoginBtn");
    closeSheet();
  });
}

void LoginFrameUI::showSavePassBtn() {
  // Taking one picture away before adding the other keeps a single box on screen, and the one
  // shown decides which event a tap raises.
  remove(savePassSelBtn_);
  add(savePassBtn_);
}

void LoginFrameUI::showSavePassSelBtn() {
  remove(savePassBtn_);
  add(savePassSelBtn_);
}

void LoginFrameUI::openSheet(LoginTextUI::FocusType focusType) {
  if (!isOnScreen()) return;
  sheet_.userName.setText(getUsername());
  sheet_.passwd.setText(getPassword());
  parent()->add(*this);       // so that the sheet lies over
  // A frame at (70, 400) puts the sheet at (-70, -400), which is the parent's own corner.
  sheet_.moveTo(-x(), -y());  // the whole login screen
  add(sheet_);
  sheet_.setFoucs(focusType);
}

void LoginFrameUI::closeSheet() {
  // Focus goes first, while the sheet is still in place, so that the last text typed is reported
  // and copied back.
  sheet_.removeFoucs();
  remove(sheet_);
}
