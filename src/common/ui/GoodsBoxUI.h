#pragma once
#include "common/ui/GoodsUI.h"
#include "platform/view/TextField.h"

// What a box shows: something to wear, a file of the content server or a picture of the box's own package.
struct BoxedGood {
  QString part, number = {};  // to wear
  int color = 0;
  QString folder = {}, store = {}, file = {};  // on the content server, and where a phone keeps it
  QString picture = {};
  QString count = {};

  bool isEmpty() const { return part.isEmpty() && file.isEmpty() && picture.isEmpty() && count.isEmpty(); }
};

// A box with a reward, a prize or something on sale: the frame, in it the good, and how many of it. What
// cannot be had leaves the frame alone. What the codes of the servers mean its owner knows.
class GoodsBoxUI : public Sprite {
 public:
  GoodsBoxUI(const QString& package, const QString& frame);
  void show(const BoxedGood& good);

 private:
  void showCount();

  QString package_;
  Picture frame_, picture_;
  ResourceUI file_;
  GoodsUI clothing_;
  TextField countText_;
  QString count_;
};
