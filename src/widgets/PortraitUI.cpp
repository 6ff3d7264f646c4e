/*
 * Loads a player's picture from its address, or that of nobody when the address is empty, and
 * falls back on a built-in picture when loading fails.
 */
#include "widgets/PortraitUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"

// The comma operator sets the rounding on the parameter before the base class receives it.
PortraitUI::PortraitUI(ResourceFit fit) : ResourceUI((fit.round = kRound, fit)) {
  listen(kFailed, this, [this] { put(nobody_); });
}

void PortraitUI::show(const QString& largePic) {
  load(largePic.isEmpty() ? PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::NO_PORTRAIT_PATH
                          : largePic);
}
