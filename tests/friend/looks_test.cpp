/*
 * Walks one player through the friends' lists, a found stranger's card and the talks, and takes a
 * named picture at each stop for somebody to judge by eye. The second test does so at the
 * extremes: first with empty lists, then with names and messages that strain the layout. It writes
 * accounts, follows and messages straight into the servers' world, so the client has to refresh or
 * open a screen again before it can show them.
 */
#include "Friending.h"
#include "Screenshot.h"

namespace {

// Every screen of the friends, for somebody to look at.
TEST_F(Friending, Looks) {
  reachLobby();
  openFriends();
  screenshot(stage, "friends-home");
  // Each round ends on the friends' home screen again, because the next icon is pressed there.
  for (const char* const kind : {"MyFriend", "Fans", "Black"}) {
    press(QString("FriendListType%1IconPic").arg(kind));
    settleAnswers();
    clock.advance(3000);
    screenshot(stage, QString("friends-") + kind);
    press("FriendReturnBtn");
  }
  press("+Add");
  screenshot(stage, "friends-search");
  find("Oskar");
  settleAnswers();
  screenshot(stage, "card-stranger");
  press("Follow");
  expect("You now follow Oskar.");
  clock.advance(8000);
  press("ExtendsBtn");
  screenshot(stage, "card-menu");
  press("Delete Friend");
  screenshot(stage, "card-question");
  press("ConfirmFormCancelBtnPic");

  openMessages();
  screenshot(stage, "talks");
  press("Mira");
  settleAnswers();
  press("MessageInputBGPic");
  screenshot(stage, "talk-typing");
  findPart<InputField>(*findPart<SendChatForAndroidDiaUI>(friends()))->setText("And who was it?");
  press("SendBtnPic");
  settleAnswers();
  screenshot(stage, "talk");
}

TEST_F(Friending, LooksWithLongNamesAndWithNothing) {
  signIn("oskar", "moonlight3");
  chooseServer("1");
  openMessages();
  screenshot(stage, "empty-talks");
  openFriends();
  press("FriendListTypeBlackIconPic");
  settleAnswers();
  screenshot(stage, "empty-blocklist");
  press("FriendReturnBtn");
  press("FriendListTypeMyFriendIconPic");
  settleAnswers();
  screenshot(stage, "empty-friends");
  EXPECT_TRUE(findPicture(friends(), "FriendGroundPic"));

  Account& oskar = account("oskar");
  // The account names are made from the length in UTF-16 units, so these names need different
  // lengths: they give guest40, guest12 and guest18, a wolf counting as two.
  for (const QString& name :
       {QString(40, u'W'), QString("玩家玩家玩家玩家玩家玩家"), QString("🐺🐺🐺 <b>bold</b>")}) {
    Account& other = servers.world.createAccount("guest" + QString::number(name.size()), "moonlight");
    servers.world.createCharacter(other, name, 1, account("lena").figure);
    other.score = 2000000000;
    follow(servers.world, oskar.uid, other.uid);
    // 1 + i % 9 makes texts of one to nine names, up to 360 letters for the name of 40.
    for (int i = 0; i < 120; ++i) writeMessage(servers.world, other, oskar.uid, name.repeated(1 + i % 9));
  }
  press("RefreshFriendListBtn");
  settleAnswers();
  screenshot(stage, "long-friends");
  press("WWW");
  ASSERT_TRUE(waitFor([&] { return hasCard(); }));
  settleAnswers();
  screenshot(stage, "long-card");
  openMessages();
  screenshot(stage, "long-talks");
  press("WWW");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  settleAnswers();
  screenshot(stage, "long-talk");
  // The three guests have written already, so the first writer added here is the fourth, and the
  // pictures are talks-4 to talks-6.
  for (int rows = 4; rows < 7; ++rows) {
    Account& other = servers.world.createAccount("other" + QString::number(rows), "moonlight");
    servers.world.createCharacter(other, "Mira" + QString::number(rows), 1, account("lena").figure);
    follow(servers.world, oskar.uid, other.uid);
    writeMessage(servers.world, other, oskar.uid, "Hello!");
    openMessages();
    settleAnswers();
    screenshot(stage, QString("talks-%1").arg(rows));
  }
}

}  // namespace
