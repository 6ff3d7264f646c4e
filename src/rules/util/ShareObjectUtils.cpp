/*
 * Writes the data sets and their versions to the record store and reads them back. All versions
 * share one record, while the rows of each set have a record named by the caller, always under the
 * same key.
 */
#include "rules/util/ShareObjectUtils.h"

#include "platform/core/RecordStore.h"

namespace {
const QString kVersions = "currentDataVersionObj", kVersionsKey = "dataInfoObj", kRowsKey = "dataInfoAry";

// What the record holds, unless it is missing or something else.
template <class Value>
std::optional<Value> stored(const QString& record, const QString& key) {
  const QVariant value = RecordStore::value(record, key);
  // The type must match exactly. Without this test a missing record could come back as an empty
  // map or list, and the caller couldn't tell it from a set stored empty.
  if (value.typeId() != qMetaTypeId<Value>()) return {};
  return value.value<Value>();
}
}  // namespace

bool ShareObjectUtils::saveCurrentKillGameTextDataVersionObject(const QVariantMap& dataInfoObj) {
  return RecordStore::setValue(kVersions, kVersionsKey, dataInfoObj);
}

std::optional<QVariantMap> ShareObjectUtils::getCurrentKillGameTextDataVersionObject() {
  return stored<QVariantMap>(kVersions, kVersionsKey);
}

bool ShareObjectUtils::saveCurrentKillGameTextDataInfoAry(const QString& localName,
                                                          const QVariantList& dataInfoAry) {
  return RecordStore::setValue(localName, kRowsKey, dataInfoAry);
}

std::optional<QVariantList> ShareObjectUtils::getCurrentKillGameTextDataInfoAry(const QString& localName) {
  return stored<QVariantList>(localName, kRowsKey);
}
