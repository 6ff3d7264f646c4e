/*
 * Shows the manual as pictures, one for each page of each tab. A tab click goes through choose(),
 * which starts that tab at page 1; the pager's arrows step from the current page through
 * showPage(). Tab ids are indexes into kTabs, and tab_ has to be set before showPage() reads its
 * name and page count.
 */
#include "gamemanual/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/OnStage.h"

namespace gamemanual {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamemanual.main.MainCDC");

namespace {
const struct {
  QString name;  // begins the names of its pictures
  int pages;
} kTabs[] = {{"ZhiYeShuoMing", 8}, {"FangJianMoShi", 3}, {"JieMianTiShi", 2}, {"YouXiGuiZe", 5}};
constexpr QPointF kReturnBtn(26, 12), kTabRow(20, 96), kContent(33, 214);
constexpr double kTitleTop = 14, kPagerTop = 1220;

TabsUI::Places places() {
  TabsUI::Places places;
  for (int id = 0; const auto& tab : kTabs) places.push_back({{id++, tab.name + "BtnPic"}});
  return places;
}
}  // namespace

// They sound when they are clicked, the pager's arrows when they are touched.
MainCDC::Tabs::Tabs() : TabsUI("gamemanual", places()) {
  // The buttons' own sound is off because the listener for ClickTabEvent plays it; otherwise a
  // click could sound twice.
  for (Place& place : places_)
    for (auto& [id, button] : place.tabs) button->setPlaySoundFlg(false);
}

MainCDC::MainCDC() : title_({.size = 44, .bold = true}) {
  title_.setText("Manual");
  const double titleLeft = centredOnStage(title_);
  const double pagerLeft = centredOnStage(pager_);
  arrange({{background_, {}},
           {header_, {}},
           {returnBtn_, kReturnBtn},
           {title_, {titleLeft, kTitleTop}},
           {tabs_, kTabRow},
           {content_, kContent},
           {pager_, {pagerLeft, kPagerTop}}});
  returnBtn_.onClick(this, [this] { close(); });
  tabs_.listen(this, [this](const ClickTabEvent& event) {
    BtnSoundHelper::playBtnSound();
    choose(event.id);
  });
  pager_.listen("ClickPrevPageBtnEvent", this, [this] { showPage(page_ - 1); });
  pager_.listen("ClickNextPageBtnEvent", this, [this] { showPage(page_ + 1); });
}

void MainCDC::open(const Event&) { choose(0); }

void MainCDC::choose(int tab) {
  tab_ = tab;
  tabs_.select(tab);
  showPage(1);
}

// A step past either end stays where it is: on page 1 the previous arrow asks for 0, which becomes
// 1. Tab 0 at page 2 shows "ZhiYeShuoMing2Pic".
void MainCDC::showPage(int page) {
  page_ = std::clamp(page, 1, kTabs[tab_].pages);
  content_.show("gamemanual", kTabs[tab_].name + QString::number(page_) + "Pic");
  pager_.setContentText(page_, kTabs[tab_].pages);
}

}  // namespace gamemanual
