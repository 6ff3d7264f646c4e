/*
 * Builds the chat window and turns what the player types into SendChatEvent. A line comes from the
 * input line or from the dialog, and both ways end in send(), which raises the event without
 * touching the list. The list changes only through showChatListUI, which replaces it with a whole
 * talk, and addChat, which appends one line.
 */
#include "friend/TalkWithFriendUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/StringHelper.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"

namespace mirbkillfriend {

namespace {
constexpr double kTop = 92, kBottomHeight = 108, kMargin = 15;
constexpr double kBottom = ApplicationConst::SCREEN_HEIGHT - kBottomHeight;
const QColor kPaper(0xECE8E5);
}  // namespace

TalkWithFriendUI::TalkWithFriendUI()
    : background_(ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT - kTop, kPaper),
      chatListUI_(ApplicationConst::SCREEN_WIDTH, kBottom - kTop,
                  {.gapY = kMargin, .top = kMargin, .bottom = kMargin, .isAtBottom = true}) {
  background_.setY(kTop);  // and on below the input bar: the tab bar would shine through the seam
  village_.setY(kTop);     // short talks stand at the foot
  village_.ignoreTouches();
  chatListUI_.setY(kTop);
  chatListUI_.setThumb("friend", "Bar1Pic");
  bottom_.setY(kBottom);
  bottom_.setHeight(kBottomHeight);
  // Centres a part in the height of the bottom bar: one 60 high starts 24 below kBottom. Rounding
  // keeps it on whole pixels.
  const auto place = [](Sprite& part, double x) {
    part.moveTo(x, std::round(kBottom + (kBottomHeight - part.height()) / 2));
  };
  place(input_, kMargin);
  place(sendBtn_, ApplicationConst::SCREEN_WIDTH - kMargin - sendBtn_.width());
  input_.open({});
  friendHeadUI_.showBtns({FriendHeadUI::Return, FriendHeadUI::TalkPersonalInfo});
  add({background_, village_, chatListUI_, friendHeadUI_, bottom_, input_, sendBtn_});

  relay(friendHeadUI_, {"ClickReturnBtn", "ClickTalkPersonalInfoBtn"});
  // The text is read before the input is emptied, and trimmed, so a line of blanks alone goes out
  // as an empty one.
  const auto sendLine = [this] {
    const QString line = StringHelper::trim(input_.getInputText());
    input_.setInputText({});
    // For the next line; the button took it away. Without the keyboard one sees why an empty line is refused.
    line.isEmpty() ? input_.dropFocus() : input_.takeFocus();
    send(line);
  };
  input_.listen("KeyEnterChatInputEvent", this, sendLine);
  const auto openSendDialog = [this] { add({sendDialog_, sendBtn_}); };  // which stays in use
  // On "IOS" the button sends the input line. Elsewhere the first press opens the dialog and the
  // next one, with the dialog up, sends from it.
  sendBtn_.onClick(this, [=, this] {
    if (ApplicationConst::RUN_MOBILE_OS == "IOS") return sendLine();
    has(sendDialog_) ? sendDialog_.send(KillGameConst::CHAT_TYPE_CHAT) : openSendDialog();
  });
  input_.listen("ClickGameChatInputUIEvent", this, openSendDialog);
  sendDialog_.listen("CloseSendChatForAndroidDiaEvent", this, &TalkWithFriendUI::closeSendDialog);
  // Nothing is closed here: the dialog stays open for another try.
  sendDialog_.listen("SendNothingEvent", this, [this] { send({}); });
  sendDialog_.listen(this, [this](const SendChatEvent& line) {
    // Taken out first, because closeSendDialog empties the dialog's input.
    const QString text = line.chatContent;
    closeSendDialog();
    send(text);
  });
}

void TalkWithFriendUI::showChatListUI(const Talk& talk) {
  friendHeadUI_.setTitle(talk.fNickname);
  chatListUI_.replaceAll(talk.lines);
  chatListUI_.scrollToEnd();
}

void TalkWithFriendUI::addChat(const ChatLine& line) {
  // Judged before the line is added, so that the adding cannot influence the answer.
  const bool follows = !chatListUI_.isTouched() && !chatListUI_.isScrolling();
  chatListUI_.add(line);
  if (follows) chatListUI_.scrollToEnd();
}

void TalkWithFriendUI::closeSendDialog() {
  sendDialog_.setInputText({});
  remove(sendDialog_);
}

void TalkWithFriendUI::send(const QString& text) { raise(SendChatEvent({.chatContent = text})); }

}  // namespace mirbkillfriend
