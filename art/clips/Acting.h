#pragma once
// Makes a figure act: poses follow each other, and every slot of the body moves along. The result is the
// asset of a motion, whose child MOV_Avatar holds the slots.
#include "art/clips/Figure.h"

// How a figure holds itself. Angles are in degrees; arms turn away from the body, elbows bend the same way.
struct Pose {
  double x = 0, y = 0, tilt = 0, size = 1;  // the whole figure, which turns around its feet
  double lean = 0, nod = 0;                 // clockwise, from the hips and from the neck
  double armL = 14, elbowL = 4, armR = 14, elbowR = 4;
  double eyes = 1, brows = 0, mouth = 1;  // how wide open; the brows sink towards the nose
  double alpha = 1;
  int handL = 1, handR = 1;  // see body::hand

  Pose& at(double byX, double byY) { return x = byX, y = byY, *this; }
  Pose& turn(double degrees) { return tilt = degrees, *this; }
  Pose& bend(double hips, double neck) { return lean = hips, nod = neck, *this; }
  Pose& left(double up, double elbow = 4, int hand = 1) {
    return armL = up, elbowL = elbow, handL = hand, *this;
  }
  Pose& right(double up, double elbow = 4, int hand = 1) {
    return armR = up, elbowR = elbow, handR = hand, *this;
  }
  Pose& arms(double up, double elbow = 4, int hand = 1) {
    return left(up, elbow, hand).right(up, elbow, hand);
  }
  Pose& face(double open, double sink = 0, double say = 1) {
    return eyes = open, brows = sink, mouth = say, *this;
  }
  Pose& scale(double factor) { return size = factor, *this; }
  Pose& fade(double opacity) { return alpha = opacity, *this; }
};

class Acting {
 public:
  using Arrival = QEasingCurve::Type;

  explicit Acting(const Pose& start = {});
  Acting& to(int frame, const Pose& pose, Arrival arrival = QEasingCurve::InOutSine);
  Acting& hold(int frame);  // the last pose, until then
  Acting& item(int frame,
               const ClipNode::Key& place);  // moves what the figure is given, from the middle of the box

  // Something that belongs to the motion; it lies over the figure, or behind it with an order below 0.
  Sketch::Movement add(const ClipNode& thing, ClipNode::Key start = {}) {
    return things_.add("", thing, start);
  }

  // The same, but not to be seen before a frame.
  Sketch::Movement show(int frame, const ClipNode& thing, ClipNode::Key start = {}) {
    start.visible = false;
    return things_.add("", thing, start).to(frame);
  }

  bool hasBody = true;
  int frames = 1;
  ClipNode clip() const;

 private:
  struct Step {
    int frame;
    Pose pose;
    Arrival arrival;
  };
  Pose at(int frame) const;

  std::vector<Step> steps_;
  std::vector<ClipNode::Key> items_;
  Sketch things_;
};
