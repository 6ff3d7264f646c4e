/*
 * Compares the member limit of the clan's present grade with that of the next one and shows both
 * prices of the step. The constructor fixes the layout once, measured from the background, and
 * showAllInfo() only fills in numbers that Constant gives for a grade. A press of the button
 * raises an event and changes nothing here, so whoever handles it has to call showAllInfo() again
 * with the new grade.
 */
#include "family/ui/room/ModifyFamilyMemberCountDiaUI.h"

#include "family/util/Constant.h"
#include "rules/util/KillGameConst.h"

namespace family {

namespace {
constexpr double kTotalTop = 84, kTotalWidth = 105, kTotalsApart = 34, kPriceTop = 148, kPricesApart = 12;
TextStyle total(const QColor& color) {
  return {.size = 40,
          .color = color,
          .bold = true,
          .align = TextStyle::Align::Center,
          .outline = TextStyle::Outline::Thin,
          .outlineColor = QColor(0x915E0C)};
}
}  // namespace

ModifyFamilyMemberCountDiaUI::ModifyFamilyMemberCountDiaUI()
    : DialogUI({.package = "family",
                .shade = 0.8,
                .icon = "ModifyFamilyMemberCountBtnPic",
                .title = "Room for more members",
                .middle = kStageMiddle}),
      currentTotal_(total(Qt::white), kTotalWidth),
      upgradeTotal_(total(0xFFE539), kTotalWidth),
      money_(KillGameConst::MONEY_TYPE_GOLD),
      silver_(KillGameConst::MONEY_TYPE_SILVER),
      upgradeBtn_({"family", "UpgradeBtnPic"}) {
  const double middle = background_.x() + background_.width() / 2, top = background_.y();
  // The totals mirror each other about the middle: at 105 wide and 34 off it, the left one runs
  // from middle - 139 to middle - 34, the right one from middle + 34 to middle + 139.
  arrange({{totals_, {middle - std::round(totals_.width() / 2), top + kTotalTop}},
           {currentTotal_, {middle - kTotalsApart - kTotalWidth, top + kTotalTop}},
           {upgradeTotal_, {middle + kTotalsApart, top + kTotalTop}},
           {money_, {middle - kPricesApart - money_.width(), top + kPriceTop}},
           {silver_, {middle + kPricesApart, top + kPriceTop}}});
  placeAtBottom(upgradeBtn_);
  addCloseButton();
  upgradeBtn_.onClick(this, "UpgradeFamilyMemberCountEvent");
}

// Limits are read for the present and the next grade, but prices only for the one to be reached: a
// clan of grade 3 sees the limits of 3 and 4 and the costs of 4.
void ModifyFamilyMemberCountDiaUI::showAllInfo(int grade) {
  currentTotal_.setText(QString::number(Constant::getUpgradeFamilyMaxMemberCount(grade)));
  upgradeTotal_.setText(QString::number(Constant::getUpgradeFamilyMaxMemberCount(grade + 1)));
  money_.show(Constant::getUpgradeFamilyMaxMemberCountCostMoney(grade + 1));
  silver_.show(Constant::getUpgradeFamilyMaxMemberCountCostSilver(grade + 1));
}

}  // namespace family
