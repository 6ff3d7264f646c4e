/*
 * Lays out the lobby and keeps two views of each pet in step: its nest in the row and its role,
 * the large figure with bars and countdown. Operations find these views by user pet id and hand
 * the value on, so setPetLobbyNestUserpetid has to come first, as it creates the role. Only the
 * chosen pet's role is put on the stage, but one timer drives the roles of all pets. What the
 * parts raise is relayed to the owner, with changes to a role passing through showDeathTip on
 * their way.
 */
#include "gamepet/ui/lobby/PetLobbyPane.h"

#include "rules/entity/UserEntity.h"
#include "terms/Terms.h"

namespace gamepet {

namespace {

constexpr QPointF kGoBackBtn(10, 6), kMoney(166, 20), kSilver(374, 20), kBalance(44, 5);
constexpr double kBalanceWidth = 128;
constexpr QPointF kNests(5, 92), kLeft(15, 715), kRight(603, 466), kSleep(560, 940);
constexpr double kNestStep = 142;

}  // namespace

PetLobbyPane::PetLobbyPane()
    : money_({.size = 27, .bold = true, .align = TextStyle::Align::Center}, kBalanceWidth),
      silver_({.size = 27, .bold = true, .align = TextStyle::Align::Center}, kBalanceWidth) {
  // From below to above: the angel covers the garden, the player can still turn to another nest or leave.
  arrange({{background_, {}},
           {moneyBackground_, kMoney},
           {money_, kMoney + kBalance},
           {silverBackground_, kSilver},
           {silver_, kSilver + kBalance},
           {stage_, {}},
           {sleep, kSleep},
           {left, kLeft},
           {right, kRight},
           {deathTip_, {}},
           {goBackBtn_, kGoBackBtn},
           {layerBelowNests, {}}});
  for (Sprite* part : Sprites{&background_, &moneyBackground_, &silverBackground_}) part->ignoreTouches();

  for (PetLobbyNestCellUI& nest : nests_) {
    const int index = int(&nest - nests_);
    nest.moveTo(kNests.x() + index * kNestStep, kNests.y());
    add(nest);
    relay(nest, {RespondPetEvent::kType, UserDeletePetEvent::kType, JiyangPetEvent::kType});
    // A locked nest asks to be opened, an open but empty one leads to the shop, and only an
    // inhabited one is chosen. Events count nests from 1, so index 0 is sent as 1.
    nest.listen(touch::kClick, this, [this, &nest, index] {
      if (!nest.isOpen()) return raise("UserOpenPetNestEvent");
      if (!nest.userpetid()) return raise("ClickShopBtnEvent");
      raise(ClickPetLobbyNestCellEvent({.nestIndex = index + 1}));
    });
  }

  // Added after the nests and therefore above them, whereas layerBelowNests closed the list that
  // was added before the row.
  add({layerAboveNests, guide});

  relay(sleep, {"ClickSleepBtnEvent"});
  relay(left, {"ClickMaoxianBtnEvent", "ClickShopBtnEvent", "ClickChangecolorBtnEvent", "ClickTujianBtnEvent",
               "ClickJiYangBtnEvent"});
  relay(right, {RespondPetEvent::kType, ClickPropCellEvent::kType, kLobbyChangedEvent});
  relay(deathTip_, {"ClickPuyaoBtnEvent", "ClickGaoyaoBtnEvent"});
  goBackBtn_.onClick(this, "ClickGoBackBtnEvent");

  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this,
                                           &PetLobbyPane::showBalances);
  // The listener reports only later changes, so the first amounts are fetched here.
  showBalances();
  clear();
}

// Also the last step of construction. The timer stops before the roles it drives are destroyed,
// and with no role left the closing showDeathTip hides the notice. All nests are locked
// afterwards, so they have to be opened again before use.
void PetLobbyPane::clear() {
  seconds_.stop();
  roles_.clear();
  shown_ = 0;
  for (PetLobbyNestCellUI& nest : nests_) nest.clear();
  for (const PetProp& prop : PetPropConstant::PET_PROP_INFO())
    right.setPropCellCount(prop.type, prop.number, 0);
  right.close();
  sleep.hideTipUI();
  left.setPetEggCountInShopBtnFun(0);
  left.showTanhaoPic({});
  guide.show({}, GuideUI::ELSEWHERE);
  showUIByGuidId(0);
  showDeathTip();
}

PetLobbyRoleUI* PetLobbyPane::roleOf(int userpetid) {
  const auto role = roles_.find(userpetid);
  return role == roles_.end() ? nullptr : role->second.get();
}

// Empty nests carry the id 0, so a search for 0 would find the first of them; the test of
// userpetid turns that into no nest.
PetLobbyNestCellUI* PetLobbyPane::nestOf(int userpetid) {
  const auto nest = std::ranges::find(nests_, userpetid, &PetLobbyNestCellUI::userpetid);
  return userpetid && nest != std::end(nests_) ? nest : nullptr;
}

void PetLobbyPane::openPetLobbyNest(int nestIndex) {
  if (nestIndex >= 1 && nestIndex <= terms::NEST_COUNT) nests_[nestIndex - 1].open();
}

