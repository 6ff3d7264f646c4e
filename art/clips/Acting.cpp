/*
 * Turns poses at chosen frames into an animated clip. Acting keeps the steps sorted and blends
 * between them, skeletonOf makes one transform per bone out of a blended pose, and Scene sends the
 * keys of slots, drawn faces and other things through the transform of their bone. Frames count
 * from 1 and the vectors from 0, hence the frame - 1. Scene works out the bones for the whole
 * motion in its constructor, before anything is added, because hair and cape depend on the frames
 * before. A clip needs at least one step.
 */
#include "art/clips/Acting.h"

#include <QHash>
#include <QMutex>
#include <algorithm>
#include <cmath>

using namespace body;

namespace {

constexpr double kMostSwing = 13;                // degrees by which hair and capes come late
constexpr double kMostRise = 20, kMostSink = 8;  // then a rider has lost his mount
constexpr int kAlight = 8;                       // frames in which a mount comes and goes
constexpr double kFolded = 80;                   // an arm whose forearm lies on its upper arm
constexpr double kTurnedBrow = 5;

double degrees(double radians) { return radians * 180 / M_PI; }
QPointF right(QPointF joint) { return {2 * kMiddle - joint.x(), joint.y()}; }
QTransform moved(double x, double y) { return QTransform::fromTranslate(x, y); }
// Qt applies the left factor of a product first: the joint goes to the origin, the turn happens
// there, and the joint goes back.
QTransform turned(QPointF joint, double by) {
  return moved(-joint.x(), -joint.y()) * QTransform().rotate(by) * moved(joint.x(), joint.y());
}
using Skeleton = std::array<QTransform, kBones>;
QTransform& of(Skeleton& bones, Bone bone) { return bones[int(bone)]; }

// Upper arm, forearm and hand from the first of three bones on; each counts from its own joint.
void hangArm(Skeleton& bones, Bone first, QPointF shoulder, double up, double on, double longer) {
  const QTransform torso = of(bones, Bone::Hips);
  const auto hang = [&](int next, QPointF joint, double angle, double stretch) {
    // Counts on Bone listing upper arm, forearm and hand in a row. The stretch comes before the
    // turn, so it runs along the limb. The torso comes last, so Hips must be set before the arms.
    bones[int(first) + next] =
        QTransform::fromScale(1, stretch) * QTransform().rotate(angle) * moved(joint.x(), joint.y()) * torso;
  };
  // A limb hangs along +y, and a positive angle swings it to the left of the picture: up = 90 puts
  // the elbow beside the shoulder at the same height.
  const QPointF elbow = shoulder + QTransform().rotate(up).map(QPointF(0, kUpperArm * longer)),
                wrist = elbow + QTransform().rotate(up + on).map(QPointF(0, kForeArm * longer));
  hang(0, shoulder, up, longer);
  hang(1, elbow, up + on, longer);
  hang(2, wrist, up + on, 1);
}

// How the bones map the resting figure; those of the arms map what hangs from their own joint.
Skeleton skeletonOf(const Pose& pose) {
  Skeleton bones;
  // Pressing makes the figure wider: a height of 0.64 gives 1 / 0.8 = 1.25 times the width. Height
  // has to stay above 0.
  const QTransform feet = moved(-kFeet.x(), -kFeet.y()) *
                          QTransform::fromScale(pose.size / std::sqrt(pose.height), pose.size * pose.height) *
                          QTransform().rotate(pose.turn) * moved(kFeet.x() + pose.x, kFeet.y() + pose.y);
  // The legs reach from the moved hips back to the feet. If they measured 30 units and the hips
  // went 18 down and 16 aside, 12 would be left upright and the length would be hypot(12, 16) =
  // 20, so the legs would shrink to two thirds and slant by 53 degrees.
  const double leg = kFeet.y() - kHips.y(), left = leg - pose.hipsY, length = std::hypot(left, pose.hipsX);
  of(bones, Bone::Feet) = feet;
  of(bones, Bone::Legs) = moved(-kHips.x(), -kHips.y()) * QTransform::fromScale(1, length / leg) *
                          QTransform().rotate(degrees(std::atan2(pose.hipsX, left)) + pose.legs) *
                          moved(kHips.x() + pose.hipsX, kHips.y() + pose.hipsY) * feet;
  const QTransform hips = turned(kHips, pose.lean) * moved(pose.hipsX, pose.hipsY) * feet;
  const QTransform neck = turned(kNeck, pose.nod) * hips;
  // For Cape and Hair this is a starting value, which Swing::follow replaces.
  of(bones, Bone::Hips) = of(bones, Bone::Cape) = hips;
  of(bones, Bone::Neck) = of(bones, Bone::Hair) = neck;
  of(bones, Bone::Face) = moved(pose.lookX, pose.lookY) * neck;
  hangArm(bones, Bone::UpperL, kShoulder, pose.leftUp, pose.leftOn, pose.leftLonger);
  hangArm(bones, Bone::UpperR, right(kShoulder), -pose.rightUp, -pose.rightOn, pose.rightLonger);
  return bones;
}

// Hair and capes want to hang as before and swing until they have caught up.
class Swing {
 public:
  Swing(Bone from, Bone to, QPointF joint) : from_(from), to_(to), joint_(joint) {}

