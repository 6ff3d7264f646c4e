/*
 * Plays the mail box inside the whole game, where a claim has to reach the player's balances, his
 * quest counter and the sign of new mail. After the connection is cut, another player signs in on
 * the same client and must find nothing of lena's.
 */
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "gamemail/MainCDC.h"

namespace {

struct MailsInTheGame : Playing {
  using Rows = PagedGrid<gamemail::MailInfoUI>;
  // Searches the mail box alone, and taps the parent because the picture is only what the button
  // shows.
  void press(const QString& picture) { tap(*findPicture(get<gamemail::MainCDC>(), picture)->parent()); }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);
    PublicCommonUICollection::closeCommonPromptForm();
  }
};

TEST_F(MailsInTheGame, BelongToThePlayerAlone) {
  reachLobby();
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  EXPECT_TRUE(seat().myNewUserEntity.mailShineFlg);
  raise(seat().faXianPane, "ClickMailBtnEvent");
  expectMessage("Some of your emails are about to expire");
  EXPECT_FALSE(seat().myNewUserEntity.mailShineFlg);

  screenshot(stage, "mail-in-game");

  // A reference, so the checks below read the balances as they are after each claim.
  const UserEntity& lena = seat().myUserEntity;
  tap(*findText(get<Rows>(), "Last cal")->parent());
  // Taken before the claim, as only the difference of one counts.
  const int quests = seat().myNewUserEntity.meiriCountInt;
  press("MailContentReceiveFuJianBtnPic");
  expectMessage("Attachment received.");
  EXPECT_EQ(lena.money, 340);
  EXPECT_EQ(lena.silver, 15400);
  EXPECT_EQ(seat().myNewUserEntity.meiriCountInt, quests + 1) << "one is done";
  press("CloseBtnPic");
  press("ReceiveAllBtnPic");
  expectMessage("Attachment received, go have a look.");
  EXPECT_EQ(lena.money, 370);
  EXPECT_EQ(lena.silver, 17400);
  press("DeleteReadedMailBtnPic");
  expectMessage("Deleted: ");

  connection().close();
  EXPECT_TRUE(waitFor([&] { return isAtLogin(); }));
  clock.advance(4000);
  signIn("victor", "moonlight2");
  chooseServer("1");
  // Asked before victor opens his mail box, so nothing he does himself can have reset these
  // values.
  EXPECT_FALSE(sees<gamemail::MainCDC>());
  EXPECT_FALSE(seat().myNewUserEntity.mailShineFlg);
  EXPECT_EQ(seat().myNewUserEntity.meiriCountInt, 0);
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  raise(seat().faXianPane, "ClickMailBtnEvent");
  EXPECT_TRUE(waitFor([&] { return sees("Your mail box is empty."); }));
}

}  // namespace
