/*
 * Reads the servers' XML answers into plain records of players and conversations, and words the
 * relations and places that the friend screens show. Numbers that cannot be read become 0 through
 * toInt, so the code treats the cases where 0 would mislead on its own.
 */
#include "friend/FriendEntity.h"

#include <QStringList>
#include <algorithm>

#include "rules/util/KillGameConst.h"

namespace mirbkillfriend {

namespace {
// Without the check an empty text would become 0, which is Friend.
int relationOf(const QString& text) { return text.isEmpty() ? Relation::Stranger : text.toInt(); }
}  // namespace

// The names stand in the order of the constants from 0. Stranger is -1, outside the list, and so
// gets the default.
QString Relation::name(int relation) {
  static const QStringList names{"Friend", "Follower", "Blocked"};
  return names.value(relation, "Stranger");
}

Location::Location(const QString& locate) : isEmpty(locate.isEmpty()) {
  // Splitting an empty text still gives one empty part, so parts[0] exists.
  const QStringList parts = locate.split('_');
  isThisGame = parts[0] == KillGameConst::GameType;
  district = std::max(0, parts.value(1).toInt());
  table = std::max(0, parts.value(2).toInt());
}

// District 3 and table 12 of another game give "3 District-Room 12". Without a district the table
// is left out.
QString Location::text() const {
  const QString game = isThisGame ? "Tolvane" : "";
  if (district == 0) return game;
  return game + QString::number(district) + " District-" +
         (table == 0 ? "Hall" : "Room " + QString::number(table));
}

// picUrl is not read here and stays empty.
FriendEntity FriendEntity::of(const XmlNode& friendInfo) {
  return {.uid = friendInfo.text("uid").toInt(),
          .username = friendInfo.text("name"),
          .isOnline = friendInfo.text("online") == "1",
          .isMale = friendInfo.text("portrait").toInt() == 0,
          .locate = friendInfo.text("userInfo"),
          .relation = relationOf(friendInfo.text("relation"))};
}

PlayerInfo PlayerInfo::of(const XmlNode& answer) {
  PlayerInfo player;
  player.uid = answer.text("uid").toInt();
  player.username = answer.text("nickname");
  player.picUrl = answer.text("userPic");
  player.isOnline = answer.text("online") == "1";
  player.isMale = answer.text("sex") == "0";
  player.locate = answer.text("locate");
  player.relation = relationOf(answer.text("relationflag"));
  player.score = answer.text("score");
  player.charm = answer.text("charm");
  player.known = answer.text("known");
  return player;
}

Conversation Conversation::of(const XmlNode& chat) {
  return {.uid = chat.text("fuid").toInt(),
          .username = chat.text("name"),
          .notReadCount = std::max(0, chat.text("notReadCount").toInt()),
          .senduid = chat.text("senduid").toInt(),
          .content = chat.text("content"),
          .createtime = chat.text("createtime")};
}

}  // namespace mirbkillfriend
