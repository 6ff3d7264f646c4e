/*
 * Spreads four buttons over the head and has them raise its events. The two tabs exclude each
 * other, so each of the show methods sets both buttons. A touch marks the tab before the event
 * goes out.
 */
#include "text/ui/lobby/GameLobbyTableInfoHeadUI.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kMargin = 20;
constexpr double kTabGap = 10;  // on each side of the middle
}  // namespace

GameLobbyTableInfoHeadUI::GameLobbyTableInfoHeadUI() {
  const double width = ApplicationConst::SCREEN_WIDTH;
  add(background_);
  background_.setWidth(width);
  const auto place = [this](Sprite& button, double x) {
    button.moveTo(x, centred(button.height(), background_.height()));
    add(button);
  };
  place(returnBtn_, kMargin);
  // The tabs keep the same distance from the middle: in a width of 720, one of 150 lies from 200
  // to 350, and its neighbour starts at 370.
  place(youXiTabBtn_, width / 2 - kTabGap - youXiTabBtn_.width());
  place(pkTabBtn_, width / 2 + kTabGap);
  place(helpBtn_, width - kMargin - helpBtn_.width());
  showYouXiTab();

  returnBtn_.setLeadsBack(false);  // one tap too many must not leave the server
  returnBtn_.onClick(this, "ClickGameLobbyReturnBtn");
  helpBtn_.onClick(this, "ClickGameLobbyHelpBtn");
  youXiTabBtn_.onClick(this, [this] {
    showYouXiTab();
    raise("ClickYouXiTabBtnEvent");
  });
  pkTabBtn_.onClick(this, [this] {
    showPkTab();
    raise("ClickPkTabBtnEvent");
  });
}

void GameLobbyTableInfoHeadUI::showYouXiTab() {
  youXiTabBtn_.showSelBtn();
  pkTabBtn_.showNomalBtn();
}

void GameLobbyTableInfoHeadUI::showPkTab() {
  youXiTabBtn_.showNomalBtn();
  pkTabBtn_.showSelBtn();
}
