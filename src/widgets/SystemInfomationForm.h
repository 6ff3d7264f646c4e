#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Clip.h"
#include "platform/view/TextField.h"
#include "widgets/TransparentShelterUI.h"

// The waiting form: a loading animation with one line of text, on a plate over a shade. Raises
// "ShowSystemInfomation" when its owner is to put it on top.
class SystemInfomationForm : public Sprite {
 public:
  SystemInfomationForm();
  void setMessageText(const QString& message, bool dispatchFlg = true);
  void removeSystemMessage();

 private:
  TransparentShelterUI shade_;
  Shape plate_;
  std::unique_ptr<Clip> loadingMV_;  // from the first message on, so that the start need not wait for it
  TextField message_;
  Timer fading_;
};
