#pragma once
// Lena with one module open over the whole game, and the stand-in servers behind it.
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"

struct Village : Playing {
  // As a screen or another module asks for it.
  void open(const Event& request) {
    seat().moduleHost.open(request);
    rest();
    settle();
  }
  template <class Module>
  Module& opened(const QString& request) {
    open(Event(request));
    return get<Module>();
  }
  void press(const QString& picture) {  // once it is there
    ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, picture) != nullptr; })) << qPrintable(picture);
    tap(*findPicture(stage.root, picture)->parent());
    rest();
  }
  void expectMessage(const QString& text) {
    EXPECT_TRUE(waitFor([&] { return sees(text); })) << qPrintable(text);
    clock.advance(5000);  // until it has left
    PublicCommonUICollection::closeCommonPromptForm();
  }
  Account& account() { return *servers.world.account(seat().myUserEntity.username); }
};
