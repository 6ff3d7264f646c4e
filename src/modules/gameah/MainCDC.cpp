/*
 * Runs the auction house with its two tabs, the auction and the outlets. getRecords() asks for the
 * list of the current tab, getRecordsComplete() fills records_ and showRecords() draws it. Bids
 * and purchases are paid for through web_, and their answers patch the one record concerned before
 * events tell the rest of the program. Since a tab can change while an answer is on its way, list
 * answers carry the tab they were asked for. The period in xstages_ is renewed from each answer
 * and sent with the next list request.
 */
#include "gameah/MainCDC.h"

#include <limits>

#include "platform/core/ClassRegistry.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/TextBlock.h"

namespace gameah {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgameah.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(26, 36), kShuoMingBtn(628, 36);
constexpr QPointF kMoney(84, 137), kSilver(84, 201);
constexpr double kBalanceWidth = 130;
constexpr QPointF kFigure(314, 104), kCleanBtn(540, 190), kRechargeBtn(280, 334);
constexpr double kFigureScale = 1.6;
constexpr QPointF kAuctionBtn(10, 416), kRareRecordsBtn(235, 416), kRefreshBtn(644, 414);
constexpr double kTabGrows = 50;  // the chosen tab is so much wider
constexpr QRectF kOutTimeTitle(410, 414, 112, 68), kOutTime(526, 414, 112, 68);
constexpr QPointF kTabStrip(5, 486), kRecords(15, 508);
constexpr double kRecordsWidth = 690, kRecordsHeight = 762, kNoteY = 700;
constexpr int kTellAfter = 3000;  // a bid, when its message has left

const QString kFigureWithDefaultClothes =
    "Face_5_1,Hair_1_21,EyeBrow_1_0,Eye_20_11,Nose_13_0,Mouth_1_0,UpperCos_9_37,LowerCos_3_37,Shoe_1_37";

// What the codes of the answers mean, in the order of the codes.
const QString kClosed[] = {"Outlets Closed", "Auction House Closed"};  // by whether it is the auction
// The last text depends on the tab, so the list is built for each answer.
QStringList listingTexts(bool isAuction) {
  return {"", "User Not Found", "Try Again Later", "Not out Yet", kClosed[isAuction]};
}
// The position is the code, and bid() and bidComplete() pick entries by number. A text put in
// between would shift the meaning of those after it.
const QStringList kBidTexts{
    "Successfully Bid", "User Not Found", "Insufficient Diamonds", "Your bid had been surpassed!",
    "Try Again Later",  "Sold",           kClosed[true],           "Records Expired"};
// The empty text at 5 makes tell() treat that code as unknown.
const QStringList kPurchaseTexts{"Sold", "User Not Found", "Diamonds Shortage", "Sold out", "Try Again Later",
                                 "",     kClosed[false],   "Records Expired"};

// The code of an answer, or -1 when it is none of these; the player reads what it means.
int tell(const XmlNode& answer, const QStringList& texts) {
  bool isNumber = false;
  const int code = answer.text("message").toInt(&isNumber);
  // Code 0 passes even with an empty text, as a listing that succeeds has none. For other codes an
  // empty text means unknown, and the caller gets -1, which none of its branches for single codes
  // match.
  const bool isKnown = isNumber && code >= 0 && code < texts.size() && (code == 0 || !texts[code].isEmpty());
  PublicCommonUICollection::showMessage(isKnown ? texts[code] : Characters::NO_ANSWER);
  return isKnown ? code : -1;
}

// On the last day it counts to midnight by the time in the answer: "20:15" leaves less than 4
// hours, "23:40" less than 20 minutes. With more days, or without a time, it names the days. The
// space after the sign is one that does not break, so sign and number stay on one line.
QString timeLeft(const XmlNode& answer) {
  const QString days = answer.text("countDays"), time = answer.text("systemTime");
  const QString less = QStringLiteral("<\u00A0");
  if (days != "1" || time.isEmpty()) return less + days + " Days";
  const int hour = CommonMethod::wholeNumber(time.section(':', 0, 0));
  return hour < 23
             ? less + QString::number(24 - hour) + " Hours"
             : less + QString::number(60 - CommonMethod::wholeNumber(time.section(':', 1, 1))) + " Mins";
}

// The diamonds that are left; "" when the answer does not tell.
QString balanceIn(const XmlNode& answer) {
  const QString money = answer.text("imoney");
  // The text is tested first, so that one which is no number gives "" and not a balance.
  bool isNumber = false;
  money.toDouble(&isNumber);
  return isNumber ? QString::number(CommonMethod::wholeNumber(money)) : QString();
}

}  // namespace

