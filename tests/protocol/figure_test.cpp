/*
 * Pins the rules that turn short server texts and numbers into something the game can use:
 * figures, places, times, the shop's discount, and the names of roles and music. Most of it is a
 * plain table of inputs and expected results. The discount also depends on the clock and on a
 * shared activity object, which its test has to remove again.
 */
#include "platform/core/Clock.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "testing.h"

TEST(Figure, TravelsAsText) {
  // Each text is read and written back. Items come out in a fixed order, each with a comma behind
  // it, and the later of two Face items wins. Those with a missing or negative number are dropped.
  // The number stays text, so 007 keeps its zeros, while a second value that is unreadable or too
  // large becomes 0.
  const struct {
    QString text, again;
  } cases[] = {
      {"", ""},
      {"Hair_12_3,Face_1_2", "Face_1_2,Hair_12_3,"},
      {"Face_1_2,,Face_007_5,", "Face_007_5,"},
      {"BodyAcss_-1,Face_3,Hair_4_,Eye__1,Nose_-1_1,suitid_-1,suitid_", ""},
      {"suitid_0,Cape_1_2,HeadEffect_2_90,Pet_5_x", "HeadEffect_2_90,Pet_5_0,"},
      {"_,_1_2,Face_1_99999999999999999999", "Face_1_0,"},
      {KillGameConst::MATCH_TABLE_FIGURE_FEMALE,
       "Face_12_0,Hair_13_0,EyeBrow_13_0,Eye_13_0,Nose_13_0,Mouth_13_0,UpperCos_13_0,Shoe_13_0,FaceAcss_13_"
       "0,"},
  };
  for (const auto& [text, again] : cases)
    EXPECT_EQ(CommonMethod::getUserFigureStrByObject(CommonMethod::getUserFigureObjectByStr(text)), again);
}

TEST(Figure, KeepsSuitsUnknownItemsAndMinutes) {
  // suitid and Cape are held here although they are not written back. For HeadEffect the second
  // value means minutes, for Cape a colour.
  EXPECT_EQ(CommonMethod::getUserFigureObjectByStr("suitid_0,Cape_1_2,HeadEffect_2_90"),
            (UserFigure{{"suitid", {.number = "0"}},
                        {"Cape", {.number = "1", .color = 2}},
                        {"HeadEffect", {.number = "2", .minutes = 90}}}));
}

TEST(Figure, NamesItsChatBubble) {
  EXPECT_EQ(CommonMethod::getUserPop("Face_1_2,Pop_5_61,"), "5_61");
  // An entry without a number is passed over, and a missing second part leaves the underscore.
  EXPECT_EQ(CommonMethod::getUserPop("Pop,Pop_5"), "5_");
  EXPECT_EQ(CommonMethod::getUserPop("Face_1_2,"), "");
}

TEST(CommonMethod, TellsWhereAPlayerIs) {
  // Room 0 is the lobby, and zone 3 goes without its name.
  const std::pair<QString, QString> cases[] = {
      {"MirbKillText_1_12", "Zone 1 Room 12"},
      {"MirbKillText_2_0", "Zone 2 Lobby"},
      {"MirbKillText_3_5", "Room 5"},
      {"MirbKillText", "Lobby"},
      {"", ""},
  };
  for (const auto& [location, text] : cases) EXPECT_EQ(CommonMethod::getUserAddressInfo(location), text);
}

TEST(CommonMethod, ReadsServerTimes) {
  EXPECT_EQ(CommonMethod::transformStrToDate("2015-3-7 9:05:00"), QDateTime({2015, 3, 7}, {9, 5}));
  // Date and time must be complete, though single digits will do; otherwise the result is invalid.
  for (const char* text : {"", "2015-3-7", "2015-3-7 9:05", "2015-x-7 9:05:00"})
    EXPECT_FALSE(CommonMethod::transformStrToDate(text).isValid()) << text;
}

TEST(CommonMethod, KnowsWhenTheShopSellsCheaper) {
  EXPECT_FALSE(CommonMethod::checkShopDiscountActivity());
  Clock::ByHand clock;
  auto& activity = KillGameConst::ShopDiscountActivityObject.emplace();
  // systime is the server's time at the moment compuettime, and the present is reckoned from
  // there. One second on it is 10:00:00 and the sale begins; an hour later, at 11:00:00, it is
  // over, as the end does not count.
  activity = {.systime = QDateTime({2015, 3, 7}, {9, 59, 59}),
              .compuettime = Clock::now(),
              .starttime = QDateTime({2015, 3, 1}, {}),
              .endtime = QDateTime({2015, 3, 8}, {0, 0}),
              .everydstarttime = "10:0:0",
              .everydendtime = "11:0:0"};
  EXPECT_FALSE(CommonMethod::checkShopDiscountActivity());
  clock.advance(1000);
  EXPECT_TRUE(CommonMethod::checkShopDiscountActivity());
  clock.advance(3600 * 1000);
  EXPECT_FALSE(CommonMethod::checkShopDiscountActivity());
  // Without a daily end 11:00 counts again, until the next day lies behind endtime.
  activity.everydendtime.clear();
  EXPECT_TRUE(CommonMethod::checkShopDiscountActivity());
  clock.advance(24 * 3600 * 1000);
  EXPECT_FALSE(CommonMethod::checkShopDiscountActivity());
  // The object is global and would otherwise reach the tests that follow.
  KillGameConst::ShopDiscountActivityObject.reset();
}

TEST(KillGameConst, KnowsRolesAndMusic) {
  EXPECT_EQ(KillGameConst::getShenFenNameByType(12), "vine monster");
  for (int stranger : {-1, 15, 1 << 30}) {
    EXPECT_EQ(KillGameConst::getShenFenNameByType(stranger), "");
    EXPECT_EQ(KillGameConst::getNightOperateFlgByShenFen(stranger), "");
  }
  EXPECT_EQ(KillGameConst::getNightOperateFlgByShenFen(1, "0"), "ShaRen");
  // Role 13 has a name for its action only together with the second argument.
  EXPECT_EQ(KillGameConst::getNightOperateFlgByShenFen(13), "");
  EXPECT_EQ(KillGameConst::getNightOperateFlgByShenFen(13, "1"), "Dreadwind_Burst");
  // Phase 4 plays the day's music, phases 2 and 3 the night's. The number in the name does not
  // follow the scene: 11 leads to Day2.0 and 12 to Day10.0.
  const struct {
    int scene, phase;
    QString name;
  } music[] = {{4, 4, "Day6.0BGSound"},   {4, 3, "Night6.0BGSound"}, {1001, 2, "Night8.0BGSound"},
               {12, 4, "Day10.0BGSound"}, {11, 4, "Day2.0BGSound"},  {-1, 4, ""}};
  for (const auto& [scene, phase, name] : music)
    EXPECT_EQ(KillGameConst::getBGSoundNameByCurrentBGId(scene, phase), name);
}
