/*
 * Runs the check-in screen as a round of requests and answers. Opening it asks for the whole
 * state, which fills the calendar, buttons, counts and packs. Signing, making up a day and
 * claiming go through send(), which puts the game id first, checks `flg` and hands an accepted
 * answer to the member function it was given. Those answers update only some parts, so total_ is
 * counted on here until the next whole state replaces it.
 */
#include "gamecheckin/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamecheckin {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamecheckin.main.MainCDC");

namespace {
const QString kState = "GetMirbAllCheckinInfo", kRemedy = "RemedyMirbCheckIn";

constexpr QPointF kWindow(8, 81);
// In the window
constexpr QPointF kReturnBtn(18, 24), kCalendar(31, 231);
constexpr double kLeft = 25, kRight = 368;  // what belongs to days in a row, and to days in all
constexpr double kButtons = 806, kCounts = 916, kPrizes = 992;
// Added to the column's left edge: the count of days in all starts at 368 + 211 = 579 in the
// window.
constexpr double kCount = 211, kCountWidth = 100;  // in its column
constexpr double kNote = 420;

// Pads to two digits: 7 becomes "07", while 123 stays as it is.
QString count(qint64 days) { return QString::number(days).rightJustified(2, '0'); }
// If the answer lacks the part, the pack gets an empty node: it cannot be pressed, but keeps the
// id it had.
void showAward(SignInPrizeUI& prize, const XmlNode& answer, const QString& name) {
  const XmlNode* const part = answer.child(name);
  prize.showAwardInfo(part ? *part : XmlNode());
}
}  // namespace

MainCDC::MainCDC()
    : signInBtn_({"gamecheckin", "SignInBtnPic"}),
      supplementSignBtn_({"gamecheckin", "SupplementSignBtnPic"}),
      continuedCount_({.size = 32, .bold = true, .align = TextStyle::Align::Center}, kCountWidth),
      accumulateCount_(continuedCount_.style(), kCountWidth),
      continuedPrize_({"gamecheckin", "ContinuedGiftPic"}),
      accumulatePrize_({"gamecheckin", "AccumulateGiftPic"}, "All Rewards Received"),
      result_({.package = "gamecheckin", .button = {"gamecheckin", "OKBtnPic"}}) {
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {calendar_, kCalendar},
           {signInBtn_, {kLeft, kButtons}},
           {supplementSignBtn_, {kRight, kButtons}},
           {continuedCount_, {kLeft + kCount, kCounts}},
           {accumulateCount_, {kRight + kCount, kCounts}},
           {continuedPrize_, {kLeft, kPrizes}},
           {accumulatePrize_, {kRight, kPrizes}}},
          kWindow);
  // The note is placed apart from arrange(), so the window's offset is added by hand: 81 + 420 =
  // 501.
  note_.setY(kWindow.y() + kNote);
  add(note_);

  returnBtn_.onClick(this, [this] { close(); });
  signInBtn_.onClick(this, [this] { send("MirbCheckIn", {}, &MainCDC::checkedIn); });
  supplementSignBtn_.onClick(this, &MainCDC::askForRemedy);
  continuedPrize_.onClick(this, [this] {
    send("ReceiveMirbContinueCheckInAward", {continuedPrize_.awardid()}, &MainCDC::receivedAward);
  });
  accumulatePrize_.onClick(this, [this] {
    send("ReceiveMirbTotalCheckInAward", {accumulatePrize_.awardid()}, &MainCDC::receivedTotalAward);
  });
  note_.listen(ListNoteUI::kTryAgain, this, &MainCDC::getCheckInMessage);
}

void MainCDC::open(const Event&) {
  // A prize result from an earlier visit would otherwise still be on show.
  remove(result_);
  getCheckInMessage();
}

// The server accepts with any `flg` but "0", even an empty one.
void MainCDC::send(const QString& action, const QStringList& values,
                   void (MainCDC::*accepted)(const XmlNode&)) {
  // Captures copies of `action` and `accepted`, because the answer can come after send() has
  // returned and the caller's string is gone.
  const auto hear = [=, this](const XmlNode& answer) {
    // A missing `flg` is a refusal too, hence the test for the child before that of its text.
    if (!answer.child("flg") || answer.text("flg") == "0") {
      offerAgain();
      // A refused make-up is taken as a lack of diamonds, whatever the message says.
      return action == kRemedy ? raise("MoneyNotEnough") : WebActions::showRefusal(answer.text("message"));
    }
    (this->*accepted)(answer);
    // Has to follow `accepted`, which updates the buttons that are read here. The make-up button
    // does not count as waiting.
    raise(UpdateSignAlertEvent(
        {.isWaiting = signInBtn_.getFlg() || continuedPrize_.canReceive() || accumulatePrize_.canReceive()}));
  };
  const QStringList all = QStringList{KillGameConst::GAME_ID_KILL} + values;
  // Only the question for the state goes through ask(). What changes something goes through pay(),
  // and if that fails the state is fetched again, so that the screen shows what the server holds.
  // Only claims pass a value, the prize's id, and so the subject can be told from `values`.
  if (action == kState) return web_.ask(action, all, hear, {.failed = [this] { offerAgain(); }});
  web_.pay(action, all, hear,
           {.subject = values.isEmpty() ? "the check-in" : "the check-in's prize",
            .failed = [this] { getCheckInMessage(); }});
}

