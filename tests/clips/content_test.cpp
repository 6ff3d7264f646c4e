/*
 * Checks what drawContent gives for a path under kFolder: the bytes of a clip or a picture, or an
 * empty array where there is no such content. Clips go on through decoded() to be asked for bounds
 * and children, or through ClipFile::read where the plain node tree is enough, and pictures go
 * through QImage::fromData. The tables repeat which numbers exist, so a change in the content has
 * to be made here too. Other tests compare the raw bytes to find goods or medals that look alike,
 * and the last one plays through the tutorial by taps.
 */
#include "art/Content.h"
#include "testing.h"

#include "SigningKey.h"
#include "decoded.h"
#include "platform/view/Stage.h"
#include "rules/util/KillRenWuConstant.h"

namespace {
const QString kFolder = "/web/resources/images/MirbMobileEN/";
}

TEST(Content, HasNothingButItsOwnFiles) {
  // Each name is wrong in its own way: an empty one, a number left out of the series, a missing or
  // doubled ending, a letter for the type, a way out of the folder, and a number too large for 32
  // bits. All have to give an empty array.
  for (const char* path : {"", "GameGift/7_37.clip", "GameGift/7_1", "GameGift/7_1.clip.png",
                           "GameGift/x_1.clip", "../GameGift/7_1.clip", "GameGift/99999999999_1.clip"})
    EXPECT_TRUE(drawContent(kFolder + path, SIGNING_KEY).isEmpty()) << path;
  // The name alone would be good, but without the folder in front it must not be found.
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
      // The longer side is 50 whatever the shape, so 50 by 30 passes as well as 30 by 50.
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
      {"RenWuEffectIcon/HeadEffect_2.png", {67, 67}},
      {"RenWuEffectIcon/TailEffect_2.png", {}},
      {"PetIcon/1_1.png", {186, 186}},
      {"PetIcon/7_57.png", {186, 186}},
      {"ChengJiuRes/chengjiu253.png", {96, 96}},
      {"ChengJiuRes/chengjiu190.png", {}},
      {"Portraits/Face_5,Hair_8_66402D.jpg", {180, 180}},
      {"PKChengJiuIcon/PKChengJiuIcon.png", {96, 96}},
      {"MatchInstructions/Season3Introduction.png", {640, 200}},
      {"MatchInstructions/EnterRoomPic.png", {640, 200}},
      {"MirbActivities/ActivitiesBtnPic4.png", {320, 170}},
      {"MirbActivities/ActivitiesShowPic4.png", {658, 542}},
  };
  // An empty size in the table marks a name without a picture. QSize() is -1 by -1, but a QImage
  // that could not be loaded is 0 by 0, so the expected size is turned into that.
  for (const auto& [name, size] : cases)
    EXPECT_EQ(QImage::fromData(drawContent(kFolder + name, SIGNING_KEY)).size(),
              size.isEmpty() ? QSize(0, 0) : size)
        << name;
}

TEST(Content, PlayersWithoutAPortraitHaveOneTogether) {
  // This name lies outside kFolder and still has to give a picture, as wide as the portraits are.
  EXPECT_EQ(QImage::fromData(drawContent("/web/resources/images/ffvb3.jpg", SIGNING_KEY)).width(), 180);
}

TEST(Content, CarriedClipsRestOnTheirFirstFrame) {
  for (const char* name : {"LoadingMV", "LoadingMC", "TanHaoMC", "AchievementCongratulationsMC",
                           "AchievementTitleMC", "PHBImageBGPicMC"}) {
    // Made from a name at once, with no file bytes and no answer to wait for. Nothing plays it or
    // sets a frame, so bounds that are not empty show that it has something to draw from the
    // start.
    const Clip clip(name);
    EXPECT_GT(clip.frameCount(), 1) << name;
    const QRectF size = clip.bounds();
    EXPECT_FALSE(size.isEmpty()) << name;
  }
  // An unknown name gives an empty clip and no failure.
  EXPECT_TRUE(Clip("Nobody").bounds().isEmpty());
}

