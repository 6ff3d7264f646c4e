#include "widgets/PortraitUI.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"

void PortraitUI::show(const QString& largePic) {
  load(largePic.isEmpty() ? PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::NO_PORTRAIT_PATH
                          : largePic);
}
