#include "Village.h"
#include "gameachievement/MainCDC.h"

namespace {

using gameachievement::Achievement;
using gameachievement::AchievementInfoConst;
using gameachievement::AchievementInfoUI;

const QString kAction = "/web/MirbKillGame/GetMirbKillTextAchievementInfo.do";

struct Achievements : Village {
  Achievements() { reachLobby(); }
  gameachievement::MainCDC& viewer() { return get<gameachievement::MainCDC>(); }
  // Before the answer is there the total may be missing or stand at 0/41, so both count as nothing
  // done. It can't be used for a player who really has done nothing.
  bool hasDoneSomething() {
    const TextField* const done = findText(viewer(), "/41");
    return done && done->text() != "0/41";
  }
  void close() { tap(*findPicture(viewer(), "GameLobbyReturnBtn")->parent()); }
};

TEST_F(Achievements, AreThoseOfThePlayerAskedFor) {
  const int victor = servers.world.account("victor")->uid, oskar = servers.world.account("oskar")->uid;
  const auto expectDone = [&](const Event& request, const QString& done) {
    open(request);
    EXPECT_TRUE(waitFor([&] { return findText(viewer(), done); })) << qPrintable(done);
  };
  open(Event("ClickAchievementEvent"));
  ASSERT_TRUE(waitFor([&] { return hasDoneSomething(); }));
  // 41 achievements on 6 pages and, further down, 53 on 8 pages: both come to seven rows a page.
  EXPECT_TRUE(findText(viewer(), "1/6"));
  close();

  // Oskar comes after a player with finished achievements, so anything left over from her would be
  // seen.
  expectDone(ShowChengJiuEvent({.uid = oskar}), "0/41");
  EXPECT_FALSE(findPicture(viewer(), "WanChengBGPic")) << "nothing of the player before";
  close();
  open(ShowChengJiuEvent({.uid = victor}));
  ASSERT_TRUE(waitFor([&] { return hasDoneSomething(); }));
  close();

  for (const QString fault : {"silent", "garbage", "closed"}) {
    SCOPED_TRACE(fault.toStdString());
    servers.faults.add(kAction + '=' + fault);
    seat().moduleHost.open(ShowChengJiuEvent({.uid = victor}));
    // A silent server ends only by a timeout, so the clock has to be pushed on by a second at a
    // time until the message comes.
    if (fault == "silent") waitFor([&] { return clock.advance(1000), sees("No answer from the server."); });
    expectMessage("No answer from the server.");
    // The fault must go before the tap, since the tap asks the server again.
    servers.faults.clear();
    // A failed answer shows no counts at all; a 0/41 would claim that the player has done nothing.
    EXPECT_FALSE(findText(viewer(), "/")) << "nobody knows";
    screenshot(stage, "achievements-no-answer");
    tap(*findPart<ListNoteUI>(viewer()));
    EXPECT_TRUE(waitFor([&] { return hasDoneSomething(); }));
    press("ZhiYeNormalBtnPic");
    EXPECT_TRUE(findText(viewer(), "Bad Luck Lv.1"));
    press("WuPinNextPageBtnPic");
    EXPECT_TRUE(findText(viewer(), "2/8"));
    close();
  }
}

TEST_F(Achievements, ARowTellsHowFarThePlayerIs) {
  AchievementInfoUI row;
  // The needed number and the count are both divided by chubase: 1440 and 700 by 60 give 11/24,
  // and 1500 stops at 24/24. A base of 0, or a target that comes to 0 as 50 by 100 does, must give
  // no words and mask A. The mask goes by tenths begun: 11/24 lies in the fifth, five letters
  // after A, and 95/100 in the tenth, which has no mask.
  const struct {
    int needed, chengbase, chubase, count;
    const char* words;
    char mask;
    double bar;  // its middle, with what lies under the caps
  } cases[] = {
      {1440, 1, 60, 700, "11/24", 'F', 130},
      {1440, 1, 60, 59, "0/24", 'A', 0},
      {1440, 1, 60, 1500, "24/24", 0, 0},
      {100, 1, 1, 1, "1/100", 'B', 4},
      {100, 1, 1, 95, "95/100", 0, 268},
      {1, 1, 1, 0, "", 'A', 0},
      {1, 1, 1, 3, "", 0, 0},
      {50, 0, 1, 3, "", 'A', 0},
      {50, 1, 0, 3, "", 'A', 0},
      {50, 1, 100, 3, "", 'A', 0},
  };
  for (const auto& [needed, chengbase, chubase, count, words, mask, bar] : cases) {
    SCOPED_TRACE(testing::Message() << count << " of " << needed);
    row.show({{.name = "Name", .needcount = needed, .chengbase = chengbase, .chubase = chubase}, count});
    const TextField* const shown = findText(row, "/");
    EXPECT_EQ(shown ? shown->text() : "", words);
    // With a single step needed there is nothing to measure, so words and bar are both missing.
    EXPECT_EQ(bool(findPicture(row, "WeiWanChengBGPic")), *words != 0);
    const Picture* const middle = findPicture(row, "WanChengZhongBGPic");
    EXPECT_DOUBLE_EQ(middle ? middle->width() : 0, bar);
    for (char name = 'A'; name <= 'J'; ++name)
      EXPECT_EQ(bool(findPicture(row, QString("ZheZhao%1Pic").arg(name))), name == mask) << name;
  }
}

TEST_F(Achievements, TheirCatalogueIsCarriedAndReplaced) {
  const std::pair<const char*, int> tables[] = {{"yiBanAchievementInfo", 41},
                                                {"sheJiaoAchievementInfo", 94},
                                                {"zhiYeAchievementInfo", 53},
                                                {"chongWuAchievementInfo", 25},
                                                {"jingSaiAchievementInfo", 26}};
  // The tables add up to 239, and as many different ids mean that none is used twice. The highest
  // is 253, so the ids have gaps and are no index.
  QSet<int> ids;
  for (const auto& [name, size] : tables) {
    const QList<Achievement>& table = AchievementInfoConst::of(name);
    EXPECT_EQ(table.size(), size) << name;
    for (const Achievement& achievement : table) ids += achievement.id;
    const auto length = [](const Achievement& achievement) { return achievement.note.size(); };
    // The longest note stands for its table: if it fits into the row, the shorter ones are taken
    // to fit too.
    const Achievement& longest = *std::ranges::max_element(table, {}, length);
    AchievementInfoUI row;
    row.show({longest, 0});
    const TextField& note = *findText(row, longest.note);
    EXPECT_LE(note.textHeight(), note.height()) << qPrintable(longest.note) << " is cut off";
  }
  EXPECT_EQ(ids.size(), 239);
  EXPECT_EQ(*std::ranges::max_element(ids), 253);

  // This has to be a copy, because the update below replaces the rows and they are put back from
  // here.
  const QList<Achievement> before = AchievementInfoConst::of("jingSaiAchievementInfo");
  const auto catalogue =
      ClassRegistry::classWide<DataSetReceiver>("com.vzk.application.mirbkillgameachievement.main.MainCDC");
  ASSERT_TRUE(catalogue);
  catalogue->updateInfo("jingSaiAchievementInfo", {});
  open(Event("ClickAchievementEvent"));
  ASSERT_TRUE(waitFor([&] { return hasDoneSomething(); }));
  press("JingSaiNormalBtnPic");
  // An emptied table must still open as a tab, with a count of zero and with neither rows nor a
  // page number.
  EXPECT_TRUE(findText(viewer(), "0/0"));
  EXPECT_FALSE(findPart<AchievementInfoUI>(viewer()));
  EXPECT_FALSE(findPicture(viewer(), "WuPinPageBGPic"));
  QVariantList rows;
  for (const Achievement& row : before)
    rows += QVariantMap{{"id", row.id}, {"type", row.type}, {"needcount", row.needcount}};
  // The catalogue outlives this viewer, so without this later tests in the same process would find
  // the table empty.
  catalogue->updateInfo("jingSaiAchievementInfo", rows);
}

}  // namespace
