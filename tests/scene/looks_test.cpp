// A full table before a game, by day and at night: run with SCREENSHOTS=<folder> and look.
#include "AtTable.h"
#include "rules/entity/UserEntity.h"

namespace {

using Const = KillGameConst;

// The index is the chair on which fill seats the name, so Lena sits on 0 and Finn on 17.
const QStringList kNames{"Lena",  "Moonfox", "old_tom", "Mira22",    "Captain Bo", "Juniper",
                         "kai",   "Winter",  "Rosalie", "Zuzu9",     "Nightowl",   "Pepper",
                         "Ada L", "Bramble", "Otto",    "S.P.A.R.K", "Hazel",      "Finn"};
const QStringList kLong(18, "WMaximilia");

struct Looks : AtTable {
  Looks() {
    player.cdnUrl = cdn;
    PublicCommonEntity::myUserEntity = &player;
  }
  // The pointer is static and outlives the fixture, while player is a member that dies right after
  // this body; without the reset it would be left dangling.
  ~Looks() override { PublicCommonEntity::myUserEntity = nullptr; }
  // The numbers in brackets are one above the chair index: old_tom is kNames[2] and speaks as 3,
  // Pepper is kNames[11] and speaks as 12. The two bubbles take the index itself, 2 and 11.
  void talk() {
    pane.footer().showChat(table, Const::CHAT_UI_TYPE_PUBLIC);
    for (const char* line : {"[3][old_tom] Good evening, everybody!", "[8][Winter] Who is the wolf tonight?",
                             "[12][Pepper] I was at home all night. Ask 13, he saw the light in my window!"})
      pane.footer().addChatContentText(Const::CHAT_UI_TYPE_PUBLIC, line);
    pane.setChairChatPopText(2, "Good evening, everybody!", 1);
    pane.setChairChatPopText(11, "I was at home", 1);
  }
  // rest lets what the servers send arrive but moves the clock by 0 ms, so the picture shows the
  // moment to which the caller has advanced it.
  void shot(const char* name) {
    rest();
    clock.advance(0);
    screenshot(stage, name);
  }

