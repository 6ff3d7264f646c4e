/*
 * Answers through Qt alone, and keeps a table of extensions by id whose pointers it does not own.
 */
#include "platform/core/Device.h"

#include <QCoreApplication>
#include <QUrl>

namespace {

const QStringList kOpenedAddresses{"http", "https", "market", "itms-apps"};  // the last two are stores

QHash<QString, Extension*>& extensions() {
  static QHash<QString, Extension*> extensions;
  return extensions;
}

}  // namespace

QString Device::installedVersion() { return QCoreApplication::applicationVersion(); }

void Device::exit() { QCoreApplication::quit(); }

bool Device::isWebOrStoreAddress(const QString& address) {
  const QUrl url(address, QUrl::StrictMode);
  // QUrl puts the scheme in lower case, so HTTPS passes too; a mailto address has no host and
  // fails.
  return url.isValid() && !url.host().isEmpty() && kOpenedAddresses.contains(url.scheme());
}

// An unknown id gives null and adds no entry.
Extension* Device::extension(const QString& id) { return extensions().value(id); }
void Device::setExtension(const QString& id, Extension* extension) { extensions()[id] = extension; }
