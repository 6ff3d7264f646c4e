/*
 * Keeps one shared list of props, filled from the carried "matchpropInfo" rows on first use and
 * replaced whole by updateInfo(), so a reference from props() then shows the new rows.
 */
#include "gamematchprops/PropTable.h"

#include "rules/util/DataRow.h"

namespace gamematchprops {

static QList<Prop>& table() {
  static auto props = rowsOf<Prop>(carriedRows("matchpropInfo"));
  return props;
}

Prop Prop::of(const QVariantMap& row) {
  const auto text = [&row](const char* column) { return row[column].toString(); };
  return {text("id"), text("name"), text("note"), text("type"), text("goldPrice"), text("sliverPrice")};
}

const QList<Prop>& PropTable::props() { return table(); }

void PropTable::updateInfo(const QString&, const QVariantList& rows) { table() = rowsOf<Prop>(rows); }

}  // namespace gamematchprops
