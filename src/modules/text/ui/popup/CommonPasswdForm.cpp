/*
 * Asks for a password on behalf of whoever names an event. setPasswdFormInfo keeps the asker's
 * Info and raises "ShowPasswdForm"; confirm writes the text into that Info before it raises the
 * named event, so that a handler can read it through getEventInfoObject.
 */
#include "text/ui/popup/CommonPasswdForm.h"

namespace {
constexpr double kInputHeight = 54;
constexpr double kInputMargin = 20;  // the frame is that much wider
constexpr int kLongestPassword = 20;
}  // namespace

CommonPasswdForm::CommonPasswdForm()
    : DialogUI({.icon = "LockIconPic", .title = "Enter Password", .titleSize = 45}),
      frame_("text", "ConfirmPasswdRoomEnterBGPic"),
      input_({.size = 38, .color = Qt::black}, frame_.width() - kInputMargin, kInputHeight),
      confirmBtn_(confirmPictures()) {
  input_.limits.length = kLongestPassword;
  input_.setMasked(true);
  frame_.ignoreTouches();
  frame_.moveTo(background_.x() + (background_.width() - frame_.width()) / 2,
                background_.y() + (background_.height() - frame_.height()) / 2);
  add(frame_);
  // Half the margin on each side, 10 of the 20, centres the field in its frame.
  input_.moveTo(frame_.x() + kInputMargin / 2, frame_.y() + (frame_.height() - kInputHeight) / 2);
  add(input_);
  addCloseButton();
  placeAtBottom(confirmBtn_);
  confirmBtn_.onClick(this, &CommonPasswdForm::confirm);
  input_.listen(InputField::kEnter, this, &CommonPasswdForm::confirm);
  listen(kCameOnScreen, this, [this] { input_.takeFocus(); });
}

void CommonPasswdForm::setPasswdFormInfo(const Info& eventInfoObject) {
  // The password typed for one table must not appear at the next.
  input_.setText({});
  eventInfoObject_ = eventInfoObject;
  raise("ShowPasswdForm");
}

void CommonPasswdForm::confirm() {
  // Without an event name, confirming just closes the form.
  if (!eventInfoObject_.eventName.isEmpty()) {
    eventInfoObject_.passwd = input_.text();
    raise(QString(eventInfoObject_.eventName));
  }
  removeFromParent();
}
