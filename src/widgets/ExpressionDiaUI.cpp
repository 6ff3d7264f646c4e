/*
 * Fills the tabs of an expression picker and decides what a tap or a hold on a cell does. showTab
 * makes the items of one kind and works out their locks from the player's record; pick and hold go
 * by the lock kept in the item, so a change of VIP or suit counts once the tab is filled again. An
 * open expression gets selected, while a locked one for VIPs leads to the charge event.
 */
#include "widgets/ExpressionDiaUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"

using Const = KillGameConst;

namespace {

constexpr double kCell = 87, kCellScale = 1.25;
constexpr double kStepX = 116, kStepY = 140, kLeft = 9, kTop = 113;

const TabsUI::Places kTabs{{{Const::EXPRESSION_LIST_TYPE_COMMON, "ExpressionDiaCommonBtnPic"}},
                           {{Const::EXPRESSION_LIST_TYPE_VIP, "ExpressionDiaVipBtnPic"}},
                           {{Const::EXPRESSION_LIST_TYPE_SPECIAL, "ExpressionDiaSuitBtnPic"}}};

}  // namespace

ExpressionDiaCellUI::ExpressionDiaCellUI()
    : area_(kCell, kCell, Qt::transparent),
      picture_({.size = {kCell, kCell}, .isCentred = true, .isWhole = true, .isKept = true}) {
  picture_.moveTo(kCell / 2, kCell / 2);
  add({area_, picture_, lock_, selection_});
  setChildrenTakeTouches(false);
  setScale(kCellScale);
}

void ExpressionDiaCellUI::show(const ExpressionItem& item) {
  // Needs the player's record; showTab makes no items while there is none.
  const QString& cdnUrl = PublicCommonEntity::myUserEntity->cdnUrl;
  const int id = item.expression.id.value_or(0);
  const QString file = QString("%1.png").arg(id);
  // Id 12 is "12.png" both at the CDN and among the saved files. Without a positive id the picture
  // is cleared, or the cell would keep the one it showed before.
  id > 0 ? picture_.load(cdnUrl + Const::Mobile_GAME_EXPRESSION_PATH + file,
                         Const::SAVEDATA_GAME_EXPRESSION_PATH + file)
         : picture_.clear();
  lock_.setVisible(item.isLocked);
  selection_.setVisible(item.isSelected);
}

ExpressionDiaUI::ExpressionDiaUI(const Look& look, const QString& suitTip)
    : PickerUI(kTabs, look),
      suitTip_(suitTip),
      cells_(pager_, {.columns = 5, .rows = 2, .stepX = kStepX, .stepY = kStepY}) {
  addCells(cells_, kLeft, kTop);
  // A new press may ask for VIP again.
  listen(touch::kDown, this, [this] { hasAskedForVip_ = false; });
}

void ExpressionDiaUI::initBuildAllList() {
  const int suits = Const::EXPRESSION_LIST_TYPE_SPECIAL;
  tabs_.setShown(suits, !KillExpressionConstant::getExpressionInfoListByType(suits).isEmpty());
  openTab(Const::EXPRESSION_LIST_TYPE_COMMON);
}

void ExpressionDiaUI::showTab(int kind) {
  std::vector<ExpressionItem> items;
  if (PublicCommonEntity::myUserEntity)
    for (const ExpressionInfo& expression : KillExpressionConstant::getExpressionInfoListByType(kind))
      items.push_back({expression, isLocked(expression)});
  cells_.showAll(std::move(items));
}

bool ExpressionDiaUI::isLocked(const ExpressionInfo& expression) const {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // Suit expressions need the very suit the player wears: one of suit 3 is open in suit 3 and
  // locked in suit 5. Without a suit they are all locked, whatever their suitid. Types other than
  // these two are never locked.
  if (expression.type == KillExpressionConstant::EXPRESSION_TYPE_VIP) return !player.isVip();
  return expression.type == KillExpressionConstant::EXPRESSION_TYPE_SPECIAL &&
         (player.getSuitId() <= 0 || expression.suitid != player.getSuitId());
}

void ExpressionDiaUI::select(int index) {
  // Compares addresses, so just the item at this index ends up selected and an earlier choice is
  // dropped.
  for (ExpressionItem& item : cells_.items) item.isSelected = &item == &cells_.items[index];
  cells_.redraw();
}

void ExpressionDiaUI::pick(int index) {
  const auto [expression, isLocked, isSelected] = cells_.items[index];
  if (isLocked) {
    // hold() may have raised this event already during the same press; the flag keeps the tap that
    // ends it from raising it twice.
    if (expression.type == KillExpressionConstant::EXPRESSION_TYPE_VIP && !hasAskedForVip_)
      raise("ShowVipChargeEvent");
    return;
  }
  select(index);
  raise(PlayOneExpressionEvent({.expressionId = expression.id.value_or(0),
                                .expressionType = expression.type.value_or(0),
                                .expressionPriceType = expression.pricetype.value_or(0),
                                .expressionPriceValue = double(expression.price.value_or(0))}));
}

QString ExpressionDiaUI::hold(int index) {
  const auto [expression, isLocked, isSelected] = cells_.items[index];
  // The text returned is the name of an open expression or the tip for a locked suit; it is empty
  // where the charge event is raised instead.
  if (!isLocked) {
    select(index);
    return expression.name;
  }
  if (expression.type == KillExpressionConstant::EXPRESSION_TYPE_SPECIAL) return suitTip_;
  hasAskedForVip_ = true;
  raise("ShowVipChargeEvent");
  return {};
}
