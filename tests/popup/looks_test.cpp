// What pops up, with short and with very long texts: run with SCREENSHOTS=<folder> and look.
#include "Popups.h"
#include "Screenshot.h"
#include "rules/util/Characters.h"
#include "text/ui/popup/LaBaUI.h"

namespace {

// Contains commas but no underscore, which matters where it becomes part of a text that is split
// at underscores.
const QString kLong =
    "Somebody with a great deal to say, who hardly ever stops before everybody at the table has fallen "
    "asleep, "
    "and then goes on dreaming aloud about wolves, hunters and the doctor who came too late";

struct Looks : Popups {
  // Popups has already added the layer, so place 0 puts the picture beneath it.
  Looks() { stage.root.addAt(background, 0); }
  Picture background{"text", "GameLobbyBGPic"};
};

// Takes a picture of each dialog in turn. removeAll clears the layer between most of them, so that
// an earlier dialog does not show in a later picture.
TEST_F(Looks, ShowsEveryDialog) {
  layer.showSheDingFun(true);
  screenshot(stage, "settings_on");
  layer.showSheDingFun(false);
  screenshot(stage, "settings_off");
  layer.removeAll();
  layer.showSelectTableUI();
  screenshot(stage, "search");
  layer.removeAll();
  layer.showPasswdForm();
  screenshot(stage, "password");
  layer.removeAll();
  PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH);
  screenshot(stage, "money");
  PublicCommonUICollection::ask(kLong, nullptr, {.hasCancel = true});
  screenshot(stage, "ask_long");
  layer.removeAll();
  PublicCommonUICollection::setCommonPromptMessage("Didn't find a game you can join!");
  screenshot(stage, "prompt");
  PublicCommonUICollection::setCommonPromptMessage(kLong);
  screenshot(stage, "prompt_long");
  layer.removeAll();
  // Waiting is a named object because a temporary one would end on this very line. It lives on
  // until the test is over, past the removeAll below.
  const Waiting waiting("Connecting to Server...");
  clock.advance(500);
  screenshot(stage, "wait");
  layer.removeAll();
  layer.showContactusForm();
  screenshot(stage, "contact");
  layer.removeAll();
  layer.showHelpFun();
  screenshot(stage, "help");
  layer.removeAll();
  layer.showInvite("Ann", "7");
  screenshot(stage, "invitation");
  layer.showInvite("WWWWWWWWWWWWWWWWWWWWWWWWWW", "20311234567");
  screenshot(stage, "invitation_long");
}

TEST_F(Looks, ShowsEveryNotice) {
  // Time moves only by hand, so each notice gets a second to come in before its picture is taken.
  const auto shot = [&](const char* name) {
    clock.advance(1000);
    screenshot(stage, name);
  };
  PublicCommonUICollection::showMessage("Coming soon.");
  shot("notices_short");
  PublicCommonUICollection::showMessage(kLong);
  shot("notices_long");
  layer.removeAll();

  LaBaUI strip;
  // Place 1 lies between the background and the layer, so other pop-ups cover the strip.
  stage.root.addAt(strip, 1);
  strip.setLaBaMessage("small", "Ann:hello", "Wolves");
  shot("broadcast_short");
  quests.show("0_1_Play three games");
  shot("task_short");
  achievements.show("3_Night owl_Owl of the village");
  // With the second inside shot, 3.5 seconds pass before the picture is taken.
  clock.advance(2500);
  shot("achievement_short");
  // All three wins are handed over at once and must wait for each other. Each has 5 seconds in the
  // loop below, one before its picture and four after.
  for (const char* win : {"1_Ann_500", "2_Bob_1", "3_Cy_1"}) strip.showWheelMsg(win);
  for (const char* name : {"won_diamonds", "won_vip", "won_set"}) {
    shot(name);
    clock.advance(4000);
  }
  strip.setLaBaMessage("big", kLong, "", "Tolvane");
  shot("broadcast_long");
  // remove changes the string it is called on, so it works on a copy and kLong stays whole for the
  // later lines.
  quests.show("0_1_" + QString(kLong).remove(','));
  shot("task_long");
  achievements.show("3_" + QString(kLong).remove(',') + "_" + QString(kLong).remove(','));
  clock.advance(2500);
  shot("achievement_long");
}

}  // namespace
