/*
 * Puts the dress-up screen together and carries its messages. The children raise events, the
 * handlers here change the shared fitting_, and its kChanged comes back to refresh(), which draws
 * figure, goods, colours and costs from it. An opening starts from one of the showInit... methods,
 * which clear shown_ so that the figure is loaded afresh. Bag, suits, saving and buying go through
 * web_; after a saving or a purchase the player's record is updated first and the owner told
 * afterwards.
 */
#include "text/ui/shop/DJSCUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "rules/util/GameClientConst.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/WebActions.h"

namespace {
constexpr double kFootY = 1083;  // its end is the tab bar's beginning
constexpr double kGoodsY = 564, kSuitsY = 664;
constexpr double kFigureScale = 3, kFigureY = 196;
constexpr QPointF kModeButtons(12, 100), kColor(656, 112);
constexpr double kModeButtonStep = 80;
}  // namespace

// fitting_ is declared before goods_, so it is already built when goods_ is constructed with it.
// suits_ and cart_ are not arranged with the rest: they join the screen when an event calls for
// them.
DJSCUI::DJSCUI(const QString& category)
    : category_(category),
      fitting_(category),
      figure_({.loaded =
                   [this] {
                     // The colours are read from fitting_ when the pictures arrive, not when they
                     // were asked for, so a dye chosen in the meantime is kept.
                     figure_.removeAllPic();
                     figure_.showLoadRenWu();
                     dyeFigure();
                   }}),
      head_(category),
      color_(category),
      goods_(category, fitting_),
      suits_(category),
      foot_(category) {
  figure_.ignoreTouches();
  figure_.setScale(kFigureScale);
  const double figureX = (background_.width() - GameClientConst::RENWU_FIGURE_WIDTH * kFigureScale) / 2;
  arrange({{background_, {}},
           {figure_, {figureX, kFigureY}},
           {head_, {}},
           {color_, kColor},
           {goods_, {0, kGoodsY}},
           {foot_, {0, kFootY}}});
  suits_.setY(kSuitsY);
  addModeButtons();

  relay(head_, {"ClickReturnBtn"});
  fitting_.listen(Fitting::kChanged, this, &DJSCUI::refresh);
  // The strip does not mark the new colour itself. dye() raises kChanged, and refresh() then shows
  // the strip again with the changed good.
  color_.listen(this, [this](const ChangeColorEvent& event) { fitting_.dye(event.colorId); });
  // This way in starts the suits over with type 1, while "ClickBackBtnEvent" below puts the list
  // back without asking for anything new.
  goods_.listen("ShowSuitInfoEvent", this, [this] {
    add(suits_);
    suits_.showSuits();
  });
  goods_.listen("ClickBackBtnEvent", this, [this] { add(suits_); });
  goods_.listen("RemoveSuitInfoEvent", this, [this] { remove(suits_); });
  // Either list can ask for the bag again, for instance after a failed request has left both with
  // std::nullopt. That starts the whole opening over, so what was being tried on is dropped.
  for (Sprite* list : Sprites{&goods_, &suits_}) list->listen("BagWantedEvent", this, &DJSCUI::showInitBag);
  suits_.listen(this, &DJSCUI::showOneSuitAllGoods);
  foot_.listen("ClickSaveFigureBtn", this, &DJSCUI::clickSaveFigureBtn);
  foot_.listen("ClickShopCartBtn", this, &DJSCUI::clickShopCartBtn);
  foot_.listen("ClickShopBuyBtn", this, &DJSCUI::clickShopBuyBtn);
  foot_.listen("ClickShopCancelBtn", this, &DJSCUI::showAllGoods);
  cart_.listen(this, &DJSCUI::deleteCartGoods);
}

