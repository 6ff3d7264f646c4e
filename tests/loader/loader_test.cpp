/*
 * Runs the loader from its launch to the login screen, against local servers and with packages in
 * a temporary folder. Three places hold packages: own/ is what the application brings, server/ is
 * what is on offer, and storage/ is what the loader keeps. A test changes one of them or adds a
 * fault, calls start() and then compares the recorded versions and the stored files. Records and
 * storage outlast each start() within a test, so a later start meets what an earlier one left. A
 * fault without a count stays in force until it is cleared.
 */
#include <sys/fsuid.h>

#include <QDir>
#include <QDirIterator>
#include <QTemporaryDir>

#include "Screenshot.h"
#include "SigningKey.h"
#include "loader/MainCDC.h"
#include "loopback.h"
#include "platform/core/Files.h"
#include "platform/core/Package.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "sample/SampleLogin.h"
#include "server/Servers.h"
#include "testing.h"

namespace {

using Versions = std::vector<std::pair<QString, QString>>;

// Creates the missing folders and replaces what the file held; a short write counts as a failure.
// ASSERT leaves just this function, so the calling test is marked as failed but goes on.
void write(const QString& path, const QByteArray& bytes) {
  QDir().mkpath(QFileInfo(path).path());
  QFile file(path);
  ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(bytes) == bytes.size());
}

// Marks packages that are made for another application and must not run in this one.
const QString kOtherStamp = QString(64, '0');

// Whatever the name, the library inside is the sample login, so a loaded package shows a
// SampleLogin. The version is part of the signed file and may therefore differ from the one in the
// server's list.
QByteArray package(const QString& name, const QString& version = "1.18",
                   const QString& stamp = Package::ourStamp()) {
  QFile library(SAMPLE_LOGIN);
  EXPECT_TRUE(library.open(QIODevice::ReadOnly));
  return Package{name, version, stamp, library.readAll()}.signedFile(SIGNING_KEY);
}

// Searches depth first, each parent before its children. The sprite it starts from is not tested
// itself, and what was found before stays in the list.
template <class Kind>
void collect(const Sprite& sprite, std::vector<Kind*>& found) {
  for (Sprite* child : sprite.children()) {
    if (auto wanted = dynamic_cast<Kind*>(child)) found.push_back(wanted);
    collect(*child, found);
  }
}

// The device refuses every write, even to the mighty user of the tests.
class ReadOnlyDisk {
 public:
  explicit ReadOnlyDisk(const QString& folder) : folder_(folder) {
    // The permissions change while the process may still change them; the other way round, the new
    // file identity could be refused. Taking the write permission alone would not stop a
    // privileged user.
    allow(kRead);
    setfsuid(65534);
  }
  ~ReadOnlyDisk() {
    // The reverse of the constructor: the identity comes back first, as it is needed to give the
    // write permission back. Without that the temporary folder could not be removed.
    setfsuid(geteuid());
    allow(kRead | QFile::WriteOwner);
  }

 private:
  // Folders need the execute permission to be entered, so reading goes on while writing fails.
  static constexpr QFile::Permissions kRead =
      QFile::ReadOwner | QFile::ExeOwner | QFile::ReadGroup | QFile::ExeGroup;

  void allow(QFile::Permissions permissions) {
    // The iterator does not return the folder it starts in, so that one is set by itself. Leaving
    // out the dot entries keeps the parent folder untouched.
    QFile::setPermissions(folder_, permissions);
    QDirIterator all(folder_, QDir::AllEntries | QDir::NoDotAndDotDot, QDirIterator::Subdirectories);
    while (all.hasNext()) QFile::setPermissions(all.next(), permissions);
  }

  const QString folder_;
};

