/*
 * Puts the pet in its present colour beside the same pet in a tried or bought one, with either the
 * pens or two save buttons below. setColor() starts a pet; picked shades then arrive from the pens
 * and dye the second figure. After a purchase addPetColorDisFun() swaps the pens for the buttons,
 * and userSavePetColorComplete() brings the pens back with the colour that was kept.
 */
#include "gamepet/ui/screens/PetChangeColorUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 635;
constexpr QPointF kMoneyIcon(262, 28), kMoney(296, 24);
constexpr QPointF kBefore(160, 228), kAfter(520, 228), kArrow(340, 212);
constexpr double kSaveBtn = 352, kPens = 430;
}  // namespace

PetChangeColorUI::PetChangeColorUI()
    : PetScreenUI("PetChangeColorBGPic", kMiddle),
      money_({.size = 26, .bold = true, .outline = TextStyle::Outline::Thin}),
      keepBtn_({"gamepet", "SaveImageBtnPic"}),
      takeBtn_({"gamepet", "SaveImageBtnPic"}) {
  addAt(moneyIcon_, kMoneyIcon.x(), kMoneyIcon.y());
  addAt(money_, kMoney.x(), kMoney.y());
  addAt(beforePet_, kBefore.x(), kBefore.y());
  addAt(afterPet_, kAfter.x(), kAfter.y());
  addAt(question_, std::round(kAfter.x() - question_.width() / 2),
        std::round(kAfter.y() - question_.height() / 2));
  addAt(arrow_, kArrow.x(), kArrow.y());
  addAt(keepBtn_, std::round(kBefore.x() - keepBtn_.width() / 2), kSaveBtn);
  addAt(takeBtn_, std::round(kAfter.x() - takeBtn_.width() / 2), kSaveBtn);
  // Placed by the width of cover_, so that pens and cover start at the same x.
  addAt(pens_, centred(cover_.width(), background_.width()), kPens);
  addAt(cover_, centred(cover_.width(), background_.width()), kPens);
  addCloseButton();
  for (Sprite* part : Sprites{&arrow_, &question_, &cover_, &money_}) part->ignoreTouches();
  arrow_.stopAt(1);

  pens_.listen(this, [this](const ClickColorPenEvent& event) { showAfter(event.colorValue); });
  relay(pens_, {BuyColorQDEvent::kType});
  // The left button, under the pet as it is, sends 0; the right one, under the new colour, sends
  // 1.
  keepBtn_.onClick(this, [this] { raise(ClickSaveImageBtnEvent({.saveFlag = 0})); });
  takeBtn_.onClick(this, [this] { raise(ClickSaveImageBtnEvent({.saveFlag = 1})); });
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this,
                                           &PetChangeColorUI::showMoney);
  listen(kWentOffScreen, this, [this] { arrow_.stopAt(1); });
}

void PetChangeColorUI::setColor(int petId, int color, int changecolor) {
  const bool isKnown = petId == petId_ && color == color_ && changecolor == changecolor_;
  // Off the screen, even the same values set everything up again, which drops a shade that was
  // tried but not bought.
  if (isOnScreen() && isKnown) return;  // what the player tries stays
  petId_ = petId;
  color_ = color;
  changecolor_ = changecolor;
  beforePet_.clear();
  beforePet_.show(petId, color);
  pens_.initColorPenFun();
  // Resets after_ to 0, so the next call loads this pet. Coming from another pet with after_ = 5,
  // showAfter(7) alone would merely dye the old figure.
  showAfter(0);  // whatever pet stood there
  showAfter(changecolor);
  showDecision(changecolor != 0);
  showMoney();
  arrow_.playFrom(1);
}

void PetChangeColorUI::addPetColorDisFun(int changecolor) {
  changecolor_ = changecolor;
  showAfter(changecolor);
  showDecision(true);
}

void PetChangeColorUI::userSavePetColorComplete(int color) {
  // These fields are what setColor() compares with, so a later call with the saved colour and no
  // bought one leaves the open screen alone.
  color_ = color;
  changecolor_ = 0;
  beforePet_.show(petId_, color);
  pens_.initColorPenFun();
  showAfter(0);
  showDecision(false);
}

// The pet is loaded once and then only dyed.
void PetChangeColorUI::showAfter(int color) {
  question_.setVisible(color == 0);
  if (color == 0)
    afterPet_.clear();
  else
    after_ == 0 ? afterPet_.show(petId_, color) : afterPet_.dye(color);
  // Decides the next call: from 0 to 5 loads the pet, from 5 to 7 dyes it, and back to 0 clears
  // it.
  after_ = color;
}

void PetChangeColorUI::showDecision(bool isOpen) {
  // The OK button lies within pens_, so hiding them also keeps a second shade from being bought
  // before the decision.
  pens_.setVisible(!isOpen);
  for (Sprite* part : Sprites{&cover_, &keepBtn_, &takeBtn_}) part->setVisible(isOpen);
}

void PetChangeColorUI::showMoney() {
  money_.setText(CommonMethod::balanceText(PublicCommonEntity::myUserEntity->money));
}

}  // namespace gamepet
