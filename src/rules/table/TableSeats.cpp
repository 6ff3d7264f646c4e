/*
 * Keeps the room and its seats up to date from the server's messages and lets the player sit down.
 * handle picks the method for a message; most of these write into engine_.table first and then
 * have the scene, the motions or the buttons follow, since those read the record. Full seat lists
 * and single seats both go through dealOneSitUserInfo. Sitting down runs from joinGameEvent to
 * sendSitDownXml, which marks kOwnSeat as awaited until the record of the player's own seat
 * arrives.
 */
#include "rules/table/TableSeats.h"

#include "rules/SaveData.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace {

constexpr int kMatchBackground = 1001;

// A magic number without an entry gives 0 from value(), which showFigure takes as "no special
// pose".
const QHash<int, int> kMagicPoses{
    {Const::GIFT_MAGIC_NUMBER_LEISHEN, Motions::RenWu_MC_Type_Gift_LeiShen},
    {Const::GIFT_MAGIC_NUMBER_PIG, Motions::RenWu_MC_Type_Gift_Pig},
    {Const::GIFT_MAGIC_NUMBER_SHIT, Motions::RenWu_MC_Type_Gift_Shit},
};

// The answer to who sits down: a record of a seat, which is his.
const QString kOwnSeat = "OwnSeat";

}  // namespace

// Both buttons lead to the same request; whether a game runs decides which of them is shown, not
// what is sent.
TableSeats::TableSeats(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  events.listen("JoinGameEvent", this, &TableSeats::joinGameEvent);
  events.listen("WaitNextRoundEvent", this, &TableSeats::joinGameEvent);
}

// A message reaches its method through its name in this table, so a new handler needs an entry
// here. The table is static and built on the first call.
bool TableSeats::handle(const ServerMessage& message) {
  static const MessageHandlers<TableSeats> handlers = {
      {"RoomInfo", &TableSeats::roomInfoToClient},
      {"TableAllSeatInfo", &TableSeats::tableAllSeatInfoToClient},
      {"OneSitUserInfo", &TableSeats::oneSitUserInfoToClient},
      {"RealInSeatPlayerCount", &TableSeats::realInSeatPlayerCountToClient},
      {"ShenFenRemainCount", &TableSeats::shenFenRemainCountToClient},
      {"PlaySitDownMCInfo", &TableSeats::playSitDownMCInfoToClient},
      {"AllCheckedPlayerInfo", &TableSeats::allCheckedPlayerInfoToClient},
      {"PlayerComeBackInChair", &TableSeats::playerComeBackInChairToClient},
      {"AllVoteInfo", &TableSeats::allVoteInfoToClient},
      {"DivePrompt", &TableSeats::divePromptToClient},
      {"PlayerForcedLeave", &TableSeats::playerForcedLeaveToClient},
      {"PlayerUseTitle", &TableSeats::updateUserTitleToClient},
  };
  return handlers.handle(*this, message);
}

// Starts from what the rules allow and then takes away what this moment forbids. It has to run
// again after any change to the chair, the seat count or the countdowns, as nothing here watches
// the record.
void TableSeats::showButtons() {
  TableButtons buttons =
      TableRules::buttons(engine_.table, engine_.phases.isGameWaiting(), engine_.phases.isClockRunning());
  // Until the server has answered, the player still has no chair and the rules would go on
  // offering one.
  if (engine_.awaited.isAwaited(kOwnSeat)) buttons.join = buttons.waitNextRound = false;
  if (engine_.phases.isEnding()) buttons.join = buttons.hostSettings = false;  // below "Game over"
  engine_.scene.showButtons(buttons);
  engine_.host.showFangZhuKickBtn();
}

void TableSeats::showRoom() { engine_.scene.setRoomBasicInfo(engine_.table); }

void TableSeats::showPlates() {
  if (engine_.phases.isEnding()) return;  // they still tell who was what
  for (const OneUserEntity& seat : engine_.table.seats)
    if (seat.uid > 0) engine_.scene.showChairIdUI(engine_.table, seat.chairId);
}

