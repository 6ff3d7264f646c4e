/*
 * Builds a file name from a pet's type and number and hands ResourceUI two places for it: the
 * address on the content server and the path of the local copy.
 */
#include "widgets/PetPictures.h"

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/PetInfoConstant.h"

PetPictureUI::PetPictureUI(double size)
    : ResourceUI({.size = {size, size}, .isCentred = true, .isWhole = true, .isKept = true}) {
  ignoreTouches();
}

void PetPictureUI::show(int petId) {
  const PetInfo pet = PetInfoConstant::getPetInfoByPetId(petId);
  // Without both parts there is no file to name; the old picture goes, since it would stand for
  // the wrong pet.
  if (!pet.type || !pet.number) return clear();
  // Type 3 and number 12 give "3_12.png".
  const QString file = QString("%1_%2.png").arg(*pet.type).arg(*pet.number);
  load(ApplicationConst::CDN_URL + KillGameConst::Mobile_PET_ICON_PATH + file,
       KillGameConst::SAVEDATA_PET_ICON_PATH + file);
}

PetPropUtil::PetPropUtil(bool isHeld) : ResourceUI({.isWhole = !isHeld, .isKept = true}) { ignoreTouches(); }

void PetPropUtil::showRes(int type, int number) {
  const QString file = QString("%1_%2").arg(type).arg(number) + Clip::kSuffix;
  load(ApplicationConst::CDN_URL + KillGameConst::Mobile_PET_PROP_PATH + file,
       KillGameConst::SAVEDATA_PET_PROP_PATH + file);
}
