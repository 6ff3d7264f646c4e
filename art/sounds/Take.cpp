/*
 * Makes and shapes sound as plain vectors of samples. Free functions such as tone and struck
 * create a Take; its methods change it in place and return it, so that steps can be chained and
 * run in the order written. Curves steer pitch and gain and are asked once every 16 samples.
 * Noise, strings and voices draw from one chance sequence per thread, so a seed repeats a sound
 * only if the draws come in the same order.
 */
#include "art/sounds/Take.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {
constexpr double kPi = std::numbers::pi;
constexpr size_t kStep = 16;  // samples between two looks at a curve

thread_local unsigned chanceState = 1;

// Rounds off the jumps of a saw or a square, which would sound harsh.
double rounding(double phase, double step) {
  // Spreads a jump over the sample before it and the one after. With a step of 0.01 and a phase of
  // 0.005 it gives -0.25, which lifts the saw from -0.99 to -0.74.
  if (phase < step) {
    const double x = phase / step;
    return x + x - x * x - 1;
  }
  if (phase > 1 - step) {
    const double x = (phase - 1) / step;
    return x * x + x + x + 1;
  }
  return 0;
}

double shapeAt(Shape shape, double phase, double step) {
  switch (shape) {
    case Shape::Sine: return std::sin(2 * kPi * phase);
    case Shape::Triangle: return 4 * std::abs(phase - 0.5) - 1;
    case Shape::Saw: return 2 * phase - 1 - rounding(phase, step);
    case Shape::Square:
      return (phase < 0.5 ? 1 : -1) + rounding(phase, step) - rounding(std::fmod(phase + 0.5, 1), step);
  }
  return 0;
}

// A filter with a corner pitch that may move, in the three kinds at once.
struct Filter {
  struct Outputs {
    double low, band, high;
  };
  void tune(double pitch, double sharpness) {
    // The limits are 16 and 15680 hertz; the tangent would run off to infinity at half the sample
    // rate.
    const double g = std::tan(kPi * std::clamp(pitch / kSampleRate, 0.0005, 0.49));
    damping = 1 / sharpness;
    a1 = 1 / (1 + g * (g + damping));
    a2 = g * a1;
    a3 = g * a2;
  }
  Outputs operator()(double in) {
    const double v3 = in - s2;
    const double v1 = a1 * s1 + a2 * v3;
    const double v2 = s2 + a2 * s1 + a3 * v3;
    // s1 and s2 are the memory of the filter. tune leaves them alone, so the corner can move in
    // mid-sound.
    s1 = 2 * v1 - s1;
    s2 = 2 * v2 - s2;
    // The three outputs add up to the input. Scaling the band by damping keeps the corner pitch at
    // its own loudness, however sharp the filter.
    return {v2, damping * v1, in - damping * v1 - v2};
  }
  double damping = 1, a1 = 0, a2 = 0, a3 = 0, s1 = 0, s2 = 0;
};

void filter(Take& take, const Curve& pitch, double sharpness, double Filter::Outputs::*kind) {
  Filter filter;
  for (size_t i = 0; i < take.samples.size(); ++i) {
    if (i % kStep == 0) filter.tune(pitch(double(i) / kSampleRate), sharpness);
    take.samples[i] = float(filter(take.samples[i]).*kind);
  }
}
}  // namespace

// Zero would stay zero through the shifts in chance, so the lowest bit is set; seeds 2 and 3 thus
// give the same sequence.
void restartChance(unsigned seed) { chanceState = seed | 1; }
double chance(double from, double to) {
  chanceState ^= chanceState << 13;
  chanceState ^= chanceState >> 17;
  chanceState ^= chanceState << 5;
  return from + (to - from) * (chanceState >> 8) / double(1 << 24);
}

Curve::Curve(std::initializer_list<std::pair<double, double>> points)
    : at_([points = std::vector(points)](double time) {
        const auto next =
            std::find_if(points.begin(), points.end(), [=](auto& point) { return point.first > time; });
        // The first value holds before its point, the last one after. There must be at least one
        // point, in order of time; two at the same time make a jump.
        if (next == points.begin()) return next->second;
        const auto last = next - 1;
        if (next == points.end()) return last->second;
        return std::lerp(last->second, next->second, (time - last->first) / (next->first - last->first));
      }) {}

Curve glide(double from, double to, double seconds) {
  // Equal times multiply by equal factors: from 100 to 400 in 2 seconds passes 200 after 1. Both
  // ends must share a sign and not be zero.
  return [=, rate = std::log(to / from) / seconds](double time) { return from * std::exp(rate * time); };
}
Curve fade(double seconds) { return glide(1, 0.001, seconds); }
Curve vibrato(Curve pitch, double rate, double depth) {
  return [=](double time) { return pitch(time) * (1 + depth * std::sin(2 * kPi * rate * time)); };
}

