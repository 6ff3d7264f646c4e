/*
 * Fills the bubble table from carried rows at first use, shares it by reference and searches it by
 * number.
 */
#include "rules/util/KillPopConstant.h"

QList<PopInfo>& KillPopConstant::POP_CONST_ARY() {
  static auto bubbles = rowsOf<PopInfo>(carriedRows("popInfo"));
  return bubbles;
}

PopInfo PopInfo::of(const QVariantMap& row) {
  return {.id = numberOf(row, "id"),
          .number = numberOf(row, "number"),
          .initcolor = numberOf(row, "initcolor"),
          .fontcolor = numberOf(row, "fontcolor")};
}

std::optional<PopInfo> KillPopConstant::getObjectByPopId(int number) {
  std::optional<PopInfo> last;
  // as_const keeps the loop from detaching the shared list.
  for (const PopInfo& pop : std::as_const(POP_CONST_ARY())) {
    if (pop.number == number) last = pop;
  }
  return last;
}
