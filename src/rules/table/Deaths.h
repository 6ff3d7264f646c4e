#pragma once
// Deaths, rescues in the last moment, and the words that the dead may leave. Each gets his say when his death
// has been seen to the end.
#include "platform/core/Event.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/table/Countdown.h"

class GameLogicEngine;

class Deaths : public Notifier {
 public:
  explicit Deaths(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);
  void stop() { yiYanTimer_.stop(); }

  static bool isDeath(int motion);     // after which there may be last words
  static int poseOf(int reason);       // how the dead lie there; 0: not at all
  void revive(int chair, int reason);  // whom the doctor brings back, and from what
  void beginLastWords(int chair);
  void closeLastWords();  // of the player, unsent

 private:
  void makePlayerDeadResultToClient(const ServerMessage& result);
  void playerLastWordsToClient(const ServerMessage& words);

  void applyReason(int reason, int actor, int target);
  void killTerrorist(int chair, int reason);
  void dealTeGongDead(const QString& deadWithSpyInfo, int agent, int reason);
  void tellDeath(int reason, int chair, int role, bool isSaved);
  void showRole(int chair, int role);
  void updateDeadPlayer();

  void grantLastWords(const QString& list);
  void sendLastWordsXml(const QString& timeOver);

  GameLogicEngine& engine_;
  Countdown yiYanTimer_;
};
