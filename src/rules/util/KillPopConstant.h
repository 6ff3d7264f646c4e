#pragma once
// The looks of chat bubbles. A data set of the web server may replace the whole table.
#include "rules/util/DataRow.h"

struct PopInfo {
  DataNumber id;
  DataNumber number;                // what a figure wears as "Pop"
  DataNumber initcolor, fontcolor;  // colour ids of the clothing catalogue: bubble and text

  static PopInfo of(const QVariantMap& row);
};

struct KillPopConstant {
  static QList<PopInfo>& POP_CONST_ARY();

  static std::optional<PopInfo> getObjectByPopId(int number);  // the last of that number, whatever the id
};
