#include "engine/sound/SoundPack.h"

#include <algorithm>
#include <cstring>
#include <iostream>

namespace {

struct Head {
  char mark[8];
  std::uint32_t sounds, rate;
};
struct Entry {
  char name[40];
  std::uint32_t left, right, count;  // samples: the first of each side, and how many
};

}  // namespace

SoundPack::SoundPack(const std::filesystem::path& path) : file_(path) {
  const std::span<const std::byte> bytes = file_.bytes();
  Head head{};
  if (bytes.size() >= sizeof head) std::memcpy(&head, bytes.data(), sizeof head);
  const std::size_t index = sizeof head + head.sounds * sizeof(Entry);
  if (std::memcmp(head.mark, "LMXSOUND", 8) != 0 || head.rate != rate || index > bytes.size()) {
    std::cerr << path.string() << ": no sounds to be found here\n";
    return;
  }
  const std::span all(reinterpret_cast<const std::int16_t*>(bytes.data() + index),
                      (bytes.size() - index) / sizeof(std::int16_t));
  for (std::uint32_t i = 0; i < head.sounds; ++i) {
    Entry entry;
    std::memcpy(&entry, bytes.data() + sizeof head + i * sizeof entry, sizeof entry);
    const std::uint32_t last = std::max(entry.left, entry.right);
    if (last > all.size() || entry.count > all.size() - last) {
      std::cerr << path.string() << ": ends too early\n";
      sounds_.clear();
      return;
    }
    const std::string name(entry.name, strnlen(entry.name, sizeof entry.name));
    sounds_[name] = {all.subspan(entry.left, entry.count), all.subspan(entry.right, entry.count)};
  }
}

SoundPack::Sound SoundPack::find(const std::string& name) const {
  const auto found = sounds_.find(name);
  return found == sounds_.end() ? Sound{} : found->second;
}
