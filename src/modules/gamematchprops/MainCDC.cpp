/*
 * Fills a shop window from the table of props and marks those in use. showProps() rebuilds the
 * whole list from PropTable and the player's record; it runs on opening, after a purchase and when
 * the balance changes while the window is on screen. After a purchase bought() sets the flag in
 * the record itself before drawing, so the prop shows as in use.
 */
#include "gamematchprops/MainCDC.h"

#include <algorithm>

#include "gamematchprops/PropTable.h"
#include "platform/core/ClassRegistry.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"

namespace gamematchprops {

const EntryClass<MainCDC, PropTable> kEntry("com.vzk.application.mirbkillgamematchprops.main.MainCDC");

namespace {
constexpr double kGoodsTop = 70;  // below the title
constexpr int kGoodsInRow = 2;    // for which a low window will do
// The kinds of prop, each with a picture and its mark in the player's record
const struct {
  QString type, picture;
  // A pointer to the member lets showProps() read and bought() write the same field for a kind.
  QString UserEntity::*flag;
} kKinds[] = {{"2", "PKJinPiao5Pic", &UserEntity::flyupflag},
              {"3", "PKJinPiao1Pic", &UserEntity::kangshuaiflag}};
}  // namespace

MainCDC::MainCDC()
    : shop_("gamematchprops",
            {.goods = "the competition's props",
             .success = "Purchase successfully! Go to the game!",
             .refusals = {"It's looking for the user's information very hard… Please try again later.",
                          "System is loading… Please try later.", "Loading hard, try again later.",
                          "Loading hard, try again later.", "", "Insufficient gold, go to accumulate.",
                          "It's looking for the user's information very hard… Please try again later.",
                          "Your level is too high to use the tool."}},
            kGoodsTop) {
  add(shop_);
  relay(shop_, {"MoneyNotEnough", MoneyOrSilverChangeEvent::kType});
  shop_.listen(this, &MainCDC::bought);
  shop_.listen("ClickCloseBtnEvent", this, [this] { close(); });
  // Off the screen nothing is drawn, since open() builds the list again anyway.
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this, [this] {
    if (isOnScreen()) showProps();
  });
}

void MainCDC::showProps() {
  QList<MatchShopUI::Good> goods;
  for (const Prop& prop : PropTable::props()) {
    const auto kind = std::ranges::find(kKinds, prop.type, [](const auto& k) { return k.type; });
    // A type that kKinds does not have is still put on sale, without a picture and not in use;
    // kind must not be read then, as it is the end of the array.
    const bool isKnown = kind != std::end(kKinds);
    goods.append({.id = prop.id,
                  .picture = isKnown ? kind->picture : QString(),
                  .caption = prop.name,
                  .note = prop.note,
                  .goldPrice = prop.goldPrice,
                  .sliverPrice = prop.sliverPrice,
                  .isInUse = isKnown && PublicCommonEntity::myUserEntity->*kind->flag == "1"});
  }
  shop_.showIn(goods.size() > kGoodsInRow ? "MaiPiaoBGPic" : "LowMaiPiaoBGPic");
  shop_.showWuPin(goods);
}

void MainCDC::bought(const BoughtEvent& event) {
  const QString id = event.answer->text("propid");
  // An answer whose propid is not in the table, or is of an unknown kind, changes nothing.
  for (const Prop& prop : PropTable::props())
    for (const auto& kind : kKinds)
      if (prop.id == id && prop.type == kind.type) {
        PublicCommonEntity::myUserEntity->*kind.flag = "1";
        return showProps();
      }
}

}  // namespace gamematchprops
