#pragma once
// What is said, by people and by the house's players alike.
#include "server/GameTable.h"

// To everybody on the speaker's channel while a game runs: werewolves and hunters have one each; the dead and
// the watchers share one. The others have none.
void sayToSide(const GameTable& table, const Player& speaker, const QString& text);
// What a player of the house says to that: nothing that was said at this table a short while ago.
QString remark(GameTable& table, const Topic& topic);
// And through loudspeakers: nothing twice within an hour, then rather "".
QString newCall(World& world);
void sayToVips(const World& world, const Player& speaker, const QString& text);
void callThroughLoudspeaker(GameServer& server, const Player& speaker, const QString& text);
