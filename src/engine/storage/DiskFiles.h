#pragma once

#include "engine/storage/FileCalls.h"

// Files below one folder of the real disk.
class DiskFiles : public FileCalls {
 public:
  explicit DiskFiles(std::string root);

  bool exists(const std::string& path) override;
  std::optional<std::string> read(const std::string& path) override;
  std::vector<std::string> list(const std::string& folder) override;
  bool makeFolder(const std::string& folder) override;
  bool writeFlushed(const std::string& path, const std::string& content) override;
  bool link(const std::string& path, const std::string& secondPath) override;
  bool rename(const std::string& path, const std::string& newPath) override;
  bool remove(const std::string& path) override;
  bool flushFolder(const std::string& folder) override;

 private:
  std::string root_;
};
