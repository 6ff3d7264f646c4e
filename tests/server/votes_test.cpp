// What the people at a table agree on before a game: another host, and that a VIP has to go.
#include "GameClient.h"
#include "server/Lobby.h"
#include "testing.h"

namespace {

struct Votes : testing::Test {
  // Every test begins at an empty table. A game that is still running is ended first, then whoever
  // holds a chair stands up, so that nobody of the house is host or counts as a voter.
  Votes() {
    EXPECT_EQ(servers.start({}, 1), "");
    table = servers.world.gameServers[0]->lobby()->table(1);
    if (table->game) table->endGame();
    for (int chair = 0; chair < GameTable::kSeats; ++chair)
      if (table->seats[chair].player) table->standUp(chair);
    servers.world.set("speed", "0.01");  // the house's players keep still
  }

  // The first to sit down is the host.
  struct Person : GameClient {
    // Messages are awaited in the order in which entering and sitting down bring them. The id from
    // OutRoomSynId is kept because leave() has to send it back. The constructor returns once the
    // person sits, so the order in which a test declares its people decides who is host.
    Person(Votes& votes, const QString& userName, const QString& password)
        : GameClient(votes.servers, "game1"), table(*votes.table) {
      enter(userName, password, table.id);
      leaveId = await("OutRoomSynId")["outRoomSynId"];
      send("UserSitDownInChair", "<password></password>");
      await("PlaySitDownMCInfo");
    }
    // Gives "-1" for somebody who has no chair, which is how the tests see that a person has gone.
    QString chair() const { return QString::number(table.chairOf(table.server.world.player(uid))); }
    void leave() { send("ClientTuiChu", "<outRoomSynId>" + leaveId + "</outRoomSynId>"); }
    void vote(bool agrees = true) {
      send("PlayerChangeFangZhuVote", QString("<voteFlag>%1</voteFlag>").arg(agrees));
    }
    // Who has voted, of how many, once there are so many votes and voters.
    QString hears(const QString& tally) {
      // Older tallies are read and dropped until the wanted one comes. "/2" means that nobody of
      // two voters has voted yet. If await() gives up, the invalid message ends the loop and the
      // caller's comparison fails.
      WireMessage vote;
      do vote = await("ChangFangZhuangVoteInfo");
      while (vote.isValid() && vote["voteChairId"] + '/' + vote["totalCount"] != tally);
      return vote["voteChairId"] + '/' + vote["totalCount"];
    }
    void kick(const Player& player) {
      send("FangZhuKickUser", QString("<kickChairId>%1</kickChairId>").arg(table.chairOf(&player)));
    }
    void agreeToKick(int player) {
      send("KickVipReturn", QString("<kickUserId>%1</kickUserId>").arg(player));
    }

    GameTable& table;
    QString leaveId;
  };

  Player& seatVipOfTheHouse() {
    Player& guest = servers.world.hireBot();
    guest.vipLevel = 1;
    table->sit(guest);
    return guest;
  }

