/*
 * Shows one question at a time and turns its two buttons into the events that the asker named.
 * Both ways out end in finish(), which raises the closing event and then takes the form away,
 * unless a listener has asked something new meanwhile.
 */
#include "text/dlgform/CommonAskForm.h"

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"

namespace {
constexpr double kTextWidth = 580;
}

CommonAskForm::CommonAskForm()
    : DialogUI({.title = "Tips"}),
      message_({.size = 28,
                .color = QColor(kInk),
                .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0},
               kTextWidth),
      confirmBtn_(confirmPictures()) {
  addCloseButton();
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &CommonAskForm::close);
  confirmBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &CommonAskForm::confirm);
  placeAtBottom(confirmBtn_);
}

void CommonAskForm::setAskFormInfo(const QString& message, const EventInfoObject& eventInfoObject) {
  ++question_;
  message_.setText(message);
  layMessage(message_);
  confirmBtn_.showNomalBtn();
  eventInfoObject_ = eventInfoObject;
  raise("ShowAskForm");
}

void CommonAskForm::confirm() {
  // A copy, because a listener may call setAskFormInfo() during the raise and overwrite the
  // member.
  const EventInfoObject info = eventInfoObject_;
  const int question = question_;
  if (!info.eventName.isEmpty()) raise(info.eventName);
  if (info.eventName != "SendChatEvent" || info.closeFlg) finish(info, question);
}

void CommonAskForm::close() { finish(EventInfoObject(eventInfoObject_), question_); }

void CommonAskForm::finish(const EventInfoObject& info, int question) {
  if (!info.closeEventName.isEmpty()) raise(info.closeEventName);
  // If question 3 is answered and a listener asks the fourth, question_ is 4 here and the form
  // stays.
  if (question == question_) removeFromParent();
}
