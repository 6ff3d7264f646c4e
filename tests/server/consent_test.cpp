// What a changed client tries in vain: to speak for somebody else, or twice.
#include "GameClient.h"
#include "WebClient.h"
#include "server/Clans.h"
#include "server/Couples.h"
#include "server/Lobby.h"
#include "testing.h"

namespace {

// Googletest builds one of these for each test, so diamonds spent and friendships broken in one
// test are not carried along in the fixture's members to the next. The accounts named here have to
// exist once start() is through, for the result of account() is used without a check. The balance
// of 500 is what the auction test reckons from.
struct Consent : testing::Test {
  Consent() {
    servers.world.set("speed", "0.01");  // the house's players keep still
    EXPECT_EQ(servers.start({}, 31), "");
    for (const char* const userName : {"lena", "victor", "oskar", "warden"})
      servers.world.account(userName)->diamonds = 500;
  }
  int uidOf(const QString& userName) { return servers.world.account(userName)->uid; }
  QString ask(const QString& action, std::initializer_list<QVariant> values) {
    return web.act(action, values);
  }
  // All of this type that comes before the player hears his own loudspeaker.
  QStringList heardBy(GameClient& client, const QString& type, const char* field) {
    QStringList heard;
    // The counter makes each closing call unlike the ones before: "that is all, 1", then "that is
    // all, 2". If they were alike, a call left over from an earlier question could end a later one
    // too soon, and the list would be empty for the wrong reason.
    const QString end = QString("that is all, %1").arg(++questions);
    client.send("CLaBa", "<chat>" + end + "</chat>");
    // The player's own loudspeaker serves as a fence. Whatever the server sent him earlier is read
    // before it, so an empty list means that nothing of this type came, not that the test looked
    // too early. With an empty type the function merely drains the connection, and its callers
    // drop the result.
    EXPECT_TRUE(waitFor([&] {
      const WireMessage message = client.next();
      if (message.type == type) heard += message[field];
      return message["c2"] == end;
    }));
    return heard;
  }

