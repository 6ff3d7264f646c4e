#include "art/Content.h"

#include <gtest/gtest.h>

#include "decoded.h"
#include "text/util/KillRenWuConstant.h"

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

namespace {
QList<int> allMotions() {
  QList<int> all{1,    101,  301,  401,  701,  702,  901,  1101, 1102,
                 1201, 1202, 1301, 1302, 1401, 1402, 1501, 1502, 1601};
  for (const auto& [first, last] :
       {std::pair(501, 505), {601, 640}, {801, 804}, {1001, 1005}, {8001, 8084}, {9001, 9033}})
    for (int number = first; number <= last; ++number) all << number;
  return all;
}

std::shared_ptr<Clip> part(const std::unique_ptr<Clip>& clip, const QString& path) {
  return clip ? clip->child(path) : nullptr;
}
}  // namespace

// The end of a motion lets the next one begin, so it must not come before that of the sounds.
TEST(Content, MotionsLastAsLongAsTheirSounds) {
  const QList<int> motions = allMotions();
  EXPECT_EQ(motions.size(), 189);
  for (int motion : motions) {
    const auto file =
        ClipFile::read(drawContent(QString(kFolder + "RenWuRes/mc/Motion_%1.clip").arg(motion), SIGNING_KEY));
    ASSERT_TRUE(file) << motion;
    ASSERT_EQ(file->nodes.size(), 1u);
    const ClipNode& avatar = file->nodes[0];
    EXPECT_EQ(avatar.name, "MOV_Avatar");
    const QStringList sounds = KillRenWuConstant::getSoundNameListByMotionNumber(motion);
    if (sounds.isEmpty()) continue;
    const auto last = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(sounds.last());
    EXPECT_GE(avatar.frames * 1000 / 24, last->delays[motion] + last->playTime) << motion;
  }
}

TEST(Content, FiguresHaveASlotForEveryPart) {
  const auto body = decoded(drawContent(kFolder + "RenWuRes/mc/Motion_1.clip", SIGNING_KEY));
  for (const char* slot : {"MOV_Body_Top/Color",
                           "MOV_Hand_L_01/MOV_Hand/Color",
                           "MOV_Hand_L_02/MOV_Hand/Color",
                           "MOV_Hand_L_03/MOV_Hand/Color",
                           "MOV_Hand_L_04/MOV_Hand/Color",
                           "MOV_Hand_R_01/MOV_Hand/Color",
                           "MOV_Hand_R_02/MOV_Hand/Color",
                           "MOV_Hand_R_03/MOV_Hand/Color",
                           "MOV_ForeArm_L_01/MOV_ForeArm/Color",
                           "MOV_ForeArm_L_02/MOV_ForeArm/Color",
                           "MOV_AfterArm_L_01/MOV_AfterArm/Color",
                           "MOV_AfterArm_L_02/MOV_AfterArm/Color",
                           "MOV_ForeArm_R_01/MOV_ForeArm/Color",
                           "MOV_ForeArm_R_02/MOV_ForeArm/Color",
                           "MOV_AfterArm_R_01/MOV_AfterArm/Color",
                           "MOV_AfterArm_R_02/MOV_AfterArm/Color",
                           "MOV_Body_Bottom_Group/MOV_Body_Bottom/Color",
                           "MOV_Body_Bottom_Group/MOV_Cloths_Bottom",
                           "MOV_Body_Bottom_Group/MOV_Shoes_L",
                           "MOV_Body_Bottom_Group/MOV_Shoes_R",
                           "MOV_Face",
                           "MOV_Brows_L",
                           "MOV_Brows_R",
                           "MOV_Eye_L",
                           "MOV_Eye_R",
                           "MOV_Nose",
                           "MOV_Lip",
                           "MOV_Hair_F",
                           "MOV_Hair_B",
                           "MOV_Etc_HairOn",
                           "MOV_Etc_FaceOn",
                           "MOV_Top_Clothes",
                           "MOV_Feature",
                           "MOV_BodyAcss_B",
                           "MOV_BodyAcss_F",
                           "BodyAcss_Mounts",
                           "MOV_HeadEffect",
                           "MOV_EyeEffect",
                           "MOV_FaceEffect",
                           "MOV_BodyEffect",
                           "MOV_Item",
                           "MOV_Skill"})
    EXPECT_TRUE(part(body, QString("MOV_Avatar/") + slot)) << slot;
}
