#pragma once
#include "loopback.h"
#include "platform/core/Clock.h"
#include "rules/ApplicationConst.h"
#include "testing.h"
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/GameLobbyPopPane.h"
#include "text/ui/popup/TaskShowerUI.h"

// The layer of pop-ups over an empty stage, and cards to show there, with time turned by hand.
struct Popups : testing::Test {
  Popups() {
    ApplicationConst::RUN_MOBILE_OS = "PC";  // stores no pictures
    ApplicationConst::CDN_URL = server.url("");
    stage.root.add(layer);
    layer.letters.mustWait = [this] { return plays; };
  }
  void frames(int count) {
    for (int i = 0; i < count; ++i) clock.advance(i % 3 == 0 ? 41 : 42);
  }
  // All that can be read below a sprite.
  static QStringList texts(const Sprite& sprite) {
    QStringList found;
    if (!sprite.isVisible()) return found;
    if (auto field = dynamic_cast<const TextField*>(&sprite); field && !field->text().isEmpty())
      found << field->text();
    for (const Sprite* child : sprite.children()) found += texts(*child);
    return found;
  }

  LoopbackServer server;  // of contents
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  bool plays = false;
  GameLobbyPopPane layer;
  TaskShowerUI quests;
  ChengJiuShowerUI achievements;
};
