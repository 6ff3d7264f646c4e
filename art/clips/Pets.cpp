// Fifty pets and their eggs, measured in pets.tsv, and what they do. They stand on y 31 and look to the left.
// Moods belong to the motions: the front accessory is a pair of lids, which joy shows.
#include <map>

#include "art/clips/Recipes.h"
#include "art/clips/ShapeTable.h"

using namespace palette;

namespace {

// Slot names are appended to this, as in MOV_Pet_Head. petRocket builds its name in the same way,
// so it equals that of the Rocket slot in petBody and petMotion.
const QString kPart = "MOV_Pet_";
// Tilt and squash work around the paws, so these stay on the ground however the pet leans or
// crouches.
constexpr QPointF kPaws(19, 31), kBack(18.6, 22);

// The joint is the point a part turns around. petBody makes it the part's origin and petMotion
// puts that origin in place, so both must read it from here.
struct Slot {
  const char* name;
  QPointF joint;
};
// The index is also the order, 0 to 9. Around it lie the shadow at -2, signs behind the pet at -1,
// the prop at 11 and signs in front at 12.
const Slot kSlots[] = {  // from below to above
    {"Acss_B", {20, 25}},   {"Rocket", kBack},       {"Tail", {27, 25}},    {"Leg_R_F", {12.5, 23}},
    {"Leg_R_B", {22, 23}},  {"Body", {20, 25}},      {"Leg_L_F", {15, 23}}, {"Leg_L_B", {25.5, 23}},
    {"Head", {16.5, 19.5}}, {"Acss_F", {16.5, 19.5}}};

const ShapeTable& table() { return ShapeTable::of("pets"); }
// A pet exists if the table has rows for its id; there is no separate list.
bool isPet(int id) { return !table().rows("Pet", QString::number(id)).empty(); }

// ---- What pets do.

struct Pose {
  // Offsets from standing still. A negative y is a jump, and a negative squash makes the pet
  // taller and thinner.
  double x = 0, y = 0, tilt = 0, size = 1;
  double squash = 0;                    // lower by this share, and wider
  double head = 0, tail = 0, legs = 0;  // degrees; two legs swing one way, two the other
  bool isGlad = false;
};

// Beats are grouped by pose, not by time, so their frames interleave. petMotion sorts them, and
// the highest frame becomes the length of the clip.
struct Beat {
  std::vector<int> frames;  // on which the pet is like this; in between it changes softly
  Pose pose;
};

enum class Course { Soft, Thrown, Flying };

// Frames must ascend within a way, because placeOf walks through the stops until it finds a later
// one. Turn is in degrees, and size 1 is the prop's full size.
struct Stop {  // of the middle of the prop
  int frame;
  double x, y, turn = 0, size = 1;
};

struct Way {
  Course course = Course::Soft;
  std::vector<Stop> stops = {};
};

// Signs of what the pet feels come up beside it, left and right in turn.
struct Signs {
  // Without a name there are no signs. With one, every must be above zero, as addSigns divides by
  // it.
  const char* name = nullptr;
  int every = 0;  // frames
  double y = 0, drift = 0;
  double x = 17, aside = 11;
  bool isBehind = false;  // so that none lies on a face that jumps up to it
};

struct Motion {
  std::vector<Beat> beats;
  Way prop = {};
  Signs signs = {};
};

constexpr Pose kCrouch{.squash = 0.12, .tail = -12};

// petMotion lets only 1 to 11 through, so the default stands for 11 alone. In the motions with a
// moving prop, its last stop falls on the last frame of the beats; change both together.
Motion motionOf(int number) {
  switch (number) {
    case 1: return {{{{1}, {}}}};
    case 2:  // is glad
      return {{{{1, 17, 33, 49, 53}, {}},
               {{5, 21, 37}, kCrouch},
               {{9, 25, 41}, {.y = -10, .squash = -0.1, .head = -5, .tail = 24, .legs = 26, .isGlad = true}},
               {{13, 29, 45}, {.squash = 0.14, .tail = -16, .isGlad = true}}},
              {},
              {.name = "heart", .every = 9, .y = -4, .drift = 3, .isBehind = true}};
    // The food shrinks in steps to 0.74, 0.46 and 0.05 of its size while the head goes up and down
    // every twelve frames. The crumbs start low and close to the mouth, with an aside of 4 where
    // other signs have 11.
    case 3:  // eats
      return {
          {{{1, 53}, {}},
           {{5, 17, 29, 41}, {.tilt = -4, .head = -15, .tail = 12}},
           {{9, 21, 33, 45}, {.tilt = -3, .squash = 0.06, .head = -6, .tail = -12, .isGlad = true}},
           {{13, 25, 37, 49}, {.tilt = -3, .head = -9, .tail = 12, .isGlad = true}}},
          {Course::Soft, {{1, -3, 18}, {18, -3, 18, 0, 0.74}, {35, -2, 19, 0, 0.46}, {53, -1, 20, 0, 0.05}}},
          {"crumb", 6, 24, 5, 6, 4}};
    case 4:  // bathes
      return {{{{1, 77}, {}},
               {{5, 13, 21, 29, 37, 45, 53, 61, 69},
                {.x = -1, .squash = 0.07, .head = 12, .tail = 20, .legs = 8, .isGlad = true}},
               {{9, 17, 25, 33, 41, 49, 57, 65, 73},
                {.x = 1, .squash = 0.04, .head = -12, .tail = -20, .legs = -8, .isGlad = true}}},
              {Course::Soft, {{1, 2, -16}, {26, 10, -20, 110}, {51, 14, -18, 125}, {77, 26, -12, 30}}},
              {"drop", 3, 2, 9}};
    case 5:  // is rubbed
      return {{{{1, 86}, {}},
               {{6, 16, 26, 36, 46, 56, 66, 76},
                {.tilt = 5, .squash = 0.05, .head = 8, .tail = 16, .isGlad = true}},
               {{11, 21, 31, 41, 51, 61, 71, 81}, {.tilt = -5, .head = -8, .tail = -16, .isGlad = true}}},
              {Course::Soft, {{1, 4, 26}, {29, 30, 22}, {57, 6, 27}, {86, 30, 25}}},
              {"bubble", 4, 10, 6}};
    // The ball rolls left with a turn of -360 and back with the turn returning to 0, so it spins
    // the way it moves.
    case 6:  // runs after a ball
      return {{{{1, 66}, {}},
               {{6, 16, 26, 36, 46, 56}, {.x = -4, .tilt = -6, .head = -6, .tail = 14, .legs = 30}},
               {{11, 21, 31, 41, 51, 61},
                {.x = -2, .y = -3, .tilt = -4, .squash = -0.05, .tail = -14, .legs = -30}}},
              {Course::Soft, {{1, -2, 26}, {22, -16, 26, -360}, {44, -2, 26}, {66, -16, 26, -360}}}};
    // Frames 9, 21, 33 and 45 stand in both lists: there the pet is highest and the ball lowest,
    // at y -14. In between the ball rises to -30. Shift one list and they miss each other.
    case 7:  // heads a ball; it meets the ball at the top of each jump
      return {{{{1, 53}, {}},
               {{5, 13, 17, 25, 29, 37, 41, 49}, kCrouch},
               {{9, 21, 33, 45}, {.y = -9, .squash = -0.1, .head = -10, .tail = 20, .legs = 28}}},
              {Course::Thrown,
               {{1, 14, -6},
                {5, 14, -4},
                {9, 14, -14},
                {15, 14, -30, 170},
                {21, 14, -14, 340},
                {27, 14, -30, 510},
                {33, 14, -14, 680},
                {39, 14, -30, 850},
                {45, 14, -14, 1020},
                {53, -10, 24, 1200}}},
              {.name = "star", .every = 12, .y = -4, .drift = 3, .isBehind = true}};
    case 8:  // jumps at what flies past
      return {{{{1, 53}, {}},
               {{5, 21, 37}, kCrouch},
               {{9, 25, 41},
                {.x = -4, .y = -12, .tilt = -12, .squash = -0.1, .head = -14, .tail = 26, .legs = 34}},
               {{13, 29, 45}, {.x = -2, .squash = 0.12, .tail = -10}},
               {{17, 33, 49}, {.head = -16}}},
              {Course::Flying,
               {{1, 30, -18}, {14, -6, -26, -20}, {27, -16, -8}, {40, 8, -28, 20}, {53, 34, -14}}},
              {.name = "star", .every = 12, .y = -4, .drift = 3, .isBehind = true}};
    case 9:  // cuddles
      return {{{{1, 89}, {}},
               {{9, 25, 41, 57, 73}, {.tilt = 6, .squash = 0.04, .head = 6, .tail = 16, .isGlad = true}},
               {{17, 33, 49, 65, 81}, {.tilt = -4, .head = -8, .tail = -16, .isGlad = true}}},
              {Course::Soft, {{1, 6, 25}, {45, 8, 24, 8}, {89, 6, 25}}},
              {.name = "heart", .every = 9, .y = -4, .drift = 3, .isBehind = true}};
    // The last pose is the one motion 11 starts from, with the tilt mirrored: same place, half the
    // size. The crouch at 15 comes just after petRocket lights its flames at 13.
    case 10:  // leaves for an adventure
      return {{{{1}, {}},
               {{15}, {.squash = 0.14, .tail = -10}},
               {{29}, {.y = -12, .squash = -0.12, .isGlad = true}},
               {{43}, {.x = -30, .y = -70, .tilt = -16}},
               {{57}, {.x = -70, .y = -150, .tilt = -24, .size = 0.5}}}};
    default:  // comes back
      return {{{{1}, {.x = -70, .y = -150, .tilt = 24, .size = 0.5}},
               {{15}, {.x = -30, .y = -70, .tilt = 16}},
               {{29}, {.y = -12}},
               {{43}, {.squash = 0.14, .tail = 20, .isGlad = true}},
               {{57, 71}, {}}}};
  }
}

double eased(double share, QEasingCurve::Type type = QEasingCurve::InOutSine) {
  return QEasingCurve(type).valueForProgress(share);
}

// The joint is measured from the paws, squashed, tilted, and only then moved back and shifted by
// the pose. In a crouch with squash 0.12, wide is 1.096 and high 0.88, so the head's joint goes
// from (16.5, 19.5) to about (16.3, 20.9), while a point at the paws wouldn't move at all.
ClipNode::Key placeOf(const Slot& slot, int order, const Pose& pose) {
  const double wide = pose.size * (1 + 0.8 * pose.squash), high = pose.size * (1 - pose.squash);
  const QPointF joint = slot.joint - kPaws;
  const QPointF place = QTransform().rotate(pose.tilt).map(QPointF(joint.x() * wide, joint.y() * high)) +
                        kPaws + QPointF(pose.x, pose.y);
  const QString name = slot.name;
  double angle = pose.tilt;
  // The front accessory turns with the head, whose joint it shares; otherwise the lids would slide
  // off the eyes.
  if (name == "Head" || name == "Acss_F") angle += pose.head;
  if (name == "Tail") angle += pose.tail;
  // Legs swing in diagonal pairs, left front with right back, as in a trot.
  if (name.startsWith("Leg")) angle += name == "Leg_L_F" || name == "Leg_R_B" ? pose.legs : -pose.legs;
  return {.x = place.x(),
          .y = place.y(),
          .scaleX = wide,
          .scaleY = high,
          .rotation = angle,
          .visible = name != "Acss_F" || pose.isGlad,
          .order = order,
          .arrival = QEasingCurve::InOutSine};
}

// A prop is 50 units wide or high, and its corner lies in its slot.
ClipNode::Key placeOf(const Way& way, int frame) {
  // The prop is drawn 17 units large. Motions without stops leave it lying at a fixed place in
  // front of the pet.
  constexpr double kScale = 17.0 / 50;
  if (way.stops.empty()) return {.x = -14, .y = 14, .scaleX = kScale, .scaleY = kScale};
  const int count = int(way.stops.size());
  // Indexes beyond either end give the end stop again. So the last stop has itself as its next one
  // and share stays 0, and the curve for Flying can ask for i - 1 and i + 2 anywhere.
  const auto at = [&](int i) { return way.stops[std::clamp(i, 0, count - 1)]; };
  int i = 0;
  while (i + 1 < count && at(i + 1).frame <= frame) ++i;
  const Stop from = at(i), to = at(i + 1);
  const double share = to.frame > from.frame ? double(frame - from.frame) / (to.frame - from.frame) : 0;
  const auto between = [](double a, double b, double share) { return a + (b - a) * share; };
  double x = between(from.x, to.x, eased(share)), y = between(from.y, to.y, eased(share));
  // Across, a thrown thing moves evenly; upwards it slows down, and downwards it gathers speed. As
  // y grows downwards, a smaller y at the next stop means rising.
  if (way.course == Course::Thrown) {
    x = between(from.x, to.x, share);
    y = between(from.y, to.y, eased(share, to.y < from.y ? QEasingCurve::OutQuad : QEasingCurve::InQuad));
  }
  if (way.course == Course::Flying) {  // without a halt, through all stops
    // A Catmull-Rom curve: it goes through b at share 0 and c at share 1, and its direction at
    // each comes from the stops on both sides, so there is no corner between sections. Halfway
    // from x -6 to -16, with 30 before and 8 after, it gives -14.75 where a straight line gives
    // -11.
    const auto through = [&](double Stop::*value) {
      const double a = at(i - 1).*value, b = from.*value, c = to.*value, d = at(i + 2).*value;
      return b + share * ((c - a) / 2 +
                          share * (a - 2.5 * b + 2 * c - d / 2 + share * (1.5 * (b - c) + (d - a) / 2)));
    };
    x = through(&Stop::x), y = through(&Stop::y);
  }
  const double scale = kScale * between(from.size, to.size, share);
  const double turn = between(from.turn, to.turn, way.course == Course::Thrown ? share : eased(share));
  // Stops tell where the middle is, but a key places the corner, which is also what the prop turns
  // around. The way from middle to corner must therefore be turned as well. At size 1 without a
  // turn it is 8.5 left and up, so food at (-3, 18) gets its key at (-11.5, 9.5).
  const QPointF corner = QTransform().rotate(turn).map(QPointF(-25, -25) * scale);
  return {.x = x + corner.x(), .y = y + corner.y(), .scaleX = scale, .scaleY = scale, .rotation = turn};
}

// Each pops up, rises, drifts aside and fades. One part shows several, one after the other.
void addSigns(Sketch& pet, const Signs& signs, int frames, double hover) {
  constexpr int kFirst = 4, kPop = 4, kLife = 14;
  constexpr double kRise = 13;
  if (!signs.name) return;
  const int order = signs.isBehind ? -1 : int(std::size(kSlots)) + 2;
  // Enough parts that each is done before its next sign is due. With a sign every 9 frames there
  // are 14 / 9 + 1 = 2 parts, each used every 18 frames, longer than the 14 a sign lives.
  const int parts = kLife / signs.every + 1;
  for (int part = 0; part < parts; ++part) {
    ClipNode node = table().sketch("Rises", signs.name);
    // This key hides the part until its first sign appears.
    node.keys = {{.visible = false, .order = order}};
    for (int number = part;; number += parts) {
      const int first = kFirst + number * signs.every;
      // A sign that couldn't finish within the clip isn't started. With 53 frames and one every 9,
      // hearts start at 4, 13, 22 and 31; the next would start at 40, past the limit of 39.
      if (first > frames - kLife) break;
      // Even numbers go left and odd ones right, at 0.64 to 1.36 times the aside, so that they
      // don't rise in two strict columns.
      const double side = number % 2 ? 1 : -1, x = signs.x + side * spread(number, 0.64, 1.36) * signs.aside;
      const auto key = [&](int age, double size, double alpha) {
        const double life = double(age) / kLife;
        return ClipNode::Key{.frame = first + age,
                             .x = x + side * signs.drift * life,
                             .y = signs.y + hover - kRise * life,
                             .scaleX = size,
                             .scaleY = size,
                             .alpha = alpha,
                             .visible = age < kLife,
                             .order = order};
      };
      // Full size is reached at age 4 and fading starts at 7. The key at 14 also switches the sign
      // off, so the part can move unseen to its next start.
      node.keys.insert(node.keys.end(),
                       {key(0, 0.2, 1), key(kPop, 1, 1), key(kLife / 2, 1, 1), key(kLife, 1, 0)});
    }
    pet.nodes.push_back(std::move(node));
  }
}

}  // namespace

