/*
 * Turns a request event into a module: the table gives the package, moduleOf() finds or makes the
 * module, and open() puts it on the layer above the shade. Each new module is also listened to for
 * requests, so one module can open another. Closing only takes a module off the layer. After
 * closeAll() a timer lets endIdle() destroy those that are hidden and willing, and then empties
 * the caches.
 */
#include "text/ui/popup/ModuleHost.h"

#include "art/clips/ShapeTable.h"
#include "platform/core/ClassRegistry.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

// What asks for a module, and its package.
const QHash<QString, QString> kModules{
    // The discover panel
    {"ClickOnlineAwardBtnEvent", "gameonlineaward"},
    {"ClickCheckInBtnEvent", "gamecheckin"},
    {"ClickTaskBtnEvent", "task"},
    {"ClickMailBtnEvent", "gamemail"},
    {"ClickAchievementEvent", "gameachievement"},
    {"ClickAhBtnEvent", "gameah"},
    {"ClickFamilyBtnEvent", "family"},
    {"ClickPetBtnEvent", "gamepet"},
    {"ClickCoupleBtnEvent", "couple"},
    {"ClickLuckyboxBtnEvent", "gameluckybox"},
    {"ClickBiaoShengBtnEvent", "soaringlist"},
    // Profiles, the table and other modules
    {"ShowChengJiuEvent", "gameachievement"},
    {"ClickMarriageEvent", "couple"},
    {"ShowPetInfoEvent", "gamepetinfo"},
    {"ClickBuyVipBtnEvent", "gamebuyvip"},
    {"ShowVipChargeEvent", "gamebuyvip"},
    {"ClickWheelBtnEvent", "gamewheel"},
    {"ClickHappyeggBtnEvent", "gamehappyegg"},
    {"ShowManualEvent", "gamemanual"},
    {"ClickHelpBtnEvent", "gamemanual"},
    {"ShowActivitiesEvent", "activities"},
    // The competition hall
    {"ClickPKJiFenBtnEvent", "matchscore"},
    {"ClickPKRongYuBtnEvent", "halloffame"},
    {"ClickPKShuoMingBtnEvent", "matchinstructions"},
    {"PKBuyTicket", "gamematchticket"},
    {"ClickPKMianChengJiuPic", "gamematchticket"},
    {"PKBuyProps", "gamematchprops"},
};
const QString kOpensByItself = "activities";  // nobody asked for it, so nobody misses it

}  // namespace

QStringList ModuleHost::requests() { return kModules.keys(); }

void ModuleHost::openFor(Notifier& source) {
  for (const QString& request : requests()) source.listen(request, this, &ModuleHost::open);
}

void ModuleHost::open(const Event& request) {
  const QString package = kModules[request.type];
  FeatureModule* module = moduleOf(package);
  if (!module) {
    if (package != kOpensByItself) PublicCommonUICollection::showMessage("Coming soon.");
    return;
  }
  // Asked before add(), which would make it true in any case. A module that is open already only
  // comes to the top and does not get open() again.
  const bool isOpen = layer_.has(*module);
  layer_.add(*module);
  shadeTopmost();
  if (!isOpen) module->open(request);
}

FeatureModule* ModuleHost::moduleOf(const QString& package) {
  // This makes an empty entry even when the package is not there, so loops over modules_ must
  // expect null. The next request tries to make it again.
  std::unique_ptr<FeatureModule>& module = modules_[package];
  if (module) return module.get();
  module = ClassRegistry::create<FeatureModule>("com.vzk.application.mirbkill" + package + ".main.MainCDC");
  if (!module) return nullptr;
  // The listener takes the plain pointer, since the name outside is a reference to the map's own
  // entry, which keeps the ownership.
  module->listen(FeatureModule::kClose, this, [this, module = module.get()] { close(*module); });
  openFor(*module);
  // Comes before open() is called on the module, so that listeners miss nothing it raises there.
  raise(ModuleMadeEvent({.module = module.get()}));
  return module.get();
}

void ModuleHost::closeAll() {
  for (const auto& [package, module] : modules_)
    if (module) layer_.remove(*module);
  shadeTopmost();
  ending_.once(0);
}

void ModuleHost::endIdle() {
  // A module ends only if it was made, is off the layer and agrees. Erasing the entry destroys it,
  // so pointers from find() or make() must not outlive this.
  const bool haveEnded = std::erase_if(modules_, [this](const auto& entry) {
    return entry.second && !layer_.has(*entry.second) && entry.second->mayEnd();
  });
  if (!haveEnded) return;  // most of what nobody sees any more was theirs
  // The caches come after the modules, whose clips would still be in use before.
  Clip::forgetUnused();
  ShapeTable::forgetAll();
  if (layer_.stage()) Picture::forgetUnseen(*layer_.stage());
}

void ModuleHost::close(FeatureModule& module) {
  layer_.remove(module);
  shadeTopmost();
}

void ModuleHost::shadeTopmost() {
  // The shade goes first, so that the places are counted without it. With a dialog, module A and
  // module B on the layer, B is found at place 2 and the shade goes in there, below B and above A.
  // Without a module it stays off.
  layer_.remove(shade_);
  const std::vector<Sprite*>& children = layer_.children();
  for (int place = int(children.size()) - 1; place >= 0; --place)
    if (dynamic_cast<FeatureModule*>(children[place])) return layer_.addAt(shade_, place);
}
