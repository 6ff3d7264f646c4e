/*
 * Runs the giving of flowers from dialog to result. The dialog's request for a free flower goes to
 * the web server, and only a good answer puts the dialog on the screen. A confirmed gift is sent
 * by bless, and hear turns the answer into events for the owner and words for the player.
 */
#include "text/ui/profile/Blessings.h"

#include "text/dlgform/PublicCommonUICollection.h"

namespace {
const QString kAskForFreeFlower = "LoverGetIfreeSongKnown";

struct Thanks {
  const char *flowers, *words;
};
constexpr Thanks kThanks[] = {
    {"1", "+ 5 Popularity"}, {"9", "+ 50 Popularity"}, {"99", "+ 500 Popularity, 1 Cupid Arrow"}};

void say(const QString& message) { PublicCommonUICollection::setCommonPromptMessage(message); }
}  // namespace

Blessings::Blessings(Sprite& screen) : screen_(screen) {
  dialog_.listen("LoverGetIfreeSongKnownEvent", this, &Blessings::askForFreeFlower);
  dialog_.listen("CloseBenisonEvent", this, &Blessings::close);
  dialog_.listen(BenisonEvent::kType, this, [this](const BenisonEvent& blessing) {
    PublicCommonUICollection::ask("Are you sure?", &dialog_, {.ok = [this, blessing] { bless(blessing); }});
  });
}

void Blessings::open(int recordid, const QString& firstName, const QString& secondName) {
  // Only fills the dialog; askForFreeFlower adds it to the screen once the server has answered
  // "0".
  dialog_.showBenisonInfo(QString::number(recordid), firstName, secondName);
}

void Blessings::close() {
  // Without this, an answer that comes after closing would put the dialog back on the screen.
  web_.giveUp(kAskForFreeFlower);
  dialog_.removeFromParent();
}

void Blessings::askForFreeFlower() {
  web_.giveUp(kAskForFreeFlower);
  web_.send(kAskForFreeFlower, {}, [this](const XmlNode& answer) {
    const QString message = answer.text("message");
    if (message != "0") return say(message == "1" ? "User Not Found" : "Fail to Obtain Data");
    dialog_.setNotes(answer.text("freeflag") != "0");
    screen_.add(dialog_);
  });
}

void Blessings::bless(const BenisonEvent& blessing) {
  dialog_.removeFromParent();
  // The record id travels with the request, so the answer is credited to the right couple even if
  // the dialog has since been opened for another.
  web_.send("LoverSongKnown", {blessing.recordid, blessing.benisonCount},
            [this, recordid = blessing.recordid.toInt()](const XmlNode& answer) { hear(recordid, answer); });
}

// Message "3" raises only the lack of money, and any other failure is told in words; neither goes
// on to the events below.
void Blessings::hear(int recordid, const XmlNode& answer) {
  const QString message = answer.text("message");
  if (message == "3") return raise("MoneyNotEnoughEvent");
  if (message != "0") return say(message == "1" ? "Non-existed User" : "No Record");

  if (answer.child("known"))
    raise(BlessedEvent({.recordid = recordid, .known = answer.text("known").toInt()}));
  raise(MoneyOrSilverChangeEvent({.totlemoney = answer.text("iMoney")}));
  tellCompletions(*this, answer);
  if (answer.text("effectflag") == "1")
    raise(EffectEvent({.firstuid = answer.text("firstuid"), .seconduid = answer.text("seconduid")}));
  // Only gifts of 1, 9 or 99 have words of thanks: "9" says "+ 50 Popularity", while other counts
  // say nothing.
  for (const auto& [flowers, words] : kThanks)
    if (answer.text("knowncount") == flowers) say(words);
}

// An empty field raises nothing, so answers without news can be passed in as they are.
void tellCompletions(Notifier& screen, const XmlNode& answer) {
  if (const QString text = answer.text("completeNewAchievement"); !text.isEmpty())
    screen.raise(CompleteAchievementEvent({.completeAchievement = text}));
  if (const QString text = answer.text("completeNewTask"); !text.isEmpty())
    screen.raise(CompleteNewTaskEvent({.completeNewTask = text}));
}
