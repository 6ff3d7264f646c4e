/*
 * Draws one entry of the lobby's table list. The constructor puts the parts in their fixed places
 * once, and show fills them from a table. Each part that depends on the table is set at every
 * call, so a renderer can be used for another table without keeping anything of the last.
 */
#include "text/ui/lobby/TableItemRenderer.h"

#include <QHash>

#include "rules/util/GameClientConst.h"

namespace {
constexpr QRectF kTableId(6, 5, 72, 36);
constexpr QPointF kPlayerCount(18, 52), kState(146, 54), kFast(230, 118);
constexpr QPointF kIcons(16, 119);
constexpr double kIconStep = 42;

const QString kServiceTable = "31";  // a resting table where the staff helps

QString backgroundOf(const LobbyTableEntity& table) {
  static const QHash<QString, QString> kBackgrounds{
      {GameClientConst::GameRoom_Type_2, "TableBG2Pic"},
      {GameClientConst::GameRoom_Type_3, "TableBG3Pic"},
      {GameClientConst::GameRoom_Type_5, "TableBG5Pic"},
      {GameClientConst::GameRoom_Type_6, "TableBG6Pic"},
      {GameClientConst::GameRoom_Type_8, "TableBG8Pic"},
      {GameClientConst::GameRoom_Type_9, "TableBG9Pic"},
      {GameClientConst::GameRoom_Type_10, "TableBG10Pic"},
      {GameClientConst::GameRoom_Type_REST, "TableBGRestPic"},
      {GameClientConst::GameRoom_Type_USER_DEFINED, "TableBGUserDefinedPic"},
  };
  // Type and number must both match: table "31" of another type goes by its type alone.
  if (table.tableType == GameClientConst::GameRoom_Type_REST && table.tableId == kServiceTable)
    return "TableBGServicePic";
  // A type that is not in the map gets the plain background.
  return kBackgrounds.value(table.tableType, "TableBGPic");
}
}  // namespace

TableItemRenderer::TableItemRenderer()
    : tableId_(
          {.size = 26, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          kTableId.width(), kTableId.height()),
      playerCount_({.size = 36, .bold = true}) {
  tableId_.setSingleLine(true);
  arrange({{background_, {}},
           {tableId_, kTableId.topLeft()},
           {playerCount_, kPlayerCount},
           {state_, kState},
           {fast_, kFast}});
  // The icons stand at x 16, 58, 100, 142 and 184, in the order of the list.
  double x = kIcons.x();
  for (Picture* icon : {&vip_, &lock_, &scoreLimit_, &lastWords_, &ip_}) {
    icon->moveTo(x, kIcons.y());
    add(*icon);
    x += kIconStep;
  }
}

void TableItemRenderer::show(const LobbyTableEntity& table) {
  background_.show("text", backgroundOf(table));
  tableId_.setText(table.tableId);
  playerCount_.setText(QStringLiteral("%1/%2").arg(table.sitPlayerCount).arg(table.maxPlayerCount));
  // Any value but "1", an empty one too, shows the table as waiting.
  state_.show("text", table.gameStart == "1" ? "TableInfoStartPic" : "TableInfoWaitPic");
  // Has a single picture and is hidden when it does not apply; the five icons below swap pictures
  // instead, so their row has no gaps.
  fast_.setVisible(table.fastFlag);
  vip_.show("text", table.vipFlag ? "GameRoomVipPic" : "GameRoomVipDisPic");
  lock_.show("text", table.passwordFlag ? "GameRoomLockIconPic" : "GameRoomWuLockIconPic");
  scoreLimit_.show("text", table.lowScore > 0 ? "GameRoomScoreLimitIconPic" : "GameRoomWuScoreLimitIconPic");
  lastWords_.show("text", table.jinYanFlag ? "RoomWuYiYanPic" : "RoomYouYiYanPic");
  // The names run the other way here: a set ipFlag takes the "Dis" picture, while a set vipFlag
  // takes the one without it.
  ip_.show("text", table.ipFlag ? "GameRoomIpDisPic" : "GameRoomIpPic");
}
