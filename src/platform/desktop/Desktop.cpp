// What only a desktop has: a message bus, programs that open pages, libraries to load.
#include <dlfcn.h>
#include <fcntl.h>
#include <malloc.h>
#include <sys/mman.h>

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDebug>
#include <QFile>
#include <QProcess>
#include <QUrl>

#include "platform/core/Device.h"
#include "platform/core/Package.h"

namespace {
constexpr char kOpener[] = "xdg-open";
constexpr char kScreenSaver[] = "org.freedesktop.ScreenSaver";
constexpr char kAwake[] = "keep-awake";  // the connection on which we ask
constexpr int kOwnPiece = 128 << 10;     // bytes; what is as large goes back to the system at once
constexpr int kSpare = 1 << 20;          // of free ones that stay: large shapes want them again and again
constexpr int kMostPools = 2;            // of memory; each thread would open one
}  // namespace

QString Device::system() { return "PC"; }
QSize Device::screen() { return {}; }

// The system keeps the screen awake for as long as the connection that asked for it.
void Device::keepScreenAwake(bool awake) {
  QDBusConnection::disconnectFromBus(kAwake);
  if (!awake) return;
  QDBusMessage wish =
      QDBusMessage::createMethodCall(kScreenSaver, "/org/freedesktop/ScreenSaver", kScreenSaver, "Inhibit");
  wish << QCoreApplication::applicationName() << "A game is being played";
  QDBusConnection::connectToBus(QDBusConnection::SessionBus, kAwake).send(wish);
}

void Device::returnFreedMemory() {
  mallopt(M_MMAP_THRESHOLD, kOwnPiece);  // it would grow with the largest piece that was ever freed
  mallopt(M_TRIM_THRESHOLD, kSpare);
  mallopt(M_ARENA_MAX, kMostPools);
}

bool Device::openAddress(const QString& address) {
  return isWebOrStoreAddress(address) &&
         QProcess::startDetached(kOpener, {QString::fromLatin1(QUrl(address).toEncoded())});
}

bool Package::areLinked() { return false; }

bool Package::load() const {
  if (!fits()) return false;
  // A file without a name, closed to changes: nobody can swap what was verified. It stays open, because the
  // system tells libraries apart by this path.
  const int id = memfd_create(name.toUtf8().constData(), MFD_CLOEXEC | MFD_ALLOW_SEALING);
  QFile file;
  if (id < 0 || !file.open(id, QIODevice::WriteOnly) || file.write(library) != library.size() ||
      !file.flush() ||
      fcntl(id, F_ADD_SEALS, F_SEAL_WRITE | F_SEAL_GROW | F_SEAL_SHRINK | F_SEAL_SEAL) != 0) {
    qWarning() << "No memory for package" << name;
    return false;
  }
  const QByteArray path = "/proc/self/fd/" + QByteArray::number(id);
  if (!dlopen(path.constData(), RTLD_NOW | RTLD_LOCAL)) {
    qWarning() << "Package" << name << "does not load:" << dlerror();
    return false;
  }
  return true;
}
