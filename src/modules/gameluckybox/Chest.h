#pragma once
#include <vector>

#include "rules/util/Prize.h"

namespace gameluckybox {

enum DrawType { Common, Rare };  // any other number is none of them

// One prize and the kind of draw that brought it.
struct Award {
  Prize prize;
  int drawType = Common;
};

// A chest as the web server writes it: chests joined by "&", their fields by ":".
struct Chest {
  static std::vector<Chest> onOffer(const QString& awardInfo);
  static std::vector<Chest> bought(const QString& allAwardInfo);

  std::vector<Award> awards;
};

}  // namespace gameluckybox
