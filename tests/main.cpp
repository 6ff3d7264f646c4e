#include <gtest/gtest.h>

#include <QApplication>
#include <QTemporaryDir>

#include "platform/core/RecordStore.h"

int main(int count, char** words) {
  // Tests keep out of the developer's own credential storage.
  if (!qEnvironmentVariableIsSet("WITH_KEYRING")) qputenv("DBUS_SESSION_BUS_ADDRESS", "disabled:");
  QApplication application(count, words);
  const QTemporaryDir records;  // tests leave nothing behind and start from nothing
  RecordStore::setFolder(records.path());
  testing::InitGoogleTest(&count, words);
  return RUN_ALL_TESTS();
}
