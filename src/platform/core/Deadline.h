#pragma once
// A moment some seconds ahead, for waits that servers count too. It comes in time though the device sleeps
// meanwhile, or somebody sets its clock.
#include <QtGlobal>
#include <optional>

class Deadline {
 public:
  Deadline() = default;  // there is none
  explicit Deadline(int seconds);

  bool isSet() const { return end_.has_value(); }
  int remaining() const;  // seconds, the last one counts in full; 0 without one
  bool expire();          // true once, when it has come

 private:
  std::optional<qint64> end_;
};
