/*
 * Keeps the fixed facts about table types in one table, and the choices for setting up a room in
 * lists beside it. Lookups by type share one search, which falls back to a row with empty names
 * and a minimum of 6, so callers need not test for an unknown type. Role lists are handed out as
 * references into this constant data and stay valid.
 */
#include "rules/util/GameClientConst.h"

#include <numeric>

namespace {
struct TableType {
  const char* type;
  const char* name;
  // Differs from the name only where that ends in a version: "sylvan elf 4.0" is "sylvan elf"
  // here.
  const char* nameNotVersion;
  int startMinCount;
  GameClientConst::Roles roles;  // the rest are civilians
};
// clang-format off
constexpr TableType kTypes[] = {
    {"2.0",         "Classic Mode",       "Classic Mode",    6, {2, 2, 2, 2, 2, 1, 1, 1, 1, 1}},
    {"3.0",         "Justice VS Evil",    "Justice VS Evil", 6, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4}},
    {"4.0",         "sylvan elf 4.0",     "sylvan elf",      6, {}},
    {"5.0",         "CS",                 "CS",              8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 5, 6}},
    {"6.0",         "Will West",          "Will West",       8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 7, 8}},
    {"7.0",         "Lethal Angels 7.0",  "Lethal Angels",   6, {}},
    {"8.0",         "Armageddon",         "Armageddon",     10, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 5, 6, 7, 8, 9}},
    {"9.0",         "Sin City",           "Sin City",        8, {2, 2, 2, 2, 1, 1, 1, 1, 5, 6, 10, 11}},
    {"10.0",        "Power Rangers",      "Power Rangers",   8, {2, 2, 2, 2, 1, 1, 1, 1, 3, 4, 12, 13, 14}},
    {"Rest",        "resting area",       "resting area",    6, {}},
    {"UserDefined", "Custom Game",        "Custom Game",     6, {0, 2, 1}},
};
// clang-format on
constexpr TableType kUnknownType{"", "", "", 6, {}};

const TableType& find(const QString& type) {
  for (const TableType& row : kTypes) {
    // The whole text must match, so "2" does not find "2.0".
    if (type == QLatin1String(row.type)) return row;
  }
  return kUnknownType;
}

QList<int> countTo(int last) {
  // The last number is included: countTo(3) is 0, 1, 2, 3.
  QList<int> numbers(last + 1);
  std::iota(numbers.begin(), numbers.end(), 0);
  return numbers;
}
}  // namespace

// "All" has no row in kTypes, so its name comes out as ""; the other entries must be spelt as they
// are there.
const QStringList GameClientConst::GAMELOBBY_ROOMTYPE_ARR{"All", "2.0", "3.0", "5.0", "6.0", "8.0", "Rest"};
const QStringList GameClientConst::FANGZHU_CHOOSE_TABLE_TYPE_ARR{"2.0", "3.0", "5.0",
                                                                 "6.0", "8.0", "UserDefined"};
// 0 to 11, one for each of the twelve names in getBGNameById; a new background needs a change in
// both places.
const QList<int> GameClientConst::FANGZHU_CHOOSE_GAMEBG_ID_ARR = countTo(11);
const QList<int> GameClientConst::FANGZHU_CHOOSE_LOW_SCORE_ARR{0, 300, 4000};
// Ends with the constant itself, so a role with a higher number is not on offer.
const QList<int> GameClientConst::FANGZHU_CHOOSE_SHENFEN_ARR = countTo(KillGameConst::ShenFen_Type_JiangShi);

const GameClientConst::Roles& GameClientConst::getShenFenListByGameType(const QString& gameType) {
  return find(gameType).roles;
}

int GameClientConst::getGameStartMinCountByTableType(const QString& tableType) {
  return find(tableType).startMinCount;
}

QString GameClientConst::getTableNameByTableType(const QString& tableType) { return find(tableType).name; }
QString GameClientConst::getTableNameByTableTypeNotVersion(const QString& tableType) {
  return find(tableType).nameNotVersion;
}

QString GameClientConst::getBGNameById(int bgId) {
  static const QStringList names{"Spring Festival", "Town",         "Castle",       "Desert",
                                 "Western",         "Cemetery",     "Forest",       "Space Journey",
                                 "Pyramid Night",   "Soccer Field", "Love Of Life", "Burn The City\u00a0"};
  return names.value(bgId);
}
