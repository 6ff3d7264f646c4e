#pragma once
// What survives a restart: named records of keyed values. Every change is on the disk, whole or not at all,
// when the call returns. Record names may hold any text; they never become paths.
#include <QString>
#include <QVariant>

// Values are texts, byte arrays, whole and real numbers, truth values, lists and maps of them.
class RecordStore {
 public:
  // The default space belongs to the running application, the shared one to all that use the same folder.
  enum class Space { Default, Shared };

  static void setFolder(const QString& folder);  // where the records lie; set once, before the first use
  static QString folder();

  // A damaged record reads as empty.
  static QVariant value(const QString& record, const QString& key, Space space = Space::Default);
  static QVariantMap values(const QString& record, Space space = Space::Default);
  static bool isDamaged(const QString& record, Space space = Space::Default);
  // These set the given keys and keep the others. The answers tell whether that is now stored; a failed write
  // leaves the old record.
  static bool setValue(const QString& record, const QString& key, const QVariant& value,
                       Space space = Space::Default);
  static bool setValues(const QString& record, const QVariantMap& values, Space space = Space::Default);
  // Takes the whole record away.
  static bool clear(const QString& record, Space space = Space::Default);
};
