#pragma once
#include "platform/view/Clip.h"
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// What a claim has brought, diamonds and gold, in the middle of the stage over a shade: their pictures in a
// gleam, and a line about them. Its button takes it off. Whoever has left the window hears of them as news.
class ReceiveResultUI : public Sprite {
 public:
  struct Look {
    QString package;
    ButtonPictures button;
    QString between = "、", end = ".";  // "20 diamonds、500 gold."
  };
  explicit ReceiveResultUI(const Look& look);
  void showReceiveResult(const QString& prizes, Sprite& window);  // "0_20;1_500", on top of the window

 private:
  const Look look_;
  TransparentShelterUI shade_;
  Picture background_, diamonds_, gold_;
  Sprite pictures_;
  Clip shine_{"ReceiveResultShineMC"};
  TextField text_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
};
