// Games with people: a whole one from the first seat to the results, and what players say to each other.
#include <QTemporaryDir>

#include "GameClient.h"
#include "WebClient.h"
#include "server/Achievements.h"
#include "server/Couples.h"
#include "server/Game.h"
#include "server/Gifts.h"
#include "server/Lobby.h"
#include "server/Results.h"
#include "server/Rows.h"
#include "server/Talk.h"
#include "terms/Terms.h"
#include "testing.h"

namespace {

constexpr int kTable = 1;

struct GameTest : testing::Test {
  GameTest() {
    // The world's clock runs far ahead of the real one, so whole games fit into a test. Tests that
    // must act while a game is in a certain state turn the speed down again, once they have got
    // there.
    servers.world.set("speed", "100");
    EXPECT_EQ(servers.start({}, 3), "");
  }

  GameTable& tableOf(int id) { return *servers.world.gameServers[0]->lobby()->table(id); }
  void fill(GameTable& table) {
    // Ends when sit() refuses, which is how a full table is recognised. The player hired for that
    // last attempt stays without a seat.
    while (table.sit(servers.world.hireBot())) {
    }
  }
  void sendHouseAway(GameTable& table) {
    for (int chair = 0; chair < GameTable::kSeats; ++chair) {
      // Only the house's players get up; people keep their chairs. Callers use it to empty a table
      // around somebody.
      if (table.seats[chair].player && table.seats[chair].player->isBot) table.standUp(chair);
    }
  }
  void pass(int milliseconds) {  // of the world
    // The end is worked out once, when the lambda is made, and not at each look at the clock. As
    // it is the world's time, 40'000 takes far less than forty real seconds at speed 100.
    waitFor([&, end = servers.world.clock.now() + milliseconds] { return servers.world.clock.now() >= end; });
  }
  // Alone at an empty table, so the player is its host. The house's players leave it to who has come.
  void sitDown(GameClient& client, const QString& userName, const QString& password) {
    // The order matters. The player enters first, for from then on the house's players hold back;
    // a game that still runs must end before they can be sent away; and only then is the table
    // empty for the request to sit down.
    client.enter(userName, password, kTable);
    client.await("UserJoinTable");
    GameTable& table = tableOf(kTable);
    while (table.game) waitFor([&] { return !table.game; });
    sendHouseAway(table);
    client.send("UserSitDownInChair", "<password></password>");
    // The assignment inside the condition is wanted: it leaves the chair in the fixture's member,
    // where the tests read it.
    waitFor([&] { return (chair = table.chairOf(servers.world.account(userName))) >= 0; });
  }

