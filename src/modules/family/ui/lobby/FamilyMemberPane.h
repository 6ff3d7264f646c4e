#pragma once
#include "family/entity/FamilyEntity.h"
#include "family/socketdata/XMLOption.h"
#include "family/ui/lobby/FamilyMemberCellUI.h"
#include "family/ui/lobby/FamilyMemberDetailInfoUI.h"
#include "widgets/PagedGrid.h"

namespace family {

// All members of the player's clan, those online first, with a card for each on which the leader and the
// elders decide what becomes of him. It asks the web server itself, and raises UpdateUserPositionEvent and
// UpdateFamilyInfoEvent so that the other servers learn of it too.
class FamilyMemberPane : public DialogUI {
 public:
  explicit FamilyMemberPane(const FamilyEntity& family);
  void clickFamilyMemberList();  // asks for all members anew

 private:
  void showAllMemberList(const XmlNode& answer);
  void showOnline();
  void showCard(const FamilyMember& member);
  void adjust(const PositionAdjustmentEvent& wish);
  void updateFamilyMemberPosition(const QString& uid, bool isUp);
  void updatePosition(const QString& uid, int position);
  void fireFamilyMember(const QString& uid);
  void fireMember(const QString& uid);
  FamilyMember* find(const QString& uid);

  const FamilyEntity& family_;
  int shownFamily_ = 0;       // whose members these are
  int currentPosition_ = -1;  // the player's own, once it is known
  QString targetUid_;         // of the card
  int targetPosition_ = 0;

  DigitsUI total_{"family", "FamilyTabNum"};
  LineUI onlineCount_;
  FenYeUI pager_{"family"};
  PagedGrid<FamilyMemberCellUI> members_;
  FamilyMemberDetailInfoUI card_;
  XMLOption web_{this};
};

}  // namespace family
