/*
 * Turns short texts of notes, chords and strokes into stereo background tracks that can loop. A
 * track function makes a Score, adds players and drums through melody, accompany, beat and place,
 * and returns what finish gives. The first three work out a start in beats and hand over to place,
 * which mixes into three shared buffers: left, right and what the room hears. These calls may come
 * in any order because place only adds, but finish comes last and once, since it adds the room to
 * left and right themselves. tunes hands out the track functions uncalled.
 */
#include <QByteArray>
#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

#include "art/sounds/Instruments.h"
#include "art/sounds/Recipes.h"

namespace {
constexpr double kPi = std::numbers::pi;

// --- The players. They hold a note for its length; strings and bells ring longer. ---

using Instrument = Take (*)(double pitch, double seconds);

// The length stays unnamed because it is not used, but it must be in the signature for the
// function to fit Instrument. The string rings 2.4 seconds however short the note is.
Take guitar(double pitch, double) { return plucked(pitch, 2.4, 0.35).low(3800); }
Take banjo(double pitch, double) { return plucked(pitch, 0.9, 0.6).high(250).low(5500).times(0.8); }
// The second string is an octave higher and shorter, 1 second against 1.6. Both go through the
// filters, as these come after the add.
Take harpsichord(double pitch, double) {
  return plucked(pitch, 1.6, 0.7).add(0, plucked(pitch * 2, 1, 0.7), 0.4).high(200).low(6500).times(0.65);
}
Take bass(double pitch, double) {
  return plucked(pitch, 1.8, 0.15).add(0, tone(Shape::Sine, 1.2, pitch).times(fade(1.2)), 0.35).low(900);
}
Take musicBox(double pitch, double) { return chime(pitch, 1.8).times(0.8); }
Take marimba(double pitch, double) {
  return struck(pitch, {{1, 0.8, 0.7}, {3.93, 0.25, 0.2}, {9.2, 0.08, 0.06}});
}
Take pulse(double pitch, double seconds) {
  return tone(Shape::Saw, seconds, pitch)
      .low(glide(1500, 250, seconds), 1.6)
      .times(fade(seconds * 1.6))
      .times(0.5);
}

// The loudness of a note that is blown or bowed; it fades after its end.
Curve held(double seconds, double rise, double fall, double gain) {
  // The max keeps the points in order when a note is shorter than its rise: strings with a note of
  // 0.5 get points at 0, 0.8, 0.81 and 1.4. For this, fall must exceed rise by more than 0.01, as
  // it does for all players here. A player's tone has to last seconds + fall, or it is cut off
  // before it reaches zero.
  return {{0, 0}, {rise, gain}, {std::max(seconds, rise + 0.01), gain}, {seconds + fall, 0}};
}
Take flute(double pitch, double seconds) {
  const double all = seconds + 0.14;
  return tone(Shape::Sine, all, vibrato(pitch, 5, 0.005))
      .add(0, tone(Shape::Sine, all, pitch * 2), 0.18)
      .add(0, noise(all).band(pitch * 2, 3), 0.12)
      .times(held(seconds, 0.07, 0.14, 0.55));
}
Take whistle(double pitch, double seconds) {
  // The pitch starts 6% low and slides up quickly; after 0.1 seconds it is only 0.3% below the
  // note.
  const Curve slide = [=](double time) { return pitch * (1 - 0.06 * std::exp(-time * 30)); };
  return tone(Shape::Sine, seconds + 0.12, vibrato(slide, 5.8, 0.009))
      .add(0, noise(seconds + 0.12).band(pitch, 12), 0.25)
      .times(held(seconds, 0.05, 0.12, 0.5));
}
Take harmonica(double pitch, double seconds) {
  // The saw is 0.4% sharp, so the two reeds beat against each other, about 1.8 times a second at
  // A4. The sine further down swings the loudness between 0.8 and 1.2.
  return tone(Shape::Square, seconds + 0.15, pitch)
      .add(0, tone(Shape::Saw, seconds + 0.15, pitch * 1.004))
      .low(2600)
      .high(300)
      .times([](double time) { return 1 + 0.2 * std::sin(2 * kPi * 5.2 * time); })
      .times(held(seconds, 0.1, 0.15, 0.3));
}
Take cello(double pitch, double seconds) {
  return tone(Shape::Saw, seconds + 0.25, vibrato(pitch, 5.2, 0.006))
      .low(1500)
      .times(held(seconds, 0.16, 0.25, 0.5));
}
Take strings(double pitch, double seconds) {
  Take take;
  // Three slightly mistuned saws sound like several players; at A4 they lie near 438, 440 and 442
  // Hz.
  for (const double off : {0.996, 1.0, 1.005}) take.add(0, tone(Shape::Saw, seconds + 0.9, pitch * off));
  return take.low(850).times(held(seconds, 0.8, 0.9, 0.14));
}
Take choir(double pitch, double seconds) {
  Take take;
  for (const double off : {0.995, 1.006})
    take.add(0, voice("uou", seconds + 0.8, vibrato(pitch * off, 4.7, 0.007), 1.05, 0.06));
  return take.times(held(seconds, 0.7, 0.8, 0.35));
}
Take organ(double pitch, double seconds) {
  Take take;
  // Only the first entry has to name std::pair, as the list takes its type from there. The pipes
  // run from an octave below the note to two octaves above it.
  for (const auto& [pipe, gain] : {std::pair{0.5, 0.2}, {1.0, 0.25}, {2.0, 0.15}, {3.0, 0.07}, {4.0, 0.05}})
    take.add(0, tone(Shape::Sine, seconds + 0.25, vibrato(pitch * pipe, 4.5, 0.002)), gain);
  return take.times(held(seconds, 0.12, 0.25, 1));
}

// --- The score ---

double pitchOf(const std::string& note) {                      // "F#4"; A4 is 440
  // Indexed by letter, so A and B come first although they are the highest in an octave that
  // starts at C.
  static constexpr int kHalfTones[] = {9, 11, 0, 2, 4, 5, 7};  // A to G above C
  const int sharp = note[1] == '#';
  // Counts half tones from C4. "F#4" gives 5 + 1 + 0 = 6, three below A4, so about 370 Hz. The
  // octave is a single digit and anything after it is ignored, which lets melody pass "B4:2"
  // whole. Flats are not known; the scores write A# for B flat.
  const int number = kHalfTones[note[0] - 'A'] + sharp + 12 * (note[1 + sharp] - '4');
  return 440 * std::exp2((number - 9) / 12.0);
}

// Where a player sits: how loud, how far to the left (-1) or right (1), and how much the room answers.
struct Seat {
  // The scores name these fields in braces, which must follow the order of declaration; side and
  // echo may be left out.
  double gain, side = 0, echo = 0.3;
};

// Notes that reach beyond the end sound on at the beginning, so the track can be played round and round.
class Score {
 public:
  // The members are set up in the order of their declaration, so beat_ must stay before length_,
  // and length_ before the three buffers that take their size from it.
  Score(double beatsPerMinute, int beatsInBar, int bars)
      : beat_(60 / beatsPerMinute),
        beatsInBar_(beatsInBar),
        bars_(bars),
        length_(size_t(bars * beatsInBar * beat_ * kSampleRate)),
        left_(length_),
        right_(length_),
        room_(length_) {}

