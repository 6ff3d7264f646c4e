#pragma once
#include <QStringList>

#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"

// What the banners share that show one notice after another, in the order of arrival: each takes its turn for
// a number of frames, the next follows without a pause, and "CloseEvent" comes after the last. Notices take
// no touches.
class NoticeQueueUI : public Sprite {
 protected:
  explicit NoticeQueueUI(int framesEach);
  void append(const QStringList& notices);

  virtual bool fill(const QString& notice) = 0;  // false: nothing in it can be shown, and it is skipped
  virtual void step(int frame) = 0;              // from 0, which is the look before it moves
  virtual bool hasRoom() const { return true; }  // false: the notice waits where it is before it moves

  // Fades and sinks in to its place, stays there, and rises and fades out again.
  void passBy(int frame, double y);

 private:
  void showFirst();
  void nextFrame();

  int framesEach_, frame_ = 0;
  QStringList notices_;  // the first is on show
  Timer frames_{[this] { nextFrame(); }};
};
