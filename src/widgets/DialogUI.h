#pragma once
#include "platform/view/TextField.h"
#include "rules/ApplicationConst.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// What all modal dialogs share: a shade over the whole stage, a background picture in its middle, an icon
// with a title at its top, and a close button that stands out at its corner. A dialog never puts itself on
// the screen; its owner adds it on top of everything when it asks to be shown.
class DialogUI : public Sprite {
 protected:
  static constexpr double kStageMiddle = ApplicationConst::SCREEN_HEIGHT / 2.0;
  struct Look {
    QString package = "text";
    QString background = "ConfirmFormBGPic";
    double shade = 0.5;
    QString icon = "WarnIconPic";
    QString title;
    double titleSize = 38;
    double middle = ApplicationConst::GAMEPANE_HEIGHT / 2.0;  // of the background: that of the game pane
    ButtonPictures close = {};                                // none: CloseBtnPic of the package
  };
  static constexpr QRgb kInk = 0x783D0E;  // of texts on the paper of the usual background
  explicit DialogUI(const Look& look);

  // Puts a text in the middle of what the title and the buttons below leave free; see TextBlock.h.
  void layMessage(TextField& message, TextStyle::Align lines = TextStyle::Align::Left);
  void placeAtBottom(Sprite& sprite, double above = 28);  // a button, centred across the background
  void clearBottom(Sprite& sprite);                       // takes it off again
  void addCloseButton();
  virtual void close() { removeFromParent(); }  // at its button; with owners who do it, it raises an event

  static ButtonPictures confirmPictures(const QString& package = "text") {
    return {package, "ConfirmFormQDBtnPic", Hover::Pressed};
  }

  TransparentShelterUI shade_;
  Picture background_;
  Picture icon_;
  TextField title_;
  CloseBtnUI closeBtn_;

 private:
  double free_ = 0;  // where the buttons at the bottom begin
};
