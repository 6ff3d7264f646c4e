#pragma once
#include <map>

#include "gamepet/Events.h"
#include "gamepet/ui/lobby/GuideUI.h"
#include "gamepet/ui/lobby/PetDeathTipUI.h"
#include "gamepet/ui/lobby/PetLobbyLeftUI.h"
#include "gamepet/ui/lobby/PetLobbyNestCellUI.h"
#include "gamepet/ui/lobby/PetLobbyRightUI.h"
#include "gamepet/ui/lobby/PetLobbyRoleUI.h"
#include "gamepet/ui/lobby/PetLobbySleepUI.h"
#include "terms/Terms.h"
#include "widgets/LineUI.h"
#include "widgets/ReturnBtnUI.h"

namespace gamepet {

// The pet lobby: a row of nests, and below it the garden where the chosen pet is at home, with all that one
// can do for it. It shows what the engine says, brings the Veterinary Angel to a dead pet by itself, and
// passes on what the player touches: everything that Events.h lists for the lobby.
//
// Operations name a pet by its user pet id and do nothing for one that no nest holds. A pet comes into its
// nest in this order: species, health, growth, needs, status, countdown.
class PetLobbyPane : public Sprite {
 public:
  PetLobbyPane();

  // An empty lobby: locked nests, no pet, no notice, no running timer. Every opening begins with it, and
  // leaving ends with it.
  void clear();

  // Where the other screens lie. Egg shop and fostering screen are below the nests, which stay in use, and
  // above all else; the others are above everything but the tutorial.
  Sprite layerBelowNests, layerAboveNests;

  // Nests, 1 to 5 from the left
  void openPetLobbyNest(int nestIndex);
  void setPetLobbyNestUserpetid(const UserPetInfoEntity& pet);  // its species and colour
  void showPetLobbyRole(int nestIndex, int userpetid);          // chosen; no pet: 0
  void deleteLobbyPetInfo(int userpetid);
  void setLocation(PetLobbyNestCellUI::Offer offer);

  // A pet; times are whole seconds
  void setHealthBar(int userpetid, int health);
  void setUpBar(int userpetid, double grow, int upgrow);
  void setRequestBtnUI(int userpetid, const QString& requirement);  // "1_2,3_1"
  void setPetStatus(int userpetid, int status);
  void setCountdown(int userpetid, int remainTime, int totalTime);
  void setRefreshHealthCountdownTimer(int userpetid, int remainTime);
  void setRefreshRequireCountdownTimer(int userpetid, int remainTime);
  bool isStateOver(int userpetid);                  // and waits for a touch
  void playClickMC(int userpetid, int overStatus);  // that state ends, or an evolution begins
  void playActionByMotionNumber(int userpetid, int motionNumber);
  void useProp(int userpetid, const PetProp& prop);  // plays its motion with it

  void showUIByGuidId(int guide);  // only what this step of the tutorial needs; 0 shows the whole lobby

  PetLobbySleepUI sleep;
  PetLobbyLeftUI left;
  PetLobbyRightUI right;
  GuideUI guide;  // on top of everything

 private:
  PetLobbyRoleUI* roleOf(int userpetid);
  PetLobbyNestCellUI* nestOf(int userpetid);
  void showBalances();
  void showDeathTip();
  void passTime();

  Picture background_{"gamepet", "PetLobbyBGPic"};
  Picture moneyBackground_{"gamepet", "PropMoneyBGPic"}, silverBackground_{"gamepet", "PropSilverBGPic"};
  LineUI money_, silver_;
  ReturnBtnUI goBackBtn_{{"gamepet", "GoBackBtnPic"}};
  Sprite stage_;
  PetDeathTipUI deathTip_;
  PetLobbyNestCellUI nests_[terms::NEST_COUNT];

  std::map<int, std::unique_ptr<PetLobbyRoleUI>> roles_;  // by user pet id
  int shown_ = 0;                                         // user pet id
  Timer seconds_{[this] { passTime(); }};
};

}  // namespace gamepet
