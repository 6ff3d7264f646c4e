#pragma once
#include "text/ui/lobby/AllFaXianBtnInfoConstant.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// One large button of the discover panel. Raises its own event, and carries a mark while something waits
// behind it.
class AllFaXianBtnGfxUI : public Sprite {
 public:
  explicit AllFaXianBtnGfxUI(const FaXianBtnInfo& btnInfo);

  void setHasServer(bool hasServer) {
    button_.setEnabled(hasServer);
  }  // without one, some buttons are grey and inert
  void showTishiPic(bool show) { tiShiPic_.setVisible(show); }
  int getFaxianBtnID() const { return btnInfo_.faxianBtnID; }

 private:
  FaXianBtnInfo btnInfo_;
  ThreeStatusWithNoteCommonBtnUI button_;
  Picture tiShiPic_{"text", "TanHaoIconPic"};
};
