/*
 * Takes the count of activities and the VIP state from a data set, and clears the stored pictures.
 */
#include "text/util/KillActivitiesConstant.h"

#include "common/SaveData.h"
#include "text/util/DataRow.h"

void KillActivitiesConstant::setFrom(const QVariantList& dataSet) {
  // Each column is searched by itself, so the two values may come from different rows.
  const auto first = [&dataSet](const char* column) {
    for (const QVariant& row : dataSet)
      if (const DataNumber number = numberOf(row.toMap(), column)) return number;
    return DataNumber();
  };
  ACTIVITIES_COUNT = first("activitiesCount").value_or(ACTIVITIES_COUNT);
  // Without a number this becomes false, whereas the count above keeps its value.
  isVipSale = first("vipActivityState") == 1;
}

void KillActivitiesConstant::clearLocalActivitiesInfo() {
  for (const char* kind : {"Btn", "Show"}) {
    for (int number = 1; number <= 4; ++number) {  // whatever the present number
      SaveData::clearKillGameResource(QString("MirbActivities/Activities%1Pic%2.png").arg(kind).arg(number));
    }
  }
}
