#include "art/clips/Acting.h"

#include <QHash>
#include <algorithm>
#include <cmath>

using namespace palette;
using namespace body;

namespace {

constexpr int kOverFigure = 100;  // the order of what lies over it

enum class Bone { Feet, Hips, Neck, UpperL, ForeL, HandL, UpperR, ForeR, HandR };

// Where a bone has gone: how it maps the resting figure, or its own joint for the arms.
struct Place {
  QTransform map;
  double angle = 0, size = 1;

  Place turned(QPointF joint, double by) const {
    return {QTransform::fromTranslate(-joint.x(), -joint.y()) * QTransform().rotate(by) *
                QTransform::fromTranslate(joint.x(), joint.y()) * map,
            angle + by, size};
  }
  // A new bone that begins here and counts from its own joint.
  Place hung(QPointF joint, double by) const {
    return {QTransform().rotate(by) * QTransform::fromTranslate(joint.x(), joint.y()) * map, angle + by,
            size};
  }
};

std::array<Place, 9> bonesOf(const Pose& pose) {
  Place whole{QTransform::fromTranslate(-kFeet.x(), -kFeet.y()) *
                  QTransform::fromScale(pose.size, pose.size) *
                  QTransform::fromTranslate(kFeet.x() + pose.x, kFeet.y() + pose.y),
              0, pose.size};
  const Place feet = whole.turned(kFeet, pose.tilt);
  const Place hips = feet.turned(kHips, pose.lean);
  const Place neck = hips.turned(kNeck, pose.nod);
  const Place upperL = hips.hung(kShoulder, pose.armL), foreL = upperL.hung({0, kUpperArm}, pose.elbowL),
              handL = foreL.hung({0, kForeArm}, 0);
  const QPointF shoulderR(2 * kMiddle - kShoulder.x(), kShoulder.y());
  const Place upperR = hips.hung(shoulderR, -pose.armR), foreR = upperR.hung({0, kUpperArm}, -pose.elbowR),
              handR = foreR.hung({0, kForeArm}, 0);
  return {feet, hips, neck, upperL, foreL, handL, upperR, foreR, handR};
}

struct Slot {
  const char* name;
  Bone bone;
  QPointF joint;
  int order;
};

QPointF right(QPointF joint) { return {2 * kMiddle - joint.x(), joint.y()}; }

const Slot kSlots[] = {
    {"BodyAcss_Mounts", Bone::Feet, kFeet, 7},     {"MOV_BodyAcss_B", Bone::Hips, kHips, 1},
    {"MOV_Hair_B", Bone::Neck, kNeck, 2},          {"MOV_AfterArm_L_02", Bone::UpperL, {}, 16},
    {"MOV_AfterArm_R_02", Bone::UpperR, {}, 16},   {"MOV_ForeArm_L_02", Bone::ForeL, {}, 16},
    {"MOV_ForeArm_R_02", Bone::ForeR, {}, 16},     {"MOV_Body_Bottom_Group", Bone::Feet, kHips, 4},
    {"MOV_Body_Top", Bone::Hips, kHips, 5},        {"MOV_Top_Clothes", Bone::Hips, kHips, 6},
    {"MOV_BodyAcss_F", Bone::Hips, kHips, 7},      {"MOV_Face", Bone::Neck, kNeck, 8},
    {"MOV_Feature", Bone::Neck, kNeck, 9},         {"MOV_Nose", Bone::Neck, kNose, 10},
    {"MOV_Lip", Bone::Neck, kMouth, 10},           {"MOV_Eye_L", Bone::Neck, kEye, 11},
    {"MOV_Eye_R", Bone::Neck, right(kEye), 11},    {"MOV_Brows_L", Bone::Neck, kBrow, 12},
    {"MOV_Brows_R", Bone::Neck, right(kBrow), 12}, {"MOV_Etc_FaceOn", Bone::Neck, kNeck, 13},
    {"MOV_Hair_F", Bone::Neck, kNeck, 14},         {"MOV_Etc_HairOn", Bone::Neck, kNeck, 15},
    {"MOV_AfterArm_L_01", Bone::UpperL, {}, 18},   {"MOV_AfterArm_R_01", Bone::UpperR, {}, 18},
    {"MOV_ForeArm_L_01", Bone::ForeL, {}, 18},     {"MOV_ForeArm_R_01", Bone::ForeR, {}, 18},
    {"MOV_Hand_L_01", Bone::HandL, {}, 17},        {"MOV_Hand_L_02", Bone::HandL, {}, 17},
    {"MOV_Hand_L_03", Bone::HandL, {}, 17},        {"MOV_Hand_L_04", Bone::HandL, {}, 17},
    {"MOV_Hand_R_01", Bone::HandR, {}, 17},        {"MOV_Hand_R_02", Bone::HandR, {}, 17},
    {"MOV_Hand_R_03", Bone::HandR, {}, 17},        {"MOV_FaceEffect", Bone::Neck, kNeck, 19},
    {"MOV_EyeEffect", Bone::Neck, kNeck, 20},      {"MOV_BodyEffect", Bone::Hips, kHips, 21},
    {"MOV_HeadEffect", Bone::Neck, kNeck, 22},
};

ClipNode::Key keyOf(const Slot& slot, const std::array<Place, 9>& bones, const Pose& pose) {
  const Place& bone = bones[int(slot.bone)];
  const QPointF at = bone.map.map(slot.joint);
  ClipNode::Key key{.x = at.x(),
                    .y = at.y(),
                    .scaleX = bone.size,
                    .scaleY = bone.size,
                    .rotation = bone.angle,
                    .alpha = pose.alpha,
                    .order = slot.order};
  const QString name = slot.name;
  if (name.startsWith("MOV_Eye_")) key.scaleY *= pose.eyes;
  if (name == "MOV_Lip") key.scaleY *= pose.mouth;
  if (name == "MOV_Brows_L") key.rotation += pose.brows;
  if (name == "MOV_Brows_R") key.rotation -= pose.brows;
  if (name.startsWith("MOV_Hand_"))
    key.visible = name.back().digitValue() == (name.contains("_L_") ? pose.handL : pose.handR);
  return key;
}

}  // namespace

