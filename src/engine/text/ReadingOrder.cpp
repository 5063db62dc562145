#include "engine/text/ReadingOrder.h"

#include <hb.h>

#include <algorithm>
#include <numeric>

#include "engine/text/Utf8.h"

namespace {
constexpr char32_t firstFromRight = 0x590;  // where Hebrew begins

enum class Side { left, right, number, mark, either };

Side sideOf(char32_t character) {
  hb_unicode_funcs_t* const unicode = hb_unicode_funcs_get_default();
  const auto category = hb_unicode_general_category(unicode, character);
  if (category == HB_UNICODE_GENERAL_CATEGORY_DECIMAL_NUMBER) return Side::number;
  if (isMark(character)) return Side::mark;
  if (category < HB_UNICODE_GENERAL_CATEGORY_LOWERCASE_LETTER ||
      category > HB_UNICODE_GENERAL_CATEGORY_UPPERCASE_LETTER)
    return Side::either;
  const hb_script_t script = hb_unicode_script(unicode, character);
  return hb_script_get_horizontal_direction(script) == HB_DIRECTION_RTL ? Side::right : Side::left;
}
}  // namespace

// What has no side of its own goes with the letters around it. Where both kinds meet, the text as a whole is
// read from the left: it is a sentence of ours with a name in it.
std::vector<std::uint8_t> readingLevels(const std::u32string& text) {
  std::vector<std::uint8_t> levels(text.size());
  if (std::ranges::all_of(text, [](char32_t character) { return character < firstFromRight; })) return levels;

  std::vector<Side> sides;
  for (const char32_t character : text) {
    const Side side = sideOf(character);
    sides.push_back(side == Side::mark && !sides.empty() ? sides.back() : side);
  }
  if (!std::ranges::count(sides, Side::right)) return levels;

  const bool isWhole = !std::ranges::count(sides, Side::left);
  std::ranges::fill(levels, isWhole);
  constexpr std::size_t none = std::u32string::npos;
  std::size_t end = isWhole ? 0 : none;  // of what is read from the right, as long as it may go on
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (sides[i] == Side::left) end = none;
    if (sides[i] != Side::right && !(sides[i] == Side::number && end != none)) continue;
    if (end != none) std::fill(levels.begin() + end, levels.begin() + i, 1);
    levels[i] = sides[i] == Side::number ? 2 : 1;
    end = i + 1;
  }
  return levels;
}

std::vector<std::size_t> fromLeftToRight(const std::vector<std::uint8_t>& levels, std::size_t first,
                                         std::size_t last) {
  std::vector<std::size_t> order(last - first);
  std::iota(order.begin(), order.end(), first);
  for (const int level : {2, 1}) {
    const auto turns = [&](std::size_t character) { return levels[character] >= level; };
    for (auto begin = order.begin(); (begin = std::find_if(begin, order.end(), turns)) != order.end();) {
      const auto end = std::find_if_not(begin, order.end(), turns);
      std::reverse(begin, end);
      begin = end;
    }
  }
  return order;
}
