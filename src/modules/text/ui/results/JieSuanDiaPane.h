#pragma once
#include "platform/core/Clock.h"
#include "text/ui/results/ContinueMatchUI.h"
#include "text/ui/results/JieSuanDiaUI.h"
#include "text/ui/results/JieSuanReasonUI.h"

// The results of the last game at the table, one view at a time: why it ended, all its players, and at a
// match table the way into the next match. A watcher reads the reason for some seconds: the seats of the next
// game are below it. The pop-up layer owns it. Raises "CloseJieSuanDiaEvent", and what the last view raises.
class JieSuanDiaPane : public Sprite {
 public:
  JieSuanDiaPane();

  void clearAllInfo();  // another game is over
  void setJobMissionInfo(const JobMissionInfoFields& missions) { reason_.setJobMissionInfo(missions); }
  void showAllInfo(const SaveJieSuanInfoFields& result);
  void drawAhead(const Sprite& ground) { reason_.drawAhead(ground); }  // on which it will soon be shown
  void showJieSuanDiaFun() { show(list_); }                            // straight to the players

  ContinueMatchUI& match() { return match_; }

 private:
  void show(Sprite& view);
  void showMatch();

  JieSuanReasonUI reason_;
  JieSuanDiaUI list_;
  ContinueMatchUI match_;
  GameResultEntity result_;
  Timer watchersTime_;
};