  // Has to be called once per frame and in order, since the swing goes on from the frame before.
  void follow(Skeleton& bones) {
    const QTransform& head = of(bones, from_);
    const double x = head.map(joint_).x(), angle = degrees(std::atan2(-head.m21(), head.m22()));
    if (isFirst_) x_ = x, angle_ = angle, isFirst_ = false;
    speed_ = speed_ * 0.7 - swing_ * 0.2;
    // A bone that turns by 10 degrees and then rests gives swings of -5, -4, -2.5, -0.95 and
    // 0.325: late at first, then a little past the middle. The remainder makes 179 to -179 a turn
    // of 2 degrees.
    swing_ += speed_ - 0.5 * std::remainder(angle - angle_, 360) + 1.6 * (x - x_);
    swing_ = std::clamp(swing_, -kMostSwing, kMostSwing);
    x_ = x, angle_ = angle;
    of(bones, to_) = turned(joint_, swing_) * head;
  }

 private:
  Bone from_, to_;
  QPointF joint_;
  bool isFirst_ = true;
  double x_ = 0, angle_ = 0, swing_ = 0, speed_ = 0;
};

struct Slot {
  const char* name;
  Bone bone;
  QPointF joint;
  int order;
  double look = 0;  // how far it goes when the face turns
};

constexpr const char* kMount = "BodyAcss_Mounts";
// The names steer the code: keyOf chooses its cases by how they begin and end, and skin fetches by
// them. Slots of the arms have no joint because their bones already map from it. The nose goes
// farther than the eyes and the hair behind goes the other way, which makes a flat face seem to
// turn.
const Slot kSlots[] = {
    {"MOV_BodyAcss_B", Bone::Cape, kHips, 10},
    {"MOV_Hair_B", Bone::Hair, kNeck, 20, -0.4},
    {"MOV_Body_Bottom_Group", Bone::Legs, kHips, 30},
    {"MOV_Body_Top", Bone::Hips, kHips, 40},
    {"MOV_Top_Clothes", Bone::Hips, kHips, 50},
    {"MOV_BodyAcss_F", Bone::Hips, kHips, 60},
    {kMount, Bone::Feet, kFeet, 70},
    {"MOV_Face", Bone::Neck, kNeck, 80},
    {"MOV_Feature", Bone::Neck, kNeck, 90, 0.9},
    {"MOV_Nose", Bone::Neck, kNose, 100, 1.5},
    {"MOV_Lip", Bone::Neck, kMouth, 100, 1.2},
    {"MOV_Eye_L", Bone::Neck, kEye, 110, 1},
    {"MOV_Eye_R", Bone::Neck, right(kEye), 110, 1},
    {"MOV_Brows_L", Bone::Neck, kBrow, 120, 1},
    {"MOV_Brows_R", Bone::Neck, right(kBrow), 120, 1},
    {"MOV_Hair_F", Bone::Neck, kNeck, 130, 0.3},
    {"MOV_Etc_FaceOn", Bone::Neck, kNeck, 140, 0.6},
    {"MOV_Etc_HairOn", Bone::Neck, kNeck, 150, 0.2},
    {"MOV_AfterArm_L_02", Bone::UpperL, {}, 200},
    {"MOV_AfterArm_R_02", Bone::UpperR, {}, 200},
    {"MOV_ForeArm_L_02", Bone::ForeL, {}, 210},
    {"MOV_ForeArm_R_02", Bone::ForeR, {}, 210},
    {"MOV_Hand_L_01", Bone::HandL, {}, 220},
    {"MOV_Hand_L_02", Bone::HandL, {}, 220},
    {"MOV_Hand_L_03", Bone::HandL, {}, 220},
    {"MOV_Hand_L_04", Bone::HandL, {}, 220},
    {"MOV_Hand_R_01", Bone::HandR, {}, 220},
    {"MOV_Hand_R_02", Bone::HandR, {}, 220},
    {"MOV_Hand_R_03", Bone::HandR, {}, 220},
    {"MOV_AfterArm_L_01", Bone::UpperL, {}, 230},
    {"MOV_AfterArm_R_01", Bone::UpperR, {}, 230},
    {"MOV_ForeArm_L_01", Bone::ForeL, {}, 230},
    {"MOV_ForeArm_R_01", Bone::ForeR, {}, 230},
    {"MOV_FaceEffect", Bone::Neck, kNeck, 300, 0.9},
    {"MOV_EyeEffect", Bone::Neck, kNeck, 310, 1},
    {"MOV_BodyEffect", Bone::Hips, kHips, 320},
    {"MOV_HeadEffect", Bone::Neck, kNeck, 330, 0.2},
};
// 205 lies between the slots at 200 and the forearm at 210, and 250 lies over order::kHeld, which
// is 240.
constexpr int kFoldedArm = 205, kHandOnGift = 250;  // below the forearm's line; over what it holds

// The key of a part that lies like `key` in the space of a bone.
ClipNode::Key placed(ClipNode::Key key, const QTransform& bone) {
  const QTransform place =
      QTransform().translate(key.x, key.y).rotate(key.rotation).scale(key.scaleX, key.scaleY) * bone;
  key.x = place.dx(), key.y = place.dy();
  key.scaleY = std::hypot(place.m21(), place.m22());
  // A key has no skew, so that is lost. scaleY comes out as a length, and mirroring goes into
  // scaleX: scales of -1 and 2 give a determinant of -2 and so -1 and 2 again. A part pressed to
  // no height gets 0 instead of a division by zero.
  key.scaleX = key.scaleY > 0 ? place.determinant() / key.scaleY : 0;
  key.rotation = degrees(std::atan2(-place.m21(), place.m22()));
  key.alpha = std::clamp(key.alpha, 0.0, 1.0);  // some ways overshoot
  return key;
}

// Angles that go on from each other, so that nothing spins on its way from 180 to -180 degrees.
std::vector<ClipNode::Key> smooth(int frames, const std::function<ClipNode::Key(int frame)>& at) {
  double last = 0;
  return tracked(frames, [&](int frame) {
    ClipNode::Key key = at(frame);
    // After 170 degrees, -170 is a step of remainder(-340, 360) = 20 and becomes 190. This works
    // as long as a part turns by less than 180 degrees per frame.
    last += std::remainder(key.rotation - last, 360);
    key.rotation = last;
    return key;
  });
}

ClipNode::Key keyOf(const Slot& slot, const Pose& pose, bool isCarrying) {
  const std::string_view name = slot.name;
  // MOV_Lip has "_L" in it too, so ask this only for slots that come in pairs.
  const bool isLeft = name.find("_L") != name.npos;
  ClipNode::Key key{.x = slot.joint.x() + pose.lookX * slot.look,
                    .y = slot.joint.y() + pose.lookY * slot.look,
                    .order = slot.order};
  if (name.starts_with("MOV_Eye_")) {
    key.scaleY = pose.open;
    key.visible = pose.eyes == "own" || (pose.eyes == "wink" && isLeft);
  } else if (name == "MOV_Lip") {
    key.visible = pose.mouth == "own";
  } else if (name.starts_with("MOV_Brows_")) {
    key.y -= pose.raised;
    key.rotation = isLeft ? pose.brows : -pose.brows;
    // The opposite of the test in addFaces: up to 5 degrees the slot shows, beyond that the drawn
    // brow. Change both together.
    key.visible = std::abs(pose.brows) <= kTurnedBrow;
  } else if (name == "MOV_Etc_HairOn") {
    key.x += pose.hatX, key.y += pose.hatY, key.rotation = pose.hatTurn;
  } else if (name.starts_with("MOV_Hand_")) {
    key.visible = name.back() - '0' == (isLeft ? pose.leftHand : pose.rightHand);
    if (isCarrying) key.order = kHandOnGift;
  } else if (name.starts_with("MOV_AfterArm_") && name.ends_with("_01")) {
    if (std::abs(isLeft ? pose.leftOn : pose.rightOn) > kFolded) key.order = kFoldedArm;
  }
  return key;
}

bool hasNoMount(const Pose& pose) { return std::abs(pose.turn) > kMostRise || pose.hipsY > kMostSink; }

// All that a motion shows, as it comes about frame by frame.
struct Scene {
  using KeyAt = std::function<ClipNode::Key(int frame, const Pose& pose)>;