class Loader : public testing::Test {
 protected:
  // The application and the server begin with the same 1.18 of both packages, so a test that wants
  // an update has to publish something higher.
  Loader() {
    RecordStore::setFolder(path("records"));
    for (const char* name : {"login", "game"}) write(path("own/") + name + ".pak", package(name));
    write(path("own/versions.tsv"), "login\t1.18\ngame\t1.18\n");
    publish({{"login", "1.18"}, {"game", "1.18"}});
    EXPECT_EQ(servers_.start({}, 0), "");
  }
  ~Loader() override {
    // The loader goes first, while the stage and the servers are still there. The values after it
    // are static and would otherwise leak into the next test.
    loader_.reset();
    Device::launchParameters.clear();
    ApplicationConst::RUN_MOBILE_OS = "Android";
    ApplicationConst::SCALE_X = ApplicationConst::SCALE_Y = 1;
  }

  QString path(const QString& name) const { return folder_.filePath(name); }

  // Puts packages on the content server and lists them.
  void publish(const Versions& versions) {
    QByteArray list;
    for (const auto& [name, version] : versions) {
      list += (name + '\t' + version + '\n').toUtf8();
      // A name with a slash is listed without a file, since writing it could leave the server's
      // folder.
      if (!name.contains('/')) write(path("server/") + name + ".pak", package(name, version));
    }
    write(path("server/versions.tsv"), list);
  }

  // Until the login screen is there, or `message` is.
  void start(const QString& system = "Android", const QString& message = {}) {
    loader_.reset();
    ApplicationConst::RUN_MOBILE_OS = system;
    ApplicationConst::SERVER_URL = servers_.world.webUrl;
    loader_ = std::make_unique<loader::MainCDC>(stage_, window_,
                                                ModuleUpdater::Folders{path("own"), path("storage")});
    EXPECT_TRUE(waitFor([&] { return message.isEmpty() ? login() != nullptr : texts().contains(message); }))
        << message.toStdString() << " instead of " << texts().join(" | ").toStdString();
    // Also checks that a start which ends in a message has not opened the login screen besides.
    EXPECT_EQ(login() != nullptr, message.isEmpty());
  }

  SampleLogin* login() const {
    std::vector<SampleLogin*> found;
    collect(stage_.root, found);
    return found.empty() ? nullptr : found[0];
  }
  QStringList texts() const {
    std::vector<TextField*> found;
    collect(stage_.root, found);
    QStringList texts;
    for (TextField* field : found) texts << field->text();
    return texts;
  }
  // QDir sorts by name, so the result can be compared with a fixed list. A folder that does not
  // exist gives an empty one.
  QStringList stored() const { return QDir(path("storage")).entryList(QDir::Files); }
  // Login first, then game; "none" takes the place of a version that is not recorded.
  static QStringList versions() {
    return {SaveData::getProgramVersion("login").value_or("none"),
            SaveData::getProgramVersion("game").value_or("none")};
  }

  // The order of the fields counts: servers_ is built from folder_, and loader_ comes last so that
  // it is destroyed before the stage and the window it was given.
  QTemporaryDir folder_;
  Servers servers_{folder_.filePath("server")};
  Stage stage_{{720, 1280}};
  Notifier window_;
  std::unique_ptr<loader::MainCDC> loader_;
};

}  // namespace

TEST_F(Loader, FetchesOnlyNewerPackages) {
  servers_.world.set("resetVersion", "3");
  servers_.world.set("resetRecords", "old picture");
  SaveData::saveKillGameResource("old picture", "bytes");
  SaveData::saveKillGameResource("good picture", "bytes");

  publish({{"login", "1.18"}, {"game", "1.2"}});  // decimal numbers: newer than 1.18
  // Login is at 1.18 on both sides, so a request for it would be needless and would now fail. Its
  // stored file must come from the application's own copy.
  servers_.faults.add("/web/resources/paks/login.pak=status:404");
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.2"}));
  EXPECT_EQ(stored(), QStringList({"file_game.pak", "file_login.pak"}));
  EXPECT_FALSE(SaveData::getKillGameResource("old picture"));
  EXPECT_TRUE(SaveData::getKillGameResource("good picture"));
  EXPECT_EQ(SaveData::getUpdateKillGameResourceVersion(), "3");

  servers_.faults.add("/web/resources/paks/*=status:404");  // nothing is newer now
  start();
  // A recorded version without its file, or with a misfit, counts as the copy that we came with.
  QFile::remove(path("storage/file_game.pak"));
  // The record agrees with this file, but its stamp does not. With the game's file gone too, the
  // listed 1.2 is above the own 1.18 and would have to be downloaded, which the fault prevents.
  write(path("storage/file_login.pak"), package("login", "1.9", kOtherStamp));
  SaveData::saveProgramVersion("login", "1.9");
  start("Android", "Fail to Update");
  // The fault is still there, yet the start succeeds: the own copies at 1.18 are as new as the
  // list asks.
  publish({{"login", "1.18"}, {"game", "1.18"}});
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.18"}));
}

