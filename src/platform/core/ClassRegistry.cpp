#include "platform/core/ClassRegistry.h"

// Made at first use, since packages enter their classes before anything else of theirs runs.
QHash<QString, ClassRegistry::Entry>& ClassRegistry::entries() {
  static QHash<QString, Entry> entries;
  return entries;
}

void ClassRegistry::enter(const char* name, const Entry& entry) {
  if (!entries().contains(name)) entries().insert(name, entry);  // the first of a name stays in force
}

std::unique_ptr<Notifier> ClassRegistry::createObject(const QString& name) {
  const auto entry = entries().constFind(name);
  return entry == entries().constEnd() ? nullptr : entry->create();
}

Notifier* ClassRegistry::classWideHelper(const QString& name) {
  const auto entry = entries().constFind(name);
  return entry == entries().constEnd() ? nullptr : entry->classWide();
}
