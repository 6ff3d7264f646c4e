#include "widgets/FigureBridges.h"

namespace {
constexpr QPointF kPaws(19, 31);  // where pets touch the ground
}

void PeopleUtil::setRenWuInfoByStr(const QString& cdnUrl, const QString& figure) {
  if (renderer_) renderer_->setRenWuInfoByStr(cdnUrl, figure);
}

void PeopleUtil::setRoleNumber(int roleNumber) {
  if (renderer_) renderer_->setRoleNumber(roleNumber);
}

void PeopleUtil::setMagicNumber(int magicNumber) {
  if (renderer_) renderer_->setMagicNumber(magicNumber);
}

void PeopleUtil::setGiftPic(Sprite* giftPic) {
  if (renderer_) renderer_->setGiftPic(giftPic);
}

void PeopleUtil::setSkillPic(Sprite* skillPic) {
  if (renderer_) renderer_->setSkillPic(skillPic);
}

// Showing comes last in these two: it may report the end of a motion, and who hears that may end the bridge.
void PeopleUtil::dealShowRenWu() {
  if (!renderer_) return;
  showOn(kFeet);
  renderer_->dealShowRenWu();
}

void PetFigureUtil::dealShowFigure() {
  if (!renderer_) return;
  showOn(kPaws);
  renderer_->dealShowFigure();
}

void PeopleUtil::changeChoseColor(const QString& type, int colorId) {
  if (renderer_) renderer_->changeChoseColor(type, colorId);
}

void PetFigureUtil::setPetInfo(const QString& cdnUrl, int petId, int colorId) {
  if (renderer_) renderer_->setPetInfo(cdnUrl, petId, colorId);
}

void PetFigureUtil::setItemPic(Sprite* itemPic) {
  if (renderer_) renderer_->setItemPic(itemPic);
}

void PetFigureUtil::changeChoseColor(int colorId) {
  if (renderer_) renderer_->changeChoseColor(colorId);
}
