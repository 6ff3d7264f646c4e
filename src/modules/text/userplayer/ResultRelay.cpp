/*
 * Leads the player through matches and the results of games. The constructor wires the engine, the
 * results pane and the lobby to the functions below. Results are filled in by one event and put on
 * the screen by a later one, if there is still time before the next game. The hall is asked for
 * over the web, while entering a match and choosing a boost go through the game server, whose
 * answer to a boost comes back through handle.
 */
#include "text/userplayer/ResultRelay.h"

#include "rules/socketdata/MessageHandlers.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/TableRules.h"
#include "rules/util/Characters.h"
#include "text/userplayer/ChoiceSeat.h"

namespace {
// Each name is used in more than one place: kBoost is both the message to handle and the key of
// the awaited answer, kHall both starts a web request and gives it up.
const QString kBoost = "UseCompetitionAddScorePropResult", kHall = "GetLobbyCompetitionInfo";
}

ResultRelay::ResultRelay(ChoiceSeat& seat) : seat_(seat), web_(&seat.gameLobbyPane) {
  GameLogicEngine& engine = seat.gameLogicEngine;
  JieSuanDiaPane& results = seat.gameLobbyPopPane.jieSuanDiaPane;
  engine.listen("InitJieSuanInfoEvent", this, [this, &results] {
    closeJieSuanDiaEvent();  // the last results and a card would hide from players how this game ends
    // A chairId below zero means the player has no seat at the table, and then an open card may
    // stay.
    if (seat_.gameLogicEngine.table.chairId >= 0) seat_.gameLobbyPopPane.personalInfoPane.removeFromParent();
    results.clearAllInfo();
  });
  engine.listen(this,
                [&results](const JobMissionInfoEvent& missions) { results.setJobMissionInfo(missions); });
  engine.listen(this, [&results, &seat](const SaveJieSuanInfoEvent& result) {
    // Only fills the pane and draws it; it is added to the screen in showJieSuanDiaUI.
    results.showAllInfo(result);
    results.drawAhead(seat.gameLobbyPopPane);
  });
  engine.listen(this, [&results](const MatchAchievementCompleteEvent& achievement) {
    results.match().setComplete(achievement.completeCompetitionAchievement);
  });
  engine.listen("ShowJieSuanDiaEvent", this, [this] { showJieSuanDiaUI(false); });
  engine.listen("ClickGameJieSuanBtnEvent", this, [this] { showJieSuanDiaUI(true); });
  for (Notifier* source : std::initializer_list<Notifier*>{&engine, &results})
    source->listen("CloseJieSuanDiaEvent", this, &ResultRelay::closeJieSuanDiaEvent);

  results.listen(this, &ResultRelay::continueMatchEvent);
  results.listen(ExitMatchEvent::kType, this, &ResultRelay::exitMatchEvent);
  seat.gameLobbyPane.listen("ClickPkTabBtnEvent", this, [this] {
    askForHall(
        {.failed = [this] { seat_.gameLobbyPane.showYouXiTabUIFun(); }, .wait = "Receiving Match Data....."});
  });
  // An answer that came after the player has left the hall would open it again, so the request is
  // given up.
  seat.gameLobbyPane.pkDaTingUI.listen(kWentOffScreen, this, [this] { web_.giveUp(kHall); });
  // A quiet refresh: only while the hall is on the screen, with no wait text and no change of tab
  // on failure.
  seat.myUserEntity.listen(Till::kLookedUp, this, [this] {
    if (seat_.gameLobbyPane.pkDaTingUI.isOnScreen()) askForHall({.failure = ""});
  });
  seat.gameLobbyPane.listen(this, &ResultRelay::clickPKJiaRuBtnFun);
  for (Notifier* source : std::initializer_list<Notifier*>{&seat.gameLobbyPane, &results})
    source->listen(this, &ResultRelay::clickZengYiFun);
}

bool ResultRelay::handle(const ServerMessage& message) {
  static const MessageHandlers<ResultRelay> handlers = {
      {kBoost, &ResultRelay::returnZengYiInfoToClient},
  };
  return handlers.handle(*this, message);
}

// By themselves they come only until the next game is near, which may be before the clip of this one ends.
void ResultRelay::showJieSuanDiaUI(bool withList) {
  const GameLogicEngine& engine = seat_.gameLogicEngine;
  if (!engine.inGame) return;
  // The list that the player asks for by a click skips this test. Results that come by themselves
  // while a game runs or is near are not only held back: those still on the screen are closed.
  if (!withList && (TableRules::isRunning(engine.table) || engine.phases.isNextNear()))
    return closeJieSuanDiaEvent();
  JieSuanDiaPane& results = seat_.gameLobbyPopPane.jieSuanDiaPane;
  if (withList) results.showJieSuanDiaFun();
  seat_.gameLobbyPopPane.add(results);
}

void ResultRelay::closeJieSuanDiaEvent() {
  seat_.gameLobbyPopPane.jieSuanDiaPane.removeFromParent();
  // With the results gone the wait text for the next game has its place again, so the phases are
  // asked to show it.
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.phases.showReplayGameWaitTextUI();
}

