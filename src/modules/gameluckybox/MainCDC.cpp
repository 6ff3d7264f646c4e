/*
 * Runs the chest screen from the offer to the reveal. open() asks for the prizes on offer, and
 * getChestAward() sorts them into outfits for the figure and a strip for the rest. A purchase goes
 * from ask() through the prompt to buy(), and its answer puts the chests into bought_. From there
 * showDrawResult() takes one purchase at a time, and endReveal() starts the next or lets the
 * outfits go on. The outfit timer and the reveal exclude each other through isRevealing().
 */
#include "gameluckybox/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gameluckybox {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgameluckybox.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(26, 36), kHelpBtn(624, 36);
constexpr QPointF kLight(10, 10), kFigure(312, 250), kChange(360, 355), kExhibition(10, 610);
constexpr QPointF kBuyLess(16, 806), kBuyMore(371, 806);
constexpr QPointF kLessPrice(160, 257), kMorePrice(148, 257);  // beside the diamonds on the buttons
const TextStyle kPrice{.size = 44,
                       .color = 0xFFF3D6,
                       .bold = true,
                       .outline = TextStyle::Outline::Thin,
                       .outlineColor = 0x1A1440};
constexpr double kFigureScale = 1.9, kLightAlpha = 0.45;
constexpr int kOutfitTime = 5000;

// Wears the outfits that may be won.
const QString kFigureWithoutClothes = "Face_1_9,Hair_1_1,EyeBrow_1_0,Eye_1_0,Nose_4_0,Mouth_3_0";
}  // namespace

MainCDC::MainCDC()
    : helpBtn_({"gameluckybox", "HelpBtnPic"}),
      buyLessSilverBtn_({"gameluckybox", "BuyLessSilverBtnPic"}),
      buyMoreSilverBtn_({"gameluckybox", "BuyMoreSilverBtnPic"}),
      lessPrice_(kPrice),
      morePrice_(kPrice) {
  arrange({{background_, {}},
           {light_, kLight},
           {figure_, kFigure},
           {changeClothesMC_, kChange},
           {helpBtn_, kHelpBtn},
           {returnBtn_, kReturnBtn},
           {exhibition_, kExhibition},
           {buyLessSilverBtn_, kBuyLess},
           {buyMoreSilverBtn_, kBuyMore},
           {lessPrice_, kBuyLess + kLessPrice},
           {morePrice_, kBuyMore + kMorePrice}});
  lessPrice_.setText(QString::number(terms::CHESTS[0].diamonds));
  morePrice_.setText(QString::number(terms::CHESTS[1].diamonds));
  // The prices lie over the buttons, so touches have to pass through them.
  for (TextField* price : {&lessPrice_, &morePrice_}) price->ignoreTouches();
  light_.setAlpha(kLightAlpha);
  figure_.setScale(kFigureScale);
  changeClothesMC_.ignoreTouches();
  stopChangeClothesMC();

  returnBtn_.onClick(this, [this] { close(); });
  listen(kWentOffScreen, this, &MainCDC::leave);  // at the host's wish, too
  helpBtn_.onClick(this, [this] { add(help_); });
  buyLessSilverBtn_.onClick(this, [this] { ask(0); });
  buyMoreSilverBtn_.onClick(this, [this] { ask(1); });
  prompt_.listen("ConfirmBuyEvent", this, &MainCDC::buy);
  allAward_.listen("CloseAllawardUIEvent", this, [this] { endReveal(allAward_); });
  // The exchange returns the old flag: the first outfit after a stop appears plainly and sets it,
  // and the later ones play the clip.
  figure_.listen(PlayerFigureUI::kShown, this, [this] {
    if (std::exchange(changeFlg_, true)) changing_.play(changeClothesMC_);
  });
}

void MainCDC::open(const Event&) {
  index_ = 0;
  stopChangeClothesMC();
  figure_.clear();
  exhibition_.setVisible(false);
  web_.askBody("GetChestShowAward", {}, [this](const XmlNode& answer) { getChestAward(answer); });
}

