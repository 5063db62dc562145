#pragma once
#include <cstdint>
#include <string>
#include <vector>

// From which side each character of a text is read. 0: from the left; 1: from the right, as Hebrew and Arabic
// are; 2: a number among the latter, whose digits stand as ever.
std::vector<std::uint8_t> readingLevels(const std::u32string& text);

// The characters from `first` up to `last`, which share a line, in the order in which they stand from left to
// right.
std::vector<std::size_t> fromLeftToRight(const std::vector<std::uint8_t>& levels, std::size_t first,
                                         std::size_t last);
