/*
 * Each call starts a keychain job under the application's name and returns at once; storing and
 * erasing ignore how it ends, while reading passes the outcome on.
 */
#include "platform/core/Credentials.h"

#include <qt6keychain/keychain.h>

#include <QCoreApplication>

namespace {
template <class Job>
Job* job(const QString& key) {
  // The job deletes itself once it has finished, so nobody keeps the pointer.
  auto* job = new Job(QCoreApplication::applicationName(), QCoreApplication::instance());
  job->setKey(key);
  return job;
}
}  // namespace

void Credentials::store(const QString& key, const QString& secret) {
  auto* writing = job<QKeychain::WritePasswordJob>(key);
  writing->setTextData(secret);
  writing->start();
}

void Credentials::erase(const QString& key) { job<QKeychain::DeletePasswordJob>(key)->start(); }

void Credentials::read(const QString& key, const Notifier& reader,
                       std::function<void(const QString&)> answer) {
  auto* reading = job<QKeychain::ReadPasswordJob>(key);
  QObject::connect(reading, &QKeychain::Job::finished, reading, [=, life = reader.life()] {
    // Any error, not only a missing key, gives the empty answer.
    if (!life.expired()) answer(reading->error() ? QString() : reading->textData());
  });
  reading->start();
}
