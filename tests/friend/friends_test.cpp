/*
 * Plays Lena's dealings with other players against simulated servers: following, blocking,
 * chatting and teleporting, also when answers fail, come late or the connection breaks. The tests
 * tap through the helpers of Friending and compare the screen with servers.world, which they also
 * change directly to act for the other players. Entries in servers.faults spoil named answers, a
 * set number of times if they end in a star and a number, otherwise until cleared. The lobby has
 * to be reached before any friend screen can be opened.
 */
#include "Friending.h"

namespace {

using mirbkillfriend::MessageInfoItemRenderer;

struct Friends : Friending {
  Friends() { reachLobby(); }
  // The prompt must appear and also go by itself within ten seconds of the clock, so the next step
  // finds the screen free.
  void dismiss(const QString& prompt) {
    expect(prompt);
    clock.advance(10000);
    EXPECT_FALSE(sees(prompt));
  }
  void openList(const char* kind) {
    openFriends();
    press(QString("FriendListType%1IconPic").arg(kind));
    settleAnswers();
  }
  // A title with "(12)" gives 12 once the brackets are cut off. Without such a text the result is
  // -1, which cannot be taken for an empty list.
  int count(const char* kind) {  // as the title says
    openList(kind);
    const TextField* const count = findText(friends(), "(");
    return count ? count->text().mid(1).chopped(1).toInt() : -1;
  }
  // A new name at each call, because a request whose answer was spoiled may still have changed how
  // Lena stands to the last one.
  Account& newcomer() {
    const QString name = "Guest" + QString::number(++guests);
    Account& account = servers.world.createAccount(name, "moonlight");
    servers.world.createCharacter(account, name, 0, "");
    return account;
  }
  int guests = 0;
  // Counts in the world of the servers. hasBadge() shows what the client believes, and the two can
  // differ until a message has been reported as read.
  int unread() { return unreadMessages(servers.world, account("lena").uid); }
};

TEST_F(Friends, AreFoundFollowedBlockedAndDeleted) {
  const int before = count("MyFriend"), blocked = count("Black");
  const int quests = seat().myNewUserEntity.chengzhangCountInt;
  find("Oskar");
  EXPECT_TRUE(sees("Stranger"));
  press("Send Message");
  dismiss("He/She is not in your friend list.");
  press("Follow");
  dismiss("You now follow Oskar.");
  EXPECT_FALSE(sees("Follow"));
  EXPECT_EQ(seat().myNewUserEntity.chengzhangCountInt, quests + 1);
  EXPECT_EQ(count("MyFriend"), before + 1);

  find("Oskar");
  press("ExtendsBtn");
  press("Add to Block List");
  press("ConfirmFormQDBtnPic");
  dismiss("Oskar is blocked.");
  // The card is still open after the block, so its button can be tried at once.
  press("Send Message");
  dismiss("You've blocked him/her.");
  // Blocking also ends the following: the one list is back to its old count while the other grows
  // by one.
  EXPECT_EQ(count("MyFriend"), before);
  EXPECT_EQ(count("Black"), blocked + 1);

  press("Oskar");
  ASSERT_TRUE(waitFor([&] { return hasCard(); }));
  press("ExtendsBtn");
  press("Remove");
  press("ConfirmFormQDBtnPic");
  dismiss("Done.");
  // Taking him off the block list does not bring the earlier follow back.
  EXPECT_TRUE(sees("Stranger"));
  EXPECT_EQ(count("Black"), blocked);

  find("Victor");
  press("ExtendsBtn");
  press("Delete Friend");
  press("ConfirmFormQDBtnPic");
  dismiss("Done.");
  EXPECT_TRUE(sees("Follower")) << "he still follows Lena";
}

TEST_F(Friends, AreInTheListThoughTheAnswerGotLost) {
  const int before = count("MyFriend");
  find("Oskar");
  // Only the answer is spoiled. The server has already carried out the follow, so the list fetched
  // afterwards holds Oskar although the client reported a failure.
  servers.faults.add("/web/MirbKillGame/AddMirbFriend.do=garbage*1");
  press("Follow");
  expectMessage("No answer");
  EXPECT_EQ(count("MyFriend"), before + 1);
}

TEST_F(Friends, AreRefusedWithAReason) {
  openFriends();
  press("+Add");
  press("Search");
  settle();
  EXPECT_FALSE(hasCard()) << "nothing was typed";
  findPart<InputField>(friends())->setText("Nobody99");
  press("Search");
  dismiss("There is no player of this name.");
  // Lena already follows at least this many, so the next follow is refused.
  servers.world.set("mostFriends", "3");
  find("Oskar");
  press("Follow");
  dismiss("Your friend list is full.");
  EXPECT_TRUE(sees("Stranger"));

  find("Lena");
  EXPECT_TRUE(sees("Myself"));
  EXPECT_FALSE(sees("Send Message"));
}

TEST_F(Friends, RefreshOnlyNowAndThen) {
  const int before = count("MyFriend");
  const auto expectMore = [&](int more) { expect('(' + QString::number(before + more) + ')'); };
  // Changed in the world behind the client's back, so that only a list fetched anew can show the
  // higher count.
  follow(servers.world, account("lena").uid, account("oskar").uid);
  press("RefreshFriendListBtn");
  expectMore(1);
  // Two seconds after the first tap is too early. With the three below it makes five, which is
  // enough, though the refused tap is only three seconds old.
  clock.advance(2000);
  press("RefreshFriendListBtn");
  expect("refreshing.");
  clock.advance(3000);  // the pause runs from the tap that asked
  follow(servers.world, account("lena").uid, account("warden").uid);
  PublicCommonUICollection::closeCommonPromptForm();
  press("RefreshFriendListBtn");
  expectMore(2);
}

TEST_F(Friends, AreFollowedToTheirTables) {
  const GameServer& other = *servers.world.gameServers[1];
  // The list names the district by its number, and the id is compared again with the room Lena
  // ends up in.
  ASSERT_EQ(other.id(), 2);
  openList("MyFriend");
  press("Tolvane2 District-Room");
  ASSERT_TRUE(waitFor([&] { return hasCard(); }));
  press("Teleport");
  // Each look moves the clock by 10 ms, so that steps of the journey that wait for it can go on.
  EXPECT_TRUE(waitFor([&] { return clock.advance(10), sees<GamePane>(); }));
  EXPECT_EQ(seat().myUserEntity.gameroomid, 2);

  leaveTable();
  for (const auto& [friendName, reason] : {std::pair("Rosalie", "He/She is not in the game."),
                                           {"Hermit", "No Location Information"},
                                           {"Old Tom", "No Location Information"}}) {
    find(friendName);
    press("Teleport");
    dismiss(reason);
  }
}

TEST_F(Friends, AreAddedFromElsewhere) {
  // The event comes from another pane while the friend screen is not open. The request has to work
  // from there and leave the lobby in view.
  seat().personalInfoPane.raise(AddFriendsForChatEvent({.nickName = "Oskar", .action = "AddFriend"}));
  dismiss("You now follow Oskar.");
  EXPECT_TRUE(sees<GameLobbyPane>());
  seat().personalInfoPane.raise(AddFriendsForChatEvent({.nickName = "Oskar", .action = "JoinBlack"}));
  dismiss("Oskar is blocked.");
  openList("Black");
  expect("Oskar");
}

TEST_F(Friends, WriteToEachOther) {
  EXPECT_TRUE(waitFor([&] { return hasBadge(); })) << "from the sign-in on";
  openMessages();
  press("Mira");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  settleAnswers();
  // Opening the chat with Mira has marked her lines as read on the server.
  EXPECT_EQ(unread(), 1) << "of Old Tom";
  EXPECT_TRUE(hasBadge());
  write("");
  dismiss("Can't be blank!");
  EXPECT_TRUE(findPart<SendChatForAndroidDiaUI>(friends()));
  press("SendBtnPic");
  PublicCommonUICollection::closeCommonPromptForm();
  // The line break has to become a space, so that the text shows as one line.
  findPart<InputField>(*findPart<SendChatForAndroidDiaUI>(friends()))->setText("One\nline");
  press("SendMessageBtn");  // of the chat below the dialog
  expect("One line");
  press("MessageInputBGPic");
  // Blanks at the ends and tags must show just as typed. Nothing is trimmed here or read as
  // markup.
  findPart<InputField>(*findPart<SendChatForAndroidDiaUI>(friends()))->setText("  <b>Who?</b> ");
  press("SendBtnPic");
  expect("  <b>Who?</b> ");
  EXPECT_FALSE(findPart<SendChatForAndroidDiaUI>(friends()));

  // Lines come into the open chat and into others.
  const int lena = account("lena").uid;
  // The open chat is Mira's, so Victor's line must stay out of it and count as unread: with Old
  // Tom's that makes 2.
  writeMessage(servers.world, account("victor"), lena, "At table 5!");
  settle();
  EXPECT_FALSE(sees("At table 5!"));
  EXPECT_EQ(unread(), 2);
  press("FriendReturnBtn");
  expect("Victor：At table 5!");
  press("Victor：At table 5!");
  expect("At table 5!");
  settleAnswers();
  writeMessage(servers.world, account("victor"), lena, "Where are you?");
  expect("Where are you?");
  EXPECT_TRUE(waitFor([&] { return unread() == 1; })) << "read as it comes";

  // Whoever leaves the chat reads nothing more.
  seat().showAllLobbyPane();
  // The chat was left through the lobby and not by its return button. If it still counted as open,
  // this line would be marked as read unseen.
  writeMessage(servers.world, account("victor"), lena, "Gone?");
  settle();
  openMessages();
  EXPECT_FALSE(hasTalk());
  expect("Victor：Gone?");
  EXPECT_EQ(unread(), 2);
  press("Victor：Gone?");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  EXPECT_TRUE(sees("Gone?"));
  EXPECT_TRUE(waitFor([&] { return unread() == 1; }));
  press("FriendReturnBtn");
  // Clears the mark on the client at once, while the server's count follows when the request has
  // arrived.
  press("Ignore Unread");
  EXPECT_FALSE(sees("Ignore Unread"));
  EXPECT_FALSE(hasBadge());
  EXPECT_TRUE(waitFor([&] { return unread() == 0; }));
}

TEST_F(Friends, AreToldWhyALineIsNotSent) {
  find("Hermit");
  press("Send Message");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  write("Hello?");
  dismiss("Hermit takes no messages.");
  // A refused line is taken out of the chat again.
  EXPECT_FALSE(sees("Hello?"));
  press("FriendReturnBtn");
  settleAnswers();
  EXPECT_FALSE(sees("Hermit")) << "they have not talked yet";

  // Of several lines the servers refuse the second. The first has reached him.
  press("Mira");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  settleAnswers();
  // Holds back the servers' three results, so that all three lines are still waiting when the test
  // gives the results itself.
  ASSERT_TRUE(servers.faults.add("SendNewFriendMsgResult=silent*3"));
  for (const char* line : {"One", "Two", "Three"}) write(line);
  // An empty fault list means that each of the three results has been swallowed. Before that, a
  // real one could mix with those below.
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  // A result does not say which line it is for, so results are matched to lines in the order of
  // sending: 1, 0, 1 removes Two and keeps the others.
  for (const char* sendFlag : {"1", "0", "1"}) friends().sendNewFriendMsgResult(sendFlag, "");
  dismiss("Not sent.");
  EXPECT_TRUE(sees("One"));
  EXPECT_FALSE(sees("Two"));
  EXPECT_TRUE(sees("Three"));

  ASSERT_TRUE(servers.faults.add("SendNewFriendMsgResult=silent*1"));
  write("Four");
  // Makes sure that Four has been dealt with by the servers before the socket closes.
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  seat().commonSocket.close();
  write("Anybody?");
  expect("Disconnected");
  EXPECT_FALSE(sees("Anybody?"));
  EXPECT_TRUE(sees("Four")) << "it may have reached him";
}

// The mark tells of what is unread, also to who has not opened the messages yet.
TEST_F(Friends, ReadAsTheyWriteInAChatOpenedFromACard) {
  openMessages();
  // Takes away the old mark, so that the badge awaited below can only come from Victor's new line.
  press("Ignore Unread");
  friends().connectionRenewed();  // the list has to come anew
  writeMessage(servers.world, account("victor"), account("lena").uid, "Where are you?");
  EXPECT_TRUE(waitFor([&] { return hasBadge(); }));
  find("Victor");
  press("Send Message");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  settleAnswers();
  // Opening his chat from the card reads his line as well, though the list of conversations was
  // never fetched again.
  EXPECT_FALSE(hasBadge());
  writeMessage(servers.world, account("victor"), account("lena").uid, "At table 5!");
  expect("At table 5!");
  EXPECT_FALSE(hasBadge());
  // Oskar's chat is not the open one, so his line brings the mark back.
  writeMessage(servers.world, account("oskar"), account("lena").uid, "Hello");
  EXPECT_TRUE(waitFor([&] { return hasBadge(); }));

  press("SendMessageBtn");
  EXPECT_TRUE(findPart<SendChatForAndroidDiaUI>(friends())) << "as with a tap on the line";
}

// Uses Friending itself, because the constructor of Friends would reach the lobby before the
// system is set to iOS.
TEST_F(Friending, TypeInTheirLineOnIos) {
  const QString before = std::exchange(ApplicationConst::RUN_MOBILE_OS, "IOS");
  reachLobby();
  openMessages();
  press("Mira");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  InputField& line = *findPart<InputField>(*findPart<GameChatInputUI>(friends()));
  const double end = findText(friends(), "The BAKER!")->toStage({0, 0}).y();
  EXPECT_GT(end, 1000) << "above the line, where the keyboard leaves it in sight";
  // The blanks at both ends, the wide U+3000 included, are cut here, unlike in the Android dialog,
  // which sends them as typed.
  line.setText("  Who?\u3000");
  press("SendMessageBtn");
  EXPECT_TRUE(line.hasFocus()) << "for the next one";
  const auto& lines = findPart<List<mirbkillfriend::ChatItemRenderer>>(friends())->items();
  EXPECT_EQ(lines.back().chatContent, "Who?");
  EXPECT_EQ(line.text(), "");
  // Nothing is left after the cut, so a line of blanks is refused like an empty one.
  line.setText("   ");
  press("SendMessageBtn");
  expect("Can't be blank!");
  EXPECT_FALSE(line.hasFocus()) << "the keyboard would cover the refusal";
  ApplicationConst::RUN_MOBILE_OS = before;
}

TEST_F(Friends, LateAnswersOpenNothing) {
  openMessages();
  servers.faults.add("/web/MirbKillGame/GetMirbFriendChatHistory.do=late:300*1");
  press("Mira");
  // Leaves for another tab while the history is still on its way.
  openTab("HaoYouNormalPic");
  settleAnswers();
  // The count falls to 1 once the server has handled the request for Mira's chat. So the chat
  // stays shut because the late answer is ignored, and not because nothing was asked.
  waitFor([&] { return unread() == 1; });
  settleAnswers();
  EXPECT_FALSE(hasTalk());
  servers.faults.add("/web/MirbKillGame/GetMirbSearchFriendInfo.do=late:300*1");
  openList("MyFriend");
  press("Mira");
  openTab("YouXiNormalPic");
  // Rounds enough for the late card to come in while another tab is shown.
  for (int i = 0; i < 10; ++i) settle();
  openFriends();
  EXPECT_FALSE(hasCard());
}

TEST_F(Friends, EveryTroubleEndsInAMessageAndAWayOn) {
  const QString noAnswer = "No answer";
  const int lena = account("lena").uid;
  // For each request, prepare brings up the screen it starts from, ask sends it, and isDone tells
  // that it worked.
  const struct {
    const char* action;
    std::function<void()> prepare, ask;
    std::function<bool()> isDone;
  } requests[] = {
      {"GetMirbAllMyFriend", [&] { openList("MyFriend"); },
       [&] {
         // Steps over the pause between two refreshes, or the tap would be refused and no request
         // sent.
         clock.advance(5000);
         press("RefreshFriendListBtn");
       },
       [&] { return sees("Mira"); }},
      {"GetMirbSearchFriendInfo", [&] { openList("MyFriend"); }, [&] { press("Mira"); },
       [&] { return hasCard(); }},
      {"GetMirbFriendChatHistory", [&] { openMessages(); }, [&] { press("Kai"); }, [&] { return hasTalk(); }},
      {"AddMirbFriend", [&] { find(newcomer().nickname); }, [&] { press("Follow"); },
       [&] { return sees("Tips"); }},
      {"DeleteMirbFriend",
       [&] {
         const Account& other = newcomer();
         follow(servers.world, lena, other.uid);
         find(other.nickname);
       },
       [&] {
         press("ExtendsBtn");
         press("Delete Friend");
         press("ConfirmFormQDBtnPic");
       },
       [&] { return sees("Tips"); }},
      {"PutMirbFriendInBlacklist", [&] { find(newcomer().nickname); },
       [&] {
         // A stranger's card offers this directly. For somebody Lena follows, blocking is reached
         // through ExtendsBtn.
         press("Block");
         press("ConfirmFormQDBtnPic");
       },
       [&] { return sees("Tips"); }},
      {"IgnoreMirbAllMessage",
       [&] {
         // A new unread line in each round, because the button is gone once nothing is unread.
         writeMessage(servers.world, account("victor"), lena, "Well?");
         openMessages();
         expect("Victor：Well?");
       },
       [&] { press("Ignore Unread"); }, [&] { return unread() == 0; }},
  };
  for (const auto& request : requests) {
    for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"}) {
      SCOPED_TRACE(request.action + ('=' + fault).toStdString());
      // Runs before the fault is added, so that requests needed just to get here are answered
      // properly.
      request.prepare();
      servers.faults.add(QString("/web/MirbKillGame/%1.do=%2").arg(request.action, fault));
      request.ask();
      // No answer comes at all, so the clock is moved on second by second until the client gives
      // up by itself.
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees(noAnswer); });
      // An answer that arrives, even empty or as garbage, is enough for this request. The other
      // faults still have to be reported.
      if ((fault == "empty" || fault == "garbage") && request.action == QString("IgnoreMirbAllMessage")) {
        settle();
        EXPECT_FALSE(sees(noAnswer)) << "nobody reads that answer";
      } else {
        expectMessage(noAnswer);
      }
      servers.faults.clear();
    }
    // Once more without a fault: after six failures the same request must still work.
    request.prepare();
    request.ask();
    EXPECT_TRUE(waitFor(request.isDone)) << request.action;
    clock.advance(10000);
  }
}

