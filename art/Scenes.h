#pragma once
#include <QPainter>

// The village in full pictures: "village", "lobby", "camp" and so on. Answers false for an unknown name.
bool paintScene(QPainter& painter, const QSizeF& size, QStringView name);
