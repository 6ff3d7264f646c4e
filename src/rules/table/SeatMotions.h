#pragma once
// What moves: each seat plays its motions one after the other, and so do the banners in the middle. The scene
// tells when one has ended; a seat that hears nothing goes on after a while. A motion brings its sounds. Also
// the music of day and night.
#include <array>

#include "platform/core/Clock.h"
#include "rules/event/Events.h"
#include "rules/table/MotionQueue.h"
#include "rules/util/KillGameConst.h"

class GameLogicEngine;

class SeatMotions : public Notifier {
 public:
  explicit SeatMotions(GameLogicEngine& engine);
  void stop();  // waits for nothing any more

  void push(int chair, int motion) { push({.chairId = chair, .motionNumber = motion}); }
  void push(const RenWuMotion& motion);
  void playInstead(const RenWuMotion& motion);  // of what the figure does now
  void pushRevival(int chair);                  // the doctor's needle, and up again
  void pose(int chair, int motion);             // at once and silent: how somebody lies there already
  void forget(int chair);                       // the seat is free

  void pushBanner(const QString& picture);

  void playBGMusic();
  void setSound(bool isOn);

 private:
  void renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& event);
  void show(const RenWuMotion& motion);
  void afterLast(int chair, int motion);
  void playDueEffects(int chair);
  void bannerOver();
  void playBanner(const QString& picture);

  GameLogicEngine& engine_;
  MotionQueue queue_;
  std::array<std::unique_ptr<Timer>, KillGameConst::TABLE_SEAT_COUNT> patience_;
};
