#include <QBuffer>

#include "Popups.h"
#include "find.h"

namespace {

using TopLayer = Popups;

TEST_F(TopLayer, BroadcastStaysFiveSecondsFromTheLastOne) {
  const auto line = [this] { return texts(top).value(0); };
  top.setLaBaMessage("small", "Ann:hello", "");
  EXPECT_EQ(line(), "Local Broadcast --【Ann:hello】");
  clock.advance(3000);
  top.setLaBaMessage("small", "Ann:a &lt; b", "<font size='90'>Wolves");
  EXPECT_EQ(line(), "Local Broadcast --【<font size='90'>Wolves-Ann:a < b】");
  clock.advance(4900);
  EXPECT_TRUE(top.isOnScreen());
  clock.advance(200);
  EXPECT_FALSE(top.isOnScreen());

  stage.root.add(top);
  top.setLaBaMessage("big", "hello", "Ann", "Tolvane");
  EXPECT_EQ(line(), "World Broadcast --【Tolvane-hello】");
  top.setLaBaMessage("big", "hello", "Ann");
  EXPECT_EQ(line(), "World Broadcast --【-hello】");
}

TEST_F(TopLayer, BannersShowEachNoticeInTurn) {
  top.setCompleteNewTaskInfo("0_1_first,,1_2_second");
  top.showCompleteNewAchievement("3_Night owl_Owl,4_Early bird");
  frames(30);
  top.setCompleteNewTaskInfo("0_1_third");
  EXPECT_EQ(texts(top), (QStringList{"first", "Night owl", "Owl"}));
  frames(60);
  EXPECT_EQ(texts(top), (QStringList{"second", "Early bird"}));  // grants no title
  frames(60);
  EXPECT_EQ(texts(top), QStringList{"third"});
  frames(40);
  EXPECT_FALSE(top.isOnScreen());
}

TEST_F(TopLayer, NobodyWaitsForThousandsOfNotices) {
  top.setCompleteNewTaskInfo(QString("0_1_first,").repeated(100'000));
  frames(100 * 61 + 1);  // the first begins within a frame
  EXPECT_FALSE(top.isOnScreen());
}

TEST_F(TopLayer, AchievementShowsItsPictureOnceItHasCome) {
  QImage red(10, 10, QImage::Format_RGB32);
  red.fill(Qt::red);
  QByteArray png;
  QBuffer buffer(&png);
  red.save(&buffer, "PNG");
  server.answer = LoopbackServer::page(png);
  top.showCompleteNewAchievement("3_Night owl");
  frames(20);
  const auto isRed = [this] {
    clock.advance(0);
    return stage.picture().pixelColor(190, 620) == Qt::red;
  };
  EXPECT_FALSE(isRed());
  EXPECT_TRUE(waitFor(isRed));
  EXPECT_TRUE(
      server.received.startsWith("GET /web/resources/images/MirbMobileEN/ChengJiuRes/chengjiu3.png "));
}

TEST_F(TopLayer, NothingToShowLeavesNothingBehind) {
  for (const char* list : {"", ",", ",,"}) {
    top.setCompleteNewTaskInfo(list);
    top.showCompleteNewAchievement(list);
    EXPECT_TRUE(top.children().empty());
  }
  top.setCompleteNewTaskInfo("_");  // fields are missing
  top.showCompleteNewAchievement("x");
  EXPECT_EQ(texts(top), QStringList{});
}

TEST_F(TopLayer, TouchesReachWhatLiesBelow) {
  Shape below(720, 1280, Qt::black);
  stage.root.addAt(below, 0);
  top.setLaBaMessage("big", "hello", "Ann");
  top.setCompleteNewTaskInfo("0_1_first");
  top.showCompleteNewAchievement("3_Night owl_Owl");
  PublicCommonUICollection::showMessage("hello");
  layer.showWheelMsg("1_Ann_5");
  frames(20);
  for (const QPointF point : {QPointF(360, 100), {360, 640}, {200, 130}})
    EXPECT_EQ(stage.root.touchedAt(point), &below);
}

TEST_F(TopLayer, NoticesStandBelowEachOtherAndBelowTheLobbysFilter) {
  constexpr double kFilterFoot = 240;
  top.setLaBaMessage("big", QString("a long broadcast ").repeated(12), "Ann", "Tolvane");
  layer.showWheelMsg("1_Ann_5");
  frames(10);
  const auto plate = [](Sprite& notice) {
    const Picture& background = *findPart<Picture>(notice);
    return QRectF(background.toStage({0, 0}), background.bounds().size());
  };
  const QRectF line = plate(*findPart<LaBaUI>(top)), prize = plate(*findPart<WheelMsgShowUI>(layer));
  EXPECT_GT(line.top(), kFilterFoot);
  EXPECT_GE(prize.top(), line.bottom());
}

}  // namespace
