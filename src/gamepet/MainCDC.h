/*
 * Declares a feature module that supplies its own opening step.
 */
#pragma once
#include "common/ui/FeatureModule.h"

namespace gamepet {

class MainCDC : public FeatureModule {
 public:
  void open(const Event& request) override;
};

}  // namespace gamepet
