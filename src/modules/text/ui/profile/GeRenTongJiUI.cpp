#include "text/ui/profile/GeRenTongJiUI.h"

#include <numeric>

#include "rules/entity/UserEntity.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"

namespace {
constexpr double kValueX = 267, kFirstValueY = 35, kValueStep = 60, kValueWidth = 386;
constexpr double kEffectX = 253, kEffectY = 270, kEffectStep = 78, kEffectMargin = 6, kTipGap = 10;
constexpr double kCaptionX = 128, kCampX = 428, kFirstCampY = 406, kCampStep = 102;
const TextStyle kValue{.size = 28, .bold = true}, kCamp{.size = 35, .bold = true};

struct Camp {
  const char* caption;
  int ShuJuTongJiEntity::*wins;
  int ShuJuTongJiEntity::*losses;
};
constexpr Camp kCamps[] = {
    {"Werewolf Index", &ShuJuTongJiEntity::killerwincount, &ShuJuTongJiEntity::killerlosecount},
    {"Hunter Index", &ShuJuTongJiEntity::policewincount, &ShuJuTongJiEntity::policelosecount},
    {"Civilian Index", &ShuJuTongJiEntity::civilianwincount, &ShuJuTongJiEntity::civilianlosecount},
    {"Zombie Index", &ShuJuTongJiEntity::zombiewincount, &ShuJuTongJiEntity::zombielosecount},
};

QString remaining(int minutes) {
  const int hours = minutes / 60, rest = minutes % 60;
  const char* const word = rest > 1 ? " mins" : minutes > 0 ? " min" : "";
  return QString("The effect will last %1%2 and %3%4.")
      .arg(hours)
      .arg(hours > 1 ? " hours" : " hour")
      .arg(rest)
      .arg(word);
}
}  // namespace

EffectInfoUI::EffectInfoUI()
    : image_({.size = {background_.width() - 2 * kEffectMargin, background_.height() - 2 * kEffectMargin},
              .isWhole = true}),
      hold_(*this, KillGameConst::TIP_DISPLAY_DELAY_TIME, [this] { add(tip_); }) {
  image_.moveTo(kEffectMargin, kEffectMargin);
  image_.ignoreTouches();
  add({background_, image_});
  for (const QString& end : {touch::kUp, touch::kLeave}) listen(end, this, [this] { remove(tip_); });
}

void EffectInfoUI::setEffectInfo(const QString& effect) {
  setTakesTouches(!effect.isEmpty());
  setChildrenTakeTouches(!effect.isEmpty());
  hold_.stop();
  remove(tip_);
  if (effect.isEmpty()) return image_.clear();
  const QString file = effect.section('_', 0, 1) + ".png";
  image_.load(PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::Mobile_EffectPicPath + file,
              KillGameConst::SAVEDATA_EFFECTPIC_PATH + file);
  tip_.setTipText(remaining(std::max(0, CommonMethod::wholeNumber(effect.section('_', 2, 2)))));
  tip_.moveTo(centred(tip_.width(), background_.width()), -kTipGap - tip_.getUIHeight());
}

GeRenTongJiUI::GeRenTongJiUI()
    : games_(kValue, kValueWidth),
      wins_(kValue, kValueWidth),
      time_(kValue, kValueWidth),
      escapes_(kValue, kValueWidth),
      captions_{{{kCamp, 288}, {kCamp, 288}, {kCamp, 288}, {kCamp, 288}}},
      camps_{{{kCamp, 216}, {kCamp, 216}, {kCamp, 216}, {kCamp, 216}}} {
  add(background_);
  content_.add(captionsPic_);
  double y = kFirstValueY;
  for (LineUI* value : {&games_, &wins_, &time_, &escapes_}) {
    value->moveTo(kValueX, y);
    y += kValueStep;
    content_.add(*value);
  }
  for (size_t i = 0; i < camps_.size(); ++i) {
    captions_[i].moveTo(kCaptionX, kFirstCampY + double(i) * kCampStep);
    camps_[i].moveTo(kCampX, kFirstCampY + double(i) * kCampStep);
    captions_[i].setText(kCamps[i].caption);
    content_.add({captions_[i], camps_[i]});
  }
  for (size_t i = 0; i < effects_.size(); ++i) {
    effects_[i].moveTo(kEffectX + double(i) * kEffectStep, kEffectY);
    content_.add(effects_[i]);
  }
}

void GeRenTongJiUI::clear() {
  for (EffectInfoUI& effect : effects_) effect.setEffectInfo({});
  remove(content_);
}

void GeRenTongJiUI::setInfoFun(const ShuJuTongJiEntity& player) {
  qint64 wins = 0, losses = 0;
  for (size_t i = 0; i < camps_.size(); ++i) {
    const qint64 won = player.*kCamps[i].wins, lost = player.*kCamps[i].losses;
    camps_[i].setText(CommonMethod::share(won, won + lost));
    wins += won;
    losses += lost;
  }
  const qint64 games = wins + losses + player.escapecount;
  games_.setText(QString::number(games));
  wins_.setText(CommonMethod::share(wins, games));
  time_.setText(CommonMethod::playTime(player.totaltime));
  escapes_.setText(CommonMethod::share(player.escapecount, games));
  const QStringList effects = player.effectinfo.split(',');
  for (size_t i = 0; i < effects_.size(); ++i) effects_[i].setEffectInfo(effects.value(qsizetype(i)));
  add(content_);
}
