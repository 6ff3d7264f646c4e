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
