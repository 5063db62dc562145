/*
 * Keeps scrambled texts and sealed JSON in a private folder and holds on to changes that failed.
 * Writes and removals first go into undone_, and tryAgain attempts everything there, so a later
 * change to a path replaces one still waiting. Loads wrap the caller's check: content is
 * unscrambled, for JSON also tested against its checksum and parsed, and only then offered. A path
 * found unreadable goes into unread_, after which writeText ignores it.
 */
#include "player/ScrambledFolder.h"

#include <cstdint>
#include <cstdio>
#include <nlohmann/json.hpp>
#include <string_view>

namespace {

using nlohmann::json;

constexpr std::string_view CHECKSUM_KEY = R"(,"checksum":")";
constexpr size_t DIGITS = 8;
constexpr std::string_view END = R"("})";

// Differs for any two texts that differ in one place.
std::string checksum(std::string_view text) {
  std::uint32_t sum = 2166136261u;
  // Both steps can be undone in 32 bits, as the multiplier is odd, so one differing byte can't
  // vanish in later rounds. The cast keeps bytes above 127 from being sign-extended where char is
  // signed.
  for (const char c : text) sum = (sum ^ static_cast<unsigned char>(c)) * 16777619u;
  char digits[DIGITS + 1];
  std::snprintf(digits, sizeof digits, "%08x", static_cast<unsigned>(sum));
  return digits;
}

// The checksum covers all that stands before it.
std::string seal(std::string text) {
  // Only objects with content are sealed: `{"a":1}` loses its brace and gets the checksum as a
  // last key. In `{}` the leading comma would make invalid JSON, and an array has no keys.
  if (text.size() <= 2 || !text.ends_with('}')) return text;
  text.pop_back();
  const std::string sum = checksum(text);
  return text.append(CHECKSUM_KEY).append(sum).append(END);
}

bool isSealBroken(std::string_view text) {
  const size_t size = CHECKSUM_KEY.size() + DIGITS + END.size();
  if (text.size() < size) return false;
  const std::string_view content = text.substr(0, text.size() - size), tail = text.substr(content.size());
  return tail.starts_with(CHECKSUM_KEY) && tail.substr(CHECKSUM_KEY.size(), DIGITS) != checksum(content);
}

}  // namespace

ScrambledFolder::ScrambledFolder(PrivateFolder& folder, SaveScrambler scrambler)
    : folder_(folder), scrambler_(std::move(scrambler)) {}

ScrambledFolder::~ScrambledFolder() {
  // The last attempt must not call a listener that may already be gone.
  onChange = nullptr;
  tryAgain();
}

void ScrambledFolder::writeText(const std::string& path, const std::string& text) {
  if (unread_.contains(path)) return;
  undone_[path] = scrambler_.xor_escape(text);
  tryAgain();
}

void ScrambledFolder::writeJson(const std::string& path, const json& value) {
  // Invalid UTF-8 is replaced, where the default handler would throw and nothing would be saved.
  writeText(path, seal(value.dump(-1, ' ', false, json::error_handler_t::replace)));
}

void ScrambledFolder::remove(const std::string& path) {
  undone_[path] = std::nullopt;
  tryAgain();
}

void ScrambledFolder::tryAgain() {
  std::erase_if(undone_, [&](const auto& file) {
    const auto& [path, content] = file;
    return content ? folder_.write(path, *content) : folder_.remove(path);
  });
  // Goes on only when the state changes, so repeated failures are reported once. The listener is
  // called last, when undone_ and fails_ are already settled.
  if (fails_ == !undone_.empty()) return;
  fails_ = !fails_;
  if (fails_)
    std::fprintf(stderr, "saves: can't write %s\n", undone_.begin()->first.c_str());
  else
    std::fprintf(stderr, "saves: all is written now\n");
  if (onChange) onChange(fails_);
}

PrivateFolder::Version ScrambledFolder::loadText(const std::string& path, const PrivateFolder::Accept& accept,
                                                 const PrivateFolder::Accept& orElse) {
  using Version = PrivateFolder::Version;
  bool isRefused = false;
  const auto unscrambled = [&](const PrivateFolder::Accept& wanted) -> PrivateFolder::Accept {
    // An absent check has to stay absent: a wrapper around it would look usable and throw when
    // called.
    if (!wanted) return {};
    return [&](const std::string& content) {
      const bool isGood = wanted(scrambler_.xor_unescape(content));
      isRefused = isRefused || !isGood;
      return isGood;
    };
  };
  const Version version = folder_.load(path, unscrambled(accept), unscrambled(orElse));
  if (version == Version::unreadable) {
    unread_.insert(path);
    std::fprintf(stderr, "saves: %s can't be read now\n", path.c_str());
  } else if (isRefused && version != Version::current) {
    std::fprintf(stderr, "saves: %s is damaged\n", path.c_str());
  }
  return version;
}

PrivateFolder::Version ScrambledFolder::loadJson(const std::string& path, const Accept& accept,
                                                 const Accept& orElse) {
  const auto parsed = [](const Accept& wanted) -> PrivateFolder::Accept {
    if (!wanted) return {};
    return [&](const std::string& text) {
      // Tested on the raw text before parsing, because the checksum covers the exact characters.
      // The value passed on still has its "checksum" key.
      if (isSealBroken(text)) return false;
      const json value = json::parse(text, nullptr, false);
      return !value.is_discarded() && wanted(value);
    };
  };
  return loadText(path, parsed(accept), parsed(orElse));
}

bool ScrambledFolder::convertPlainText(const std::string& path,
                                       const std::function<bool(const std::string&)>& isGood) {
  const auto content = folder_.read(path);
  // A file that doesn't exist needs no conversion and counts as success; one that exists but gives
  // no content does not.
  if (!content) return !folder_.exists(path);
  // The unscrambled reading is tried first, so that a second run doesn't scramble a converted file
  // again.
  if (isGood(scrambler_.xor_unescape(*content)) || !isGood(*content)) return true;
  return folder_.write(path, scrambler_.xor_escape(*content));
}
