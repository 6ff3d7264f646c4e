/*
 * Fills a panel from a table: the cards of its roles, the picture of its kind and, during a game,
 * its rules. setBasicInfo sets the background first, because the places of the other parts are
 * worked out from its size. begin starts the timer that ends in the event, and end stops it.
 */
#include "text/ui/table/GameRoomInfoDiaUI.h"

#include "rules/util/GameClientConst.h"
#include "widgets/FigureBridges.h"

namespace {
constexpr int kShown = 10000;
constexpr double kLeft = 12, kRight = 10;
constexpr double kHeight = 78;  // covers the names of the first row and leaves the heads free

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
  background_.setHeight(kHeight + PeopleUtil::top());  // people stand lower on high screens
  // During a game the rules take the upper half and the cards the lower one: a height of 78 gives
  // 39 to each. Otherwise rules is 0 and the cards are centred in the whole height.
  const double height = background_.height(), rules = isRunning ? height / 2 : 0;
  details_.setBasicInfo(table);
  details_.setVisible(isRunning);
  details_.moveTo(kLeft, centred(details_.height(), rules));
  cards_.showShenFenPaiByTableType(table.tableType, table.userDefinedShenFen);
  cards_.moveTo(kLeft, rules + centred(cards_.height(), height - rules));
  // A kind that is missing from kTypes takes the picture numbered 2.
  roomType_.show("text", QString("GameRoomType%1Pic").arg(kTypes.value(table.tableType, "2")));
  roomType_.moveTo(background_.width() - roomType_.width() - kRight, centred(roomType_.height(), height));
}

void GameRoomInfoDiaUI::begin() { hide_.once(kShown); }
