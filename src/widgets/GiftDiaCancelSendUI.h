#pragma once
#include "platform/view/TextField.h"
#include "widgets/GiftPicUI.h"

// The strip along the bottom while the player chooses who gets a present: its picture and "CANCEL". A tap
// anywhere on it raises "CancelSendGiftEvent".
class GiftDiaCancelSendUI : public Sprite {
 public:
  explicit GiftDiaCancelSendUI(const QString& package = "text");
  void showGiftImg(int type, int number) { gift_.show(type, number); }

 private:
  Picture background_;
  GiftPicUI gift_;
  TextField label_;
};