Take& Take::add(double at, const Take& part, double gain) {
  const size_t start = size_t(at * kSampleRate);
  // One second laid over another from 0.5 on makes 1.5 seconds; the new room starts as silence.
  samples.resize(std::max(samples.size(), start + part.samples.size()));
  for (size_t i = 0; i < part.samples.size(); ++i) samples[start + i] += float(gain * part.samples[i]);
  return *this;
}

Take& Take::times(const Curve& gain) {
  double next = gain(0);
  for (size_t start = 0; start < samples.size(); start += kStep) {
    const double now = next;
    next = gain(double(start + kStep) / kSampleRate);
    for (size_t i = 0; i < kStep && start + i < samples.size(); ++i)
      samples[start + i] *= float(now + (next - now) * double(i) / kStep);
  }
  return *this;
}

Take& Take::low(const Curve& pitch, double sharpness) {
  filter(*this, pitch, sharpness, &Filter::Outputs::low);
  return *this;
}
Take& Take::band(const Curve& pitch, double sharpness) {
  filter(*this, pitch, sharpness, &Filter::Outputs::band);
  return *this;
}
Take& Take::high(const Curve& pitch, double sharpness) {
  filter(*this, pitch, sharpness, &Filter::Outputs::high);
  return *this;
}

Take& Take::drive(double amount) {
  for (float& sample : samples) sample = float(std::tanh(amount * sample));
  return *this;
}

Take& Take::room(double seconds, double share) {
  std::vector<float> left, right;
  reverberate(samples, seconds, left, right);
  // The echoes get no extra time: what rings past the end of the take is lost, so a recipe has to
  // leave silence there first.
  for (size_t i = 0; i < samples.size(); ++i) samples[i] += float(share * (left[i] + right[i]) / 2);
  return *this;
}

Take& Take::endSoftly(double seconds) {
  const double end = this->seconds();
  // With the default, the gain is still 0.5 at 0.01 seconds before the end. A take shorter than
  // the fade starts below full gain.
  return times([=](double time) { return std::clamp((end - time) / seconds, 0.0, 1.0); });
}

Take tone(Shape shape, double seconds, const Curve& pitch) {
  Take take(seconds);
  double phase = 0, step = 0;
  for (size_t i = 0; i < take.samples.size(); ++i) {
    if (i % kStep == 0) step = pitch(double(i) / kSampleRate) / kSampleRate;
    take.samples[i] = float(shapeAt(shape, phase, step));
    // Adding up steps keeps the wave unbroken while the pitch moves. At most one turn is taken
    // off, so the pitch must stay below the sample rate.
    phase += step;
    if (phase >= 1) phase -= 1;
  }
  return take;
}

Take noise(double seconds) {
  Take take(seconds);
  for (float& sample : take.samples) sample = float(chance(-1, 1));
  return take;
}

Take struck(double pitch, std::initializer_list<Mode> modes) {
  const Mode& longest =
      *std::max_element(modes.begin(), modes.end(), [](auto& a, auto& b) { return a.seconds < b.seconds; });
  Take take(longest.seconds);
  for (const Mode& mode : modes) {
    const double angle = 2 * kPi * pitch * mode.pitch / kSampleRate;
    // At 16000 hertz or more it would fold back as a wrong, lower tone. A mode left out still
    // counts for the length.
    if (angle >= kPi) continue;
    // A turning pointer that shrinks: its height is the sound.
    const double shrink = std::pow(0.001, 1 / (mode.seconds * kSampleRate));
    // One turn per sample replaces a sine and a power. shrink leaves a thousandth after the mode's
    // own time, and y starts at 0, so there is no click.
    const double c = shrink * std::cos(angle), s = shrink * std::sin(angle);
    double x = mode.gain, y = 0;
    for (size_t i = 0; i < size_t(mode.seconds * kSampleRate) && i < take.samples.size(); ++i) {
      take.samples[i] += float(y);
      const double turned = c * x - s * y;
      y = s * x + c * y;
      x = turned;
    }
  }
  return take;
}

Take plucked(double pitch, double seconds, double brightness) {
  Take take(seconds);
  std::vector<float>& string = take.samples;
  // A burst of noise goes round and round, smoother with each round.
  const double length = kSampleRate / pitch - 0.5;
  // At 440 hertz a round is 72.73 samples. The averaging below adds half a sample, so length is
  // 72.23 and whole is 72. The last loop reads back up to whole + 2 samples, which the burst must
  // have filled.
  const size_t whole = size_t(length), burst = std::min(whole + 3, string.size());
  double smooth = 0, sum = 0;
  for (size_t i = 0; i < burst; ++i) {
    smooth += brightness * (chance(-1, 1) - smooth);
    sum += string[i] = float(smooth);
  }
  // A constant part would pass the averaging undamped, so the mean is taken out.
  for (size_t i = 0; i < burst; ++i) string[i] -= float(sum / double(burst));
  const double keep = std::pow(0.001, 1 / (seconds * pitch));
  for (size_t i = burst; i < string.size(); ++i) {
    const float* before = &string[i - whole];
    const double rest = length - double(whole);
    const double now = std::lerp(before[0], before[-1], rest),
                 earlier = std::lerp(before[-1], before[-2], rest);
    // Averaging two neighbours dulls the high tones first, while keep brings the whole down to a
    // thousandth after the given time.
    string[i] = float(keep * (now + earlier) / 2);
  }
  return take;
}

