/*
 * Computes the sound effects of the game from noise, tones, voices and struck bodies. Small
 * builders return a Take with one sound, and recipes lay such sounds over each other in the Take
 * they are given, at a time in seconds and with an optional gain. Filters and envelopes change a
 * Take in place, so their order counts, and a room at the end of a recipe covers what has been
 * mixed before. The table at the end gives each recipe its name and length. Many details are drawn
 * with chance(), within limits that keep the character of the sound.
 */
#include <cmath>

#include "art/sounds/Instruments.h"
#include "art/sounds/Recipes.h"

namespace {
// --- What the recipes share ---

// Loud and soft, many times a second.
Curve tremble(double rate, double depth) {
  // The result swings between 1 and 1 - 2 * depth, so it never amplifies: a depth of 0.4 goes down
  // to 0.2. Above 0.5 it would turn negative.
  return [=](double time) { return 1 - depth + depth * std::sin(2 * M_PI * rate * time); };
}

// A gun. The heavier, the deeper and the longer.
Take shot(double weight) {
  Take take;
  // A crack, the body of the shot and a thump below it. The crack is the same for all guns, while
  // the weight stretches the body and lowers the thump: at 1.3 the body lasts 0.91 seconds and the
  // thump starts at 146 Hz.
  take.add(0, noise(0.12).times(fade(0.06)).high(1500), 0.9);
  take.add(0, noise(0.7 * weight).times(fade(0.35 * weight)).low(glide(7000, 500, 0.25 * weight)), 1.6);
  take.add(0, tone(Shape::Sine, 0.4, glide(190 / weight, 45, 0.12)).times(fade(0.3)), 1.2);
  // The drive comes first, so the echo of the room is not distorted along with the shot.
  return take.drive(2).room(0.9 * weight, 0.35);
}

Take explosion(double seconds) {
  Take take;
  take.add(0, noise(0.1).times(fade(0.08)), 0.8);
  take.add(0, noise(seconds).times(fade(seconds * 0.9)).low(glide(3200, 80, seconds * 0.5)), 3);
  take.add(0, tone(Shape::Sine, seconds, glide(95, 28, 0.7)).times(fade(seconds * 0.7)), 1.6);
  for (int stone = 0; stone < 26; ++stone) {
    // Stones fall from 0.15 seconds until three quarters of the length, the later the softer: in
    // an explosion of 2.2 seconds, one at 1.1 has a gain of 0.25. The length must stay above 0.2
    // seconds, or the limits change places.
    const double at = chance(0.15, seconds * 0.75);
    take.add(at, noise(0.04).times(fade(0.03)).band(chance(500, 2500), 2), 0.5 * (1 - at / seconds));
  }
  return take.drive(1.6).room(1.6, 0.25);
}

Take coins(int count, double seconds) {
  Take take;
  for (int coin = 0; coin < count; ++coin) {
    const double pitch = chance(2900, 5200);
    // The power draws coins towards the beginning, 0.5 becoming 0.41, so they pour first and
    // trickle later. Overtones that are no whole multiples of the pitch make them sound like
    // metal.
    take.add(seconds * std::pow(chance(), 1.3),
             struck(pitch, {{1, 0.5, 0.3}, {1.37, 0.3, 0.2}, {2.2, 0.15, 0.1}}), chance(0.25, 0.7));
  }
  return take;
}

Take bubbles(int count, double seconds, double pitch) {
  Take take;
  for (int bubble = 0; bubble < count; ++bubble) {
    // With a pitch of 240, bubbles start between 144 and 432 Hz, and each rises to 2.2 times its
    // start within a tenth of a second.
    const double start = pitch * chance(0.6, 1.8);
    take.add(seconds * chance(),
             tone(Shape::Sine, 0.12, glide(start, start * 2.2, 0.1)).times(swell(0.01, 0.01, 0.09)),
             chance(0.3, 0.8));
  }
  return take;
}

Take crackle(int count, double seconds, double from, double to) {
  Take take;
  for (int pop = 0; pop < count; ++pop)
    take.add(seconds * chance(), noise(0.02).times(fade(chance(0.005, 0.02))).band(chance(from, to), 1.5),
             chance(0.2, 1));
  return take;
}

// Something gives way by jerks: doors, ropes, roots.
Take creak(double seconds, const Curve& jerks, double pitch) {
  // The jerks are the frequency of the saw, low enough in most uses to be heard as single pulls.
  // The sine bends it by up to 15 percent about six times a second, so that it does not sound like
  // a machine.
  Take take =
      tone(Shape::Saw, seconds, [=](double time) { return jerks(time) * (1 + 0.15 * std::sin(37 * time)); });
  take.high(600);
  Take body;
  // Each resonance needs a copy of its own, because band() changes the take it is called on. The
  // three together are the wooden body that the jerks shake.
  body.add(0, Take(take).band(pitch, 9))
      .add(0, Take(take).band(pitch * 1.83, 9), 0.7)
      .add(0, Take(take).band(pitch * 3.1, 7), 0.4);
  return body;
}

// A blade or a paw through the air.
Take swish(double seconds, double from, double to) {
  // The swell has its peak shortly before the middle and fills the whole length, as 0.45 and 0.55
  // add up to 1.
  return noise(seconds).band(glide(from, to, seconds), 2).times(swell(seconds * 0.45, 0, seconds * 0.55));
}

Take growl(double seconds, double pitch) {
  Take take = voice("oaeo", seconds, pitch, 1.5, 0.25);
  return take.times(tremble(27, 0.4)).drive(2.5);
}

Take groan(double seconds, double from, double to) {
  // The pitch in between is more than the average of both ends: from 95 to 70 it passes through
  // 97, so the voice rises a little before it sinks.
  return voice("uoaou", seconds,
               vibrato({{0, from}, {seconds * 0.4, (from + to) / 1.7}, {seconds, to}}, 5, 0.02), 1.35, 0.15)
      .times(swell(seconds * 0.25, seconds * 0.35, seconds * 0.4));
}

Take bite() {
  Take take;
  take.add(0, crackle(14, 0.12, 900, 3800), 1.2).add(0, thud(180), 0.5);
  return take;
}

Take cough(double size) {
  Take take;
  // A larger size lowers both the breath and the voice.
  take.add(0, noise(0.3).times(swell(0.01, 0.03, 0.22)).band(1300 / size, 1.2), 1.2);
  take.add(0, voice("ao", 0.22, glide(240 / size, 130 / size, 0.2), size, 0.4).times(swell(0.01, 0.04, 0.15)),
           0.8);
  return take;
}

Take giggle(int count, double pitch) {
  Take take;
  double at = 0;
  for (int i = 0; i < count; ++i) {
    // The pitch rises and falls over the whole giggle: of six syllables the fourth is about 10
    // percent above the given pitch and the last about 5 percent below, before the random shift.
    const double high = pitch * (1 + 0.2 * std::sin(3.0 * i / count) - 0.2 * i / count) * chance(0.95, 1.05);
    // A short breath precedes each syllable, whose voice enters 0.035 seconds later.
    take.add(at, noise(0.06).band(2200, 1).times(swell(0.03, 0, 0.03)), 0.35);
    take.add(
        at + 0.035,
        voice("ei", 0.12, glide(high * 1.12, high * 0.85, 0.12), 0.8, 0.2).times(swell(0.02, 0.03, 0.07)),
        1 - 0.4 * i / count);
    at += chance(0.13, 0.17);
  }
  return take;
}

Take fuse(double seconds) {
  // Forty sparks a second, rounded down: a fuse of 0.12 seconds has four.
  return noise(seconds).band(5200, 0.8).times(0.5).add(0, crackle(int(seconds * 40), seconds, 3000, 7000),
                                                       0.7);
}

Take ricochet() {
  return tone(Shape::Sine, 0.8, vibrato(glide(4200, 1100, 0.7), 31, 0.03))
      .times(swell(0.004, 0.08, 0.6))
      .add(0, metal(2300, 0.3), 0.8);
}

// A few notes, one after the other, in half tones above a pitch.
Take notes(Take (*play)(double pitch, double seconds), double pitch, double step,
           std::initializer_list<int> halfTones, double seconds = 1) {
  Take take;
  double at = 0;
  for (const int note : halfTones) {
    // Twelve half tones double the pitch: from 392, a 7 gives 587 and a 12 gives 784. Notes may
    // last longer than the step and then ring into each other. As play is a plain function
    // pointer, instruments such as harp fit, but a lambda with captures does not.
    take.add(at, play(pitch * std::exp2(note / 12.0), seconds));
    at += step;
  }
  return take;
}

// --- The effects ---
// What hits a figure is heard when it is seen: art/carried/motions.tsv has the frames, KillRenWuConstant when
// the sound starts.

void becomeThunder(Take& t) {
  // Each of the four strokes is double, with a softer and thinner one 0.08 seconds behind.
  for (const double at : {0.48, 0.73, 0.98, 1.23})
    t.add(at, noise(0.5).times(fade(0.12)).high(900), 1.2)
        .add(at + 0.08, noise(0.3).times(fade(0.1)).high(1500), 0.5);
  // The thunder rolls away as its filter closes from 1800 to 130 Hz. Two sines of unrelated speed
  // make it swell without a regular beat, by a factor between 0.5 and 1.5 on top of the decay.
  t.add(0.5, noise(1.5).low({{0, 1800}, {0.8, 700}, {1.5, 130}}).times([](double time) {
    return std::exp(-0.9 * time) * (1 + 0.5 * std::sin(23 * time) * std::sin(9 * time));
  }),
        3);
  t.add(0.5, tone(Shape::Sine, 1.5, glide(70, 32, 1)).times(fade(1.5)), 0.9).drive(1.4).room(2, 0.3);
}

void becomeShit(Take& t) {
  t.add(0,
        tone(Shape::Square, 0.55, vibrato(glide(150, 75, 0.5), 24, 0.12))
            .low(700, 2)
            .times(swell(0.03, 0.35, 0.15)),
        0.7);
  t.add(0.6, bubbles(5, 0.2, 240), 0.9)
      .add(0.62, noise(0.25).times(fade(0.18)).low(glide(2400, 300, 0.15)), 1.1);
  t.add(0.6, tone(Shape::Sine, 0.25, glide(420, 130, 0.2)).times(fade(0.25)), 0.8)
      .add(0.85, bubbles(4, 0.4, 420), 0.5);
}

void becomePig(Take& t) {
  t.add(0, swish(0.35, 600, 5000), 0.7).add(0.2, chime(1760, 0.5), 0.3);
  // Three grunts at uneven distances. The pitch jumps up and falls back within 0.2 seconds, which
  // with the tremble makes the voice an animal's.
  for (const double at : {0.42, 0.72, 1.0}) {
    Take oink = voice("oi", 0.2, {{0, 260}, {0.07, 420}, {0.2, 230}}, 1.05, 0.6);
    oink.times(tremble(45, 0.4)).times(swell(0.02, 0.1, 0.08));
    t.add(at, oink.drive(2), 0.9);
  }
}

void vote(Take& t) {  // the judge has decided, a drum rolls, and it is over
  for (const double at : {0.0, 0.25}) t.add(at, wood(330).add(0, thud(140), 0.9), 1.2);
  // Twelve beats, 0.048 seconds apart, grow from a gain of 0.2 to 0.64. One more would fall on
  // 1.076, so the closing blow at 1.08 comes in time with the roll.
  for (int beat = 0; beat < 12; ++beat)
    t.add(0.5 + beat * 0.048, noise(0.09).times(fade(0.07)).band(1700, 0.8).add(0, thud(210), 0.5),
          0.2 + 0.04 * beat);
  t.add(1.08, thud(95), 1.2).add(1.08, bell(420, 2.4), 1.4).room(1.1, 0.2);  // phones play nothing deeper
}

void dead(Take& t) {
  t.add(0, voice("ao", 0.45, {{0, 330}, {0.1, 350}, {0.45, 150}}, 1, 0.2).times(swell(0.03, 0.15, 0.27)),
        0.8);
  // The first thud comes while the cry is still fading, which ends at 0.45.
  t.add(0.375, thud(120), 1.4).add(0.667, thud(90), 0.6).room(0.5, 0.15);
}

void kill(Take& t) {
  // Three strokes so close together overlap for most of their length and are heard as one tear.
  for (const double at : {0.0, 0.04, 0.08})
    t.add(at, noise(0.25).times(fade(0.2)).band(glide(5500, 900, 0.2), 1.5), 0.9);
  t.add(0, thud(130), 0.9).add(0.1, growl(0.7, 85).times(swell(0.05, 0.3, 0.35)), 0.8).room(0.5, 0.15);
}

void sniperShot(Take& t) {
  // The later shots are echoes: what comes from afar has lost its high tones, so the cutoff sinks
  // from 900 to 600 along with the gain.
  t.add(0, shot(1.3)).add(0.33, shot(0.8).low(900), 0.3).add(0.62, shot(0.8).low(600), 0.17);
  t.add(1.25, metal(1900, 0.08), 0.25).add(1.42, metal(1400, 0.1), 0.3).room(1.8, 0.25);
}

void doctorInject(Take& t) {
  t.add(0, chime(2100, 0.15), 0.35).add(0.12, noise(0.35).high(2800).times(swell(0.02, 0.15, 0.18)), 0.5);
  t.add(0.15, tone(Shape::Sine, 0.4, glide(380, 900, 0.4)).times(swell(0.05, 0.2, 0.15)), 0.35)
      .add(0.5, bubbles(7, 0.35, 700), 0.6);
}

void reborn(Take& t) {
  // Harp, voice and chime start from 392, 784 and 1568 Hz, which are octaves of one note, so they
  // fit together although they overlap.
  t.add(0, notes(harp, 392, 0.09, {0, 4, 7, 12, 16, 19, 24}, 1.2), 0.8);
  t.add(0.35, voice("ua", 1.5, vibrato(784, 5, 0.01), 0.85, 0.1).times(swell(0.5, 0.4, 0.6)), 0.25);
  t.add(0.7, notes(chime, 1568, 0.07, {0, 4, 7, 12}, 0.8), 0.25).room(1.6, 0.35);
}

void terroristExplode(Take& t) { t.add(0, explosion(2.2)); }

void missFire(Take& t) {  // a bullet flies past, and its shot follows from afar
  t.add(0, noise(0.05).times(fade(0.04)).high(2500), 0.9);
  // The band glides down along with the tone, or the whistle would soon leave the filter and
  // vanish.
  t.add(0, tone(Shape::Saw, 0.45, glide(3400, 900, 0.3)).band(glide(3600, 900, 0.3), 3).times(fade(0.4)),
        0.6);
  t.add(0, noise(0.6).band(glide(5200, 700, 0.4), 2).times(fade(0.5)), 1.2);
  t.add(0.3, shot(0.9).low(800), 0.35).add(0.75, shot(0.8).low(500), 0.15).room(1.5, 0.25);
}

void kidnapperKill(Take& t) {
  t.add(0.167, noise(0.3).times(fade(0.25)).low(1400), 1.2).add(0.167, thud(150), 0.7);  // the sack
  // Cries with a closed mouth, at uneven distances so that they sound like struggling.
  for (const double at : {0.6, 1.05, 1.4, 1.8})
    t.add(at, voice("mm", 0.3, {{0, 210}, {0.1, 290}, {0.3, 190}}, 1, 0.1).times(swell(0.04, 0.12, 0.14)));
  t.add(1.1, creak(1.2, {{0, 50}, {1.2, 130}}, 420), 0.5)
      .add(2.35, swish(0.3, 500, 2500), 0.8)
      .add(2.6, thud(130), 1.2);
  t.add(2.65, voice("mo", 0.7, glide(240, 110, 0.7), 1, 0.2).times(swell(0.05, 0.2, 0.45)), 0.7)
      .add(3.4, thud(95), 1.2)
      .room(0.6, 0.15);
}

void guardFire(Take& t) { t.add(0, shot(0.8)); }
void guardFire3(Take& t) { t.add(0, shot(0.7), 0.9).add(0.167, shot(0.7), 0.9).add(0.333, shot(0.8)); }

// Bites follow each other by 0.375 seconds: three from 0.563 come at 0.563, 0.938 and 1.313, and
// the meal is over at 1.688. The last groan is placed from the end of the take, so t must already
// have its final length, of more than a second.
void eaten(Take& t, double from, int bites) {
  constexpr double kChewing = 0.375;
  t.add(0, groan(from + 0.4, 95, 70), 0.4);
  for (int i = 0; i < bites; ++i) t.add(from + i * kChewing, bite(), 1.2);
  const double full = from + bites * kChewing;
  t.add(full, groan(1.3, 80, 110), 0.6).add(t.seconds() - 1, groan(0.9, 105, 75), 0.7).room(0.6, 0.15);
}
void guardEaten(Take& t) { eaten(t, 0.563, 3); }
void zombieEaten(Take& t) { eaten(t, 0.25, 5); }

void spurs(Take& t, double at) {
  for (const double step : {0.0, 0.42})
    t.add(at + step, thud(150), 0.4).add(at + step + 0.03, coins(4, 0.08), 0.35);
}
void spin(Take& t, double at) {
  // The square makes the clicks slow down: the gap grows from about 0.032 seconds to 0.064, and
  // the last click comes after 0.52.
  for (int click = 0; click < 12; ++click)
    t.add(at + 0.03 * click + 0.0016 * click * click, metal(2400, 0.04), 0.35);
}

void cowboyShots(Take& t) {
  // Both recipes with these shots add their own room at the end, so none is put on here, where it
  // would be applied twice.
  spurs(t, 0);
  for (const double at : {0.563, 0.771, 0.979}) t.add(at, shot(0.8), 0.9);
}

void cowboyAttack(Take& t) {
  cowboyShots(t);
  t.add(1.1, ricochet(), 0.2);
  spin(t, 1.9);
  t.room(0.9, 0.12);
}

void guardSniper(Take& t) {
  t.add(0, shot(1.2), 0.8).add(0.16, metal(1250, 1), 0.7).add(0.18, ricochet(), 0.5).room(0.9, 0.2);
}

void guardCowboyAttack(Take& t) {
  cowboyShots(t);
  // The ring on the metal follows each shot by about 0.02 seconds, so these times must move
  // together with those in cowboyShots().
  for (const double at : {0.58, 0.79, 1.0}) t.add(at, metal(1050, 1.2), 0.5);
  t.add(1.02, ricochet(), 0.5).room(0.9, 0.15);
}

void guardKill(Take& t) {
  // Claws scrape over metal, and the growl breaks off into a yelp that jumps up and then falls.
  t.add(0, metal(820, 0.7)).add(0, noise(0.2).times(fade(0.15)).band(glide(4500, 900, 0.15), 1.5), 0.8);
  t.add(0.08, growl(0.35, 90).times(swell(0.03, 0.2, 0.1)), 0.6);
  t.add(0.4, voice("iu", 0.4, {{0, 700}, {0.1, 820}, {0.4, 380}}, 1.1, 0.1).times(swell(0.03, 0.1, 0.26)),
        0.4)
      .room(0.6, 0.2);
}

void guardGuard(Take& t) {
  t.add(0, metal(660, 1.4), 0.9).add(0, swish(0.5, 300, 2500), 0.3);
  // Four horn notes end their run at 1.06, and the chime answers at 1.2, two octaves higher.
  t.add(0.4, notes(horn, 262, 0.22, {0, 4, 7, 12}, 0.9), 0.4)
      .add(1.2, notes(chime, 1047, 0.08, {0, 4, 7, 12, 16}, 1), 0.3)
      .room(1.4, 0.3);
}

void guardInject(Take& t) {
  t.add(0.2, swish(0.18, 2000, 5000), 0.4).add(0.375, metal(2600, 0.3), 0.9).room(0.5, 0.15);
}

void cowboySelfFire(Take& t) {  // and lies down on his spurs
  t.add(0, shot(1)).add(2.083, thud(120)).add(2.12, coins(5, 0.2), 0.3).add(2.375, thud(90), 0.6);
  t.room(0.7, 0.15);
}

void terroristRollBomb(Take& t) {
  const Curve speed{{0, 17}, {2.2, 6}, {2.9, 2}};
  t.add(0, noise(2.8).band(420, 0.8).times([=](double time) {
    return (1 - time / 2.9) * (0.5 + 0.5 * std::sin(2 * M_PI * time * (speed(time) + 4)));
  }),
        3);
  // Each gap is 16 percent longer than the one before, so the knocks come at 0, 0.09, 0.19, 0.32
  // and ever more slowly. The loop ends at 2.3, before the gain could reach zero at 2.6.
  for (double at = 0, step = 0.09; at < 2.3; at += step, step *= 1.16)
    t.add(at, metal(430, 0.3), 0.3 * (1 - at / 2.6));
  t.add(0, fuse(2.85), 0.25).room(0.5, 0.15);
}

void bones(Take& t, double at, int count) {
  // Chance is multiplied by the number of the bone, so the rattle spreads: bone 1 falls within
  // 0.07 to 0.13 seconds, bone 8 anywhere from 0.56 to 1.04. Later bones may overtake each other.
  for (int bone = 0; bone < count; ++bone)
    t.add(at + bone * chance(0.07, 0.13), wood(chance(500, 1100)), chance(0.5, 1));
}

void zombieShift(Take& t) {
  t.add(0, groan(1.5, 170, 90), 0.8);
  bones(t, 0.9, 6);
  t.add(1.5, groan(1.3, 75, 62).drive(2), 0.8).add(0.6, bubbles(6, 1, 160), 0.3).room(0.9, 0.2);
}

void zombiePoison(Take& t) {
  t.add(0, noise(1.1).high(3000).times(swell(0.1, 0.5, 0.5)), 0.12).add(0, bubbles(20, 0.95, 260), 0.8);
  t.add(0.25, voice("ou", 0.6, glide(180, 100, 0.6), 1.2, 0.3).times(swell(0.1, 0.2, 0.3)), 0.6);
}

void zombieBite(Take& t) {
  t.add(0, bite(), 1.4);
  t.add(0.1, voice("ae", 0.7, {{0, 400}, {0.15, 540}, {0.7, 260}}, 0.95, 0.2).times(swell(0.03, 0.3, 0.35)),
        0.5);
  t.add(0.7, groan(1.3, 85, 120), 0.7).add(1.9, groan(0.9, 90, 70), 0.6).room(0.7, 0.15);
}

void zombieInstantShift(Take& t) {
  t.add(0,
        tone(Shape::Sine, 0.5, [](double time) { return std::fmod(time, 0.45) < 0.16 ? 62 : 50; })
            .times(fade(0.4)),
        0.9);
  // The beats come closer, 0.5 and then 0.4 seconds apart, and grow louder, like a heart that
  // quickens.
  t.add(0.45, thud(80), 0.9).add(0.95, thud(80)).add(1.35, thud(80), 1.1);
  t.add(0.8, voice("aeo", 1.3, {{0, 260}, {0.5, 420}, {1.3, 95}}, 1.1, 0.2).times(swell(0.1, 0.8, 0.35)),
        0.7);
  bones(t, 1.7, 9);
  t.add(2.5, growl(1.4, 62).times(swell(0.2, 0.7, 0.5)), 0.9).room(1, 0.2);
}

void guardSGrend(Take& t) {
  t.add(0, metal(760, 0.8)).add(0.4, metal(980, 0.2), 0.5).add(0.62, metal(980, 0.15), 0.35);
  t.add(0.65, noise(0.6).band(glide(2500, 900, 0.6), 0.8).times(swell(0.1, 0.1, 0.4)), 0.4).room(0.6, 0.15);
}

void smokeSuffocate(Take& t) {
  // The smoke hisses softly under the whole scene, so the coughs stand out.
  t.add(0, noise(3.3).band({{0, 2800}, {3.3, 1500}}, 0.8).times(swell(0.1, 2, 1.1)), 0.15);
  for (const double at : {0.6, 0.95, 1.6, 1.9, 2.2}) t.add(at, cough(1));
  t.add(2.6, voice("oum", 0.6, glide(200, 95, 0.6), 1, 0.4).times(swell(0.1, 0.1, 0.35)), 0.5);
}

void shatter(Take& t, double at) {
  t.add(at, noise(0.06).times(fade(0.05)).high(2500), 1.1);
  for (int piece = 0; piece < 34; ++piece) {
    const double pitch = chance(2100, 8500);
    // The square gathers the pieces at the beginning: half of them are expected within 0.125 of
    // the 0.5 seconds, and a few fall late.
    t.add(at + 0.5 * std::pow(chance(), 2), struck(pitch, {{1, 0.5, 0.25}, {1.63, 0.3, 0.12}}),
          chance(0.15, 0.6));
  }
}

void guardGas(Take& t) {
  t.add(0.15, swish(0.4, 500, 2500), 0.4).add(0.563, metal(820, 0.8), 0.7);
  shatter(t, 0.563);
  t.add(0.75, noise(0.9).low(glide(2500, 300, 0.8)).times(swell(0.05, 0.2, 0.6)), 0.9);
  t.add(1.45, noise(1.2).high(3200).times(swell(0.05, 0.2, 0.9)), 0.3).room(0.6, 0.12);  // it goes out
}

void fireIgnite(Take& t) {
  t.add(0, noise(0.25).band(3800, 1).times(swell(0.03, 0.05, 0.15)), 0.5);
  // One curve lets the fire flare up in 0.2 seconds, settle and die at 3, where the noise ends as
  // well. The product of sines makes it flicker between half and full strength without a regular
  // beat.
  t.add(0.15, noise(3).low({{0, 200}, {0.25, 2200}, {0.9, 700}, {3, 350}}).times([](double time) {
    return Curve{{0, 0}, {0.2, 1}, {0.8, 0.55}, {2.4, 0.45}, {3, 0}}(time) *
           (0.75 + 0.25 * std::sin(31 * time) * std::sin(13 * time));
  }),
        2.6);
  t.add(0.4, crackle(90, 2.5, 1200, 6000), 0.8);
}

void smokeGrenade(Take& t) {
  t.add(0, metal(3100, 0.12), 0.4).add(0.08, swish(0.4, 400, 1600), 0.4);
  // It bounces three times, at shorter distances and with less force: 0.21 and 0.17 seconds, down
  // to a gain of 0.35. The smoke already starts after the first bounce.
  for (const auto& [at, gain] : {std::pair{0.48, 1.0}, {0.69, 0.6}, {0.86, 0.35}})
    t.add(at, metal(950, 0.25).add(0, thud(200), 0.4), gain);
  t.add(0.563, noise(2.4).band({{0, 5200}, {0.3, 2600}, {2.4, 1300}}, 1).times(swell(0.3, 1.2, 0.9)), 0.6);
}

void glassBreak(Take& t) {
  t.add(0.1, swish(0.45, 500, 2500), 0.3);
  shatter(t, 0.563);
  t.room(0.5, 0.12);
}

void redEnvelopeSend(Take& t) {
  for (int fold = 0; fold < 5; ++fold)
    t.add(0.08 * fold, noise(0.07).high(2200).times(swell(0.01, 0.02, 0.04)), chance(0.25, 0.5));
  t.add(0.45, swish(0.6, 500, 4500), 0.6)
      .add(0.6, notes(chime, 988, 0.07, {0, 4, 7, 12, 16}, 0.9), 0.45)
      .room(1, 0.2);
}

void redEnvelopeReceive(Take& t) {
  t.add(0, noise(0.15).high(2000).times(swell(0.01, 0.06, 0.08)), 0.4).add(0.15, coins(18, 0.9), 0.8);
  t.add(0.45, notes(chime, 1047, 0.11, {0, 7, 12}, 0.9), 0.45).room(0.9, 0.15);
}

void gong(Take& t, double at) {
  // The higher a partial, the sooner it dies, from 3 seconds down to 0.5, so the gong starts
  // bright and ends in a deep hum.
  t.add(at,
        struck(175, {{1, 0.8, 3},
                     {1.47, 0.5, 2.4},
                     {2.09, 0.5, 2},
                     {2.56, 0.4, 1.6},
                     {3.39, 0.3, 1.1},
                     {4.7, 0.25, 0.8},
                     {6.3, 0.2, 0.5}}),
        0.6);
}

void caiShen(Take& t) {
  gong(t, 0);
  // The tune keeps to the steps 0, 2, 4, 7 and 9 and their octaves, a scale of five notes. The
  // horn plays an octave lower and half as fast, so its notes fall together with those of the
  // harp.
  t.add(0.5, notes(harp, 587, 0.16, {0, 2, 4, 7, 9, 12, 9, 12, 14, 16, 14, 12}, 0.9), 0.9);
  t.add(0.5, notes(horn, 294, 0.32, {0, 7, 9, 12}, 0.8), 0.25).add(1.8, coins(50, 2.6), 0.6);
  gong(t, 2.6);
  t.add(2.7, notes(chime, 1175, 0.08, {0, 4, 7, 12}, 1.2), 0.4).room(1.2, 0.2);
}

void fuJia(Take& t) {
  t.add(0, creak(0.9, {{0, 25}, {0.9, 75}}, 520), 0.8).add(0.9, thud(130), 0.8);
  // Two horns a major third apart repeat one note three times and then leap up by five half tones
  // at 1.54, just before the long chord at 1.75.
  t.add(1, notes(horn, 349, 0.18, {0, 0, 0, 5}, 0.7), 0.5)
      .add(1, notes(horn, 440, 0.18, {0, 0, 0, 5}, 0.7), 0.35);
  t.add(1.75, horn(698, 1.4), 0.35).add(1.75, horn(523, 1.4), 0.35);
  t.add(1.2, coins(90, 3), 0.65)
      .add(2.4, notes(harp, 698, 0.07, {0, 4, 7, 12, 16, 19, 24}, 1.4), 0.6)
      .room(1.3, 0.2);
}

Take cracker(double weight) {
  // As with the guns, weight makes it longer and deeper. The drive covers noise and tone together
  // and welds them into one bang.
  return noise(0.25 * weight)
      .times(fade(0.12 * weight))
      .low(glide(9000, 900, 0.1))
      .add(0, tone(Shape::Sine, 0.15, glide(260 / weight, 70, 0.06)).times(fade(0.12)), 0.7)
      .drive(3);
}

void baoZhu(Take& t) {
  t.add(0, fuse(0.12), 0.3).add(0.1, cracker(1));
  // Gaps of 0.07 seconds on average make a little over thirty bangs up to 2.5, and then a heavier
  // one closes the string.
  for (double at = 0.2; at < 2.5; at += chance(0.03, 0.11))
    t.add(at, cracker(chance(0.5, 1)), chance(0.35, 0.8));
  t.add(2.52, cracker(1.8)).room(0.8, 0.2);
}

void erTiJiao(Take& t) {  // bangs on the ground, whistles, and all of it goes up
  t.add(0, fuse(3.4), 0.25).add(0.1, cracker(2.2), 0.7);
  for (double at = 0.31; at < 3.3; at += 0.21) t.add(at, cracker(chance(0.8, 1.4)), chance(0.2, 0.4));
  // The whistle climbs until 3.45, so a moment of suspense is left before the blast at 3.517.
  t.add(2.3, tone(Shape::Sine, 1.15, vibrato(glide(700, 2600, 1.1), 9, 0.01)).times(swell(0.1, 0.6, 0.4)),
        0.15);
  t.add(3.517, cracker(2.6).add(0, explosion(1.8), 0.8), 1.3).add(3.75, crackle(110, 1.2, 2000, 7000), 0.5);
  t.room(1.6, 0.25);
}

Take applause(double seconds, int people) {
  Take take;
  for (int hands = 0; hands < people; ++hands) {
    // Everybody keeps a pitch, pace and loudness of their own. Only the distance between claps
    // varies by up to 7 percent, or the hands would sound like machines or fall into one rhythm.
    const double pitch = chance(850, 2100), step = chance(0.19, 0.3), gain = chance(0.2, 0.6);
    for (double at = chance(0, 0.3); at < seconds - 0.1; at += step * chance(0.93, 1.07))
      take.add(at, noise(0.035).times(fade(0.03)).band(pitch, 1.6), gain);
  }
  return take.times(swell(0.4, seconds * 0.5, seconds * 0.4));
}

void allRedEnvelope(Take& t) {
  t.add(0, notes(horn, 392, 0.14, {0, 4, 7, 12}, 0.6), 0.4)
      .add(0.4, coins(80, 2.6), 0.6)
      .add(0.6, applause(3.6, 24), 0.5);
  t.add(0.6, notes(chime, 784, 0.12, {0, 4, 7, 12, 7, 12, 16}, 1), 0.35).room(1, 0.18);
}

void guardVinemagic(Take& t) {
  t.add(0, creak(0.6, {{0, 60}, {0.6, 170}}, 480), 0.5).add(0.563, metal(900, 0.6), 0.9);
  // Three vines are torn after the hit, each a string and a piece of wood at the same moment.
  for (const double at : {0.64, 0.8, 0.97})
    t.add(at, plucked(chance(140, 240), 0.5, 0.8), 0.8).add(at, wood(chance(700, 1200)), 0.8);
  t.room(0.6, 0.15);
}

void guardDreadwind(Take& t) {
  t.add(0, wind(1.4, {{0, 400}, {0.55, 1400}, {1.4, 700}}, 5).times(swell(0.5, 0.3, 0.6)), 0.6)
      .add(0.563, metal(520, 1.6), 1.2);
  t.add(0.563, tone(Shape::Triangle, 1.6, vibrato(260, 6, 0.01)).times(swell(0.1, 0.6, 0.9)), 0.3)
      .add(1.2, wind(1.2, glide(1200, 350, 1.2), 4).times(swell(0.1, 0.2, 0.9)), 0.6);
  t.room(1.2, 0.2);
}

void vinemagicAttack(Take& t) {
  t.add(0, creak(1.9, {{0, 28}, {1.2, 70}, {1.9, 110}}, 360), 0.7).add(0, crackle(70, 1.9, 700, 3000), 0.6);
  // Each swish lasts 0.3 seconds but the next follows after 0.23, so the movement has no gaps.
  for (double at = 0.1; at < 1.9; at += 0.23) t.add(at, swish(0.3, 500, 1800), 0.35);
  t.add(1.6, bubbles(5, 0.3, 350), 0.5).room(0.6, 0.15);
}

void vinemagicKill(Take& t) {
  // The pull grows faster and louder until 1.6 and is cut off at 1.7. The short silence before
  // 1.72 makes the snap stand out.
  t.add(0, creak(1.7, {{0, 45}, {1.7, 210}}, 430).times({{0, 0.4}, {1.6, 1}, {1.7, 0}}), 0.9);
  t.add(0.5, voice("aoum", 1.2, {{0, 300}, {0.5, 360}, {1.2, 210}}, 1, 0.3).times(swell(0.1, 0.6, 0.5)), 0.5);
  t.add(1.72, wood(620), 1.4)
      .add(1.76, wood(900))
      .add(1.72, plucked(95, 0.8, 0.9))
      .add(2.1, thud(110), 1.2)
      .room(0.7, 0.15);
}

void dreadwindAttack(Take& t) {
  t.add(0, wind(1.5, {{0, 350}, {0.6, 1700}, {1.5, 500}}, 6).times(swell(0.45, 0.2, 0.8)));
  // The second wind peaks later and higher than the first, at 0.85 instead of 0.6 seconds, so the
  // gust seems to pass by.
  t.add(0.15, wind(1.3, {{0, 700}, {0.7, 2600}, {1.3, 900}}, 7).times(swell(0.5, 0.1, 0.7)), 0.5)
      .room(1, 0.2);
}

void dreadwindKill(Take& t) {
  t.add(
      0,
      wind(2.5, {{0, 300}, {0.5, 900}, {0.9, 600}, {1.5, 1900}, {2.5, 400}}, 7).times(swell(0.4, 1.1, 0.9)));
  t.add(0.1, wind(2.3, {{0, 900}, {0.8, 1500}, {1.4, 2900}, {2.3, 900}}, 9).times(swell(0.5, 0.9, 0.8)),
        0.45);
  t.add(1.5, explosion(1), 0.6).room(1.4, 0.2);
}

void naughtykidBorn(Take& t) {
  t.add(0.25, tone(Shape::Sine, 0.32, glide(300, 1300, 0.3)).times(swell(0.02, 0.2, 0.1)), 0.3)
      .add(0.563, cracker(0.5), 0.8);
  t.add(0.65, giggle(6, 520)).room(0.4, 0.12);
}

void fireworks(Take& t) {
  // Three rockets, each with its own pitch for the climb. A whistle lasts 0.8 seconds and its
  // burst follows 0.85 after the start, so the next rocket, at 0.9 or 1.7, rises while the last
  // one is still bursting.
  for (const auto& [at, pitch] : {std::pair{0.0, 1.0}, {0.9, 1.2}, {1.7, 0.9}}) {
    t.add(at,
          tone(Shape::Sine, 0.8, vibrato(glide(600 * pitch, 2300 * pitch, 0.8), 11, 0.015))
              .times(swell(0.1, 0.4, 0.3)),
          0.16);
    t.add(at, swish(0.8, 700, 3000), 0.3)
        .add(at + 0.85, explosion(1.6), 0.8)
        .add(at + 1.05, crackle(80, 1.1, 2500, 8000), 0.55);
  }
  t.room(1.8, 0.3);
}

// The lucky wheel: off it goes, a barrel organ climbs from key to key as long as it runs, and somebody has
// won.
void clickStart(Take& t) {
  t.add(0, wood(420)).add(0.03, metal(1300, 0.25), 0.5).add(0.05, swish(0.4, 400, 3800), 0.7);
  t.add(0.06, notes(chime, 784, 0.06, {0, 4, 7, 12}, 0.5), 0.4).room(0.4, 0.15);
}

void rolling(Take& t) {
  constexpr int kTune[] = {0, 7, 4, 7, 12, 7, 4, 7};
  constexpr double kNote = 0.1;
  // The length is read before anything is added, so the caller has to hand over a take that
  // already has it. 4.8 seconds hold 48 notes.
  const int count = int(t.seconds() / kNote);
  for (int note = 0; note < count; ++note) {
    // Each round of eight notes is a half tone higher, and note / 8 must remain a whole division
    // for that. Note 12 is 12 + 1 = 13 half tones above 262, about 555 Hz.
    const double pitch = 262 * std::exp2((kTune[note % 8] + note / 8) / 12.0);
    t.add(note * kNote,
          tone(Shape::Triangle, 0.14, vibrato(pitch * 2, 6, 0.01)).times(swell(0.008, 0.06, 0.07)), 0.5);
    t.add(note * kNote, chime(pitch * 4, 0.2), 0.2).add(note * kNote, wood(1150).times(fade(0.04)), 0.35);
    if (note % 4 == 0) t.add(note * kNote, horn(pitch / 2, 0.25), 0.3);
  }
}

void getReward(Take& t) {
  t.add(0, notes(horn, 392, 0.14, {0, 0, 4, 7}, 0.35), 0.6).add(0.56, horn(784, 0.9), 0.7);
  // With the horn at 784 these make a major chord, and the bell doubles its root an octave below.
  // It lands on 0.56, exactly one step of 0.14 after the four short notes.
  t.add(0.56, horn(494, 0.9), 0.4).add(0.56, horn(587, 0.9), 0.4).add(0.56, bell(392, 1.6), 0.3);
  t.add(0.6, notes(harp, 784, 0.07, {0, 4, 7, 12, 16, 19, 24}, 1), 0.5).add(0.7, coins(34, 1.2), 0.3);
  t.room(1.2, 0.25);
}

void click(Take& t) { t.add(0, wood(640)).add(0.004, wood(980), 0.25); }
}  // namespace

