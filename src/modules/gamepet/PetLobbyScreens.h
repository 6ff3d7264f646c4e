#pragma once
// The screens around the pet lobby: the egg shop and the fostering screen below its nests, all others above
// them. They are filled and opened from outside and close at their own buttons. Whatever they raise is raised
// here, and kLobbyChangedEvent when one has opened or closed.
#include "gamepet/ui/lobby/PetLobbyPane.h"
#include "gamepet/ui/screens/PetChangeColorUI.h"
#include "gamepet/ui/screens/PetJiyangUI.h"
#include "gamepet/ui/screens/PetMaoXianJiangLiUI.h"
#include "gamepet/ui/screens/PetMaoxianUI.h"
#include "gamepet/ui/screens/PetShopUI.h"
#include "gamepet/ui/screens/PetTujianUI.h"
#include "widgets/Later.h"
#include "widgets/PetCard.h"

namespace gamepet {

class PetLobbyScreens : public Notifier {
 public:
  explicit PetLobbyScreens(PetLobbyPane& lobby);

  void open(Sprite& screen);
  void close(Sprite* screen);
  void closeAll();
  bool isOpen(const Sprite* screen) const;
  bool isCardOpen() const { return isOpen(card_.get()); }
  const Sprite* top() const;  // the open one above the others; none while the lobby is free

  Later<PetShopUI> shop{raising({BuyPetEggEvent::kType, HatchPetEvent::kType})};
  Later<PetJiyangUI> fostering{raising({ClickJieChuBtnEvent::kType, kClickJiYangUnlockEvent})};
  Later<PetMaoxianUI> adventure{raising({PetMaoXianEvent::kType})};
  Later<PetMaoXianJiangLiUI> rewards{raising({ClickHuaQianJiangLiBtnEvent::kType})};
  Later<PetTujianUI> atlas{raising({})};
  Later<PetChangeColorUI> colours{raising({BuyColorQDEvent::kType, ClickSaveImageBtnEvent::kType})};
  bool mayEnd() const { return !card_ || card_->mayEnd(); }
  PetCard* card();  // made when it is first wanted; none without its package

 private:
  std::function<void(Sprite&)> raising(const QStringList& types);  // what a new screen tells
  void hear(Sprite& screen, const QString& closing);
  Sprite& layerOf(const Sprite* screen) const;

  PetLobbyPane& lobby_;
  TransparentShelterUI cardShade_;
  std::unique_ptr<PetCard> card_;
};

}  // namespace gamepet
