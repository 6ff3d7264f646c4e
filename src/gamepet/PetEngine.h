#pragma once
// The life of the player's pets: it keeps their records, asks the server for whatever the player wants with
// them, and tells the screens what came of it. The server alone changes a pet. Raises what ModuleNews hears,
// and "ClickGoBackBtnEvent" when the player leaves.
#include <deque>

#include "gamepet/Entities.h"
#include "gamepet/PetLobbyScreens.h"
#include "gamepet/PetRequests.h"

namespace gamepet {

class PetEngine : public Notifier {
 public:
  PetEngine(PetLobbyPane& lobby, PetLobbyScreens& screens);

  void startPetLobbyEngine();  // the player has come in
  void leave();                // or gone; nothing that was open stays

 private:
  using Pet = UserPetInfoEntity;

  // Hears an event once the lobby has loaded. A button that is touched before that says so.
  void hear(Notifier& source, const QString& type, std::function<void()> handler);
  template <class E>
  void hear(Notifier& source, std::function<void(const E&)> handler);
  void hearLobby();
  void hearScreens();
  void ask(const QString& question, std::function<void()> ok);

  // The lobby
  void getLobbyPetInfoComplete(const XmlNode& answer);
  void setOnePetInfoInNest(const XmlNode& info, const QDateTime& now);
  void clickPetLobbyNestCell();     // shows the chosen nest
  void offerNeeds(const Pet& pet);  // the props that it wants come first
  void openPetNest();

  // Records
  Pet* getOneLobbyPetInfoByUserpetid(int userpetid);
  Pet* shownPet();
  void insertLobbyPetInfo(const Pet& pet);
  void deleteLobbyPetInfo(int userpetid);
  void countEggs(int change);
  int& countOfProp(int type, int number);
  void addRewards(const QString& rewardsInfo);  // the props among them

  // What the screen shows of a pet
  void showPet(const Pet& pet);  // its species, and all that belongs to it
  void showStatus(const Pet& pet);
  void showGrow(const Pet& pet);
  void showNeeds(const Pet& pet);
  void startState(Pet& pet, PetStatus status);
  void startIdle(Pet& pet, int health);  // after another state; its countdowns begin anew

  // Time
  void clickStatus(const ClickDianjiEvent& event);
  void completeState(int userpetid, PetStatus status);
  void completeHatching(const PetAnswer& answer);
  void completeEvolution(const PetAnswer& answer);
  void completeRevival(const PetAnswer& answer);
  void completeAdventure(const PetAnswer& answer);
  void wakeUp(int userpetid);
  void sleep();
  void revive(int fuhuoType);
  void refreshHealth(int userpetid);
  void refreshRequirement(int userpetid);
  void awaitRequirement(const Pet& pet, int seconds);

  // Props, eggs, adventures
  void clickProp(const PetProp& prop);
  void useProp(int userpetid, const PetProp& prop);
  void openShop();
  void closeShop();
  void hatch(int petid, bool isPaid);
  void openAdventure();
  void closeAdventure();

  // Colours, the card, fostering and farewells
  void saveColor(int saveFlag);
  void openCard();
  void carry(Pet* pet, bool isForced);  // none: the player goes alone
  void openFostering();
  void foster(int userpetid);
  void takeBack(const ClickJieChuBtnEvent& event);
  void sell(int userpetid);

  // The tutorial
  void applyGuiding(const QString& guiding, bool isOpening);
  void completeGuide(int guide);  // 5: its last step, 6 to 8: these screens are known now
  void clickGuide(const QString& step);
  void screenClosed(const Sprite& screen);

  PetLobbyPane& lobby_;
  PetLobbyScreens& screens_;
  PetRequests requests_;

  UserLobbyInfoEntity lobbyInfo_;
  std::deque<Pet> pets_;
  QList<UserPetPropInfoEntity> props_;
  QList<FreezePetEntity> fostered_;
  double charm_ = 0;
  int showCellIndex_ = 1;  // the chosen nest
  int riskmapid_ = 0;      // of the last adventure, for its extra rewards

  int visit_ = 0;          // of the player to the lobby; what an earlier one wanted to see does not open
  bool isLoaded_ = false;  // before that only the way back is open
  bool isFirstLoad_ = true;
};

}  // namespace gamepet
