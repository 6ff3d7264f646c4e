// The application: reads the command line, opens the window and starts the loader.
#include <QCommandLineParser>
#include <QGuiApplication>
#include <QRegularExpression>
#include <QScreen>
#include <QStandardPaths>
#include <QTextStream>

#include "art/ThemePictures.h"
#include "loader/MainCDC.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"

namespace {

// The value of --os must equal one of these exactly, capitals included, or main ends with an
// error.
const QStringList kSystems{"PC", "Android", "IOS"};
constexpr double kRoom = 0.92;  // of a monitor's height, beside the window's frame

// Its result is the exit code, so that main can report and leave in one statement.
int fail(const QString& text) {
  QTextStream(stderr) << text << Qt::endl;
  return 1;
}

// "1080x2160", or an empty size. A phone that lies while the game starts is turned upright later.
QSize readSize(const QString& text) {
  // Each side has three or four digits and no leading zero, so it lies between 100 and 9999, and
  // toInt cannot fail below.
  const QRegularExpressionMatch match =
      QRegularExpression("^([1-9][0-9]{2,3})x([1-9][0-9]{2,3})$").match(text);
  if (!match.hasMatch()) return {};
  // The order of the sides does not matter: "2160x1080" also gives 1080 by 2160. The inner braces
  // choose the overload of minmax that returns values; with two plain arguments it would return
  // references to numbers already gone.
  const auto [shorter, longer] = std::minmax({match.captured(1).toInt(), match.captured(2).toInt()});
  return {shorter, longer};
}

void open(StageWindow& window, QSize stage) {
  // A device that reports a screen of its own is filled whole, whatever the size of the stage.
  if (!Device::screen().isEmpty()) {
    window.setGeometry(window.screen()->geometry());
    return window.showFullScreen();
  }
  const QSize room = window.screen()->availableSize() * kRoom;
  // The stage counts device pixels, the window logical ones. A stage of 1080x2160 at a ratio of 2
  // wants 540x1080. If the monitor has 1920x1040 free, the room is 1766x957, so the window shrinks
  // in proportion to 478x957.
  const QSize wanted = stage / window.devicePixelRatio();
  const bool fits = wanted.width() <= room.width() && wanted.height() <= room.height();
  window.resize(fits ? wanted : wanted.scaled(room, Qt::KeepAspectRatio));
  window.show();
}

}  // namespace

int main(int count, char** words) {
  Device::returnFreedMemory();
  QGuiApplication application(count, words);
  QGuiApplication::setApplicationName("village-of-eighteen");
  QGuiApplication::setApplicationDisplayName("Village of Eighteen");
  QGuiApplication::setApplicationVersion(APPLICATION_VERSION);

  const QSize screen = Device::screen().isEmpty() ? QSize(720, 1280) : Device::screen();
  QCommandLineParser parser;
  parser.setApplicationDescription(
      "Eighteen players at a table, each with a secret role.\n\nEscape is the back key.");
  parser.addHelpOption();
  parser.addVersionOption();
  parser.addOptions({
      {"server", "Address of the web server, which names all others.", "address",
       ApplicationConst::SERVER_URL},
      {"os", "The system whose ways to follow: PC, Android or IOS.", "system", Device::system()},
      {"size", "Screen of the phone in pixels, for Android and IOS.", "size",
       QString("%1x%2").arg(screen.width()).arg(screen.height())},
      {"store", "Folder for all that outlives the application.", "folder",
       QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation)},
      {"user", "Signs this player in at the start, on PC and IOS.", "name"},
      {"password-stdin", "Takes the password of --user from the first line of the standard input."},
  });
  // Ends the program by itself on --help, --version or an option that it does not know.
  parser.process(application);

  // The default passes through the same check as a typed size. A malformed size ends the program
  // on "PC" too, although the stage does not use it there.
  const QSize size = readSize(parser.value("size"));
  if (!kSystems.contains(parser.value("os"))) return fail("No such system: " + parser.value("os"));
  if (size.isEmpty()) return fail("No size of a screen: " + parser.value("size"));
  // These must be set before the stage and the loader are made: the size of the stage already
  // depends on the system.
  ApplicationConst::RUN_MOBILE_OS = parser.value("os");
  ApplicationConst::SERVER_URL = parser.value("server");
  Device::launchParameters["userName"] = parser.value("user");
  // Waits for a line on the standard input, so it is read only when the option is given.
  if (parser.isSet("password-stdin")) Device::launchParameters["password"] = QTextStream(stdin).readLine();

  const QString store = parser.value("store");
  RecordStore::setFolder(store + "/records");
  ThemePictures::install(QGuiApplication::applicationDirPath() + "/../pictures");

  Stage stage(ApplicationConst::RUN_MOBILE_OS == "PC"
                  ? QSize(ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT)
                  : size);
  // The loader is given the stage and the window, so they are declared before it and outlive it.
  StageWindow window(stage);
  window.setTitle(QGuiApplication::applicationDisplayName());
  if (ApplicationConst::RUN_MOBILE_OS == "PC") window.letStageWiden();
  loader::MainCDC loader(stage, window,
                         {QGuiApplication::applicationDirPath() + "/../packages", store + "/packages"});
  open(window, stage.size());
  return QGuiApplication::exec();
}
