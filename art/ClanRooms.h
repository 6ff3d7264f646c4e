#pragma once
#include <QPainter>

// Where the clans are at home, 720 units wide: a rest room with a fire, and the chamber of their leaders with
// a long table, which is drawn apart since somebody sits behind it.
void paintRestRoom(QPainter& painter, const QSizeF& size);
void paintCouncilRoom(QPainter& painter, const QSizeF& size);
void paintCouncilTable(QPainter& painter, const QSizeF& size);
