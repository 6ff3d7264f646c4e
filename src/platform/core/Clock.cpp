#include "platform/core/Clock.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QPointer>
#include <QTimer>
#include <algorithm>
#include <chrono>
#include <ctime>
#include <limits>
#include <set>

namespace {
constexpr int kLate = 2000;         // later than this, the program did not run meanwhile
constexpr int kReading = 500;       // for what came in then
constexpr int kLongestWait = 1000;  // system timers stand still while the device sleeps

// Milliseconds since the device was started, asleep or not.
qint64 sinceBoot() {
#ifdef CLOCK_BOOTTIME
  timespec time;
  if (clock_gettime(CLOCK_BOOTTIME, &time) == 0) return time.tv_sec * 1000ll + time.tv_nsec / 1'000'000;
#endif
  // Elsewhere this one does not stop.
  return std::chrono::duration_cast<std::chrono::milliseconds>(
             std::chrono::steady_clock::now().time_since_epoch())
      .count();
}
}  // namespace

// All running timers in the order in which they fall due. One system timer waits for the first of them.
class Schedule {
 public:
  static Schedule& get() {
    static Schedule& schedule = *new Schedule;  // never ends: the last timers end with the process
    return schedule;
  }

  qint64 now() const { return byHand_ ? handTime_ : sinceBoot() - start_; }
  qint64 wallTime() const { return byHand_ ? handWallTime_ : QDateTime::currentMSecsSinceEpoch(); }

  qint64 heardUntil() {
    noticeGap();
    return now() < readsUntil_ ? gapStart_ : now();
  }

  void add(Timer* timer) {
    timer->order_ = ++order_;
    entries_.insert({timer->due_, timer->order_, timer});
    arm();
  }
  void remove(Timer* timer) { entries_.erase({timer->due_, timer->order_, timer}); }

  void setByHand(bool byHand) {
    start_ = std::min(start_, sinceBoot() - handTime_);  // never back: timers may outlive the hand
    handTime_ = sinceBoot() - start_;
    handWallTime_ = QDateTime::currentMSecsSinceEpoch();
    byHand_ = byHand;
    readsUntil_ = 0;
    nextLook_ = kNever;
    arm();
  }
  void advance(qint64 milliseconds) {
    const qint64 end = handTime_ + milliseconds;
    while (!entries_.empty() && nextRun() <= end) {
      turnTo(std::max(handTime_, nextRun()));
      runFirst();
    }
    turnTo(end);
  }
  void sleep(qint64 milliseconds) {
    nextLook_ = handTime_;
    turnTo(handTime_ + milliseconds);
    noticeGap();
    nextLook_ = kNever;
  }

 private:
  struct Entry {
    qint64 due;
    qint64 order;
    Timer* timer;
    auto operator<=>(const Entry&) const = default;
  };

  static constexpr qint64 kNever = std::numeric_limits<qint64>::max();

  void turnTo(qint64 time) {
    handWallTime_ += time - handTime_;
    handTime_ = time;
  }

  qint64 nextRun() const { return std::max(entries_.begin()->due, readsUntil_); }

  // Whoever comes first after a sleep or a stop finds that time has gone on.
  void noticeGap() {
    const qint64 time = now();
    if (time - kLate <= nextLook_) return;
    gapStart_ = nextLook_;
    nextLook_ = readsUntil_ = time + kReading;
  }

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
    noticeGap();
    const qint64 lastOrder = order_;
    const qint64 time = now();
    while (!entries_.empty() && nextRun() <= time && entries_.begin()->order <= lastOrder) runFirst();
    arm();
  }

  void arm() {
    if (byHand_) return;
    noticeGap();
    nextLook_ = kNever;
    if (entries_.empty() || !QCoreApplication::instance()) {
      if (system_) system_->stop();
      return;
    }
    if (!system_) {
      system_ = new QTimer(QCoreApplication::instance());
      system_->setTimerType(Qt::PreciseTimer);
      system_->setSingleShot(true);
      QObject::connect(system_, &QTimer::timeout, system_, [this] { runDue(); });
    }
    const qint64 time = now(), wait = std::clamp<qint64>(nextRun() - time, 0, kLongestWait);
    nextLook_ = time + wait;
    system_->start(int(wait));
  }

 public:
  static qint64 frameAt(qint64 time) { return time * kFramesPerSecond / 1000; }
  static qint64 nextFrame(qint64 time, int frames = 1) {
    return ((frameAt(time) + frames) * 1000 + kFramesPerSecond - 1) / kFramesPerSecond;
  }

 private:
  qint64 start_ = sinceBoot();
  QPointer<QTimer> system_;
  std::set<Entry> entries_;
  qint64 order_ = 0;
  qint64 nextLook_ = kNever;              // when the system timer is to wake the program
  qint64 gapStart_ = 0, readsUntil_ = 0;  // of the last sleep or stop, and after it
  bool byHand_ = false;
  qint64 handTime_ = 0;
  qint64 handWallTime_ = 0;
};

qint64 Clock::now() { return Schedule::get().now(); }
qint64 Clock::wallTime() { return Schedule::get().wallTime(); }
qint64 Clock::heardUntil() { return Schedule::get().heardUntil(); }
qint64 Clock::frame() { return Schedule::frameAt(now()); }

Clock::ByHand::ByHand() { Schedule::get().setByHand(true); }
Clock::ByHand::~ByHand() { Schedule::get().setByHand(false); }
void Clock::ByHand::advance(qint64 milliseconds) { Schedule::get().advance(milliseconds); }
void Clock::ByHand::sleep(qint64 milliseconds) { Schedule::get().sleep(milliseconds); }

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
