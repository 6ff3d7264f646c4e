// What figures do themselves, and what tells how they feel.
#include <cmath>

#include "art/clips/Motions.h"
#include "art/clips/Recipes.h"

using namespace body;
using namespace motions;

namespace {

// popUp and shake grow in kGrows frames, popUp fades in kFades, and weep uses kFades for the
// growth of its streams.
constexpr int kGrows = 6, kFades = 5;  // frames

// Something in a hand, in front of the body or on the head: "left hand mug 0,6 0.5 -20 @5..40". Its place,
// size and angle count from the joint.
template <Bone bone>
void carry(Acting& figure, const Cue& cue) {
  // Numbers count with the point as 0: in "mug 0,6 0.5 -20" the size is number 1 and the angle
  // number 2. A number 3 would set the order; without it a thing in a hand gets 215, elsewhere
  // order::kHeld.
  const QPointF place = cue.point(0);
  const double size = cue.number(1, 1);
  constexpr bool isInHand = bone == Bone::HandL || bone == Bone::HandR;
  if (bone == Bone::Hips) figure.carry(cue.from, cue.until);
  // The thing neither grows nor fades. It is hidden one frame after cue.until, so that cue.until
  // itself still shows it.
  figure
      .show(cue.from, bone, drawn(cue.thing),
            {.x = place.x(),
             .y = place.y(),
             .scaleX = size,
             .scaleY = size,
             .rotation = cue.number(2, 0),
             .order = int(cue.number(3, isInHand ? 215 : order::kHeld))})
      .to(cue.until)
      .hide(cue.until + 1);
}

// Two streams that grow out of the eyes and tremble, and drops that fly off in arcs.
void weep(Acting& figure, const Cue& cue) {
  for (const char* side : {"left tears", "right tears"}) {
    const QPointF eye(side[0] == 'l' ? 15.8 : 34.2, 35);
    // from() makes the eye the origin of the drawing, and the part is placed at the same point. So
    // scaling works about the eye, and the stream gets longer from there.
    Sketch::Movement stream =
        figure.show(cue.from, Bone::Face, drawn(side).from(eye),
                    {.x = eye.x(), .y = eye.y(), .order = order::kOnFace}, {.scaleX = 0.6, .scaleY = 0.1});
    stream.to(cue.from + kFades);
    // Trembling stops more than three frames before the end, which leaves room for shrinking: a
    // cue from 1 to 30 has keys at 9, 12 and so on to 24, then the last one at 30.
    for (int frame = cue.from + 8, i = 0; frame < cue.until - 3; frame += 3, ++i)
      stream.to(frame, {.scaleX = i % 2 ? 1.0 : 0.92, .scaleY = i % 2 ? 1.0 : 1.07});
    stream.to(cue.until, {.scaleX = 0.6, .scaleY = 0.1}).hide(cue.until + 1);
  }
  // A drop is hidden 13 frames after its start, and none starts later than cue.until - 13, so the
  // last is gone by cue.until. If the cue spans 16 frames or less, no drops fly.
  for (int frame = cue.from + 4, i = 0; frame < cue.until - 12; frame += 5, ++i)
    for (const double side : {-1.0, 1.0}) {
      // Both drops of a pair share i and so fly equally far, mirrored: 21.9 for the first pair,
      // 15.8 for the second.
      const double far = spread(i, 12, 28);
      figure.show(frame, Bone::Neck, drawn("tear"), {.x = kMiddle + side * 15, .y = 34})
          .to(frame + 5, {.x = side * far * 0.5, .y = -10, .rotation = side * -30}, QEasingCurve::OutQuad)
          .to(frame + 12, {.x = side * far, .y = 12, .rotation = side * -150, .alpha = 0.4},
              QEasingCurve::InQuad)
          .hide(frame + 13);
    }
}

// Four stars around the head, small behind it.
void circle(Acting& figure, const Cue& cue) {
  constexpr int kRound = 29;
  for (int i = 0; i < 4; ++i) {
    // near is 1 in front and -1 at the back. Star 0 begins in front with y 5 and size 1.1, star 2
    // half a round further with y -5, size 0.6 and order 15, which puts it behind.
    const auto place = [&](int frame) {
      const double angle = 2 * M_PI * ((frame - cue.from) / double(kRound) + i / 4.0), near = std::cos(angle);
      const double size = 0.85 + 0.25 * near;
      return ClipNode::Key{.x = 22 * std::sin(angle),
                           .y = 5 * near,
                           .scaleX = size,
                           .scaleY = size,
                           .order = near > 0 ? order::kOver : 15};
    };
    Sketch::Movement star =
        figure.show(cue.from, Bone::Neck, drawn("small star"), {.x = kMiddle, .y = 1}, place(cue.from));
    // The keys already lie on the ellipse, two frames apart. Any easing but Linear would make the
    // stars slow down or speed up between them.
    for (int frame = cue.from + 2; frame <= cue.until; frame += 2)
      star.to(frame, place(frame), QEasingCurve::Linear);
    star.hide(cue.until + 1);
  }
}

// "ghost 30,88 30,54": the little ghost stays, so that everybody sees who is out.
void haunt(Acting& figure, const Cue& cue) {
  // Keys count from the place where the ghost starts, so the second point is turned into a way:
  // 30,88 to 30,54 becomes 0,-34, which is upwards.
  const QPointF from = cue.point(0), way = cue.point(1) - from;
  figure
      .show(cue.from, Bone::Ground, drawn("ghost"), {.x = from.x(), .y = from.y()},
            {.scaleX = 0.2, .scaleY = 0.2, .alpha = 0.4})
      .to(cue.from + 11, {.x = way.x(), .y = way.y()}, QEasingCurve::OutBack);
}

// Five clouds spread sideways from one point and vanish. This takes 15 frames however long the cue
// is, as cue.until is not read.
void dust(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0, {25, 110});
  for (int i = 0; i < 5; ++i) {
    // side is -1, -0.5, 0, 0.5, 1 and size 0.9, 1.1, 1.3, 1.1, 0.9: the biggest cloud stays in the
    // middle.
    const double side = (i - 2) / 2.0, size = 1.3 - std::abs(side) * 0.4;
    figure
        .show(cue.from, Bone::Ground, drawn("dust"), {.x = at.x(), .y = at.y()},
              {.scaleX = 0.3, .scaleY = 0.3})
        .to(cue.from + 6, {.x = side * 24, .y = -3, .scaleX = size, .scaleY = size}, QEasingCurve::OutCubic)
        .to(cue.from + 14, {.x = side * 30, .y = -6, .scaleX = size, .scaleY = size, .alpha = 0})
        .hide(cue.from + 15);
  }
}

