#pragma once
// The studio: short recordings in one channel that are made from tones, noise and struck things, shaped and
// laid over each other. Times are in seconds, pitches in hertz; a gain of 1 is full loudness.
#include <functional>
#include <initializer_list>
#include <string_view>
#include <vector>

inline constexpr int kSampleRate = 32000;  // whole samples to the millisecond

// A value that moves with time.
class Curve {
 public:
  Curve(double constant) : at_([constant](double) { return constant; }) {}
  // Straight lines between points of {time, value}.
  Curve(std::initializer_list<std::pair<double, double>> points);
  template <class Function>
  requires std::invocable<Function, double> Curve(Function at) : at_(at) {}
  double operator()(double time) const { return at_(time); }

 private:
  std::function<double(double)> at_;
};
// From one value to another in equal steps to the ear; it goes on beyond.
Curve glide(double from, double to, double seconds);
// Falls to a thousandth of its start.
Curve fade(double seconds);
// A tone that wavers around its pitch.
Curve vibrato(Curve pitch, double rate, double depth);

class Take {
 public:
  explicit Take(double seconds = 0) : samples(size_t(seconds * kSampleRate + 0.5)) {}

  std::vector<float> samples;
  double seconds() const { return double(samples.size()) / kSampleRate; }

  // Lays another take over this one, from some moment on. This one gets longer when it has to.
  Take& add(double at, const Take& part, double gain = 1);
  Take& times(const Curve& gain);
  // Filters. A sharpness from 1 up lets the tone of the corner pitch ring.
  Take& low(const Curve& pitch, double sharpness = 0.7);
  Take& band(const Curve& pitch, double sharpness = 0.7);
  Take& high(const Curve& pitch, double sharpness = 0.7);
  Take& drive(double amount);                // warm overload, up to 1 loud
  Take& room(double seconds, double share);  // reverberation, and how much of it is heard
  Take& endSoftly(double seconds = 0.02);
};

enum class Shape { Sine, Triangle, Saw, Square };
Take tone(Shape shape, double seconds, const Curve& pitch);
Take noise(double seconds);

// What rings when it is struck: pitches in relation to the first, with their loudness and ringing times.
struct Mode {
  double pitch, gain, seconds;
};
Take struck(double pitch, std::initializer_list<Mode> modes);
Take plucked(double pitch, double seconds, double brightness);  // a string

// Somebody's voice. Vowels move from one to the next at equal times; a size above 1 belongs to a big throat.
Take voice(std::string_view vowels, double seconds, const Curve& pitch, double size = 1,
           double breath = 0.05);

// Chance that is the same at every drawing.
void restartChance(unsigned seed);
double chance(double from = 0, double to = 1);

// Two channels of reverberation at once, for music.
void reverberate(const std::vector<float>& dry, double seconds, std::vector<float>& left,
                 std::vector<float>& right);
