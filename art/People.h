#pragma once
// People and pets of the village on pictures of the theme. They are the figures of the game, standing still.
#include <QPainter>

// Somebody who wears this, as high as the box and with his feet on its lower edge, as a frame of a motion
// shows him. On stretched stages he keeps his proportions.
void paintSomebody(QPainter& painter, const QString& wear, const QRectF& box, int motion = 1, int frame = 1);
QString neighbourInRole(int role);  // what he wears
