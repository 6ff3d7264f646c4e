/*
 * Puts counts of unread lines on the chat tabs. badges_ has one badge for each of places_, in the
 * same order. A tap clears the count of its tab and raises SwitchChatEvent, but leaves selected_
 * as it is; showAllChatBtn sets that.
 */
#include "widgets/GameChatTipBtnUI.h"

#include <climits>

#include "rules/event/Events.h"

namespace {
constexpr double kAbove = 27;  // how far a badge stands out: the letters of its tab stay free
}

GameChatTipBtnUI::GameChatTipBtnUI(const Places& channels, const Look& look)
    : TabsUI(look.package, channels, look.gap), mostUnread_(look.mostUnread > 0 ? look.mostUnread : INT_MAX) {
  for (const Place& place : places_) {
    Badge& badge = *badges_.emplace_back(std::make_unique<Badge>());
    // Lines up the right edges: a badge 30 wide on a tab 90 wide at 100 stands at 160.
    badge.moveTo(place.left + place.tabs.front().second->width() - badge.width(), -kAbove);
  }
  listen(this, [this](const ClickTabEvent& tap) {
    removeMsgCountUI(tap.id);
    raise(SwitchChatEvent({.uiType = tap.id}));
  });
}

void GameChatTipBtnUI::showAllChatBtn(int myGroup, int selUIType) {
  selected_ = selUIType;
  if (myGroup == selUIType) removeMsgCountUI(myGroup);
  setShown(myGroup, true);
  select(selUIType);
}

GameChatTipBtnUI::Badge* GameChatTipBtnUI::badgeOf(int channel) {
  const Place* const place = placeOf(channel);
  // The distance from the first place is the index of the badge; a channel without a place gets
  // null.
  return place ? badges_[place - places_.data()].get() : nullptr;
}

void GameChatTipBtnUI::setCount(Badge& badge, int count) {
  badge.count = count;
  badge.setUIText(QString::number(count));
  count > 0 ? add(badge) : remove(badge);
}

void GameChatTipBtnUI::addUnread(int channel) {
  // The selected channel stays at 0, and the others stop at the limit: with 99, a count of 99
  // stays.
  if (Badge* const badge = badgeOf(channel))
    setCount(*badge, channel == selected_ ? 0 : std::min(badge->count + 1, mostUnread_));
}

void GameChatTipBtnUI::removeMsgCountUI(int channel) {
  if (Badge* const badge = badgeOf(channel)) setCount(*badge, 0);
}

void GameChatTipBtnUI::removeMsgCountUI() {
  for (const auto& badge : badges_) setCount(*badge, 0);
}
