/*
 * Shows a share as a bar: either the whole picture, or the caps with a stretched middle between
 * them, or nothing.
 */
#include "widgets/BarUI.h"

#include <algorithm>
#include <cmath>

// The middle reaches so far under the caps: in windows of any size no line shows between them.
constexpr double kOverlap = 1;

BarUI::BarUI(const Look& look)
    : start_(look.package, look.start),
      middle_(look.package, look.middle),
      end_(look.package, look.end),
      full_(look.package, look.full),
      length_(look.length),
      shortest_(look.shortest),
      hasLoneCaps_(look.hasLoneCaps) {
  ignoreTouches();
  middle_.setX(start_.width() - kOverlap);
  // The middle goes in first, so that the caps cover its overlapping ends.
  for (Picture* piece : {&middle_, &start_, &end_, &full_}) {
    piece->setVisible(false);
    add(*piece);
  }
}

void BarUI::show(double share) {
  const bool isFull = share >= 1 && !full_.name().isEmpty();
  const double length = length_ * std::clamp(share, 0.0, 1.0);
  const double whole = std::trunc(length);
  const bool hasMiddle = whole > 0 && length > shortest_;
  const bool hasPieces = share > 0 && !isFull && (hasMiddle || hasLoneCaps_);
  full_.setVisible(isFull);
  start_.setVisible(hasPieces);
  end_.setVisible(hasPieces);
  middle_.setVisible(hasPieces && hasMiddle);
  // For a length of 543, a share of 0.5 gives 271.5: whole is 271, the middle becomes 273 wide,
  // and the end cap starts 271 after the start cap's right edge.
  if (hasMiddle) middle_.setWidth(whole + 2 * kOverlap);
  end_.setX(start_.width() + (hasMiddle ? whole : 0));
}
