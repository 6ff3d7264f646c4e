#pragma once
#include "common/ui/GoodsBoxUI.h"
#include "gameluckybox/Chest.h"

namespace gameluckybox {

// A prize in the frame of a common or a rare draw.
class ReceiveAwardCellUI : public GoodsBoxUI {
 public:
  static constexpr double kSize = 143;

  ReceiveAwardCellUI();
  void show(const Award& award);
};

}  // namespace gameluckybox