  UserEntity player;
};

TEST_F(Looks, ShowsATableBeforeAGame) {
  table.chairId = table.fangZhu = 7;
  pane.setRoomBasicInfo(table);
  pane.setRealInSeatPlayerCountTextUI(18);
  pane.showGameBGByGameStatus(table);
  fill(kNames);
  pane.showButtons({.hostSettings = true, .start = true});
  pane.middle().showZhuanFangZhuBtn(false, 3, 12);
  pane.middle().showTask("Tap who gets it");
  talk();
  shot("ready");
  pane.showButtons({.join = true});
  pane.middle().removeZhuanFangZhuBtn();
  pane.middle().showReplayGameWaitTextUI(table, 38);
  pane.showSitDownMC(7);
  clock.advance(500);
  shot("ready_wait");
  const char* const lines[] = {"Hello!", "It was you, you wolf!", "Has anybody seen the old baker today?"};
  // The remainders spread three lines and the numbers 1 to 9 over the seats: chair 10 says
  // lines[1] with 2, chair 17 says lines[2] with 9.
  for (int chair = 0; chair < 18; ++chair) pane.setChairChatPopText(chair, lines[chair % 3], chair % 9 + 1);
  for (int i = 0; i < 30; ++i) rest();
  shot("ready_talk");
  findPart<GameRoomInfoUI>(pane)->raise("ClickRoomIdBtnEvent");
  shot("ready_dialog");
}

TEST_F(Looks, ShowsTheNight) {
  table.chairId = 7;
  // Indexed by chair: 1 to 14 sit on the chairs of the same number, 0 on chair 16 and -1 on 0, 15
  // and 17. seat() leaves shenFen alone, so the values outlast fill and are there when start shows
  // the chair numbers.
  const int roles[] = {-1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, -1, 0, -1};
  for (int chair = 0; chair < 18; ++chair) table.seat(chair).shenFen = roles[chair];
  fill(kNames);
  start(Const::GAME_STATUS_NIGHT);
  rest();
  pane.middle().showTimeUI();
  pane.middle().showTimeText(27000);
  pane.middle().showTask("Tap whom to entangle");
  pane.middle().showPyromaniaBurnBtn(true);
  pane.setShenFenRemainCount(2, 4, 4, 8);
  const char* marks[] = {"YanRen", "ShiZhen", "BaoHu", "QiangJi", "SiYao", "Pyromania"};
  for (int i = 0; i < 6; ++i) pane.showOperateIcon(i, marks[i]);
  pane.showKidnappedIcon(9, false);
  pane.showKidnappedIcon(10, true);
  pane.showYanWuIcon(13);
  pane.showYanWuIcon(14);
  pane.playPropEffectMC(16, 64);
  pane.playPropEffectMC(17, 61);
  pane.playOperateMC({.chairId = 12, .motionNumber = 501});
  clock.advance(1000);
  shot("night_marks");
  pane.playRenWuMotion(
      table, {.chairId = 15, .motionNumber = KillRenWuConstant::RenWu_MC_Type_Static, .absorbedShenFen = 1});
  clock.advance(1500);
  shot("night_later");
}

TEST_F(Looks, ShowsTheDay) {
  table.chairId = 7;
  fill(kLong);
  start(Const::GAME_STATUS_SPEAK_VOTE);
  pane.middle().showTimeUI();
  pane.middle().showTimeText(119000);
  pane.middle().showTask("Tap 17 to take your vote back");
  pane.setShenFenRemainCount(0, 10, 4, 8);
  for (int chair = 0; chair < 18; ++chair) {
    // Chair 0 gets the plate 17 and chair 17 the plate 0. Chairs 0, 5, 10 and 15 get a count of 0,
    // the others 18 minus their index, so chair 1 gets 17.
    pane.showVotePlate(chair, 17 - chair);
    pane.showTicketCount(chair, chair % 5 ? 18 - chair : 0);
  }
  talk();
  pane.showYiYanPop(2, "");
  pane.showYiYanPop(0, "It was 7! I saw it");
  pane.showYiYanPop(12, "Farewell");
  act(0, KillRenWuConstant::RenWu_MC_Type_Dead_ShaRen, 0);
  act(12, KillRenWuConstant::RenWu_MC_Type_Dead_GongJue, 0);
  hear(2);
  clock.advance(600);
  shot("day_votes");
  // Long enough for the last words to fold, which scene_test.cpp finds done after 4000 ms.
  clock.advance(5000);
  pane.removeAllVotes();
  for (int i = 0; i < 7; ++i)
    pane.addOneToGiftUI(6, {.giftPic = std::make_shared<Picture>("text", "LockIconPic")});
  shot("day_folded");
  pane.showYiYanInputDiaUI();
  pane.playYiYanInputDiaTimerMC(126);
  shot("last_words");
}

TEST_F(Looks, ShowsWhatPlaysOverTheTable) {
  table.chairId = 7;
  fill(kNames);
  start(Const::GAME_STATUS_NIGHT);
  rest();
  for (const QString banner : {"DayActionMCBGPic", "NightActionShaShouBGPic", "YiShengRemainCountBGPic",
                               "JuJiRemainCountBGPic", "NightActionTianShaBurstBGPic"}) {
    // The two names with Count in them get the number 12, the other three 0.
    pane.playGameCenterActionMC(banner, banner.contains("Count") ? 12 : 0);
    clock.advance(600);
    shot(qPrintable(banner));
  }
  clock.advance(2000);
  for (const int bullet : {0, 2}) {
    pane.playCenterNiuZaiBulletMC(QString::number(bullet));
    clock.advance(1900);
    shot(qPrintable(QString("bullet_%1").arg(bullet)));
    clock.advance(3000);
  }
  pane.playScenePropMC(14);
  rest();
  clock.advance(3400);
  shot("fireworks");
  clock.advance(9000);
  pane.playGameOverMC();
  clock.advance(700);
  shot("game_over");
}

TEST_F(Looks, LastWordsTakeThePlaceOfWhatWasSaidBefore) {
  fill(kNames);
  pane.setChairChatPopText(11, "Who, me?", 1);
  rest();
  EXPECT_TRUE(findText(pane, "Who, me?"));
  pane.showYiYanPop(11, "Farewell, all!");
  // No clock step lies between the two calls, so showYiYanPop itself has to take the bubble away.
  EXPECT_FALSE(findText(pane, "Who, me?"));
}

}  // namespace
