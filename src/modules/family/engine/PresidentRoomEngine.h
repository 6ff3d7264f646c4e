#pragma once
// The clan's leader chamber. The leaders decide who joins and write the notice; the clan's leader also
// changes its texts, name, tag, size and how it looks for members. The web server has the last word on all of
// it.
//
// Raises, besides what every room does, UpdateFamilyInfoEvent for a new member, "ShowFamilyListUIEvent", and
// "ClickFamilyBankBtnEvent" for who wants to fill the clan's empty bank.
#include "family/engine/RoomEngine.h"
#include "family/socketdata/XMLOption.h"
#include "family/ui/room/PresidentRoomPane.h"

namespace family {

class PresidentRoomEngine : public RoomEngine {
 public:
  explicit PresidentRoomEngine(FamilyEntity& family);

  void startRoomEngine() override;
  bool handle(const ServerMessage& message) override;

 private:
  void ask(const Request& request, const QStringList& values, XMLOption::Answered done);
  void pay(const Payment& payment, const QStringList& values, XMLOption::Answered done);
  void payByClan(const Payment& payment, const QStringList& values, XMLOption::Answered done);
  // What he wanted before, or on the last visit, would open by itself over what he does now.
  void wantsToSee(const Request* wanted);
  void offerBank(const QString& question);  // which has too little
  void open(Sprite& dialog) { pane_.add(dialog); }

  void myFamilyApplyCountToClient(const ServerMessage& count);
  void getAllJoinFamilyApplyList();
  void applicantEvent(const ApplicantEvent& event);
  void approveJoinFamilyApply(int uid, bool isApproved);

  void getMyFamilyDetailInfo();
  void myFamilyIs(const MyFamilyDetail& family);
  void checkMyFamily();  // without an answer nobody knows whether the clan has paid
  void modifyFamilyMemberCount();
  void upgradeFamilyMemberCount();
  void rename(const Payment& payment, ModifyFamilyNameDiaUI& dialog, const QString& element, QString& name);
  void updateFamilyInfo();
  void clickRecruitLevelBtn(const ClickRecruitLevelBtnEvent& choice);
  void updateFamilyRecruitLevel(int level);
  void updateFamilyNotice();

  PresidentRoomPane& pane_;
  QString joinRequest_;               // the score that a new member needs
  XMLOption web_{this}, clan_{this};  // what he looks at, and what changes the clan
};

}  // namespace family
