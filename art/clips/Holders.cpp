// Where single goods lie when they are shown by themselves: as on the body, with the arms a little apart. The
// clips of a good go into slots of the same names as on a figure.
#include "art/clips/Figure.h"
#include "platform/view/Clip.h"

using namespace body;

namespace {

struct Place {
  const char* slot;
  QPointF joint;
  double turn = 0;
};

ClipNode holder(std::initializer_list<Place> places) {
  ClipNode holder;
  for (const auto& [slot, joint, turn] : places)
    holder.nodes.push_back({.name = slot, .keys = {{.x = joint.x(), .y = joint.y(), .rotation = turn}}});
  return holder;
}

constexpr double kApart = 24;
constexpr QPointF right(QPointF left) { return {2 * kMiddle - left.x(), left.y()}; }
const QPointF kElbow = kShoulder + QTransform().rotate(kApart).map(QPointF(0, kUpperArm));

const CarriedClips kHolders{{"MianBu",
                             [] {
                               return holder({{"MOV_Face", kNeck}});
                             }},
                            {"TouFa",
                             [] {
                               return holder({{"MOV_Hair_B", kNeck}, {"MOV_Hair_F", kNeck}});
                             }},
                            {"WuGuan",
                             [] {
                               return holder({{"MOV_Feature", kNeck},
                                              {"MOV_Nose", kNose},
                                              {"MOV_Eye_L", kEye},
                                              {"MOV_Eye_R", right(kEye)},
                                              {"MOV_Brows_L", kBrow},
                                              {"MOV_Brows_R", right(kBrow)},
                                              {"MOV_Etc_FaceOn", kNeck}});
                             }},
                            {"ZuiBa",
                             [] {
                               return holder({{"MOV_Lip", kMouth}});
                             }},
                            {"ShangYi",
                             [] {
                               return holder({{"MOV_AfterArm_L_02", kShoulder, kApart},
                                              {"MOV_AfterArm_R_02", right(kShoulder), -kApart},
                                              {"MOV_ForeArm_L_02", kElbow, kApart},
                                              {"MOV_ForeArm_R_02", right(kElbow), -kApart},
                                              {"MOV_Top_Clothes", kHips},
                                              {"MOV_AfterArm_L_01", kShoulder, kApart},
                                              {"MOV_AfterArm_R_01", right(kShoulder), -kApart},
                                              {"MOV_ForeArm_L_01", kElbow, kApart},
                                              {"MOV_ForeArm_R_01", right(kElbow), -kApart}});
                             }},
                            {"KuZi",
                             [] {
                               return holder({{"MOV_Cloths_Bottom", kHips}});
                             }},
                            {"XieZi",
                             [] {
                               return holder({{"MOV_Shoes_L", kAnkle}, {"MOV_Shoes_R", right(kAnkle)}});
                             }},
                            {"ShenTiZhuangShi",
                             [] {
                               return holder({{"MOV_BodyAcss_B", kHips}, {"MOV_BodyAcss_F", kHips}});
                             }},
                            {"MaoZi",
                             [] {
                               return holder({{"MOV_Etc_HairOn", kNeck}});
                             }},
                            {"BeiJing",
                             [] {
                               return holder({{"MOV_beijing", {}}});
                             }},
                            {"Pop",
                             [] {
                               return holder({{"MOV_POP", {}}});
                             }},
                            {"Mounts", [] {
                               return holder({{"MOV_BodyAcss_Mounts", kFeet}});
                             }}};

}  // namespace
