#pragma once
#include <filesystem>
#include <vector>

#include "engine/app/Screen.h"

// Small pictures side by side, so that one sees which of them look alike.
class ContactSheet {
 public:
  void add(const Screen& screen);  // what it drew last
  // Throws std::runtime_error when that fails.
  void save(const std::filesystem::path& file) const;

 private:
  int width_ = 0, height_ = 0;  // of a small picture
  std::vector<Pixels> pictures_;
};
