#pragma once
#include <QPainter>

// The lucky wheel, its middle in the middle of the picture. Its cells, what stands on them and the light on
// the chosen one are pictures of their own, so that the light can run between them.
void paintWheel(QPainter& painter, const QSizeF& size, int cells);
// A sign for each cell, clockwise from the top, and below some of them a word. All stand upright.
void paintWheelSigns(QPainter& painter, const QSizeF& size, const QStringList& signs,
                     const QStringList& words);
void paintWheelLight(QPainter& painter, const QSizeF& size, int cells);  // on the cell at the top
