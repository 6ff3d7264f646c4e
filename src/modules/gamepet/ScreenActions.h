#pragma once
// What a player does on the screens over the pet lobby: he buys eggs and hatches them, sends pets on
// adventures, dyes, fosters and sells them.
#include "gamepet/PetEngine.h"

namespace gamepet {

class ScreenActions {
 public:
  explicit ScreenActions(PetEngine& engine);

 private:
  template <class Screen>
  void openList(const char* action, Later<Screen>& screen, PetRequests::Done show);

  void openShop();
  void buyEgg(int petid);
  void clickHatch(const HatchPetEvent& egg);
  void hatch(int petid, bool isPaid);

  void openAdventure();
  void setOut(const PetMaoXianEvent& to);
  void buyReward(int choice);

  void openAtlas();
  void openColours();
  void buyColor(const BuyColorQDEvent& color);
  void saveColor(int saveFlag);
  void openCard();

  void openFostering();
  void buyGrid();
  void foster(int userpetid);
  void takeBack(const ClickJieChuBtnEvent& event);
  void sell(int userpetid);

  PetEngine& engine_;
  PetLobbyPane& lobby_;
  PetLobbyScreens& screens_;
  PetRequests& requests_;
  LobbyPets& pets_;

  QList<UserPetInfoEntity> fostered_;
};

}  // namespace gamepet
