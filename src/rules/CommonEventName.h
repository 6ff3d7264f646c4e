#pragma once
// The event of the shared buttons: an enabled one was clicked.
#include <QString>

struct CommonEventName {
  static inline const QString CommonBtnClickEvent = QStringLiteral("CommonBtnClickEvent");
};
