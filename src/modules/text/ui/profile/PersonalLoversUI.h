#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/BarUI.h"
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The couple tab of a profile: the partner, how long they have been together, how far their love has come and
// the flowers that others gave them. Raises "ClickMarriageEvent", and on the own profile "ClickFenShouEvent"
// (to break up), LoverGameTacksEvent (to follow the partner) and ShowQingShuEvent (to read a proposal).
class PersonalLoversUI : public Sprite {
 public:
  PersonalLoversUI();

  void clear();
  void show(bool isZiJiFlg, const ShuJuTongJiEntity& player);
  void haveNoLover();
  void refreshKnown(int known);

 private:
  ShuJuTongJiEntity player_;
  Picture background_{"text", "LoversBGPic"};
  Sprite couple_;
  Picture coupleCaptions_{"text", "LoversCouplePic"}, loveTrack_{"text", "LoversStatePic"},
      flowerTrack_{"text", "FlowersCountStatePic"}, flowerLabel_{"text", "AddFlowerPic"},
      stages_{"text", "LoversSinglePic"};  // without a partner
  PortraitUI partnerPic_{{.size = {172, 172}, .isCentred = true}};
  LineUI name_, stage_, time_, loveText_, flowerText_, single_;
  BarUI love_, flowers_;
  ThreeStatusWithNoteCommonBtnUI letter_, marriage_, tracks_, breakUp_;
};
