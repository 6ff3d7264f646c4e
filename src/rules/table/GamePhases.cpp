/*
 * Turns the server's messages about the course of a game into table state, banners, chat lines and
 * timers. handle() finds the handler by the message's name, and the handlers of a phase set its
 * status in engine_.table before the scene is redrawn. Two times run side by side: the clock of a
 * phase, which tickClock() draws until clockEnd_, and gameWait_ before the next game, with
 * nearing_ set for its last ticks. A game ends in dealGameOver(), which resets the table, and then
 * in showReadyTable(), called after the end motion or at once when the end is forced.
 */
#include "rules/table/GamePhases.h"

#include "rules/SaveData.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/GameRole.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "rules/util/KillRenWuConstant.h"
#include "terms/Terms.h"

using Const = KillGameConst;

namespace {

// In milliseconds. The first text is drawn by tickClock() after this delay, not by startClock(),
// so a phase that is over before it is announced ends on the same path as the others.
constexpr int kFirstTick = 40;
constexpr int kTimeToLeave = 10;  // in ticks; whoever sits there then plays the next game

// An empty name stands for no banner. The steps lie at 1, 3 and 6: a count of 2 gives the ShenHou
// picture, 3 to 5 the ChuMo one, and 6 or more the LunXian one.
const char* zombieBanner(int zombies) {
  if (zombies <= 0) return "";
  if (zombies < 3) return "NightActionJiangShiShenHouBGPic";
  return zombies < 6 ? "NightActionJiangShiChuMoBGPic" : "NightActionJiangShiLunXianBGPic";
}

}  // namespace

// The countdown gets two callbacks: the first rewrites the text with what remains, the second
// clears it at the end and renews the buttons and the task, which may differ once isGameWaiting()
// is false.
GamePhases::GamePhases(GameLogicEngine& engine)
    : engine_(engine),
      gameWait_([this] { engine_.scene.middle().setReplayGameWaitText(gameWait_.remaining()); },
                [this] {
                  engine_.scene.middle().removeReplayGameWaitTextUI();
                  engine_.seats.showButtons();
                  engine_.touches.showTask();
                }) {
  // This is the second half of gameOverResultToClient(), which leaves isEnding_ set while the end
  // motion plays. The flag falls before anything else here, so that whoever handles the results
  // event or redraws the table already finds the ending over.
  engine.scene.events().listen("GameOverMCPlayOverEvent", this, [this] {
    isEnding_ = false;
    engine_.touches.releaseMouse();
    engine_.raise("ShowJieSuanDiaEvent");
    showReadyTable();
  });
}

bool GamePhases::handle(const ServerMessage& message) {
  // Built at the first call and shared by all instances. That works because it holds member
  // pointers only, and the object is passed in with each message.
  static const MessageHandlers<GamePhases> handlers = {
      {"GameStart", &GamePhases::gameStartToClient},
      {"TeamShenFenAndChairId", &GamePhases::teamShenFenAndChairIdToClient},
      {"StartPlayNightMC", &GamePhases::startPlayNightMCToClient},
      {"SpecialActionRemainCountMC", &GamePhases::specialActionRemainCountMCToClient},
      {"StartNight", &GamePhases::startNightToClient},
      {"PlayerNightActionTimeAndSyncId", &GamePhases::playerNightActionTimeAndSyncIdToClient},
      {"StopNight", &GamePhases::stopNightToClient},
      {"StartSpeakAndVote", &GamePhases::startSpeakAndVoteToClient},
      {"VoteSynIdAndRemianRegretCount", &GamePhases::voteSynIdAndRemianRegretCountToClient},
      {"OnePlayerVoteResult", &GamePhases::onePlayerVoteResultToClient},
      {"GameOverFlag", &GamePhases::gameOverFlagToClient},
      {"GameOverResult", &GamePhases::gameOverResultToClient},
      {"QiangZhiGameOver", &GamePhases::qiangZhiGameOverToClient},
      {"JobMissionInfo", &GamePhases::jobMissionInfoToClient},
      {"GameOverUserInfoInCompetition", &GamePhases::gameOverUserInfoInCompetitionToClient},
      {"DelayStartGame", &GamePhases::matchDelayStartGameToClient},
  };
  // The caller learns from the result how the lookup went, so messages of other parts of the game
  // can be offered here as well.
  return handlers.handle(*this, message);
}

