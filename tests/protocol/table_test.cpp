/*
 * Checks the table's picture of its chairs: seat strings from the server are split at semicolons
 * into the fields of a seat, and the table answers questions about names, gifts and marks from
 * them. The fixture seats two players first, and the uid passed along tells which chair is the
 * player's own; what others look like at a match table depends on that. Two resets are told apart,
 * one for a game and a wider one for the table. The last tests cover the queues of banners and of
 * seat motions.
 */
#include "rules/entity/UserTableEntity.h"
#include "rules/util/KillGiftConstant.h"
#include "testing.h"

namespace {
constexpr int kMyUid = 7;

// Lena sits on chair 3, and others around her.
struct TableTest : testing::Test {
  TableTest() {
    // The parts go by place: uid, family, name, title, figure, VIP grade, player flag, magic
    // number, match grade, sex, score, dead flag, reason of death, shenFen, selfOutFlg and
    // closeOutFlg. Lena's empty eighth part leaves her magic number at -1.
    table.setSeat(3, "7;Owls;Lena;Chief;Face_1_2,;2;1;;4;1;500;0;0;1;0;0", kMyUid);
    table.setSeat(0, "8;Bats;Oskar;;Face_3_4,;0;1;2;0;0;10;0;0;-1;0;0", kMyUid);
  }
  UserTableEntity table;
};

std::shared_ptr<RenWuMotion> motion(int number, int playFlg = 0) {
  return std::make_shared<RenWuMotion>(RenWuMotion{.motionNumber = number, .playFlg = playFlg});
}
}  // namespace

TEST_F(TableTest, SeatsThePlayersThatTheServerNames) {
  // A reference, as setSeat writes into the same seat; later tests read through it after further
  // strings.
  const OneUserEntity& lena = table.seat(3);
  EXPECT_EQ(table.chairId, 3);
  EXPECT_EQ(lena.uid, 7);
  EXPECT_EQ(lena.familyNickname, "Owls");
  EXPECT_EQ(lena.nickName, "Lena");
  EXPECT_EQ(lena.userTitle, "Chief");
  EXPECT_EQ(lena.figureStr, "Face_1_2,");
  EXPECT_EQ(lena.vipGrade, 2);
  EXPECT_EQ(lena.gamePlayerFlg, 1);
  EXPECT_EQ(lena.magicNumber, -1);
  EXPECT_EQ(lena.matchGrade, 4);
  EXPECT_EQ(lena.sex, "1");
  EXPECT_EQ(lena.score, 500);
  EXPECT_EQ(lena.shenFen, 1);
  EXPECT_TRUE(table.isSpecialMagicByChairId(0));

  table.setSeat(5, "7", kMyUid);  // the own chair is known already
  EXPECT_EQ(table.chairId, 3);
  EXPECT_EQ(table.getChairIdByUid(8), 0);
  // An empty chair has uid 0, so a search for 0 must not find one.
  for (int nobody : {0, -1, 99}) EXPECT_EQ(table.getChairIdByUid(nobody), -1);
}

TEST_F(TableTest, KeepsWhatASeatStringLeavesOut) {
  // The -2 in the place of shenFen keeps the 1 from before, and the parts beyond the sixteenth are
  // ignored. The shorter string further down has no such part at all, and that sets shenFen to -1.
  table.setSeat(3, "7;;;;;;;;;;;1;13;-2;1;1;and;more", kMyUid);
  const OneUserEntity& lena = table.seat(3);
  EXPECT_EQ(lena.shenFen, 1);
  EXPECT_EQ(lena.sex, "");
  EXPECT_EQ(lena.deadFlg + lena.selfOutFlg + lena.closeOutFlg, 3);
  // Words in a number's place do no harm, and 1.9 is cut to 1.
  table.setSeat(3, "7;;;;;x;1.9", kMyUid);
  EXPECT_EQ(lena.shenFen, -1);
  EXPECT_EQ(lena.gamePlayerFlg, 1);

  table.setSeat(3, "7;;;;;;;;;;;1;13", kMyUid);
  table.setSeat(3, "", kMyUid);  // she has left, and the death's reason stays
  EXPECT_EQ(lena.uid, 0);
  EXPECT_EQ(lena.deadFlg, 0);
  EXPECT_EQ(lena.deadReason, 13);
  EXPECT_EQ(table.chairId, 3);
}

