#include "family/ui/lobby/FamilyMemberCellUI.h"

#include "family/util/Constant.h"
#include "rules/StringHelper.h"

namespace family {

namespace {
constexpr double kMiddleY = 23, kMoneyY = 8, kSilverY = 40, kIconX = 404, kNumberX = 436, kStateX = 504;
constexpr int kNameWidth = 8;  // in letters
const TextStyle kWords{.size = 22};
}  // namespace

FamilyMemberCellUI::FamilyMemberCellUI()
    : nickname_({.size = 22, .bold = true}, 128),
      position_(kWords, 76),
      address_(kWords, 166),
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
  lookPressed(false);
}

void FamilyMemberCellUI::show(const FamilyMember& member) {
  nickname_.setText(StringHelper::subStr(member.nickname, kNameWidth));
  position_.setText(Constant::getPosition(member.position.toInt()));
  address_.setText(member.online == "0" ? QString() : Constant::getUserAddressInfo(member.userInfo));
  money_.setText(member.jindou);
  silver_.setText(member.yindou);
  state_.show(member);
}

void FamilyMemberCellUI::lookPressed(bool pressed) {
  background_.show("family", pressed ? "MemberCellPressedBG" : "MemberCellNormalBG");
}

}  // namespace family
