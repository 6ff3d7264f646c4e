/*
 * Sets up one signed-in player with the shop's screen on a stage, a clock moved by hand and
 * servers in the same process. A test opens a category, taps pictures by name and then compares
 * the screen, the player's entity and the server's account, which are three separate things. Most
 * helpers end in rest(), which lets delayed taps happen and requests finish. Whoever taps without
 * it has to wait for himself.
 */
#pragma once
// Lena in the shop, over the pop-up layer and with the stand-in servers behind it.
#include "Finger.h"
#include "find.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"
#include "text/ui/shop/DJSCUI.h"

struct Shop : testing::Test {
  Shop() {
    EXPECT_EQ(servers.start(), "");
    PublicCommonEntity::myUserEntity = &player;
    player.url = servers.world.webUrl;
    player.cdnUrl = servers.world.contentUrl;
    signIn("lena", "moonlight1");
    stage.root.add(screen);
    stage.root.add(layer);
  }
  // Copies the account into the player's entity without asking the web. The name has to be set
  // first, since account() looks it up by that name. Call it again after changing the account, or
  // the entity keeps the old figures.
  void signIn(const QString& name, const QString& password) {
    player.username = name;
    player.pwd = password;
    player.uid = account().uid;
    player.vipLevel = QString::number(account().vipLevel);
    player.setUserFigureByStr(account().figure);
    player.updateMoneyOrSilver(QString::number(account().diamonds), QString::number(account().gold));
  }
  Account& account() { return *servers.world.account(player.username); }

  DJSCUI& open(const QString& category) {
    // The old screen is taken off the stage before the next line destroys it. References to its
    // sprites are dead from here on.
    screen.removeAll();
    ui = std::make_unique<DJSCUI>(category);
    screen.add(*ui);
    if (category == KillGameConst::CATEGORY_SHOP) ui->showInitShop();
    if (category == KillGameConst::CATEGORY_BAG) ui->showInitBag();
    if (category == KillGameConst::CATEGORY_REGEDITER) ui->showInitCreateFigue();
    rest();
    return *ui;
  }
  void rest() {  // until no answer is awaited any more
    // A tap on a good takes effect after a short delay, so the clock has to move before there is
    // any request to wait for.
    clock.advance(150);
    EXPECT_TRUE(waitFor([&] { return !findPart<SystemInfomationForm>(stage.root); }));
  }
  bool sees(const QString& text) { return findText(stage.root, text); }
  // Also clears the message away, so that the next one cannot be mistaken for it.
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);
    PublicCommonUICollection::closeCommonPromptForm();
  }
  Sprite& button(const QString& picture) {
    Picture* const found = findPicture(stage.root, picture);
    EXPECT_TRUE(found) << qPrintable(picture);
    return *found->parent();
  }
  void press(const QString& picture) {
    tap(button(picture));
    rest();
  }
  std::vector<DJSCGoodsInfoCellUI*> cells() {
    std::vector<DJSCGoodsInfoCellUI*> found;
    if (auto grid = findPart<PagedGrid<DJSCGoodsInfoCellUI>>(*ui))
      for (Sprite* child : grid->children())
        if (auto cell = dynamic_cast<DJSCGoodsInfoCellUI*>(child)) found.push_back(cell);
    return found;
  }
  void touchCell(int index) {
    // An index beyond the page throws here and fails the test.
    tap(*cells().at(index));
    rest();
  }

  // Members are destroyed from the last to the first: the screen goes while its stage, player,
  // servers and clock are still there.
  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  UserEntity player;
  Sprite screen;
  GameLobbyPopPane layer;
  std::unique_ptr<DJSCUI> ui;
};
