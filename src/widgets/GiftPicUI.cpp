/*
 * Builds the address of a gift's picture and the path of its kept copy, then loads it.
 */
#include "widgets/GiftPicUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"

void GiftPicUI::show(int type, int number) {
  const UserEntity* const player = PublicCommonEntity::myUserEntity;
  // The address begins with the player's server, so without a player nothing can be loaded.
  if (type <= 0 || number <= 0 || !player) return clear();
  const QString file = QString("%1_%2").arg(type).arg(number) + Clip::kSuffix;
  load(player->cdnUrl + KillGameConst::GAME_GIFT_PATH + file, KillGameConst::SAVEDATA_GAME_GIFT_PATH + file);
}
