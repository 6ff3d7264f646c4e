#pragma once
#include "platform/view/TextField.h"
#include "text/ui/table/MarkClip.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// Somebody's last words over his seat: first three dots while he writes, then the words. After a while they
// fold to a button that shows them again. The origin is the middle of the bubble's foot.
class YiYanPopUI : public Sprite {
 public:
  YiYanPopUI();
  void showYiYanContent(const QString& markup);  // "" while he writes
  void removeAllPic();

 private:
  void fold();

  Picture bubble_{"text", "ChairYiYanBGPic"};
  TextField text_;
  MarkClip printMC_{"ChatPopPrintMC"};
  ThreeStatusWithNoteCommonBtnUI button_;
  QString words_;
  Timer fold_{[this] { fold(); }};
};