TEST_F(Friends, ListsThatDoNotComeAreAskedForAgain) {
  servers.faults.add("/web/MirbKillGame/GetMirbAllMyFriendMessage.do=garbage*1");
  openMessages();
  EXPECT_TRUE(hasBadge()) << "nobody knows yet what is unread";
  // The fault was good for one answer, so this second request succeeds.
  press("Touch here to try again.");
  expect("Old Tom");
  servers.faults.add("/web/MirbKillGame/GetMirbAllMyFriend.do=garbage*1");
  openList("MyFriend");
  press("Touch here to try again.");
  expect("Mira");
}

TEST_F(Friends, HaveTheirPicturesThoughThoseFailedOnce) {
  servers.faults.add("/web/resources/images/MirbMobileEN/Portraits/*=status:404");
  openList("MyFriend");
  // Moves the clock at each look, as loading may wait for it.
  const auto hasPicture = [this] { return clock.advance(10), findPart<Bitmap>(friends()); };
  EXPECT_FALSE(hasPicture());
  servers.faults.clear();
  // Opening the list again has to ask for the pictures again. A failure that was remembered for
  // good would leave them missing.
  openList("MyFriend");
  EXPECT_TRUE(waitFor(hasPicture));
}

TEST_F(Friends, BelongToOneSignIn) {
  openMessages();
  press("Mira");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  // Closed with the chat open, so that there is a conversation, a list and a mark that could
  // wrongly pass to the next player.
  connection().close();
  ASSERT_TRUE(waitFor([&] { return isAtLogin(); }));
  clock.advance(4000);
  signIn("oskar", "moonlight3");
  chooseServer("1");
  openMessages();
  // Oskar has no conversations and follows nobody, so anything else shown here would be left over
  // from Lena.
  expect("You currently don't have any message");
  EXPECT_FALSE(hasTalk());
  EXPECT_FALSE(hasBadge());
  openList("MyFriend");
  expect("You follow nobody yet");
}

TEST_F(Friends, ANewConnectionBringsWhatWasMissed) {
  openMessages();
  press("Kai");
  ASSERT_TRUE(waitFor([&] { return hasTalk(); }));
  connection(true);
  seat().commonSocket.close();
  // The lines below are written only after the number of connections has dropped, so that they
  // cannot arrive over the old one.
  ASSERT_TRUE(waitFor([&] { return connections().size() == 1; }));
  writeMessage(servers.world, *servers.world.player(account("victor").uid), account("lena").uid,
               "Missed me?");
  for (Player* player : servers.world.players())
    if (player->nickname == "Kai") writeMessage(servers.world, *player, account("lena").uid, "Found it!");
  seat().commonTraffic.getCommonServerId("1");
  // The open chat must fetch the missed line without a tap. Victor's line shows that the list
  // behind it is renewed too.
  expect("Found it!");
  press("FriendReturnBtn");
  expect("Victor：Missed me?");
}

}  // namespace
