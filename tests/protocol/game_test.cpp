// Against the stand-in servers: a whole game, from the sign-in to the results, and a message between friends.
#include "loopback.h"
#include "rules/entity/GameSyncEntity.h"
#include "rules/entity/UserTableEntity.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/socketdata/ServerConnection.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "server/Lobby.h"
#include "server/Servers.h"
#include "testing.h"

using namespace SendXmlHelper;

namespace {
// For these types hear() does not compare the values with those on the wire.
const QStringList kChatTypes{"PublicChatMessage", "TeamChatMessage", "PlayerLastWords", "SLaBa", "SDaLaBa"};

// Sits down at the first table and takes part in all that the game offers.
class Guest : public Notifier {
 public:
  // The listeners are in place before open(), so no notice can be missed.
  explicit Guest(const Servers& servers) {
    connection_.listen(ServerConnection::kConnected, this, [this] {
      connection_.send(buildUserLoginXml("oskar", "moonlight3", 1, "1.00", 1, "Test"));
    });
    connection_.listen(this, &Guest::hear);
    connection_.open("127.0.0.1", servers.port("game1"), "oskar");
  }

  QStringList course;  // the types of all messages, without repetitions
  UserTableEntity table;

 private:
  // Reads each message twice, through XmlDataHelper and as raw fields, and expects the same type
  // and the same values in the same order. A message that cannot be read ends the function before
  // it is answered.
  void hear(const ServerConnection::MessageEvent& event) {
    const auto message = XmlDataHelper::dateHelper(event.xml);
    ASSERT_TRUE(message) << event.xml.toStdString();
    const WireMessage sent = WireMessage::read(event.xml.toUtf8());
    QStringList values;
    for (const auto& [name, text] : sent.fields) values << text;
    EXPECT_EQ(message->type, sent.type);
    if (!kChatTypes.contains(sent.type)) {
      EXPECT_EQ(message->values, values) << event.xml.toStdString();
    }
    // Only neighbours are merged. A type that returns after another one is listed again, which is
    // why the test can look for its last place.
    if (course.isEmpty() || course.last() != message->type) course << message->type;
    answer(*message);
  }

  // Plays the guest by reacting to what the server says: sign in, wait for the last part of the
  // table list, enter table 1, sit down, start the game, then act, vote and speak when asked. What
  // later steps need is kept in table, sync_ and uid_.
  void answer(const ServerMessage& message) {
    const QString& type = message.type;
    // Read before the message is handled. UserJoinTable changes the table number, so that branch
    // uses table.tableId instead.
    const int tableId = table.tableId, chair = table.chairId;
    if (type == "LoginInfo") {
      uid_ = message.number("uid");
      connection_.send(buildGetChairStatusDataXml(uid_));
    } else if (type == "InRoomSynId") {
      // This must arrive before the last TeamTableInfo, as entering a table sends it back.
      sync_.inRoomSynId = message.text("inRoomSynId");
    } else if (type == "TeamTableInfo" && message.text("lastOne") == "1") {
      connection_.send(buildUserSelectGameTableXml(uid_, 1, "", "enter", sync_.inRoomSynId));
    } else if (type == "UserJoinTable") {
      table.tableId = message.number("tableId");
      connection_.send(buildUserGetTableAllInfoXml(table.tableId, uid_));
      connection_.send(buildClientUserSitDownInChairXml(table.tableId, uid_, "", ""));
    } else if (type == "TableAllSeatInfo") {
      const QStringList seats = message.text("allSitUserInfo").split(':');
      // value(i) gives an empty text for a seat missing from the list, so each seat is set.
      for (int i = 0; i < KillGameConst::TABLE_SEAT_COUNT; ++i) table.setSeat(i, seats.value(i), uid_);
    } else if (type == "OneSitUserInfo") {
      table.setSeat(message.number("chairId"), message.text("oneSitUserInfo"), uid_);
    } else if (type == "RealInSeatPlayerCount" || type == "UserMessage") {
      // A UserMessage is taken as a refusal and answered with another attempt to start.
      if (type == "UserMessage" || message.number("count") >= 8)  // a table may still rest from its last game
        connection_.send(buildClientFangZhuStartGameXml(tableId, uid_));
    } else if (type == "TeamShenFenAndChairId") {
      if (message.text("teamChairId").split(',').contains(QString::number(chair)))
        table.seat(chair).shenFen = message.number("shenFenType");
    } else if (type == "PlayerNightActionTimeAndSyncId") {
      // Night actions are announced per role. The guest acts when the announced role is its own
      // and the id is not -1.
      if (message.number("shenFenTyp") != table.seat(chair).shenFen || message.text("actionSynId") == "-1")
        return;
      // The guest does not work out who may be chosen but names each seat in turn; the votes below
      // do the same.
      for (int target = 0; target < KillGameConst::TABLE_SEAT_COUNT; ++target)
        connection_.send(buildClientKillerNightActionXml(tableId, uid_, target, message.text("actionSynId")));
    } else if (type == "VoteSynIdAndRemianRegretCount" &&
               message.text("voteType") == KillGameConst::VOTE_TYPE_VOTE) {
      for (int target = 0; target < KillGameConst::TABLE_SEAT_COUNT; ++target)
        connection_.send(buildClientPlayerVoteActionXml(tableId, uid_, target, message.text("actionSynId")));
    } else if (type == "MakePlayerDeadResult") {
      for (const QString& dead : message.text("lastWordPlayerInfo").split(','))
        if (dead.startsWith(QString("%1_").arg(chair)))
          connection_.send(
              buildClientPlayerSendLastWordsXml(tableId, uid_, "farewell", 0, dead.section('_', 1)));
    }
  }

