#pragma once
// The course of a game: its start, nights, days with their votes, and its end. Only the server moves it on;
// here the player sees how much time is left.
#include "platform/core/Event.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/table/Countdown.h"

class GameLogicEngine;

class GamePhases : public Notifier {
 public:
  explicit GamePhases(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);
  void stop();

  bool isClockRunning() const { return clock_.isRunning(); }
  bool isGameWaiting() const { return gameWait_.isRunning(); }  // the host cannot start another one yet
  // For players: time to leave the table, or to play on. Never for a host who starts the game himself.
  bool isNextNear() const;
  bool isEnding() const { return isEnding_; }  // "Game over" stands there; the results follow
  void stopClock();
  void awaitMatch(const QString& matchStart);  // "0": for its players, "1": for its start

  // Once the results are closed, what is left of the wait for the next game shows.
  void showReplayGameWaitTextUI();
  void saveWayBack();  // for a player whose application ends at this table

 private:
  void gameStartToClient(const ServerMessage& message);
  void teamShenFenAndChairIdToClient(const ServerMessage& team);
  void startPlayNightMCToClient(const ServerMessage& night);
  void specialActionRemainCountMCToClient(const ServerMessage& count);
  void startNightToClient(const ServerMessage& night);
  void playerNightActionTimeAndSyncIdToClient(const ServerMessage& turn);
  void stopNightToClient(const ServerMessage& message);
  void startSpeakAndVoteToClient(const ServerMessage& day);
  void voteSynIdAndRemianRegretCountToClient(const ServerMessage& turn);
  void onePlayerVoteResultToClient(const ServerMessage& vote);

  void gameOverFlagToClient(const ServerMessage& message);
  void gameOverResultToClient(const ServerMessage& result);
  void qiangZhiGameOverToClient(const ServerMessage& message);
  void jobMissionInfoToClient(const ServerMessage& missions);
  void gameOverUserInfoInCompetitionToClient(const ServerMessage& balances);
  void matchDelayStartGameToClient(const ServerMessage& message);

  void startClock(int milliseconds);
  void tickClock();
  void startGameWait(int ticks);
  void nextIsNear();
  void startMatchWait();
  void dealGameOver();
  void showReadyTable();

  GameLogicEngine& engine_;
  Timer clock_{[this] { tickClock(); }};
  qint64 clockEnd_ = 0;
  bool isEnding_ = false;
  Countdown gameWait_;
  Timer nearing_{[this] { nextIsNear(); }};  // the last seconds of that
};
