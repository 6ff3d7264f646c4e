#pragma once
#include <deque>

#include "platform/view/Picture.h"

// The roles that a table deals, a small card each, side by side. The host's dialog shows single cards too.
class ShenFenPaiUI : public Sprite {
 public:
  ShenFenPaiUI() { ignoreTouches(); }
  void showShenFenPaiByTableType(const QString& tableType, const QString& userDefinedShenFen);
  void layOut();  // on whole pixels of the screen that it has come to, so that all gaps are alike

  static QString cardOf(int role);  // the picture's name; "" for a role that does not exist

 private:
  std::deque<Picture> cards_;
  QList<int> roles_;
};
