#pragma once
#include <string>
#include <string_view>
#include <vector>

// Characters of a UTF-8 text. Bytes that make no character count as one U+FFFD each.
std::u32string charactersOf(std::string_view text);
std::string textOf(char32_t character);
// Accents, vowel signs and the like, which stand on or beside the letter before them.
bool isMark(char32_t character);
// Nothing that a reader could see: spaces of any kind, and what only tells how to write the rest.
bool isBlank(std::string_view text);
// The text cut into what a reader takes for one letter each: accents and the like stay with the letter that
// they belong to.
std::vector<std::string> lettersOf(std::string_view text);
// The letters that a single line can hold: no line breaks, no control characters, nothing broken.
std::vector<std::string> lineLettersOf(std::string_view text);
