/*
 * Shows a price on the picture of its currency; the type given at construction settles picture and
 * colours, and show() changes only the number. Any type other than MONEY_TYPE_GOLD gets the silver
 * look.
 */
#include "family/ui/room/MoneyTextUI.h"

#include "family/util/Constant.h"
#include "rules/util/KillGameConst.h"

namespace family {

namespace {
constexpr double kLeft = 58, kTop = 5, kRight = 12;
}

// The width of price_ is taken from background_, which therefore has to be declared before it. A
// picture 200 wide leaves 200 - 58 - 12 = 130 for the centred number.
MoneyTextUI::MoneyTextUI(int moneyType)
    : background_("family",
                  moneyType == KillGameConst::MONEY_TYPE_GOLD ? "MoneyTextBGPic" : "SilverTextBGPic"),
      price_({.size = 35,
              .color = moneyType == KillGameConst::MONEY_TYPE_GOLD ? QColor(0x05E5FF) : QColor(Qt::white),
              .align = TextStyle::Align::Center,
              .outline = TextStyle::Outline::Thin,
              .outlineColor =
                  moneyType == KillGameConst::MONEY_TYPE_GOLD ? QColor(Qt::black) : QColor(0x915E0C)},
             background_.width() - kLeft - kRight) {
  price_.moveTo(kLeft, kTop);
  add({background_, price_});
  ignoreTouches();
}

}  // namespace family
