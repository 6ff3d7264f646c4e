/*
 * Runs each kind of animation on its own timer or clip player, so they can overlap, while a new
 * one replaces an earlier one of its kind. Banners advance by counted timer steps, the end of a
 * game by elapsed time, and the clips through ClipOnce. Fireworks must load first, and start when
 * yanHuo_ reports it. endBanner is the one place where a banner leaves and the clock comes back.
 */
#include "text/ui/table/GameMCPane.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillGiftConstant.h"
#include "widgets/OnStage.h"

namespace {

constexpr QPointF kMiddle(ApplicationConst::SCREEN_WIDTH / 2, ApplicationConst::GAMEPANE_HEIGHT / 2);

constexpr double kGap = 385;  // where the words of a banner leave room for the actions that are left
constexpr int kMostActions = 99;

constexpr const char* kBullets[] = {"CenterNiuZaiBulletMissMC", "CenterNiuZaiBulletShotMC",
                                    "CenterNiuZaiBulletLuckyMC", "CenterNiuZaiBulletUnluckyMC"};

// A banner fades in, stands and fades out, whatever the display shows of it.
constexpr int kFadesIn = 5, kStands = 29, kBannerEnd = 35;
// Five steps of 0.2 reach full alpha at frame 5. Frame 30 is the first below it, at 0.8, and frame
// 34 reaches 0.
constexpr double kFade = 0.2;
constexpr int kGameOverEnd = 50;

}  // namespace

GameMCPane::GameMCPane(Sprite& clock) : clock_(clock) {
  ignoreTouches();
  add(yanHuo_);
  keepUpright(yanHuo_, kMiddle);
  yanHuo_.listen(ResourceUI::kLoaded, this, [this] {
    // A resource without a clip, or a clip without this child, plays nothing.
    const auto clip = yanHuo_.clip() ? yanHuo_.clip()->child("MOV_Avatar") : nullptr;
    if (clip) burning_.play(*clip);
  });
}

void GameMCPane::playActionMC(const QString& picture, int remainCount) {
  // This makes the clock visible again, so it has to come before the clock is hidden below. The
  // banner it cuts short raises no event.
  endBanner();
  // A picture used before gets its old plate back. Entries of a std::map keep their address, so
  // banner_ stays valid as others are added.
  banner_ = &banners_.try_emplace(picture, "text", picture, "ActionRemainCountText").first->second;
  banner_->setGap({kGap, banner_->height() / 2});
  // Counts from 1 to 99 are shown; 0 or 100, for example, become -1.
  banner_->showNumber(remainCount > 0 && remainCount <= kMostActions ? remainCount : -1);
  banner_->moveTo(std::trunc(kMiddle.x() - banner_->width() / 2),
                  std::trunc(kMiddle.y() - banner_->height() / 2));
  banner_->setAlpha(0);
  add(*banner_);
  clock_.setAlpha(0);
  bannerFrame_ = 0;
  bannerSteps_.everyFrame();
}

void GameMCPane::stepBanner() {
  ++bannerFrame_;
  if (bannerFrame_ <= kFadesIn) banner_->setAlpha(bannerFrame_ * kFade);
  if (bannerFrame_ > kStands) banner_->setAlpha(std::max(0.0, 1 - (bannerFrame_ - kStands) * kFade));
  if (bannerFrame_ < kBannerEnd) return;
  // The banner is gone before the event goes out, so a listener may start the next one at once
  // without having it ended here.
  endBanner();
  raise("GameCenterActionMCPlayOverEvent");
}

void GameMCPane::endBanner() {
  bannerSteps_.stop();
  if (banner_) remove(*std::exchange(banner_, nullptr));
  clock_.setAlpha(1);
}

void GameMCPane::playCenterNiuZaiBulletMC(int bulletType) {
  // A type outside the table plays nothing and raises no event.
  if (bulletType < 0 || bulletType >= int(std::size(kBullets))) return;
  addAt(bullet_.emplace(kBullets[bulletType]), 0);
  keepUpright(*bullet_, kMiddle);
  shooting_.play(*bullet_);
}

void GameMCPane::playScenePropMC(int giftId) {
  // Earlier fireworks end even if the new gift has none.
  burning_.stop();
  yanHuo_.clear();
  if (!KillGiftConstant::isYanHuoByGiftId(giftId)) return;
  const QString name = QString::number(giftId) + Clip::kSuffix;
  yanHuo_.load(ApplicationConst::CDN_URL + KillGameConst::Mobile_GAME_MC_PATH +
                   KillGameConst::GAME_MC_TYPE_YanHuo + '/' + name,
               KillGameConst::SAVEDATA_GAME_MC_YANHUO_PATH + name);
}

void GameMCPane::playGameOverMC() {
  gameOverStart_ = Clock::now();
  gameOverSteps_.everyFrame();
  gameOver_.setAlpha(0);
  gameOver_.setScale(1);
  gameOver_.moveTo(std::trunc(kMiddle.x() - gameOver_.width() / 2),
                   std::trunc(kMiddle.y() - gameOver_.height() / 2));
  add(gameOver_);
}

// It grows to its full size within a few frames and then stands. The time counts, not the frames.
void GameMCPane::stepGameOver() {
  // A late timer step skips ahead instead of making the animation longer.
  const int frame = int((Clock::now() - gameOverStart_) * kFramesPerSecond / 1000);
  // The size is 0.5 at frame 0, 0.65 at frame 1 and 0.95 at frame 2. Frame 3 would give 1.4 and is
  // held at 1.
  const double grown = std::min(1.0, 0.5 + 0.15 * frame * (frame + 1) / 2);
  gameOver_.setAlpha(grown);
  gameOver_.setScale(grown);
  if (frame < kGameOverEnd) return;
  gameOverSteps_.stop();
  remove(gameOver_);
  raise("GameOverMCPlayOverEvent");
}

void GameMCPane::stopAllMC() {
  // This also shows the clock again, which a banner stopped halfway would leave hidden.
  endBanner();
  shooting_.stop();
  burning_.stop();
  yanHuo_.clear();
  gameOverSteps_.stop();
  remove(gameOver_);
}
