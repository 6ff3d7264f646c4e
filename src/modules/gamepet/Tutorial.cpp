#include "gamepet/Tutorial.h"

#include "rules/event/Events.h"

namespace gamepet {

namespace {
bool isBeforeHatching(const QString& guiding) { return guiding == "1_1" || guiding == "2_1"; }
}  // namespace

Tutorial::Tutorial(PetLobbyPane& lobby, PetLobbyScreens& screens, LobbyPets& pets, PetRequests& requests)
    : lobby_(lobby), screens_(screens), pets_(pets), requests_(requests) {
  requests.listen(this, [this](const NextGuidingEvent& event) { goTo(event.guiding); });
  for (Notifier* const seen : std::initializer_list<Notifier*>{&lobby, &screens})
    seen->listen(kLobbyChangedEvent, this, &Tutorial::show);
  pets.listen(PetTakeFlagChangeEvent::kType, this, &Tutorial::show);
}

// Its steps know one pet, in the first nest. Whoever has hatched another egg before finds his way alone.
bool Tutorial::isLeading() const {
  const QString& guiding = pets_.lobbyInfo.guiding;
  return guiding.contains('_') && int(pets_.all.size()) <= (isBeforeHatching(guiding) ? 0 : 1);
}

void Tutorial::goTo(const QString& guiding) {
  pets_.lobbyInfo.guiding = guiding;
  if (!pets_.isLoaded) return;
  show();
  if (isLeading() && isBeforeHatching(guiding)) raise("ClickShopBtnEvent");
}

void Tutorial::complete(int guide) {
  if (!pets_.lobbyInfo.guiding.contains(QString::number(guide))) return;
  requests_.send("UserCompletePetGuide", {guide}, [this](const PetAnswer& answer) {
    if (!answer.xml.child("nextGuiding")) goTo({});
  });
}

void Tutorial::show() {
  if (!pets_.isLoaded) return;
  const QString& guiding = pets_.lobbyInfo.guiding;
  lobby_.showUIByGuidId(isLeading() ? guiding.section('_', 0, 0).toInt() : 0);
  lobby_.left.showTanhaoPic(guiding);
  using Nest = PetLobbyNestCellUI;
  lobby_.setLocation(isLeading()                                 ? Nest::NOTHING
                     : screens_.isOpen(screens_.shop.get())      ? Nest::TO_SELL
                     : screens_.isOpen(screens_.fostering.get()) ? Nest::TO_FOSTER
                                                                 : Nest::NOTHING);

  if (isLeading())
    step_ = guiding;
  else if (!screens_.isCardOpen() || pets_.carried())
    step_.clear();  // the last hint stays until the player has carried the pet or left its card
  lobby_.guide.show(step_, placeOfHints());
}

// Where the player looks. In the garden a step is about a pet that can do what it asks for.
GuideUI::Place Tutorial::placeOfHints() const {
  if (const Sprite* const screen = screens_.top())
    return screen == screens_.shop.get()        ? GuideUI::SHOP
           : screen == screens_.adventure.get() ? GuideUI::MAP
           : screens_.isCardOpen()              ? GuideUI::CARD
                                                : GuideUI::ELSEWHERE;
  const UserPetInfoEntity* const pet = pets_.shownPet();
  const int status = step_ == "2_2"   ? PET_STATUS_FU_HUA
                     : step_ == "4_2" ? PET_STATUS_MAO_XIAN
                                      : PET_STATUS_DENG_DAI;
  if (pet && lobby_.isStateOver(pet->userpetid)) return GuideUI::READY;
  if (!pet || pet->status != status || pet->isDead()) return GuideUI::ELSEWHERE;
  return lobby_.right.isOpen() ? GuideUI::PROPS : GuideUI::GARDEN;
}

}  // namespace gamepet
