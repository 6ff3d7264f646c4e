#pragma once
#include "platform/view/TextField.h"
#include "rules/util/KillPopConstant.h"
#include "widgets/GoodsUI.h"

// The bubble over a seat with the beginning of what its player just said, in his own style. It stands above
// its origin and leaves after a while, which begins when its skin has come.
class ChatPopUI : public Sprite {
 public:
  ChatPopUI();
  void stayLow();                                      // however many lines it has
  void setChatText(const QString& markup, int popId);  // a bubble without a style does not show
  void removeAllPic();                                 // nor does one come that is still on its way

 private:
  void showText();

  bool isAlwaysLow_ = false;
  GoodsUI skin_;
  TextField text_;
  PopInfo style_;
  QString number_;  // of the skin
  Timer leave_{[this] { removeAllPic(); }};
};
