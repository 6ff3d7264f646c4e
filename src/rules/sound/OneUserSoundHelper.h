#pragma once
// The sounds of one seat's figure. Each sound of a motion starts at its own time.
#include <QList>

#include "platform/core/Clock.h"
#include "platform/core/Sound.h"

class OneUserSoundHelper {
 public:
  // Joins what still plays here. Whoever wants the new motion alone stops the old one first.
  void playRenWuSound(int motionNumber);
  void stopAndClearRenWuSoundList();

 private:
  struct Entry {
    QString name;
    int playTime, delay;
    bool isStarted = false;
    Sound::Channel channel = 0;
  };
  void tick();

  QList<Entry> entries_;
  qint64 startTime_ = 0;
  Timer timer_{[this] { tick(); }};
};
