#include "platform/core/Device.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QProcess>
#include <QUrl>

namespace {

const QStringList kOpenedAddresses{"http", "https", "market", "itms-apps"};  // the last two are stores
constexpr char kOpener[] = "xdg-open";

constexpr char kScreenSaver[] = "org.freedesktop.ScreenSaver";
constexpr char kAwake[] = "keep-awake";  // the connection on which we ask

QHash<QString, Extension*>& extensions() {
  static QHash<QString, Extension*> extensions;
  return extensions;
}

}  // namespace

QString Device::installedVersion() { return QCoreApplication::applicationVersion(); }

// The system keeps the screen awake for as long as the connection that asked for it.
void Device::keepScreenAwake(bool awake) {
  QDBusConnection::disconnectFromBus(kAwake);
  if (!awake) return;
  QDBusMessage wish =
      QDBusMessage::createMethodCall(kScreenSaver, "/org/freedesktop/ScreenSaver", kScreenSaver, "Inhibit");
  wish << QCoreApplication::applicationName() << "A game is being played";
  QDBusConnection::connectToBus(QDBusConnection::SessionBus, kAwake).send(wish);
}

void Device::exit() { QCoreApplication::quit(); }

bool Device::isWebOrStoreAddress(const QString& address) {
  const QUrl url(address, QUrl::StrictMode);
  return url.isValid() && !url.host().isEmpty() && kOpenedAddresses.contains(url.scheme());
}

bool Device::openAddress(const QString& address) {
  return isWebOrStoreAddress(address) &&
         QProcess::startDetached(kOpener, {QString::fromLatin1(QUrl(address).toEncoded())});
}

Extension* Device::extension(const QString& id) { return extensions().value(id); }
void Device::setExtension(const QString& id, Extension* extension) { extensions()[id] = extension; }
