#pragma once
#include "family/entity/Answers.h"
#include "family/ui/room/InitiateAskUserDetailProfileDiaUI.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/PortraitUI.h"

namespace family {

// Somebody who would like to join. An ApplicantEvent asks for more about him.
class InitiateAskListCellUI : public Sprite {
 public:
  InitiateAskListCellUI();
  void show(const Applicant& applicant);
  static QString key(const Applicant& applicant) { return QString::number(applicant.uid); }

 private:
  int uid_ = 0;
  Picture background_{"family", "InitiateAskListDiaCellBGPic"}, sex_;
  LineUI name_;
  PortraitUI portrait_;
  TextField request_;
  ThreeStatusWithNoteCommonBtnUI detailBtn_;
};

// Who would like to join the clan, five on a page. A touch on one's details opens his card, once the server
// has told them; they are asked for again when the page has been turned. Raises an ApplicantEvent for details
// and decisions, and "RefreshInitiateAskListEvent".
class InitiateAskListDiaUI : public DialogUI {
 public:
  InitiateAskListDiaUI();

  void showAllInfo(std::vector<Applicant> applicants);
  void deleteOneInfoByUid(int uid);  // decided
  void showDetailProfileDiaUI(const ApplicantDetail& applicant);

 private:
  void askForDetail(const ApplicantEvent& touch);
  void showChange();

  TextField count_;
  FenYeUI pager_{"family"};
  PagedGrid<InitiateAskListCellUI> applicants_;
  ThreeStatusWithNoteCommonBtnUI refreshBtn_;
  InitiateAskUserDetailProfileDiaUI card_;
  QHash<int, ApplicantDetail> details_;  // of who is on this page
};

}  // namespace family
