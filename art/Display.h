#pragma once
// Where things and people are put on show: the light behind goods, labels that hang from a rail, a small
// stage, and the board with the quests.
#include "art/Brushes.h"

void paintGoodsLight(QPainter& painter, QPointF center, double radius);
void paintTag(QPainter& painter, const QRectF& box, const Tone& tone);
void paintStage(QPainter& painter, const QRectF& box);  // in a beam from above; who stands on it comes later
// A band for hints, a well for the list of quests, and a sheet for the one picked, with room for buttons
// below. The glyph lies faint behind the text.
void paintQuestBoard(QPainter& painter, const QSizeF& size, const QString& glyph);