// Each purpose has its own buttons: the way to the bag and a reset in the shop, the way to the
// shop in the bag, and a random draw for a first figure.
void DJSCUI::addModeButtons() {
  const auto addButton = [this](const QString& name, std::function<void()> click) {
    auto& button = modeButtons_.emplace_back(
        std::make_unique<ThreeStatusWithNoteCommonBtnUI>(ButtonPictures{"text", name}));
    // The button is already in modeButtons_ here, hence the minus one: the first stands at y 100,
    // the second at 180.
    button->moveTo(kModeButtons.x(), kModeButtons.y() + kModeButtonStep * double(modeButtons_.size() - 1));
    button->onClick(this, std::move(click));
    add(*button);
  };
  if (category_ == KillGameConst::CATEGORY_SHOP) {
    addButton("ShopGoToBagBtn", [this] { raise("ClickShopGoToBagBtn"); });
    addButton("ShopResetBtn",
              [this] { fitting_.begin(PublicCommonEntity::myUserEntity->getUserFigureStr()); });
  } else if (category_ == KillGameConst::CATEGORY_BAG) {
    addButton("BagGoToShopBtn", [this] { raise("ClickBagGoToShopBtn"); });
  } else {
    // The type now open in the goods list is passed on, so that the drawn good of that type has
    // its colours offered at once.
    addButton("RandomBtn", [this] {
      if (const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo())
        fitting_.drawFirstFigure(*catalogue, goods_.getCurrentGooodsType());
    });
  }
}

void DJSCUI::showInitShop() {
  // With nothing recorded as shown, showFigure() finds a difference after begin() and loads the
  // figure instead of merely dyeing the one from the last visit.
  shown_.clear();
  head_.showBalances();
  // The last visit may have ended in the cart; this brings the goods back in its place.
  showAllGoods();
  fitting_.begin(PublicCommonEntity::myUserEntity->getUserFigureStr());
  goods_.showFirstBtn("Stocking Goods...");
}

void DJSCUI::showInitBag() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  shown_.clear();
  head_.showBalances();
  // This has to come before the answer is read: Fitting::setBag() finds the worn goods by
  // comparing the bag with the figure set here.
  fitting_.begin(player.getUserFigureStr());
  // Drops the goods of an earlier visit, so that they are not on view while the request is under
  // way.
  showBag(std::nullopt);
  goods_.awaitBag();
  XmlWriter body;
  body.open("r").open("i").cdata("uid", QString::number(player.uid));
  web_.askBody("GetMirbKillTextBackageInfoByMobile", body.take(),
               [this](const XmlNode& bag) { readBag(bag); },
               {.failed = [this] { showBag(std::nullopt); },
                .failure = "Disconnected",
                .root = "root/c",
                .mayBeEmpty = true,
                .wait = "Connecting..."});
}

void DJSCUI::showInitCreateFigue() {
  shown_.clear();
  if (const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo())
    fitting_.drawFirstFigure(*catalogue, {});
  goods_.showFirstBtn();
}

// Gives an empty string as long as there is no catalogue to translate with.
QString DJSCUI::getUserChoseFigureWithIdStr() const {
  const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo();
  return catalogue ? catalogue->getCreateFigureNewStrByOldStr(fitting_.figureStr()) : QString();
}

// Whatever has been tried on, taken off or dyed.
void DJSCUI::refresh() {
  showFigure();
  goods_.refresh();
  color_.show(fitting_.offered());
  foot_.showNeedSilverAndMoney(fitting_.costs());
}

// New colours need no new figure, but for a part's own one.
void DJSCUI::showFigure() {
  // Records the new figure as shown and keeps the former one for the comparison, in a single step.
  const UserFigure before = std::exchange(shown_, fitting_.figure());
  const bool isSame =
      before.size() == shown_.size() &&
      std::ranges::equal(before.asKeyValueRange(), shown_.asKeyValueRange(),
                         [](const auto& one, const auto& other) {
                           // A part going from colour 5 to 7 counts as the same and is only dyed.
                           // Going from 5 to 0 does not, since 0 fails the last test, and the
                           // figure is loaded again to get the undyed picture back.
                           return one.first == other.first && one.second.number == other.second.number &&
                                  (one.second.color == other.second.color || other.second.color);
                         });
  if (isSame) return dyeFigure();
  const QString figure = fitting_.figureStr();
  // No dyeing is needed here; the loaded callback given to figure_ in the constructor does it.
  if (!figure.isEmpty()) figure_.setRenWuInfoByStr(PublicCommonEntity::myUserEntity->cdnUrl, figure);
}

