/*
 * Shows one mail: sender, title, a scrolling text and, if there is one, the attachment with its
 * button. The constructor fixes everything that does not depend on the mail. showMailContent()
 * then keeps a copy of the mail, fits the text and its box to the space left, and lets
 * showMailFuJianInfo() lay out the attachment from that copy. The claim itself is left to the
 * owner, who hears "GetMailGoodsEvent" and can report back through setClaimed().
 */
#include "gamemail/MailContentUI.h"

#include <cmath>

#include "rules/util/Prize.h"
#include "widgets/TextBlock.h"

namespace gamemail {

namespace {
constexpr double kMargin = 44;
constexpr double kSenderTop = 96, kTitleTop = 134, kLineHeight = 42;
constexpr double kPageTop = 204, kPageBottom = 40;
constexpr double kGoodsHeight = 180;            // of the attachment below the text
constexpr QRectF kGoodsName(158, 10, 430, 80);  // leaves the icon and a usual name in the middle
constexpr double kThumbRoom = 16;               // beside the text
constexpr double kIconGap = 14;
constexpr double kButtonTop = 100;
constexpr double kTextSize = 26, kShortTextSize = 34;
constexpr int kShort = 4;  // lines with the date; they stand on the paper like a card's

// A ";" separates several goods; they share one name for the pack, while a single one is named by
// its prize.
QString nameOf(const QString& goods) {
  return goods.contains(';') ? QStringLiteral("【Gift Pack】") : Prize::of(goods).text();
}

// Gives only the stem of the picture's name; the caller adds "Pic" or "DisablePic".
QString iconOf(const QString& goods) {
  if (goods.contains(';')) return "MailContentDaoJuFuJian";
  switch (Prize::of(goods).kind) {
    case Prize::None: return {};
    case Prize::Diamonds: return "MailContentJinDouFuJian";
    case Prize::Gold: return "MailContentYinDouFuJian";
    default: return "MailContentDaoJuFuJian";
  }
}
}  // namespace

MailContentUI::MailContentUI()
    : DialogUI({.package = "gamemail", .background = "MailInfoBGPic", .middle = kStageMiddle}),
      sender_({.size = 26, .color = QColor(kInk), .align = TextStyle::Align::Center},
              background_.width() - 2 * kMargin, kLineHeight),
      title_({.size = 30, .color = QColor(kInk), .bold = true, .align = TextStyle::Align::Center},
             background_.width() - 2 * kMargin, kLineHeight),
      text_({.size = kTextSize, .color = QColor(kInk), .lineSpacing = 4},
            background_.width() - 2 * kMargin - kThumbRoom),
      page_(background_.width() - 2 * kMargin, 0),
      goodsName_({.size = 28, .color = QColor(kInk), .bold = true}),
      receiveBtn_({"gamemail", "MailContentReceiveFuJianBtnPic"}) {
  const double left = background_.x() + kMargin, top = background_.y();
  sender_.moveTo(left, top + kSenderTop);
  title_.moveTo(left, top + kTitleTop);
  page_.moveTo(left, top + kPageTop);
  page_.content.add(text_);
  page_.setThumb("gamemail", "Bar1Pic");
  for (TextField* line : {&sender_, &title_}) line->setSingleLine(true);
  // The attachment takes the lowest 180 above the bottom margin, the same height that
  // showMailContent() takes from the text.
  const double goodsTop = top + background_.height() - kPageBottom - kGoodsHeight;
  receiveBtn_.moveTo(std::round(background_.x() + (background_.width() - receiveBtn_.width()) / 2),
                     goodsTop + kButtonTop);
  add({sender_, title_, page_, goodsIcon_, goodsName_, receiveBtn_});
  addCloseButton();

  receiveBtn_.onClick(this, [this] {
    receiveBtn_.showDisBtn();
    raise("GetMailGoodsEvent");
  });
}

void MailContentUI::showMailContent(const OneMailEntity& mail) {
  mail_ = mail;
  sender_.setText(mail.sendusername);
  title_.setText(mail.title);
  // Without an attachment the text gets its room as well.
  const double height =
      background_.height() - kPageTop - kPageBottom - (mail.goodsinfo.isEmpty() ? 0 : kGoodsHeight);
  // The dialog is used again for other mails, so the size and alignment that a short one left
  // behind have to be undone before the lines are counted.
  TextStyle style = text_.style();
  style.size = kTextSize;
  style.align = TextStyle::Align::Left;
  text_.setStyle(style);
  text_.setText(mail.createtime + '\n' + mail.content);
  text_.moveTo(0, 0);
  // Counted at the small size and with the date line, so up to three lines of content make a short
  // mail.
  if (text_.lineCount() <= kShort) {
    style.size = kShortTextSize;
    style.align = TextStyle::Align::Center;
    text_.setStyle(style);
    // A third of the free height goes above the text: in a box of 480, text 180 high starts at
    // 100. Half the thumb's room at the left centres the narrower text on the page.
    text_.moveTo(kThumbRoom / 2, std::round((height - text_.textHeight()) / 3));
  }
  page_.setBox(page_.width(), height);
  page_.scrollTo(0);
  showMailFuJianInfo();
}

void MailContentUI::setClaimed(const QString& id) {
  // Another mail may be open by the time a claim is answered, and its flag must not change.
  if (mail_.id == id) mail_.havegoodsflag = "0";
}

// goodsinfo decides whether the attachment is seen at all, hasGoods() whether it looks and acts as
// if it can still be taken. So a claimed one stays visible with the disabled picture.
void MailContentUI::showMailFuJianInfo() {
  const bool hasGoods = !mail_.goodsinfo.isEmpty();
  for (Sprite* part : Sprites{&goodsIcon_, &goodsName_, &receiveBtn_}) part->setVisible(hasGoods);
  goodsIcon_.show("gamemail", iconOf(mail_.goodsinfo) + (mail_.hasGoods() ? "Pic" : "DisablePic"));
  goodsName_.setText(nameOf(mail_.goodsinfo));
  // Subtracting kButtonTop from the button's y gives the attachment's top again, from which
  // kGoodsName is measured.
  const QRectF place = kGoodsName.translated(background_.x(), receiveBtn_.y() - kButtonTop);
  layTextBlock(goodsName_, place);
  // Needs the text laid out first, as its width and scale count. With the centre at 373, a name
  // 200 wide at scale 1 starts at 273, and an icon 60 wide goes to 273 - 14 - 60 = 199.
  const double nameLeft = place.center().x() - goodsName_.textWidth() * goodsName_.scaleX() / 2;
  goodsIcon_.moveTo(std::round(nameLeft - kIconGap - goodsIcon_.width()),
                    std::round(place.center().y() - goodsIcon_.height() / 2));
  receiveBtn_.setEnabled(mail_.hasGoods());
}

}  // namespace gamemail