// What the chests may hold: clothes are worn, chest by chest, and the rest lies in the strip.
void MainCDC::getChestAward(const XmlNode& answer) {
  const QString awardInfo = answer.text("showAwardInfo");
  if (awardInfo.isEmpty()) return;
  allFigure_.clear();
  std::vector<Award> others;
  for (const Chest& chest : Chest::onOffer(awardInfo)) {
    // Each chest starts from the bare figure, so no garment of one outfit is carried into the
    // next.
    UserFigure figure = CommonMethod::getUserFigureObjectByStr(kFigureWithoutClothes);
    bool isOutfit = false;
    for (const Award& award : chest.awards) {
      if (award.prize.kind != Prize::Clothing) {
        others.push_back(award);
        continue;
      }
      // A picture "Coat_12" puts number 12 on the part "Coat". A second garment for the same part
      // replaces the first.
      figure[award.prize.picture.section('_', 0, 0)] = {
          .number = award.prize.picture.section('_', 1, 1),
          .color = CommonMethod::wholeNumber(award.prize.color)};
      isOutfit = true;
    }
    if (isOutfit) allFigure_.push_back(CommonMethod::getUserFigureStrByObject(figure));
  }
  // This has to read the list before the next line moves it away.
  exhibition_.setVisible(!others.empty());
  exhibition_.show(std::move(others));
  showNextOutfit();
}

void MainCDC::showNextOutfit() {
  outfits_.stop();
  // The timer is already stopped here, so after this return nothing changes until an answer to
  // open() or endReveal() calls again. The empty check also protects the modulo below.
  if (allFigure_.empty() || !isOnScreen() || isRevealing()) return;
  // Wraps round: with three outfits, index 3 becomes 0. It also brings the index into range if a
  // new offer has fewer outfits.
  index_ %= allFigure_.size();
  figure_.show(allFigure_[index_++]);
  outfits_.once(kOutfitTime);
}

// Clearing changeFlg_ makes the next outfit appear without the clip, unless endReveal() sets it
// again.
void MainCDC::stopChangeClothesMC() {
  outfits_.stop();
  changeFlg_ = false;
  changing_.stop();
  changeClothesMC_.stopAt(1);
  changeClothesMC_.setVisible(false);
}

void MainCDC::ask(int buyType) {
  prompt_.showPromptUI(buyType);
  add(prompt_);
}

void MainCDC::buy() {
  web_.pay("UserBuyChest", {QString::number(prompt_.buyType)},
           [this, type = prompt_.buyType](const XmlNode& answer) {
             if (type == prompt_.buyType)
               remove(prompt_);  // its yes would count for the chest that is open now
             buyChestComplete(answer);
           },
           {.subject = "the chest"});
}

// A result of -1 means too little money, 0 a refusal with the server's message, and 1 a purchase.
// Any other number ends here without a word.
void MainCDC::buyChestComplete(const XmlNode& answer) {
  const int result = CommonMethod::wholeNumber(answer.text("res"));
  if (result == -1) return raise("MoneyNotEnoughEvent");
  if (result == 0) return WebActions::showRefusal(answer.text("message"));
  if (result != 1) return;
  raise(MoneyOrSilverChangeEvent(
      {.totlemoney = answer.text("money"), .totlesilver = answer.text("silverCount")}));
  bought_.push_back(Chest::bought(answer.text("allAwardInfoInRes")));
  // During a reveal the purchase just waits in bought_ until endReveal() fetches it.
  if (!isRevealing()) showDrawResult();
  // The answer may arrive after the player has left the screen.
  if (!isOnScreen()) PublicCommonUICollection::showNews("Your prizes wait at the treasure chests.");
}

void MainCDC::hear(RewardUI& reward) {
  reward.listen("CloseRewardUIEvent", this, [this, &reward] { endReveal(reward); });
  reward.listen("ShowAllawardUIEvent", this, [this, &reward] {
    // The summary follows in the same handler, so isRevealing() holds again before another
    // purchase's answer can be handled.
    remove(reward);
    allAward_.showAllAward(reward.chests());
    add(allAward_);
  });
}

// Needs at least one purchase in bought_. They are shown in the order in which their answers came.
void MainCDC::showDrawResult() {
  stopChangeClothesMC();
  add(*reward_);
  reward_->showDrawResult(std::move(bought_.front()));
  bought_.erase(bought_.begin());
}

void MainCDC::endReveal(Sprite& view) {
  // The view has to go first, or isRevealing() would still hold and showNextOutfit() would return
  // at once.
  remove(view);
  if (!bought_.empty()) return showDrawResult();
  // The reveal had cleared the flag; set again, it lets the returning outfit come with its clip.
  changeFlg_ = true;
  showNextOutfit();
}

// Prizes that have not all been seen wait for the next opening.
void MainCDC::leave() {
  // The reward and summary views stay on. So isRevealing() still holds, and mayEnd() refuses until
  // the player has closed them.
  for (Sprite* overlay : Sprites{&prompt_, &help_}) remove(*overlay);
  stopChangeClothesMC();
}

}  // namespace gameluckybox
