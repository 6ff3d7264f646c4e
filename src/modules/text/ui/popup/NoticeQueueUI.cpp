/*
 * Plays queued notices one after another, each for framesEach_ frames. fill() and step() do the
 * drawing, and a step can use passBy() to fade the notice in and out. When the queue runs dry the
 * timer stops and "CloseEvent" goes out.
 */
#include "text/ui/popup/NoticeQueueUI.h"

#include <algorithm>

namespace {
constexpr int kFramesIn = 6, kFramesOut = 5;
constexpr double kSink = 4;                               // a frame
constexpr int kMostWaiting = 100, kLongestNotice = 1000;  // whatever a server sends
}  // namespace

NoticeQueueUI::NoticeQueueUI(int framesEach) : framesEach_(framesEach) { ignoreTouches(); }

void NoticeQueueUI::append(const QStringList& notices) {
  const bool wasEmpty = notices_.isEmpty();
  for (const QString& notice : notices.first(std::min(notices.size(), kMostWaiting - notices_.size())))
    notices_ += notice.left(kLongestNotice);
  if (wasEmpty) showFirst();
}

void NoticeQueueUI::showFirst() {
  while (!notices_.isEmpty() && !fill(notices_.first())) notices_.removeFirst();
  if (notices_.isEmpty()) {
    frames_.stop();
    raise("CloseEvent");
    return;
  }
  frame_ = 0;
  step(0);
  if (!frames_.isRunning()) frames_.everyFrame();
}

void NoticeQueueUI::nextFrame() {
  // A notice waits for room only before its first step; once begun it runs to its end.
  if (frame_ == 0 && !hasRoom()) return;
  if (++frame_ < framesEach_) return step(frame_);
  notices_.removeFirst();
  showFirst();
}

// With 60 frames, frame 3 has alpha 0.5 and lies 12 above y. Frame 58 has out = 3, so alpha 0.4,
// and is 12 above again on its way up.
void NoticeQueueUI::passBy(int frame, double y) {
  const int in = std::min(frame, kFramesIn);
  const int out = std::max(0, frame - (framesEach_ - kFramesOut));
  setAlpha(double(in) / kFramesIn - double(out) / kFramesOut);
  setY(y + kSink * (in - kFramesIn - out));
}
