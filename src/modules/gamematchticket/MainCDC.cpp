/*
 * Sells two sets of ticket bundles in one shop window, with a tab for each. The bundles are built
 * once from terms::TICKETS; showTab() picks the set that the shop shows. open() starts on the
 * normal tab for a "PKBuyTicket" request and on the advanced one for other requests. After a
 * purchase bought() passes the new ticket count on as an event.
 */
#include "gamematchticket/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "terms/Terms.h"
#include "widgets/OnStage.h"

namespace gamematchticket {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamematchticket.main.MainCDC");

namespace {
constexpr double kGoodsTop = 166;  // below the tabs
constexpr double kTabsTop = 336, kTabGap = 20;
enum Tab { Normal = 1, Advanced };

// Prices are as they stand, not worked out from the discounts that the notes name.
MatchShopUI::Good bundle(int id, const QString& picture, const QString& note) {
  // Ids count from 1 and the table from 0, so bundle 5 reads TICKETS[4]; an id outside the table
  // must not be passed.
  const auto& [count, diamonds, gold] = terms::TICKETS[id - 1];
  // The note goes through replace() and not arg(), since some notes have no %1, for which arg()
  // would log a warning.
  return {.id = QString::number(id),
          .picture = picture,
          .caption = QString("× %1").arg(count),
          .note = QString(note).replace("%1", QString::number(count)),
          .goldPrice = QString::number(diamonds),
          .sliverPrice = QString::number(gold)};
}
const QList<MatchShopUI::Good> kBundles[] = {
    {bundle(1, "PKYinPiao1Pic", "Buy a ticket."),
     bundle(2, "PKYinPiao5Pic", "Buy %1 tickets at once, 5% discount."),
     bundle(3, "PKYinPiao20Pic", "Buy %1 tickets at once, 10% discount."),
     bundle(4, "PKYinPiao50Pic", "Buy %1 tickets at once, 20% discount.")},
    {bundle(5, "PKJinPiao1Pic", "Buy a free-achievement ticket.")}};
}  // namespace

MainCDC::MainCDC()
    : shop_("gamematchticket",
            {.goods = "the tickets",
             .success = "Purchase successfully!\n Begin the game to show yourself!",
             .refusals = {"Trying hard to look for the user's information\n Please try again later...",
                          "System is logining...please try later.",
                          "Item is returned to factory for maintenance\n please try later.",
                          "Loading hard, try again later.", "", "Insufficient gold, go to accumulate."}},
            kGoodsTop),
      tabs_("gamematchticket", {{{Normal, "PuTongNormalTabBtn"}}, {{Advanced, "GaoJiNormalTabBtn"}}},
            kTabGap) {
  tabs_.moveTo(centredOnStage(tabs_), kTabsTop);
  add(shop_);
  shop_.add(tabs_);  // below what explains its goods
  relay(shop_, {"MoneyNotEnough", MoneyOrSilverChangeEvent::kType});
  shop_.listen(this, &MainCDC::bought);
  shop_.listen("ClickCloseBtnEvent", this, [this] { close(); });
  tabs_.listen(this, [this](const ClickTabEvent& tap) { showTab(tap.id); });
}

void MainCDC::open(const Event& request) { showTab(request.type == "PKBuyTicket" ? Normal : Advanced); }

void MainCDC::showTab(int tab) {
  tabs_.select(tab);
  // Normal is 1, so the tab id less Normal gives 0 or 1 as the index of the set.
  shop_.showWuPin(kBundles[tab - Normal]);
}

// The answer names the kind of ticket whose count has changed: 1 is normal, 0 special.
void MainCDC::bought(const BoughtEvent& event) {
  const XmlNode* const held = event.answer->child("ipropinfo");
  if (!held || held->text("type") != "1") return;
  // Only the count of the kind named is filled: number "1" with count "12" gives yinpiaoCount "12"
  // and an empty jinpiaoCount.
  const QString kind = held->text("number"), count = held->text("count");
  raise(JinOrYinPiaoChangeEvent(
      {.yinpiaoCount = kind == "1" ? count : QString(), .jinpiaoCount = kind == "0" ? count : QString()}));
}

}  // namespace gamematchticket
