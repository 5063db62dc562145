#include "engine/sound/MusicShelf.h"

#include <iostream>

MusicShelf::MusicShelf(const std::filesystem::path& folder) {
  std::error_code missing;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder, missing)) {
    if (file.path().extension() == ".ogg") tracks_[file.path().stem().string()] = file.path();
  }
  if (missing) std::cerr << folder.string() << ": no music: " << missing.message() << "\n";
}

std::vector<std::filesystem::path> MusicShelf::find(std::string_view prefix) const {
  std::vector<std::filesystem::path> found;
  for (const auto& [name, path] : tracks_) {
    if (!prefix.empty() && name.starts_with(prefix)) found.push_back(path);
  }
  return found;
}
