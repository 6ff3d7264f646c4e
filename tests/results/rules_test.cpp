// What the results and the host's settings decide without a window.
#include "rules/entity/UserEntity.h"
#include "rules/table/TableHost.h"
#include "rules/util/GameClientConst.h"
#include "terms/Terms.h"
#include "testing.h"
#include "text/ui/hosting/RoleSetEntity.h"
#include "text/ui/results/GameResultEntity.h"
#include "text/ui/results/KillGameContributeConstant.h"
#include "text/ui/results/MatchEntry.h"

namespace {

SaveJieSuanInfoFields resultOf(int myGroup, int winGroup) {
  return {.myGroup = myGroup, .winGroup = winGroup};
}

TEST(GameResult, ListsTheOwnCampThenTheWinners) {
  // The own camp comes first, and a watcher is treated like camp 0. A winning camp 1, 2 or 3
  // follows, but camp 0 isn't moved up for camps 2 and 3: with own 3 and winner 0 the order is 3,
  // 1, 2, 0. An unknown own camp gives no list, and an unknown winner counts like winner 1.
  const struct {
    int own, winner;
    std::vector<int> order;
  } cases[] = {{1, 1, {1, 0, 2, 3}},  {1, 2, {1, 2, 0, 3}}, {1, 3, {1, 3, 0, 2}}, {1, 0, {1, 0, 2, 3}},
               {0, 1, {0, 1, 2, 3}},  {0, 2, {0, 2, 1, 3}}, {0, 3, {0, 3, 1, 2}}, {0, 0, {0, 1, 2, 3}},
               {2, 1, {2, 1, 0, 3}},  {2, 2, {2, 1, 0, 3}}, {2, 3, {2, 3, 0, 1}}, {2, 0, {2, 1, 0, 3}},
               {3, 1, {3, 1, 0, 2}},  {3, 2, {3, 2, 1, 0}}, {3, 3, {3, 1, 0, 2}}, {3, 0, {3, 1, 2, 0}},
               {-1, 2, {0, 2, 1, 3}}, {4, 1, {}},           {2, -9, {2, 1, 0, 3}}};
  for (const auto& [own, winner, order] : cases)
    EXPECT_EQ(GameResultEntity(resultOf(own, winner)).campOrder(), order) << own << " " << winner;
}

TEST(GameResult, FindsTheOwnRow) {
  // Chair 5 stands in all four lists with a different score or none, so the score tells which row
  // was taken.
  SaveJieSuanInfoFields result{.myChairId = 5,
                               .policeGroupPlayerResult = ";4_0_2_2__Ann_0_1;5_0_2_2__Bob_0_2",
                               .pingminGroupPlayerResult = "5_0_0_0__Bob_0_3",
                               .killerGroupPlayerResult = "5_0_1_1__Bob_0_4",
                               .zombieGroupPlayerResult = "5"};
  // With role 0, group 1 is looked up among the civilians, hence score 3 and not 2. The last
  // camp's row is a bare chair number: it is found, but its score is empty.
  const struct {
    int group, role;
    const char* score;
  } cases[] = {{1, 2, "2"}, {1, 0, "3"},       {0, 0, "3"},    {2, 1, "4"},
               {3, 9, ""},  {-1, -1, nullptr}, {9, 0, nullptr}};
  for (const auto& [group, role, score] : cases) {
    result.myGroup = group, result.shenFen = role;
    const GameResultEntity entity(result);
    // An empty score and a missing row look alike as text, so whether there is a row is compared
    // by itself.
    ASSERT_EQ(entity.own() != nullptr, score != nullptr) << group;
    EXPECT_EQ(entity.own() ? entity.own()->score : QString(), QString(score)) << group;
  }
}

TEST(GameResult, ReadsWhatIsThere) {
  // One row with all fields, one that breaks off, one whose role never changed, and an empty one.
  // What is missing or not a number counts as no, or as -1 for a role.
  const PlayerResult full("4_1_9_0__Bob_1_-3_0_1_0"), bare("7_x__"), same("0_0_3_3__A_0_5_2"), none("");
  EXPECT_TRUE(full.isOffline && full.isDead && full.hasLover && !full.isVip && !full.hasPet);
  EXPECT_EQ(full.chairId, 4);
  EXPECT_EQ(full.shenFen, 9);
  EXPECT_EQ(full.startShenFen, 0);
  EXPECT_EQ(full.score, "-3");
  EXPECT_FALSE(bare.isOffline || bare.isDead || bare.isVip);
  EXPECT_EQ(bare.startShenFen, -1);
  // Role 3 at the start and at the end is no change, so no start role is kept. In the first row 0
  // became 9, and the 0 stays.
  EXPECT_EQ(same.startShenFen, -1);
  // The VIP field holds 2 here, so it is a level, and more than 1 counts as well.
  EXPECT_TRUE(same.isVip);
  EXPECT_EQ(none.shenFen, -1);

  // Empty entries are dropped: "1;;3;;" leaves two rows. The other list has 15 + 1 entries, and
  // chair 17 must still be its last.
  const GameResultEntity gaps(
      {.policeGroupPlayerResult = "1;;3;;", .killerGroupPlayerResult = QString("2;").repeated(15) + "17;"});
  EXPECT_EQ(gaps.camps[1].size(), 2u);
  EXPECT_EQ(gaps.camps[2].back().chairId, 17) << "nobody loses his row to an empty one";
  // A camp takes 18 rows at most, however long the list is.
  const GameResultEntity flood({.policeGroupPlayerResult = QString("1;").repeated(50000)});
  EXPECT_EQ(flood.camps[1].size(), 18u);
}

// The price of one ticket in gold and in diamonds.
constexpr int kGold = terms::SILVER_TICKET, kDiamonds = terms::GOLD_TICKET;

TEST(MatchEntry, FindsTheCheapestWay) {
  const QString buyForGold = "Sure you want to buy %1 for %2 gold?",
                buyForDiamonds = "Sure you want to buy %1 for %2 diamonds";
  // Tried in turn: silver tickets, gold tickets, buying the missing ones for gold, buying them for
  // diamonds. Without isComplete, silver tickets and gold don't count. Having "1.7" tickets means
  // 1, so with 3 needed 2 are bought. The last row would need 4000000000 tickets, which is more
  // than an int holds, and must offer nothing.
  const struct {
    bool isComplete;
    int need;
    const char *silverTicket, *goldTicket;
    double silver, money;
    const char* optFlg;
    QString question;
  } cases[] = {
      {true, 1, "3", "3", 0, 0, "0", "Sure you want to spend 1 ticket to enter?"},
      {true, 2, "1", "2", 9999, 99, "0", "Sure you want to spend 2 special tickets to enter?"},
      {true, 1, "0", "", kGold + 50, 500, "1", buyForGold.arg("1 ticket").arg(kGold)},
      {true, 3, "1.7", "none", 100000, 0, "1", buyForGold.arg("2 tickets").arg(2 * kGold)},
      {true, 1, "", "", kGold - 1, kDiamonds, "1", buyForDiamonds.arg("1 ticket").arg(kDiamonds)},
      {true, 1, "", "", kGold - 1, kDiamonds - 1, "0", {}},
      {false, 1, "5", "0", 100000, kDiamonds + 30, "1", buyForDiamonds.arg("1 ticket").arg(kDiamonds)},
      {false, 3, "", "1", 0, 2 * kDiamonds, "1", buyForDiamonds.arg("2 tickets").arg(2 * kDiamonds)},
      {false, 3, "", "1", 0, 2 * kDiamonds - 1, "0", {}},
      {false, 2000000000, "-2000000000", "-2000000000", 1e9, 1e9, "0", {}},
  };
  for (const auto& [isComplete, need, silverTicket, goldTicket, silver, money, optFlg, question] : cases) {
    UserEntity player;
    player.silverTicket = silverTicket, player.goldTicket = goldTicket;
    player.silver = silver, player.money = money;
    const MatchEntry entry(player, isComplete, need);
    // The flag is "0" both for paying with tickets and for no way at all, so the two are told
    // apart by the ticket.
    EXPECT_EQ(entry.ticket != MatchEntry::Ticket::None, !question.isEmpty()) << need << silverTicket;
    EXPECT_EQ(entry.optFlg(), optFlg);
    EXPECT_EQ(question.isEmpty() ? QString() : entry.question(), question);
  }
}

TEST(MatchEntry, PaysTicketsBeforeBoosts) {
  UserEntity player;
  // The larger of the two prices pays for the ticket or the boost but not for both: what remains
  // after the ticket is less than the boost costs. This holds whatever the prices are, as long as
  // both are above zero.
  player.silver = std::max(kGold, terms::SCORE_MAGNET);
  player.money = std::max(kDiamonds, terms::CRAZY_MAGNET);
  EXPECT_FALSE(MatchEntry(player, true, 1).leavesEnoughFor(player, "1"));
  // The ticket is paid in gold here and boost 2 in diamonds, so they don't get in each other's
  // way. Without isComplete both need diamonds, and the next check fails for that reason.
  EXPECT_TRUE(MatchEntry(player, true, 1).leavesEnoughFor(player, "2"));
  EXPECT_FALSE(MatchEntry(player, false, 1).leavesEnoughFor(player, "2"));
  // With a ticket of his own the player spends no gold on entering, so all of it is left for boost
  // 1.
  player.silverTicket = "1";
  EXPECT_TRUE(MatchEntry(player, true, 1).leavesEnoughFor(player, "1"));
  EXPECT_FALSE(MatchEntry(player, true, 1).leavesEnoughFor(player, "-1"));
}

TEST(Missions, BeginEachRoleWithItsNameAndMarkWhatWasAchieved) {
  // The rows include the name of each role. A second role starts at an even row: "9,0" gives 9 + 1
  // filler + 12 = 22, while "0,9" gives 12 + 9 = 21. Unknown roles, blanks and repetitions add
  // nothing.
  const struct {
    const char* roles;
    size_t rows;
  } cases[] = {{"0", 12},   {"9,0", 22},   {"0,9", 21},     {"9", 9},
               {"9,77", 9}, {",x,,0", 12}, {"0,0,0,0", 12}, {"", 0}};
  for (const auto& [roles, rows] : cases)
    EXPECT_EQ(KillGameContributeConstant::getRows(roles, {}).size(), rows) << roles;

  // Of the finished missions two are known, and the junk among them is passed over. Row 9 is the
  // filler and has no info, so info must not be read without a check there.
  const auto rows = KillGameContributeConstant::getRows("9,0", "6,7,x,,999");
  EXPECT_EQ(rows[0].info->flg, 9);
  EXPECT_EQ(rows[9].info, nullptr);
  EXPECT_EQ(rows[10].info->flg, 0);
  QStringList done;
  for (const ContributeRow& row : rows)
    if (row.isComplete) done += row.info->name;
  EXPECT_EQ(done, QStringList({"Eliminate 1 werewolf", "Eliminate 2 werewolves"}));
}

// Strokes over the slots: from one to the next.
RoleSetEntity stroked(const QString& type, const QList<QList<int>>& strokes) {
  RoleSetEntity set;
  set.setType(type);
  // A stroke presses its first slot and then slides over all of them, the first included. Sliding
  // to the slot that is already pressed must therefore change nothing.
  for (const QList<int>& stroke : strokes) {
    set.press(stroke.first());
    for (const int slot : stroke) set.slideTo(slot);
  }
  return set;
}

TEST(RoleSet, IsChosenByStrokes) {
  const QString custom = GameClientConst::GameRoom_Type_USER_DEFINED;
  // Pressing a slot twice frees it. Sliding from 3 to 9 and back to 6 gives up 7 to 9. In the
  // fourth case 12 to 16 are chosen, then pressing 16 and sliding to 10 wipes 10 to 16, and going
  // back to 14 turns 10 to 13 on. In an own table the slots 0 to 2 are fixed and can't be chosen.
  const struct {
    QString type;
    QList<QList<int>> strokes;
    QList<int> chosen;
  } cases[] = {
      {"2.0", {{4}, {9}}, {4, 9}},
      {"2.0", {{4}, {4}}, {}},
      {"2.0", {{3, 9, 6}}, {3, 4, 5, 6}},
      {"2.0", {{12, 16}, {16, 10, 14}}, {10, 11, 12, 13}},  // it wipes, and turns over what it gives up
      {custom, {{1, 5}}, {3, 4, 5}},
      {custom, {{0}}, {}},
  };
  for (const auto& [type, strokes, chosen] : cases) {
    const RoleSetEntity set = stroked(type, strokes);
    EXPECT_EQ(set.selectIndexList(), chosen) << strokes.first().first();
    EXPECT_EQ(set.hasSlid(), strokes.last().size() > 1) << "a finger that trembles has not moved on";
  }
}

TEST(RoleSet, TakesARoleWhereItWasChosen) {
  RoleSetEntity preset = stroked("2.0", {{10, 11}});
  // Giving a role turns a preset into an own table, since it no longer matches its type. The two
  // 3s stand right behind the fixed slots, at 3 and 4, though 10 and 11 were chosen.
  preset.setRole(3);
  EXPECT_EQ(preset.tableType(), GameClientConst::GameRoom_Type_USER_DEFINED);
  EXPECT_EQ(preset.roles(), QList<int>({0, 1, 2, 3, 3, 1, 1, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0}));
  preset.setRole(7);  // nothing is chosen any more
  EXPECT_FALSE(preset.roles().contains(7));

  RoleSetEntity all = stroked("8.0", {{0, 17}});
  all.setRole(9);
  // All 18 slots were stroked, but the first three are fixed, so 15 take the role.
  EXPECT_EQ(all.roles().count(9), 15);

  UserTableEntity table;
  // Blanks and letters become 0, 4.9 becomes 4, and the list is filled up to 18 with zeros.
  table.userDefinedShenFen = "5,6,7,,x,4.9";
  RoleSetEntity custom;
  custom.setCustom(TableHost::settingsOf(table).userDefinedShenFen);
  EXPECT_EQ(custom.roles(), QList<int>({5, 6, 7, 0, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
  EXPECT_EQ(custom.shownRole(0), 0);  // what the server sent for the fixed ones only goes back to it
  // In an own table the role stays at the slot that was pressed, and the three fixed ones keep
  // what the server sent.
  custom.press(9);
  custom.setRole(4);
  EXPECT_EQ(custom.roles().first(3), QList<int>({5, 6, 7}));
  EXPECT_EQ(custom.roles()[9], 4);
  custom.press(9);
  // Changing the type drops the choice, so a later role can't land on slots picked for another
  // table.
  custom.setType("2.0");
  EXPECT_TRUE(custom.selectIndexList().isEmpty());
}

}  // namespace
