#pragma once
// The icons of the theme, by name: warning, heart, wolf, lantern ... Each is a few coloured shapes on a dark
// outline, so that it reads on any ground.
#include <QPainter>

bool hasGlyph(QStringView name);
QStringList glyphNames();
void paintGlyph(QPainter& painter, QStringView name, const QRectF& box, double opacity = 1);
