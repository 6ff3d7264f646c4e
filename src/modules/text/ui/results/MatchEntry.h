#pragma once
// The way into the next match: which tickets the player enters with, and what those that he lacks cost him.
// Without the competition's achievement only special tickets count.
#include <QString>

class UserEntity;

struct MatchEntry {
  MatchEntry(const UserEntity& player, bool hasAchievement, int needTicket);

  enum class Ticket { None, Normal, Special };
  Ticket ticket = Ticket::None;  // none: the player can neither use nor buy enough
  int needTicket;
  qint64 missing = 0;  // to be bought, for `price` gold or diamonds
  double price = 0;

  QString optFlg() const { return missing > 0 ? "1" : "0"; }
  QString question() const;
  // Whether a boost can be paid besides, by its number: the tickets come first.
  bool leavesEnoughFor(const UserEntity& player, const QString& competitionAddScoreNum) const;
};