MainCDC::MainCDC()
    : shuoMingBtn_({"gameah", "AuctionShuoMingBtnPic"}),
      cleanBtn_({"gameah", "CleanBtnPic"}),
      rechargeBtn_({"gameah", "RechargeBtnPic"}),
      refreshBtn_({"gameah", "RefreshBtnPic"}),
      money_({.size = 28, .bold = true}, kBalanceWidth),
      silver_({.size = 28, .bold = true}, kBalanceWidth),
      auctionBtn_({.package = "gameah", .normal = "AuctionBtnPic", .disabled = "AuctionClickedBtnPic"}),
      rareRecordsBtn_(
          {.package = "gameah", .normal = "RareRecordsBtnPic", .disabled = "RareRecordsClickedBtnPic"}),
      outTimeTitle_({.size = 28}),
      outTime_({.size = 28, .color = QColor(0xFFD98A), .bold = true}),
      recordsUI_(kRecordsWidth, kRecordsHeight),
      telling_([this] {
        // The list is emptied before the first event is raised: each player is told once, and one
        // added meanwhile waits for the next round.
        for (const QString& uid : std::exchange(outbid_, {})) raise(SendAhBeCoveredEvent({.lastuid = uid}));
      }) {
  arrange({{background_, {}},
           {returnBtn_, kReturnBtn},
           {shuoMingBtn_, kShuoMingBtn},
           {money_, kMoney},
           {silver_, kSilver},
           {figure_, kFigure},
           {cleanBtn_, kCleanBtn},
           {rechargeBtn_, kRechargeBtn},
           {auctionBtn_, kAuctionBtn},
           {rareRecordsBtn_, kRareRecordsBtn},
           {outTimeTitle_, {}},
           {outTime_, {}},
           {refreshBtn_, kRefreshBtn},
           {tabStrip_, kTabStrip},
           {recordsUI_, kRecords},
           {note_, {note_.x(), kNoteY}}});
  figure_.setScale(kFigureScale);
  outTimeTitle_.ignoreTouches();
  outTime_.ignoreTouches();

  returnBtn_.onClick(this, [this] { close(); });
  shuoMingBtn_.onClick(this, [this] { add(shuoMing_); });
  cleanBtn_.onClick(this, [this] { showFigure(); });
  rechargeBtn_.onClick(this, "MoneyNotEnoughEvent");
  refreshBtn_.onClick(this, [this] { choose(isAuction_); });
  auctionBtn_.onClick(this, [this] { choose(true); });
  rareRecordsBtn_.onClick(this, [this] { choose(false); });
  recordsUI_.listen(this, [this](const ClickRecordsEvent& event) { look(event.record); });
  recordsUI_.listen(this, [this](const BuyRareRecordsEvent& event) {
    // The record is copied into the function, because the event may be gone by the time the player
    // answers.
    PublicCommonUICollection::ask("Do you wish to buy it?", this,
                                  {.ok = [this, record = event.record] { buy(record); }, .hasCancel = true});
  });
  note_.listen(ListNoteUI::kTryAgain, this, [this] { choose(isAuction_); });
  bidUI_.listen(this, [this](const TimesChangeEvent& event) { bid(event.times); });
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this, &MainCDC::showBalances);
}

// turnTo() comes before getRecords(), which reads the tab from isAuction_. The first opening waits
// under a message; later ones pass none, and rows that are still there stay until the answer
// comes.
void MainCDC::open(const Event&) {
  remove(bidUI_);
  remove(shuoMing_);
  showBalances();
  turnTo(true);
  showFigure();
  getRecords(std::exchange(isFirstTime_, false) ? std::optional<QString>("Entering Hall...") : std::nullopt);
}

