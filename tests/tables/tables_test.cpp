/*
 * Checks lookup tables and small text builders for motions, sounds, roles, missions, grades, ranks
 * and couples. Small tables are tested at their borders. Large ones are run through whole and
 * compared by counts and sums, so a lost or added entry shows without a copy of the table here.
 * Whoever changes such a table on purpose has to work out its totals anew.
 */
#include "platform/view/TextField.h"
#include "rules/util/Characters.h"
#include "rules/util/GameClientConst.h"
#include "rules/util/KillRenWuConstant.h"
#include "rules/util/LoverStateConstant.h"
#include "terms/Terms.h"
#include "testing.h"
#include "text/ui/profile/GradeCount.h"
#include "text/ui/results/KillGameContributeConstant.h"
#include "text/ui/results/KillGameRankConstant.h"
#include "text/ui/table/PublicCommonUtility.h"

using testing::Each;
using testing::ElementsAre;

TEST(Motions, AreSortedIntoTypes) {
  using M = KillRenWuConstant;
  // The numbers sit on both sides of the borders. 8001 and 8084 are still gifts, 9001 and 9033
  // still expressions, while their neighbours 8000, 8085, 9000 and 9034 already count as roles.
  for (const auto& [type, motions] : std::initializer_list<std::pair<int, QList<int>>>{
           {M::RENWU_MOTION_TYPE_STATIC, {-1, 0, 1}},
           {M::RENWU_MOTION_TYPE_ROLE, {2, 101, 1103, 7000, 8000, 8085, 9000, 9034}},
           {M::RENWU_MOTION_TYPE_GIFT, {8001, 8084}},
           {M::RENWU_MOTION_TYPE_EXPRESS, {9001, 9033}},
           {M::RENWU_MOTION_TYPE_GAMEOVER, {1101, 1102}}}) {
    for (const int motion : motions) EXPECT_EQ(M::getRenWuMotionType(motion), type) << motion;
  }

  int dead = 0, effects = 0, nobody = 0;
  // Each answer adds 0 or 1, so the totals show a motion gained or lost anywhere from -10 to 9999,
  // but not one exchanged for another.
  for (int motion = -10; motion < 10000; ++motion) {
    dead += M::isDeadMotion(motion);
    effects += M::isEffectsMotion(motion);
    nobody += M::isEffectsMotion_Nobody(motion);
  }
  EXPECT_EQ(dead, 48);
  EXPECT_EQ(effects, 66);  // eleven gifts, six motions each
  EXPECT_EQ(nobody, 37);   // half of them, and those of three more gifts
  for (const int motion : {1002, 621, 628, 640}) EXPECT_TRUE(M::isDeadMotion(motion)) << motion;
  for (const int motion : {1005, 1001, 504, 622, 1201}) EXPECT_FALSE(M::isDeadMotion(motion)) << motion;
  for (const int motion : {8059, 8079, 8083}) EXPECT_FALSE(M::isEffectsMotion(motion)) << motion;
  for (const int motion :
       {M::RenWu_MC_Type_Gift_Flyknife_Self_Nobody, M::RenWu_MC_Type_Gift_HuoJi_Send_Nobody,
        M::RenWu_MC_Type_Gift_AllRedEnvelope_Self_Nobody, M::RenWu_MC_Type_Gift_ErTiJiao_Receive_Nobody}) {
    EXPECT_TRUE(M::isEffectsMotion_Nobody(motion)) << motion;
  }

  // The id is added to 9000. Ids just outside the expressions have to give 0, since 9000 and 9034
  // would be motions of a role.
  EXPECT_EQ(M::getMotionNumberByExpressionId(22), 9022);
  for (const int id : {-1, 0, 34}) EXPECT_EQ(M::getMotionNumberByExpressionId(id), 0);
}

