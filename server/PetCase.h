#pragma once
// Whom a request about pets comes from, and which pet it is about.
#include "server/Answers.h"
#include "server/Pets.h"
#include "server/Rows.h"

struct PetCase {
  PetCase(World& world, Account* accountIn, const QString& petId);
  static PetCase signedIn(World& world, const WebRequest& request, const char* petField = "c");
  static PetCase byUid(World& world, const WebRequest& request);  // some requests carry no password

  // What is missing, as the answers say it: nothing, the player or the pet.
  int code() const { return !account ? 1 : !pet ? 2 : 0; }
  const char* trouble() const { return !account ? kBusy : !pet ? kNoPet : ""; }
  static constexpr const char *kBusy = "Try Again Later", *kNoPet = "No This Pet Records",
                              *kNoDiamonds = "Diamonds Shortage";

  static WebAnswer refusal(const WebRequest& request, const char* why);

  QString diamonds() const { return account ? QString::number(account->diamonds) : QString(); }
  QString gold() const { return account ? QString::number(account->gold) : QString(); }
  bool lacksCharm(int needed) const { return needed > 0 && account->charm < needed; }  // tricks lead below 0
  bool isReady() const { return pet && pet->isReady(); }

  bool putDown() const;  // its player goes out alone; false when he did anyway
  Pet leave() const;     // the nests
  QString tutorialGoesOn(const QString& step, const QString& next) const;  // for the answer, after that step

  Account* account;
  PetHouse* house = nullptr;
  Pet* pet = nullptr;
};

inline const Rows& petSpecies() { return Rows::of("petInfo"); }
