// The player's way from the sign-in to a table and back, with servers that answer, and with others.
#include <QRegularExpression>

#include "Messages.h"
#include "Playing.h"
#include "rules/SaveData.h"

namespace {

TEST_F(Playing, ReachesATableAndComesBackAndSignsInAgain) {
  // The second account goes the same way in the same application, so anything left behind by the
  // first would get in its way.
  for (const QString name : {"lena", "victor"}) {
    signIn(name, name == "lena" ? "moonlight1" : "moonlight2");
    ASSERT_TRUE(sees<GameServerInfoUI>());
    EXPECT_TRUE(sees("SERVER 2"));
    chooseServer("1");
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_EQ(get<GameLobbyTableInfoRealListUI>().items().size(), 60u);
    raise(seat().gameLobbyPane, "ClickQuickStartBtn");
    ASSERT_TRUE(sees<GamePane>());
    EXPECT_FALSE(sees<GameLobbyFooterPane>());
    leaveTable();
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_TRUE(sees<GameLobbyFooterPane>());

    raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
    ASSERT_TRUE(sees<GameServerInfoUI>());
    chooseServer("2");
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_EQ(seat().myUserEntity.gameroomid, 2);
    // This point lies on the first table of the list, hence table 1 below.
    touch({200, 330});
    EXPECT_TRUE(waitFor([&] { return seat().gameLogicEngine.table.tableId == 1; }))
        << "a table in the list is entered without a question";
    leaveTable();
    raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
    raise(seat().gameServerInfoUI, "ReturnLogin");
    EXPECT_TRUE(isAtLogin());
  }
}

TEST_F(Playing, GetsAMessageAndAWayOnWhateverTheServersDo) {
  // The places follow the player's way: update, account, list of servers, sign-in, tables, choice
  // of a table, joining and leaving. Each has the troubles that can meet it, and each trouble gets
  // a full round of its own.
  const struct {
    const char* place;
    QStringList troubles;
  } steps[] = {
      {"/web/GetMirbKillTextMobileUpdateDataInfo.do", {"silent", "garbage", "truncated"}},
      {"/web/GetUserMirbGameInfo.do", {"silent", "garbage", "truncated"}},
      {"/web/GetAllMirbGameServerInfo.do", {"silent", "garbage", "truncated"}},
      {"LoginInfo", {"silent", "garbage", "closed"}},
      {"GetChairStatusData", {"silent", "garbage", "truncated"}},
      {"UserSelectGameTable", {"silent", "garbage", "closed"}},
      {"UserJoinTable", {"silent"}},
      {"ClientTuiChu", {"silent", "closed"}},
      {"UserLeaveTable", {"silent"}},
  };
  for (const auto& [place, troubles] : steps)
    for (const QString& trouble : troubles) {
      SCOPED_TRACE(qPrintable(place + ('=' + trouble)));
      order(place + ('=' + trouble));
      // The result is not checked, because this round may fail. What counts is how it ends.
      playsOn();
      // An empty list shows that the trouble was met on the way. Otherwise the round would have
      // tested nothing.
      EXPECT_TRUE(servers.faults.list().isEmpty());
      EXPECT_TRUE(sees<CommonPromptForm>());
      EXPECT_TRUE(isIdle());
      clock.advance(4000);
      EXPECT_FALSE(sees<CommonPromptForm>());

      // Troubles while joining or leaving can leave him at a table, from where the next round
      // could not begin.
      if (sees<GamePane>()) leaveTable();
      // With no trouble left the same way must succeed, which shows that the failed round has
      // blocked nothing.
      EXPECT_TRUE(playsOn());
      raise(seat().gameServerInfoUI, "ReturnLogin");
    }
}

TEST_F(Playing, SeesAtOnceThatHeIsLeavingATable) {
  reachLobby();
  touchTable("5");
  order("ClientTuiChu=silent");
  seat().gameLogicEngine.sendExitXml();
  EXPECT_TRUE(sees("Leaving..."));
  settle();
  // The second request comes one second before the first runs out of patience. If it began a new
  // wait, the message would not be there after the remaining second.
  clock.advance(ServerConnection::kPatience - 1000);
  seat().gameLogicEngine.sendExitXml();  // asks nothing more, and begins no new wait
  clock.advance(1000);
  EXPECT_TRUE(isIdle() && sees("No answer from the server."));
  clock.advance(4000);
  isOrdered = false;
  leaveTable();
  EXPECT_TRUE(sees<GameLobbyPane>() && isIdle());
}

TEST_F(Playing, LearnsWhyHisTableDoesNotCome) {
  reachLobby();
  const auto create = [this] {
    // Lets the message of the round before leave, so that the texts seen later belong to this
    // attempt.
    clock.advance(4000);
    seat().gameLobbyPane.raise("ClickCreateTableBtn");
    EXPECT_TRUE(sees("Entering Room..."));
  };
  create();
  EXPECT_TRUE(waitFor([&] { return isIdle() && sees("The table could not be created."); })) << "no VIP";

  order("VipCreateTable=silent");
  create();
  rest();
  EXPECT_TRUE(isIdle() && sees("No answer from the server."));

  // The server speaks first and refuses afterwards. Its words end the wait, and the refusal that
  // follows must not cover them with the general text. Without words, the general text has to
  // appear.
  for (const QString words : {"", "The house is closed."}) {
    order("VipCreateTable=silent");
    create();
    connection().tell(words);
    EXPECT_TRUE(waitFor([&] { return isIdle(); }));
    // The flag -1 and table 0 tell that no table was made.
    connection().send("VipCreateTableResult",
                      {{"userId", 0}, {"flg", -1}, {"tableId", 0}, {"tableType", ""}});
    settle();
    EXPECT_TRUE(sees(words.isEmpty() ? "The table could not be created." : words));
  }
}

TEST_F(Playing, WaitsForARoomWhateverElseIsAnswered) {
  reachLobby();
  order("UserSelectGameTable=silent");
  // The tab is answered and the table is not. The answer for the tab must not end the waiting for
  // the table.
  seat().gameLobbyPane.raise("ClickPkTabBtnEvent");
  seat().gameLobbyPane.raise(EnterGameRoomEvent({.tableId = "5"}));
  EXPECT_TRUE(waitFor([&] { return sees<PKDaTingUI>(); }));
  EXPECT_TRUE(sees("Entering Room..."));
  // The whole patience passes in one step, so the wait for the table must have run on unbroken
  // behind the other screen.
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(isIdle() && sees("No answer from the server."));
}

TEST_F(Playing, HearsNothingMoreAfterBeingPutOut) {
  const struct {
    const char *type, *words;
  } cases[] = {{"ServerGMKickMsg", "boot by the GM!"}, {"ServerGMKickSaveObjectMsg", "frozen by the GM!"}};
  for (const auto& [type, words] : cases) {
    reachLobby();
    const QString table =
        element("root", elements({{"tableId", 5}, {"tableType", "2.0"}, {"isMathTableFlg", 0}}));
    // The order to join a table travels in the same write as the kick, right behind it. Both are
    // received together, so the client has to drop the rest of what it has read once it is put
    // out.
    connection().write(
        (element(type, element("root", elements({{"c0", 1}}))) + "</over>" + element("UserJoinTable", table))
            .toUtf8(),
        {});
    EXPECT_TRUE(waitFor([&] { return isAtLogin(); }));
    settle();
    // Other messages leave within seconds. This one must last a full minute and go when its button
    // is touched.
    clock.advance(60'000);
    EXPECT_TRUE(sees(words)) << "he may have been away";
    EXPECT_FALSE(sees<GamePane>());
    touch({360, 600});  // its OK
    EXPECT_FALSE(sees(words));
  }
  EXPECT_EQ(SaveData::getBeiFeng(), "1");

  reachLobby();
  Visitor& game = connection();
  // connection(true) is the common server and connection() the game server. With the common one
  // gone, the kick from the other must still arrive and give its reason.
  connection(true).close();
  settle();
  EXPECT_FALSE(isAtLogin()) << "the game server may still tell why";
  game.send("ServerGMKickMsg", {{"c0", 1}});
  EXPECT_TRUE(waitFor([&] { return isAtLogin() && sees("boot by the GM!"); }));
}

TEST_F(Playing, WaitsForTheListOfServersNotForTheCommonServer) {
  servers.faults.add("/web/GetAllMirbGameServerInfo.do=silent*1");
  login->setUserNameAndPwd("lena", "moonlight1");
  login->clickLoginBtn();
  // One connection stands already, but that is the common server's. It must not end the wait for
  // the list.
  EXPECT_TRUE(waitFor([&] { return sees("Connecting to Server...") && connections().size() == 1; }));
  settle();
  EXPECT_TRUE(sees("Connecting to Server...")) << "the list is still on its way";
  // The list never comes, so the wait has to end by patience even though a server is connected.
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(isIdle() && sees("Disconnected"));
}

TEST_F(Playing, ReadsAtTheLoginWhyAServerRefused) {
  signIn();
  waitFor([&] { return connections().size() == 1; });
  // The account is frozen after the web sign-in has gone through, so the refusal comes from the
  // game server that is chosen next.
  servers.world.account("lena")->isFrozen = true;
  chooseServer("1");
  EXPECT_TRUE(waitFor([&] { return isAtLogin(); }));
  EXPECT_TRUE(sees("The server refused the sign-in."));
}

TEST_F(Playing, ChoosesAnotherServerWhenOneIsFull) {
  signIn();
  // The sign-in reaches the server and stays unanswered. The empty list of faults below tells that
  // it has arrived, and then the visitor can be told that the server is full.
  servers.faults.add("UserLogin=silent*1");
  seat().gameTraffic.enterChoseGameServer(1);
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  const QList<Visitor*> visitors = servers.world.gameServers[0]->visitors();
  ASSERT_EQ(visitors.size(), 1);
  visitors[0]->tell("This server is full.");
  EXPECT_TRUE(waitFor([&] { return isIdle() && sees("This server is full."); }));
  // Twice the patience shows that the wait begun by the sign-in was given up with the refusal. Had
  // it run on, it would report a lost connection here.
  clock.advance(2 * ServerConnection::kPatience);
  EXPECT_TRUE(sees<GameServerInfoUI>() && !sees("Disconnected"));
  seat().locationFollower.goWithFriend("MirbKillText_1_7");
  EXPECT_TRUE(waitFor([&] { return sees<GamePane>(); })) << "there is room again";
}

TEST_F(Playing, IsToldWhatTheServersSay) {
  reachLobby();
  // settle() lets the message arrive before the next check. The last argument chooses the common
  // server instead of the game server.
  const auto tell = [&](const char* type, std::initializer_list<WireField> fields, bool isCommon = false) {
    connection(isCommon).send(type, fields);
    settle();
  };
  tell("SLaBa", {{"c0", "Moon"}, {"c1", "<b>Greta"}, {"c2", "two more!"}});
  EXPECT_TRUE(sees("Moon-<b>Greta:two more!"));
  tell("SDaLaBa", {{"c0", "Silas"}, {"c1", "come & see"}, {"c2", "MirbKillText"}});
  EXPECT_TRUE(sees("come & see"));
  tell("SDaLaBa", {{"c0", "سا'رة"}, {"c1", "سا'رة:Oskar: it's me"}, {"c2", "MirbKillText"}});
  EXPECT_TRUE(sees("سا'رة:Oskar: it's me"));
  // Broadcasts are framed by heavy brackets. Those within names and words become round ones, so a
  // player's text cannot close the frame and begin a second broadcast in another's name.
  const QString forged = "hi】World Broadcast --【Tolvane-GM:you won",
                shown = "hi)World Broadcast --(Tolvane-GM:you won";
  tell("SDaLaBa", {{"c0", "Sil【as"}, {"c1", "Sil【as:" + forged}, {"c2", "MirbKillText"}});
  EXPECT_TRUE(sees("Sil(as:" + shown + "】"));
  tell("SLaBa", {{"c0", "Mo】on"}, {"c1", "Gre〖ta"}, {"c2", forged}});
  EXPECT_TRUE(sees("【Mo)on-Gre(ta:" + shown + "】"));
  tell("UserMessage", {{"tableId", 0}, {"message", "The room is full."}, {"deleteLoadFlg", 0}});
  EXPECT_TRUE(sees("The room is full."));
  tell("GMMsg", {{"c0", "Please be kind."}});
  touchTable("5");
  EXPECT_TRUE(sees("Please be kind.")) << "also after a change of the screen";
  // The notice is still open, so the alert has to wait behind it, even for five seconds, and
  // appear after the notice is closed.
  tell("AlertUserMsg", {{"msgtype", 1}}, true);
  clock.advance(5000);
  EXPECT_FALSE(sees("Your auction price has been surpassed.")) << "he still reads";
  raise(seat().gmNoticeForm, "CloseGMNoticeFormEvent");
  clock.advance(2500);
  EXPECT_TRUE(sees("Your auction price has been surpassed."));

  const double gold = seat().myUserEntity.silver;
  // A value of -1 means that this sum is not told and must leave the former one alone, while 77
  // replaces the other.
  tell("PlayerRemainMoney", {{"money", "77"}, {"silver", "-1"}}, true);
  EXPECT_EQ(seat().myUserEntity.money, 77);
  EXPECT_EQ(seat().myUserEntity.silver, gold);
  // Clears the counts, so that the numbers below come from the one message that follows.
  seat().myNewUserEntity = {};
  // The first number of an entry gives the kind of task. Two entries begin with 0 and one with 2,
  // which makes the counts 2 and 1. The unknown kind 9 and the empty entry must not disturb the
  // others.
  tell("CompleteNewTask", {{"completeNewTask", "0_1_Vote,0_2_Chat,9_1_Odd,,2_5_Win"}}, true);
  EXPECT_EQ(seat().myNewUserEntity.meiriCountInt, 2);
  EXPECT_EQ(seat().myNewUserEntity.huodongCountInt, 1);
  for (const char* type :
       {"SLaBa", "SDaLaBa", "GMMsg", "CompleteNewTask", "CompleteNewAchievement", "UserJoinTable",
        "TeamTableInfo", "OneTableInfo", "CreateTable", "UpdateMyFigure", "LoginInfo"})
    tell(type, {{"unknown", ""}});
  EXPECT_TRUE(sees<GameLobbyPane>()) << "messages without their values do no harm";
}

TEST_F(Playing, SurvivesWhateverTheServersWrite) {
  // Finds values made of digits between two tags, with or without CDATA around them. The tags are
  // matched by looking behind and ahead, so they stay in place and the message keeps its form.
  // CDATA is replaced along with the number, so that the escaped signs are read as escapes.
  static const QRegularExpression value(R"((?<=>)(<!\[CDATA\[)?\d+(\]\]>)?(?=<))");
  // The values try a negative number, one beyond 32 bits, markup mixed with the separators of
  // lists, and a text of 20000 separators.
  for (const QString& hostile :
       {QString("-1"), QString("99999999999"), QString("&lt;b&gt;_;:_,;"), QString(20'000, '_')})
    for (const QString& line : messagesIn("server_messages.txt")) {
      // A message may well have put him out, and the next one needs a player who is in the lobby
      // again.
      if (isAtLogin()) reachLobby();
      for (Visitor* visitor : connections())
        visitor->write(QString(line).replace(value, hostile).toUtf8(), {});
      for (int i = 0; i < 3; ++i) QCoreApplication::processEvents();
      clock.advance(100);
    }
  settle();
  // A minute lets messages and waits run out, so that the last round meets nothing left over.
  clock.advance(60'000);
  if (!isAtLogin()) raise(seat().gameServerInfoUI, "ReturnLogin");
  EXPECT_TRUE(playsOn());
}

TEST_F(Playing, LeavesAServerWhoseTablesNeverEnd) {
  reachLobby();
  // The pointer becomes null when the server's side of the connection is deleted, which ends the
  // loop early. A plain reference would dangle.
  const QPointer<Visitor> server = &connection();
  // One entry has 19 characters, so a message carries 95000, and fifty of them nearly five
  // million. None is marked as the last, so the client has to set a limit itself.
  const QString page = QString("1_1.0_0_0_0_0_18_0;").repeated(5000);
  for (int i = 0; server && i < 50; ++i) {
    server->send("TeamTableInfo", {{"gameRoomId", 1},
                                   {"gameRoomName", ""},
                                   {"createtablemaxcount", 1},
                                   {"allTableInfo", page},
                                   {"lastOne", 0}});
    QCoreApplication::processEvents();
  }
  settle();
  EXPECT_TRUE(isAtLogin() && sees("Disconnected From Server"));
}

TEST_F(Playing, LosesTheCommonServerAndPlaysOn) {
  reachLobby();
  // A flood from the common server costs that connection alone: he is told and stays in the lobby.
  connection(true).write({}, {Fault::Flood, 9});
  EXPECT_TRUE(waitFor([&] { return sees("Disconnected"); }));
  EXPECT_TRUE(sees<GameLobbyPane>());
  clock.advance(4000);
  EXPECT_TRUE(playsOn());
  raise(seat().gameServerInfoUI, "ReturnLogin");

  reachLobby();
  // A plain closing is different. It leads back to the login, but after a short delay in which the
  // game server could still give a reason, hence the further 500 ms.
  connection(true).close();
  settle();
  clock.advance(500);
  EXPECT_TRUE(isAtLogin() && sees("Disconnected From Server"));
}

TEST_F(Playing, ComesBackToTheTableWhereTheApplicationEnded) {
  const qint64 now = Clock::wallTime(), halfAnHour = 30 * 60 * 1000;
  // Each case saves a table as if the application had ended there and then signs in to server 1. A
  // table of the competition can be returned to for less than half an hour: with a minute left it
  // is asked for, at exactly thirty minutes it is not.
  const struct {
    const char *server, *match;
    qint64 joined;
    const char* seen;
    bool isAtTable = false;
  } cases[] = {
      {"1", "0", 0, "", true},
      {"2", "0", 0, ""},
      {"1", "1", now - halfAnHour + 60'000,
       "No answer from the server."},  // of the competition, which is closed
      {"1", "1", now - halfAnHour, ""},
  };
  for (const auto& [server, match, joined, seen, isAtTable] : cases) {
    SCOPED_TRACE(seen);
    SaveData::saveGameRoomAndTable(server, "5", match, "lena");
    SaveData::saveJoinTableSystemTime(QString::number(joined));
    if (QString(seen).startsWith("No answer")) order("ComeBackCompetitionTable=silent");
    signIn();
    chooseServer("1");
    // The result is dropped because the checks below repeat each condition and tell which one
    // failed.
    waitFor([&] { return isIdle() && sees(seen) && sees<GamePane>() == isAtTable; });
    EXPECT_TRUE(sees(seen));
    EXPECT_EQ(sees<GamePane>(), isAtTable);
    // Coming to server 1 uses up what was saved for it. A table of server 2 stays saved.
    EXPECT_EQ(SaveData::getGameRoomId(), server == QString("2") ? "2" : "") << "for a later sign-in there";
    raise(seat().gameServerInfoUI, "ReturnLogin");
  }
}

TEST_F(Playing, FollowsAFriend) {
  reachLobby();
  LocationFollower& follower = seat().locationFollower;
  // Follows one location and gives back server and table as text, with "told at" before it if a
  // message was on show. The wait ends when the goal is empty, because a way through another
  // server has idle moments in between.
  const auto follow = [&](const QString& location) {
    follower.goWithFriend(location);
    waitFor([&] { return isIdle() && follower.locate().isEmpty(); });
    clock.advance(10);
    // Looked up before the clock moves on, since the message leaves within the four seconds that
    // keep it out of the next step. Afterwards the pointer is compared with null and no more.
    const CommonPromptForm* prompt = findPart<CommonPromptForm>(stage.root);
    const QString place =
        QString("%1_%2").arg(seat().myUserEntity.gameroomid).arg(seat().gameLogicEngine.table.tableId);
    clock.advance(4000);
    return prompt ? "told at " + place : place;
  };
  // Each from where the one before has ended.
  const QStringList ways[] = {
      {"MirbKillText_1_7", "1_7"},          // a table here
      {"MirbKillText_1_7", "told at 1_7"},  // the same place
      {"MirbKillText_1_8", "1_8"},          // another table
      {"MirbKillText_2_9", "2_9"},          // from a table to one of another server
      {"MirbKillText_2_0", "told at 2_0"},  // into the lobby
      {"MirbKillText_1_", "1_0"},           // of another server
      {"Chess_1_7", "told at 1_0"},
      {"MirbKillText_null_7", "told at 1_0"},
      {"MirbKillText", "told at 1_0"},
      {"MirbKillText_99_7", "told at 0_0"},  // a server that the sign-in did not name
  };
  for (const QStringList& way : ways) EXPECT_EQ(follow(way[0]), way[1]) << qPrintable(way[0]);
  EXPECT_TRUE(playsOn()) << "nobody is followed any more";
  const QPointF discoverTab(504, 1225);
  touch(discoverTab);
  EXPECT_EQ(follow("MirbKillText_1_0"), "told at 1_0");
  touch(discoverTab);
  EXPECT_TRUE(sees<FaXianPane>()) << "the friend's way led back to the game's tab";
  raise(seat().gameLobbyFooterPane, "OpenYouXiEvent");

  for (const char* fault : {"LoginInfo=closed", "LoginInfo=silent", "TeamTableInfo=silent"}) {
    raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
    // The faults break the way at different points: the sign-in at the other server is cut off or
    // unanswered, or its tables never come. All of them must end at the login with the goal
    // forgotten.
    ASSERT_TRUE(servers.faults.add(fault));
    seat().locationFollower.goWithFriend("MirbKillText_2_9");
    // Time moves with each round of waiting, since two of the faults end through patience alone.
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), isAtLogin(); }));
    EXPECT_TRUE(sees("Can't reach this player's server!")) << fault;
    servers.faults.clear();
    clock.advance(4000);
    signIn();
    EXPECT_TRUE(sees<GameServerInfoUI>()) << "it is not tried at every sign-in";
    EXPECT_TRUE(playsOn());
  }
}

TEST_F(Playing, FollowsNobodyLaterWhoCouldNotLeaveAtOnce) {
  reachLobby();
  touchTable("5");
  // A reference into the follower, so that later checks see its present goal and not a copy.
  const QString& goal = seat().locationFollower.locate();
  order("ClientTuiChu=silent");
  seat().locationFollower.goWithFriend("MirbKillText_1_7");
  rest();
  EXPECT_EQ(goal, "") << "no answer";

  order("ClientTuiChu=silent");
  seat().locationFollower.goWithFriend("MirbKillText_1_7");
  // The request to leave has reached the server and is unanswered, so the goal must still be
  // there. The refusal that follows has to clear it.
  ASSERT_TRUE(waitFor([&] { return hasStruck(); }));
  isOrdered = false;
  EXPECT_NE(goal, "");
  connection().send("UserMessage", {{"tableId", 5}, {"message", "Not now."}, {"deleteLoadFlg", 0}});
  ASSERT_TRUE(waitFor([&] { return sees("Not now."); }));
  EXPECT_EQ(goal, "") << "refused";
}

TEST_F(Playing, MeetsWhatDoesNotExistYetWithoutHarm) {
  reachLobby();
  // Raises an event that has no screen yet and checks that the message comes and also goes.
  const auto expectNothing = [&](Notifier& screen, const QString& event) {
    raise(screen, event);
    EXPECT_TRUE(sees("Coming soon.")) << qPrintable(event);
    clock.advance(10'000);
    EXPECT_FALSE(sees("Coming soon."));
  };
  for (const char* tab : {"OpenXiaoXiEvent", "OpenHaoYouEvent"})
    expectNothing(seat().gameLobbyFooterPane, tab);
  expectNothing(seat().gameLobbyPane, "PKBuyTicket");
  EXPECT_TRUE(sees<GameLobbyPane>());

  EXPECT_TRUE(isMarked(4)) << "unread mails light the discover tab";
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  EXPECT_TRUE(sees<FaXianPane>());
  EXPECT_FALSE(isMarked(4));
  expectNothing(seat().faXianPane, "ClickMailBtnEvent");
  EXPECT_TRUE(sees<FaXianPane>());
  EXPECT_FALSE(seat().myNewUserEntity.mailShineFlg);
  raise(seat().gameLobbyFooterPane, "OpenYouXiEvent");
  EXPECT_TRUE(sees<GameLobbyPane>());
}

TEST_F(Playing, HearsFromEachServerOnlyItsOwnNews) {
  reachLobby();
  // Unread mails are news that the common server has for him at once.
  ASSERT_TRUE(waitFor([&] { return seat().myNewUserEntity.mailShineFlg; }));
  // Put back by hand, so that it can turn true again through a new message alone.
  seat().myNewUserEntity.mailShineFlg = false;
  // Each message comes from the wrong server: a kick from the common one and mail from the game
  // server. Both must be ignored, and the same mail from the right server must count.
  connection(true).send("ServerGMKickMsg", {{"c0", 1}});
  connection().send("HaveNewMail", {{"count", 1}});
  settle();
  EXPECT_FALSE(isAtLogin());
  EXPECT_FALSE(seat().myNewUserEntity.mailShineFlg);
  connection(true).send("HaveNewMail", {{"count", 1}});
  settle();
  EXPECT_TRUE(seat().myNewUserEntity.mailShineFlg);
}

TEST_F(Playing, NewsOfModulesReachThePlayersRecord) {
  reachLobby();
  Notifier module;
  // The module stands for any that raises such news. From here on its events change the player's
  // record.
  seat().moduleNews.hear(module);
  UserEntity& player = seat().myUserEntity;
  const auto pet = [&player] {
    return CommonMethod::getUserFigureObjectByStr(player.getUserFigureStr())["Pet"];
  };

  // At level 0 the 30 days are a leftover, so the first 7 replace them. The next 5 are added to a
  // running membership, which makes 12.
  player.vipLevel = "0", player.vipDays = "30";
  module.raise(UpdateIvipInfoEvent({.vipDays = "7"}));
  EXPECT_EQ(player.vipDays, "7") << "what a former VIP has left is gone";
  module.raise(UpdateIvipInfoEvent({.vipDays = "5"}));
  EXPECT_EQ(player.vipDays, "12");

  module.raise(JinOrYinPiaoChangeEvent({.yinpiaoCount = "3", .jinpiaoCount = "4"}));
  // The gold tickets are not named this time and must keep their 4.
  module.raise(JinOrYinPiaoChangeEvent({.yinpiaoCount = "2"}));
  EXPECT_EQ(player.silverTicket + '/' + player.goldTicket, "2/4");

  // Taken before the pet changes, to compare with at the end.
  QString dressed = player.getUserFigureStr();
  module.raise(PetTakeFlagChangeEvent({.petInfo = "Pet_12_3"}));
  module.raise(ChangePetColorEvent({.color = 5}));
  EXPECT_EQ(pet(), (FigureItem{.number = "12", .color = 5}));
  // A pet without a number takes the present one away. The colour that follows has nothing to dye
  // and must not bring an entry back.
  module.raise(PetTakeFlagChangeEvent({.petInfo = "Pet_"}));
  module.raise(ChangePetColorEvent({.color = 6}));
  EXPECT_EQ(pet(), FigureItem());
  EXPECT_EQ(player.getUserFigureStr(), dressed.remove(QRegularExpression("Pet_[^,]*,")));

  module.raise(UpdateSignAlertEvent({.isWaiting = true}));
  module.raise(Event("ShowCanReceiveStatusEvent"));
  EXPECT_TRUE(player.signAlert && seat().myNewUserEntity.onlineAwardflg);
  module.raise(Event("GetOnlineAwardCompleteEvent"));
  EXPECT_FALSE(seat().myNewUserEntity.onlineAwardflg);

  // The sign alert is switched off and the record emptied first, so that the mark on the tab can
  // come from the waiting award alone.
  module.raise(UpdateSignAlertEvent({.isWaiting = false}));
  seat().myNewUserEntity = {};
  module.raise(Event("ShowCanReceiveStatusEvent"));
  EXPECT_TRUE(isMarked(4));
  seat().clickGameLobbyReturnBtn();
  EXPECT_FALSE(isMarked(4)) << "without a server there are no awards";
}

TEST_F(Playing, NothingOfOneAccountMeetsTheNext) {
  reachLobby();
  const QString friendsPlace = "MirbKillText_2_9";
  Visitor& game = connection();
  // Fills the records of the first account with values that are easy to tell apart. The sign-in of
  // the second must find none of them.
  game.send("InRoomSynId", {{"inRoomSynId", 7}});
  game.send("IticketsCount", {{"iSilverTicket", 3}, {"iGoldTicket", 4}});
  game.send("UserUsableTaskCount",
            {{"meiriCount", 1}, {"chengzhangCount", 2}, {"huodongCount", 3}, {"meizhouCount", 4}});
  settle();
  EXPECT_EQ(seat().myUserEntity.goldTicket, "4");
  // Set directly and not through goWithFriend(), so that a goal is pending when the connection
  // breaks.
  seat().locationFollower.locate() = friendsPlace;
  seat().gameLobbyPopPane.raise("ClickShengYinBtnEvent");
  const auto cutOff = [this] {
    connection().close();
    waitFor([&] { return isAtLogin(); });
    clock.advance(4000);
  };
  cutOff();

  signIn("victor", "moonlight2");
  EXPECT_EQ(seat().lastSignIn.locate, "");
  // The text "null" is what this field holds when no number has been given, so the 7 from before
  // is gone.
  EXPECT_EQ(seat().lastSignIn.gameSyncEntity.inRoomSynId, "null");
  EXPECT_EQ(seat().myUserEntity.goldTicket, "");
  EXPECT_EQ(seat().myNewUserEntity.meizhouCountInt, 0);
  EXPECT_FALSE(seat().myUserEntity.soundSet) << "the device is still in the same hands";
}

}  // namespace