  void place(double beats, const Take& take, const Seat& seat) {
    // The shift only ever delays, as its lower bound is 0; a negative start could not be converted
    // to size_t.
    const size_t start = size_t((beats * beat_ + chance(0, 0.012)) * kSampleRate);  // nobody is quite exact
    // The squares of the two factors add up to 1, so a player keeps the same power wherever he
    // sits. At side 0 both are about 0.71, at -1 all goes to the left.
    const double left = std::cos((seat.side + 1) * kPi / 4), right = std::sin((seat.side + 1) * kPi / 4);
    for (size_t i = 0; i < take.samples.size(); ++i) {
      // The modulo does the wrapping, also for a take longer than the whole track. It needs a
      // length_ above zero.
      const size_t at = (start + i) % length_;
      const double sample = seat.gain * take.samples[i];
      left_[at] += float(left * sample);
      right_[at] += float(right * sample);
      // The room gets the sound without its side, scaled by echo on top of the gain.
      room_[at] += float(seat.echo * sample);
    }
  }

  // "B4:2 D5 -": a note of two beats, one of one beat, a rest.
  void melody(Instrument instrument, const char* notes, const Seat& seat) {
    std::istringstream words(notes);
    double at = 0;
    for (std::string word; words >> word;) {
      const size_t colon = word.find(':');
      // Without a colon the note lasts one beat. A length that cannot be read counts as 0, so the
      // next note would start at the same time.
      const double beats =
          colon == std::string::npos
              ? 1
              : QByteArray::fromStdString(word.substr(colon + 1)).toDouble();  // in any locale
      if (word[0] != '-') place(at, instrument(pitchOf(word), beats * beat_).times(chance(0.85, 1)), seat);
      // Rests move the time on too. The beats of a melody should add up to the bars of the score,
      // or its end wraps round onto the opening.
      at += beats;
    }
  }

