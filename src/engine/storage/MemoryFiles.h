#pragma once

#include <map>

#include "engine/storage/FileCalls.h"

// Files that end with the program, for worlds without a disk. The content is open to whoever wants to look at
// it or spoil it, and it can behave like a disk in trouble.
class MemoryFiles : public FileCalls {
 public:
  std::map<std::string, std::string> files;
  bool isOutOfReach = false;  // nobody can look into its folders
  bool isFull = false;
  std::string locked;  // what begins like this can't be read now

  bool exists(const std::string& path) override { return files.contains(path); }
  std::optional<std::string> read(const std::string& path) override {
    const auto file = files.find(path);
    const bool isLocked = !locked.empty() && path.starts_with(locked);
    return file == files.end() || isLocked ? std::nullopt : std::optional(file->second);
  }
  bool isReadable(const std::string&) override { return !isOutOfReach; }
  std::vector<std::string> list(const std::string& folder) override {
    std::vector<std::string> names;
    if (isOutOfReach) return names;
    const std::string start = folder.empty() ? "" : folder + "/";
    for (const auto& [path, content] : files)
      if (path.starts_with(start) && path.find('/', start.size()) == std::string::npos)
        names.push_back(path.substr(start.size()));
    return names;
  }
  bool makeFolder(const std::string&) override { return true; }
  bool writeFlushed(const std::string& path, const std::string& content) override {
    if (isFull) return false;
    files[path] = content;
    return true;
  }
  bool link(const std::string& path, const std::string& secondPath) override {
    return files.contains(path) && files.emplace(secondPath, files[path]).second;
  }
  bool rename(const std::string& path, const std::string& newPath) override {
    auto file = files.extract(path);
    if (!file) return false;
    files[newPath] = std::move(file.mapped());
    return true;
  }
  bool remove(const std::string& path) override {
    files.erase(path);
    return true;
  }
  bool flushFolder(const std::string&) override { return true; }
};
