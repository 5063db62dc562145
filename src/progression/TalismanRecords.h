#pragma once
#include <array>
#include <cstddef>

// A keepsake of every fifth level.
struct TalismanRecord {
  const char* title;
  const char* detail;   // whom it was forged for
  const char* texture;  // of its family in "TLSMN_Records/"

  // The highest level that a player must have reached for the talisman at this place in the table, which
  // takes a win at every fifth level.
  static constexpr int unlockedAt(std::size_t place) { return 5 * static_cast<int>(place + 1) + 1; }
};
extern const std::array<TalismanRecord, 35> talismanRecords;
