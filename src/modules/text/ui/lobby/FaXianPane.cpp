/*
 * Lays the discover buttons out as a three-column grid inside a scroll area and passes their
 * events on to whoever listens to the pane. The constructor builds the grid once from the table of
 * button infos; the two setters afterwards only change how the buttons and the notice look.
 */
#include "text/ui/lobby/FaXianPane.h"

#include <cmath>

#include "rules/ApplicationConst.h"

namespace {
constexpr double kHeight = 1170;   // down to the tab bar
constexpr double kNoticeTop = 90;  // under the head
constexpr QPointF kFirstButton(45, 163);
constexpr int kColumns = 3;
constexpr double kColumn = 220, kRow = 260;
}  // namespace

FaXianPane::FaXianPane() : scroll_(ApplicationConst::SCREEN_WIDTH, kHeight) {
  add({background_, scroll_, head_, title_, notice_});
  title_.ignoreTouches();
  title_.moveTo(int((head_.width() - title_.width()) / 2), int((head_.height() - title_.height()) / 2));
  notice_.moveTo(0, kNoticeTop);
  notice_.ignoreTouches();
  notice_.setVisible(false);
  scroll_.setThumb("text", "Bar1Pic");
  for (const FaXianBtnInfo& info : AllFaXianBtnInfoConstant::getAllFaXianBtnInfo()) {
    // The count before the button is added is its place: the fifth has place 4, thus column 1 and
    // row 1, which puts it at x 265 and y 423.
    const int place = static_cast<int>(buttons_.size());
    AllFaXianBtnGfxUI& button = buttons_.emplace_back(info);
    button.moveTo(kFirstButton.x() + place % kColumns * kColumn, kFirstButton.y() + place / kColumns * kRow);
    scroll_.content.add(button);
    relay(button, {info.event});
  }
}

void FaXianPane::showMessageByIsLoginFlg(bool hasServer) {
  notice_.setVisible(!hasServer);
  for (AllFaXianBtnGfxUI& button : buttons_) button.setHasServer(hasServer);
}

void FaXianPane::showTiShi(int faxianBtnID, bool waits) {
  for (AllFaXianBtnGfxUI& button : buttons_)
    if (button.getFaxianBtnID() == faxianBtnID) button.showTishiPic(waits);
}
