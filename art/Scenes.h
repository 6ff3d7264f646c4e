#pragma once
#include <QPainter>

// The village in full pictures: "village", "hills", "sky" and so on, by day or by night. Answers false for an
// unknown name.
bool paintScene(QPainter& painter, const QSizeF& size, QStringView name);
