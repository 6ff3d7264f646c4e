/*
 * Leads through the views after a game, one at a time: first the reason, then on request the list
 * of players or the match screen. Each button event of a view either swaps the view through show()
 * or is passed outwards. result_ decides whether closing the list ends the results or leads on to
 * the match screen.
 */
#include "text/ui/results/JieSuanDiaPane.h"

namespace {
constexpr int kWatchersTime = 6000;
}

JieSuanDiaPane::JieSuanDiaPane()
    : watchersTime_([this] {
        // The timer may run out after the watcher has opened the list; only an untouched reason
        // view is closed.
        if (has(reason_)) raise("CloseJieSuanDiaEvent");
      }) {
  listen(kCameOnScreen, this, [this] {
    if (has(reason_) && result_.isWatcher() && !result_.isMatch) watchersTime_.once(kWatchersTime);
  });
  reason_.listen("ClickChaKanBtn", this, &JieSuanDiaPane::showJieSuanDiaFun);
  reason_.listen("ClickMatchCenterBtn", this, &JieSuanDiaPane::showMatch);
  reason_.listen("ClickContinueBtn", this, [this] { raise("CloseJieSuanDiaEvent"); });
  list_.listen("CloseJieSuanUIEvent", this,
               [this] { result_.isMatch ? showMatch() : raise("CloseJieSuanDiaEvent"); });
  relay(match_, {ContinueMatchEvent::kType, ExitMatchEvent::kType, ClickZengYiBtnEvent::kType});
}

void JieSuanDiaPane::show(Sprite& view) {
  removeAll();
  add(view);
}

void JieSuanDiaPane::clearAllInfo() {
  removeAll();
  // The list is emptied by showing it a blank result.
  result_ = {};
  reason_.clearAllInfo();
  list_.showAllInfo(result_);
  match_.setComplete({});
}

void JieSuanDiaPane::showAllInfo(const SaveJieSuanInfoFields& result) {
  result_ = GameResultEntity(result);
  reason_.showAllInfo(result_);
  list_.showAllInfo(result_);
  show(reason_);
}

void JieSuanDiaPane::showMatch() {
  // showAllInfo(result) does not fill this view, so it is brought up to date just before it
  // appears.
  match_.showAllInfo();
  show(match_);
}
