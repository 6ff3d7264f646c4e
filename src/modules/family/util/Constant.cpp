#include "family/util/Constant.h"

#include <QStringList>

namespace family {

namespace {

struct Grade {
  int money, silver;
};
constexpr std::array<Grade, Constant::Family_Grade_Max> kGrades{{{200, 30000},
                                                                 {0, 50000},
                                                                 {0, 70000},
                                                                 {0, 90000},
                                                                 {0, 110000},
                                                                 {0, 130000},
                                                                 {100, 150000},
                                                                 {200, 180000},
                                                                 {300, 210000},
                                                                 {400, 240000},
                                                                 {500, 270000},
                                                                 {600, 300000},
                                                                 {700, 350000},
                                                                 {800, 400000},
                                                                 {900, 450000},
                                                                 {1000, 500000}}};
bool isGrade(int grade) { return grade >= 1 && grade <= Constant::Family_Grade_Max; }

}  // namespace

QString Constant::getPosition(int position) {
  return QStringList{"", "Member", "Elder", "Leader"}.value(position);
}

QString Constant::getRecruitNameByLevel(int level) {
  return QStringList{"Normal Recruitment", "Senior Recruitment", "Super Recruitment"}.value(level);
}

QString Constant::getUserAddressInfo(const QString& userInfo) {
  if (userInfo.isEmpty()) return {};
  const QStringList fields = userInfo.split('_');
  const QString district = fields.value(1), room = fields.value(2);
  return (district.isEmpty() || district == "null" ? QString() : district + " District ") +
         (room.toInt() > 0 ? "Room " + room : "Hall");
}

int Constant::getUpgradeFamilyMaxMemberCount(int grade) { return isGrade(grade) ? 40 + 10 * grade : 0; }
int Constant::getUpgradeFamilyMaxMemberCountCostMoney(int grade) {
  return isGrade(grade) ? kGrades[grade - 1].money : 0;
}
int Constant::getUpgradeFamilyMaxMemberCountCostSilver(int grade) {
  return isGrade(grade) ? kGrades[grade - 1].silver : 0;
}

}  // namespace family
