#pragma once
#include <QColor>
#include <algorithm>
#include <cmath>

constexpr double kReadable = 4.5;  // the least contrast of letters

// How much two colours differ in brightness to the eye: from 1, not at all, to 21.
inline double contrast(const QColor& one, const QColor& other) {
  const auto brightness = [](const QColor& color) {
    const auto linear = [](double value) {
      return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.05 + 0.2126 * linear(color.redF()) + 0.7152 * linear(color.greenF()) +
           0.0722 * linear(color.blueF());
  };
  const auto [darker, lighter] = std::minmax({brightness(one), brightness(other)});
  return lighter / darker;
}
