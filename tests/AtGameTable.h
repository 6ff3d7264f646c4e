#pragma once
#include "Playing.h"
#include "rules/util/KillGiftConstant.h"
#include "server/Game.h"
#include "server/Lobby.h"

// Somebody who uses whatever the table offers.
struct AtGameTable : Playing {
  static constexpr int kTable = 1, kPasswordTable = 2, kMatch = 11;
  static constexpr int kGuests = 10;

  AtGameTable() { servers.world.set("speed", "150"); }

  GameLogicEngine& engine() { return seat().gameLogicEngine; }
  const UserTableEntity& table() { return engine().table; }
  GamePane& pane() { return seat().gamePane; }
  GameTable& serverTable(int id) { return *servers.world.gameServers[0]->lobby()->table(id); }
  void empty(int id) {
    GameTable& table = serverTable(id);
    if (table.game) table.endGame();
    for (int chair = 0; chair < GameTable::kSeats; ++chair)
      if (table.seats[chair].player) table.standUp(chair);
  }
  // Those already seated count: with three there, seven bots come.
  void invite(int id) {
    while (serverTable(id).seated() < kGuests) serverTable(id).sit(servers.world.hireBot());
  }
  void enter(int id) {
    if (serverTable(id).isMatch())
      seat().gameLobbyPane.raise(ClickPKJiaRuBtnEvent({.buyTicketsFlg = "0"}));
    else
      touchTable(QString::number(id));
    // The client has arrived once it agrees with the server on both the table's number and its
    // host.
    EXPECT_TRUE(waitFor([&] { return table().tableId == id && table().fangZhu == serverTable(id).host; }));
  }
  void sitDown() {
    pane().raise("JoinGameEvent");
    EXPECT_TRUE(waitFor([&] { return table().chairId >= 0; }));
  }
  void letAnotherHost() {
    // The next chair, going on from the last to 0.
    const int chair = (table().chairId + 1) % GameTable::kSeats;
    connection().send("FangZhuChairId", {{"tableId", table().tableId}, {"fangZhuChairId", chair}});
    EXPECT_TRUE(waitFor([&] { return table().fangZhu == chair; }));
  }
  bool isPlaying() { return table().gameStart == 1 && table().seat(table().chairId).shenFen >= 0; }

  // Lets the game go on, and time with it, until the condition holds.
  template <class Condition>
  bool play(Condition condition) {
    // Each check moves the clock by 200 and acts before it looks at the condition.
    return waitFor([&] {
      clock.advance(200);
      if (sees<GamePane>()) act();
      return condition();
    });
  }
  bool playToTheResults() {
    bool isOver = false;
    // Hears the event only from here on, so this must be called before the results come.
    Notifier listener;
    engine().listen("ShowJieSuanDiaEvent", &listener, [&] { isOver = true; });
    return play([&] { return isOver; });
  }
  // Acts by night, votes by day, takes the first vote back, shows feelings and gives presents.
  void act() {
    if (table().gameStart == 0) {
      if (table().chairId >= 0 && serverTable(table().tableId).canStart()) pane().raise("StartGameEvent");
      return;
    }
    const int turn = ++turns_;
    // Turn 40 shows expression 5, as 40 % 9 is 4. The turn then still picks a chair, whereas a
    // present ends it.
    if (turn % 40 == 0) pane().raise(PlayOneExpressionEvent({.expressionId = 1 + turn % 9}));
    if (turn % 50 == 0) {
      const std::optional<GiftInfo> rose = KillGiftConstant::getGiftObjectById(19);
      pane().raise(GiftDiaClickOneGiftEvent({.giftObject = &*rose}));
      return pane().raise(ClickRenWuEvent({.choseChairId = turn % kGuests}));
    }
    // The search starts one chair further each turn: turn 3 tries 3, then 4, until one can be
    // clicked.
    for (int place = turn; place < turn + GameTable::kSeats; ++place) {
      const int chair = place % GameTable::kSeats;
      const QString action = table().seat(chair).canOperateFlg;
      if (action.isEmpty() || action == KillGameConst::RENWU_OPERATE_FLG_JINZHI) continue;
      // Without this a vote could be taken back again after every new one.
      if (action == KillGameConst::RENWU_OPERATE_FLG_HUIPIAO && actions.contains(action)) continue;
      actions += action;
      return pane().raise(ClickRenWuEvent({.choseChairId = chair}));
    }
  }
  QSet<QString> actions;

 private:
  int turns_ = 0;
};
