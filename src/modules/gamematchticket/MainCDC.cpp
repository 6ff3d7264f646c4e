#include "gamematchticket/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "widgets/OnStage.h"

namespace gamematchticket {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamematchticket.main.MainCDC");

namespace {
constexpr double kGoodsTop = 166;  // below the tabs
constexpr double kTabsTop = 336, kTabGap = 20;
enum Tab { Normal = 1, Advanced };

// Prices are as they stand, not worked out from the discounts that the notes name.
const QList<MatchShopUI::Good> kBundles[] = {
    {{"1", "PKYinPiao1Pic", "× 1", "Buy a ticket.", "0", "750"},
     {"2", "PKYinPiao5Pic", "× 5", "Buy 5 tickets at once, 5% discount.", "0", "3400"},
     {"3", "PKYinPiao20Pic", "× 20", "Buy 20 tickets at once, 10% discount.", "0", "13499"},
     {"4", "PKYinPiao50Pic", "× 50", "Buy 50 tickets at once, 20% discount.", "0", "29999"}},
    {{"5", "PKJinPiao1Pic", "× 1", "Buy a free-achievement ticket.", "10", "0"}}};
}  // namespace

MainCDC::MainCDC()
    : shop_("gamematchticket",
            {.success = "Purchase successfully!\n Begin the game to show yourself!",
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
  shop_.showWuPin(kBundles[tab - Normal]);
}

// The answer names the kind of ticket whose count has changed: 1 is normal, 0 special.
void MainCDC::bought(const BoughtEvent& event) {
  const XmlNode* const held = event.answer->child("ipropinfo");
  if (!held || held->text("type") != "1") return;
  const QString kind = held->text("number"), count = held->text("count");
  raise(JinOrYinPiaoChangeEvent(
      {.yinpiaoCount = kind == "1" ? count : QString(), .jinpiaoCount = kind == "0" ? count : QString()}));
}

}  // namespace gamematchticket
