#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The row of the three social sign-in buttons. Raises "ClickFacebookLoginBtn", "ClickGoogleLoginBtn" or
// "ClickTwitterLoginBtn".
class ForeignLoginBtnUI : public Sprite {
 public:
  ForeignLoginBtnUI();

 private:
  ThreeStatusWithNoteCommonBtnUI facebook_, google_, twitter_;
};
