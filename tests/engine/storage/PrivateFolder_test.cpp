#include "engine/storage/PrivateFolder.h"

#include <gmock/gmock.h>
#include <sys/resource.h>
#include <sys/stat.h>

#include <filesystem>
#include <fstream>

#include "engine/storage/BreakableDisk.h"
#include "engine/storage/DiskFiles.h"
#include "engine/storage/MemoryFiles.h"

using testing::AnyOf;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Optional;

namespace {

// A file of these tests is good if it ends with a full stop.
std::string loadGood(PrivateFolder& folder, const std::string& path = "save/player") {
  std::string found = "nothing";
  folder.load(path, [&](const std::string& content) {
    if (!content.ends_with('.')) return false;
    found = content;
    return true;
  });
  return found;
}

// A disk that holds "First." and, as the newer version, "Second.".
void saveTwice(BreakableDisk& disk) {
  PrivateFolder folder(disk);
  ASSERT_TRUE(folder.write("save/player", "First."));
  ASSERT_TRUE(folder.write("save/player", "Second."));
  disk.calls = 0;
}

TEST(PrivateFolder, LeavesAloneWhatCannotBeReadNow) {
  struct LockedFiles : MemoryFiles {
    std::string locked;
    std::optional<std::string> read(const std::string& path) override {
      return path == locked ? std::nullopt : MemoryFiles::read(path);
    }
  } disk;
  PrivateFolder folder(disk);
  for (const char* current : {"Second.", "Seco"})
    for (const char* locked : {"save/player", "save/player.previous"}) {
      disk.files = {{"save/player", current}, {"save/player.previous", "First."}};
      disk.locked = locked;
      const auto before = disk.files;
      const bool isNeeded = locked == std::string("save/player") || current == std::string("Seco");
      const auto isGood = [](const std::string& content) { return content.ends_with('.'); };
      EXPECT_EQ(folder.load("save/player", isGood),
                isNeeded ? PrivateFolder::Version::unreadable : PrivateFolder::Version::current);
      EXPECT_EQ(disk.files, before);
    }
}

class EitherDisk : public testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(WithAndWithoutLinks, EitherDisk, testing::Bool());

TEST_P(EitherDisk, KeepsTheOldContentWhenAnyCallOfAWriteFails) {
  for (int call = 1;; call++) {
    BreakableDisk disk;
    disk.hasLinks = GetParam();
    saveTwice(disk);
    disk.failingCall = call;

    PrivateFolder folder(disk);
    const bool isSaved = folder.write("save/player", "Third.");
    if (disk.calls < call) {
      EXPECT_GT(call, 5) << "too few calls to save safely";
      break;
    }
    EXPECT_THAT(loadGood(folder), AnyOf("Third.", isSaved ? "Third." : "Second.")) << "call " << call;

    disk.failingCall = 0;
    EXPECT_TRUE(folder.write("save/player", "Fourth."));
    EXPECT_EQ(loadGood(folder), "Fourth.");
  }
}

TEST_P(EitherDisk, HoldsTheOldOrTheNewContentWheneverThePowerIsCut) {
  for (int call = 1;; call++) {
    bool isDone = false;
    unsigned combinations = 1;
    for (unsigned written = 0; written < combinations; written++) {
      BreakableDisk disk;
      disk.hasLinks = GetParam();
      saveTwice(disk);
      disk.failingCall = call;
      disk.isPowerCut = true;

      PrivateFolder folder(disk);
      const bool isSaved = folder.write("save/player", "Third.");
      isDone = disk.calls < call;
      combinations = 1u << disk.unflushedChanges();
      disk.restart(written);
      EXPECT_THAT(loadGood(folder), AnyOf("Third.", isSaved ? "Third." : "Second."))
          << "call " << call << ", changes " << written;
    }
    if (isDone) break;
  }
}

TEST(PrivateFolder, FindsThePreviousVersionEvenWhenThePowerIsCutWhileItIsPutBack) {
  for (int call = 1; call < 6; call++)
    for (unsigned written = 0; written < 8; written++) {
      BreakableDisk disk;
      saveTwice(disk);
      PrivateFolder folder(disk);
      ASSERT_TRUE(folder.write("save/player", "Spoil"));
      disk.calls = 0;
      disk.failingCall = call;
      disk.isPowerCut = true;
      EXPECT_EQ(loadGood(folder), "Second.");
      disk.restart(written);
      EXPECT_EQ(loadGood(folder), "Second.") << "call " << call << ", changes " << written;
    }
}

TEST(PrivateFolder, SetsDamagedContentAsideAndNeverKeepsItAsThePreviousVersion) {
  MemoryFiles memory;
  PrivateFolder folder(memory);
  ASSERT_TRUE(folder.write("save/player", "First."));
  ASSERT_TRUE(folder.write("save/player", "Second."));
  memory.files["save/player"] = "Seco";

  EXPECT_EQ(loadGood(folder), "First.");
  EXPECT_EQ(memory.files["save/player.damaged"], "Seco");
  ASSERT_TRUE(folder.write("save/player", "Third."));
  memory.files["save/player"] = "";
  EXPECT_EQ(loadGood(folder), "First.");

  memory.files["save/player"] = "Fir";
  EXPECT_EQ(loadGood(folder), "nothing");
  EXPECT_FALSE(memory.files.contains("save/player"));
  EXPECT_EQ(memory.files["save/player.damaged"], "Fir");
}

TEST(PrivateFolder, SavesOnAFullDiskByGivingUpThePreviousVersion) {
  struct FullDisk : MemoryFiles {
    bool writeFlushed(const std::string& path, const std::string& content) override {
      return files.size() < 2 && MemoryFiles::writeFlushed(path, content);
    }
  } disk;
  PrivateFolder folder(disk);
  for (const char* content : {"First.", "Second.", "Third.", "Fourth."}) {
    EXPECT_TRUE(folder.write("save/player", content));
    EXPECT_EQ(loadGood(folder), content);
  }
  EXPECT_EQ(disk.files["save/player.previous"], "Third.");

  // Never the only one.
  disk.files = {{"save/player.previous", "Old."}, {"save/other", ""}};
  EXPECT_FALSE(folder.write("save/player", "New."));
  EXPECT_EQ(loadGood(folder), "Old.");
}

TEST(PrivateFolder, RefusesPathsThatLeadElsewhere) {
  MemoryFiles memory;
  PrivateFolder folder(memory);
  for (const char* path :
       {"", "/", "/etc", "a/", "a//b", "..", "../a", "a/../b", "a.b", "a b", "a\\b", "\xc3\xa9"}) {
    memory.files[path] = "There.";
    EXPECT_FALSE(folder.write(path, "x")) << path;
    EXPECT_FALSE(folder.exists(path)) << path;
    EXPECT_EQ(folder.read(path), std::nullopt) << path;
    EXPECT_EQ(loadGood(folder, path), "nothing") << path;
    EXPECT_TRUE(folder.remove(path));
    EXPECT_TRUE(memory.files.contains(path)) << path;
  }
  EXPECT_TRUE(folder.write("a/B_7-x", "x"));
}

class OnDisk : public testing::Test {
 protected:
  void SetUp() override {
    std::string name = (std::filesystem::temp_directory_path() / "lumarix-XXXXXX").string();
    ASSERT_NE(mkdtemp(name.data()), nullptr);
    root = name;
  }
  void TearDown() override { std::filesystem::remove_all(root); }

