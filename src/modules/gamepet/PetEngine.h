#pragma once
// The life in the pet lobby: pets want things, sleep, grow and die, and a tutorial leads through it all. It
// asks the server for whatever the player wants with them; the server alone changes a pet. Raises what
// ModuleNews hears, and "ClickGoBackBtnEvent" when the player leaves.
#include "gamepet/ScreenActions.h"

namespace gamepet {

class PetEngine : public Notifier {
 public:
  PetEngine(PetLobbyPane& lobby, PetLobbyScreens& screens);

  void startPetLobbyEngine();      // the player has come in
  void leave();                    // or gone; nothing that was open stays
  void load(PetTerms terms = {});  // how the pets are, according to the servers; open screens stay

  // Hears an event once the lobby has loaded. A button that is touched before that says so.
  void hear(Notifier& source, const QString& type, std::function<void()> handler);
  template <class E>
  void hear(Notifier& source, std::function<void(const E&)> handler) {
    source.listen(E::kType, this, [this, handler](const E& event) {
      if (pets.isLoaded) handler(event);
    });
  }
  void ask(const QString& question, std::function<void()> ok);
  void carry(UserPetInfoEntity* pet, bool isForced);  // none: the player goes alone

  // The tutorial
  void completeGuide(int guide);  // 5: its last step, 6 to 8: these screens are known now
  void clickGuide(const QString& step);
  void screenClosed(const Sprite& screen);

  PetLobbyPane& lobby;
  PetLobbyScreens& screens;
  PetRequests requests;
  LobbyPets pets{lobby};

 private:
  using Pet = UserPetInfoEntity;

  void hearLobby();
  void getLobbyPetInfoComplete(const XmlNode& answer);
  void setOnePetInfoInNest(const XmlNode& info, const QDateTime& now);
  void openPetNest();
  QString carriedPet() const;  // as it stands in the player's figure

  // Time
  void clickStatus(const ClickDianjiEvent& event);
  void completeState(int userpetid, PetStatus status);
  void completeHatching(const PetAnswer& answer);
  void completeEvolution(const PetAnswer& answer);
  void completeRevival(const PetAnswer& answer);
  void wakeUp(int userpetid);
  void sleep();
  void revive(int fuhuoType);
  void refreshHealth(int userpetid);
  void refreshRequirement(int userpetid);

  void clickProp(const PetProp& prop);
  void useProp(int userpetid, const PetProp& prop);

  void applyGuiding(const QString& guiding, bool isOpening);

  ScreenActions screenActions_{*this};
  bool isFirstLoad_ = true;
};

}  // namespace gamepet
