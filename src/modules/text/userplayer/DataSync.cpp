/*
 * Asks the web server for newer versions of the tables in kDataSets and hands each changed set to
 * those who work with it. start() sends the stored version of each set, and read() goes through
 * the same list with the answer. A set the server sent is parsed, stored and handed over; one it
 * did not send is taken from the store, but only if this run has not handed over that version yet.
 * The versions are saved apart from the rows, so a set counts as up to date only while both are
 * there.
 */
#include "text/userplayer/DataSync.h"

#include "platform/core/ClassRegistry.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/DataSetReceiver.h"
#include "rules/util/KillActivitiesConstant.h"
#include "rules/util/KillExpressionConstant.h"
#include "rules/util/KillGiftConstant.h"
#include "rules/util/KillPopConstant.h"
#include "rules/util/PetInfoConstant.h"
#include "rules/util/ShareObjectUtils.h"

namespace {

const QString kAction = "/web/GetMirbKillTextMobileUpdateDataInfo.do";
const QString kAchievements = "com.vzk.application.mirbkillgameachievement.main.MainCDC";
const QString kMatchProps = "com.vzk.application.mirbkillgamematchprops.main.MainCDC";
const QString kPetFigures = "com.vzk.application.mirbkillgamepetfigure.Main";
const QString kFigures = "com.vzk.application.mirbkillrw.Main";
const QString kLayout = "dataVersionObjVersion";
constexpr int kLayoutVersion = 1;  // raise it when sets are stored in another way, and all are asked for anew
const char* const kAchievementColumns = "id name note type needcount titletype title chengbase chubase";

// The name is the root of the version tag, the storage key and the name the module is told.
// Renaming a set therefore loses its stored rows and makes the client ask for it from version 0.
struct DataSet {
  QString name;
  const char* columns;  // none: the rows are plain texts
  QString module;       // who gets it besides the table here, if anybody
  void (*updateTable)(const QVariantList& rows) = nullptr;

  QString version() const { return name + "Version"; }
  QString store() const { return name + "Ary"; }
  // One set is answered under another tag than it is asked for. Its version, its store and the
  // module go on using the plain name.
  QString answer() const { return name == "rwBodyAcssInfo" ? "rwBodyAcssEffectInfo" : name; }
};

// The row type is deduced from the table itself, so one template serves each table that can be
// assigned from rowsOf(). The old content is replaced, not merged.
template <auto table>
void replace(const QVariantList& rows) {
  table() = rowsOf<typename std::remove_reference_t<decltype(table())>::value_type>(rows);
}

const DataSet kDataSets[] = {
    {"yiBanAchievementInfo", kAchievementColumns, kAchievements},
    {"sheJiaoAchievementInfo", kAchievementColumns, kAchievements},
    {"zhiYeAchievementInfo", kAchievementColumns, kAchievements},
    {"chongWuAchievementInfo", kAchievementColumns, kAchievements},
    {"petInfo",
     "id name introduction type level number fatherid appearprobability showinshop strange pricetype price "
     "hatchcharm needtime starlevel takecharm upgrow figuretype",
     kPetFigures, replace<PetInfoConstant::PET_INFO_ARR>},
    {"jingSaiAchievementInfo", kAchievementColumns, kAchievements},
    {"matchpropInfo", "id name note type number count goldPrice sliverPrice", kMatchProps},
    {"expressionInfo", "id name type suitid pricetype price", "",
     replace<KillExpressionConstant::EXPRESSION_CONST_ARY>},
    {"giftInfo",
     "id name familyflag type number buyuseflag known charm effecttime pricetype price note lovevalue "
     "addgold "
     "discount",
     "", replace<KillGiftConstant::GIFT_CONST_ARY>},
    {"popInfo", "id initcolor fontcolor number", "", replace<KillPopConstant::POP_CONST_ARY>},
    {"activitiesInfo", "activitiesCount vipActivityState", "", KillActivitiesConstant::setFrom},
    {"rwHeadEffectInfo", "", kFigures},
    {"rwEyeEffectInfo", "", kFigures},
    {"rwFaceEffectInfo", "", kFigures},
    {"rwBodyEffectInfo", "", kFigures},
    {"rwBodyAcssInfo", "", kFigures},
    {"rwFaceAcssNoHairInfo", "", kFigures},
    {"rwHairAcssNoHairInfo", "", kFigures},
    {"rwHairAcssNormalInfo", "", kFigures},
};

// Versions stored under an older layout, or under none (read as -1, which is below 1), are dropped
// as a whole. Each set then has no version and is asked for with "0".
QVariantMap storedVersions() {
  const auto versions = ShareObjectUtils::getCurrentKillGameTextDataVersionObject();
  if (versions && versions->value(kLayout, -1).toInt() >= kLayoutVersion) return *versions;
  return {{kLayout, kLayoutVersion}};
}

// Empty fields are left out, as if they had not been sent.
QVariantList readRows(const XmlNode& element, const DataSet& set) {
  // Skipping empty parts turns "" into an empty list, which marks a set of plain texts below.
  // Otherwise it would hold one empty column name.
  const QStringList columns = QString(set.columns).split(' ', Qt::SkipEmptyParts);
  QVariantList rows;
  for (const XmlNode& node : element.children) {
    // With the column activitiesCount, a direct child activitiesCount holding 3 becomes a row of
    // its own with that single field.
    if (columns.contains(node.name) && node.value)
      rows += QVariantMap{{node.name, *node.value}};  // a value for the whole set
    if (node.name != "i" || node.isEmpty) continue;
    if (columns.isEmpty()) {
      rows += node.value.value_or("");
      continue;
    }
    QVariantMap row;
    for (const XmlNode& field : node.children)
      if (columns.contains(field.name) && field.value && !field.isEmpty) row[field.name] = *field.value;
    // Fields outside the columns are dropped, but the row is added even if none is left, so
    // readers must cope with missing fields.
    rows += row;
  }
  return rows;
}

}  // namespace