ClipNode petBody(int id) {
  Sketch pet;
  if (!isPet(id)) return pet;
  // Slots for which the table has neither a drawing nor nodes are left out. An unknown id gives an
  // empty sketch.
  for (const Slot& slot : kSlots)
    if (Sketch part = table().sketch("Pet", QString::number(id), slot.name);
        !part.drawing.empty() || !part.nodes.empty())
      pet.add(kPart + slot.name, part.from(slot.joint));
  return pet;
}

ClipNode petMotion(int figureType, int number) {
  if ((figureType != 1 && figureType != 4) || number < 1 || number > 11) return {};
  const double hover = figureType == 4 ? -5 : 0;  // the magic ones don't touch the ground
  const Motion motion = motionOf(number);
  // The map puts the frames in order and keeps one pose for each; if two beats name the same
  // frame, the later beat wins.
  std::map<int, Pose> poses;
  for (const Beat& beat : motion.beats)
    for (int frame : beat.frames) poses[frame] = beat.pose;
  const int frames = poses.rbegin()->first;
  const bool isFlight = number >= 10;

  Sketch pet(frames, frames);
  // The shadow doesn't get the hover and so stays on the ground below a pet that floats. In the
  // flights it is left out, since the pet leaves the ground.
  if (!isFlight) pet.add("", Sketch().fill(faded(kInk, 0.28), oval(20, 31.4, 13, 2.4)), {.order = -2});
  for (int i = 0; i < int(std::size(kSlots)); ++i) {
    ClipNode node{.name = kPart + kSlots[i].name, .keys = {}};
    for (const auto& [frame, pose] : poses) {
      ClipNode::Key key = placeOf(kSlots[i], i, pose);
      key.frame = frame;
      key.y += hover;
      // This replaces what placeOf set: the rocket shows in motions 10 and 11 only.
      if (kSlots[i].name == QLatin1String("Rocket")) key.visible = isFlight;
      node.keys.push_back(key);
    }
    pet.nodes.push_back(std::move(node));
  }
  ClipNode prop{.name = "MOV_Item"};
  // The prop's place is worked out from the frame number, since thrown and flying props follow
  // curves that a few soft keys between stops wouldn't give.
  prop.keys = tracked(frames, [&](int frame) {
    ClipNode::Key key = placeOf(motion.prop, frame);
    key.y += hover;
    key.order = int(std::size(kSlots)) + 1;
    return key;
  });
  pet.nodes.push_back(std::move(prop));
  addSigns(pet, motion.signs, frames, hover);
  Sketch asset;
  asset.add("MOV_Pet", pet);
  return asset;
}

