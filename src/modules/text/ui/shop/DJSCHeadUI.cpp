/*
 * Shows the head strip with a title picture by category, a return button and two balances. The
 * owner calls showBalances() once; it writes the balances of the global player and has itself
 * called again when they change.
 */
#include "text/ui/shop/DJSCHeadUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr QPointF kReturnBtn(30, 12);
constexpr QRectF kSilver(180, 26, 112, 38), kMoney(385, 26, 112, 38);
const TextStyle kBalance{.size = 25, .align = TextStyle::Align::Center};

QString pictureOf(const QString& category) {
  return category == KillGameConst::CATEGORY_SHOP  ? "HeadShopPic"
         : category == KillGameConst::CATEGORY_BAG ? "HeadBagPic"
                                                   : "HeadRegisterPic";
}
}  // namespace

DJSCHeadUI::DJSCHeadUI(const QString& category)
    : background_("text", pictureOf(category)), silverText_(kBalance), moneyText_(kBalance) {
  background_.ignoreTouches();
  returnBtn_.moveTo(kReturnBtn);
  add({background_, returnBtn_});
  // While a first figure is made the balances are not added, so showBalances() would fill fields
  // that do not show.
  if (category != KillGameConst::CATEGORY_REGEDITER) {
    add({silverText_, moneyText_});
  }
  returnBtn_.onClick(this, "ClickReturnBtn");
}

void DJSCHeadUI::showBalances() {
  // myUserEntity has to be set before the first call.
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  player.listen(UserEntity::kBalanceChangeEvent, this, &DJSCHeadUI::showBalances);
  silverText_.setText(CommonMethod::balanceText(player.silver));
  moneyText_.setText(CommonMethod::balanceText(player.money));
  layTextBlock(silverText_, kSilver);
  layTextBlock(moneyText_, kMoney);
}
