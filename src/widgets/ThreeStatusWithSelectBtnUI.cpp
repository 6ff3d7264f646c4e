/*
 * Holds three pictures by value and shows one of them through showOnly(). The show methods set
 * flg_ along with the picture, and a click raises its event only while flg_ is set.
 */
#include "widgets/ThreeStatusWithSelectBtnUI.h"

#include "rules/CommonEventName.h"
#include "widgets/BtnSoundHelper.h"

ThreeStatusWithSelectBtnUI::ThreeStatusWithSelectBtnUI(const ButtonPictures& pictures)
    : nomalBtn_(pictures.package, pictures.normal),
      selBtn_(pictures.package, pictures.in(PictureState::Selected)),
      disBtn_(pictures.package, pictures.in(PictureState::Disabled)) {
  setChildrenTakeTouches(false);
  listen(touch::kClick, this, &ThreeStatusWithSelectBtnUI::mouseClickBtn);
  disBtn_.name().isEmpty() ? showNomalBtn() : showDisBtn();
}

void ThreeStatusWithSelectBtnUI::showOnly(Picture& picture) {
  // Showing the same picture again must not reach forgetPress(), or it would drop a press that is
  // under way.
  if (has(picture)) return;
  removeAllBtn();
  add(picture);
  forgetPress();  // another tap would undo what the first has done
}

void ThreeStatusWithSelectBtnUI::showNomalBtn() {
  flg_ = true;
  showOnly(nomalBtn_);
}

void ThreeStatusWithSelectBtnUI::showSelBtn() {
  flg_ = true;
  showOnly(selBtn_);
}

void ThreeStatusWithSelectBtnUI::showDisBtn() {
  if (disBtn_.name().isEmpty()) return;
  flg_ = false;
  showOnly(disBtn_);
}

void ThreeStatusWithSelectBtnUI::mouseClickBtn() {
  if (!flg_) return;
  // The sound belongs to the click here, not to the touch down as in
  // ThreeStatusWithNoteCommonBtnUI, and starts before the listeners run.
  BtnSoundHelper::playBtnSound();
  raise(CommonEventName::CommonBtnClickEvent);
}