// Fills in the record before anything is drawn, because showRoom and showButtons read it. The
// match flag is set early, as the block further down depends on it.
void TableSeats::roomInfoToClient(const ServerMessage& room) {
  UserTableEntity& table = engine_.table;
  table.tableId = room.number("tableId");
  table.setMatchTableFlag(room.text("isMathTableFlg"));
  table.sitNeedPasswordFlag = table.passwordFlag = room.text("sitNeedPasswordFlag");
  table.currentBGId = room.number("bgId");
  table.tableType = room.text("tableType");
  table.fastFlag = room.text("fastFlag");
  table.lowScore = room.number("lowScore");
  table.userDefinedTable = room.text("userDefinedTable");
  table.userDefinedShenFen = room.text("userDefinedShenFen");
  table.vipFlag = room.text("vipFlag");
  table.ipFlag = room.text("ipFlag");
  table.lastwordsFlag = room.text("lastwordsFlag");
  table.maxGamePlayerCount = room.text("maxGamePlayerCount");
  table.pwdText = room.text("passWord");
  table.gameStart = room.number("gameStart");
  table.gameStatus = room.number("gameStatus");
  if (table.matchTableFlag == "1") {
    // Replaces the bgId read above, so it must stay behind that line and before showRoom.
    table.currentBGId = kMatchBackground;
    SaveData::saveJoinTableSystemTime(QString::number(Clock::wallTime()));
    engine_.phases.saveWayBack();
  }
  showRoom();
  showButtons();
}

// The complete picture of the seats. The host and gameStart come first because the plates and
// figures drawn in the loop depend on them; the buttons come after the count, which decides
// whether a chair is free and whether enough players are there.
void TableSeats::tableAllSeatInfoToClient(const ServerMessage& seats) {
  UserTableEntity& table = engine_.table;
  TableScene& scene = engine_.scene;
  table.gameStart = seats.number("gameStart");
  table.fangZhu = seats.number("fangZhuChairId");  // known before the plates are drawn
  // Stored into the record just while no game runs. In a running game it is handed to loadGameBG
  // and the record keeps its own gameStatus.
  const int phase = seats.number("gameStatus");
  if (!TableRules::isRunning(table)) {
    table.gameStatus = phase;
    engine_.deaths.closeLastWords();
    scene.removeAllYiYanPop();
  }
  // Empty pieces are kept, since the position is the chair: "a::b" fills chairs 0 and 2, clears
  // chair 1 and counts 2 seated. Anything beyond the number of seats is cut off, and chairs past
  // the end of a shorter list stay as they were.
  const QStringList records = seats.text("allSitUserInfo").split(':').mid(0, Const::TABLE_SEAT_COUNT);
  int seated = 0;
  for (int chair = 0; chair < records.size(); ++chair) {
    if (!records[chair].isEmpty()) ++seated;
    // The player's own chair is now empty, so he counts as not seated before the seat is dealt
    // with and the buttons are worked out.
    if (records[chair].isEmpty() && chair == table.chairId) table.chairId = -1;
    dealOneSitUserInfo(chair, records[chair], false);
  }
  table.realInSeatPlayerCount = seated;
  scene.setRealInSeatPlayerCountTextUI(seated);
  if (TableRules::isRunning(table)) {
    scene.loadGameBG(table, phase);
    engine_.motions.playBGMusic();
  } else {
    scene.showGameBGByGameStatus(table);
    engine_.phases.awaitMatch(seats.text("matchStart"));
  }
  showButtons();
  engine_.chat.begin();
}

// Puts one record into a chair and brings the screen in line. An empty record means that the chair
// is free: its motions are forgotten and the seat is cleared.
void TableSeats::dealOneSitUserInfo(int chair, const QString& record, bool onlyFigure) {
  UserTableEntity& table = engine_.table;
  // Read before setSeat overwrites the seat; the host's side needs to know who has just left.
  const int before = table.seat(chair).uid;
  table.setSeat(chair, record, engine_.player.uid);
  if (record.isEmpty()) {
    engine_.host.stoodUp(before);
    engine_.motions.forget(chair);
    return engine_.scene.removeOneChair(chair);
  }
  // A record for the player's own chair is the answer that sendSitDownXml waits for. Without this
  // the join buttons would stay hidden after he stands up again.
  if (chair == table.chairId) engine_.awaited.settle(kOwnSeat);
  engine_.scene.setRenWuMessage(table, chair, onlyFigure);
  showFigure(chair);
}

