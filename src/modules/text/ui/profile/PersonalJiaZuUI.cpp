#include "text/ui/profile/PersonalJiaZuUI.h"

namespace {
constexpr QPointF kIntroduction(52, 46), kLeaderPic(581, 582), kNone(48, 250);
constexpr double kValueX = 256, kFirstValueY = 319, kStep = 98, kWidth = 400, kShortWidth = 208;
const TextStyle kValue{.size = 28, .bold = true};
}  // namespace

PersonalJiaZuUI::PersonalJiaZuUI()
    : introduction_({.size = 30, .bold = true, .isOwn = true}, 593, 206),
      name_(kValue, kWidth),
      leader_(kValue, kWidth),
      tag_(kValue, kShortWidth),
      founded_(kValue, kShortWidth),
      members_(kValue, kShortWidth),
      none_({.size = 30, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center}, 600) {
  ignoreTouches();
  introduction_.moveTo(kIntroduction);
  leaderPic_.moveTo(kLeaderPic);
  none_.moveTo(kNone);
  none_.setText("No clan yet.");
  add(background_);
  clan_.add({captions_, introduction_, leaderPic_});
  double y = kFirstValueY;
  for (LineUI* value : {&name_, &leader_, &tag_, &founded_, &members_}) {
    value->moveTo(kValueX, y);
    y += kStep;
    clan_.add(*value);
  }
}

void PersonalJiaZuUI::clear() {
  leaderPic_.clear();
  remove(clan_);
  remove(house_);
  remove(none_);
}

void PersonalJiaZuUI::setJiaZuInfo(const ShuJuTongJiEntity& player) {
  clear();
  if (player.havefimaly != 1) return add({house_, none_});
  leaderPic_.show(player.familyleaderlagerpic);
  introduction_.setText(player.familyintroduction);
  name_.setText(player.familyname);
  leader_.setText(player.familyleadernickname);
  tag_.setText(player.familynickname);
  founded_.setText(player.familycreatetime.section(' ', 0, 0));
  members_.setText(QString::number(player.familymembercount));
  add(clan_);
}
