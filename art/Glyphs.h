#pragma once
// The icons of the theme, by name: warning, heart, wolf, lantern ... Each is a few coloured shapes on a dark
// outline, so that it reads on any ground.
#include <QPainter>

bool hasGlyph(const QString& name);
QStringList glyphNames();
void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, double opacity = 1);
