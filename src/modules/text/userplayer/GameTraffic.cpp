/*
 * Carries a sign-in from the opened connection to the lobby and on to a table. Once connected, the
 * client sends its login; LoginInfo fills the player and requests the table list, whose pages are
 * gathered before the lobby shows them. Then the player is led on to a friend or back to the table
 * he had left. Answers the client waits for are tracked in awaited, and a lost connection or a
 * failed wait for the login or the list ends in disconnected(). A granted table, whether entered
 * or newly created, goes through joinTable().
 */
#include "text/userplayer/GameTraffic.h"

#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "rules/util/KillGameConst.h"
#include "text/userplayer/ChoiceSeat.h"
#include "widgets/FamilyModule.h"

namespace {
const QString kVersion = "1.00";
constexpr qsizetype kMostTableData = 1 << 20;  // a real lobby has some thousand signs
const QString kNewTable = "VipCreateTableResult", kNotCreated = "The table could not be created.";
const QString kEntering = "Entering Room...";
}  // namespace

GameTraffic::GameTraffic(ChoiceSeat& seat) : seat_(seat) {
  ServerConnection& server = seat.gameSocket;
  server.listen(ServerConnection::kConnected, this, &GameTraffic::connected);
  server.listen(ServerConnection::kClosed, this, &GameTraffic::disconnected);
  server.listen(ServerConnection::kFailed, this, &GameTraffic::disconnected);
  server.listen(this, &GameTraffic::gameDateHelper);

  seat.gameServerInfoUI.listen("EnterGameServer", this, [this] {
    enterChoseGameServer(seat_.gameServerInfoUI.getChoseServerId().toInt());
  });
  seat.gameLobbyPane.listen(
      this, [this](const EnterGameRoomEvent& event) { sendEnterGameRoomRequest(event.tableId); });
  seat.gameLobbyPane.listen("ClickQuickStartBtn", this, &GameTraffic::clickQuickStartBtn);
  seat.gameLobbyPane.listen("ClickCreateTableBtn", this, &GameTraffic::clickCreateTableBtn);
  seat.gameLogicEngine.listen("BackChoiceTable", this, &GameTraffic::backChoice);
  seat.gameLobbyPopPane.listen(this, [this](const InviteTogetherGameEvent& event) {
    seat_.locationFollower.joinTable(event.tableId);
  });
}

bool GameTraffic::enterChoseGameServer(int choseServerId) {
  // Looked up before anything is changed, so an unknown server leaves the present connection and
  // its state as they were.
  const GameConfig* server = seat_.findServer("MirbKillText", choseServerId);
  if (!server) {
    PublicCommonUICollection::setCommonPromptMessage("Didn't find server connection!");
    return false;
  }
  // Set before the server has accepted the player, because connected() puts it into the login.
  // Whether he is really signed in there is told by IS_LoginFlg.
  seat_.myUserEntity.gameroomid = choseServerId;
  awaited.clear();  // that was another connection
  refusal_.clear();
  connecting_ = Waiting("Connecting to Server...");
  seat_.gameSocket.open(server->gameSocketIp, server->gameSocketPort.toInt(), seat_.myUserEntity.username);
  return true;
}

void GameTraffic::connected() {
  const UserEntity& player = seat_.myUserEntity;
  seat_.gameSocket.send(SendXmlHelper::buildUserLoginXml(player.username, player.pwd, player.gameroomid,
                                                         kVersion, 1, ApplicationConst::GAME_NAME));
  // The wait for the login starts before the connecting one is dropped, so there is no gap between
  // the two.
  awaitOrDisconnect("LoginInfo", "Verifying...", false);
  connecting_ = {};
}

// A wait that fails takes the same path as a closed connection, so the steps of the sign-in need
// no error handling of their own.
void GameTraffic::awaitOrDisconnect(const QString& answer, const QString& words, bool mustCome) {
  awaited.await(answer,
                {.failed = [this] { disconnected(); }, .failure = "", .wait = words, .mustCome = mustCome});
}

