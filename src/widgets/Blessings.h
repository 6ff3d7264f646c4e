#pragma once
#include "rules/event/Events.h"
#include "widgets/BenisonUI.h"
#include "widgets/WebActions.h"

struct BlessedFields {
  QString recordid;  // of the couple
  int known = 0;     // all flowers that it has now
};
using BlessedEvent = TypedEvent<"BlessedEvent", BlessedFields>;

// Gives flowers to a couple: asks whether one is free, shows the dialog over its screen, and sends what the
// player confirms. Raises BlessedEvent, and what else comes of it: a new balance, or "MoneyNotEnoughEvent",
// the lovers' effect, finished quests and achievements.
class Blessings : public Notifier {
 public:
  // How a screen goes about it; a profile does it like this.
  struct Manners {
    bool staysOpen = false;  // for one blessing after another; else it comes with the price and leaves then
    QString question = "Are you sure?";
    QString noUser = "Non-existed User", noCouple = "No Record";
    QString thanks = "+ %1 Popularity", arrow = ", 1 Cupid Arrow";  // which comes with the most flowers
    std::function<void(const QString&)> say = &Blessings::prompt;
  };
  explicit Blessings(Sprite& screen);
  Blessings(Sprite& screen, Manners manners);

  void open(const QString& recordid, const QString& firstName, const QString& secondName);
  void close();  // also before the dialog has come
  bool isRunning() const { return web_.isRunning(); }

 private:
  static void prompt(const QString& message);
  void askForFreeFlower(const AskOptions& options = {});
  void bless(const BenisonEvent& blessing);
  void hear(const QString& recordid, const XmlNode& answer);
  void renewNotes();  // which flower is free

  Sprite& screen_;
  Manners manners_;
  BenisonUI dialog_;
  WebActions web_{&screen_};
};
