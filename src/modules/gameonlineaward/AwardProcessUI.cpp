#include "gameonlineaward/AwardProcessUI.h"

#include <algorithm>

namespace gameonlineaward {

namespace {
constexpr double kStep = 50, kGap = 8;  // the gap comes after the first six
constexpr double kLineStart = -16;
constexpr qsizetype kGroup = 6, kMostPoints = 60;
constexpr double kWidth = 550;  // room for the usual eleven; more of them stand closer

// The middle of the picture stands on the line, which ends at the crown.
struct Kind {
  const char *received, *waiting;
};
constexpr Kind kNormal{"ProcessPointPic", "ProcessPointGreyNomalPic"},
    kMiddle{"ProcessMiddlePointPic", "ProcessPointGreyMiddlePic"},
    kCrown{"EndPointPic", "ProcessPointGreyLargePic"};
}  // namespace

void AwardProcessUI::showAllAwardInfo(const QList<bool>& received) {
  removeAll();
  if (received.isEmpty()) return;
  line_.moveTo(kLineStart, -line_.height() / 2);
  add(line_);
  const qsizetype count = std::min(received.size(), kMostPoints);
  for (qsizetype i = 0; i < count; ++i) {
    const Kind& kind = i == count - 1 ? kCrown : i == count - kGroup ? kMiddle : kNormal;
    if (i == qsizetype(points_.size())) points_.emplace_back();
    Picture& point = points_[i];
    point.show("gameonlineaward", received[i] ? kind.received : kind.waiting);
    point.moveTo(i * kStep + (i >= kGroup ? kGap : 0) - point.width() / 2, -point.height() / 2);
    add(point);
    line_.setWidth(point.x() - kLineStart);
  }
  setScale(std::min(1.0, kWidth / (count * kStep)));
}

}  // namespace gameonlineaward