// Chooses the figure from the seat's flags, so that somebody who enters in the middle of a game
// sees the same state as the others.
void TableSeats::showFigure(int chair) {
  const OneUserEntity& seat = engine_.table.seat(chair);
  const bool running = TableRules::isRunning(engine_.table);
  // Before a game everybody stands, whatever flags the last game has left; during one, just those
  // who play, have not left and are alive.
  if (!running || (seat.gamePlayerFlg == 1 && seat.selfOutFlg == 0 && seat.deadFlg == 0)) {
    if (const int pose = kMagicPoses.value(seat.magicNumber))
      engine_.motions.pose(chair, pose);
    else
      engine_.motions.push(chair, Motions::RenWu_MC_Type_Static);
  } else if (seat.gamePlayerFlg != 1) {
    engine_.scene.showDefaultRenWu(chair, Const::RENWU_XINGXIANG_STATIC_WAITING);
  } else if (seat.selfOutFlg == 1 || seat.deadReason == Const::DEAD_BY_DIVE) {
    // Comes before the poses of death: who has left, or died by diving, is shown as away even if
    // deadReason would have a pose.
    engine_.scene.showDefaultRenWu(chair, Const::RENWU_XINGXIANG_STATIC_OFF);
  } else if (const int pose = Deaths::poseOf(seat.deadReason)) {
    // A reason without a pose gives 0, and then the figure is left alone.
    engine_.motions.pose(chair, pose);
  }
}

void TableSeats::oneSitUserInfoToClient(const ServerMessage& seat) {
  engine_.table.setMatchTableFlag(seat.text("isMathTableFlg"));
  dealOneSitUserInfo(seat.number("chairId"), seat.text("oneSitUserInfo"), seat.text("updateFigure") == "1");
  // Asked after the record is dealt with, because that can change which chair is the player's.
  // Changes to other seats reach the buttons through realInSeatPlayerCountToClient.
  if (seat.number("chairId") == engine_.table.chairId) showButtons();
}

// The count bears on two buttons: a full table takes joining away, and the minimum for the table
// type lets the host start.
void TableSeats::realInSeatPlayerCountToClient(const ServerMessage& count) {
  engine_.table.realInSeatPlayerCount = count.number("count");
  engine_.scene.setRealInSeatPlayerCountTextUI(count.number("count"));
  showButtons();
}

void TableSeats::shenFenRemainCountToClient(const ServerMessage& counts) {
  engine_.scene.setShenFenRemainCount(counts.number("zombieCount"), counts.number("killerCount"),
                                      counts.number("policeCount"), counts.number("pingMinCount"));
}

void TableSeats::playSitDownMCInfoToClient(const ServerMessage& seat) {
  const int chair = seat.number("chairId");
  if (chair == engine_.table.chairId) engine_.scene.showSitDownMC(chair);
}

// What the hunters have found out so far, for who comes back to the table: "<chair>_<role>" joined by ";".
void TableSeats::allCheckedPlayerInfoToClient(const ServerMessage& roles) {
  // "3_1;5_2" shows role 1 on chair 3 and role 2 on chair 5.
  for (const auto& [chair, fields] : TableRules::entriesOf(roles.text("allCheckedPlayerInfo"), ';'))
    engine_.nightResults.showCheckedRole(chair, fields.value(1).toInt());
}

// Both flags must go, or showFigure would draw him as away the next time his seat is shown. The
// push brings the standing figure back at once.
void TableSeats::playerComeBackInChairToClient(const ServerMessage& player) {
  OneUserEntity& seat = engine_.table.seat(player.number("chairId"));
  seat.selfOutFlg = seat.closeOutFlg = 0;
  engine_.motions.push(player.number("chairId"), Motions::RenWu_MC_Type_Static);
}

