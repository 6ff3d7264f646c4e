/*
 * Passes the table's sound requests on to the music, the seats' figures or the mixer. The sound
 * setting is looked at when something starts; stopping and muting ignore it, so what began before
 * it was switched off can still be ended.
 */
#include "rules/sound/SoundTimeHelper.h"

#include "rules/sound/GameSoundHelper.h"

void SoundTimeHelper::initSoundHelper(const QString& cdnUrl) { GameSoundHelper::initSoundHelper(cdnUrl); }

void SoundTimeHelper::playBGSound(const QString& name) {
  if (soundOpenFlg) GameSoundHelper::playBGSound(name);
}

void SoundTimeHelper::stopBGSound() { GameSoundHelper::stopBGSound(); }
void SoundTimeHelper::muteBGSound() { GameSoundHelper::muteBGSound(); }

void SoundTimeHelper::playRenWuSoundByChairId(int chairId, int motionNumber) {
  // A negative chair such as -1 becomes a huge size_t and fails this comparison too.
  if (soundOpenFlg && size_t(chairId) < seats_.size()) seats_[chairId].playRenWuSound(motionNumber);
}

void SoundTimeHelper::stopAndClearRenWuSoundListByChairId(int chairId) {
  if (size_t(chairId) < seats_.size()) seats_[chairId].stopAndClearRenWuSoundList();
}

void SoundTimeHelper::stopAndClearAllRenWuSoundList() {
  for (OneUserSoundHelper& seat : seats_) seat.stopAndClearRenWuSoundList();
}

void SoundTimeHelper::playGiftSound(const QString& name) {
  if (soundOpenFlg) Sound::play(name);
}

void SoundTimeHelper::stopAllSound() { Sound::stopAll(); }
