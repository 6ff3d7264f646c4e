/*
 * Holds the lobby and the dialogs of the clans and joins them to the engine. What the dialogs
 * raise is mostly relayed upwards; opening the ranking, the notice board and the member list is
 * settled here. Dialogs are members that get added and removed, so they keep their state while off
 * the screen, and the methods here refresh what must not be stale.
 */
#include "family/ui/lobby/FamilyPopPane.h"

#include "rules/entity/UserEntity.h"

namespace family {

FamilyPopPane::FamilyPopPane(FamilyEntity& family)
    : myInfoUI(family), family_(family), familyMemberPane_(family) {
  setTakesTouches(false);
  // Closing the bank is handled here and also relayed below, so the owner hears of it too.
  familyBankUI.listen("CloseFamilyBankEvent", this, &FamilyPopPane::removeBankUIFun);
  relay(diQiuUI, {"ClickPresidentRoomBtnEvent", "ClickMemberRestRoomBtnEvent", "ClickFamilyBankBtnEvent",
                  "ClickUserLeaveFamilyEvent"});
  relay(familyListDiaUI,
        {"ClickTabIconEvent", "ClickDetailBtnFunEvent", "ClickFamilyFoundEvent", "FamilyApplyRequestEvent"});
  relay(examineFamilyDiaUI_, {"QuickCreateFamilyEvent", "ClickJieChuBtnFun"});
  relay(familyBankUI, {"DonationEvent", "CloseFamilyBankEvent"});
  relay(familyMemberPane_, {"UpdateUserPositionEvent", "UpdateFamilyInfoEvent"});

  diQiuUI.listen("ClickPaiHangEvent", this, &FamilyPopPane::initLobbyShowAllFamilyCell);
  diQiuUI.listen("ClickGaoShiBtnEvent", this, &FamilyPopPane::showFamilyNoticeDiaUI);
  diQiuUI.listen("ClickFamilyMemberBtnEvent", this, [this] {
    add(familyMemberPane_);
    familyMemberPane_.clickFamilyMemberList();
  });
  // The clan's data changes for many reasons; the notice board goes away just when the notice
  // differs from the one it shows.
  family_.listen(FamilyEntity::kChangeEvent, this, [this] {
    if (family_.familyNotice != shownNotice_) removeFamilyNoticeDiaUI();
  });
}

void FamilyPopPane::initShowAllFamilyCell() { openList(FamilyListDiaUI::ZhaoMu); }
void FamilyPopPane::initLobbyShowAllFamilyCell() { openList(FamilyListDiaUI::PaiHang); }

void FamilyPopPane::openList(FamilyListDiaUI::Tab tab) {
  add(familyListDiaUI);
  familyListDiaUI.open(tab, family_.location);
}

void FamilyPopPane::showCreatingMemberList(const CreatingFamily& clan) {
  remove(examineFamilyDiaUI_);  // and with it a question whose price no longer holds
  const bool isCreateUser = clan.leadernickname == PublicCommonEntity::myUserEntity->nickname;
  examineFamilyDiaUI_.showCreatingMemberList(clan, isCreateUser);
  add(examineFamilyDiaUI_);
}

void FamilyPopPane::showFamilyBank(const BankInfo& bank) {
  // A renewed balance must not wipe what the player is typing, so the donation is cleared on a
  // fresh opening alone. The check has to come before add(), after which the bank counts as open.
  if (!isFamilyBankOpen()) familyBankUI.clearDonation();
  familyBankUI.showBankInfo(bank);
  add(familyBankUI);
}

void FamilyPopPane::showFamilyNoticeDiaUI() {
  shownNotice_ = family_.familyNotice;
  familyNoticeDiaUI_.setContentText(shownNotice_);
  add(familyNoticeDiaUI_);
}

}  // namespace family
