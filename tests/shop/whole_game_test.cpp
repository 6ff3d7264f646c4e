/*
 * Plays a new account's way from the sign-in through name and figure to the tutorial, and a
 * shopper's way through shop, bag and profile, by tapping pictures on the stage and reading what
 * it shows. The clock is moved by hand, so a step has to advance it and wait before the next one
 * looks at the result. Faults are set for a server path before the tap that sends the request.
 * Where it matters, what the server stored is compared with what the player chose.
 */
#include "Profiles.h"
#include "index/MainCDC.h"

namespace {

// The account exists before anyone signs in, but has no character yet, so its first sign-in leads
// to the choice of a name.
struct NewPlayer : Playing {
  NewPlayer() { servers.world.createAccount("newcomer", "moonlight9"); }
  void press(const QString& picture) {
    Picture* const found = findPicture(stage.root, picture);
    // A failed ASSERT leaves only this helper: the missing picture is recorded and the test itself
    // goes on.
    ASSERT_TRUE(found) << qPrintable(picture);
    tap(*found->parent());
    clock.advance(150);
    // Each poll moves the clock by 1, so that timers run on while the answers of the servers come
    // in.
    waitFor([&] { return clock.advance(1), isIdle() || hasStruck(); });  // the tutorial comes by the clock
    rest();
  }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    // The message must be gone before the next step. Otherwise it could satisfy a later wait for
    // the same text, as in the loop that expects "Disconnected" once for each trouble.
    clock.advance(5000);
    PublicCommonUICollection::closeCommonPromptForm();
  }
  void name(const QString& name) {
    get<RegisterNameUI>().setNickname(name);
    press("ConfirmFormQDBtnPic");
  }
  Account& account() { return *servers.world.account("newcomer"); }
};

// Without an answer he tries again. By then the account is his, or it has always been another's.
TEST_F(NewPlayer, RegistersAgainAfterALostAnswer) {
  get<LoginFrameUI>().raise("ClickZhuCeBtn");
  const auto confirm = [this](const QString& name) {
    std::vector<InputField*> fields;
    // The fields are told apart only by their order among the children: 0 takes the name, 1 and 2
    // both take the password.
    for (Sprite* part : get<ZhuCeUI>().children())
      if (const auto field = dynamic_cast<InputField*>(part)) fields.push_back(field);
    fields[0]->setText(name);
    for (const int password : {1, 2}) fields[password]->setText("moonlight0");
    fields[2]->raise(InputField::kEnter);
  };
  const auto confirmTwice = [&](const QString& name) {
    // The fault spoils one answer only, so the second confirm gets the real one. "lena" is refused
    // as another's, while "somebody" was registered by the first try and must let him in.
    servers.faults.add("/web/member/SaveRegisterUserIOS.do=garbage*1");
    confirm(name);
    expectMessage("Please check your internet connection.");
    confirm(name);
  };
  confirmTwice("lena");
  expectMessage("The user exists!");
  EXPECT_TRUE(sees<ZhuCeUI>());
  confirmTwice("somebody");
  EXPECT_TRUE(waitFor([&] { return sees<RegisterNameUI>(); }));
}

