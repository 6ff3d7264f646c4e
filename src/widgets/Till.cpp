#include "widgets/Till.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/WebActions.h"

namespace {
constexpr int kDoubleTap = 400, kReading = 2000;  // what the look has shown
constexpr int kMoment = 1000, kReminder = 3000;   // nobody wonders before that
constexpr int kFirstPause = 1000, kLongestPause = 100'000;
constexpr int kAfterwards = 30'000;  // a slow server may do what the look has not seen yet
const QString kPaying = "Your last request is still on its way.";
const QString kLooking = "Finding out what became of your last request...";

// Whether he still looks at what he has tapped.
bool isSeen(const Till::Payment& payment) {
  return payment.screen ? payment.screen->isOnScreen() : !payment.screen.hasEnded();
}
}  // namespace

Till& Till::here() {
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  if (!player.till) player.till = std::make_shared<Till>(player);
  return *player.till;
}

bool Till::pay(Payment payment) {
  const qint64 now = Clock::now();
  if (!lost_.empty()) {
    PublicCommonUICollection::showMessage(kLooking);
    if (!looking_.isRunning() && now >= looked_ + pause_ / 2) look();  // he won't wait for it
    return false;
  }
  if (PublicCommonUICollection::takeBackNews(news_)) told_ = now;
  if (!news_.isEmpty() && now < told_ + kReading) {
    PublicCommonUICollection::showMessage(news_);
    return false;
  }
  if (!payments_.empty() && now >= sent_ + kMoment) PublicCommonUICollection::showMessage(kPaying);
  const QString key = payment.key();
  if (std::ranges::find(payments_, key, &Payment::key) != payments_.end()) return false;
  if (key == last_ && now < tapped_ + kDoubleTap) return false;

  last_ = key;
  tapped_ = now;
  if (payment.screen && !payment.screen->isOnScreen()) payment.screen = {};
  const bool isNext = !paying_.isRunning();  // also what had to wait and is paid again, before the others
  payments_.insert(isNext ? payments_.begin() : payments_.end(), std::move(payment));
  if (isNext) send();
  return true;
}

bool Till::isPaying(const WebActions& payer) const {
  const auto isHis = [&](const Payment& payment) { return payment.payer.get() == &payer; };
  return std::ranges::any_of(payments_, isHis) || std::ranges::any_of(lost_, isHis);
}

void Till::send() {
  sent_ = Clock::now();
  before_ = belongings();
  reminding_.once(kMoment);
  paying_.post(
      player_.url + "/web/MirbKillGame/" + payments_.front().action + ".do", payments_.front().body,
      [this](const QByteArray& answer) { end(answer); }, [this] { end({}); });
}

void Till::remind() {
  if (payments_.empty()) return;
  const Payment& payment = payments_.front();
  if (isSeen(payment) && !payment.wait) PublicCommonUICollection::showMessage(kPaying);
  reminding_.once(kReminder);
}

void Till::end(const QByteArray& answer) {
  const std::weak_ptr<void> life = player_.life();
  // What another server has told meanwhile may be newer than this answer, or older.
  if (belongings() != before_) nextLook_.once(kFirstPause);
  Payment payment = std::move(payments_.front());
  payments_.pop_front();
  payment.wait.reset();
  const PublicCommonUICollection::Unasked unasked(!isSeen(payment));
  if (payment.answered(answer)) {
    if (life.expired()) return;
    if (known_) known_ = belongings();  // he sees what this has cost
    return goOn();
  }

  if (!known_) known_ = before_;
  payments_.push_front(std::move(payment));
  lost_ = std::exchange(payments_, {});
  for (Payment& lost : lost_) lost.wait.reset();
  pause_ = 0;
  look();
}

// What had to wait may cost something else by now.
void Till::goOn() {
  const std::weak_ptr<void> life = player_.life();
  while (!life.expired() && !payments_.empty() && !paying_.isRunning()) {
    if (!payments_.front().again) return send();
    const Payment payment = std::move(payments_.front());
    payments_.pop_front();
    last_.clear();
    isSeen(payment) ? payment.again() : payment.failed();
  }
}

void Till::lookUp() {
  if (known_) return;  // it looks already
  known_ = belongings();
  pause_ = 0;
  look();
}

void Till::look() {
  looked_ = Clock::now();
  const auto answered = [this, asked = belongings()](const XmlNode& info) {
    if (info.text("res") != "1") return lookAgain();
    const bool isOvertaken = !payments_.empty() || belongings() != asked;
    isOvertaken ? nextLook_.once(kFirstPause) : found(info);
  };
  player_.ask(looking_, answered, [this] { lookAgain(); });
}

void Till::lookAgain() {
  pause_ = std::clamp(2 * pause_, kFirstPause, kLongestPause);
  nextLook_.once(std::max<qint64>(0, looked_ + pause_ - Clock::now()));
  if (!lost_.empty() && isSeen(lost_.front())) PublicCommonUICollection::showMessage(kLooking);
}

void Till::found(const XmlNode& info) {
  const Belongings before = belongings();
  player_.learn(info);
  const std::optional<Belongings> known = std::exchange(known_, {});
  const std::deque<Payment> lost = std::exchange(lost_, {});
  const PublicCommonUICollection::Unasked unasked(lost.empty() || !isSeen(lost.front()));
  if (known) tell(*known, !lost.empty());
  if (!lost.empty()) nextLook_.once(kAfterwards);
  if (known || belongings() != before) player_.raise(kLookedUp);
  for (const Payment& payment : lost) payment.failed();
}

void Till::tell(const Belongings& known, bool isLost) {
  const Belongings now = belongings();
  const bool hasVip = now.vipDays != known.vipDays;
  const bool isSame = now.diamonds == known.diamonds && now.gold == known.gold && !hasVip;
  if (isSame && !isLost) return;
  const QString balances = isSame ? "Your diamonds and gold have not changed so far."
                                  : "You have now:\nDiamonds: " + CommonMethod::balanceText(now.diamonds) +
                                        "\nGold: " + CommonMethod::balanceText(now.gold);
  news_ = (isLost ? Characters::NO_ANSWER + "\n" : "") + balances;
  if (hasVip) news_ += "\nVIP days: " + now.vipDays;
  if (isLost) told_ = Clock::now();
  PublicCommonUICollection::showMessage(news_);
}

void Till::close() {
  known_.reset();
  payments_.clear();
  lost_.clear();
  paying_.cancel();
  looking_.cancel();
  nextLook_.stop();
}

Till::Belongings Till::belongings() const {
  return {player_.money, player_.silver, player_.vipDays, player_.getUserFigureStr()};
}
