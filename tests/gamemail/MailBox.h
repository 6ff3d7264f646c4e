/*
 * Sets up a player, his mail box and the local servers that answer it, and offers the moves of a
 * finger as helpers. open() puts the box into the layer, raises the opening event and waits for
 * the page; from there readMail(), button() and closeMail() work on whatever the box shows. The
 * global user entity and account() both go by the same player, so signIn() has to come before the
 * open() that is to show another one's letters.
 */
#pragma once
// Lena at her mail box, over the pop-up layer and with the stand-in servers behind it.
#include "Finger.h"
#include "find.h"
#include "gamemail/MainCDC.h"
#include "loopback.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "server/Mails.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"

struct MailBox : testing::Test {
  MailBox() {
    EXPECT_EQ(servers.start(), "");
    PublicCommonEntity::myUserEntity = &player;
    player.url = servers.world.webUrl;
    signIn("lena", "moonlight1");
    stage.root.add(layer);
  }
  void signIn(const QString& name, const QString& password) {
    player.username = name;
    player.pwd = password;
  }
  Account& account() { return *servers.world.account(player.username); }

  void open() {
    layer.add(*box);
    box->open(Event("ClickMailBtnEvent"));
    rest();
  }
  void rest() {
    // Ends at once when nothing is loading, and fails the test if the words never go.
    EXPECT_TRUE(waitFor([&] { return !sees("Loading..."); }));
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }

  PagedGrid<gamemail::MailInfoUI>& mails() { return *findPart<PagedGrid<gamemail::MailInfoUI>>(*box); }
  gamemail::MailContentUI* letter() { return findPart<gamemail::MailContentUI>(*box); }
  // The button that shows this picture.
  Sprite& button(const QString& picture) {
    Picture* const found = findPicture(*box, picture);
    EXPECT_TRUE(found) << qPrintable(picture);
    return *found->parent();
  }
  // Child 0 of the grid is no row, so row 0 is child 1.
  void readMail(int row) { tap(*mails().children().at(row + 1)); }
  void closeMail() { tap(button("CloseBtnPic")); }

  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
  // Declared last to be destroyed first, while the layer, the player and the servers are still
  // there.
  std::unique_ptr<gamemail::MainCDC> box = std::make_unique<gamemail::MainCDC>();
};
