/*
 * Starts loading in show() and finishes in appear(), which the callbacks of figure_ call when the
 * figure can be put on view.
 */
#include "widgets/PlayerFigureUI.h"

#include "rules/entity/UserEntity.h"

PlayerFigureUI::PlayerFigureUI(bool hasPet) {
  ignoreTouches();
  figure_.petShowFlag = hasPet;
  figure_.setVisible(false);
  add(figure_);
}

void PlayerFigureUI::show(const QString& figure) {
  if (figure.isEmpty()) return clear();
  isWanted_ = true;
  figure_.setRenWuInfoByStr(PublicCommonEntity::myUserEntity->cdnUrl, figure);
}

void PlayerFigureUI::clear() {
  isWanted_ = false;
  figure_.removeAllPic();
  figure_.removePetFigure();
  figure_.removeRenWuBG();
  figure_.setVisible(false);
}

void PlayerFigureUI::appear(bool isNew) {
  // An answer that comes after clear() must not bring the figure back.
  if (!isWanted_) return;
  figure_.removeAllPic();
  // A new figure has to go through dealShowRenWu() as well; one shown again only needs to be made
  // visible, since removeAllPic() has just hidden it.
  isNew ? figure_.showLoadRenWu() : figure_.addLoadRenWu();
  figure_.setVisible(true);
  raise(kShown);
}
