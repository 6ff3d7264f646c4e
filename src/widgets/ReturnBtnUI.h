#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The arrow that leads back, at an upper corner of a window.
struct ReturnBtnUI : ThreeStatusWithNoteCommonBtnUI {
  explicit ReturnBtnUI(const QString& package) : ReturnBtnUI(ButtonPictures{package, "GameLobbyReturnBtn"}) {}
  explicit ReturnBtnUI(const ButtonPictures& pictures) : ThreeStatusWithNoteCommonBtnUI(pictures) {
    setLeadsBack(true);
  }
};
