#pragma once
// What the module asks of the web server: thirty actions, a table in the source file. Each ends by itself,
// with success or without, and the same one is not sent again before that, unless it waits for it. What an
// answer says to all is done here:
//
//   requests_.send("UserPetSleep", {userpetid}, [this](const PetAnswer& answer) { asleep(answer.userpetid);
//   });
//
// Refusals float by as words. Raises NextGuidingEvent before the answer is heard, then what ModuleNews hears:
// MoneyOrSilverChangeEvent, "MoneyNotEnoughEvent", and CompleteAchievementEvent and CompleteNewTaskEvent
// last. "PetsUnclearEvent" says that the server may have done more than the player has seen: an answer got
// lost, or a refusal shows that his pets are not what they look like.
#include <QList>
#include <deque>
#include <set>

#include "platform/core/TypedEvent.h"
#include "widgets/WebActions.h"

namespace gamepet {

struct NextGuidingFields {
  QString guiding;  // where the tutorial stands now
};
using NextGuidingEvent = TypedEvent<"CompleteNewGuideEvent", NextGuidingFields>;

struct PetAnswer {
  int userpetid = 0;      // the pet that it is about; 0 when it names none
  bool isNewest = false;  // the player has wished for nothing since it was asked for
  const XmlNode& xml;

  QString text(const char* name) const { return xml.text(name); }
  int number(const char* name) const { return xml.text(name).toInt(); }
};

// How an action ends besides.
struct PetTerms {
  std::function<void()> otherwise = {};  // it was refused, or no answer came that makes sense
  std::optional<QString> wait = {};      // the wait form covers the screen with this text
  bool isPatient = false;                // it is sent once the same action, if it runs, has ended
};

class PetRequests : public Notifier {
 public:
  using Done = std::function<void(const PetAnswer& answer)>;

  void send(const QString& action, const QList<int>& values = {}, Done done = {}, PetTerms terms = {});
  bool isRunning() const { return web_.isRunning(); }
  void leave();  // nobody hears of what only told how things are, and what waits is not sent

 private:
  struct Action;
  static const Action kActions[];
  void hear(const Action& action, const XmlNode& answer, int wish, const Done& done, const PetTerms& terms);

  void sendNext(const QString& key);

  int wishes_ = 0;
  std::set<QString> running_;
  std::deque<std::pair<QString, std::function<void()>>> waiting_;  // by the same keys
  WebActions web_;
};

}  // namespace gamepet