void GameTraffic::disconnected() {
  QString& locate = seat_.locationFollower.locate();
  // On the way to a friend's server the destination is given up, but the server's own refusal is
  // kept in preference to the general words. At a table the destination stays.
  if (!seat_.gameLogicEngine.inGame && !locate.isEmpty()) {
    if (refusal_.isEmpty()) refusal_ = "Can't reach this player's server!";
    locate.clear();  // or every sign-in would end here
  }
  seat_.connectionLost(refusal_);
}

void GameTraffic::close() {
  seat_.gameLobbyPopPane.forgetInvitations();  // the next server has other tables
  awaited.clear();
  connecting_ = {};
  seat_.gameSocket.close();
}

void GameTraffic::gameDateHelper(const ServerConnection::MessageEvent& event) {
  static const MessageHandlers<GameTraffic> handlers = {
      {"LoginInfo", &GameTraffic::checkSuccess},
      {"CommonServerId", &GameTraffic::getCommonServerId},
      {"UserMessage", &GameTraffic::userMessageToClient},
      {"TeamTableInfo", &GameTraffic::setTableInfo},
      {"OneTableInfo", &GameTraffic::setOneTableInfo},
      {"CreateTable", &GameTraffic::createTableToClient},
      {"DeleteTable", &GameTraffic::deleteTableToClient},
      {kNewTable, &GameTraffic::vipCreateTableResultToClient},
      {"UserJoinTable", &GameTraffic::userJoinTableToClient},
      {"InRoomSynId", &GameTraffic::inRoomSynIdToClient},
      {"OutRoomSynId", &GameTraffic::outRoomSynIdToClient},
  };
  const std::optional<ServerMessage> message = XmlDataHelper::dateHelper(event.xml);
  if (!message) return;
  // Held until the function returns, so the old wait outlasts the handlers. A page of the table
  // list can thus start the wait for the next page before this one ends.
  const Waiting answered = awaited.hear(*message);
  // The first receiver that knows the message ends the search. The table gets only what the others
  // left, and only while the player is at one.
  if (handlers.handle(*this, *message) || seat_.notices.handleOfGameServer(*message) ||
      seat_.tableRelay.handle(*message) || seat_.resultRelay.handle(*message))
    return;
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.gameDateHelper(*message);
}

void GameTraffic::checkSuccess(const ServerMessage& loginInfo) {
  UserEntity& player = seat_.myUserEntity;
  player.uid = loginInfo.number("uid");
  player.setUserFigureByStr(loginInfo.text("userFigure"));
  player.familyNickname = loginInfo.text("familyNickname");
  player.nickname = loginInfo.text("nickname");
  player.sex = loginInfo.text("sex");
  player.title = loginInfo.text("title");
  player.silver = loginInfo.real("silvercount");
  player.money = loginInfo.real("money");
  player.score = loginInfo.number("totalScore");
  player.vipLevel = loginInfo.text("vipLevel");
  player.vipDays = loginInfo.text("vipDays");
  player.largePic = loginInfo.text("largePic");
  player.gmFlg = loginInfo.text("gmflg");
  // From here on a lost connection is no refusal, so words kept from before the login must not be
  // shown for it.
  refusal_.clear();
  // Must be set before the table list arrives: LocationFollower takes gameroomid for the player's
  // own server only when this flag is set.
  seat_.IS_LoginFlg = true;
  if (const auto clans = seat_.moduleHost.find<FamilyModule>()) clans->setCommonSocket();
  seat_.showAllLobbyPane();
  sendGetChairStatusData();
}

void GameTraffic::getCommonServerId(const ServerMessage& id) {
  seat_.commonTraffic.getCommonServerId(id.text("commonServerId"));
}

