#pragma once
// The pet lobby as the engine sees it. By itself it shows nothing, so pets can live without a screen;
// PetLobbyPane overrides it. It only shows: who sits where and which nest is chosen is the engine's to say.
// Operations name a pet by its user pet id and do nothing for one that no nest holds.
//
// A pet comes into its nest in this order: species, health, growth, needs, status, countdown.
#include "gamepet/Events.h"
#include "platform/view/Sprite.h"

namespace gamepet {

class PetLobbyScene : public Sprite {
 public:
  // Where the other screens lie. Egg shop and fostering screen are below the nests, which stay in use, and
  // above all else; the others are above everything but the tutorial. The pane adds these layers at their
  // heights.
  Sprite layerBelowNests, layerAboveNests;

  // An empty lobby: locked nests, no pet, no notice, no running timer. Every opening begins with it, and
  // leaving ends with it.
  virtual void clear() {}

  // Nests, 1 to 5 from the left
  virtual void openPetLobbyNest(int /*nestIndex*/) {}
  virtual void setPetLobbyNestUserpetid(int /*nestIndex*/, int /*userpetid*/, int /*petId*/,
                                        int /*colorId*/) {}
  virtual void showPetLobbyRole(int /*nestIndex*/, int /*userpetid*/) {}  // chosen; no pet: 0
  virtual void deleteLobbyPetInfo(int /*userpetid*/) {}
  // What the nests offer besides: 0 nothing, 1 to sell their pets (the shop is open), 2 to foster them.
  virtual void setLocation(int /*location*/) {}

  // A pet; times are whole seconds
  virtual void setHealthBar(int /*userpetid*/, int /*health*/) {}
  virtual void setUpBar(int /*userpetid*/, double /*grow*/, int /*upgrow*/) {}
  virtual void setRequestBtnUI(int /*userpetid*/, const QString& /*requirement*/) {}  // "1_2,3_1"
  virtual void setPetStatus(int /*userpetid*/, int /*status*/) {}
  virtual void setCountdown(int /*userpetid*/, int /*remainTime*/, int /*totalTime*/) {}
  virtual void setRefreshHealthCountdownTimer(int /*userpetid*/, int /*remainTime*/) {}
  virtual void setRefreshRequireCountdownTimer(int /*userpetid*/, int /*remainTime*/) {}
  virtual void playClickMC(int /*userpetid*/, int /*overStatus*/) {}  // the end of that state
  virtual void playActionByMotionNumber(int /*userpetid*/, int /*motionNumber*/) {}
  virtual void useProp(int /*userpetid*/, const PetProp& /*prop*/) {}  // plays its motion with it

  // Props and buttons
  virtual void setPropCellCount(int /*type*/, int /*number*/, int /*count*/) {}
  virtual void updatePropCellX(int /*type*/, int /*number*/) {}  // to the front: the shown pet wants it
  virtual void showPropIcon(int /*propType*/) {}                 // opens that column, or closes it
  virtual void setPetEggCountInShopBtnFun(int /*count*/) {}
  virtual void showTipUI(int /*freesleepcount*/) {}

  // The tutorial
  virtual void showUIByGuidId(int /*guide*/) {}  // only what this guide needs; 0 shows the whole lobby
  virtual void showTanhaoPic(const QString& /*guiding*/) {
  }  // marks on the buttons of these screens; "0" is none
  virtual void setGuideUI(const QString& /*guiding*/) {}  // tips and finger of a step, on top of everything
  virtual void removeGuideUI() {}
  virtual void setGuideVisible(bool /*isVisible*/) {}
  virtual void showClickGuideTip() {}                              // the other half of the step's tips
  virtual void setFingerCoordinateByFingerIndex(int /*place*/) {}  // on the shop's page, from 0
};

}  // namespace gamepet