namespace {
QList<int> allMotions() {
  // 18 single numbers here and 171 from the ranges below (5 + 40 + 4 + 5 + 84 + 33) make the 189
  // that MotionsLastAsLongAsTheirSounds expects. Whoever adds a motion has to change that number
  // as well.
  QList<int> all{1,    101,  301,  401,  701,  702,  901,  1101, 1102,
                 1201, 1202, 1301, 1302, 1401, 1402, 1501, 1502, 1601};
  for (const auto& [first, last] :
       {std::pair(501, 505), {601, 640}, {801, 804}, {1001, 1005}, {8001, 8084}, {9001, 9033}})
    for (int number = first; number <= last; ++number) all << number;
  return all;
}

std::shared_ptr<Clip> part(const std::unique_ptr<Clip>& clip, const QString& path) {
  // A file that could not be decoded gives null here, so callers can test path after path without
  // checking the clip first, and each path is then reported as missing.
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
    // Both checks have to end the test when they fail, since the lines after them use the file and
    // its first node.
    ASSERT_TRUE(file) << motion;
    ASSERT_EQ(file->nodes.size(), 1u);
    const ClipNode& avatar = file->nodes[0];
    EXPECT_EQ(avatar.name, "MOV_Avatar");
    const QStringList sounds = KillRenWuConstant::getSoundNameListByMotionNumber(motion);
    // A motion without sounds is only checked for its single MOV_Avatar node, as there is no time
    // to hold it against.
    if (sounds.isEmpty()) continue;
    const auto last = KillRenWuConstant::getRenWuSoundPropertyObjBySoundName(sounds.last());
    // Both sides are in milliseconds. A motion of 25 frames lasts 25 * 1000 / 24 = 1041, rounded
    // down, so a sound that starts at 600 may play for up to 441. Only the last sound in the list
    // is measured, which covers the others as long as none of them ends later.
    EXPECT_GE(avatar.frames * 1000 / 24, last->delays[motion] + last->playTime) << motion;
  }
}