ClipNode petRocket(int motion) {
  if (motion != 10 && motion != 11) return {};
  // The flames have keys at 1, 5, 9 and so on. On leaving they light at 13, which is such a key;
  // on coming back they are lit up to the key at 41 and off at 45, the first one from the landing
  // at 43 on.
  constexpr int kFrames = 71, kFlicker = 4, kIgnition = 13, kLanding = 43;
  Sketch rocket(kFrames, kFrames);
  for (double x : {-14, 14}) {
    ClipNode flame = table().sketch("Rocket", "flame");
    flame.keys.clear();
    for (int frame = 1; frame <= kFrames; frame += kFlicker) {
      // Wide and low alternates with narrow and high: frames 1, 9 and 17 are wide, 5, 13 and 21
      // narrow.
      const bool isWide = frame % (2 * kFlicker) == 1;
      flame.keys.push_back({.frame = frame,
                            .x = x,
                            .y = 9,
                            .scaleX = isWide ? 1.1 : 0.8,
                            .scaleY = isWide ? 0.8 : 1.3,
                            .visible = motion == 10 ? frame >= kIgnition : frame < kLanding});
    }
    rocket.nodes.push_back(std::move(flame));
  }
  rocket.add("", table().sketch("Rocket", "engines"));
  Sketch asset;
  asset.add(kPart + "Rocket", rocket);
  return asset;
}

