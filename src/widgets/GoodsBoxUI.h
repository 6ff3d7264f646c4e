#pragma once
#include "platform/view/TextField.h"
#include "widgets/GoodsUI.h"

// What a box shows: something to wear, a file of the content server or a picture of the box's own package.
struct BoxedGood {
  // Pictures of the content server, by "<type>_<number>"
  static BoxedGood gift(const QString& picture, const QString& count);
  static BoxedGood petProp(const QString& picture, const QString& count);
  static BoxedGood petEgg(const QString& picture, const QString& count);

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
  struct Look {
    double margin = 5;          // between the frame and the good
    double fileScale = 1;       // of pictures from the content server, most of which are 50 units wide
    QString countPlate = {};    // the count stands on it, over the lower edge; without one in the corner
    bool isPlateClear = false;  // those pictures are made smaller rather than covered by the plate
  };
  GoodsBoxUI(const QString& package, const QString& frame, const Look& look);
  GoodsBoxUI(const QString& package, const QString& frame) : GoodsBoxUI(package, frame, Look()) {}
  void show(const BoxedGood& good);
  void showFrame(const QString& frame);  // another one of the same size; "" for none

 private:
  void showFile();
  void showClothing();
  void showCount();
  double middleOf(double height) const;

  const QString package_;
  const Look look_;
  Picture frame_, light_, picture_, plate_;
  QSizeF size_;  // of the frame
  ResourceUI file_;
  GoodsUI clothing_;
  TextField countText_;
  QString count_;
};
