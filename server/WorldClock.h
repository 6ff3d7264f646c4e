#pragma once
// The time of a world, in its own milliseconds; a fast world has more of them. It goes on with the turns of
// the event loop, a little at each, so it waits for a busy machine. However fast a world is, nobody's time to
// act is over before he could hear of it.
#include <QElapsedTimer>
#include <QTimer>
#include <functional>
#include <set>

class World;
class WorldTimer;

class WorldClock {
 public:
  explicit WorldClock(const World& world);
  qint64 now() const { return qint64(exactTime()); }

 private:
  friend class WorldTimer;
  double exactTime() const;
  void beat();
  void awaitBeat();

  const World& world_;
  double time_ = 0;  // at the last beat
  QElapsedTimer sinceBeat_;
  QTimer beat_;
  std::set<std::pair<qint64, WorldTimer*>> timers_;  // by the time when they fall due
};

// Calls its action later, once or again and again, until it is stopped or ends.
class WorldTimer : public QObject {
 public:
  explicit WorldTimer(World& world, std::function<void()> action = {}, QObject* parent = nullptr);
  ~WorldTimer() override { stop(); }
  static void later(World& world, int milliseconds, QObject* context, std::function<void()> action);

  void once(int milliseconds) { start(milliseconds, 0); }
  void every(int milliseconds) { start(milliseconds, milliseconds); }
  void stop();
  bool isRunning() const { return due_ >= 0; }
  int remaining() const;

 private:
  friend class WorldClock;
  void start(int milliseconds, int interval);

  WorldClock& clock_;
  std::function<void()> action_;
  qint64 due_ = -1;
  int interval_ = 0;  // 0: once
};
