#include "rules/sound/OneUserSoundHelper.h"

#include "rules/util/KillRenWuConstant.h"

namespace {
constexpr int kTick = 20;
constexpr int kMostSounds = 100;  // of one seat; the mixer has no room for more
}  // namespace

void OneUserSoundHelper::playRenWuSound(int motionNumber) {
  for (const QString& name : KillRenWuConstant::getSoundNameListByMotionNumber(motionNumber)) {
    const auto* property = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(name);
    if (property && entries_.size() < kMostSounds)
      entries_.append({name, property->playTime, property->delays[motionNumber]});
  }
  if (entries_.isEmpty()) return;
  startTime_ = Clock::now();
  timer_.every(kTick);
}

void OneUserSoundHelper::stopAndClearRenWuSoundList() {
  timer_.stop();
  for (const Entry& entry : std::as_const(entries_)) Sound::stop(entry.channel);
  entries_.clear();
}

void OneUserSoundHelper::tick() {
  const qint64 time = Clock::now() - startTime_;
  for (Entry& entry : entries_) {
    if (entry.isStarted || time < entry.delay) continue;
    entry.isStarted = true;
    entry.channel = Sound::play(entry.name);
  }
  // The last one of the list ends them all, even one that would sound longer.
  const Entry& last = entries_.last();
  if (time >= last.delay + last.playTime) stopAndClearRenWuSoundList();
}
