/*
 * Holds the chat line and turns touches on it into events, depending on the platform. On "IOS" the
 * field takes the touches, and its focus and Enter are passed on under the chat's own event names.
 * Elsewhere the children take none, and a tap on the whole line asks for input. Both open() and
 * close() empty the field through show().
 */
#include "widgets/GameChatInputUI.h"

#include "rules/ApplicationConst.h"
#include "widgets/BtnSoundHelper.h"

namespace {

constexpr double kMargin = 14;
constexpr double kTextHeight = 40;

bool isTypedInPlace() { return ApplicationConst::RUN_MOBILE_OS == "IOS"; }

}  // namespace

GameChatInputUI::GameChatInputUI(const QString& package, const QString& background, int longest)
    : background_(package, background), field_({.size = 28}, background_.width() - 2 * kMargin, kTextHeight) {
  field_.limits.length = longest;
  field_.moveTo(kMargin, centred(kTextHeight, background_.height()));
  add({background_, field_});
  setChildrenTakeTouches(isTypedInPlace());
  field_.listen(InputField::kFocusIn, this, [this] { raise("FocusInChatInputEvent"); });
  field_.listen(InputField::kEnter, this, [this] { raise("KeyEnterChatInputEvent"); });
  listen(touch::kClick, this, [this] {
    if (isTypedInPlace()) return;
    // The sound comes while the line is closed too; only the event depends on isOpen_.
    BtnSoundHelper::playBtnSound();
    if (isOpen_) raise("ClickGameChatInputUIEvent");
  });
}

void GameChatInputUI::open(const QString& hint) { show(true, hint); }
void GameChatInputUI::close(const QString& notice) { show(false, notice); }

void GameChatInputUI::show(bool isOpen, const QString& words) {
  isOpen_ = isOpen;
  field_.setText({});
  field_.setPlaceholder(words);
  field_.setReadOnly(!isOpen || !isTypedInPlace());
}
