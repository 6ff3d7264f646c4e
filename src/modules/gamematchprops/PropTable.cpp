#include "gamematchprops/PropTable.h"

#include "rules/util/DataRow.h"

namespace gamematchprops {

static QList<Prop>& table() {
  static QList<Prop> props = {
      {"6", "soaring wings",
       "Update pk race scores next time, ignoring the lv cap restrictions, only the current lv 1-10 to use.",
       "2", "100", "0"},
      {"7", "anti-aging pill",
       "It won't deduct recession value in weekend clearing.Only for the current rank 1 to 10.", "3", "30",
       "0"}};
  return props;
}

Prop Prop::of(const QVariantMap& row) {
  const auto text = [&row](const char* column) { return row[column].toString(); };
  return {text("id"), text("name"), text("note"), text("type"), text("goldPrice"), text("sliverPrice")};
}

const QList<Prop>& PropTable::props() { return table(); }

void PropTable::updateInfo(const QString&, const QVariantList& rows) { table() = rowsOf<Prop>(rows); }

}  // namespace gamematchprops
