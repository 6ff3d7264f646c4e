#include "widgets/Recount.h"

#include "rules/entity/UserEntity.h"

namespace {
constexpr int kFirstPause = 1000, kLongestPause = 100'000;
constexpr int kMostLooks = 3;  // if something comes during each of them
}  // namespace

Recount::Recount(UserEntity& player, std::function<bool()> isPaying, Found found)
    : player_(player), isPaying_(std::move(isPaying)), found_(std::move(found)) {}

Recount::Belongings Recount::belongings() const {
  return {player_.money, player_.silver, player_.vipDays, player_.getUserFigureStr()};
}

void Recount::begin(const Belongings& known) {
  if (!known_) known_ = known;
  pause_ = overtaken_ = 0;
  look();
}

void Recount::know() {
  if (known_) known_ = belongings();
}

void Recount::hurry() {
  if (!looking_.isRunning() && Clock::now() >= looked_ + pause_ / 2) look();
}

void Recount::hearServer() {
  if (!known_) return;
  pause_ = std::min(pause_, kFirstPause);
  hurry();
}

void Recount::check(int pause) { nextLook_.once(pause); }

void Recount::look() {
  looked_ = Clock::now();
  const auto answered = [this, asked = belongings()](const XmlNode& info) {
    if (info.text("res") != "1") return lookLater();
    // What has come meanwhile may be newer.
    if (isPaying_()) return nextLook_.once(kFirstPause);  // nobody knows what the answer will tell
    if (belongings() != asked && ++overtaken_ < kMostLooks) return nextLook_.once(overtaken_ * kFirstPause);
    overtaken_ = 0;
    const Belongings before = belongings();
    player_.learn(info);
    const std::optional<Belongings> known = std::exchange(known_, {});
    if (known || belongings() != before) found_(known.value_or(before));
  };
  player_.ask(looking_, answered, [this] { lookLater(); });
}

void Recount::lookLater() {
  pause_ = std::clamp(2 * pause_, kFirstPause, kLongestPause);
  nextLook_.once(std::max<qint64>(0, looked_ + pause_ - Clock::now()));
}

void Recount::stop() {
  known_.reset();
  looking_.cancel();
  nextLook_.stop();
}
