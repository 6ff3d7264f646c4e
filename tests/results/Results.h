/*
 * Gives the tests of the results a window without a real screen: a stage of 720 by 1280, a clock
 * moved by hand, a player, and the layer in which questions pop up. The constructor makes that
 * player the global one, which the screens read, and puts the layer on the stage. Derived fixtures
 * then add their own screen at index 0, below the layer. fullResult() supplies a finished game in
 * the text form that the results are read from.
 */
#pragma once
// The screens of the results and of the host's settings over the layer with the shared forms.
#include "Finger.h"
#include "find.h"
#include "platform/core/Clock.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "testing.h"
#include "text/ui/popup/GameLobbyPopPane.h"

struct Results : testing::Test {
  Results() {
    PublicCommonEntity::myUserEntity = &player;
    stage.root.add(layer);
  }
  // A game of eighteen, in which everything happened that a row can tell.
  static SaveJieSuanInfoFields fullResult(int myGroup = 2, int winGroup = 1, const QString& match = "0") {
    QStringList rows[4];
    for (int chair = 0; chair < 18; ++chair) {
      // Chairs 0 to 7 are camp 0, 8 to 11 camp 1, 12 to 15 camp 2, and 16 and 17 camp 3.
      const int camp = chair < 8 ? 0 : chair < 12 ? 1 : chair < 16 ? 2 : 3;
      const int plain[] = {0, 2, 1, 9};
      // Each fourth chair gets a special role, 3 + chair % 12, so chair 3 has role 6. The others
      // have the plain role of their camp.
      const int role = chair % 4 == 3 ? 3 + chair % 12 : plain[camp];
      // The fields are chair, offline, role, role at the start, an empty one, name, dead, score,
      // VIP, lover and pet. Chair 13 becomes 13_0_1_1__Wolfgang Winterbottom_1_12_0_0_0. The
      // divisors differ so that the marks mix, and the names are long to strain the layout.
      rows[camp] += QString("%1_%2_%3_%4__%5_%6_%7_%8_%9_%10")
                        .arg(chair)
                        .arg(chair % 5 == 4)
                        .arg(role)
                        .arg(chair % 3 ? role : plain[0])
                        .arg(chair % 2 ? "Wolfgang Winterbottom" : "MWMWMWMWMWMW")
                        .arg(chair % 3 == 1)
                        .arg(chair % 3 ? "12" : "-3")
                        .arg(chair % 4 == 0)
                        .arg(chair % 5 == 1)
                        .arg(chair % 3 == 2);
    }
    // Chair 13 sits in camp 2 with role 1, so the own row is found for the default group. A
    // negative group makes a watcher, without chair or role.
    return {.myChairId = myGroup < 0 ? -1 : 13,
            .shenFen = myGroup < 0 ? -1 : 1,
            .myGroup = myGroup,
            .winGroup = winGroup,
            .overReason = "1",
            .policeGroupPlayerResult = rows[1].join(';'),
            .pingminGroupPlayerResult = rows[0].join(';'),
            .killerGroupPlayerResult = rows[2].join(';'),
            .zombieGroupPlayerResult = rows[3].join(';'),
            .matchTableFlag = match};
  }

  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPopPane layer;
};