std::vector<Effect> effects() {
  // The numbers are lengths in milliseconds and belong to the times in the recipes. Whoever moves
  // a sound to a later moment should compare them: the last thud of cowboySelfFire starts at 2.375
  // seconds, well within 3751.
  return {
      {"BecomeThunderSound", 2019, becomeThunder},
      {"BecomeShitSound", 1464, becomeShit},
      {"BecomePigSound", 1438, becomePig},
      {"VoteSound", 3542, vote},
      {"DeadSound", 956, dead},
      {"KillSound", 1034, kill},
      {"SniperShotSound", 1922, sniperShot},
      {"DoctorInjectSound", 1075, doctorInject},
      {"RebornSound", 1934, reborn},
      {"TerroristExplodeSound", 2241, terroristExplode},
      {"MissFireSound", 2058, missFire},
      {"KidnapperKillSound", 4182, kidnapperKill},
      {"GuardFireSound", 1274, guardFire},
      {"GuardFire3Sound", 1410, guardFire3},
      {"GuardEattenSound", 4336, guardEaten},
      {"CowboyAttackSound", 3236, cowboyAttack},
      {"GuardSniperSound", 1776, guardSniper},
      {"GuardCowboyAttackSound", 2676, guardCowboyAttack},
      {"GuardKillSound", 1212, guardKill},
      {"GuardGuardSound", 3291, guardGuard},
      {"GuardInjectSound", 673, guardInject},
      {"CowboySelfFireSound", 3751, cowboySelfFire},
      {"TerroristRollBombSound", 2903, terroristRollBomb},
      {"ZombieShiftSound", 2862, zombieShift},
      {"ZombiePoisonSound", 1206, zombiePoison},
      {"ZombieBiteSound", 2894, zombieBite},
      {"ZombieInstantShiftSound", 4130, zombieInstantShift},
      {"ZombieEattenSound", 4148, zombieEaten},
      {"GuardSGrendSound", 1475, guardSGrend},
      {"SmokeSuffocateSound", 3343, smokeSuffocate},
      {"GuardGasSound", 2821, guardGas},
      {"FireIgniteSound", 3186, fireIgnite},
      {"SmokeGrenadeSound", 3030, smokeGrenade},
      {"GlassBreakSound", 1097, glassBreak},
      {"GiftRedEnvelopeSendSound", 2063, redEnvelopeSend},
      {"GiftRedEnvelopeReceiveSound", 2079, redEnvelopeReceive},
      {"GiftCaiShenReceiveSound", 5250, caiShen},
      {"GiftFuJiaReceiveSound", 5266, fuJia},
      {"GiftBaoZhuReceiveSound", 3291, baoZhu},
      {"GiftErTiJiaoReceiveSound", 5328, erTiJiao},
      {"GiftAllRedEnvelopeReceiveSound", 4273, allRedEnvelope},
      {"GuardVinemagicSound", 1900, guardVinemagic},
      {"GuardDreadwindSound", 2700, guardDreadwind},
      {"VinemagicAttackSound", 2200, vinemagicAttack},
      {"VinemagicKillSound", 2700, vinemagicKill},
      {"DreadwindAttackSound", 1500, dreadwindAttack},
      {"DreadwindKillSound", 2600, dreadwindKill},
      {"NaughtykidBornSound", 1750, naughtykidBorn},
      {"FireworksSound", 4600, fireworks},
      {"ClickStart", 700, clickStart, 0.7},
      {"Rolling", 4800, rolling, 0.7},
      {"GetReward", 2400, getReward},
      {"BtnSoundResource", 90, click, 0.3},
  };
}
