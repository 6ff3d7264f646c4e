#pragma once
// A feature module as it travels: one signed file that holds its shared library, with clips and sounds
// inside. It names the build of the shared code that it was linked against, because it runs with no other.
#include <QByteArray>
#include <QString>
#include <optional>

struct Package {
  static inline const QString kSuffix = QStringLiteral(".pak");

  // The package of a file, or none when one byte of it is not what we signed.
  static std::optional<Package> read(const QByteArray& file);
  // The build that a stored file claims to belong to, or "". Cheap, but proves nothing.
  static QString claimedBuild(const QString& path);
  static QString thisBuild();  // of the shared code in this process

  bool isOfThisBuild() const { return build == thisBuild(); }
  // Runs the library as it lies in memory, so that its entry classes can be found. False, and nothing has
  // run, when it is of another build or no library.
  bool load() const;
  QByteArray signedFile(const QString& secretKeyFile) const;

  QString name, version, build;
  QByteArray library;
};
