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
#include "widgets/PetCard.h"

namespace gamepet {

class PetLobbyScreens : public Notifier {
 public:
  explicit PetLobbyScreens(PetLobbyPane& lobby);

  // Made when it is first used: the lobby opens sooner, and few visits need them all.
  template <class Screen>
  class Later {
   public:
    Later(PetLobbyScreens& screens, const QStringList& raised) : screens_(screens), raised_(raised) {}
    Screen& operator*() {
      if (!screen_) {
        screen_ = std::make_unique<Screen>();
        screens_.hear(*screen_, "CloseBtnEvent");
        for (const QString& type : raised_) screens_.relay(*screen_, {type});
      }
      return *screen_;
    }
    Screen* operator->() { return &**this; }
    Screen* get() const { return screen_.get(); }  // none before its first use

   private:
    PetLobbyScreens& screens_;
    QStringList raised_;
    std::unique_ptr<Screen> screen_;
  };

  void open(Sprite& screen);
  void close(Sprite* screen);
  void closeAll();
  bool isOpen(const Sprite* screen) const;
  bool isCardOpen() const { return isOpen(card_.get()); }
  const Sprite* top() const;  // the open one above the others; none while the lobby is free

  Later<PetShopUI> shop{*this, {BuyPetEggEvent::kType, HatchPetEvent::kType}};
  Later<PetJiyangUI> fostering{*this, {ClickJieChuBtnEvent::kType, kClickJiYangUnlockEvent}};
  Later<PetMaoxianUI> adventure{*this, {PetMaoXianEvent::kType}};
  Later<PetMaoXianJiangLiUI> rewards{*this, {ClickHuaQianJiangLiBtnEvent::kType}};
  Later<PetTujianUI> atlas{*this, {}};
  Later<PetChangeColorUI> colours{*this, {BuyColorQDEvent::kType, ClickSaveImageBtnEvent::kType}};
  bool mayEnd() const { return !card_ || card_->mayEnd(); }
  PetCard* card();  // made when it is first wanted; none without its package

 private:
  void hear(Sprite& screen, const QString& closing);
  Sprite& layerOf(const Sprite* screen) const;

  PetLobbyPane& lobby_;
  TransparentShelterUI cardShade_;
  std::unique_ptr<PetCard> card_;
};

}  // namespace gamepet
