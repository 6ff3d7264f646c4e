/*
 * Keeps the parts of both states as members, so that setJiaZuInfo() and clear() only add and
 * remove them.
 */
#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/ColumnUI.h"
#include "widgets/PortraitUI.h"

// The clan tab of a profile.
class PersonalJiaZuUI : public Sprite {
 public:
  PersonalJiaZuUI();
  void setJiaZuInfo(const ShuJuTongJiEntity& player);
  void clear();

 private:
  Picture background_{"text", "JiaZuBGPic"}, plates_{"text", "JiaZuPlatesPic"},
      house_{"text", "JiaZuNonePic"};  // without a clan
  // One parent for what a clan needs, added and removed as a whole.
  Sprite clan_;
  TextField introduction_;
  ColumnUI facts_;
  LineUI none_;
  PortraitUI leaderPic_{{.size = {168, 168}, .isCentred = true}};
};
