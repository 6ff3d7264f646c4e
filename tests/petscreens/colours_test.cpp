/*
 * Checks how a colour is tried, bought, and then kept or refused. The fixture writes the screen's
 * events into heard as short texts, so a test compares a whole run of choices at once. The answers
 * of the game are given by calling the screen's methods directly.
 */
#include "PetScreens.h"
#include "gamepet/ui/screens/PetChangeColorUI.h"

using namespace gamepet;

namespace {

struct Colours : PetScreens {
  Colours() {
    stage.root.add(screen);
    screen.listen(&player, [this](const BuyColorQDEvent& event) {
      heard << QString("buy %1 of pen %2").arg(event.colorValue).arg(event.colorId);
    });
    screen.listen(&player, [this](const ClickSaveImageBtnEvent& event) {
      heard << QString("save %1").arg(event.saveFlag);
    });
  }
  // Picks the marker up at its centre wherever it now stands, so drags can follow each other.
  // Points go through toStage because fingers are given in stage units.
  void drag(double toX) {  // the marker, in the strip's units
    PetColorInfoUI& shades = *findPart<PetColorInfoUI>(screen);
    Sprite& marker = *findPicture(shades, "PetColorSelPic")->parent();
    stage.fingerDown(0, marker.toStage(marker.bounds().center()));
    stage.fingerMove(0, shades.toStage({toX, 300}));
    stage.fingerUp(0, shades.toStage({toX, 300}), false);
  }
  PetChangeColorUI screen;
};

TEST_F(Colours, AreTriedBeforeTheyAreBought) {
  screen.setColor(31, 0, 0);
  EXPECT_TRUE(findPicture(screen, "PetWenHaoPic"));
  EXPECT_FALSE(findPicture(screen, "QDBtnPic"));
  look("colours");
  press(screen, "Color3BtnPic");
  EXPECT_FALSE(findPicture(screen, "PetWenHaoPic"));
  press(screen, "QDBtnPic");
  for (const double x : {130.0, -50.0, 5000.0}) {
    drag(x);
    press(screen, "QDBtnPic");
  }
  // The first 21 is bought without dragging. Then 130 gives 24, while -50 and 5000 lie off the
  // strip and stop at its ends, 21 and 30.
  EXPECT_EQ(heard, (QStringList{"buy 21 of pen 4", "buy 24 of pen 4", "buy 21 of pen 4", "buy 30 of pen 4"}));
  drag(130);
  look("colours-trying");
}

TEST_F(Colours, WaitUntilThePlayerHasDecided) {
  screen.setColor(31, 12, 65);
  look("colours-bought");
  EXPECT_FALSE(findPicture(screen, "Color1BtnPic"));
  // Walks over a copy of the children, since a tap may change the real list.
  for (Sprite* child : std::vector(screen.children()))
    if (findPicture(*child, "SaveImageBtnPic")) tap(*child);
  EXPECT_EQ(heard, (QStringList{"save 0", "save 1"}));
  screen.userSavePetColorComplete(65);
  EXPECT_TRUE(findPicture(screen, "PetWenHaoPic"));
  EXPECT_TRUE(findPicture(screen, "Color1BtnPic"));
  look("colours-taken");
  screen.addPetColorDisFun(3);
  EXPECT_TRUE(findPicture(screen, "PetColorDisPic"));
}

}  // namespace
