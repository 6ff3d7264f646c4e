#pragma once
#include "gamepet/ui/lobby/SeenClip.h"
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamepet {

// The ways to the other pet screens. Raises "ClickMaoxianBtnEvent", "ClickShopBtnEvent",
// "ClickChangecolorBtnEvent", "ClickJiYangBtnEvent" and "ClickTujianBtnEvent".
class PetLobbyLeftUI : public Sprite {
 public:
  PetLobbyLeftUI();

  enum Buttons { SHOP, SHOP_AND_ADVENTURE, ALL };
  void showButtons(Buttons buttons);
  void showTanhaoPic(const QString& guiding);  // "6,7,8": atlas, colours, fostering; others are no marks
  void setPetEggCountInShopBtnFun(int count);  // a badge on the shop

 private:
  struct Way : Sprite {
    explicit Way(const QString& picture);
    ThreeStatusWithNoteCommonBtnUI button;
    Picture tanhaoPic{"gamepet", "TanhaoPic"};
  };

  Way maoxian_{"MaoxianBtn"}, shop_{"ShopBtn"}, colors_{"ChangecolorBtn"}, jiyang_{"JiyangBtn"},
      tujian_{"TujianBtn"};
  SeenClip huoShanMC_{"HuoShanMC"};
  Picture countBackground_{"gamepet", "CountBGPic"};
  TextField count_;
};

}  // namespace gamepet
