#pragma once
#include "widgets/DialogUI.h"

// What the lobby's help button offers: the tutorial ("ShowHelpMovieEvent") and the manual
// ("ShowManualEvent"). It leaves at the first touch, wherever that is.
class HelpUI : public DialogUI {
 public:
  HelpUI();

 private:
  ThreeStatusWithNoteCommonBtnUI tutorialBtn_, manualBtn_;
};
