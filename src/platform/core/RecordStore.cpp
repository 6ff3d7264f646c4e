#include "platform/core/RecordStore.h"

#include <QCborMap>
#include <QCoreApplication>
#include <QCryptographicHash>
#include <QFile>
#include <QStandardPaths>
#include <optional>

#include "platform/core/Files.h"

namespace {
// A record's file: this line, which names the form, a checksum of the rest, and the values as CBOR.
const QByteArray kForm = "record 1\n";
constexpr qsizetype kChecksumSize = 32;

QString chosenFolder;

QByteArray checksum(const QByteArray& bytes) {
  return QCryptographicHash::hash(bytes, QCryptographicHash::Blake2b_256);
}

// Names are hashed: any text gives a short file name, the same on systems that mix up upper and lower case.
QString path(const QString& record, RecordStore::Space space) {
  const QString owner =
      space == RecordStore::Space::Default ? QCoreApplication::applicationName() : QString();
  return RecordStore::folder() + '/' + checksum((owner + QChar(0) + record).toUtf8()).toHex();
}

// Nothing when a record is there but cannot be read.
std::optional<QVariantMap> read(const QString& record, RecordStore::Space space) {
  QFile file(path(record, space));
  if (!file.exists()) return QVariantMap();
  if (!file.open(QIODevice::ReadOnly) || file.read(kForm.size()) != kForm) return {};
  const QByteArray expected = file.read(kChecksumSize);
  const QByteArray body = file.readAll();
  if (checksum(body) != expected) return {};
  return QCborValue::fromCbor(body).toMap().toVariantMap();
}
}  // namespace

void RecordStore::setFolder(const QString& folder) { chosenFolder = folder; }

QString RecordStore::folder() {
  if (chosenFolder.isEmpty())
    chosenFolder = QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation) + "/records";
  return chosenFolder;
}

QVariant RecordStore::value(const QString& record, const QString& key, Space space) {
  return values(record, space).value(key);
}

QVariantMap RecordStore::values(const QString& record, Space space) {
  return read(record, space).value_or(QVariantMap());
}

bool RecordStore::isDamaged(const QString& record, Space space) { return !read(record, space); }

bool RecordStore::setValue(const QString& record, const QString& key, const QVariant& value, Space space) {
  return setValues(record, {{key, value}}, space);
}

bool RecordStore::setValues(const QString& record, const QVariantMap& values, Space space) {
  QVariantMap all = RecordStore::values(record, space);
  all.insert(values);
  const QByteArray body = QCborMap::fromVariantMap(all).toCborValue().toCbor();
  return replaceFile(path(record, space), kForm + checksum(body) + body);
}

bool RecordStore::clear(const QString& record, Space space) {
  const QString file = path(record, space);
  return !QFile::exists(file) || QFile::remove(file);
}
