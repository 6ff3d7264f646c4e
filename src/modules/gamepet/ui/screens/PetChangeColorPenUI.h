#pragma once
#include "gamepet/ColorPenConstant.h"
#include "gamepet/Events.h"
#include "gamepet/ui/screens/ScreenParts.h"
#include "platform/view/Shape.h"

namespace gamepet {

struct ClickColorPenFields {
  int colorValue = 0;  // the shade that the player looks at
};
using ClickColorPenEvent = TypedEvent<"ClickColorPenEvent", ClickColorPenFields>;

// The ten shades of a pen. A marker below them wears the chosen one and is dragged along.
class PetColorInfoUI : public Sprite {
 public:
  PetColorInfoUI();
  void setColor(const ColorPen& pen);  // from its first shade
  int getColorValue() const { return pen_.shade(index_); }

 private:
  void showColorChoseUI(int index);
  void touchBegin(const TouchEvent& event);
  void follow(const TouchEvent& event);
  void touchEnd();

  ColorPen pen_;
  int index_ = -1, finger_ = -1;
  Shape swatches_;
  Sprite selector_;
  Picture selectorPicture_{"gamepet", "PetColorSelPic"};
  Shape bgColor_;
};

// The pens and, for the one in hand, its price and its shades. Raises ClickColorPenEvent whenever another
// shade is looked at, and BuyColorQDEvent.
class PetChangeColorPenUI : public Sprite {
 public:
  PetChangeColorPenUI();
  void initColorPenFun();  // no pen in hand

 private:
  void choose(int pen);

  struct Cell : Sprite {
    Picture selection{"gamepet", "ColorClickBGPic"}, pen;
  };
  std::array<Cell, PetColors::kColors> cells_;
  int pen_ = 0;  // its number
  Picture infoBackground_{"gamepet", "ColorInfoBGPic"}, priceIcon_{"gamepet", "XiaoJinDouIconPic"};
  TextField hint_, price_;
  PetColorInfoUI shades_;
  ThreeStatusWithNoteCommonBtnUI okBtn_;
};

}  // namespace gamepet
