/*
 * Leads from a press on the machine to a draw and its prizes. cutokens_ steers this: while it is
 * unknown a press only asks the server for it, otherwise it decides what the player is offered.
 * The machine drops its start button on release, so a path that ends without a draw has to bring
 * it back.
 */
#include "gamehappyegg/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamehappyegg {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamehappyegg.main.MainCDC");

namespace {
constexpr QPointF kReturnBtn(26, 36), kTokens(275, 1130), kTokensGap(108, 25);
constexpr int kCopper = 1;  // the kind of tokens
constexpr int kMany = 10;   // eggs at a time
const QString kInfo = "GetMirbHappyEggInfo", kDraw = "ReceiveHappyEgg";
}  // namespace

MainCDC::MainCDC() {
  arrange({{background_, {}}, {returnBtn_, kReturnBtn}, {tokens_, kTokens}, {ernie_, {}}});
  tokens_.setGap(kTokensGap);
  returnBtn_.onClick(this, [this] { close(); });
  ernie_.listen("DrawPromptEvent", this, &MainCDC::chooseDraw);
  prompt_.listen(this, [this](const DrawEvent& event) { drawEggs(event.count); });
  prompt_.listen("CloseEvent", this, [this] { ernie_.playStartBtn(); });
}

void MainCDC::open(const Event&) {
  remove(prompt_);
  // Coming back to the screen must not disturb a draw under way or a result that the player has
  // yet to see.
  if (!web_.isPaying() && !ernie_.hasResult()) ernie_.rest();
  askForTokens();
}

void MainCDC::askForTokens() {
  // `isFirst` is fixed when the question is sent. Only a question asked with the count unknown has
  // replaced the button by the light, so only that one restores it; a mere refresh leaves the
  // machine alone.
  const auto end = [this, isFirst = !cutokens_] {
    if (isFirst) ernie_.playStartBtn();
  };
  if (!cutokens_) ernie_.wait();
  web_.ask(kInfo, {},
           [this, end](const XmlNode& answer) {
             // With any value but 1 the count stays as it was, and if it is unknown the next press
             // asks again.
             const int result = CommonMethod::wholeNumber(answer.text("flg"));
             if (result == 1) showTokens(CommonMethod::wholeNumber(answer.text("cutokens")));
             if (result == 0) WebActions::showRefusal(answer.text("message"));
             end();
           },
           {.failed = end});
}

void MainCDC::showTokens(int count) {
  cutokens_ = count;
  tokens_.showNumber(count);
}

void MainCDC::chooseDraw() {
  if (!cutokens_) return askForTokens();
  // Ten or more tokens let the player choose; with one to nine a single egg is drawn at once.
  if (cutokens_ >= kMany) return add(prompt_);
  if (cutokens_ > 0) return drawEggs(1);
  PublicCommonUICollection::showMessage("You don't have enough to play lottery!");
  ernie_.playStartBtn();
}

void MainCDC::drawEggs(int count) {
  const bool isFree = cutokens_ >= count;  // else it would be paid in diamonds
  const auto failed = [this] {
    cutokens_.reset();  // the server may have taken some, and nothing is drawn before that is known
    askForTokens();
  };
  const bool isPaid = web_.pay(kDraw, {QString::number(kCopper), isFree ? "1" : "0", QString::number(count)},
                               [this](const XmlNode& answer) { drawComplete(answer); },
                               {.subject = "the egg machine", .failed = failed});
  // If pay() returns false the button comes back at once; otherwise the light goes round until the
  // answer or the failure.
  isPaid ? ernie_.wait() : ernie_.playStartBtn();
}

void MainCDC::drawComplete(const XmlNode& answer) {
  const int result = CommonMethod::wholeNumber(answer.text("flg"));
  if (result != 1) {
    ernie_.rest();
    return result == -1 ? raise("MoneyNotEnoughEvent") : WebActions::showRefusal(answer.text("message"));
  }
  QStringList awards;
  // Several lists are joined in their order, and the number of awards in all decides which panel
  // shows them.
  for (const XmlNode& list : answer.children)
    if (list.name == "receiveawardinfo")
      for (const XmlNode& award : list.children)
        if (award.name == "oneinfo") awards << award.value.value_or("");
  ernie_.showDrawResult(awards);
  if (!isOnScreen()) PublicCommonUICollection::showNews("Your eggs lie open at the egg machine.");
  // An answer without a count, or with a negative one, leaves the old count standing.
  if (const int left = CommonMethod::wholeNumber(answer.text("cutokens"));
      answer.child("cutokens") && left >= 0)
    showTokens(left);

  raise(MoneyOrSilverChangeEvent(
      {.totlemoney = answer.text("totlemoney"), .totlesilver = answer.text("totlesilvercount")}));
  WebActions::tellCompletions(*this, answer);
}

}  // namespace gamehappyegg
