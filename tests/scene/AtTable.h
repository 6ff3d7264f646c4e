#pragma once
// A table whose record a test fills, with the figures and places of the stand-in content server.
#include "Figures.h"
#include "find.h"
#include "rules/util/KillRenWuConstant.h"
#include "text/ui/table/GamePane.h"

struct AtTable : Figures {
  AtTable() {
    ApplicationConst::CDN_URL = cdn;
    stage.root.add(pane);
    const QStringList types{RenWuMotionPlayOverEvent::kType, "GameCenterActionMCPlayOverEvent",
                            "GameOverMCPlayOverEvent"};
    for (const QString& type : types) pane.listen(type, &ears, [this, type] { heard << type; });
    table.tableId = 42;
    table.tableType = "5.0";
    table.maxGamePlayerCount = "18";
    table.vipFlag = table.ipFlag = "1";
  }

  // Somebody sits down. Pets and crowns come to some.
  void seat(int chair, const QString& name) {
    Player& player = servers.world.hireBot();
    OneUserEntity& seat = table.seat(chair);
    seat.uid = 100 + chair;
    seat.nickName = name;
    seat.vipGrade = chair % 4 == 1;
    seat.gamePlayerFlg = 1;
    seat.figureStr = player.figure;
    if (chair % 3 == 0) seat.figureStr += QString("Pet_%1_0,").arg(chair + 1);
    pane.setRenWuMessage(table, chair, false);
  }
  void act(int chair, int motion = KillRenWuConstant::RenWu_MC_Type_Static, int playType = 1) {
    pane.playRenWuMotion(table, {.chairId = chair, .motionNumber = motion, .playType = playType});
  }
  // Until so many events of a kind have been heard.
  void hear(qsizetype count, const QString& type = RenWuMotionPlayOverEvent::kType) {
    EXPECT_TRUE(waitFor([&] {
      clock.advance(0);
      return heard.count(type) >= count;
    })) << type.toStdString();
    heard.clear();
  }
  // Everybody is here.
  void fill(const QStringList& names) {
    for (int chair = 0; chair < names.size(); ++chair) seat(chair, names[chair]);
    for (int chair = 0; chair < names.size(); ++chair) act(chair);
    hear(names.size());
  }
  void start(int phase) {
    table.gameStart = KillGameConst::GAME_START_YES;
    table.gameStatus = phase;
    pane.loadGameBG(table, phase);
    pane.showGameBGByGameStatus(table);
    pane.setRoomBasicInfo(table);
    for (int chair = 0; chair < KillGameConst::TABLE_SEAT_COUNT; ++chair)
      if (table.seat(chair).uid > 0) pane.showChairIdUI(table, chair);
  }
  void rest() {  // for what comes from the servers
    for (int i = 0; i < 6; ++i) {
      settle();
      clock.advance(0);
    }
  }

  UserTableEntity table;
  GamePane pane;
  Notifier ears;
  QStringList heard;
};