// Only the timers and the flag are stopped. Nothing is removed from the scene and no callback
// runs, unlike stopClock(), which also takes the time off the table.
void GamePhases::stop() {
  clock_.stop();
  gameWait_.stop();
  nearing_.stop();
  isEnding_ = false;
}

// The clock and the wait for the next game

// The server counts in steps of its own, of which this many milliseconds hold only whole ones. What it said
// while the device slept is late: that phase has probably begun when the one before it was to end.
void GamePhases::startClock(int milliseconds) {
  const qint64 now = Clock::now();
  // The new phase then counts from the end of the last one instead of from now. Say the last one
  // ended at 50000, heardUntil() is 45000 and now is 58000: a phase of 20000 ends at about 70000,
  // so 12000 are left and not 20000.
  const bool beganAsleep = clockEnd_ >= Clock::heardUntil() && clockEnd_ <= now;
  // The cast drops a started step, and the next statement turns the whole steps back into
  // milliseconds. The player's clock may thus end a little before the announced time, but not
  // after it.
  const int steps = int(milliseconds * Const::TIME_PERCENT / Const::TIMER_SWEEP_FREQUENCY);
  clockEnd_ =
      (beganAsleep ? clockEnd_ : now) + int(steps * Const::TIMER_SWEEP_FREQUENCY / Const::TIME_PERCENT);
  clock_.once(kFirstTick);
  engine_.scene.middle().showTimeUI();
}

// It wakes when another second is to be shown.
void GamePhases::tickClock() {
  // clockEnd_ may already lie in the past, after a sleep or a late timer, so the difference is
  // held at 0. What is left is computed from the end each time, and delays of single ticks do not
  // add up.
  const int remaining = std::max(0, int(clockEnd_ - Clock::now()));
  engine_.scene.middle().showTimeText(remaining);
  // With 5300 left it waits 301 and wakes at 4999, just past the full second. With exactly 5000 it
  // waits 1, so the wait is never 0. Below 1000 it waits for the end itself.
  if (remaining > 0) return clock_.once(remaining < 1000 ? remaining : remaining % 1000 + 1);
  stopClock();
  engine_.seats.showButtons();
  engine_.touches.showTask();
}

// The burn button goes with the clock, except while the table's status is the day's vote. Handlers
// that leave a day must therefore set the new status before they call this.
void GamePhases::stopClock() {
  clock_.stop();
  engine_.scene.middle().removeTimeUI();
  if (TableRules::isRunning(engine_.table) && engine_.table.gameStatus != Const::GAME_STATUS_SPEAK_VOTE)
    engine_.scene.middle().showPyromaniaBurnBtn(false);
}

void GamePhases::startGameWait(int ticks) {
  gameWait_.start(ticks);
  // Fires when kTimeToLeave ticks are left: a wait of 30 ticks calls nextIsNear() after 20. The
  // product is in milliseconds, as the timer wants it.
  nearing_.once((ticks - kTimeToLeave) * Countdown::kTick);
  engine_.seats.showButtons();
}

bool GamePhases::isNextNear() const {
  const UserTableEntity& table = engine_.table;
  // A host starts the next game himself only at an ordinary table. At a match table he is a player
  // like the others and gets the same notice.
  const bool startsIt = table.matchTableFlag != "1" && TableRules::isHost(table);
  return table.chairId >= 0 && !startsIt && isGameWaiting() && gameWait_.remaining() <= kTimeToLeave;
}

// gameStartToClient() stops gameWait_ but not nearing_, so this can still fire during a game.
// isNextNear() is then false because no wait runs, no pop-up is closed, and the call below merely
// removes the text.
void GamePhases::nextIsNear() {
  if (isNextNear()) engine_.raise("ClosePopUpsEvent");
  showReplayGameWaitTextUI();
}

