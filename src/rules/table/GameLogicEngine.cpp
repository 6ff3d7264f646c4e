/*
 * Carries one table from startGame to closeTable. While inGame is set, a message passes the repeat
 * filter, then the awaited answers, then the collaborators in turn until one takes it. Leaving
 * goes in stages: leave may ask the player, sendExitXml asks the server, and the table closes when
 * a UserLeaveTable names this player. Without inGame, messages are ignored and no request to leave
 * is sent.
 */
#include "rules/table/GameLogicEngine.h"

#include "rules/SaveData.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"

namespace {

// The 101st id pushes out the ten oldest, which leaves 91; a repeat of a forgotten id would pass
// again.
constexpr int kMostFilterIds = 100, kForgottenFilterIds = 10;

}  // namespace

GameLogicEngine::GameLogicEngine(UserEntity& playerIn, GameSyncEntity& syncIdsIn, TableScene& sceneIn,
                                 Send sendIn)
    : player(playerIn),
      syncIds(syncIdsIn),
      scene(sceneIn),
      send(std::move(sendIn)),
      sounds(playerIn.soundSet) {
  scene.events().listen("ExitGameEvent", this, [this] { leave(); });
}

void GameLogicEngine::startGame(int tableId, const QString& tableType, const QString& matchTableFlag) {
  // Ends what still runs for the previous table before its entity is reset.
  stopAll();
  filterList_.clear();
  table.initTableEntity();
  table.setMatchTableFlag(matchTableFlag);
  table.tableId = tableId;
  table.tableType = tableType;
  sounds.initSoundHelper(player.cdnUrl);
  sounds.soundOpenFlg = player.soundSet;
  touches.releaseMouse();
  inGame = true;
  scene.initNewGameUI();
  scene.showGameBGByGameStatus(table);
  send(SendXmlHelper::buildUserGetTableAllInfoXml(tableId, player.uid));
  awaited.await("TableAllSeatInfo", {.mustCome = true});
}

void GameLogicEngine::gameDateHelper(const ServerMessage& message) {
  if (!inGame || !checkFilter(message)) return;
  awaited.hear(message);
  // Handled before the collaborators and ends here, since closing resets the table they would work
  // on.
  if (message.type == "UserLeaveTable" && message.text("userId") == QString::number(player.uid))
    return userLeaveTableToClient();
  // The first that returns true ends the chain; the order decides if two know the same type.
  seats.handle(message) || host.handle(message) || phases.handle(message) || nightResults.handle(message) ||
      deaths.handle(message) || chat.handle(message) || gifts.handle(message);
  touches.showTask();
}

// The server may repeat what carries a filter id. It counts as seen also when its message then changes
// nothing.
bool GameLogicEngine::checkFilter(const ServerMessage& message) {
  if (!message.has("filterId")) return true;
  const QString id = message.text("filterId");
  // A filter id that is present but empty drops the message, unlike a missing one.
  if (id.isEmpty() || filterList_.contains(id)) return false;
  filterList_ += id;
  if (filterList_.size() > kMostFilterIds) filterList_.remove(0, kForgottenFilterIds);
  return true;
}

bool GameLogicEngine::needsPlayer() const {
  const bool plays = TableRules::isRunning(table) && table.seat(table.chairId).gamePlayerFlg == 1;
  return inGame && (plays || phases.isEnding() || phases.isNextNear());
}

void GameLogicEngine::refused() {
  awaited.refuse();
  seats.showButtons();
}

void GameLogicEngine::leave(std::function<void()> ended) {
  touches.releaseMouse();
  const OneUserEntity& own = mySeat();
  // Spectators and players whose selfOutFlg is set leave without the question about the score.
  if (TableRules::isRunning(table) && table.chairId >= 0 && own.gamePlayerFlg == 1 && own.selfOutFlg == 0)
    scene.ask(
        Characters::Player_ExitGame_REDUCE_SCORE_WARNING, [this, ended] { sendExitXml(ended); }, ended);
  else
    sendExitXml(std::move(ended));
}

void GameLogicEngine::sendExitXml(std::function<void()> failed) {
  // A second wish to leave sends nothing while the first awaits its answer.
  if (!inGame || awaited.isAwaited("UserLeaveTable")) return;
  // The uid is part of the condition, because the same message type also reports other players who
  // leave.
  awaited.await(
      "UserLeaveTable",
      {.failed = std::move(failed), .wait = "Leaving...", .has = {"userId", QString::number(player.uid)}});
  send(SendXmlHelper::buildClientTuiChuXml(table.tableId, player.uid, syncIds.outRoomSynId));
}

void GameLogicEngine::userLeaveTableToClient(bool dispatchFlg) {
  SaveData::saveGameRoomAndTable("", "", "");  // who left does not come back by himself
  closeTable();
  if (dispatchFlg) raise("BackChoiceTable");
}

void GameLogicEngine::loseTable() {
  // Has to be read before closing, because stopAll clears the awaited answers. If the player was
  // leaving anyway, the saved table is forgotten as well, but without raising "BackChoiceTable".
  const bool wasLeaving = awaited.isAwaited("UserLeaveTable");
  wasLeaving ? userLeaveTableToClient(false) : closeTable();
}

void GameLogicEngine::closeTable() {
  stopAll();
  table.tableId = 0;
  table.gameOverCount = 0;
  sounds.stopBGSound();
  sounds.stopAndClearAllRenWuSoundList();
  sounds.stopAllSound();
  touches.releaseMouse();
  inGame = false;
  scene.initNewGameUI();
}

void GameLogicEngine::stopAll() {
  awaited.clear();
  phases.stop();
  deaths.stop();
  motions.stop();
  chat.stop();
}

QString GameLogicEngine::label(int chair) const {
  return ChatUtil::getOneChairIdAndNicknameText(table.matchTableFlag != "1", chair,
                                                table.getNickNameByChairId(chair),
                                                table.getFamilyNicknameByChairId(chair));
}

void GameLogicEngine::tell(const QString& markup) {
  scene.footer().addChatContentText(KillGameConst::CHAT_UI_TYPE_SYSTERM, markup);
  scene.footer().addChatContentText(KillGameConst::CHAT_UI_TYPE_PUBLIC, markup);
}

void GameLogicEngine::tellStep(const QString& text, int chair) {
  const auto step = [](const QString& words) { return ChatUtil::getSystemChatGameStepText(words); };
  // Splits at the first "@": "@Detonation was done!" has it at 0, so the label comes first and the
  // rest follows. Without an "@" the chair is ignored.
  const qsizetype name = text.indexOf('@');
  tell(name < 0 ? step(text) : step(text.left(name)) + label(chair) + step(text.mid(name + 1)));
}
