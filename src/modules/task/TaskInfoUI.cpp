/*
 * Shows one quest, or a hint in its place. showTask fills the texts, the amounts, the goods and
 * the progress, and enables the button only for a finished quest; showNothing runs it with an
 * empty quest and then hides all but the hint. The parts are made once and placed in the
 * constructor, and only the note and the filled bar change their size with the quest.
 */
#include "task/TaskInfoUI.h"

#include <cmath>

#include "task/RewardGoods.h"
#include "widgets/TextBlock.h"

namespace task {

namespace {
constexpr double kWidth = 384;
constexpr double kHeadingHeight = 80, kNoteGap = 10, kNoteEnd = 370;
constexpr double kAmounts = 400, kAmountStep = kWidth / 3, kValueTop = 36, kValueHeight = 42;
constexpr int kColumns = 5, kRows = 2;
constexpr double kGoods = 530, kGoodsStep = 80;
constexpr double kStatus = 760, kBar = 806, kButton = 884;
const QString kOnlineTask = "63";  // counts minutes and shows hours

const QHash<QString, QString> kStates{{"0", "Unfinished"}, {"1", "Finished"}, {"2", "Received"}};
}  // namespace

TaskInfoUI::Amount::Amount(const QString& name)
    : label("task", name), value({.size = 30, .bold = true, .align = TextStyle::Align::Center}, kAmountStep) {
  label.setX(centred(label.width(), kAmountStep));
  add({label, value});
}

void TaskInfoUI::Amount::show(const QString& text) {
  value.setText(text);
  // The value leaves 4 free on either side of its column of 128, which makes it 120 wide.
  layTextBlock(value, {4, kValueTop, kAmountStep - 8, kValueHeight});
}

TaskInfoUI::TaskInfoUI()
    : heading_({.size = 30, .color = QColor(0xFFD98A), .bold = true}, kWidth, kHeadingHeight),
      note_({.size = 25}, kWidth),
      hint_({.size = 28, .color = QColor(0xB9BCE6), .align = TextStyle::Align::Center}, kWidth),
      status_({.size = 26, .bold = true, .align = TextStyle::Align::Center}, kWidth),
      getRewardBtn_({"task", "Jiangli_NormalPic"}) {
  // The filled bar is placed by the width of the track, as it has no picture yet; thus both begin
  // at the same left edge.
  const auto middle = [](const Sprite& part) { return centred(part.width(), kWidth); };
  arrange({{heading_, {}},
           {note_, {}},
           {hint_, {0, kNoteEnd / 4}},  // above the gift on the ground
           {silver_, {0, kAmounts}},
           {score_, {kAmountStep, kAmounts}},
           {gold_, {2 * kAmountStep, kAmounts}},
           {status_, {0, kStatus}},
           {track_, {middle(track_), kBar}},
           {done_, {middle(track_), kBar}},
           {getRewardBtn_, {middle(getRewardBtn_), kButton}}});
  // Runs before the goods boxes are added, so that they are left out and keep taking touches.
  for (Sprite* part : children())
    if (part != &getRewardBtn_) part->ignoreTouches();
  for (int i = 0; i < kColumns * kRows; ++i) {
    GoodsBoxUI& box = *goods_.emplace_back(std::make_unique<GoodsBoxUI>("task", "JiangliKuangPic"));
    // The row is centred as a whole: five boxes 64 wide, 80 apart, span 384 and start at 0.
    const double left = (kWidth - (kColumns - 1) * kGoodsStep - box.width()) / 2;
    box.moveTo(left + i % kColumns * kGoodsStep, kGoods + i / kColumns * kGoodsStep);
    add(box);
  }
  getRewardBtn_.onClick(this, "GetTaskRewardEvent");
}

void TaskInfoUI::showNothing(const QString& hint) {
  // Must come first, because showTask makes every part but the hint visible. The empty quest also
  // disables the button.
  showTask({});
  for (Sprite* part : children()) part->setVisible(part == &hint_);
  hint_.setText(hint);
}

void TaskInfoUI::showTask(const ItaskItemEntity& quest) {
  // Comes before showProgress, which may hide the filled bar again.
  for (Sprite* part : children()) part->setVisible(part != &hint_);
  // The text holds a backslash and an "n" as two characters, not a line break. There is always a
  // first part, but the second may be missing.
  const QStringList note = quest.tasknote.split("\\n");
  heading_.setText(note[0]);
  note_.setText(note.value(1));
  // The note moves up to the heading: one 36 high puts it at 46 and leaves it 324. A heading
  // counts for at most 80, and an empty one takes no room.
  const double top = note[0].isEmpty() ? 0 : std::min(heading_.textHeight(), kHeadingHeight) + kNoteGap;
  note_.setY(top);
  note_.setBox(kWidth, kNoteEnd - top);

  silver_.show(quest.tasksilver);
  score_.show(quest.taskscore);
  gold_.show(quest.taskgold);
  const std::vector<BoxedGood> goods = RewardGoods::promised(quest);
  // Boxes without a good are shown empty, so that none keeps a good of the quest before.
  for (size_t i = 0; i < goods_.size(); ++i) goods_[i]->show(i < goods.size() ? goods[i] : BoxedGood());
  showProgress(quest);
  getRewardBtn_.setEnabled(quest.isFinished());
}

// An unfinished quest whose count has reached its target shows no numbers: the server has the last word.
void TaskInfoUI::showProgress(const ItaskItemEntity& quest) {
  const int unit = quest.id == kOnlineTask ? 60 : 1;
  // Whole units only: 150 of 180 minutes become "(2/3)" and fill two thirds of the bar.
  const int target = CommonMethod::wholeNumber(quest.taskdetailcount) / unit;
  const int count = CommonMethod::wholeNumber(quest.taskcount) / unit;
  QString text = kStates.value(quest.taskstatus);
  double share = 0;
  if (target > 0 && (quest.taskstatus == "1" || quest.taskstatus == "2")) {
    text += QString("(%1/%1)").arg(target);
    share = 1;
  } else if (target > count && quest.taskstatus == "0" && target > 0) {
    text += QString("(%1/%2)").arg(count).arg(target);
    // A count below zero would give a negative width, so the share stops at 0.
    share = std::max(0.0, double(count) / target);
  }
  status_.setText(text);
  // Cut to whole pixels: two thirds of a track 200 wide are 133. At 0 the bar is hidden instead of
  // being drawn without width.
  const double width = std::trunc(track_.width() * share);
  done_.setVisible(width > 0);
  if (width > 0) done_.showPart("task", "JinduTiao_2Pic", {0, 0, width, track_.height()});
}

}  // namespace task
