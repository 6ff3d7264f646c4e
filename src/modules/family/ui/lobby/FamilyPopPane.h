#pragma once
#include "family/entity/FamilyEntity.h"
#include "family/ui/lobby/DiQiuUI.h"
#include "family/ui/lobby/ExamineFamilyDiaUI.h"
#include "family/ui/lobby/FamilyBankUI.h"
#include "family/ui/lobby/FamilyListDiaUI.h"
#include "family/ui/lobby/FamilyMemberPane.h"
#include "family/ui/lobby/MyInfoUI.h"
#include "family/ui/lobby/NoticeBoardDiaUI.h"

namespace family {

// All that stands above the ground of the clans and above their rooms: the clan's lobby and every dialog. The
// engine shows here what the servers say. It hears what the player wants: ClickTabIconEvent,
// ClickDetailBtnFunEvent, ClickFamilyFoundEvent, FamilyApplyRequestEvent, QuickCreateFamilyEvent,
// "ClickJieChuBtnFun", DonationEvent, "CloseFamilyBankEvent", UpdateUserPositionEvent, UpdateFamilyInfoEvent,
// and from the lobby "ClickPresidentRoomBtnEvent", "ClickMemberRestRoomBtnEvent", "ClickFamilyBankBtnEvent"
// and "ClickUserLeaveFamilyEvent".
class FamilyPopPane : public Sprite {
 public:
  explicit FamilyPopPane(FamilyEntity& family);

  // A clan's lobby, below every dialog: the server may place the player there when one is open
  void showDiQiu() { addAt(diQiuUI, 0); }
  void removeDiQiu() { remove(diQiuUI); }
  void showMyInfo() { addAt(myInfoUI, 0); }  // which comes out of the room where it was
  void removeMyInfo() { remove(myInfoUI); }
  void removeFamilyNoticeDiaUI() { remove(familyNoticeDiaUI_); }
  void removeFamilyMemberPane() { remove(familyMemberPane_); }

  void initShowAllFamilyCell();       // opens the clan list on the clans that recruit
  void initLobbyShowAllFamilyCell();  // on the ranking
  void removeFamilyListDiaUI() { remove(familyListDiaUI); }

  // A clan that still looks for founders
  void showCreatingMemberList(const CreatingFamily& clan);
  void removeExamineFamilyDiaUI() { remove(examineFamilyDiaUI_); }

  void showFamilyBank(const BankInfo& bank);  // also again, while the player may be typing there
  void removeBankUIFun() { remove(familyBankUI); }
  bool isFamilyBankOpen() const { return has(familyBankUI); }

  DiQiuUI diQiuUI;
  MyInfoUI myInfoUI;
  FamilyListDiaUI familyListDiaUI;
  FamilyBankUI familyBankUI;

 private:
  void openList(FamilyListDiaUI::Tab tab);
  void showFamilyNoticeDiaUI();

  FamilyEntity& family_;
  QString shownNotice_;
  ExamineFamilyDiaUI examineFamilyDiaUI_;
  FamilyMemberPane familyMemberPane_;
  NoticeBoardDiaUI familyNoticeDiaUI_;
};

}  // namespace family
