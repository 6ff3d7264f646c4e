#pragma once
#include "text/ui/results/KillGameContributeConstant.h"
#include "widgets/PagedGrid.h"

// A row of the missions: one of them with its share, lit when it was achieved, or the name of the role whose
// missions follow.
class PersonalContributeCellUI : public Sprite {
 public:
  PersonalContributeCellUI();
  void show(const ContributeRow& row);

 private:
  Picture background_, role_;
  TextField name_, count_;
};

// The missions of the roles that the player had in a game, six on a page.
class PersonalContributeUI : public Sprite {
 public:
  PersonalContributeUI();
  void setContributeInfo(const QString& jobInfo, const QString& allCompleteJobMission);

 private:
  Picture background_{"text", "PersonalContributeBGPic"};
  GeRenWuPinPageBtnUI pager_;
  PagedGrid<PersonalContributeCellUI> missions_;
};
