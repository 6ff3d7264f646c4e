#include "platform/core/Clock.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QElapsedTimer>
#include <QPointer>
#include <QTimer>
#include <set>

// All running timers in the order in which they fall due. One system timer waits for the first of them.
class Schedule {
 public:
  static Schedule& get() {
    static Schedule& schedule = *new Schedule;  // never ends: the last timers end with the process
    return schedule;
  }

  qint64 now() const { return byHand_ ? handTime_ : elapsed_.elapsed(); }
  qint64 wallTime() const { return byHand_ ? handWallTime_ : QDateTime::currentMSecsSinceEpoch(); }

  void add(Timer* timer) {
    timer->order_ = ++order_;
    entries_.insert({timer->due_, timer->order_, timer});
    arm();
  }
  void remove(Timer* timer) { entries_.erase({timer->due_, timer->order_, timer}); }

  void setByHand(bool byHand) {
    handTime_ = elapsed_.elapsed();
    handWallTime_ = QDateTime::currentMSecsSinceEpoch();
    byHand_ = byHand;
    arm();
  }
  void advance(qint64 milliseconds) {
    const qint64 end = handTime_ + milliseconds;
    while (!entries_.empty() && entries_.begin()->due <= end) {
      const qint64 due = std::max(handTime_, entries_.begin()->due);
      handWallTime_ += due - handTime_;
      handTime_ = due;
      runFirst();
    }
    handWallTime_ += end - handTime_;
    handTime_ = end;
  }

 private:
  struct Entry {
    qint64 due;
    qint64 order;
    Timer* timer;
    auto operator<=>(const Entry&) const = default;
  };

  Schedule() { elapsed_.start(); }

  void runFirst() {
    Timer* timer = entries_.begin()->timer;
    entries_.erase(entries_.begin());
    const int interval = timer->interval_;
    if (interval == 0)
      timer->due_ = -1;
    else
      timer->start(interval < 0 ? nextFrame(now()) : std::max(timer->due_ + interval, now()), interval);
    const auto action = timer->action_;  // the timer may end in its own action
    action();
  }

  // Runs what is due now, but not what these actions start anew.
  void runDue() {
    const qint64 lastOrder = order_;
    const qint64 time = now();
    while (!entries_.empty() && entries_.begin()->due <= time && entries_.begin()->order <= lastOrder)
      runFirst();
    arm();
  }

  void arm() {
    if (byHand_ || entries_.empty() || !QCoreApplication::instance()) {
      if (system_) system_->stop();
      return;
    }
    if (!system_) {
      system_ = new QTimer(QCoreApplication::instance());
      system_->setTimerType(Qt::PreciseTimer);
      system_->setSingleShot(true);
      QObject::connect(system_, &QTimer::timeout, system_, [this] { runDue(); });
    }
    system_->start(static_cast<int>(std::clamp<qint64>(entries_.begin()->due - now(), 0, 1 << 30)));
  }

 public:
  static qint64 frameAt(qint64 time) { return time * kFramesPerSecond / 1000; }
  static qint64 nextFrame(qint64 time, int frames = 1) {
    return ((frameAt(time) + frames) * 1000 + kFramesPerSecond - 1) / kFramesPerSecond;
  }

 private:
  QElapsedTimer elapsed_;
  QPointer<QTimer> system_;
  std::set<Entry> entries_;
  qint64 order_ = 0;
  bool byHand_ = false;
  qint64 handTime_ = 0;
  qint64 handWallTime_ = 0;
};

qint64 Clock::now() { return Schedule::get().now(); }
qint64 Clock::wallTime() { return Schedule::get().wallTime(); }
qint64 Clock::frame() { return Schedule::frameAt(now()); }

Clock::ByHand::ByHand() { Schedule::get().setByHand(true); }
Clock::ByHand::~ByHand() { Schedule::get().setByHand(false); }
void Clock::ByHand::advance(qint64 milliseconds) { Schedule::get().advance(milliseconds); }

Timer::Timer(std::function<void()> action) : action_(std::move(action)) {}
Timer::~Timer() { stop(); }

void Timer::once(int milliseconds) { start(Clock::now() + std::max(milliseconds, 0), 0); }
void Timer::every(int milliseconds) {
  const int interval = std::max(milliseconds, 1);
  start(Clock::now() + interval, interval);
}
void Timer::everyFrame() { start(Schedule::nextFrame(Clock::now()), -1); }
void Timer::afterFrames(int frames) { start(Schedule::nextFrame(Clock::now(), frames), 0); }

void Timer::start(qint64 due, int interval) {
  stop();
  due_ = due;
  interval_ = interval;
  Schedule::get().add(this);
}

void Timer::stop() {
  if (due_ < 0) return;
  Schedule::get().remove(this);
  due_ = -1;
}
