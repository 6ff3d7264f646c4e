#pragma once
// The way from the first moment to the login screen: asks for the servers' addresses, brings the module
// packages up to date and loads them. On "Android" they live in the application's storage and come anew from
// the content server when the web server lists a newer version; "PC" loads them from the content server,
// "IOS" from the application's own files. A package made for another application than this one leaves the
// player with the copy that he has, and a failed update never costs him that. A failure stays on the screen
// as a message; where a server has failed, a tap asks it again.
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "loader/LoaderPane.h"
#include "platform/core/Clock.h"
#include "platform/core/Http.h"
#include "platform/core/Package.h"
#include "widgets/LoginScreen.h"

struct XmlNode;

class ModuleUpdater : public Notifier {
 public:
  static inline const QString kLoaded = QStringLiteral("ModulesLoaded");  // the login screen can be shown

  // Where the copies lie that the application came with, and where it may store newer ones.
  struct Folders {
    QString own, storage;
  };

  ModuleUpdater(LoaderPane& pane, Folders folders);

  void start();
  void deleteLocationData(const QString& fileName);  // forgets a stored package and its version
  std::unique_ptr<LoginScreen> takeLogin() { return std::move(login_); }

 private:
  struct Module {
    QString fileName, version;
  };
  using Modules = std::vector<Module>;

  using Answer = void (ModuleUpdater::*)(const XmlNode&);
  void ask(const char* path, const QString& body, Answer answer, const QString& unreadable);
  void request(const std::function<void()>& send);
  void readServerInformation(const XmlNode& root);
  void checkModules();
  void readVersions(const XmlNode& root);
  void download();
  void store(const QByteArray& file);
  void load();
  void loadStored(const Module& module);
  void loadFromServer(const Module& module);
  void loadOwn(const Module& module);
  void loaded();
  void allLoaded();
  void resetResources();
  void readResets(const XmlNode& root);
  void finish();

  QString ownFile(const QString& fileName) const;
  QString storageFile(const QString& fileName) const;
  QString ownVersion(const QString& fileName) const;
  std::optional<QString> storedVersion(const QString& fileName) const;
  std::optional<Package> storedPackage(const QString& fileName) const;
  std::optional<Package> unrecordedPackage(const QString& fileName);
  bool findLogin();
  bool run(const std::optional<Package>& package, const Module& expected);
  void fetch(const QString& fileName, size_t count, HttpRequest::Done done, const QString& failure);
  void fail(const QString& message);  // of a server, which may do better later
  void stop(const QString& message);

  LoaderPane& pane_;
  Folders folders_;
  HttpRequest request_;
  std::function<void()> sendAgain_;
  Modules own_;  // what the application came with
  Modules modules_, updates_;
  std::map<QString, Package> fetched_;  // they run although the storage may be full
  QStringList misfits_;                 // newer ones are for another application
  size_t index_ = 0;                    // in the list at work
  Timer next_;                          // lets the screen show each step
  std::unique_ptr<LoginScreen> login_;
};
