// The village keeps its word: gifts bring what they promise, nobody pays for nothing, and everybody hears the
// same of everybody.
#include "GameClient.h"
#include "WebClient.h"
#include "server/Clans.h"
#include "server/Couples.h"
#include "server/Game.h"
#include "server/Lobby.h"
#include "server/Pets.h"
#include "server/Profiles.h"
#include "server/Rows.h"
#include "server/Shop.h"
#include "testing.h"

namespace {

// The servers run inside the test, so a test can speak to them through clients and also read or
// change their world directly. Members are built in the order they stand: the servers must have
// started before the table is looked up in their lobby and before any guest connects.
struct Promises : testing::Test {
  struct Guest {
    const char *userName, *password;
    GameClient client;
    int chair = -1;
  };

  Promises() {
    // At this speed next to nothing happens by itself, so the numbers a test compares change only
    // through its own actions. Tests that need time to pass raise the speed again.
    servers.world.set("speed", "0.01");  // the house's players keep still
    EXPECT_EQ(trouble, "");
    table.seats = {};  // the house's players might have taken them all
    for (Guest& guest : guests) {
      // Everybody begins with 500, which several tests use as the sum to compare with afterwards.
      account(guest).diamonds = 500;
      guest.client.enter(guest.userName, guest.password, table.id);
      // Sitting down has to wait until the table has let the guest in. The chair is taken from the
      // answer, because gifts and seat lists are addressed by chair number.
      guest.client.await("UserJoinTable");
      guest.client.send("UserSitDownInChair", "<password></password>");
      guest.chair = guest.client.await("PlaySitDownMCInfo")["chairId"].toInt();
    }
  }
  Account& account(const Guest& guest) { return *servers.world.account(guest.userName); }
  void give(Guest& giver, int gift, int chair) {
    giver.client.send("PlayerUseProp",
                      QString("<username>%1</username><password>%2</password><propid>%3</propid>"
                              "<targetChairId>%4</targetChairId>")
                          .arg(giver.userName, giver.password)
                          .arg(gift)
                          .arg(chair));
  }
  // What an answer has under that name, in its order
  static QStringList all(const QString& answer, const QString& name) {
    // The piece before the first opening tag is dropped, and each other piece is cut at its
    // closing tag. An answer with the values 1 and 2 under a name gives a list of 1 and 2; a name
    // that does not occur gives an empty list, so a comparison with an expected list fails instead
    // of crashing.
    QStringList texts = answer.split('<' + name + '>').mid(1);
    for (QString& text : texts) text = text.section("</" + name + '>', 0, 0);
    return texts;
  }

