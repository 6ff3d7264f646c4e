/*
 * Loads the given picture or, for an empty address, the stock portrait from the user's content
 * server.
 */
#include "common/ui/PortraitUI.h"

#include "text/entity/UserEntity.h"
#include "text/util/KillGameConst.h"

void PortraitUI::show(const QString& largePic) {
  load(largePic.isEmpty() ? PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::NO_PORTRAIT_PATH
                          : largePic);
}
