#include "widgets/Till.h"

#include "platform/view/Stage.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/Prize.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
constexpr int kMoment = 1000, kReminder = 3000;  // nobody wonders before that
constexpr int kLongReminder = 15'000;            // while the server is away
constexpr int kAfterwards = 30'000;              // a slow server may do what was not there yet
const QString kPaying = "Your last request is still on its way.";
const QString kTwice = "That is on its way already. Please choose it again afterwards.";
const QString kNext = "This will follow your last request.";
const QString kLooking = "Finding out what became of your last request...";
const QString kSettled = "That may be done already. Please choose it once more.";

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

// The first was sent, the others had to wait.
QString whatBecameOf(const std::deque<Till::Payment>& lost, const QString& changes) {
  QStringList subjects;
  std::ranges::transform(lost, std::back_inserter(subjects), std::mem_fn(&Till::Payment::subject));
  const QString first = subjects.takeFirst();
  const QString words =
      "No answer about " + first +
      (changes.isEmpty() ? ". Look whether it worked before you try again." : ", but you " + changes + '.');
  if (subjects.contains(first)) return words + " Later requests were not sent.";
  subjects.removeDuplicates();
  return subjects.isEmpty() ? words : words + " Not sent: " + subjects.join(", ") + '.';
}
}  // namespace

Till::Till(UserEntity& player) : player_(player) {
  Question::all.listen(Question::kCame, this, &Till::takeBackWords);
}

Till& Till::here() {
  UserEntity& player = *PublicCommonEntity::myUserEntity;
  if (!player.till) player.till = std::make_shared<Till>(player);
  return *player.till;
}

bool Till::pay(Payment payment) {
  if (isLost_) {
    say(kLooking);
    recount_.hurry();
    return false;
  }
  if (PublicCommonUICollection::takeBackPrompt(news_))  // it has waited for the end of a game
    PublicCommonUICollection::setCommonPromptMessage(news_, CommonPromptForm::kUntilRead);
  if (PublicCommonUICollection::mustRead()) return false;
  const qint64 now = Clock::now();
  const QString key = payment.key();
  const bool isUnderWay = std::ranges::find(payments_, key, &Payment::key) != payments_.end();
  const QSet<QString>* const paidBeforeYes = Question::paidBeforeYes();
  const bool isPaid = paidBeforeYes && paidBeforeYes->contains(key);
  const bool isSecondTap = !paidBeforeYes && key == last_ && now < quietUntil_;
  const bool isRefused = isPaid || isUnderWay;
  // He taps on while it is on its way, and means the same one until he pauses.
  isImpatient_ = key == last_ && (isRefused || (isSecondTap && isImpatient_));
  if (isImpatient_) quietUntil_ = std::max(quietUntil_, now + Stage::kDoubleTap);
  if (isSecondTap) return false;
  if (isRefused || (isPaying() && now >= tapped_ + kMoment))
    say(isPaid ? kSettled : !isUnderWay ? kNext : paidBeforeYes ? kTwice : kPaying);
  if (isRefused) return false;

  last_ = key;
  tapped_ = now;
  quietUntil_ = now + Stage::kDoubleTap;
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
  if (const Payment& payment = payments_.front(); payment.wait && isSeen(payment))  // or it covers a game
    waiting_ = Waiting(*payment.wait);
  reminding_.once(kMoment);
  paying_.post(
      player_.url + "/web/MirbKillGame/" + payments_.front().action + ".do", payments_.front().body,
      [this](const QByteArray& answer) { end(answer); }, [this] { end({}); });
}

void Till::remind() {
  if (payments_.empty()) return;
  const Payment& payment = payments_.front();
  const bool isCovered = payment.wait && !isLost_;
  if (isSeen(payment) && !isCovered && !Question::isOpen())  // after the question they may be untrue
    say(isLost_ ? kLooking : kPaying);
  reminding_.once(isLost_ ? kLongReminder : kReminder);
}

void Till::end(const QByteArray& answer) {
  takeBackWords();
  const std::weak_ptr<void> life = player_.life();
  // What another server has told meanwhile may be newer than this answer, or older.
  if (recount_.belongings() != before_) recount_.check(kMoment);
  Payment payment = std::move(payments_.front());
  payments_.pop_front();
  Question::all.raise(PaidEvent({.payment = payment.key()}));
  // Another tap just now is still for this one if he has waited for long or taps on.
  if (payment.key() == last_ && (isImpatient_ || Clock::now() >= tapped_ + kMoment))
    quietUntil_ = Clock::now() + (isImpatient_ ? Stage::kGlance : Stage::kDoubleTap);
  waiting_ = {};
  const PublicCommonUICollection::Unasked unasked(!isSeen(payment));
  if (payment.answered(answer)) {
    if (life.expired()) return;
    recount_.know();  // what this has cost
    return goOn();
  }

  payments_.push_front(std::move(payment));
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
    if (isSeen(payment)) {
      payment.again();
    } else {
      PublicCommonUICollection::showNews("Not sent: " + payment.subject + '.');
      payment.failed();
    }
  }
}

void Till::say(const QString& words) { PublicCommonUICollection::showMessage(said_ = words); }

void Till::takeBackWords() { PublicCommonUICollection::takeBackMessage(std::exchange(said_, {})); }

void Till::lookUp() {
  if (!recount_.isRunning()) recount_.begin(recount_.belongings());
}

void Till::hearServer() { recount_.hurry(); }

void Till::found(const Belongings& known) {
  const std::deque<Payment> lost = std::exchange(payments_, {});
  isLost_ = false;
  const PublicCommonUICollection::Unasked unasked(std::ranges::none_of(lost, isSeen));
  const QString changed = changes(known, recount_.belongings());
  if (!lost.empty()) {
    news_ = whatBecameOf(lost, changed);
    takeBackWords();
    PublicCommonUICollection::promptLater(news_);
    Question::all.raise(PaidEvent({.payment = lost.front().key()}));  // asked while nobody knew
    recount_.check(kAfterwards);
  } else if (!changed.isEmpty()) {
    PublicCommonUICollection::showNews("Meanwhile you " + changed + '.');
  }
  player_.raise(kLookedUp);
  for (const Payment& payment : lost) payment.failed();
}

QString Till::close() {
  const bool isUnread = PublicCommonUICollection::takeBackPrompt(news_);
  const QString untold = !payments_.empty() ? whatBecameOf(payments_, {}) : isUnread ? news_ : QString();
  payments_.clear();
  isLost_ = false;
  paying_.cancel();
  waiting_ = {};
  recount_.stop();
  return untold;
}
