#pragma once
#include <functional>
#include <memory>

// A part of a screen that is made when it is first used: the screen opens sooner, and few visits need them
// all.
//   Later<RewardUI> reward_{[this](RewardUI& reward) { reward.listen("CloseEvent", this, &MainCDC::next); }};
template <class Part>
class Later {
 public:
  explicit Later(std::function<void(Part&)> made) : made_(std::move(made)) {}
  Part& operator*() {
    if (!part_) {
      part_ = std::make_unique<Part>();
      made_(*part_);
    }
    return *part_;
  }
  Part* operator->() { return &**this; }
  Part* get() const { return part_.get(); }  // none before its first use

 private:
  std::function<void(Part&)> made_;
  std::unique_ptr<Part> part_;
};
