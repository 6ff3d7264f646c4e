/*
 * Gives each of six room rules one of two pictures and sets them in a row. The constructor fills
 * them from a default table first, since each place is summed from the widths before it; later
 * calls change the pictures but not the places.
 */
#include "text/ui/table/GameRoomDetailInfoUI.h"

namespace {
constexpr double kGap = 8;
}

GameRoomDetailInfoUI::GameRoomDetailInfoUI() {
  ignoreTouches();
  setBasicInfo({});
  double x = 0;
  for (Picture& sign : signs_) {
    sign.setX(x);
    x += sign.width() + kGap;
    add(sign);
  }
}

void GameRoomDetailInfoUI::setBasicInfo(const UserTableEntity& table) {
  // The order here is the order on the screen, one name for each element of signs_.
  const QString names[] = {
      table.fastFlag == "1" ? "GameRoomSpeedQuickIconPic" : "GameRoomSpeedCommonIconPic",
      table.vipFlag == "1" ? "GameRoomVipPic" : "GameRoomVipDisPic",
      table.passwordFlag == "1" ? "GameRoomLockIconPic" : "GameRoomWuLockIconPic",
      table.lowScore == 0 ? "GameRoomWuScoreLimitIconPic" : "GameRoomScoreLimitIconPic",
      table.lastwordsFlag == "1" ? "RoomWuYiYanPic" : "RoomYouYiYanPic",
      table.ipFlag == "0" ? "GameRoomIpPic" : "GameRoomIpDisPic",
  };
  for (size_t i = 0; i < signs_.size(); ++i) signs_[i].show("text", names[i]);
}
