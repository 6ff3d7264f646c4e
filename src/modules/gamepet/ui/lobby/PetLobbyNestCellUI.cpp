/*
 * Draws one nest and works out which state icon, need icons and button it shows. The setters store
 * status, health or offer and then end in showButton, which derives the button anew from all
 * three, so the order in which they are called does not matter to it. Icons and buttons raise
 * their own events, while a click on the nest as a whole is left to the owner, apart from the
 * sound.
 */
#include "gamepet/ui/lobby/PetLobbyNestCellUI.h"

#include "widgets/BtnSoundHelper.h"

namespace gamepet {

namespace {

constexpr QPointF kPicture(63, 63), kState(90, -4), kStateText(18, 98), kButton(-2, 88);
constexpr QPointF kNeeds(3, 130);
constexpr double kNeedStep = 41, kMarkedBtnMiddle = 21;
const QString kNeedIcons[] = {"WeishiIconPic", "CleanIconPic", "WanleIconPic"};

}  // namespace

PetLobbyNestCellUI::PetLobbyNestCellUI()
    : sellBtn_({"gamepet", "SellNormalPic"}),
      jiyangBtn_({"gamepet", "JiyangNormalPic"}),
      deleteBtn_({"gamepet", "DeleteNormalPic"}) {
  picture_.moveTo(kPicture);
  state_.moveTo(kState);
  stateText_.moveTo(kStateText);
  xiaoBtnMC_.moveTo(kButton.x() + kMarkedBtnMiddle, kButton.y() + kMarkedBtnMiddle);
  add({background_, frame_, picture_, state_, stateText_, sellBtn_, jiyangBtn_, deleteBtn_, xiaoBtnMC_});
  // The pointing clip is added last and lies over the buttons, so without this it would take the
  // touches meant for them.
  for (Sprite* part : Sprites{&frame_, &state_, &stateText_, &xiaoBtnMC_}) part->ignoreTouches();

  for (int i = 0; i < 3; ++i) {
    needs_[i].show("gamepet", kNeedIcons[i]);
    needs_[i].moveTo(kNeeds.x() + i * kNeedStep, kNeeds.y());
    add(needs_[i]);
    needs_[i].listen(touch::kClick, this, [this, i] { raise(RespondPetEvent({.propType = i + 1})); });
  }

  for (ThreeStatusWithNoteCommonBtnUI* const btn : {&sellBtn_, &jiyangBtn_, &deleteBtn_}) {
    btn->moveTo(kButton);
    btn->setPlaySoundFlg(false);  // the nest clicks
    btn->listen(touch::kEnter, this, [this] { xiaoBtnMC_.setShown(false); });
    btn->listen(touch::kLeave, this, &PetLobbyNestCellUI::showButton);
    // Selling and deleting raise the same event; only fostering has its own.
    btn->onClick(this, [this, btn] {
      if (btn == &jiyangBtn_)
        raise(JiyangPetEvent({.userpetid = userpetid_}));
      else
        raise(UserDeletePetEvent({.userpetid = userpetid_}));
    });
  }
  listen(touch::kClick, this, [] { BtnSoundHelper::playBtnSound(); });
  clear();
}

void PetLobbyNestCellUI::clear() {
  isOpen_ = false;
  offer_ = NOTHING;
  background_.show("gamepet", "NestLockedPic");
  select(false);
  // Said explicitly because removePet skips this when the nest is already empty, as it is during
  // construction.
  setRequestBtnUI({});
  removePet();
}

void PetLobbyNestCellUI::open() {
  isOpen_ = true;
  background_.show("gamepet", "NestUnlockedPic");
}

void PetLobbyNestCellUI::select(bool isSelected) { frame_.setVisible(isSelected && isOpen_); }

void PetLobbyNestCellUI::setPet(int userpetid, int petId) {
  // A new resident starts as PET_STATUS_JI_YANG, for which showButton shows no button, until
  // showPetStatus brings the real status. Setting the same pet again keeps its needs and status.
  if (userpetid != userpetid_) {
    setRequestBtnUI({});
    status_ = PET_STATUS_JI_YANG;
  }
  userpetid_ = userpetid;
  picture_.show(petId);
  showStatus();
}

void PetLobbyNestCellUI::setRequestBtnUI(const QString& requirement) {
  for (int i = 0; i < 3; ++i) needs_[i].setVisible(false);
  for (const PetProp* const need : PetPropConstant::ofNeeds(requirement))
    needs_[need->type - 1].setVisible(true);
}

void PetLobbyNestCellUI::showPetStatus(int status, int health) {
  status_ = status;
  health_ = health;
  // Only a living, waiting pet keeps its needs; any other status hides the icons set before.
  if (status != PET_STATUS_DENG_DAI || health <= 0) setRequestBtnUI({});
  showStatus();
}

void PetLobbyNestCellUI::setLocation(Offer offer) {
  offer_ = offer;
  showButton();
}

void PetLobbyNestCellUI::showStatus() {
  // Death is not a status of its own: it is PET_STATUS_DENG_DAI with no health left.
  const bool isDead = status_ == PET_STATUS_DENG_DAI && health_ <= 0;
  const bool isAway = status_ == PET_STATUS_MAO_XIAN;
  const bool isAsleep = status_ == PET_STATUS_SHUI_MIAN || status_ == PET_STATUS_FU_HUO;
  state_.show("gamepet", isDead     ? "IllIconPic"
                         : isAsleep ? "SleepingIconPic"
                         : isAway   ? "MaoxianingIconPic"
                                    : "");
  stateText_.setVisible(isAway);
  showButton();
}

// A dead pet can be deleted whatever screen is open.
void PetLobbyNestCellUI::showButton() {
  const bool isIdle = status_ == PET_STATUS_DENG_DAI, isAlive = health_ > 0;
  deleteBtn_.setVisible(isIdle && !isAlive);
  // The three buttons share one place, so their conditions exclude each other. With TO_SELL and a
  // waiting pet, health 40 shows the sell button and health 0 the delete button; a pet in
  // PET_STATUS_SHUI_MIAN can be sold whatever its health.
  sellBtn_.setVisible(offer_ == TO_SELL && (status_ == PET_STATUS_SHUI_MIAN || (isIdle && isAlive)));
  jiyangBtn_.setVisible(offer_ == TO_FOSTER && isIdle && isAlive);
  xiaoBtnMC_.setShown(deleteBtn_.isVisible() || sellBtn_.isVisible() || jiyangBtn_.isVisible());
}

}  // namespace gamepet
