#pragma once
// A feature with a window of its own, in a package of its own: the mail box, the quest board, the auction ...
// The host of the modules makes it when it is opened, puts it on top and keeps it until a game is near. It
// fills the stage and lays out its own window; the shade below it is the host's.
//
//   class MainCDC : public FeatureModule {
//    public:
//     void open(const Event& request) override;
//   };
//   const EntryClass<gamemail::MainCDC> kEntry("com.vzk.application.mirbkillgamemail.main.MainCDC");
//
// What the rest of the game must know it raises on itself, as any way into another module:
//   raise(MoneyOrSilverChangeEvent({.totlemoney = "150"}));
#include "platform/view/Sprite.h"
#include "widgets/WebActions.h"

class FeatureModule : public Sprite {
 public:
  static constexpr QLatin1String kClose{"CloseFeatureModule"};

  // The player wants it. The event that asked says what of it, if there is a choice; everything else stands
  // in the player's record. The module is on the screen already.
  virtual void open(const Event& request) = 0;
  // Whether nobody would miss it while it is closed: no answer is under way, no time runs, and the next one
  // shows all that the player would look for.
  virtual bool mayEnd() const { return !web_.isRunning(); }

 protected:
  void close() { raise(kClose); }  // takes it off the screen; it goes on hearing servers and timers

  WebActions web_{this};
};
