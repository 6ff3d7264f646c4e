/*
 * Lays out one cell per egg on a panel, centred as a block, and fades the panel in over the shade.
 * The constructor fixes the number of cells; showResList() then fills them and startMovie() starts
 * the fade.
 */
#include "gamehappyegg/ResultUI.h"

#include <cmath>

#include "widgets/OnStage.h"

namespace gamehappyegg {

namespace {
constexpr double kTop = 300;
constexpr int kColumns = 5;
constexpr double kStep = 100, kCellsMiddle = 240;  // below the background's top
constexpr double kOneScale = 1.7;
constexpr double kOkBtn = 376;
constexpr double kFadeStep = 0.25;  // a frame
}  // namespace

ResultUI::ResultUI(int eggs)
    : okBtn_({"gamehappyegg", "OKBtnPic"}), fading_([this] {
        view_.setAlpha(std::min(1.0, view_.alpha() + kFadeStep));
        if (view_.alpha() == 1) fading_.stop();
      }) {
  shade_.setAlpha(0.5);
  add({shade_, view_});
  view_.moveTo(centredOnStage(background_), kTop);
  view_.add(background_);
  const double middle = background_.width() / 2;
  const int columns = std::min(eggs, kColumns), rows = (eggs + kColumns - 1) / kColumns;
  for (int i = 0; i < eggs; ++i) {
    // A deque leaves earlier cells where they are as it grows, so those already added to view_
    // stay valid.
    ReceiveAwardCellUI& cell = cells_.emplace_back();
    if (eggs == 1) cell.setScale(kOneScale);
    // With ten eggs, i = 7 is column 2 of 5 and row 1 of 2, so its centre lies at middle + 0 and
    // 240 + 50.
    const double x = middle + (i % columns - (columns - 1) / 2.0) * kStep;
    const double y = kCellsMiddle + (i / columns - (rows - 1) / 2.0) * kStep;
    cell.moveTo(std::round(x - cell.width() / 2), std::round(y - cell.height() / 2));
    view_.add(cell);
  }
  okBtn_.moveTo(std::round(middle - okBtn_.width() / 2), kOkBtn);
  view_.add(okBtn_);
  okBtn_.onClick(this, "CloseResultUIEvent");
}

void ResultUI::showResList(const QStringList& awards) {
  // value() gives an empty string for a missing award, so a short list is allowed.
  for (size_t i = 0; i < cells_.size(); ++i) cells_[i].show(awards.value(i));
}

void ResultUI::startMovie() {
  view_.setAlpha(0);
  fading_.everyFrame();
}

}  // namespace gamehappyegg
