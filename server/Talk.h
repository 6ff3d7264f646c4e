#pragma once
// What is said, by people and by the house's players alike.
#include "server/GameTable.h"

// To everybody on the speaker's channel while a game runs: werewolves and hunters have one each; the dead and
// the watchers share one. The others have none.
void sayToSide(const GameTable& table, const Player& speaker, const QString& text);
// What a player of the house says to that.
QString remark(GameTable& table, const Topic& topic);
// The sentence of one of these rows of carried/rows/talk.tsv: one that is new, or was said a long time ago.
QString freshOne(QList<QStringList> rows, QList<QStringList>& said);
void sayToVips(const World& world, const Player& speaker, const QString& text);
