#include "widgets/Till.h"

#include <QScopeGuard>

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

// What a payment is about that does not say so, by a part of its action's name. The first one that fits
// counts.
// clang-format off
const std::pair<QString, QString> kSubjects[] = {
    {"Vip", "the VIP days"}, {"Chest", "the chest"}, {"HappyEgg", "the egg machine"}, {"Wheel", "the wheel"},
    {"CheckInAward", "the check-in's prize"}, {"CheckIn", "the check-in"},
    {"OnlineAward", "the award for your time online"}, {"TaskReward", "the quest's reward"},
    {"Mail", "your mails"},
    {"CallAh", "your bid"}, {"RareRecord", "the treasure"}, {"ShopBuy", "the clothes"},
    {"XingXiang", "your looks"}, {"UpdateName", "your name"}, {"UserTitle", "your title"},
    {"MakeFriends", "the couples' notice"}, {"Blacklist", "blocking a player"}, {"Friend", "following a player"},
    {"LoverSong", "the flowers"}, {"BreakUp", "the break-up"}, {"Propose", "the proposal"},
    {"CreateFamily", "the new clan"}, {"JoinFamily", "the application"}, {"LeaveFamily", "leaving the clan"},
    {"Donate", "the donation"}, {"FamilyMember", "the member of your clan"}, {"FamilyNotice", "the clan's notice"},
    {"FamilyInfo", "the clan's introduction"}, {"Recruit", "the clan's recruiting"},
    {"FamilyGrade", "the clan's size"}, {"FamilyN", "the clan's name"},
    {"Nest", "the nest"}, {"PetEgg", "the egg"}, {"Hatch", "the egg"}, {"Jinhua", "the pet's evolution"},
    {"Fuhuo", "the pet's revival"}, {"Sleep", "the pet's sleep"}, {"WakeUp", "the pet's sleep"},
    {"Risk", "the pet's adventure"}, {"PetProp", "the pet's care"}, {"PetColor", "the pet's color"},
    {"Mudroom", "the fostering"}, {"Freeze", "the fostering"}, {"DeletePet", "selling the pet"},
    {"PetNickname", "the pet's name"}, {"HoldPet", "the pet beside you"},
};
// clang-format on

QString subject(const Till::Payment& payment) {
  if (!payment.subject.isEmpty()) return payment.subject;
  for (const auto& [part, subject] : kSubjects)
    if (payment.action.contains(part)) return subject;
  return "your last request";
}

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
  std::ranges::transform(lost, std::back_inserter(subjects), subject);
  const QString first = subjects.takeFirst();
  const QString words =
      "No answer about " + first +
      (changes.isEmpty() ? ". Look whether it worked before you try again." : ", but you " + changes + '.');
  if (subjects.contains(first)) return words + " Later requests were not sent.";
  subjects.removeDuplicates();
  return subjects.isEmpty() ? words : words + " Not sent: " + subjects.join(", ") + '.';
}

void takeBackWords() {
  for (const QString& words : {kPaying, kTwice, kNext, kLooking, kSettled})
    PublicCommonUICollection::takeBackMessage(words);
}
}  // namespace

Till::Question::Question(Sprite& form) {
  form.listen(kCameOnScreen, this, [this] {
    number_ = ++questions_;
    open_ = this;
    takeBackWords();
  });
  form.listen(kWentOffScreen, this, [this] {
    if (open_.get() == this) open_ = {};
  });
}

void Till::Question::follow(const std::function<void()>& yes) const {
  const auto end = qScopeGuard([before = std::exchange(followed_, number_)] { followed_ = before; });
  yes();
}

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
  if (PublicCommonUICollection::takeBackPrompt(news_))  // it has waited for the end of a game
    PublicCommonUICollection::setCommonPromptMessage(news_, CommonPromptForm::kUntilRead);
  if (PublicCommonUICollection::mustRead()) return false;
  const qint64 now = Clock::now();
  const QString key = payment.key();
  const bool isUnderWay = std::ranges::find(payments_, key, &Payment::key) != payments_.end();
  const bool isSettled = followed_ && settled_.value(key) >= followed_;
  const bool isSecondTap = !followed_ && key == last_ && now < tapped_ + Stage::kDoubleTap;
  if (isSecondTap) return false;
  const bool isRefused = isSettled || isUnderWay;
  if (isRefused || (isPaying() && now >= tapped_ + kMoment))
    PublicCommonUICollection::showMessage(isSettled     ? kSettled
                                          : !isUnderWay ? kNext
                                          : followed_   ? kTwice
                                                        : kPaying);
  if (isRefused) return false;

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
  if (isSeen(payment) && !payment.wait && !isAsking())  // after the question they may be untrue
    PublicCommonUICollection::showMessage(isLost_ ? kLooking : kPaying);
  reminding_.once(isLost_ ? kLongReminder : kReminder);
}

void Till::end(const QByteArray& answer) {
  takeBackWords();
  const std::weak_ptr<void> life = player_.life();
  // What another server has told meanwhile may be newer than this answer, or older.
  if (recount_.belongings() != before_) recount_.check(kMoment);
  Payment payment = std::move(payments_.front());
  payments_.pop_front();
  settled_[payment.key()] = questions_;
  // After a long wait another tap just now is still for this one.
  if (payment.key() == last_ && Clock::now() >= tapped_ + kMoment) tapped_ = Clock::now();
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
    if (isSeen(payment)) {
      payment.again();
    } else {
      PublicCommonUICollection::showNews("Not sent: " + subject(payment) + '.');
      payment.failed();
    }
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
  const QString changed = changes(known, recount_.belongings());
  if (!lost.empty()) {
    news_ = whatBecameOf(lost, changed);
    takeBackWords();
    PublicCommonUICollection::promptLater(news_);
    settled_[lost.front().key()] = questions_;  // also what was asked while nobody knew
    recount_.check(kAfterwards);
  } else if (!changed.isEmpty()) {
    PublicCommonUICollection::showNews("Meanwhile you " + changed + '.');
  }
  player_.raise(kLookedUp);
  for (const Payment& payment : lost) payment.failed();
}

void Till::close() {
  payments_.clear();
  isLost_ = false;
  paying_.cancel();
  recount_.stop();
}
