#pragma once
// What follows a game: the results of the table on the screen, the way from one match to the next, and the
// boosts for it. The client controller owns it.
#include "text/event/Events.h"
#include "text/socketdata/AwaitedAnswer.h"
#include "text/socketdata/ServerMessage.h"

class ChoiceSeat;

class ResultRelay : public Notifier {
 public:
  explicit ResultRelay(ChoiceSeat& seat);
  bool handle(const ServerMessage& message);

 private:
  void showJieSuanDiaUI(bool withList);
  void closeJieSuanDiaEvent();
  void clickPKJiaRuBtnFun(const ClickPKJiaRuBtnEvent& match);
  void continueMatchEvent(const ContinueMatchEvent& match);
  void exitMatchEvent();
  void clickZengYiFun(const ClickZengYiBtnEvent& boost);
  void returnZengYiInfoToClient(const ServerMessage& answer);

  ChoiceSeat& seat_;
  AwaitedAnswer boost_;
};