TEST_F(Loader, RefusesAnOlderPackageInPlaceOfTheNewest) {
  publish({{"login", "1.18"}, {"game", "1.20"}});
  // The list promises 1.20 but the file inside says 1.19. The version in the package has to match
  // the promise, not just be newer than the present 1.18.
  write(path("server/game.pak"), package("game", "1.19"));
  start("Android", "Fail to Update");
  EXPECT_TRUE(stored().isEmpty());
  write(path("server/game.pak"), package("game", "1.17"));  // older than what the application brought
  start("PC", "Error...");
  publish({{"login", "1.18"}, {"game", "1.20"}});
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
}

TEST_F(Loader, AFailedUpdateLeavesTheGoodPackage) {
  publish({{"login", "1.18"}, {"game", "1.20"}});
  start();
  const QByteArray good = readFile(path("storage/file_game.pak"));
  publish({{"login", "1.18"}, {"game", "1.21"}});
  // Each fault spoils the download in its own way, and after each the stored bytes and the record
  // must both still be those of 1.20.
  for (const char* fault : {"damaged", "truncated", "status:404", "empty"}) {
    SCOPED_TRACE(fault);
    ASSERT_TRUE(servers_.faults.add(QString("/web/resources/paks/game.pak=") + fault));
    start("Android", "Fail to Update");
    servers_.faults.clear();
    EXPECT_EQ(readFile(path("storage/file_game.pak")), good);
    EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
  }
  {
    // Holds for this block alone. The login screen must appear although 1.21 cannot be stored, and
    // the record stays at 1.20, in step with the file.
    const ReadOnlyDisk disk(folder_.path());
    start();
    EXPECT_EQ(readFile(path("storage/file_game.pak")), good);
    EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
  }
  // With the disk writable again, the same update goes through.
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.21"}));
}

TEST_F(Loader, NoDownloadReplacesAHigherPackage) {
  publish({{"login", "1.18"}, {"game", "1.20"}, {"pets", "1.20"}});
  start();
  const QByteArray good = readFile(path("storage/file_game.pak"));
  // The list of resources to reset names packages, and an older one is on offer; or only our own copy.
  for (const char* listed : {"1.19", "1.18"}) {
    SCOPED_TRACE(listed);
    // Clears the records while the files stay, so the loader has to learn from the stored package
    // that it holds 1.20, above the 1.19 or 1.18 on offer.
    for (const char* name : {"game", "pets"}) SaveData::clearKillGameResource(name);
    publish({{"login", "1.18"}, {"game", listed}, {"pets", listed}});
    start();
    EXPECT_EQ(readFile(path("storage/file_game.pak")), good);
    EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
  }

  SaveData::clearKillGameResource("game");  // the same one comes anew
  publish({{"login", "1.18"}, {"game", "1.20"}});
  // The failure proves that the download is tried, although the stored file already has the listed
  // version.
  servers_.faults.add("/web/resources/paks/game.pak=status:404");
  start("Android", "Fail to Update");
  servers_.faults.clear();
  // A higher version protects a stored package only if this application can run it. This 1.21
  // carries another stamp, so the 1.20 on offer replaces it.
  write(path("storage/file_game.pak"), package("game", "1.21", kOtherStamp));  // runs nowhere here
  start();
  EXPECT_EQ(readFile(path("storage/file_game.pak")), good);
}

