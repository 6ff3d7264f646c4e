/*
 * Lays out a caption and a row of priced buttons, and tells a press from a hold. A click raises an
 * event with the button's index as the level, while a hold puts the tip over that button. All
 * buttons share one tip, which is taken away when the touch ends or leaves, or when the row goes
 * off screen.
 */
#include "family/ui/room/ModifyProfileRecruitDemandUI.h"

#include "family/util/Characters.h"
#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"

namespace family {

namespace {
constexpr double kCaptionGap = 16, kGap = 6, kPriceAbove = 12, kPriceWidth = 84, kCurrencyGap = 4;
}

ModifyProfileRecruitDemandUI::Level::Level(const QString& name, int priceIn, bool isForGold)
    : button({"family", name + "RecruitBtnPic"}),
      currency("family", isForGold ? "XiaoYinBiIconPic" : "XiaoJinDouIconPic"),
      price({.size = 27,
             .color = isForGold ? QColor(Qt::white) : QColor(0xFFE539),
             .bold = true,
             .outline = TextStyle::Outline::Thin,
             .outlineColor = QColor(0x6B1420)},
            kPriceWidth) {
  price.setText(QString::number(priceIn));
}

ModifyProfileRecruitDemandUI::ModifyProfileRecruitDemandUI()
    : levels_{{{"Common", terms::RECRUIT_PRICE_COMMON, true},
               {"High", terms::RECRUIT_PRICE_HIGH, false},
               {"Special", terms::RECRUIT_PRICE_SPECIAL, false}}} {
  // In the same order as levels_, since one index picks the button, its note and the level sent in
  // the event. Reordering one list alone would show the wrong note or ask for the wrong level.
  const std::array notes{Characters::FAMILY_RECRUIT_NOTE_COMMON, Characters::FAMILY_RECRUIT_NOTE_HIGH,
                         Characters::FAMILY_RECRUIT_NOTE_SPECIAL};
  add(caption_);
  double left = caption_.width() + kCaptionGap;
  for (int i = 0; i < int(levels_.size()); ++i) {
    auto& [button, currency, price, hold] = levels_[i];
    button.moveTo(left, 0);
    // Currency and price are centred as one group, by the width of the digits and not the 84
    // reserved for them. A picture of 24 and digits of 40 make 24 + 4 + 40 = 68, which on a button
    // 168 wide starts 50 from its left edge.
    const double width = currency.width() + kCurrencyGap + price.textWidth();
    const double middle = button.height() - kPriceAbove - currency.height() / 2;
    currency.moveTo(left + centred(width, button.width()), middle - currency.height() / 2);
    price.moveTo(currency.x() + currency.width() + kCurrencyGap, middle - std::round(price.height() / 2));
    // The picture lies on the button and would otherwise catch touches meant for it.
    currency.ignoreTouches();
    add({button, currency, price});
    left += button.width() + kGap;

    button.onClick(this, [this, i] { raise(ClickRecruitLevelBtnEvent({.targetRecruitLevel = i})); });
    // Made only now because it refers to the button, which has to be at its final place in
    // levels_. The callback holds that reference too, so the elements must not be moved
    // afterwards.
    hold = std::make_unique<PressAndHold>(button, KillGameConst::TIP_DISPLAY_DELAY_TIME,
                                          [this, &button = button, note = notes[i]] {
                                            add(tip_);
                                            tip_.showOver(button, note);
                                          });
    for (const QString& end : {touch::kUp, touch::kLeave}) button.listen(end, this, [this] { remove(tip_); });
  }
  caption_.setY(centred(caption_.height(), levels_[0].button.height()));
  // The row can vanish under a finger that is still down. Without this the tip would still be
  // there at the next opening.
  listen(kWentOffScreen, this, [this] { remove(tip_); });
}

}  // namespace family
