// A recorded game of each kind of table, with gifts and expressions. The test keeps its own account of each
// game, from the servers' side of the wire, and touches every seat whenever the player may act.
#include <QDirIterator>

#include "EngineTest.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "rules/util/KillRenWuConstant.h"
#include "server/Roles.h"
#include "server/Wire.h"

namespace {

// Keeps deaths and votes apart from the engine, so the test compares two separate readings of the
// same messages. What it knows builds up from line to line, so hear has to get every message in
// order.
struct Account {
  int chair = -1, role = -1;
  QString pass;
  bool isRegret = false;  // only the vote can be touched
  QSet<int> dead, players;
  QMap<int, int> votes;

  // Whether the player may choose now.
  bool hear(const WireMessage& message) {
    const QString& type = message.type;
    // toInt yields 0 for text that is no number, so a comparison with 0 also matches an unreadable
    // value.
    const auto number = [&](const char* name) { return message[name].toInt(); };
    if (type == "OneSitUserInfo") {
      const int seat = number("chairId"), uid = message["oneSitUserInfo"].section(';', 0, 0).toInt();
      // A uid of 0 or less empties the seat. The casts to void let both branches share one type,
      // since insert and remove return different things.
      uid > 0 ? void(players.insert(seat)) : void(players.remove(seat));
      if (uid == kUid) chair = seat;
    }
    if (type == "TeamShenFenAndChairId") role = number("shenFenType");
    if (type == "PlayerComeToZombie") role = Zombie;
    if (type == "MakePlayerDeadResult") {
      // A target with doctorSaveRes 2 stays alive. For deadReason 4 and 6 the acting seat dies as
      // well, whatever became of the target.
      if (number("doctorSaveRes") != 2) dead += number("targetChairId");
      if (number("deadReason") == 4 || number("deadReason") == 6) dead += number("actionChairId");
      // Each entry starts with a seat, up to the first underscore. Empty parts must be skipped,
      // because "" would read as 0 and count seat 0 as dead.
      for (const QString& with : message["deadWithSpyInfo"].split(',', Qt::SkipEmptyParts))
        dead += with.section('_', 0, 0).toInt();
    }
    if (type == "DoctorActionResult" && number("resurgence") == 1) dead -= number("resultChairId");
    if (type == "OnePlayerVoteResult" && number("voteType") == 1) votes.remove(number("myChairId"));
    if (type == "OnePlayerVoteResult" && number("voteType") == 0)
      votes[number("myChairId")] = number("choseChairId");
    if (type.endsWith("TicketOver")) votes[number("actionChairId")] = number("choseChairId");
    if (QStringList{"StartPlayNightMC", "PlayerNightActionTimeAndSyncId", "StopNight", "PoliceCheckResult",
                    "GameOverResult"}
            .contains(type))
      votes.clear();
    if (type == "GameOverResult") dead.clear();

    // Two kinds of message open a choice. Taking a vote back sets action and pass too but returns
    // false, as no seat may be touched for it. The night action depends on role, so the role has
    // to be known before.
    const bool isVote = type == "VoteSynIdAndRemianRegretCount";
    if (!isVote && type != "PlayerNightActionTimeAndSyncId") return false;
    pass = message["actionSynId"];
    isRegret = isVote && number("voteType") == 1;
    action = isRegret ? "PlayerRegretAction" : isVote ? "PlayerVoteAction" : RoleInfo::of(role).nightMessage;
    return pass != "-1" && !dead.contains(chair) && !isRegret;
  }
  static constexpr int kUid = 1002;
  QString action;
};

struct RecordedGame : EngineTest, testing::WithParamInterface<QString> {};

TEST_P(RecordedGame, IsShownAndPlayedAsItWent) {
  QFile file(GetParam());
  ASSERT_TRUE(file.open(QFile::ReadOnly));
  player.uid = Account::kUid;
  player.money = 5000;
  Account account;
  int turns = 0, results = 0;
  Notifier listener;
  engine.listen(&listener, [&](const SaveJieSuanInfoEvent& event) {
    ++results;
    EXPECT_EQ(event.shenFen, account.role);
    EXPECT_EQ(event.myChairId, account.chair);
  });
  engine.startGame(1, "", "0");
  // Stops at the first empty line or at the end of the file, since both leave line empty. A blank
  // line in the middle of a recording would cut the game short.
  for (QByteArray line; !(line = file.readLine().trimmed()).isEmpty();) {
    SCOPED_TRACE(line.left(400).toStdString());
    const WireMessage message = WireMessage::read(line);
    // The account hears the message before the engine does, because the listener above compares
    // the event with account.role and account.chair while the engine is still handling it.
    const bool mayChoose = account.hear(message);
    takeMotions();
    // Drops what the touches of the previous turn sent, so that whatever is in sent afterwards
    // comes from this message.
    sent.clear();
    engine.gameDateHelper(*XmlDataHelper::dateHelper(line));
    EXPECT_TRUE(sent.isEmpty()) << "nothing goes out by itself";
    clock.advance(50);

    for (int chair = 0; chair < 18; ++chair)
      EXPECT_EQ(engine.table.seat(chair).deadFlg == 1, account.dead.contains(chair)) << chair;
    EXPECT_EQ(scene.votes, account.votes);
    if (message.type == "PlayerLastWords") {
      EXPECT_EQ(scene.lastWords.value(message["chairId"].toInt()), message["content"].toHtmlEscaped());
    }
    if (message.type == "PublicChatMessage") {
      EXPECT_TRUE(scene.chat.last().endsWith(':' + message["chat"].toHtmlEscaped()));
    }

    if (!mayChoose) continue;
    ++turns;
    int choices = 0;
    // Touches all 18 seats, allowed or not. One that sends nothing is no choice. One that sends
    // must send the expected action, aim at a living player and carry the pass of this turn.
    for (int chair = 0; chair < 18; ++chair) {
      touch(chair);
      const QStringList types = takeSent();
      if (types.isEmpty()) continue;
      ++choices;
      EXPECT_EQ(types, QStringList(account.action));
      EXPECT_TRUE(account.players.contains(chair) && !account.dead.contains(chair)) << chair;
      EXPECT_TRUE(last.contains("<synId>" + account.pass + "</synId>")) << qPrintable(last);
    }
    EXPECT_GT(choices, 1);
  }
  EXPECT_GT(turns, 0);
  EXPECT_EQ(results, 1);
  EXPECT_EQ(engine.table.gameStart, 0);
  EXPECT_EQ(scene.clock, -1);
  EXPECT_TRUE(scene.lastWords.isEmpty() && !scene.isWriting && !scene.canBurn);
  EXPECT_TRUE(scene.buttons.exit);
  EXPECT_EQ(scene.prompts, QStringList());
}

// Whatever the values are, the engine neither breaks nor stays broken.
TEST_P(RecordedGame, SurvivesNonsense) {
  QFile file(GetParam());
  ASSERT_TRUE(file.open(QFile::ReadOnly));
  player.uid = Account::kUid;
  engine.startGame(1, "", "0");
  const QStringList lines = QString(file.readAll()).split('\n', Qt::SkipEmptyParts);
  // The values are empty, negative, one past the last seat (0 to 17), the largest int, a number
  // too large for an int, bare separators, and lists with seats out of range.
  for (const QString value :
       {"", "-1", "18", "2147483647", "99999999999", "_;:,_,;:", "0_0_0_0,99_99_99,-5_1"}) {
    for (const QString& line : lines) {
      const ServerMessage message = *XmlDataHelper::dateHelper(line);
      engine.gameDateHelper(message);
      // A message with five values becomes four times the nonsense and then a rising mark. The
      // real message goes first, so the nonsense meets a game in progress.
      const QStringList nonsense(message.values.size() - 1, value);
      hear(message.type, nonsense + QStringList(QString::number(--mark)));  // marked as new
      hear(message.type, {});
      touch(value.toInt());
      endMotion(value.toInt(), value.toInt());
    }
    clock.advance(60'000);
  }
  // The same engine then has to play an ordinary night, so whatever the nonsense left behind must
  // not get in the way of a new game.
  player.uid = kUid;
  sit();
  startGame(1);
  startNight();
  touch(4);
  EXPECT_EQ(takeSent(), QStringList("KillerNightAction"));
}

QStringList games() {
  QStringList names;
  for (QDirIterator files(":/games"); files.hasNext();) names += files.next();
  return names;
}
// GoogleTest takes letters, digits and underscores in a name, so the folder, the last four
// characters and the other dots go: ":/games/a.b.txt" gives "ab". Two files that shorten to the
// same name would clash.
INSTANTIATE_TEST_SUITE_P(Games, RecordedGame, testing::ValuesIn(games()), [](const auto& game) {
  return game.param.section('/', -1).chopped(4).remove('.').toStdString();
});

}  // namespace
