/*
 * Checks who keeps the waiting form on the screen. Each Waiting that lives is a claim to it, the
 * words are those of the latest, and assigning an empty Waiting gives a claim up.
 */
#include "rules/Waiting.h"
#include "find.h"
#include "platform/view/Stage.h"
#include "testing.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

struct WaitingForm : testing::Test {
  WaitingForm() { use(form); }
  // May be called again with another form, which then serves the waits that begin after it.
  void use(SystemInfomationForm& one) {
    PublicCommonUICollection::setCommonSystemForm(one);
    one.listen("ShowSystemInfomation", &ears, [this, &one] { stage.root.add(one); });
  }

  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  SystemInfomationForm form;
  Notifier ears;
};

TEST_F(WaitingForm, StandsAsLongAsAnybodyWaitsWithTheWordsOfTheLatest) {
  Waiting room("Entering Room..."), match("Receiving Match Data.....");
  EXPECT_TRUE(findText(form, "Receiving Match Data....."));
  Sprite prompt;
  stage.root.add(prompt);
  match = {};
  EXPECT_TRUE(findText(form, "Entering Room..."));
  EXPECT_EQ(stage.root.children().back(), &prompt) << "what came above it stays there";

  match = Waiting("");
  EXPECT_EQ(stage.root.children().back(), &form) << "a new wait covers all";
  room = {};
  EXPECT_TRUE(form.isOnScreen() && !findText(form, "Entering Room..."));
  // A copy is a claim of its own, so the form stays until both are given up.
  Waiting copy = match;
  match = {};
  EXPECT_TRUE(form.isOnScreen());
  copy = {};
  EXPECT_FALSE(form.isOnScreen());
}

TEST_F(WaitingForm, OfAnotherScreenKnowsNothingOfWhoWaitedBefore) {
  Waiting verifying("Verifying...");
  SystemInfomationForm next;
  use(next);
  EXPECT_TRUE(form.isOnScreen() && !next.isOnScreen());
  Waiting loading("Loading Game...");
  EXPECT_TRUE(next.isOnScreen());
  // A wait belongs to the form it began on, so its end clears that one and leaves the new form
  // alone.
  verifying = {};
  EXPECT_TRUE(!form.isOnScreen() && next.isOnScreen());
}

}  // namespace
