/*
 * Plays the click sound that was set and keeps its channel, so that the next click can stop it.
 */
#include "widgets/BtnSoundHelper.h"

#include "platform/core/Sound.h"

namespace {
QString btnSound;
Sound::Channel btnSoundChannel = 0;
}  // namespace

void BtnSoundHelper::setBtnSound(const QString& sound) { btnSound = sound; }

void BtnSoundHelper::playBtnSound() {
  Sound::stop(btnSoundChannel);
  btnSoundChannel = isOn ? Sound::play(btnSound) : 0;
}
