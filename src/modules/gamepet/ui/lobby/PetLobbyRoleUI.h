#pragma once
#include "gamepet/Events.h"
#include "gamepet/ui/lobby/PetLobbyCountdownUI.h"
#include "gamepet/ui/lobby/PetLobbyHealthAndUpUI.h"
#include "platform/core/Deadline.h"
#include "widgets/FigureBridges.h"
#include "widgets/PetPictures.h"

namespace gamepet {

// One pet at home on the stage, with what it wants, how it is, and, while it hatches, evolves, sleeps,
// travels or recovers, a scene of that and the time it still takes. Every pet has one; the pane shows that of
// the chosen pet and lets the time of all of them pass.
//
// Raises ClickDianjiEvent, RespondPetEvent, RefreshRequestEvent, RefreshHealthEvent, "ClickUpFullMCEvent",
// "ClickPetFigureEvent", and kLobbyChangedEvent when its state has changed or is over.
class PetLobbyRoleUI : public Sprite {
 public:
  explicit PetLobbyRoleUI(int userpetid);

  void setPetInfo(int petId, int colorId);  // seen from the next motion on
  void setHealthBar(int health);
  void setUpBar(double grow, int upgrow) { bars_.setUpBar(grow, upgrow); }
  void setRequestBtnUI(const QString& requirement);
  void setPetStatus(int status);  // the health counts that was set before
  void playClickMC(int overStatus);
  void playActionByMotionNumber(int motionNumber);
  void useProp(const PetProp& prop);

  // Seconds from now on. One that is over at once says so at once.
  void setCountdown(int remainTime, int totalTime);
  void setRefreshHealthCountdownTimer(int remainTime);
  void setRefreshRequireCountdownTimer(int remainTime);
  void passTime();  // at least once a second; may end this object

  int health() const { return health_; }
  bool isStateOver() const { return isStateOver_; }
  bool isDead() const { return status_ == PET_STATUS_DENG_DAI && health_ <= 0; }

 private:
  struct Need {
    explicit Need(const char* clip) : bubble(clip) {}
    Clip bubble;
    PetPropUtil prop;
  };

  Need& need(int propType);
  void showScene(const QString& clip);
  void removeFigure();
  void showFigure();
  void endMotion(int motionNumber);
  void endState();
  void setStateOver(bool isOver);  // then a touch completes it
  void clickScene();
  void lightScene(bool isTouched);

  const int userpetid_;
  int status_ = PET_STATUS_JI_YANG, health_ = 0, totalTime_ = 0;
  Deadline state_, nextHealth_, nextNeed_;
  bool isStateOver_ = false;

  Sprite scenePlace_;
  std::unique_ptr<SeenClip> scene_, light_;  // what the state looks like; its frame under a finger
  PetFigureUtil figure_{{.loaded = [this] { showFigure(); },
                         .motionPlayed = [this](int motionNumber) { endMotion(motionNumber); }}};
  Clip clickMC_{"ClickMC"};
  PetPropUtil prop_{true};          // in use
  std::unique_ptr<Need> needs_[3];  // each drawn once the pet has it
  PetLobbyCountdownUI countdown_;
  PetLobbyHealthAndUpUI bars_;
};

}  // namespace gamepet
