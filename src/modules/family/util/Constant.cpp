/*
 * Turns numbers and location texts of the clans into words, and grades into figures from the terms
 * table. A number outside its range gives "" or 0.
 */
#include "family/util/Constant.h"

#include <QStringList>

#include "terms/Terms.h"

namespace family {

namespace {
// FAMILY_GRADES is indexed by the grade itself, so this check must come before each access.
bool isGrade(int grade) { return grade >= 1 && grade <= terms::Family_Grade_Max; }
}  // namespace

QString Constant::getPosition(int position) {
  return QStringList{"", "Member", "Elder", "Leader"}.value(position);
}

QString Constant::getRecruitNameByLevel(int level) {
  return QStringList{"Normal Recruitment", "Senior Recruitment", "Super Recruitment"}.value(level);
}

// "x_3_12" gives "3 District Room 12", and "x_null_0" gives "Hall". Missing fields count as empty.
QString Constant::getUserAddressInfo(const QString& userInfo) {
  if (userInfo.isEmpty()) return {};
  const QStringList fields = userInfo.split('_');
  const QString district = fields.value(1), room = fields.value(2);
  return (district.isEmpty() || district == "null" ? QString() : district + " District ") +
         (room.toInt() > 0 ? "Room " + room : "Hall");
}

int Constant::getUpgradeFamilyMaxMemberCount(int grade) {
  return isGrade(grade) ? terms::FAMILY_GRADES[grade].members : 0;
}
int Constant::getUpgradeFamilyMaxMemberCountCostMoney(int grade) {
  return isGrade(grade) ? terms::FAMILY_GRADES[grade].diamonds : 0;
}
int Constant::getUpgradeFamilyMaxMemberCountCostSilver(int grade) {
  return isGrade(grade) ? terms::FAMILY_GRADES[grade].gold : 0;
}

}  // namespace family
