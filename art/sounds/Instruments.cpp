/*
 * Sounds are built as chains of calls on a Take: a source comes first, then filters, loudness
 * curves and further layers. The order counts, since a times or low placed before an add shapes
 * only what is there so far and leaves the added layer alone. swell gives horn its loudness curve.
 */
#include "art/sounds/Instruments.h"

Curve swell(double rise, double stay, double fall) {
  return {{0, 0}, {rise, 1}, {rise + stay, 1}, {rise + stay + fall, 0}};
}

Take thud(double pitch) {
  return tone(Shape::Sine, 0.35, glide(pitch, pitch / 2.5, 0.15))
      .times(fade(0.3))
      .add(0, noise(0.08).times(fade(0.07)).low(600), 0.8);
}

Take metal(double pitch, double seconds) {
  return struck(pitch, {{1, 0.5, seconds},
                        {1.51, 0.4, seconds * 0.8},
                        {2.43, 0.35, seconds * 0.6},
                        {3.17, 0.25, seconds * 0.45},
                        {4.61, 0.2, seconds * 0.3},
                        {5.87, 0.12, seconds * 0.2}});
}
Take wood(double pitch) {
  return struck(pitch, {{1, 0.8, 0.12}, {2.57, 0.35, 0.06}, {4.9, 0.2, 0.03}})
      .add(0, noise(0.01).low(3000), 0.2);
}
Take bell(double pitch, double seconds) {
  return struck(pitch, {{0.5, 0.25, seconds},
                        {1, 0.5, seconds * 0.8},
                        {1.19, 0.2, seconds * 0.6},
                        {2, 0.35, seconds * 0.5},
                        {2.74, 0.15, seconds * 0.3},
                        {4.1, 0.1, seconds * 0.15}});
}
Take chime(double pitch, double seconds) {
  return struck(pitch, {{1, 0.6, seconds}, {2.76, 0.2, seconds * 0.4}, {5.4, 0.08, seconds * 0.2}});
}

Take harp(double pitch, double seconds) { return plucked(pitch, seconds, 0.5); }
// The loudness is back at zero after 0.03 + 0.9 * seconds, which is 0.48 for a note of 0.5. This
// fits inside the tone from 0.3 seconds upwards, and the filter curve needs more than 0.08 for its
// points to run forward in time.
Take horn(double pitch, double seconds) {
  return tone(Shape::Saw, seconds, vibrato(pitch, 5.5, 0.006))
      .low({{0, 500}, {0.08, 3200}, {seconds, 1200}})
      .times(swell(0.03, seconds * 0.4, seconds * 0.5));
}

Take wind(double seconds, const Curve& pitch, double sharpness) {
  Take take;
  take.add(0, noise(seconds).band(pitch, sharpness), 1.5);
  // The capture copies pitch, so the function does not depend on the caller's curve staying alive.
  take.add(0, noise(seconds).low([=](double time) { return 0.6 * pitch(time); }), 0.35);
  return take;
}