void DataSync::start(std::function<void()> done, std::function<void(const QString&)> failed) {
  const QVariantMap versions = storedVersions();
  XmlWriter xml;
  xml.open("ROOT").open("p");
  for (const DataSet& set : kDataSets) {
    // A version without its rows is worthless: if the rows are gone from the store, "0" is sent
    // although a version is known.
    const bool isStored = ShareObjectUtils::getCurrentKillGameTextDataInfoAry(set.store()).has_value();
    const QString version = isStored ? versions.value(set.version()).toString() : QString();
    xml.plain(set.version(), version.isEmpty() ? "0" : version);
  }
  request_.post(
      ApplicationConst::SERVER_URL + kAction, xml.take(),
      [=, this](const QByteArray& answer) {
        read(answer) ? done() : failed("Fail to load. Please contact.");
      },
      [=] { failed("Disconnected"); });
}

bool DataSync::read(const QByteArray& answer) {
  const auto root = XmlNode::read(answer);
  if (!root) return false;

  QVariantMap versions = storedVersions();
  for (const DataSet& set : kDataSets) {
    const XmlNode* element = root->child(set.answer());
    // An absent or childless element means that the server has nothing newer, so the stored rows
    // stay valid.
    const bool isNew = element && !element->children.empty();
    std::optional<QVariantList> rows;
    if (isNew) {
      rows = readRows(*element, set);
      // The version stands for the stored rows: without them, the server must send the set again.
      if (ShareObjectUtils::saveCurrentKillGameTextDataInfoAry(set.store(), *rows))
        versions[set.version()] = element->text("maxVersion");
    }
    const int version =
        CommonMethod::wholeNumber(isNew ? element->text("maxVersion") : versions[set.version()].toString());
    // Say version 7 is stored and nothing new came: the first sign-in finds 7 > 0 and hands over
    // the stored rows, the second finds 7 > 7 false and skips the set.
    if (version > handedOver_[set.name] && !isNew)
      rows = ShareObjectUtils::getCurrentKillGameTextDataInfoAry(set.store());
    if (!rows) continue;

    if (set.updateTable) set.updateTable(*rows);
    if (auto module = ClassRegistry::classWide<DataSetReceiver>(set.module))
      module->updateInfo(set.name, *rows);
    handedOver_[set.name] = version;
    if (set.name == "activitiesInfo") {
      KillActivitiesConstant::ACTIVITIES_VERSION = version;
      // Only a set that has just arrived clears the local activities info; rows read back from the
      // store leave it alone.
      if (isNew) KillActivitiesConstant::clearLocalActivitiesInfo();
    }
  }
  // Saved after the rows. If the application ends in between, the old versions remain and the sets
  // are merely sent again.
  ShareObjectUtils::saveCurrentKillGameTextDataVersionObject(versions);
  return true;
}
