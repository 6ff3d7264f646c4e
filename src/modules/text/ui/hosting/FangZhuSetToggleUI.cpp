/*
 * Keeps a flag and its picture in step by sending taps and outside changes alike through init.
 */
#include "text/ui/hosting/FangZhuSetToggleUI.h"

#include "widgets/ButtonUI.h"

FangZhuSetToggleUI::FangZhuSetToggleUI(const Side& exact, const Side& other) : exact_(exact), other_(other) {
  init("0");
  add(picture_);
  setChildrenTakeTouches(false);
  onSoundingClick(*this, this, [this] {
    // Any flag but the exact one counts as the other side, so its first tap gives the exact flag.
    init(flag_ == QLatin1String(exact_.flag) ? other_.flag : exact_.flag);
    forgetPress();  // another tap would undo it
  });
}

void FangZhuSetToggleUI::init(const QString& flag) {
  flag_ = flag;
  picture_.show("text", flag == QLatin1String(exact_.flag) ? exact_.picture : other_.picture);
}
