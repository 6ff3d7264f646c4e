#pragma once
// What the screens around the pet lobby have in common.
#include "widgets/DialogUI.h"

namespace gamepet {

// A window over a shade of its own. Raises "CloseBtnEvent"; its owner takes it off the screen.
class PetScreenUI : public DialogUI {
 protected:
  void close() override { raise("CloseBtnEvent"); }
  PetScreenUI(const QString& background, double middle,
              const ButtonPictures& close = {"gamepet", "MsgCloseBtnPic"});
  void addAt(Sprite& part, double x, double y);  // on the window
};

}  // namespace gamepet
