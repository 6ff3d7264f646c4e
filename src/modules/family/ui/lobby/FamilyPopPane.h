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

  // The clan list. Each page that it asks for ends in one of the three calls that follow, unless it has asked
  // for another one since.
  void initShowAllFamilyCell();       // opens it on the clans that recruit
  void initLobbyShowAllFamilyCell();  // on the ranking
  void showAllFamilyCell(const FamilyList& list) { familyListDiaUI_.showAllFamilyCell(list); }
  void showAllFamilyRankCell(const FamilyList& list) { familyListDiaUI_.showAllFamilyRankCell(list); }
  void familyListFailed() { familyListDiaUI_.showFailure(); }
  void showFamilyCellDetailInfo(const FamilyDetail& clan) { familyListDiaUI_.showFamilyCellDetailInfo(clan); }
  bool getFamilyListDiaUIIsOpenFlag() const { return has(familyListDiaUI_); }
  void removeFamilyListDiaUI() { remove(familyListDiaUI_); }

  // A clan that still looks for founders
  void showCreatingMemberList(const CreatingFamily& clan);
  void removeExamineFamilyDiaUI() { remove(examineFamilyDiaUI_); }

  void showFamilyBank(const BankInfo& bank);  // also again, while the player may be typing there
  void clearDonation() { familyBankUI_.clearDonation(); }
  void removeBankUIFun() { remove(familyBankUI_); }
  bool isFamilyBankOpen() const { return has(familyBankUI_); }

  DiQiuUI diQiuUI;
  MyInfoUI myInfoUI;

 private:
  void openList(FamilyListDiaUI::Tab tab);
  void showFamilyNoticeDiaUI();

  FamilyEntity& family_;
  QString shownNotice_;
  FamilyListDiaUI familyListDiaUI_;
  ExamineFamilyDiaUI examineFamilyDiaUI_;
  FamilyBankUI familyBankUI_;
  FamilyMemberPane familyMemberPane_;
  NoticeBoardDiaUI familyNoticeDiaUI_;
};

}  // namespace family
