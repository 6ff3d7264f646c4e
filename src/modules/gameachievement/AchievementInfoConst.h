#pragma once
#include "rules/util/DataSetReceiver.h"

namespace gameachievement {

// What can be achieved: a counter of the player reaches a number. Several achievements may share a counter.
struct Achievement {
  static Achievement of(const QVariantMap& row);

  bool isDone(int count) const { return count >= needcount; }
  bool isOneOff() const { return needcount == 1; }
  qint64 shown(int count) const;  // minutes are counted and hours shown

  int id = 0;
  QString name, note;
  QString type;  // of the counter
  int needcount = 0;
  int chengbase = 0, chubase = 0;  // a shown number is the count times the one by the other
};

// The catalogue of all achievements, one table for each kind. The web server keeps it up to date.
class AchievementInfoConst : public DataSetReceiver {
 public:
  static const QList<Achievement>& of(const QString& dataSet);
  void updateInfo(const QString& dataSet, const QVariantList& rows) override;
};

}  // namespace gameachievement
