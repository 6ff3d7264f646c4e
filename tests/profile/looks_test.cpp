/*
 * Walks through the pages and takes a named picture at each stop, asserting nothing itself. A
 * picture shows what the steps before it have left, so the order of the presses matters. Each test
 * enters as a player first, and lookAtTabs() serves the own page and the cards alike.
 */
#include "Profiles.h"

// Every state of the profiles and ranking lists, for somebody to look at.
struct ProfileLooks : Profiles {
  // With figures and portraits, which come by themselves.
  void watch(const QString& name) { screenshot(stage, clock, name); }
  void lookAtTabs(const QString& name) {
    for (const char* tab : {"XinXi", "TongJi", "WuPin", "Lovers", "JiaZu"}) {
      // This tab is the one already showing when a profile opens.
      if (tab != QLatin1String("XinXi")) press(QString(tab) + "BtnPic");
      watch(name + '-' + tab);
    }
  }
};

TEST_F(ProfileLooks, OwnPage) {
  enter("victor", "moonlight2");
  account("victor").title = "Faithful Lv.8";
  account("victor").figure += "HeadEffect_2_130,FaceEffect_1_45,";
  openPage();
  lookAtTabs("own");
  press("XinXiBtnPic");
  press("ChengHaoSelNormalPic");
  press("ChengHaoNormalPic");
  watch("titles");
  press("ChengHaoCelBtn");
  press("ChangeUserNameBtnPic");
  watch("rename");
  // Ten wide letters try the room for a name.
  findPart<InputField>(*findPart<RenameUI>(stage.root))->setText("WWWWWWWWWW");
  watch("rename-long");
  press("CloseBtnPic");
  press("SendZhuFuBtnPic");
  waitFor([&] { return sees("for free"); });
  watch("blessing");
}

TEST_F(ProfileLooks, CardsOfAllKinds) {
  enter("warden", "moonlight4");
  openPage();
  press("LoversBtnPic");
  watch("letter");
  Player& bot = servers.world.hireBot();
  bot.clan = "Lantern";
  openCard(bot.uid);
  lookAtTabs("card");
  openCard("oskar");
  lookAtTabs("nothing");

  Account& lena = account();
  // Forty wide letters and the largest 32-bit number try the layout at its limits.
  lena.nickname = lena.title = lena.clan = QString(40, u'W');
  lena.gold = lena.diamonds = lena.score = lena.charm = lena.fame = 2147483647;
  openCard(lena.uid);
  lookAtTabs("huge");
  // From here requests fail, so the card is pictured without an answer.
  servers.faults.add("/web/*=closed");
  openCard(lena.uid);
  watch("no-answer");
}

TEST_F(ProfileLooks, RankingLists) {
  enter();
  openRankings();
  watch("ranking-1");
  press("PHBMeiLiBtnPic");
  arrive();
  Picture* const row = findPicture(stage.root, "MeiLiCellBGPic");
  stage.fingerDown(0, row->toStage({250, 60}));
  // The finger stays down, so the picture shows the row while it is held.
  clock.advance(300);
  watch("ranking-held");
  stage.fingerUp(0, row->toStage({250, 60}), false);
  press("WuPinNextPageBtnPic");
  watch("ranking-2");
  servers.faults.add("/web/MirbKillGame/*=closed");
  press("PHBMingQiBtnPic");
  arrive();
  watch("ranking-no-answer");
}
