#pragma once
#include "task/ItaskItemEntity.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/TransparentShelterUI.h"

namespace task {

// What a claimed quest has brought. The chart unfolds before the amounts and the goods appear on it. Has the
// quest brought turns at the wheel or the egg machine, buttons lead there: "ClickWheelBtnEvent" and
// "ClickHappyeggBtnEvent". It takes itself off.
class GetRewardUI : public Sprite {
 public:
  GetRewardUI();
  void showReward(const ItaskItemEntity& quest, const QString& randomindex);

 private:
  void fill();

  TransparentShelterUI shade_;
  Sprite chart_;
  Clip background_{"GetRewardBGMC"};
  TextField gold_, score_, silver_;
  std::vector<std::unique_ptr<GoodsBoxUI>> goods_;
  CloseBtnUI closeBtn_{{"task", "Guanbi_NormalPic"}};
  ThreeStatusWithNoteCommonBtnUI wheelBtn_{{"task", "WheelBtnPic"}}, eggBtn_{{"task", "HappyeggBtnPic"}};
  ItaskItemEntity quest_;
  QString randomindex_;
};

}  // namespace task