void GamePhases::awaitMatch(const QString& matchStart) {
  if (engine_.table.matchTableFlag != "1") return;
  if (matchStart == "0") startClock(Const::MATCH_TABLE_USER_WAIT_TIMECOUNT);
  // A wait that already runs is kept, so hearing of the same start again does not set it back to
  // its full length. A DelayStartGame message, in contrast, starts it anew.
  if (matchStart == "1" && !isGameWaiting()) startMatchWait();
}

void GamePhases::matchDelayStartGameToClient(const ServerMessage&) {
  if (engine_.table.matchTableFlag == "1") startMatchWait();
}

void GamePhases::startMatchWait() {
  // The clock may still count the time for players to arrive, begun by awaitMatch("0"). It has to
  // go first, or two times would show and its end would come during the wait.
  stopClock();
  startGameWait(terms::DELAY_BEFORE_MATCH / Countdown::kTick);
}

void GamePhases::showReplayGameWaitTextUI() {
  // Removing comes first even when the text is shown again, so that repeated calls leave one text
  // and a running game leaves none.
  engine_.scene.middle().removeReplayGameWaitTextUI();
  if (!TableRules::isRunning(engine_.table) && isGameWaiting())
    engine_.scene.middle().showReplayGameWaitTextUI(engine_.table, gameWait_.remaining());
}

// dealGameOver() overwrites this entry with empty texts when the player's game ends, so the two
// must keep writing the same record.
void GamePhases::saveWayBack() {
  SaveData::saveGameRoomAndTable(QString::number(engine_.player.gameroomid),
                                 QString::number(engine_.table.tableId), engine_.table.matchTableFlag,
                                 engine_.player.username);
}

// The start of a game, and the roles that the player may know

void GamePhases::gameStartToClient(const ServerMessage&) {
  UserTableEntity& table = engine_.table;
  TableScene& scene = engine_.scene;
  table.gameStart = Const::GAME_START_YES;
  table.gameDayCount = 0;
  scene.loadGameBG(table, table.gameStatus);
  scene.showGameBGByGameStatus(table);
  engine_.motions.playBGMusic();
  // Stopped before the buttons are renewed further down, so that isGameWaiting() is already false
  // for them.
  gameWait_.stop();
  scene.middle().removeReplayGameWaitTextUI();
  // Players are to see their roles. Watchers keep what they have open, but for the last game's results.
  engine_.raise(table.chairId >= 0 ? "ClosePopUpsEvent" : "CloseJieSuanDiaEvent");
  scene.stopAskingForOthers();

  // Marks who was seated when the game began; empty seats have no uid above 0. The way back is
  // later saved and erased only for a player whose own seat has this mark.
  for (OneUserEntity& seat : table.seats)
    if (seat.uid > 0) seat.gamePlayerFlg = 1;
  scene.removeFangZhuSetDiaUI();
  engine_.seats.showButtons();
  engine_.raise("RemoveFangZhuKickBtnEvent");
  engine_.seats.showRoom();
  engine_.seats.showPlates();  // the host's becomes like the others'
  scene.footer().clearChatContentText();
  // Players stay in their channels until they learn their roles.
  table.chairId < 0 ? engine_.chat.joinTeam() : scene.footer().changeChatUIByGroup(table);
  engine_.tellStep("Let the game begin!");
}

void GamePhases::teamShenFenAndChairIdToClient(const ServerMessage& team) {
  UserTableEntity& table = engine_.table;
  table.hasActionFlg = 0;
  table.myGroup = team.number("group");
  table.remainActionCount = team.number("remainCount");
  // One message gives one role to all the chairs it lists. Only the chair of each entry is used,
  // the role comes from the message itself.
  for (const auto& [chair, fields] : TableRules::entriesOf(team.text("teamChairId"))) {
    table.seat(chair).shenFen = team.number("shenFenType");
    engine_.motions.push(chair, KillRenWuConstant::RenWu_MC_Type_Static);
  }
  engine_.seats.showPlates();
  // Has to follow the loop, since the team is known only when the seats have their roles.
  engine_.chat.joinTeam();

  // A negative role means that the player has none to be told of. GameRole::of() also accepts it
  // and returns the row of the unknown role.
  const int role = engine_.mySeat().shenFen;
  if (role >= 0) engine_.tellStep("You are “" + Const::getShenFenNameByType(role) + "”.");
  engine_.nightResults.tellActionsLeft(role, team.text("remainCount"), false);
  const bool takesPart = table.chairId >= 0 && engine_.mySeat().gamePlayerFlg == 1;
  if (table.matchTableFlag != "1" && TableRules::isRunning(table) && takesPart) saveWayBack();
}

