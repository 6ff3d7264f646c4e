/*
 * Shows the awards for time online and asks for them through web_. open() and the countdown's
 * kTryAgain load the whole state with getAllOnlineAwardInfo(), while the countdown's
 * ReceivePrizeEvent sends receiveOnlineAward(). Unless refused, both answers pass through
 * showAwards(), which hands the award states to awards_ and the times to countDown_. Whether an
 * award is due is read from countDown_ afterwards, so showAwards() has to run before canReceive()
 * is asked.
 */
#include "gameonlineaward/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace gameonlineaward {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgameonlineaward.main.MainCDC");

namespace {
const QString kInfo = "GetMirbAllOnlineAwardInfo";
constexpr QPointF kWindow(40, 370), kCloseBtn(646, 360), kAwards(106, 800);
}  // namespace

MainCDC::MainCDC()
    : result_({.package = "gameonlineaward",
               .button = {"gameonlineaward", "ConfirmFormQDBtnPic"},
               .between = "\n",
               .end = {}}) {
  arrange({{background_, kWindow}, {countDown_, {}}, {awards_, kAwards}, {closeBtn_, kCloseBtn}});
  closeBtn_.onClick(this, [this] { close(); });
  countDown_.listen("ReceivePrizeEvent", this, &MainCDC::receiveOnlineAward);
  countDown_.listen(ListNoteUI::kTryAgain, this, &MainCDC::getAllOnlineAwardInfo);
  relay(countDown_, {"ShowCanReceiveStatusEvent"});
}

void MainCDC::open(const Event&) {
  // The result of an earlier award must not still be there when the window opens again.
  remove(result_);
  getAllOnlineAwardInfo();
}

void MainCDC::getAllOnlineAwardInfo() {
  countDown_.showLoading();
  web_.ask(kInfo, {KillGameConst::GAME_ID_KILL},
           [this](const XmlNode& answer) {
             const QString message = answer.text("message");
             // Only a plain 0 refuses here. An answer without flg goes on as a success, which
             // receivedOnlineAward() does not allow.
             if (answer.text("flg") == "0") {
               WebActions::showRefusal(message);
             } else {
               showAwards(answer);
               if (!countDown_.canReceive()) raise("GetOnlineAwardCompleteEvent");
               PublicCommonUICollection::showMessage(message);
             }
             countDown_.endLoading();
           },
           {.failed = [this] { countDown_.endLoading(); }});
}

void MainCDC::receiveOnlineAward() {
  // When this fails, the whole state is loaded again, so the window shows what the server holds
  // and not a guess.
  web_.pay("ReceiveMirbOnlineAward", {KillGameConst::GAME_ID_KILL},
           [this](const XmlNode& answer) { receivedOnlineAward(answer); },
           {.subject = "the award for your time online", .failed = [this] { getAllOnlineAwardInfo(); }});
}

// Whatever part of the answer is there counts. Without a word about it nothing was received.
void MainCDC::receivedOnlineAward(const XmlNode& answer) {
  if (!answer.child("flg") || answer.text("flg") == "0")
    return WebActions::showRefusal(answer.text("message"));
  showAwards(answer);
  result_.showReceiveResult(answer.text("receiveAwardinfo"), *this);
  add(closeBtn_);  // stays in reach
  raise(MoneyOrSilverChangeEvent(
      {.totlemoney = answer.text("totlemoney"), .totlesilver = answer.text("totlesilver")}));
  WebActions::tellCompletions(*this, answer);
  raise("GetOnlineAwardCompleteEvent");
  if (countDown_.canReceive()) raise("ShowCanReceiveStatusEvent");  // the next one is due at once
}

void MainCDC::showAwards(const XmlNode& answer) {
  for (const XmlNode& part : answer.children) {
    if (part.name == "allAwardinfo") {
      QList<bool> received;
      for (const XmlNode& award : part.children)
        if (award.name == "oneAwardinfo") received << (award.text("receive") == "1");
      // One entry for each oneAwardinfo, in the order of the answer: receive values of 1, 1, 0
      // give true, true, false. Anything but 1 counts as not received.
      awards_.showAllAwardInfo(received);
    } else if (part.name == "onlineAwardinfo") {
      countDown_.setNextOnlineAwardRemainTime(CommonMethod::wholeNumber(part.text("remainTime")),
                                              CommonMethod::wholeNumber(part.text("needtime")));
    }
  }
}

}  // namespace gameonlineaward
