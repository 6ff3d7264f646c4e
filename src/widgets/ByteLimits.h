#pragma once
#include "platform/view/InputField.h"

// Of a text that the servers measure in bytes: an ASCII character takes one, any other two.
inline InputField::Limits byteLimits(int bytes) {
  return {.length = bytes, .size = [](QStringView text) {
            return text.size() + std::ranges::count_if(text, [](QChar c) { return c.unicode() > 127; });
          }};
}
