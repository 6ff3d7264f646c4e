/*
 * Shows one pet in the garden, as its figure or as a scene that stands for its status, and keeps
 * three deadlines: the end of the state, the next health and the next need. setPetStatus resets
 * the state, so setCountdown has to follow it. passTime checks the deadlines each second and
 * raises events for the owner to answer; endState then leaves a scene that waits for a touch.
 * Motions and scenes take turns, with endMotion bringing back the scene after a departure.
 */
#include "gamepet/ui/lobby/PetLobbyRoleUI.h"

#include "rules/ApplicationConst.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/ButtonUI.h"

namespace gamepet {

namespace {

constexpr QPointF kGround(360, 770);  // where pets stand
constexpr QPointF kPaws(19, 31);      // in a figure's own units
constexpr double kFigureScale = 4.8;
constexpr QPointF kCountdown(150, 291), kBars(212, 812);
constexpr QPointF kNeeds[] = {{200, 302}, {310, 285}, {420, 302}};
const char* const kNeedClips[] = {"MainWeishiBGHoverMC", "MainCleanBGHoverMC", "MainWanleBGHoverMC"};
constexpr QPointF kNeedMiddle(50, 52);
constexpr double kNeedScale = 1.3;
constexpr int kGlad = 2, kDeparture = 10, kReturn = 11;  // motions

struct StateScene {
  const char *running, *over, *touched;
};

StateScene sceneOf(int status) {
  switch (status) {
    case PET_STATUS_FU_HUA:
    case PET_STATUS_JIN_HUA: return {"FuhuaMC", "FuhuaOverMC", "FuhuaKuangMC"};
    case PET_STATUS_SHUI_MIAN:
    case PET_STATUS_FU_HUO: return {"SleepingMC", "SleepingOverMC", "SleepingKuangMC"};
    case PET_STATUS_MAO_XIAN: return {"MaoxianingMC", "MaoxianOverMC", ""};
    default: return {"", "", ""};
  }
}

bool isTimed(int status) { return Constant::getLobbyPetStatusTime(status) > 0; }

}  // namespace

PetLobbyRoleUI::PetLobbyRoleUI(int userpetid) : userpetid_(userpetid) {
  add({scenePlace_, figure_, clickMC_, countdown_, bars_});
  for (Sprite* part : Sprites{&scenePlace_, &clickMC_}) part->moveTo(kGround);
  figure_.setScale(kFigureScale);
  // Places the figure so that its paws, not its corner, stand on kGround: 360 - 19 * 4.8 = 268.8
  // and 770 - 31 * 4.8 = 621.2.
  figure_.moveTo(kGround.x() - kPaws.x() * kFigureScale, kGround.y() - kPaws.y() * kFigureScale);
  for (Sprite* part : Sprites{&figure_, &scenePlace_}) part->setChildrenTakeTouches(false);
  setStateOver(false);
  clickMC_.ignoreTouches();
  clickMC_.setVisible(false);
  countdown_.moveTo(kCountdown);
  countdown_.setVisible(false);
  bars_.moveTo(kBars);

  scenePlace_.listen(touch::kClick, this, &PetLobbyRoleUI::clickScene);
  scenePlace_.listen(touch::kDown, this, [this] { lightScene(true); });
  for (const QString& end : {touch::kUp, touch::kLeave})
    scenePlace_.listen(end, this, [this] { lightScene(false); });
  onSoundingClick(figure_, this, "ClickPetFigureEvent");
  countdown_.onClick(this, [this] {
    // The remaining seconds go out as begun minutes: 60 gives 1, 61 gives 2.
    raise(ClickDianjiEvent(
        {.userpetid = userpetid_, .speedFlag = 1, .remainTime = (state_.remaining() + 59) / 60}));
  });
  relay(bars_, {"ClickUpFullMCEvent"});
}

// Bubbles are built at the first need of their type and then kept, so listeners are attached once.
// propType has to be 1 to 3.
PetLobbyRoleUI::Need& PetLobbyRoleUI::need(int propType) {
  std::unique_ptr<Need>& need = needs_[propType - 1];
  if (need) return *need;
  need = std::make_unique<Need>(kNeedClips[propType - 1]);
  auto& [bubble, prop] = *need;
  bubble.moveTo(kNeeds[propType - 1]);
  bubble.setChildrenTakeTouches(false);
  bubble.add(static_cast<Sprite&>(prop));
  bubble.stopAt(1);
  add(bubble);
  prop.setScale(kNeedScale);
  prop.listen(ResourceUI::kLoaded, this, [&prop = prop] {
    // The bounds are in the picture's own units, so the middle is scaled before it is used. A
    // middle at (20, 20) becomes (26, 26) and puts the picture at (24, 26).
    const QPointF middle = prop.bounds().center() * kNeedScale;
    prop.moveTo(std::round(kNeedMiddle.x() - middle.x()), std::round(kNeedMiddle.y() - middle.y()));
  });
  bubble.listen(touch::kEnter, this, [&bubble = bubble] { bubble.playFrom(1); });
  bubble.listen(touch::kLeave, this, [&bubble = bubble] { bubble.stopAt(1); });
  onSoundingClick(bubble, this, [this, propType] { raise(RespondPetEvent({.propType = propType})); });
  return *need;
}

void PetLobbyRoleUI::setPetInfo(int petId, int colorId) {
  figure_.setPetInfo(ApplicationConst::CDN_URL, petId, colorId);
}

void PetLobbyRoleUI::setHealthBar(int health) {
  health_ = health;
  bars_.setHealthBar(health);
}

void PetLobbyRoleUI::setRequestBtnUI(const QString& requirement) {
  // Hides only bubbles that exist; calling need here would build all three for nothing.
  for (const auto& need : needs_)
    if (need) need->bubble.setVisible(false);
  for (const PetProp* const prop : PetPropConstant::ofNeeds(requirement)) {
    auto& [bubble, picture] = need(prop->type);
    bubble.setVisible(true);
    picture.showRes(prop->type, prop->number);
  }
}

void PetLobbyRoleUI::setPetStatus(int status) {
  // Compares with the former status and so has to come before the assignment. Only a pet that was
  // waiting until now is seen leaving; otherwise the running scene is shown at once.
  const bool setsOut = status == PET_STATUS_MAO_XIAN && status_ == PET_STATUS_DENG_DAI;
  status_ = status;
  // Drops the old deadline, which could otherwise end the new state.
  state_ = {};
  setStateOver(false);
  countdown_.setVisible(false);
  countdown_.showQuickOrClockBtn(status == PET_STATUS_SHUI_MIAN);
  bars_.setBusy(status == PET_STATUS_FU_HUA || status == PET_STATUS_JIN_HUA);
  showScene(sceneOf(status).running);
  // A living, waiting pet returns here with its needs still showing; every other case goes on to
  // remove them.
  if (status == PET_STATUS_DENG_DAI && !isDead()) return playActionByMotionNumber(kGlad);
  setRequestBtnUI({});
  // The departure hides the running scene shown above, and endMotion shows it again when the pet
  // is gone.
  setsOut ? playActionByMotionNumber(kDeparture) : removeFigure();
}

void PetLobbyRoleUI::playClickMC(int overStatus) {
  // The scene goes first, as what follows takes its place: the return motion after an adventure,
  // the clip for any other state.
  showScene({});
  if (overStatus == PET_STATUS_MAO_XIAN) return playActionByMotionNumber(kReturn);
  clickMC_.setVisible(true);
  clickMC_.playFrom(1);
}

void PetLobbyRoleUI::playActionByMotionNumber(int motionNumber) {
  if (status_ == PET_STATUS_MAO_XIAN) showScene({});  // until it has left
  figure_.playActionByMotionNumber(motionNumber);
}

void PetLobbyRoleUI::useProp(const PetProp& prop) {
  prop_.showRes(prop.type, prop.number);
  // The figure gets a pointer to the member prop_, so the picture lives as long as the role and
  // not just for this call.
  figure_.setItemPic(&prop_);
  playActionByMotionNumber(prop.motionNumber);
}

void PetLobbyRoleUI::setCountdown(int remainTime, int totalTime) {
  // A status without a duration gets no countdown, whatever times are passed in.
  if (!isTimed(status_)) return;
  totalTime_ = totalTime;
  state_ = Deadline(remainTime);
  countdown_.setVisible(true);
  countdown_.show(state_.remaining(), totalTime_);
  // A deadline that has already passed ends the state here, without waiting for the next tick.
  if (state_.expire()) endState();
}

void PetLobbyRoleUI::setRefreshHealthCountdownTimer(int remainTime) {
  nextHealth_ = Deadline(remainTime);
  if (nextHealth_.expire()) raise(RefreshHealthEvent({.userpetid = userpetid_}));
}

void PetLobbyRoleUI::setRefreshRequireCountdownTimer(int remainTime) {
  nextNeed_ = Deadline(remainTime);
  if (nextNeed_.expire()) raise(RefreshRequestEvent({.userpetid = userpetid_}));
}

void PetLobbyRoleUI::passTime() {
  if (state_.isSet()) countdown_.show(state_.remaining(), totalTime_);
  // The answer to an event may delete this very pet, and the role with it. The token outlives the
  // role, so it is asked before members are touched again.
  const auto alive = life();
  if (state_.expire()) endState();
  if (!alive.expired() && nextHealth_.expire()) raise(RefreshHealthEvent({.userpetid = userpetid_}));
  if (!alive.expired() && nextNeed_.expire()) raise(RefreshRequestEvent({.userpetid = userpetid_}));
}

void PetLobbyRoleUI::endState() {
  setStateOver(true);
  countdown_.setVisible(false);
  removeFigure();
  showScene(sceneOf(status_).over);
  // This state ends without waiting for a touch. The event comes last because the answer to it may
  // change the status or remove the role.
  if (status_ == PET_STATUS_SHUI_MIAN) raise(ClickDianjiEvent({.userpetid = userpetid_, .speedFlag = 1}));
}

void PetLobbyRoleUI::setStateOver(bool isOver) {
  isStateOver_ = isOver;
  // While the state still runs, the scene takes no touches, so clickScene can be reached only once
  // it is over.
  scenePlace_.setTakesTouches(isOver);
  raise(kLobbyChangedEvent);
}

void PetLobbyRoleUI::clickScene() {
  BtnSoundHelper::playBtnSound();
  raise(ClickDianjiEvent({.userpetid = userpetid_}));
}

void PetLobbyRoleUI::showScene(const QString& clip) {
  // The light belongs to the scene being replaced and would otherwise stay lit over the next one.
  light_.reset();
  scene_ = clip.isEmpty() ? nullptr : std::make_unique<SeenClip>(clip);
  if (scene_) scenePlace_.add(*scene_);
}

void PetLobbyRoleUI::lightScene(bool isTouched) {
  const QString clip = sceneOf(status_).touched;
  light_ = isTouched && !clip.isEmpty() ? std::make_unique<SeenClip>(clip) : nullptr;
  if (!light_) return;
  // The light lies over the scene and would otherwise catch the touch that the scene is waiting
  // for.
  light_->ignoreTouches();
  scenePlace_.add(*light_);
}

void PetLobbyRoleUI::removeFigure() {
  figure_.clear();
  figure_.removePetFigure();
}

void PetLobbyRoleUI::showFigure() {
  figure_.removePetFigure();
  figure_.dealShowFigure();
}

// Decides what follows a finished motion. The status is checked again because it may have changed
// while the motion played: a return leads to kGlad only if the pet is waiting by then, and a
// departure brings the running scene only if the adventure still goes on. Once the state is over,
// the scene set by endState has to stay.
void PetLobbyRoleUI::endMotion(int motionNumber) {
  if (motionNumber == kReturn && status_ == PET_STATUS_DENG_DAI)  // takes its engines off
    return playActionByMotionNumber(kGlad);
  if (motionNumber != kDeparture || status_ != PET_STATUS_MAO_XIAN || isStateOver_) return;
  removeFigure();
  showScene(sceneOf(status_).running);
}

}  // namespace gamepet
