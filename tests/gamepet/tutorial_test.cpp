// Where the tutorial points while the player does something else.
#include "PetLobby.h"
#include "terms/Terms.h"

using namespace gamepet;

namespace {

struct TutorialHints : PetLobby {
  // The step is written into the house on the server, so he has to leave and come back before the
  // lobby follows it. The health bar shows that the pets have arrived.
  void enterAt(const QString& step) {
    enter("lena");
    house().guiding = step;
    leave();
    open();
    EXPECT_TRUE(waitFor([&] { return sees("HealthBar1Pic"); }));
  }
  // Looks for a picture in the lobby. Without the using line below, this overload would hide the
  // inherited ones, such as sees<PetShopUI>().
  bool sees(const char* picture) { return findPicture(lobby(), picture); }
  using PetLobby::sees;
};

TEST_F(TutorialHints, GiveWayToWhateverThePlayerOpens) {
  enterAt("4_1");
  EXPECT_TRUE(sees("Guide4_1Pic"));
  // The same event opens the box and then closes it, so the hint must go and come back.
  for (const bool isOpen : {true, false}) {
    happens(RespondPetEvent({.propType = 3}));
    EXPECT_EQ(sees("PropBGPic"), isOpen);
    EXPECT_EQ(sees("Guide4_1Pic"), !isOpen) << "it would cover the first toys";
  }
  happens(Event("ClickShopBtnEvent"));
  EXPECT_TRUE(waitFor([&] { return sees<PetShopUI>(); }));
  EXPECT_FALSE(sees("Guide4_1Pic"));
  choose(1);
  EXPECT_FALSE(sees<PetShopUI>());
  EXPECT_TRUE(sees("Guide4_1Pic"));

  // An open adventure screen moves the hint on to 4_2; closing it without going takes it back to
  // 4_1.
  happens(Event("ClickMaoxianBtnEvent"));
  EXPECT_TRUE(sees("Guide4_2Pic"));
  EXPECT_FALSE(sees("Guide4_1Pic"));
  get<PetMaoxianUI>().raise("CloseBtnEvent");
  EXPECT_TRUE(sees("Guide4_1Pic"));
}

TEST_F(TutorialHints, WaitForAPetThatCanFollow) {
  enterAt("4_1");
  // Health is lowered on the server alone, so the event has to tell the lobby to look again.
  pet(1).health = 0;
  happens(RefreshHealthEvent({.userpetid = pet(1).id}));
  reads("Veterinary Angel");
  EXPECT_FALSE(sees("Guide4_1Pic"));
  happens(Event("ClickGaoyaoBtnEvent"));
  confirm(QString("Whether spend %1 diamonds to revive pet or not?").arg(terms::GAOJI_YAO_PRICE));
  EXPECT_TRUE(waitFor([&] { return sees("Guide4_1Pic"); }));
}

// An egg from a chest or a friend may come before the one that the tutorial sells.
TEST_F(TutorialHints, LockNobodyOutWhoHasHatchedAnotherEgg) {
  enter("lena");
  house().pets.clear();
  house().guiding = "1_1";
  takePetGoods(servers.world, *servers.world.account("lena"), "7_1_1_1_Devil Ovum_0_1");
  EXPECT_EQ(house().guiding, "2_1") << "needn't buy one";
  leave();
  open();
  EXPECT_TRUE(waitFor([&] { return sees<PetShopUI>(); })) << "by itself";
  // Any egg will do for this step: hatching it moves the hint on to 2_2.
  get<PetShopUI>().raise(HatchPetEvent({.petId = 1}));
  EXPECT_TRUE(waitFor([&] { return sees("Guide2_2Pic"); }));
  EXPECT_FALSE(sees("NestLockedPic"));

  house().guiding = "1_1";  // of a server that insists on the other egg
  leave();
  open();
  EXPECT_TRUE(waitFor([&] { return sees("CountdownBGPic"); }));
  EXPECT_TRUE(sees("NestLockedPic")) << "he can have a nest for it";
  // At step 2_1 the shop opened by itself, so it gets time to do so here before its absence
  // counts.
  settle();
  EXPECT_FALSE(sees<PetShopUI>());
}

}  // namespace
