// The catalogues that every client keeps. It tells the versions that it has and gets those that are newer
// here.
#include "server/Answers.h"
#include "server/Rows.h"

namespace {

// Both names are kept because one does not always follow from the other: rwBodyAcssInfoVersion
// asks for rwBodyAcssEffectInfo.
struct DataSet {
  const char* asked;   // names the client's version
  const char* answer;  // names the rows, and their file unless they are numbers
  QList<int> numbers;
};

// The reply lists the sets in this order.
const DataSet kDataSets[] = {
    {"yiBanAchievementInfoVersion", "yiBanAchievementInfo", {}},
    {"sheJiaoAchievementInfoVersion", "sheJiaoAchievementInfo", {}},
    {"zhiYeAchievementInfoVersion", "zhiYeAchievementInfo", {}},
    {"chongWuAchievementInfoVersion", "chongWuAchievementInfo", {}},
    {"petInfoVersion", "petInfo", {}},
    {"jingSaiAchievementInfoVersion", "jingSaiAchievementInfo", {}},
    {"matchpropInfoVersion", "matchpropInfo", {}},
    {"expressionInfoVersion", "expressionInfo", {}},
    {"giftInfoVersion", "giftInfo", {}},
    {"popInfoVersion", "popInfo", {}},
    {"activitiesInfoVersion", "activitiesInfo", {}},
    // Item numbers with a rule of their own in the drawing of figures.
    {"rwHeadEffectInfoVersion", "rwHeadEffectInfo", {1, 2, 3, 4, 5}},
    {"rwEyeEffectInfoVersion", "rwEyeEffectInfo", {1, 2}},
    {"rwFaceEffectInfoVersion", "rwFaceEffectInfo", {1}},
    {"rwBodyEffectInfoVersion", "rwBodyEffectInfo", {1, 2, 3}},
    {"rwBodyAcssInfoVersion", "rwBodyAcssEffectInfo", {1, 39, 52, 53, 57, 58, 66, 93, 113}},
    {"rwFaceAcssNoHairInfoVersion", "rwFaceAcssNoHairInfo", {90}},
    {"rwHairAcssNoHairInfoVersion", "rwHairAcssNoHairInfo", {90}},
    {"rwHairAcssNormalInfoVersion", "rwHairAcssNormalInfo", {91}},
};

QString rowsOf(const World& world, const DataSet& set) {
  QString text;
  // Compared as strings, since == on two char pointers would compare addresses. This set comes
  // from the world's settings and not from rows, so a world can change it by itself.
  if (QLatin1String(set.answer) == QLatin1String("activitiesInfo")) {
    return element("i", elements({{"activitiesCount", world.setting("activities")}})) +
           elements({{"vipActivityState", world.setting("vipSale")}});
  }
  for (const int number : set.numbers) text += elements({{"i", number}});
  const Rows& rows = Rows::of(set.answer);
  for (const QStringList& row : rows.rows) {
    QString fields;
    for (qsizetype column = 0; column < row.size(); ++column) {
      // Values are escaped because they may hold characters that mean something in markup. Column
      // names become tags as they are, and a row must not have more fields than there are columns.
      fields += element(rows.columns[column], escaped(row[column]));
    }
    text += element("i", fields);
  }
  return text;
}

WebAnswer newData(World& world, const WebRequest& request) {
  const QString version = world.setting("dataVersion");
  QString sets;
  for (const DataSet& set : kDataSets) {
    // All sets share the world's one version. If that is 7, a client with 7 gets nothing for the
    // set, and one with 6 gets the whole set, not just the changes. A version that is empty or no
    // number counts as 0, so a new client gets everything once the world's version is above 0.
    if (request[set.asked].toInt() >= version.toInt()) continue;
    sets += element(set.answer, elements({{"maxVersion", version}}) + rowsOf(world, set));
  }
  return element("root", sets);
}

const WebAnswers kAnswers{{"/web/GetMirbKillTextMobileUpdateDataInfo.do", newData}};

}  // namespace
