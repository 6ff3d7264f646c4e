#include "gamepet/Entities.h"

#include <algorithm>
#include <cmath>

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
          .freezeEnd = Deadline(std::min(number("freezeRemainTime"), Constant::FREEZE_PET_CD))};
}

int UserLobbyInfoEntity::countOfSpecies(const QString& petid) const {
  for (const QString& entry : atlas.split(',', Qt::SkipEmptyParts))
    if (entry.section('_', 0, 0) == petid) return entry.section('_', 1, 1).toInt();
  return 0;
}

void UserLobbyInfoEntity::updateAtlas(int petid) {
  const QString id = QString::number(petid);
  QStringList entries = atlas.split(',', Qt::SkipEmptyParts);
  const auto known =
      std::ranges::find(entries, id, [](const QString& entry) { return entry.section('_', 0, 0); });
  const QString counted = id + '_' + QString::number(countOfSpecies(id) + 1);
  known == entries.end() ? void(entries << counted) : void(*known = counted);
  atlas = ',' + entries.join(',');
}

}  // namespace gamepet
