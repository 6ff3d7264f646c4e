#pragma once
// The life in the pet lobby: pets want things, sleep, grow and die. It asks the server for whatever the
// player wants with them; the server alone changes a pet. Raises what ModuleNews hears, "LoadPetsEvent" when
// it asks how the pets are, "PetsLoadedEvent" once it knows, and "ClickGoBackBtnEvent" when the player
// leaves.
#include "gamepet/Tutorial.h"

namespace gamepet {

class PetEngine : public Notifier {
 public:
  PetEngine();

  void startPetLobbyEngine();          // the player has come in
  void leave();                        // or gone; nothing that was open stays
  void load(PetOptions options = {});  // how the pets are, according to the servers; open screens stay

  // Hears the player's wishes once the lobby has loaded. Before that he reads so.
  void hear(Notifier& source, const QString& type, std::function<void()> handler);
  template <class E>
  void hear(Notifier& source, std::function<void(const E&)> handler) {
    source.listen(this, [this, handler](const E& event) {
      if (isReady()) handler(event);
    });
  }
  void ask(const QString& question, std::function<void()> ok);

  PetLobbyPane lobby;
  PetLobbyScreens screens{lobby};
  PetRequests requests{lobby};
  LobbyPets pets{lobby};
  Tutorial tutorial{lobby, screens, pets, requests};

 private:
  using Pet = UserPetInfoEntity;

  bool isReady();
  // Pays at once for what is free now, and else when the player has said yes to the question. What is free
  // may cost diamonds after another payment: `again` looks anew.
  void pay(const QString& action, const QList<int>& values, PetRequests::Done done, const QString& question,
           std::function<void()> again);
  void hearLobby();
  void getLobbyPetInfoComplete(const XmlNode& answer);
  void setOnePetInfoInNest(const XmlNode& info, const QDateTime& now);
  void openPetNest();

  // Time
  void clickStatus(const ClickDianjiEvent& event);
  void completeState(int userpetid, PetStatus status);
  void completeHatching(const PetAnswer& answer);
  void completeEvolution(const PetAnswer& answer);
  void completeRevival(const PetAnswer& answer);
  void completeAdventure(const PetAnswer& answer);
  void wakeUp(int userpetid);
  void sleep(int userpetid);
  void revive(int fuhuoType);
  void refreshHealth(int userpetid);
  void refreshRequirement(int userpetid);

  void useProp(int userpetid, const PetProp& prop);
  void propUsed(const PetAnswer& answer);

  bool isFirstLoad_ = true;
};

}  // namespace gamepet