ClipNode petIcon(int lineage, int id) {
  constexpr double kSize = 60;
  Sketch icon;
  // A known pet comes before its egg; the lineage only counts when the id has no rows. Parts are
  // added as they lie in the table, without moving them to their joints, because nothing turns
  // here. The lids stay off so that the eyes are open.
  if (isPet(id)) {
    for (const Slot& slot : kSlots)
      if (slot.name != QLatin1String("Acss_F"))
        icon.add("", table().sketch("Pet", QString::number(id), slot.name));
  } else if (Sketch egg = table().sketch("Egg", QString::number(lineage)); !egg.drawing.empty()) {
    icon.add("", egg);
  } else {
    return icon;
  }
  const QRectF box = sizeOf(icon, false);
  // The longer side becomes 60 and the shorter one is centred. A drawing 40 by 30 with its middle
  // at (20, 15) gets scale 1.5 and is placed at (0, 7.5). The return above keeps an icon with
  // neither pet nor egg from reaching this division.
  const double scale = kSize / std::max(box.width(), box.height());
  Sketch framed;
  framed.add("", icon,
             {.x = kSize / 2 - box.center().x() * scale,
              .y = kSize / 2 - box.center().y() * scale,
              .scaleX = scale,
              .scaleY = scale});
  return framed;
}