// "rain coin 14": so many pieces, one after another.
void rain(Acting& figure, const Cue& cue) {
  const int pieces = int(cue.number(0, 10));
  const double size = cue.number(1, 1);
  constexpr int kFall = 22;
  for (int i = 0; i < pieces; ++i) {
    // Starts are spread over the cue less the frames of one fall. From 1 to 50 with 10 pieces that
    // leaves 27 frames: the last piece starts at 1 + 243 / 10 = 25 and is hidden at 48.
    // Multiplying first matters, as 27 / 10 would be cut to 2. If the cue is too short for a fall,
    // the pieces start together at cue.from and outlast it.
    const int frame = cue.from + i * std::max(1, cue.until - kFall - cue.from) / pieces;
    // The factors 3 and 7 pick other members of the series in spread(), so that turn and drift
    // don't simply follow the starting place. Nothing is random: the same cue gives the same rain.
    const double turn = spread(i * 3, -160, 160);
    figure
        .show(frame, Bone::Ground, drawn(cue.thing), {.x = spread(i, -22, 72), .y = -34},
              {.scaleX = size, .scaleY = size, .rotation = turn, .alpha = 0})
        .to(frame + 4, {.x = 1, .y = 24, .scaleX = size, .scaleY = size, .rotation = turn * 0.8},
            QEasingCurve::Linear)
        .to(frame + kFall - 3,
            {.x = spread(i * 7, -8, 8), .y = 136, .scaleX = size, .scaleY = size, .rotation = -turn},
            QEasingCurve::Linear)
        .to(frame + kFall, {.x = spread(i * 7, -8, 8), .y = 141, .scaleX = size, .scaleY = size, .alpha = 0})
        .hide(frame + kFall + 1);
  }
}

