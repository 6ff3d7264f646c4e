#include "art/Content.h"

#include <gtest/gtest.h>

#include "decoded.h"

namespace {
const QString kFolder = "/web/resources/images/MirbMobileEN/";
}

TEST(Content, HasNothingButItsOwnFiles) {
  for (const char* path : {"", "GameGift/7_37.clip", "GameGift/7_1", "GameGift/7_1.clip.png",
                           "GameGift/x_1.clip", "../GameGift/7_1.clip", "GameGift/99999999999_1.clip"})
    EXPECT_TRUE(drawContent(kFolder + path, SIGNING_KEY).isEmpty()) << path;
  EXPECT_TRUE(drawContent("GameGift/7_1.clip", SIGNING_KEY).isEmpty());
}

TEST(Content, GiftsHaveOneSizeAndBeginAtTheirOrigin) {
  for (const auto& [type, last] : {std::pair(1, 9), {2, 5}, {3, 3}, {4, 6}, {5, 6}, {6, 3}, {7, 39}, {8, 1}})
    for (int number = 1; number <= last; ++number) {
      if (type == 7 && number == 37) continue;  // there is none
      const QString name = QString("GameGift/%1_%2.clip").arg(type).arg(number);
      const auto clip = decoded(drawContent(kFolder + name, SIGNING_KEY));
      ASSERT_TRUE(clip) << name.toStdString();
      const QRectF size = clip->bounds();
      EXPECT_NEAR(std::max(size.width(), size.height()), 50, 0.1) << name.toStdString();
      EXPECT_NEAR(size.x() + size.y(), 0, 0.1) << name.toStdString();
    }
}

TEST(Content, PicturesHaveTheSizesOfTheirPlaces) {
  const std::pair<const char*, QSize> cases[] = {
      {"GameBG/Large/Night_0.jpg", {720, 1020}},
      {"GameBG/Large/Day_1001.jpg", {720, 1020}},
      {"GameBG/Tiny/Day_11.jpg", {240, 340}},
      {"GameBG/Tiny/Day_13.jpg", {}},
      {"GameExpression/33.png", {87, 87}},
      {"GameExpression/34.png", {}},
      {"MirbActivities/ActivitiesBtnPic4.png", {320, 170}},
      {"MirbActivities/ActivitiesShowPic4.png", {658, 542}},
  };
  for (const auto& [name, size] : cases)
    EXPECT_EQ(QImage::fromData(drawContent(kFolder + name, SIGNING_KEY)).size(),
              size.isEmpty() ? QSize(0, 0) : size)
        << name;
}

TEST(Content, CarriedClipsRestOnTheirFirstFrame) {
  for (const char* name :
       {"LoadingMV", "LoadingMC", "TanHaoMC", "AchievementCongratulationsMC", "AchievementTitleMC"}) {
    const auto clip = Clip::carried(name);
    EXPECT_GT(clip->frameCount(), 1) << name;
    const QRectF size = clip->bounds();
    EXPECT_FALSE(size.isEmpty()) << name;
  }
  EXPECT_TRUE(Clip::carried("Nobody")->bounds().isEmpty());
}
