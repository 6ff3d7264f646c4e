#pragma once
#include "widgets/FeatureModule.h"
#include "widgets/MatchShopUI.h"

namespace gamematchprops {

// Sells the props that change how the player's next competition scores are counted. Which of them are in use
// stands in the player's record.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event&) override { showProps(); }
  bool mayEnd() const override { return !shop_.isRunning(); }

 private:
  void showProps();
  void bought(const BoughtEvent& event);

  MatchShopUI shop_;
};

}  // namespace gamematchprops
