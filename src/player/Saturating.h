#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

// A sum that stops at the largest or smallest int. A file may hold any number, and play adds to it.
inline int saturatingSum(std::int64_t a, std::int64_t b) {
  return static_cast<int>(
      std::clamp<std::int64_t>(a + b, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

inline void saturatingAdd(int& value, std::int64_t amount) {
  value = saturatingSum(value, amount);
}
