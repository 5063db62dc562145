#include "engine/sound/MusicShelf.h"

#include <iostream>

void MusicShelf::add(const std::string& folder) {
  std::error_code missing;
  for (const auto& file : std::filesystem::directory_iterator(folder_ / folder, missing)) {
    if (file.path().extension() == ".ogg") tracks_[file.path().stem().string()] = file.path();
  }
  if (missing) std::cerr << (folder_ / folder).string() << ": " << missing.message() << "\n";
}

std::vector<std::filesystem::path> MusicShelf::find(std::string_view prefix) const {
  std::vector<std::filesystem::path> found;
  for (const auto& [name, path] : tracks_) {
    if (name.starts_with(prefix)) found.push_back(path);
  }
  return found;
}
