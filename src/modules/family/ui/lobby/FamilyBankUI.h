#pragma once
#include "family/entity/Answers.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"

namespace family {

class FamilyBankRecruiterCellUI : public Sprite {
 public:
  FamilyBankRecruiterCellUI();
  void show(const DonateEntity& donator);

 private:
  Picture background_{"family", "RecruiterBGPic"};
  LineUI name_, date_, money_, silver_;
};

class FamilyBankReportCellUI : public Sprite {
 public:
  FamilyBankReportCellUI();
  void show(const ReportEntity& report);

 private:
  Picture background_{"family", "ReportBGPic"};
  LineUI place_, content_, date_;
};

// The clan's bank: what is in it, who gave it and what it was spent on, and where a member gives. Raises
// DonationEvent and "CloseFamilyBankEvent"; its owner takes it off the screen.
class FamilyBankUI : public DialogUI {
 public:
  FamilyBankUI();
  void showBankInfo(const BankInfo& bank);
  void clearDonation();  // what the player typed

 private:
  void close() override { raise("CloseFamilyBankEvent"); }
  enum Tab { Recruiters = 1, Reports };
  void showTab(int tab);

  LineUI money_, silver_;
  InputField moneyInput_, silverInput_;
  ThreeStatusWithNoteCommonBtnUI donationBtn_;
  TabsUI tabs_;
  Sprite recruiterUI_, reportUI_;
  FenYeUI recruiterPager_{"family"}, reportPager_{"family"};
  PagedGrid<FamilyBankRecruiterCellUI> recruiters_;
  PagedGrid<FamilyBankReportCellUI> reports_;
};

}  // namespace family
