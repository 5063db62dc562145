#include "words/GlimraUtils.h"

#include <algorithm>
#include <charconv>
#include <cmath>

std::string GlimraUtils::commafyNumberToString(double number) {
  char digits[340];  // the longest double
  const auto end = std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr;
  std::string text(digits, end);
  const std::size_t first = text.starts_with('-') ? 1 : 0;
  std::size_t at = std::min(text.find('.'), text.size());
  while (at > first + 3) text.insert(at -= 3, 1, ',');
  return text;
}

double GlimraUtils::removeCommaInNumber(std::string text) {
  std::erase(text, ',');
  const auto isBlank = [](char c) { return c == ' ' || (c >= '\t' && c <= '\r'); };
  while (!text.empty() && isBlank(text.back())) text.pop_back();
  text.erase(text.begin(), std::find_if_not(text.begin(), text.end(), isBlank));
  if (text.empty()) return 0;
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc() && end == text.data() + text.size() ? number : std::nan("");
}
