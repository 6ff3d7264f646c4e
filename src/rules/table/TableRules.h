#pragma once
// What the rules of the game allow, as far as the player's side must know them. Everything follows from the
// table's record; nothing here changes a screen or asks a server.
#include "rules/entity/UserTableEntity.h"

struct TableButtons;

namespace TableRules {

// What a server says of some chairs: "<chair>" or "<chair>_<...>_<...>", joined by a sign. Entries without a
// chair are left out.
struct ChairEntry {
  int chair;
  QStringList fields;  // from the chair on
};
QList<ChairEntry> entriesOf(const QString& list, char sign = ',');
int chairOf(const QString& entry);  // -1, which is nobody's, where there is no number

bool isRunning(const UserTableEntity& table);
bool isHost(const UserTableEntity& table);     // the player sits on the host's chair
bool takesPart(const OneUserEntity& seat);     // somebody who plays in the running game and lives
bool takesPart(const UserTableEntity& table);  // the same of the player
bool playsRole(const UserTableEntity& table);  // and knows which one he has
bool isPhaseAtNight(const UserTableEntity& table);
// A kidnapping holds its victim for one night and marks him until the next one ends.
bool isKidnapped(const UserTableEntity& table, const OneUserEntity& seat, int daysAgo);

// The two countdowns forbid some: the wait for the next game, and the wait of a match for its players.
TableButtons buttons(const UserTableEntity& table, bool isGameWaiting, bool isClockRunning);

// What a touch on each seat does now, into `canOperateFlg` of the seats.
void setNightTargets(UserTableEntity& table);
void setVoteTargets(UserTableEntity& table);
void setRegretTarget(UserTableEntity& table, int votedChair);
QString actionAt(const UserTableEntity& table, int chair);          // "" where it does nothing
QString task(const UserTableEntity& table, bool isClockRunning);    // asks the player to choose, while he may
QString awaited(const UserTableEntity& table, bool isGameWaiting);  // by who sits without playing
bool canBurn(const UserTableEntity& table);                         // the arsonist, whoever is marked

// Chat channels: that of the player's team, and whether he may write to one now.
int teamChannel(const UserTableEntity& table);
bool maySpeak(const UserTableEntity& table, int channel);

// A pig or a dung does not move like a person.
bool isHeldBack(const OneUserEntity& seat, int motion);

// What becomes of a new motion in the queue of a seat.
enum class MotionTurn { Dropped, Waits, ReplacesTheLast, PlaysNow };
MotionTurn turnOf(const OneUserEntity& seat, int motion, bool isGameRunning);

}  // namespace TableRules
