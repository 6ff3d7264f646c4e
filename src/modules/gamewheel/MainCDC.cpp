/*
 * Runs the wheel screen from the count of spins to the report of the prize. getWheelInfo() fetches
 * the count and the reward group, and getWheelReward() sends a spin with that group.
 * getWheelRewardComplete() keeps the answer in reward_ and hands the result to the wheel, whose
 * end event leads to runEnd(). From the sent spin until that end, a refusal or a failure,
 * wheeling_ bars another spin. playSound() and playRolling() stay silent while muted or off the
 * screen.
 */
#include "gamewheel/MainCDC.h"

#include "gamewheel/Prizes.h"
#include "platform/core/ClassRegistry.h"
#include "platform/core/Sound.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamewheel {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamewheel.main.MainCDC");

namespace {
const QString kInfo = "GetWheelInfo", kSpin = "UserStartWheel";
const QString kWheelType = "1";

constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr double kWheel = ApplicationConst::SCREEN_HEIGHT / 2.0 - 30;
constexpr QPointF kReturnBtn(26, 36), kNumber(286, 38);
constexpr double kTitle = 84, kCount = 1016, kToggles = 1122, kTogglesGap = 24;
}  // namespace

MainCDC::MainCDC() {
  arrange({{background_, {}},
           {title_, {kMiddle - title_.width() / 2, kTitle}},
           {returnBtn_, kReturnBtn},
           {icurrency_, {kMiddle - icurrency_.width() / 2, kCount}},
           {voiceBtn_, {kMiddle - kTogglesGap / 2 - voiceBtn_.width(), kToggles}},
           {quickBtn_, {kMiddle + kTogglesGap / 2, kToggles}},
           {wheel_, {kMiddle, kWheel}}});
  icurrency_.setGap(kNumber);
  returnBtn_.setPlaySoundFlg(false);  // it is heard after all others have ended
  returnBtn_.onClick(this, &MainCDC::closeWheel);
  voiceBtn_.listen(touch::kClick, this, &MainCDC::clickVoice);
  quickBtn_.listen(touch::kClick, this, &MainCDC::clickQuick);
  wheel_.listen("GetWheelRewardEvent", this, &MainCDC::getWheelReward);
  wheel_.listen("PlayRollingSoundEvent", this, &MainCDC::playRolling);
  wheel_.listen("StopAllSoundEvent", this, [] { Sound::stopAll(); });
  wheel_.listen("RunEndEvent", this, &MainCDC::runEnd);
  // A wheel that turns on is heard no more, wherever the player has gone.
  listen(kWentOffScreen, this, [this] {
    wheel_.setResting(true);
    Sound::stop(rolling_);
  });
}

// The rolling sound starts itself again through a callback that holds this object, so it must not
// outlive it.
MainCDC::~MainCDC() { Sound::stop(rolling_); }

void MainCDC::open(const Event&) {
  keepUpright(wheel_);
  // Undoes the rest that leaving the screen has set.
  wheel_.setResting(false);
  getWheelInfo();
}

void MainCDC::getWheelInfo() {
  if (web_.isAsking(kInfo)) return;
  // Empty means not yet known; a known count of 0 does not make a request the first. Later
  // requests leave the wheel free to use, and end() then does nothing.
  const bool isFirst = !wheelcount_;  // nothing turns before that is known
  const auto end = [this, isFirst] {
    if (isFirst) wheel_.setWaiting(false);
  };
  if (isFirst) wheel_.setWaiting(true);
  web_.askBody(kInfo, WebActions::body(WebActions::kByUid),
               [this, end](const XmlNode& answer) {
                 end();
                 showWheelInfo(answer);
               },
               {.failed = end});
}

void MainCDC::showWheelInfo(const XmlNode& answer) {
  // A refused answer leaves the count as it was. If that is still unknown, the next press on the
  // wheel asks again.
  if (!answer.text("message").isEmpty() || !answer.child("wheelCount"))
    return WebActions::showRefusal(answer.text("message"));
  rewardGroup_ = answer.text("rewardGroup");
  wheel_.setWheelAnimation();
  setIcurrency(answer.text("wheelCount"));
}

void MainCDC::setIcurrency(const QString& count) {
  wheelcount_ = CommonMethod::wholeNumber(count);
  icurrency_.showNumber(*wheelcount_);
}

