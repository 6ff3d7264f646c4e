#include "text/ui/table/GameRoomInfoDiaUI.h"

#include <cmath>

#include "rules/util/GameClientConst.h"

namespace {
constexpr int kShown = 10000;
constexpr double kLeft = 12, kRight = 10, kDetailsY = 6, kBottom = 8;

const QHash<QString, QString> kTypes{
    {GameClientConst::GameRoom_Type_3, "3"},
    {GameClientConst::GameRoom_Type_4, "4"},
    {GameClientConst::GameRoom_Type_5, "5"},
    {GameClientConst::GameRoom_Type_6, "6"},
    {GameClientConst::GameRoom_Type_7, "7"},
    {GameClientConst::GameRoom_Type_8, "8"},
    {GameClientConst::GameRoom_Type_9, "9"},
    {GameClientConst::GameRoom_Type_10, "10"},
    {GameClientConst::GameRoom_Type_USER_DEFINED, "ZiDing"},
};
}  // namespace

GameRoomInfoDiaUI::GameRoomInfoDiaUI() {
  setChildrenTakeTouches(false);
  add({background_, details_, cards_, roomType_});
}

void GameRoomInfoDiaUI::setBasicInfo(const UserTableEntity& table) {
  const bool isRunning = table.gameStart != KillGameConst::GAME_START_NO;
  background_.show("text", isRunning ? "GameRoomInfoDiaLargeBGPic" : "GameRoomInfoDiaTinyBGPic");
  details_.setBasicInfo(table);
  details_.setVisible(isRunning);
  details_.moveTo(kLeft, kDetailsY);
  cards_.showShenFenPaiByTableType(table.tableType, table.userDefinedShenFen);
  const double height = background_.height();
  cards_.moveTo(kLeft,
                std::trunc(isRunning ? height - cards_.height() - kBottom : (height - cards_.height()) / 2));
  roomType_.show("text", QString("GameRoomType%1Pic").arg(kTypes.value(table.tableType, "2")));
  roomType_.moveTo(background_.width() - roomType_.width() - kRight,
                   std::trunc((height - roomType_.height()) / 2));
}

void GameRoomInfoDiaUI::begin() { hide_.once(kShown); }
