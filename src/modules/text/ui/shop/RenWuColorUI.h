#pragma once
#include "platform/core/TypedEvent.h"
#include "platform/view/Picture.h"
#include "platform/view/Shape.h"
#include "widgets/ClothingInfo.h"

struct ChangeColorFields {
  int colorId = 0;
};
using ChangeColorEvent = TypedEvent<"ChangeColorEvent", ChangeColorFields>;

// The strip of colours beside the figure, in which the good on offer comes. A finger anywhere on it or close
// by chooses, and goes on choosing as it moves; a large drop of the colour shows beside it.
class RenWuColorUI : public Sprite {
 public:
  explicit RenWuColorUI(const QString& category);  // KillGameConst::CATEGORY_...
  void show(const Goods& goods);                   // none, or one in a single colour, hides the strip

 private:
  void showColorChoseUI(int index);
  void touchBegin(const TouchEvent& event);
  void follow(const TouchEvent& event);
  void touchEnd(const TouchEvent& event);

  QStringList colours_;
  Shape catcher_, swatches_, drop_;
  Picture selector_;
  int index_ = -1, finger_ = -1;
};
