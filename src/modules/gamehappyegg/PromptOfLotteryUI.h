#pragma once
#include "platform/core/TypedEvent.h"
#include "widgets/DialogUI.h"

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
  void close() override;

  ThreeStatusWithNoteCommonBtnUI oneBtn_, tenBtn_;
};

}  // namespace gamehappyegg
