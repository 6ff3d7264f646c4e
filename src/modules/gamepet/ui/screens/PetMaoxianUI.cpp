/*
 * Draws a map with three places, where the player either picks one or sees where a pet is staying.
 * Touching a sign highlights its region and plays a clip there, and a click raises an event with
 * the id and name of the place. While a pet is away the signs are hidden and a marker with its
 * picture stands on the map; petMaoXianInitFun brings the signs back.
 */
#include "gamepet/ui/screens/PetMaoxianUI.h"

#include <cmath>

#include "gamepet/Events.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 680;
constexpr double kTitleAbove = 60;
constexpr double kMarkerRaised = 10;

struct Map {
  int riskid;
  const char *name, *sign, *region;
  QPointF middle;  // on the picture of the map
};
constexpr double kSignBelow = 92;
const Map kMaps[] = {
    {1, "Hot Volcano", "MaoXianChiReHuoShanBtn", "ChiReHuoShanPressedPic", {186, 206}},
    {2, "Mysterious Cave", "MaoXianShenMiShanDongBtn", "ShenMiShanDongPressedPic", {500, 400}},
    {3, "Primary Forest", "MaoXianYuanShiSenLiBtn", "YuanShiSenLinPressedPic", {196, 590}}};
}  // namespace

PetMaoxianUI::PetMaoxianUI() : PetScreenUI("MaoXianBG", kMiddle) {
  const auto centre = [this](Sprite& part, QPointF middle) {
    addAt(part, std::round(middle.x() - part.width() / 2), std::round(middle.y() - part.height() / 2));
  };
  addAt(regionLayer_, 0, 0);
  for (const Map& map : kMaps) {
    auto& sign = signs_.emplace_back(ButtonPictures{"gamepet", map.sign});
    centre(sign, map.middle + QPointF(0, kSignBelow));
    // Signs are made in the order of kMaps, so this index finds the place of a sign in the table
    // when a handler runs later.
    const int index = int(signs_.size()) - 1;
    sign.listen(touch::kEnter, this, [=, this] { pointAt(index); });
    for (const QString& end : {touch::kLeave, touch::kUp}) sign.listen(end, this, &PetMaoxianUI::pointAtNone);
    sign.onClick(this, [=, this] {
      raise(PetMaoXianEvent({.riskid = kMaps[index].riskid, .mapName = kMaps[index].name}));
    });
  }
  centre(title_, {background_.width() / 2, -kTitleAbove});
  // The clip and the region appear at a place while its sign is being touched; they ignore touches
  // so that they cannot come between the pointer and the sign.
  for (Sprite* part : Sprites{&title_, &regionLayer_, &selection_, &marker_}) part->ignoreTouches();
  pet_.moveTo(markerPicture_.width() / 2, markerPicture_.height() / 2 - kMarkerRaised);
  marker_.add({markerPicture_, pet_});
  selection_.stopAt(1);
  addCloseButton();
}

void PetMaoxianUI::petTakingRiskFun(int riskid, int petid) {
  // Cleared here and not left to a touch event, since the signs that send those are hidden next.
  pointAtNone();
  remove(marker_);
  for (Sprite& sign : signs_) sign.setVisible(false);
  pet_.show(petid);
  const auto map = std::ranges::find(kMaps, riskid, &Map::riskid);
  if (map != std::end(kMaps))
    addAt(marker_, map->middle.x() - markerPicture_.width() / 2,
          map->middle.y() - markerPicture_.height() / 2);
}

void PetMaoxianUI::petMaoXianInitFun() {
  remove(marker_);
  for (Sprite& sign : signs_) sign.setVisible(true);
}

void PetMaoxianUI::pointAt(int map) {
  region_.show("gamepet", kMaps[map].region);
  const QPointF middle = kMaps[map].middle;
  // The regions have pictures of their own, so the size is read only after show().
  region_.moveTo(middle.x() - region_.width() / 2, middle.y() - region_.height() / 2);
  regionLayer_.add(region_);
  addAt(selection_, middle.x(), middle.y());
  selection_.playFrom(1);
}

void PetMaoxianUI::pointAtNone() {
  // Release and leave can both arrive for one touch, so this also runs when nothing is highlighted
  // any more.
  selection_.stopAt(1);
  remove(selection_);
  regionLayer_.remove(region_);
}

}  // namespace gamepet
