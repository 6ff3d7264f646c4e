/*
 * Draws two bars, health above and growth below, each cut to its share of the background, with the
 * numbers on top. Setters redraw them from the values given. The sign for a fully grown bar
 * depends on two remembered flags, one from setUpBar and one from setBusy, so these may be called
 * in either order.
 */
#include "gamepet/ui/lobby/PetLobbyHealthAndUpUI.h"

#include "terms/Terms.h"
#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {

constexpr int kLow = 30;  // health below this worries
constexpr double kUpY = 48;
constexpr QPointF kHealthIcon(-2, -6), kUpIcon(4, 50);
constexpr double kUpIconHeight = 36;
const QString kTip =
    QString("Health value reduced 1 point every %1 hours, only ascends when pets demand using tools.")
        .arg(terms::HEALTH_TIME_DIFF / 3600);

void fill(Picture& bar, const QString& name, const Picture& background, double share) {
  bar.showPart("gamepet", name,
               {0, 0, std::round(background.width() * std::clamp(share, 0.0, 1.0)), background.height()});
}

QPointF middleOf(const Picture& picture) { return {picture.width() / 2, picture.height() / 2}; }

}  // namespace

PetLobbyHealthAndUpUI::PetLobbyHealthAndUpUI() {
  const QPointF health = middleOf(healthBackground_), up = middleOf(upBackground_);
  healthValue_.moveTo(health);
  healthIcon_.moveTo(kHealthIcon);
  upIcon_.moveTo(kUpIcon);
  // Scaled by its own height, so the picture ends up kUpIconHeight high whatever its size.
  upIcon_.setScale(kUpIconHeight / upIcon_.height());
  for (Sprite* part : Sprites{&upBackground_, &upBar_, &paopaoMC_}) part->setY(kUpY);
  for (Sprite* part : Sprites{&upValue_, &upFullMC_}) part->moveTo(up.x(), kUpY + up.y());
  add({healthBackground_, healthBar_, healthValue_, healthIcon_, upBackground_, upBar_, paopaoMC_, upIcon_,
       upValue_, upFullMC_, tip_});
  for (Sprite* part : Sprites{&healthBackground_, &healthBar_, &upBackground_, &upBar_, &paopaoMC_})
    part->ignoreTouches();

  // The tip stays only while the icon is held; sliding off clears it just as letting go does.
  healthIcon_.listen(touch::kDown, this, [this] { tip_.showOver(healthIcon_, kTip); });
  for (const QString& end : {touch::kUp, touch::kLeave})
    healthIcon_.listen(end, this, [this] { tip_.setTipText({}); });
  // The sign itself, not a part inside it, becomes the target of the touch, which is what the
  // click below listens to.
  upFullMC_.setChildrenTakeTouches(false);
  onSoundingClick(upFullMC_, this, "ClickUpFullMCEvent");
  // The bars and the health icon have no picture until these calls give them one.
  setHealthBar(0);
  setUpBar(0, 0);
}

void PetLobbyHealthAndUpUI::setHealthBar(int health) {
  // Exactly 30 still counts as well; 29 changes both the bar and the icon.
  const bool isLow = health < kLow;
  fill(healthBar_, isLow ? "HealthBar2Pic" : "HealthBar1Pic", healthBackground_,
       double(health) / terms::FULL_HEALTH);
  healthIcon_.show("gamepet", isLow ? "HealthIcon2Pic" : "HealthIcon1Pic");
  healthValue_.show(QString("%1/%2").arg(std::clamp(health, 0, terms::FULL_HEALTH)).arg(terms::FULL_HEALTH));
}

void PetLobbyHealthAndUpUI::setUpBar(double grow, int upgrow) {
  // With 30 of 40 the bar is three quarters full. An upgrow of 0 fills it, but leaves out the
  // numbers and the sign.
  fill(upBar_, "UpBarPic", upBackground_, upgrow > 0 ? grow / upgrow : 1);
  // The lower number isn't capped at upgrow, so 50 of 40 reads "50/40". The limit of 1e9 keeps the
  // cast within an int, and the cast cuts fractions: 39.9 reads "39/40" and isn't full yet.
  upValue_.show(upgrow > 0 ? QString("%1/%2").arg(int(std::clamp(grow, 0.0, 1e9))).arg(upgrow) : QString());
  isFull_ = upgrow > 0 && grow >= upgrow;
  showUpFullMC();
}

void PetLobbyHealthAndUpUI::setBusy(bool isBusy) {
  isBusy_ = isBusy;
  showUpFullMC();
}

}  // namespace gamepet
