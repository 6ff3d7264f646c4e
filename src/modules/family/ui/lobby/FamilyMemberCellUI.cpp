/*
 * Draws one row of the member list. show() fills the texts and picks the background that fits the
 * member's position, keeping its name in ground_. lookPressed() swaps that background for the
 * pressed one and finds its way back through ground_.
 */
#include "family/ui/lobby/FamilyMemberCellUI.h"

#include "family/util/Constant.h"

namespace family {

namespace {
constexpr double kMiddleY = 23, kMoneyY = 8, kSilverY = 40, kIconX = 392, kNumberX = 424, kStateX = 504;
const TextStyle kWords{.size = 22};
}  // namespace

FamilyMemberCellUI::FamilyMemberCellUI()
    : nickname_({.size = 22, .bold = true}, 128),
      position_(kWords, 76),
      address_(kWords, 154),
      money_(kWords, 62),
      silver_(kWords, 62) {
  arrange({{background_, {}},
           {nickname_, {14, kMiddleY}},
           {position_, {148, kMiddleY}},
           {address_, {232, kMiddleY}},
           {moneyIcon_, {kIconX, kMoneyY}},
           {silverIcon_, {kIconX, kSilverY}},
           {money_, {kNumberX, kMoneyY - 4}},
           {silver_, {kNumberX, kSilverY - 4}},
           {state_, {kStateX, 20}}});
  setChildrenTakeTouches(false);
  // No member is known yet, so this puts up the ordinary background that ground_ starts with.
  lookPressed(false);
}

void FamilyMemberCellUI::show(const FamilyMember& member) {
  nickname_.setText(member.nickname);
  const int position = member.position.toInt();
  position_.setText(Constant::getPosition(position));
  // Somebody offline is nowhere, so his address stays blank whatever userInfo still says.
  address_.setText(member.online == "0" ? QString() : Constant::getUserAddressInfo(member.userInfo));
  money_.setText(member.jindou);
  silver_.setText(member.yindou);
  state_.show(member);
  // A position that is no number becomes 0 through toInt() and, like an ordinary member's, ends at
  // the last choice unless a constant equals it.
  ground_ = position == Constant::FAMILY_POSITION_HUIZHANG     ? "MemberLeaderBG"
            : position == Constant::FAMILY_POSITION_FUHUIZHANG ? "MemberElderBG"
                                                               : "MemberCellNormalBG";
  // ground_ alone changes nothing on the screen; this draws it, and also ends a pressed look left
  // from before.
  lookPressed(false);
}

void FamilyMemberCellUI::lookPressed(bool pressed) {
  background_.show("family", pressed ? QString("MemberCellPressedBG") : ground_);
}

}  // namespace family
