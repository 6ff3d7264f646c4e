#pragma once
#include "platform/view/TextField.h"
#include "widgets/ResourceUI.h"

namespace activities {

// A picture of an activity, around its middle. One too large for its box shrinks. While it is on its way the
// moon goes round, and when it cannot be had, words ask for a touch, which the owner hears.
class LoaderBigImageUI : public Sprite {
 public:
  explicit LoaderBigImageUI(QSizeF largest);
  void showBigImage(const QString& name);
  bool hasFailed() const { return !note_.text().isEmpty(); }

 private:
  ResourceUI picture_;
  Clip loading_{"LoadingMC"};
  TextField note_;
};

}  // namespace activities
