/*
 * Shows one prop with its price and, if the player has some, their number. The picture is not
 * asked for on construction but by load, and is centred once it has arrived.
 */
#include "gamepet/ui/lobby/PetLobbyPropCellUI.h"

#include "widgets/TextBlock.h"

namespace gamepet {

namespace {
constexpr QPointF kPictureMiddle(44, 31), kCurrency(10, 56), kPrice(36, 53);
constexpr QPointF kCount(64, -6);
constexpr double kPriceWidth = 46;
}  // namespace

PetLobbyPropCellUI::PetLobbyPropCellUI(const PetProp& prop)
    : prop_(prop),
      currency_("gamepet", prop.pricetype == 0 ? "XiaoJinDouIconPic" : "XiaoYinBiIconPic"),
      price_({.size = 21, .bold = true}, kPriceWidth),
      count_({.size = 19, .bold = true}) {
  arrange({{background_, {}},
           {picture_, {}},
           {currency_, kCurrency},
           {price_, kPrice},
           {countBackground_, kCount},
           {count_, {}}});
  // The cell as a whole is the target of a touch, not the picture or text under the finger.
  setChildrenTakeTouches(false);
  price_.setText(QString::number(prop.price));
  // The size is known only after loading. A picture whose middle is at (30.5, 20) moves to (14,
  // 11), rounded to whole units.
  picture_.listen(ResourceUI::kLoaded, this, [this] {
    const QPointF middle = picture_.bounds().center();
    picture_.moveTo(std::round(kPictureMiddle.x() - middle.x()), std::round(kPictureMiddle.y() - middle.y()));
  });
  showCount(0);
}

void PetLobbyPropCellUI::load() { picture_.showRes(prop_.type, prop_.number); }

void PetLobbyPropCellUI::showCount(int count) {
  count_.setText(QString::number(count));
  // Laid out again for each number, as its width changes with the digits.
  layTextBlock(count_, countBackground_.bounds().translated(kCount));
  for (Sprite* part : Sprites{&countBackground_, &count_}) part->setVisible(count > 0);
}

}  // namespace gamepet
