// A new account's first hour: what it is told has happened, and what it is offered works.
#include "GameClient.h"
#include "WebClient.h"
#include "server/Achievements.h"
#include "server/Lobby.h"
#include "server/Matches.h"
#include "server/Quests.h"
#include "server/Rewards.h"
#include "testing.h"

namespace {

// Takes one fresh account, nova, through web requests and game connections and checks what the
// answers announce, such as titles and finished quests. The constructor starts the servers,
// creates the account in the World and then completes it over the web, so a test begins with a
// registered player who has no titles yet. Requests go through ask or client.post, while nova()
// and world reach the same state directly, to prepare a case or check its result. Tests about
// dates move the world's day with the days setting instead of waiting.
struct Newcomer : testing::Test {
  Newcomer() {
    EXPECT_EQ(servers.start({}, 3), "");
    world.createAccount("nova", "secret77");
    client.post("web", "/web/MirbKillGame/RegisterMirbGamePlayer.do",
                "<r><i><userName>nova</userName><passWord>secret77</passWord><nickname>Nova</nickname>"
                "<choseSex>1</choseSex><figure></figure></i></r>");
  }
  // As most requests are written: the name, the password, and more fields from c on.
  QString ask(const QString& path, const QStringList& more = {}) {
    QString fields = "<a>nova</a><b>secret77</b>";
    // The fields are named by letter in order: for {"28", "0"} this adds <c>28</c><d>0</d>. The
    // first arg fills both places of %1, the second fills %2. Values go in unescaped, so they
    // mustn't contain markup.
    for (int i = 0; i < more.size(); ++i) fields += QString("<%1>%2</%1>").arg(QChar('c' + i)).arg(more[i]);
    return client.post("web", "/web/MirbKillGame/" + path + ".do", "<r><i>" + fields + "</i></r>");
  }
  Account& nova() { return *world.account("nova"); }
  QStringList titles() {
    QStringList titles;
    for (const Title& title : titlesOf(world, nova())) titles += title.text;
    return titles;
  }

