/*
 * Builds figures and pets from separately drawn clips. clipOf() draws and decodes one clip by
 * name, and the other functions take a motion as the root and hang pieces of further clips in its
 * named slots. For figures the colour in the wear list is applied on the way, before a piece is
 * added to its slot. What cannot be found is left out, so a figure may come back bare, and the
 * result is null when the motion itself is missing.
 */
#pragma once
// Dressed figures without the game: for those who look at the drawings or measure them.
#include "art/Content.h"
#include "platform/view/Clip.h"

inline std::unique_ptr<Clip> clipOf(const QString& name) {
  const QString path = "/web/resources/images/MirbMobileEN/" + name + Clip::kSuffix;
  std::unique_ptr<Clip> clip;
  // The result comes through the callback, which writes to a local variable. It has to run before
  // this function returns, and advance(0) gives it the occasion without any real waiting. If it
  // has not delivered a clip by then, the result is null.
  Clock::ByHand time;
  Notifier waiting;
  Clip::decode(drawContent(path, SIGNING_KEY), &waiting,
               [&clip](std::unique_ptr<Clip> decoded) { clip = std::move(decoded); });
  time.advance(0);
  return clip;
}

// Which part goes where. Most slots carry the name of their part.
inline const std::pair<const char*, const char*> kSlots[] = {
    {"Brows_01", "MOV_Brows_L"},
    {"Brows_02", "MOV_Brows_R"},
    {"Eye_01", "MOV_Eye_L"},
    {"Eye_02", "MOV_Eye_R"},
    {"F_Hair", "MOV_Hair_F"},
    {"B_Hair", "MOV_Hair_B"},
    {"Top_Cloths", "MOV_Top_Clothes"},
    {"Cloths_Bottom", "MOV_Body_Bottom_Group/MOV_Cloths_Bottom"},
    {"Shoes_01", "MOV_Body_Bottom_Group/MOV_Shoes_L"},
    {"Shoes_02", "MOV_Body_Bottom_Group/MOV_Shoes_R"},
    {"BodyAcss_Mounts", "BodyAcss_Mounts"},
    {"Face", "MOV_Face"},
    {"Nose", "MOV_Nose"},
    {"Lip", "MOV_Lip"},
    {"Etc_HairOn", "MOV_Etc_HairOn"},
    {"Etc_FaceOn", "MOV_Etc_FaceOn"},
    {"Feature", "MOV_Feature"},
    {"BodyAcss_B", "MOV_BodyAcss_B"},
    {"BodyAcss_F", "MOV_BodyAcss_F"},
    {"HeadEffect", "MOV_HeadEffect"},
    {"EyeEffect", "MOV_EyeEffect"},
    {"FaceEffect", "MOV_FaceEffect"},
    {"BodyEffect", "MOV_BodyEffect"},
    {"HandAcss_L_01", "MOV_Hand_L_01"},
    {"HandAcss_L_02", "MOV_Hand_L_02"},
    {"HandAcss_L_03", "MOV_Hand_L_03"},
    {"HandAcss_L_04", "MOV_Hand_L_04"},
    {"HandAcss_R_01", "MOV_Hand_R_01"},
    {"HandAcss_R_02", "MOV_Hand_R_02"},
    {"HandAcss_R_03", "MOV_Hand_R_03"},
    {"AfterArm_L_01", "MOV_AfterArm_L_01"},
    {"AfterArm_R_01", "MOV_AfterArm_R_01"},
    {"ForeArm_L_01", "MOV_ForeArm_L_01"},
    {"ForeArm_R_01", "MOV_ForeArm_R_01"}};

inline void dye(const std::shared_ptr<Clip>& part, const QStringList& item) {
  // "Hair_3_ff9900" has its colour in the third word, and the added bits make it opaque. Items
  // with two words keep the colours they were drawn in, and a third word that is no hexadecimal
  // number gives black.
  if (const auto color = part ? part->child("Color") : nullptr; color && item.size() > 2)
    color->setTint(item[2].toUInt(nullptr, 16) | 0xff000000);
}

// A figure in a motion, wearing "Face_5,Hair_3_ff9900": parts by type and number, some in a colour of their
// own.
inline std::unique_ptr<Clip> dressed(const QString& motion, const QString& wear) {
  std::unique_ptr<Clip> root = clipOf("RenWuRes/mc/Motion_" + motion);
  const auto avatar = root ? root->child("MOV_Avatar") : nullptr;
  if (!avatar) return root;
  for (const QString& item : wear.split(',', Qt::SkipEmptyParts)) {
    const QStringList words = item.split('_');
    // "Role.FaceAcss_3" is what role 3 wears there.
    const bool isOfRole = words[0].startsWith("Role.");
    // "Role.FaceAcss_3" becomes RoleItem/3_FaceAcss, with the number first, while "Face_5" becomes
    // Face/5.
    const auto part =
        clipOf("RenWuRes/res/" + (isOfRole ? "RoleItem/" + words.value(1) + '_' + words[0].mid(5)
                                           : words[0] + '/' + words.value(1)));
    if (!part) continue;
    // One clip may fill several slots, as a pair of eyes or shoes does, so the whole table is
    // tried for each item.
    for (const auto& [name, place] : kSlots) {
      const auto piece = part->child(name), slot = avatar->child(place);
      dye(piece, words);
      if (piece && slot) slot->add(*piece);
    }
    dye(part->child("Face/MOV_Ears"), words);
    // The colour of the face is that of the skin: it also goes to the bare body, arms and hands of
    // the motion, or they would not match the head.
    if (words[0] == "Face")
      for (const char* bare :
           {"MOV_Body_Top", "MOV_Body_Bottom_Group/MOV_Body_Bottom", "MOV_Hand_L_01/MOV_Hand",
            "MOV_Hand_R_01/MOV_Hand", "MOV_ForeArm_L_01/MOV_ForeArm", "MOV_ForeArm_R_01/MOV_ForeArm",
            "MOV_AfterArm_L_01/MOV_AfterArm", "MOV_AfterArm_R_01/MOV_AfterArm"})
        dye(avatar->child(bare), words);
  }
  return root;
}

// A pet in the motion of its figure type: "1_3".
inline std::unique_ptr<Clip> pet(const QString& motion, const QString& id) {
  std::unique_ptr<Clip> root = clipOf("PetFigureRes/mc/" + motion);
  // The rocket belongs to the motion and not to the pet: "1_3" takes Rocket_3. It may be missing,
  // but without a body the bare motion is returned.
  const auto body = clipOf("PetFigureRes/res/" + id),
             rocket = clipOf("PetFigureRes/res/Rocket_" + motion.section('_', 1));
  if (!root || !body) return root;
  for (const char* part :
       {"Body", "Head", "Leg_L_F", "Leg_L_B", "Leg_R_F", "Leg_R_B", "Tail", "Acss_F", "Acss_B"})
    if (const auto piece = body->child(QString("MOV_Pet_") + part))
      root->child(QString("MOV_Pet/MOV_Pet_") + part)->add(*piece);
  if (rocket) root->child("MOV_Pet/MOV_Pet_Rocket")->add(*rocket->child("MOV_Pet_Rocket"));
  return root;
}