// The night

void GamePhases::startPlayNightMCToClient(const ServerMessage& night) {
  UserTableEntity& table = engine_.table;
  table.hasActionFlg = 0;
  table.gameDayCount = night.number("gameDayCount");
  table.gameStatus = Const::GAME_STATUS_PLAY_MC;
  // Stands after the change of status on purpose: with the day's status still set, stopClock()
  // would leave the burn button on the table.
  stopClock();
  engine_.scene.showGameBGByGameStatus(table);
  engine_.motions.playBGMusic();
  engine_.scene.removeAllVotes();

  const GameRole& role = GameRole::of(engine_.mySeat().shenFen);
  const bool acts = TableRules::playsRole(table);
  if (acts) {
    engine_.touches.releaseMouse();  // from now on a tap is for the role
    engine_.motions.pushBanner(zombieBanner(night.number("zombieCount")));
    // Roles with a count banner, such as the doctor, get both banners from
    // specialActionRemainCountMCToClient() and would see the first one twice if it were pushed
    // here. Of the others, a role with a second banner shows that one when skillType is "1", as
    // the dreadwind does.
    if (!*role.countBanner)
      engine_.motions.pushBanner(*role.secondBanner && table.skillType == "1" ? role.secondBanner
                                                                              : role.banner);
  }
  engine_.scene.footer().changeChatUIByGroup(table);
  engine_.tellStep(night.text("gameDayCount") + " night. Werewolves are coming!");
  // Only roles that act as a team have a call. On the second night a werewolf reads “2 night. As
  // “werewolf”, vote on who to kill.” in the channel of his role.
  if (acts && *role.call)
    engine_.scene.footer().addChatContentText(
        role.chat, night.text("gameDayCount") + " night. As “" + role.name + "”, " + role.call);
}

void GamePhases::specialActionRemainCountMCToClient(const ServerMessage& count) {
  if (!TableRules::playsRole(engine_.table)) return;
  const GameRole& role = GameRole::of(engine_.mySeat().shenFen);
  // The role's own banner goes first and its count after it. An empty remainCount leaves the known
  // number as it is; a 0 is stored but gets no count banner.
  if (*role.countBanner) engine_.motions.pushBanner(role.banner);
  if (count.text("remainCount").isEmpty()) return;
  engine_.table.remainActionCount = count.number("remainCount");
  if (count.number("remainCount") > 0) engine_.motions.pushBanner(role.countBanner);
}

// To a player who comes back at night no other message tells the day. Those who act get a clock of their own.
void GamePhases::startNightToClient(const ServerMessage& night) {
  engine_.table.gameStatus = Const::GAME_STATUS_NIGHT;
  // A count of 0 is no day, so the one already known stays.
  if (night.number("gameDayCount") > 0) engine_.table.gameDayCount = night.number("gameDayCount");
  if (!TableRules::takesPart(engine_.table)) startClock(night.number("gameStepTimeCount"));
}

void GamePhases::playerNightActionTimeAndSyncIdToClient(const ServerMessage& turn) {
  UserTableEntity& table = engine_.table;
  table.gameStatus = Const::GAME_STATUS_NIGHT;
  engine_.scene.removeAllVotes();
  // Done before the role is compared, so that players whose turn has passed lose their targets
  // too. Their clock is left alone.
  table.clearAllCanOperateFlg();
  if (turn.text("shenFenTyp") != QString::number(engine_.mySeat().shenFen)) return;
  // Must be stored before seats become targets, because the answer to a tap has to carry the id of
  // this turn.
  engine_.syncIds.actionSynId = turn.text("actionSynId");
  startClock(turn.number("actionTimeCount"));
  if (turn.text("actionSynId") == "-1") return;  // only to watch
  engine_.touches.setTargets();
  engine_.touches.showPyromaniaBurnBtn();
}

