#pragma once
#include "task/ItaskItemEntity.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace task {

// One quest on the right side of the board: what to do, what it brings, how far the player is, and the button
// that claims the reward. Raises "GetTaskRewardEvent".
class TaskInfoUI : public Sprite {
 public:
  TaskInfoUI();
  void showTask(const ItaskItemEntity& quest);
  void showNothing(const QString& hint);  // in place of a quest

 private:
  struct Amount : Sprite {
    explicit Amount(const QString& label);
    void show(const QString& text);
    Picture label;
    TextField value;
  };
  void showProgress(const ItaskItemEntity& quest);

  TextField heading_, note_, hint_;
  Amount silver_{"Ren_YinbiPic"}, score_{"Ren_JifenPic"}, gold_{"Ren_JindouPic"};
  std::vector<std::unique_ptr<GoodsBoxUI>> goods_;
  TextField status_;
  Picture track_{"task", "JinduTiao_1Pic"}, done_;
  ThreeStatusWithNoteCommonBtnUI getRewardBtn_;
};

}  // namespace task
