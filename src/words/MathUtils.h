#pragma once
#include <string>

// Shares of a range that meters and levels count with: always cut, never rounded, and exact for whole
// numbers.
namespace MathUtils {
inline double cutShare(double value, double maximum, double minimum, int parts) {
  if (maximum == minimum) return 0;
  return static_cast<double>(static_cast<long>((value - minimum) * parts / (maximum - minimum))) / parts;
}
// To two decimals.
inline double percentage(double value, double maximum, double minimum = 0) {
  return cutShare(value, maximum, minimum, 100);
}
// To three decimals.
inline double percentage3(double value, double maximum, double minimum = 0) {
  return cutShare(value, maximum, minimum, 1000);
}
// The number that pictures carry in their names: frame 1 is "0000".
inline std::string prependZerosForFrameNumber(int frame) {
  const std::string number = std::to_string(frame - 1);
  return std::string(number.size() < 4 ? 4 - number.size() : 0, '0') + number;
}
// A time as "01:05", with hours in front when there are any.
inline std::string convertToHHMMSS(int seconds) {
  const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  const int hours = seconds / 3600;
  return (hours ? twoDigits(hours) + ":" : "") + twoDigits(seconds / 60 % 60) + ":" + twoDigits(seconds % 60);
}
}  // namespace MathUtils