// A pet with nestIndex 0 lives in no nest and gets no role, so later operations on it do nothing.
void PetLobbyPane::setPetLobbyNestUserpetid(const UserPetInfoEntity& pet) {
  if (!pet.nestIndex) return;
  nests_[pet.nestIndex - 1].setPet(pet.userpetid, pet.petid);
  // The lookup adds an empty entry for a new id, which is filled just below. For a known pet the
  // role stays, with its deadlines and listeners, and only species and colour are set again.
  std::unique_ptr<PetLobbyRoleUI>& role = roles_[pet.userpetid];
  if (!role) {
    role = std::make_unique<PetLobbyRoleUI>(pet.userpetid);
    relay(*role, {ClickDianjiEvent::kType, RespondPetEvent::kType, RefreshRequestEvent::kType,
                  RefreshHealthEvent::kType, "ClickUpFullMCEvent", "ClickPetFigureEvent"});
    // Not relayed like the others: showDeathTip first brings the notice up to date and then raises
    // the same event for the owner.
    role->listen(kLobbyChangedEvent, this, &PetLobbyPane::showDeathTip);
  }
  role->setPetInfo(pet.petid, pet.color);
  // One timer serves all pets. Starting it again for each new pet would shift the beat of those
  // already counting.
  if (!seconds_.isRunning()) seconds_.every(1000);
}

void PetLobbyPane::showPetLobbyRole(int nestIndex, int userpetid) {
  for (PetLobbyNestCellUI& nest : nests_) nest.select(&nest == &nests_[0] + nestIndex - 1);
  shown_ = userpetid;
  PetLobbyRoleUI* const role = roleOf(userpetid);
  // The stage is emptied only if the wanted role is not on it yet, so choosing the shown pet again
  // does not take it off.
  if (!role || !stage_.has(*role)) stage_.removeAll();
  if (role) stage_.add(*role);
  showDeathTip();
}

void PetLobbyPane::deleteLobbyPetInfo(int userpetid) {
  if (PetLobbyNestCellUI* const nest = nestOf(userpetid)) nest->removePet();
  roles_.erase(userpetid);
  // If the deleted pet was the one shown, roleOf no longer finds it and the notice disappears.
  showDeathTip();
}

void PetLobbyPane::setLocation(PetLobbyNestCellUI::Offer offer) {
  for (PetLobbyNestCellUI& nest : nests_) nest.setLocation(offer);
}

void PetLobbyPane::setHealthBar(int userpetid, int health) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setHealthBar(health);
}

void PetLobbyPane::setUpBar(int userpetid, double grow, int upgrow) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setUpBar(grow, upgrow);
}

void PetLobbyPane::setRequestBtnUI(int userpetid, const QString& requirement) {
  if (PetLobbyNestCellUI* const nest = nestOf(userpetid)) nest->setRequestBtnUI(requirement);
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setRequestBtnUI(requirement);
}

// The nest keeps no health bar, so it learns the health from the role at this moment. That is why
// setHealthBar has to come before the status: with the old health, a dead pet could get the button
// of a living one.
void PetLobbyPane::setPetStatus(int userpetid, int status) {
  PetLobbyRoleUI* const role = roleOf(userpetid);
  if (!role) return;
  if (PetLobbyNestCellUI* const nest = nestOf(userpetid)) nest->showPetStatus(status, role->health());
  role->setPetStatus(status);
}

void PetLobbyPane::setCountdown(int userpetid, int remainTime, int totalTime) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setCountdown(remainTime, totalTime);
}

void PetLobbyPane::setRefreshHealthCountdownTimer(int userpetid, int remainTime) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setRefreshHealthCountdownTimer(remainTime);
}

void PetLobbyPane::setRefreshRequireCountdownTimer(int userpetid, int remainTime) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->setRefreshRequireCountdownTimer(remainTime);
}

bool PetLobbyPane::isStateOver(int userpetid) {
  const PetLobbyRoleUI* const role = roleOf(userpetid);
  return role && role->isStateOver();
}

void PetLobbyPane::playClickMC(int userpetid, int overStatus) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->playClickMC(overStatus);
}

void PetLobbyPane::playActionByMotionNumber(int userpetid, int motionNumber) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->playActionByMotionNumber(motionNumber);
}

void PetLobbyPane::useProp(int userpetid, const PetProp& prop) {
  if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->useProp(prop);
}

// Steps 1 and 2 show the first nest and the shop, step 3 adds the props on the right, and from
// step 4 on the adventure button joins them. The sleep part appears only in the whole lobby, for
// 0.
void PetLobbyPane::showUIByGuidId(int guide) {
  const bool isWhole = guide == 0;
  for (PetLobbyNestCellUI& nest : nests_) nest.setVisible(isWhole || &nest == &nests_[0]);
  left.showButtons(isWhole      ? PetLobbyLeftUI::ALL
                   : guide >= 4 ? PetLobbyLeftUI::SHOP_AND_ADVENTURE
                                : PetLobbyLeftUI::SHOP);
  right.setVisible(isWhole || guide >= 3);
  sleep.setVisible(isWhole);
}

void PetLobbyPane::showBalances() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  money_.setText(CommonMethod::balanceText(player.money));
  silver_.setText(CommonMethod::balanceText(player.silver));
}

// Raises kLobbyChangedEvent on each call, even if the notice stays as it was, because the changes
// of the roles reach the owner through here.
void PetLobbyPane::showDeathTip() {
  const PetLobbyRoleUI* const role = roleOf(shown_);
  deathTip_.setShown(role && role->isDead());
  raise(kLobbyChangedEvent);
}

void PetLobbyPane::passTime() {
  // Erasing from the map during the loop would invalidate its iterator, so the ids are copied
  // first and each role is looked up anew. A pet removed meanwhile is skipped, and one added
  // meanwhile waits for the next second.
  std::vector<int> pets;
  for (const auto& [userpetid, role] : roles_) pets.push_back(userpetid);
  for (const int userpetid : pets)  // the answer to one may remove another
    if (PetLobbyRoleUI* const role = roleOf(userpetid)) role->passTime();
}

}  // namespace gamepet
