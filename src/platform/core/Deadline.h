#pragma once
// A moment some seconds ahead, for waits that servers count too.
#include <algorithm>
#include <optional>

#include "platform/core/Clock.h"

class Deadline {
 public:
  Deadline() = default;  // there is none
  explicit Deadline(int seconds) : end_(Clock::now() + std::max(seconds, 0) * 1000ll) {}

  bool isSet() const { return end_.has_value(); }
  // Seconds, the last one counts in full; 0 without one.
  int remaining() const { return end_ ? int(std::max(0ll, *end_ - Clock::now() + 999) / 1000) : 0; }
  // True once, when it has come.
  bool expire() {
    if (!end_ || remaining() > 0) return false;
    end_.reset();
    return true;
  }

 private:
  std::optional<qint64> end_;
};
