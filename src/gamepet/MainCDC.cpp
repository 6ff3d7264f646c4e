/*
 * Answers the opening of this module with a short message to the player and then closes it at
 * once.
 */
#include "gamepet/MainCDC.h"

#include "gamepet/PetLobbyScene.h"
#include "platform/core/ClassRegistry.h"
#include "text/dlgform/PublicCommonUICollection.h"

namespace gamepet {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamepet.main.MainCDC");

void MainCDC::open(const Event&) {
  PublicCommonUICollection::showMessage("Coming soon.");
  close();
}

}  // namespace gamepet
