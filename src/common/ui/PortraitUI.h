#pragma once
#include "common/ui/ResourceUI.h"

// The picture that a player has of himself. Who has none is shown by the one for nobody.
class PortraitUI : public ResourceUI {
 public:
  using ResourceUI::ResourceUI;
  explicit PortraitUI(double size) : ResourceUI({.size = {size, size}, .isKept = true}) {}
  void show(const QString& largePic);
};
