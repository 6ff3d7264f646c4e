#pragma once
#include "common/ui/DialogUI.h"
#include "platform/core/TypedEvent.h"

namespace gamehappyegg {

struct DrawFields {
  int count = 0;  // of eggs
};
using DrawEvent = TypedEvent<"DrawEvent", DrawFields>;

// Lets the player choose between one egg and ten: DrawEvent, or "CloseEvent" for none. It takes itself off.
class PromptOfLotteryUI : public DialogUI {
 public:
  PromptOfLotteryUI();

 private:
  ThreeStatusWithNoteCommonBtnUI oneBtn_, tenBtn_;
};

}  // namespace gamehappyegg
