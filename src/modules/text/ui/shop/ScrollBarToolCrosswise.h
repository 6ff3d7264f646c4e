#pragma once
#include "platform/core/Clock.h"
#include "text/ui/shop/ScrollBarUI.h"
#include "widgets/TransparentShelterUI.h"

// A clipped rectangle that shows one content, which may be wider. The player then drags it sideways, or turns
// the mouse wheel on a desktop; meanwhile a thin bar along the bottom shows which part is in view.
class ScrollBarToolCrosswise : public Sprite {
 public:
  ScrollBarToolCrosswise(double scrollWidth, double scrollHeight, QColor barColor = Qt::white);

  void setCartBody(Sprite& body);  // from its start
  void removeCartBody();
  Sprite* getCartBody() const;
  void resetSkins();               // after the content's width changed
  void setPosition(double value);  // 0 to 1
  void setBarAlpha(double value) { bar_.setAlpha(value); }
  double getBodyX() const { return cartBody_.x(); }
  double getScrollWidth() const { return width_; }

 private:
  double hiddenWidth() const;  // 0 or less: everything is in view
  void setOffset(double offset);
  void touchBegin(const TouchEvent& event);
  void touchMove(const TouchEvent& event);
  void touchEnd(const TouchEvent& event);
  void turnWheel(const TouchEvent& event);
  void ease();

  double width_, height_;
  TransparentShelterUI catcher_, cover_;
  Shape clip_;
  Sprite cartBody_;
  ScrollBarUI bar_;
  double position_ = 0;
  int touchId_ = -1;  // the finger that is followed
  double lastX_ = 0;
  Timer easing_;
};
