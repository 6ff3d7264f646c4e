#pragma once
// Feature modules that keep data sets of the web server take them through this, class-wide (see
// ClassRegistry). The data sync finds them by their entry classes' names.
#include <QVariant>

#include "platform/core/Event.h"

class DataSetReceiver : public Notifier {
 public:
  // The rows replace those that the module has of this set: maps of texts by column, or plain texts.
  virtual void updateInfo(const QString& dataSet, const QVariantList& rows) = 0;
};
