#pragma once
#include "platform/view/InputField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// The dialog that asks for the number of a table. The pop-up layer shows it, empties it at every opening, and
// answers "ClickConfirmSearchTableBtn". A touch beside the field takes it down.
class SearchTableUI : public Sprite {
 public:
  SearchTableUI();
  void clearTextUI() { uiText_.setText({}); }
  QString getTextValue() const { return uiText_.text(); }

 private:
  void confirm();

  TransparentShelterUI shade_;
  Picture frame_{"text", "SearchTableBGPic"};
  InputField uiText_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_{{"text", "ConfirmSearchTableBtn"}};
};
