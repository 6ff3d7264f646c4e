#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// A round mark of the results with a number on it: points, ranking points, gold won.
class ResultBadgeUI : public Sprite {
 public:
  explicit ResultBadgeUI(double middle);  // of the number, below the top
  void show(const QString& picture, const QString& number);

 private:
  Picture picture_;
  TextField number_;
  const double middle_;
};
