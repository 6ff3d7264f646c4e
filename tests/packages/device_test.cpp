/*
 * Checks how Device deals with the desktop around it: which addresses it passes on, how long it
 * keeps the screen awake, and whom it knows as extensions. The first two are watched from outside,
 * through a script placed first in PATH and an object on the session bus, so both checks wait with
 * waitFor() until the effect shows.
 */
#include "platform/core/Device.h"
#include "testing.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusConnectionInterface>
#include <QDBusMessage>
#include <QDBusVirtualObject>
#include <QFile>
#include <QTemporaryDir>

#include "loopback.h"

namespace {

class ScreenSaver : public QDBusVirtualObject {
 public:
  QString introspect(const QString&) const override { return {}; }
  // Any call is noted, not only Inhibit. For an incoming message service() is the unique bus name
  // of the caller's connection, which the test uses to see whether that connection still exists.
  bool handleMessage(const QDBusMessage& message, const QDBusConnection&) override {
    askedBy = message.service();
    return message.member() == "Inhibit";
  }
  QString askedBy;
};

}  // namespace

TEST(Device, OpensPagesAndStoresOnly) {
  // The first address is used again below for a real launch. A shell would act on its & and $(id),
  // so it also shows that none gets to read it.
  const std::pair<QString, bool> cases[] = {
      {"http://example.com/new.apk?a=1&b=$(id)", true},
      {"https://example.com/a b", false},
      {"market://details?id=com.example", true},
      {"itms-apps://apps.example.com/app", true},
      {"", false},
      {"file:///etc/passwd", false},
      {"javascript:alert(1)", false},
      {"--help", false},
      {"example.com", false},
      {"https://", false},
      {"https://example.com/\n--help", false},
  };
  for (const auto& [address, opens] : cases)
    EXPECT_EQ(Device::isWebOrStoreAddress(address), opens) << address.toStdString();

  // A browser that notes down what it is given.
  QTemporaryDir folder;
  QFile browser(folder.filePath("xdg-open")), notes(folder.filePath("notes"));
  ASSERT_TRUE(browser.open(QIODevice::WriteOnly));
  // Writes the number of arguments and then each one, all followed by a bar, so an address split
  // in two would begin with 2|.
  browser.write("#!/bin/sh\nprintf '%s|' $# \"$@\" >" + notes.fileName().toUtf8() + "\n");
  browser.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
  // Linux refuses to run a file that is still open for writing, so this comes before the launch.
  browser.close();
  const QByteArray path = qgetenv("PATH");
  qputenv("PATH", folder.path().toUtf8() + ":" + path);
  EXPECT_FALSE(Device::openAddress("file:///etc/passwd"));
  EXPECT_TRUE(Device::openAddress(cases[0].first));
  // The script is a process of its own and writes later. The shell creates the file before printf
  // fills it, hence the look at its size. PATH is put back only afterwards.
  ASSERT_TRUE(waitFor([&] { return notes.size() > 0; }));
  qputenv("PATH", path);
  ASSERT_TRUE(notes.open(QIODevice::ReadOnly));
  EXPECT_EQ(notes.readAll(), "1|http://example.com/new.apk?a=1&b=$(id)|");
}

// Runs twice: where nobody keeps the screen awake, and on a private session with a stand-in for the screen
// saver.
TEST(Device, KeepsTheScreenAwakeWhileAsked) {
  ScreenSaver screenSaver;
  QDBusConnection bus = QDBusConnection::sessionBus();
  // Fails without a session bus, as when main() has disabled its address. The calls below are then
  // still made, but nothing is expected of them.
  const bool hasScreenSaver = bus.registerVirtualObject("/org/freedesktop/ScreenSaver", &screenSaver) &&
                              bus.registerService("org.freedesktop.ScreenSaver");
  Device::keepScreenAwake(true);
  if (hasScreenSaver) {
    // The object lives in this process, so the call can reach it only while the event loop turns.
    ASSERT_TRUE(waitFor([&] { return !screenSaver.askedBy.isEmpty(); }));
    EXPECT_TRUE(bus.interface()->isServiceRegistered(screenSaver.askedBy));
  }
  Device::keepScreenAwake(false);
  if (hasScreenSaver) {
    // The request ends with the connection that made it: its unique name disappears from the bus.
    EXPECT_TRUE(waitFor([&] { return !bus.interface()->isServiceRegistered(screenSaver.askedBy); }));
  }
  // Letting go twice must do no harm.
  Device::keepScreenAwake(false);
}

TEST(Device, KnowsTheExtensionsThatSomebodyBrought) {
  struct SignIn : Extension {
    void call(const QString& function, const QStringList& arguments) override {
      raise(Status(function, arguments.join(',')));
    }
  } signIn;
  EXPECT_EQ(Device::extension("com.example.signin"), nullptr);
  Device::setExtension("com.example.signin", &signIn);
  EXPECT_EQ(Device::extension("com.example.signin"), &signIn);
  // The registry hands out the very pointer it was given, and signIn is gone when the test ends.
  Device::setExtension("com.example.signin", nullptr);
}
