/*
 * Announces finished tasks one after another on a board that slides down into view and back up.
 * The list is cut at its commas and queued in the base class. The mask has the size of the
 * background, so what slides above it is hidden.
 */
#include "text/ui/popup/TaskShowerUI.h"

#include <cmath>

namespace {
constexpr int kFrames = 61, kFramesIn = 10, kFramesOut = 10;
constexpr double kSlide = 20;  // a frame
constexpr double kTextWidth = 442;
constexpr double kTextMiddle = 110;
}  // namespace

TaskShowerUI::TaskShowerUI()
    : NoticeQueueUI(kFrames),
      text_({.size = 30, .bold = true}, kTextWidth),
      window_(background_.width(), background_.height(), Qt::black) {
  pane_.add(background_);
  pane_.add(text_);
  add(pane_);
  add(window_);
  pane_.setMask(&window_);
}

void TaskShowerUI::showCompleteTask(const QString& completeNewTask) {
  append(completeNewTask.split(',', Qt::SkipEmptyParts));
}

bool TaskShowerUI::fill(const QString& item) {
  // Only the third field is shown: "5_x_Win a game" gives "Win a game".
  text_.setText(item.section('_', 2, 2));
  TextStyle style = text_.style();
  style.align = text_.lineCount() > 1 ? TextStyle::Align::Left : TextStyle::Align::Center;
  text_.setStyle(style);
  const double width = text_.lineCount() > 1 ? text_.textWidth() : kTextWidth;
  text_.moveTo(std::round((background_.width() - width) / 2),
               std::round(kTextMiddle - text_.textHeight() / 2));
  return true;
}

void TaskShowerUI::step(int frame) {
  // Counts the frames' worth of slide still out of view: frame 4 gives 6 and y -120, frames 10 to
  // 51 give 0, and frame 60 gives 9 and y -180.
  const int hidden = std::max(kFramesIn - frame, frame - (kFrames - kFramesOut));
  pane_.setY(-kSlide * std::max(0, hidden));
}
