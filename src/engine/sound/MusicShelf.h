#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// Knows every piece of music by the name of its file. Music is read while it plays: nothing is loaded here.
class MusicShelf {
 public:
  // Looks into all folders below this one. A missing folder is an empty shelf.
  explicit MusicShelf(const std::filesystem::path& folder);

  // The files of the tracks whose names begin so, in the order of the names. None for an empty text.
  std::vector<std::filesystem::path> find(std::string_view prefix) const;

 private:
  std::map<std::string, std::filesystem::path> tracks_;
};
