#pragma once
#include "widgets/DialogUI.h"

// How to reach the people behind the game; the details are part of the picture.
class ContactusForm : public DialogUI {
 public:
  ContactusForm();
};
