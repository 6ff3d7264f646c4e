/*
 * Turns the server's XML and texts into values for the pet lobby, with growth, counts and the
 * freeze time held within bounds.
 */
#include "gamepet/Entities.h"

#include <algorithm>
#include <cmath>

#include "terms/Terms.h"

namespace gamepet {

double readGrowth(const QString& text) {
  const double grow = text.toDouble();
  return std::isfinite(grow) ? std::clamp(grow, 0.0, 1e6) : 0;
}

UserPetInfoEntity readPet(const XmlNode& info) {
  const auto number = [&info](const char* name) { return info.text(name).toInt(); };
  return {.userpetid = number("userpetid"),
          .petid = number("petid"),
          .color = number("color"),
          .changecolor = number("changecolor"),
          .nickname = info.text("nickname"),
          .birthday = info.text("birthday"),
          .takeflag = info.text("takeflag") == "1",
          .forcetakeflag = info.text("forcetakeflag") == "1",
          .status = number("status"),
          .health = number("health"),
          .grow = readGrowth(info.text("grow")),
          .requirement = info.text("requirement"),
          .riskmapid = number("riskmapid"),
          .freezeEnd = Deadline(std::min(number("freezeRemainTime"), terms::FREEZE_PET_CD))};
}

QList<std::pair<int, int>> readCounts(const QString& text) {
  QList<std::pair<int, int>> counts;
  // 3_2,7 gives (3, 2) and (7, 0), since a missing count reads as 0.
  for (const QString& item : text.split(',', Qt::SkipEmptyParts))
    counts.append({item.section('_', 0, 0).toInt(), std::clamp(item.section('_', 1, 1).toInt(), 0, 999'999)});
  return counts;
}

}  // namespace gamepet
