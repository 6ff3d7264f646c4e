#pragma once
// What is known of the activities page before it opens: how many activities there are, and the version of
// their pictures. The data sync keeps both up to date.
#include <QVariant>

struct KillActivitiesConstant {
  static inline int ACTIVITIES_VERSION = 1;
  static inline int ACTIVITIES_COUNT = 4;

  // Takes the number from the first row of a data set. Without one, the present number stays.
  static void setCountFrom(const QVariantList& dataSet);
  static void clearLocalActivitiesInfo();  // forgets the stored pictures
};
