#pragma once
#include <array>

#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/ColumnUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/ResourceUI.h"
#include "widgets/TipTextUI.h"

// One effect that still runs on a player's figure. A hold tells how long.
class EffectInfoUI : public Sprite {
 public:
  EffectInfoUI();
  void setEffectInfo(const QString& effect);  // "<type>_<number>_<minutes left>"; "" empties the slot

 private:
  Picture background_{"text", "EffectBGPic"};
  ResourceUI image_;
  TipTextUI tip_;
  PressAndHold hold_;
};

// The record tab of a profile: games, wins, time played, escapes, the effects, and how the player does in
// each camp.
class GeRenTongJiUI : public Sprite {
 public:
  GeRenTongJiUI();
  void setInfoFun(const ShuJuTongJiEntity& player);
  void clear();

 private:
  Picture background_{"text", "GeRenTongJiBGPic"}, plates_{"text", "GeRenTongJiPlatesPic"};
  Sprite content_;
  std::array<EffectInfoUI, 5> effects_;
  ColumnUI record_, indexes_;
};