void DJSCUI::dyeFigure() {
  // Items with minutes are effects, not clothes, and are left undyed.
  for (const auto& [type, item] : fitting_.figure().asKeyValueRange())
    if (!item.minutes) figure_.changeChoseColor(type, item.color);
}

void DJSCUI::readBag(const XmlNode& bag) {
  QDateTime now;
  std::vector<Goods> owned;
  for (const XmlNode& child : bag.children) {
    // A good is built with the time read so far, so "systime" has to come before the "wp" elements
    // in the answer.
    if (child.name == "systime")
      now = CommonMethod::transformStrToDate(child.value.value_or(QString()), Qt::UTC);
    if (child.name == "wp") owned.push_back(GoodsEntity::ofBag(child, now));
  }
  // Must run before the vector is moved away below. It sets colours on the very goods that the
  // lists then show, so these appear as they are worn.
  fitting_.setBag(owned);
  showBag(std::move(owned));
}

// std::nullopt means that the bag is not known, an empty vector that it holds nothing. The two
// lists are told the difference; owned_ is empty in both cases.
void DJSCUI::showBag(DJSCGoodsUI::Bag owned) {
  owned_ = owned.value_or(std::vector<Goods>());
  suits_.setBag(owned);
  goods_.setBag(std::move(owned));
  goods_.showFirstBtn();
}

// The bag is already here and is just filtered by suit, whereas the shop has to ask the server.
// Both ways end in show(), which closes the suits and hands the goods to the list.
void DJSCUI::showOneSuitAllGoods(const ShowOneSuitAllGoodsEvent& event) {
  const auto show = [this](std::vector<Goods> goods) {
    remove(suits_);
    goods_.showAllGoodsInfo(std::move(goods));
  };
  if (category_ == KillGameConst::CATEGORY_BAG) {
    std::vector<Goods> goods;
    std::ranges::copy_if(owned_, std::back_inserter(goods),
                         [&](const Goods& one) { return one->suitid == event.suitId; });
    return show(std::move(goods));
  }
  web_.ask("GetShopOneSuitClothingInfoByMobile", {{"suitId", QString::number(event.suitId)}},
           [show](const XmlNode& answer) {
             std::vector<Goods> goods;
             for (const XmlNode& clothing : answer.children)
               if (clothing.name == "clothing") goods.push_back(GoodsEntity::ofShop(clothing));
             show(std::move(goods));
           },
           {.mayBeEmpty = true});
}

