#pragma once
#include "rules/util/DataSetReceiver.h"

namespace gamematchprops {

struct Prop {
  static Prop of(const QVariantMap& row);
  QString id, name, note, type, goldPrice, sliverPrice;
};

// The props on sale. The web server keeps them up to date.
class PropTable : public DataSetReceiver {
 public:
  static const QList<Prop>& props();
  void updateInfo(const QString& dataSet, const QVariantList& rows) override;
};

}  // namespace gamematchprops
