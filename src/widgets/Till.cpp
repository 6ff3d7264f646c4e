#include "widgets/Till.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/Characters.h"
#include "rules/util/Prize.h"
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
  const auto compare = [&](double had, double has, Prize::Kind currency) {
    const Prize amount{.kind = currency, .count = CommonMethod::balanceText(std::abs(has - had))};
    if (had != has) (has < had ? paid : received) << amount.text().toLower();
  };
  compare(before.diamonds, now.diamonds, Prize::Diamonds);
  compare(before.gold, now.gold, Prize::Gold);
  // With prizes among what he has received, the difference is not the price.
  if (!paid.isEmpty() && !received.isEmpty())
    changes << "have " + paid.join(" and ") + " less and " + received.join(" and ") + " more";
  else if (!paid.isEmpty())
    changes << "have paid " + paid.join(" and ");
  else if (!received.isEmpty())
    changes << "have received " + received.join(" and ");
  if (const int days = now.vipDays.toInt(); days > before.vipDays.toInt())
    changes << QString("have %1 VIP day%2").arg(days).arg(days == 1 ? "" : "s");
  return changes.join(" and ");
}

QString whatBecameOf(qsizetype lost, const QString& changes) {
  if (lost == 0) return changes.isEmpty() ? QString() : "Meanwhile you " + changes + '.';
  return (changes.isEmpty()
              ? Characters::NO_ANSWER + " It may have worked. Your diamonds and gold are unchanged so far."
              : Characters::NO_ANSWER.chopped(1) + ", but you " + changes + '.') +
         (lost > 1 ? " Later requests were not sent." : "");
}
}  // namespace

Till& Till::here() {
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  if (!player.till) player.till = std::make_shared<Till>(player);
  return *player.till;
}

bool Till::pay(Payment payment) {
  if (isLost_) {
    PublicCommonUICollection::showMessage(kLooking);
    recount_.hurry();
    return false;
  }
  const bool isHidden = isBeingRead() && !PublicCommonUICollection::isShown(news_);
  if (PublicCommonUICollection::takeBackNews(news_) || isHidden) tell();
  if (isBeingRead()) return false;
  const qint64 now = Clock::now();
  const QString key = payment.key();
  if (!payments_.empty() && now >= tapped_ + kMoment) PublicCommonUICollection::showMessage(kPaying);
  if (std::ranges::find(payments_, key, &Payment::key) != payments_.end()) return false;
  if (key == last_ && now < tapped_ + kDoubleTap) return false;

  last_ = key;
  tapped_ = now;
  if (payment.screen && !payment.screen->isOnScreen()) payment.screen = {};
  const bool isNext = !isPaying();  // also what had to wait and is paid again, before the others
  payments_.insert(isNext ? payments_.begin() : payments_.end(), std::move(payment));
  if (isNext) send();
  return true;
}

bool Till::isPaying(const Notifier& payer) const {
  return std::ranges::any_of(payments_,
                             [&](const Payment& payment) { return payment.payer.get() == &payer; });
}

void Till::send() {
  before_ = recount_.belongings();
  reminding_.once(kMoment);
  paying_.post(
      player_.url + "/web/MirbKillGame/" + payments_.front().action + ".do", payments_.front().body,
      [this](const QByteArray& answer) { end(answer); }, [this] { end({}); });
}

void Till::remind() {
  if (payments_.empty()) return;
  const Payment& payment = payments_.front();
  if (isSeen(payment) && !payment.wait) PublicCommonUICollection::showMessage(isLost_ ? kLooking : kPaying);
  reminding_.once(isLost_ ? kLongReminder : kReminder);
}

void Till::end(const QByteArray& answer) {
  PublicCommonUICollection::takeBackMessage(kPaying);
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
  for (Payment& lost : payments_) lost.wait.reset();
  isLost_ = true;
  recount_.begin(before_);
  reminding_.once(kMoment);
}

// What had to wait may cost something else by now.
void Till::goOn() {
  const std::weak_ptr<void> life = player_.life();
  while (!life.expired() && !payments_.empty() && !isPaying()) {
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

void Till::hearServer() { recount_.hurry(); }

void Till::found(const Belongings& known) {
  const std::deque<Payment> lost = std::exchange(payments_, {});
  isLost_ = false;
  const PublicCommonUICollection::Unasked unasked(std::ranges::none_of(lost, isSeen));
  if (const QString words = whatBecameOf(std::ssize(lost), changes(known, recount_.belongings()));
      !words.isEmpty()) {
    news_ = words;
    tell();
  }
  if (!lost.empty()) recount_.check(kAfterwards);
  player_.raise(kLookedUp);
  for (const Payment& payment : lost) payment.failed();
}

// As long as the words stand there, nothing else is paid.
void Till::tell() {
  reading_.once(MessageTextUI::timeOnShow(news_));
  PublicCommonUICollection::showMessage(news_);
}

void Till::close() {
  payments_.clear();
  isLost_ = false;
  paying_.cancel();
  recount_.stop();
}