void DJSCUI::clickSaveFigureBtn() {
  // A new player has no record to save to yet, so the owner is told and fetches the figure itself.
  if (category_ == KillGameConst::CATEGORY_REGEDITER) return raise("RegisterFigureComplete");
  const QString figure = fitting_.figureStr();
  // figureStr() carries the player's present effects, so these alone do not make the figure count
  // as changed.
  if (figure == PublicCommonEntity::myUserEntity->getUserFigureStr())
    return PublicCommonUICollection::setCommonPromptMessage("Character Not Changed");
  web_.pay(
      "UpdateMirbKillTextUserXingXiang", {{"userFigure", figure}},
      [this](const XmlNode& answer) {
        const QString words = answer.text("mess");
        if (answer.text("flg").toInt() != 1) return WebActions::promptRefusal(words);
        if (!words.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(words);
        // The figure the server sends back is the one recorded, not the one sent. Without it the
        // record stays as it was.
        if (const QString saved = answer.text("userFigure"); !saved.isEmpty())
          PublicCommonEntity::myUserEntity->setUserFigureByStr(saved, true);
        raise("AfterChangeFigureInBagEvent");
      },
      "your looks");
}

void DJSCUI::clickShopCartBtn() {
  const auto [silver, money] = fitting_.costs();
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // Costs of zero can still mean that something is chosen: toBuy() leaves out goods for VIPs and
  // goods not on sale. wantsVip() tells which message fits.
  if (silver == 0 && money == 0)
    return PublicCommonUICollection::setCommonPromptMessage(
        fitting_.wantsVip() ? QString("Only VIPs can buy this item.") : Characters::NOTHING_CHOSEN);
  if (player.silver < double(silver))
    return PublicCommonUICollection::setCommonPromptMessage(Characters::SILVER_NOT_ENOUGH);
  if (player.money < double(money)) return raise("MoneyNotEnoughEvent");
  remove(goods_);
  cart_.showAllReadyBuyGoods(fitting_.toBuy());
  add(cart_);
  foot_.showShopCartUIBtn();
  add(foot_);
}

void DJSCUI::showAllGoods() {
  remove(cart_);
  add(goods_);
  // The suits are put back only if they were up before; closing the cart does not open them.
  if (suits_.parent()) add(suits_);
  foot_.showShopAllGoodsUIBtn();
  add(foot_);
}

void DJSCUI::deleteCartGoods(const DeleteCartGoodsEvent& event) {
  fitting_.leave(event.goods);
  const auto [silver, money] = fitting_.costs();
  // leave() has already renewed the costs. When nothing to pay for remains the cart closes, else
  // it is filled again, possibly with a worn good that came back.
  silver == 0 && money == 0 ? showAllGoods() : cart_.showAllReadyBuyGoods(fitting_.toBuy());
}

void DJSCUI::clickShopBuyBtn() {
  PublicCommonUICollection::ask("Sure you want to purchase these items?", this, {.ok = [this] { buy(); }});
}

// Joins type, number and colour of each good and ends each with a comma: type "x", number 12 in
// colour 3 gives "x_12_3,". The string is empty when nothing can be bought, and buy() also uses it
// to tell whether the choice has changed.
QString DJSCUI::order() const {
  QString goods;
  for (const Goods& one : fitting_.toBuy())
    goods += QString("%1_%2_%3,").arg(one->type).arg(one->number).arg(one->initcolor);
  return goods;
}

void DJSCUI::buy() {
  const QString goods = order();
  if (goods.isEmpty()) return PublicCommonUICollection::setCommonPromptMessage(Characters::NOTHING_CHOSEN);
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  XmlWriter body;
  body.open("ROOT").open("item").cdata("userName", player.username).plain("password", player.pwd);
  body.cdata("buyGoodsInfo", goods);
  // What a purchase would change in the player's record, taken once before the request and
  // compared after a failure.
  const auto belongings = [&player] {
    return std::tuple(player.money, player.silver, player.getUserFigureStr());
  };
  const auto failed = [this, &player, belongings, before = belongings()] {
    // An unchanged record means that nothing was bought, so the choice stays for another attempt.
    // Otherwise the fitting starts over from the recorded figure, and the goods are no longer up
    // for buying.
    if (belongings() == before) return;  // else he wears what he bought
    fitting_.begin(player.getUserFigureStr());
    showAllGoods();
  };
  const auto again = [this, goods] {  // unless he has gone on choosing
    // The same order goes out again without a new question. A different one returns to the cart,
    // where the balances are checked against the new costs.
    goods == order() ? buy() : clickShopCartBtn();
  };
  web_.payBody(
      "ShopBuyGoods", body.take(), [this](const XmlNode& answer) { buyComplete(answer); },
      {.subject = "the clothes", .failed = failed, .root = "root", .wait = "Connecting...", .again = again});
}

void DJSCUI::buyComplete(const XmlNode& answer) {
  const QString flg = answer.text("flg");
  // "1" is success and "0" too small a balance; for other values the server's own words are shown.
  // A refusal leaves record and fitting untouched.
  if (flg != "1")
    return WebActions::promptRefusal(flg == "0" ? "Not Enough Gold or Diamonds" : answer.text("mess"));
  PublicCommonUICollection::setCommonPromptMessage("Succeed to Buy");
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  player.updateMoneyOrSilver(answer.text("money"), answer.text("silverCount"));
  if (const QString figure = answer.text("userFigure"); !figure.isEmpty())
    player.setUserFigureByStr(figure, true);
  // The record already has the new balances and figure, so begin() takes the purchases as worn and
  // empties the choice, which brings the costs back to zero. The events follow last, as their
  // listeners rely on the record.
  fitting_.begin(player.getUserFigureStr());
  showAllGoods();
  raise("BuySuccessEvent");
  WebActions::tellCompletions(*this, answer);
}
