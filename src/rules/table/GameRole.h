#pragma once
// What a role is to those who play: its looks at the table, whom it chooses at night, what becomes of them
// and the words about it. One row a role. What no other role does stands where it happens, as the arsonist's
// fire in TableRules.
#include "rules/util/KillGameConst.h"

struct UserTableEntity;

struct GameRole {
  // An unknown role has no name and does nothing.
  static const GameRole& of(int role);               // KillGameConst::ShenFen_Type_...
  static const GameRole& of(const QString& action);  // the one that acts so
  static bool isCountBanner(const QString& banner);

  const char* name = "";

  // Its seat's plate has the colour of the side. The sign names its card, too.
  const char *color = "Black", *sign = "";
  int chat = KillGameConst::CHAT_UI_TYPE_PINGMIN;  // the channel of its players

  // What a touch on a seat does at night, KillGameConst::RENWU_OPERATE_FLG_..., what the player reads as long
  // as he may choose one, and the message that tells it. The dreadwind has two skills.
  QLatin1String action, secondAction;
  const char *task = "", *secondTask = "";
  QString (*message)(const UserTableEntity& table, int uid, int chair, const QString& syncId) = nullptr;
  QString actionWith(const QString& skillType) const;
  QString taskOf(const QString& chosenAction) const;

  enum Targets { Others, Everybody, OtherRoles };  // Everybody: the player himself, too
  Targets targets = Others;
  bool choosesAnew = false;       // never the same seat twice in a night
  bool needsActionsLeft = false;  // to have targets; other roles hear of their last action from the server

  // The marks that the player sees on the seats that he has chosen, and what remains when the night ends:
  // also the record of who was chosen, the marks alone, or nothing.
  enum Marks { NoMarks, OneMark, ManyMarks };
  Marks marks = NoMarks;
  enum NightEnd { ClearsAll, KeepsMarks, KeepsAll };
  NightEnd nightEnd = ClearsAll;

  // The pictures of the banners that open its night. Some roles read how often they can act.
  const char *banner = "", *secondBanner = "", *countBanner = "";
  const char *actionsLeft = "", *lastAction = "";

  // What a team reads as its night begins, and when one of it has voted
  const char *call = "", *vote = "";

  // What becomes of a seat that it has chosen: the motion, and what tells that the agent has prevented it.
  int hit = 0, preventedHit = 0;
  const char* prevented = "";
};
