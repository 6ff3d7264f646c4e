// Whole games against the house's players, in the running program.
#include "AtGameTable.h"
#include "Finger.h"
#include "rules/SaveData.h"

namespace {

// Whoever comes first to the empty table becomes its host, so the order of enter() and invite()
// decides what is played here. Alone at first, the player sits in the chair that fangZhu names; in
// the second half the others are invited before him and fangZhu names another chair.
TEST_F(AtGameTable, PlaysAsHostAndGuestAndOnceMore) {
  reachLobby();
  empty(kTable);
  enter(kTable);
  sitDown();
  EXPECT_EQ(table().fangZhu, table().chairId);
  invite(kTable);
  // The role is fixed on the server before the game, so that the action looked for afterwards
  // belongs to the role he plays.
  servers.world.set("role", "3");
  EXPECT_TRUE(playToTheResults());
  EXPECT_TRUE(actions.contains("ShiZhen")) << "a doctor";

  servers.world.set("role", "1");
  EXPECT_TRUE(playToTheResults()) << "another game at the same table, after the rest";
  EXPECT_TRUE(actions.contains("ShaRen")) << "a werewolf";
  EXPECT_TRUE(actions.contains("TouPiao"));
  leaveTable();

  empty(kTable);
  invite(kTable);
  enter(kTable);
  sitDown();
  EXPECT_NE(table().fangZhu, table().chairId);
  EXPECT_TRUE(playToTheResults());
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>());
}

TEST_F(AtGameTable, QuickStartEndsInASeatForANewPlayer) {
  servers.world.set("askCharacter", "0");
  // The account has to exist on the server before anybody can sign in with it.
  servers.world.createAccount("newcomer", "newcomer1");
  signIn("newcomer", "newcomer1");
  chooseServer("1");
  servers.world.set("speed", "10");
  for (const char* const button : {"QuickStartBtn", "JoinGameBtnPic"}) {
    // ASSERT and not EXPECT, because the next line follows the pointer and null would end the
    // whole program. The second button is waited for anew, as it need not be there before the
    // first is tapped.
    ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, button); })) << button;
    tap(*findPicture(stage.root, button));
  }
  EXPECT_TRUE(waitFor([&] { return isPlaying(); }));
}

TEST_F(AtGameTable, ATableWithAPasswordAsksForIt) {
  reachLobby();
  empty(kPasswordTable);
  enter(kPasswordTable);
  EXPECT_TRUE(waitFor([&] { return table().sitNeedPasswordFlag != "0"; }));
  // Asks for a seat, fills in the form and confirms it. The form and its button are looked up anew
  // on each call, and the button is taken to be the last child: a child added behind it would get
  // the touch instead.
  const auto answer = [this](const QString& password) {
    pane().raise("JoinGameEvent");
    CommonPasswdForm& form = get<CommonPasswdForm>();
    findPart<InputField>(form)->setText(password);
    const Sprite& confirmButton = *form.children().back();
    touch(confirmButton.toStage({20, 20}));
  };
  answer("cat");
  EXPECT_TRUE(waitFor([&] { return sees("Wrong password."); }));
  // -1 stands for no chair. A wrong word must leave him standing, or the wait for a chair below
  // would be met at once.
  EXPECT_EQ(table().chairId, -1);
  clock.advance(4000);
  answer("owl");
  EXPECT_TRUE(waitFor([&] { return table().chairId >= 0; }));
  EXPECT_TRUE(waitFor([&] { return table().pwdText == "owl"; }))
      << "the host is told, or his settings would clear it";
}

TEST_F(AtGameTable, PlaysAMatchThatTheServerStarts) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  empty(kMatch);
  enter(kMatch);
  EXPECT_TRUE(waitFor([&] { return table().chairId >= 0; })) << "nobody asks for a seat";
  // Taken before the game, as the check after the results compares with it; an unchanged amount
  // passes too.
  const double gold = seat().myUserEntity.silver;
  invite(kMatch);
  EXPECT_EQ(table().getNickNameByChairId(table().chairId + 1), "Player 2");
  EXPECT_TRUE(playToTheResults());
  EXPECT_GE(seat().myUserEntity.silver, gold);
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>());
}

TEST_F(AtGameTable, WatchesAndTalksWithTheDead) {
  reachLobby();
  empty(kTable);
  invite(kTable);
  // The game starts before he comes in, so he enters as a watcher and sitDown() is left out.
  serverTable(kTable).start();
  enter(kTable);
  EXPECT_EQ(table().gameStart, 1);
  pane().raise(SwitchChatEvent({.uiType = KillGameConst::CHAT_UI_TYPE_YouLing}));
  pane().raise(SendChatEvent({.uiType = KillGameConst::CHAT_UI_TYPE_YouLing, .chatContent = "who was it?"}));
  EXPECT_TRUE(waitFor([&] { return sees("who was it?"); }));
  EXPECT_TRUE(playToTheResults());

  const auto marksTheHost = [this] { return findPicture(pane(), "ChairFangZhuIconPic") != nullptr; };
  // The mark has to be seen once before the next start, otherwise its absence during the game
  // would prove nothing.
  EXPECT_TRUE(waitFor(marksTheHost));
  serverTable(kTable).start();
  EXPECT_TRUE(waitFor([&] { return table().gameStart == 1; }));
  EXPECT_FALSE(marksTheHost()) << "he plays like the others";
}

