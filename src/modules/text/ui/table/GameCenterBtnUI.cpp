#include "text/ui/table/GameCenterBtnUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"

namespace {
constexpr double kMiddle = ApplicationConst::GAMEPANE_HEIGHT / 2, kApart = 86;
constexpr double kTallyWidth = 90;
constexpr QPointF kWaitGap(78, 50);
}  // namespace

GameCenterBtnUI::GameCenterBtnUI()
    : setBtn_({"text", "FangZhuSetBtnPic"}),
      joinBtn_({"text", "JoinGameBtnPic"}),
      startBtn_({"text", "StartGameBtnPic"}),
      waitBtn_({"text", "WaitNextRoundBtnPic"}),
      burnBtn_({"text", "PyromaniaBurnBtnPic"}),
      voteBtn_({"text", "ZhuanFangZhuBtnPic"}),
      cancelBtn_({"text", "ZhuanFangZhuCancelBtnPic"}),
      tally_({.size = 30, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
             kTallyWidth) {
  setBtn_.onClick(this, "FangZhuSetEvent");
  joinBtn_.onClick(this, "JoinGameEvent");
  startBtn_.onClick(this, "StartGameEvent");
  waitBtn_.onClick(this, "WaitNextRoundEvent");
  burnBtn_.onClick(this, "PyromaniaBurnEvent");
  voteBtn_.onClick(this, "ZhuanFangZhuEvent");
  cancelBtn_.onClick(this, "CancelZhuanFangZhuEvent");
  tally_.ignoreTouches();
  tally_.moveTo(std::trunc((voteBtn_.width() - kTallyWidth) / 2), voteBtn_.height());
  zhuanFangZhu_.add({voteBtn_, cancelBtn_, tally_});
}

void GameCenterBtnUI::show(Sprite& control) {
  if (has(control)) return;
  const bool isEmpty = places_ == decltype(places_){};
  const size_t place = isEmpty ? 1 : std::ranges::find(places_, nullptr) - places_.begin();
  if (place == places_.size()) return;
  places_[place] = &control;
  const double y[] = {kMiddle - kApart - control.height(), kMiddle - control.height() / 2, kMiddle + kApart};
  control.moveTo(std::trunc((ApplicationConst::SCREEN_WIDTH - control.width()) / 2), std::trunc(y[place]));
  add(control);
}

void GameCenterBtnUI::hide(Sprite& control) {
  std::ranges::replace(places_, &control, nullptr);
  remove(control);
}

void GameCenterBtnUI::removeAllControls() {
  places_ = {};
  removeAll();
}

void GameCenterBtnUI::showButton(ThreeStatusWithNoteCommonBtnUI& button, bool shows) {
  if (!shows) return hide(button);
  button.showNomalBtn();
  show(button);
}

void GameCenterBtnUI::showButtons(const TableButtons& buttons) {
  const std::pair<ThreeStatusWithNoteCommonBtnUI*, bool> wanted[] = {{&joinBtn_, buttons.join},
                                                                     {&waitBtn_, buttons.waitNextRound},
                                                                     {&setBtn_, buttons.hostSettings},
                                                                     {&startBtn_, buttons.start}};
  for (const bool shows : {false, true})  // first make room
    for (const auto& [button, isWanted] : wanted)
      if (isWanted == shows) showButton(*button, shows);
}

void GameCenterBtnUI::showPyromaniaBurnBtn(bool shows) {
  hide(burnBtn_);
  showButton(burnBtn_, shows);
}

void GameCenterBtnUI::showZhuanFangZhuBtn(bool hasVoted, int votes, int total) {
  voteBtn_.setVisible(!hasVoted);
  cancelBtn_.setVisible(hasVoted);
  tally_.setText(total > 0 ? QString("%1/%2").arg(std::min(votes, total)).arg(total) : QString());
  show(zhuanFangZhu_);
}

void GameCenterBtnUI::showTimeUI() {
  hide(time_);
  show(time_);
}

void GameCenterBtnUI::showTimeText(int milliseconds) { time_.showNumber(milliseconds / 1000); }

void GameCenterBtnUI::showReplayGameWaitTextUI(const UserTableEntity& table, int count) {
  hide(wait_);
  wait_.showBackground(table.matchTableFlag == "1" ? "MatchDelayStartTextBGPic" : "ReplayGameWaitTextBGPic");
  wait_.setGap(kWaitGap);
  wait_.showNumber(count);
  show(wait_);
}