  std::filesystem::path root;
};

TEST_F(OnDisk, WritesListsAndRemovesFiles) {
  DiskFiles disk(root);
  PrivateFolder folder(disk);
  EXPECT_THAT(folder.list("save"), IsEmpty());
  EXPECT_TRUE(folder.remove("save/player"));

  const std::string content = std::string(100000, 'x') + std::string("\0\n", 2);
  ASSERT_TRUE(folder.write("save/player", "old"));
  ASSERT_TRUE(folder.write("save/player", content));
  ASSERT_TRUE(folder.write("save/deep/er", ""));
  EXPECT_THAT(folder.read("save/player"), Optional(content));
  EXPECT_THAT(folder.read("save/deep/er"), Optional(std::string()));
  EXPECT_THAT(folder.read("save/deep"), Optional(std::string()));

  ASSERT_TRUE(folder.write("save/another", "x"));
  EXPECT_THAT(folder.list("save"), ElementsAre("another", "player"));
  std::filesystem::remove(root / "save/player");
  EXPECT_THAT(folder.list("save"), ElementsAre("another", "player"));
  EXPECT_THAT(folder.read("save/player"), Optional(std::string("old")));

  EXPECT_TRUE(folder.remove("save/player"));
  EXPECT_FALSE(folder.exists("save/player"));
  EXPECT_THAT(folder.list("save"), ElementsAre("another"));
}

TEST_F(OnDisk, NeverWaitsForAPipeInPlaceOfAFile) {
  DiskFiles disk(root);
  PrivateFolder folder(disk);
  ASSERT_TRUE(folder.write("save/player", "First."));
  ASSERT_TRUE(folder.write("save/player", "Second."));
  std::filesystem::remove(root / "save/player");
  for (const char* name : {"save/player", "save/player.new"})
    ASSERT_EQ(mkfifo((root / name).c_str(), 0600), 0);
  EXPECT_EQ(loadGood(folder), "First.");
  EXPECT_TRUE(folder.write("save/player", "Third."));
  EXPECT_EQ(loadGood(folder), "Third.");
}

// Whatever has filled it, the game must start.
TEST_F(OnDisk, AFileOfManyGigabytesIsDamaged) {
  DiskFiles disk(root);
  PrivateFolder folder(disk);
  ASSERT_TRUE(folder.write("save/player", "First."));
  ASSERT_TRUE(folder.write("save/player", "Second."));
  std::filesystem::remove(root / "save/player");
  std::ofstream(root / "save/player") << "Second.";
  std::filesystem::resize_file(root / "save/player", 1ull << 33);  // without any room on the disk
  EXPECT_EQ(loadGood(folder), "First.");
  EXPECT_EQ(std::filesystem::file_size(root / "save/player.damaged"), 1ull << 33) << "nothing is thrown away";
}

TEST_F(OnDisk, TellsAFolderThatCannotBeReadFromOneThatIsNotThere) {
  std::filesystem::create_symlink(root / "disk", root / "link");
  DiskFiles behindLink(root / "link/game"), missing(root / "missing");
  EXPECT_TRUE(missing.isReadable("save"));
  EXPECT_FALSE(behindLink.isReadable("save")) << "its disk is still to come";
  std::filesystem::create_directories(root / "disk/game");
  EXPECT_TRUE(behindLink.isReadable("save"));
  std::ofstream(root / "disk/game/save") << "no folder";
  EXPECT_FALSE(behindLink.isReadable("save"));
}

TEST_F(OnDisk, LocksNobodyOutWhoOnceUsedAnotherAccount) {
  const mode_t mask = umask(022);
  DiskFiles disk(root / "game");
  EXPECT_TRUE(PrivateFolder(disk).write("save/player", "x"));
  umask(mask);
  const auto permissions = std::filesystem::status(root / "game/save/player").permissions();
  EXPECT_NE(permissions & std::filesystem::perms::others_read, std::filesystem::perms::none);
  EXPECT_EQ(std::filesystem::status(root / "game").permissions(), std::filesystem::perms::owner_all)
      << "strangers stay outside";
}

TEST_F(OnDisk, BelongsToOneProgramAtATime) {
  {
    DiskFiles first(root);
    EXPECT_TRUE(first.claim());
    EXPECT_FALSE(DiskFiles(root).claim());
  }
  EXPECT_TRUE(DiskFiles(root).claim());
  EXPECT_TRUE(DiskFiles(root / "missing").claim());
}

TEST_F(OnDisk, KeepsTheOldFileWhenTheDiskIsFull) {
  DiskFiles disk(root);
  PrivateFolder folder(disk);
  ASSERT_TRUE(folder.write("save/player", "Old."));

  rlimit limit{};
  getrlimit(RLIMIT_FSIZE, &limit);
  const rlimit full{4096, limit.rlim_max};
  setrlimit(RLIMIT_FSIZE, &full);
  const bool isSaved = folder.write("save/player", std::string(10000, 'x'));
  setrlimit(RLIMIT_FSIZE, &limit);

  EXPECT_FALSE(isSaved);
  EXPECT_THAT(folder.read("save/player"), Optional(std::string("Old.")));
  EXPECT_FALSE(std::filesystem::exists(root / "save/player.new"));
}

}  // namespace