  // Members are initialised in this order: world refers into servers, and client is built from it,
  // so servers has to come first.
  Servers servers;
  World& world = servers.world;
  WebClient client{servers};
};

TEST_F(Newcomer, KeepsWhatIsCelebrated) {
  EXPECT_EQ(titles(), QStringList());
  const QString bought = client.post("web", "/web/MirbKillGame/ShopBuyGoods.do",
                                     "<r><i><userName>nova</userName><password>secret77</password>"
                                     "<buyGoodsInfo>UpperCos_4_40</buyGoodsInfo></i></r>");
  // The answer to the purchase itself carries the news of the title and of the finished quest.
  EXPECT_TRUE(bought.contains("54_Shopper_Shopper")) << qPrintable(bought);
  EXPECT_TRUE(bought.contains("1_14_Buy something to wear"));
  EXPECT_EQ(titles(), QStringList("Shopper"));
  EXPECT_TRUE(
      ask("GetMirbAllTaskInfo", {"1"}).contains("<taskcount>1</taskcount><taskstatus>1</taskstatus>"));
  EXPECT_TRUE(ask("GetMirbKillGameScorePaiHangBang").contains("1_15_Look at a ranking list"));
  // The same request again mustn't repeat the news, since the quest was finished by the first.
  EXPECT_FALSE(ask("GetMirbKillGameScorePaiHangBang").contains("1_15_"));
}

TEST_F(Newcomer, FindsClothesInTheColourLastWorn) {
  // The second figure has no UpperCos and replaces the first one whole, so colour 45 is no longer
  // being worn. The bag must still list it first, before 37 and 38.
  for (const char* figure : {"UpperCos_11_45,", "Shoe_10_40,"})
    client.post(
        "web", "/web/MirbKillGame/UpdateMirbKillTextUserXingXiang.do",
        QString("<r><i><userName>nova</userName><password>secret77</password><userFigure>%1</userFigure>"
                "</i></r>")
            .arg(figure));
  EXPECT_FALSE(nova().figure.contains("UpperCos"));
  const QString bag = client.post("web", "/web/MirbKillGame/GetMirbKillTextBackageInfoByMobile.do",
                                  QString("<r><i><uid>%1</uid></i></r>").arg(nova().uid));
  EXPECT_TRUE(bag.contains("<color>45,37,38,")) << qPrintable(bag);
}

TEST_F(Newcomer, GetsNewQuestsEachDayAndEachWeek) {
  // True as soon as one quest of that kind is finished, not only when the whole list is.
  const auto isFinished = [&](const char* kind) {
    return ask("GetMirbAllTaskInfo", {kind}).contains("<taskstatus>1</taskstatus>");
  };
  const QDate monday(2026, 6, 8);
  const auto go = [&](int days) {
    // days is an offset from the real date, so the test gives the same result whenever it runs. If
    // today were 1 June 2026, go(1) would set 8, for Tuesday 9 June.
    world.set("days", QString::number(QDate::currentDate().daysTo(monday.addDays(days))));
  };
  go(0);
  countDeed(world, nova(), Deed::OpenMail);
  countDeed(world, nova(), Deed::FindFriend);
  for (int egg = 0; egg < 3; ++egg) countDeed(world, nova(), Deed::BreakEgg);
  EXPECT_TRUE(isFinished("0") && isFinished("1") && isFinished("3"));
  // Tuesday clears kind 0 but not the others; the Monday after clears kind 3 as well, and kind 1
  // stays finished for good.
  go(1);
  EXPECT_FALSE(isFinished("0"));
  EXPECT_TRUE(isFinished("1") && isFinished("3"));
  go(7);
  EXPECT_TRUE(isFinished("1"));
  EXPECT_FALSE(isFinished("3"));
}

TEST_F(Newcomer, HearsFromFriendsAtTheirTablesAndNeverTheSameTwice) {
  world.set("greetings", "0.001");
  Player& guest = world.hireBot();
  Player& away = world.hireBot();
  ASSERT_TRUE(world.gameServers[0]->lobby()->table(1)->sit(guest));
  for (const Player* const player : {&guest, &away})
    EXPECT_TRUE(ask("AddMirbFriend", {player->nickname.toLower()}).contains("<flg>1</flg>"));
  // victor is a friend at the same table as guest, so his being played by a client is what must
  // keep him from being given words.
  GameClient victor(servers, "game1");  // says himself what he has to say
  victor.enter("victor", "moonlight2", 1);
  victor.await("UserJoinTable");
  EXPECT_TRUE(ask("AddMirbFriend", {"victor"}).contains("<flg>1</flg>"));
  GameClient common(servers, "common");
  common.signIn("nova", "secret77");
  QStringList read;
  for (int i = 0; i < 3; ++i) {
    const WireMessage message = common.await("ReceiveNewFriendMsg");
    // Of the three friends only guest may write: a message from away or victor would fail here.
    // The texts are compared with those read before, so a repeat fails even if it doesn't follow
    // at once.
    EXPECT_EQ(message["fuid"].toInt(), guest.uid);
    EXPECT_FALSE(read.contains(message["content"]));
    read += message["content"];
  }
}

TEST_F(Newcomer, IsAnsweredByWhoIsOnline) {
  // The test before used 0.001 to bring greetings quickly. This value keeps them away, so a
  // message that comes is an answer.
  world.set("greetings", "1000");
  world.set("speed", "100");
  Player& guest = world.hireBot();
  const Player& away = world.hireBot();
  GameTable& table = *world.gameServers[0]->lobby()->table(1);
  table.rules.isMatch = true;  // or he may get up meanwhile
  ASSERT_TRUE(table.sit(guest));
  GameClient common(servers, "common");
  common.signIn("nova", "secret77");
  const auto write = [&](const Player& reader) {
    common.send("SendNewFriendMsg", QString("<fuid>%1</fuid><content>Hello!</content>").arg(reader.uid));
    EXPECT_EQ(common.await("SendNewFriendMsgResult")["sendFlag"], "1") << "he can read it later";
  };
  write(away);
  // An answer from away would turn up while guest is answering twice, and its fuid would fail the
  // check.
  for (int i = 0; i < 2; ++i) {  // these take longer than any one answer
    write(guest);
    EXPECT_EQ(common.await("ReceiveNewFriendMsg")["fuid"].toInt(), guest.uid);
  }
}

TEST_F(Newcomer, FindsAnEggInTheFirstLetter) {
  const QString mail = ask("GetMirbMailByPage", {"1", "1"});
  EXPECT_TRUE(mail.contains("Animal Egg"));
  // The id is what stands between the first <id> and the next <: from <id>7</id> the two sections
  // take 7. The pet's id is cut out in the same way below.
  const QString taken = ask("GetMirbMailGoods", {mail.section("<id>", 1).section('<', 0, 0)});
  EXPECT_TRUE(taken.contains("0_1_Take a gift out of your mail box")) << qPrintable(taken);
  EXPECT_TRUE(ask("GetLobbyPetInfo").contains("<guiding>2_1</guiding>")) << "needn't buy one";
  // Charm below zero mustn't stand in the way of hatching.
  nova().charm = -5;  // somebody has played a trick on her
  const QString hatching = ask("UserHatchPet", {"28", "0"});
  EXPECT_TRUE(hatching.contains("<nextGuiding>2_2</nextGuiding>")) << qPrintable(hatching);
  EXPECT_TRUE(hatching.contains("142_Collector Lv.1"));
  EXPECT_EQ(nova().gold, 6000);
  const QString pet = hatching.section("<userPetId>", 1).section('<', 0, 0);
  // Speeding up comes before completing, so the test needn't wait for the egg. The birthday is the
  // real date because this test leaves days alone.
  ask("UserSpeedUpHatchPet", {pet});
  EXPECT_TRUE(
      ask("UserCompleteHatchPet", {pet}).contains("<birthday>" + QDate::currentDate().toString(Qt::ISODate)));
}

TEST_F(Newcomer, EntersAMatchWithASpecialTicketUntilTheFirstWin) {
  GameClient game(servers, "game1");
  game.signIn("nova", "secret77");
  game.await("LoginInfo");
  nova().silverTickets = 2;
  const auto enter = [&] { game.send("EnterCompetitionTable", "<buyTicketsFlg>0</buyTicketsFlg>"); };
  enter();
  EXPECT_TRUE(game.await("UserJoinTable").isValid());
  enter();
  EXPECT_TRUE(game.await("UserMessage")["message"].contains("special ticket"));
  // The win is noted directly instead of played. The same request that has just brought a message
  // now leads to a table.
  MatchBag::of(world, nova().uid).hasWon = true;
  enter();
  EXPECT_TRUE(game.await("UserJoinTable").isValid());
  // The three requests together have cost one of the two silver tickets.
  EXPECT_EQ(nova().silverTickets, 1);
}

TEST_F(Newcomer, IsFaithfulWithoutCheckingIn) {
  const auto signInOn = [&](int day) {
    world.set("days", QString::number(day));
    GameClient game(servers, "game1");
    game.signIn("nova", "secret77");
    // The sign-in has to be dealt with before the next call moves the day, or it could count for
    // the wrong one.
    game.await("LoginInfo");
  };
  // Five sign-ins on four different days: if the repeated day 1 counted twice, this would already
  // reach Lv.2, which comes with the fifth day. Day 5 is then left out, so day 6 starts a new row
  // at 1.
  for (const int day : {0, 1, 1, 2, 3}) signInOn(day);
  EXPECT_EQ(titles(), QStringList("Faithful Lv.1"));
  signInOn(4);
  EXPECT_TRUE(titles().contains("Faithful Lv.2"));
  signInOn(6);
  EXPECT_EQ(daysInARow(world, nova()), 1);
}

TEST_F(Newcomer, MakesUpOnlyDaysThatHeCouldHaveCome) {
  const auto canMakeUp = [&] { return ask("GetMirbAllCheckinInfo").contains("<needRemedy>1</needRemedy>"); };
  nova().since = QDate(2026, 6, 10);
  // With an account from 10 June there is no earlier day to make up on the 10th, one on the 11th
  // and two on the 12th.
  for (const auto& [day, can] : {std::pair(10, false), {11, true}, {12, true}}) {
    world.set("days", QString::number(QDate::currentDate().daysTo(QDate(2026, 6, day))));
    EXPECT_EQ(canMakeUp(), can) << day;
  }
  // The loop has left the world at 12 June, so the 10th and the 11th can be made up. After that a
  // third request is refused, as today isn't a missed day.
  for (int day = 0; day < 2; ++day) EXPECT_TRUE(ask("RemedyMirbCheckIn").contains("<flg>1</flg>"));
  EXPECT_FALSE(canMakeUp());
  EXPECT_TRUE(ask("RemedyMirbCheckIn").contains("<flg>0</flg>"));
}

}  // namespace
