// Pets: eggs, and small animals of the same build that differ in head, tail and what they wear. They stand in
// a box of 36 by 32 units and look to the left.
#include "art/clips/Recipes.h"
#include "art/clips/Wardrobe.h"

using namespace palette;

namespace {

constexpr QPointF kPaws(19, 31), kBelly(22, 22), kNape(15, 18), kRump(29, 20);

enum class Crest {
  Ears,
  LongEars,
  RoundEars,
  Horns,
  Antlers,
  Sprout,
  Petals,
  Spikes,
  Antennae,
  Hat,
  Crown,
  Hood,
  Fins
};

struct Pet {
  int id;
  QColor color;
  Crest crest;
  char tail;  // long, round, fluffy, pointed, none
  QColor extra;
};

const QColor kFur(0xd9, 0x8d, 0x55), kGhost(0xd7, 0xdc, 0xf7);

// The forms that have a body. Their lineages: devils, plants, rainbow, animals, ghosts, magic and dragons.
const Pet kPets[] = {
    {2, kRed, Crest::Horns, 'p', kGold},        {3, kViolet, Crest::Horns, 'p', kRose},
    {4, kFlame, Crest::Ears, 'p', kYellow},     {5, kRose, Crest::Horns, 'l', kWhite},
    {6, kInk, Crest::Ears, 'p', kRed},          {7, kBlue, Crest::Horns, 'p', kMint},
    {8, kGold, Crest::Horns, 'f', kRed},        {9, kIron, Crest::Crown, 'p', kGold},
    {11, kLeaf, Crest::Sprout, 'n', kMint},     {12, kMoss, Crest::Spikes, 'r', kRose},
    {13, kMint, Crest::Sprout, 'r', kYellow},   {14, kLeaf, Crest::Petals, 'n', kRose},
    {15, kMoss, Crest::Hat, 'r', kBark},        {16, kBread, Crest::Sprout, 'r', kLeaf},
    {17, kCream, Crest::Petals, 'f', kWhite},   {18, kLeaf, Crest::Petals, 'l', kRed},
    {20, kSky, Crest::Antennae, 'r', kPink},    {21, kPink, Crest::RoundEars, 'r', kSky},
    {22, kGold, Crest::Ears, 'l', kFlame},      {23, kMint, Crest::Antennae, 'f', kViolet},
    {24, kRose, Crest::LongEars, 'r', kYellow}, {25, kRed, Crest::Fins, 'p', kYellow},
    {26, kViolet, Crest::Fins, 'l', kSky},      {27, kWhite, Crest::Hat, 'n', kInk},
    {29, kFur, Crest::RoundEars, 'r', kCream},  {30, kWhite, Crest::LongEars, 'r', kPink},
    {31, kFur, Crest::Ears, 'f', kCream},       {32, kCream, Crest::LongEars, 'r', kRose},
    {33, kWood, Crest::RoundEars, 'r', kBread}, {34, kWood, Crest::Antlers, 'r', kRed},
    {35, kIron, Crest::RoundEars, 'n', kStone}, {36, kBark, Crest::RoundEars, 'r', kSky},
    {38, kGhost, Crest::Antennae, 'p', kSky},   {39, kViolet, Crest::Hat, 'l', kGold},
    {40, kGhost, Crest::Hood, 'p', kDusk},      {41, kCream, Crest::Ears, 'l', kStone},
    {42, kIron, Crest::Hood, 'p', kInk},        {43, kRed, Crest::Hat, 'l', kInk},
    {44, kMint, Crest::RoundEars, 'n', kMoss},  {45, kPink, Crest::Crown, 'f', kGold},
    {47, kSteel, Crest::Antennae, 'n', kMint},  {48, kSky, Crest::Fins, 'l', kWhite},
    {49, kGold, Crest::Antennae, 'p', kRed},    {50, kInk, Crest::Fins, 'p', kViolet},
    {51, kWhite, Crest::Crown, 'f', kSky},      {53, kLeaf, Crest::Horns, 'l', kYellow},
    {54, kFlame, Crest::Horns, 'l', kCream},    {55, kBlue, Crest::Spikes, 'l', kSky},
    {56, kViolet, Crest::Horns, 'l', kGold},    {57, kRed, Crest::Spikes, 'l', kGold},
};

void crest(Sketch& head, const Pet& pet) {
  const auto pair = [](const Path& path) { return both(path, 12); };
  switch (pet.crest) {
    case Crest::Ears:
      head.solid(pet.color, pair(polygon({{4, 10}, {4, -1}, {11, 5}})))
          .fill(pet.extra, pair(polygon({{5.4, 8}, {5.4, 2}, {9, 5}})));
      break;
    case Crest::LongEars:
      head.solid(pet.color, pair(turned(oval(8, -2, 2.8, 8), -10, {8, 5})))
          .fill(pet.extra, pair(turned(oval(8, -2, 1.2, 5.6), -10, {8, 5})));
      break;
    case Crest::RoundEars:
      head.solid(pet.color, pair(oval(5, 4.6, 3.8))).fill(pet.extra, pair(oval(5, 4.6, 1.9)));
      break;
    case Crest::Horns:
      head.solid(pet.extra, pair(blob({{5, 7}, {3, 1}, {5, -3}, {7, 1}, {10, 5}})));
      break;
    case Crest::Antlers:
      head.solid(kBark, pair(line({{8, 5}, {4, -3}}, 1.7) | line({{6, 1}, {2, 0}}, 1.5) |
                             line({{5, -1}, {7, -5}}, 1.5)))
          .solid(pet.extra, oval(5, 16, 1.6));
      break;
    case Crest::Sprout:
      head.solid(kMoss, line({{12, 5}, {12, -1}}, 1.6))
          .solid(pet.extra, leaf({12, 0}, {4, -6}, 5) | leaf({12, 0}, {21, -5}, 5));
      break;
    case Crest::Petals:
      head.solid(pet.extra, around(oval(12, 2.4, 4, 4.6), 8, {12, 13}));
      break;
    case Crest::Spikes:
      head.solid(pet.extra, turned(polygon({{9, 5}, {12, -3}, {15, 5}}), -42, {12, 13}) |
                                polygon({{9, 5}, {12, -4}, {15, 5}}) |
                                turned(polygon({{9, 5}, {12, -3}, {15, 5}}), 42, {12, 13}));
      break;
    case Crest::Antennae:
      head.solid(kInk, pair(curve({{9, 5}, {7, 0}, {4, -2}}, 1.1)))
          .solid(pet.extra, pair(oval(3.6, -2.6, 2)));
      break;
    case Crest::Fins:
      head.solid(pet.extra, blob({{5, 8}, {4, -1}, {10, 1}, {13, -5}, {16, 1}, {21, 0}, {19, 8}}));
      break;
    default:
      break;
  }
}

// What sits on the head, in front of it.
void headdress(Sketch& head, const Pet& pet) {
  if (pet.crest == Crest::Hat)
    head.solid(pet.extra, oval(12, 5, 9.4, 2.2) | polygon({{6, 5}, {18, 5}, {14, -7}}))
        .fill(kGold, box(7, 2.6, 10, 1.8));
  if (pet.crest == Crest::Crown)
    head.solid(pet.extra,
               polygon({{6, 6}, {4.6, -2}, {8.6, 1.6}, {12, -4}, {15.4, 1.6}, {19.4, -2}, {18, 6}}))
        .fill(kRed, oval(12, 3, 1.1));
  if (pet.crest == Crest::Hood)
    head.solid(pet.extra,
               blob({{2, 18}, {2, 7}, {11, -4}, {22, 6}, {22, 18}, {12, 22}}) - oval(11.4, 14, 7, 6.4));
}

Sketch headOf(const Pet& pet) {
  Sketch head = fine();
  crest(head, pet);
  head.dyed(pet.color,
            blob({{12, 3.6}, {19, 7}, {20.6, 14}, {17, 20}, {12, 21.6}, {6, 20}, {3, 14}, {5, 7}}));
  head.fill(faded(kWhite, 0.5), oval(10.4, 17.4, 4.4, 3)).eyes(10.6, 13, 8.6, 1.9);
  head.fill(kInk, oval(10.2, 15.8, 1.1, 0.8) | arc(10.2, 16, 1.8, 110, 140, 0.7))
      .fill(faded(kRose, 0.6), oval(4.8, 16.4, 1.5, 1) | oval(16.4, 16.4, 1.5, 1));
  headdress(head, pet);
  return head;
}

Path tailOf(char kind) {
  switch (kind) {
    case 'l':
      return curve({{28, 23}, {33, 22}, {35, 16}, {32, 12}}, 3);
    case 'r':
      return oval(30, 20, 3.2);
    case 'f':
      return blob({{27, 22}, {31, 22}, {37, 15}, {35, 8}, {30, 12}, {27, 17}});
    case 'p':
      return curve({{28, 22}, {33, 21}, {35, 15}}, 1.8) | polygon({{32, 15}, {38, 15}, {35, 9}});
    default:
      return {};
  }
}

struct Slot {
  const char* name;
  QPointF joint;
  int order;
};

const Slot kSlots[] = {
    {"MOV_Pet_Acss_B", kBelly, 0},      {"MOV_Pet_Tail", kRump, 1},  {"MOV_Pet_Leg_R_F", {17, 26}, 2},
    {"MOV_Pet_Leg_R_B", {26, 26}, 2},   {"MOV_Pet_Body", kBelly, 3}, {"MOV_Pet_Leg_L_F", {19.5, 26.6}, 4},
    {"MOV_Pet_Leg_L_B", {28, 26.6}, 4}, {"MOV_Pet_Head", kNape, 5},  {"MOV_Pet_Acss_F", kBelly, 6}};

Sketch part(const QString& slot, const Pet& pet) {
  Sketch part = fine();
  if (slot == "MOV_Pet_Head") return headOf(pet);
  if (slot == "MOV_Pet_Body")
    return std::move(
        part.dyed(pet.color,
                  blob({{14, 18}, {22, 15.4}, {30, 18}, {31, 24}, {27, 28.6}, {18, 28.6}, {13.6, 24}}))
            .fill(faded(kWhite, 0.4), oval(19, 25.4, 5, 2.6)));
  if (slot == "MOV_Pet_Tail" && pet.tail != 'n') return std::move(part.dyed(pet.color, tailOf(pet.tail)));
  if (slot.contains("Leg")) {
    const double x = slot.endsWith("F") ? (slot.contains("_L_") ? 19.5 : 17) : slot.contains("_L_") ? 28 : 26;
    return std::move(part.dyed(mixed(pet.color, kInk, slot.contains("_R_") ? 0.15 : 0),
                               box(x - 2.3, 24.6, 4.6, 6.4, 2.2), false));
  }
  const int stage = (pet.id - 1) % 9;  // grown ones wear something
  if (slot == "MOV_Pet_Acss_F" && stage > 3)
    return std::move(
        part.solid(pet.extra, blob({{12, 20}, {17, 22.6}, {22, 21}, {22, 24}, {16, 25.6}, {11.4, 23}}))
            .solid(kGold, oval(16, 25, 1.5)));
  if (slot == "MOV_Pet_Acss_B" && stage > 5)
    return std::move(part.dyed(pet.extra, leaf({22, 19}, {31, -1}, 8) | leaf({22, 19}, {36, 7}, 7)));
  return part;
}

const Pet* find(int id) {
  const auto found = std::ranges::find(kPets, id, &Pet::id);
  return found == std::end(kPets) ? nullptr : &*found;
}

// ---- What pets do.

struct PetPose {
  double x = 0, y = 0, tilt = 0, size = 1;
  double head = 0, tail = 0, step = 0;  // degrees; two legs swing one way, two the other
};

struct PetMotion {
  std::vector<PetPose> poses;  // in turn
  int times, step;             // frames from one to the next
  ClipNode::Key item = {.x = -6, .y = 20}, itemEnds = {.x = -6, .y = 20};
};

PetMotion motionOf(int number) {
  switch (number) {
    case 2:
      return {{{.y = -6, .head = -8, .tail = 24, .step = 20}, {.head = 8, .tail = -24}}, 3, 7};
    case 3:
      return {{{.tilt = -4, .head = -14, .tail = 14}, {.tilt = -4, .head = -26, .tail = -14}},
              5,
              6,
              {.x = -8, .y = 20},
              {.x = -8, .y = 25, .scaleX = 0.1, .scaleY = 0.1}};
    case 4:
      return {{{.x = -1, .head = 12, .tail = 20, .step = 8}, {.x = 1, .head = -12, .tail = -20, .step = -8}},
              9,
              4,
              {.x = 10, .y = -22, .rotation = 0},
              {.x = 26, .y = -16, .rotation = 120}};
    case 5:
      return {{{.tilt = 5, .head = 10, .tail = 16}, {.tilt = -5, .head = -10, .tail = -16}},
              8,
              5,
              {.x = 6, .y = 6},
              {.x = 22, .y = 12}};
    case 6:
      return {{{.x = -3, .head = -10, .step = 30}, {.x = 3, .head = 6, .step = -30}},
              6,
              5,
              {.x = -14, .y = 18},
              {.x = 24, .y = 18, .rotation = 720}};
    case 7:
      return {{{.y = -9, .tilt = -10, .head = -10, .tail = 20, .step = 30}, {.head = 8, .tail = -20}},
              5,
              7,
              {.x = -12, .y = 14},
              {.x = -14, .y = -26, .rotation = 540}};
    case 8:
      return {{{.x = -4, .y = -8, .tilt = -12, .head = -16, .tail = 26, .step = 34},
               {.x = 4, .head = -20, .tail = -10}},
              6,
              7,
              {.x = 34, .y = -18},
              {.x = -22, .y = -24, .rotation = -20}};
    case 9:
      return {{{.tilt = 6, .head = -6, .tail = 16}, {.tilt = -2, .head = 8, .tail = -16}},
              5,
              8,
              {.x = -8, .y = 14},
              {.x = -4, .y = 14}};
    case 10:
      return {{{.head = -10},
               {.y = -3, .head = 4, .tail = 20},
               {.y = -12},
               {.x = -30, .y = -70, .tilt = -16},
               {.x = -70, .y = -150, .tilt = -24, .size = 0.5}},
              1,
              14};
    default:
      return {{{.x = -70, .y = -150, .tilt = 24, .size = 0.5},
               {.x = -30, .y = -70, .tilt = 16},
               {.y = -12},
               {.head = 6, .tail = 20},
               {}},
              1,
              14};
  }
}

PetPose at(const std::vector<PetPose>& poses, int step, int frame) {
  const int index = std::min((frame - 1) / step, int(poses.size()) - 1);
  const PetPose& from = poses[index];
  const PetPose& to = poses[std::min(index + 1, int(poses.size()) - 1)];
  const double way =
      QEasingCurve(QEasingCurve::InOutSine).valueForProgress(double((frame - 1) % step) / step);
  PetPose pose = from;
  for (double PetPose::*value : {&PetPose::x, &PetPose::y, &PetPose::tilt, &PetPose::size, &PetPose::head,
                                 &PetPose::tail, &PetPose::step})
    pose.*value += (to.*value - from.*value) * way;
  return pose;
}

ClipNode::Key placeOf(const Slot& slot, const PetPose& pose) {
  const QTransform whole = QTransform::fromTranslate(-kPaws.x(), -kPaws.y()) *
                           QTransform().rotate(pose.tilt) * QTransform::fromScale(pose.size, pose.size) *
                           QTransform::fromTranslate(kPaws.x() + pose.x, kPaws.y() + pose.y);
  const QPointF place = whole.map(slot.joint);
  const QString name = slot.name;
  double angle = pose.tilt;
  if (name.endsWith("Head")) angle += pose.head;
  if (name.endsWith("Tail")) angle += pose.tail;
  if (name.contains("Leg"))
    angle += name == "MOV_Pet_Leg_L_F" || name == "MOV_Pet_Leg_R_B" ? pose.step : -pose.step;
  return {.x = place.x(),
          .y = place.y(),
          .scaleX = pose.size,
          .scaleY = pose.size,
          .rotation = angle,
          .order = slot.order};
}

Sketch egg(int lineage) {
  const QColor shells[] = {kRed, kLeaf, kSky, kBread, kViolet, kSteel, kFlame},
               marks[] = {kGold, kMint, kPink, kWood, kMint, kSky, kYellow};
  const QColor shell = shells[(lineage - 1) % 7], mark = marks[(lineage - 1) % 7];
  const Path form = blob({{25, 2}, {37, 12}, {42, 29}, {36, 43}, {25, 47}, {14, 43}, {8, 29}, {13, 12}});
  Sketch egg;
  egg.glow(faded(mark, 0.5), 25, 26, 27).solid(shell, form);
  switch (lineage % 4) {
    case 0:
      egg.fill(mark, form & (oval(17, 18, 5) | oval(33, 26, 6) | oval(20, 36, 5.4) | oval(31, 10, 3.4)));
      break;
    case 1:
      egg.fill(mark, form & polygon({{6, 26},
                                     {13, 19},
                                     {19, 26},
                                     {25, 19},
                                     {31, 26},
                                     {37, 19},
                                     {44, 26},
                                     {44, 33},
                                     {37, 26},
                                     {31, 33},
                                     {25, 26},
                                     {19, 33},
                                     {13, 26},
                                     {6, 33}}));
      break;
    case 2:
      egg.fill(mark, form & (leaf({25, 42}, {13, 20}, 9) | leaf({25, 42}, {37, 20}, 9) |
                             leaf({25, 42}, {25, 12}, 9)));
      break;
    default:
      egg.fill(mark, form & (box(0, 14, 50, 5) | box(0, 33, 50, 5))).fill(kWhite, form & box(0, 24, 50, 4));
      break;
  }
  egg.fill(faded(kWhite, 0.55), turned(oval(17, 15, 2.6, 6), 24, {17, 15}));
  return egg;
}

}  // namespace

