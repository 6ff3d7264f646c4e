/*
 * A button with a text on an optional picture. The name shrinks to fit the picture, and a click
 * sounds before the event is raised.
 */
#include "widgets/CommonBtnUI.h"

#include "rules/CommonEventName.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace {
constexpr double kMargin = 20;
}

CommonBtnUI::CommonBtnUI(const Look& look, const QString& name)
    : look_(look),
      background_(look.package, look.normal),
      name_({.size = look.size, .color = look.color, .bold = true}) {
  // Must come before setBtnName(), which fits and centres the name only if the picture is there.
  if (!look.normal.isEmpty()) add(background_);
  add(name_);
  setBtnName(name);
  setChildrenTakeTouches(false);
  listen(touch::kClick, this, [this] {
    BtnSoundHelper::playBtnSound();
    raise(CommonEventName::CommonBtnClickEvent);
  });
}

void CommonBtnUI::setBtnName(const QString& name) {
  // Back to full size first, so that the last name's scale does not affect the measuring.
  name_.setScale(1);
  name_.setText(name);
  if (!has(background_)) return;
  // A picture 200 wide leaves 160, so a name of 200 shrinks to 0.8; shorter names are not
  // enlarged. The lower bound of 1 avoids dividing by zero for an empty name.
  name_.setScale(std::min(1.0, (background_.width() - 2 * kMargin) / std::max(1.0, name_.width())));
  name_.moveTo(centred(name_.width(), background_.width()), centred(name_.height(), background_.height()));
}

void CommonBtnUI::lookPressed(bool pressed) {
  const QString picture = ButtonPictures{look_.package, look_.normal}.in(PictureState::Pressed);
  // Without a picture for the pressed state, the sprite's general look has to do.
  if (picture.isEmpty()) return Sprite::lookPressed(pressed);
  background_.show(look_.package, pressed ? picture : look_.normal);
}
