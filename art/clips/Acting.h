#pragma once
// Makes a figure act: poses follow each other, and every slot of the body moves along. The result is the
// asset of a motion, whose child MOV_Avatar holds the slots. Motions are rows of art/carried/motions.tsv.
#include <algorithm>
#include <array>

#include "art/clips/Figure.h"

// How a figure holds itself. Angles are in degrees, clockwise; those of arms turn away from the body.
struct Pose {
  double x = 0, y = 0, turn = 0, size = 1;  // the whole figure, which turns around its feet
  double height = 1;                        // stretched or pressed from the ground
  double hipsX = 0, hipsY = 0, legs = 0;    // the legs turn and shorten when the hips move
  double lean = 0, nod = 0;                 // from the hips and from the neck
  double lookX = 0, lookY = 0;              // the features move, and the face seems to turn
  double leftUp = 0, leftOn = 0, leftLonger = 1, rightUp = 0, rightOn = 0, rightLonger = 1;
  double open = 1;                         // the player's own eyes
  double brows = 0, raised = 0;            // turned down towards the nose
  double hatX = 0, hatY = 0, hatTurn = 0;  // on the head
  QString eyes = "own", mouth = "own";     // or what the motion shows in their place
  int leftHand = 1, rightHand = 1;         // 1 at rest, 2 fist, 3 open, 4 thumb up

  // Puts the middle of a hand somewhere on the resting body; the elbow follows.
  void reach(bool isLeft, QPointF place);
};

enum class Bone {
  Ground,
  Feet,
  Legs,
  Hips,
  Cape,
  Neck,
  Hair,
  Face,
  UpperL,
  ForeL,
  HandL,
  UpperR,
  ForeR,
  HandR
};
inline constexpr int kBones = int(Bone::HandR) + 1;

class Acting {
 public:
  using Arrival = QEasingCurve::Type;

  // The figure is like this then.
  void to(int frame, const Pose& pose, Arrival arrival = QEasingCurve::InOutSine);
  void hold(int frame);  // as it is then, until then

  // Something that belongs to the motion, and goes where the bone goes. It is placed as on the resting
  // figure and lies over everything, or where its order puts it.
  Sketch::Movement add(Bone bone, const ClipNode& thing, ClipNode::Key start = {}) {
    return things_[int(bone)].add("", thing, start);
  }
  // The same, but not to be seen before a frame. When that lies before the first one, it is on its way
  // already.
  Sketch::Movement show(int frame, Bone bone, const ClipNode& thing, ClipNode::Key start = {},
                        const ClipNode::Key& first = {}) {
    start.visible = false;
    start.frame = std::min(start.frame, frame - 1);
    return things_[int(bone)].add("", thing, start).to(frame, first);
  }
  // Moves what the figure is given: its middle, seen from the torso.
  void give(int frame, ClipNode::Key place, Arrival arrival = QEasingCurve::InOutSine);
  void carry(int from, int until);  // hands lie over what the body carries then

  bool hasBody = true;
  ClipNode clip() const;

 private:
  struct Step {
    int frame;
    Pose pose;
    Arrival arrival;
  };
  Pose at(int frame) const;

  std::vector<Step> steps_;
  std::vector<ClipNode::Key> given_;
  std::vector<std::pair<int, int>> carrying_;
  std::array<Sketch, kBones> things_;
};

// Where things lie between the slots.
namespace order {
inline constexpr int kBehind = -10, kOnFace = 125, kHeld = 240, kOver = 400;
}
