#include "gamemail/MailInfoUI.h"

#include "rules/StringHelper.h"

namespace gamemail {

namespace {
const QColor kUnreadColor(0x390000), kReadColor(0xD49D3D);
constexpr int kShownWidth = 8;  // of names and titles, in letters
constexpr QPointF kState(16, 22), kGoods(78, 29);
constexpr double kTextTop = 31, kTextHeight = 38;
constexpr double kSender = 124, kTitle = 320, kDaysLeft = 516;
constexpr double kTextWidth = 196, kDaysWidth = 134;
}  // namespace

MailInfoUI::MailInfoUI()
    : sender_({}, kTextWidth, kTextHeight),
      title_({}, kTextWidth, kTextHeight),
      daysLeft_({}, kDaysWidth, kTextHeight) {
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
  sender_.setText(StringHelper::subStr(mail.sendusername, kShownWidth));
  title_.setText(StringHelper::subStr(mail.title, kShownWidth));
  daysLeft_.setText(mail.remaindate + " Days");
  for (TextField* text : {&sender_, &title_, &daysLeft_}) {
    text->setSingleLine(true);
    text->setStyle({.size = 26,
                    .color = isUnread ? kUnreadColor : kReadColor,
                    .bold = isUnread,
                    .align = TextStyle::Align::Center});
  }
}

}  // namespace gamemail
