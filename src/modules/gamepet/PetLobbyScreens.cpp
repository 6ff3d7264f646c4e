/*
 * Puts the lobby's screens on two layers around the nests and takes them away again. The children
 * of a layer are the record of what is open, so no flag has to be kept in step with them. A screen
 * is wired once, when it is made: its close button leads to close(), and its other events are
 * passed on to whoever listens here.
 */
#include "gamepet/PetLobbyScreens.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"

namespace gamepet {

PetLobbyScreens::PetLobbyScreens(PetLobbyPane& lobby) : lobby_(lobby) { cardShade_.setAlpha(0.5); }

PetCard* PetLobbyScreens::card() {
  if (card_) return card_.get();
  card_ = ClassRegistry::create<PetCard>(PetCard::kClass);
  if (!card_) return nullptr;
  hear(*card_, FeatureModule::kClose);
  relay(*card_, {ChangeNicknameEvent::kType, TipChangeHoldPetEvent::kType, MoneyChangeEvent::kType,
                 PetCarryEvent::kType, CompleteNewTaskEvent::kType, CompleteAchievementEvent::kType});
  return card_.get();
}

std::function<void(Sprite&)> PetLobbyScreens::raising(const QStringList& types) {
  return [this, types](Sprite& screen) {
    hear(screen, "CloseBtnEvent");
    for (const QString& type : types) relay(screen, {type});
  };
}

void PetLobbyScreens::hear(Sprite& screen, const QString& closing) {
  screen.listen(closing, this, [this, &screen] { close(&screen); });
}

Sprite& PetLobbyScreens::layerOf(const Sprite* screen) const {
  return screen == shop.get() || screen == fostering.get() ? lobby_.layerBelowNests : lobby_.layerAboveNests;
}

void PetLobbyScreens::open(Sprite& screen) {
  Sprite& layer = layerOf(&screen);
  // The shade goes in before the card, so that it lies over the other screens but under the card.
  if (&screen == card_.get()) layer.add(cardShade_);
  layer.add(screen);
  raise(kLobbyChangedEvent);
}

// Null is allowed, for a card that was not made yet; the change is raised even then.
void PetLobbyScreens::close(Sprite* screen) {
  if (screen && screen == card_.get()) cardShade_.removeFromParent();
  if (screen) screen->removeFromParent();
  raise(kLobbyChangedEvent);
}

void PetLobbyScreens::closeAll() {
  for (Sprite* layer : {&lobby_.layerBelowNests, &lobby_.layerAboveNests}) layer->removeAll();
  raise(kLobbyChangedEvent);
}

bool PetLobbyScreens::isOpen(const Sprite* screen) const { return screen && layerOf(screen).has(*screen); }

const Sprite* PetLobbyScreens::top() const {
  for (const Sprite* layer : {&lobby_.layerAboveNests, &lobby_.layerBelowNests})
    if (!layer->children().empty()) return layer->children().back();
  return nullptr;
}

}  // namespace gamepet
