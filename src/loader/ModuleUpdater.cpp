/*
 * Finds, updates and loads the game's packages at start-up, then raises kLoaded. start fetches the
 * server addresses and checkModules chooses the way: Android compares versions, downloads newer
 * packages and loads from storage, "PC" fetches each package from the server, and other systems
 * load the application's own copies. index_ walks first through updates_ and then, set back to 0,
 * through modules_. Each request leaves behind how to repeat it, so a tap after a failure resumes
 * at that step. fail offers that repeat, while stop ends with a message.
 */
#include "loader/ModuleUpdater.h"

#include <QFile>
#include <QUrl>

#include "platform/core/ClassRegistry.h"
#include "platform/core/Files.h"
#include "platform/core/Package.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"

namespace {

const QString kOwnList = "versions.tsv";
const QString kPackagePath = "/web/resources/paks/";
const QString kResourceVersion = "?1";
// This is 268,435,456 bytes, the limit handed to each package download.
constexpr qint64 kLargestPackage = 256 << 20;

const QString kNoConnection = "Please check your Internet connection.";
const QString kNoUpdate = "Fail to Update";
const QString kNoAnalysis = "Fail to Analyze";
const QString kNoLoad = "Fail to load the game, please try again.";
const QString kNoDirectLoad = "Error...";

// Versions count as decimal numbers: 1.9 is newer than 1.18. What is no number is neither older nor newer.
double number(const QString& version) {
  bool isNumber;
  const double value = version.toDouble(&isNumber);
  return isNumber ? value : std::nan("");
}

// A version that is no number becomes NaN, and a comparison with NaN is false, so it never counts
// as older.
bool isOlder(const QString& version, const QString& than) { return number(version) < number(than); }

// Names come from the web server and become file names.
bool isFileName(const QString& name) {
  // Separators, colons and ".." are refused, so a name put behind a folder path cannot lead out of
  // that folder.
  return !name.isEmpty() && !name.contains("..") && std::none_of(name.begin(), name.end(), [](QChar sign) {
    return QStringView(u"/\\:").contains(sign) || sign.category() == QChar::Other_Control;
  });
}

// The package that was asked for, and no older one in its place, although that is signed too.
bool isExpected(const std::optional<Package>& package, const QString& fileName, const QString& version) {
  // When 1.18 is asked for, a package with 1.9 passes and one with 1.17 does not.
  return package && package->name == fileName && !isOlder(package->version, version);
}

// What is known to be for another application needs no second download, until ours is a new one.
QString misfit(const QString& version) { return version + ' ' + Package::ourStamp(); }

bool isKnownMisfit(const QString& fileName, const QString& version) {
  // The record joins the package's version with our stamp, so a change in either makes it differ
  // and the download is tried again.
  return SaveData::getMisfitProgram(fileName) == misfit(version);
}

}  // namespace

ModuleUpdater::ModuleUpdater(LoaderPane& pane, Folders folders)
    : pane_(pane), folders_(std::move(folders)), next_([this] { load(); }) {
  // sendAgain_ is looked up at the tap, so the latest request is the one repeated.
  pane.listen(LoaderPane::kTryAgain, this, [this] { sendAgain_(); });
}

void ModuleUpdater::stop(const QString& message) { pane_.setLoaderMessageText(message); }

void ModuleUpdater::fail(const QString& message) {
  stop(message);
  pane_.offerToTryAgain();
}

void ModuleUpdater::request(const std::function<void()>& send) {
  // The step's message is kept from before the request, because a failure overwrites it and the
  // repeat has to show it again. send is copied, as the caller's function may be gone by then.
  sendAgain_ = [=, this, step = pane_.loaderMessageText()] {
    pane_.setLoaderMessageText(step);
    send();
  };
  send();
}

void ModuleUpdater::ask(const char* path, const QString& body, Answer answer, const QString& unreadable) {
  // The address is put together once. A repeat goes to the same server even if the answer had
  // already changed SERVER_URL before it failed.
  request([=, this, url = ApplicationConst::SERVER_URL + path] {
    request_.post(
        url, body,
        [=, this](const QByteArray& bytes) {
          const auto root = XmlNode::read(bytes);
          root ? (this->*answer)(*root) : fail(unreadable);
        },
        [this] { fail(kNoConnection); });
  });
}