// What was shown before stays until the answer comes.
void MainCDC::getCheckInMessage() {
  if (calendar_.isEmpty()) note_.showLoading();
  send(kState, {}, &MainCDC::setCheckInInfo);
}

void MainCDC::offerAgain() {
  if (calendar_.isEmpty()) note_.showFailure();
}

void MainCDC::setCheckInInfo(const XmlNode& answer) {
  QStringList dates;
  for (const XmlNode& part : answer.children) {
    if (part.name != "allcheckin") continue;
    // With more than one list in the answer, the last one counts; they are not joined.
    dates.clear();
    for (const XmlNode& date : part.children)
      if (date.name == "checkindate") dates << date.value.value_or("");
  }
  calendar_.setCalendar(answer.text("date"), dates);
  note_.clear();
  // If the answer's date was not valid the calendar is still empty, and the failure note appears.
  // This must come after clear(), which would wipe that note away.
  offerAgain();
  signInBtn_.setEnabled(answer.text("todayNeedCheckIn") == "1");
  supplementSignBtn_.setEnabled(answer.text("needRemedy") == "1");
  setTotal(CommonMethod::wholeNumber(answer.text("total")));
  showStreak(answer);
  showAward(accumulatePrize_, answer, "totalAwardinfo");
}

void MainCDC::setTotal(qint64 total) {
  total_ = total;
  accumulateCount_.setText(count(total));
}

void MainCDC::showStreak(const XmlNode& answer) {
  continuedCount_.setText(count(CommonMethod::wholeNumber(answer.text("continue"))));
  showAward(continuedPrize_, answer, "continueAwardinfo");
}

void MainCDC::checkedIn(const XmlNode& answer) {
  // No total is read from this answer, so today's sign is added here.
  setTotal(total_ + 1);
  signInBtn_.setEnabled(answer.text("todayNeedCheckIn") == "1");
  showStreak(answer);
  showAward(accumulatePrize_, answer, "totalAwardinfo");
  calendar_.checkInbyDate(answer.text("checkindate"));
  PublicCommonUICollection::showMessage(answer.text("message"));
}

void MainCDC::askForRemedy() {
  // Nothing is sent before the player agrees. The price is only part of the question and does not
  // go to the server.
  PublicCommonUICollection::ask(QString("Recheck requires %1 diamonds.").arg(terms::MISSED_CHECK_IN), this,
                                {.ok = [this] { send(kRemedy, {}, &MainCDC::remedied); }, .hasCancel = true});
}

// Unlike checkedIn(), this leaves the streak and its pack as they are, and passes on the new
// number of diamonds.
void MainCDC::remedied(const XmlNode& answer) {
  setTotal(total_ + 1);
  supplementSignBtn_.setEnabled(answer.text("needRemedy") == "1");
  showAward(accumulatePrize_, answer, "totalAwardinfo");
  calendar_.checkInbyDate(answer.text("remedyDate"));
  PublicCommonUICollection::showMessage(answer.text("message"));
  raise(MoneyOrSilverChangeEvent({.totlemoney = answer.text("totlemoney")}));
}

void MainCDC::receivedAward(const XmlNode& answer) {
  showStreak(answer);
  showReceived(answer);
}

void MainCDC::receivedTotalAward(const XmlNode& answer) {
  showAward(accumulatePrize_, answer, "totalAwardinfo");
  showReceived(answer);
}

void MainCDC::showReceived(const XmlNode& answer) {
  if (const QString award = answer.text("awardinfo"); !award.isEmpty()) {
    result_.showReceiveResult(award, *this);
    add(returnBtn_);  // stays in reach
  }
  // The new balances go out even when there was no award text to show.
  raise(MoneyOrSilverChangeEvent(
      {.totlemoney = answer.text("totlemoney"), .totlesilver = answer.text("totlesilver")}));
  WebActions::tellCompletions(*this, answer);
}

}  // namespace gamecheckin
