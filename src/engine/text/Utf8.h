#pragma once
#include <string>
#include <string_view>

// Characters of a UTF-8 text. Bytes that make no character count as one U+FFFD each.
std::u32string charactersOf(std::string_view text);
std::string textOf(char32_t character);