// "rise bubble 25,20 6": out of a place, upwards, a little to the sides.
void rise(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0, {25, 10});
  const int pieces = int(cue.number(1, 5));
  for (int i = 0; i < pieces; ++i) {
    // Spaced as in rain(), with 18 frames for the life of a piece: from 1 to 39, five pieces start
    // at 1, 5, 9, 13 and 17.
    const int frame = cue.from + i * std::max(1, cue.until - 18 - cue.from) / pieces;
    const double side = spread(i, -14, 14), size = spread(i * 3, 0.7, 1.2);
    figure
        .show(frame, Bone::Ground, drawn(cue.thing), {.x = at.x(), .y = at.y()},
              {.scaleX = 0.2, .scaleY = 0.2})
        .to(frame + 7, {.x = side * 0.6, .y = -14, .scaleX = size, .scaleY = size}, QEasingCurve::OutQuad)
        .to(frame + 18, {.x = side, .y = -32, .scaleX = size, .scaleY = size, .alpha = 0})
        .hide(frame + 19);
  }
}

// Out of both ears.
void steam(Acting& figure, const Cue& cue) {
  // The last pair may start at cue.until - 9 and is hidden 12 frames later, so steam can linger
  // three frames after the cue. A negative side in scaleX mirrors the drawing for the other ear.
  for (int frame = cue.from, i = 0; frame < cue.until - 8; frame += 6, ++i)
    for (const double side : {-1.0, 1.0})
      figure
          .show(frame, Bone::Neck, drawn("steam"), {.x = kMiddle + side * 21, .y = 30, .order = 15},
                {.scaleX = side * 0.4, .scaleY = 0.4, .order = 0})
          .to(frame + 5, {.x = side * 8, .y = -5, .scaleX = side * 1.3, .scaleY = 1.3},
              QEasingCurve::OutCubic)
          .to(frame + 11, {.x = side * 15, .y = -12, .scaleX = side * 1.5, .scaleY = 1.5, .alpha = 0})
          .hide(frame + 12);
}

// "grows ice -6,108 1.2": out of the ground, and back into it.
void grow(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0);
  const double size = cue.number(1, 1);
  // What stands higher in the picture than the feet counts as farther away and goes behind the
  // figure; at the same height or lower it covers the figure.
  const bool isBehind = at.y() < kFeet.y();
  // In a short cue the middle keys would come out of order, and Movement::append then moves each
  // to the frame after the one before: from 1 to 10 the keys are at 8, 9 and 10, and it hides at
  // 11.
  figure
      .show(cue.from, Bone::Ground, drawn(cue.thing),
            {.x = at.x(), .y = at.y(), .order = isBehind ? order::kBehind : order::kOver},
            {.scaleX = size * 0.6, .scaleY = 0.05})
      .to(cue.from + 7, {.scaleX = size, .scaleY = size}, QEasingCurve::OutBack)
      .to(cue.until - 8, {.scaleX = size, .scaleY = size})
      .to(cue.until, {.scaleX = size * 0.6, .scaleY = 0.05}, QEasingCurve::InQuad)
      .hide(cue.until + 1);
}

// "shakes house -14,110 1 0.6": jumps whenever the giant stamps, every so many frames.
void shake(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0);
  const double size = cue.number(1, 1);
  const int every = int(cue.number(2, 12));
  Sketch::Movement thing = figure.show(cue.from, Bone::Ground, drawn(cue.thing), {.x = at.x(), .y = at.y()},
                                       {.scaleX = size * 0.2, .scaleY = size * 0.2});
  thing.to(cue.from + kGrows, {.scaleX = size, .scaleY = size}, QEasingCurve::OutBack);
  // Each hop begins with a key at rest. Without it the rise would start right after the hop before
  // and stretch over the whole pause.
  for (int frame = cue.from + every, i = 0; frame + every <= cue.until; frame += every, ++i)
    thing.to(frame, {.scaleX = size, .scaleY = size})
        .to(frame + 3, {.y = -9, .scaleX = size, .scaleY = size, .rotation = i % 2 ? 12.0 : -12.0},
            QEasingCurve::OutQuad)
        .to(frame + 7, {.scaleX = size, .scaleY = size}, QEasingCurve::InQuad);
  thing.to(cue.until, {.scaleX = size * 0.2, .scaleY = size * 0.2, .alpha = 0}).hide(cue.until + 1);
}

// A light behind the figure.
void shine(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0);
  // Brightest half way through, then it grows a little more while it fades: from 10 to 30 the peak
  // is at 20.
  figure
      .show(cue.from, Bone::Ground, drawn("halo"), {.x = at.x(), .y = at.y(), .order = order::kBehind},
            {.scaleX = 0.3, .scaleY = 0.3, .alpha = 0})
      .to((cue.from + cue.until) / 2, {.scaleX = 1.2, .scaleY = 1.2})
      .to(cue.until, {.scaleX = 1.3, .scaleY = 1.3, .alpha = 0})
      .hide(cue.until + 1);
}

