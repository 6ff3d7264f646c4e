#pragma once
// What is known of the activities before their page opens: how many there are, the version of their pictures,
// and whether VIP days are on sale. The data sync keeps it up to date.
#include <QVariant>

struct KillActivitiesConstant {
  static inline int ACTIVITIES_VERSION = 1;
  static inline int ACTIVITIES_COUNT = 4;  // up to kMost
  static constexpr int kMost = 30;
  static inline bool isVipSale = false;  // VIP days cost half

  // Takes both from the rows of a data set. Without a number of activities, the present one stays.
  static void setFrom(const QVariantList& dataSet);
  static void clearLocalActivitiesInfo();  // forgets the stored pictures
};