  explicit Scene(std::vector<Pose> acted) : poses(std::move(acted)) {
    Swing hair(Bone::Neck, Bone::Hair, {kMiddle, 27}), cape(Bone::Hips, Bone::Cape, kNeck);
    for (const Pose& pose : poses) {
      bones.push_back(skeletonOf(pose));
      hair.follow(bones.back());
      cape.follow(bones.back());
    }
    avatar.frames = avatar.lastFrame = int(poses.size());
  }

  void add(ClipNode node, Bone bone, const KeyAt& at) {
    node.keys = smooth(avatar.frames, [&](int frame) {
      return placed(at(frame, poses[frame - 1]), bones[frame - 1][int(bone)]);
    });
    // An unnamed thing that no frame shows is dropped, while a named slot stays, even a hand shape
    // that no pose uses.
    if (std::ranges::any_of(node.keys, &ClipNode::Key::visible) || !node.name.isEmpty())
      avatar.nodes.push_back(std::move(node));
  }

  void addShadow() {
    add(people.sketch("Body", "shadow").from(kFeet), Bone::Ground, [this](int frame, const Pose& pose) {
      const Skeleton& now = bones[frame - 1];
      // lies is 0 for a standing figure and 1 at 90 degrees, where the shadow is twice as wide and
      // 60 percent of the way to the neck. flies shrinks it in a jump: y = -25 gives 0.5, and from
      // 30 units up it stays at 0.6.
      const double feet = now[int(Bone::Feet)].map(kFeet).x(), head = now[int(Bone::Neck)].map(kNeck).x(),
                   lies = std::abs(std::sin(pose.turn * M_PI / 180)),
                   flies = std::clamp(-pose.y / 50, 0.0, 0.6) * (1 - lies);
      return ClipNode::Key{.x = feet + (head - feet) * lies * 0.6,
                           .y = kFeet.y(),
                           .scaleX = (1 + lies) * (1 - flies),
                           .scaleY = 1 - flies,
                           .order = order::kBehind};
    });
  }