TEST_F(AtGameTable, IsBackInTheChairUnlessHeHasLeftIt) {
  servers.world.set("speed", "20");
  servers.world.set("matchTable", QString::number(kMatch));
  // Plays the end and the new start of the application. The old screen leaves the stage before it
  // is destroyed, and the new one is created by its class name.
  const auto endApplication = [this] {
    stage.root.remove(*login);
    login.reset();
    login = ClassRegistry::create<LoginScreen>(LoginScreen::kClass);
    stage.root.add(*login);
  };
  const struct {
    const char* end;
    std::function<void()> happen;
    // A case that names neither table nor outcome takes the ordinary table and expects the return
    // to the chair.
    int table = kTable;
    bool comesBack = true;
  } cases[] = {
      {"the application", endApplication},
      {"the application, in a match", endApplication, kMatch},
      {"the connection", [this] { connection().close(); }},
      {"the connection of a dead player",
       [this] {
         serverTable(kTable).game->fates.kill(table().chairId, ByVote);
         connection().close();
       }},
      {"the common server's connection", [this] { connection(true).close(); }},
      {"the wish to leave, unanswered",
       [this] {
         // The connection closes on this one message, so no answer reaches him. He has still given
         // up the chair and must not be put back into it.
         servers.faults.add("ClientTuiChu=closed*1");
         engine().sendExitXml();
       },
       kTable, false},
      {"a game master",
       [this] {
         connection().send("ServerGMKickMsg", {{"c0", 1}});
       },
       kTable, false},
  };
  for (const auto& [end, happen, id, comesBack] : cases) {
    SCOPED_TRACE(end);
    reachLobby();
    empty(id);
    invite(id);
    enter(id);
    // In a match the server gives out the chair, so none is asked for.
    if (id != kMatch) sitDown();
    serverTable(id).start();
    ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
    // Copied before the break, since the return is measured against the chair and role he had
    // then.
    const int chair = table().chairId, role = table().seat(chair).shenFen;

    happen();
    // Each look first moves the clock by 100 and then, after the comma, tests both sides: the
    // client must be back at the login, and the server must count the chair as away.
    EXPECT_TRUE(
        waitFor([&] { return clock.advance(100), isAtLogin() && serverTable(id).seats[chair].isAway; }));
    clock.advance(4000);
    signIn();
    chooseServer("1");
    if (comesBack) {
      EXPECT_TRUE(waitFor([&] { return sees<GamePane>() && isPlaying(); }));
      EXPECT_EQ(table().chairId, chair);
      EXPECT_EQ(table().seat(chair).shenFen, role);
      EXPECT_FALSE(serverTable(id).seats[chair].isAway);
    } else {
      // A return that must not happen cannot be waited for, so things settle first; a late one
      // would then show.
      settle();
      EXPECT_TRUE(sees<GameLobbyPane>());
    }
    raise(seat().gameServerInfoUI, "ReturnLogin");
  }
}

// Each round spoils one message once. The game may still reach its end, or break off with a reason
// told, and afterwards another game has to work.
TEST_F(AtGameTable, GoesOnWhateverGetsLost) {
  const char* const troubles[] = {"UserGetTableAllInfo=silent",
                                  "RoomInfo=garbage",
                                  "TableAllSeatInfo=silent",
                                  "UserSitDownInChair=silent",
                                  "OneSitUserInfo=garbage",
                                  "UserSitDownInChair=closed",
                                  "FangZhuStartGame=silent",
                                  "GameStart=garbage",
                                  "TeamShenFenAndChairId=silent",
                                  "StartNight=empty",
                                  "StopNight=silent",
                                  "StartSpeakAndVote=late:100",
                                  "MakePlayerDeadResult=damaged",
                                  "OnePlayerVoteResult=truncated",
                                  "GameOverResult=silent"};
  for (const char* trouble : troubles) {
    SCOPED_TRACE(trouble);
    if (isAtLogin()) reachLobby();
    empty(kTable);
    serverTable(kTable).rules.forbidsLastWords =
        true;  // who has missed the start has none, and is waited for
    ASSERT_TRUE(servers.faults.add(QString(trouble) + "*1"));
    touchTable(QString::number(kTable));
    bool hasPlayed = false;
    EXPECT_TRUE(play([&] {
      if (isAtLogin()) return true;
      if (!sees<GamePane>()) return false;
      // A lost answer may leave him without a chair, so he asks again on each look.
      if (table().chairId < 0) pane().raise("JoinGameEvent");
      if (serverTable(kTable).seated() > 0) invite(kTable);
      // gameStart is 0 before a game as well as after it, so having seen 1 is remembered. The
      // values 0, 1, 0 end the wait at the second 0 and not at the first.
      hasPlayed |= table().gameStart == 1;
      return (hasPlayed && table().gameStart == 0) || sees("No answer from the server.");
    }));
    // An empty list shows that the fault was used up; otherwise a round whose message never came
    // would pass untested.
    EXPECT_TRUE(servers.faults.list().isEmpty());
    EXPECT_TRUE(!isAtLogin() || sees<CommonPromptForm>()) << "told why";
    clock.advance(4000);
    if (!isAtLogin()) leaveTable();
    EXPECT_TRUE(playsOn());
  }
}

}  // namespace
