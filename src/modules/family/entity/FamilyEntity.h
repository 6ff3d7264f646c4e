#pragma once
// The player's clan and his place in it. The engine owns the one record and ends with the sign-in. What
// belongs to the player himself stands in his own record, `::PublicCommonEntity::myUserEntity`.
#include "platform/core/Event.h"

namespace family {

struct FamilyFacts {
  int familyId = 0;  // 0 for no clan
  QString familyName, familyNickName;
  int familyPosition = 1;  // Constant::FAMILY_POSITION_...
  int familyGrade = 0, familyMaxMemberCount = 0, familyRecruitLevel = 0;
  QString familyNotice;
  int location = 0;  // where the server has put the player: Constant::FAMILY_LOCATIN_...
  int charm = 0;
  int applyCount = 0;  // who would like to join

  bool isLeading() const { return familyPosition == 2 || familyPosition == 3; }
};

struct FamilyEntity : Notifier, FamilyFacts {
  // Raised by whoever has changed something here. Whoever shows it listens.
  static constexpr QLatin1String kChangeEvent{"FamilyChangeEvent"};

  void clear() {  // the player is in no clan
    static_cast<FamilyFacts&>(*this) = {};
    raise(kChangeEvent);
  }
};

}  // namespace family
