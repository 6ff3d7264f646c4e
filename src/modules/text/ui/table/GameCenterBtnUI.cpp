/*
 * Keeps up to three controls in fixed places of a column, with a task line below. The state they
 * share is places_: show() takes a free place, hide() frees it, and both let placeTask() move the
 * task under the lowest control. The methods for buttons, clock and wait go through these two, so
 * the order of calls decides who stands where.
 */
#include "text/ui/table/GameCenterBtnUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kMiddle = ApplicationConst::GAMEPANE_HEIGHT / 2, kApart = 86;
constexpr double kTallyWidth = 90;
constexpr QPointF kWaitGap(78, 50);
constexpr double kTaskGap = 12, kTaskMargin = 8;
const QColor kTaskColor(0xFFC343);
}  // namespace

GameCenterBtnUI::GameCenterBtnUI()
    : setBtn_({"text", "FangZhuSetBtnPic"}),
      joinBtn_({"text", "JoinGameBtnPic"}),
      startBtn_({"text", "StartGameBtnPic"}),
      waitBtn_({"text", "WaitNextRoundBtnPic", Hover::Pressed}),
      burnBtn_({"text", "PyromaniaBurnBtnPic", Hover::Pressed}),
      voteBtn_({"text", "ZhuanFangZhuBtnPic"}),
      cancelBtn_({"text", "ZhuanFangZhuCancelBtnPic"}),
      tally_({.size = 30, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
             kTallyWidth),
      taskWords_({.size = 22, .color = kTaskColor, .bold = true}) {
  setBtn_.onClick(this, "FangZhuSetEvent");
  joinBtn_.onClick(this, "JoinGameEvent");
  startBtn_.onClick(this, "StartGameEvent");
  waitBtn_.onClick(this, "WaitNextRoundEvent");
  burnBtn_.onClick(this, "PyromaniaBurnEvent");
  voteBtn_.onClick(this, "ZhuanFangZhuEvent");
  cancelBtn_.onClick(this, "CancelZhuanFangZhuEvent");
  tally_.ignoreTouches();
  // Centred right below the vote button: for a button 150 wide, x is (150 - 90) / 2 = 30.
  tally_.moveTo(std::trunc((voteBtn_.width() - kTallyWidth) / 2), voteBtn_.height());
  zhuanFangZhu_.add({voteBtn_, cancelBtn_, tally_});
  task_.add({taskPlate_, taskWords_});
  task_.ignoreTouches();
}

void GameCenterBtnUI::show(Sprite& control) {
  if (has(control)) return;
  const bool isEmpty = places_ == decltype(places_){};
  // An empty column gives the middle, place 1; otherwise the first free place from the top is
  // taken. So a second control gets 0 and a third 2, but if the middle one has gone meanwhile, the
  // next takes the middle again.
  const size_t place = isEmpty ? 1 : std::ranges::find(places_, nullptr) - places_.begin();
  // When all three are taken, the search ends at 3 and the control is not shown.
  if (place == places_.size()) return;
  places_[place] = &control;
  // The upper control ends 86 above the middle and the lower one begins 86 below it, so a middle
  // one up to 172 high overlaps neither.
  const double y[] = {kMiddle - kApart - control.height(), kMiddle - control.height() / 2, kMiddle + kApart};
  control.moveTo(std::trunc((ApplicationConst::SCREEN_WIDTH - control.width()) / 2), std::trunc(y[place]));
  add(control);
  placeTask();
}

void GameCenterBtnUI::hide(Sprite& control) {
  if (!has(control)) return;
  std::ranges::replace(places_, &control, nullptr);
  remove(control);
  placeTask();
}

void GameCenterBtnUI::removeAllControls() {
  // The places have to be emptied along with the children, or show() would still count them as
  // taken.
  places_ = {};
  removeAll();
}

void GameCenterBtnUI::showTask(const QString& words) {
  if (words.isEmpty()) return remove(task_);
  if (has(task_) && words == taskWords_.text()) return;
  taskWords_.setText(words);
  layTextBlock(taskWords_, taskPlate_.bounds().adjusted(kTaskMargin, 0, -kTaskMargin, 0), 0.8,
               TextStyle::Align::Center);
  add(task_);
  placeTask();
}

void GameCenterBtnUI::placeTask() {
  // The task never rises above the middle, even if only the upper place is taken.
  double y = kMiddle;
  for (const Sprite* control : places_)
    if (control) y = std::max(y, control->y() + control->height() + kTaskGap);
  task_.moveTo(centred(task_.width(), ApplicationConst::SCREEN_WIDTH), std::trunc(y));
}

void GameCenterBtnUI::showButton(ThreeStatusWithNoteCommonBtnUI& button, bool shows) {
  if (!shows) return hide(button);
  if (has(button)) return;  // a finger may rest on it
  button.showNomalBtn();
  show(button);
}

void GameCenterBtnUI::showButtons(const TableButtons& buttons) {
  // The order matters in an empty column: if both are wanted, joinBtn_ gets the middle and
  // waitBtn_ stands above it.
  const std::pair<ThreeStatusWithNoteCommonBtnUI*, bool> wanted[] = {{&joinBtn_, buttons.join},
                                                                     {&waitBtn_, buttons.waitNextRound},
                                                                     {&setBtn_, buttons.hostSettings},
                                                                     {&startBtn_, buttons.start}};
  for (const bool shows : {false, true})  // first make room
    for (const auto& [button, isWanted] : wanted)
      if (isWanted == shows) showButton(*button, shows);
}

void GameCenterBtnUI::showPyromaniaBurnBtn(bool shows) {
  // showButton() leaves a button alone that already shows; hiding it first gives it its normal
  // look again.
  hide(burnBtn_);
  showButton(burnBtn_, shows);
}

void GameCenterBtnUI::showZhuanFangZhuBtn(bool hasVoted, int votes, int total) {
  voteBtn_.setVisible(!hasVoted);
  cancelBtn_.setVisible(hasVoted);
  // More votes than the total count as the total, so 7 of 5 reads "5/5"; without a total the tally
  // is blank.
  tally_.setText(total > 0 ? QString("%1/%2").arg(std::min(votes, total)).arg(total) : QString());
  show(zhuanFangZhu_);
}

void GameCenterBtnUI::showTimeUI() {
  // Taken out first, the clock gets a place anew: the middle, if nothing else shows.
  hide(time_);
  show(time_);
}

// Whole seconds, rounded down: 2999 milliseconds show as 2.
void GameCenterBtnUI::showTimeText(int milliseconds) { time_.showNumber(milliseconds / 1000); }

void GameCenterBtnUI::showReplayGameWaitTextUI(const UserTableEntity& table, int count) {
  // show() does nothing for a control that is there; only after this does it centre the plate by
  // the size of its new background.
  hide(wait_);
  wait_.showBackground(table.matchTableFlag == "1" ? "MatchDelayStartTextBGPic" : "ReplayGameWaitTextBGPic");
  wait_.setGap(kWaitGap);
  wait_.showNumber(count);
  show(wait_);
}
