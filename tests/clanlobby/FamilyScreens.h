#pragma once
// Victor before the screens of the clans, with the stand-in servers behind him and somebody who tells the
// screens what the engine would: nothing comes unless the test says so.
#include "Finger.h"
#include "family/Events.h"
#include "family/ui/lobby/FamilyPane.h"
#include "family/ui/lobby/FamilyPopPane.h"
#include "find.h"
#include "loopback.h"
#include "rules/entity/UserEntity.h"
#include "server/Servers.h"
#include "testing.h"
#include "widgets/PublicCommonUICollection.h"

struct SignedIn {  // there before all screens
  SignedIn() { PublicCommonEntity::myUserEntity = &record; }
  UserEntity record;
};

struct Forms : Sprite {  // questions and messages, above all else
  Forms() {
    setTakesTouches(false);
    PublicCommonUICollection::setCommonAskForm(ask);
    PublicCommonUICollection::setMessageText(message);
    ask.listen("ShowAskForm", this, [this] { add(ask); });
    message.listen("ShowMessageText", this, [this] { add(message); });
  }
  CommonAskForm ask;
  MessageTextUI message;
};

struct FamilyScreens : testing::Test, SignedIn {
  FamilyScreens() {
    EXPECT_EQ(servers.start(), "");
    const Account& victor = *servers.world.account("victor");
    record.username = victor.userName;
    record.pwd = victor.password;
    record.uid = victor.uid;
    record.nickname = victor.nickname;
    record.money = 1000000;
    record.silver = 2500;
    record.score = 500;
    record.url = servers.world.webUrl;
    record.cdnUrl = servers.world.contentUrl;
    record.raise(UserEntity::kPersonChangeEvent);
    record.raise(UserEntity::kBalanceChangeEvent);
    for (Sprite* part : std::initializer_list<Sprite*>{&ground, &popPane, &forms}) stage.root.add(*part);
  }

  bool sees(const QString& text) { return findText(stage.root, text); }
  Picture* picture(const QString& name) { return findPicture(stage.root, name); }
  void press(const QString& name) {
    ASSERT_TRUE(picture(name)) << qPrintable(name);
    tap(*picture(name)->parent());
  }
  void confirm() { press("ConfirmFormQDBtnPic"); }

  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  family::FamilyEntity clan;
  Forms forms;
  family::FamilyPane ground;
  family::FamilyPopPane popPane{clan};
};