void GamePhases::stopNightToClient(const ServerMessage&) {
  // Set before stopClock(), which spares the burn button only during the day's vote.
  engine_.table.gameStatus = Const::GAME_STATUS_STOP_NIGHT;
  stopClock();
  engine_.touches.clearNightMarks();
  engine_.table.clearAllCanOperateFlg();
  engine_.scene.removeAllVotes();
}

// The day

void GamePhases::startSpeakAndVoteToClient(const ServerMessage& day) {
  UserTableEntity& table = engine_.table;
  table.hasActionFlg = 0;
  table.gameDayCount = day.number("gameDayCount");
  table.gameStatus = Const::GAME_STATUS_SPEAK_VOTE;
  engine_.scene.showGameBGByGameStatus(table);
  engine_.motions.playBGMusic();
  table.clearAllYanWuOperateFlg();
  engine_.scene.removeAllYanWuIcon();
  // The icons were all removed just above, so those of the kidnapped are put back from what the
  // seats say.
  for (const OneUserEntity& seat : table.seats)
    if (TableRules::isKidnapped(table, seat, 1)) engine_.scene.showKidnappedIcon(seat.chairId, true);
  engine_.scene.footer().changeChatUIByGroup(table);
  engine_.tellStep(day.text("gameDayCount") + " morning. Vote and eliminate the werewolf!");
  startClock(day.number("gameStepTimeCount"));
  engine_.motions.pushBanner("DayActionMCBGPic");
}

void GamePhases::voteSynIdAndRemianRegretCountToClient(const ServerMessage& turn) {
  UserTableEntity& table = engine_.table;
  // Id and count are taken over before the type is looked at, so an unknown type still renews them
  // but changes no seat.
  engine_.syncIds.actionSynId = turn.text("actionSynId");
  table.remainRegretCount = turn.number("remianRegretCount");
  const bool isVote = turn.text("voteType") == Const::VOTE_TYPE_VOTE,
             isRegret = turn.text("voteType") == Const::VOTE_TYPE_REGRET;
  if (!isVote && !isRegret) return;
  table.hasActionFlg = isRegret;
  // No chair becomes -1, which is then used as a seat number below, so seat() has to accept it.
  // For a regret with chair "4", hasActionFlg becomes 1, seat 4 gets the vote flag and is the only
  // seat handed to setRegretTarget(); for a vote its flag is cleared.
  const int voted = turn.text("voteChairId").isEmpty() ? -1 : turn.number("voteChairId");
  table.seat(voted).currentOperateFlg = isRegret ? QString(Const::RENWU_OPERATE_FLG_TOUPIAO) : QString();
  engine_.scene.ignoreHastyTapsOn(voted);
  // What was stored above also holds for watchers. Targets are given only by day and only to those
  // who play a role.
  if (table.gameStatus != Const::GAME_STATUS_SPEAK_VOTE || !TableRules::playsRole(table)) return;
  isVote ? TableRules::setVoteTargets(table) : TableRules::setRegretTarget(table, voted);
}

void GamePhases::onePlayerVoteResultToClient(const ServerMessage& vote) {
  const int voter = vote.number("myChairId"), chosen = vote.number("choseChairId");
  if (vote.text("voteType") == Const::VOTE_TYPE_VOTE) {
    // The seat remembers one voter, so a later vote for the same chair replaces the earlier one.
    // The number of votes is not counted here but comes with the message, after a regret as well.
    engine_.table.seat(chosen).actionChairId = voter;
    engine_.scene.showVotePlate(voter, chosen);
  } else if (vote.text("voteType") == Const::VOTE_TYPE_REGRET) {
    engine_.scene.removeVotePlate(voter);
  } else {
    return;
  }
  engine_.scene.showTicketCount(chosen, vote.number("ticketCount"));
}

// The end

void GamePhases::gameOverFlagToClient(const ServerMessage&) { engine_.raise("InitJieSuanInfoEvent"); }

