#pragma once
// People and pets of the village on pictures of the theme. They are the figures of the game, standing still,
// and keep their proportions on stretched stages.
#include <QPainter>

// Somebody who wears this, as a frame of a motion shows him. At scale 1 he is 111 units high.
void paintSomebody(QPainter& painter, const QString& wear, QPointF feet, double scale, int motion = 1,
                   int frame = 1);
void paintSomebody(QPainter& painter, const QString& wear, const QRectF& box, int motion = 1, int frame = 1);
void paintPet(QPainter& painter, int pet, QPointF feet, double scale);

QString neighbourInRole(int role);  // what he wears
QString guestLook(int number);      // the same of six others in their best clothes
