#pragma once
#include "widgets/ResourceUI.h"

// The picture that a player has of himself, with round corners as the frames around it have. For a player
// without one stands that of nobody, and for one that can't be had a plain sign. On screens that stretch a
// frame it still fills that and loses a little of its edges, so that faces keep their proportions; where it
// stands free it is `isWhole` instead.
class PortraitUI : public ResourceUI {
 public:
  static constexpr double kRound = 0.12;

  explicit PortraitUI(ResourceFit fit);
  explicit PortraitUI(double size) : PortraitUI(ResourceFit{.size = {size, size}, .isKept = true}) {}
  void show(const QString& largePic);

 private:
  Picture nobody_{"text", "NobodyPic"};
};
