/*
 * Opens profiles and rankings from the lobby and presses what they show. enter() comes first; the
 * open calls then end in arrive(), so a test goes on only when the loading text has gone. page()
 * is the player's own pane and card() the one in the pop-up layer, two objects of the same type.
 */
#pragma once
// A player in the lobby who looks at profiles and ranking lists.
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "rules/event/Events.h"
#include "server/Couples.h"
#include "server/Game.h"
#include "server/Lobby.h"

struct Profiles : Playing {
  void enter(const QString& name = "lena", const QString& password = "moonlight1") {
    signIn(name, password);
    chooseServer("1");
  }
  // The server's record, not the client's copy of it.
  Account& account(const QString& name = "lena") { return *servers.world.account(name); }

  void openPage() {
    raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
    arrive();
  }
  void openCard(int uid) {
    seat().gameLobbyPopPane.showPersonalInfoPane(uid);
    arrive();
  }
  void openCard(const QString& name) { openCard(account(name).uid); }
  void openRankings() {
    raise(seat().faXianPane, "ClickPHBBtnEvent");
    arrive();
  }
  void arrive() {
    EXPECT_TRUE(waitFor([&] { return !sees("Loading..."); }));
  }
  // Alone at a table, as its host.
  void sitDown() {
    // Takes the first table from 1 to 60 that has nobody seated, no game, no rest, no low score
    // limit and no password. If 1 is occupied and 2 has a password, it tries 3.
    const Lobby& lobby = *servers.world.gameServers.front()->lobby();
    for (int id = 1; id <= 60; ++id) {
      const GameTable* const table = lobby.table(id);
      if (table->seated() || table->game || table->rules.isRest() || table->rules.lowScore ||
          !table->rules.password.isEmpty())
        continue;
      touchTable(QString::number(id));
      raise(seat().gamePane, "JoinGameEvent");
      EXPECT_TRUE(waitFor([&] { return seat().gameLogicEngine.table.chairId >= 0; }));
      return;
    }
    FAIL() << "no free table";
  }

  PersonalInfoPane& page() { return seat().personalInfoPane; }
  PersonalInfoPane& card() { return seat().gameLobbyPopPane.personalInfoPane; }

  // The button that shows this picture, on top of all others.
  Sprite* button(const QString& picture) { return lastButton(stage.root, picture); }
  void press(const QString& picture) {
    // Looks just once, so the picture must be there already.
    Sprite* const found = button(picture);
    ASSERT_TRUE(found) << qPrintable(picture);
    tap(*found);
    rest();
  }
  void confirm() { press("ConfirmFormQDBtnPic"); }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
    // A message that stays longer than this fails the test.
    EXPECT_FALSE(sees(text)) << qPrintable(text);
  }

 private:
  // Goes through the children in order and lets later finds replace earlier ones, as later
  // children are painted on top. With the same picture on a page and in a dialog added after it,
  // the dialog's button wins. Hidden children are skipped with all they contain.
  static Sprite* lastButton(Sprite& sprite, const QString& picture) {
    Sprite* found = nullptr;
    if (const auto shown = dynamic_cast<Picture*>(&sprite); shown && shown->name() == picture)
      found = shown->parent();
    for (Sprite* child : sprite.children())
      if (Sprite* const inside = child->isVisible() ? lastButton(*child, picture) : nullptr) found = inside;
    return found;
  }
};
