#include "platform/core/Files.h"

#include <QDir>
#include <QSaveFile>

QByteArray readFile(const QString& path) {
  QFile file(path);
  return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

// The commit itself would not notice that the disk refuses what still waits to be written.
bool replaceFile(const QString& path, const QByteArray& bytes) {
  QSaveFile file(path);
  return QDir().mkpath(QFileInfo(path).path()) && file.open(QIODevice::WriteOnly) &&
         file.write(bytes) == bytes.size() && file.flush() && file.commit();
}
