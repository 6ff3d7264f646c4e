#pragma once
#include <deque>

#include "platform/view/Picture.h"

// The roles that a table deals, a small card each, side by side. The host's dialog shows single cards too.
class ShenFenPaiUI : public Sprite {
 public:
  ShenFenPaiUI();
  void showShenFenPaiByTableType(const QString& tableType, const QString& userDefinedShenFen);

  static QString cardOf(int role);  // the picture's name; "" for a role that does not exist

 private:
  void layOut();

  std::deque<Picture> cards_;
  QList<int> roles_;
};