void ModuleUpdater::start() {
  pane_.setLoaderMessageText("Loading...");
  const QString body = XmlWriter()
                           .open("ROOT")
                           .open("getServerInfo")
                           .plain("gameName", ApplicationConst::GAME_NAME)
                           .plain("clientType", ApplicationConst::RUN_MOBILE_OS)
                           .plain("gameVersion", ApplicationConst::GAME_VERSION)
                           .take();
  ask("/web/GetMirbKillTextMobileServerInfo.do", body, &ModuleUpdater::readServerInformation, kNoConnection);
}

void ModuleUpdater::readServerInformation(const XmlNode& root) {
  // The pairs hold references, so an assignment in the loop changes the application's settings
  // directly.
  const std::pair<const char*, QString&> settings[] = {
      {"serveUrl", ApplicationConst::SERVER_URL},
      {"xtnWebUrl", ApplicationConst::XTN_WEB_URL},
      {"requestUrl", ApplicationConst::REQUEST_URL},
      {"cdnUrl", ApplicationConst::CDN_URL},
  };
  for (const auto& [name, setting] : settings) {
    const XmlNode* node = root.child(name);
    // A missing node keeps the present setting, whereas a node that is there but empty fails the
    // step.
    if (!node) continue;
    if (node->value.value_or("").isEmpty()) return fail(kNoConnection);
    setting = *node->value;
  }
  checkModules();
}

void ModuleUpdater::checkModules() {
  // With linked packages there is nothing to fetch or read, and just the login screen has to be
  // found.
  if (Package::areLinked()) return findLogin() ? allLoaded() : stop(kNoDirectLoad);
  pane_.setLoaderMessageText("Searching for Updates...");
  // Each line holds a file name, a tab and a version. Android needs this list too, as the lowest
  // versions that storedVersion accepts.
  for (const QString& line : QString(readFile(folders_.own + '/' + kOwnList)).split('\n', Qt::SkipEmptyParts))
    own_.push_back({line.section('\t', 0, 0), line.section('\t', 1, 1)});
  if (ApplicationConst::RUN_MOBILE_OS == "Android")
    return ask("/web/GetMirbKillTextAndriodVersion.do", {}, &ModuleUpdater::readVersions, kNoUpdate);

  modules_ = own_;
  modules_.empty() ? stop(kNoDirectLoad) : load();
}

void ModuleUpdater::readVersions(const XmlNode& root) {
  updates_.clear();
  for (const XmlNode& group : root.children) {
    if (group.isEmpty) continue;
    // Each group that is not empty starts the list afresh, so the last such group is the one that
    // counts.
    modules_.clear();
    for (const XmlNode& entry : group.children) {
      if (entry.name == "gameFile" && !entry.isEmpty)
        modules_.push_back({entry.text("fileName"), entry.text("fileVersion")});
    }
  }
  if (modules_.empty()) return fail(kNoUpdate);
  for (const Module& module : modules_) {
    if (!isFileName(module.fileName)) return fail(kNoUpdate);
    // A known misfit is not downloaded again, but its name is kept so that loadStored can pass
    // over it.
    if (isKnownMisfit(module.fileName, module.version))
      misfits_ << module.fileName;
    else if (isOlder(storedVersion(module.fileName).value_or(ownVersion(module.fileName)), module.version))
      updates_.push_back(module);
  }
  if (!updates_.empty()) {
    pane_.setLoaderMessageText("Updating Game...");
    return download();
  }
  pane_.showLoadProgress(1);
  load();
}

QString ModuleUpdater::ownVersion(const QString& fileName) const {
  for (const Module& module : own_)
    if (module.fileName == fileName) return module.version;
  return "0";
}

// A package in our storage counts only when it fits this application and is no older than its own.
std::optional<QString> ModuleUpdater::storedVersion(const QString& fileName) const {
  const QString version = SaveData::getProgramVersion(fileName).value_or("");
  // Written as a negated comparison so that NaN is refused as well: without a recorded version the
  // text is empty and no number. Testing with isOlder would let it through.
  if (!(number(version) >= number(ownVersion(fileName))) ||
      Package::claimedStamp(storageFile(fileName)) != Package::ourStamp())
    return {};
  return version;
}

