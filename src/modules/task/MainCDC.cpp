/*
 * Runs the quest board between the web server, the list of quests and the panel with the details.
 * Choosing a category empties the list and asks for its quests; the answer fills the list, which
 * picks its first row and so fills the panel. A claim sends the picked quest, and its answer
 * queues the reward, tells the other modules of new balances and mails, and then changes the list
 * in sight. The counts of finished quests are shared by the tabs and the marks outside the board.
 * A separate timer reports each minute online.
 */
#include "task/MainCDC.h"

#include <algorithm>

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "task/RewardGoods.h"
#include "widgets/PublicCommonUICollection.h"

namespace task {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkilltask.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(16, 30), kCaution(114, 42), kTips(160, 34);
constexpr QPointF kList(17, 142), kInfo(312, 150), kWheelBtn(295, 1136), kEggBtn(510, 1136);
constexpr int kMinute = 60000;

const QString kListAction = "GetMirbAllTaskInfo", kClaimAction = "GetMirbTaskReward";

// What an answer to a claim says, and what becomes of the quest.
enum class Fate { Stays, Goes, StartsOver };
struct Refusal {
  QString words;
  Fate fate = Fate::Stays;
};
// Keyed by the "message" of the answer. As the table is const, looking up an unlisted code yields
// a default Refusal, with no words and Fate::Stays, and adds nothing.
const QHash<QString, Refusal> kRefusals{{"1", {"Try Again Later"}},
                                        {"2", {"User Not Found"}},
                                        {"3", {"Invalid Quest", Fate::Goes}},
                                        {"4", {"Quest Expired", Fate::Goes}},
                                        {"5", {"Incomplete Quest"}},
                                        {"6", {"Unable to Receive Rewards Twice"}},
                                        {"7", {"Quest Expired", Fate::StartsOver}}};

bool isAboveZero(const QString& amount) { return CommonMethod::wholeNumber(amount) > 0; }

// Reads lists of quests as well as the quests that an answer to a claim brings along. Children of
// other names are skipped.
std::vector<ItaskItemEntity> questsOf(const XmlNode& answer) {
  std::vector<ItaskItemEntity> quests;
  for (const XmlNode& info : answer.children)
    if (info.name == "taskinfo") quests.push_back(ItaskItemEntity::of(info));
  return quests;
}
}  // namespace

MainCDC::MainCDC() : tips_({.size = 22}) {
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {caution_, kCaution},
           {tips_, kTips},
           {list_, kList},
           {info_, kInfo},
           {wheelBtn_, kWheelBtn},
           {eggBtn_, kEggBtn}});
  tips_.setMarkup(
      "Daily quest tips：Refresh at 23:59:59 each day/week.<br>Please claim your gift before expiration.");

  returnBtn_.onClick(this, [this] { close(); });
  list_.listen(this, [this](const ClickTabEvent& event) { chooseCategory(event.id); });
  list_.listen(TaskListUI::kPick, this, &MainCDC::showPicked);
  info_.listen("GetTaskRewardEvent", this, &MainCDC::getReward);
  wheelBtn_.onClick(this, "ClickWheelBtnEvent");
  eggBtn_.onClick(this, "ClickHappyeggBtnEvent");
  relay(reward_, {"ClickWheelBtnEvent", "ClickHappyeggBtnEvent"});
  // The next reward comes by way of a timer and not within this handler, since showReward returns
  // early as long as the board still has reward_.
  reward_.listen(kWentOffScreen, this, [this] { rewarding_.once(0); });
}

void MainCDC::open(const Event&) {
  // With the queue emptied, taking off the reward in sight does not bring up another one from
  // before.
  rewards_.clear();
  remove(reward_);
  chooseCategory(0);
}

void MainCDC::chooseCategory(int category) {
  category_ = category;
  list_.choose(category);
  // Has to follow the emptying of the list, which picks nothing and so leaves the panel with the
  // former quest.
  info_.showNothing("Loading...");
  web_.ask(kListAction, {QString::number(category)},
           [this](const XmlNode& answer) {
             hasOpened_ = true;
             std::vector<ItaskItemEntity> quests = questsOf(answer);
             // Compares with the category chosen when the answer comes, not with the one that was
             // asked for.
             std::erase_if(quests, [this](const ItaskItemEntity& quest) {
               return quest.tasktag != QString::number(category_);
             });
             showTasks(std::move(quests));
           },
           {.failed = [this] { info_.showNothing("Touch the category to try again."); },
            .root = "root",
            .wait = hasOpened_ ? std::nullopt : std::optional<QString>("Loading Data...")});
}

// The list is the better source for the count, so the count is taken from it anew each time. An
// empty list raises no kPick, so the panel must get its hint here; otherwise the pick of the first
// row fills it.
void MainCDC::showTasks(std::vector<ItaskItemEntity> quests) {
  setCount(category_, int(std::ranges::count_if(quests, &ItaskItemEntity::isFinished)));
  if (quests.empty()) info_.showNothing("There are no quests here at the moment.");
  list_.showTasks(std::move(quests));
}

// The marks outside the board follow.
void MainCDC::setCount(int category, int count) {
  // Stores the new count in any case, but redraws and raises the event only when it differs. The
  // category is used as an index and must be 0 to 3.
  if (std::exchange(counts_[category], count) == count) return;
  list_.showCounts(counts_);
  raise(UpdateUnrewardTaskEvent({counts_[0], counts_[1], counts_[2], counts_[3]}));
}

