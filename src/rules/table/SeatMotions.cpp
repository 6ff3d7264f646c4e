/*
 * Plays the motions of each seat in order and the banners beside them. A pushed motion goes to
 * queue_, which calls show when its turn comes; show starts the seat's timer and hands the motion
 * to the scene. The end comes back through renWuMotionPlayOverEvent, which stops the timer and
 * asks for the next motion, or lets afterLast settle the figure. If the scene stays silent, the
 * timer reports the end in its place, so the seat does not wait for ever. Banners have one flag
 * for the whole table.
 */
#include "rules/table/SeatMotions.h"

#include "rules/table/GameLogicEngine.h"
#include "rules/table/GameRole.h"
#include "rules/table/TableRules.h"
#include "rules/util/KillGiftConstant.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace {

constexpr int kPatience = 15'000;  // longer than any motion takes to load and play

// This holds only while the cupid motions are numbered without a gap for others between these two
// constants.
bool isOfCupid(int motion) {
  return motion >= Motions::RenWu_MC_Type_Gift_QiuBiTe_Send &&
         motion <= Motions::RenWu_MC_Type_Gift_QiuBiTe_Self_Nobody;
}

// The giver of a chest has none over his head.
bool isOfChest(int motion) {
  return motion == Motions::RenWu_MC_Type_Gift_FuJia_Receive ||
         motion == Motions::RenWu_MC_Type_Gift_FuJia_Self ||
         motion == Motions::RenWu_MC_Type_Gift_FuJia_Receive_Nobody ||
         motion == Motions::RenWu_MC_Type_Gift_FuJia_Self_Nobody;
}

// The shape that a magic gift gives; 0 for any other motion.
int shapeOf(int motion) {
  switch (motion) {
    case Motions::RenWu_MC_Type_Gift_LeiShen: return Const::GIFT_MAGIC_NUMBER_LEISHEN;
    case Motions::RenWu_MC_Type_Gift_Shit: return Const::GIFT_MAGIC_NUMBER_SHIT;
    case Motions::RenWu_MC_Type_Gift_Pig: return Const::GIFT_MAGIC_NUMBER_PIG;
    default: return 0;
  }
}

}  // namespace

// The queue, the timers and the listeners all keep `this`, so the object must stay where it was
// built.
SeatMotions::SeatMotions(GameLogicEngine& engine)
    : engine_(engine), queue_(engine.table, [this](const RenWuMotion& motion) { show(motion); }) {
  for (int chair = 0; chair < int(patience_.size()); ++chair)
    patience_[chair] = std::make_unique<Timer>([this, chair] {
      // The motion is looked up when the timer fires, not when it starts, so the end is reported
      // for what plays now. If nothing plays, nothing happens.
      const auto playing = engine_.table.seat(chair).isPlayRenWuMotionObject;
      if (playing) renWuMotionPlayOverEvent({{.chairId = chair, .motionNumber = playing->motionNumber}});
    });
  Notifier& events = engine.scene.events();
  events.listen(this, &SeatMotions::renWuMotionPlayOverEvent);
  events.listen("GameCenterActionMCPlayOverEvent", this, &SeatMotions::bannerOver);
}

void SeatMotions::stop() {
  for (const auto& timer : patience_) timer->stop();
}

// A chair of -1 is allowed and does nothing. Only the timer stops; what is queued stays as it is.
void SeatMotions::forget(int chair) {
  if (chair >= 0 && chair < int(patience_.size())) patience_[chair]->stop();
}

// The order counts: the needle first, then the motion that lifts the figure up.
void SeatMotions::pushRevival(int chair) {
  push(chair, Motions::RenWu_MC_Type_Dead_YiSheng501);
  push(chair, Motions::RenWu_MC_Type_Dead_YiSheng504);
}

// With soundPlayFlg at 0, show neither starts a sound nor cuts off those the seat is still
// playing.
void SeatMotions::pose(int chair, int motion) {
  push({.chairId = chair, .motionNumber = motion, .playType = Const::MC_PLAY_FLG_NO, .soundPlayFlg = 0});
}

void SeatMotions::push(const RenWuMotion& motion) {
  if (queue_.push(motion)) playDueEffects(motion.chairId);
}

// The effects start first, because the end of the new motion can come before the queue returns.
void SeatMotions::playInstead(const RenWuMotion& motion) {
  playDueEffects(motion.chairId);
  queue_.playInstead(motion);
}

