#pragma once
// The stages of a couple by its love value, which comes as text, and the grades of its ring.
#include <QString>

struct LoverStateConstant {
  static QString getTitle(const QString& loveValue);
  static QString getNextValue(const QString& loveValue);              // where the next stage begins
  static int getRingGrade(int flowers);                               // 0 to 4
  static int daysTogether(const QString& start, const QString& now);  // both UTC; at least 1
};
