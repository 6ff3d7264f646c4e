#pragma once
// Secrets in the system's own protected storage. Where a system has none, or refuses, nothing is remembered
// and nothing else changes. Secrets go nowhere else: into no file, record or log.
#include <QString>
#include <functional>

#include "platform/core/Event.h"

class Credentials {
 public:
  // The storage does these in the order of the calls.
  static void store(const QString& key, const QString& secret);
  static void erase(const QString& key);
  // Answers later, "" when there is none, and no more when the reader has ended.
  static void read(const QString& key, const Notifier& reader,
                   std::function<void(const QString& secret)> answer);
};
