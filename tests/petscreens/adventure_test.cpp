/*
 * Shows the map of adventures and the rewards brought home, and checks which events their buttons
 * send and what they display afterwards. The tests call the screens directly with the texts and
 * numbers a server would send, then look for pictures among the children. Events are collected in
 * heard and compared in order.
 */
#include "PetScreens.h"
#include "gamepet/ui/screens/PetMaoXianJiangLiUI.h"
#include "gamepet/ui/screens/PetMaoxianUI.h"

using namespace gamepet;

namespace {

struct Adventures : PetScreens {};

TEST_F(Adventures, LeadToThreePlaces) {
  PetMaoxianUI map;
  stage.root.add(map);
  map.listen(&player, [this](const PetMaoXianEvent& event) { heard << QString::number(event.riskid); });
  look("adventure");
  for (const char* sign : {"MaoXianYuanShiSenLiBtn", "MaoXianChiReHuoShanBtn", "MaoXianShenMiShanDongBtn"})
    press(map, sign);
  EXPECT_EQ(heard, (QStringList{"3", "1", "2"}));
  Sprite& sign = *findPicture(map, "MaoXianChiReHuoShanBtn")->parent();
  touch(sign, 300);
  look("adventure-choice");
  letGo(sign);

  map.petTakingRiskFun(2, 31);
  look("adventure-away");
  EXPECT_FALSE(findPicture(map, "MaoXianChiReHuoShanBtn"));
  EXPECT_TRUE(findPicture(map, "PetTakingRiskPic"));
  // An unknown place takes away the sign of the running adventure too, so nothing of the trip to
  // place 2 stays behind.
  map.petTakingRiskFun(7, 31);
  EXPECT_FALSE(findPicture(map, "PetTakingRiskPic")) << "an unknown place";
  map.petMaoXianInitFun();
  EXPECT_TRUE(findPicture(map, "MaoXianChiReHuoShanBtn"));
}

TEST_F(Adventures, BringRewardsAndOffers) {
  PetMaoXianJiangLiUI rewards;
  stage.root.add(rewards);
  rewards.listen(&player, [this](const ClickHuaQianJiangLiBtnEvent& event) {
    heard << QString::number(event.jiangLiFlg);
  });
  // Goods are written as kind_count with commas between. The count is shown as it comes, so 050
  // keeps its zero.
  rewards.showRewardsInfo("1_050,6_3,");
  rewards.addPetRiskRewardCompleteFun("6_12,6_13", "6_30");
  EXPECT_TRUE(findText(rewards, "050"));
  look("rewards");
  // Searches anew at each call, because removing an offer changes the children.
  const auto offers = [&] {
    std::vector<Sprite*> open;
    for (Sprite* child : rewards.children())
      if (dynamic_cast<JiangLiUI*>(child) && findPicture(*child, "HuaQianJiangLiBtn")) open.push_back(child);
    return open;
  };
  ASSERT_EQ(offers().size(), 2u);
  tap(*offers()[0]);
  tap(*offers()[1]);
  EXPECT_EQ(heard, (QStringList{"1", "2"}));
  rewards.removeAddPetRiskReward(1);
  look("rewards-one-left");
  EXPECT_EQ(offers().size(), 1u);
  rewards.removeAddPetRiskReward(2);
  EXPECT_FALSE(findPicture(rewards, "HuaQianJiangLiBGPic"));

  rewards.showRewardsInfo("1_500,6_99,6_25");
  // The first offer is empty, so only the second can be bought.
  rewards.addPetRiskRewardCompleteFun("", "1_200");
  EXPECT_EQ(offers().size(), 1u) << "nothing is not for sale";
  look("rewards-vip");
}

}  // namespace
