/*
 * Puts the engine's lobby on screen, passes the engine's events on to the host, closes on its way
 * back, and makes the engine leave whenever the module goes off screen.
 */
#include "gamepet/MainCDC.h"

#include "platform/core/ClassRegistry.h"
#include "rules/event/Events.h"

namespace gamepet {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillgamepet.main.MainCDC");

MainCDC::MainCDC() {
  add(engine_.lobby);
  relay(engine_, {MoneyOrSilverChangeEvent::kType, "MoneyNotEnoughEvent", PetTakeFlagChangeEvent::kType,
                  ChangePetColorEvent::kType, CompleteAchievementEvent::kType, CompleteNewTaskEvent::kType});
  engine_.listen("ClickGoBackBtnEvent", this, [this] { close(); });
  listen(kWentOffScreen, this, [this] { engine_.leave(); });  // at the host's wish, too
}

}  // namespace gamepet