// The results tell of the game that the reset forgets.
void GamePhases::gameOverResultToClient(const ServerMessage& result) {
  const UserTableEntity& table = engine_.table;
  const UserEntity& player = engine_.player;
  engine_.raise(SaveJieSuanInfoEvent({.myChairId = table.chairId,
                                      .shenFen = engine_.mySeat().shenFen,
                                      .myGroup = table.myGroup,
                                      .winGroup = result.number("winGroup"),
                                      .overReason = result.text("content"),
                                      .policeGroupPlayerResult = result.text("policeGroupPlayerResult"),
                                      .pingminGroupPlayerResult = result.text("pingminGroupPlayerResult"),
                                      .killerGroupPlayerResult = result.text("killerGroupPlayerResult"),
                                      .zombieGroupPlayerResult = result.text("zombieGroupPlayerResult"),
                                      .matchTableFlag = table.matchTableFlag,
                                      .money = player.money,
                                      .silver = player.silver,
                                      .silverTicket = player.silverTicket,
                                      .goldTicket = player.goldTicket}));
  // The event above had to be filled first: table is a reference, and its role, group and chair
  // would be read after the reset otherwise.
  dealGameOver();
  // Set after the reset in dealGameOver(), which could otherwise undo it.
  engine_.table.gameOverCount = 1;
  isEnding_ = true;
  // A match table is left out because its wait begins with a message or with awaitMatch().
  if (table.matchTableFlag != "1") startGameWait(terms::REST_AFTER_GAME / Countdown::kTick);
  engine_.scene.playGameOverMC();
}

void GamePhases::qiangZhiGameOverToClient(const ServerMessage&) {
  dealGameOver();
  // No end motion plays here, so nothing would call this later.
  showReadyTable();
}

void GamePhases::dealGameOver() {
  UserTableEntity& table = engine_.table;
  engine_.sounds.muteBGSound();
  // Stopped directly and not by stopClock(), since the burn button must go whatever the status is.
  clock_.stop();
  engine_.scene.middle().removeTimeUI();
  engine_.scene.middle().showPyromaniaBurnBtn(false);
  // Asked before initGameInfo(), as it is about the game that the reset forgets. A watcher, or a
  // player who sat down during the game, keeps his saved entry.
  if (TableRules::isRunning(table) && table.chairId >= 0 && engine_.mySeat().gamePlayerFlg == 1)
    SaveData::saveGameRoomAndTable("", "", "");
  table.initGameInfo();
  engine_.seats.showRoom();
  engine_.scene.removeAllVotes();
  engine_.deaths.closeLastWords();
  engine_.scene.removeAllYiYanPop();
  engine_.scene.takeBack(Characters::Player_ExitGame_REDUCE_SCORE_WARNING);
  engine_.tellStep("Game Over");
}

void GamePhases::showReadyTable() {
  // The end motion can outlast the rest, and a new game may run by now. Its role counts must not
  // be set to zero.
  if (!TableRules::isRunning(engine_.table)) engine_.scene.setShenFenRemainCount(0, 0, 0, 0);
  engine_.chat.joinTeam();
  engine_.scene.footer().removeGroupMsgCountUI();
  engine_.scene.showGameBGByGameStatus(engine_.table);
  engine_.seats.showPlates();
  engine_.seats.showButtons();
  engine_.touches.showTask();
}

void GamePhases::jobMissionInfoToClient(const ServerMessage& missions) {
  // The flag is stored first and then read back for the event, so that listeners and table agree
  // on it.
  engine_.table.setMatchTableFlag(missions.text("isMathTableFlg"));
  engine_.raise(JobMissionInfoEvent({.jobInfo = missions.text("jobInfo"),
                                     .allCompleteJobMission = missions.text("allCompleteJobMission"),
                                     .totalContribution = missions.text("totalContribution"),
                                     .score = missions.text("score"),
                                     .silver = missions.text("silver"),
                                     .matchTableFlag = engine_.table.matchTableFlag}));
}

void GamePhases::gameOverUserInfoInCompetitionToClient(const ServerMessage& balances) {
  // The balances are renewed before the event, so a listener that reads the player finds the new
  // sums.
  engine_.player.updateMoneyOrSilver(balances.text("iMoney"), balances.text("iSilver"));
  engine_.raise(MatchAchievementCompleteEvent(
      {.completeCompetitionAchievement = balances.text("completeCompetitionAchievement")}));
}
