#pragma once
#include <deque>

#include "platform/view/Picture.h"

namespace gameonlineaward {

// The chain of awards as points on a line, those received in colour. The last one is a crown, the one five
// before it larger than the others.
class AwardProcessUI : public Sprite {
 public:
  AwardProcessUI() { ignoreTouches(); }
  void showAllAwardInfo(const QList<bool>& received);

 private:
  Picture line_{"gameonlineaward", "ProcessLinePic"};
  std::deque<Picture> points_;
};

}  // namespace gameonlineaward
