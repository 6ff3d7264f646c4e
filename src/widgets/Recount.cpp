#include "widgets/Recount.h"

#include "rules/entity/UserEntity.h"

namespace {
constexpr int kFirstPause = 1000, kLongestPause = 100'000;
constexpr int kShortPause = 5000;  // who taps on and on asks no more often
constexpr int kHanging = 10'000;   // nobody answers that any more
constexpr int kMostOvertaken = 4;  // looks in a row, while something comes all the time
}  // namespace

Recount::Recount(UserEntity& player, std::function<bool()> isPaying, Found found)
    : player_(player), isPaying_(std::move(isPaying)), found_(std::move(found)) {}

Recount::Belongings Recount::belongings() const {
  return {player_.money, player_.silver, player_.vipDays, player_.getUserFigureStr()};
}

void Recount::begin(const Belongings& known) {
  if (!known_) known_ = known;
  pause_ = 0;
  look();  // anew, since the last question may be older
}

void Recount::know() {
  if (known_) known_ = belongings();
}

void Recount::hurry() {
  if (!known_) return;
  pause_ = std::min(pause_, kShortPause);
  lookAfter(looking_.isRunning() ? patience_ : pause_);
}

void Recount::check(int pause) {
  pause_ = 0;
  nextLook_.once(pause);
}

void Recount::look() {
  looked_ = Clock::now();
  patience_ = looking_.isRunning() ? 2 * patience_ : kHanging;  // the server may only be slow
  const auto failed = [this] {
    pause_ = std::clamp(2 * pause_, kFirstPause, kLongestPause);
    lookAfter(pause_);
  };
  const auto answered = [=, this, asked = belongings()](const XmlNode& info) {
    // What has come meanwhile may be newer, and nobody knows what a payment on its way is going to change.
    const bool isOld = isPaying_() || (belongings() != asked && ++overtaken_ < kMostOvertaken);
    if (info.text("res") != "1" || isOld) return failed();
    nextLook_.stop();
    overtaken_ = 0;
    const Belongings before = belongings();
    player_.learn(info);
    const std::optional<Belongings> known = std::exchange(known_, {});
    if (known || belongings() != before) found_(known.value_or(before));
  };
  player_.ask(looking_, answered, failed);
}

void Recount::lookAfter(int pause) { nextLook_.once(std::max<qint64>(0, looked_ + pause - Clock::now())); }

void Recount::stop() {
  known_.reset();
  looking_.cancel();
  nextLook_.stop();
}
