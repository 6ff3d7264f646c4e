/*
 * An event raised on one part reaches the typed listener of the part that relays it, fields
 * included.
 */
#include "rules/event/Events.h"
#include "testing.h"

TEST(TypedEvents, CarryTheirFieldsThroughRelays) {
  struct Part : Notifier {
    void sendChat(const SendChatEvent& event) { heard << event.chatContent + QString::number(event.uiType); }
    QStringList heard;
  } scene, footer;
  scene.relay(footer, {"SendChatEvent"});
  scene.listen(&scene, &Part::sendChat);
  footer.raise(SendChatEvent({.chatContent = "hello"}));
  footer.raise("SendChatEvent");  // a confirmation of the same type, without fields
  // uiType was not set, hence the 0.
  EXPECT_EQ(scene.heard, QStringList("hello0"));
}
