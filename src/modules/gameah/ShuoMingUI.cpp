/*
 * Shows five fixed rules, one to a line, in a dialog in the middle of the stage with a close
 * button.
 */
#include "gameah/ShuoMingUI.h"

namespace gameah {

namespace {
constexpr double kTextWidth = 635;
const QString kRules = QStringLiteral(
    "1.Update goods in auction house and treasures shop every Friday;\n"
    "2.Treasures shop opens all day;\n"
    "3.Auction House opens 5 days, from 12:00 am on Friday to 12:00 am on Wednesday of the next week;\n"
    "4.Goods will be sent at the end of the auction;\n"
    "5.If you have any questions please contact customer service.");
}  // namespace

ShuoMingUI::ShuoMingUI()
    : DialogUI({.package = "gameah", .background = "ShuoMingBGPic", .middle = kStageMiddle}),
      rules_({.size = 28, .color = QColor(kInk), .lineSpacing = 6}, kTextWidth) {
  // Filled before layMessage(), so that the field already holds its whole text when it is laid
  // out.
  rules_.setText(kRules);
  layMessage(rules_);
  addCloseButton();
}

}  // namespace gameah
