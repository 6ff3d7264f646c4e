#pragma once
// The colours that a pet can be dyed in: eleven, each in ten shades from dark to light.
#include <QtGlobal>
#include <optional>

struct PetColors {
  static constexpr int kColors = 11, kShades = 10;

  static std::optional<quint32> rgb(
      int colorId);  // ids count from 1; 0 and unknown ones are a pet's own colours
};
