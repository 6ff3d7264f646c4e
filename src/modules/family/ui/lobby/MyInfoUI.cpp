/*
 * Fills a panel with the player's nickname, the charm held by the family entity and two balances.
 * One method rewrites all four lines; it runs at construction and again on the change events of
 * both records, so no caller has to push values in.
 */
#include "family/ui/lobby/MyInfoUI.h"

#include "rules/entity/UserEntity.h"

namespace family {

namespace {
constexpr QPointF kName(70, 10), kCharm(70, 57), kMoney(242, 57), kSilver(414, 57);
constexpr double kNameWidth = 530, kNumberWidth = 118, kSilverWidth = 190;
const TextStyle kNumber{.size = 26};
}  // namespace

MyInfoUI::MyInfoUI(FamilyEntity& family)
    : family_(family),
      name_({.size = 30, .bold = true}, kNameWidth),
      charm_(kNumber, kNumberWidth),
      money_(kNumber, kNumberWidth),
      silver_(kNumber, kSilverWidth) {
  ignoreTouches();
  arrange({{background_, {}}, {name_, kName}, {charm_, kCharm}, {money_, kMoney}, {silver_, kSilver}});
  // Nickname and balances come from the user entity but charm from the family, so both have to be
  // listened to.
  for (const QString change : {UserEntity::kPersonChangeEvent, UserEntity::kBalanceChangeEvent})
    PublicCommonEntity::myUserEntity->listen(change, this, &MyInfoUI::showPlayer);
  family.listen(FamilyEntity::kChangeEvent, this, &MyInfoUI::showPlayer);
  showPlayer();
}

void MyInfoUI::showPlayer() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  name_.setText(player.nickname);
  charm_.setText(QString::number(family_.charm));
  money_.setText(CommonMethod::balanceText(player.money));
  silver_.setText(CommonMethod::balanceText(player.silver));
}

}  // namespace family