void MainCDC::getWheelReward() {
  // Before the checks, so that a press is heard even when no spin follows.
  playSound("ClickStart");
  if (wheeling_) return;
  if (!wheelcount_) return getWheelInfo();
  if (*wheelcount_ <= 0)
    return PublicCommonUICollection::showMessage("You currently don't have any chance to play lottery!");
  // After a failure it is open whether the spin was counted, so the count is fetched anew.
  const auto failed = [this] {
    setWheeling(false);
    getWheelInfo();
  };
  const bool isSpinning = web_.pay(kSpin, {kWheelType, rewardGroup_},
                                   [this](const XmlNode& answer) { getWheelRewardComplete(answer); },
                                   {.subject = "the wheel", .failed = failed});
  // Without a request neither callback would come to release the wheel, so it must not be set
  // waiting.
  if (!isSpinning) return;
  web_.giveUp(kInfo);  // the answer to the spin is newer
  setWheeling(true);
}

void MainCDC::setWheeling(bool isWheeling) {
  wheeling_ = isWheeling;
  wheel_.setWaiting(isWheeling);
}

void MainCDC::getWheelRewardComplete(const XmlNode& answer) {
  if (answer.text("res") != "1") {
    setWheeling(false);
    return WebActions::showRefusal(answer.text("message"));
  }
  // Held back until runEnd(): the count and the balance are renewed at once, but the prize is
  // announced only when the wheel has stopped.
  reward_ = answer;
  if (const QString count = answer.text("wheelcount"); !count.isEmpty()) setIcurrency(count);
  raise(
      MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney"), .totlesilver = answer.text("iSilver")}));
  // isQuick_ is read here, so switching it between the press and the answer still affects this
  // spin.
  wheel_.getWheelRewardComplete(answer.text("rewardType"), answer.text("rewardinfo"), isQuick_);
}

void MainCDC::runEnd() {
  setWheeling(false);
  web_.giveUp(kInfo);  // it would take away the prize, which the player has yet to see
  const QString rewardType = reward_.text("rewardType");
  // These two carry an amount and are told with it, as in "1 VIP day" or "5 diamonds". Every other
  // prize is announced as new mail and adds one to the unread count.
  if (rewardType == kVipDays || rewardType == kDiamonds) {
    const QString amount = reward_.text("rewardinfo");
    raise("SendWheelAllMsgEvent");
    if (rewardType == kVipDays) raise(UpdateIvipInfoEvent({.vipDays = amount}));
    // The wheel may end after the player has left; the news then tells him what he would have seen
    // here.
    if (!isOnScreen())
      PublicCommonUICollection::showNews(
          QString("You have won %1 %2%3 at the wheel.")
              .arg(amount, rewardType == kVipDays ? "VIP day" : "diamond", amount == "1" ? "" : "s"));
  } else {
    if (!isOnScreen()) PublicCommonUICollection::showNews(kNewMail);  // else it stands below the prize
    raise(UpdateUnreadMailEvent({.count = 1}));
  }
  WebActions::tellCompletions(*this, reward_);
  playSound("GetReward");
}

void MainCDC::clickVoice() {
  isMuted_ = !isMuted_;
  // Comes before show(), whose button sound would otherwise be cut off. Sound switched on again
  // during a spin does not bring the rolling back until the wheel asks for it anew.
  if (isMuted_) Sound::stopAll();
  show(voiceBtn_, isMuted_ ? "NoVoiceBtnPic" : "VoiceBtn_NormalPic");
}

void MainCDC::clickQuick() {
  isQuick_ = !isQuick_;
  show(quickBtn_, isQuick_ ? "IsQuickBtnPic" : "UnQuickBtn_NormalPic");
}

void MainCDC::show(Picture& toggle, const QString& name) {
  toggle.show("gamewheel", name);
  toggle.forgetPress();
  BtnSoundHelper::playBtnSound();
}

void MainCDC::closeWheel() {
  Sound::stopAll();
  BtnSoundHelper::playBtnSound();
  close();
}

void MainCDC::playSound(const QString& name) {
  if (isMuted_ || !isOnScreen()) return;
  // One sound at a time: the start and the reward both silence whatever is still playing, the
  // rolling included.
  Sound::stopAll();
  Sound::play(name);
}

// Again and again, until all sounds are stopped.
void MainCDC::playRolling() {
  // Mute and screen are checked anew on each round, so the chain ends by itself once either
  // forbids it. rolling_ holds the latest round, which lets the others stop just this sound.
  if (!isMuted_ && isOnScreen()) rolling_ = Sound::play("Rolling", [this] { playRolling(); });
}

}  // namespace gamewheel
