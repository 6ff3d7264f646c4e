#pragma once
#include "platform/view/Picture.h"

// How far a pet has grown: one mark for an infant, two from puberty on, three for an adult, and none for an
// egg.
class PetGrowthStageUI : public Sprite {
 public:
  explicit PetGrowthStageUI(const QString& package);
  void setGrowthInfo(int level);

 private:
  Picture infant_, puberty_, adult_;
};
