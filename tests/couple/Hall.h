/*
 * Sets up the couple hall on a stage, signed in against local servers, and offers the steps its
 * tests share. Events that the hall sends go into `heard` in their order, and a money event also
 * updates the player, as the hall's surroundings have to. Tests call open() first, then press
 * pictures by name and wait for texts to appear.
 */
#pragma once
// Lena in the couple hall, over the pop-up layer and with the stand-in servers behind it.
#include "AtModule.h"
#include "couple/MainCDC.h"
#include "text/ui/popup/GameLobbyPopPane.h"

struct Hall : testing::Test {
  Hall() {
    EXPECT_EQ(servers.start(), "");
    player.url = player.cdnUrl = servers.world.webUrl;
    player.cdnUrl = servers.world.contentUrl;
    signIn("lena", "moonlight1");
    stage.root.add(layer);
    hall.listen(&player, [this](const MoneyOrSilverChangeEvent& event) {
      player.updateMoneyOrSilver(event.totlemoney, event.totlesilver);
      heard << event.totlemoney + '/' + event.totlesilver;
    });
    for (const char* type : {"MoneyNotEnoughEvent", "EffectEvent", "CompleteAchievementEvent",
                             "CompleteNewTaskEvent", "AddFriendsForChatEvent"})
      hall.listen(type, &player, [this, type] { heard << type; });
    hall.listen(&player,
                [this](const ShowPersonalInfoDiaEvent& event) { heard << QString::number(event.uid); });
  }
  // Copies money and operator rights from the server's account, so the name must be set first and
  // belong to an existing account. Later changes on the server do not reach the player by
  // themselves.
  void signIn(const QString& name, const QString& password) {
    player.username = name;
    player.pwd = password;
    player.money = account().diamonds;
    player.gmFlg = account().isOperator ? "1" : "0";
  }
  Account& account() { return *servers.world.account(player.username); }

  void open() {
    layer.add(hall);
    hall.open(Event("ClickCoupleBtnEvent"));
    EXPECT_TRUE(waitFor([&] { return !sees("Loading..."); }));
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  // Moves the clock on after the message was seen, so that a later wait for the same words cannot
  // be met by the old one.
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  Picture* picture(const QString& name) { return findPicture(hall, name); }
  void press(const QString& name) {
    ASSERT_TRUE(picture(name)) << qPrintable(name);
    tap(*picture(name)->parent());
  }
  // Counts offers from 0 in the order of the children, then confirms in the pop-up layer. The
  // blessing window must be open; at() throws if there are too few buttons.
  void give(int offer) {  // from the left
    std::vector<Sprite*> buttons;
    for (Sprite* part : findPart<BenisonUI>(hall)->children())
      if (findPicture(*part, "GiveBtnPic")) buttons.push_back(part);
    tap(*buttons.at(offer));
    tap(*findPicture(layer, "ConfirmFormQDBtnPic")->parent());
  }

  // Declared first, so it is in place before the other members are built and outlives them.
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  SignedIn player;
  GameLobbyPopPane layer;
  couple::MainCDC hall;
  QStringList heard;
};
