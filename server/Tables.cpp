// From the lobby to a seat and back.
#include "server/Answers.h"
#include "server/Game.h"
#include "server/Lobby.h"

namespace {

void listTables(Visitor& visitor, const WireMessage&) {
  visitor.seesLobby = true;
  visitor.server.lobby()->sendTables(visitor);
}

void enterTable(Visitor& visitor, const WireMessage& message) {
  // A request whose number is not the visitor's present enterId is dropped without a word.
  if (message["inRoomSynId"] != visitor.enterId) return;
  GameTable* const table = visitor.server.lobby()->table(message["tableId"].toInt());
  if (!table) return visitor.tell("The room doesn't exist any more.");
  if (table->isMatch()) return visitor.tell("Only a ticket leads to a match.");
  if (visitor.table) visitor.table->leave(visitor);  // the player has never heard that he is there
  table->enter(visitor);
}

// Back to a match that goes on without the player.
void comeBack(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = visitor.server.lobby()->table(message["tableId"].toInt());
  // Between the games of a match the table is open to whoever asks; while one runs, only to a
  // visitor who still has a chair there.
  const bool isOn = table && table->isMatch() && (!table->game || table->chairOf(visitor) >= 0);
  if (!isOn) return visitor.tell("The match is over.");
  // Who is at a table already stays where he is and gets no message.
  if (!visitor.table) table->enter(visitor);
}

void createTable(Visitor& visitor, const WireMessage&) {
  const Account& account = *visitor.account;
  Lobby& lobby = *visitor.server.lobby();
  // -1 for who is no VIP, -2 when there are too many created tables, tested in this order. A VIP
  // who is at a table already gets no new one either, but then refusal stays 0, and that goes out
  // as flg.
  const int refusal = account.vipLevel == 0 ? -1 : lobby.createdTables() >= Lobby::kMostCreated ? -2 : 0;
  GameTable* const table = refusal || visitor.table
                               ? nullptr
                               : &lobby.createTable({.type = "3.0", .isVip = true, .allowsOwnRoles = true});
  if (table) table->welcome(visitor);
  visitor.send("VipCreateTableResult", {{"userId", account.uid},
                                        {"flg", table ? 1 : refusal},
                                        {"tableId", table ? table->id : 0},
                                        {"tableType", table ? table->rules.type : QString()}});
}

void tableState(Visitor& visitor, const WireMessage&) {
  GameTable* const table = visitor.table;
  if (!table) return;
  const int chair = table->chairOf(visitor);
  // The game hears of the return first, so that the state sent below is the one after it.
  if (chair >= 0 && table->game && table->seats[chair].isAway) table->game->playerCameBack(chair);
  table->sendState(visitor);
}

// Empty when he may sit down. The first obstacle wins, so a wrong password hides a score that is
// too low. A lowScore of 0 sets no limit. With maxPlayers at 10, a tenth player still gets in and
// an eleventh doesn't.
QString refusal(const GameTable& table, const Account& account, const QString& password) {
  if (!table.rules.password.isEmpty() && password != table.rules.password) return "Wrong password.";
  if (table.rules.lowScore > 0 && account.score < table.rules.lowScore)
    return "Require Higher Score Points to Join";
  if (table.seated() >= table.rules.maxPlayers) return "The room is full.";
  return {};
}

void sitDown(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = visitor.table;
  // No answer at a match, or to somebody who has a chair already; only what refusal() finds is
  // told.
  if (!table || table->isMatch() || table->chairOf(visitor) >= 0) return;
  const QString trouble = refusal(*table, *visitor.account, message["password"]);
  if (trouble.isEmpty()) {
    table->sit(*visitor.account);
    return;
  }
  visitor.tell(trouble, table->id);
  // The client has put its buttons away; the count makes it look at them again.
  visitor.send("RealInSeatPlayerCount", {{"tableId", table->id}, {"count", table->seated()}});
}

void leaveTable(Visitor& visitor, const WireMessage& message) {
  if (message["outRoomSynId"] != visitor.leaveId) return;
  if (visitor.table) return visitor.table->leave(visitor);
  // The player has not heard yet that he may go.
  visitor.send("UserLeaveTable", {{"tableId", message["tableId"]}, {"userId", visitor.account->uid}});
}

// The names are the types of the client's messages; each leads to one function above.
const GameAnswers kAnswers(GameAnswers::kGame, {{"GetChairStatusData", listTables},
                                                {"UserSelectGameTable", enterTable},
                                                {"ComeBackCompetitionTable", comeBack},
                                                {"VipCreateTable", createTable},
                                                {"UserGetTableAllInfo", tableState},
                                                {"UserSitDownInChair", sitDown},
                                                {"ClientTuiChu", leaveTable}});

}  // namespace
