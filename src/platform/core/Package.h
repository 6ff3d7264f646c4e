#pragma once
// A feature module as it travels: one signed file that holds its shared library, with clips and sounds
// inside. It carries the stamp of the shared code that it was made against, and runs with no other
// (cmake/Stamp.cmake).
#include <QByteArray>
#include <QString>
#include <optional>

struct Package {
  static inline const QString kSuffix = QStringLiteral(".pak");

  // The package of a file, or none when one byte of it is not what we signed.
  static std::optional<Package> read(const QByteArray& file);
  // The stamp that a stored file claims to have, or "". Cheap, but proves nothing.
  static QString claimedStamp(const QString& path);
  static QString ourStamp();  // of the shared code in this process
  // The stores of phones forbid loaded code. There all packages are parts of the application.
  static bool areLinked();

  bool fits() const { return stamp == ourStamp(); }
  // Runs the library as it lies in memory, so that its entry classes can be found. False, and nothing has
  // run, when it does not fit or is no library.
  bool load() const;
  QByteArray signedFile(const QString& secretKeyFile) const;

  QString name, version, stamp;
  QByteArray library;
};
