#pragma once
#include <deque>

#include "gamehappyegg/ReceiveAwardCellUI.h"
#include "platform/core/Clock.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

namespace gamehappyegg {

// What one egg or ten have brought. It fades in over its shade and raises "CloseResultUIEvent"; its owner
// takes it off.
class ResultUI : public Sprite {
 public:
  explicit ResultUI(int eggs);
  void showResList(const QStringList& awards);  // the pictures begin to load; a prize too many is left out
  void startMovie();

 private:
  TransparentShelterUI shade_;
  Sprite view_;
  Picture background_{"gamehappyegg", "GetAnItemBGPic"};
  std::deque<ReceiveAwardCellUI> cells_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
  Timer fading_;
};

}  // namespace gamehappyegg
