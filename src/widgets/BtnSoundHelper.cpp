#include "widgets/BtnSoundHelper.h"

#include "platform/core/Sound.h"
#include "rules/entity/UserEntity.h"

namespace {
QString btnSound;
Sound::Channel btnSoundChannel = 0;
}  // namespace

void BtnSoundHelper::setBtnSound(const QString& sound) { btnSound = sound; }

void BtnSoundHelper::playBtnSound() {
  Sound::stop(btnSoundChannel);
  const UserEntity* player = PublicCommonEntity::myUserEntity;
  btnSoundChannel = !player || player->soundSet ? Sound::play(btnSound) : 0;
}
