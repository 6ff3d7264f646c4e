#include "text/util/KillActivitiesConstant.h"

#include "common/SaveData.h"
#include "text/util/DataRow.h"

void KillActivitiesConstant::setCountFrom(const QVariantList& dataSet) {
  ACTIVITIES_COUNT = numberOf(dataSet.value(0).toMap(), "activitiesCount").value_or(ACTIVITIES_COUNT);
}

void KillActivitiesConstant::clearLocalActivitiesInfo() {
  for (const char* kind : {"Btn", "Show"}) {
    for (int number = 1; number <= 4; ++number) {  // whatever the present number
      SaveData::clearKillGameResource(QString("MirbActivities/Activities%1Pic%2.png").arg(kind).arg(number));
    }
  }
}
