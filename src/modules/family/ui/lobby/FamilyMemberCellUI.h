#pragma once
#include "family/ui/lobby/MemberStateUI.h"

namespace family {

// A member in the list of all: who and where he is, and what he has given to the clan.
class FamilyMemberCellUI : public Sprite {
 public:
  FamilyMemberCellUI();
  void show(const FamilyMember& member);
  static QString key(const FamilyMember& member) { return member.uid; }
  void lookPressed(bool pressed) override;

 private:
  QString ground_ = QStringLiteral("MemberCellNormalBG");  // the leader and the elders stand out
  Picture background_, moneyIcon_{"family", "XiaoJinDouIconPic"}, silverIcon_{"family", "XiaoYinBiIconPic"};
  LineUI nickname_, position_, address_, money_, silver_;
  MemberStateUI state_;
};

}  // namespace family
