/*
 * Passes figure orders on to renderers that ClassRegistry creates by their class names. A bridge
 * owns its renderer and tests the pointer before using it, so without one it stays an empty
 * sprite. The callbacks go in from the constructor, ahead of other orders. Figure data may be set
 * while nothing is shown; the renderer becomes a child of the bridge in dealShowRenWu() or
 * dealShowFigure().
 */
#include "common/ui/FigureBridges.h"

#include "platform/core/ClassRegistry.h"

PeopleUtil::PeopleUtil(const FigureCallbacks& callbacks)
    : renderer_(ClassRegistry::create<PeopleRenderer>(PeopleRenderer::kClass)) {
  if (renderer_) renderer_->initRenWuPane(callbacks);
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

void PeopleUtil::playActionByMotionNumber(int motionNumber, int playType) {
  if (renderer_) renderer_->playActionByMotionNumber(motionNumber, playType);
}

void PeopleUtil::dealShowRenWu() {
  if (!renderer_) return;
  // Takes off what the bridge showed before; the renderer lives on, as renderer_ owns it.
  removeAll();
  renderer_->dealShowRenWu();
  add(*renderer_);
}

void PeopleUtil::changeChoseColor(const QString& type, int colorId) {
  if (renderer_) renderer_->changeChoseColor(type, colorId);
}

PetFigureUtil::PetFigureUtil(const FigureCallbacks& callbacks)
    : renderer_(ClassRegistry::create<PetRenderer>(PetRenderer::kClass)) {
  if (renderer_) renderer_->initRenWuPane(callbacks);
}

void PetFigureUtil::setPetInfo(const QString& cdnUrl, int petId, int colorId) {
  if (renderer_) renderer_->setPetInfo(cdnUrl, petId, colorId);
}

void PetFigureUtil::playActionByMotionNumber(int motionNumber, int playType) {
  if (renderer_) renderer_->playActionByMotionNumber(motionNumber, playType);
}

// Clears nothing first, unlike its counterpart for people; removePetFigure() does that.
void PetFigureUtil::dealShowFigure() {
  if (!renderer_) return;
  renderer_->dealShowFigure();
  add(*renderer_);
}
