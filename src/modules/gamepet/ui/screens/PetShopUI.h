#pragma once
#include "gamepet/ui/screens/ScreenParts.h"
#include "rules/util/PetInfoConstant.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/PetPictures.h"

namespace gamepet {

struct ShopEgg {
  PetInfo species;
  int count = 0;  // held by the player
  bool isChosen = false;
};

// An egg with its price, or with the charm that hatches it once the player has one.
class PetShopCellUI : public Sprite {
 public:
  PetShopCellUI();
  static QString key(const ShopEgg& egg) {
    return QString("%1_%2").arg(egg.species.id.value_or(0)).arg(egg.isChosen);
  }
  void show(const ShopEgg& egg);

 private:
  Picture frame_, countBackground_{"gamepet", "CountBGPic"}, icon_;
  PetPictureUI picture_;
  LineUI name_;
  TextField price_, count_;
};

// The egg shop: the eggs that the player was given first, then all on sale. He buys one, and hatches what he
// has. Raises BuyPetEggEvent, HatchPetEvent and "CloseBtnEvent".
class PetShopUI : public PetScreenUI {
 public:
  PetShopUI();

  // `peteggInfo` is what the player holds, "<species>_<count>" joined by ",". The charm given here decides at
  // which eggs he must pay for hatching. Without its pager the shop keeps to the page it shows. An open shop
  // stays at its page.
  void setAllInfo(const QString& peteggInfo, double charm, bool shopPageShowFlg);
  QPointF showHeldEgg();        // turns to the first that can be hatched; how far from the page's first it is
  void setCharm(double charm);  // only shows it
  void buyPetEggCompleteFun(int petId);

 private:
  ShopEgg* chosen();
  void choose(int index);
  void cancel();
  void showButtons();
  void hatch();
  void showBalances();

  double charm_ = 0;
  TextField charmText_, silverText_, moneyText_;
  PageBtnUI pager_{"gamepet"};
  PagedGrid<PetShopCellUI> eggs_;
  ThreeStatusWithNoteCommonBtnUI buyBtn_, hatchBtn_, cancelBtn_;
};

}  // namespace gamepet