  void addBody(const std::function<bool(int frame)>& isCarrying) {
    for (const Slot& slot : kSlots) {
      ClipNode node = skin(slot.name);
      node.name = slot.name;
      add(std::move(node), slot.bone, [&](int frame, const Pose& pose) {
        ClipNode::Key key = keyOf(slot, pose, isCarrying(frame));
        // Compares pointers, not text, which works because the table holds kMount itself.
        if (slot.name == kMount) key.alpha = mountAt(frame);
        return key;
      });
    }
  }

  static ClipNode skin(const char* slot) {
    static QHash<QString, ClipNode> skins;
    static QMutex mutex;
    // The lock covers the making of a skin as well, so two threads can't fill the hash at once.
    // Callers get a copy that they may rename and change.
    const QMutexLocker lock(&mutex);
    if (!skins.contains(slot)) skins.insert(slot, bare(slot));
    return skins.value(slot);
  }

  // A mount is gone before its rider falls, and comes as soon as he stands again.
  double mountAt(int frame) const {
    // If the rider is down in frames 30 to 40, the mount is whole until 14, half faded in 18 and
    // gone from 22. Afterwards it is half back in 44 and whole in 48.
    double alpha = 1;
    for (int other = std::max(1, frame - kAlight); other <= std::min(avatar.frames, frame + 2 * kAlight);
         ++other)
      if (hasNoMount(poses[other - 1])) {
        const double away = other > frame ? other - frame - kAlight : frame - other;
        alpha = std::min(alpha, std::max(0.0, away / kAlight));
      }
    return alpha;
  }