// "<chair>_<whom it voted for>_<votes it has>" joined by ";".
void TableSeats::allVoteInfoToClient(const ServerMessage& votes) {
  // With "2_5_0;5__1", chair 2 gets a plate for its vote against 5, and chair 5 has cast none but
  // shows one vote. If several voted for the same chair, its actionChairId keeps the last of them
  // in the list.
  for (const auto& [chair, fields] : TableRules::entriesOf(votes.text("allVoteInfo"), ';')) {
    if (const QString voted = fields.value(1); !voted.isEmpty()) {
      engine_.table.seat(voted.toInt()).actionChairId = chair;
      engine_.scene.showVotePlate(chair, voted.toInt());
    }
    // Outside the test above, since who has not voted can still have votes. A count of 0 hides the
    // number.
    engine_.scene.showTicketCount(chair, fields.value(2).toInt());
  }
}

// One tip at a time: the chairs silent for two days are named just when the list for one day is
// empty.
void TableSeats::divePromptToClient(const ServerMessage& chairs) {
  const auto prompt = [](const QString& text) { return ChatUtil::getSystemChatPromptText(text); };
  if (const QString silentToday = chairs.text("diveOneDayChairId"); !silentToday.isEmpty())
    engine_.tell(prompt("[Tip] Don't forget about ") + ChatUtil::getManyChairIdText(silentToday));
  else if (const QString silentTwice = chairs.text("diveTwoDayChairId"); !silentTwice.isEmpty())
    engine_.tell(prompt("[Tip] Does ") + ChatUtil::getManyChairIdText(silentTwice) +
                 prompt(" think keeping quiet will guarantee safety?"));
}

// Tells the chat and changes the figure; the seat's record is left as it is.
void TableSeats::playerForcedLeaveToClient(const ServerMessage& player) {
  engine_.tell(ChatUtil::getSystemChatPromptText("[Tip] Player ") +
               ChatUtil::getManyChairIdText(player.text("chairId")) +
               ChatUtil::getSystemChatPromptText(" left the game!"));
  engine_.scene.showDefaultRenWu(player.number("chairId"), Const::RENWU_XINGXIANG_STATIC_OFF);
}

void TableSeats::updateUserTitleToClient(const ServerMessage& title) {
  engine_.table.seat(title.number("chairId")).userTitle = title.text("useTitle");
}

// For a new name chosen while the player sits. The record changes along with the plate, so that a
// later redraw does not bring the old name back.
void TableSeats::updateMyNickName() {
  if (engine_.table.chairId < 0) return;
  engine_.mySeat().nickName = engine_.player.nickname;
  engine_.scene.updateNickName(engine_.table.chairId, engine_.player.nickname);
}

void TableSeats::joinGameEvent() {
  engine_.touches.releaseMouse();
  const UserTableEntity& table = engine_.table;
  // A lowScore of 0 or less sets no limit. With 100, a score of 99 is refused and 100 is enough.
  if (table.lowScore > 0 && engine_.player.score < table.lowScore)
    return engine_.scene.prompt(Characters::SCORE_NOT_ENOUGH);
  // Stops a second tap from sending another request while the first is still open.
  if (table.chairId >= 0 || engine_.awaited.isAwaited(kOwnSeat)) return;
  // Just an exact "0" goes straight to the request; any other value, an empty one included, asks
  // for the password first.
  table.sitNeedPasswordFlag == "0" ? sendSitDownXml({}) : engine_.raise("ShowPasswdFormEvent");
}

// The server chooses the chair. Until it has answered, the seat is not asked for again.
void TableSeats::sendSitDownXml(const QString& password) {
  // Must come before showButtons, which hides the join buttons because of it, and before the
  // request, so that the answer finds something to settle.
  engine_.awaited.await(kOwnSeat);
  showButtons();
  engine_.send(SendXmlHelper::buildClientUserSitDownInChairXml(engine_.table.tableId, engine_.player.uid, "",
                                                               password));
}