  // One chord a bar, "Em". The pattern fills the bar evenly: 0 is the bass, 5 its fifth, 1 to 3 are the chord
  // upwards, 4 is its first note an octave higher, * the whole chord, and a dot rests.
  void accompany(Instrument instrument, const char* chords, const std::string& pattern, const Seat& seat) {
    // In beats: eight signs in a bar of four give half a beat each, and a single sign holds for
    // the whole bar.
    const double step = double(beatsInBar_) / double(pattern.size());
    std::istringstream words(chords);
    double at = 0;
    for (std::string word; words >> word;) {
      // The root is taken from octave 2, with two letters for "F#m" and one for "Em". For a
      // one-letter chord word[1] is the closing null character, which std::string allows to be
      // read.
      const double root = pitchOf(std::string(word, 0, word[1] == '#' ? 2 : 1) + "2");
      std::vector<double> chord;
      for (const int halfTones : {0, word.back() == 'm' ? 3 : 4, 7}) {
        double pitch = root * std::exp2(halfTones / 12.0);
        while (pitch < 185) pitch *= 2;  // all chords lie in the same place, so they move little
        chord.push_back(pitch);
      }
      // Doubling may put the root above the other notes, so the signs 1 to 3 count by height and
      // not by role. Em has its notes at about 330, 196 and 247 Hz, sorted to G, B, E; sign 1
      // therefore plays the G.
      std::sort(chord.begin(), chord.end());
      // Takes at by reference, so a note starts at the step the loop has reached. It is asked to
      // last one step.
      const auto play = [&](double pitch, double gain) {
        place(at, instrument(pitch, step * beat_).times(gain * chance(0.85, 1)), seat);
      };
      for (const char sign : pattern) {
        if (sign == '0') play(root, 1.1);
        // One and a half times the root is a pure fifth above the bass, not the chord note that
        // was moved up.
        if (sign == '5') play(root * 1.5, 1);
        if (sign >= '1' && sign <= '3') play(chord[sign - '1'], 0.85);
        if (sign == '4') play(chord[0] * 2, 0.85);
        // The three notes are placed one by one, each with its own small delay, so the chord is
        // not struck like a machine would. They are softer because they add up.
        for (size_t note = 0; sign == '*' && note < 3; ++note) play(chord[note], 0.65);
        at += step;
      }
    }
  }

  // "x..x": strokes that fill some bars, again and again.
  void beat(const std::function<Take()>& drum, const std::string& pattern, const Seat& seat,
            double bars = 1) {
    // bars says how many bars one run of the pattern covers. Sixteen signs over 2 bars of 4 beats
    // give steps of half a beat.
    const double step = bars * beatsInBar_ / double(pattern.size());
    // Rounded, because the quotient may fall just short of a whole number and a plain cast would
    // then lose the last step.
    const int steps = int(std::lround(bars_ * beatsInBar_ / step));
    for (int i = 0; i < steps; ++i) {
      // The drum is called anew for each stroke, so strokes do not share one take.
      if (pattern[i % pattern.size()] == 'x') place(i * step, drum().times(chance(0.75, 1)), seat);
    }
  }

  Track finish(double roomSeconds) {
    // The room is heard from its second round on, when the end already echoes in the beginning.
    std::vector<float> twice(room_), left, right;
    // The first round only fills the room. In the second, the tail of the last bars is already
    // sounding under the first ones, so there is no gap where the track starts over.
    twice.insert(twice.end(), room_.begin(), room_.end());
    reverberate(twice, roomSeconds, left, right);
    // Reads the second half only, so reverberate must fill both sides with at least twice length_
    // samples.
    for (size_t i = 0; i < length_; ++i) {
      left_[i] += left[length_ + i];
      right_[i] += right[length_ + i];
    }
    return {left_, right_};
  }

