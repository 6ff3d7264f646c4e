/*
 * Lays out one button for each entry of the button list in a scrolling grid and relays its event.
 * The other methods go through all buttons, to tell them about the server or to set the mark of
 * one id.
 */
#include "text/ui/lobby/FaXianGfxUI.h"

#include <cmath>

#include "common/ApplicationConst.h"

namespace {
constexpr double kHeight = 1170;  // down to the tab bar
constexpr QPointF kFirstButton(45, 163);
constexpr int kColumns = 3;
constexpr double kColumn = 220, kRow = 260;
}  // namespace

FaXianGfxUI::FaXianGfxUI() : scroll_(ApplicationConst::SCREEN_WIDTH, kHeight) {
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &scroll_, &head_, &title_}) add(*part);
  title_.ignoreTouches();
  title_.moveTo(int((head_.width() - title_.width()) / 2), int((head_.height() - title_.height()) / 2));
  scroll_.setThumb("text", "Bar1Pic");
  for (const FaXianBtnInfo& info : AllFaXianBtnInfoConstant::getAllFaXianBtnInfo()) {
    const int place = static_cast<int>(buttons_.size());
    // A deque doesn't move its elements when it grows at the end, so buttons already handed to the
    // scroll area stay where they are.
    AllFaXianBtnGfxUI& button = buttons_.emplace_back(info);
    // Whole division gives the row: place 4 is column 1 of row 1, at (265, 423).
    button.moveTo(kFirstButton.x() + place % kColumns * kColumn, kFirstButton.y() + place / kColumns * kRow);
    scroll_.content.add(button);
    relay(button, {info.event});
  }
}

void FaXianGfxUI::showBtnTypeByIsLoginFlg(int isLoginFlg) {
  for (AllFaXianBtnGfxUI& button : buttons_) button.setHasServer(isLoginFlg != 0);
}

void FaXianGfxUI::showTiShi(bool show, int faxianBtnID) {
  for (AllFaXianBtnGfxUI& button : buttons_)
    if (button.getFaxianBtnID() == faxianBtnID) button.showTishiPic(show);
}
