/*
 * Shows the notice and drives the buttons, which belong to the GameGfxUI passed in and must
 * outlive this pane. Events come up from the grid through here, and marks go down to it by button
 * id.
 */
#include "text/ui/lobby/FaXianPane.h"

namespace {
constexpr double kNoticeTop = 90;  // under the head
}

FaXianPane::FaXianPane(GameGfxUI& gameGfxUI) : buttons_(gameGfxUI.faXianGfxUI) {
  notice_.moveTo(0, kNoticeTop);
  notice_.ignoreTouches();
  notice_.setVisible(false);
  add(notice_);
  // Uses the same list as the grid, so a new entry there is relayed without a change here.
  for (const FaXianBtnInfo& button : AllFaXianBtnInfoConstant::getAllFaXianBtnInfo())
    relay(buttons_, {button.event});
}

void FaXianPane::showMessageByIsLoginFlg(int isLoginFlg) {
  notice_.setVisible(isLoginFlg == 0);
  buttons_.showBtnTypeByIsLoginFlg(isLoginFlg);
}

void FaXianPane::setNextOnlineAwardTiShi(bool waits) {
  buttons_.showTiShi(waits, AllFaXianBtnInfoConstant::ONLINEAWARD_BTNID);
}
void FaXianPane::showLobbySignBtn(int signAlert) {
  // Any value but 1 takes the mark away.
  buttons_.showTiShi(signAlert == 1, AllFaXianBtnInfoConstant::CHECKIN_BTNID);
}
void FaXianPane::showTaskBtnShine(bool waits) {
  buttons_.showTiShi(waits, AllFaXianBtnInfoConstant::TASK_BTNID);
}
void FaXianPane::showMailMovie(bool waits) {
  buttons_.showTiShi(waits, AllFaXianBtnInfoConstant::MAIL_BTNID);
}
