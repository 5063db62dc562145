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
  for (const char c : text) sum = (sum ^ static_cast<unsigned char>(c)) * 16777619u;
  char digits[DIGITS + 1];
  std::snprintf(digits, sizeof digits, "%08x", static_cast<unsigned>(sum));
  return digits;
}

// The checksum covers all that stands before it.
std::string seal(std::string text) {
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
  writeWaiting();
}

void ScrambledFolder::writeText(const std::string& path, const std::string& text) {
  unwritten_[path] = scrambler_.xor_escape(text);
  writeWaiting();
}

void ScrambledFolder::writeWaiting() {
  std::erase_if(unwritten_, [&](const auto& file) {
    const bool isWritten = folder_.write(file.first, file.second);
    if (!isWritten) std::fprintf(stderr, "saves: can't write %s\n", file.first.c_str());
    return isWritten;
  });
}

void ScrambledFolder::writeJson(const std::string& path, const json& value) {
  writeText(path, seal(value.dump(-1, ' ', false, json::error_handler_t::replace)));
}

void ScrambledFolder::remove(const std::string& path) {
  unwritten_.erase(path);
  if (!folder_.remove(path)) std::fprintf(stderr, "saves: can't remove %s\n", path.c_str());
}

PrivateFolder::Version ScrambledFolder::loadText(const std::string& path,
                                                 const std::function<bool(const std::string&)>& accept) {
  return folder_.load(path, [&](const std::string& content) {
    const bool isGood = accept(scrambler_.xor_unescape(content));
    if (!isGood) std::fprintf(stderr, "saves: %s is damaged\n", path.c_str());
    return isGood;
  });
}

PrivateFolder::Version ScrambledFolder::loadJson(const std::string& path,
                                                 const std::function<bool(const json&)>& accept) {
  return loadText(path, [&](const std::string& text) {
    if (isSealBroken(text)) return false;
    const json value = json::parse(text, nullptr, false);
    return !value.is_discarded() && accept(value);
  });
}

bool ScrambledFolder::convertPlainText(const std::string& path,
                                       const std::function<bool(const std::string&)>& isGood) {
  const auto content = folder_.read(path);
  if (!content || isGood(scrambler_.xor_unescape(*content)) || !isGood(*content)) return true;
  return folder_.write(path, scrambler_.xor_escape(*content));
}
