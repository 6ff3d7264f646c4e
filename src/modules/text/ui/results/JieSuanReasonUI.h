#pragma once
#include "text/ui/results/GameResultEntity.h"
#include "text/ui/results/PersonalContributePercentageUI.h"
#include "text/ui/results/PersonalContributeUI.h"
#include "text/ui/results/ResultBadgeUI.h"
#include "widgets/TransparentShelterUI.h"

// What a player sees first when a game has ended: whether his camp has won and why, what it brought him, and
// what he achieved. Raises "ClickChaKanBtn", "ClickMatchCenterBtn" and "ClickContinueBtn".
class JieSuanReasonUI : public Sprite {
 public:
  JieSuanReasonUI();

  // The server sends the missions before the result that shows them.
  void setJobMissionInfo(const JobMissionInfoFields& missions);
  void showAllInfo(const GameResultEntity& result);
  void drawAhead(const Sprite& ground) { camp_.drawAhead(ground); }  // on which it will soon be shown
  void clearAllInfo();  // missions that no result has shown yet stay

 private:
  void showGameOverReason(const GameResultEntity& result);
  void showScores(const GameResultEntity& result);

  TransparentShelterUI shade_;
  Picture village_{"text", "JieSuanNightPic"};  // where no missions are
  Sprite page_;
  Picture background_, camp_, reason_;
  ResultBadgeUI totalScore_, gainSilver_;
  PersonalContributePercentageUI percentage_;
  PersonalContributeUI contribute_;
  ThreeStatusWithNoteCommonBtnUI chaKanBtn_, matchCenterBtn_, continueBtn_;
  JobMissionInfoFields missions_;
  bool areMissionsShown_ = false;
};
