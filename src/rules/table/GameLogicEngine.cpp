#include "rules/table/GameLogicEngine.h"

#include "rules/SaveData.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"

namespace {

constexpr int kMostFilterIds = 100, kForgottenFilterIds = 10;

// The messages that the server may repeat, and the position of the id by which a repetition is known.
const QHash<QString, int> kFilterIds{
    {"GameStart", 2},
    {"StartPlayNightMC", 5},
    {"SpecialActionRemainCountMC", 3},
    {"StartNight", 4},
    {"PlayerNightActionTimeAndSyncId", 5},
    {"PlayerPoliceTicketOver", 5},
    {"PoliceCheckResult", 4},
    {"PlayerKillerTicketOver", 5},
    {"PlayerDoctorSaveOver", 4},
    {"DoctorActionResult", 5},
    {"SniperRemainShootCount", 3},
    {"SpySaveOver", 3},
    {"SpySaveResult", 4},
    {"CowboyKillOver", 5},
    {"KidnapResult", 4},
    {"ZombieWorryOver", 3},
    {"PlayerComeToZombie", 4},
    {"RiotpoliceActionResult", 4},
    {"RiotpoliceRemainShellCount", 3},
    {"PyromaniaActionResult", 4},
    {"PyromaniaRemainFireCount", 4},
    {"StopNight", 2},
    {"StartSpeakAndVote", 4},
    {"VoteSynIdAndRemianRegretCount", 6},
    {"OnePlayerVoteResult", 6},
    {"MakePlayerDeadResult", 9},
    {"PlayerLastWords", 4},
    {"GameOverFlag", 2},
    {"GameOverResult", 8},
    {"QiangZhiGameOver", 2},
    {"PlayerComeBackInChair", 4},
    {"DivePrompt", 4},
    {"PlayerForcedLeave", 3},
    {"FaGuanMessage", 3},
    {"DelayStartGame", 2},
    {"TengMoActionResult", 3},
    {"TianShaActionResult", 4},
    {"TianShaSaveResult", 4},
    {"TianShaSkillType", 3},
    {"ExposeNaughtyKidChairId", 3},
};

}  // namespace

GameLogicEngine::GameLogicEngine(UserEntity& playerIn, GameSyncEntity& syncIdsIn, TableScene& sceneIn,
                                 Send sendIn)
    : player(playerIn),
      syncIds(syncIdsIn),
      scene(sceneIn),
      send(std::move(sendIn)),
      sounds(playerIn.soundSet) {
  scene.events().listen("ExitGameEvent", this, &GameLogicEngine::exitGameEvent);
  relay(scene.events(), {"ClickSheZhiBtnEvent", "ClickHelpBtnEvent", "ShowPersonalInfoDiaEvent",
                         "ShowPetInfoEvent", "ShowVipChargeEvent"});
}

void GameLogicEngine::startGame(int tableId, const QString& tableType, const QString& matchTableFlag) {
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
  send(SendXmlHelper::buildUserGetTableAllInfoXml(tableId, player.uid));
  entry_.start();
}

void GameLogicEngine::gameDateHelper(const ServerMessage& message) {
  if (!inGame || !isNew(message)) return;
  if (message.type == "TableAllSeatInfo") entry_.stop();
  if (message.type == "UserLeaveTable" && message.text(2) == QString::number(player.uid))
    return userLeaveTableToClient();
  seats.handle(message) || host.handle(message) || phases.handle(message) || nightResults.handle(message) ||
      deaths.handle(message) || chat.handle(message) || gifts.handle(message);
}

// An id counts as seen also when its message then changes nothing.
bool GameLogicEngine::isNew(const ServerMessage& message) {
  const int position = kFilterIds.value(message.type);
  if (position == 0) return true;
  const QString id = message.text(position);
  if (id.isEmpty() || filterList_.contains(id)) return false;
  filterList_ += id;
  if (filterList_.size() > kMostFilterIds) filterList_.remove(0, kForgottenFilterIds);
  return true;
}

void GameLogicEngine::noAnswer() {
  scene.wait({});
  scene.prompt("No answer from the server.");
  seats.showButtons();
}

void GameLogicEngine::answered() {
  if (exit_.isRunning()) scene.wait({});
  exit_.stop();
  seats.seatAnswered();
}

void GameLogicEngine::exitGameEvent() {
  touches.releaseMouse();
  const OneUserEntity& own = mySeat();
  const bool losesPoints = TableRules::isRunning(table) && table.chairId >= 0 && own.gamePlayerFlg == 1 &&
                           own.deadFlg == 1 && own.selfOutFlg == 0;
  if (losesPoints)
    scene.ask(Characters::Player_ExitGame_REDUCE_SCORE_WARNING, [this] { sendExitXml(); });
  else
    sendExitXml();
}

void GameLogicEngine::sendExitXml() {
  if (!inGame || exit_.isRunning()) return;
  scene.wait("Leaving...");
  exit_.start();
  send(SendXmlHelper::buildClientTuiChuXml(table.tableId, player.uid, syncIds.outRoomSynId));
}

void GameLogicEngine::userLeaveTableToClient(bool dispatchFlg) {
  if (exit_.isRunning()) scene.wait({});
  stopAll();
  table.tableId = 0;
  table.gameOverCount = 0;
  sounds.stopBGSound();
  sounds.stopAndClearAllRenWuSoundList();
  sounds.stopAllSound();
  touches.releaseMouse();
  inGame = false;
  SaveData::saveGameRoomAndTable("", "", "");  // who left does not come back by himself
  scene.initNewGameUI();
  raise("ClosePersonalInfoPaneEvent");
  if (dispatchFlg) raise("BackChoiceTable");
}

void GameLogicEngine::stopAll() {
  entry_.stop();
  exit_.stop();
  seats.stop();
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
  scene.addChatContentText(KillGameConst::CHAT_UI_TYPE_SYSTERM, markup);
  scene.addChatContentText(KillGameConst::CHAT_UI_TYPE_PUBLIC, markup);
}