TEST_F(NewPlayer, GetsANameAndAFigure) {
  signIn("newcomer", "moonlight9");
  ASSERT_TRUE(sees<RegisterNameUI>());
  screenshot(stage, "register-name");
  InputField& field = *findPart<InputField>(get<RegisterNameUI>());
  field.takeFocus();
  // Unlike in the registration form, Enter must not confirm here: the name is still empty and
  // would bring up a prompt.
  field.raise(InputField::kEnter);
  EXPECT_TRUE(!field.hasFocus() && isIdle() && !sees<CommonPromptForm>())
      << "the keyboard has hidden a choice";
  press("ConfirmFormQDBtnPic");
  expectMessage("The name cannot be empty! Please input again.");
  name("sigma");
  expectMessage("The name contains inappropriate words! Please enter again.");
  // Six characters are refused as more than 10 letters, so wide ones must weigh more than one
  // each. At two each they would make 12.
  name("玩家玩家玩家");
  expectMessage("The name is more than 10 letters! Please enter again.");
  name("Lena");
  expectMessage("The name is taken! Please enter again.");
  tap(*findPicture(stage.root, "RegisterFemaleFigurePic"));
  // The spaces around the name are to be cut off: "Nova" is what the form shows later and what the
  // account gets.
  name("  Nova ");
  ASSERT_TRUE(sees<DJSCUI>());

  press("GameLobbyReturnBtn");
  EXPECT_EQ(get<RegisterNameUI>().getNickname(), "Nova");
  EXPECT_EQ(get<RegisterNameUI>().getChoseSex(), 1);
  press("ConfirmFormQDBtnPic");
  press("RandomBtn");
  tap(*findPart<RenWuColorUI>(stage.root));
  QStringList chosen;  // without the ids of the catalogue
  // The parts are separated by semicolons, and each has its id before the first underscore:
  // "12_UpperCos_4" becomes "UpperCos_4".
  for (const QString& part : get<DJSCUI>().getUserChoseFigureWithIdStr().split(';', Qt::SkipEmptyParts))
    chosen += part.section('_', 1);

  servers.faults.add("/web/MirbKillGame/RegisterMirbGamePlayer.do=garbage*1");  // after it has been done
  press("SaveFigureBtn");
  expectMessage("Disconnected");
  // The character exists on the server by now, so saving again must lead on and not fail as a
  // duplicate.
  press("SaveFigureBtn");
  EXPECT_TRUE(waitFor([&] {
    clock.advance(1);
    return sees<GameHelpMCPane>() && isIdle();
  }));
  tap(*findPart<Clip>(get<GameHelpMCPane>())->child("TuiChuJiaoXueBtn"));
  EXPECT_TRUE(waitFor([&] { return sees("SERVER 1") && isIdle(); }));
  EXPECT_EQ(account().nickname, "Nova");
  EXPECT_EQ(account().sex, 1);
  // The stored figure has a comma after its last part too, hence the one added to the joined list.
  EXPECT_EQ(account().figure, chosen.join(',') + ',');
  EXPECT_EQ(seat().myUserEntity.getUserFigureStr(), account().figure);
  EXPECT_TRUE(playsOn());
}

TEST_F(NewPlayer, GetsThroughTheServersTroubles) {
  signIn("newcomer", "moonlight9");
  for (const char* trouble : {"silent", "garbage", "truncated", "empty", "status", "closed"}) {
    SCOPED_TRACE(trouble);
    order(QString("/web/CheckMirbUserNickname.do=") + trouble);
    name("Nova");
    expectMessage("Disconnected");
    EXPECT_TRUE(sees<RegisterNameUI>() && isIdle());
  }
  // The failed checks have reserved nothing: the same name is still free.
  name("Nova");
  ASSERT_TRUE(sees<DJSCUI>());
  order("/web/MirbKillGame/RegisterMirbGamePlayer.do=truncated");
  press("SaveFigureBtn");
  expectMessage("Disconnected");
  // The registration is repeated, and this time the trouble hits the request for the player's
  // data. He must stay on the figure page and be able to try again.
  order("/web/GetUserMirbGameInfo.do=silent");
  press("SaveFigureBtn");
  expectMessage("Disconnected");
  ASSERT_TRUE(sees<DJSCUI>() && isIdle());
  press("GameLobbyReturnBtn");
  press("ConfirmFormQDBtnPic");
  EXPECT_TRUE(waitFor([&] {
    clock.advance(1);
    return sees<GameHelpMCPane>() && isIdle();
  })) << "the name is taken, but by his own character";
}

TEST_F(NewPlayer, IsToldSomethingAlsoByASilentRefusal) {
  signIn("newcomer", "moonlight9");
  LoopbackServer server;
  // A refusal without any text. The client has to find words of its own, or the player would see
  // nothing happen.
  server.answer = LoopbackServer::page("<root><res>0</res></root>");
  ApplicationConst::SERVER_URL = server.url("");
  name("Nova");
  expectMessage("No answer");
  // Back to the real world for one step, since the name has to pass before the saving of the
  // figure can be refused in the same way.
  ApplicationConst::SERVER_URL = servers.world.webUrl;
  name("Nova");
  ApplicationConst::SERVER_URL = server.url("");
  press("SaveFigureBtn");
  expectMessage("No answer");
}