// What our storage holds, if it proves to be that package and runs in this application.
std::optional<Package> ModuleUpdater::storedPackage(const QString& fileName) const {
  std::optional<Package> package = Package::read(readFile(storageFile(fileName)));
  if (package && (package->name != fileName || !package->fits())) package.reset();
  return package;
}

QString ModuleUpdater::ownFile(const QString& fileName) const {
  return folders_.own + '/' + fileName + Package::kSuffix;
}

QString ModuleUpdater::storageFile(const QString& fileName) const {
  return folders_.storage + "/file_" + fileName + Package::kSuffix;
}

void ModuleUpdater::fetch(const QString& fileName, size_t count, HttpRequest::Done done,
                          const QString& failure) {
  const QString url = ApplicationConst::CDN_URL + kPackagePath + QUrl::toPercentEncoding(fileName) +
                      Package::kSuffix + kResourceVersion;
  const auto showProgress = [=, this](qint64 received, qint64 total) {
    // The total may be unknown, and the bar then stays at 0 instead of dividing by it.
    const double part = total > 0 ? double(received) / double(total) : 0;
    // The second of three files at half its size reads 50% and 2/3.
    pane_.setLoaderProgressText(QString("%1%    %2/%3").arg(qRound(100 * part)).arg(index_ + 1).arg(count));
    pane_.showLoadProgress(part);
  };
  request([=, this] {
    request_.get(
        url, done, [=, this] { fail(failure); }, showProgress, kLargestPackage);
  });
}

void ModuleUpdater::download() {
  if (index_ < updates_.size()) {
    return fetch(
        updates_[index_].fileName, updates_.size(), [this](const QByteArray& package) { store(package); },
        kNoUpdate);
  }
  // The same index now has to walk through modules_ from the start, which holds more than the
  // updates.
  index_ = 0;
  pane_.setLoaderProgressText({});
  load();
}

// Only what proves to be the expected package takes the place of another, and never that of a higher one. The
// version is recorded last: a stop in between never marks an old file as new.
void ModuleUpdater::store(const QByteArray& file) {
  const auto& [fileName, version] = updates_[index_];
  const std::optional<Package> package = Package::read(file);
  // index_ has not moved yet, so trying again fetches this same package.
  if (!isExpected(package, fileName, version)) return fail(kNoUpdate);
  if (!package->fits()) {
    misfits_ << fileName;
    SaveData::saveMisfitProgram(fileName, misfit(version));
  } else if (const auto stored = storedPackage(fileName);
             !stored || !isOlder(package->version, stored->version)) {
    if (replaceFile(storageFile(fileName), file)) SaveData::saveProgramVersion(fileName, package->version);
    // The package is also kept in memory, so this run can use it even if the file could not be
    // written.
    fetched_[fileName] = *package;
  }
  ++index_;
  download();
}

void ModuleUpdater::deleteLocationData(const QString& fileName) {
  // The version goes first, so a stop in between leaves a file without a record, which
  // unrecordedPackage then judges by its contents.
  SaveData::saveProgramVersion(fileName, {});
  QFile::remove(storageFile(fileName));
}

void ModuleUpdater::load() {
  const Module& module = modules_[index_];
  if (ApplicationConst::RUN_MOBILE_OS == "Android") return loadStored(module);
  pane_.setLoaderMessageText("Loading Game...");
  ApplicationConst::RUN_MOBILE_OS == "PC" ? loadFromServer(module) : loadOwn(module);
}

void ModuleUpdater::loadStored(const Module& module) {
  const QString& fileName = module.fileName;
  pane_.setLoaderMessageText("Analyzing Local Data...");
  std::optional<Package> package;
  // A package downloaded in this run is taken out of the map and used directly, without reading
  // the file back.
  if (const auto fetched = fetched_.extract(fileName)) {
    package = fetched.mapped();
  } else if (const auto version = storedVersion(fileName)) {
    package = storedPackage(fileName);
    // Record and file disagree, so both are deleted and the next start does not meet them again.
    if (!isExpected(package, fileName, *version)) {
      deleteLocationData(fileName);
      return stop(kNoLoad);
    }
  } else {
    package = unrecordedPackage(fileName);
    // A feature that only newer applications have; the login screen must be there.
    if (!package && index_ > 0 && misfits_.contains(fileName)) return loaded();
    if (!package) return stop(kNoAnalysis);
  }
  // The package is held against its own version here, so the one listed by the server does not bar
  // an older copy from running.
  run(package, {fileName, package->version}) ? loaded() : stop(kNoLoad);
}

