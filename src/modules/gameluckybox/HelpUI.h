#pragma once
#include "widgets/DialogUI.h"

namespace gameluckybox {

// Explains the chests. Its words are part of its picture. It takes itself off.
class HelpUI : public DialogUI {
 public:
  HelpUI();
};

}  // namespace gameluckybox