// "becomes 2": a cloud hides the figure from the first frame on. When it is gone, something else stands
// there.
void become(Acting& figure, const Cue& cue) {
  // The frames below are fixed and fit each other; cue.from and cue.until are not read.
  Sketch other;
  // Puts the feet at the origin, and show() places that origin at kFeet again. So the squashing
  // and stretching leaves the feet where they are.
  other.add("", magicFigure(int(cue.number(0, 2))), {.x = -kFeet.x(), .y = -kFeet.y()});
  // It is there from frame 6, while the cloud begins to fade after 12 and is gone at 18. Its swing
  // between tall and broad goes on until 32 and so can still be seen.
  figure.show(6, Bone::Ground, other, {.x = kFeet.x(), .y = kFeet.y()}, {.scaleX = 0.7, .scaleY = 0.7})
      .to(14, {.scaleX = 0.86, .scaleY = 1.16}, QEasingCurve::OutQuad)
      .to(20, {.scaleX = 1.1, .scaleY = 0.88})
      .to(26, {.scaleX = 0.96, .scaleY = 1.05})
      .to(32);
  Sketch::Movement cloud = figure.add(Bone::Ground, drawn("poof").from({25, 60}),
                                      {.x = 25, .y = 60, .scaleX = 1.06, .scaleY = 1.06});
  for (int i = 1; i <= 4; ++i)
    cloud.to(i * 3,
             {.scaleX = i % 2 ? 1.06 : 0.97, .scaleY = i % 2 ? 0.97 : 1.05, .rotation = i % 2 ? 3.0 : -3.0});
  cloud.to(17, {.scaleX = 1.2, .scaleY = 1.15, .alpha = 0}).hide(18);
  for (int i = 0; i < 8; ++i) {
    // Eight directions, clockwise from 22.5 degrees off the top; the cosine is negated because y
    // grows downwards. The first wisp goes from 7.7,-33.3 to 20.7,-68.4, counted from the centre.
    const double angle = (i + 0.5) * M_PI / 4;
    figure
        .show(11, Bone::Ground, drawn("magic smoke"), {.x = 25, .y = 56},
              {.x = std::sin(angle) * 20, .y = -std::cos(angle) * 36})
        .to(24,
            {.x = std::sin(angle) * 54, .y = -std::cos(angle) * 74, .scaleX = 0.5, .scaleY = 0.5, .alpha = 0},
            QEasingCurve::OutQuad)
        .hide(25);
  }
  burst(figure, 10, {25, 50}, "spark", 9, 56);
}

// The words of cues and what carries them out. The carry entries differ in their bone alone; burst
// and puff are wrapped because they take plain values, as become() passes them, and not a cue.
const Effect kSigns[] = {
    {"stays", [](Acting& figure, const Cue& cue) { figure.hold(cue.from); }},
    {"nobody", [](Acting& figure, const Cue&) { figure.hasBody = false; }},
    {"left hand", carry<Bone::HandL>},
    {"right hand", carry<Bone::HandR>},
    {"on the body", carry<Bone::Hips>},
    {"on the head", carry<Bone::Neck>},
    {"behind", carry<Bone::Cape>},
    {"weeps", weep},
    {"sees stars", circle},
    {"ghost", haunt},
    {"dust", dust},
    {"rain", rain},
    {"rise", rise},
    {"steam", steam},
    {"grows", grow},
    {"shakes", shake},
    {"shines", shine},
    {"becomes", become},
    {"burst",
     [](Acting& figure, const Cue& cue) {
       burst(figure, cue.from, cue.point(0), cue.thing, int(cue.number(1, 8)), cue.number(2, 40));
     }},
    {"puff",
     [](Acting& figure, const Cue& cue) {
       puff(figure, cue.from, cue.point(0), cue.number(1, 1), cue.thing.isEmpty() ? "smoke" : cue.thing);
     }},
};

}  // namespace

// The span points into a static array, so it stays valid after the call.
std::span<const Effect> motions::signs() { return kSigns; }

