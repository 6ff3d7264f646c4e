/*
 * Builds a dressed figure in two steps. The setters merely note what is wanted;
 * playActionByMotionNumber() turns that into an outfit, lists the files for it and has the puppet
 * load them. dealShowRenWu() then assembles the loaded clips: the shape or the motion's body
 * first, the worn parts in its slots, the skin colour after them. wanted_ belongs to the request
 * and outfit_ to what is on show, so the two may differ while files are loading.
 */
#include "rw/Main.h"

#include "rules/util/DataSetReceiver.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillRenWuConstant.h"

namespace mirbkillrw {

namespace {

const QString kMotion = "Motion", kMagic = "Magic";  // beside the parts that are worn
const QString kFace = "Face";
const QString kBody = "MOV_Avatar";
const QString kEffect = "MOV_Effect_Ani";

// The bare skin that the motion itself draws below the clothes.
QStringList skinPaths() {
  QStringList paths{"MOV_Body_Top", "MOV_Body_Bottom_Group/MOV_Body_Bottom"};
  // "Hand" with "_L_01" gives "MOV_Hand_L_01/MOV_Hand". With the two paths of the trunk that makes
  // 23.
  for (const QString limb : {"Hand", "ForeArm", "AfterArm"})
    for (const char* place : {"_L_01", "_L_02", "_L_03", "_L_04", "_R_01", "_R_02", "_R_03"})
      paths += "MOV_" + limb + place + "/MOV_" + limb;
  return paths;
}
const QStringList kSkin = skinPaths();

PuppetUI::File motionFile(const QString& part, const QString& cdnUrl, int motionNumber) {
  const QString name = "Motion_" + QString::number(motionNumber);
  return {.part = part,
          .url = cdnUrl + KillGameConst::RenWu_MC_Path + name,
          .stored = KillGameConst::SAVEDATA_RENWU_MC_PATH + name,
          .isFresh = true,
          .needs = kBody};
}

struct Lists : DataSetReceiver {
  void updateInfo(const QString& dataSet, const QVariantList& rows) override {
    SpecialItems::replace(dataSet, rows);
  }
};
const EntryClass<Main, Lists> kEntry("com.vzk.application.mirbkillrw.Main");

}  // namespace

void Main::initRenWuPane(const FigureCallbacks& callbacks) {
  // A second call changes nothing, not even the callbacks.
  if (has(puppet_)) return;
  puppet_.callbacks = callbacks;
  setChildrenTakeTouches(false);
  add(puppet_);
}

void Main::setRenWuInfoByStr(const QString& cdnUrl, const QString& figure) {
  cdnUrl_ = cdnUrl;
  figure_.setItems(figure);
}

void Main::playActionByMotionNumber(int motionNumber, int playType) {
  wanted_ = figure_.outfit();
  const bool stands = motionNumber == KillRenWuConstant::RenWu_MC_Type_Static &&
                      motionNumber == puppet_.motionNumber() && puppet_.isShown();
  // A figure that already stands there in the same outfit need not be loaded again; the caller is
  // just told so. Without a shownAgain callback the load takes place all the same.
  if (const auto tell = puppet_.callbacks.shownAgain; tell && stands && wanted_ == outfit_) return tell();

  std::vector<PuppetUI::File> files;
  const int shapeMotion = wanted_.shape == KillGameConst::RenWu_Magic_Number_Pig
                              ? KillRenWuConstant::RenWu_MC_Type_Gift_Pig
                              : KillRenWuConstant::RenWu_MC_Type_Gift_Shit;
  const bool isTurning = motionNumber == KillRenWuConstant::RenWu_MC_Type_Gift_Pig ||
                         motionNumber == KillRenWuConstant::RenWu_MC_Type_Gift_Shit;
  const bool isOverShape = KillRenWuConstant::isEffectsMotion_Nobody(motionNumber);
  // Without a shape the motion is loaded with the worn parts. With one, a turning motion comes
  // alone, a motion of isEffectsMotion_Nobody comes together with the shape, and for other motions
  // the shape comes alone.
  if (!wanted_.shape || isTurning || isOverShape) files.push_back(motionFile(kMotion, cdnUrl_, motionNumber));
  // back() is the motion's file here, since isOverShape has just had it pushed.
  if (wanted_.shape && isOverShape) files.back().needs = {};  // the shape shows without it
  if (wanted_.shape && !isTurning) files.push_back(motionFile(kMagic, cdnUrl_, shapeMotion));
  for (const Worn& worn : wanted_.parts)
    files.push_back({.part = worn.part->type,
                     .url = cdnUrl_ + KillGameConst::Mobile_RenWu_Res_Path + worn.file,
                     .stored = KillGameConst::SAVEDATA_RENWU_RES_PATH + worn.file});
  puppet_.load(motionNumber, playType, files);
}

void Main::clear() {
  worn_.clear();
  puppet_.clear();
}

void Main::dealShowRenWu() {
  if (!puppet_.isLoaded()) return;
  // Taken over before put(), because isLeftOut() looks up hats and accessories in outfit_.
  outfit_ = wanted_;
  worn_.clear();
  puppet_.removeAll();
  if (const auto shape = puppet_.clip(kMagic, kBody)) {
    puppet_.add(*shape);
    shape->stopAt(shape->frameCount());
  }
  const auto motion = puppet_.clip(kMotion, kBody);
  if (motion) {
    puppet_.add(*motion);
    // Bare skin is filed under the face, so that one dye(kFace, ...) colours both.
    for (const QString& path : kSkin)
      if (const auto skin = motion->child(path)) worn_[kFace].push_back(skin);
    for (const Worn& worn : outfit_.parts) put(worn, *motion);
    // After the parts, since put() adds the face's own pieces to worn_ and may take their colour
    // away.
    dye(kFace, outfit_.skin);
  }
  puppet_.act(motion);  // last, since it may report the end
}

// A part without pieces is laid over the figure as a whole. Otherwise each piece is hung into its
// slot of the motion, and one whose clip or slot is absent is skipped.
void Main::put(const Worn& worn, const Clip& motion) {
  const QString& type = worn.part->type;
  const auto file = puppet_.clip(type);
  if (worn.part->pieces.isEmpty()) {
    puppet_.add(*file);
    file->ignoreTouches();
    playEffect(worn, *file);
  }
  for (const RenWuPart::Piece& piece : worn.part->pieces) {
    const auto clip = isLeftOut(piece.clip) ? nullptr : file->child(piece.clip);
    const auto slot = motion.child(piece.slot);
    if (!clip || !slot) continue;
    slot->add(*clip);
    worn_[type].push_back(clip);
    playEffect(worn, *clip);
  }
  // A clip that is still here from another role would keep its colour.
  if (worn.color || worn.part->colorless.contains(figure_.roleNumber)) dye(type, worn.color);
}

// Of two clips for the same place only one is worn.
bool Main::isLeftOut(const QString& piece) const {
  // With a hat that rwHairAcssNormalInfo does not list, F_Hair is left out and F_Hair_02 worn;
  // with a listed hat or none it is the reverse. A costume's hat has number 0, which no list
  // contains, so it counts as flat.
  if (piece.startsWith("F_Hair")) {
    const Worn* hat = outfit_.find("HairAcss");
    const bool isFlat = hat && !SpecialItems::contains("rwHairAcssNormalInfo", hat->number);
    return piece == (isFlat ? "F_Hair" : "F_Hair_02");
  }
  // Accessory 39 is in the initial rwBodyAcssInfo, so BodyAcss_B is left out and BodyAcss_F worn.
  // A costume's accessory, with number 0, is treated the same way.
  if (piece.startsWith("BodyAcss_")) {
    const Worn* accessory = outfit_.find("BodyAcss");
    const bool isBefore =
        accessory && (!accessory->number || SpecialItems::contains("rwBodyAcssInfo", accessory->number));
    return piece == (isBefore ? "BodyAcss_B" : "BodyAcss_F");
  }
  return false;
}

// The effects of the living stand still while their owner dies.
void Main::playEffect(const Worn& worn, const Clip& effect) {
  const auto animation = worn.part->isEffect ? effect.child(kEffect) : nullptr;
  if (!animation) return;
  // The list's name is made from the part's type: HeadEffect would give rwHeadEffectInfo. Effects
  // that are not listed go on playing.
  const bool isStill = KillRenWuConstant::isDeadMotion(puppet_.motionNumber()) &&
                       SpecialItems::contains("rw" + worn.part->type + "Info", worn.number);
  isStill ? animation->stopAt(animation->frameCount()) : animation->playFrom(1);
}

void Main::dye(const QString& type, std::optional<unsigned> color) {
  for (const auto& clip : worn_.value(type)) PuppetUI::dye(*clip, color);
}

// Recolours what is on show and notes it in outfit_, but not in figure_. The next motion therefore
// starts from the figure's own colours again, and a colour that differs from them keeps
// playActionByMotionNumber() from taking its shortcut.
void Main::changeChoseColor(const QString& type, int colorId) {
  const RenWuPart* part = RenWuPartConstant::getPartByType(type);
  const auto color = XingXiangEntity::colorOf(QString::number(colorId));
  if (!part || part->isEffect || !color) return;
  dye(type, color);
  // outfit() keeps the face's colour as the skin and not in the part, so it is noted in the same
  // place here.
  if (type == kFace) outfit_.skin = color;
  for (Worn& worn : outfit_.parts)
    if (worn.part == part && type != kFace) worn.color = color;
}

}  // namespace mirbkillrw