TEST_F(TableTest, HasNobodyWhereNoChairIs) {
  // Indexes without a chair, before and behind the row and far out. They still give a seat to
  // read, so callers need no check of their own.
  for (int chair : {-1, 18, 1 << 30}) {
    table.setSeat(chair, "9;;Eve;;;;;;;;;;;1", 9);
    // What is written to such a seat must not show up when the next caller asks for it.
    table.seat(chair).nickName = "Eve";
    const OneUserEntity& nobody = table.seat(chair);
    EXPECT_EQ(nobody.nickName, "");
    EXPECT_EQ(nobody.gamePlayerFlg, -1);
    EXPECT_EQ(nobody.magicNumber, -1);
    EXPECT_EQ(nobody.shenFen, -1);
    EXPECT_EQ(nobody.sex, "0");
    // Even at a match table the name stays empty here, where a real chair would give a numbered
    // one.
    table.setMatchTableFlag("1");
    EXPECT_EQ(table.getNickNameByChairId(chair), "");
    EXPECT_FALSE(table.isCanReceiveGiftPlayer(chair, KillGiftConstant::GIFT_TYPE_PRENSENT));
  }
  EXPECT_EQ(table.chairId, 3);
}

TEST_F(TableTest, HidesTheOthersAtAMatchTable) {
  table.setMatchTableFlag("");
  EXPECT_EQ(table.getNickNameByChairId(0), "Oskar");
  for (const char* flag : {"1", "2"}) {
    table.setMatchTableFlag(flag);
    // The number is the chair plus one, so chair 0 becomes Player 1. The own chair, 3, keeps its
    // real name.
    EXPECT_EQ(table.getNickNameByChairId(0), "Player 1");
    EXPECT_EQ(table.getFamilyNicknameByChairId(0), "");
    EXPECT_EQ(table.getNickNameByChairId(3), "Lena");
    EXPECT_EQ(table.getFamilyNicknameByChairId(3), "Owls");
  }
  // The stock figure takes the place of the sent one only with flag 1, at somebody else's chair
  // and with a known sex. With an empty sex, at the own chair 3, or with flag 2, Face_9_9 stays.
  const struct {
    const char *flag, *sex;
    int chair;
    QString figure;
  } cases[] = {{"1", "0", 0, KillGameConst::MATCH_TABLE_FIGURE_MALE},
               {"1", "1", 0, KillGameConst::MATCH_TABLE_FIGURE_FEMALE},
               {"1", "", 0, "Face_9_9,"},
               {"1", "1", 3, "Face_9_9,"},
               {"2", "1", 0, "Face_9_9,"}};
  for (const auto& [flag, sex, chair, figure] : cases) {
    table.setMatchTableFlag(flag);
    // The sex is the tenth part and the figure the fifth, so the choice of figure can't be made
    // while the figure is being read.
    table.setSeat(chair, QString("9;;;;Face_9_9,;;;;;%1").arg(sex),
                  kMyUid);  // the sex comes after the figure
    EXPECT_EQ(table.seat(chair).figureStr, figure);
  }
}

TEST_F(TableTest, ForgetsAGameAndATable) {
  table.tableId = 12;
  table.pwdText = "owl";
  table.gameOverCount = table.gameStart = table.myGroup = 1;
  table.realInSeatPlayerCount = 2;
  table.pushOneGameCenterActionMC("DayActionMCBGPic");
  // Held over both resets: the seats are cleared in place, so references to them stay good.
  OneUserEntity& seat = table.seat(3);
  seat.actionChairId = seat.lastWordFlg = seat.qiuBiTeEffectFlg = seat.huoJiEffectFlg = seat.magicNumber = 1;
  seat.pushOneRenWuMotion(motion(101));

  // Ends a game but not the stay at the table: role, group and banners go, while figure, player
  // flag, waiting motions and gameOverCount stay.
  table.initGameInfo();
  EXPECT_EQ(table.gameStart, 0);
  EXPECT_EQ(table.myGroup, -1);
  EXPECT_EQ(table.gameOverCount, 1);
  EXPECT_TRUE(table.gameCenterActionMCList.isEmpty());
  EXPECT_EQ(seat.shenFen, -1);
  EXPECT_EQ(seat.actionChairId, -1);
  EXPECT_EQ(seat.lastWordFlg + seat.magicNumber, 0);
  EXPECT_EQ(seat.gamePlayerFlg, 1);
  EXPECT_EQ(seat.figureStr, "Face_1_2,");
  EXPECT_EQ(seat.renWuMotionList.size(), 1);

  // Leaves the table's id and password, and of the seat also the name; the figure, sex and motions
  // that the first reset spared go now. Whoever needs an empty name must clear it separately.
  table.initTableEntity();
  EXPECT_EQ(table.chairId, -1);
  EXPECT_EQ(table.gameOverCount + table.realInSeatPlayerCount, 0);
  EXPECT_EQ(table.tableId, 12);
  EXPECT_EQ(table.pwdText, "owl");
  EXPECT_EQ(&table.seat(3), &seat);
  EXPECT_EQ(seat.nickName, "Lena");
  EXPECT_EQ(seat.figureStr, "");
  EXPECT_EQ(seat.sex, "0");
  EXPECT_EQ(seat.qiuBiTeEffectFlg, 0);
  EXPECT_EQ(seat.huoJiEffectFlg, 1);
  EXPECT_TRUE(seat.renWuMotionList.isEmpty());
}

