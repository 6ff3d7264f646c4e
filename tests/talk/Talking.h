/*
 * Puts one player on seat 0 of a table and builds the footer for him on a stage, as the common
 * ground of the talk tests. The system and the player are global state, set before the footer is
 * built and put back by the destructor. Tests then tap pictures or points and look at what the
 * stage holds.
 */
#pragma once
// A player before the lower part of a table that shows nothing else. Pictures come from the stand-in content
// server.
#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/table/TableRules.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/ui/table/GameFooterPane.h"

struct Talking : testing::Test {
  explicit Talking(const QString& system = "Android") {
    ApplicationConst::RUN_MOBILE_OS = system;
    PublicCommonEntity::myUserEntity = &player;
    player.money = 1234;
    player.silver = 98765432.5;
    stage.root.add(scene);
    scene.add(sky);
    sky.ignoreTouches();
    // Built in the body, not as a plain member, so that it finds the system and player set above.
    footer = std::make_unique<GameFooterPane>(scene);
    scene.add(*footer);
    table.myTeamChatGroup = KillGameConst::CHAT_UI_TYPE_PINGMIN;
    table.chairId = 0;
    table.seat(0).uid = 1;
    footer->showButtons({.expression = true, .gift = true});
    footer->showChat(table, KillGameConst::CHAT_UI_TYPE_PUBLIC);
  }
  ~Talking() override {
    PublicCommonEntity::myUserEntity = nullptr;
    ApplicationConst::RUN_MOBILE_OS = "Android";
  }
  void fetchPictures() {
    EXPECT_EQ(servers.start(), "");
    // The address is taken only after the start.
    player.cdnUrl = servers.world.contentUrl;
  }
  void tapPicture(const QString& name) {
    Picture* const picture = findPicture(stage.root, name);
    // Leaves just this helper when the picture is missing; the calling test goes on.
    ASSERT_TRUE(picture) << name.toStdString();
    tap(*picture);
  }
  void tapAt(QPointF point) {
    stage.fingerDown(0, point);
    stage.fingerUp(0, point, false);
  }

  Servers servers;
  UserEntity player;
  UserTableEntity table;
  Stage stage{{720, 1280}};
  Sprite scene;
  Shape sky{720, 1280, QColor(0x39407A)};
  std::unique_ptr<GameFooterPane> footer;
};
