/*
 * Shows one player's figure, charm and name in a frame, or an empty frame after clear(). uid_
 * remembers whose data is on show, with 0 for nobody, and followPlayer() uses it to renew the name
 * when the local player's own data changes.
 */
#include "family/ui/lobby/DailyStarUI.h"

#include "rules/entity/UserEntity.h"

namespace family {

namespace {
constexpr QPointF kMask(65, 92), kFigure(176, 122), kCharm(227, 328), kName(65, 377);
constexpr double kFigureScale = 1.6, kCharmWidth = 120, kNameWidth = 300;
}  // namespace

DailyStarUI::DailyStarUI()
    : charm_({.size = 24}, kCharmWidth),
      name_({.size = 26, .bold = true, .align = TextStyle::Align::Center}, kNameWidth) {
  ignoreTouches();
  arrange({{background_, {}}, {mask_, kMask}, {figure_, kFigure}, {charm_, kCharm}, {name_, kName}});
  figure_.setScale(kFigureScale);
  figure_.setMask(&mask_);
  PublicCommonEntity::myUserEntity->listen(UserEntity::kPersonChangeEvent, this, &DailyStarUI::followPlayer);
}

void DailyStarUI::show(int uid, int charm, const QString& figure, const QString& nickname) {
  uid_ = uid;
  charm_.setText(QString::number(charm));
  name_.setText(nickname);
  // The former figure goes first, so that it is not left standing under the new star's name.
  figure_.clear();
  figure_.show(figure);
}

void DailyStarUI::clear() {
  uid_ = 0;
  charm_.setText({});
  name_.setText({});
  figure_.clear();
}

void DailyStarUI::followPlayer() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  // The test for a positive uid keeps an empty frame from taking the name of a player whose own
  // uid is still 0.
  if (uid_ > 0 && uid_ == player.uid) name_.setText(player.nickname);
}

}  // namespace family
