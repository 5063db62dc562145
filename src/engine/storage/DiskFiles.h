#pragma once

#include "engine/storage/FileCalls.h"

// Files below one folder of the real disk. The folder is made when it is claimed, or with the first file.
class DiskFiles : public FileCalls {
 public:
  explicit DiskFiles(std::string root);
  ~DiskFiles() override;
  DiskFiles(const DiskFiles&) = delete;
  DiskFiles& operator=(const DiskFiles&) = delete;

  // Claims the folder until this object ends. False if another program has claimed it and keeps it: one that
  // is just ending gets a moment. True where the system can't tell.
  [[nodiscard]] bool claim();

  bool exists(const std::string& path) override;
  std::optional<std::string> read(const std::string& path) override;
  bool isReadable(const std::string& folder) override;
  std::vector<std::string> list(const std::string& folder) override;
  bool makeFolder(const std::string& folder) override;
  bool writeFlushed(const std::string& path, const std::string& content) override;
  bool link(const std::string& path, const std::string& secondPath) override;
  bool rename(const std::string& path, const std::string& newPath) override;
  bool remove(const std::string& path) override;
  bool flushFolder(const std::string& folder) override;

 private:
  void makeRoot();

  std::string root_;
  int claim_ = -1;  // descriptor of the folder
};
