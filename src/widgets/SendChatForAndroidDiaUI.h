#pragma once
#include "platform/view/InputField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// Where the player types what he says, on all systems but "IOS": over the whole screen, with a large field
// that has the focus at once. The owner puts it on the screen and takes it off, so a line that is refused can
// stay. Raises SendChatEvent without a channel, "SendNothingEvent" for an empty line, and
// "CloseSendChatForAndroidDiaEvent" at a tap beside it.
class SendChatForAndroidDiaUI : public Sprite {
 public:
  explicit SendChatForAndroidDiaUI(const QString& package = "text", const QString& sendBtn = "SendBtnPic",
                                   bool hasLoudspeakers = false);

  const QString& getInputText() const { return field_.text(); }
  void setInputText(const QString& text) { field_.setText(text); }
  void send(const QString& laBaType);  // as its buttons do

 private:
  TransparentShelterUI shade_;
  Picture background_;
  InputField field_;
  ThreeStatusWithNoteCommonBtnUI sendBtn_, smallLabaBtn_, bigLabaBtn_;
};
