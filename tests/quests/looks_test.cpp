/*
 * Walks the quests, achievements, VIP and manual windows through their states and takes a picture
 * of each stop. Little is asserted beyond the buttons being there; the pictures are meant to be
 * looked at. The steps build on each other, as a window is left in one state for the next press.
 * Where a state is hard to reach by playing, the test sets an account, a switch or a list by hand.
 */
#include "Village.h"
#include "gameachievement/MainCDC.h"
#include "gamebuyvip/MainCDC.h"
#include "gamemanual/MainCDC.h"
#include "rules/util/KillActivitiesConstant.h"
#include "task/MainCDC.h"

namespace {

// Every state of the four, for somebody to look at.
struct Looks : Village {
  void shoot(const QString& name) { screenshot(stage, clock, name); }
};

TEST_F(Looks, Quests) {
  reachLobby();
  open(Event("ClickTaskBtnEvent"));
  shoot("quests-daily");
  tap(*findText(stage.root, "Good morning")->parent());
  shoot("quests-finished");
  press("Jiangli_NormalPic");
  shoot("quests-reward");
  press("Guanbi_NormalPic");
  shoot("quests-claimed");
  for (const char* tab : {"ChengZhang", "Huodong", "Meizhou"}) {
    press(QString(tab) + "_NormalPic");
    shoot(QString("quests-") + tab);
  }
  press("ChengZhang_NormalPic");
  // The tab's list comes from the server, and the tap below needs its text to be there.
  ASSERT_TRUE(waitFor([&] { return sees("Win three games"); }));
  tap(*findText(stage.root, "Win three games")->parent());
  shoot("quests-growth-finished");
  press("Jiangli_NormalPic");
  shoot("quests-reward-turns");
  press("Guanbi_NormalPic");

  // With no count given and no clearing, the fault lasts to the end of this test; what follows is
  // shown without the server.
  servers.faults.add("/web/MirbKillGame/GetMirbAllTaskInfo.do=closed");
  press("Huodong_NormalPic");
  shoot("quests-no-answer");
  // As wide as names and numbers are likely to get, to see where texts run over.
  const QString name(40, u'W'), number(12, u'9');
  // Twelve equal quests make a long list. In their goods the colon before the first one is cut off
  // by mid(1), which leaves twelve entries with a colon between them.
  std::vector<task::ItaskItemEntity> quests(12,
                                            {.id = "5",
                                             .tasktag = "2",
                                             .taskgold = number,
                                             .tasksilver = number,
                                             .taskscore = number,
                                             .taskwheel = 1,
                                             .taskhappyegg = 1,
                                             .props = QString(":8_1_99999999").repeated(12).mid(1),
                                             .taskname = name,
                                             .taskdetailcount = number,
                                             .tasknote = name + "\\n" + QString("many words ").repeated(80),
                                             .taskstatus = "1"});
  // Handed straight to the list, so no answer from a server has to carry these values.
  findPart<task::TaskListUI>(stage.root)->showTasks(quests);
  shoot("quests-odd");
  task::GetRewardUI reward;
  stage.root.add(reward);
  reward.showReward(quests[0], "0");
  shoot("quests-reward-odd");
}

TEST_F(Looks, Achievements) {
  reachLobby();
  open(Event("ClickAchievementEvent"));
  shoot("achievements");
  for (const char* tab : {"SheJiao", "ZhiYe", "ChongWu", "JingSai"}) {
    press(QString(tab) + "NormalBtnPic");
    shoot(QString("achievements-") + tab);
  }
}

TEST_F(Looks, VipDays) {
  reachLobby();
  // Set on the server and in the client: the one decides about the purchase, the other is what the
  // window shows.
  account().diamonds = 100000;
  seat().myUserEntity.updateMoneyOrSilver("100000", {});
  open(Event("ClickBuyVipBtnEvent"));
  shoot("vip");
  press("Buy30VIPBtnPic");
  shoot("vip-question");
  press("ConfirmBtnPic");
  shoot("vip-bought");
  // Closed before the sale begins, so that the next opening builds the prices anew.
  press("GameLobbyReturnBtn");
  KillActivitiesConstant::isVipSale = true;
  open(Event("ClickBuyVipBtnEvent"));
  shoot("vip-sale");
  // The switch is static and would stay on for the tests after this one.
  KillActivitiesConstant::isVipSale = false;
}

TEST_F(Looks, Manual) {
  reachLobby();
  open(Event("ShowManualEvent"));
  shoot("manual");
  press("YouXiGuiZeBtnPic");
  press("NextNormalBtnPic");
  shoot("manual-rules");
  press("ZhiYeShuoMingBtnPic");
  // The tab opens on page 1, so the first press already leads to page 2.
  for (int page = 2; page <= 8; ++page) {
    press("NextNormalBtnPic");
    shoot(QString("manual-roles-%1").arg(page));
  }
  press("FangJianMoShiBtnPic");
  shoot("manual-modes");
  press("NextNormalBtnPic");
  shoot("manual-modes-2");
}

}  // namespace
