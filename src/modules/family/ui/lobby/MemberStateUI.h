#pragma once
#include "family/ui/lobby/FamilyMember.h"
#include "platform/view/Picture.h"
#include "widgets/LineUI.h"

namespace family {

// Whether a member is online, or how many hours he has been gone.
class MemberStateUI : public Sprite {
 public:
  MemberStateUI();
  void show(const FamilyMember& member);

 private:
  Picture dot_, online_{"family", "MemberOnline"};
  LineUI time_;
};

}  // namespace family
