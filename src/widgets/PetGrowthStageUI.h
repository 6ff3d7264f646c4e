#pragma once
#include "platform/view/Picture.h"

// How far a pet has grown: one mark for an infant, two from puberty on, three for an adult, and none for an
// egg.
class PetGrowthStageUI : public Sprite {
 public:
  explicit PetGrowthStageUI(const QString& package);
  void setGrowthInfo(int level);
  double shownWidth() const;  // of the marks, with room for the next one

 private:
  int level_ = 0;
  Picture infant_, puberty_, adult_;
};
