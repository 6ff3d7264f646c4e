#include "rules/util/KillPopConstant.h"

QList<PopInfo> KillPopConstant::POP_CONST_ARY = {
    {41, 1, 61, 22}, {42, 2, 22, 66}, {43, 3, 62, 61}, {44, 4, 63, 61}, {45, 5, 64, 68},
    {46, 6, 65, 69}, {47, 7, 34, 18}, {48, 8, 22, 62}, {49, 9, 62, 61}, {535, 19, 0, 0},
};

PopInfo PopInfo::of(const QVariantMap& row) {
  return {.id = numberOf(row, "id"),
          .number = numberOf(row, "number"),
          .initcolor = numberOf(row, "initcolor"),
          .fontcolor = numberOf(row, "fontcolor")};
}

std::optional<PopInfo> KillPopConstant::getObjectByPopId(int number) {
  std::optional<PopInfo> last;
  for (const PopInfo& pop : std::as_const(POP_CONST_ARY)) {
    if (pop.number == number) last = pop;
  }
  return last;
}