ClipNode petBody(int id) {
  const Pet* const pet = find(id);
  Sketch asset;
  if (!pet) return asset;
  for (const Slot& slot : kSlots)
    if (Sketch piece = part(slot.name, *pet); !piece.drawing.empty() || !piece.nodes.empty())
      asset.add(slot.name, piece.from(slot.joint));
  return asset;
}

ClipNode petMotion(int figureType, int number) {
  if ((figureType != 1 && figureType != 4) || number < 1 || number > 11) return {};
  const double floats = figureType == 4 ? -5 : 0;  // the magic ones hover
  std::vector<PetPose> poses{{}};
  int step = 1, frames = 1;
  ClipNode item{.name = "MOV_Item", .keys = {{.x = -6, .y = 16, .scaleX = 0.34, .scaleY = 0.34, .order = 8}}};
  if (number > 1) {
    const PetMotion motion = motionOf(number);
    if (number >= 10) poses.clear();
    for (int i = 0; i < motion.times; ++i)
      poses.insert(poses.end(), motion.poses.begin(), motion.poses.end());
    if (number != 10) poses.push_back({});
    step = motion.step;
    frames = (int(poses.size()) - 1) * step + 1;
    item.keys = {motion.item, motion.itemEnds};
    item.keys[1].frame = frames;
    for (ClipNode::Key& key : item.keys) key.scaleX *= 0.34, key.scaleY *= 0.34, key.order = 8;
  }
  Sketch pet(frames, frames);
  pet.add("", Sketch().fill(faded(kInk, 0.28), oval(20, 31.4, 13, 2.4)), {.order = -1});
  for (const Slot& slot : kSlots) {
    ClipNode node{.name = slot.name};
    node.keys = tracked(frames, [&](int frame) {
      PetPose pose = at(poses, step, frame);
      pose.y += floats;
      return placeOf(slot, pose);
    });
    pet.nodes.push_back(std::move(node));
  }
  ClipNode rocket{.name = "MOV_Pet_Rocket"};
  rocket.keys = tracked(frames, [&](int frame) {
    ClipNode::Key key = placeOf({"", {20, 26}, 7}, at(poses, step, frame));
    key.visible = number >= 10;
    return key;
  });
  pet.nodes.push_back(std::move(rocket));
  pet.nodes.push_back(std::move(item));
  pet.nodes.front().keys.front().visible = number < 10;  // a shadow does not fly
  Sketch asset;
  asset.add("MOV_Pet", pet);
  return asset;
}

