/*
 * Lays out the typing panel over a shade and turns its buttons, the enter key and taps on the
 * shade into events. The three buttons and the enter key all go through send(), which differs only
 * in the kind of message. Nothing here closes the form or empties the field; that is left to
 * whoever listens.
 */
#include "widgets/SendChatForAndroidDiaUI.h"

#include "rules/ApplicationConst.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTop = 254;  // of the panel: a keyboard covers the lower half
constexpr double kFieldTop = 26, kFieldWidth = 670, kFieldHeight = 220;
constexpr double kSendRight = 20, kSendTop = 256;  // in the panel
constexpr double kLabaLeft = 24, kLabaGap = 16, kLabaAbove = 8;
constexpr int kLongest = 50;
}  // namespace

SendChatForAndroidDiaUI::SendChatForAndroidDiaUI(const QString& package, const QString& sendBtn,
                                                 bool hasLoudspeakers)
    : background_(package, "GameChatSendDiaBGPic"),
      field_({.size = 35, .lineSpacing = pcSpacing(2)}, kFieldWidth, kFieldHeight),
      sendBtn_({package, sendBtn}),
      smallLabaBtn_({package, "SendSmallLabaBtnPic"}),
      bigLabaBtn_({package, "SendBigLabaBtnPic"}) {
  shade_.setAlpha(0.5);
  const double left = (ApplicationConst::SCREEN_WIDTH - background_.width()) / 2;
  background_.moveTo(left, kTop);
  field_.setSeveralLines(true);
  field_.limits.length = kLongest;
  field_.setPlaceholder(QString("Up to %1 letters").arg(kLongest));
  // The field is centred on the panel: one 700 wide that begins at 10 puts the field of 670 at 10
  // + 15 = 25.
  field_.moveTo(left + (background_.width() - kFieldWidth) / 2, kTop + kFieldTop);
  sendBtn_.moveTo(left + background_.width() - kSendRight - sendBtn_.width(), kTop + kSendTop);
  add({shade_, background_, field_, sendBtn_});
  // The loudspeaker buttons exist and have their handlers in either case, but without being added
  // they are not seen or tapped. They stand above the panel: a button 60 high gets y = 254 - 8 -
  // 60 = 186.
  if (hasLoudspeakers) {
    smallLabaBtn_.moveTo(kLabaLeft, kTop - kLabaAbove - smallLabaBtn_.height());
    bigLabaBtn_.moveTo(kLabaLeft + smallLabaBtn_.width() + kLabaGap, smallLabaBtn_.y());
    add({smallLabaBtn_, bigLabaBtn_});
  }

  const auto sendAs = [this](const QString& kind) { return [this, kind] { send(kind); }; };
  sendBtn_.onClick(this, sendAs(KillGameConst::CHAT_TYPE_CHAT));
  field_.listen(InputField::kEnter, this, sendAs(KillGameConst::CHAT_TYPE_CHAT));
  smallLabaBtn_.onClick(this, sendAs(KillGameConst::CHAT_TYPE_XIAOLABA));
  bigLabaBtn_.onClick(this, sendAs(KillGameConst::CHAT_TYPE_DALABA));
  shade_.listen(touch::kClick, this, [this] { raise("CloseSendChatForAndroidDiaEvent"); });
  // The focus waits until the form is on the screen, as the constructor runs before the owner has
  // added it.
  listen(kCameOnScreen, this, [this] { field_.takeFocus(); });
}

void SendChatForAndroidDiaUI::send(const QString& laBaType) {
  // Only a field with no letters at all counts as empty; spaces alone are sent.
  if (field_.text().isEmpty()) return raise("SendNothingEvent");
  raise(SendChatEvent({.chatContent = field_.text(), .laBaType = laBaType}));
}
