#pragma once
#include <map>

#include "common/ui/LineUI.h"
#include "gamepet/PetLobbyScene.h"
#include "gamepet/ui/lobby/GuideUI.h"
#include "gamepet/ui/lobby/PetDeathTipUI.h"
#include "gamepet/ui/lobby/PetLobbyLeftUI.h"
#include "gamepet/ui/lobby/PetLobbyNestCellUI.h"
#include "gamepet/ui/lobby/PetLobbyRightUI.h"
#include "gamepet/ui/lobby/PetLobbyRoleUI.h"
#include "gamepet/ui/lobby/PetLobbySleepUI.h"

namespace gamepet {

// The pet lobby: a row of nests, and below it the garden where the chosen pet is at home, with all that one
// can do for it. It shows what the engine says, brings the Veterinary Angel to a dead pet by itself, and
// passes on what the player touches: everything that Events.h lists for the lobby.
class PetLobbyPane : public PetLobbyScene {
 public:
  PetLobbyPane();

  void clear() override;

  void openPetLobbyNest(int nestIndex) override;
  void setPetLobbyNestUserpetid(int nestIndex, int userpetid, int petId, int colorId) override;
  void showPetLobbyRole(int nestIndex, int userpetid) override;
  void deleteLobbyPetInfo(int userpetid) override;
  void setLocation(int location) override;

  void setHealthBar(int userpetid, int health) override;
  void setUpBar(int userpetid, double grow, int upgrow) override;
  void setRequestBtnUI(int userpetid, const QString& requirement) override;
  void setPetStatus(int userpetid, int status) override;
  void setCountdown(int userpetid, int remainTime, int totalTime) override;
  void setRefreshHealthCountdownTimer(int userpetid, int remainTime) override;
  void setRefreshRequireCountdownTimer(int userpetid, int remainTime) override;
  void playClickMC(int userpetid, int overStatus) override;
  void playActionByMotionNumber(int userpetid, int motionNumber) override;
  void useProp(int userpetid, const PetProp& prop) override;

  void setPropCellCount(int type, int number, int count) override;
  void updatePropCellX(int type, int number) override;
  void showPropIcon(int propType) override;
  void setPetEggCountInShopBtnFun(int count) override;
  void showTipUI(int freesleepcount) override;

  void showUIByGuidId(int guide) override;
  void showTanhaoPic(const QString& guiding) override;
  void setGuideUI(const QString& guiding) override;
  void removeGuideUI() override;
  void setGuideVisible(bool isVisible) override;
  void showClickGuideTip() override;
  void setFingerCoordinateByFingerIndex(int place) override;

 private:
  PetLobbyRoleUI* roleOf(int userpetid);
  PetLobbyNestCellUI* nestOf(int userpetid);
  void showBalances();
  void showDeathTip();
  void passTime();

  Picture background_{"gamepet", "PetLobbyBGPic"};
  Picture moneyBackground_{"gamepet", "PropMoneyBGPic"}, silverBackground_{"gamepet", "PropSilverBGPic"};
  LineUI money_, silver_;
  ThreeStatusWithNoteCommonBtnUI goBackBtn_;
  PetLobbySleepUI sleep_;
  PetLobbyLeftUI left_;
  PetLobbyRightUI right_;
  Sprite stage_;
  PetDeathTipUI deathTip_;
  PetLobbyNestCellUI nests_[Constant::NEST_COUNT];
  GuideUI guide_;

  std::map<int, std::unique_ptr<PetLobbyRoleUI>> roles_;  // by user pet id
  int shown_ = 0;                                         // user pet id
  Timer seconds_{[this] { passTime(); }};
};

}  // namespace gamepet
