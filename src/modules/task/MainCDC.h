#pragma once
#include <deque>

#include "task/GetRewardUI.h"
#include "task/TaskInfoUI.h"
#include "task/TaskListUI.h"
#include "widgets/QuestBoard.h"
#include "widgets/ReturnBtnUI.h"

namespace task {

// The quest board: the quests of one category at a time, the one picked in detail, and its reward to claim.
// Every choice of a category asks the server anew.
class MainCDC : public QuestBoard {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return QuestBoard::mayEnd() && !minutes_.isRunning(); }
  void updateTaskCount(const NewUserEntity& hints) override;
  void setOnlineTaskTimer(int completeCount, int totalCount) override;

 private:
  void chooseCategory(int category);
  void showTasks(std::vector<ItaskItemEntity> quests);
  void setCount(int category, int count);
  void showPicked();
  void getReward();
  void getRewardComplete(const XmlNode& answer);
  void showReward();  // one after the other
  void tellResults(const XmlNode& answer);
  void changeList(const XmlNode& answer);
  void countMinute();

  Picture background_{"task", "RenwuBgPic"}, caution_{"task", "CautionPic"};
  ReturnBtnUI returnBtn_{"task"};
  TextField tips_;
  TaskListUI list_;
  TaskInfoUI info_;
  ThreeStatusWithNoteCommonBtnUI wheelBtn_{{"task", "ToWheelBtnPic"}}, eggBtn_{{"task", "ToHappyeggBtnPic"}};
  GetRewardUI reward_;
  std::deque<std::pair<ItaskItemEntity, QString>> rewards_;  // not seen yet, each with what was drawn
  Timer rewarding_{[this] { showReward(); }};

  TaskListUI::Counts counts_{};  // finished quests to claim, by category
  int category_ = 0;
  bool hasOpened_ = false;   // a list has come
  ItaskItemEntity claimed_;  // whose answer is being read
  qint64 minutesLeft_ = 0;   // online
  Timer minutes_{[this] { countMinute(); }};
};

}  // namespace task
