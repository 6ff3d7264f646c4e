#pragma once
// The competition and what follows a game: the hall, the way into a match and from one to the next, the
// boosts for it, and the results of the table on the screen. The client controller owns it.
#include "rules/event/Events.h"
#include "rules/socketdata/ServerMessage.h"
#include "text/ui/results/MatchEntry.h"
#include "widgets/WebActions.h"

class ChoiceSeat;

class ResultRelay : public Notifier {
 public:
  explicit ResultRelay(ChoiceSeat& seat);
  bool handle(const ServerMessage& message);

 private:
  void showJieSuanDiaUI(bool withList);
  void closeJieSuanDiaEvent();
  void askForHall(AskOptions options);
  void getPKInfoComplete(const XmlNode& answer);
  void clickPKJiaRuBtnFun(const ClickPKJiaRuBtnEvent& match);
  void enterMatch(const MatchEntry& entry, const QString& buyTicketsFlg);
  void continueMatchEvent(const ContinueMatchEvent& match);
  void exitMatchEvent();
  void clickZengYiFun(const ClickZengYiBtnEvent& boost);
  void returnZengYiInfoToClient(const ServerMessage& answer);

  ChoiceSeat& seat_;
  WebActions web_;
};
