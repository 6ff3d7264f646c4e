#pragma once
// All sounds of the table: the music, the sounds of the eighteen figures and fireworks. The table engine owns
// it and tells it what happens; the player's sound setting decides whether anything new starts.
#include <array>

#include "rules/sound/OneUserSoundHelper.h"
#include "rules/util/KillGameConst.h"

class SoundTimeHelper {
 public:
  explicit SoundTimeHelper(bool soundOpenFlgIn) : soundOpenFlg(soundOpenFlgIn) {}

  bool soundOpenFlg;

  void initSoundHelper(const QString& cdnUrl);  // where the music comes from
  void playBGSound(const QString& name);
  void stopBGSound();
  void muteBGSound();

  // A chair that does not exist is silent.
  void playRenWuSoundByChairId(int chairId, int motionNumber);
  void stopAndClearRenWuSoundListByChairId(int chairId);
  void stopAndClearAllRenWuSoundList();

  void playGiftSound(const QString& name);
  void stopAllSound();  // of the whole application, clicks included

 private:
  std::array<OneUserSoundHelper, KillGameConst::TABLE_SEAT_COUNT> seats_;
};