void MainCDC::showPicked() {
  if (const ItaskItemEntity* const quest = list_.picked()) info_.showTask(*quest);
}

// Takes over counts that came from outside, in the order of the tabs. Unlike setCount it raises no
// event.
void MainCDC::updateTaskCount(const NewUserEntity& hints) {
  counts_ = {hints.meiriCountInt, hints.chengzhangCountInt, hints.huodongCountInt, hints.meizhouCountInt};
  list_.showCounts(counts_);
}

void MainCDC::getReward() {
  const ItaskItemEntity* const quest = list_.picked();
  if (!quest) return;
  // The quest is copied into the handler because picked() points into the list, which may have
  // changed before the answer comes. If the claim fails, the category is asked for again, so that
  // the list shows how the quest stands on the server.
  web_.pay(
      kClaimAction, {quest->tasktag, quest->id},
      [this, claimed = *quest](const XmlNode& answer) {
        claimed_ = claimed;
        getRewardComplete(answer);
      },
      {.subject = "the quest's reward", .failed = [this] { chooseCategory(category_); }, .root = "root"});
}

// tellResults lowers the count by one before changeList counts anew. For a category out of sight
// changeList returns early, and the lowered count remains.
void MainCDC::getRewardComplete(const XmlNode& answer) {
  const QString code = answer.text("message");
  if (code == "0") {
    rewards_.emplace_back(claimed_, answer.text("randomindex"));
    showReward();
    if (!isOnScreen())
      PublicCommonUICollection::showNews("You have the reward for \"" + claimed_.taskname + "\".");
    tellResults(answer);
  } else {
    WebActions::showRefusal(kRefusals[code].words);
  }
  changeList(answer);
}

// Called after a claim and again whenever a reward has gone off screen. It does nothing while one
// is showing, so the others wait in the queue in the order of their answers.
void MainCDC::showReward() {
  if (rewards_.empty() || has(reward_)) return;
  reward_.showReward(rewards_.front().first, rewards_.front().second);
  rewards_.pop_front();
  add(reward_);
}

// Only balances that the quest has changed are announced; the new totals come from the answer, not
// from adding up here.
void MainCDC::tellResults(const XmlNode& answer) {
  if (isAboveZero(claimed_.taskgold)) raise(MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney")}));
  if (isAboveZero(claimed_.tasksilver))
    raise(MoneyOrSilverChangeEvent({.totlesilver = answer.text("iSilver")}));
  if (isAboveZero(claimed_.taskscore))
    raise(UpdateTotalscoreEvent({.totalscore = answer.text("totalscore")}));
  const int category = claimed_.tasktag.toInt();  // that of a tab
  setCount(category, std::max(0, counts_[category] - 1));

  const QString drawn = answer.text("randomindex");
  const bool comesByMail = RewardGoods::isDrawn(drawn) && drawn.section('_', 0, 0) != "8";  // not egg tokens
  // Each clothing or prop code counts as one mail, and a drawn good as one more: two pieces of
  // clothing, one prop and a drawn gift make 4.
  const int mails = int(RewardGoods::listOf(claimed_.clothing).size() +
                        RewardGoods::listOf(claimed_.props).size() + comesByMail);
  if (mails > 0) raise(UpdateUnreadMailEvent({.count = mails}));
  WebActions::tellCompletions(*this, answer);
  raise("ReceiveAwardCompleteEvent");
}

// Only the list in sight is kept.
void MainCDC::changeList(const XmlNode& answer) {
  if (claimed_.tasktag != QString::number(category_)) return;
  // A list already on its way will replace this one, so there is no point in changing it.
  if (web_.isAsking(kListAction)) return;
  const bool isReceived = answer.text("message") == "0";
  const Fate fate = isReceived ? Fate::Goes : kRefusals[answer.text("message")].fate;
  if (fate == Fate::Stays) return;

  // Works on a copy, which goes back through showTasks so that the count, the rows and the pick
  // agree again.
  std::vector<ItaskItemEntity> quests = list_.tasks(), followers = questsOf(answer);
  const auto quest = std::ranges::find(quests, claimed_.id, &ItaskItemEntity::id);
  if (quest != quests.end()) {
    // A received quest gives its row to the last follower in the answer, or leaves the list if
    // there is none. A quest that starts over stays in its row with its progress at zero.
    if (fate == Fate::StartsOver)
      quest->startOver();
    else if (isReceived && !followers.empty())
      *quest = followers.back();
    else
      quests.erase(quest);
  }
  if (isReceived) {
    // The entries are parted by commas and have the quest's id as their second field: "0_17,1_23"
    // finishes quests 17 and 23 if they are in this list. A follower put in above can be among
    // them.
    for (const QString& finished : answer.text("completeNewTask").split(',', Qt::SkipEmptyParts))
      for (ItaskItemEntity& other : quests)
        if (other.id == finished.section('_', 1, 1)) other.finish();
  }
  showTasks(std::move(quests));
}

void MainCDC::setOnlineTaskTimer(int completeCount, int totalCount) {
  // Widened before subtracting, so that the difference cannot overflow an int. With 10 of 30
  // minutes done, 20 are left; with none left the timer stops.
  minutesLeft_ = qint64(totalCount) - completeCount;
  minutesLeft_ > 0 ? minutes_.every(kMinute) : minutes_.stop();
}

// The last minute raises the event too, as the timer is stopped first and the event follows
// regardless.
void MainCDC::countMinute() {
  if (--minutesLeft_ <= 0) minutes_.stop();
  raise("CompleteUserOnlineTimeTaskEvent");
}

}  // namespace task
