#pragma once
// The icons of the theme, by name: warning, heart, wolf, lantern ... Each is a few coloured shapes on a dark
// outline, so that it reads on any ground.
#include <QPainter>

struct Tone;

bool hasGlyph(const QString& name);
QStringList glyphNames();
void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, double opacity = 1);
// On a surface of that tone: on gold, golden shapes are cream.
void paintGlyphOn(QPainter& painter, const Tone& ground, const QString& name, const QRectF& box,
                  double opacity = 1);