void ResultRelay::askForHall(AskOptions options) {
  const UserEntity& player = seat_.myUserEntity;
  web_.askBody(
      kHall, XmlWriter().open("ROOT").open("item").cdata("a", player.username).plain("b", player.pwd).take(),
      [this](const XmlNode& answer) { getPKInfoComplete(answer); }, std::move(options));
}

void ResultRelay::getPKInfoComplete(const XmlNode& answer) {
  // Treated like a failed request: the player is told and put back on the other tab, and the
  // record stays untouched.
  if (answer.text("message").isEmpty()) {  // whatever it is, it tells of no competition
    PublicCommonUICollection::showMessage(Characters::NO_ANSWER);
    return seat_.gameLobbyPane.showYouXiTabUIFun();
  }
  // A kind of ticket that the answer doesn't list counts as zero, rather than keeping its old
  // number.
  QString silver = "0", gold = "0";
  for (const XmlNode& goods : answer.children) {
    if (goods.name != "iticketinfo" || goods.text("proptype") != "1") continue;
    // An entry with proptype 1, propnum 0 and propcount 5 makes gold "5"; propnum 1 would make it
    // silver. If a kind comes twice, the last one holds.
    if (goods.text("propnum") == "1") silver = goods.text("propcount");
    if (goods.text("propnum") == "0") gold = goods.text("propcount");
  }
  UserEntity& player = seat_.myUserEntity;
  const XmlNode* const props = answer.child("ipropinfo");
  // Without ipropinfo both flags are emptied, so none survives from an earlier answer.
  player.flyupflag = props ? props->text("flyupflag") : QString();
  player.kangshuaiflag = props ? props->text("kangshuaiflag") : QString();
  player.updateTickets(silver, gold);
  const XmlNode* const competition = answer.child("competitioninfo");
  // The record is up to date by now, and without competitioninfo the hall gets an empty node to
  // read from.
  seat_.gameLobbyPane.showPKUIFun(answer.text("message"), competition ? *competition : XmlNode());
}

void ResultRelay::clickPKJiaRuBtnFun(const ClickPKJiaRuBtnEvent& match) {
  enterMatch(MatchEntry(seat_.myUserEntity, true, 0), match.buyTicketsFlg);
  // Text that is no number gives 0 here.
  seat_.gameLobbyPopPane.jieSuanDiaPane.match().setNeedTicket(match.needticketcount.toInt());
}

// The server takes the tickets first, and then forgets a boost that the rest can't pay for.
void ResultRelay::enterMatch(const MatchEntry& entry, const QString& buyTicketsFlg) {
  const UserEntity& player = seat_.myUserEntity;
  seat_.gameTraffic.sendEnterCompetitionTableXml(
      buyTicketsFlg, entry.leavesEnoughFor(player, player.competitionAddScoreNum));
}

// A match table is left without a word to the server.
void ResultRelay::continueMatchEvent(const ContinueMatchEvent& match) {
  if (!seat_.gameLogicEngine.inGame) return;
  // Copied before the player leaves the table, so that leaving can't change what the next match is
  // entered with.
  const MatchEntry entry = seat_.gameLobbyPopPane.jieSuanDiaPane.match().entry();
  seat_.gameLogicEngine.userLeaveTableToClient();
  enterMatch(entry, match.optFlg);
}

void ResultRelay::exitMatchEvent() {
  if (seat_.gameLogicEngine.inGame) seat_.gameLogicEngine.userLeaveTableToClient();
}

// One request at a time
void ResultRelay::clickZengYiFun(const ClickZengYiBtnEvent& boost) {
  AwaitedAnswers& awaited = seat_.gameTraffic.awaited;
  // Further clicks are ignored until the first is settled. The wait is registered before the
  // request goes out, so the answer finds it.
  if (awaited.isAwaited(kBoost)) return;
  awaited.await(kBoost, {.failed = [] { PublicCommonUICollection::showMessage(Characters::NO_ANSWER); },
                         .failure = "",
                         .mustCome = true});
  seat_.gameSocket.send(SendXmlHelper::buildUseCompetitionAddScorePropXml(seat_.myUserEntity.uid,
                                                                          boost.competitionAddScoreNum));
}

// To ask for the boost that the player has already is to take it back. The server grants that, too.
void ResultRelay::returnZengYiInfoToClient(const ServerMessage& answer) {
  const bool isGranted = answer.text("resultFlg") == "1", isShort = answer.text("resultFlg") == "2";
  const QString boost = answer.text("competitionAddScoreNumStr");
  UserEntity& player = seat_.myUserEntity;
  // With "20" in the record, a granted "50" is stored, a granted "20" turns into "-1" for no
  // boost, and any refusal gives "-1" as well. The comparison must use the old record, so it
  // stands inside the call that overwrites it.
  player.updateBoost(isGranted && boost != player.competitionAddScoreNum ? boost : "-1");
  if (!isShort) return;
  // Which currency was short follows from the boost asked for: this one number leads to the silver
  // message, the others to the question about money.
  if (answer.number("competitionAddScoreNumStr") == KillGameConst::COMPETITION_JIFEN_CITIE_NUMBER)
    PublicCommonUICollection::showMessage(Characters::SILVER_NOT_ENOUGH);
  else
    PublicCommonUICollection::ask(Characters::MONEY_NOT_ENOUGH);
}
