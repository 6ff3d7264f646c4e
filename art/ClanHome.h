#pragma once
// The clans' home: a village on a ball, the buildings that are doors to its rooms, and the stage of the day's
// star.
#include <QPainter>

void paintClanVillage(QPainter& painter, const QSizeF& size);
// A building over a sign with its name. A pressed one is lit.
void paintDoor(QPainter& painter, const QSizeF& size, const QString& glyph, const QString& name,
               bool isPressed);
// Rays behind a stage on which somebody will stand, below a ribbon with the words.
void paintHonour(QPainter& painter, const QSizeF& size, const QString& glyph, const QString& words);