Acting::Acting(const Pose& start) : steps_{{1, start, QEasingCurve::Linear}} {}

Acting& Acting::to(int frame, const Pose& pose, Arrival arrival) {
  steps_.push_back({std::max(frame, steps_.back().frame + 1), pose, arrival});
  frames = std::max(frames, steps_.back().frame);
  return *this;
}

Acting& Acting::hold(int frame) { return to(frame, steps_.back().pose); }

Acting& Acting::item(int frame, const ClipNode::Key& place) {
  items_.push_back(place);
  items_.back().frame = frame;
  return *this;
}

Pose Acting::at(int frame) const {
  const auto next = std::ranges::upper_bound(steps_, frame, {}, &Step::frame);
  Pose pose = std::prev(next)->pose;
  if (next == steps_.end()) return pose;
  const Step& from = *std::prev(next);
  const double way =
      QEasingCurve(next->arrival).valueForProgress(double(frame - from.frame) / (next->frame - from.frame));
  for (double Pose::*value :
       {&Pose::x, &Pose::y, &Pose::tilt, &Pose::size, &Pose::lean, &Pose::nod, &Pose::armL, &Pose::elbowL,
        &Pose::armR, &Pose::elbowR, &Pose::eyes, &Pose::brows, &Pose::mouth, &Pose::alpha})
    pose.*value += (next->pose.*value - pose.*value) * way;
  return pose;
}

ClipNode Acting::clip() const {
  const int length = std::max(frames, things_.frames);
  ClipNode avatar = things_;
  avatar.name = "MOV_Avatar";
  avatar.frames = avatar.lastFrame = length;
  for (ClipNode& thing : avatar.nodes)
    for (ClipNode::Key& key : thing.keys)
      if (key.order >= 0) key.order += kOverFigure;

  if (hasBody) {
    std::vector<Pose> poses;
    std::vector<std::array<Place, 9>> bones;
    for (int frame = 1; frame <= length; ++frame) bones.push_back(bonesOf(poses.emplace_back(at(frame))));
    for (const Slot& slot : kSlots) {
      static QHash<QString, ClipNode> skins;
      if (!skins.contains(slot.name)) skins.insert(slot.name, bare(slot.name));
      ClipNode node = skins.value(slot.name);
      node.name = slot.name;
      node.keys = tracked(length, [&](int frame) { return keyOf(slot, bones[frame - 1], poses[frame - 1]); });
      avatar.nodes.push_back(std::move(node));
    }
  }
  ClipNode item{.name = "MOV_Item", .keys = items_},
      skill{.name = "MOV_Skill", .keys = {{.x = kMiddle, .y = -12, .order = kOverFigure}}};
  if (items_.empty()) item.keys = {{.x = kMiddle, .y = 62, .scaleX = 0.7, .scaleY = 0.7}};
  for (ClipNode::Key& key : item.keys) key.order = kOverFigure - 1;
  avatar.nodes.push_back(std::move(item));
  avatar.nodes.push_back(std::move(skill));
  return {.nodes = {std::move(avatar)}};
}
