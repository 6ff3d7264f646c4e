#pragma once
// The program's one clock: milliseconds since the start, timers and displayed frames. It goes on while the
// device sleeps or has stopped the program; after that, what came meanwhile is read before any timer runs.
// Tests turn it by hand, so no test waits.
#include <QtGlobal>
#include <functional>

inline constexpr int kFramesPerSecond = 24;

class Clock {
 public:
  static qint64 now();       // milliseconds since the start
  static qint64 wallTime();  // milliseconds since 1970, UTC
  static qint64 frame();     // displayed since the start

  // Until when the program heard what came in. That is now, but for the moments after a sleep or a stop: what
  // it reads then may have waited since this time.
  static qint64 heardUntil();

  // While one of these lives, time stands still but for advance(), which runs every timer that falls due, in
  // order. The wall clock moves along.
  class ByHand {
   public:
    ByHand();
    ~ByHand();
    ByHand(const ByHand&) = delete;
    ByHand& operator=(const ByHand&) = delete;
    void advance(qint64 milliseconds);
    void sleep(qint64 milliseconds);  // as the device does
  };
};

// Calls its action later, once or again and again, until it is stopped or ends. Starting a running timer
// starts it anew. The action may restart, stop or destroy the timer.
class Timer {
 public:
  explicit Timer(std::function<void()> action);
  ~Timer();
  Timer(const Timer&) = delete;
  Timer& operator=(const Timer&) = delete;

  void once(int milliseconds);
  void every(int milliseconds);
  void everyFrame();             // in step with the display, 24 times a second, on screen or not
  void afterFrames(int frames);  // once, in step with the display
  void stop();
  bool isRunning() const { return due_ >= 0; }

 private:
  friend class Schedule;
  void start(qint64 due, int interval);

  std::function<void()> action_;
  qint64 due_ = -1;
  qint64 order_ = 0;
  int interval_ = 0;  // 0: once, -1: every frame
};
