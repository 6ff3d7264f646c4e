/*
 * Draws one row of a player list, with the head at the left, the name above the sex icon and the
 * whereabouts at the right. The constructor places the head and the name for good; show sets the
 * rest anew from the player, so a row can be used again for another one.
 */
#include "friend/FriendInfoItemRenderer.h"

#include <cmath>

namespace mirbkillfriend {

namespace {
constexpr double kHeight = 133, kMargin = 15, kHead = 100;
constexpr double kText = kMargin + kHead + 20, kNameTop = 20, kIconBottom = 114;
constexpr double kOnline = 520, kRight = 24, kAboveIcon = 9;
constexpr double kPlaceWidth = 500;
const QColor kOffline(0x939595), kOnlineColor(0x9DFCFB), kPlace(0xBAD9FF);
}  // namespace

FriendInfoItemRenderer::FriendInfoItemRenderer()
    : userPicUI_(kHead),
      nicknameTextUI_({.size = 38, .bold = true}, background_.width() - kText - kMargin),
      whereabouts_({.size = 30}, kPlaceWidth) {
  userPicUI_.moveTo(kMargin, centred(kHead, kHeight));
  nicknameTextUI_.moveTo(kText, kNameTop);
  add({background_, userPicUI_, nicknameTextUI_, sexIcon_, whereabouts_});
}

void FriendInfoItemRenderer::show(const FriendEntity& player) {
  background_.show("friend", player.isOnline ? "FriendListTypeBtnBGPic" : "FriendOfflineBGPic");
  background_.setHeight(kHeight);
  userPicUI_.show(player.picUrl);
  sexIcon_.show("friend", player.isMale ? "MaleIconPic" : "FemaleIconPic");
  // Icons stand on a common bottom line: one 30 high gets y = 84. The whereabouts below take their
  // height from this, so the icon must be placed first.
  sexIcon_.moveTo(kText, kIconBottom - sexIcon_.height());
  nicknameTextUI_.setText(player.username);
  nicknameTextUI_.setColor(player.isOnline ? Qt::white : kOffline);

  const Location location(player.locate);
  whereabouts_.setVisible(player.relation == Relation::Friend || player.relation == Relation::Follower);
  // A known place wins over the online flag, in the words as in the colour.
  whereabouts_.setText(!location.isEmpty ? location.text() : player.isOnline ? "Online" : "Offline");
  whereabouts_.setColor(!location.isEmpty ? kPlace : player.isOnline ? kOnlineColor : kOffline);
  // A place ends 24 before the right edge, which needs the width of the text just set; "Online"
  // and "Offline" start at a fixed x.
  whereabouts_.moveTo(
      location.isEmpty ? kOnline : std::round(background_.width() - kRight - whereabouts_.textWidth()),
      sexIcon_.y() - kAboveIcon);
}

}  // namespace mirbkillfriend
