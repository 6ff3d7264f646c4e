#pragma once
// Leads a newcomer through the pet lobby, from his first egg to the last screen. The server says where he is:
// at a step "<guide>_<step>", then with some screens still to be seen, "6,7,8", and at last "0". What shows
// of the lobby, and which hints lie over it, follows from that, from the open screens and from the pet that
// he looks at.
//
// Raises "ClickShopBtnEvent" for a step that begins in the shop.
#include "gamepet/LobbyPets.h"
#include "gamepet/PetLobbyScreens.h"
#include "gamepet/PetRequests.h"

namespace gamepet {

class Tutorial : public Notifier {
 public:
  Tutorial(PetLobbyPane& lobby, PetLobbyScreens& screens, LobbyPets& pets, PetRequests& requests);

  void goTo(const QString& guiding);
  void complete(int guide);  // 5 carries a pet, 6 to 8 know a screen; nothing when the player isn't there
  bool isLeading() const;    // else he goes where he likes

 private:
  void show();
  GuideUI::Place placeOfHints() const;

  PetLobbyPane& lobby_;
  PetLobbyScreens& screens_;
  LobbyPets& pets_;
  PetRequests& requests_;
  QString step_;  // of the hints
};

}  // namespace gamepet