// Off the screen or on the other tab nothing is asked, since open() and choose() fetch the list
// anyway.
void MainCDC::outbid() {
  if (isOnScreen() && isAuction_) getRecords({});
}

void MainCDC::showBalances() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  money_.setText(CommonMethod::balanceText(player.money));
  silver_.setText(CommonMethod::balanceText(player.silver));
}

void MainCDC::choose(bool isAuction) {
  turnTo(isAuction);
  getRecords(isAuction ? "Loading Auction Hall..." : "Loading Outlets...");
}

void MainCDC::turnTo(bool isAuction) {
  // Rows are dropped only when the tab really changes. Refreshing the same tab leaves them in view
  // until the new ones arrive.
  if (std::exchange(isAuction_, isAuction) != isAuction) {
    records_.clear();
    showRecords();
  }
  recordsUI_.clearRecordEntity();
  showTabs();
}

void MainCDC::showTabs() {
  auctionBtn_.setEnabled(!isAuction_);
  rareRecordsBtn_.setEnabled(isAuction_);
  // The outlets tab grows to the left when chosen, from 235 to 185, so that its right edge stays
  // in place.
  rareRecordsBtn_.setX(kRareRecordsBtn.x() - (isAuction_ ? 0 : kTabGrows));
  tabStrip_.show("gameah", isAuction_ ? "AuctionBGPic" : "RareRecordsBGPic");
}

// ---- What is on sale

void MainCDC::getRecords(const std::optional<QString>& wait) {
  // Kept for the answer, because isAuction_ may have changed when it arrives.
  const bool isAuction = isAuction_;
  const QString action = isAuction ? "GetAhRecordsInfo" : "GetRareRecordsInfo";
  // The loading note is for an empty list without a waiting message; over rows, or beside such a
  // message, it would be in the way.
  wait || !records_.empty() ? note_.clear() : note_.showLoading();
  web_.ask(action, {xstages_},
           [this, isAuction](const XmlNode& answer) { getRecordsComplete(answer, isAuction); },
           {.failed =
                [this, isAuction] {
                  if (isAuction == isAuction_) offerToTryAgain();
                },
            .wait = wait});
}

void MainCDC::offerToTryAgain() {
  // When a reload fails, rows already shown stay and no failure is written over them.
  if (records_.empty()) note_.showFailure();
}

void MainCDC::getRecordsComplete(const XmlNode& answer, bool isAuction) {
  // Done before the tab is compared: the period serves both tabs, so even a late answer may bring
  // a newer one.
  keepPeriodOf(answer);
  if (isAuction != isAuction_) return;  // the player has gone on to the other tab
  // Must come before showRecords(), which passes on whether the auction is still to start, as kept
  // in endFlag_.
  showCountdownOf(answer);
  const QStringList texts = listingTexts(isAuction);
  const int code = tell(answer, texts);
  // From 3 on the code says that nothing is on sale, and its text takes the place of the
  // countdown.
  if (code >= 3) showAuctionOutTime(NoCountdown, texts[code]);
  if (code > 0 && isAuction) showFigure();
  // The old rows are cleared only below this line, so a refusal leaves them as they are.
  if (code != 0) return offerToTryAgain();

  records_.clear();
  for (const XmlNode& record : answer.children) {
    if (record.name != (isAuction ? "ahrecords" : "rarerecords") || record.children.empty()) continue;
    RecordsEntity& read = records_.emplace_back(RecordsEntity::of(record, isAuction));
    // Marks the lots whose last bidder is the signed-in player. led_ is only added to and keeps
    // lots he has lost since, which leadsAgain() relies on; a lot entered twice does no harm
    // there.
    read.isMyPrice =
        isAuction && CommonMethod::wholeNumber(read.lastuid) == PublicCommonEntity::myUserEntity->uid;
    if (read.isMyPrice) led_ << read.recordid;
  }
  records_.empty() ? note_.showEmpty("Nothing is for sale now.") : note_.clear();
  showRecords();
}

