#pragma once
#include <array>

#include "platform/view/List.h"
#include "platform/view/TextField.h"
#include "task/ItaskItemEntity.h"
#include "widgets/TabsUI.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

namespace task {

// One row of the list: the quest's name, and a tick when its reward waits.
class TaskItemUI : public Sprite {
 public:
  TaskItemUI();
  void show(const ItaskItemEntity& quest);
  static QString key(const ItaskItemEntity& quest) { return quest.id; }

 protected:
  // All rows are as high as their background, whatever is written there.
  QRectF ownBounds() const override { return background_.bounds(); }
  bool isWindow() const override { return true; }

 private:
  Picture background_, done_{"task", "DoneIconPic"};
  TextField name_;
};

// The column of the four categories. The quests of the chosen one lie under its tab and push the tabs below
// down; the others tell how many rewards wait there. Raises ClickTabEvent for every tap on a tab, and kPick
// when another quest is picked.
class TaskListUI : public Sprite {
 public:
  static constexpr int kCategories = 4;
  using Counts = std::array<int, kCategories>;
  static constexpr QLatin1String kPick{"ClickTitleEvent"};

  TaskListUI();
  void choose(int category);                            // without quests as yet
  void showTasks(std::vector<ItaskItemEntity> quests);  // and picks the first
  void showCounts(const Counts& counts);

  const std::vector<ItaskItemEntity>& tasks() const { return list_.items(); }
  const ItaskItemEntity* picked() const;  // none while there are no quests

 private:
  struct Tab : Sprite {
    explicit Tab(const QString& name);
    void showCount(int count);
    ThreeStatusWithSelectBtnUI button;
    Picture badge{"task", "CountBgPic"};
    TextField countText;
  };
  void pick(int index);
  void layOut();

  std::vector<std::unique_ptr<Tab>> tabs_;
  List<TaskItemUI> list_;
  Counts counts_{};
  int chosen_ = 0, picked_ = -1;
};

}  // namespace task
