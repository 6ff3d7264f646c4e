#pragma once
// The card of one pet, as the pet lobby uses it for the player's own pets: he renames the pet there, takes it
// along and puts it back. At the tables the host of the modules opens a card of its own with
// ShowPetInfoEvent, to look at only.
//
// The lobby puts a shade and then the card on the screen, calls showOwnPet() and takes both off when the card
// raises kClose. Besides the events below it hears CompleteNewTaskEvent. After an answer got lost the card
// waits for showOwnPet(): only the server knows now whether the pet is carried, and a second try might undo
// the first.
#include "platform/core/TypedEvent.h"
#include "rules/entity/UserPetInfoEntity.h"
#include "widgets/FeatureModule.h"

struct ChangeNicknameFields {
  int userpetid = 0;
  QString nickname;  // the new one, as the server keeps it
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
  int userpetid = 0;
  bool takeflag = false, forcetakeflag = false;
};
using PetCarryEvent = TypedEvent<"PetCarryEvent", PetCarryFields>;

struct PetCard : FeatureModule {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillgamepetinfo.main.MainCDC");

  // `forceUserpetid` is the player's pet that is carried for diamonds, 0 for none.
  virtual void showOwnPet(const UserPetInfoEntity& pet, int forceUserpetid, double charm) = 0;
  virtual void sendUserChangeHoldPet() = 0;
};
