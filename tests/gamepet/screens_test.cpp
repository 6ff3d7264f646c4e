// What a player does with his finger on the screens around the lobby, and what he reads when the servers
// fail.
#include "PetLobby.h"
#include "gamepet/ui/screens/PetChangeColorUI.h"
#include "gamepet/ui/screens/PetJiyangUI.h"
#include "gamepet/ui/screens/PetMaoXianJiangLiUI.h"
#include "gamepet/ui/screens/PetMaoxianUI.h"
#include "gamepet/ui/screens/PetShopUI.h"
#include "terms/Terms.h"

using namespace gamepet;

namespace {

// Helpers take the screen or cell class as a template argument, so that a picture is looked for
// inside that one screen and not in the lobby behind it.
struct Screens : PetLobby {
  template <class Screen>
  void press(const QString& picture) {
    // A picture only draws; the control that takes the tap is its parent. The assertion below ends
    // this helper alone, so the calling test goes on after a missing picture.
    Picture* const found = findPicture(get<Screen>(), picture);
    ASSERT_TRUE(found) << qPrintable(picture);
    tap(*found->parent());
  }
  // Finds one cell of the class, gathers its siblings of that class in child order and taps the
  // one at the given place, counted from zero. Siblings of other classes do not shift the count.
  // At least one cell must be on the stage already, and a place beyond the last makes at() throw.
  template <class Cell>
  void pressCell(int place) {
    std::vector<Sprite*> cells;
    for (Sprite* child : findPart<Cell>(stage.root)->parent()->children())
      if (dynamic_cast<Cell*>(child)) cells.push_back(child);
    tap(*cells.at(place));
  }
  void confirmAny() {
    EXPECT_TRUE(waitFor([&] { return sees<CommonAskForm>(); }));
    tap(*findPicture(get<CommonAskForm>(), "ConfirmFormQDBtnPic")->parent());
  }
  template <class Screen>
  void openBy(const QString& event) {
    happens(Event(event));
    EXPECT_TRUE(waitFor([&] { return sees<Screen>(); })) << qPrintable(event);
  }
  // Each touch asks the servers anew, and each time he reads that it did not work. They have done it all the
  // same: then his screen shows that, and there is nothing to touch a second time.
  void fails(const QString& action, const std::function<void()>& touch,
             std::initializer_list<const char*> faults = {"status:500", "garbage"}) {
    for (const char* fault : faults) {
      SCOPED_TRACE(qPrintable(action + '=' + fault));
      // For UserHatchPet and garbage this reads /web/MirbKillGame/UserHatchPet.do=garbage*1. It
      // has to be in the list before the touch sends its request.
      servers.faults.add(QString("/web/MirbKillGame/%1.do=%2*1").arg(action, fault));
      touch();
      // Requests whose names begin with Get must end in the words to try again later; the others
      // change something and are checked with learns() instead.
      action.startsWith("Get") ? readsMessage("Try Again Later") : learns();
      // An empty list proves that the touch really reached the server. A fault left over would
      // also spoil a later step that sends the same request.
      EXPECT_TRUE(servers.faults.list().isEmpty());
    }
  }
};

// One long visit to four screens, in an order that matters: the egg hatched from the shop takes
// the free nest, and the fostering part has to empty that nest again.
TEST_F(Screens, StayUsableWhateverTheServersDo) {
  enter("victor");
  house().pets.pop_back();  // a nest is free
  house().pets[0].boughtColour = 0;
  Pet& away = house().pets[2];
  away.state = Pet::Adventuring;
  // An end at zero has long passed, so touching this pet further down opens its reward.
  away.until = 0;
  // The house was changed directly on the server, so he has to come in again before the lobby can
  // show it.
  leave();
  open();
  rest();

  // This only reads, so both faults can be tried on the same event, and the shop still opens
  // properly afterwards.
  fails("GetUserAllPetEggInfo", [&] { happens(Event("ClickShopBtnEvent")); });
  openBy<PetShopUI>("ClickShopBtnEvent");
  pressCell<PetShopCellUI>(2);
  fails("UserBuyPetEggInfo", [&] { press<PetShopUI>("BuyBtnPic"); }, {"status:500"});
  EXPECT_FALSE(findPicture(get<PetShopUI>(), "FuHuaBtnPic")) << "another tap hatches nothing";
  pressCell<PetShopCellUI>(2);
  EXPECT_TRUE(findPicture(get<PetShopUI>(), "FuHuaBtnPic")) << "but the egg is his";
  fails("UserHatchPet", [&] { press<PetShopUI>("FuHuaBtnPic"); }, {"garbage"});
  EXPECT_FALSE(sees<PetShopUI>()) << "he sees that it hatches, and another tap buys none";

  fails("GetAllFreezePetInfo", [&] { happens(Event("ClickJiYangBtnEvent")); });
  openBy<PetJiyangUI>("ClickJiYangBtnEvent");
  fails("UserOpenMudroomGrid",
        [&] {
          pressCell<PetJiyangCellUI>(7);
          confirmAny();
        },
        {"garbage"});
  EXPECT_FALSE(findPicture(get<PetJiyangUI>(), "JiYangUnlockPic")) << "on the next page";
  // A fostered pet needs a free nest to come home to, and the one freed at the start is taken by
  // now.
  house().pets.pop_back();  // what has hatched
  pressCell<PetJiyangCellUI>(3);
  fails("UserReceiveFreezePet", [&] { press<PetJiyangUI>("JiYangJieChuNormalBtn"); }, {"garbage"});
  EXPECT_TRUE(sees("3/30"));
  press<PetJiyangUI>("MsgCloseBtnPic");

  openBy<PetChangeColorUI>("ClickChangecolorBtnEvent");
  press<PetChangeColorUI>("Color5BtnPic");
  const int diamonds = account().diamonds;
  // The confirmation belongs to the touch, because a question stands between the button and the
  // request.
  fails("UserChosePetColor",
        [&] {
          press<PetChangeColorUI>("QDBtnPic");
          confirmAny();
        },
        {"garbage"});
  EXPECT_TRUE(findPicture(get<PetChangeColorUI>(), "SaveImageBtnPic"));
  EXPECT_EQ(account().diamonds, diamonds - terms::COLOR_PRICE) << "paid once: only the answers were lost";
  // This button settles for the look the pet already has: its colour stays 0 and the choice of
  // colours comes back.
  fails("UserSavePetColor", [&] { press<PetChangeColorUI>("SaveImageBtnPic"); }, {"garbage"});
  EXPECT_TRUE(findPicture(get<PetChangeColorUI>(), "Color5BtnPic"));
  EXPECT_EQ(house().pets[0].colour, 0) << "he kept the old one";
  press<PetChangeColorUI>("MsgCloseBtnPic");

  touchPet(away);
  EXPECT_TRUE(waitFor([&] { return sees<PetMaoXianJiangLiUI>(); }));
  const int rich = account().diamonds;
  // Looked up afresh at each call, because a purchase replaces the picture or takes it away.
  const auto offer = [&] { return findPicture(get<PetMaoXianJiangLiUI>(), "HuaQianJiangLiBtn"); };
  const auto buyReward = [&] { tap(*offer()->parent()); };
  fails("UserAddPetRiskReward", buyReward);
  // Kept only to compare addresses; it is not followed once the purchase may have removed the
  // picture.
  const Picture* const first = offer();
  buyReward();
  EXPECT_TRUE(waitFor([&] { return offer() != first; }));
  // Three touches so far, two of them answered with faults, and still just one price is gone.
  EXPECT_EQ(account().diamonds, rich - terms::JIANGLI_PRICE);
  buyReward();  // the other one
  EXPECT_TRUE(waitFor([&] { return !offer(); }));
  EXPECT_EQ(account().diamonds, rich - 2 * terms::JIANGLI_PRICE);
}

// The lobby asks how the pets are, and changes nothing that has not changed.
TEST_F(Screens, ARefusalLeavesEverythingInItsPlace) {
  enter("victor");
  house().fostered.resize(4 + 8, house().fostered[1]);  // two pages of them
  // The copies made above share one id. A thousand more for each place tells them apart: the pet
  // at place 5 gets 5000 added, the one at place 0 keeps its own.
  for (Pet& pet : house().fostered) pet.id += int(&pet - house().fostered.data()) * 1000;
  house().grids = 12;
  // Carries out a wish that the server must refuse, and watches that the lobby's pet stays the
  // very same sprite while the lobby loads its pets again.
  const auto refuse = [&](const std::function<void()>& wish, const QString& words) {
    Sprite* const stands = findPart<PetLobbyRoleUI>(lobby());
    // Tells whether the sprite still exists without keeping it alive, so it is asked before the
    // plain pointer is used.
    const std::weak_ptr<void> life = stands->life();
    const QString loads = "/web/MirbKillGame/GetLobbyPetInfo.do=late:50*1";
    ASSERT_TRUE(servers.faults.add(loads));
    wish();
    EXPECT_TRUE(waitFor([&] {
      // Checked at every round of the wait, so that a pet which vanishes for just a moment is
      // noticed too.
      EXPECT_TRUE(!life.expired() && stands->isOnScreen());
      return sees(words) && servers.faults.list().isEmpty();
    }));
    settle(200);
    EXPECT_TRUE(!life.expired() && stands->isOnScreen()) << "the pet goes on";
    // Lets the message go, or its words would satisfy the next refusal, which expects the same
    // ones.
    clock.advance(5000);
  };
  openBy<PetShopUI>("ClickShopBtnEvent");
  pressCell<PetShopCellUI>(0);
  // No nest was emptied in this test, so there is no room for what would hatch.
  refuse([&] { press<PetShopUI>("FuHuaBtnPic"); }, "All your nests are taken.");
  EXPECT_TRUE(findPicture(get<PetShopUI>(), "FuHuaBtnPic")) << "the egg is still chosen";
  press<PetShopUI>("ShopNextNormalBtn");
  ASSERT_TRUE(sees("2/"));
  refuse([&] { get<PetShopUI>().raise(HatchPetEvent({.petId = 46})); }, "All your nests are taken.");
  EXPECT_TRUE(sees("2/"));

  openBy<PetJiyangUI>("ClickJiYangBtnEvent");
  press<PetJiyangUI>("ShopNextNormalBtn");
  pressCell<PetJiyangCellUI>(0);
  refuse(
      [&] {
        press<PetJiyangUI>("JiYangJieChuNormalBtn");
        confirmAny();
      },
      "All your nests are taken.");
  EXPECT_TRUE(sees("2/") && findPicture(get<PetJiyangUI>(), "JiYangJieChuNormalBtn"));
}

}  // namespace
