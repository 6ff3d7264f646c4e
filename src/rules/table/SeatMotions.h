#pragma once
// What moves: each seat plays its motions one after the other, and so do the banners in the middle. The scene
// tells when one has ended; a seat that hears nothing goes on after a while. Also the music of day and night.
#include <array>

#include "platform/core/Clock.h"
#include "rules/entity/OneUserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"

class GameLogicEngine;

class SeatMotions : public Notifier {
 public:
  explicit SeatMotions(GameLogicEngine& engine);
  void stop();  // waits for nothing any more

  void push(int chair, int motion) { push({.chairId = chair, .motionNumber = motion}); }
  void push(const RenWuMotion& motion);
  void pushRevival(int chair);       // the doctor's needle, and up again
  void pose(int chair, int motion);  // at once and silent: how somebody lies there already
  void play(const std::shared_ptr<RenWuMotion>& motion);  // now, whatever else waits
  void forget(int chair);                                 // the seat is free
  // The lasting effect of a lover's gift begins once its motion gives way.
  void playDueEffects(int chair);

  void pushBanner(int number);

  void playBGMusic();
  void setSound(bool isOn);

 private:
  void renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& event);
  void afterLast(int chair, int motion);
  void bannerOver();
  void playBanner(int number);

  GameLogicEngine& engine_;
  std::array<std::unique_ptr<Timer>, KillGameConst::TABLE_SEAT_COUNT> patience_;
};
