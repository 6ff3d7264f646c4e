/*
 * Puts single pet screens on a stage of 720 by 1280 and works them as a finger would, with
 * pictures coming from a content server started for each test. The constructor starts the servers
 * first, because the address it hands to the client's globals is known only then. A test adds its
 * screen to the stage, finds buttons by their pictures and notes the events in heard.
 */
#pragma once
// One of the screens on the stage, with the content server behind it.
#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "gamepet/Events.h"
#include "loopback.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "server/Servers.h"
#include "testing.h"
#include "widgets/PetPictures.h"

struct PetScreens : testing::Test {
  PetScreens() {
    EXPECT_EQ(servers.start(), "");
    PublicCommonEntity::myUserEntity = &player;
    player.cdnUrl = ApplicationConst::CDN_URL = servers.world.contentUrl;
    player.money = 1234;
    player.silver = 56789;
    stage.root.add(background);
  }
  // With all its pictures and figures.
  void look(const QString& name) { screenshot(stage, clock, name); }
  void press(Sprite& screen, const QString& picture) {
    Picture* const found = findPicture(screen, picture);
    ASSERT_TRUE(found) << qPrintable(picture);
    // The picture is only the face of a button; its parent takes the tap.
    tap(*found->parent());
  }
  // Leaves the finger down, so that the pressed state can be looked at. letGo() has to follow.
  void touch(Sprite& sprite, int milliseconds) {
    const QPointF middle = sprite.toStage(sprite.bounds().center());
    stage.fingerDown(0, middle);
    clock.advance(milliseconds);
  }
  void letGo(Sprite& sprite) { stage.fingerUp(0, sprite.toStage(sprite.bounds().center()), false); }
  template <class Cell>
  static std::vector<Cell*> cells(Sprite& grid) {
    std::vector<Cell*> found;
    for (Sprite* child : grid.children())
      if (auto cell = dynamic_cast<Cell*>(child)) found.push_back(cell);
    return found;
  }

  Clock::ByHand clock;
  Servers servers;
  Stage stage{{720, 1280}};
  Picture background{"gamepet", "PetLobbyBGPic"};
  UserEntity player;
  QStringList heard;
};
