#pragma once
// The clans: who belongs to them, what they own, and where in them their members are. Everybody's tag is that
// of his clan (`Player::clan`), so the house's players at the tables belong to some too.
#include <map>

#include "server/GameServer.h"
#include "terms/Terms.h"

struct ClanMember {
  enum Position { Plain = 1, Elder, Leader };
  int position = Plain;
  int charm = 0;               // earned in the clan
  int diamonds = 0, gold = 0;  // given to it
  QString lastDonation;
  int minutesAway = 0;  // since a player of the house was here; 0: is here
};

struct ClanExpense {
  QString purpose, time;
  int diamonds = 0, gold = 0;
};

struct Clan {
  enum Answer { AtOnce, Later, Never, ByItsLeaders };  // to who would like to join

  int leader() const;
  int room() const { return terms::FAMILY_GRADES[grade].members; }  // for members
  int strength() const;
  bool hasApplication(int uid) const;

  int id = 0;
  QString name, tag, created;
  QString notice, introduction, recruiting;
  int lowScore = 0, grade = 1, recruitLevel = 0;
  int diamonds = 0, gold = 0;
  Answer answer = ByItsLeaders;
  std::map<int, ClanMember> members;                  // by uid
  std::vector<std::pair<int, QString>> applications;  // uid and words, the oldest first
  std::vector<ClanExpense> expenses;                  // the newest first
  int daysToFound = 0;  // 0 for a clan that stands; until then its members are its founders
  bool findsFounders = true;
};

QString clanTime(int daysAgo = 0);

enum ClanPlace { Outside, ClanLobby, RestRoom, LeaderRoom, ClanBank };

std::map<int, Clan>& allClans(World& world);  // by id, also those in founding
Clan* clanOf(World& world, int uid);          // none while it is being founded
Clan* foundingOf(World& world, int uid);
Clan* clanOfId(World& world, int id);
std::vector<const Clan*> clanRanking(World& world);  // the strongest first
int clanRank(World& world, const Clan& clan);        // counted from 1

Clan& newClan(World& world, const QString& name, const QString& tag,
              int age = 0);  // without members; in days
ClanMember& enterClan(World& world, Clan& clan, int uid, int position = ClanMember::Plain);
void foundClan(World& world, int leader, const QString& name, const QString& tag, const QString& recruiting,
               const QString& introduction);
void completeClan(World& world, Clan& clan);  // with the founders that it has

void joinClan(World& world, Clan& clan, int uid);
void leaveClan(World& world, int uid);
void applyToClan(World& world, Clan& clan, int uid, const QString& words);
bool withdrawFromClans(World& world, int uid);  // false when he has applied nowhere
void setClanTag(World& world, Clan& clan, const QString& tag);
// Takes it from the clan's funds, or nothing and answers false when they are short.
bool spendOfClan(Clan& clan, const QString& purpose, int diamonds, int gold);

ClanPlace placeInClan(World& world, int uid);
// Everybody of this clan who is in this place, or in any.
QList<Visitor*> visitorsInClan(World& world, const Clan& clan, ClanPlace place = Outside);
void moveInClan(Visitor& visitor, Clan& clan, ClanPlace place);
void leaveLeaderRoom(World& world, Clan& clan, int uid);  // for the lobby, if he is there
void tellClanCounts(World& world, const Clan& clan);      // how many are behind each door
void disconnectedFromClan(Visitor& visitor);
// Players tell the servers what has become of them, and once what they have decided on another player.
void decideOn(World& world, int uid, int other);
bool mayTellOf(const Visitor& visitor, int uid);
// The member's screens catch up with what happened to him.
void renewCommonConnection(World& world, int uid);
void sayInClan(World& world, const Clan& clan, const QString& notice);  // in its chat, by nobody
