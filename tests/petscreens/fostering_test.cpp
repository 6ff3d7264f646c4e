/*
 * Checks the fostering screen: its pages of cells, the price of taking a pet back, the tip with
 * the time left, and the picture of progress. Pets are built with a Deadline in seconds, and the
 * tests turn the clock by hand to let it run. The grid is found anew through grids() and cell(),
 * where places count from 0 on the page that is shown.
 */
#include "PetScreens.h"
#include "gamepet/ui/screens/PetJiyangUI.h"
#include "terms/Terms.h"

using namespace gamepet;

namespace {

struct Fostering : PetScreens {
  Fostering() {
    stage.root.add(screen);
    screen.listen(&player, [this](const ClickJieChuBtnEvent& event) {
      heard << QString("%1 for %2").arg(event.userpetid).arg(event.receivePrice);
    });
    screen.listen(kClickJiYangUnlockEvent, &player, [this] { heard << "unlock"; });
  }
  static UserPetInfoEntity pet(int id, int species, int secondsLeft) {
    return {.userpetid = id,
            .petid = species,
            .nickname = QString("Pet %1").arg(id),
            .birthday = "2026-12-01",
            .health = 60,
            .grow = 12.5,
            .freezeEnd = Deadline(secondsLeft)};
  }
  PagedGrid<PetJiyangCellUI>& grids() { return *findPart<PagedGrid<PetJiyangCellUI>>(screen); }
  Sprite& cell(int place) { return *cells<PetJiyangCellUI>(grids()).at(place); }
  PetJiyangUI screen;
};

TEST_F(Fostering, HasAPageMoreForTheGridToUnlock) {
  const struct {
    int open;
    // The third character is read as the number of the last page, so this works for one digit
    // only.
    const char* pages;
    int cells, last;
  } cases[] = {{0, "1/1", 1, 1}, {7, "1/1", 8, 8}, {8, "1/2", 8, 1}, {29, "1/4", 8, 6}, {30, "1/4", 8, 6}};
  for (const auto& [open, pages, count, last] : cases) {
    SCOPED_TRACE(open);
    stage.root.remove(screen);
    screen.setAllInfo(0, {}, open);
    stage.root.add(screen);
    EXPECT_TRUE(findText(screen, pages));
    EXPECT_EQ(int(cells<PetJiyangCellUI>(grids()).size()), count);
    while (grids().page() < pages[2] - '0') press(screen, "ShopNextNormalBtn");
    EXPECT_EQ(int(cells<PetJiyangCellUI>(grids()).size()), last);
    EXPECT_EQ(grids().items.back().isLocked, open < 30);
  }
  screen.setAllInfo(0, {}, 7);
  // Place 7 is the eighth cell, the locked one. Once it is open the same tap no longer asks, so
  // "unlock" is heard once.
  tap(cell(7));
  screen.userOpenMudroomGridComplete();
  EXPECT_TRUE(findText(screen, "1/2"));
  tap(cell(7));
  EXPECT_EQ(heard, QStringList{"unlock"});
}

TEST_F(Fostering, TakesPetsBackForTheTimeThatIsLeft) {
  QList<UserPetInfoEntity> pets{pet(1, 2, 10800), pet(2, 31, 5400), pet(3, 47, 59), pet(4, 40, 0)};
  screen.setAllInfo(4, pets, 7);
  look("fostering");
  clock.advance(1000);
  for (int i = 0; i < 4; ++i) {
    tap(cell(i));
    press(screen, "JiYangJieChuNormalBtn");
  }
  const auto priceOf = [](int minutes) { return QString::number(minutes * terms::RECEIVE_FREEZE_PRICE); };
  // Only full minutes are paid for: 10799 seconds are 179, 5399 are 89, and 58 or none cost
  // nothing.
  EXPECT_EQ(heard, (QStringList{"1 for " + priceOf(179), "2 for " + priceOf(89), "3 for 0", "4 for 0"}))
      << "some time has passed";

  tap(cell(1));
  look("fostering-pet");
  pets.removeAt(1);
  screen.showAfterJieChuPetInfo(pets, 2);
  EXPECT_TRUE(findText(screen, "3/30"));
  EXPECT_FALSE(findPicture(screen, "JiYangJieChuNormalBtn"));
  // The list has closed up after removeAt, but the grid keeps the gap. The next pet to arrive, 9,
  // fills it although it stands last in the list.
  EXPECT_FALSE(grids().items[1].pet) << "the others stay where they are";
  EXPECT_EQ(grids().items[2].pet->userpetid, 3);
  pets.append(pet(9, 12, 10800));
  screen.userFreezePetCompleteFun(pets);
  EXPECT_EQ(grids().items[1].pet->userpetid, 9);
  EXPECT_TRUE(findText(screen, "4/30"));
}

TEST_F(Fostering, TellsHowLongItTakes) {
  // Under a minute counts as one; beyond that, spare seconds are dropped. 3659 seconds are an hour
  // and 59 seconds, told as 0 min, and 7502 are 2 hours, 5 minutes and 2 seconds.
  const std::pair<int, QString> cases[] = {{30, "1 min for cooling."},
                                           {1801, "cool \n30 min(s)"},
                                           {3659, "cool \n1 hour(s) 0 min"},
                                           {3661, "cool \n1 hour(s) 1 min(s)"},
                                           {7502, "cool \n2 hour(s) 5 min(s)"}};
  for (const auto& [seconds, tip] : cases) {
    screen.setAllInfo(1, {pet(1, 2, seconds)}, 1);
    touch(cell(0), 500);
    EXPECT_TRUE(findText(screen, tip)) << qPrintable(tip);
    if (seconds == 7502) look("fostering-tip");
    letGo(cell(0));
    EXPECT_FALSE(findPart<TipTextUI>(screen));
  }
}

TEST_F(Fostering, MarksHowFarTheTimeHasRun) {
  constexpr int kAll = terms::FREEZE_PET_CD;
  // The picture's number rises as time runs out: 0 with all of it left, 9 from 60 seconds down, 10
  // at the end.
  const std::pair<int, int> cases[] = {{kAll, 0}, {kAll * 9 / 10, 1}, {kAll * 7 / 10, 2}, {61, 8}, {60, 9},
                                       {0, 10}};
  for (const auto& [seconds, picture] : cases) {
    screen.setAllInfo(1, {pet(1, 2, seconds)}, 1);
    EXPECT_TRUE(findPicture(screen, QString("Percent%1Icon").arg(picture))) << seconds;
  }
  screen.setAllInfo(1, {pet(1, 2, 61)}, 1);
  // 61 seconds less 2 are 59, which crosses the limit between pictures 8 and 9 without another
  // setAllInfo.
  clock.advance(2000);
  EXPECT_TRUE(findPicture(screen, "Percent9Icon")) << "it runs on";
}

}  // namespace
