/*
 * Runs the gift of flowers from the dialog's events to the server's answer. Opening a dialog makes
 * it raise the question for the free flower, which goes to the server. A chosen gift is first
 * confirmed, then paid, and hear() turns the answer into messages and events. The manners decide
 * whether the dialog is on the screen throughout or only between the first answer and the payment.
 */
#include "widgets/Blessings.h"

#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
const QString kAskForFreeFlower = "LoverGetIfreeSongKnown";
}  // namespace

Blessings::Blessings(Sprite& screen) : Blessings(screen, Manners()) {}

Blessings::Blessings(Sprite& screen, Manners manners) : screen_(screen), manners_(std::move(manners)) {
  dialog_.listen("LoverGetIfreeSongKnownEvent", this, [this] { askForFreeFlower(); });
  dialog_.listen("CloseBenisonEvent", this, &Blessings::close);
  dialog_.listen(this, [this](const BenisonEvent& blessing) {
    PublicCommonUICollection::ask(manners_.question, &dialog_, {.ok = [this, blessing] { bless(blessing); }});
  });
}

void Blessings::open(const QString& recordid, const QString& firstName, const QString& secondName) {
  if (manners_.staysOpen) screen_.add(dialog_);
  // This raises the event that starts the request for the free flower, so the listeners must be in
  // place by now.
  dialog_.showBenisonInfo(recordid, firstName, secondName);
}

void Blessings::close() {
  // Without this a late answer could put the closed dialog back on the screen.
  web_.giveUp(kAskForFreeFlower);
  dialog_.removeFromParent();
}

void Blessings::prompt(const QString& message) { PublicCommonUICollection::setCommonPromptMessage(message); }

void Blessings::askForFreeFlower(const AskOptions& options) {
  dialog_.setNotes(false);  // nothing is free until the server says so
  const auto answered = [this](const XmlNode& answer) {
    const QString message = answer.text("message");
    if (message != "0") return manners_.say(message == "1" ? "User Not Found" : "Fail to Obtain Data");
    // Any flag but "0" counts as free.
    dialog_.setNotes(answer.text("freeflag") != "0");
    if (!manners_.staysOpen) screen_.add(dialog_);
  };
  web_.ask(kAskForFreeFlower, {}, answered, options);
}

void Blessings::bless(const BenisonEvent& blessing) {
  if (!manners_.staysOpen) dialog_.removeFromParent();
  web_.pay("LoverSongKnown", {blessing.recordid, blessing.benisonCount},
           [this, recordid = blessing.recordid](const XmlNode& answer) { hear(recordid, answer); },
           {.subject = "the flowers", .failed = [this] { renewNotes(); }});
}

// In silence: a message of failure would read as if the flowers were lost.
void Blessings::renewNotes() {
  // A dialog that does not stay open must not ask again here: the answer would put it back on the
  // screen.
  if (manners_.staysOpen && dialog_.isOnScreen()) askForFreeFlower({.failure = ""});
}

void Blessings::hear(const QString& recordid, const XmlNode& answer) {
  const QString message = answer.text("message");
  if (message == "3") return raise("MoneyNotEnoughEvent");
  if (message != "0") return manners_.say(message == "1" ? manners_.noUser : manners_.noCouple);

  if (answer.child("known"))
    raise(BlessedEvent({.recordid = recordid, .known = answer.text("known").toInt()}));
  // The gift may have used up the free flower, so the notes are asked for anew.
  renewNotes();
  raise(MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney")}));
  WebActions::tellCompletions(*this, answer);
  if (answer.text("effectflag") == "1")
    raise(EffectEvent({.firstuid = answer.text("firstuid"), .seconduid = answer.text("seconduid")}));
  // By reference, because the last entry is recognised by its address; a copy would never match,
  // and the arrow would be missing. A count that is not in the table brings no message.
  for (const auto& flowers : terms::FLOWERS)
    if (answer.text("knowncount").toInt() == flowers.count)
      manners_.say(manners_.thanks.arg(flowers.fame) +
                   (&flowers == std::end(terms::FLOWERS) - 1 ? manners_.arrow : ""));
}
