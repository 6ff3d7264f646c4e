/*
 * Turns a player's counts into two columns of figures and his list of effects into five slots,
 * which tell their remaining time on a hold. Everything but the background sits in content_:
 * setInfoFun fills it and adds it, clear empties the slots and takes it off. The columns keep
 * their old figures while they are off, because the next setInfoFun overwrites them before they
 * can be seen.
 */
#include "text/ui/profile/GeRenTongJiUI.h"

#include <algorithm>

#include "rules/entity/UserEntity.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"

namespace {
constexpr QPointF kRecord(128, 36), kIndexes(128, 406);
constexpr double kEffectX = 253, kEffectY = 270, kEffectStep = 78, kEffectMargin = 6, kTipGap = 10;
const TextStyle kIndex{.size = 35, .bold = true};

// 125 gives "2 hours and 5 mins", 60 gives "1 hour and 0 min". At 0 there is no word after the
// second number. The caller keeps negative minutes out.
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
  // The tip is added by the hold and has to go both when the finger lifts and when it slides off
  // the slot.
  for (const QString& end : {touch::kUp, touch::kLeave}) listen(end, this, [this] { remove(tip_); });
}

void EffectInfoUI::setEffectInfo(const QString& effect) {
  // An empty slot takes no touches, so no hold can begin on it.
  setTakesTouches(!effect.isEmpty());
  setChildrenTakeTouches(!effect.isEmpty());
  // A hold may be running, or its tip open, for the effect that was here before. Both end first,
  // or the tip would tell of an effect that has left the slot.
  hold_.stop();
  remove(tip_);
  if (effect.isEmpty()) return image_.clear();
  // For "3_12_90" the picture is "3_12.png" and the tip speaks of 1 hour and 30 mins.
  const QString file = effect.section('_', 0, 1) + ".png";
  image_.load(PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::Mobile_EffectPicPath + file,
              KillGameConst::SAVEDATA_EFFECTPIC_PATH + file);
  tip_.setTipText(remaining(std::max(0, CommonMethod::wholeNumber(effect.section('_', 2, 2)))));
  // Placed after its text is set, since its size is read here. The negative y puts it above the
  // slot, with a gap of 10.
  tip_.moveTo(centred(tip_.width(), background_.width()), -kTipGap - tip_.getUIHeight());
}

GeRenTongJiUI::GeRenTongJiUI()
    : record_({.caption = ColumnUI::captionOf(28), .valueX = 139, .valueWidth = 386, .height = 240}),
      indexes_({.caption = kIndex, .value = kIndex, .valueX = 300, .valueWidth = 216, .height = 408}) {
  add(background_);
  content_.arrange({{plates_, {}}, {record_, kRecord}, {indexes_, kIndexes}});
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
  // A camp's share leaves escapes out: 3 won and 1 lost are 3 of 4. The record below counts
  // escapes among the games, so its share of wins can be lower than that of the camps.
  const auto share = [](qint64 won, qint64 lost) { return CommonMethod::share(won, won + lost); };
  indexes_.show({{"Werewolf Index", share(player.killerwincount, player.killerlosecount)},
                 {"Hunter Index", share(player.policewincount, player.policelosecount)},
                 {"Civilian Index", share(player.civilianwincount, player.civilianlosecount)},
                 {"Zombie Index", share(player.zombiewincount, player.zombielosecount)}});
  // The first count is widened so that the whole sum is done in 64 bits.
  const qint64 wins =
      qint64(player.killerwincount) + player.policewincount + player.civilianwincount + player.zombiewincount;
  const qint64 games = wins + player.killerlosecount + player.policelosecount + player.civilianlosecount +
                       player.zombielosecount + player.escapecount;
  record_.show({{"Games", QString::number(games), "RecordGamesPic"},
                {"Won", CommonMethod::share(wins, games), "RecordWonPic"},
                {"Played", CommonMethod::playTime(player.totaltime), "RecordPlayedPic"},
                {"Escaped", CommonMethod::share(player.escapecount, games), "RecordEscapedPic"}});
  const QStringList effects = player.effectinfo.split(',');
  // value gives an empty text past the end of the list, which empties the slots left over. Effects
  // after the fifth are not shown.
  for (size_t i = 0; i < effects_.size(); ++i) effects_[i].setEffectInfo(effects.value(qsizetype(i)));
  add(content_);
}
