#pragma once
// What a player does in the rooms of his clan: he sits down, talks, treats others, shows what he feels, and
// leaves. The engine owns it.
#include "family/Events.h"
#include "platform/core/Clock.h"

namespace family {

class FamilyEngine;
class RoomEngine;

class RoomActions : public Notifier {
 public:
  explicit RoomActions(FamilyEngine& engine) : engine_(engine) {}
  void hear(RoomEngine& room);  // once

 private:
  void sendChatEvent(const SendChatEvent& line);
  void clickRenWuEvent(const ClickRenWuEvent& touch);
  void playOneExpressionEvent(const PlayOneExpressionEvent& choice);
  void ask(const QString& message, const QString& answer, const char* field, const QString& value);
  void leave(const QString& message);  // by the door, or from the chair

  FamilyEngine& engine_;
  Timer chatTimer_{[] {}};  // runs while the player speaks too fast
};

}  // namespace family
