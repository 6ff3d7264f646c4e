#pragma once
// Where the 18 seats' figures stand on the table. The table scene stores it when it lays out its seats.
#include <QList>

struct PublicCommonUtility {
  static inline QList<int> renWuLocalXArr, renWuLocalYArr;  // by chair

  // 0 for no chair, and before the seats are laid out
  static int getRenWuLocalXByChairId(int chairId) { return renWuLocalXArr.value(chairId); }
  static int getRenWuLocalYByChairId(int chairId) { return renWuLocalYArr.value(chairId); }
};
