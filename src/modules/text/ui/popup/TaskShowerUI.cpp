/*
 * Shows the third "_" part of an item on a card whose height on the screen follows from the frame
 * number alone.
 */
#include "text/ui/popup/TaskShowerUI.h"

#include "rules/ApplicationConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr int kFrames = 61, kFramesIn = 10, kFramesOut = 10;
constexpr double kSlide = 20;  // a frame
constexpr QRectF kText(65, 68, 442, 108);
}  // namespace

TaskShowerUI::TaskShowerUI() : text_({.size = 30, .bold = true}) {
  setX((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2);
  add({background_, text_});
}

void TaskShowerUI::fill(const QString& item) {
  text_.setText(item.section('_', 2, 2));
  layTextBlock(text_, kText);
}

bool TaskShowerUI::step(int frame) {
  // Frames of sliding still ahead or already done: 10 at frame 0, so y is -200; none from 10 to
  // 51, where the card rests at y 0; 10 again at 61, when step ends it.
  const int hidden = std::max(kFramesIn - frame, frame - (kFrames - kFramesOut));
  setY(-kSlide * std::max(0, hidden));
  return frame < kFrames;
}
