#pragma once

#include <functional>
#include <string>

// Makes saved text unreadable at a glance, so that nobody changes it in passing. Whoever wants to can undo
// it: it keeps no secret and proves nothing.
//
// Works on the text's UTF-16 units, and gives plain ASCII. All texts here are UTF-8.
class SaveScrambler {
 public:
  explicit SaveScrambler(std::string key, bool isOff = false);

  const std::string KEY;
  const bool bypass;  // both directions leave the text as it is

  std::string xor_escape(const std::string& source) const;
  std::string xor_unescape(const std::string& source) const;
  // The key alone, without the escape: its own inverse.
  std::u16string xor_units(std::u16string source) const;

  // Letters and digits without Y and j; T comes twice as often.
  static constexpr const char* KEY_CHARACTERS =
      "0123456789ABCDEFGHIJKLMNOPQRSTUVWXTZabcdefghiklmnopqrstuvwxyz";
  // `random` gives numbers from 0 to below 1.
  static std::string generateRandomKey(int length, const std::function<double()>& random,
                                       const std::string& charsToUse = KEY_CHARACTERS);
};
