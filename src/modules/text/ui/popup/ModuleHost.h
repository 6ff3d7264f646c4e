#pragma once
// Opens the feature modules. A screen or a module that wants one raises an event of the table in the source
// file and need not know what opens. The host makes each module when it is opened, shows it on top of the
// pop-up layer over one shade, and keeps it when it is closed: the next opening is quick. Once all must
// close, for a game, those end that have nothing left to do. The client controller owns it.
#include "platform/core/Clock.h"
#include "platform/core/TypedEvent.h"
#include "widgets/FeatureModule.h"
#include "widgets/TransparentShelterUI.h"

// A module has been made; whoever wants to hear it listens now.
struct ModuleMadeFields {
  FeatureModule* module = nullptr;
};
using ModuleMadeEvent = TypedEvent<"ModuleMadeEvent", ModuleMadeFields>;

class ModuleHost : public Notifier {
 public:
  explicit ModuleHost(Sprite& popUpLayer) : layer_(popUpLayer) { shade_.setAlpha(0.5); }

  static QStringList requests();   // all events that ask for a module
  void openFor(Notifier& source);  // answers them when this source raises one
  void open(const Event& request);
  void closeAll();

  // The module as others call it from outside, by an interface derived from FeatureModule; none while it is
  // not there. Ask anew each time: it may end.
  template <class Module>
  Module* find() const {
    for (const auto& [package, module] : modules_)
      if (auto wanted = dynamic_cast<Module*>(module.get())) return wanted;
    return nullptr;
  }
  // The same, made now if need be but not shown; none when its package is not there.
  template <class Module>
  Module* make() {
    return dynamic_cast<Module*>(moduleOf(Module::kPackage));
  }

 private:
  FeatureModule* moduleOf(const QString& package);
  void close(FeatureModule& module);
  void shadeTopmost();
  void endIdle();

  Sprite& layer_;
  TransparentShelterUI shade_;
  std::map<QString, std::unique_ptr<FeatureModule>> modules_;  // by their packages
  Timer ending_{[this] { endIdle(); }};                        // one of them may have asked for the closing
};