TEST_F(Loader, KeepsWhatItHasWhenNewerPackagesAreForAnotherApplication) {
  publish({{"login", "1.18"}, {"game", "1.20"}});
  start();
  publish({{"login", "1.18"}, {"game", "1.21"}, {"pets", "1.21"}});  // no copy of the last one here
  for (const char* name : {"game", "pets"})
    write(path("server/") + name + ".pak", package(name, "1.21", kOtherStamp));
  // The foreign 1.21 is turned down without stopping the launch: game stays at 1.20, and pets,
  // which has no older copy, is simply absent.
  start();
  start("PC");
  servers_.faults.add("/web/resources/paks/*=status:404");  // they are not fetched again
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
  EXPECT_EQ(stored(), QStringList({"file_game.pak", "file_login.pak"}));

  servers_.faults.clear();
  // A higher version for this application ends the standstill, and pets is stored for the first
  // time.
  publish({{"login", "1.18"}, {"game", "1.22"}, {"pets", "1.22"}});
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.22"}));
  EXPECT_EQ(stored(), QStringList({"file_game.pak", "file_login.pak", "file_pets.pak"}));
}

TEST_F(Loader, ANewApplicationPrefersItsOwnNewerPackages) {
  start();
  write(path("own/versions.tsv"), "login\t1.18\ngame\t1.3\n");
  write(path("own/game.pak"), package("game", "1.3"));
  publish({{"login", "1.18"}, {"game", "1.3"}});
  // With downloads blocked, 1.3 can come from the application's folder alone. As decimal numbers
  // 1.3 is above 1.18, so it replaces the stored package.
  servers_.faults.add("/web/resources/paks/*=status:404");
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.3"}));
}

// The same damaged download reads "Fail to Update" on Android and "Error..." on the PC. The last
// case shows that the PC needs login.pak from the server even though the own copy is at the listed
// 1.18.
TEST_F(Loader, ShowsEachFailureOfTheServers) {
  publish({{"login", "1.18"}, {"game", "1.20"}});
  const struct {
    QString system, fault, message;
  } cases[] = {
      {"Android", "/web/GetMirbKillTextMobileServerInfo.do=closed", "Please check your Internet connection."},
      {"Android", "/web/GetMirbKillTextMobileServerInfo.do=garbage",
       "Please check your Internet connection."},
      {"Android", "/web/GetMirbKillTextAndriodVersion.do=status:500",
       "Please check your Internet connection."},
      {"Android", "/web/GetMirbKillTextAndriodVersion.do=empty", "Fail to Update"},
      {"Android", "/web/GetMirbKillTextAndriodVersion.do=garbage", "Fail to Update"},
      {"Android", "/web/resources/paks/game.pak=truncated", "Fail to Update"},
      {"Android", "/web/resources/paks/game.pak=damaged", "Fail to Update"},
      {"Android", "/web/GetMirbKillTextAndriodUpdateResourceInfo.do=closed",
       "Please check your Internet connection."},
      {"Android", "/web/GetMirbKillTextAndriodUpdateResourceInfo.do=garbage", "Fail to Update"},
      {"PC", "/web/resources/paks/game.pak=damaged", "Error..."},
      {"PC", "/web/resources/paks/login.pak=status:404", "Error..."},
  };
  for (const auto& [system, fault, message] : cases) {
    SCOPED_TRACE(fault.toStdString());
    ASSERT_TRUE(servers_.faults.add(fault));
    start(system, message);
    servers_.faults.clear();
  }
  start();
  EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
}

