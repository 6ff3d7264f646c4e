/*
 * Shows one picture of a button at a time and swaps it as touches arrive. Both constructors fill
 * the picture pointers and end in start(), which connects the touch events. The handlers call the
 * show methods, and these put the picture up through showOnly(). flg_ says whether the button is
 * enabled: showNomalBtn() sets it, showDisBtn() clears it, and without it the touch handlers do
 * nothing.
 */
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

#include "rules/CommonEventName.h"
#include "widgets/BtnSoundHelper.h"

QString ButtonPictures::in(PictureState state) const {
  const QString own = state == PictureState::Pressed    ? pressed
                      : state == PictureState::Disabled ? disabled
                                                        : QString();
  // A picture that the button names itself wins over the one in the row. With neither the name is
  // empty, and the constructor then makes no sprite for that state.
  const PictureRow* const row = PictureTable::carried().find(package, normal);
  return own.isEmpty() && row ? row->in(state) : own;
}

ThreeStatusWithNoteCommonBtnUI::ThreeStatusWithNoteCommonBtnUI(const ButtonPictures& pictures,
                                                               Sprite* notePic)
    : notePic_(notePic) {
  // The pictures lie behind unique_ptr, so the plain pointers taken here stay valid when owned_
  // grows.
  const auto make = [&](const QString& name) -> Sprite* {
    if (name.isEmpty()) return nullptr;
    return owned_.emplace_back(std::make_unique<Picture>(pictures.package, name)).get();
  };
  nomalBtn_ = make(pictures.normal);
  clickBtn_ = make(pictures.in(PictureState::Pressed));
  // Shares a sprite instead of making one. With Hover::Pressed and no pressed picture this is
  // null, and showSelBtn() then leaves the shown picture as it is.
  selBtn_ = pictures.hover == Hover::Pressed ? clickBtn_ : nomalBtn_;
  disBtn_ = make(pictures.in(PictureState::Disabled));
  start();
}

ThreeStatusWithNoteCommonBtnUI::ThreeStatusWithNoteCommonBtnUI(Sprite& nomalBtn, Sprite* selBtn,
                                                               Sprite* clickBtn, Sprite* notePic,
                                                               Sprite* disBtn)
    : nomalBtn_(&nomalBtn), selBtn_(selBtn), clickBtn_(clickBtn), disBtn_(disBtn), notePic_(notePic) {
  start();
}

void ThreeStatusWithNoteCommonBtnUI::start() {
  setChildrenTakeTouches(false);
  listen(touch::kEnter, this, &ThreeStatusWithNoteCommonBtnUI::overBtn);
  listen(touch::kLeave, this, &ThreeStatusWithNoteCommonBtnUI::outBtn);
  listen(touch::kDown, this, &ThreeStatusWithNoteCommonBtnUI::downBtn);
  listen(touch::kClick, this, &ThreeStatusWithNoteCommonBtnUI::mouseClickBtn);
  if (disBtn_)
    showDisBtn();
  else
    showNomalBtn();
}

void ThreeStatusWithNoteCommonBtnUI::removeAllBtn() { removeAll(); }

void ThreeStatusWithNoteCommonBtnUI::showOnly(Sprite& picture, bool withNote) {
  std::vector<Sprite*> shown{&picture};
  if (withNote && notePic_) shown.push_back(notePic_);
  if (shown == children()) return;  // nothing to paint anew
  removeAllBtn();
  for (Sprite* const part : shown) add(*part);
}

void ThreeStatusWithNoteCommonBtnUI::showNomalBtn() {
  // Enables also without a normal picture; only the change of picture is skipped then.
  flg_ = true;
  if (nomalBtn_) showOnly(*nomalBtn_, false);
}

void ThreeStatusWithNoteCommonBtnUI::showSelBtn() {
  if (selBtn_) showOnly(*selBtn_, true);
}

void ThreeStatusWithNoteCommonBtnUI::showClickBtn() {
  if (clickBtn_) showOnly(*clickBtn_, true);
}

void ThreeStatusWithNoteCommonBtnUI::showDisBtn() {
  if (!disBtn_) return;
  flg_ = false;
  showOnly(*disBtn_, false);
}

void ThreeStatusWithNoteCommonBtnUI::overBtn() {
  if (flg_) showSelBtn();
}

void ThreeStatusWithNoteCommonBtnUI::outBtn() {
  if (flg_) showNomalBtn();
}

void ThreeStatusWithNoteCommonBtnUI::downBtn() {
  if (flg_ && playSoundFlg_) BtnSoundHelper::playBtnSound();
}

// With a pressed picture the press is shown by swapping, otherwise by the base class. That one is
// told false while the button is disabled, so a press look is still taken away after disabling.
void ThreeStatusWithNoteCommonBtnUI::lookPressed(bool pressed) {
  if (!clickBtn_)
    Sprite::lookPressed(pressed && flg_);
  else if (flg_)
    pressed ? showClickBtn() : showNomalBtn();
}

void ThreeStatusWithNoteCommonBtnUI::mouseClickBtn() {
  if (!flg_) return;
  // The picture changes before the event goes out, so a listener that disables the button or shows
  // another picture has the last word.
  showSelBtn();
  raise(CommonEventName::CommonBtnClickEvent);
}
