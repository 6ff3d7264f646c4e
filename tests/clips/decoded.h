#pragma once
#include "platform/view/Clip.h"

// The clip in a file, or none.
inline std::unique_ptr<Clip> decoded(const QByteArray& file) {
  Clock::ByHand time;
  Notifier owner;
  std::unique_ptr<Clip> clip;
  Clip::decode(file, &owner, [&clip](std::unique_ptr<Clip> decoded) { clip = std::move(decoded); });
  time.advance(0);
  return clip;
}
