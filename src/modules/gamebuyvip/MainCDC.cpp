/*
 * Takes the player from an offer to a paid purchase. A touched offer goes to ask(), which notes
 * its days and puts up the prompt; the prompt's event leads to buy(), which sends the request, and
 * the answer comes to bought(). The screen shows either the offers or the success picture, and
 * showOffers() switches between them. Each opening starts again with the offers, without a prompt
 * and with the sale flag read anew.
 */
#include "gamebuyvip/MainCDC.h"

#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "rules/CommonEventName.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillActivitiesConstant.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamebuyvip {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamebuyvip.main.MainCDC");

namespace {
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr QPointF kReturnBtn(26, 36), kEmblem(kMiddle, 400);
constexpr QPointF kMonth(46, 800), kQuarter(372, 800), kBalance(240, 1090);
constexpr double kSuccessTop = 340, kSuccessTextTop = 840;
constexpr double kDaysLeft = 200;  // in the words around them
constexpr QRectF kBalanceText(48, 0, 180, 50);
// On an offer
constexpr QPointF kPrice(146, 88), kOldPrice(146, 56), kLine(159, 74), kSale(-14, -22);
constexpr double kPriceWidth = 110;

const QString kAction = "MirbBuyVip";
}  // namespace

// The picture's name is made from the days, so 30 needs a "Buy30VIPBtnPic" in the package.
MainCDC::Offer::Offer(int daysIn, int priceIn, const QColor& letters)
    : days(daysIn),
      price(priceIn),
      button_({"gamebuyvip", QString("Buy%1VIPBtnPic").arg(daysIn)}),
      priceText_({.size = 42, .color = letters, .bold = true, .align = TextStyle::Align::Center},
                 kPriceWidth),
      oldPrice_({.size = 27, .color = letters, .align = TextStyle::Align::Center}, kPriceWidth) {
  arrange({{button_, {}}, {priceText_, kPrice}, {oldPrice_, kOldPrice}, {line_, kLine}, {sale_, kSale}});
  // The labels lie over the button and would otherwise take its touches.
  for (Sprite* part : children())
    if (part != &button_) part->ignoreTouches();
  // The full price stays the same, so it is written once and show() only hides or shows it.
  oldPrice_.setText(QString::number(price));
  // Passes the inner button's click on as the offer's own, which is what the onClick() in
  // MainCDC's constructor waits for.
  relay(button_, {CommonEventName::CommonBtnClickEvent});
}

void MainCDC::Offer::show(bool isSale) {
  // VIP_SALE is the percentage still to pay: at 80, a price of 50 becomes 40. Multiplying first
  // keeps the division by 100 from losing the fraction too early.
  priceText_.setText(QString::number(isSale ? price * terms::VIP_SALE / 100 : price));
  for (Sprite* part : Sprites{&oldPrice_, &line_, &sale_}) part->setVisible(isSale);
}

MainCDC::MainCDC()
    : balance_({.size = 30, .bold = true, .align = TextStyle::Align::Center}, kBalanceText.width()) {
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {balanceBox_, kBalance},
           {balance_, kBalance + kBalanceText.topLeft()},
           {emblem_, kEmblem},
           {month_, kMonth},
           {quarter_, kQuarter},
           {success_, {centredOnStage(success_), kSuccessTop}},
           {successText_, {centredOnStage(successText_), kSuccessTextTop}},
           {days_, {}}});
  emblem_.ignoreTouches();
  keepUpright(emblem_);
  // Only after arrange(), because the number stands at an offset from where the success text was
  // put.
  days_.moveTo(successText_.x() + kDaysLeft, kSuccessTextTop);

  returnBtn_.onClick(this, [this] { close(); });
  // The pointer is captured by value, since the loop variable is gone when the click comes.
  for (Offer* offer : {&month_, &quarter_}) offer->onClick(this, [=, this] { ask(*offer); });
  prompt_.listen("ConfirmBuyVipEvent", this, &MainCDC::buy);
  // Keeps the shown balance in step with changes made elsewhere while the module exists.
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this, &MainCDC::showBalance);
}

void MainCDC::open(const Event&) {
  // A prompt left from the last time would still refer to the offer chosen then.
  remove(prompt_);
  for (Offer* offer : {&month_, &quarter_}) offer->show(KillActivitiesConstant::isVipSale);
  showOffers(true);
  showBalance();
}

// The days must be noted before the prompt can be confirmed, as buy() takes them from wantedDays_.
void MainCDC::ask(const Offer& offer) {
  wantedDays_ = offer.days;
  add(prompt_);
}

// Sends only the number of days, not the price on the button. If the request fails, the module
// goes back to its opening state.
void MainCDC::buy() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  web_.payBody(kAction,
               XmlWriter()
                   .open("r")
                   .open("i")
                   .cdata("userName", player.username)
                   .cdata("password", player.pwd)
                   .cdata("buyVipDays", QString::number(wantedDays_))
                   .take(),
               [this](const XmlNode& answer) { bought(answer); },
               {.subject = "the VIP days", .failed = [this] { open(Event("")); }, .root = "root"});
}

// A flg of 1 is a purchase and -1 means too few diamonds; for other values the server's own
// message is shown. The new balance and the total of VIP days are passed on in BuyVipSuccessEvent,
// not stored here.
void MainCDC::bought(const XmlNode& answer) {
  const int result = CommonMethod::wholeNumber(answer.text("flg"));
  if (result == -1) return raise("MoneyNotEnoughEvent");
  if (result != 1) return WebActions::showRefusal(answer.text("mess"));
  const int days = CommonMethod::wholeNumber(answer.text("buyVipDays"));
  // Only the two offers lead to the success picture; with other days the offers stay in sight.
  if (days == month_.days || days == quarter_.days) {
    days_.show("gamebuyvip", QString("VIP%1NumberPic").arg(days));
    showOffers(false);
  }
  const QString all = answer.text("iVipDays");
  // The player may have left the screen before the answer came, and then learns of it through the
  // news.
  if (!isOnScreen()) PublicCommonUICollection::showNews("You have " + all + " VIP days now.");
  raise(BuyVipSuccessEvent({.totalMoney = answer.text("money"), .vipDays = all}));
  WebActions::tellCompletions(*this, answer);
}

// Or what was bought in their place, until the next opening.
void MainCDC::showOffers(bool isShown) {
  for (Sprite* part : Sprites{&emblem_, &month_, &quarter_}) part->setVisible(isShown);
  for (Sprite* part : Sprites{&success_, &successText_, &days_}) part->setVisible(!isShown);
  // The animation starts from its first frame when shown and is stopped while hidden.
  isShown ? emblem_.playFrom(1) : emblem_.stopAt(1);
}

void MainCDC::showBalance() {
  // Rounded down, so 12.7 shows as 12 and never as more than the player has. The 'f' format keeps
  // large amounts out of exponent notation.
  balance_.setText(QString::number(std::floor(PublicCommonEntity::myUserEntity->money), 'f', 0));
  balance_.setY(kBalance.y() + centred(balance_.textHeight(), kBalanceText.height()));
}

}  // namespace gamebuyvip
