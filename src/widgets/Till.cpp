#include "widgets/Till.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr int kDoubleTap = 400;
constexpr int kMoment = 1000, kReminder = 3000;  // nobody wonders before that
constexpr int kLongReminder = 15'000;            // while the server is away
constexpr int kAfterwards = 30'000;              // a slow server may do what was not there yet
const QString kPaying = "Your last request is still on its way.";
const QString kLooking = "Finding out what became of your last request...";

// Whether he still looks at what he has tapped.
bool isSeen(const Till::Payment& payment) {
  return payment.screen ? payment.screen->isOnScreen() : !payment.screen.hasEnded();
}

// "have paid 960 diamonds and have 120 VIP days"
QString changes(const Recount::Belongings& before, const Recount::Belongings& now) {
  QStringList paid, received, changes;
  const auto compare = [&](double had, double has, const QString& currency) {
    if (had != has)
      (has < had ? paid : received) << CommonMethod::balanceText(std::abs(has - had)) + currency;
  };
  compare(before.diamonds, now.diamonds, " diamonds");
  compare(before.gold, now.gold, " gold");
  if (!paid.isEmpty()) changes << "have paid " + paid.join(" and ");
  if (!received.isEmpty()) changes << "have received " + received.join(" and ");
  if (now.vipDays.toInt() > before.vipDays.toInt()) changes << "have " + now.vipDays + " VIP days";
  return changes.join(" and ");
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
    recount_.hurry();
    return false;
  }
  if (PublicCommonUICollection::takeBackNews(news_)) told_ = now;
  if (!news_.isEmpty() && now < told_ + MessageTextUI::timeToRead(news_)) {
    PublicCommonUICollection::showMessage(news_);
    return false;
  }
  const QString key = payment.key();
  if (!payments_.empty() && now >= sent_ + kMoment) PublicCommonUICollection::showMessage(kPaying);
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

bool Till::isPaying(const Notifier& payer) const {
  const auto isHis = [&](const Payment& payment) { return payment.payer.get() == &payer; };
  return std::ranges::any_of(payments_, isHis) || std::ranges::any_of(lost_, isHis);
}

void Till::send() {
  sent_ = Clock::now();
  before_ = recount_.belongings();
  reminding_.once(kMoment);
  paying_.post(
      player_.url + "/web/MirbKillGame/" + payments_.front().action + ".do", payments_.front().body,
      [this](const QByteArray& answer) { end(answer); }, [this] { end({}); });
}

void Till::remind() {
  const bool isLost = !lost_.empty();
  if (!isLost && payments_.empty()) return;
  const Payment& payment = isLost ? lost_.front() : payments_.front();
  if (isSeen(payment) && !payment.wait) PublicCommonUICollection::showMessage(isLost ? kLooking : kPaying);
  reminding_.once(isLost ? kLongReminder : kReminder);
}

void Till::end(const QByteArray& answer) {
  const std::weak_ptr<void> life = player_.life();
  // What another server has told meanwhile may be newer than this answer, or older.
  if (recount_.belongings() != before_) recount_.check(kMoment);
  Payment payment = std::move(payments_.front());
  payments_.pop_front();
  payment.wait.reset();
  const PublicCommonUICollection::Unasked unasked(!isSeen(payment));
  if (payment.answered(answer)) {
    if (life.expired()) return;
    recount_.know();  // what this has cost
    return goOn();
  }

  payments_.push_front(std::move(payment));
  lost_ = std::exchange(payments_, {});
  for (Payment& lost : lost_) lost.wait.reset();
  recount_.begin(before_);
  reminding_.once(kMoment);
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
  if (!recount_.isRunning()) recount_.begin(recount_.belongings());
}

void Till::hearServer() { recount_.hearServer(); }

void Till::found(const Belongings& known) {
  const std::deque<Payment> lost = std::exchange(lost_, {});
  const PublicCommonUICollection::Unasked unasked(std::ranges::none_of(lost, isSeen));
  tell(known, lost);
  if (!lost.empty()) recount_.check(kAfterwards);
  player_.raise(kLookedUp);
  for (const Payment& payment : lost) payment.failed();
}

void Till::tell(const Belongings& known, const std::deque<Payment>& lost) {
  const QString changed = changes(known, recount_.belongings());
  if (lost.empty()) {
    if (changed.isEmpty()) return;
    news_ = "Meanwhile you " + changed + ".";
  } else {
    news_ = changed.isEmpty()
                ? Characters::NO_ANSWER + " It may have worked, but you have paid nothing so far."
                : Characters::NO_ANSWER.chopped(1) + ", but you " + changed + ".";
    if (lost.size() > 1) news_ += " Later requests were not sent.";
  }
  told_ = Clock::now();
  PublicCommonUICollection::showMessage(news_);
}

void Till::close() {
  payments_.clear();
  lost_.clear();
  paying_.cancel();
  recount_.stop();
}