TEST(Motions, HaveSoundsWithTheirTimes) {
  using M = KillRenWuConstant;
  int motions = 0, sounds = 0, delays = 0, playTimes = 0;
  QStringList names;
  for (int motion = 0; motion < 10000; ++motion) {
    const QStringList list = M::getSoundNameListByMotionNumber(motion);
    motions += !list.isEmpty();
    for (const QString& name : list) {
      const auto* property = M::getRenWuSoundPropertyObjBySoundName(name);
      // A name listed for a motion must lead back to a delay for that same motion. Without
      // contains() a gap would stay hidden, as the subscript on a const map gives 0 for a missing
      // key.
      ASSERT_TRUE(property && property->playTime > 0 && property->delays.contains(motion))
          << name.toStdString();
      ++sounds;
      delays += property->delays[motion];
      // Has to stand before the line that adds the name, or no play time would be counted. A sound
      // shared by several motions thus adds its time once: 48 names for 166 uses.
      if (!names.contains(name)) playTimes += property->playTime;
      if (!names.contains(name)) names += name;
    }
  }
  EXPECT_EQ(motions, 97);
  EXPECT_EQ(sounds, 166);
  EXPECT_EQ(delays, 309183);
  EXPECT_EQ(names.size(), 48);
  EXPECT_EQ(playTimes, 123495);

  const auto* dead = M::getRenWuSoundPropertyObjBySoundName("DeadSound");
  EXPECT_EQ(dead, M::getRenWuSoundPropertyObjBySoundName("DeadSound"));
  EXPECT_EQ(dead->playTime, 956);
  EXPECT_EQ(dead->delays.size(), 29);
  EXPECT_EQ(dead->delays[617], 3417);
  EXPECT_EQ(M::getSoundNameListByMotionNumber(301), QStringList({"KillSound", "DeadSound"}));
  for (const int motion : {1, 504, 1101, 8001, 8003, 9001}) {
    EXPECT_EQ(M::getSoundNameListByMotionNumber(motion), QStringList()) << motion;
  }
  EXPECT_FALSE(M::getRenWuSoundPropertyObjBySoundName(""));
}

TEST(TableTypes, HaveNamesRolesAndAMinimum) {
  using G = GameClientConst;
  const G::Roles civilians{};
  for (const char* type : {"4.0", "7.0", "Rest", "All", "", "11.0"}) {
    EXPECT_EQ(G::getShenFenListByGameType(type), civilians) << type;
    EXPECT_EQ(G::getGameStartMinCountByTableType(type), 6) << type;
  }
  // Special roles count up from the hunters, so the sums tell a wrong one.
  for (const auto& [type, minimum, sum] :
       std::initializer_list<std::tuple<const char*, int, int>>{{"2.0", 6, 15},
                                                                {"3.0", 6, 19},
                                                                {"5.0", 8, 30},
                                                                {"6.0", 8, 34},
                                                                {"8.0", 10, 54},
                                                                {"9.0", 8, 44},
                                                                {"10.0", 8, 58},
                                                                {"UserDefined", 6, 3}}) {
    // The sum notices a missing role, though not two that have changed places.
    const auto& roles = G::getShenFenListByGameType(type);
    EXPECT_EQ(std::accumulate(roles.begin(), roles.end(), 0), sum) << type;
    EXPECT_EQ(G::getGameStartMinCountByTableType(type), minimum) << type;
  }
  EXPECT_EQ(G::getTableNameByTableType("4.0"), "sylvan elf 4.0");
  EXPECT_EQ(G::getTableNameByTableTypeNotVersion("4.0"), "sylvan elf");
  EXPECT_EQ(G::getTableNameByTableType("All"), "");
  EXPECT_EQ(G::getBGNameById(0), "Spring Festival");
  // This name ends in a no-break space, spelled out here because nobody would see it in the
  // literal.
  EXPECT_EQ(G::getBGNameById(11), QString("Burn The City") + QChar(0xA0));
  for (const int id : {-1, 12, 1001}) EXPECT_EQ(G::getBGNameById(id), "");
  EXPECT_EQ(G::FANGZHU_CHOOSE_GAMEBG_ID_ARR.size(), 12);
  EXPECT_EQ(G::FANGZHU_CHOOSE_SHENFEN_ARR.last(), 9);
}

