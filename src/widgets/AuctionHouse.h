#pragma once
#include "widgets/FeatureModule.h"

// The auction house as others call it.
struct AuctionHouse : FeatureModule {
  virtual void outbid() = 0;  // somebody has, the player
};
