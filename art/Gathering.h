#pragma once
#include <QPainter>

// The village behind the list of servers, with people who wait there.
void paintArrival(QPainter& painter, const QSizeF& size);
// The village that grows out of the ground of the friends' screens, with three who laugh.
void paintFriends(QPainter& painter, const QSizeF& size);
// The houses at the foot of a player's card, which rise out of it.
void paintHouseRow(QPainter& painter, const QSizeF& size);
