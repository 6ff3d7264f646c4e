#pragma once
#include "common/ui/BenisonUI.h"
#include "common/ui/WebActions.h"
#include "text/event/Events.h"

struct BlessedFields {
  int recordid = 0;  // of the couple
  int known = 0;     // all flowers that it has now
};
using BlessedEvent = TypedEvent<"BlessedEvent", BlessedFields>;

// Gives flowers to a couple: asks whether one is free, shows the dialog over its screen, and sends what the
// player confirms. Raises BlessedEvent, and what else comes of it: a new balance, or "MoneyNotEnoughEvent",
// the lovers' effect, finished quests and achievements.
class Blessings : public Notifier {
 public:
  explicit Blessings(Sprite& screen);

  void open(int recordid, const QString& firstName, const QString& secondName);
  void close();  // also before the dialog has come

 private:
  void askForFreeFlower();
  void bless(const BenisonEvent& blessing);
  void hear(int recordid, const XmlNode& answer);

  Sprite& screen_;
  BenisonUI dialog_;
  WebActions web_;
};

// What an answer of the web server says besides: finished quests and achievements.
void tellCompletions(Notifier& screen, const XmlNode& answer);