  ServerConnection connection_;
  GameSyncEntity sync_;
  int uid_ = 0;
};
}  // namespace

TEST(RecordedGame, ArrivesInOrder) {
  Servers servers;
  // Set before the start, so the game runs at this speed from the beginning.
  servers.world.set("speed", "1000");
  // start() returns an error text; an empty one means success.
  ASSERT_EQ(servers.start({}, 3), "");
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(1);
  // Table 1 is the one the guest enters. A game may be running there, and the seats are cleared
  // once it is over.
  ASSERT_TRUE(waitFor([&] { return !table.game; }));
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    if (table.seats[chair].player) table.standUp(chair);  // so the guest will be the host
  Guest player(servers);
  // Waits for a result that comes after the mission info, so a GameOverResult from before does not
  // end the wait.
  ASSERT_TRUE(waitFor([&] {
    return player.course.contains("JobMissionInfo") &&
           player.course.lastIndexOf("GameOverResult") > player.course.indexOf("JobMissionInfo");
  })) << player.course.join(' ').toStdString();

  const qsizetype gameStart = player.course.lastIndexOf("GameStart");
  // A missing type has the index -1, which is never greater than last, so it fails the check as a
  // wrong order does.
  qsizetype last = -1;
  for (const char* type : {"LoginInfo", "TeamTableInfo", "UserJoinTable", "RoomInfo", "TableAllSeatInfo"}) {
    EXPECT_GT(player.course.indexOf(type), last) << type;
    last = player.course.indexOf(type);
  }
  last = gameStart;
  for (const char* type : {"TeamShenFenAndChairId", "StartPlayNightMC", "StartNight", "StopNight",
                           "GameOverFlag", "JobMissionInfo", "GameOverResult"}) {
    // The search begins at the last GameStart, so nothing before it can stand in for a step of
    // this game.
    EXPECT_GT(player.course.indexOf(type, gameStart), last) << type;
    last = player.course.indexOf(type, gameStart);
  }
  EXPECT_EQ(player.table.getNickNameByChairId(player.table.chairId), "Oskar");
}

TEST(CommonServer, CarriesWhatFriendsWrite) {
  Servers servers;
  ASSERT_EQ(servers.start({}, 3), "");
  // The account writes to itself, so one connection both sends and receives.
  const int uid = servers.world.account("oskar")->uid;
  struct Listener : Notifier {
    void hear(const ServerConnection::MessageEvent& event) {
      const auto message = XmlDataHelper::dateHelper(event.xml);
      if (message && message->type == "ReceiveNewFriendMsg") content = message->text("content");
    }
    QString content;
  } listener;
  // Declared after listener and so destroyed before it.
  ServerConnection connection;
  // Sign-in and message go out in this order on one connection, without waiting for an answer
  // between them.
  connection.listen(ServerConnection::kConnected, &listener, [&] {
    connection.send(buildUserLoginCommonServerXml("oskar", "moonlight3", 1, "Test"));
    connection.send(buildSendFriendChatXml(uid, uid, "<村> ]]> &amp;\nquit"));
  });
  connection.listen(&listener, &Listener::hear);
  connection.open("127.0.0.1", servers.port("common"), "oskar");
  ASSERT_TRUE(waitFor([&] { return !listener.content.isEmpty(); }));
  // The end mark of a CDATA section and the written entity arrive unchanged; the line break has
  // become a space on the way.
  EXPECT_EQ(listener.content, "<村> ]]> &amp; quit");
}
