// Figures act as the table of motions tells.
#include "art/clips/Acting.h"
#include "art/clips/Recipes.h"
#include "rules/util/KillRenWuConstant.h"
#include "testing.h"

namespace {

// None when the motion has no body.
std::optional<ClipNode::Key> lastOf(const ClipNode& motion, const QString& slot) {
  if (motion.nodes.empty()) return {};
  // Slots lie directly below the first node, whose own frame count gives the last frame. placeAt()
  // also works when the slot has no key there. An unknown slot gives none, so callers that use *
  // need to be sure of the name.
  for (const ClipNode& node : motion.nodes[0].nodes)
    if (node.name == slot) return node.placeAt(motion.nodes[0].frames);
  return {};
}

}  // namespace

// The last picture stays until the next motion begins.
TEST(Motions, EndAtRestUnlessTheFigureIsOut) {
  const ClipNode rest = figureMotion(KillRenWuConstant::RenWu_MC_Type_Static);
  const QList<int> turning{KillRenWuConstant::RenWu_MC_Type_Dead_JiangShi1001,  // into a zombie
                           KillRenWuConstant::RenWu_MC_Type_Dead_JiangShi1004};
  int motions = 0;
  // Tries every number; those without a body have no MOV_Face and are skipped.
  for (int number = 1; number < 9100; ++number) {
    const ClipNode motion = figureMotion(number);
    if (!lastOf(motion, "MOV_Face") || turning.contains(number)) continue;
    ++motions;
    const bool isOut = KillRenWuConstant::isDeadMotion(number) ||
                       number == KillRenWuConstant::RenWu_MC_Type_Dead_JiangShi1005;
    for (const char* slot :
         {"MOV_Face", "MOV_Body_Bottom_Group", "MOV_ForeArm_L_01", "MOV_Eye_L", "BodyAcss_Mounts"}) {
      const ClipNode::Key here = *lastOf(motion, slot), there = *lastOf(rest, slot);
      const bool isSame = here.visible == there.visible && here.alpha == there.alpha &&
                          std::abs(here.x - there.x) < 0.3 && std::abs(here.y - there.y) < 0.3 &&
                          std::abs(here.rotation - there.rotation) < 1;
      // Holds in both directions: a figure that is out has to differ from rest in each of these
      // slots, not just in one.
      EXPECT_EQ(isSame, !isOut) << number << ' ' << slot;
    }
  }
  EXPECT_GT(motions, 120);
  EXPECT_EQ(motionFaults().join('\n').toStdString(), "");
}

TEST(Motions, HandsAreWhereTheyArePut) {
  for (const QPointF place : {QPointF(25, 62), {16, 33}, {4, 60}, {12, 46}, {10, 76}, {-3, 44}})
    for (const bool isLeft : {true, false}) {
      Pose pose;
      // The right hand mirrors the left about x 25, so 16 becomes 34.
      pose.reach(isLeft, isLeft ? place : QPointF(50 - place.x(), place.y()));
      Acting figure;
      figure.to(1, pose);
      const ClipNode motion = figure.clip();
      const ClipNode::Key hand = *lastOf(motion, isLeft ? "MOV_Hand_L_01" : "MOV_Hand_R_01");
      // The middle of a hand is 3 below its own origin. map() applies the scale first, then the
      // rotation, then the shift: an upright hand at (16, 30) has its middle at (16, 33), and a
      // scaleY of -1 would put it at (16, 27).
      const QPointF middle = QTransform()
                                 .translate(hand.x, hand.y)
                                 .rotate(hand.rotation)
                                 .scale(1, hand.scaleY)
                                 .map(QPointF(0, 3));
      EXPECT_NEAR(middle.x(), isLeft ? place.x() : 50 - place.x(), 0.3);
      EXPECT_NEAR(middle.y(), place.y(), 0.3);
    }
}
