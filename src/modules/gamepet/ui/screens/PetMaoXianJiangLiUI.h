#pragma once
#include "gamepet/ui/screens/ScreenParts.h"
#include "widgets/GoodsBoxUI.h"

namespace gamepet {

// One thing that a pet has found: gold or a prop.
class JiangLiUI : public Sprite {
 public:
  enum Kind { PU_TONG, VIP, HUA_QIAN };  // for everybody, for VIP players, for diamonds
  explicit JiangLiUI(Kind kind);
  void showRewardsInfo(const QString& item);  // "1_500" is gold, others a prop: "6_12"

 private:
  const Kind kind_;
  GoodsBoxUI box_{"gamepet", "PuTongJiangLiPic"};
  Picture badge_, priceBackground_, priceIcon_;
  TextField price_;
};

// What a pet brought back from its adventure, and two more things that the player can buy on the spot. Raises
// ClickHuaQianJiangLiBtnEvent and "CloseBtnEvent".
class PetMaoXianJiangLiUI : public PetScreenUI {
 public:
  PetMaoXianJiangLiUI();
  void showRewardsInfo(const QString& rewardsInfo);  // two rewards and the VIP player's, joined by ","
  void addPetRiskRewardCompleteFun(const QString& addRewardsInfo1, const QString& addRewardsInfo2);
  void removeAddPetRiskReward(int jiangLiFlg);  // this one is bought

 private:
  void showOffers();

  std::array<JiangLiUI, 3> rewards_{JiangLiUI(JiangLiUI::PU_TONG), JiangLiUI(JiangLiUI::PU_TONG),
                                    JiangLiUI(JiangLiUI::VIP)};
  Picture strip_{"gamepet", "HuaQianJiangLiBGPic"};
  struct Offer {
    JiangLiUI card{JiangLiUI::HUA_QIAN};
    bool isOpen = false;
  };
  std::array<Offer, 2> offers_;
};

}  // namespace gamepet
