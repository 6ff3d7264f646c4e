#pragma once
// The sounds and the music of the game. Nothing is recorded: recipes make all of it from tones and noise.
#include <QByteArray>
#include <QStringList>

// A whole sound file (WAV), always the same for a name; empty for a name that nobody has.
QByteArray drawSound(const QString& name);

QStringList effectNames();  // the short sounds, which the application carries
QStringList musicNames();   // the tracks, which the content server has
