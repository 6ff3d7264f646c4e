/*
 * Lays out three found rewards in a row and, on a strip below them, up to two more that can be
 * bought. All five use the same card, which turns a text such as "1_500" into a picture with a
 * count and adds decoration by its kind. The owner passes in the texts: one call fills the row,
 * another opens the offers, and a third closes an offer by its number. Both calls on offers end in
 * showOffers, which lays out afresh whatever is open. A click on an offer only raises an event,
 * and its card stays until the owner closes it.
 */
#include "gamepet/ui/screens/PetMaoXianJiangLiUI.h"

#include <cmath>

#include "gamepet/Events.h"
#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"
#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 610;
constexpr double kRewards = 118, kStrip = 284, kOffers = 346, kConfirmBtn = 546;
constexpr double kGap = 50, kOfferGap = 90;
constexpr double kStandsOut = 12;  // of a badge at the corner
constexpr double kPriceGap = 8, kIconGap = 6;
constexpr int kGold = 1;

// The first part only tells gold from props: "1_500" gives the gold picture with the count 500,
// while "6_12" looks up prop 12 and builds its file name from the prop's type and number. An empty
// text is looked up as prop 0, and a prop that is not found gives an empty good.
BoxedGood goodOf(const QString& item) {
  const QString value = item.section('_', 1, 1);
  if (item.section('_', 0, 0).toInt() == kGold) return {.picture = "QianBiDaiPic", .count = value};
  const PetProp* const prop = PetPropConstant::getPropInfoByPropId(value.toInt());
  if (!prop) return {};
  return {.folder = KillGameConst::Mobile_PET_PROP_PATH,
          .store = KillGameConst::SAVEDATA_PET_PROP_PATH,
          .file = QString("%1_%2").arg(prop->type).arg(prop->number) + Clip::kSuffix};
}
}  // namespace

JiangLiUI::JiangLiUI(Kind kind)
    : kind_(kind), price_({.size = 24, .bold = true, .outline = TextStyle::Outline::Thin}) {
  add(box_);
  setChildrenTakeTouches(false);
  const double width = box_.width();
  if (kind == VIP) {
    badge_.show("gamepet", "VipJiangLiIconPic");
    badge_.moveTo(width - badge_.width() + kStandsOut, -kStandsOut);
  } else if (kind == HUA_QIAN) {
    priceBackground_.show("gamepet", "AddRewardGoldBGPic");
    priceIcon_.show("gamepet", "XiaoJinDouIconPic");
    badge_.show("gamepet", "HuaQianJiangLiBtn");
    badge_.moveTo(-kStandsOut, -kStandsOut);
    price_.setText(QString::number(terms::JIANGLI_PRICE));
    const double middle = box_.height() + kPriceGap + priceBackground_.height() / 2;
    // Icon, gap and price are centred as one group, so the pictures and the text must be set
    // before this. With a box 100 wide, an icon of 20 and a text of 44, the icon starts at 15 and
    // the text at 41.
    const double left = (width - priceIcon_.width() - kIconGap - price_.width()) / 2;
    priceBackground_.moveTo(centred(priceBackground_.width(), width), box_.height() + kPriceGap);
    priceIcon_.moveTo(std::round(left), std::round(middle - priceIcon_.height() / 2));
    price_.moveTo(std::round(left + priceIcon_.width() + kIconGap), std::round(middle - price_.height() / 2));
  }
  add({badge_, priceBackground_, priceIcon_, price_});
}

void JiangLiUI::showRewardsInfo(const QString& item) {
  box_.show(item.isEmpty() && kind_ == VIP ? BoxedGood{.picture = "VIPJiangLiPic"} : goodOf(item));
}

PetMaoXianJiangLiUI::PetMaoXianJiangLiUI()
    : PetScreenUI("MaoXianJiangLiBG", kMiddle, {"gamepet", "ConfirmNormalBtn"}) {
  const double middle = background_.width() / 2, width = rewards_[0].width();
  // Three cards and two gaps reach 1.5 * width + kGap to either side of the middle. With cards 100
  // wide and the middle at 300 they stand at 100, 250 and 400.
  double x = std::round(middle - kGap - 1.5 * width);
  for (JiangLiUI& reward : rewards_) {
    addAt(reward, x, kRewards);
    x += width + kGap;
  }
  strip_.ignoreTouches();
  addAt(strip_, std::round(middle - strip_.width() / 2), kStrip);
  addAt(closeBtn_, std::round(middle - closeBtn_.width() / 2), kConfirmBtn);
  for (int i = 0; i < int(offers_.size()); ++i)
    onSoundingClick(offers_[i].card, this,
                    [this, i] { raise(ClickHuaQianJiangLiBtnEvent({.jiangLiFlg = i + 1})); });
  showOffers();
}

void PetMaoXianJiangLiUI::showRewardsInfo(const QString& rewardsInfo) {
  const QStringList items = rewardsInfo.split(',');
  // Past the end of the list value() gives an empty string, so a shorter text leaves the last
  // cards empty instead of failing.
  for (int i = 0; i < int(rewards_.size()); ++i) rewards_[i].showRewardsInfo(items.value(i));
}

void PetMaoXianJiangLiUI::addPetRiskRewardCompleteFun(const QString& addRewardsInfo1,
                                                      const QString& addRewardsInfo2) {
  // Only the first entry of each text is used, and an empty one keeps its offer closed.
  const QString items[] = {addRewardsInfo1.section(',', 0, 0), addRewardsInfo2.section(',', 0, 0)};
  for (int i = 0; i < int(offers_.size()); ++i) {
    offers_[i].isOpen = !items[i].isEmpty();
    offers_[i].card.showRewardsInfo(items[i]);
  }
  showOffers();
}

void PetMaoXianJiangLiUI::removeAddPetRiskReward(int jiangLiFlg) {
  // The number counts from 1, as in the click event; one outside the range closes nothing.
  if (jiangLiFlg >= 1 && jiangLiFlg <= int(offers_.size())) offers_[jiangLiFlg - 1].isOpen = false;
  showOffers();
}

// Side by side, or one in the middle.
void PetMaoXianJiangLiUI::showOffers() {
  const auto open = std::ranges::count(offers_, true, &Offer::isOpen);
  strip_.setVisible(open > 0);
  const double width = rewards_[0].width();
  double x = centred(open * width + (open - 1) * kOfferGap, background_.width());
  for (Offer& offer : offers_) {
    // Open cards are removed too, because closing one offer moves the other. The constructor's
    // call comes here before any card was added.
    remove(offer.card);
    if (!offer.isOpen) continue;
    addAt(offer.card, x, kOffers);
    x += width + kOfferGap;
  }
}

}  // namespace gamepet