void SeatMotions::show(const RenWuMotion& motion) {
  const int chair = motion.chairId, number = motion.motionNumber;
  // The timer starts before the scene is called, since the end can come inside that call and stops
  // it. Started afterwards, it would run on for a motion that is over.
  patience_[chair]->once(kPatience);
  if (isOfChest(number)) engine_.scene.removePropEffectMC(chair, KillGiftConstant::GIFT_ID_LOVER_FUJIA);
  // Everything is captured by value, as the scene may call this after show has returned.
  const auto sound = [this, chair, number] { engine_.sounds.playRenWuSoundByChairId(chair, number); };
  if (motion.soundPlayFlg == 1) engine_.sounds.stopAndClearRenWuSoundListByChairId(chair);
  // The shape is stored before the scene draws the figure from the table.
  if (const int shape = shapeOf(number)) engine_.table.seat(chair).magicNumber = shape;
  // This motion goes to playOperateMC with its sound started here at once. All others get the
  // sound as onStart, so that it begins with the picture.
  if (number == Motions::RenWu_MC_Type_Dead_YiSheng501) {
    if (motion.soundPlayFlg == 1) sound();
    return engine_.scene.playOperateMC(motion);
  }
  RenWuMotion heard = motion;
  if (motion.soundPlayFlg == 1) heard.onStart = sound;
  engine_.scene.playRenWuMotion(engine_.table, heard);
}

void SeatMotions::renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& event) {
  const int chair = event.chairId, number = event.motionNumber;
  OneUserEntity& seat = engine_.table.seat(chair);
  if (seat.uid <= 0) return;
  // False for a late report, say from the scene after the timer has already ended the motion.
  // Without this check the queue would move on twice and cut the next motion short.
  const bool wasPlaying = queue_.end(chair, number);
  if (wasPlaying) patience_[chair]->stop();
  if (TableRules::isRunning(engine_.table) && seat.lastWordFlg == 1 && Deaths::isDeath(number))
    engine_.deaths.beginLastWords(chair);
  if (number == Motions::RenWu_MC_Type_Dead_Riotpolice1201 && TableRules::isPhaseAtNight(engine_.table))
    engine_.scene.showYanWuIcon(chair);
  if (wasPlaying && !queue_.playNext(chair)) afterLast(chair, number);
}

// After the effect of a gift, or after smoke, the figure stands as before.
void SeatMotions::afterLast(int chair, int number) {
  const bool isEffect = Motions::isEffectsMotion(number);
  if (isEffect && (isOfCupid(number) || isOfChest(number))) playDueEffects(chair);
  // After a death, for example, the figure keeps its last picture. Only effects and smoke lead on
  // to the standing pose.
  if (!isEffect && number != Motions::RenWu_MC_Type_Dead_Riotpolice1201) return;
  queue_.playInstead({.chairId = chair, .motionNumber = Motions::RenWu_MC_Type_Static, .soundPlayFlg = 0});
}

// The lasting effect of a lover's gift begins once its motion gives way.
void SeatMotions::playDueEffects(int chair) {
  // Each flag is cleared as it is read, so the effect starts once although three methods call
  // this.
  OneUserEntity& seat = engine_.table.seat(chair);
  if (std::exchange(seat.qiuBiTeEffectFlg, 0) == 1)
    engine_.scene.playPropEffectMC(chair, KillGiftConstant::GIFT_ID_LOVER_QIUBITE);
  if (std::exchange(seat.fuJiaEffectFlg, 0) == 1)
    engine_.scene.playPropEffectMC(chair, KillGiftConstant::GIFT_ID_LOVER_FUJIA);
}

void SeatMotions::pushBanner(const QString& picture) {
  if (picture.isEmpty()) return;
  engine_.table.pushOneGameCenterActionMC(picture);
  if (!engine_.table.isPlayingBanner) playBanner(picture);
}

// The flag falls first and stays down if nothing waits, so that the next pushBanner starts its
// picture itself.
void SeatMotions::bannerOver() {
  engine_.table.isPlayingBanner = false;
  if (const QString next = engine_.table.getNextGameCenterActionMC(); !next.isEmpty()) playBanner(next);
}

// The count is read when the banner plays, not when it was pushed, so one that waited shows the
// newer number.
void SeatMotions::playBanner(const QString& picture) {
  engine_.table.isPlayingBanner = true;
  engine_.scene.playGameCenterActionMC(
      picture, GameRole::isCountBanner(picture) ? engine_.table.remainActionCount : 0);
}

void SeatMotions::playBGMusic() {
  if (engine_.inGame && engine_.sounds.soundOpenFlg && TableRules::isRunning(engine_.table))
    engine_.sounds.playBGSound(
        Const::getBGSoundNameByCurrentBGId(engine_.table.currentBGId, engine_.table.gameStatus));
}

// The flag is set first because playBGMusic checks it. Switching off also drops the figures'
// sounds, and switching on brings back only the music.
void SeatMotions::setSound(bool isOn) {
  engine_.sounds.soundOpenFlg = isOn;
  if (isOn) return playBGMusic();
  engine_.sounds.stopBGSound();
  engine_.sounds.stopAndClearAllRenWuSoundList();
}
