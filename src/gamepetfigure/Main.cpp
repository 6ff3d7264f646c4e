/*
 * Assembles an animated pet from downloaded files: a motion file supplies a body with moving
 * slots, the pet's own file supplies the parts that fill them, and two motions add a rocket.
 * setPetInfo notes what is wanted, playActionByMotionNumber turns that into a list of files and
 * starts the load, and dealShowFigure puts the clips together once they are there. The parts
 * placed last stay in parts_ so that they can be dyed again without a reload. The table of motion
 * types is shared by all figures and can be replaced by received rows.
 */
#include "gamepetfigure/Main.h"

#include "text/util/DataRow.h"
#include "text/util/DataSetReceiver.h"

namespace mirbkillgamepetfigure {

namespace {

const QString PetFigure_MC_Path = "/web/resources/images/MirbMobileEN/PetFigureRes/mc/";
const QString PetFigure_Res_Path = "/web/resources/images/MirbMobileEN/PetFigureRes/res/";
const QString SAVEDATA_PETFIGURE_MC_PATH = "PetFigureRes/mc/";
const QString SAVEDATA_PETFIGURE_RES_PATH = "PetFigureRes/res/";
constexpr int MOTION_NUMBER_RISK_GOOUT = 10, MOTION_NUMBER_RISK_GOBACK = 11;

const QString kMotion = "Motion", kPet = "Pet", kRocket = "Rocket";
const QString kBody = "MOV_Pet", kRocketClip = "MOV_Pet_Rocket";
const QStringList kParts{"MOV_Pet_Body",    "MOV_Pet_Head",    "MOV_Pet_Leg_L_F",
                         "MOV_Pet_Leg_L_B", "MOV_Pet_Leg_R_F", "MOV_Pet_Leg_R_B",
                         "MOV_Pet_Tail",    "MOV_Pet_Acss_F",  "MOV_Pet_Acss_B"};

constexpr QRgb kColors[] = {
    // by id, from 1: eleven colours from dark to light
    0x780000, 0x910000, 0xad0000, 0xbd1919, 0xc23434, 0xd14b4b, 0xd95757, 0xe36b6b, 0xfa9696, 0xfccaca,
    0x782800, 0x913000, 0xad3a00, 0xbd4f19, 0xc26334, 0xd1784b, 0xd98257, 0xe3936b, 0xfab796, 0xfcdbca,
    0x785000, 0x916100, 0xad7400, 0xbd8619, 0xc29334, 0xd1a44b, 0xd9ad57, 0xe3bb6b, 0xfad996, 0xfcecca,
    0x787800, 0x919100, 0xadad00, 0xbdbd19, 0xc2c234, 0xd1d14b, 0xd9d957, 0xe3e36b, 0xfafa96, 0xfcfcca,
    0x507800, 0x619100, 0x74ad00, 0x86bd19, 0x93c234, 0xa4d14b, 0xadd957, 0xbbe36b, 0xd9fa96, 0xecfcca,
    0x00786a, 0x009180, 0x00ad99, 0x19bdaa, 0x34c2b1, 0x4bd1c1, 0x57d9ca, 0x6be3d5, 0x96faee, 0xcafcf7,
    0x005078, 0x006191, 0x0074ad, 0x1986bd, 0x3493c2, 0x4ba4d1, 0x57add9, 0x6bbbe3, 0x96d9fa, 0xcaecfc,
    0x3c0078, 0x490091, 0x5700ad, 0x6b19bd, 0x7b34c2, 0x8e4bd1, 0x9857d9, 0xa76be3, 0xc896fa, 0xe3cafc,
    0x780078, 0x910091, 0xad00ad, 0xbd19bd, 0xc234c2, 0xd14bd1, 0xd957d9, 0xe36be3, 0xfa96fa, 0xfccafc,
    0x780032, 0x91003d, 0xad0048, 0xbd195d, 0xc2346f, 0xd14b83, 0xd9578d, 0xe36b9d, 0xfa96c0, 0xfccadf,
    0x262626, 0x424242, 0x4a4a4a, 0x5c5c5c, 0x6e6e6e, 0x8f8f8f, 0xa3a3a3, 0xbababa, 0xd6d6d6, 0xfcfcfc,
};

// Ids count from 1, so id 1 is 0x780000 and id 11, the first of the second row, is 0x782800. Zero,
// negative ids and ids past the table give no colour.
std::optional<QRgb> colorOf(int id) {
  if (id < 1 || id > int(std::size(kColors))) return {};
  return kColors[id - 1];
}

// Which motions a pet moves by. Eggs do not move.
QHash<int, int> builtInTypes() {
  // Ids left out of the ranges, such as 10 or 19, have no entry; the lookup then gives 0 and
  // playActionByMotionNumber asks for no files.
  QHash<int, int> types{{50, 4}, {51, 4}};
  for (const auto& [first, last] : std::initializer_list<std::pair<int, int>>{
           {2, 9}, {11, 18}, {20, 27}, {29, 36}, {38, 45}, {47, 49}, {53, 57}})
    for (int id = first; id <= last; ++id) types[id] = 1;
  return types;
}
QHash<int, int> figureTypes = builtInTypes();

struct PetInfo : DataSetReceiver {
  void updateInfo(const QString&, const QVariantList& rows) override {
    // The received rows replace the built-in table as a whole, so a pet they do not name has no
    // motion afterwards.
    figureTypes.clear();
    for (const QVariant& entry : rows) {
      const QVariantMap row = entry.toMap();
      const int id = numberOf(row, "id").value_or(0);
      // The first row with a usable type wins over later ones for the same id. A row without an id
      // lands under 0, which is never looked up, since pet 0 is cleared before that.
      if (const DataNumber type = numberOf(row, "figuretype"); type && !figureTypes.contains(id))
        figureTypes[id] = *type;
    }
  }
};
const EntryClass<Main, PetInfo> kEntry("com.vzk.application.mirbkillgamepetfigure.Main");

}  // namespace

void Main::initRenWuPane(const FigureCallbacks& callbacks) {
  // A second call while the puppet is in place changes nothing, not even the callbacks.
  if (has(puppet_)) return;
  puppet_.callbacks = callbacks;
  add(puppet_);
}

void Main::setPetInfo(const QString& cdnUrl, int petId, int colorId) {
  cdnUrl_ = cdnUrl;
  // The figure on screen stays as it is until the next playActionByMotionNumber takes this id
  // over.
  wantedPetId_ = petId;
  colorId_ = colorId;
}

void Main::playActionByMotionNumber(int motionNumber, int playType) {
  // Negative ids count as no pet, just as 0 does.
  petId_ = std::max(wantedPetId_, 0);
  if (!petId_) {
    parts_.clear();
    return puppet_.clear();
  }
  std::vector<PuppetUI::File> files;
  if (const int type = figureTypes.value(petId_); type > 0 && motionNumber > 0) {
    // Pet 50 has type 4, so motion 10 needs the motion file "4_10", the pet file "50" and the
    // rocket file "Rocket_10".
    const QString motion = QString("%1_%2").arg(type).arg(motionNumber);
    const auto resource = [this](const QString& part, const QString& name) {
      return PuppetUI::File{part, cdnUrl_ + PetFigure_Res_Path + name, SAVEDATA_PETFIGURE_RES_PATH + name};
    };
    files = {{.part = kMotion,
              .url = cdnUrl_ + PetFigure_MC_Path + motion,
              .stored = SAVEDATA_PETFIGURE_MC_PATH + motion,
              .isFresh = true,
              .needs = kBody},
             resource(kPet, QString::number(petId_))};
    if (motionNumber == MOTION_NUMBER_RISK_GOOUT || motionNumber == MOTION_NUMBER_RISK_GOBACK)
      files.push_back(resource(kRocket, "Rocket_" + QString::number(motionNumber)));
  }
  puppet_.load(motionNumber, playType, files);
}

void Main::dealShowFigure() {
  if (!puppet_.isLoaded()) return;
  puppet_.removeAll();
  parts_.clear();
  const auto motion = puppet_.clip(kMotion, kBody);
  // The body is used without a test, being the clip that the motion file was listed as needing.
  // The rocket and the single parts may be absent and are tested.
  puppet_.add(*motion);
  const auto rocket = puppet_.clip(kRocket, kRocketClip);
  if (const auto slot = motion->child(kRocketClip); slot && rocket) slot->add(*rocket);
  for (const QString& name : kParts) {
    const auto part = puppet_.clip(kPet, name);
    const auto slot = motion->child(name);
    // A part without a slot in this motion, or a slot without a part for this pet, is passed over,
    // so parts_ holds just what was placed.
    if (!part || !slot) continue;
    slot->add(*part);
    parts_.push_back(part);
  }
  dye(colorOf(colorId_));
  puppet_.act(motion, rocket);  // last, since it may report the end
}

void Main::changeChoseColor(int colorId) {
  // An unknown id leaves the present dye alone. The choice is not stored, so the next assembly
  // dyes by colorId_ again.
  if (const auto color = colorOf(colorId)) dye(color);
}

void Main::dye(std::optional<QRgb> color) {
  for (const auto& part : parts_) PuppetUI::dye(*part, color);
}

}  // namespace mirbkillgamepetfigure
