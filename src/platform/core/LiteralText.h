#pragma once
// A text as the argument of a template: Row<"name">.
#include <algorithm>
#include <cstddef>

template <size_t N>
struct LiteralText {
  constexpr LiteralText(const char (&source)[N]) { std::copy_n(source, N, text); }
  char text[N];
};