// Asks the same sources as drawn(), so check here before drawing a name that may be unknown. An
// underscore is enough for a yes; the numbers around it are not checked.
bool motions::isDrawn(const QString& thing) {
  return thing.contains('_') || !ShapeTable::of("props").rows("Prop", thing).empty() ||
         !ShapeTable::of("people").rows("Around", thing).empty();
}

Sketch motions::drawn(const QString& thing) {
  Sketch sketch;
  if (thing.contains('_')) {
    // "3_12" becomes gift(3, 12). toInt gives 0 for what is no number, and the second section
    // reaches to the end of the name, so "3_1_2" becomes gift(3, 0). The offset brings the gift's
    // point 25,25 to the origin.
    sketch.add("", gift(thing.section('_', 0, 0).toInt(), thing.section('_', 1).toInt()),
               {.x = -25, .y = -25});
    return sketch;
  }
  const ShapeTable& props = ShapeTable::of("props");
  // A name found in both tables is taken from props.
  return props.rows("Prop", thing).empty() ? ShapeTable::of("people").sketch("Around", thing)
                                           : props.sketch("Prop", thing);
}

// Grows over the head, hangs on it and sways, then fades.
void motions::popUp(Acting& figure, const Cue& cue) {
  const QPointF at = cue.point(0, {50, 6});
  const double size = cue.number(1, 1);
  // Leaves at least 12 frames for growing and fading, even if the cue is shorter: from 10 to 12 is
  // stretched to 22.
  const int until = std::max(cue.until, cue.from + kGrows + kFades + 1);
  Sketch::Movement sign = figure.show(cue.from, Bone::Neck, drawn(cue.thing), {.x = at.x(), .y = at.y()},
                                      {.scaleX = 0.05, .scaleY = 0.05, .rotation = -20});
  sign.to(cue.from + kGrows, {.scaleX = size, .scaleY = size, .rotation = 7}, QEasingCurve::OutBack);
  // Starts with -7, since growing ended at 7. From 1 to 40 it sways at 17 and 27, hangs straight
  // at 35, is faded at 40 and hidden at 41.
  for (int frame = cue.from + kGrows + 10, i = 0; frame < until - kFades - 3; frame += 10, ++i)
    sign.to(frame, {.scaleX = size, .scaleY = size, .rotation = i % 2 ? 7.0 : -7.0});
  sign.to(until - kFades, {.scaleX = size, .scaleY = size})
      .to(until, {.y = -4, .scaleX = size, .scaleY = size, .alpha = 0})
      .hide(until + 1);
}

// Swells beyond its size within 4 frames, then drifts up and fades for 9. Callers give no end: it
// is hidden 14 frames after it began.
void motions::puff(Acting& figure, int frame, QPointF at, double size, const QString& cloud) {
  figure.show(frame, Bone::Ground, drawn(cloud), {.x = at.x(), .y = at.y()}, {.scaleX = 0.2, .scaleY = 0.2})
      .to(frame + 4, {.scaleX = size, .scaleY = size}, QEasingCurve::OutBack)
      .to(frame + 13, {.y = -8, .scaleX = size * 1.15, .scaleY = size * 1.15, .alpha = 0},
          QEasingCurve::InQuad)
      .hide(frame + 14);
}

// Pieces fly out for 8 frames, then sink by 12, shrink and fade for another 8. With 0 pieces
// nothing is shown, and the division by pieces isn't reached.
void motions::burst(Acting& figure, int frame, QPointF at, const QString& piece, int pieces, double far) {
  for (int i = 0; i < pieces; ++i) {
    // The 0.3 keeps the first piece from flying straight up: with 8 pieces it leaves at 13.5
    // degrees. Distances vary from 0.7 to 1.1 of far, so that the pieces don't form a perfect
    // ring.
    const double angle = (i + 0.3) * 2 * M_PI / pieces, way = far * spread(i, 0.7, 1.1);
    const double x = std::sin(angle) * way, y = -std::cos(angle) * way, turn = spread(i * 3, -200, 200);
    figure.show(frame, Bone::Ground, drawn(piece), {.x = at.x(), .y = at.y()}, {.scaleX = 0.3, .scaleY = 0.3})
        .to(frame + 8, {.x = x, .y = y, .rotation = turn * 0.6}, QEasingCurve::OutCubic)
        .to(frame + 16,
            {.x = x * 1.2, .y = y + 12, .scaleX = 0.3, .scaleY = 0.3, .rotation = turn, .alpha = 0},
            QEasingCurve::InQuad)
        .hide(frame + 17);
  }
}
