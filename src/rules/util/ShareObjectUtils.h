#pragma once
// The data sets that the web server has sent and their versions, kept for the next start. The data sync
// decides what goes in and who gets it.
#include <QVariant>
#include <optional>

struct ShareObjectUtils {
  // The version of each set by its name. A version belongs here only once the rows of its set are stored.
  static bool saveCurrentKillGameTextDataVersionObject(const QVariantMap& dataInfoObj);
  static std::optional<QVariantMap> getCurrentKillGameTextDataVersionObject();

  // The rows of one set: maps of texts, or plain texts. The answers tell whether they are stored now.
  static bool saveCurrentKillGameTextDataInfoAry(const QString& localName, const QVariantList& dataInfoAry);
  static std::optional<QVariantList> getCurrentKillGameTextDataInfoAry(const QString& localName);
};