  Servers servers;
  GameTable* table;
};

// The host has no vote, so three people make two voters and one vote is just half. With a third
// voter it is one of three, still too few. Once a single voter is left, one of one is more than
// half and the host changes.
TEST_F(Votes, MoreThanHalfOfThePeopleBesideTheHostChooseAnotherOne) {
  Person lena(*this, "lena", "moonlight1"), oskar(*this, "oskar", "moonlight3"),
      greta(*this, "greta", "moonlight5");
  EXPECT_EQ(table->host, lena.chair().toInt());
  while (table->seated() < 10) seatVipOfTheHouse();
  servers.world.set("speed", "100");
  EXPECT_EQ(oskar.hears("/2"), "/2") << "the house's players have no say";
  servers.world.set("speed", "0.01");
  lena.vote();
  oskar.vote();
  EXPECT_EQ(greta.hears(oskar.chair() + "/2"), oskar.chair() + "/2") << "nor has the host";
  oskar.vote(false);
  EXPECT_EQ(greta.hears("/2"), "/2");
  oskar.vote();

  Person victor(*this, "victor", "moonlight2");
  EXPECT_EQ(victor.hears(oskar.chair() + "/3"), oskar.chair() + "/3") << "he has come while it goes on";
  victor.leave();
  // Waits until the tally is back at two voters, so that the host is checked after the leaving has
  // been dealt with.
  greta.hears(oskar.chair() + "/2");
  EXPECT_EQ(table->host, lena.chair().toInt());
  greta.leave();
  EXPECT_EQ(lena.await("FangZhuChairId")["fangZhuChairId"], oskar.chair()) << "he is all who is left";
}

TEST_F(Votes, AVipGoesWhenMoreThanHalfOfThoseAskedAgree) {
  Person lena(*this, "lena", "moonlight1"), victor(*this, "victor", "moonlight2");
  const Player& guest = seatVipOfTheHouse();
  {
    Person oskar(*this, "oskar", "moonlight3"), greta(*this, "greta", "moonlight5");
    lena.kick(*servers.world.player(victor.uid));
    for (Person* const asked : {&oskar, &greta})
      EXPECT_EQ(asked->await("StartKickVote")["userId"].toInt(), victor.uid);
    // Neither the host's yes nor a repeated one may count. If either did, there would be two, as
    // many as suffice as soon as greta agrees.
    lena.agreeToKick(victor.uid);
    oskar.agreeToKick(victor.uid);
    oskar.agreeToKick(victor.uid);
    settle();
    EXPECT_NE(victor.chair(), "-1");
    greta.agreeToKick(victor.uid);
    EXPECT_EQ(victor.await("UserLeaveTable")["userId"].toInt(), victor.uid);

    greta.leave();
    lena.kick(guest);
    EXPECT_EQ(oskar.await("StartKickVote")["userId"].toInt(), guest.uid);
    EXPECT_GE(table->chairOf(&guest), 0);
    oskar.agreeToKick(guest.uid);
    EXPECT_TRUE(waitFor([&] { return table->chairOf(&guest) < 0; }));
    oskar.leave();
  }

  // With nobody to ask.
  const Player& other = seatVipOfTheHouse();
  // Somebody who still sat here would be asked, so the kick waits until the host and the new guest
  // are alone. A VIP of the house then goes at once, while a person who is a VIP stays.
  ASSERT_TRUE(waitFor([&] { return table->seated() == 2; }));
  lena.kick(other);
  EXPECT_TRUE(waitFor([&] { return table->chairOf(&other) < 0; }));
  Person back(*this, "victor", "moonlight2");
  lena.kick(*servers.world.player(back.uid));
  const QString why = "VIPs only go if others agree, and there is nobody to ask.";
  EXPECT_TRUE(lena.await("UserMessage", "message", why).isValid());
  EXPECT_NE(back.chair(), "-1");
}

// Its VIPs stand by each other.
TEST_F(Votes, TheHouseHasASayAboutVips) {
  Person lena(*this, "lena", "moonlight1"), victor(*this, "victor", "moonlight2");
  QList<Player*> house;
  for (int i = 0; i < 5; ++i) house += &seatVipOfTheHouse();
  for (const bool goes : {false, true}) {
    // All five come as VIPs. In the first round they stay so and victor keeps his chair. In the
    // second three of them are none, and three of five are more than half, so he goes.
    for (Player* const player : house.first(3)) player->vipLevel = !goes;
    lena.kick(*servers.world.player(victor.uid));
    EXPECT_TRUE(lena.await("UserMessage", "message", "The others are asked about this VIP.").isValid());
    servers.world.set("speed", "100");
    // The wait is measured on the world's clock, whose speed has just been raised, and not in the
    // time of the test.
    const qint64 end = servers.world.clock.now() + 10'000;
    waitFor([&] { return servers.world.clock.now() >= end; });
    servers.world.set("speed", "0.01");
    EXPECT_EQ(victor.chair() == "-1", goes);
  }
}

}  // namespace
