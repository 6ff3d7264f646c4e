/*
 * Switches the clan tab between two sets of parts: the clan's plates, introduction, facts and
 * leader's picture, or a picture with one line for a player without a clan. The constructor sets
 * every place once and adds just the background. Each setJiaZuInfo() clears first and then adds
 * one set, so the tab can be filled again for another player.
 */
#include "text/ui/profile/PersonalJiaZuUI.h"

namespace {
constexpr QPointF kIntroduction(52, 46), kLeaderPic(581, 582), kNone(48, 250), kFacts(108, 319);
constexpr double kBesidePic = 208;
}  // namespace

PersonalJiaZuUI::PersonalJiaZuUI()
    : introduction_({.size = 30, .bold = true, .isOwn = true}, 593, 206),
      facts_({.caption = ColumnUI::captionOf(26), .valueX = 148, .valueWidth = 400, .height = 490}),
      none_({.size = 30, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center}, 600) {
  ignoreTouches();
  none_.moveTo(kNone);
  none_.setText("No clan yet.");
  add(background_);
  clan_.arrange({{plates_, {}}, {introduction_, kIntroduction}, {facts_, kFacts}, {leaderPic_, kLeaderPic}});
}

void PersonalJiaZuUI::clear() {
  leaderPic_.clear();
  remove(clan_);
  remove(house_);
  remove(none_);
}

void PersonalJiaZuUI::setJiaZuInfo(const ShuJuTongJiEntity& player) {
  clear();
  // Any value but 1 counts as no clan. clear() has already emptied the leader's picture by then.
  if (player.havefimaly != 1) return add({house_, none_});
  leaderPic_.show(player.familyleaderlagerpic);
  introduction_.setText(player.familyintroduction);
  facts_.show(
      {{"Clan", player.familyname},
       {"Leader", player.familyleadernickname},
       {.caption = "Tag", .value = player.familynickname, .width = kBesidePic},
       {.caption = "Founded", .value = player.familycreatetime.section(' ', 0, 0), .width = kBesidePic},
       {"Members", QString::number(player.familymembercount)}});
  add(clan_);
}
