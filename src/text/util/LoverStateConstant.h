#pragma once
// The stages of a couple by its love value, which comes as text.
#include <QString>

struct LoverStateConstant {
  static QString getTitle(const QString& loveValue);
  static QString getNextValue(const QString& loveValue);  // where the next stage begins
};
