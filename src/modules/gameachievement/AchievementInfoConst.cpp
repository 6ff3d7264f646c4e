/*
 * Keeps the achievement tables in memory, one for each data set name. A table is built from the
 * carried rows when it is first asked for, and updateInfo later replaces it as a whole.
 */
#include "gameachievement/AchievementInfoConst.h"

#include <cmath>

#include "rules/util/DataRow.h"

namespace gameachievement {

namespace {

// Returns a reference into the static map, which is how updateInfo can assign a new table in
// place.
QList<Achievement>& table(const QString& dataSet) {
  static QMap<QString, QList<Achievement>> tables;
  const auto found = tables.find(dataSet);
  return found == tables.end() ? *tables.insert(dataSet, rowsOf<Achievement>(carriedRows(dataSet))) : *found;
}

}  // namespace

Achievement Achievement::of(const QVariantMap& row) {
  const auto number = [&row](const char* column) { return numberOf(row, column).value_or(0); };
  return {.id = number("id"),
          .name = row["name"].toString(),
          .note = row["note"].toString(),
          .type = row["type"].toString(),
          .needcount = number("needcount"),
          .chengbase = number("chengbase"),
          .chubase = number("chubase")};
}

// With chengbase 1 and chubase 60 a count of 90 shows as 1. A zero chubase gives 0 instead of a
// division by zero.
qint64 Achievement::shown(int count) const {
  return chubase == 0 ? 0 : qint64(std::floor(double(count) * chengbase / chubase));
}

const QList<Achievement>& AchievementInfoConst::of(const QString& dataSet) { return table(dataSet); }

void AchievementInfoConst::updateInfo(const QString& dataSet, const QVariantList& rows) {
  table(dataSet) = rowsOf<Achievement>(rows);
}

}  // namespace gameachievement
