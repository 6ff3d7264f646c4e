/*
 * Takes a player from the login to the clan module and then works on its panes, while clan() gives
 * the server's side of the same clan for comparison or change. openClans() comes first, because
 * clans() and all that builds on it need the module to exist.
 */
#pragma once
// A player who has opened the clans in the whole game.
#include "Finger.h"
#include "Playing.h"
#include "family/engine/FamilyEngine.h"
#include "family/util/Constant.h"
#include "server/Clans.h"

struct InClan : Playing {
  using Constant = family::Constant;

  void openClans(const QString& name, const QString& password) {
    signIn(name, password);
    chooseServer("1");
    ASSERT_TRUE(sees<GameLobbyPane>());
    // Called for its wait until the player has both connections; the result isn't needed.
    connection(true);
    raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
    reopen();
  }
  void reopen() { raise(seat().faXianPane, "ClickFamilyBtnEvent"); }
  family::FamilyEngine& clans() { return *seat().moduleHost.find<family::FamilyEngine>(); }
  family::FamilyPopPane& layer() { return clans().familyPopPane; }
  const UserEntity& me() { return seat().myUserEntity; }

  template <class Part>
  bool comes() {
    return waitFor([&] { return sees<Part>(); });
  }
  bool reads(const QString& words) {
    const bool reads = waitFor([&] { return sees(words); });
    // Time passes even if the words never came, so the next check starts without this message.
    clock.advance(5000);
    ::PublicCommonUICollection::closeCommonPromptForm();
    return reads;
  }
  bool standsIn(int location) {
    return waitFor([&] { return clans().myFamily.location == location; });
  }
  void press(const QString& picture) {  // once it is there
    ASSERT_TRUE(waitFor([&] { return findPicture(clans(), picture) || findPicture(stage.root, picture); }))
        << qPrintable(picture);
    // The clan module goes first, as the same picture may also be elsewhere on the stage.
    Picture* const own = findPicture(clans(), picture);
    tap(*(own ? own : findPicture(stage.root, picture))->parent());
  }
  // Doesn't wait as press() does: the question must already be up.
  void answerYes() { tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent()); }
  Clan& clan(const QString& name) {
    for (auto& [id, clan] : allClans(servers.world))
      if (clan.name == name) return clan;
    throw std::runtime_error("no such clan");
  }
};
