#include "engine/sound/SoundPack.h"

#include <gmock/gmock.h>
#include <unistd.h>

#include <cstring>
#include <fstream>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

template <class T>
std::string bytes(T value) {
  return {reinterpret_cast<const char*>(&value), sizeof value};
}

std::string entry(std::string name, std::uint32_t left, std::uint32_t right, std::uint32_t count) {
  name.resize(40);
  return name + bytes(left) + bytes(right) + bytes(count);
}

std::filesystem::path file(const std::string& content) {
  const std::filesystem::path path = testing::TempDir() + std::to_string(getpid()) + ".pack";
  std::ofstream(path, std::ios::binary) << content;
  return path;
}

}  // namespace

TEST(SoundPack, FindsSoundsByName) {
  const std::string head = "LMXSOUND" + bytes(std::uint32_t{2}) + bytes(std::uint32_t{44100});
  const std::string samples = bytes(std::int16_t{1}) + bytes(std::int16_t{-2}) + bytes(std::int16_t{3});
  const auto path = file(head + entry("Bell", 0, 0, 1) + entry("Drop", 1, 0, 2) + samples);
  const SoundPack pack(path);
  EXPECT_THAT(pack.find("Bell").right, ElementsAre(1));
  EXPECT_THAT(pack.find("Drop").left, ElementsAre(-2, 3));
  EXPECT_THAT(pack.find("Drop").right, ElementsAre(1, -2));
  EXPECT_THAT(pack.find("bell").left, IsEmpty());
  std::filesystem::remove(path);
}

TEST(SoundPack, IsEmptyWhenTheFileIsMissingOrDamaged) {
  const auto head = [](std::uint32_t count) {
    return "LMXSOUND" + bytes(count) + bytes(std::uint32_t{44100});
  };
  const std::string cases[]{"",
                            "LMX",
                            head(1),
                            head(0xffffffff),
                            head(1) + entry("Bell", 0, 0, 9),
                            head(1) + entry("Bell", 0xffffffff, 0, 2) + bytes(std::int16_t{1}),
                            head(1) + entry("Bell", 0, 1, 1) + bytes(std::int16_t{1}),
                            std::string(100, 'x')};
  for (const std::string& content : cases) EXPECT_EQ(SoundPack(file(content)).size(), 0u) << content.size();
  std::filesystem::remove(file(""));
  EXPECT_EQ(SoundPack(testing::TempDir() + "nothing here").size(), 0u);
}