ClipNode petRocket(int motion) {
  if (motion != 10 && motion != 11) return {};
  Sketch rocket(71, 71), body = fine();
  auto flame = rocket.add("", Sketch()
                                  .glow(kFlame, 0, 16, 14)
                                  .solid(kFlame, turned(drop(0, 13, 8, 18), 180, {0, 13}))
                                  .fill(kYellow, turned(drop(0, 11, 4, 10), 180, {0, 11})));
  for (int frame = 4; frame < 71; frame += 4)
    flame.to(frame, {.scaleX = frame % 8 ? 0.8 : 1.1, .scaleY = frame % 8 ? 1.3 : 0.8});
  body.solid(kRed, both(polygon({{-8, -2}, {-15, 8}, {-8, 7}}), 0))
      .solid(kSteel, blob({{-10, -6}, {0, -3}, {10, -6}, {9, 6}, {0, 9}, {-9, 6}}))
      .fill(kSky, box(-6, -1, 12, 4, 2));
  rocket.add("", body);
  Sketch asset;
  asset.add("MOV_Pet_Rocket", rocket);
  return asset;
}

ClipNode petIcon(int lineage, int id) {
  if (const Pet* const pet = find(id)) {
    Sketch icon;
    for (const Slot& slot : kSlots) icon.add("", part(slot.name, *pet));
    return icon.fitted(60);
  }
  return lineage >= 1 && lineage <= 7 ? egg(lineage).fitted(60) : ClipNode();
}