TEST_F(Loader, ATapAsksAServerAgainThatHasFailed) {
  publish({{"login", "1.18"}, {"game", "1.20"}});
  const QString noConnection = "Please check your Internet connection.", noUpdate = "Fail to Update";
  const std::pair<QString, QString> cases[] = {
      {"/web/GetMirbKillTextMobileServerInfo.do=closed", noConnection},
      {"/web/GetMirbKillTextAndriodVersion.do=status:500", noConnection},
      {"/web/GetMirbKillTextAndriodVersion.do=empty", noUpdate},
      {"/web/resources/paks/game.pak=damaged", noUpdate},
      {"/web/GetMirbKillTextAndriodUpdateResourceInfo.do=closed", noConnection},
  };
  for (const auto& [fault, message] : cases) {
    SCOPED_TRACE(fault.toStdString());
    // Forgets the version, so that each case has an update to do; otherwise the 1.20 stored by the
    // case before would leave the package fault without effect.
    SaveData::saveProgramVersion("game", {});
    ASSERT_TRUE(servers_.faults.add(fault));
    start("Android", message);
    // The first tap meets the fault again and must bring the message back; the second finds
    // healthy servers and must lead to the login screen.
    for (const bool isHealed : {false, true}) {
      if (isHealed) servers_.faults.clear();
      screenshot(stage_, "failure");
      stage_.fingerDown(0, {360, 500});
      stage_.fingerUp(0, {360, 500}, false);
      // The message has to go at once. If it stayed, the wait below would take the old one for the
      // new failure.
      EXPECT_FALSE(texts().contains(message)) << "it is on the way again";
      EXPECT_TRUE(waitFor([&] { return isHealed ? login() != nullptr : texts().contains(message); }));
    }
    EXPECT_EQ(versions(), QStringList({"1.18", "1.20"}));
  }
}

TEST_F(Loader, RefusesNamesThatCouldLeaveTheStorage) {
  // Separators of both kinds, a drive letter, the parent folder and a control character. The names
  // without a slash do have a package on the server, so it is not a missing file that stops them.
  for (const char* name : {"../game", "a/b", "a\\b", "c:game", "..", "a\x01"}) {
    SCOPED_TRACE(name);
    publish({{"login", "1.18"}, {name, "1.20"}});
    start("Android", "Fail to Update");
  }
  EXPECT_TRUE(stored().isEmpty());
}

TEST_F(Loader, ShowsFailuresOfTheDevice) {
  // A plain file stands where the folder should be, so no package can be created below it.
  write(path("storage"), "no folder");  // nothing can be written there, so all runs from memory
  start();
  publish({{"login", "1.18"}, {"game", "1.20"}});
  start();
  EXPECT_EQ(versions(), QStringList({"none", "none"}));
  QFile::remove(path("storage"));

  publish({{"login", "1.18"}, {"game", "1.18"}});
  start();
  // Bytes added behind the signed content make the package fail when it is loaded. The next start
  // must recover by itself.
  write(path("storage/file_game.pak"), readFile(path("storage/file_game.pak")) + "damage");
  start("Android", "Fail to load the game, please try again.");
  start();
  // Without the stored and the own copy of login there is nothing left to load, although the list
  // shows no newer version.
  QFile::remove(path("storage/file_login.pak"));
  QFile::remove(path("own/login.pak"));
  start("Android", "Fail to Analyze");
  start("IOS", "Error...");
}

TEST_F(Loader, SignsInWhoIsNamedAtTheLaunch) {
  start("PC");
  EXPECT_TRUE(login()->fields.isEmpty()) << "the remembered login stays";
  Device::launchParameters = {{"userName", "anna"}, {"password", "secret"}};
  start("IOS");
  EXPECT_EQ(login()->signedIn, QStringList({"anna", "secret"}));
  Device::launchParameters = {{"userName", "anna"}};
  start("PC");
  // A name without a password is still passed on and the button still pressed, with an empty
  // password.
  EXPECT_EQ(login()->signedIn, QStringList({"anna", ""})) << "the login screen asks for the password";
}

