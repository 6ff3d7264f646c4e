#include "gamepet/Entities.h"

#include <algorithm>
#include <cmath>

namespace gamepet {

double growth(const QString& text) {
  const double grow = text.toDouble();
  return std::isfinite(grow) ? std::clamp(grow, 0.0, 1e6) : 0;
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
