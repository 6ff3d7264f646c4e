#pragma once
#include "widgets/DialogUI.h"

namespace gameah {

// The rules of both sales. It takes itself off.
class ShuoMingUI : public DialogUI {
 public:
  ShuoMingUI();

 private:
  TextField rules_;
};

}  // namespace gameah
