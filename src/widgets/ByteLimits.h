#pragma once
#include "platform/view/InputField.h"

// Of a text that the servers measure in bytes: an ASCII character takes one, any other two. What does not fit
// is refused as a whole.
inline InputField::Limits byteLimits(int bytes) {
  const auto size = [](const QString& text) {
    return text.size() + std::ranges::count_if(text, [](QChar c) { return c.unicode() > 127; });
  };
  return {.length = bytes, .accepts = [size, bytes](const QString& text, const QString& entry) {
            return size(text) + size(entry) <= bytes;
          }};
}
