#pragma once
// What the answers about clans have in common. Requests that carry no password name the player by his uid, so
// each looks up what he may do.
#include "server/Answers.h"
#include "server/Clans.h"

inline const char *const kNoClan = "This clan no longer exists.", *const kNoClanYet = "You have no clan.",
                         *const kForLeaders = "Only the Clan Leader decides on that.";

WebAnswer clanAnswer(int flag, const QString& message, const QString& more = {});
QString clanProfile(World& world, const Clan& clan);

// Why a clan cannot be called that; "" when it can.
QString clanNameTrouble(World& world, const QString& name);
QString clanTagTrouble(World& world, const QString& tag);
