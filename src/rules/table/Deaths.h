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

  void revive(int chair);
  void beginLastWords(int chair);
  void closeLastWords();  // of the player, unsent

 private:
  void makePlayerDeadResultToClient(const ServerMessage& result);
  void playerLastWordsToClient(const ServerMessage& words);

  struct Death;
  static const QHash<int, Death>& deaths();
  void grantLastWords(const QString& list);
  void showRole(int chair, int role);
  void killTerrorist(int chair, int motion, const QString& line);
  void dealTeGongDead(const QString& deadWithSpyInfo, int agent, const Death& death);
  QString lineOf(const Death& death, int chair, int role, bool isSaved) const;
  void sendLastWordsXml(const QString& timeOver);
  void updateDeadPlayer();

  GameLogicEngine& engine_;
  Countdown yiYanTimer_;
};
