#pragma once
// A player in the pet lobby, inside the whole game. What a finger does on the lobby's parts is theirs to
// test: here the lobby raises it, and the servers have the last word.
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "gamepet/MainCDC.h"
#include "platform/core/Http.h"
#include "server/Pets.h"

struct PetLobby : Playing {
  void enter(const QString& name) {
    const QStringList words{"lena", "victor", "oskar"};
    signIn(name, QString("moonlight%1").arg(words.indexOf(name) + 1));
    chooseServer("1");
    ASSERT_TRUE(sees<GameLobbyPane>());
    open();
  }
  void open() {
    raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
    raise(seat().faXianPane, "ClickPetBtnEvent");
  }
  void leave() { raise(lobby(), "ClickGoBackBtnEvent"); }

  gamepet::PetLobbyPane& lobby() { return get<gamepet::PetLobbyPane>(); }
  void happens(const Event& event) { lobby().Notifier::raise(event); }
  void choose(int nest) { happens(gamepet::ClickPetLobbyNestCellEvent({.nestIndex = nest})); }
  void touchPet(const Pet& pet,
                int minutesLeft = 0) {  // the clock of its state, or what shows that it is over
    happens(gamepet::ClickDianjiEvent(
        {.userpetid = pet.id, .speedFlag = minutesLeft > 0, .remainTime = minutesLeft}));
  }
  void useProp(int type, int number) {
    happens(gamepet::ClickPropCellEvent({.propInfo = gamepet::PetPropConstant::find(type, number)}));
  }

  void reads(const QString& words) {
    EXPECT_TRUE(waitFor([&] { return sees(words); })) << qPrintable(words);
  }
  void readsMessage(const QString& words) {
    reads(words);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  // After an answer got lost: until he has read what became of it, and the lobby shows it.
  void learns() {
    const auto reads = [this] { return sees("No answer"); };
    EXPECT_TRUE(waitFor([&] {
      // A balance that comes while the till looks makes it look again, a second later.
      if (!reads() && !HttpRequest::underWay()) clock.advance(1000);
      return reads();
    }));
    EXPECT_TRUE(waitFor([] { return !HttpRequest::underWay(); }));
    clock.advance(5000);
    PublicCommonUICollection::closeCommonPromptForm();
  }
  void confirm(const QString& question) {
    reads(question);
    clock.advance(400);  // nobody reads faster
    tap(*findPicture(get<CommonAskForm>(), "ConfirmFormQDBtnPic")->parent());
  }

  // Once the pictures have come and the figures stand.
  void look(const QString& name) { screenshot(stage, clock, name); }

  Account& account() { return *servers.world.account(seat().myUserEntity.username); }
  PetHouse& house() { return petsOf(servers.world, account()); }
  Pet& pet(int nest) { return house().pets.at(nest - 1); }
  // Whether the player's balances outside are those of the server.
  bool balancesAgree() {
    return seat().myUserEntity.money == account().diamonds && seat().myUserEntity.silver == account().gold;
  }
};
