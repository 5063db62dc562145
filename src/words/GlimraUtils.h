#pragma once
#include <string>

// Numbers as the player reads them.
namespace GlimraUtils {
// With a comma between every three digits before the decimal point.
std::string commafyNumberToString(double number);
// The number that such a text shows. An empty text is 0, any other that is no number is not-a-number.
double removeCommaInNumber(std::string text);
}  // namespace GlimraUtils
