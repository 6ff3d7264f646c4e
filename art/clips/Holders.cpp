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

// Parts of a head can't be told without one, so they lie on a pale one that is nobody's.
const QColor kPale(0xf3, 0xe9, 0xf2), kPaleShade(0xc3, 0xbb, 0xca), kSocket(0xcd, 0xc6, 0xd6),
    kCheek(0xf4, 0x9c, 0xb8);

// The round piece of a face between brows and mouth. Its features are hinted at, for goods to cover.
Sketch paleFace() {
  const Path face = oval(kMiddle, 33, 18.8);
  Sketch sketch;
  sketch.outlined(face, 0.9).fill(kPale, face);
  sketch.fill(mixed(kPale, Qt::white, 0.45), face - oval(kMiddle + 2.3, 35.6, 19.2));
  sketch.fill(kPaleShade, face - oval(kMiddle - 4.4, 28.4, 19.8));
  sketch.fill(faded(kCheek, 0.55), both(oval(11.8, 39.4, 3.7, 2.2), kMiddle) & face);
  sketch.fill(kSocket, both(oval(kEye.x(), kEye.y(), 2.2, 3), kMiddle));
  sketch.fill(kSocket, oval(kNose.x(), kNose.y() + 0.4, 1.6, 0.9));
  return sketch;
}

// For mouths, which are small.
Sketch smallPaleFace() {
  constexpr double kShare = 0.8;
  const QPointF corner = kMouth * (1 - kShare);
  Sketch sketch;
  sketch.add("", paleFace(), {.x = corner.x(), .y = corner.y(), .scaleX = kShare, .scaleY = kShare});
  return sketch;
}

ClipNode paleHead() {
  const ShapeTable& people = ShapeTable::of("people");
  const Path skull = people.path("Shape", "head 5"), ears = both(oval(5.8, 33.4, 3.4, 4.5), kMiddle);
  Sketch sketch;
  sketch.outlined(skull | ears, 0.9).fill(kPale, ears);
  sketch.fill(faded(kCheek, 0.4), both(oval(6, 33.8, 1.7, 2.7), kMiddle)).fill(kPale, skull);
  sketch.fill(faded(kPaleShade, 0.6), skull - moved(skull, -2.2, -1.6));
  sketch.fill(faded(kCheek, 0.55), both(oval(12.4, 39.4, 3.7, 2.3), kMiddle) & skull);
  return sketch;
}

// The same with something below one of its places.
ClipNode over(ClipNode ground, ClipNode holder, size_t place = 0) {
  holder.nodes.insert(holder.nodes.begin() + place, std::move(ground));
  return holder;
}

constexpr double kApart = 24;
constexpr QPointF right(QPointF left) { return {2 * kMiddle - left.x(), left.y()}; }
const QPointF kElbow = kShoulder + QTransform().rotate(kApart).map(QPointF(0, kUpperArm));

const CarriedClips kHolders{
    {"MianBu",
     [] {
       return holder({{"MOV_Face", kNeck}});
     }},
    {"TouFa",
     [] {
       return over(paleHead(), holder({{"MOV_Hair_B", kNeck}, {"MOV_Hair_F", kNeck}}), 1);
     }},
    {"WuGuan",
     [] {
       return over(paleFace(), holder({{"MOV_Feature", kNeck},
                                       {"MOV_Nose", kNose},
                                       {"MOV_Eye_L", kEye},
                                       {"MOV_Eye_R", right(kEye)},
                                       {"MOV_Brows_L", kBrow},
                                       {"MOV_Brows_R", right(kBrow)},
                                       {"MOV_Etc_FaceOn", kNeck}}));
     }},
    {"ZuiBa",
     [] {
       return over(smallPaleFace(), holder({{"MOV_Lip", kMouth}}));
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
       return over(paleHead(), holder({{"MOV_Etc_HairOn", kNeck}}));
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
