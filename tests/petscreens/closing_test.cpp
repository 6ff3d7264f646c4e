/*
 * Checks that six screens raise CloseBtnEvent when their own closing button is pressed. They go on
 * the stage one at a time through their common base PetScreenUI, so one loop serves them all.
 */
#include "PetScreens.h"
#include "gamepet/ui/screens/PetChangeColorUI.h"
#include "gamepet/ui/screens/PetJiyangUI.h"
#include "gamepet/ui/screens/PetMaoXianJiangLiUI.h"
#include "gamepet/ui/screens/PetMaoxianUI.h"
#include "gamepet/ui/screens/PetShopUI.h"
#include "gamepet/ui/screens/PetTujianUI.h"

using namespace gamepet;

TEST_F(PetScreens, CloseAtTheirButtons) {
  PetShopUI shop;
  PetJiyangUI fostering;
  PetMaoxianUI adventure;
  PetMaoXianJiangLiUI rewards;
  PetTujianUI atlas;
  PetChangeColorUI colours;
  const std::pair<PetScreenUI*, const char*> screens[] = {
      {&shop, "MsgCloseBtnPic"},      {&fostering, "MsgCloseBtnPic"}, {&adventure, "MsgCloseBtnPic"},
      {&rewards, "ConfirmNormalBtn"}, {&atlas, "CloseTuJianBtnPic"},  {&colours, "MsgCloseBtnPic"}};
  for (const auto& [screen, button] : screens) {
    stage.root.add(*screen);
    bool isClosed = false;
    screen->listen("CloseBtnEvent", &player, [&] { isClosed = true; });
    press(*screen, button);
    EXPECT_TRUE(isClosed) << typeid(*screen).name();
    // The listener refers to isClosed, which ends with this round, so it must go before the screen
    // is used again.
    screen->unlisten("CloseBtnEvent", &player);
    stage.root.remove(*screen);
  }
}