  // The faces that belong to the motion.
  void addFaces() {
    // The slots show "own", so it counts as drawn from the start. Another name gets one node for
    // the whole motion, visible in its frames. Mouths and eyes share this list, so their names
    // must differ.
    QStringList drawn{"own"};
    for (const Pose& pose : poses) {
      if (!drawn.contains(pose.mouth))
        addFace("Acted mouth", *drawn.insert(drawn.end(), pose.mouth), &Pose::mouth);
      if (!drawn.contains(pose.eyes))
        addFace("Acted eyes", *drawn.insert(drawn.end(), pose.eyes), &Pose::eyes);
    }
    for (const bool isLeft : {true, false})
      add(people.sketch("Acted brow", "ink"), Bone::Face, [isLeft](int, const Pose& pose) {
        const QPointF place = isLeft ? kBrow : right(kBrow);
        return ClipNode::Key{.x = place.x(),
                             .y = place.y() - pose.raised,
                             .rotation = isLeft ? pose.brows : -pose.brows,
                             .visible = std::abs(pose.brows) > kTurnedBrow,
                             .order = 135};
      });
  }

  void addFace(const QString& part, const QString& name, QString Pose::*shown) {
    const bool isMouth = shown == &Pose::mouth;
    add(people.sketch(part, name).from(kNeck), Bone::Neck, [&](int, const Pose& pose) {
      // The same shares as MOV_Lip and the eyes have in kSlots, with orders one above theirs, so a
      // drawn feature moves like the one it replaces.
      const double look = isMouth ? 1.2 : 1;
      return ClipNode::Key{.x = kNeck.x() + pose.lookX * look,
                           .y = kNeck.y() + pose.lookY * look,
                           .visible = pose.*shown == name,
                           .order = isMouth ? 101 : 111};
    });
  }

  const ShapeTable& people = ShapeTable::of("people");
  std::vector<Pose> poses;
  std::vector<Skeleton> bones;
  ClipNode avatar{.name = "MOV_Avatar"};
};

}  // namespace

// Solves the triangle of upper arm, forearm with hand, and the way from shoulder to place. It does
// so for the left arm; a place for the right one is mirrored first. Places on the head turn with
// nod, so set nod before calling this.
void Pose::reach(bool isLeft, QPointF place) {
  if (place.y() < kNeck.y()) place = turned(kNeck, nod).map(place);  // on the head
  if (!isLeft) place = right(place);
  const QPointF way = place - kShoulder;
  const double far = std::hypot(way.x(), way.y()), hand = 3;  // from the wrist to its middle
  // If both parts measured 30 together and the place were 36 away, this would be 33.2 / 30 =
  // 1.107, which reaches 36.2 and leaves a slight bend. Where even 1.25 is too short, the clamps
  // below make the arm point straight at the place.
  const double longer = std::clamp((far - hand + 0.2) / (kUpperArm + kForeArm), 1.0, 1.25);
  const double upper = kUpperArm * longer, fore = kForeArm * longer + hand;
  const double shoulder = std::acos(
                   std::clamp((upper * upper + far * far - fore * fore) / (2 * upper * far), -1.0, 1.0)),
               elbow = M_PI - std::acos(std::clamp(
                                  (upper * upper + fore * fore - far * far) / (2 * upper * fore), -1.0, 1.0));
  // Of both ways to bend, the one whose elbow is farther out, or else lower.
  const double straight = std::atan2(-way.x(), way.y());
  const auto comfort = [](double up) { return std::sin(up) + 0.3 * std::cos(up); };
  const double bend = comfort(straight - shoulder) > comfort(straight + shoulder) ? 1 : -1;
  const double up = degrees(straight - bend * shoulder);
  (isLeft ? leftUp : rightUp) = up < -110 ? up + 360 : up;  // arms go up along the outside
  (isLeft ? leftOn : rightOn) = degrees(bend * elbow);
  (isLeft ? leftLonger : rightLonger) = longer;
}

