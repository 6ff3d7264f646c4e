#pragma once
// What the screens around the pet lobby have in common.
#include "widgets/DialogUI.h"

namespace gamepet {

// Most buttons of this module name their pictures alike: "BuyBtnPic" and "BuyBtnClickPic".
inline ButtonPictures buttonPictures(const QString& name) {
  return {"gamepet", name + "Pic", name + "Pic", name + "ClickPic", {}};
}

// A window over a shade of its own. Raises "CloseBtnEvent"; its owner takes it off the screen.
class PetScreenUI : public DialogUI {
 protected:
  PetScreenUI(const QString& background, double middle,
              const ButtonPictures& close = {
                  "gamepet", "MsgCloseBtnPic", "MsgCloseBtnPic", "MsgCloseClickBtnPic", {}});
  void addAt(Sprite& part, double x, double y);  // on the window
};

}  // namespace gamepet