TEST(Seats, HaveNoPlaceUntilTheTableIsLaidOut) {
  EXPECT_EQ(PublicCommonUtility::getRenWuLocalXByChairId(7), 0);
  // The list is static and keeps these values after the test, so the check of the unset list has
  // to come first. Chairs run from 0 to 17, and one beyond either end gives 0.
  PublicCommonUtility::renWuLocalXArr = QList<int>(18, 432);
  EXPECT_EQ(PublicCommonUtility::getRenWuLocalXByChairId(17), 432);
  for (const int chair : {-1, 18}) EXPECT_EQ(PublicCommonUtility::getRenWuLocalXByChairId(chair), 0);
}

TEST(Missions, AreKnownByRole) {
  QList<int> ids;
  for (int role = 0; role <= 14; ++role) {
    const auto entries = KillGameContributeConstant::getArrByType(QString::number(role));
    ASSERT_GE(entries.size(), 6u) << role;
    // The first entry stands for the role itself and carries its number. The missions follow, told
    // apart by a negative flg.
    EXPECT_EQ(entries[0].flg, role);
    for (const ContributeInfo& mission : entries.subspan(1)) {
      EXPECT_LT(mission.flg, 0);
      ids += mission.id;
      // The list of results has place for a name of one or two lines.
      TextField name({.size = 24, .bold = true}, 530);
      name.setText(mission.name);
      // flag is not flg: it says that the name takes two lines at this size and width. Rewording a
      // mission can therefore mean changing its flag.
      EXPECT_EQ(name.lineCount(), mission.flag ? 2 : 1) << mission.name;
    }
  }
  // adjacent_find() compares neighbours only, hence the sort. 159 ids without a double, from 1 to
  // 159, also leave no gap.
  std::sort(ids.begin(), ids.end());
  ASSERT_EQ(ids.size(), 159);
  EXPECT_EQ(ids.first(), 1);
  EXPECT_EQ(ids.last(), 159);
  EXPECT_EQ(std::adjacent_find(ids.begin(), ids.end()), ids.end());

  const auto vine = KillGameContributeConstant::getArrByType("12");
  EXPECT_EQ(vine.size(), 6u);
  EXPECT_EQ(vine[1].id, 146);
  EXPECT_STREQ(vine[2].count, "55%");
  // Types are compared as text. A conversion to a number would take "01" and " 1" for role 1.
  for (const char* type : {"", "15", "01", " 1", "-1"}) {
    EXPECT_TRUE(KillGameContributeConstant::getArrByType(type).empty()) << type;
  }
}

TEST(Grades, BeginAtTheirBorders) {
  // A band is the grade and its step, five steps to a grade: 49 is still 1_5 and 50 begins 2_1.
  // Fractions count without rounding, so 10.5 has left the first step and 1999999.5 has not
  // reached the last. That one is open upwards, while negative scores and NAN, for which no
  // comparison holds, land in the first.
  for (const auto& [score, band] : std::initializer_list<std::pair<double, const char*>>{{-5, "1_1"},
                                                                                         {0, "1_1"},
                                                                                         {10, "1_1"},
                                                                                         {10.5, "1_2"},
                                                                                         {19, "1_2"},
                                                                                         {20, "1_3"},
                                                                                         {49, "1_5"},
                                                                                         {50, "2_1"},
                                                                                         {3999, "6_5"},
                                                                                         {4000, "7_1"},
                                                                                         {189999, "13_2"},
                                                                                         {190000, "13_3"},
                                                                                         {1999999.5, "15_4"},
                                                                                         {2000000, "15_5"},
                                                                                         {1e300, "15_5"},
                                                                                         {NAN, "1_1"}}) {
    EXPECT_EQ(GradeCount::getGradeAndNum(score), band) << score;
  }
  EXPECT_EQ(GradeCount::getGradeName(150), "Lv.1 Lycan");
  EXPECT_EQ(GradeCount::getGradeName(2e6), "Lv.5 Werewolf Satan");
  // The steps counted through: 15_5 is 14 * 5 + 5 = 75.
  EXPECT_EQ(GradeCount::getGrade(2e6), 75);
}

