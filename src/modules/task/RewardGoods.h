#pragma once
// What the goods codes of quests mean. A list is parted by ":", a code by "_"; "" and "0" are empty lists.
#include "task/ItaskItemEntity.h"

namespace task {

struct RewardGoods {
  static QStringList listOf(const QString& codes);

  static BoxedGood clothing(const QString& code);
  static BoxedGood prop(const QString& code);
  // What was drawn of the quest's random goods. Its kinds are numbered apart from those of props.
  static BoxedGood drawn(const QString& randomindex, const QString& randomgoods);
  static bool isDrawn(const QString& randomindex);

  static std::vector<BoxedGood> promised(const ItaskItemEntity& quest);  // before anything is drawn
  static std::vector<BoxedGood> received(const ItaskItemEntity& quest, const QString& randomindex);
};

}  // namespace task
