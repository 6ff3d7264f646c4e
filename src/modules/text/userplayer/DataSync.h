#pragma once
// Keeps the tables that the web server may replace up to date: gifts, pets, achievements and the like. At
// each sign-in it tells which versions it has stored, stores what is newer and hands every set to the table
// that works with it. The client controller owns it and goes on when it is done.
#include <QMap>
#include <QVariant>

#include "platform/core/Http.h"

class DataSync {
 public:
  // Exactly one of the two is called, unless the sync is started again or cancelled.
  void start(std::function<void()> done, std::function<void(const QString& message)> failed);
  void cancel() { request_.cancel(); }

 private:
  bool read(const QByteArray& answer);

  HttpRequest request_;
  QMap<QString, int> handedOver_;  // the version of each set that was handed over last, in this run
};
