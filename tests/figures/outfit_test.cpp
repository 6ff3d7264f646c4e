// What is to be seen of a figure, by role, by magic and by what else it wears.
#include "platform/core/ClassRegistry.h"
#include "rules/util/DataSetReceiver.h"
#include "rw/XingXiangEntity.h"
#include "testing.h"

namespace {

using namespace mirbkillrw;

// The body parts are numbered 1 to 14, so a number in the result names its part. The 2 and 1 after
// the 14 are HeadEffect and WudiEffect. Pet, beijing and suitid leave no trace in the result.
const QString kRich =
    "Face_1_5,EyeBrow_2_0,Eye_3_11,Nose_4_0,Mouth_5_0,Hair_6_21,HairAcss_7_37,FaceAcss_8_38,UpperCos_9_39,"
    "LowerCos_10_40,Shoe_11_41,FaceChar_12_42,BodyAcss_13_43,Mounts_14_44,HeadEffect_2_30,WudiEffect_1_30,"
    "Pet_5_5,beijing_3_0,suitid_1,";

// The files in short, each with its colour: an own part by its number, what comes from elsewhere by its name.
std::string worn(int role, int magic, const QString& figure = kRich) {
  XingXiangEntity entity;
  entity.roleNumber = role;
  entity.magicNumber = magic;
  entity.setItems(figure);
  const Outfit outfit = entity.outfit();
  QStringList words;
  for (const Worn& worn : outfit.parts) {
    // The folder is cut off, and a "!" marks a file with number 0, which the role or the magic
    // brought in.
    const QString file = worn.number ? worn.file.section('/', 1) : worn.file.section('/', 1) + '!';
    // The colour is optional, so black shows as #0 and differs from having none. The skin is not a
    // part and is added last.
    words += worn.color ? file + '#' + QString::number(*worn.color, 16) : file;
  }
  if (outfit.skin) words += "skin#" + QString::number(*outfit.skin, 16);
  return words.join(' ').toStdString();
}

TEST(Outfit, DependsOnRoleAndMagic) {
  struct Case {
    int role, magic;
    const char* worn;
  };
  // The face itself has no colour here, because the colour of the Face item becomes the skin.
  const char* const plain =
      "1 2 3#ba3933 4 5 6#888787 7#888787 8#2b2b2b 9#fcf9f9 10#e12020 11#7e3023 12#591721 13#dd6912 "
      "14#c77e20 "
      "2 1 skin#fcad6b";
  // Role and magic of -1 count as none, and magic 2 and 3 hide all parts. Under roles 1, 2 and 9
  // FaceChar 12 stays but loses its colour. Magic 1 brings its own face and hair and a black skin.
  const Case cases[] = {
      {-1, 0, plain},
      {0, -1, plain},
      {0, 2, ""},
      {5, 3, ""},
      {1, 0,
       "1 2 3#ba3933 4 5 1_FaceAcss! 1_UpperCos! 1_LowerCos! 1_Shoe! 12 1_BodyAcss! 14#c77e20 2 1 "
       "skin#fcad6b"},
      {2, 0,
       "1 2 3#ba3933 4 5 6#888787 2_HairAcss! 2_UpperCos! 2_LowerCos! 2_Shoe! 12 2_BodyAcss! 14#c77e20 2 1 "
       "skin#fcad6b"},
      {9, 0, "1 2 3#ba3933 4 5 9_FaceAcss! 9_UpperCos! 9_LowerCos! 9_Shoe! 12 14#c77e20 2 1 skin#6c7983"},
      {14, 0,
       "1 2 14_Eye! 14_Nose! 14_Mouth! 14_Hair! 14_HairAcss! 8#2b2b2b 14_UpperCos! 14_LowerCos! 11#7e3023 "
       "12#591721 13#dd6912 14#c77e20 2 1 skin#fcad6b"},
      {-1, 1, "1_Face! 2 3#ba3933 5 1_Hair! 2 1 skin#0"},
      {2, 1, "1_Face! 2 3#ba3933 5 1_Hair! 2_HairAcss! 2_UpperCos! 2_BodyAcss! 2 1 skin#0"},
      {9, 1, "1_Face! 2 3#ba3933 5 9_FaceAcss! 9_UpperCos! 2 1 skin#0"},
  };
  for (const Case& look : cases)
    EXPECT_EQ(worn(look.role, look.magic), look.worn) << "role " << look.role << ", magic " << look.magic;
}

TEST(Outfit, ReadsWhatOthersWrote) {
  // The last item of a type wins. A colour that is missing or written as "05" is ignored and the
  // part stays, but a number that is negative, empty, too large or a path drops the whole item.
  const std::pair<const char*, const char*> cases[] = {
      {"", ""},
      {"Face_12_5,Face_13_72,", "13 skin#0"},
      {"Face_12_05,Hair_3,Eye_4_,", "12 4 3"},
      {"Face_-1_3,Hair__3,Eye_99999999999_1,Nose_../../1_2,", ""},
      {"Face_1_63,UpperCos_2_69,", "1 2#343201 skin#b400ff"},
      {"HeadEffect_-1_5,EyeEffect__5,FaceEffect_1,", "1"},
  };
  for (const auto& [figure, files] : cases) EXPECT_EQ(worn(0, 0, figure), files) << figure;
}

TEST(Outfit, HasRoomForHairUnderMostHats) {
  // The lists belong to the class and not to an entity, so each one filled here has to be emptied
  // again, or hair would go missing in other tests.
  auto* lists = ClassRegistry::classWide<DataSetReceiver>("com.vzk.application.mirbkillrw.Main");
  const QString figure = "Hair_6_21,HairAcss_7_0,FaceAcss_8_0,";
  ASSERT_EQ(worn(0, 0, figure), "6#888787 7 8");
  // Hat 7 is listed, so hair 6 goes. Without the hat the hair is back, and role 3 keeps it because
  // its own hat takes the place of 7.
  lists->updateInfo("rwHairAcssNoHairInfo", {"0", "7"});
  EXPECT_EQ(worn(0, 0, figure), "7 8");
  EXPECT_EQ(worn(0, 0, "Hair_6_21,"), "6#888787");
  EXPECT_EQ(worn(3, 0, figure), "6#888787 3_HairAcss! 3_FaceAcss! 3_BodyAcss!") << "a hat of the role";
  lists->updateInfo("rwHairAcssNoHairInfo", {});
  lists->updateInfo("rwFaceAcssNoHairInfo", {"8"});
  // The listed FaceAcss 8 takes the hair away even here, although role 2 does not show it.
  EXPECT_EQ(worn(2, 0, figure), "2_HairAcss! 2_UpperCos! 2_LowerCos! 2_Shoe! 2_BodyAcss!");
  lists->updateInfo("rwFaceAcssNoHairInfo", {});
  EXPECT_EQ(worn(0, 0, figure), "6#888787 7 8");
}

}  // namespace