TEST_F(NewPlayer, GoesBackToTheSignInAndComesAgain) {
  signIn("newcomer", "moonlight9");
  press("GameLobbyReturnBtn");
  EXPECT_TRUE(isAtLogin());
  signIn("newcomer", "moonlight9");
  EXPECT_TRUE(sees<RegisterNameUI>());
}

struct Dressing : Profiles {
  void open(const QString& button) {
    press(button);
    waitFor([&] { return isIdle(); });
    // Gives an opening page 20 steps of 42, 840 ms in all, and lets events settle before each of
    // them.
    for (int i = 0; i < 20; ++i) {
      settle();
      clock.advance(42);
    }
  }
  void touch(int cell) {
    // The first child of the grid is not a cell, so cell 3 is the child at 4.
    tap(*findPart<PagedGrid<DJSCGoodsInfoCellUI>>(stage.root)->children().at(cell + 1));
    clock.advance(150);
  }
};

TEST_F(Dressing, FromTheProfileToTheNextTable) {
  enter();
  openPage();
  open("ShopBtnPic");
  screenshot(stage, "game-shop");
  press("ShopYiFuPic");
  touch(3);
  press("ShopCartBtnPic");
  press("ShopBuyBtn");
  confirm();
  EXPECT_TRUE(waitFor([&] { return sees("Succeed to Buy"); }));
  clock.advance(2000);
  screenshot(stage, "game-bought");
  EXPECT_FALSE(findPart<ChengJiuShowerUI>(stage.root)) << "it would cover the message";
  // The cards wait for the message to go. 2000 ms after the purchase only the message is up, at
  // 7000 the first card, at 9000 the second.
  clock.advance(5000);
  screenshot(stage, "game-shopper");
  EXPECT_FALSE(sees("Succeed to Buy"));
  EXPECT_TRUE(findPart<ChengJiuShowerUI>(stage.root));
  EXPECT_TRUE(sees("Shopper"));
  clock.advance(2000);
  EXPECT_TRUE(sees("Buy something to wear")) << "a card of its own";
  clock.advance(10000);
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(sees<DJSCUI>());
  EXPECT_TRUE(sees("303")) << "diamonds are left";
  open("XinXiClickBtnPic");
  screenshot(stage, "game-profile");

  open("BagBtnPic");
  EXPECT_TRUE(sees("1/3"));
  open("BagGoToShopBtn");
  EXPECT_TRUE(findPicture(stage.root, "HeadShopPic"));
  EXPECT_FALSE(findPicture(stage.root, "HeadBagPic"));
  open("ShopGoToBagBtn");
  press("ShopTaoZhuangPic");
  tap(*findText(get<DJSCUI>(), "Farmer")->parent());
  press("ShopSuitAllNormalPic");
  press("SaveFigureBtn");
  expectMessage("Saved.");
  screenshot(stage, "game-bag");
  openPage();
  EXPECT_FALSE(sees<DJSCUI>()) << "a new opening shows the profile";

  raise(seat().gameLobbyFooterPane, "OpenYouXiEvent");
  sitDown();
  const UserTableEntity& table = seat().gameLogicEngine.table;
  // The figure saved in the bag must be the one that the engine has at his own chair.
  EXPECT_TRUE(table.seat(table.chairId).figureStr.contains("UpperCos_4_"));
}

TEST_F(Dressing, WhoHasNothingReadsWhatHeLacks) {
  enter("oskar", "moonlight3");
  openPage();
  open("ShopBtnPic");
  press("ShopYiFuPic");
  touch(3);
  press("ShopCartBtnPic");
  EXPECT_TRUE(sees("Require More Diamonds"));
  screenshot(stage, "game-short");
  // Here it only puts the notice away, as nothing was bought.
  confirm();
  EXPECT_FALSE(sees("Require More Diamonds"));
}

TEST_F(NewPlayer, StaysSignedInWhenHeTapsTwiceOnTheWayBackToHisName) {
  signIn("newcomer", "moonlight9");
  name("Nova");
  // The name page has a button with the same picture, which leads to the sign-in. The second tap
  // must not reach it.
  tapTwice(*findPicture(get<DJSCUI>(), "GameLobbyReturnBtn")->parent());
  rest();
  EXPECT_TRUE(sees<RegisterNameUI>());
}

}  // namespace
