#pragma once
// The player's pets and what he has for them, as the servers said last. What changes here shows in the lobby
// at once, as long as he is there. Raises PetTakeFlagChangeEvent.
#include <deque>

#include "gamepet/Entities.h"
#include "gamepet/ui/lobby/PetLobbyPane.h"
#include "terms/Terms.h"

namespace gamepet {

class LobbyPets : public Notifier {
 public:
  using Pet = UserPetInfoEntity;
  explicit LobbyPets(PetLobbyPane& lobby) : lobby_(lobby) {}

  Pet* getOneLobbyPetInfoByUserpetid(int userpetid);
  Pet* shownPet();   // in the chosen nest
  Pet* wantedPet();  // the same, for a wish of the player; without one he reads so
  Pet* carried();
  void insertLobbyPetInfo(const Pet& now);  // one that is here already stays in its nest
  void deleteLobbyPetInfo(int userpetid);
  void carry(Pet* pet, bool isForced = false);  // none: the player goes alone
  QString petInfo();                            // of the carried one, as it stands in the player's figure
  void countEggs(int change);
  void countProp(const PetProp& prop, int count);
  void addRewards(const QString& rewardsInfo);  // the props among them

  void clickPetLobbyNestCell();     // shows the chosen nest
  void offerNeeds(const Pet& pet);  // the props that it wants come first
  void showGrow(const Pet& pet);
  void showNeeds(const Pet& pet);
  void showStatus(const Pet& pet);
  void startState(Pet& pet, PetStatus status);
  void startIdle(Pet& pet, int health);  // after another state; its countdowns begin anew
  void awaitRequirement(const Pet& pet, int seconds = terms::REQUIREMENT_TIME_DIFF);

  UserLobbyInfoEntity lobbyInfo;
  std::deque<Pet> all;
  QMap<int, int> props;  // how many he has, by their ids
  double charm = 0;
  int showCellIndex = 1;  // the chosen nest
  int riskmapid = 0;      // of the last adventure, for its extra rewards

  bool isLoaded = false;  // what shows here is true; else only the way back is open

 private:
  void showPet(const Pet& pet);  // its species, and all that belongs to it

  PetLobbyPane& lobby_;
};

}  // namespace gamepet