 private:
  double beat_;  // in seconds
  int beatsInBar_, bars_;
  // In samples, and the size of all three buffers.
  size_t length_;
  std::vector<float> left_, right_, room_;
};

Take shaker() { return noise(0.07).high(4500).times(swell(0.015, 0, 0.05)); }
Take brush() { return noise(0.2).band(2600, 0.7).times(fade(0.16)); }
Take drum() { return thud(85); }
// The second, deeper beat follows after a quarter of a second and is softer.
Take heart() { return thud(75).add(0.25, thud(65), 0.7); }
Take tick() { return wood(1300); }
Take tock() { return wood(1050); }
Take hoof() { return wood(730); }
Take cricket() {
  // Cutting off the negative half of the sine leaves 22 chirps a second with equal pauses between
  // them.
  return tone(Shape::Sine, 0.4, 4300).times([](double time) {
    return std::max(0.0, std::sin(2 * kPi * 22 * time));
  });
}
// The pitch rises from 0.6 of the given value and sinks back almost as far: 264, 440, 462 and 273
// Hz for 440. The swell ends at 3.1 seconds, just inside the voice's 3.2.
Take howl(double pitch) {
  return voice(
             "uou", 3.2,
             vibrato({{0, pitch * 0.6}, {0.5, pitch}, {1.8, pitch * 1.05}, {3.2, pitch * 0.62}}, 4.5, 0.008),
             1.1, 0.08)
      .times(swell(0.5, 1.4, 1.2));
}
// A short call and a long one, with silence from 0.25 to 0.45 seconds. The first swell comes
// before the add and so does not mute the second call.
Take owl() {
  const Curve pitch = vibrato(390, 7, 0.01);
  return tone(Shape::Sine, 0.25, pitch)
      .times(swell(0.08, 0, 0.17))
      .add(0.45, tone(Shape::Sine, 0.9, pitch).times(swell(0.08, 0.6, 0.2)));
}
// Pitch and loudness reach their top together at 0.4 of the length, and the swell ends exactly
// with the wind.
Take gust(double seconds, double from, double to) {
  return wind(seconds, {{0, from}, {seconds * 0.4, to}, {seconds, from}}, 7)
      .times(swell(seconds * 0.4, seconds * 0.2, seconds * 0.4));
}

// --- The tracks ---

// The village on a fine morning: a waltz for guitar and flute.
Track villageDay() {
  // 24 bars of 3 beats at 112 a minute last about 38.6 seconds. The text has 24 chords, one for
  // each bar, and 72 beats of melody; a change to one of these numbers has to be carried into the
  // others.
  Score score(112, 3, 24);
  const char* chords = "G D Em C G C D D  G D Em C G D G G  Em Bm C G Am G D D";
  score.accompany(guitar, chords, "012321", {.gain = 0.7, .side = -0.3});
  score.accompany(bass, chords, "0..", {.gain = 0.85});
  score.melody(flute,
               "B4:2 D5  A4:3  G4 A4 B4  G4:2 E4  D4 G4 B4  C5:2 B4  A4:3  A4 B4 C5 "
               "D5:2 B4  A4:2 F#4  G4 A4 B4  E5:2 D5  B4 G4 B4  A4:2 F#4  G4:5 - "
               "E5:2 G5  F#5:2 D5  E5 D5 C5  B4:3  C5 D5 E5  D5:2 B4  A4:3  - D4 F#4",
               {.gain = 0.42, .side = 0.2, .echo = 0.4});
  score.beat(shaker, ".xx", {.gain = 0.2, .side = 0.4});
  return score.finish(1.4);
}

// The same village asleep. Something is awake.
Track villageNight() {
  Score score(72, 4, 12);
  const char* chords = "Em C Am B  Em F Am B  Em C F B";
  score.accompany(strings, chords, "*", {.gain = 0.4, .echo = 0.5});
  score.accompany(bass, chords, "0..0.5..", {.gain = 0.6});
  score.melody(musicBox,
               "B4:1.5 C5:0.5 B4:2  G4 E4 -:2  A4:1.5 B4:0.5 C5:2  B4 D#5 -:2 "
               "E5:1.5 D5:0.5 B4:2  C5 A4 F4:2  E4 A4 C5 E5  D#5:2 B4:2 "
               "-:4  G5:1.5 F#5:0.5 E5:2  F5 C5 A4:2  B4:4",
               {.gain = 0.7, .side = 0.25, .echo = 0.6});
  score.beat(drum, "x......x........", {.gain = 0.9}, 2);
  score.beat(cricket, "x.x.", {.gain = 0.05, .side = -0.7});
  // Places are given in beats, not seconds: 14.5 at 72 a minute is about 12 seconds in.
  score.place(14.5, owl(), {.gain = 0.1, .side = 0.6, .echo = 0.4});
  score.place(33, howl(440), {.gain = 0.12, .side = -0.5, .echo = 0.6});
  return score.finish(2.6);
}

// A small town in the west, with a horse at a trot and somebody who whistles.
Track westernDay() {
  Score score(116, 4, 20);
  const char* chords = "D G G D D D A A  D G G D G D A D  G G D D";
  score.accompany(banjo, chords, "01235321", {.gain = 0.6, .side = -0.35, .echo = 0.15});
  score.accompany(bass, chords, "0.5.", {.gain = 0.6, .echo = 0.1});
  score.accompany(guitar, chords, ".*.*", {.gain = 0.5, .side = 0.35, .echo = 0.15});
  score.melody(
      whistle,
      "A4 D5 F#5:2  E5 D5 B4:2  D5 B4 G4 B4  A4:4  A4 D5 F#5:2  A5 F#5 D5:2  E5:1.5 F#5:0.5 E5 C#5  A4:4 "
      "A4 D5 F#5:2  E5 D5 B4:2  D5 B4 G4 B4  A4:4  B4 D5 G5 F#5  A5:2 F#5 D5  E5 C#5 A4 C#5  D5:4 "
      "G5:3 E5  D5 B4 G4:2  A4 B4 D5 F#5  D5:4",
      {.gain = 0.3, .side = 0.1, .echo = 0.4});
  // The pattern covers half a bar, so it runs twice in each bar, with a step of half a beat.
  score.beat(hoof, "x.xx", {.gain = 0.25, .side = 0.5}, 0.5);
  return score.finish(0.9);
}

// High noon at midnight: a guitar, a harmonica and a bell.
Track westernNight() {
  Score score(68, 4, 12);
  const char* chords = "Am Am G G  F F E E  Am G F E";
  score.accompany(guitar, chords, "0.1.2.3.", {.gain = 0.9, .side = -0.25, .echo = 0.5});
  score.accompany(strings, chords, "*", {.gain = 0.3, .echo = 0.5});
  score.melody(harmonica,
               "E5:3 D5:0.5 C5:0.5  A4:4  D5:3 C5:0.5 B4:0.5  G4:4  C5:3 B4:0.5 A4:0.5  F4:2 A4:2  G#4:6 -:2 "
               "A4 C5 E5:2  D5 B4 G4:2  A4:2 F4:2  E4:4",
               {.gain = 0.3, .side = 0.25, .echo = 0.6});
  // A lambda supplies the arguments, since beat calls its drum without any. One stroke in 4 bars
  // makes three in this track, at beats 0, 16 and 32.
  score.beat([] { return bell(110, 4); }, "x", {.gain = 0.35, .side = 0.1}, 4);
  score.beat(hoof, "..x...xx", {.gain = 0.2, .side = 0.5}, 2);
  score.place(20, gust(9, 350, 620), {.gain = 0.25, .side = -0.6, .echo = 0.4});
  score.place(27, howl(560), {.gain = 0.06, .side = 0.7, .echo = 0.7});
  return score.finish(2.4);
}

// The old churchyard by day, quiet rather than sad: a harpsichord and a cello.
Track churchyardDay() {
  Score score(104, 3, 24);
  const char* chords = "Dm A Dm Gm C F A# A  Dm Gm C F A# Gm A A  F C Dm A# F Gm A A";
  score.accompany(harpsichord, chords, "012342", {.gain = 0.64, .side = -0.3});
  score.accompany(strings, chords, "*", {.gain = 0.28, .side = 0.3, .echo = 0.4});
  score.melody(cello,
               "F4:2 E4  C#4:3  D4 E4 F4  G4:3  E4:2 G4  A4:3  F4:2 D4  E4:3 "
               "D4:2 F4  A#4:2 A4  G4 E4 C4  F4:3  D4 F4 A#4  A4:2 G4  A4:5 - "
               "C5:2 A4  G4:3  A4 F4 D4  A#3:3  C4 F4 A4  A#4:2 G4  E4:2 C#4  A3:3",
               {.gain = 0.4, .side = 0.15, .echo = 0.4});
  // The bell opens each group of eight bars, in step with the groups in the chord text.
  score.beat([] { return bell(587, 2.5); }, "x", {.gain = 0.25, .side = 0.5}, 8);
  return score.finish(2);
}

// The churchyard at night: an organ far away, and a clock that counts.
Track churchyardNight() {
  // At 60 a minute a beat is one second, so the clock below really counts seconds, tick and tock
  // by turns.
  Score score(60, 4, 10);
  const char* chords = "Cm G# Fm G Cm  C# Fm G G# G";
  score.accompany(organ, chords, "*", {.gain = 0.2, .side = -0.1, .echo = 0.6});
  score.accompany(organ, chords, "0", {.gain = 0.25, .echo = 0.4});
  // Only the highest chord note, held through the bar.
  score.accompany(choir, chords, "3", {.gain = 0.7, .side = 0.2, .echo = 0.7});
  score.melody(musicBox,
               "-:2 G5 D#5  C5:2 -:2  - C5 F5 G#5  G5:2 B4:2  -:2 D#5 G5 "
               "F5 C#5 G#4:2  - G#4 C5 F5  D5:2 B4:2  C5 D#5 G#5:2  G5:4",
               {.gain = 0.65, .side = -0.3, .echo = 0.7});
  score.beat(tick, "x.x.", {.gain = 0.35, .side = 0.35});
  score.beat(tock, ".x.x", {.gain = 0.35, .side = 0.35});
  score.beat(heart, "x", {.gain = 0.7});
  score.place(14, gust(10, 300, 700), {.gain = 0.25, .side = 0.5, .echo = 0.5});
  return score.finish(3.2);
}

// Heroes on their way: marimba, horns and a light drum.
Track heroesDay() {
  Score score(120, 4, 20);
  const char* chords = "C G Am F C G F G  C Em F C Dm F G G  Am F C G";
  // Sixteen signs give quarter beats, an eighth of a second each. There is no 0 among them, so the
  // low root is left to the bass.
  score.accompany(marimba, chords, "1232431212324312", {.gain = 0.26, .side = -0.4});
  score.accompany(bass, chords, "0..00.5.", {.gain = 0.55, .echo = 0.1});
  score.accompany(strings, chords, "*", {.gain = 0.3, .side = 0.2, .echo = 0.4});
  score.melody(horn,
               "G4:3 E4  D4:2 G4:2  A4 B4 C5:2  A4:4  G4:3 E4  D4 E4 G4:2  A4:2 C5:2  B4:4 "
               "E5:3 D5  B4:2 G4:2  A4 C5 F5 E5  C5:4  D5:2 A4:2  C5 D5 F5:2  D5:4  -:4 "
               "C5 E5 A4:2  A4 C5 F4:2  G4:2 C5:2  B4:4",
               {.gain = 0.27, .side = 0.2, .echo = 0.45});
  score.beat(drum, "x..x..x.", {.gain = 0.45});
  score.beat(shaker, "xxxxxxxx", {.gain = 0.1, .side = 0.5});
  score.beat(brush, "..x.", {.gain = 0.38, .side = -0.2});
  return score.finish(1.3);
}

// What the heroes are up against: a pulse that does not stop, and bells that do not fit.
Track heroesNight() {
  Score score(100, 4, 16);
  const char* chords = "Fm Fm C# C# A#m A#m C C  Fm Fm C# C# F# F# C C";
  score.accompany(pulse, chords, "00000050", {.gain = 0.6, .echo = 0.15});
  score.accompany(strings, chords, "*", {.gain = 0.42, .echo = 0.5});
  score.accompany(musicBox, chords, "..4...3.", {.gain = 0.28, .side = -0.5, .echo = 0.7});
  score.melody(cello,
               "-:8  G#3:6 A#3:2  C#4:4 A#3:4  C4:6 -:2 "
               "G#4:6 F4:2  F4:4 C#4:4  A#3:4 C#4:4  E4:8",
               {.gain = 0.3, .side = 0.3, .echo = 0.5});
  score.beat(drum, "x.....x.........", {.gain = 0.75}, 2);
  // The two strokes fall on the last beat of the second bar and lead into the next round.
  score.beat(brush, "..............xx", {.gain = 0.45, .side = 0.4}, 2);
  score.place(40, gust(12, 450, 1500), {.gain = 0.23, .side = -0.5, .echo = 0.5});
  return score.finish(2.2);
}
}  // namespace

// The functions are listed without being called, so building this list renders no sound.
std::vector<Tune> tunes() {
  return {{"Day2.0BGSound", villageDay},    {"Night2.0BGSound", villageNight},
          {"Day6.0BGSound", westernDay},    {"Night6.0BGSound", westernNight},
          {"Day8.0BGSound", churchyardDay}, {"Night8.0BGSound", churchyardNight},
          {"Day10.0BGSound", heroesDay},    {"Night10.0BGSound", heroesNight}};
}
