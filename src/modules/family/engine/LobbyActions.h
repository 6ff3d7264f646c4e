#pragma once
// What a player does in the clans' screens outside the rooms: he looks for a clan, founds, joins or leaves
// one, and gives to its bank. The engine owns it.
#include "family/Events.h"
#include "family/socketdata/XMLOption.h"

namespace family {

class FamilyEngine;

class LobbyActions : public Notifier {
 public:
  explicit LobbyActions(FamilyEngine& engine);
  void openBank();

 private:
  void clickTabIconEvent(const ClickTabIconEvent& page);
  void clickDetailBtnFunEvent(const ClickDetailBtnFunEvent& choice);
  void clickFamilyFoundEvent(const ClickFamilyFoundEvent& clan);
  void quickCreateFamilyEvent(const QuickCreateFamilyEvent& price);
  void familyApplyRequestEvent(const FamilyApplyRequestEvent& application);
  void clickJieChuBtnFun();
  void clickUserLeaveFamilyEvent();
  void renewBank();  // what it shows, if it is open; nobody gives the same again by a mere tap
  void closeFamilyBankEvent();
  void donationEvent(const DonationEvent& donation);
  void donate(const DonationEvent& donation);

  void pay(const Payment& payment, const QStringList& values, XMLOption::Answered answered);
  void tellBalances(const XmlNode& answer);

  FamilyEngine& engine_;
};

}  // namespace family