  // The order matters: web is built from servers, so servers has to be declared first. It is also
  // destroyed last, after the client that refers to it.
  Servers servers;
  WebClient web{servers};
  int questions = 0;
};

TEST_F(Consent, AProposalIsAnsweredOnceByTheOneItWasMadeTo) {
  World& world = servers.world;
  Account& newcomer = world.createAccount("nina", "secret77");
  world.createCharacter(newcomer, "Nina", 1, {});
  newcomer.diamonds = 500;
  GameTable& table = *world.gameServers[0]->lobby()->table(31);  // no game begins there
  table.seats = {};  // the house's players might have taken them all
  struct Guest {
    const char *userName, *password;
    GameClient client;
  } guests[] = {{"oskar", "moonlight3", {servers, "game1"}},
                {"nina", "secret77", {servers, "game1"}},
                {"warden", "moonlight4", {servers, "game1"}}};
  auto& [oskar, nina, warden] = guests;
  for (Guest& guest : guests) {
    guest.client.enter(guest.userName, guest.password, table.id);
    guest.client.await("UserJoinTable");
    guest.client.send("UserSitDownInChair", "<password></password>");
    guest.client.await("PlaySitDownMCInfo");
  }
  // Waits until the warden has received the proposal. Thus the first suitor's proposal is there
  // before the second one is sent, and both are open when the answers begin.
  const auto propose = [&](Guest& suitor) {
    suitor.client.send("PlayerUseProp", QString("<username>%1</username><password>%2</password><propid>60"
                                                "</propid><targetChairId>%3</targetChairId>")
                                            .arg(suitor.userName, suitor.password)
                                            .arg(table.chairOf(world.account("warden"))));
    EXPECT_EQ(warden.client.await("PlayerMakeProposal")["uid"].toInt(), suitor.client.uid);
  };
  // Gives the flags that come back to the one who answered, joined by commas. "1" means that the
  // couple is made and "0" that the proposal was there but came to nothing. An empty text means
  // that the server did not react, as there was no such proposal to this guest.
  const auto answer = [&](Guest& guest, const Guest& suitor, bool isWilling) {
    guest.client.send(
        "PlayerProposalReturn",
        QString("<fromUserId>%1</fromUserId><flag>%2</flag>").arg(suitor.client.uid).arg(isWilling));
    return heardBy(guest.client, "PlayerProposalReturn", "flag").join(',');
  };
  propose(oskar);
  propose(nina);
  EXPECT_EQ(answer(nina, oskar, true), "") << "he has asked somebody else";
  EXPECT_EQ(answer(oskar, warden, true), "") << "she has asked nobody";
  // Looked up before the warden says anything: the two answers above must not only stay without a
  // reply, they must not have made a couple either.
  EXPECT_EQ(coupleOf(world, oskar.client.uid), nullptr);
  EXPECT_EQ(answer(warden, oskar, true), "1");
  EXPECT_EQ(answer(warden, oskar, true), "") << "for the second time";
  EXPECT_EQ(answer(warden, nina, true), "0") << "she is taken by now";
  // An assertion that ends the test, since the next two lines use the pointer.
  ASSERT_NE(coupleOf(world, warden.client.uid), nullptr);
  EXPECT_EQ(coupleOf(world, warden.client.uid)->partnerOf(warden.client.uid), oskar.client.uid);
  EXPECT_EQ(coupleOf(world, warden.client.uid)->love, 198) << "for the ring";
}

TEST_F(Consent, WhoIsOutbidHearsItFromTheServerAlone) {
  GameClient lena(servers, "common"), oskar(servers, "common");
  lena.signIn("lena", "moonlight1");
  oskar.signIn("oskar", "moonlight3");
  const auto bid = [&](const char* userName, const char* password, int price) {
    EXPECT_TRUE(ask("CallAhRecord", {userName, password, 1, 1, 1, price}).contains("<message>0</message>"));
  };
  bid("lena", "moonlight1", 130);
  bid("lena", "moonlight1", 140);
  oskar.send("SendAhBeCoveredMsg", QString("<lastuid>%1</lastuid>").arg(uidOf("lena")));
  oskar.send("SendNewFriendMsg", QString("<fuid>%1</fuid><content>Ha!</content>").arg(uidOf("lena")));
  // Oskar's letter to his friend is sent after his forged notice on the same connection. So once
  // the letter has arrived, a notice that was passed on would have been read already, and the test
  // need not wait for a silence.
  EXPECT_TRUE(waitFor([&] {
    const QString type = lena.next().type;
    EXPECT_NE(type, "AlertUserMsg") << "nobody has outbid her";
    return type == "ReceiveNewFriendMsg";
  }));
  bid("oskar", "moonlight3", 150);
  EXPECT_TRUE(lena.await("AlertUserMsg").isValid());
  // She has bid 130 and then 140, yet 140 is missing and not 270: a higher bid of one's own
  // replaces the lower one. Being outbid does not put the 140 back into the account at once, so
  // the balance is 360.
  EXPECT_EQ(servers.world.account("lena")->diamonds, 500 - 140) << "the rest is in her mail box";
}

TEST_F(Consent, OnlyWhoDecidedOnAMemberTellsOfIt) {
  GameClient lena(servers, "game1"), victor(servers, "game1"), oskar(servers, "game1");
  lena.signIn("lena", "moonlight1");
  victor.signIn("victor", "moonlight2");
  oskar.signIn("oskar", "moonlight3");
  lena.await("CommonServerId");
  const auto tell = [&](GameClient& client) {
    heardBy(lena, {}, "");  // what came before
    client.send("UpdatePlayerFamilyInfo",
                QString("<uidStr>%1</uidStr><joinOrLeave>0</joinOrLeave>").arg(uidOf("lena")));
    // The loudspeaker of the sender comes back after the server has dealt with his message, and
    // then Lena's own fence collects what it caused. For Lena herself this step has to be left
    // out, because it would read and drop the very message that the next line counts.
    if (&client != &lena) heardBy(client, {}, "");
    return heardBy(lena, "CommonServerId", "commonServerId").size();
  };
  EXPECT_EQ(tell(oskar), 0) << "a stranger";
  EXPECT_EQ(tell(victor), 0) << "her leader, who has decided nothing";
  EXPECT_EQ(tell(lena), 1) << "she herself";
  // Victor's decision gives him one announcement. Oskar's attempt in between neither succeeds nor
  // uses it up, and Victor's first one does, so his second counts 0 again.
  ask("UpdateFamilyMemberPosition", {uidOf("victor"), uidOf("lena"), 1});
  EXPECT_EQ(tell(oskar), 0);
  EXPECT_EQ(tell(victor), 1);
  EXPECT_EQ(tell(victor), 0) << "for the second time";
}

TEST_F(Consent, WhoIsNoLongerAnElderLeavesTheLeadersRoom) {
  GameClient lena(servers, "common");
  lena.signIn("lena", "moonlight1");
  lena.await("UserHaveNewMsg");
  const auto promote = [&](bool isUp) {
    ask("UpdateFamilyMemberPosition", {uidOf("victor"), uidOf("lena"), int(isUp)});
  };
  promote(true);
  EXPECT_EQ(lena.await("FamilyChatInfo")["content"], "Lena is an Elder now.");
  lena.send("UserJoinInFamilySomeRoom", "<location>3</location>");
  EXPECT_EQ(lena.await("MyLocationInfo")["location"], "3");
  promote(false);
  EXPECT_EQ(lena.await("MyLocationInfo")["location"], "1");
  EXPECT_EQ(lena.await("FamilyChatInfo")["content"], "Lena is no longer an Elder.");
}

// Victor is her friend, her partner and the leader of her clan.
TEST_F(Consent, WhoIsBlockedDoesNotSeeWhereTheOtherOneIs) {
  const int uid = uidOf("lena"), victor = uidOf("victor");
  GameClient lena(servers, "game1");
  lena.enter("lena", "moonlight1", 5);
  lena.await("UserJoinTable");
  const auto partOf = [&](const QString& list, const char* end) {
    // The "<" behind the number belongs to the search: without it uid 1 would also be found in uid
    // 12. The cut then ends at the closing tag, so that nobody else's place is read from the list.
    return list.mid(list.indexOf(QString("<uid>%1<").arg(uid))).section(end, 0, 0);
  };
  // Where she is, as each of these tells it; "" when she is offline.
  const auto seen = [&] {
    const QString answers[] = {
        ask("GetMirbSearchFriendInfo", {victor, "Lena"}),
        partOf(ask("GetMirbAllMyFriend", {"victor", "moonlight2"}), "</onefriend>"),
        partOf(ask("GetAllMyFamilyMemberListInfo", {victor}), "</oneMember>"),
        ask("GetOneFamilyMemberInfo", {uid}),
        web.post("web", "/web/MirbKillGame/GetMirbKillTextPersonalInfo.do",
                 QString("<r><i><uid>%1</uid><searchUid>%1</searchUid></i></r>").arg(victor))};
    QStringList places;
    for (const QString& answer : answers) {
      EXPECT_TRUE(answer.contains("<online>")) << qPrintable(answer);
      // Both patterns end with "<", so table 5 is not mistaken for table 50. Removing that sign
      // turns "<tableId>5<" into "tableId>5", which is why the last answer looks odd in the
      // expectation below.
      places += answer.contains("<online>1<")
                    ? QRegularExpression("MirbKillText_1_5<|<tableId>5<").match(answer).captured().remove('<')
                    : "";
    }
    return places.join(' ');
  };
  EXPECT_EQ(seen(), "MirbKillText_1_5 MirbKillText_1_5 MirbKillText_1_5 MirbKillText_1_5 tableId>5");
  ask("PutMirbFriendInBlacklist", {"lena", "moonlight1", "Victor"});
  // Five empty places joined by a blank make four blanks.
  EXPECT_EQ(seen(), "    ");
}

TEST_F(Consent, WhoIsBlockedInvitesOnlyOthers) {
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(3);
  if (table.game) table.endGame();
  table.seats = {};
  table.host = -1;
  GameClient victor(servers, "game1"), lena(servers, "game1"), oskar(servers, "game1");
  for (const char* const userName : {"lena", "oskar"}) servers.world.account(userName)->vipLevel = 1;
  lena.signIn("lena", "moonlight1");
  oskar.signIn("oskar", "moonlight3");
  victor.enter("victor", "moonlight2", table.id);
  victor.await("UserJoinTable");
  victor.send("UserSitDownInChair", "<password></password>");
  victor.await("PlaySitDownMCInfo");
  ask("PutMirbFriendInBlacklist", {"lena", "moonlight1", "Victor"});
  victor.send("VipYaoQingGame", "");
  // Oskar's invitation shows that the server has sent them out. Without it, Lena's empty list
  // could also mean that Victor's request was not dealt with yet.
  EXPECT_EQ(oskar.await("VipYaoQingToVipUser")["tableId"], "3");
  EXPECT_EQ(heardBy(lena, "VipYaoQingToVipUser", "tableId"), QStringList());
}

TEST_F(Consent, WhoIsLeftByHisPartnerGetsALetter) {
  GameClient victor(servers, "common");
  victor.signIn("victor", "moonlight2");
  victor.await("UserHaveNewMsg");  // and of no mail
  ask("LoverBreakUp", {"lena", "moonlight1"});
  EXPECT_EQ(victor.await("HaveNewMail")["count"], "1");
}

}  // namespace
