/*
 * Turns a name into a finished WAV in four steps: chance is seeded from the name, the matching
 * recipe draws its samples, level brings them to the common loudness, and file packs them as
 * 16-bit numbers. The seed has to be set before the recipe runs, because its noise comes from that
 * sequence. Effects become one channel with a softened end; tunes keep two and get no fade, so
 * that their loop still joins.
 */
#include "art/sounds/Sounds.h"

#include <QtEndian>
#include <algorithm>
#include <cmath>

#include "art/sounds/Recipes.h"

namespace {
constexpr double kEffectLoudness = 0.13, kMusicLoudness = 0.06;  // of the loudest half second
constexpr double kHighestPeak = 0.7;                             // several seats sound at once

using Channels = std::vector<std::vector<float>>;

// How loud the loudest half second feels: ears hardly hear the lowest tones and are keenest for high ones.
double loudness(const Channels& channels) {
  std::vector<double> power(channels[0].size());
  for (const std::vector<float>& channel : channels) {
    double lowest = 0, low = 0;  // up to about 150 and 1500 hertz
    for (size_t i = 0; i < channel.size(); ++i) {
      lowest += 0.03 * (channel[i] - lowest);
      low += 0.26 * (channel[i] - low);
      // Treble counts up to 1.6 times, the middle about once and the deepest tones hardly; the
      // channels are averaged.
      power[i] += std::pow(channel[i] - lowest + 0.6 * (channel[i] - low), 2) / double(channels.size());
    }
  }
  const size_t window = std::min<size_t>(power.size(), kSampleRate / 2);
  double sum = 0, most = 0;
  for (size_t i = 0; i < power.size(); ++i) {
    // A running sum: the newest sample enters and the one half a second older leaves. A sound
    // shorter than that is averaged over its own length.
    sum += power[i] - (i >= window ? power[i - window] : 0);
    most = std::max(most, sum);
  }
  return std::sqrt(most / double(window));
}

// Brings all sounds to one loudness. Rare peaks above the highest are bent down instead of cut off.
void level(Channels& channels, double target) {
  // The floor keeps silence from dividing by zero.
  const double gain = target / std::max(loudness(channels), 1e-6);
  for (std::vector<float>& channel : channels) {
    for (float& sample : channel) {
      const double loud = std::abs(gain * sample), knee = 0.6 * kHighestPeak, rest = kHighestPeak - knee;
      // Bending starts at 0.42 and nears 0.7: a scaled sample of 0.7 becomes 0.42 + 0.28 *
      // tanh(1), about 0.63. This also keeps the numbers in file within 16 bits.
      const double bent = loud < knee ? loud : knee + rest * std::tanh((loud - knee) / rest);
      sample = float(std::copysign(bent, sample));
    }
  }
}

QByteArray file(const Channels& channels) {
  const auto count = quint16(channels.size());
  const quint32 bytes = quint32(channels[0].size() * count * 2);
  QByteArray wav;
  wav.reserve(bytes + 44);
  // The type of the argument decides how many bytes are written, hence the casts below.
  const auto number = [&wav](auto value) {
    value = qToLittleEndian(value);
    wav.append(reinterpret_cast<const char*>(&value), sizeof(value));
  };
  wav += "RIFF";
  number(bytes + 36);
  wav += "WAVEfmt ";
  number(quint32(16));
  number(quint16(1));
  number(count);
  number(quint32(kSampleRate));
  number(quint32(kSampleRate * count * 2));
  number(quint16(count * 2));
  number(quint16(16));
  wav += "data";
  number(bytes);
  for (size_t i = 0; i < channels[0].size(); ++i) {
    for (const std::vector<float>& channel : channels) number(qint16(std::lround(32767 * channel[i])));
  }
  return wav;
}
}  // namespace

QByteArray drawSound(const QString& name) {
  unsigned seed = 2166136261;  // qHash would differ from machine to machine
  for (const QChar letter : name) seed = (seed ^ letter.unicode()) * 16777619;
  restartChance(seed);
  for (const Effect& effect : effects()) {
    if (name != effect.name) continue;
    Take take(effect.milliseconds / 1000.0);
    const size_t length = take.samples.size();
    effect.draw(take);
    // A recipe may have lengthened the take. Cutting comes before the fade, so that the fade lies
    // at the real end.
    take.samples.resize(length);
    Channels channels{take.low(11000).endSoftly().samples};
    level(channels, kEffectLoudness * effect.loudness);
    return file(channels);
  }
  for (const Tune& tune : tunes()) {
    if (name != tune.name) continue;
    Track track = tune.draw();
    Channels channels{std::move(track.left), std::move(track.right)};
    level(channels, kMusicLoudness);
    return file(channels);
  }
  return {};
}

QStringList effectNames() {
  QStringList names;
  for (const Effect& effect : effects()) names += effect.name;
  return names;
}

QStringList musicNames() {
  QStringList names;
  for (const Tune& tune : tunes()) names += tune.name;
  return names;
}