  Servers servers;
  // Where the last player sits who came by sitDown(), counted from 0. It is -1 before that, and
  // also when he got no chair.
  int chair = -1;
};

// Takes part in all that the game offers, as far as a player without a screen can.
struct Part {
  void take(GameClient& client, const WireMessage& message, int chair) {
    const QString pass = message["actionSynId"];
    if (message.type == "TeamShenFenAndChairId") role = message["shenFenType"].toInt();
    // A pass of "-1" says that this player has nothing to do at night. Otherwise he names every
    // chair in turn, and it is up to the server to refuse what his role does not allow. At his own
    // number he names chair 17 instead.
    if (message.type == "PlayerNightActionTimeAndSyncId" && pass != "-1") {
      EXPECT_EQ(message["shenFenTyp"].toInt(), role);
      for (int target = 0; target < 18; ++target) {
        client.send(RoleInfo::of(role).nightMessage,
                    QString("<choseChairId>%1</choseChairId><synId>%2</synId>")
                        .arg(target == chair ? 17 : target)
                        .arg(pass));
      }
    }
    // Only type "0" is answered, again with all chairs, dead and empty ones included. The pass of
    // this very message goes along with each vote.
    if (message.type == "VoteSynIdAndRemianRegretCount" && message["voteType"] == "0") {
      for (int target = 0; target < 18; ++target) {
        client.send("PlayerVoteAction",
                    QString("<choseChairId>%1</choseChairId><synId>%2</synId>").arg(target).arg(pass));
      }
    }
    // The entries look like chair_pass and are separated by commas. The comma put in front lets
    // the first entry be found like the others, and keeps chair 1 from matching 11. From
    // "11_a,1_b" chair 1 gets ",1_" as its mark, and the text behind it, up to the next comma, is
    // "b".
    const QString words = "," + message["lastWordPlayerInfo"], own = QString(",%1_").arg(chair);
    if (words.contains(own)) {
      client.send("PlayerSendLastWords", "<content>farewell</content><synId>" +
                                             words.section(own, 1).section(',', 0, 0) + "</synId>");
    }
  }
  int role = -1;
};

TEST_F(GameTest, PlaysFromTheFirstSeatToTheResults) {
  servers.world.set("role", "8");
  GameClient client(servers, "game1");
  sitDown(client, "oskar", "moonlight3");
  EXPECT_EQ(chair, 0);
  Part part;
  QStringList course, days;
  QSet<QString> marks;
  WireMessage result;
  ASSERT_TRUE(waitFor([&] {
    WireMessage message;
    // Reads all that has arrived before the condition is looked at again; a message with an empty
    // type means that there is no more for now.
    while (!(message = client.next()).type.isEmpty()) {
      // The table may still rest from its last game: then it says so, and the host asks again.
      const bool isFull = message.type == "RealInSeatPlayerCount" && message["count"].toInt() >= 8;
      if (isFull || message.type == "UserMessage") client.send("FangZhuStartGame", "");
      part.take(client, message, chair);
      // Messages without a mark are let through. Those with one must differ over the whole test,
      // also across several games.
      const QString mark = message["filterId"];
      EXPECT_FALSE(!mark.isEmpty() && marks.contains(mark)) << "two messages with one mark";
      marks.insert(mark);
      if (message.type == "GameStart") course.clear(), days.clear();  // others were still at theirs
      if (course.isEmpty() || course.last() != message.type) course.append(message.type);
      // A result counts only if JobMissionInfo came since the last GameStart. The end of a game
      // that others were still playing when he sat down is therefore passed over, and the wait
      // goes on.
      if (message.type == "GameOverResult" && course.contains("JobMissionInfo")) result = message;
      if (result.type.isEmpty() && (message.type == "StartNight" || message.type == "StartSpeakAndVote"))
        days += message["gameDayCount"];
    }
    return !result.type.isEmpty();
  }));
  EXPECT_LT(course.indexOf("GameStart"), course.indexOf("TeamShenFenAndChairId"));
  EXPECT_LT(course.indexOf("StartNight"), course.indexOf("StopNight"));
  EXPECT_LT(course.indexOf("StopNight"), course.indexOf("GameOverFlag"));
  EXPECT_TRUE(course.contains("MakePlayerDeadResult"));
  EXPECT_EQ(part.role, 8) << "a kidnapper, though this table has none";
  // Some games end in their first night.
  EXPECT_EQ(days.mid(0, 2), QStringList({"1", "2"}).mid(0, days.size())) << "a day begins with the morning";
  // The result lists the players by side. The three lists are joined, as the test does not care on
  // which one he ended up.
  const QString rows = result["policeGroupPlayerResult"] + ";" + result["pingminGroupPlayerResult"] + ";" +
                       result["killerGroupPlayerResult"];
  EXPECT_TRUE(rows.contains("_Oskar_"));
  const Account& oskar = *servers.world.account("oskar");
  EXPECT_NE(oskar.score, 0);
  EXPECT_EQ(std::ranges::count(titlesOf(servers.world, oskar), "First Game", &Title::text), 1);
}

TEST_F(GameTest, RareFatesAreAchievements) {
  Account& oskar = *servers.world.account("oskar");
  const auto has = [&](const char* title) {
    return std::ranges::count(titlesOf(servers.world, oskar), title, &Title::text) == 1;
  };
  GameTable& table = tableOf(kTable);
  // What a case leaves out stays as given here: nobody is killed, and the hunters win for reason
  // 1. "Unharmed" is this plain case, "Empty Village" the one that needs another winner and
  // another reason.
  const struct {
    const char* title;
    int death = 0, winner = Hunters, reason = 1;
  } kCases[] = {{"Unharmed"},
                {"In the Sights", BySniper},
                {"Bad Medicine", ByNeedle},
                {"Shared Fate", ByBombOnDoctor},
                {"Slippery Fingers", ByOwnBullet},
                {"Empty Village", 0, Werewolves, 3}};
  for (const auto& [title, death, winner, reason] : kCases) {
    if (table.game) table.endGame();
    sendHouseAway(table);
    ASSERT_TRUE(table.chairOf(&oskar) >= 0 || table.sit(oskar));
    fill(table);
    table.start();
    const int own = table.chairOf(&oskar);
    // His role is set after the start, to one on the side that is about to win. So he is among the
    // winners in all these cases, and the cases differ in how he died or how it ended.
    table.seats[own].role = winner == Hunters ? Doctor : Werewolf;
    // Asked before and after, so a title that an earlier case has already brought along is noticed
    // here.
    EXPECT_FALSE(has(title)) << title;
    // The killer is the neighbour, and the remainder brings the one after chair 17 back to chair
    // 0.
    if (death) table.game->fates.kill(own, DeathReason(death), (own + 1) % GameTable::kSeats);
    table.game->end(winner, reason);
    EXPECT_TRUE(has(title)) << title;
  }
  fill(table);
  table.start();
  table.game->fates.kill(table.chairOf(&oskar), BySniper);
  // This time the game is not ended by hand. It runs on by itself at the world's speed, and the
  // title has to turn up in its course.
  EXPECT_TRUE(waitFor([&] { return has("Why Me"); })) << "in the first night";
}

TEST_F(GameTest, NoGameBeginsBeforeANewcomerCouldSitDown) {
  for (const bool sits : {true, false}) {
    GameTable& table = tableOf(sits ? 1 : 3);
    if (table.game) table.endGame();
    sendHouseAway(table);
    // The table has just lost its game and rests. Without this wait the absence of a game further
    // down would prove nothing about the newcomer.
    pass(40'000);  // the rest after a game
    GameClient client(servers, "game1");
    client.enter("lena", "moonlight1", table.id);
    client.await("UserJoinTable");
    while (table.seated() < 12) table.sit(servers.world.hireBot());
    // Ten seconds are within the fifteen that she is given, though twelve are seated and could
    // begin. After that the game comes in both cases: with her if she has sat down, and without
    // her if she just stands there.
    pass(10'000);  // of fifteen seconds
    EXPECT_FALSE(table.game);
    if (sits) client.send("UserSitDownInChair", "<password></password>");
    EXPECT_TRUE(waitFor([&] { return bool(table.game); }));
    const int seat = table.chairOf(servers.world.account("lena"));
    EXPECT_EQ(seat >= 0 && table.seats[seat].plays, sits);
  }
}

TEST_F(GameTest, ARunningGameWakesWhenTheFirstWatcherComes) {
  GameTable& table = tableOf(kTable);
  if (table.game) table.endGame();
  fill(table);
  table.start();
  waitFor([&] { return table.game->phase() == Game::NightOver; });
  // Fast up to here to get through the night, then slower, so that the day is still going on when
  // the watcher arrives. With this few seconds saved for her, a vote must reach her before the
  // phase changes.
  servers.world.set("speed", "5");
  waitFor([&] { return table.game->phase() == Game::ByDay; });
  GameClient watcher(servers, "game1");
  watcher.enter("lena", "moonlight1", kTable);
  EXPECT_TRUE(watcher.await("OnePlayerVoteResult").isValid());
  EXPECT_EQ(table.game->phase(), Game::ByDay) << "they waited for the end of the day";
}

// Each case is a game of its own, in which one player does something to another one.
TEST_F(GameTest, MissionsAskForWhatTheirTextsSay) {
  using Act = std::function<void(Game&)>;
  const auto killBy = [](DeathReason reason) -> Act {
    // Captured by value, as the reason is a parameter that is gone by the time the act is carried
    // out. The same holds for the other makers of acts here.
    return [=](Game& game) { game.fates.kill(1, reason, 0); };
  };
  // In each night player 0 chooses player 1, and player 2 does the same unless told not to. The
  // nights follow each other without a day, and without waiting for any clock.
  const auto spendNights = [](int nights, bool hasHelper = true) -> Act {  // who chooses the same, if he can
    return [=](Game& game) {
      for (int night = 1; night <= nights; ++night) {
        game.night.open(night, 0);
        game.night.start(night, 0);
        game.night.choose(0, 1);
        if (hasHelper) game.night.choose(2, 1);
        game.night.end();
      }
    };
  };
  const Act oneNight = spendNights(1), twoNights = spendNights(2);
  const Act voteOut = [](Game& game) {
    // One vote is enough: nobody else casts one, so player 1 has the most.
    game.day.start(2, 0);
    game.day.choose(0, 1);
    game.day.end();
  };
  const auto endWith = [](int winner) -> Act {
    return [=](Game& game) { tellResults(game.villagers, winner, 1); };
  };
  const auto inTurn = [](const Act& first, const Act& second) -> Act {
    // Both acts are copied into the new one. They are mostly temporaries, which do not outlive the
    // line of the table that made them.
    return [=](Game& game) { first(game), second(game); };
  };
  const Act shootBoth = [](Game& game) { game.fates.kill(1, ByCowboy, 0), game.fates.kill(2, ByCowboy, 0); };
  const auto guard = [](int agent, int ward) -> Act {
    return [=](Game& game) { game.fates.guard(agent, ward); };
  };

  const struct {
    // The roles of chairs 0, 1 and 2; the rest are civilians. The act is done to them, and the
    // numbers are the missions that chair 0 has then fulfilled, in ascending order and joined by
    // commas.
    int role, other, helper;
    Act act;
    const char* missions;
  } kCases[] = {
      {Cowboy, Werewolf, Civilian, killBy(ByCowboy), "93,96"},
      {Cowboy, Civilian, Civilian, killBy(ByCowboy), ""},
      {Cowboy, Werewolf, Sniper, shootBoth, "93,94,96,97,101"},
      {Cowboy, Werewolf, Zombie, shootBoth, "93,96,99"},
      {Cowboy, Werewolf, Sniper,
       [](Game& game) {
         // The same two shots as in shootBoth, but with a new night opened in between. Mission 101
         // is missing from the result, so it asks for both in one night.
         game.fates.kill(1, ByCowboy, 0);
         game.night.open(2, 0);
         game.fates.kill(2, ByCowboy, 0);
       },
       "93,94,96,97"},
      {Sniper, Hunter, Civilian, killBy(BySniper), "57,60"},
      {Sniper, Zombie, Civilian, killBy(BySniper), "68"},
      {Sniper, Agent, Doctor, inTurn(guard(1, 2), killBy(BySniper)), "57,65"},
      {Sniper, Civilian, Doctor,
       inTurn([](Game& game) { game.villagers.praise(2, Feat::Save, 1); }, killBy(BySniper)), "57,66"},
      {Terrorist, Civilian, Civilian, killBy(ByBomb), "80"},
      {Terrorist, Civilian, Agent, oneNight, "80,89"},
      {Terrorist, Doctor, Civilian, killBy(ByBombOnDoctor), "84"},
      {Doctor, Terrorist, Civilian, oneNight, "52"},
      {Doctor, Werewolf, Civilian, killBy(ByNeedle), "50"},
      {Doctor, Civilian, Civilian, oneNight, ""},
      {Doctor, Civilian, Werewolf, oneNight, "43,46"},
      {Doctor, Civilian, Werewolf, twoNights, "43,44,46,53"},
      {Doctor, Civilian, Sniper, oneNight, "43"},
      {Agent, Doctor, Civilian, oneNight, ""},
      {Agent, Doctor, Werewolf, oneNight, "70,75"},
      {Agent, Werewolf, Civilian, inTurn(guard(0, 1), [](Game& game) { game.fates.kill(0, BySniper, 2); }),
       "76"},
      {Hunter, Werewolf, Civilian, twoNights, "28"},  // whom the hunters know they reveal no second time
      {Hunter, Werewolf, Civilian, inTurn(oneNight, voteOut), "28,33"},
      {Hunter, Zombie, Civilian, oneNight, "40"},
      {Hunter, Civilian, Civilian, oneNight, "36"},
      {Hunter, Civilian, Civilian, inTurn(oneNight, [](Game& game) { game.fates.kill(0, ByVote); }), ""},
      {Hunter, Zombie, Civilian, voteOut, "42"},  // all have begun like the first one
      {Civilian, Terrorist, Civilian, voteOut, "1,5"},
      {Civilian, Zombie, Civilian, voteOut, "10"},
      {Kidnapper, Doctor, Hunter, spendNights(1, false), "102,103,105"},
      {Kidnapper, Sniper, Hunter, spendNights(1, false), "105"},
      {RiotPolice, Werewolf, Civilian, oneNight, "120"},
      {RiotPolice, Doctor, Civilian, oneNight, ""},
      {Zombie, Civilian, Civilian, oneNight, "112"},
      {Zombie, Sniper, Civilian, killBy(ByBites), "116,117"},
      {Werewolf, Hunter, Civilian, killBy(ByWerewolves), "12,16"},
      {Werewolf, Sniper, Civilian, endWith(Werewolves), "22"},
      {Werewolf, Civilian, Civilian, endWith(Werewolves), ""},
      {NaughtyKid, Civilian, Civilian, endWith(Zombies), "159"},
      {NaughtyKid, Civilian, Civilian, endWith(Hunters), ""},
  };
  GameTable& table = tableOf(kTable);
  for (const auto& [role, other, helper, act, missions] : kCases) {
    if (table.game) table.endGame();
    fill(table);
    table.rules.type = "UserDefined";
    // Everybody is dealt the role of chair 0, and the roles are changed only after the start. It
    // matters to missions that look at how a game began, as the one with number 42 does.
    table.rules.ownRoles = joined(QList<int>(GameTable::kSeats, role));
    table.start();
    Game& game = *table.game;
    // From here on the game does not go on by itself, so nothing happens but the act of the case.
    game.steps.stop();
    for (Seat& seat : table.seats) seat.role = Civilian;
    table.seats[0].role = role;
    table.seats[1].role = other;
    table.seats[2].role = helper;
    act(game);
    EXPECT_EQ(joined(fulfilledMissions(game.villagers, 0, role).keys()), missions)
        << role << ", " << other << " and " << helper;
  }
}

TEST_F(GameTest, TheTerroristHearsOfEachChoiceAndTheLastOneCounts) {
  GameClient lena(servers, "game1");
  sitDown(lena, "lena", "moonlight1");
  GameTable& table = tableOf(kTable);
  table.rules.type = "UserDefined";
  table.rules.ownRoles = joined(QList<int>(GameTable::kSeats, Civilian));
  fill(table);
  table.start();
  Game& game = *table.game;
  game.steps.stop();
  // All were dealt civilians, so after this line she alone has something to do at night, and
  // whoever dies has died by her bomb.
  table.seats[chair].role = Terrorist;
  game.night.open(1, 0);
  game.night.start(1, 0);
  const int first = (chair + 1) % GameTable::kSeats, last = (chair + 2) % GameTable::kSeats;
  for (const int target : {first, last}) {
    game.night.choose(chair, target);
    const QString words = "Your bomb is for [%1].";
    // Chairs are counted from 0 inside and from 1 in what players read: a bomb for chair 1 is
    // announced as [2]. The first notice is awaited before the second choice, which shows that
    // each choice is told and not just the final one.
    EXPECT_TRUE(lena.await("FaGuanMessage", "message", words.arg(target + 1)).isValid());
  }
  game.night.end();
  EXPECT_TRUE(game.villagers.isAlive(first));
  EXPECT_FALSE(game.villagers.isAlive(last));
}

TEST_F(GameTest, AnAgentTakesHisWardAlongOnlyAtNight) {
  GameTable& table = tableOf(kTable);
  // The ward on chair 1 has to die with the agent on chair 0 when werewolves or a needle kill him,
  // and to live on when he is voted out or removed for idleness. Each reason gets a game of its
  // own, since the dead would be in the way of the next.
  for (const auto& [reason, isAlone] :
       {std::pair(ByWerewolves, false), {ByNeedle, false}, {ByVote, true}, {ByIdleness, true}}) {
    if (table.game) table.endGame();
    fill(table);
    table.start();
    table.seats[0].role = Agent;
    table.game->fates.guard(0, 1);
    table.game->fates.kill(0, reason);
    EXPECT_EQ(table.game->villagers.isAlive(1), isAlone) << reason;
  }
}

TEST_F(GameTest, TheVipTableHasWolvesEnough) {
  GameTable& table = tableOf(3);
  if (table.game) table.endGame();
  sendHouseAway(table);
  while (table.seated() < 11) table.sit(servers.world.hireBot());
  table.start();
  // A seat without a player has a role too, so the player is asked for first. Eleven are seated
  // here, and three of them must be wolves.
  const auto isWolf = [](const Seat& seat) { return seat.player && sideOf(seat.role) == Werewolves; };
  EXPECT_EQ(std::ranges::count_if(table.seats, isWolf), 3);
}

TEST_F(GameTest, AFirstGameLostIsNotTheLast) {
  Account& oskar = *servers.world.account("oskar");
  GameTable& table = tableOf(kTable);
  // A score below zero counts like zero, so -5 may sit where the limit is 0. At a limit of 300 the
  // score of 299 is turned away and 300 is let in: the limit itself is enough.
  for (const auto& [score, limit, maySit] : {std::tuple(-5, 0, true), {299, 300, false}, {300, 300, true}}) {
    oskar.score = score;
    GameClient client(servers, "game1");
    client.enter("oskar", "moonlight3", kTable);
    client.await("UserJoinTable");
    if (table.game) table.endGame();
    sendHouseAway(table);
    table.rules.lowScore = limit;
    client.send("UserSitDownInChair", "<password></password>");
    client.await("RealInSeatPlayerCount");
    EXPECT_EQ(table.chairOf(&oskar) >= 0, maySit) << score << " of " << limit;
  }
}

TEST_F(GameTest, KeepsTheSeatOfAPlayerWhoseConnectionBreaks) {
  GameClient watcher(servers, "game1");
  watcher.enter("victor", "moonlight2", kTable);
  // Held by a pointer so that reset() can break the connection in the middle of the game, without
  // the player having said that he leaves.
  auto client = std::make_unique<GameClient>(servers, "game1");
  sitDown(*client, "lena", "moonlight1");
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(kTable);
  servers.world.set("speed", "1");  // this game takes its time
  while (table.seated() < 8) table.sit(servers.world.hireBot());
  if (!table.game) table.start();
  client.reset();
  EXPECT_EQ(watcher.await("PlayerForcedLeave")["chairId"].toInt(), chair);
  GameClient back(servers, "game1");
  back.enter("lena", "moonlight1", kTable);
  back.await("UserJoinTable");
  // Only after asking for the whole table is he announced as back in his chair. The answer has one
  // part for each chair, separated by colons, and his uid comes first in his part.
  back.send("UserGetTableAllInfo", "");
  EXPECT_EQ(watcher.await("PlayerComeBackInChair")["chairId"].toInt(), chair);
  const QString seat = back.await("TableAllSeatInfo")["allSitUserInfo"].split(':')[chair];
  EXPECT_EQ(seat.section(';', 0, 0).toInt(), back.uid);
  // Commas are put around the list and the chair alike, so that chair 1 is not found in 11.
  EXPECT_TRUE(
      ("," + back.await("TeamShenFenAndChairId")["teamChairId"] + ",").contains(QString(",%1,").arg(chair)));

  // The sides talk among themselves: what the watcher says does not reach a living player.
  watcher.send("ClientTeamChatMessage", "<chat>he is the one</chat>");
  // The watcher gets her own words back, so they were sent out. The loudspeaker that follows is
  // the fence: had the living player been given them, he would have read them before it.
  EXPECT_EQ(watcher.await("TeamChatMessage")["chat"], "he is the one");
  back.send("CLaBa", "<chat>that is all</chat>");
  WireMessage message;
  waitFor([&] {
    message = back.next();
    EXPECT_NE(message.type, "TeamChatMessage");
    return message.type == "SLaBa";
  });

  Account& lena = *servers.world.account("lena");
  const int points = lena.score;
  // Unlike the broken connection, leaving of one's own accord during the game costs 5 points. The
  // chair stays his in both cases.
  table.leave(*servers.world.connections(lena.uid)[0]);
  EXPECT_EQ(table.chairOf(&lena), chair);
  EXPECT_EQ(lena.score, points - 5) << "this time he wanted to go";
}

TEST_F(GameTest, TheDeadKeepTheirChairsUnlessTheyLeaveByThemselves) {
  GameTable& table = tableOf(kTable);
  Account& oskar = *servers.world.account("oskar");
  for (const bool leaves : {false, true}) {
    auto client = std::make_unique<GameClient>(servers, "game1");
    sitDown(*client, "oskar", "moonlight3");
    // A request with an outdated pass has no effect, and he goes on to play from his chair. The
    // real one, taken from the connection below, does let him go.
    client->send("ClientTuiChu", "<outRoomSynId>old</outRoomSynId>");
    servers.world.set("speed", "1");
    while (table.seated() < 8) table.sit(servers.world.hireBot());
    if (!table.game) table.start();
    table.game->fates.kill(chair, ByVote);
    oskar.score = 1000;
    if (leaves) {
      // The pass is read from the server's side of the connection just before it is used. A dead
      // player who leaves with it gives up his chair at once and pays 5 points: 1000 become 995.
      const QString pass = servers.world.connections(oskar.uid)[0]->leaveId;
      client->send("ClientTuiChu", "<outRoomSynId>" + pass + "</outRoomSynId>");
      client->await("UserLeaveTable");
      EXPECT_EQ(table.chairOf(&oskar), -1);
      EXPECT_EQ(oskar.score, 995);
      break;
    }
    client.reset();
    // The server learns of the broken connection a little later, so the seat is watched until it
    // is marked.
    ASSERT_TRUE(waitFor([&] { return table.seats[chair].isAway; }));
    GameClient watcher(servers, "game1");
    watcher.enter("victor", "moonlight2", kTable);
    watcher.send("UserGetTableAllInfo", "");
    const QStringList seat = watcher.await("TableAllSeatInfo")["allSitUserInfo"].split(':')[chair].split(';');
    EXPECT_EQ(seat.mid(11, 2), QStringList({"1", "13"}));
    EXPECT_EQ(seat.mid(14), QStringList({"0", "0"})) << "his body lies there";
    table.game->end(Hunters, 1);
    const WireMessage result = watcher.await("GameOverResult");
    QStringList rows;
    // Gathers the rows out of all fields, so the test need not know on which side he was. There
    // must be exactly one that begins with his chair and bears his name.
    for (const auto& [name, text] : result.fields) rows += text.split(';');
    EXPECT_EQ(rows.filter(QRegularExpression(QString("^%1_1_\\d+_\\d+__Oskar_1_").arg(chair))).size(), 1);
    // He was dead and away, yet the result changes his score like that of the others. Only with
    // the end of the game is his chair free.
    EXPECT_NE(oskar.score, 1000);
    EXPECT_EQ(table.chairOf(&oskar), -1);
    servers.world.set("speed", "100");
  }
}

TEST_F(GameTest, TheDeadLieStill) {
  GameClient client(servers, "game1");
  sitDown(client, "lena", "moonlight1");
  servers.world.set("speed", "1");
  GameTable& table = tableOf(kTable);
  while (table.seated() < 8) table.sit(servers.world.hireBot());
  if (!table.game) table.start();
  // Sends an expression and then a loudspeaker, and tells whether the expression was shown before
  // the loudspeaker came. Each call reads up to its own loudspeaker, so the same words can serve
  // twice. The call while she lives shows that the method can see an expression at all.
  const auto express = [&] {
    client.send("PlayerUseExpression", "<expressionId>1</expressionId>");
    client.send("CLaBa", "<chat>that is all</chat>");
    bool isSeen = false;
    waitFor([&] {
      const WireMessage message = client.next();
      isSeen |= message.type == "PlayerUseExpression" && message["chairId"].toInt() == chair;
      return message["c2"] == "that is all";
    });
    return isSeen;
  };
  EXPECT_TRUE(express());
  table.game->fates.kill(chair, ByVote);
  EXPECT_FALSE(express());
}

TEST_F(GameTest, LastWordsComeInTimeOrNotAtAll) {
  GameClient client(servers, "game1"), watcher(servers, "game1");
  sitDown(client, "lena", "moonlight1");
  watcher.enter("victor", "moonlight2", kTable);
  watcher.await("UserJoinTable");
  GameTable& table = tableOf(kTable);
  fill(table);
  if (!table.game) table.start();
  Game& game = *table.game;
  client.await("GameStart");
  const int other = (chair + 1) % GameTable::kSeats;
  // Marked by hand as away, he gets no pass for last words when he dies. The one who is killed
  // next is there, and gets one.
  table.seats[other].isAway = true;
  game.fates.kill(other, ByVote);
  EXPECT_EQ(client.await("MakePlayerDeadResult")["lastWordPlayerInfo"], "") << "he is away";
  game.fates.kill(chair, ByVote);
  const QString pass = client.await("MakePlayerDeadResult")["lastWordPlayerInfo"].section('_', 1);
  ASSERT_TRUE(waitFor([&] { return game.phase() == Game::NightOver; }));
  // The time for last words is not shortened by the speed of 100, as people need it to type. The
  // test does not wait for it: hurry() ends it, and the words sent during the day come too late
  // despite their valid pass.
  EXPECT_GT(game.steps.remaining(), 29'000) << "though this world is fast";
  game.steps.hurry();
  ASSERT_TRUE(waitFor([&] { return game.phase() == Game::ByDay; }));
  client.send("PlayerSendLastWords", "<content>I know it now</content><synId>" + pass + "</synId>");
  client.send("CLaBa", "<chat>that is all</chat>");
  QStringList words;
  waitFor([&] {
    const WireMessage message = watcher.next();
    if (message.type == "PlayerLastWords" && message["chairId"].toInt() == chair) words += message["content"];
    return message["c2"] == "that is all";
  });
  // A list with one empty text, which is not an empty list: the others hear once that he had
  // nothing to say, and his late words do not follow.
  EXPECT_EQ(words, QStringList(""));
}

TEST(House, DisturbsNobodyWhoPlaysAndAsksNobodyTwice) {
  Servers servers;
  ASSERT_EQ(servers.start({}, 3), "");
  Account& warden = *servers.world.account("warden");
  warden.vipLevel = 1;
  GameClient client(servers, "game1");
  client.enter("warden", "moonlight4", kTable);
  client.await("UserJoinTable");
  const Lobby& lobby = *servers.world.gameServers[0]->lobby();
  GameTable& table = *lobby.table(kTable);
  for (GameTable* const each : lobby.tables()) {  // VIPs of the house sit at every table
    if (each->game) each->endGame();
    for (int chair = 0; chair < GameTable::kSeats; ++chair)
      if (each->seats[chair].player) each->standUp(chair);
    // Ten at each table, all of them VIPs, so that wherever the house looks for somebody to invite
    // or to propose, it finds one.
    while (each->seated() < 10) {
      Player& guest = servers.world.hireBot();
      guest.vipLevel = 1;
      each->sit(guest);
    }
  }
  table.sit(warden);

  // What the house wants of the player in one round of its news, which has one announcement.
  WebClient control(servers);
  // Brings the house's news to the start of a round. The announcement is then taken out of the
  // way, so that the next one read marks the end of the first real round.
  for (int news = 0; news < 2; ++news) control.get("control", "/control/broadcast");
  client.await("AnnouncementChat");
  // Seven broadcasts make up a round, and its one announcement ends the reading. What the house
  // asked of the player is put down in the order of arrival; an empty text means that he was left
  // alone.
  const auto hear = [&] {
    for (int news = 0; news < 7; ++news) control.get("control", "/control/broadcast");
    QStringList wanted;
    waitFor([&] {
      const WireMessage message = client.next();
      if (message.type == "PlayerMakeProposal") wanted += "marry";
      if (message.type == "VipYaoQingToVipUser") wanted += "join " + message["tableId"];
      return message.type == "AnnouncementChat";
    });
    return wanted.join(", ");
  };
  if (!table.game) table.start();
  table.game->fates.kill(table.chairOf(&warden), ByWerewolves);
  // Dead and without last words he has nothing left to do in the game. Even so the house must wait
  // until the game is over.
  table.game->fates.withdrawWords(table.chairOf(&warden));
  EXPECT_EQ(hear(), "") << "the others still play";
  table.endGame();
  GameClient other(servers, "game1");
  other.enter("oskar", "moonlight3", kTable);
  other.await("UserJoinTable");
  // He stands at table 1, so the invitations go to table 2, then to table 3 in the next round, and
  // then there is none left. The proposal comes once as well.
  EXPECT_EQ(hear(), "join 2, marry");
  EXPECT_NE(suitorOf(servers.world, other.uid), 0)
      << "by letter: who has just asked the warden asks nobody else";
  EXPECT_EQ(hear(), "join 3");
  EXPECT_EQ(hear(), "");
}

TEST_F(GameTest, ATableHearsAnyMessageThatIsOrderedAndItIsWrittenDown) {
  const QTemporaryDir folder;
  GameClient client(servers, "game1");
  sitDown(client, "lena", "moonlight1");
  WebClient control(servers);
  control.get("control", "/control/record?lena=" + folder.filePath("game.txt"));
  // The number before "=" is the table, and the other parameter becomes a field of the message.
  // Decoded, it reads "<b>", a new line and "1 & 2": signs that would break a message if they were
  // passed on as they are.
  control.get("control", "/control/say?1=QiangZhiGameOver&why=%3Cb%3E%0A1%20%26%202");
  const WireMessage message = client.await("QiangZhiGameOver");
  EXPECT_EQ(message["why"], "<b>\n1 & 2");
  EXPECT_FALSE(message["filterId"].isEmpty());
  control.get("control", "/control/record?lena=");
  control.get("control", "/control/say?1=GameOverFlag");
  // Awaited before the file is read, so that the message has certainly been sent. It came after
  // the recording had ended and must not be in the file.
  EXPECT_TRUE(client.await("GameOverFlag").isValid());
  QFile file(folder.filePath("game.txt"));
  EXPECT_TRUE(file.open(QFile::ReadOnly));
  const QList<QByteArray> lines = file.readAll().split('\n');
  // Each line is read as a message and compared by its type. That works only if the new line
  // inside the field did not split the message, which the comparison of the texts then confirms.
  const auto written = std::ranges::find(lines, message.type,
                                         [](const QByteArray& line) { return WireMessage::read(line).type; });
  ASSERT_NE(written, lines.end());
  EXPECT_EQ(WireMessage::read(*written)["why"], message["why"]);
  EXPECT_FALSE(lines.join().contains("GameOverFlag"));
  control.get("control", "/control/say?99=GameOverFlag");
  EXPECT_EQ(control.status, 400);
}

TEST_F(GameTest, TheHostSetsTheRulesAndPutsPlayersOut) {
  GameClient host(servers, "game1"), guest(servers, "game1");
  sitDown(host, "lena", "moonlight1");
  host.send("FangZhuSetRoomInfo",
            "<password>cat</password><choseBG>99</choseBG><tableType>3.0</tableType><lowScore>-5</lowScore>"
            "<passwordFlag>1</passwordFlag><maxPlayerCount>4000</maxPlayerCount>");
  WireMessage rules = host.await("RoomInfo");
  while (rules.isValid() && rules["passWord"] != "cat") rules = host.await("RoomInfo");
  // What goes beyond the limits is brought back to them: background 99 becomes 11, the lowest
  // score -5 becomes 0, and 4000 players become 18.
  EXPECT_EQ(rules["bgId"], "11");
  EXPECT_EQ(rules["lowScore"], "0");
  EXPECT_EQ(rules["maxGamePlayerCount"], "18");

  guest.enter("oskar", "moonlight3", kTable);
  guest.await("UserJoinTable");
  // The guest tries to put the host out. It has no effect, for it is still the host who puts him
  // out at the end.
  guest.send("FangZhuKickUser", QString("<kickChairId>%1</kickChairId>").arg(chair));  // is no host
  guest.send("UserSitDownInChair", "<password>cat</password>");
  WireMessage seat = host.await("OneSitUserInfo");
  while (seat.isValid() && !seat["oneSitUserInfo"].contains(";Oskar;")) seat = host.await("OneSitUserInfo");
  host.send("FangZhuKickUser", "<kickChairId>" + seat["chairId"] + "</kickChairId>");
  EXPECT_EQ(guest.await("UserLeaveTable")["userId"].toInt(), guest.uid);
}

TEST_F(GameTest, StandsNonsenseFromAPlayer) {
  const char* const types[] = {"UserSelectGameTable",
                               "UserGetTableAllInfo",
                               "UserSitDownInChair",
                               "FangZhuStartGame",
                               "FangZhuSetRoomInfo",
                               "FangZhuKickUser",
                               "KickVipReturn",
                               "VipYaoQingGame",
                               "KillerNightAction",
                               "PyromaniaNightAction",
                               "PlayerVoteAction",
                               "PlayerRegretAction",
                               "PlayerSendLastWords",
                               "PlayerUseProp",
                               "PlayerUseExpression",
                               "UserBuyProp",
                               "PlayerProposalReturn",
                               "CLaBa",
                               "VipCreateTable",
                               "ClientTeamChatMessage",
                               "GetChairStatusData",
                               "ClientWoDeXingXiang",
                               "UserLogin",
                               "ClientTuiChu",
                               "PlayerChangeFangZhuVote"};
  const char* const fields[] = {
      "tableId",  "choseChairId",       "kickChairId",    "targetChairId", "propid",   "password",
      "username", "lowScore",           "choseBG",        "tableType",     "voteFlag", "fromUserId",
      "chat",     "userDefinedShenFen", "maxPlayerCount", "kickUserId",    "synId",    "expressionId"};
  const char* const values[] = {"",
                                "-1",
                                "17",
                                "18",
                                "0",
                                "1",
                                "99999999999999999999",
                                "oskar",
                                "moonlight3",
                                "UserDefined",
                                ";:_,",
                                "&lt;/root&gt;",
                                "&#1;",
                                "1,2,-7,99,x"};
  // The list is taken by reference, so an array keeps its size here and std::size can tell it.
  const auto pick = [](const auto& list) { return list[rand() % std::size(list)]; };
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(kTable);
  for (int round = 0; round < 30; ++round) {
    // One plays, the other one watches.
    GameClient client(servers, "game1");
    if (round % 2) {
      client.enter("victor", "moonlight2", kTable);
    } else {
      client.enter("oskar", "moonlight3", kTable);
      if (!table.game) table.sit(*servers.world.account("oskar"));
    }
    // The second condition is needed to get out of the loop if the table takes no more players
    // before eight are seated.
    while (table.seated() < 8 && table.sit(servers.world.hireBot())) {
    }
    if (!table.game) table.start();
    for (int message = 0; message < 100; ++message) {
      QString text;
      // Each message carries all the fields, whether its type knows them or not, with values
      // picked anew. A round sends a hundred of these.
      for (const char* const field : fields) text += QString("<%1>%2</%1>").arg(field, pick(values));
      client.send(pick(types), text);
    }
    // Below the level of messages: tags that do not match, bytes that are no UTF-8, an empty line
    // and a document with an entity of its own.
    client.socket().write("<a><b></a>\n\xff\xfe\n\n<!DOCTYPE x [<!ENTITY y 'z'>]><x>&y;</x>\n");
    // No particular answer is expected. It is enough that a loudspeaker came, that the server hung
    // up, or that everything is written.
    waitFor([&] {
      return client.next().type == "SLaBa" || client.isClosed() || !client.socket().bytesToWrite();
    });
  }
  // The real test: after all the rounds somebody else can still sign in.
  GameClient sane(servers, "game1");
  sane.signIn("lena", "moonlight1");
  EXPECT_TRUE(sane.await("LoginInfo").isValid());
}

TEST_F(GameTest, TextsReachOthersOnlyEscaped) {
  GameClient lena(servers, "game1"), victor(servers, "game1");
  sitDown(lena, "lena", "moonlight1");  // no game begins without her, so she may talk
  victor.enter("victor", "moonlight2", kTable);
  victor.await("UserJoinTable");
  const QString evil =
      "</chat></root></PublicChatMessage></over><GMMsg><root><c0>boo</c0></root></GMMsg></over>";
  // Escaped once for the way to the server, which thus gets the raw text with its closing tags.
  // Victor must read the same text as one chat; had it been passed on raw, his message would have
  // ended at the first of those tags.
  lena.send("ClientPublicChatMessage", "<chat>" + evil.toHtmlEscaped() + "</chat>");
  EXPECT_EQ(victor.await("PublicChatMessage", "nickname", "Lena")["chat"], evil);
}

TEST_F(GameTest, LoudspeakersAndPresentsCostMoney) {
  GameClient lena(servers, "game1");
  sitDown(lena, "lena", "moonlight1");
  servers.world.set("speed", "1");  // so that nobody else's present pays her meanwhile
  lena.send("CLaBa", "<chat>hello</chat>");
  EXPECT_EQ(lena.await("PlayerRemainMoney")["money"], QString::number(320 - terms::XIAOLABA_COST_MONEY));
  EXPECT_TRUE(lena.await("SLaBa", "c2", "hello").isValid());
  const QString rose =
      "<username>lena</username><password>%1</password><propid>18</propid><targetChairId>0</targetChairId>";
  // The present with the wrong password comes first and must be passed over; the one with the
  // right password is then carried out.
  lena.send("PlayerUseProp", rose.arg("wrong"));
  lena.send("PlayerUseProp", rose.arg("moonlight1"));
  EXPECT_EQ(lena.await("PlayerUseProp", "useChairId", "0")["receiveChairId"], "0");
  EXPECT_EQ(lena.await("PlayerRemainPropAndMoney")["propInfo"], "4_2_0");
  // Only the chair is written as ">0<" in this text, so only the chair becomes 99, which does not
  // exist. That the expression sent next is still shown proves that the server has got over it.
  lena.send("PlayerUseProp", rose.arg("moonlight1").replace(">0<", ">99<"));
  lena.send("PlayerUseExpression", "<expressionId>25</expressionId>");
  EXPECT_TRUE(lena.await("PlayerUseExpression", "chairId", "0").isValid());
}

TEST_F(GameTest, TheStockHasOnlyWhatIsLeft) {
  GameClient lena(servers, "game1");
  sitDown(lena, "lena", "moonlight1");
  lena.send("GetAllUserPropInfo", "");
  EXPECT_EQ(lena.await("AllUserPropInfo")["allUserPropInfo"], "1_2_2,1_3_1,2_2_1,4_3_150");
  lena.send("PlayerUseProp",
            "<username>lena</username><password>moonlight1</password><propid>11</propid><targetChairId>0"
            "</targetChairId>");
  // The last number of an entry is what is left. The present takes "2_2" from 1 to 0; the answer
  // still names it with 0, but the whole stock asked for below leaves it out.
  EXPECT_EQ(lena.await("PlayerRemainPropAndMoney")["propInfo"], "2_2_0");
  lena.send("GetAllUserPropInfo", "");
  EXPECT_EQ(lena.await("AllUserPropInfo")["allUserPropInfo"], "1_2_2,1_3_1,4_3_150");
}

// Whether the table's game is there now.
static bool hurriesTo(Game::Phase phase, GameTable& table) {
  // Made to be called again and again by waitFor(): each call starts a game if there is none, or
  // cuts the present phase short if it is not the wanted one. Once the phase is reached, it is
  // left alone.
  if (!table.game) table.start();  // some end in their first night
  if (table.game->phase() != phase) table.game->steps.hurry();
  return table.game->phase() == phase;
}

TEST_F(GameTest, TheLivingTalkUntilTheNight) {
  GameClient lena(servers, "game1");
  sitDown(lena, "lena", "moonlight1");
  GameTable& table = tableOf(kTable);
  fill(table);
  ASSERT_TRUE(waitFor([&] { return hurriesTo(Game::DayOver, table); }));
  // Slowed down at once, so that the evening does not turn into night before she has spoken.
  servers.world.set("speed", "0.01");
  table.seats[chair].isDead = false;  // whomever the village has chosen
  lena.send("ClientPublicChatMessage", "<chat>I told you so</chat>");
  EXPECT_EQ(lena.await("PublicChatMessage", "nickname", "Lena")["chat"], "I told you so");
}

TEST_F(GameTest, NobodyTakesHisVoteBackOnceTheVillageHasDisagreed) {
  GameClient lena(servers, "game1");
  sitDown(lena, "lena", "moonlight1");
  GameTable& table = tableOf(kTable);
  fill(table);
  ASSERT_TRUE(waitFor([&] { return hurriesTo(Game::ByDay, table) && !table.seats[chair].isDead; }));
  const QList<int> living = table.game->villagers.living();
  // The comparison serves as an index: the second one living if the first is the player herself,
  // else the first. With 0, 3 and 5 living, chair 0 gets 3, and chair 5 gets 0.
  const int other = living[living[0] == chair];
  Day& day = table.game->day;
  // Begins the day anew with no votes. The two that follow stand one against one, so the village
  // has not agreed, and the next vote must come as type "1" with no vote to take back.
  day.start(2, 60'000);  // some may have voted already
  day.choose(chair, other);
  day.choose(other, chair);
  day.end();
  EXPECT_EQ(lena.await("VoteSynIdAndRemianRegretCount", "remianRegretCount", "0")["voteType"], "1");
}

TEST_F(GameTest, AMatchIsForEighteenWhoHaveNoFaces) {
  GameClient victor(servers, "game1");
  victor.signIn("victor", "moonlight2");
  victor.send("EnterCompetitionTable", "<buyTicketsFlg>0</buyTicketsFlg>");
  const GameTable& match = tableOf(victor.await("UserJoinTable")["tableId"].toInt());
  const qint64 end = servers.world.clock.now() + 200'000;
  int players = 0;
  QSet<QString> heard;
  waitFor([&] {
    // The players are counted at the moment the game starts, for the table empties later. All
    // types of messages are collected until the 200 seconds of the world are over.
    for (WireMessage message; !(message = victor.next()).type.isEmpty(); heard += message.type)
      if (message.type == "GameStart") players = match.seated();
    return servers.world.clock.now() >= end;
  });
  EXPECT_EQ(players, GameTable::kSeats);
  // The chat shows that the players were not simply silent, which gives the absence of presents
  // and expressions on the next line its meaning.
  EXPECT_TRUE(heard.contains("PublicChatMessage"));
  EXPECT_FALSE(heard.contains("PlayerUseProp") || heard.contains("PlayerUseExpression"));
}

TEST_F(GameTest, TheHousesHuntersUnmaskNobodyTwice) {
  servers.world.set("role", QString::number(Hunter));
  GameClient client(servers, "game1");
  sitDown(client, "lena", "moonlight1");
  fill(tableOf(kTable));
  tableOf(kTable).start();
  Villagers& villagers = tableOf(kTable).game->villagers;
  QList<int> suspects = villagers.living();
  suspects.removeIf([&](int suspect) { return villagers.roleOf(suspect) == Hunter; });
  const int last = suspects.takeLast();
  // All but one of those who are no hunters are revealed, so the hunters have a single chair left
  // to choose. As Lena was given the role of a hunter, she hears whom they chose.
  for (const int suspect : suspects) villagers.reveal(suspect);
  EXPECT_EQ(client.await("PlayerPoliceTicketOver")["choseChairId"].toInt(), last);
}

TEST_F(GameTest, TheHousesPlayersAreGoodCompany) {
  GameClient victor(servers, "game1");  // a VIP who only watches, and so hears the ghosts too
  victor.enter("victor", "moonlight2", kTable);
  victor.await("UserJoinTable");
  for (int i = 0; i < 6; ++i) {  // others follow
    Player& bot = servers.world.hireBot();
    bot.vipLevel = 1;
    servers.world.gameServers[0]->lobby()->table(kTable)->sit(bot);
  }
  QSet<QString> missing{"PublicChatMessage",   "TeamChatMessage", "VipChat", "SLaBa",
                        "PlayerUseExpression", "PlayerUseProp"};
  EXPECT_TRUE(waitFor([&] {
    // Each type is struck off when it is first heard. If the wait fails, what remains in the set
    // is printed, and so tells what the house did not do.
    for (WireMessage message; !(message = victor.next()).type.isEmpty();) missing.remove(message.type);
    return missing.isEmpty();
  })) << QStringList(missing.values()).join(' ').toStdString();
}

// Two hunters, two werewolves and civilians vote, again and again.
TEST_F(GameTest, AnybodyMayAccuseButHuntersOnlyWhomTheyKnow) {
  GameTable& table = tableOf(kTable);
  if (table.game) table.endGame();
  fill(table);
  table.start();
  Game& game = *table.game;
  game.steps.stop();
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    table.seats[chair].role = chair < 2 ? Hunter : chair < 4 ? Werewolf : Civilian;
  // Choices made apart from those of the running game, but on its villagers, night and day. As the
  // steps are stopped, a day happens only when the test starts one.
  HouseChoices house(game.villagers, game.night, game.day);
  const auto accusers = [&](int days) {
    QMap<int, int> found;  // how often which role
    for (int day = 0; day < days; ++day) {
      // What was said the day before is removed, so that only the accusations of this day are
      // looked at. begin() and finish() let all the living choose without a wait.
      table.toSay.clear();
      game.day.start(2, 0);
      house.begin(game.villagers.living());
      house.finish();
      QSet<int> accused;
      for (const auto& [accuser, topic] : table.toSay) {
        const int role = table.seats[accuser].role;
        // A role gets an entry only when it accuses somebody. Hunters are therefore missing from
        // the keys as long as they keep silent.
        ++found[role];
        EXPECT_TRUE(role != Hunter || table.seats[topic.other].role == Werewolf);
        EXPECT_FALSE(accused.contains(topic.other)) << "all hunters give themselves away";
        accused += topic.other;
      }
    }
    return found;
  };
  EXPECT_EQ(accusers(100).keys(), (QList<int>{Civilian, Werewolf})) << "no hunter knows anybody";
  // Chair 4 is a civilian, so knowing him gives the hunters nobody to accuse. Chair 3, revealed
  // further down, is a werewolf, and from then on they speak up on more than 50 of 100 days.
  game.villagers.reveal(4);
  EXPECT_EQ(accusers(100).keys(), (QList<int>{Civilian, Werewolf})) << "they know an innocent one";
  game.villagers.reveal(3);
  EXPECT_GT(accusers(100)[Hunter], 50) << "unless somebody has guessed it before them";
}

TEST_F(GameTest, WhoIsAccusedAnswers) {
  GameTable& table = tableOf(kTable);
  if (table.game) table.endGame();
  fill(table);
  table.start();
  ASSERT_TRUE(waitFor([&] { return table.game->phase() == Game::ByDay; }));
  table.game->steps.stop();
  for (Seat& seat : table.seats) {
    seat.role = Civilian;
    seat.isDead = false;
  }
  // Chair 1 accuses chair 0, and chair 2 accuses chair 3. The answer of chair 0 must push in
  // between the two, although the second accusation was waiting already.
  table.toSay = {{1, {"accuse", 0}}, {2, {"accuse", 3}}};
  GameClient victor(servers, "game1");  // nobody talks before he comes
  victor.enter("victor", "moonlight2", kTable);
  const WireMessage accusation = victor.await("PublicChatMessage");
  EXPECT_EQ(accusation["chairId"], "1");
  // Chair 0 is called [1] in what people say.
  EXPECT_TRUE(accusation["chat"].contains("[1]"));
  EXPECT_EQ(victor.await("PublicChatMessage")["chairId"], "0") << "before the next accusation";
}

TEST_F(GameTest, PeopleTalkAboutWhatHasHappened) {
  GameTable& table = tableOf(kTable);
  if (table.game) table.endGame();
  fill(table);
  table.start();
  Fates& fates = table.game->fates;
  const struct {
    int role;
    DeathReason reason;
    bool isSaved;
    const char* news;
  } kCases[] = {{Civilian, ByWerewolves, false, "death"},
                {Sniper, ByWerewolves, false, "riddance"},
                {Hunter, ByVote, false, "innocent"},
                {Werewolf, ByVote, false, "caught"},
                {Doctor, ByWerewolves, true, "saved"}};
  for (int chair = 0; const auto& [role, reason, isSaved, news] : kCases) {
    // Each case has a chair of its own, so earlier deaths do not disturb later ones. The newest
    // piece of news must name that chair.
    table.seats[chair].role = role;
    fates.kill(chair, reason, -1, isSaved);
    EXPECT_EQ(fates.news.last(), (Topic{news, chair}));
    ++chair;
  }
  fates.revive(0);
  EXPECT_EQ(fates.news.last(), (Topic{"saved", 0}));
  // Five deaths gave five pieces of news. Reviving chair 0 adds one and takes back the one about
  // its death, so there are still five.
  EXPECT_EQ(fates.news.size(), 5) << "nobody mourns for him any more";
}

// All began as doctors; half of them still are. One was voted out, and one eaten.
TEST_F(GameTest, AfterwardsPeopleTellWhatIsTrue) {
  GameClient victor(servers, "game1");  // else they save their breath
  victor.enter("victor", "moonlight2", kTable);
  victor.await("UserJoinTable");
  GameTable& table = tableOf(kTable);
  // Chairs 0 to 8 stay doctors and 9 to 17 become zombies. The two who die are both doctors, and
  // so the survivors told of must not include them.
  const int condemned = 1, eaten = 2, firstZombie = 9;
  QMap<QString, QSet<int>> told;
  for (int round = 0; round < 50; ++round) {
    if (table.game) table.endGame();
    fill(table);
    table.rules.type = "UserDefined";
    table.rules.ownRoles = joined(QList<int>(GameTable::kSeats, Doctor));
    table.start();
    for (int chair = firstZombie; chair < GameTable::kSeats; ++chair) table.seats[chair].role = Zombie;
    table.game->fates.kill(condemned, ByVote);
    table.game->fates.kill(eaten, ByWerewolves);
    table.game->end(Werewolves, 2);
    QStringList situations;
    for (const auto& [speaker, topic] : table.toSay) {
      if (topic.situation == "lost") continue;
      // People tell only what the other side cannot know. Chair 3 may speak of 12, for one of them
      // is below 9 and the other is not; of 5 it may not. A negative chair stands for a topic that
      // is about nobody.
      EXPECT_TRUE(topic.other < 0 || (speaker < firstZombie) != (topic.other < firstZombie)) << "no news";
      EXPECT_FALSE(situations.contains(topic.situation)) << "each thing once";
      situations += topic.situation;
      // Keeps what follows the first comma of the situation, and gathers over all 50 rounds whom
      // it was said about. Single rounds need not bring up each topic.
      told[topic.situation.section(", ", 1)] += topic.other;
    }
  }
  EXPECT_EQ(told.keys(), QStringList({"doctor", "survivor", "werewolves won", "wrong vote"}));
  EXPECT_EQ(told["wrong vote"], QSet{condemned});
  EXPECT_LT(std::ranges::max(told["doctor"]), firstZombie);
  EXPECT_FALSE(told["survivor"].contains(condemned) || told["survivor"].contains(eaten));
}

TEST_F(GameTest, OnlyPeopleAreAnsweredWhenTheyGiveSomething) {
  GameTable& table = tableOf(kTable);
  if (table.game) table.endGame();
  sendHouseAway(table);
  table.sit(*servers.world.account("lena"));
  fill(table);
  table.toSay.clear();
  const int rose = 18, donkey = 26, cashForAll = 72;
  // From one of the house's players to another: no thanks.
  useGift(table, rose, 2, 1);
  // Lena sits on chair 0. Two roses bring one word of thanks, the gift for all brings none more,
  // and the donkey brings a complaint, so four gifts leave two remarks.
  for (const int gift : {rose, rose, cashForAll, donkey}) useGift(table, gift, 0, 1);
  EXPECT_EQ(table.toSay, (QList<std::pair<int, Topic>>{{1, {"thanks", 0}}, {1, {"tricked", 0}}}));
}

TEST_F(GameTest, NobodyRepeatsWhatWasSaidAShortWhileAgo) {
  QMap<QString, int> situations;
  for (const QStringList& row : Rows::of("talk").rows) ++situations[row.first()];
  for (const auto& [situation, count] : situations.asKeyValueRange()) {
    QStringList heard;
    for (int turn = 0; turn < 100; ++turn) {
      const QString words = remark(tableOf(kTable), {situation, 17});
      // Only the latest three quarters of the remarks that exist for a situation are barred. With
      // 8 of them the last 6 must not come again; with a single one the bar is 0, and it may be
      // repeated.
      EXPECT_FALSE(heard.last(std::min<qsizetype>(heard.size(), count * 3 / 4)).contains(words))
          << words.toStdString();
      heard += words;
    }
  }
}

TEST(House, CallsNothingTwiceWithinAnHour) {
  Servers servers;
  ASSERT_EQ(servers.start({}, 1), "");
  GameClient lena(servers, "game1");
  lena.signIn("lena", "moonlight1");
  lena.await("LoginInfo");
  WebClient control(servers);
  // Ninety pieces of news, one for every 40 seconds of an hour, called up at once.
  for (int news = 0; news < 3600 / 40; ++news) control.get("control", "/control/broadcast");
  lena.send("CLaBa", "<chat>that is all</chat>");
  QSet<QString> calls;
  waitFor([&] {
    const WireMessage message = lena.next();
    // The text stands in another field for each kind of loudspeaker, and in the second kind behind
    // a colon. Other messages give an empty text, which is not remembered, so that they do not
    // count as repetitions.
    const QString call = message.type == "SLaBa"     ? message["c2"]
                         : message.type == "SDaLaBa" ? message["c1"].section(':', 1)
                                                     : "";
    EXPECT_FALSE(calls.contains(call)) << call.toStdString();
    if (!call.isEmpty()) calls += call;
    return call == "that is all";
  });
  EXPECT_GT(calls.size(), 30);
}

}  // namespace