TEST(Content, FiguresHaveASlotForEveryPart) {
  const auto body = decoded(drawContent(kFolder + "RenWuRes/mc/Motion_1.clip", SIGNING_KEY));
  // A path is found only if every step exists, so one that ends in Color proves both the part and
  // the node inside it. Renaming a node in the figure breaks all paths that run through it.
  for (const char* slot : {"MOV_Body_Top/Color",
                           "MOV_Hand_L_01/MOV_Hand/Color",
                           "MOV_Hand_L_02/MOV_Hand/Color",
                           "MOV_Hand_L_03/MOV_Hand/Color",
                           "MOV_Hand_L_04/MOV_Hand/Color",
                           "MOV_Hand_R_01/MOV_Hand/Color",
                           "MOV_Hand_R_02/MOV_Hand/Color",
                           "MOV_Hand_R_03/MOV_Hand/Color",
                           "MOV_ForeArm_L_01/MOV_ForeArm/Color",
                           "MOV_ForeArm_L_02/MOV_ForeArm",
                           "MOV_AfterArm_L_01/MOV_AfterArm/Color",
                           "MOV_AfterArm_L_02/MOV_AfterArm",
                           "MOV_ForeArm_R_01/MOV_ForeArm/Color",
                           "MOV_ForeArm_R_02/MOV_ForeArm",
                           "MOV_AfterArm_R_01/MOV_AfterArm/Color",
                           "MOV_AfterArm_R_02/MOV_AfterArm",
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

TEST(Content, PartsHaveTheNamesOfTheirSlots) {
  // One file may hold parts for several places, as Hair/535 does with F_Hair, F_Hair_02 and
  // B_Hair. Where a path ends without Color, the part itself is enough.
  const std::pair<const char*, QStringList> cases[] = {
      {"RenWuRes/res/Face/5", {"Face/Color", "Face/MOV_Ears/Color"}},
      {"RenWuRes/res/EyeBrow/1", {"Brows_01/Color", "Brows_02/Color"}},
      {"RenWuRes/res/Eye/20", {"Eye_01/Color", "Eye_02/Color"}},
      {"RenWuRes/res/Nose/27", {"Nose/Color"}},
      {"RenWuRes/res/Mouth/1", {"Lip/Color"}},
      {"RenWuRes/res/Hair/535", {"F_Hair/Color", "F_Hair_02/Color", "B_Hair/Color"}},
      {"RenWuRes/res/UpperCos/9",
       {"Top_Cloths/Color", "AfterArm_L_01/Color", "AfterArm_R_02", "ForeArm_L_02", "ForeArm_R_01/Color"}},
      {"RenWuRes/res/LowerCos/3", {"Cloths_Bottom/Color"}},
      {"RenWuRes/res/Shoe/1", {"Shoes_01/Color", "Shoes_02/Color"}},
      {"RenWuRes/res/HairAcss/1", {"Etc_HairOn"}},
      {"RenWuRes/res/FaceAcss/13", {"Etc_FaceOn/Color"}},
      {"RenWuRes/res/FaceChar/2", {"Feature/Color"}},
      {"RenWuRes/res/BodyAcss/39", {"BodyAcss_F"}},
      {"RenWuRes/res/BodyAcss/40", {"BodyAcss_B"}},
      {"RenWuRes/res/Mounts/3", {"BodyAcss_Mounts/Color"}},
      {"RenWuRes/res/Pop/19", {"MOV_Dialogbox/Color"}},
      {"RenWuRes/res/beijing/4", {"MOV_Effect_Ani"}},
      {"RenWuRes/res/HeadEffect/3", {"HeadEffect/MOV_Effect_Ani"}},
      {"RenWuRes/res/WudiEffect/1", {"MOV_Effect_Ani"}},
      {"RenWuRes/res/RoleItem/9_Shoe", {"Shoes_01", "Shoes_02"}},
      {"RenWuRes/res/RoleItem/14_Hair", {"F_Hair", "B_Hair"}},
      {"RenWuRes/res/MagicItem/1_Hair", {"F_Hair", "F_Hair_02", "B_Hair"}},
      {"GameMC/YanHuo/60", {"MOV_Avatar"}},
      {"GameMC/PropEffect/15_0", {"MOV_Avatar"}},
      {"PetFigureRes/res/2",
       {"MOV_Pet_Body/Color", "MOV_Pet_Head/Color", "MOV_Pet_Leg_R_B/Color", "MOV_Pet_Tail/Color"}},
      {"PetFigureRes/res/Rocket_11", {"MOV_Pet_Rocket"}},
      {"PetFigureRes/mc/4_11",
       {"MOV_Pet/MOV_Pet_Body", "MOV_Pet/MOV_Pet_Acss_B", "MOV_Pet/MOV_Item", "MOV_Pet/MOV_Pet_Rocket"}},
  };
  for (const auto& [name, paths] : cases) {
    const auto clip = decoded(drawContent(kFolder + name + ".clip", SIGNING_KEY));
    for (const QString& path : paths) EXPECT_TRUE(part(clip, path)) << name << ' ' << path.toStdString();
  }
}

// Two goods that look alike are a swindle. The first clothes stand side by side in the shop.
TEST(Content, GoodsDifferFromTheirNeighbours) {
  // The numbers listed for a type must all differ from one another, not only from the next. An
  // empty list leaves just the check of neighbours.
  const std::pair<const char*, QList<int>> goods[] = {{"Face", {5, 20, 27, 29}},
                                                      {"Hair", {1, 3, 8, 11, 21, 22, 26}},
                                                      {"EyeBrow", {1, 10, 22, 29}},
                                                      {"Eye", {20, 22, 25, 29, 30}},
                                                      {"Nose", {24, 25, 26, 27, 28}},
                                                      {"Mouth", {1, 3, 8, 24, 25, 28, 30}},
                                                      {"UpperCos", {9, 11, 25}},
                                                      {"LowerCos", {3, 6, 8, 24, 26}},
                                                      {"Shoe", {1, 4, 10, 23, 26}},
                                                      {"HairAcss", {}},
                                                      {"FaceAcss", {}},
                                                      {"FaceChar", {}},
                                                      {"BodyAcss", {1, 39, 52, 53, 57, 58, 66, 93, 113}},
                                                      {"Mounts", {}},
                                                      {"Pop", {1, 2, 3, 4, 5, 6, 7, 8, 9, 19}}};
  for (const auto& [type, first] : goods) {
    const auto file = [type = type](int number) {
      return drawContent(kFolder + QString("RenWuRes/res/%1/%2.clip").arg(type).arg(number), SIGNING_KEY);
    };
    // A set keeps equal files once, so two alike among five leave a size of 4. Missing files are
    // all empty and count as alike too.
    QSet<QByteArray> seen;
    for (int number : first) seen << file(number);
    EXPECT_EQ(seen.size(), first.size()) << type;
    // Begins empty, which is also what a missing file gives. So number 1 has to exist, and no two
    // numbers in a row may be missing. Files further apart, such as 4 and 6, are not compared
    // here.
    QByteArray neighbour;
    for (int number = 1; number <= 26; ++number) {
      const QByteArray good = file(number);
      EXPECT_NE(good, neighbour) << type << number;
      neighbour = good;
    }
  }
}

// Lists show dozens of medals side by side.
TEST(Content, EveryAchievementHasItsOwnMedal) {
  // Leads from the bytes of a medal to its id, so that a repeated one can be reported together
  // with its double.
  QHash<QByteArray, int> seen;
  for (int id = 1; id <= 253; ++id) {
    const QByteArray medal =
        drawContent(kFolder + QString("ChengJiuRes/chengjiu%1.png").arg(id), SIGNING_KEY);
    if (medal.isEmpty()) continue;
    EXPECT_FALSE(seen.contains(medal)) << id << " looks like " << seen.value(medal);
    seen[medal] = id;
  }
  // 14 of the 253 ids have no medal, 190 among them. The count is wrong when one more is missing
  // and also when two are alike, since equal bytes share one entry.
  EXPECT_EQ(seen.size(), 239);
}

// Every role has the costume that the game puts on its figure.
TEST(Content, RolesHaveTheirCostumes) {
  // Checked both ways: a listed role must have the file, and a role that is not listed must not.
  // So 9_Shoe exists while 2_Eye is empty. Roles 0 and 15 are in none of the lists and guard both
  // ends of the range.
  const std::pair<const char*, QList<int>> parts[] = {{"HairAcss", {2, 3, 4, 5, 7, 14}},
                                                      {"FaceAcss", {1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}},
                                                      {"UpperCos", {1, 2, 5, 8, 9, 10, 11, 13, 14}},
                                                      {"LowerCos", {1, 2, 9, 14}},
                                                      {"Shoe", {1, 2, 9}},
                                                      {"BodyAcss", {1, 2, 3, 4, 6, 7, 12}},
                                                      {"Eye", {14}},
                                                      {"Nose", {14}},
                                                      {"Mouth", {14}},
                                                      {"Hair", {14}}};
  for (const auto& [part, roles] : parts)
    for (int role = 0; role <= 15; ++role) {
      const QString name = QString("RenWuRes/res/RoleItem/%1_%2.clip").arg(role).arg(part);
      EXPECT_EQ(drawContent(kFolder + name, SIGNING_KEY).isEmpty(), !roles.contains(role))
          << name.toStdString();
    }
}

TEST(Content, TutorialEndsByItsButton) {
  const auto movie =
      decoded(drawContent(kFolder + "GameHelpMC/MirbKillHelpMovieForMobileClient.clip", SIGNING_KEY));
  ASSERT_TRUE(movie);
  Notifier listener;
  int starts = 0, exits = 0;
  // The movie itself reports the start under a name of its own, while leaving is an ordinary click
  // on a child.
  movie->listen("ClickKaiShi", &listener, [&starts] { ++starts; });
  movie->child("TuiChuJiaoXueBtn")->listen(touch::kClick, &listener, [&exits] { ++exits; });
  Stage stage({720, 1280});
  stage.root.add(*movie);
  const auto tap = [&stage](QPointF at) {
    stage.fingerDown(1, at);
    stage.fingerUp(1, at, false);
  };
  // The same point is tapped on the first frame and on the last. At first it must do nothing,
  // because the button to start has not appeared, while the one to leave already works.
  movie->stopAt(1);
  tap({360, 1160});
  tap({620, 60});
  EXPECT_EQ(starts, 0);  // not there yet
  EXPECT_EQ(exits, 1);
  movie->stopAt(movie->frameCount());
  tap({360, 1160});
  EXPECT_EQ(starts, 1);
}
