#pragma once
// What the module wants of the web server: thirty actions, a table in the source file. What an answer says to
// all is done here:
//
//   requests_.send("UserPetSleep", {userpetid}, [this](const PetAnswer& answer) { asleep(answer.userpetid);
//   });
//
// Refusals float by as words. Raises NextGuidingEvent before the answer is heard, then what ModuleNews hears:
// MoneyOrSilverChangeEvent, "MoneyNotEnoughEvent", and CompleteAchievementEvent and CompleteNewTaskEvent
// last. "PetsUnclearEvent" follows a refusal which shows that his pets are not what they look like.
#include <QList>
#include <map>
#include <ranges>

#include "platform/core/TypedEvent.h"
#include "widgets/WebActions.h"

namespace gamepet {

struct NextGuidingFields {
  QString guiding;  // where the tutorial stands now
};
using NextGuidingEvent = TypedEvent<"CompleteNewGuideEvent", NextGuidingFields>;

struct PetAnswer {
  int userpetid = 0;  // the pet that it is about; 0 when it names none
  const XmlNode& xml;

  QString text(const char* name) const { return xml.text(name); }
  int number(const char* name) const { return xml.text(name).toInt(); }
};

// How an action ends besides.
struct PetOptions {
  std::function<void()> otherwise = {};  // it was refused, or no answer came that makes sense
  std::optional<QString> wait = {};      // for a question: the wait form covers the screen with this text
  std::function<void()> again = {};      // for a payment that may cost more after another one, see PayOptions
};

class PetRequests : public Notifier {
 public:
  using Done = std::function<void(const PetAnswer& answer)>;

  explicit PetRequests(Sprite& lobby) : web_(&lobby) {}

  void send(const QString& action, const QList<int>& values = {}, Done done = {}, PetOptions options = {});
  bool isAsking(const QString& action) const { return web_.isAsking(action); }
  bool isRunning() const {
    return web_.isRunning() ||
           std::ranges::any_of(silent_, [](const auto& web) { return web.second.isRunning(); });
  }

 private:
  struct Action;
  static const Action kActions[];
  void hear(const Action& action, const XmlNode& answer, const Done& done, const PetOptions& options);

  WebActions web_;
  std::map<int, WebActions> silent_;  // by the pet or the guide, so that none replaces another
};

}  // namespace gamepet
