/*
 * Draws one row of the mail list. The constructor sets the places and column widths once, and
 * show() then sets all that depends on the mail, so the same row can be shown again with another
 * one. Unread and read mails differ in background, tip picture, text colour and weight.
 */
#include "gamemail/MailInfoUI.h"

namespace gamemail {

namespace {
const QColor kUnreadColor(0x390000), kReadColor(0xD49D3D);
constexpr QPointF kState(16, 22), kGoods(78, 29);
constexpr double kTextTop = 31;
constexpr double kSender = 128, kTitle = 318, kDaysLeft = 540;
constexpr double kSenderWidth = 174, kTitleWidth = 206, kDaysWidth = 108;
}  // namespace

MailInfoUI::MailInfoUI() : sender_({}, kSenderWidth), title_({}, kTitleWidth), daysLeft_({}, kDaysWidth) {
  arrange({{background_, {}},
           {selection_, {}},
           {state_, kState},
           {goods_, kGoods},
           {sender_, {kSender, kTextTop}},
           {title_, {kTitle, kTextTop}},
           {daysLeft_, {kDaysLeft, kTextTop}}});
  setChildrenTakeTouches(false);
}

void MailInfoUI::show(const OneMailEntity& mail) {
  const bool isUnread = mail.isUnread();
  background_.show("gamemail", isUnread ? "MailInfoNoReadBGPic" : "MailInfoReadBGPic");
  state_.show("gamemail", isUnread ? "MailInfoNoReadTipPic" : "MailInfoReadedTipPic");
  selection_.setVisible(mail.isOpenedLast);
  goods_.setVisible(mail.hasGoods());
  sender_.setText(mail.sendusername);
  title_.setText(mail.title);
  daysLeft_.setText(mail.remaindate + " Days");
  for (LineUI* text : {&sender_, &title_, &daysLeft_})
    text->setStyle({.size = 26,
                    .color = isUnread ? kUnreadColor : kReadColor,
                    .bold = isUnread,
                    .align = TextStyle::Align::Center});

  // Where nothing is attached a long name has the room of that, too.
  sender_.setWidthOfLine(kSender + kSenderWidth - kGoods.x());
  // From the attachment mark at 78 to the column's end at 128 + 174 = 302 there are 224 units. The
  // text is measured while the line has that width, then cut back to 174 unless it needs more.
  const bool isLong = !mail.hasGoods() && sender_.textWidth() > kSenderWidth;
  if (!isLong) sender_.setWidthOfLine(kSenderWidth);
  sender_.setX(isLong ? kGoods.x() : kSender);
}

}  // namespace gamemail