void Acting::to(int frame, const Pose& pose, Arrival arrival) {
  // Keeps the steps sorted with one per frame. at() needs that for its search and for dividing by
  // the distance between two frames. A second pose for a frame replaces the first.
  const auto next = std::ranges::lower_bound(steps_, frame, {}, &Step::frame);
  if (next != steps_.end() && next->frame == frame)
    *next = {frame, pose, arrival};
  else
    steps_.insert(next, {frame, pose, arrival});
}

void Acting::hold(int frame) { to(frame, at(frame)); }

void Acting::give(int frame, ClipNode::Key place, Arrival arrival) {
  place.frame = frame, place.arrival = arrival;
  // Pictures of presents are 50 units wide and high, and count from their corner.
  const QPointF middle =
      QTransform().rotate(place.rotation).map(QPointF(25 * place.scaleX, 25 * place.scaleY));
  // From the middle to the corner: unturned at scale 1 this takes 25 off both. Turned by 90
  // degrees the middle lies at (-25, 25), so x grows by 25 instead.
  place.x -= middle.x(), place.y -= middle.y();
  given_.push_back(place);
  // Spans from the first place given to this one, so hands stay in front in between. Call give
  // with rising frames, because the front one counts as the start.
  carry(given_.front().frame, frame);
}

void Acting::carry(int from, int until) { carrying_.push_back({from, until}); }

Pose Acting::at(int frame) const {
  const auto next = std::ranges::upper_bound(steps_, frame, {}, &Step::frame);
  if (next == steps_.begin()) return next->pose;
  const Step& from = *std::prev(next);
  if (next == steps_.end()) return from.pose;
  const double share = double(frame - from.frame) / (next->frame - from.frame),
               way = QEasingCurve(next->arrival).valueForProgress(share);
  // With steps at 10 and 22, frame 13 still has the old face and frame 14, at 4 / 12, the next
  // one.
  Pose pose = share < 1 / 3.0 ? from.pose : next->pose;  // faces and hands change at once
  // A new double in Pose has to be listed here too, or it will jump along with the faces.
  for (double Pose::*value :
       {&Pose::x,      &Pose::y,      &Pose::turn,       &Pose::size,    &Pose::height,  &Pose::hipsX,
        &Pose::hipsY,  &Pose::legs,   &Pose::lean,       &Pose::nod,     &Pose::lookX,   &Pose::lookY,
        &Pose::leftUp, &Pose::leftOn, &Pose::leftLonger, &Pose::rightUp, &Pose::rightOn, &Pose::rightLonger,
        &Pose::open,   &Pose::brows,  &Pose::raised,     &Pose::hatX,    &Pose::hatY,    &Pose::hatTurn})
    pose.*value = from.pose.*value + (next->pose.*value - from.pose.*value) * way;
  return pose;
}

ClipNode Acting::clip() const {
  std::vector<Pose> poses;
  for (int frame = 1; frame <= steps_.back().frame; ++frame) poses.push_back(at(frame));
  Scene scene(std::move(poses));
  if (hasBody) {
    scene.addShadow();
    scene.addBody([this](int frame) {
      return std::ranges::any_of(
          carrying_, [frame](const auto& time) { return time.first <= frame && frame <= time.second; });
    });
    scene.addFaces();
  }
  const auto show = [&](const ClipNode& thing, Bone bone, int otherOrder) {
    scene.add(thing, bone, [&](int frame, const Pose&) {
      ClipNode::Key key = thing.placeAt(frame);
      // Order 0 means that none was set, so a thing can't ask for 0 itself.
      if (key.order == 0) key.order = otherOrder;
      return key;
    });
  };
  for (int bone = 0; bone < kBones; ++bone)
    for (const ClipNode& thing : things_[bone].nodes) show(thing, Bone(bone), order::kOver);
  ClipNode item{.name = "MOV_Item", .keys = given_};
  if (given_.empty()) item.keys = {{.x = 9.5, .y = 50.5, .scaleX = 0.62, .scaleY = 0.62}};
  show(item, Bone::Hips, order::kHeld);
  show({.name = "MOV_Skill", .keys = {{.x = kMiddle, .y = -12}}}, Bone::Ground, order::kOver);
  return {.nodes = {std::move(scene.avatar)}};
}
