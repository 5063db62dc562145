#pragma once
#include <bitset>

// The gems with a power of their own.
enum class Special { none, starfire, orion, darezido, rainbow, waterBomb };
inline constexpr int specialKinds = 6;

// What sets one off.
enum class Trigger { swap, match, special, hammer, bomb, lightning, finalSurge };
inline constexpr int triggerKinds = 7;

// Which kinds of special gem were set off by what since the board last rested: their big numbers and points
// go by it.
class Breakers {
 public:
  void set(Trigger by, Special gem) { flags_[at(by, gem)] = true; }
  void clear(Trigger by, Special gem) { flags_[at(by, gem)] = false; }
  bool has(Trigger by, Special gem) const { return flags_[at(by, gem)]; }
  bool has(Trigger by) const { return (flags_ & all(by)).any(); }
  void clear(Trigger by) { flags_ &= ~all(by); }

 private:
  using Flags = std::bitset<triggerKinds * specialKinds>;
  Flags flags_;

  static std::size_t at(Trigger by, Special gem) {
    return static_cast<std::size_t>(by) * specialKinds + static_cast<std::size_t>(gem);
  }
  static Flags all(Trigger by) { return Flags((1u << specialKinds) - 1) << at(by, Special::none); }
};
