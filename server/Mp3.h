#pragma once
// The music as it travels.
#include <QByteArray>

QByteArray mp3(const QByteArray& wav);  // of a stereo WAV file with 16 bits a sample, as drawSound makes them