void MainCDC::showRecords() {
  recordsUI_.showAllRecords(records_, endFlag_ == StartsIn);
  // An open bid dialog gets the fresh price of its record and keeps the number of steps.
  for (const RecordsEntity& record : records_)
    if (has(bidUI_) && record.isAuction && record.recordid == bidUI_.record().recordid) bidUI_.renew(record);
}

// These two stay where a refusal carries only its code.
void MainCDC::showCountdownOf(const XmlNode& answer) {
  // Without countDays the countdown on the screen is left alone.
  if (!answer.text("countDays").isEmpty())
    showAuctionOutTime(CommonMethod::wholeNumber(answer.text("endFlag")), timeLeft(answer));
}
void MainCDC::keepPeriodOf(const XmlNode& answer) {
  if (const QString period = answer.text("xstages"); !period.isEmpty()) xstages_ = period;
}

// Any flag but the two countdown ones leaves the title blank, so the value stands alone, as
// "Auction House Closed" does. Both texts are laid out after they are set, since their place
// depends on their size.
void MainCDC::showAuctionOutTime(int endFlag, const QString& value) {
  endFlag_ = endFlag;
  outTimeTitle_.setText(endFlag == EndsIn     ? "Auction\nEnds In"
                        : endFlag == StartsIn ? "Auction\nStarts In"
                                              : "");
  outTime_.setText(value);
  layTextBlock(outTimeTitle_, kOutTimeTitle);
  layTextBlock(outTime_, kOutTime);
  if (endFlag == StartsIn) recordsUI_.overdueFun();
}

// Copies the one changed figure, the top price or the sales, into the matching row. The result is
// null when the answer names no record or the row is not in the list, for instance after a change
// of tab. The pointer leads into records_ and holds only until that list is changed.
RecordsEntity* MainCDC::updateRecord(const XmlNode& answer, bool isAuction) {
  const XmlNode* const changed = answer.child("updaterecords");
  if (!changed) return nullptr;
  for (RecordsEntity& record : records_) {
    if (record.isAuction != isAuction || record.recordid != changed->text("recordid")) continue;
    (isAuction ? record.topprice : record.sales) = changed->text(isAuction ? "topprice" : "sales");
    return &record;
  }
  return nullptr;
}

// ---- What the player does

void MainCDC::look(const RecordsEntity& record) {
  // Only a lot of the auction opens the dialog, but either kind is tried on the figure.
  if (record.isAuction) {
    bidUI_.setBid(record);
    add(bidUI_);
  }
  showFigure(record.goodsList());
}

void MainCDC::showFigure(const std::vector<Good>& goods) {
  // Starts from the default clothes each time, so an outfit looked at before leaves nothing
  // behind. A garment replaces the one of its own type, and goods other than clothing are skipped.
  // Called without goods, this undresses the figure to the default.
  UserFigure figure = CommonMethod::getUserFigureObjectByStr(kFigureWithDefaultClothes);
  for (const Good& good : goods)
    if (good.kind == Good::Clothing)
      figure[good.type] = {.number = good.number, .color = CommonMethod::wholeNumber(good.last)};
  figure_.show(CommonMethod::getUserFigureStrByObject(figure));
}

void MainCDC::bid(int times) {
  const RecordsEntity& record = bidUI_.record();
  const qint64 price = record.bidPrice(times);
  // Compared as a 64-bit number and turned down here, before anything is sent.
  if (price > std::numeric_limits<int>::max())  // nobody has so many diamonds
    return PublicCommonUICollection::showMessage(kBidTexts[2]);
  // The values are fixed now, so what is sent is what the player saw, even if the dialog's record
  // is renewed meanwhile.
  const QStringList values{record.xstages, record.recordid, QString::number(times), QString::number(price)};
  // Bids anew only on the same record and for no more than was agreed. If two steps cost 120 and
  // now cost 130, the player reads that he was surpassed and nothing is sent. When the top price
  // is already his own, bid() asks him first, so the higher price is not paid unasked.
  const auto again = [this, times, price, id = record.recordid] {  // the bid before it has changed the price
    const RecordsEntity& now = bidUI_.record();
    if (id != now.recordid) return;
    if (now.isMyPrice || now.bidPrice(times) <= price) return bid(times);
    PublicCommonUICollection::showMessage(kBidTexts[3]);  // the dialog shows what it costs now
  };
  const auto send = [=, this] {
    web_.pay("CallAhRecord", values, [this](const XmlNode& answer) { bidComplete(answer); },
             {.subject = "your bid", .failed = [this] { getRecords({}); }, .again = again});
  };
  // Raising one's own top bid needs a yes, with the full price in the question.
  if (!record.isMyPrice) return send();
  PublicCommonUICollection::ask(
      QString("The top bid is yours already.\nDo you wish to raise it to %1 diamonds?").arg(price), this,
      {.ok = send, .hasCancel = true});
}

