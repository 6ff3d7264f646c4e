#pragma once
// A window onto something higher than itself. Fingers and the mouse wheel move it up and down, it runs on
// when it is let go, and gives way softly beyond its ends. A finger that scrolls clicks nothing.
#include "platform/core/Clock.h"
#include "platform/view/Picture.h"

class ScrollArea : public Sprite {
 public:
  ScrollArea(double width, double height);
  void setBox(double width, double height);
  // Shows by this picture which part is in sight, at first and while anything moves. Its ends keep their
  // size.
  void setThumb(const QString& package, const QString& name);

  Sprite content;  // what scrolls lies in here

  bool isTouched() const { return finger_ >= 0; }
  bool isScrolling() const { return dragging_ || velocity_ != 0 || isBeyondEnds(); }
  double position() const { return position_; }  // what lies at the upper edge
  double end() const;                            // the last position
  void scrollTo(double position);
  void scrollToEnd();

 protected:
  QRectF ownBounds() const override { return {0, 0, width_, height_}; }
  bool isWindow() const override { return true; }
  virtual double contentHeight() const { return content.bounds().bottom(); }
  virtual void arrange() {}  // the position, the box or the content has changed
  void contentChanged();
  void shift(double height);  // what lies above has grown by this; the same things stay in sight

 private:
  class Thumb : public Sprite {
   public:
    void setLength(double length);
    Picture picture;

   protected:
    QRectF ownBounds() const override { return {0, 0, picture.width(), length_}; }
    void draw(Canvas& canvas) override;

   private:
    double length_ = 0;
  };

  bool isBeyondEnds() const;
  void touchDown(const TouchEvent& event);
  void touchMove(const TouchEvent& event);
  void touchUp(const TouchEvent& event);
  void letGo();
  void turnWheel(const TouchEvent& event);
  void run();
  void moveOn();
  void place();

  double width_, height_;
  double position_ = 0;
  double velocity_ = 0;  // in units a millisecond
  int finger_ = -1;
  bool dragging_ = false;
  double touched_ = 0;  // where the finger was last
  qint64 touchedAt_ = 0;
  qint64 lastMove_ = 0;
  qint64 lastFrame_ = 0;
  Thumb thumb_;
  Timer frame_;
};
