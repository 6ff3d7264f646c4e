/*
 * Lays out four tabs in a column with the rows of the chosen category beneath its tab. A tap on a
 * tab only raises an event; the owner answers with choose, which empties the list, and later with
 * showTasks, which fills it and picks the first row. The pick is kept as an index and also as
 * isClick in the quest, from which the row is drawn. Each change of quests or counts lays out the
 * whole column again.
 */
#include "task/TaskListUI.h"

#include "widgets/BtnSoundHelper.h"
#include "widgets/TextBlock.h"

namespace task {

namespace {
// The place in this array is the number of the category.
const char* const kTabs[] = {"Meiri", "ChengZhang", "Huodong", "Meizhou"};
constexpr double kTabStep = 93, kRowStep = 74, kMostHeight = 9 * kRowStep, kListLeft = 7, kListWidth = 250;
// The name of a finished quest ends at 14 + 186 = 200, where the tick begins.
constexpr QRectF kName(14, 4, 214, 54), kNameOfDone(14, 4, 186, 54);
constexpr QPointF kDone(200, 10);
constexpr double kCountSize = 40;  // of the badge
constexpr int kMostCounted = 10;
}  // namespace

TaskItemUI::TaskItemUI()
    : name_({.size = 20, .bold = true, .align = TextStyle::Align::Center}, kName.width()) {
  add({background_, name_});
  done_.moveTo(kDone);
  add(done_);
  setChildrenTakeTouches(false);
}

void TaskItemUI::show(const ItaskItemEntity& quest) {
  background_.show("task", quest.isClick ? "RewuBiao_PressedPic" : "RenwuBiao_NormalPic");
  done_.setVisible(quest.isFinished());
  TextStyle style = name_.style();
  style.color = quest.isClick ? QColor(0x4A2A0A) : QColor(Qt::white);
  name_.setStyle(style);
  name_.setText(quest.taskname);
  layTextBlock(name_, quest.isFinished() ? kNameOfDone : kName);
}

TaskListUI::Tab::Tab(const QString& name)
    : button({"task", name + "_NormalPic"}),
      countText({.size = 20, .bold = true, .align = TextStyle::Align::Center}, kCountSize) {
  add(button);
  // The badge and its number lie on top of the button and would otherwise take its taps.
  for (Sprite* part : Sprites{&badge, &countText}) {
    part->ignoreTouches();
    add(*part);
  }
}

void TaskListUI::Tab::showCount(int count) {
  badge.setVisible(count > 0);
  countText.setVisible(count > 0);
  // Ten still shows as "10"; from eleven on it is "10+".
  countText.setText(count > kMostCounted ? QString("%1+").arg(kMostCounted) : QString::number(count));
  countText.setY(centred(countText.textHeight(), kCountSize) - 1);
}

TaskListUI::TaskListUI() : list_(kListWidth, 0, {.gapY = kRowStep - 66}) {
  for (int category = 0; const char* name : kTabs) {
    Tab& tab = *tabs_.emplace_back(std::make_unique<Tab>(name));
    // The handler captures the number before it is raised, so the first tab has 0.
    tab.button.onClick(this, [this, category = category++] { raise(ClickTabEvent({.id = category})); });
    add(tab);
  }
  list_.setX(kListLeft);
  list_.setThumb("task", "Bar1Pic");
  add(list_);
  list_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    // Another tap on the picked row makes no sound and raises no kPick.
    if (tap.index == picked_) return;
    BtnSoundHelper::playBtnSound();
    pick(tap.index);
  });
}

void TaskListUI::choose(int category) {
  chosen_ = category;
  showTasks({});
}

void TaskListUI::showTasks(std::vector<ItaskItemEntity> quests) {
  for (ItaskItemEntity& quest : quests) quest.isClick = false;
  // Noted before the quests are moved away.
  const bool isEmpty = quests.empty();
  list_.replaceAll(std::move(quests));
  list_.scrollTo(0);
  // Forgets the old pick, which belongs to the replaced rows; otherwise pick would unmark a row of
  // the new list.
  picked_ = -1;
  layOut();
  if (!isEmpty) pick(0);
}

void TaskListUI::showCounts(const Counts& counts) {
  counts_ = counts;
  layOut();
}

// Points into the list's own items, so a caller that needs the quest after the list changes must
// copy it.
const ItaskItemEntity* TaskListUI::picked() const { return picked_ < 0 ? nullptr : &tasks()[picked_]; }

// Both rows are written back through set with their mark changed; a row of -1 is skipped. picked_
// is already new when kPick is raised, since listeners ask picked() for the quest.
void TaskListUI::pick(int index) {
  const auto mark = [this](int row, bool isPicked) {
    if (row < 0) return;
    ItaskItemEntity quest = tasks()[row];
    quest.isClick = isPicked;
    list_.set(row, quest);
  };
  mark(std::exchange(picked_, index), false);
  mark(index, true);
  raise(kPick);
}

void TaskListUI::layOut() {
  // The list grows with its rows up to nine, then scrolls: 3 quests take 222, 12 take 666.
  const double height = std::min(tasks().size() * kRowStep, kMostHeight);
  double top = 0;
  // With category 1 chosen and 3 quests, the tabs stand at 0, 93, 408 and 501, and the list at
  // 186.
  for (int category = 0; category < kCategories; ++category) {
    Tab& tab = *tabs_[category];
    const bool isChosen = category == chosen_;
    isChosen ? tab.button.showSelBtn() : tab.button.showNomalBtn();
    // The chosen tab shows no count, as its rows carry the ticks themselves.
    tab.showCount(isChosen ? 0 : counts_[category]);
    tab.setY(top);
    top += kTabStep;
    if (!isChosen) continue;
    list_.setY(top);
    list_.setBox(kListWidth, height);
    top += height;
  }
}

}  // namespace task
