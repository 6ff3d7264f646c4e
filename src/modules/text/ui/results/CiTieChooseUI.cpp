/*
 * Offers two boosts as buttons with a coin and a price on each. A tap only raises the boost's
 * number; the look of a button changes when showChosen() reads the player's record. A hold puts
 * the boost's note above its button, and letting go or leaving empties the tip again.
 */
#include "text/ui/results/CiTieChooseUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"
#include "text/ui/results/KillGameRankConstant.h"

using Const = KillGameConst;

namespace {
constexpr double kStep = 284;
constexpr QPointF kCoin(84, 70);  // on a button
constexpr double kPriceGap = 6, kTipGap = 8;
}  // namespace

// The handlers keep the addresses of this boost and of its owner, so a Boost has to stay where it
// was built. The owner holds both as direct members.
CiTieChooseUI::Boost::Boost(CiTieChooseUI& owner, int numberIn, const char* name)
    : number(QString::number(numberIn)),
      button({"text", QString("PK%1CiTieNormalBtn").arg(name)}),
      price({.size = 26}, 100),
      hold(button, Const::TIP_DISPLAY_DELAY_TIME, [this, &owner] { owner.explain(*this); }) {
  const RankProp& prop = *KillGameRankConstant::getRankPropInfo(Const::COMPETITION_CITIE_TYPE, numberIn);
  // A silver price other than 0 takes precedence; with 0 the gold price and its coin are shown.
  coin.show("text", prop.silverprice ? "XiaoYinBiIconPic" : "XiaoJinDouIconPic");
  price.setText(QString::number(prop.silverprice ? prop.silverprice : prop.goldprice));
  button.onClick(&owner,
                 [this, &owner] { owner.raise(ClickZengYiBtnEvent({.competitionAddScoreNum = number})); });
  for (const QString& end : {touch::kUp, touch::kLeave})
    button.listen(end, &owner, [&owner] { owner.tip_.setTipText({}); });
}

CiTieChooseUI::CiTieChooseUI()
    : jiFen_(*this, Const::COMPETITION_JIFEN_CITIE_NUMBER, "JiFen"),
      fengKuang_(*this, Const::COMPETITION_FENGKUANG_CITIE_NUMBER, "FengKuang") {
  // Has to precede the loop, which derives the places of coin and price from the button's x.
  fengKuang_.button.setX(kStep);
  for (Boost* boost : {&jiFen_, &fengKuang_}) {
    add(boost->button);
    boost->coin.moveTo(boost->button.x() + kCoin.x(), kCoin.y());
    // With a coin 30 wide the prices begin at 84 + 30 + 6 = 120 and, on the second button, at 284
    // + 120 = 404.
    boost->price.moveTo(boost->coin.x() + boost->coin.width() + kPriceGap,
                        std::round(kCoin.y() + (boost->coin.height() - boost->price.textHeight()) / 2));
    // Coin and price lie on the button as its siblings, so they must let touches through to it.
    for (Sprite* part : Sprites{&boost->coin, &boost->price}) {
      part->ignoreTouches();
      add(*part);
    }
  }
  add(tip_);
}

void CiTieChooseUI::showChosen(const MatchEntry& entry) {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // If the money does not cover both the entry and the recorded boost, neither button looks
  // chosen, although the record still names one.
  const bool isPayable = entry.leavesEnoughFor(player, player.competitionAddScoreNum);
  for (Boost* boost : {&jiFen_, &fengKuang_}) {
    const bool isChosen = isPayable && boost->number == player.competitionAddScoreNum;
    isChosen ? boost->button.showSelBtn() : boost->button.showNomalBtn();
    boost->coin.setVisible(!isChosen);
    boost->price.setVisible(!isChosen);
  }
}

void CiTieChooseUI::explain(const Boost& boost) {
  tip_.setTipText(
      KillGameRankConstant::getRankPropInfo(Const::COMPETITION_CITIE_TYPE, boost.number.toInt())->note);
  // The text is set first because the tip's size, used here, depends on it. A tip 120 wide over a
  // button 200 wide starts 40 to the right of the button's edge.
  tip_.moveTo(std::round(boost.button.x() + (boost.button.width() - tip_.width()) / 2),
              boost.button.y() - tip_.getUIHeight() - kTipGap);
  add(tip_);
}
