#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// The music that is at hand. A folder's tracks are put here when a screen wants them, and taken away when it
// is done. They stream from their files, so neither takes any time.
class MusicShelf {
 public:
  explicit MusicShelf(std::filesystem::path folder) : folder_(std::move(folder)) {}

  // All tracks of a folder, named after their files. A missing folder is logged and skipped.
  void add(const std::string& folder);
  // One track by its name; a stranger's does nothing.
  void remove(const std::string& track) { tracks_.erase(track); }

  // The files of the tracks whose names begin so, in the order of the names.
  std::vector<std::filesystem::path> find(std::string_view prefix) const;

 private:
  std::filesystem::path folder_;
  std::map<std::string, std::filesystem::path> tracks_;
};