TEST(Grades, ShareTheGamesPlayed) {
  // Wins, losses and escapes are passed in this order. The share is cut, not rounded: 2 of 3 is
  // 66.67 and gives 66%.
  EXPECT_EQ(GradeCount::countWinning("2", "1", "0"), "66%");
  EXPECT_EQ(GradeCount::countLosing("2", "1", "0"), "33%");
  EXPECT_EQ(GradeCount::countEscapening("0", "0", "0"), "0%");
  // The sum of 4000000000 is too large for a 32-bit int, and a word that is no number adds no
  // games.
  EXPECT_EQ(GradeCount::countWinning("2000000000", "2000000000", "none"), "50%");
}

TEST(Competition, KnowsPropsAndLevels) {
  using R = KillGameRankConstant;
  EXPECT_STREQ(R::getRankPropInfo(4, 2)->name, "crazy magnets");
  EXPECT_EQ(R::getRankPropInfo(1, 1)->silverprice, terms::SILVER_TICKET);
  EXPECT_FALSE(R::getRankPropInfo(1, 2));
  EXPECT_EQ(R::getScoreByLevel(0), "");
  int start = 0;
  for (int level = 1; level <= 11; ++level) {  // each begins where the one before ends
    // The text holds where a level starts and how far it reaches, not where it ends. Adding up the
    // lengths must give the next start, and after level 11 the last of MATCH_LEVELS.
    const QStringList fields = R::getScoreByLevel(level).split(',');
    EXPECT_EQ(fields[0].toInt(), start) << level;
    start += fields[1].toInt();
  }
  EXPECT_EQ(start, *std::rbegin(terms::MATCH_LEVELS));
  EXPECT_EQ(R::getScoreByLevel(14), R::getScoreByLevel(11)) << "which goes on for ever";
}

TEST(Couples, RiseWithTheirLoveValue) {
  // A title begins exactly at its value: 146 is below the border and 147 on it. Values come as
  // text but count as numbers, for as text "100000" would sort before "147". Past the last goal,
  // 59520 stays the next value.
  for (const auto& [value, title, next] :
       std::initializer_list<std::array<const char*, 3>>{{"", "First Date", "147"},
                                                         {"146", "First Date", "147"},
                                                         {"147", "100 Days Anniversary", "520"},
                                                         {"29213", "Eternal Love", "29214"},
                                                         {"29214", "God and Goddess", "59520"},
                                                         {"100000", "God and Goddess", "59520"}}) {
    EXPECT_EQ(LoverStateConstant::getTitle(value), title) << value;
    EXPECT_EQ(LoverStateConstant::getNextValue(value), next) << value;
  }
}

TEST(Messages, AreBuiltAroundNames) {
  EXPECT_EQ(Characters::getSendLaBaCostMess("XiaoLaBa"),
            QString("Local broadcast will cost %1 diamonds each time.").arg(terms::XIAOLABA_COST_MONEY));
  EXPECT_EQ(Characters::getSendLaBaCostMess("DaLaBa"),
            QString("World broadcast will cost %1 diamonds each time.").arg(terms::DALABA_COST_MONEY));
  EXPECT_EQ(Characters::getSendLaBaCostMess("Chat"), "");
  // A name that looks like a placeholder must come out as it is, which a later arg() on the
  // finished text would spoil.
  EXPECT_EQ(Characters::getGiftCardQDUseMess("%1"),
            "Make sure to use \"%1\" in the next round. Won't lose the card if it didn't work.");
  EXPECT_EQ(Characters::getGiftCardUseSuccessMess(""), "You've successfully become \"\".");
}