Take voice(std::string_view vowels, double seconds, const Curve& pitch, double size, double breath) {
  struct Vowel {
    char name;
    std::array<double, 3> pitches;
  };
  static constexpr Vowel kVowels[] = {{'a', {750, 1200, 2500}}, {'e', {500, 1850, 2500}},
                                      {'i', {290, 2250, 3000}}, {'o', {500, 880, 2450}},
                                      {'u', {320, 800, 2250}},  {'m', {250, 950, 2100}}};
  static constexpr double kGains[] = {1, 0.5, 0.25};
  const size_t count = vowels.size();
  const auto formant = [=](int number) -> Curve {
    return [=](double time) {
      // With "aei" over 1 second, 0.25 gives place 0.5, halfway from a to e: the first pitch is
      // 625, divided by size. There must be at least one letter, and each must be in the table.
      const double place = std::clamp(time / seconds, 0.0, 1.0) * double(count - 1);
      const size_t index = std::min(size_t(place), count - 1);
      const auto pitchOf = [&](size_t i) {
        const char name = vowels[std::min(i, count - 1)];
        return std::find_if(std::begin(kVowels), std::end(kVowels), [=](auto& v) { return v.name == name; })
            ->pitches[number];
      };
      return std::lerp(pitchOf(index), pitchOf(index + 1), place - double(index)) / size;
    };
  };
  // No throat keeps a pitch quite still.
  double drift = 0;
  Take throat = tone(Shape::Saw, seconds, [&](double time) {
    // Relies on tone asking in order of time: each call moves drift a little. It stays within 1,
    // so the pitch strays by 12 percent at most.
    drift += 0.02 * (chance(-1, 1) - drift);
    return pitch(time) * (1 + 0.12 * drift);
  });
  // Breath joins after the filter, so it stays bright.
  throat.low(2500 / size).add(0, noise(seconds), breath);
  Take sound(seconds);
  for (int number = 0; number < 3; ++number)
    sound.add(0, Take(throat).band(formant(number), 7), kGains[number]);
  return sound;
}

void reverberate(const std::vector<float>& dry, double seconds, std::vector<float>& left,
                 std::vector<float>& right) {
  // Eight echoes of different lengths that feed each other, a little duller each time.
  constexpr std::array<size_t, 8> kLengths{887, 1021, 1151, 1279, 1423, 1579, 1721, 1907};
  std::array<std::vector<float>, 8> lines;
  std::array<size_t, 8> places{};
  std::array<double, 8> keeps, dull{};
  for (size_t line = 0; line < 8; ++line) {
    lines[line].resize(kLengths[line]);
    // Longer lines lose more per round, so that all fade alike: for 1 second, 887 samples keep
    // 0.83 and 1907 keep 0.66.
    keeps[line] = std::pow(0.001, double(kLengths[line]) / (seconds * kSampleRate));
  }
  // dry must be neither of these two, which are wiped before it is read. They receive the echoes
  // alone, without the dry sound.
  left.assign(dry.size(), 0);
  right.assign(dry.size(), 0);
  // Short loops before them blur what comes in.
  constexpr std::array<size_t, 3> kBlurs{113, 277, 449};
  std::array<std::vector<float>, 3> blurs;
  for (size_t blur = 0; blur < 3; ++blur) blurs[blur].resize(kBlurs[blur]);
  for (size_t i = 0; i < dry.size(); ++i) {
    double in = dry[i] * 0.5;
    for (std::vector<float>& blur : blurs) {
      float& cell = blur[i % blur.size()];
      // Lets each pitch through at equal strength but smears it in time.
      const double out = cell - 0.6 * in;
      cell = float(in + 0.6 * out);
      in = out;
    }
    double sum = 0;
    for (size_t line = 0; line < 8; ++line) {
      dull[line] += 0.6 * (lines[line][places[line]] - dull[line]);
      sum += dull[line];
      (line % 2 ? left : right)[i] += float(0.5 * dull[line]);
    }
    for (size_t line = 0; line < 8; ++line) {
      // Taking off a quarter of the sum mixes the eight lines without changing their total energy:
      // a lone 1 becomes 0.75 and seven times -0.25. It needs the finished sum, hence a second
      // loop.
      lines[line][places[line]] = float(in + keeps[line] * (dull[line] - sum / 4));
      places[line] = (places[line] + 1) % kLengths[line];
    }
  }
}