void MainCDC::bidComplete(const XmlNode& answer) {
  keepPeriodOf(answer);
  const int code = tell(answer, kBidTexts);
  // Surpassed: the list is fetched again to show the new price, but only while the auction is in
  // view.
  if (code == 3 && isAuction_) getRecords({});
  if (code == 5 || code == 7) showCountdownOf(answer);
  if (code == 6) showAuctionOutTime(NoCountdown, kBidTexts[code]);
  if (code != 0) return;

  const QString uid = QString::number(PublicCommonEntity::myUserEntity->uid),
                lastuid = answer.text("lastuid");
  // If the row is gone, after a change of tab say, this part is skipped; the surpassed player and
  // the balance are still dealt with below.
  if (RecordsEntity* const record = updateRecord(answer, true)) {
    record->lastuid = uid;
    record->isMyPrice = true;
    // Must be asked before the record is added to led_, or every first bid would count as a lead
    // won back.
    if (leadsAgain(*record)) PublicCommonUICollection::takeBackNews(Characters::AH_BE_COVERED_MSG);
    led_ << record->recordid;
    // Ready for the next one, unless the player has gone on to another record.
    if (record->recordid == bidUI_.record().recordid) bidUI_.setBid(*record);
    showRecords();
  }
  // Whoever led before is noted for the news, unless there was nobody, it was the player himself,
  // or he is already on the list.
  if (!lastuid.isEmpty() && lastuid != "0" && lastuid != uid && !outbid_.contains(lastuid))
    outbid_ << lastuid;
  telling_.once(kTellAfter);
  raise(MoneyOrSilverChangeEvent({.totlemoney = balanceIn(answer)}));
}

// On this lot and on all others that he had led: the news of a surpassed bid does not say which one it was.
bool MainCDC::leadsAgain(const RecordsEntity& record) const {
  // Had he led A and B and lost both, winning back A alone gives false because B is still lost,
  // and the news stays. Lots he never led do not count.
  return led_.contains(record.recordid) && std::ranges::all_of(records_, [this](const RecordsEntity& other) {
           return other.isMyPrice || !led_.contains(other.recordid);
         });
}

void MainCDC::buy(const RecordsEntity& record) {
  web_.pay(
      "BuyRareRecord", {record.xstages, record.recordid},
      [this, goods = int(record.goodsList().size())](const XmlNode& answer) { buyComplete(answer, goods); },
      {.subject = "the treasure", .failed = [this] { getRecords({}); }});
}

void MainCDC::buyComplete(const XmlNode& answer, int goodsCount) {
  keepPeriodOf(answer);
  const int code = tell(answer, kPurchaseTexts);
  // Sold out: the outlets are fetched again if they are still in view.
  if (code == 3 && !isAuction_) getRecords({});
  if (code == 6) showAuctionOutTime(NoCountdown, kPurchaseTexts[code]);
  if (code == 7) showCountdownOf(answer);
  if (code != 0) return;

  // The row is redrawn only if it is still listed, while mail and balance are reported in any
  // case. The unread mail grows by one for each of the goods, so an outfit of three adds 3.
  if (updateRecord(answer, false)) showRecords();
  if (goodsCount > 0) raise(UpdateUnreadMailEvent({.count = goodsCount}));
  raise(MoneyOrSilverChangeEvent({.totlemoney = balanceIn(answer)}));
}

}  // namespace gameah