// The answer to whatever the server could not do.
void GameTraffic::userMessageToClient(const ServerMessage& message) {
  const bool refuses = message.text("deleteLoadFlg") == "1";
  QString words = message.text("message");
  // Asked before refuse() below, while the request for a new table still counts as awaited.
  if (refuses && words.isEmpty() && awaited.isAwaited(kNewTable)) words = kNotCreated;
  if (refuses) awaited.refuse();
  // Before the login is accepted, the words are kept for disconnected(), which passes them on when
  // the server closes the connection.
  if (!seat_.IS_LoginFlg) refusal_ = words;
  if (!words.isEmpty()) PublicCommonUICollection::setCommonPromptMessage(words);
  const bool isAtTable = seat_.gameLogicEngine.inGame;
  if (isAtTable) seat_.gameLogicEngine.refused();
  if (refuses || isAtTable) seat_.locationFollower.locate().clear();  // this was the way there
}

void GameTraffic::sendGetChairStatusData() {
  // Pages left from an unfinished list would otherwise be mixed with the new one.
  allTableStatusData_.clear();
  seat_.gameLobbyPane.clearAllTableCellUIList();
  seat_.gameSocket.send(SendXmlHelper::buildGetChairStatusDataXml(seat_.myUserEntity.uid));
  awaitOrDisconnect("TeamTableInfo", "Loading Game...");
}

void GameTraffic::setTableInfo(const ServerMessage& page) {
  // The separator keeps the last table of one page apart from the first of the next: "a;b" and "c"
  // become "a;b;c;". The empty parts this can leave are skipped when the list is split.
  allTableStatusData_ += page.text("allTableInfo") + ';';
  // A list that never reports its last page would grow without end, so beyond 1,048,576 characters
  // it is treated like a lost connection.
  if (allTableStatusData_.size() > kMostTableData) return disconnected();
  if (page.text("lastOne") != "1") return awaitOrDisconnect("TeamTableInfo", "Loading Game...");

  KillGameConst::CREATE_TABLE_MAX_COUNT = page.number("createtablemaxcount");
  // The exchange empties the buffer while handing over its content, so the next list starts from
  // nothing.
  seat_.gameLobbyPane.showAllTableInfo(std::exchange(allTableStatusData_, {}).split(';', Qt::SkipEmptyParts));
  // Following somebody goes before returning to the former table.
  if (seat_.lastSignIn.locate.isEmpty())
    tryToOfflineBack();
  else
    seat_.locationFollower.tryToGoToTheLocation(false);
}

void GameTraffic::setOneTableInfo(const ServerMessage& table) {
  seat_.gameLobbyPane.resetOneTableInfo(table.text("tableId"), table.text("tableInfo"));
}
void GameTraffic::createTableToClient(const ServerMessage& table) {
  seat_.gameLobbyPane.createTable(table.text("createTableInfo"), true);
}
void GameTraffic::deleteTableToClient(const ServerMessage& table) {
  seat_.gameLobbyPane.deleteTable(table.text("tableId"));
}

// Back to the table at which the application ended.
void GameTraffic::tryToOfflineBack() {
  const UserEntity& player = seat_.myUserEntity;
  const QString tableId = SaveData::getGameTableId();
  // The saved table counts only on the same server and for the same player. Saved on server 3 and
  // signed in on 4, the record is left untouched for a later sign-in.
  if (SaveData::getGameRoomId() != QString::number(player.gameroomid) || tableId.isEmpty() ||
      SaveData::getGameTableUserName() != player.username)
    return;
  const bool isMatch = SaveData::getGameMatchTableFlag() == "1";
  // Erased before the request goes out, so a return that fails is not tried again at each sign-in.
  // The match flag is read before that.
  SaveData::saveGameRoomAndTable("", "", "");
  if (!isMatch) return sendEnterGameRoomRequest(tableId);

  // An empty or unreadable join time counts as 0, so the absence becomes the whole wall time. An
  // absence of exactly the limit is already too long.
  const qint64 away = Clock::wallTime() - SaveData::getJoinTableSystemTime().toLongLong();
  if (away >= KillGameConst::MATCH_TABLE_OFFLINE_COMEBACK_TIME) return SaveData::saveJoinTableSystemTime("");
  enter(SendXmlHelper::buildComeBackCompetitionTableXml(player.uid, tableId));
}

