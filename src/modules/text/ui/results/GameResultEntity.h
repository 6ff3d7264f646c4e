#pragma once
// What a game came to: who won and why, and how each player fared. Both views of the results read it.
#include <array>
#include <vector>

#include "rules/event/Events.h"

struct PlayerResult {
  explicit PlayerResult(const QString& row);

  int chairId = -1;
  bool isOffline = false, isDead = false;
  int shenFen = -1;       // at the end; -1: none
  int startShenFen = -1;  // -1: the same
  QString nickname, score;
  bool isVip = false, hasLover = false, hasPet = false;
};

struct GameResultEntity {
  GameResultEntity() = default;
  explicit GameResultEntity(const SaveJieSuanInfoFields& result);

  int myChairId = -1, shenFen = -1, myGroup = -1, winGroup = -1;
  int overReason = 0;
  bool isMatch = false;  // the others have no names then, and nobody has points
  std::array<std::vector<PlayerResult>, 4> camps;

  bool hasWon(int group) const;  // hunters and civilians win together
  bool isWatcher() const { return myGroup < 0; }
  const PlayerResult* own() const;     // where the player's camp tells of him; none for a watcher
  std::vector<int> campOrder() const;  // from top to bottom
};
