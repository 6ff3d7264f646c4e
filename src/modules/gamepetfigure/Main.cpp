/*
 * Loads the files for a pet's motion and joins them into one moving puppet. initRenWuPane() comes
 * first with the callbacks, setPetInfo() then names the pet, and playActionByMotionNumber() turns
 * that into a list of files. Once they are loaded, dealShowFigure() hangs the pet's parts into the
 * slots of the motion. The parts are also kept in parts_, so a new colour needs no new load.
 */
#include "gamepetfigure/Main.h"

#include "rules/util/DataRow.h"
#include "rules/util/DataSetReceiver.h"
#include "rules/util/PetColors.h"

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

// Which motions a pet moves by. Eggs do not move.
QHash<int, int> typesIn(const QVariantList& pets) {
  QHash<int, int> types;
  for (const QVariant& entry : pets) {
    const QVariantMap pet = entry.toMap();
    const int id = numberOf(pet, "id").value_or(0);
    // The first row with a figuretype wins where an id is repeated. A pet without one stays out of
    // the table and reads as type 0 later.
    if (const DataNumber type = numberOf(pet, "figuretype"); type && !types.contains(id)) types[id] = *type;
  }
  return types;
}
// Filled at first use from the carried rows; updateInfo() replaces the whole table, so pets
// missing from the new rows lose their type.
QHash<int, int>& figureTypes() {
  static auto types = typesIn(carriedRows("petInfo"));
  return types;
}

struct PetInfo : DataSetReceiver {
  void updateInfo(const QString&, const QVariantList& rows) override { figureTypes() = typesIn(rows); }
};
const EntryClass<Main, PetInfo> kEntry("com.vzk.application.mirbkillgamepetfigure.Main");

}  // namespace

void Main::initRenWuPane(const FigureCallbacks& callbacks) {
  // A second call changes nothing: the first callbacks stay.
  if (has(puppet_)) return;
  puppet_.callbacks = callbacks;
  add(puppet_);
}

void Main::setPetInfo(const QString& cdnUrl, int petId, int colorId) {
  cdnUrl_ = cdnUrl;
  wantedPetId_ = petId;
  colorId_ = colorId;
}

void Main::playActionByMotionNumber(int motionNumber, int playType) {
  // Negative ids count as no pet. petId_ changes only here, so getPetId() does not yet tell of a
  // pet that setPetInfo() has named since.
  petId_ = std::max(wantedPetId_, 0);
  if (!petId_) return clear();
  std::vector<PuppetUI::File> files;
  // Without a known type or a motion above 0 the list stays empty, and load() is called with no
  // files.
  if (const int type = figureTypes().value(petId_); type > 0 && motionNumber > 0) {
    // Type 3 with motion 10 gives "3_10", and motion 10 also adds "Rocket_10" below.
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

void Main::clear() {
  parts_.clear();
  puppet_.clear();
}

void Main::dealShowFigure() {
  if (!puppet_.isLoaded()) return;
  puppet_.removeAll();
  parts_.clear();
  const auto motion = puppet_.clip(kMotion, kBody);
  puppet_.add(*motion);
  const auto rocket = puppet_.clip(kRocket, kRocketClip);
  if (const auto slot = motion->child(kRocketClip); slot && rocket) slot->add(*rocket);
  for (const QString& name : kParts) {
    const auto part = puppet_.clip(kPet, name);
    const auto slot = motion->child(name);
    // A part is hung only where the pet has the clip and the motion has a slot of the same name.
    if (!part || !slot) continue;
    slot->add(*part);
    parts_.push_back(part);
  }
  // An unknown colour is passed on as none here, while changeChoseColor() ignores it and leaves
  // the parts as they are.
  dye(PetColors::rgb(colorId_));
  puppet_.act(motion, rocket);  // last, since it may report the end
}

void Main::changeChoseColor(int colorId) {
  if (const auto color = PetColors::rgb(colorId)) dye(color);
}

void Main::dye(std::optional<QRgb> color) {
  for (const auto& part : parts_) PuppetUI::dye(*part, color);
}

}  // namespace mirbkillgamepetfigure
