/*
 * Lays out the shared parts of a picker panel and passes its events on to the derived class. A tap
 * on a tab goes through openTab() to showTab(), a tap on a cell to pick(), and a held cell to
 * hold(), whose answer becomes the tip. The derived class has to hand over its grid with
 * addCells(), because only there is the tip added and are the cells listened to.
 */
#include "widgets/PickerUI.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kMargin = 8;
const QColor kShade(0x12, 0x14, 0x3A);
}  // namespace

PickerUI::PickerUI(const TabsUI::Places& tabs, const Look& look)
    : tabs_(look.package, tabs, kMargin),
      shade_(ApplicationConst::SCREEN_WIDTH, look.height, kShade),
      background_(look.package, look.background),
      tabsBackground_(look.package, "GiftDiaTypeBtnBGPic") {
  tabsBackground_.ignoreTouches();
  tabs_.moveTo(kMargin, centred(tabs_.height(), tabsBackground_.height()));
  pager_.moveTo(ApplicationConst::SCREEN_WIDTH - kMargin - pager_.width(),
                look.height - kMargin - pager_.height());
  // Just one of the two is added. The cast gives both branches the common type Sprite, which the
  // conditional operator needs.
  add(look.background.isEmpty() ? static_cast<Sprite&>(shade_) : background_);
  add({tabsBackground_, tabs_, pager_});
  tabs_.listen(this, [this](const ClickTabEvent& tap) { openTab(tap.id); });
}

void PickerUI::addCells(PagedCells& cells, double left, double top) {
  cells.moveTo(left, top);
  add({cells, tip_});
  cells.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    // Fetched before pick(), which may take this panel off: afterwards parent() is null and nobody
    // could say where the shield belongs.
    Sprite& owner = *parent();
    pick(tap.index);
    if (!parent()) shield_.replace(*this, owner);  // another pick would reach whoever sits below
  });
  cells.listen(this, [this](const CellHeldEvent& held) {
    const QString tip = hold(held.index);
    tip_.showOver(*held.cell, tip);
  });
  cells.listen("CellReleased", this, [this] { tip_.setTipText({}); });
}

void PickerUI::openTab(int id) {
  tabs_.select(id);
  showTab(id);
}
