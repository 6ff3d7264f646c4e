/*
 * Drives the atlas screen the way a player would and checks the parser that turns count text into
 * pairs. The fixture keeps one PetTujianUI on the stage; a test feeds it pairs through setAllData,
 * presses pictures by name and then looks for the texts or parts that should have appeared. The
 * last test swaps the species table that the whole program shares, so it has to put it back.
 */
#include "PetScreens.h"
#include "gamepet/Entities.h"
#include "gamepet/ui/screens/PetTujianUI.h"

using namespace gamepet;

namespace {

struct Atlas : PetScreens {
  Atlas() { stage.root.add(atlas); }
  // Takes whichever tree cell is found first and searches its siblings by species name. An unknown
  // name throws, so the test fails with that name.
  Sprite& treeCell(const QString& name) {
    for (Sprite* cell : findPart<PetTreeCellInfoUI>(atlas)->parent()->children())
      if (auto pet = dynamic_cast<PetTreeCellInfoUI*>(cell); pet && pet->species().name == name) return *pet;
    throw std::runtime_error(name.toStdString());
  }
  PetTujianUI atlas;
};

TEST(Counts, AreReadFromAnyText) {
  using Counts = QList<std::pair<int, int>>;
  EXPECT_EQ(readCounts("1_2,5_1"), Counts({{1, 2}, {5, 1}}));
  EXPECT_EQ(readCounts("5"), Counts({{5, 0}}));
  // Empty pieces between commas vanish, but a lone "_" still yields {0, 0}.
  EXPECT_EQ(readCounts(",1_x,_,2"), Counts({{1, 0}, {0, 0}, {2, 0}}));
  // A negative count becomes 0, a large one is cut to 999'999, and an id too big for an int
  // becomes 0 while its count stays.
  EXPECT_EQ(readCounts("3_-4,4_99999999,99999999999_1"), Counts({{3, 0}, {4, 999'999}, {0, 1}}));
  EXPECT_TRUE(readCounts("").isEmpty());
}

TEST_F(Atlas, BeginsWithTheFamilies) {
  atlas.setAllData({{1, 1}, {2, 4}, {3, 1}, {4, 1}, {7, 2}, {9, 1}, {46, 1}, {47, 1}, {48, 2}, {51, 1}});
  EXPECT_TRUE(findText(atlas, "Devil Ovum"));
  look("atlas-tree");
  for (int i = 0; i < 9; ++i) press(atlas, "RightBtnPic");
  EXPECT_TRUE(findText(atlas, "Dragon Egg")) << "the last one";
  press(atlas, "LeftBtnPic");
  look("atlas-tree-six");

  Sprite& kelly = treeCell("Kelly");
  // Each poll also turns the clock by 1, as time stands still otherwise.
  waitFor([&] { return clock.advance(1), !findPart<PetPictureUI>(kelly)->bounds().isEmpty(); });
  touch(kelly, 600);
  EXPECT_TRUE(findPart<TipTextUI>(atlas));
  look("atlas-tree-held");
  letGo(kelly);
  // Letting go after a long hold must not count as a tap, or the species page would open here
  // already.
  EXPECT_FALSE(findPart<TipTextUI>(atlas));
  EXPECT_FALSE(findPart<PetJieShaoUI>(atlas));
  tap(kelly);
  EXPECT_TRUE(findText(atlas, "48/57"));
  look("atlas-species");
}

TEST_F(Atlas, TurnsRoundAtBothEnds) {
  atlas.setAllData({{1, 3}});
  press(atlas, "PetJieShaoBtnPic");
  EXPECT_TRUE(findText(atlas, "1/57"));
  look("atlas-egg");
  press(atlas, "LeftBtnPic");
  EXPECT_TRUE(findText(atlas, "57/57"));
  look("atlas-unknown");
  press(atlas, "RightBtnPic");
  EXPECT_TRUE(findText(atlas, "1/57"));
}

TEST_F(Atlas, ListsSpeciesByStage) {
  atlas.setAllData({{1, 1}, {5, 1}, {7, 1}, {16, 1}, {17, 1}, {33, 1}});
  press(atlas, "PetJieShaoBtnPic");
  press(atlas, "MatureBtnPic");
  look("atlas-list");
  EXPECT_EQ(cells<PetInfoCellUI>(*findPart<PagedGrid<PetInfoCellUI>>(atlas)).size(), 9u);
  tap(*cells<PetInfoCellUI>(*findPart<PagedGrid<PetInfoCellUI>>(atlas))[1]);
  press(atlas, "MatureBtnPic");  // straight back
  EXPECT_TRUE(findPart<PetInfoCellUI>(atlas));
  press(atlas, "RightBtnPic");
  stage.root.remove(atlas);
  atlas.setAllData({});
  stage.root.add(atlas);
  EXPECT_TRUE(findPart<PetInfoCellUI>(atlas)) << "as it was left";
  EXPECT_EQ(findPart<PagedGrid<PetInfoCellUI>>(atlas)->page(), 1);
}

TEST_F(Atlas, LivesWithAnyTable) {
  // Empties the shared table and keeps its contents for the last line. The checks are EXPECT, not
  // ASSERT, so a failure still reaches that line.
  const QList<PetInfo> all = std::exchange(PetInfoConstant::PET_INFO_ARR(), {});
  atlas.setAllData({});
  press(atlas, "PetJieShaoBtnPic");
  press(atlas, "LeftBtnPic");
  press(atlas, "AllBtnPic");
  PetInfoConstant::PET_INFO_ARR() = all.first(5);  // a family of no known size
  atlas.setAllData({});
  press(atlas, "PetTreeBtnPic");
  EXPECT_FALSE(findPart<PetTreeCellInfoUI>(atlas));
  PetInfoConstant::PET_INFO_ARR() = all;
}

}  // namespace