// Without a recorded version: the higher one of our own copy and the stored one.
std::optional<Package> ModuleUpdater::unrecordedPackage(const QString& fileName) {
  const QByteArray file = readFile(ownFile(fileName));
  const std::optional<Package> own = Package::read(file), stored = storedPackage(fileName);
  // With 1.4 of our own and 1.5 stored the stored one is taken; at equal versions our own is.
  const bool isStoredBest = stored && (!own || isOlder(own->version, stored->version));
  const std::optional<Package>& best = isStoredBest ? stored : own;
  // Our own copy is first written to storage and its version recorded only if that worked. A
  // stored package is already in place and needs just the record.
  if (best && (isStoredBest || replaceFile(storageFile(fileName), file)))
    SaveData::saveProgramVersion(fileName, best->version);
  return best;
}

void ModuleUpdater::loadFromServer(const Module& module) {
  fetch(
      module.fileName, modules_.size(),
      [=, this](const QByteArray& file) {
        const std::optional<Package> package = Package::read(file);
        // The right package built for another application leads back to our own copy. Other
        // unexpected answers stop the start-up in the line below.
        if (isExpected(package, module.fileName, module.version) && !package->fits()) return loadOwn(module);
        run(package, module) ? loaded() : stop(kNoDirectLoad);
      },
      kNoDirectLoad);
}

void ModuleUpdater::loadOwn(const Module& module) {
  run(Package::read(readFile(ownFile(module.fileName))), module) ? loaded() : stop(kNoDirectLoad);
}

// The first package brings the login screen.
bool ModuleUpdater::run(const std::optional<Package>& package, const Module& expected) {
  // Name and version are checked before load brings in any of the package's code.
  if (!isExpected(package, expected.fileName, expected.version) || !package->load()) return false;
  return index_ > 0 || findLogin();
}

bool ModuleUpdater::findLogin() {
  login_ = ClassRegistry::create<LoginScreen>(LoginScreen::kClass);
  return login_ != nullptr;
}

// The index rises before the comparison: of three packages, the first two calls go on with index 1
// and 2, and the third ends the loading.
void ModuleUpdater::loaded() { ++index_ < modules_.size() ? next_.once(0) : allLoaded(); }

void ModuleUpdater::allLoaded() {
  // Clearing outdated resources is a matter for Android; the other systems are done here.
  if (ApplicationConst::RUN_MOBILE_OS != "Android") return finish();
  pane_.setLoaderMessageText("Local Data Analyze Completed.");
  resetResources();
}

void ModuleUpdater::resetResources() {
  pane_.setLoaderMessageText("Updating...");
  const QString version = SaveData::getUpdateKillGameResourceVersion().value_or("");
  // Without a recorded version the server is asked from "0".
  const QString body =
      XmlWriter().open("ROOT").open("login").plain("checkVersion", version.isEmpty() ? "0" : version).take();
  ask("/web/GetMirbKillTextAndriodUpdateResourceInfo.do", body, &ModuleUpdater::readResets, kNoUpdate);
}

void ModuleUpdater::readResets(const XmlNode& root) {
  for (const XmlNode& node : root.children) {
    if (node.name == "info") {
      for (const XmlNode& record : node.children) {
        // Each filled "c" record names a resource to clear. The highest version checked is saved
        // beside it, for resetResources to send at a later start.
        if (record.name == "c" && !record.value.value_or("").isEmpty())
          SaveData::clearKillGameResource(*record.value);
      }
    } else if (node.name == "maxCheckVersion" && !node.value.value_or("").isEmpty()) {
      SaveData::saveUpdateKillGameResourceVersion(*node.value);
    }
  }
  finish();
}

void ModuleUpdater::finish() {
  pane_.setLoaderProgressText({});
  pane_.setLoaderMessageText("Update Completed");
  // Raised last, because the loader answers by taking the login screen and removing the pane that
  // the lines above still write to.
  raise(kLoaded);
}
