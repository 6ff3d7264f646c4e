#pragma once
// The feats that each role can achieve in a game, with their shares of contribution. The game server tells by
// their ids which ones were achieved.
#include <QString>
#include <span>
#include <vector>

// A role's list begins with an entry that only tells the role; missions follow.
struct ContributeInfo {
  int id = 0;
  const char* count = "";  // the share, as it is shown
  const char* name = "";
  bool flag = false;  // the name takes two lines
  int flg = -1;       // the role, in the entry that begins its list
};

// A row of the list that a player reads after a game.
struct ContributeRow {
  const ContributeInfo* info = nullptr;  // none: a blank row
  bool isComplete = false;
};

struct KillGameContributeConstant {
  static std::span<const ContributeInfo> getArrByType(const QString& type);  // a role's number, "0" to "14"
  // The missions of these roles and which of them were achieved, both as the server names them: "0,9".
  static std::vector<ContributeRow> getRows(const QString& jobInfo, const QString& allCompleteJobMission);
};
