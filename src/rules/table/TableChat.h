#pragma once
// What is said at the table, and who may say something where. Names come from other players, so every line
// makes them harmless.
#include "rules/event/Events.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/table/Countdown.h"

class GameLogicEngine;

class TableChat : public Notifier {
 public:
  explicit TableChat(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);
  void stop() { throttle_.stop(); }

  void begin();     // at a table, with the public channel
  void joinTeam();  // the player's may have changed

  // Lines that reach the table from elsewhere
  void addVip(const QString& markup);
  void addFamily(const QString& markup);
  void addLoudspeaker(const QString& markup);
  void addAnnouncement(const QString& markup);

 private:
  void publicChatMessageToClient(const ServerMessage& message);
  void teamChatMessageToClient(const ServerMessage& message);
  void faGuanMessageToClient(const ServerMessage& message);
  void sendChatEvent(const SendChatEvent& line);
  bool tellToSlowDown(int channel);  // who speaks too fast
  void say(int channel, const QString& text);
  void askForLoudspeaker(const QString& kind, const QString& text);
  void sendLaBaXml(const QString& kind, const QString& text);
  void showBubble(int chair, const QString& chat);

  GameLogicEngine& engine_;
  Countdown throttle_{{}, {}};
};
