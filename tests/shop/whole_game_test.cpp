#include "Finger.h"
#include "Screenshot.h"
#include "controller/Playing.h"

namespace {

struct NewPlayer : Playing {
  NewPlayer() { servers.world.createAccount("newcomer", "moonlight9"); }
  void press(const QString& picture) {
    Picture* const found = findPicture(stage.root, picture);
    ASSERT_TRUE(found) << qPrintable(picture);
    tap(*found->parent());
    clock.advance(150);
    rest();
  }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);
  }
  void name(const QString& name) {
    get<RegisterNameUI>().setNickname(name);
    press("ConfirmFormQDBtnPic");
  }
  Account& account() { return *servers.world.account("newcomer"); }
};

TEST_F(NewPlayer, GetsANameAndAFigure) {
  signIn("newcomer", "moonlight9");
  ASSERT_TRUE(sees<RegisterNameUI>());
  screenshot(stage, "register-name");
  press("ConfirmFormQDBtnPic");
  expectMessage("The name cannot be empty! Please input again.");
  name("sigma");
  expectMessage("The name contains inappropriate words! Please enter again.");
  name("玩家玩家玩家");
  expectMessage("The name is more than 10 letters! Please enter again.");
  name("Lena");
  expectMessage("The name is taken! Please enter again.");
  press("RegisterFemaleBtn");
  name("  Nova ");
  ASSERT_TRUE(sees<DJSCUI>());

  press("GameLobbyReturnBtn");
  EXPECT_EQ(get<RegisterNameUI>().getNickname(), "Nova");
  EXPECT_EQ(get<RegisterNameUI>().getChoseSex(), 1);
  press("ConfirmFormQDBtnPic");
  press("RandomBtn");
  tap(*findPart<RenWuColorUI>(stage.root));
  QStringList chosen;  // without the ids of the catalogue
  for (const QString& part : get<DJSCUI>().getUserChoseFigureWithIdStr().split(';', Qt::SkipEmptyParts))
    chosen += part.section('_', 1);

  servers.faults.add("/web/MirbKillGame/RegisterMirbGamePlayer.do=garbage*1");  // after it has been done
  press("SaveFigureBtn");
  expectMessage("Disconnected");
  press("SaveFigureBtn");
  EXPECT_TRUE(waitFor([&] { return sees<GameServerInfoUI>() && isIdle(); }));
  EXPECT_EQ(account().nickname, "Nova");
  EXPECT_EQ(account().sex, 1);
  EXPECT_EQ(account().figure, chosen.join(',') + ',');
  EXPECT_EQ(seat().myUserEntity.getUserFigureStr(), account().figure);
  EXPECT_TRUE(playsOn());
}

TEST_F(NewPlayer, GoesBackToTheSignInAndComesAgain) {
  signIn("newcomer", "moonlight9");
  press("GameLobbyReturnBtn");
  EXPECT_TRUE(isAtLogin());
  signIn("newcomer", "moonlight9");
  EXPECT_TRUE(sees<RegisterNameUI>());
}

}  // namespace