  Servers servers;
  const QString trouble = servers.start({}, 31);
  WebClient web{servers};
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(31);  // no game begins there by itself
  Guest guests[3] = {{"lena", "moonlight1", {servers, "game1"}},
                     {"victor", "moonlight2", {servers, "game1"}},
                     {"oskar", "moonlight3", {servers, "game1"}}};
  Guest &lena = guests[0], &victor = guests[1], &oskar = guests[2];
};

TEST_F(Promises, GiftsBringPopularityAndLove) {
  constexpr int kChocolate = 29;
  // A reference, so that the love read after the gifts is the current one.
  const Couple& couple = *coupleOf(servers.world, lena.client.uid);
  const int fame = account(lena).fame, love = couple.love;
  // Each answer is awaited before the next gift, so that the two flags cannot be mixed up. Both
  // gifts add 100 to the giver's fame, but only the one to her partner adds 20 to the couple's
  // love.
  give(lena, kChocolate, oskar.chair);
  EXPECT_EQ(lena.client.await("PlayerUseProp")["addLoveValueFlag"], "0");
  give(lena, kChocolate, victor.chair);
  EXPECT_EQ(lena.client.await("PlayerUseProp")["addLoveValueFlag"], "1");
  EXPECT_EQ(account(lena).fame, fame + 2 * 100);
  EXPECT_EQ(couple.love, love + 20);

  const int known = account(victor).fame;
  web.act("LoverSongKnown", {"oskar", "moonlight3", couple.id, 99});
  // An absolute value, unlike the differences above: it rests on what Oskar has at the start as
  // well as on what he gains here.
  EXPECT_EQ(account(oskar).fame, 500);
  EXPECT_EQ(account(victor).fame, known) << "others have given the flowers";
  EXPECT_EQ(oskar.client.await("PlayerRemainPropAndMoney")["propInfo"], "7_34_1") << "Cupid's arrow";
}

TEST_F(Promises, EffectsFadeAtTheTableToo) {
  // The first step has to turn 61 into 60 and 2 into 1. The second leaves 59, and the eye effect,
  // having reached nothing, must vanish from the figure instead of staying with a zero.
  account(oskar).figure = "BodyEffect_2_61,EyeEffect_1_2,";  // the house gives neither
  servers.world.set("speed", "1000");
  QString seat;
  // Reads on until a message about Oskar's chair shows the effect. The seat keeps the text in
  // which it was found, so the checks after each call look at the same moment as the call did.
  const auto shows = [&](const char* effect) {
    return waitFor([&] {
      const WireMessage message = lena.client.next();
      if (message["chairId"].toInt() == oskar.chair) seat = message["oneSitUserInfo"];
      return seat.contains(effect);
    });
  };
  EXPECT_TRUE(shows("BodyEffect_1_60"));
  EXPECT_TRUE(seat.contains("EyeEffect_1_1"));
  EXPECT_TRUE(shows("BodyEffect_1_59"));
  EXPECT_FALSE(seat.contains("EyeEffect"));
}

TEST_F(Promises, AHealthPotionHealsBeforeItProtects) {
  constexpr int kHealthPotion = 15;
  account(oskar).figure = "HeadEffect_3_400,FaceEffect_1_60,";
  // The expected figures fit a potion worth 300. The first leaves 100 of the head's 400 and uses
  // up the face's 60; the second uses up the remaining 100, which leaves a lone comma; only the
  // third, with nothing left to heal, gives protection of 300.
  for (const char* const figure : {"HeadEffect_2_100,", ",", "WudiEffect_3_300,"}) {
    give(lena, kHealthPotion, oskar.chair);
    EXPECT_EQ(lena.client.await("PlayerUseProp")["userFigure"], figure);
  }
}

TEST_F(Promises, ProfilesOfferWhatTheirViewerHasNotDoneYet) {
  // Gives two flags, whether the viewer may still follow the other and whether she may still block
  // him. If the profile lacked either, the list would be too short and the comparison would fail.
  const auto offers = [&](const Guest& other) {
    const QString profile = web.post(
        "web", "/web/MirbKillGame/GetMirbKillTextPersonalInfo.do",
        QString("<r><uid>%1</uid><searchUid>%2</searchUid></r>").arg(lena.client.uid).arg(other.client.uid));
    return all(profile, "canaddfriendflg") + all(profile, "canaddblackflg");
  };
  EXPECT_EQ(offers(victor), QStringList({"0", "1"})) << "she follows him";
  EXPECT_EQ(offers(oskar), QStringList({"1", "1"}));
  // The blacklist takes the nickname, Oskar, and not the name he signs in with. Blocking changes
  // only the second flag.
  web.act("PutMirbFriendInBlacklist", {"lena", "moonlight1", "Oskar"});
  EXPECT_EQ(offers(oskar), QStringList({"1", "0"}));
}

TEST_F(Promises, PropsForMatchesAreForTheFirstTenLevels) {
  constexpr int kWings = 6;
  // The two sides of the limit: 37799 is the last score that may buy, 37800 the first that is
  // refused.
  for (const auto& [score, result] : {std::pair(37799, "0"), {37800, "8"}}) {
    account(oskar).score = score;
    EXPECT_EQ(all(web.act("BuyCompetitionProp", {"oskar", "moonlight3", kWings}), "message")[0], result);
  }
}

TEST_F(Promises, APetIsWellOnlyWhenItsRevivalIsOver) {
  PetHouse& house = petsOf(servers.world, account(victor));
  // The test counts on Victor's house having a dead pet from the start. The iterator points into
  // the house itself, so health is read as the server has just left it.
  const auto pet = std::ranges::find_if(house.pets, &Pet::isDead);
  const auto healthAfter = [&](const char* action, std::initializer_list<QVariant> values) {
    EXPECT_EQ(all(web.act(action, values), "message"), QStringList("0")) << action;
    return pet->health;
  };
  constexpr int kMedicine = 1;
  // Neither beginning the revival nor hastening it may give any health; only the completing call
  // does. The three must come in this order, as each goes on from the state the one before has
  // left.
  EXPECT_EQ(healthAfter("UserPetFuhuo", {"victor", "moonlight2", pet->id, kMedicine}), 0);
  EXPECT_EQ(healthAfter("UserPetFuhuoSpeedUp", {"victor", "moonlight2", pet->id}), 0);
  EXPECT_EQ(healthAfter("UserPetFuhuoComplete", {victor.client.uid, pet->id}), terms::FULL_HEALTH);
}

TEST_F(Promises, ARingIsForTwoSinglesWhoCanAnswer) {
  constexpr int kRing = 60;
  // Somebody of the house has to sit in the chair after Oskar's for the last case below, where the
  // suitor is single and so is the other, but the other cannot answer.
  table.sit(servers.world.hireBot());
  // The cases hold references to the guests, so the gifts go through their own connections. Oskar
  // proposes three times from the same 500 diamonds, so a charge for any refused ring would still
  // show in the checks that follow.
  const std::tuple<Guest&, int, const char*> kVain[] = {
      {lena, victor.chair, "Only singles can propose."},
      {oskar, lena.chair, "This player is not single."},
      {oskar, oskar.chair, "You can't propose to yourself!"},
      {oskar, oskar.chair + 1, "This player doesn't want to marry."}};
  for (const auto& [suitor, chair, answer] : kVain) {
    give(suitor, kRing, chair);
    EXPECT_EQ(suitor.client.await("UserMessage")["message"], answer);
    EXPECT_EQ(account(suitor).diamonds, 500);
  }
}

TEST_F(Promises, AGameKeepsShapesAndKnowsCouples) {
  // Set before the game starts, because the test is whether the start leaves the shape alone.
  table.seats[oskar.chair].magic = 2;  // a donkey
  table.start();
  lena.client.send("UserGetTableAllInfo", "");
  const QStringList seats = lena.client.await("TableAllSeatInfo")["allSitUserInfo"].split(':');
  EXPECT_EQ(seats[oskar.chair].split(';')[7], "2");
  // Ended directly, without playing, since only the results message matters here.
  table.game->end(0, 1);
  const WireMessage results = lena.client.await("GameOverResult");
  QMap<QString, QString> hearts;
  // The rows are looked for in all fields of the message, whatever their names. Only a row with
  // more than nine parts is taken for a player's: part 5, counted from 0, is the nickname and part
  // 9 tells whether the partner is in the game. The map must then hold exactly the three guests.
  for (const auto& [name, rows] : results.fields)
    for (const QString& row : rows.split(';'))
      if (const QStringList fields = row.split('_'); fields.size() > 9) hearts[fields[5]] = fields[9];
  EXPECT_EQ(hearts, (QMap<QString, QString>{{"Lena", "1"}, {"Victor", "1"}, {"Oskar", "0"}}));
}

TEST_F(Promises, TheHouseLeavesItsLotsToWhoBidsMore) {
  // 45 + 28 * 5 = 185, just above four times 45, which is 180. One step less would only equal it.
  constexpr int kLot = 3, kSteps = 28, kPrice = 45 + kSteps * 5;  // more than four times what it began with
  web.act("CallAhRecord", {"lena", "moonlight1", 1, kLot, kSteps, kPrice});
  // The bid is paid at once, not when the lot is won, so 315 must be left already.
  ASSERT_EQ(account(lena).diamonds, 500 - kPrice);
  servers.world.set("speed", "1000");
  // The end is reckoned on the world's own clock, half an hour ahead, to give the house plenty of
  // occasions to bid.
  const qint64 end = servers.world.clock.now() + 30 * 60'000;
  waitFor([&] { return servers.world.clock.now() >= end; });
  const QString lots = web.act("GetAhRecordsInfo", {"lena", "moonlight1"});
  EXPECT_EQ(all(lots, "lastuid")[kLot - 1].toInt(), lena.client.uid);
  // Without this the check above would prove little: it shows that the house did bid in that time,
  // only not on Lena's lot.
  EXPECT_NE(all(lots, "lastuid")[0], "0") << "where the house bids";
}

TEST_F(Promises, GoodsInLettersAreCalledAsInTheShop) {
  web.act("BuyRareRecord", {"oskar", "moonlight3", 1, 11});
  const QStringList goods = all(web.act("GetMirbMailByPage", {"oskar", "moonlight3", 1, 0}), "goodsinfo");
  // An empty list would let the loop below pass without having checked anything.
  ASSERT_FALSE(goods.isEmpty());
  for (const QString& piece : goods) EXPECT_NE(piece.section('_', 3, 3), piece.section('_', 5, 5));
}

TEST_F(Promises, NobodyPaysForWhatHeHasForEver) {
  constexpr int kCrew = 11;
  const auto buy = [&] {
    return all(web.act("BuyRareRecord", {"oskar", "moonlight3", 1, kCrew}), "message");
  };
  const Rows& clothes = Rows::of("clothingInfo");
  const QList<QStringList> suit = clothes.with("suitid", {"5"});
  // He owns the whole suit, but only for seven days. That must neither count as kept nor stop him
  // from buying it for ever.
  for (const QStringList& good : suit)  // for a week until now
    giveClothes(servers.world, account(oskar), clothes.value(good, "type"), clothes.value(good, "number"),
                "0", 7);
  // Counts the pieces in his backpack that belong to suit 5 and are also his for ever; each
  // comparison adds 0 or 1.
  const auto kept = [&] {
    int count = 0;
    for (const QString& piece : all(web.post("web", "/web/MirbKillGame/GetMirbKillTextBackageInfoByMobile.do",
                                             QString("<r><uid>%1</uid></r>").arg(oskar.client.uid)),
                                    "wp"))
      count += all(piece, "suitid") == QStringList("5") && all(piece, "foreverflag") == QStringList("1");
    return count;
  };
  EXPECT_EQ(kept(), 0);
  EXPECT_EQ(buy(), QStringList("0"));
  // Noted after the one purchase that succeeds, so that the last line can tell whether any refused
  // one has cost something.
  const int diamonds = account(oskar).diamonds;
  // Nothing has reached the backpack yet, so the shop must also look at goods in unopened letters.
  // The same refusal has to come again once the letters are emptied.
  EXPECT_EQ(buy(), QStringList("3")) << "the letters are still waiting";
  const QStringList letters = all(web.act("GetMirbMailByPage", {"oskar", "moonlight3", 1, 0}), "id");
  web.act("GetMirbMoreMailGoods", {"oskar", "moonlight3", letters.join(',')});
  EXPECT_EQ(kept(), suit.size());
  EXPECT_EQ(buy(), QStringList("3"));

  // One order with the same face twice, differing only in the last number. It is refused as a
  // whole, and neither half is charged.
  const QString twice = web.post("web", "/web/MirbKillGame/ShopBuyGoods.do",
                                 "<r><userName>oskar</userName><password>moonlight3</password>"
                                 "<buyGoodsInfo>Face_5_7,Face_5_8,</buyGoodsInfo></r>");
  EXPECT_EQ(all(twice, "flg"), QStringList("-1"));
  EXPECT_EQ(account(oskar).diamonds, diamonds);
}

TEST_F(Promises, WhoIsBlockedReachesNobody) {
  World& world = servers.world;
  // With everybody else's level at 0, the VIPs made below are the only ones who can send a VIP's
  // invitation.
  for (Player& player : world.bots()) player.vipLevel = 0;
  GameTable& next = world.gameServers[0]->lobby()->createTable({.type = "3.0"});
  // Seats two alike, of whom the guest has blocked the first, and returns the uid of the second.
  // Whatever reaches the guest must then come from the second. A failed seating gives 0, which the
  // checks below would not match.
  const auto seat = [&](GameTable& at, const Guest& guest) {
    Player &pest = world.createBot(), &other = world.createBot();
    pest.vipLevel = other.vipLevel = 1;
    web.act("PutMirbFriendInBlacklist", {guest.userName, guest.password, pest.nickname});
    return at.sit(pest) && at.sit(other) ? other.uid : 0;
  };
  // Victor's pair sits at another table, as one invites from elsewhere; Oskar's pair sits at his
  // own, where proposals are made.
  const int host = seat(next, victor), suitor = seat(table, oskar);
  for (int news = 0; news < 7; ++news) web.get("control", "/control/broadcast");
  EXPECT_EQ(victor.client.await("VipYaoQingToVipUser")["userId"].toInt(), host);
  EXPECT_EQ(oskar.client.await("PlayerMakeProposal")["uid"].toInt(), suitor);

  web.act("PutMirbFriendInBlacklist", {"lena", "moonlight1", "Oskar"});
  GameClient common(servers, "common");
  common.signIn("oskar", "moonlight3");
  common.send("SendNewFriendMsg", QString("<fuid>%1</fuid><content>Why?</content>").arg(lena.client.uid));
  const WireMessage result = common.await("SendNewFriendMsgResult");
  // Joined, the two fields show that the flag comes without a word of explanation, so the sender
  // cannot learn that he is blocked.
  EXPECT_EQ(result["sendFlag"] + result["message"], "1") << "as to anybody who is offline";
  const auto hasIt = [&](const char* user, const char* password, int other) {
    return web.act("GetMirbFriendChatHistory", {user, password, other}).contains("Why?");
  };
  // The sender keeps the message in his own history, while she finds it neither in hers nor in her
  // list of messages.
  EXPECT_TRUE(hasIt("oskar", "moonlight3", lena.client.uid));
  EXPECT_FALSE(hasIt("lena", "moonlight1", oskar.client.uid));
  EXPECT_FALSE(web.act("GetMirbAllMyFriendMessage", {"lena", "moonlight1"}).contains("Oskar"));
}

TEST_F(Promises, RanksAndBoardsFollowFromTheRecords) {
  World& world = servers.world;
  // These are functions because the same three answers are asked for again after the house has
  // grown and compared as whole texts, which also fixes the order of the rows.
  const auto ranks = [&] { return web.act("GetCompetitionRankInfo", {"lena", "moonlight1"}); };
  const auto boards = [&] { return web.act("GetAllUserRankInfo", {}); };
  const auto champions = [&] {
    return all(web.act("GetCompetitionHallInfo", {"lena", "moonlight1", 1}), "nickname");
  };
  const QString firstRanks = ranks(), firstBoards = boards();
  const QStringList firstChampions = champions();
  EXPECT_FALSE(firstChampions.isEmpty());
  for (const QString& name : firstChampions) EXPECT_TRUE(world.playerOfNickname(name)->isBot);

  const QStringList ranked = all(firstRanks, "CompetitionRank");
  EXPECT_FALSE(ranked.isEmpty());
  for (const QString& row : ranked) {
    const QString profile =
        web.post("web", "/web/MirbKillGame/GetMirbKillTextPersonalInfo.do",
                 QString("<r><uid>1001</uid><searchUid>%1</searchUid></r>").arg(all(row, "uid")[0]));
    EXPECT_EQ(all(profile, "competitionlevel"), all(row, "newlevel"));
    EXPECT_EQ(all(profile, "competitionscore"), all(row, "score"));
    EXPECT_LE(all(row, "originallevel")[0].toInt(), 13);
  }
  for (const char* const period : {"rankInfoWeek", "rankInfoMonth"})
    for (const QString& board : all(firstBoards, period)) {
      const QString name = all(board, "rankName")[0];
      // Above any count, so the first row is limited only by the player's own record. Each later
      // row may equal the one before but not exceed it.
      int before = INT_MAX;
      for (const QString& row : all(board, "oneInfo")) {
        const int count = all(row, "count")[0].toInt();
        const Player& player = *world.playerOfNickname(all(row, "nickname")[0]);
        const Couple* const couple = coupleOf(world, player.uid);
        const std::array<int, 4>& wins = recordOf(world, player).wins;
        // A week or a month can never hold more than the whole record: somebody with 40 games won
        // in all cannot stand on a board with 41.
        const int most = name == "Closeness"        ? couple->love
                         : name == "Flowers"        ? couple->flowers
                         : name == "Most games won" ? wins[0] + wins[1] + wins[2] + wins[3]
                                                    : player.charm;
        EXPECT_TRUE(0 < count && count <= std::min(most, before)) << qPrintable(name) << ' ' << count;
        before = count;
      }
      // Still the starting value if the board had no rows, so an empty board fails here.
      EXPECT_LT(before, INT_MAX) << qPrintable(name);
    }

  // Thousands of newcomers must neither enter the ranks nor move anybody in them.
  for (int i = 0; i < 3000; ++i) world.hireBot();
  EXPECT_EQ(ranks(), firstRanks);
  EXPECT_EQ(boards(), firstBoards);
  EXPECT_EQ(champions(), firstChampions);
  QSet<QString> names;
  for (const Player& player : world.bots()) names += player.nickname;
  EXPECT_EQ(names.size(), world.bots().size()) << "friends are found by their names";
}

TEST_F(Promises, ClansDoNotGrowByALookAtTheirMembers) {
  World& world = servers.world;
  // Sizes clan by clan, not a total, so that a member moved from one clan to another would show
  // too.
  const auto members = [&] {
    QList<size_t> members;
    for (const auto& [id, clan] : allClans(world)) members += clan.members.size();
    return members;
  };
  const QList<size_t> first = members();
  for (int i = 0; i < 300; ++i) world.hireBot();
  for (const Player* const player : world.players()) {
    // Asking for every player's clan is the look that might add members. The sizes are compared
    // only after all have been asked for, the new ones included.
    const Clan* const clan = clanOf(world, player->uid);
    EXPECT_EQ(clan ? clan->tag : "", player->clan);
  }
  EXPECT_EQ(members(), first);
}

TEST_F(Promises, MembersSeeTheSameOfTheirClan) {
  GameClient clients[] = {{servers, "common"}, {servers, "common"}};
  clients[0].signIn("lena", "moonlight1");
  clients[1].signIn("victor", "moonlight2");
  for (GameClient& client : clients) {
    client.send("UserGetFamilyLobbyInfo", "");
    // The first announcement has to be read here, or the wait further down could find it and take
    // the old king for the new one.
    client.await("TodayCharmKing");
  }
  Clan& clan = *clanOf(servers.world, lena.client.uid);
  // Changed behind the servers' back, so both members can hear of it only by the servers' own
  // regular news, for which the speed is raised.
  clan.members[lena.client.uid].charm += 5000;
  servers.world.set("speed", "1");
  for (GameClient& client : clients) {
    EXPECT_EQ(client.await("FamilyNum")["strength"].toInt(), clan.strength());
    EXPECT_EQ(client.await("TodayCharmKing")["nickname"], "Lena");
  }

  const QString bank = web.act("GetMyFamilyGoldRoomInfo", {lena.client.uid});
  const auto sum = [&](const QString& name) {
    int sum = 0;
    for (const QString& text : all(bank, name)) sum += text.toInt();
    return sum;
  };
  // What the bank holds must be what was given less what was spent, for gold and silver alike.
  EXPECT_EQ(sum("goldcount"), sum("donateGold") - sum("useGold"));
  EXPECT_EQ(sum("silvercount"), sum("donateSilver") - sum("useSilver"));

  web.act("FireFamilyMember", {victor.client.uid, lena.client.uid});
  EXPECT_TRUE(clients[0].await("HaveNewMail").isValid());
}

TEST_F(Promises, OnlyWhoIsOnlineComesIntoTheRestRoom) {
  GameClient common(servers, "common");
  common.signIn("lena", "moonlight1");
  const QString uid = QString("<uid>%1</uid>").arg(lena.client.uid);
  common.send("UserGetFamilyLobbyInfo", uid);
  common.send("UserJoinInFamilySomeRoom", uid + "<location>2</location>");
  common.await("FamilyRestRoomAllUserInfo");
  const Clan& clan = *clanOf(servers.world, lena.client.uid);
  // Raised only after she is in the room, so that the arrivals come while she is there to hear of
  // them.
  servers.world.set("speed", "1000");
  for (int guest = 0; guest < 5; ++guest) {
    const int uid =
        common.await("FamilyRestRoomOneUserInfo", "type", "0")["oneUserInfo"].section('#', 0, 0).toInt();
    // Compared as each arrival is read. The lookup throws for a uid that is not a member, so a
    // stranger in the room fails the test as well.
    EXPECT_EQ(clan.members.at(uid).minutesAway, 0);
  }
}

TEST_F(Promises, TheNewsIsOfPlayersThatThereAre) {
  GameClient common(servers, "common");
  common.signIn("lena", "moonlight1");
  // Read now, because the next message of this type serves as the end mark below.
  common.await("HaveNewMail");  // she has some
  QSet<QString> house;
  for (const Player* const player : servers.world.players())
    if (player->isBot) house += player->nickname;
  // Three rounds of seven broadcasts; the expected six calls and single prize are counted over all
  // of them.
  for (int news = 0; news < 3 * 7; ++news) web.get("control", "/control/broadcast");
  for (int calls = 0; calls < 6; ++calls)
    EXPECT_TRUE(house.contains(lena.client.await("SLaBa")["c1"])) << calls;
  int prizes = 0;
  web.act("FireFamilyMember", {victor.client.uid, lena.client.uid});  // the letter ends the news
  // Begins with an empty message so that the first step fetches one. As the letter was sent after
  // the news on the same connection, everything before it has been seen when it arrives.
  for (WireMessage message; message.type != "HaveNewMail";
       waitFor([&] { return (message = common.next()).isValid(); }))
    if (message.type == "WheelAllMsg") {
      ++prizes;
      const QString winner = message["msg"].section('_', 1, 1);
      EXPECT_TRUE(house.contains(winner));
      // A prize whose text does not begin with 1 may only go to a VIP.
      EXPECT_TRUE(message["msg"][0] == '1' || servers.world.playerOfNickname(winner)->vipLevel > 0);
    }
  EXPECT_EQ(prizes, 1) << "in ten minutes";
}

}  // namespace
