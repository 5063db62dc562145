/*
 * Scrambles text by XORing its UTF-16 units with a repeated key and writing the result as percent
 * escapes. xor_unescape undoes the steps in the opposite order, so both directions need the same
 * key. With the key "A", the text "b" becomes 0x62 ^ 0x41 = 0x23 and is written as %23.
 */
#include "player/SaveScrambler.h"

#include <cmath>
#include <string_view>

#include "engine/text/Utf8.h"

namespace {

constexpr char32_t UNKNOWN = 0xFFFD;

bool isHighSurrogate(char32_t unit) {
  return unit >= 0xD800 && unit < 0xDC00;
}
bool isLowSurrogate(char32_t unit) {
  return unit >= 0xDC00 && unit < 0xE000;
}

std::u16string toUnits(const std::string& text) {
  std::u16string units;
  units.reserve(text.size());
  for (char32_t character : charactersOf(text)) {
    if (character >= 0x10000) {
      // 0x1F600 becomes 0xD83D here and 0xDE00 below. The high half must be added first, because
      // the next line overwrites the character.
      units += static_cast<char16_t>(0xD800 + ((character - 0x10000) >> 10));
      character = 0xDC00 + (character & 0x3FF);
    }
    units += static_cast<char16_t>(character);
  }
  return units;
}

std::string toText(const std::u16string& units) {
  std::string text;
  text.reserve(units.size());
  for (size_t i = 0; i < units.size(); i++) {
    char32_t character = units[i];
    // The ++i below skips the second half of a pair. A half without its partner is no character of
    // its own and becomes UNKNOWN.
    if (isHighSurrogate(character) && i + 1 < units.size() && isLowSurrogate(units[i + 1]))
      character = 0x10000 + ((character - 0xD800) << 10) + (units[++i] - 0xDC00);
    else if (isHighSurrogate(character) || isLowSurrogate(character))
      character = UNKNOWN;
    text += textOf(character);
  }
  return text;
}

// The test for below 0x80 guards the cast: 0x140 would otherwise be cut to 0x40, which is "@". The
// percent sign is not in the set, so a literal one is escaped too and can't be mistaken for the
// start of an escape.
bool staysAsItIs(char16_t unit) {
  return (unit >= '0' && unit <= '9') || (unit >= 'A' && unit <= 'Z') || (unit >= 'a' && unit <= 'z') ||
         (unit < 0x80 && std::string_view("@*_+-./").find(static_cast<char>(unit)) != std::string_view::npos);
}

std::string escape(const std::u16string& units) {
  constexpr const char* DIGITS = "0123456789ABCDEF";
  std::string text;
  text.reserve(units.size() * 3);
  for (const char16_t unit : units) {
    if (staysAsItIs(unit)) {
      text += static_cast<char>(unit);
      continue;
    }
    // Two digits below 0x100, four from there on: 0xE9 gives %E9, and 0x20AC gives %u20AC.
    text += unit < 0x100 ? "%" : "%u";
    for (int shift = unit < 0x100 ? 4 : 12; shift >= 0; shift -= 4) text += DIGITS[unit >> shift & 0xF];
  }
  return text;
}

int digitValue(char16_t digit) {
  if (digit >= '0' && digit <= '9') return digit - '0';
  if (digit >= 'A' && digit <= 'F') return digit - 'A' + 10;
  if (digit >= 'a' && digit <= 'f') return digit - 'a' + 10;
  return -1;
}

// The value of so many hexadecimal digits, -1 if they aren't all there.
int readDigits(const std::u16string& text, size_t start, size_t count) {
  if (start + count > text.size()) return -1;
  int value = 0;
  for (size_t i = start; i < start + count; i++) {
    const int digit = digitValue(text[i]);
    if (digit < 0) return -1;
    value = value * 16 + digit;
  }
  return value;
}

std::u16string unescape(const std::u16string& text) {
  std::u16string units;
  units.reserve(text.size());
  for (size_t i = 0; i < text.size(); i++) {
    if (text[i] == '%') {
      const bool isLong = i + 1 < text.size() && text[i + 1] == 'u';
      const size_t start = i + (isLong ? 2 : 1), count = isLong ? 4 : 2;
      // An escape without all its digits is no error: its percent sign is copied below like any
      // other unit, so "%4" stays "%4".
      if (const int value = readDigits(text, start, count); value >= 0) {
        units += static_cast<char16_t>(value);
        i = start + count - 1;
        continue;
      }
    }
    units += text[i];
  }
  return units;
}

}  // namespace

// `bypass` looks at KEY, not at the moved-from `key`, and relies on KEY being declared first. An
// empty key has to mean bypass, since xor_units divides by its size.
SaveScrambler::SaveScrambler(std::string key, bool isOff)
    : KEY(std::move(key)), bypass(isOff || KEY.empty()) {}

std::string SaveScrambler::xor_escape(const std::string& source) const {
  return bypass ? source : escape(xor_units(toUnits(source)));
}

std::string SaveScrambler::xor_unescape(const std::string& source) const {
  return bypass ? source : toText(xor_units(unescape(toUnits(source))));
}

std::u16string SaveScrambler::xor_units(std::u16string source) const {
  if (bypass) return source;
  // A key byte changes only the low byte of a unit, so a surrogate stays one of the same kind.
  for (size_t i = 0; i < source.size(); i++) source[i] ^= static_cast<unsigned char>(KEY[i % KEY.size()]);
  return source;
}

std::string SaveScrambler::generateRandomKey(int length, const std::function<double()>& random,
                                             const std::string& charsToUse) {
  std::string key;
  // The index stays in range only because `random` is below 1. From "abcd", 0.5 picks index 2,
  // "c".
  for (int i = 0; i < length; i++)
    key += charsToUse[static_cast<size_t>(std::floor(random() * static_cast<double>(charsToUse.size())))];
  return key;
}
