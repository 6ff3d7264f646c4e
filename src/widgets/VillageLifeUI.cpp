/*
 * Changes one small thing in a village picture at each tick of a timer. The constructor lays the
 * cloud, the lights and the dark windows at the places of the view, with lights and windows hidden
 * at first. The timer runs only while the sprite is on screen, and step() lets a tick pass
 * uncounted when isDisturbed() says so.
 */
#include "widgets/VillageLifeUI.h"

#include "platform/view/Stage.h"
#include "rules/ApplicationConst.h"

namespace {
constexpr int kStep = 500;        // ms
constexpr int kWindowStays = 16;  // steps
constexpr double kStar = 22, kFirefly = 26;
constexpr QPointF kEdge(1, 640);  // of the screen, where only the shade of a dialog takes touches
const std::vector<QRectF> kHouseWindows{{309.6, -60.2, 27, 33.5}, {487.3, -52, 24, 29.7},
                                        {523.4, -97, 17.2, 21.4}, {143.3, -52, 24, 29.7},
                                        {383.4, -60.2, 27, 33.5}, {552.7, -52, 24, 29.7}};
}  // namespace

const VillageLifeUI::View VillageLifeUI::kLogin{
    601.6,
    -236,
    {{70, -388}, {655, -300}, {240, -542}, {46, -270}, {616, -226}},
    {{36, 500}, {690, 420}, {24, 330}, {668, 560}, {700, 250}},
    kHouseWindows};
const VillageLifeUI::View VillageLifeUI::kServers{307.2, -214, {}, {}, kHouseWindows};
const VillageLifeUI::View VillageLifeUI::kLobby{
    1100, 0, {}, {}, {{127.5, -73, 11, 13}, {579.5, -67, 11, 13}, {103.5, -41, 14, 17}}};

VillageLifeUI::VillageLifeUI(const View& view) {
  moveTo(0, view.ground);
  if (view.cloudFoot != 0) {
    // cloudFoot is the lower edge, counted from the ground: for kLogin it lies at 601.6 - 236 =
    // 365.6 in the parent.
    cloud_.moveTo(0, view.cloudFoot - cloud_.height());
    add(cloud_);
  }
  const auto around = [](QPointF middle, double size) {
    return QRectF(middle.x() - size / 2, middle.y() - size / 2, size, size);
  };
  // Stars and fireflies go into the same list by turns, so they also take their turns alternately.
  for (size_t i = 0; i < view.stars.size(); ++i) {
    put(lights_, "VillageStarPic", around(view.stars[i], kStar));
    put(lights_, "VillageFireflyPic", around(view.fireflies[i], kFirefly));
  }
  for (const QRectF& window : view.windows) put(darkWindows_, "VillageDarkWindowPic", window);
  ignoreTouches();
  // Fitted each time it comes on screen, not in the constructor, where it has no parent whose
  // stretching could be measured.
  listen(kCameOnScreen, this, [this] {
    fitToPicture();
    timer_.every(kStep);
  });
  listen(kWentOffScreen, this, [this] { timer_.stop(); });
}

void VillageLifeUI::put(Turns& turns, const char* name, const QRectF& place) {
  // A deque keeps references to its earlier elements valid when it grows at the end, so the
  // pictures already added stay where they are.
  Picture& picture = turns.pictures.emplace_back("index", name);
  picture.setWidth(place.width());
  picture.setHeight(place.height());
  picture.moveTo(place.topLeft());
  picture.setVisible(false);
  add(picture);
}

void VillageLifeUI::Turns::next() {
  // Each picture gets two changes in a row, one to show and one to hide it: changes 0 and 1 go to
  // picture 0, 2 and 3 to picture 1. The list must not be empty, which step() checks.
  Picture& picture = pictures[changes++ / 2 % pictures.size()];
  picture.setVisible(!picture.isVisible());
}

// High narrow screens stretch the stage; the houses keep their shape there.
void VillageLifeUI::fitToPicture() {
  // The own scale must be 1 while measuring, or the last correction would count again. If a unit
  // is then 1 wide and 1.25 high on the stage, the height is scaled by 0.8.
  setScale(1);
  const QPointF origin = toStage({0, 0}), unit = toStage({1, 1}) - origin;
  setScale(1, unit.x() / unit.y());
}

bool VillageLifeUI::isDisturbed() const {
  if (stage()->focus() || !stage()->isInFront) return true;
  const Sprite* touched = stage()->root.touchedAt(parent()->toStage(kEdge));
  // What is hit at the edge disturbs only if it neither contains the parent nor lies inside it, as
  // with a shade laid over the whole screen.
  return touched && !parent()->isInside(*touched) && !touched->isInside(*parent());
}

void VillageLifeUI::step() {
  if (isDisturbed()) return;
  ++steps_;
  // Every 16th step, 8 seconds apart, changes a window, the other even steps a light, and the odd
  // ones move the cloud. A step whose kind is missing falls through: kServers has no lights, so
  // its cloud moves on those even steps too.
  if (steps_ % kWindowStays == 0 && !darkWindows_.pictures.empty()) {
    darkWindows_.next();
  } else if (steps_ % 2 == 0 && !lights_.pictures.empty()) {
    lights_.next();
  } else if (has(cloud_)) {
    // Once past the right edge it starts again just outside the left one.
    cloud_.setX(cloud_.x() < ApplicationConst::SCREEN_WIDTH ? cloud_.x() + 1 : -cloud_.width());
  }
}