TEST_F(Loader, FitsTheStageToTheScreen) {
  const struct {
    QSize screen;
    double vertical, horizontal, offset;
  } cases[] = {
      {{720, 1280}, 1, 1, 0},        {{1080, 1920}, 1.5, 1.5, 0},  {{1080, 2160}, 1.6875, 1.5, 0},
      {{1536, 2048}, 1.6, 1.6, 192}, {{1080, 1728}, 1.35, 1.5, 0},
  };
  for (const auto& [screen, vertical, horizontal, offset] : cases) {
    SCOPED_TRACE(screen.width());
    stage_.resize(screen);
    start();
    // SCALE_X holds the vertical scale and SCALE_Y the horizontal one.
    EXPECT_DOUBLE_EQ(ApplicationConst::SCALE_X, vertical);
    EXPECT_DOUBLE_EQ(ApplicationConst::SCALE_Y, horizontal);
    EXPECT_EQ(login()->toStage({0, 0}), QPointF(offset, 0));
    EXPECT_EQ(login()->toStage({720, 1280}), QPointF(screen.width() - offset, screen.height()));
  }
}

TEST_F(Loader, AWiderWindowShowsTheVillageBesideTheGame) {
  start("PC");
  stage_.resize({2276, 1280});
  // Resizing the stage does not tell the loader; it lays itself out anew on this event of the
  // window.
  window_.raise(StageWindow::kStageResized);
  // The game keeps its 720 and stands in the middle: (2276 - 720) / 2 = 778 on the left, and 778 +
  // 720 = 1498 on the right.
  EXPECT_EQ(login()->toStage({0, 0}), QPointF(778, 0));
  EXPECT_EQ(login()->toStage({720, 1280}), QPointF(1498, 1280));
  const QImage picture = stage_.picture(0.5);
  // The picture has half the size, so the game covers 389 to 748. The four columns are the outer
  // edges and the nearest ones beside the game, where the background must reach.
  for (const int x : {0, 388, 749, 1137}) EXPECT_GT(picture.pixelColor(x, 320).blue(), 40) << x;
  stage_.resize({720, 1280});
  window_.raise(StageWindow::kStageResized);
  EXPECT_EQ(login()->toStage({0, 0}), QPointF(0, 0));
}

TEST_F(Loader, AsksBeforeTheBackKeyEndsTheGame) {
  start();
  for (int i = 0; i < 3; ++i) window_.raise(StageWindow::kBackKey);
  std::vector<ExitAskForm*> forms;
  collect(stage_.root, forms);
  // Three presses may open one question only; the list must not be empty either, as its first
  // entry is used below.
  ASSERT_EQ(forms.size(), 1u);
  screenshot(stage_, "exit");
  forms[0]->raise("CloseExitAskFormEvent");
  EXPECT_FALSE(forms[0]->isOnScreen());
  EXPECT_TRUE(login()->isOnScreen());
}

TEST_F(Loader, LightsTheBarFromTheLeft) {
  LoaderPane pane;
  stage_.root.add(pane);
  pane.setLoaderProgressText("25%    1/2");
  pane.setLoaderMessageText("Updating Game...");
  // The texts are set before this picture is taken, so that the bar is the one thing to differ
  // later.
  const QImage dark = stage_.picture();
  // Compares column by column from the right and returns the last one that differs from the dark
  // picture, or -1 if none does. A quarter should end near 120 + 480 / 4 = 240. Parts below 0
  // light nothing, and parts above 1 count as 1.
  const auto lastLit = [&](double part) {
    pane.showLoadProgress(part);
    const QImage lit = stage_.picture();
    int x = 719;
    while (x >= 0 && dark.copy(x, 0, 1, 1280) == lit.copy(x, 0, 1, 1280)) --x;
    return x;
  };
  const int left = 120, width = 480;  // of the picture
  EXPECT_EQ(lastLit(-0.5), -1);
  EXPECT_NEAR(lastLit(0.25), left + width / 4, 1);
  EXPECT_EQ(lastLit(1.7), lastLit(1));
  pane.showLoadProgress(0.25);
  screenshot(stage_, "progress");
}
