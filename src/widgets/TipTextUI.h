#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// A short explanation on a speech bubble, kept by screens that explain the item under the player's finger.
// The bubble grows with the text.
class TipTextUI : public Sprite {
 public:
  TipTextUI();
  void setTipText(const QString& text);                    // "" takes the bubble down
  void showOver(const Sprite& item, const QString& text);  // above it, inside the screen
  int getUIHeight() const { return uiHeight_; }

 private:
  TextField uiText_;
  Picture bubble_;
  int uiHeight_ = 0;
};
