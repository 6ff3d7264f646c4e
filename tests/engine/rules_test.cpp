// What the rules allow: whom a role may choose, who may speak where, which buttons show, and what becomes of
// a motion that comes while others play.
#include "EngineTest.h"
#include "rules/table/TableRules.h"
#include "rules/util/KillRenWuConstant.h"

namespace {

using Const = KillGameConst;
using Motions = KillRenWuConstant;

// One sign a seat: ! may be chosen, x is forbidden, - is no target at all.
QString targets(const UserTableEntity& table) {
  QString signs;
  for (int chair = 0; chair < 11; ++chair) {
    // An empty flag is no target and one particular value is forbidden. Whatever else stands there
    // counts as a choice, so this does not tell different actions apart.
    const QString action = table.seat(chair).canOperateFlg;
    signs += action.isEmpty() ? '-' : action == Const::RENWU_OPERATE_FLG_JINZHI ? 'x' : '!';
  }
  return signs;
}

TEST_F(EngineTest, EachRoleChoosesItsTargetsAndSendsItsAction) {
  // The seats: the player, a stranger, a dead one, a free one, another of the same role, one in smoke, one
  // whom somebody has kidnapped tonight, one whom the player kidnapped yesterday, one in smoke whom somebody
  // else did, one who was chosen already tonight, and one who does not play.
  const struct {
    // Character n of targets belongs to seat n. For role 1, "-!---x!!x!-" leaves out the player,
    // the dead, the free seat and the one of the same role, and forbids seats 5 and 8, which are
    // in smoke. Role 8 differs: it may not choose seats 6 and 7, but may choose seat 8 in spite of
    // the smoke.
    int role;
    const char *targets, *message;
  } cases[] = {
      {0, "-----------", ""},
      {1, "-!---x!!x!-", "KillerNightAction"},
      {2, "-!---x!!x!-", "PoliceNightAction"},
      {3, "!!--!x!!x!-", "DoctorNightAction"},
      {4, "-!--!x!!x!-", "SniperNightAction"},
      {5, "-!--!x!!xx-", "SpyNightAction"},
      {6, "-!--!x!!xx-", "TerroristNightAction"},
      {7, "-!--!x!!xx-", "CowboyNightAction"},
      {8, "-!--!xxx!!-", "KidnapperNightAction"},
      {9, "-!--!x!!xx-", "ZombieNightAction"},
      {10, "!!--!x!!x!-", "RiotpoliceNightAction"},
      {11, "-!--!x!!xx-", "PyromaniaNightAction"},
      {12, "!!--!x!!x!-", "TengMoNightAction"},
      {13, "!!--!x!!x!-", "TianShaNightAction"},
      {14, "-----------", ""},
  };
  for (const auto& [role, expected, action] : cases) {
    SCOPED_TRACE(role);
    sit(11);
    startGame(role, 2);
    say("TianShaSkillType", {"0"});
    UserTableEntity& table = engine.table;
    // The seats are changed before startNight, since the marks are read right after it.
    table.seat(2).deadFlg = 1;
    table.setSeat(3, "", kUid);
    table.seat(4).shenFen = role;
    table.seat(5).yanWuOperateFlg = table.seat(8).yanWuOperateFlg = "1";
    const auto kidnap = [&](int chair, int by, int day) {
      table.seat(chair).continueOperateFlg = Const::RENWU_OPERATE_FLG_BANGJIA;
      table.seat(chair).actionChairId = by;
      table.seat(chair).operateDayCount = day;
    };
    kidnap(6, 1, 2);
    kidnap(7, 0, 1);
    kidnap(8, 1, 1);
    // The flag of tonight's action depends on the role, so it is looked up. Roles 5, 6, 7, 9 and
    // 11 may not choose such a seat again, while the others that act may.
    table.seat(9).currentOperateFlg = Const::getNightOperateFlgByShenFen(role, "0");
    table.seat(10).gamePlayerFlg = 0;
    startNight(2, "pass");
    EXPECT_EQ(targets(table), expected);
    // The task begins with "Tap wh" exactly when at least one seat may be chosen.
    EXPECT_EQ(scene.task.startsWith("Tap wh"), QString(expected).contains('!')) << qPrintable(scene.task);

    for (int chair = 0; chair < 11; ++chair) {
      sent.clear();
      touch(chair);
      // A forbidden seat has to stay as silent as one that is no target; the two differ in their
      // marks, not in what is sent.
      const bool acts = expected[chair] == '!';
      EXPECT_EQ(takeSent(), acts ? QStringList(action) : QStringList()) << chair;
      if (!acts) continue;
      EXPECT_TRUE(last.contains(QString("<choseChairId>%1</choseChairId>").arg(chair))) << qPrintable(last);
      EXPECT_TRUE(last.contains("<synId>pass</synId>"));
    }
    // After an action the choices turn into forbidden seats and the rest stays as it was:
    // "-!---x!!x!-" becomes "-x---xxxxx-".
    table.hasActionFlg = 1;
    engine.touches.setTargets();
    EXPECT_EQ(targets(table), QString(expected).replace('!', 'x')) << "one action a night";
    if (role != 3 && role != 4) continue;
    // hasActionFlg goes back to 0 as well, so the blank marks can come from nothing but the used
    // up count. This is tried for roles 3 and 4.
    table.hasActionFlg = table.remainActionCount = 0;
    engine.touches.setTargets();
    EXPECT_EQ(targets(table), "-----------") << "all uses are gone";
  }
}

TEST_F(EngineTest, PlayersSpeakWhereTheyMay) {
  enum Who { Living, Dead, Watcher, Vip, Service };
  enum When { Before, AtNight, ByDay };
  const QString pub = "ClientPublicChatMessage", team = "ClientTeamChatMessage", vip = "VipChatContext";
  const struct {
    Who who;
    When when;
    int role;
    // A channel that is not listed must send nothing: value gives an empty string for it, which
    // equals the joined empty list.
    QMap<int, QString> channels;  // those where something is sent
  } cases[] = {
      {Living, Before, -1, {{2, pub}, {3, team}}},
      {Vip, Before, -1, {{2, pub}, {3, team}, {10, vip}}},
      {Living, ByDay, 0, {{2, pub}}},
      {Living, AtNight, 0, {}},
      {Living, AtNight, 1, {{6, team}}},
      {Living, ByDay, 1, {{2, pub}, {6, team}}},
      {Living, AtNight, 2, {{5, team}}},
      {Living, AtNight, 9, {}},
      {Dead, ByDay, 0, {{3, team}}},
      {Dead, AtNight, 0, {{3, team}}},
      {Watcher, ByDay, -1, {{3, team}}},
      {Vip, ByDay, 0, {{2, pub}}},
      {Service, AtNight, 0, {{2, pub}}},
  };
  for (const auto& [who, when, role, channels] : cases) {
    SCOPED_TRACE(QString("%1 %2 %3").arg(who).arg(when).arg(role).toStdString());
    // player and engine are shared by all cases, so each case sets every property anew, or a Vip
    // or Service setting would leak into the next one.
    player.uid = kUid;
    player.vipLevel = who == Vip ? "2" : "0";
    player.gmFlg = who == Service ? "1" : "0";
    sit(10, who == Watcher);
    // A watcher gets no role message, so the group he writes to has to follow from the start of
    // the game alone. Death is set by hand once the day or night has begun.
    if (when != Before) {
      say("GameStart", {});
      if (who != Watcher)
        hear("TeamShenFenAndChairId", {"7", QString::number(role), "0", "1", "0"});
      else
        EXPECT_EQ(engine.table.myTeamChatGroup, KillGameConst::CHAT_UI_TYPE_YouLing) << "where he writes";
      when == AtNight ? startNight() : startDay();
      if (who == Dead) engine.mySeat().deadFlg = 1;
    }
    for (int channel = 0; channel <= 10; ++channel) {
      sent.clear();
      raise(SendChatEvent({.uiType = channel, .chatContent = "hello"}));
      EXPECT_EQ(takeSent().join(' '), channels.value(channel)) << channel;
      // Two ticks pass between the messages, or the limit on quick writing, tried at the end,
      // would silence channels that are allowed.
      clock.advance(2 * Countdown::kTick);
    }
  }

  // Goes on with the last case, a Service player at night, who may write on channel 2. No time
  // passes between the two messages, so the second is held back and a notice appears in the chat
  // instead.
  raise(SendChatEvent({.uiType = 2, .chatContent = "one"}));
  sent.clear();
  raise(SendChatEvent({.uiType = 2, .chatContent = "two"}));
  EXPECT_TRUE(sent.isEmpty());
  EXPECT_EQ(scene.chat.last(), "2 Slow down a bit!");
}

TEST_F(EngineTest, ButtonsFollowTheTable) {
  // Join, wait for the next round, host's settings, start, VIP invitation, exit, expressions and gifts.
  const auto shown = [this] {
    // The letters come in this fixed order whatever was switched on first, so the strings below
    // can be compared as they are.
    const TableButtons& b = scene.buttons;
    QString signs;
    for (const auto& [isOn, sign] : {std::pair{b.join, 'j'},
                                     {b.waitNextRound, 'w'},
                                     {b.hostSettings, 'h'},
                                     {b.start, 's'},
                                     {b.vipInvite, 'v'},
                                     {b.exit, 'x'},
                                     {b.gift, 'g'}})
      if (isOn) signs += sign;
    return signs;
  };
  sit(9);
  EXPECT_EQ(shown(), "hxg") << "ten are needed here";
  // The tenth player brings the start button. When seat 3 becomes the host, both the settings and
  // the start button go.
  hear("RealInSeatPlayerCount", {"7", "10"});
  EXPECT_EQ(shown(), "hsxg");
  hear("FangZhuChairId", {"7", "3"});
  EXPECT_EQ(shown(), "xg");
  startGame(0);
  EXPECT_EQ(shown(), "g") << "the living stay";
  // The exit depends on being alive: death brings it and takes the gifts away, and revival turns
  // both round again.
  say("MakePlayerDeadResult", {"-1", "0", "13", "0", "0", "", ""});
  EXPECT_EQ(shown(), "x");
  say("DoctorActionResult", {"0", "1", "18"});
  EXPECT_EQ(shown(), "g") << "alive again";
  hear("FangZhuChairId", {"7", "0"});
  say("GameOverResult", {"1", "1", "", "", "", ""});
  EXPECT_EQ(shown(), "hxg");
  // After a game the start button stays away although enough players sit there. By 41 ticks it is
  // back.
  clock.advance(41 * Countdown::kTick);
  EXPECT_EQ(shown(), "hsxg") << "after the rest";

  sit(10, true);
  EXPECT_EQ(shown(), "jx");
  say("GameStart", {});
  EXPECT_EQ(shown(), "wx");
  // With 18 seated the table is full, so there is no next round to wait for.
  hear("RealInSeatPlayerCount", {"7", "18"});
  EXPECT_EQ(shown(), "x");

  player.uid = kUid;
  sit(10, false, "1");
  EXPECT_EQ(shown(), "x") << "in a match the server does it all";
  hear("TableAllSeatInfo", {"7", "0", "0", record(0), "0", "0"});
  EXPECT_EQ(shown(), "") << "its players are awaited";
  // Just over five minutes, after which the players of a match are no longer held at the table.
  clock.advance(300'100);
  EXPECT_EQ(shown(), "x");
  say("DelayStartGame", {});
  EXPECT_EQ(shown(), "") << "it is about to start";
}

TEST(TableRules, NoDayCountIsTooLarge) {
  constexpr int kLast = std::numeric_limits<int>::max(), kFirst = std::numeric_limits<int>::min();
  UserTableEntity table;
  OneUserEntity seat;
  seat.continueOperateFlg = Const::RENWU_OPERATE_FLG_BANGJIA;
  // A kidnapping holds on the day after it: from day 2 it counts on day 3 but not on day 4. The
  // last two rows stand at the edge of int, where adding 1 to the largest day would overflow. If
  // that wrapped round to the smallest int, the last row would wrongly hold.
  for (const auto& [since, day, isKidnapped] :
       {std::tuple(2, 3, true), {2, 4, false}, {kLast - 1, kLast, true}, {kLast, kFirst, false}}) {
    seat.operateDayCount = since, table.gameDayCount = day;
    EXPECT_EQ(TableRules::isKidnapped(table, seat, 1), isKidnapped) << day;
  }
}

TEST(TableRules, ANewMotionPlaysWaitsReplacesOrIsDropped) {
  using enum TableRules::MotionTurn;
  constexpr int kStand = 1, kDie = 301, kNeedle = 502, kRose = 8001, kPig = 8017, kSmile = 9001, kWin = 1101;
  // last is the newest motion of the seat, 0 for none, and isPlaying tells whether it has begun.
  // So kDie waits behind a kStand that is running but replaces one that has not started. The
  // needle lets a rose wait, while dying drops it.
  const struct {
    int last;
    bool isPlaying;
    int next;
    TableRules::MotionTurn turn;
  } cases[] = {
      {0, false, kSmile, PlaysNow},
      {kStand, true, kSmile, PlaysNow},
      {kStand, true, kDie, Waits},
      {kStand, true, 1005, Waits},
      {kStand, false, kDie, ReplacesTheLast},
      {kNeedle, true, kDie, Waits},
      {kNeedle, true, kRose, Waits},
      {kDie, true, kRose, Dropped},
      {1005, true, kRose, Dropped},
      {kNeedle, true, kSmile, Dropped},
      {kNeedle, true, kWin, Waits},
      {kNeedle, true, kStand, Dropped},
      {kPig, true, kSmile, Dropped},
      {kPig, true, kStand, Waits},
      {kRose, true, kSmile, PlaysNow},
      {kRose, false, kSmile, ReplacesTheLast},
      {kRose, true, kStand, Waits},
      {kSmile, true, kSmile, PlaysNow},
      {kSmile, true, kStand, Waits},
      {kWin, true, kRose, PlaysNow},
      {kWin, true, kSmile, Dropped},
      {kWin, true, kStand, Waits},
  };
  for (const auto& [last, isPlaying, next, turn] : cases) {
    OneUserEntity seat;
    // The seat needs a uid, because a free chair drops every motion, as the last check shows.
    seat.uid = 1;
    if (last)
      seat.pushOneRenWuMotion(std::make_shared<RenWuMotion>(RenWuMotion{
          .motionNumber = last, .motionType = Motions::getRenWuMotionType(last), .playFlg = isPlaying}));
    EXPECT_EQ(TableRules::turnOf(seat, next, true), turn) << last << " " << next;
  }
  // A pig lies still, unless it dies, is hit or turns into something else.
  OneUserEntity pig;
  pig.uid = 1;
  pig.magicNumber = Const::GIFT_MAGIC_NUMBER_PIG;
  for (const int motion : {kStand, kSmile, kNeedle, kRose})
    EXPECT_EQ(TableRules::turnOf(pig, motion, true), Dropped) << motion;
  for (const int motion : {kDie, 1005, 8015, 8020, kWin})
    EXPECT_EQ(TableRules::turnOf(pig, motion, true), PlaysNow) << motion;
  // The magic is cleared so that the drop comes from death and not from being a pig.
  pig.deadFlg = 1;
  pig.magicNumber = 0;
  EXPECT_EQ(TableRules::turnOf(pig, kStand, true), Dropped) << "the dead stay down";
  EXPECT_EQ(TableRules::turnOf({}, kSmile, true), Dropped) << "a free chair";
}

}  // namespace
