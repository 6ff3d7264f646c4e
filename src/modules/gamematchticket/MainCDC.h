#pragma once
#include "widgets/FeatureModule.h"
#include "widgets/MatchShopUI.h"
#include "widgets/TabsUI.h"

namespace gamematchticket {

// Sells the tickets of the competition: normal ones for gold, in bundles, and special ones for diamonds.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return !shop_.isRunning(); }

 private:
  void showTab(int tab);
  void bought(const BoughtEvent& event);

  MatchShopUI shop_;
  TabsUI tabs_;
};

}  // namespace gamematchticket
