/*
 * Fills a paged grid with what a player owns, one picture and one count to a cell. The grid is
 * emptied and hidden by clear and comes back with the next setInfoFun.
 */
#include "text/ui/profile/GeRenWuPinUI.h"

#include <cmath>

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"

namespace {
constexpr int kMostShown = 99;
constexpr QPointF kGridPlace(29, 26), kPlatePlace(114, 112);
constexpr double kPagerY = 706, kPictureScale = 1.84;
}  // namespace

GeRenWuPinCellUI::GeRenWuPinCellUI()
    : count_({.size = 22, .bold = true, .align = TextStyle::Align::Center}, plate_.width()) {
  ignoreTouches();
  picture_.setScale(kPictureScale);
  // The picture is placed by its middle, 10 above that of the cell; the count shares the place and
  // the width of its plate.
  arrange({{background_, {}},
           {picture_, {std::round(background_.width() / 2), std::round(background_.height() / 2) - 10}},
           {plate_, kPlatePlace},
           {count_, kPlatePlace}});
}

void GeRenWuPinCellUI::show(const PropEntity& prop) {
  // Type 3 and number 7 give "3_7" and the suffix, both on the server and in the local store.
  const QString file = QString("%1_%2").arg(prop.proptype).arg(prop.propnumber) + Clip::kSuffix;
  picture_.load(PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::GAME_GIFT_PATH + file,
                KillGameConst::SAVEDATA_GAME_GIFT_PATH + file);
  // A count of 250 shows as 99.
  count_.setText(QString::number(std::min(prop.propcount, kMostShown)));
}

GeRenWuPinUI::GeRenWuPinUI() {
  arrange({{background_, {}},
           {props_, kGridPlace},
           {pager_, {centred(pager_.width(), background_.width()), kPagerY}}});
}

void GeRenWuPinUI::setInfoFun(const ShuJuTongJiEntity& player) {
  props_.showAll({player.allProp.begin(), player.allProp.end()});
  props_.setVisible(true);
}

void GeRenWuPinUI::clear() {
  props_.showAll({});
  props_.setVisible(false);  // its words would say that there is nothing
}
