#pragma once
#include "platform/view/Picture.h"

// A progress bar of three pictures: two caps and between them a middle, stretched to what is done. Once all
// is done one whole picture may take their place. The track below it is the owner's picture.
//   BarUI love_({.start = "JinDuTiaoHeadPic", .middle = "JinDuTiaoPic", .end = "JinDuTiaoEndPic", .length =
//   543});
class BarUI : public Sprite {
 public:
  struct Look {
    QString package = "text";
    QString start, middle, end;
    QString full = {};        // none: the three pieces at their full length
    double length = 0;        // of a full middle, without its caps
    double shortest = 0;      // a middle up to this length is left out, so that the caps touch
    bool hasLoneCaps = true;  // false: without a middle nothing shows
  };
  explicit BarUI(const Look& look);

  void show(double share);  // of the whole: nothing shows up to 0, and all from 1 on

 private:
  Picture start_, middle_, end_, full_;
  double length_, shortest_;
  bool hasLoneCaps_;
};
