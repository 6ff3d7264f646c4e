#pragma once
// The card of one pet, as the pet lobby uses it for the player's own pets: he renames the pet there, takes it
// along and puts it back. At the tables the host of the modules opens a card of its own with
// ShowPetInfoEvent, to look at only.
//
// The lobby puts a shade and then the card on the screen, calls showOwnPet() and takes both off when the card
// raises kClose. Besides the events below it hears CompleteNewTaskEvent.
#include "common/ui/FeatureModule.h"
#include "platform/core/TypedEvent.h"

struct PetOnCard {
  QString userpetid, petid, color;
  QString nickname, birthday;
  QString takeflag, forcetakeflag;  // "1": carried; "1": although the player lacked charm, for diamonds
};

struct ChangeNicknameFields {
  QString userpetid, nickname;  // the new one, as the server keeps it
};
using ChangeNicknameEvent = TypedEvent<"ChangeNicknameEvent", ChangeNicknameFields>;

// The lobby asks this; after OK it calls sendUserChangeHoldPet().
struct TipChangeHoldPetFields {
  QString tipMsg;
};
using TipChangeHoldPetEvent = TypedEvent<"TipChangeHoldPetEvent", TipChangeHoldPetFields>;

struct MoneyChangeFields {
  double money = 0;  // diamonds left after a paid carry
};
using MoneyChangeEvent = TypedEvent<"MoneyChangeEvent", MoneyChangeFields>;

// A pet is carried from now on, or no longer. It may be another one than the card shows by now.
struct PetCarryFields {
  QString userpetid, takeflag, forcetakeflag;
};
using PetCarryEvent = TypedEvent<"PetCarryEvent", PetCarryFields>;

struct PetCard : FeatureModule {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillgamepetinfo.main.MainCDC");

  // `forceUserpetid` is the player's pet that is carried for diamonds, "" for none.
  virtual void showOwnPet(const PetOnCard& pet, const QString& forceUserpetid, double charm) = 0;
  virtual void sendUserChangeHoldPet() = 0;
};
