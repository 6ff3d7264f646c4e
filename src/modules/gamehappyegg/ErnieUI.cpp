/*
 * Plays a draw from the press to the prizes. Letting go of the button raises the event; the owner
 * then calls wait() and, with the answer, showDrawResult(). That starts the clips, while frames_
 * checks their progress until the result panel can replace them. Closing the panel leads back to
 * rest().
 */
#include "gamehappyegg/ErnieUI.h"

#include "widgets/BtnSoundHelper.h"
#include "widgets/OnStage.h"

namespace gamehappyegg {

namespace {
constexpr QPointF kMachine(ApplicationConst::SCREEN_WIDTH / 2.0, 180), kStart(kMachine.x(), 770);
constexpr double kWaitingScale = 2.6;
constexpr double kGround = 1040;   // under the machine's feet
constexpr int kResultFrame = 108;  // of the result clip: what the eggs held shows

// The machine keeps its proportions, and its feet stay on the ground.
void placeUpright(Sprite& part, QPointF place) {
  part.moveTo(place);
  // The ground as seen from the part: for the machine it is 1040 - 180 = 860 below its place.
  keepUpright(part, {0, kGround - place.y()});
}
}  // namespace

ErnieUI::ErnieUI() {
  for (Clip* clip : {&machineMC_, &redBallMC_, &resultMC_}) {
    placeUpright(*clip, kMachine);
    clip->ignoreTouches();
    clip->stopAt(clip->frameCount());
  }
  placeUpright(start_, kStart);
  start_.setChildrenTakeTouches(false);
  waiting_.moveTo(kStart.x(), start_.y());
  // Takes over the vertical correction of start_, which therefore has to be placed first.
  waiting_.setScale(kWaitingScale, kWaitingScale * start_.scaleY());
  waiting_.ignoreTouches();
  add({machineMC_, start_});
  start_.listen(touch::kDown, this, &ErnieUI::pressStart);
  for (const QString& end : {touch::kUp, touch::kLeave}) start_.listen(end, this, &ErnieUI::letGoOfStart);
  for (ResultUI* result : {&oneResult_, &tenResult_})
    result->listen("CloseResultUIEvent", this, &ErnieUI::rest);
}

void ErnieUI::rest() {
  removeAllResultFun();
  playStartBtn();
}

void ErnieUI::playStartBtn() {
  // Forgets a press that had begun, so that letting go later does not start a draw.
  eventFlg_ = false;
  removeStartBtn();
  startBtn_.playFrom(1);
  start_.add(startBtn_);
}

void ErnieUI::wait() {
  removeStartBtn();
  waiting_.playFrom(1);
  add(waiting_);
}

void ErnieUI::removeStartBtn() {
  start_.removeAll();
  remove(waiting_);
}

void ErnieUI::pressStart() {
  if (std::exchange(eventFlg_, true)) return;
  BtnSoundHelper::playBtnSound();
  start_.removeAll();
  startOverBtn_.playFrom(1);
  start_.add(startOverBtn_);
}

// Leaving the button is letting go of it: a press cannot be taken back.
void ErnieUI::letGoOfStart() {
  // Up and leave both end here; the first one clears the flag, so a press raises one event.
  if (!std::exchange(eventFlg_, false)) return;
  start_.removeAll();
  raise("DrawPromptEvent");
}

void ErnieUI::showDrawResult(const QStringList& awards) {
  removeAllResultFun();
  removeStartBtn();
  // Any number of awards but one goes to the panel for ten.
  result_ = awards.size() == 1 ? &oneResult_ : &tenResult_;
  result_->showResList(awards);
  machineMC_.playFrom(1);
  for (Clip* clip : {&redBallMC_, &resultMC_}) {
    add(*clip);
    clip->playFrom(1);
  }
  frames_.everyFrame();
}

void ErnieUI::enterFrameFun() {
  if (resultMC_.frame() < kResultFrame) return;
  // Stops the timer, so the panel is added once. It also removes both panels and so must come
  // before add().
  removeAllResultFun();
  add(*result_);
  result_->startMovie();
}

void ErnieUI::removeAllResultFun() {
  frames_.stop();
  for (Clip* clip : {&redBallMC_, &resultMC_}) {
    clip->stopAt(clip->frameCount());
    remove(*clip);
  }
  for (ResultUI* result : {&oneResult_, &tenResult_}) remove(*result);
}

}  // namespace gamehappyegg
