#pragma once
#include "family/entity/Answers.h"
#include "platform/core/TypedEvent.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PlayerFigureUI.h"
#include "widgets/PortraitUI.h"
#include "widgets/RankNumberUI.h"

namespace family {

// What the leaders of a clan want with somebody who would like to join.
struct ApplicantFields {
  enum Wish { kDetails, kAgree, kRefuse };
  int uid = 0;
  Wish wish = kDetails;
};
using ApplicantEvent = TypedEvent<"ApplicantEvent", ApplicantFields>;

// The card of somebody who would like to join: his figure, his record, and what he wrote. Raises an
// ApplicantEvent with the decision.
class InitiateAskUserDetailProfileDiaUI : public DialogUI {
 public:
  InitiateAskUserDetailProfileDiaUI();
  void setAllData(const ApplicantDetail& applicant, const QString& request);

 private:
  int uid_ = 0;
  Picture sex_;
  PortraitUI portrait_;
  LineUI name_, score_;
  RankNumberUI rank_;
  PlayerFigureUI figure_;
  Picture charmPic_{"family", "MeiLiPic"}, knownPic_{"family", "MingQiPic"};
  LineUI charm_, known_;
  TextField request_;
  LineUI games_, wins_, time_, escapes_;
  std::array<TextField, 3> camps_;  // werewolves, hunters, civilians
  ThreeStatusWithNoteCommonBtnUI agreeBtn_, refuseBtn_;
};

}  // namespace family
