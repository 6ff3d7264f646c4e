// The game servers and the common server: signing in, the lobby, coming to a table and leaving it.
#include "server/Lobby.h"
#include "GameClient.h"
#include "WebClient.h"
#include "testing.h"

namespace {

// Plays socket clients against servers that run in the test's own process, so a test can check the
// messages that arrive as well as the World behind them. The fixture sets the speed before the
// start and asks for 120 tables, a number the paging test relies on. A test signs a client in,
// sends requests and awaits answers by type; await passes over messages of other types, so a test
// names just those it needs, in their order of arrival. An awaited message also tells a test that
// the server has got that far.
struct LobbyTest : testing::Test {
  LobbyTest() {
    servers.world.set("speed", "100");
    // start answers with an empty text when it succeeds. EXPECT lets the test body run on after a
    // failure, but ASSERT can't be used in a constructor.
    EXPECT_EQ(servers.start({}, 120), "");
  }
  Servers servers;
};

TEST_F(LobbyTest, ChecksThePasswordAndTellsOfAnotherSignIn) {
  GameClient wrong(servers, "game1");
  wrong.signIn("lena", "moonlight2");
  EXPECT_EQ(wrong.await("UserMessage")["deleteLoadFlg"], "1");
  EXPECT_TRUE(wrong.awaitEnd());

  // One account may be signed in at both servers at once. A second sign-in at game1 ends the first
  // one there and leaves common alone.
  GameClient first(servers, "game1"), common(servers, "common");
  common.signIn("lena", "moonlight1");
  EXPECT_EQ(common.await("HaveNewMail")["count"], "13");
  first.signIn("lena", "moonlight1");
  const WireMessage info = first.await("LoginInfo");
  // The nickname is read by its place, as the fifth field, so the count is asserted first.
  ASSERT_EQ(info.fields.size(), 14);
  EXPECT_EQ(info.fields[4].second, "Lena");

  GameClient second(servers, "game1");
  second.signIn("lena", "moonlight1");
  EXPECT_EQ(first.await("YiDiLoginMsg")["userId"], info["uid"]);
  EXPECT_TRUE(first.awaitEnd());
  EXPECT_TRUE(second.await("LoginInfo").isValid());
  EXPECT_FALSE(common.isClosed());
}

TEST_F(LobbyTest, HearsNobodyBeforeTheOpeningAndTheSignIn) {
  QTcpSocket rude;
  // A bare socket sends the sign-in as its very first bytes, with no opening before it. Qt holds
  // them back until the connection stands.
  rude.connectToHost("127.0.0.1", quint16(servers.port("game1")));
  rude.write("<UserLogin><root></root></UserLogin>\n");
  EXPECT_TRUE(waitFor([&] { return rude.state() == QAbstractSocket::UnconnectedState; }));

  GameClient stranger(servers, "game1");
  // Both come before the sign-in and mustn't cost the stranger the connection: the sign-in after
  // them is still answered.
  stranger.send("GetChairStatusData", "<uid>1001</uid>");
  stranger.send("GMAllMsg", "<userName></userName><passWord></passWord><msg>hello</msg>");
  stranger.signIn("lena", "moonlight1");
  EXPECT_TRUE(stranger.await("LoginInfo").isValid());

  GameClient flood(servers, "game1");
  // 1 << 20 is 1048576 bytes without a line end or a tag, so no message gets complete and the
  // server has to hang up.
  flood.socket().write(QByteArray(1 << 20, 'x'));
  EXPECT_TRUE(flood.awaitEnd());
}

TEST_F(LobbyTest, ListsTheTablesInPages) {
  GameClient client(servers, "game1");
  client.signIn("lena", "moonlight1");
  client.send("GetChairStatusData", "");
  QStringList records;
  WireMessage page;
  // An invalid message ends the loop as well, and the count below then fails.
  while ((page = client.await("TeamTableInfo")).isValid()) {
    records += page["allTableInfo"].split(';');
    if (page["lastOne"] == "1") break;
  }
  ASSERT_EQ(records.size(), 120);
  // Twelve underscores part thirteen fields. They are counted from 0, as are the records, so
  // records[1] is table 2, the one that asks for a password at the seat.
  for (const QString& record : records) EXPECT_EQ(record.count('_'), 12);
  EXPECT_EQ(records[1].section('_', 4, 4), "1") << "the table with a password";
  EXPECT_EQ(records[2].section('_', 10, 10), "1") << "the VIP table";
  const WireMessage change = client.await("OneTableInfo");
  EXPECT_EQ(change["tableInfo"].section('_', 0, 0), change["tableId"]) << "bots keep the tables moving";
}

TEST_F(LobbyTest, OnlyATicketLeadsToAMatch) {
  GameClient lena(servers, "game1"), victor(servers, "game1");
  lena.signIn("lena", "moonlight1");
  const QString pass = lena.await("InRoomSynId")["inRoomSynId"];
  lena.send("GetChairStatusData", "");
  // Reading this list to its end leaves the loop below with pages that were asked for once the
  // match existed.
  lena.await("TeamTableInfo", "lastOne", "1");
  victor.signIn("victor", "moonlight2");
  victor.send("EnterCompetitionTable", "<buyTicketsFlg>0</buyTicketsFlg>");
  const QString match = victor.await("UserJoinTable")["tableId"];
  lena.send("GetChairStatusData", "");
  lena.send("UserSelectGameTable", "<tableId>" + match + "</tableId><inRoomSynId>" + pass + "</inRoomSynId>");
  WireMessage answer;
  waitFor([&] {
    answer = lena.next();
    // The semicolon put in front lets the first record match like the others and keeps ids whole:
    // a search for 21_ alone would also find table 121, while ;21_ doesn't.
    for (const auto& [name, text] : answer.fields)
      EXPECT_FALSE((';' + text).contains(';' + match + '_')) << "the lobby lists it";
    // Joining ends the wait too, so a wrong admission fails on the message and not on a timeout.
    return answer.type == "UserMessage" || answer.type == "UserJoinTable";
  });
  EXPECT_EQ(answer["message"], "Only a ticket leads to a match.");
}

TEST_F(LobbyTest, AsksForThePasswordAtTheSeat) {
  GameClient client(servers, "game1");
  client.enter("lena", "moonlight1", 2);
  EXPECT_EQ(client.await("UserJoinTable")["tableId"], "2");
  client.send("UserGetTableAllInfo", "");
  const WireMessage rules = client.await("RoomInfo");
  EXPECT_EQ(rules["sitNeedPasswordFlag"], "1");
  EXPECT_EQ(rules["passWord"], "") << "only the host may see it";
  EXPECT_EQ(client.await("TableAllSeatInfo")["allSitUserInfo"].count(':'), 17);
  client.send("UserSitDownInChair", "<password>cat</password>");
  EXPECT_EQ(client.await("UserMessage")["message"], "Wrong password.");
  // The wrong password cost neither the connection nor the place at the table, so a second try can
  // succeed.
  client.send("UserSitDownInChair", "<password>owl</password>");
  EXPECT_TRUE(client.await("PlaySitDownMCInfo").isValid());
}

TEST_F(LobbyTest, LeavesWithTheRightIdOnly) {
  GameClient client(servers, "game1");
  client.enter("lena", "moonlight1", 1);
  // Leaving has to quote the id sent on coming to the table, as coming to one quotes inRoomSynId.
  const QString id = client.await("OutRoomSynId")["outRoomSynId"];
  client.send("ClientTuiChu", "<outRoomSynId>old</outRoomSynId>");
  client.send("ClientTuiChu", "<outRoomSynId>" + id + "</outRoomSynId>");
  EXPECT_EQ(client.await("UserLeaveTable")["userId"].toInt(), client.uid);
  client.send("UserSelectGameTable", "<tableId>9999</tableId><inRoomSynId>old</inRoomSynId>");
  EXPECT_EQ(servers.world.connections(client.uid)[0]->table, nullptr);
}

TEST_F(LobbyTest, MakesTablesForVipsAndTakesThemAway) {
  GameClient poor(servers, "game1"), vip(servers, "game1");
  poor.signIn("lena", "moonlight1");
  poor.send("GetChairStatusData", "");
  EXPECT_EQ(poor.await("TeamTableInfo")["createtablemaxcount"], "4") << "the standing one counts for players";
  poor.send("VipCreateTable", "");
  EXPECT_EQ(poor.await("VipCreateTableResult")["flg"], "-1");
  vip.signIn("victor", "moonlight2");
  // The maximum of 4 includes the standing VIP table, which leaves room for 3 more. A fourth round
  // therefore succeeds only if the tables of earlier rounds have given their places back.
  for (int i = 0; i < 4; ++i) {
    vip.send("VipCreateTable", "");
    const WireMessage made = vip.await("VipCreateTableResult");
    ASSERT_EQ(made["flg"], "1") << i;
    EXPECT_EQ(poor.await("CreateTable")["createTableInfo"].section('_', 0, 0), made["tableId"]);
    const Visitor& victor = *servers.world.connections(servers.world.account("victor")->uid)[0];
    victor.table->sit(servers.world.hireBot());  // stays behind
    // The table goes when its maker leaves, even with a bot still seated.
    vip.send("ClientTuiChu", "<outRoomSynId>" + victor.leaveId + "</outRoomSynId>");
    EXPECT_EQ(poor.await("DeleteTable")["tableId"], made["tableId"]);
  }
}

TEST_F(LobbyTest, CountsVipTablesAsItsPlayersDo) {
  Lobby& lobby = *servers.world.gameServers[0]->lobby();
  // first(9) copies the list but not the tables: it holds pointers, so the lobby's own tables
  // change.
  for (GameTable* const table : lobby.tables().first(9)) table->rules.isVip = true;  // as their hosts wish
  GameClient vip(servers, "game1"), other(servers, "game1");
  vip.signIn("victor", "moonlight2");
  vip.send("VipCreateTable", "");
  ASSERT_EQ(vip.await("VipCreateTableResult")["flg"], "1");
  vip.send("UserSitDownInChair", "<password></password>");
  vip.await("PlaySitDownMCInfo");
  vip.send("FangZhuSetRoomInfo", "<tableType>3.0</tableType><vipFlag>0</vipFlag>");
  vip.await("RoomInfo");
  EXPECT_FALSE(lobby.tables().last()->rules.isVip) << "its host may switch that off";
  GameTable& match = lobby.createTable({.type = "3.0", .isMatch = true});
  // sit returns false once the table takes nobody more, so the last bot hired stays without a
  // seat.
  while (match.sit(servers.world.hireBot())) {
  }
  match.start();  // and takes nobody's place in the lobby
  other.signIn("lena", "moonlight1");
  other.send("GetChairStatusData", "");
  int listed = 0;
  WireMessage page;
  do {
    page = other.await("TeamTableInfo");
    for (const QString& table : page["allTableInfo"].split(';')) listed += table.section('_', 10, 10) == "1";
  } while (page.isValid() && page["lastOne"] != "1");
  // The maximum moves with the VIP tables listed, so the difference is what counts: 3 places less
  // the one table victor made is 2. His table uses a place although it is no longer VIP, and the
  // match uses none. With nine listed, the maximum has to be 11.
  EXPECT_EQ(page["createtablemaxcount"].toInt() - listed, 2) << "so many more may be created";
}

TEST_F(LobbyTest, OnlyOperatorsPutPlayersOut) {
  GameClient lena(servers, "game1"), warden(servers, "game1");
  lena.signIn("lena", "moonlight1");
  lena.await("LoginInfo");
  warden.signIn("warden", "moonlight4");
  warden.await("LoginInfo");
  const QString order = "<userName>%1</userName><passWord>%2</passWord><ktName>%3</ktName>";
  lena.send("GMKT", order.arg("lena", "moonlight1", "warden"));
  // The name and password are an operator's, but they come over lena's connection, and that isn't
  // enough to put warden out.
  lena.send("GMKT", order.arg("warden", "moonlight4", "warden"));
  warden.send("GMSaveObject", order.arg("warden", "moonlight4", "lena"));
  EXPECT_TRUE(lena.await("ServerGMKickSaveObjectMsg").isValid());
  EXPECT_TRUE(lena.awaitEnd());
  EXPECT_FALSE(warden.isClosed());
  // Being put out this way outlasts the connection: signing in again with the right password ends
  // in a closed one too.
  GameClient frozen(servers, "game1");
  frozen.signIn("lena", "moonlight1");
  EXPECT_TRUE(frozen.awaitEnd());
}

TEST_F(LobbyTest, FaultsStrikeMessagesToo) {
  GameClient client(servers, "game1");
  servers.faults.add("LoginInfo=silent*1");
  client.signIn("lena", "moonlight1");
  EXPECT_EQ(client.await("InRoomSynId").type, "InRoomSynId");
  // The first fault named a message that the server sends, this one a request that it receives;
  // one form of rule serves both.
  servers.faults.add("GetChairStatusData=garbage*1");
  client.send("GetChairStatusData", "");
  EXPECT_TRUE(client.await("?").isValid());
  WebClient control(servers);
  control.get("control", "/control/now?game1=damaged");
  control.get("control", "/control/now?game1=closed");
  EXPECT_TRUE(client.awaitEnd());
}

}  // namespace
