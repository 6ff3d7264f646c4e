/*
 * Takes the activity count and the VIP sale flag from a data set, and can drop the stored activity
 * pictures.
 */
#include "rules/util/KillActivitiesConstant.h"

#include <algorithm>

#include "rules/SaveData.h"
#include "rules/util/DataRow.h"

void KillActivitiesConstant::setFrom(const QVariantList& dataSet) {
  // The two columns may stand in different rows, since each search starts again at the top.
  const auto first = [&dataSet](const char* column) {
    for (const QVariant& row : dataSet)
      if (const DataNumber number = numberOf(row.toMap(), column)) return number;
    return DataNumber();
  };
  // A count of 45 becomes 30, and -2 becomes 0.
  ACTIVITIES_COUNT = std::clamp(first("activitiesCount").value_or(ACTIVITIES_COUNT), 0, kMost);
  // Without a number here the sale ends, unlike the count, which stays.
  isVipSale = first("vipActivityState") == 1;
}

void KillActivitiesConstant::clearLocalActivitiesInfo() {
  for (const char* kind : {"Btn", "Show"}) {
    for (int number = 1; number <= kMost; ++number) {  // whatever the present number
      SaveData::clearKillGameResource(QString("MirbActivities/Activities%1Pic%2.png").arg(kind).arg(number));
    }
  }
}