void GameTraffic::clickQuickStartBtn() {
  const QString tableId = seat_.gameLobbyPane.getQuickEnterTableId();
  if (tableId.isEmpty())
    PublicCommonUICollection::setCommonPromptMessage("Didn't find a game you can join!");
  else
    sendEnterGameRoomRequest(tableId);
}

void GameTraffic::clickCreateTableBtn() {
  seat_.gameSocket.send(SendXmlHelper::buildVipCreateTableXml(seat_.myUserEntity.uid));
  // Only a result with flg "1" is the awaited answer. Any other leaves the wait open, which is how
  // vipCreateTableResultToClient() knows that nobody has explained the failure yet.
  awaited.await(kNewTable, {.wait = kEntering, .has = {"flg", "1"}});
}

void GameTraffic::enter(const QString& request, bool keepsBoost) {
  // Kept until UserJoinTable arrives, since the boost may be dropped only when the player really
  // gets to the table.
  keepsBoost_ = keepsBoost;
  seat_.gameSocket.send(request);
  const auto failed = [] { Till::here().lookUp(); };  // tickets may be gone
  awaited.await("UserJoinTable", {.failed = failed, .wait = kEntering});
}

void GameTraffic::sendEnterGameRoomRequest(const QString& tableId) {
  if (!seat_.gameLogicEngine.inGame)
    enter(SendXmlHelper::buildUserSelectGameTableXml(seat_.myUserEntity.uid, tableId, "", "enter",
                                                     seat_.lastSignIn.gameSyncEntity.inRoomSynId));
}

void GameTraffic::sendEnterCompetitionTableXml(const QString& buyTicketsFlg, bool keepsBoost) {
  enter(SendXmlHelper::buildEnterCompetitionTableXml(seat_.myUserEntity.uid, buyTicketsFlg), keepsBoost);
}

void GameTraffic::vipCreateTableResultToClient(const ServerMessage& result) {
  // A created table is joined straight from this result, without another request, and is not a
  // match table.
  if (result.text("flg") == "1") return joinTable(result.number("tableId"), result.text("tableType"), "0");
  if (!awaited.isAwaited(kNewTable)) return;  // the server has said why
  // Ends the wait by hand, because a result without flg "1" did not.
  awaited.settle(kNewTable);
  PublicCommonUICollection::setCommonPromptMessage(kNotCreated);
}

void GameTraffic::userJoinTableToClient(const ServerMessage& table) {
  // The exchange restores true, so a request with keepsBoost false costs the boost at one join
  // only and the next UserJoinTable leaves it alone.
  if (!std::exchange(keepsBoost_, true)) seat_.myUserEntity.updateBoost("-1");
  joinTable(table.number("tableId"), table.text("tableType"), table.text("isMathTableFlg"));
}

void GameTraffic::joinTable(int tableId, const QString& tableType, const QString& matchTableFlag) {
  // Settled before the check below, so the wait ends even if the player already sits at a table
  // and the second join is ignored.
  awaited.settle("UserJoinTable");
  if (seat_.gameLogicEngine.inGame) return;
  seat_.showGamePane();
  seat_.gameLogicEngine.startGame(tableId, tableType, matchTableFlag);
}

void GameTraffic::backChoice() {
  seat_.gameLobbyPopPane.closeScreens();
  seat_.gameLobbyPopPane.removeInviteNoteUI();
  seat_.showAllLobbyPane();
  // Coming back to the lobby may be just one step on the way to a friend; with no destination set
  // this does nothing.
  seat_.locationFollower.tryToGoToTheLocation(true);
}

void GameTraffic::inRoomSynIdToClient(const ServerMessage& id) {
  // Sent with the next request to enter a table. Kept in lastSignIn, it is still there after a new
  // sign-in.
  seat_.lastSignIn.gameSyncEntity.inRoomSynId = id.text("inRoomSynId");
}
void GameTraffic::outRoomSynIdToClient(const ServerMessage& id) {
  seat_.lastSignIn.gameSyncEntity.outRoomSynId = id.text("outRoomSynId");
}
