#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The arrow that leads back, at a window's upper left.
struct ReturnBtnUI : ThreeStatusWithNoteCommonBtnUI {
  explicit ReturnBtnUI(const QString& package)
      : ThreeStatusWithNoteCommonBtnUI({package, "GameLobbyReturnBtn"}) {
    setLeadsBack(true);
  }
};