TEST_F(TableTest, KnowsWhoCanReceiveAGift) {
  // The answer depends on the type of gift and on the state of the game. Before the start the same
  // two players count as 1, 2 or 0.
  const auto count = [this](int type) { return table.getCanReceiveGiftPlayerCount(type); };
  EXPECT_EQ(count(KillGiftConstant::GIFT_TYPE_PRENSENT), 1);
  EXPECT_EQ(count(KillGiftConstant::GIFT_TYPE_EFFECTS), 2);
  EXPECT_EQ(count(KillGiftConstant::GIFT_TYPE_SHEN_FEN_CARD), 0);
  table.gameStart = KillGameConst::GAME_START_YES;
  EXPECT_EQ(count(KillGiftConstant::GIFT_TYPE_COUPLE_PRENSENT), 2);
  // One way out of the game for each player: being dead or having left by oneself is enough to
  // receive nothing.
  table.seat(0).deadFlg = 1;
  table.seat(3).selfOutFlg = 1;
  EXPECT_EQ(count(KillGiftConstant::GIFT_TYPE_COUPLE_PRENSENT), 0);
}

TEST_F(TableTest, ClearsMarksButNotTheOneToKeep) {
  table.seat(0).canOperateFlg = KillGameConst::RENWU_OPERATE_FLG_JINZHI;
  table.seat(3).canOperateFlg = KillGameConst::RENWU_OPERATE_FLG_JUJI;
  table.clearAllCanOperateFlg(KillGameConst::RENWU_OPERATE_FLG_JUJI);
  // The two marks are joined as text, so JuJi alone shows that chair 0 was cleared and chair 3 was
  // spared.
  EXPECT_EQ(table.seat(0).canOperateFlg + table.seat(3).canOperateFlg, "JuJi");
  table.clearAllCanOperateFlg();
  EXPECT_EQ(table.seat(3).canOperateFlg, "");
}

TEST_F(TableTest, ShowsBannersInTurn) {
  // Empty names don't count as banners. With Night and Day waiting, the first call answers Day,
  // and after that the answer is empty however often one asks.
  for (const char* picture : {"", "Night", "", "Day"}) table.pushOneGameCenterActionMC(picture);
  EXPECT_EQ(table.getNextGameCenterActionMC(), "Day");
  EXPECT_EQ(table.getNextGameCenterActionMC(), "");
  EXPECT_EQ(table.getNextGameCenterActionMC(), "");
}

TEST_F(TableTest, KeepsNoEndlessQueues) {
  OneUserEntity seat;
  // Nobody takes anything out here, so both queues must stop at 100 by themselves.
  for (int i = 0; i < 1000; ++i) {
    table.pushOneGameCenterActionMC("Day");
    seat.pushOneRenWuMotion(motion(2));
  }
  EXPECT_EQ(table.gameCenterActionMCList.size(), 100);
  EXPECT_EQ(seat.renWuMotionList.size(), 100);
}

TEST(SeatMotions, PlayInTurn) {
  OneUserEntity seat;
  // Replacing in an empty queue adds nothing, and a motion numbered 0 or a null one isn't taken
  // in, so the queue is still empty below.
  seat.replaceFisrtRenWuMotion(motion(101));
  seat.pushOneRenWuMotion(motion(0));
  seat.pushOneRenWuMotion(nullptr);
  EXPECT_EQ(seat.getLastPlayMotionObject(), nullptr);
  EXPECT_EQ(seat.getNextRenWuMotion(), nullptr);

  // Motions 1 and 3 carry playFlg 1 and are gone once the next one is asked for, which leaves 2
  // and 4.
  for (const auto& next : {motion(1, 1), motion(2), motion(3, 1), motion(4)}) seat.pushOneRenWuMotion(next);
  EXPECT_EQ(seat.getLastPlayMotionObject()->motionNumber, 4);
  EXPECT_EQ(seat.getNextRenWuMotion()->motionNumber, 2);
  EXPECT_EQ(seat.renWuMotionList.size(), 2);
  // The queue is now 5 and 4, then 5 and 6; the motion numbered -1 is refused. Asking for the next
  // gives 5, as a motion whose playFlg is 0 isn't dropped by asking.
  seat.replaceFisrtRenWuMotion(motion(5));
  seat.replaceLastRenWuMotion(motion(6));
  seat.replaceLastRenWuMotion(motion(-1));
  EXPECT_EQ(seat.getNextRenWuMotion()->motionNumber, 5);
  EXPECT_EQ(seat.getLastPlayMotionObject()->motionNumber, 6);
}
