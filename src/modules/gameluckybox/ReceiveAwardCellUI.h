#pragma once
#include "gameluckybox/Chest.h"
#include "widgets/GoodsBoxUI.h"

namespace gameluckybox {

// A prize in the frame of a common or a rare draw.
class ReceiveAwardCellUI : public GoodsBoxUI {
 public:
  static constexpr double kSize = 143;

  ReceiveAwardCellUI();
  void show(const Award& award);
};

}  // namespace gameluckybox
