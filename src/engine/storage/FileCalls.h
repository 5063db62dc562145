#pragma once

#include <optional>
#include <string>
#include <vector>

// The few calls to a file system that saving needs. Behind this interface a disk can be replaced by memory,
// by one that is full, or by one that loses its power. Paths are relative, with "/" between the parts.
class FileCalls {
 public:
  virtual ~FileCalls() = default;

  // True also where the system won't tell: what may be there must not be taken for lost.
  virtual bool exists(const std::string& path) = 0;
  // Nothing if the file is missing, or if it exists but can't be read now: another time it may be whole. What
  // is there but is no ordinary file holds nothing.
  virtual std::optional<std::string> read(const std::string& path) = 0;
  // Whether `list` tells the truth. False for a folder that is there, or may be, but can't be looked into.
  virtual bool isReadable(const std::string& folder) = 0;
  // The names of the files in a folder, in no order. Empty if there is no such folder.
  virtual std::vector<std::string> list(const std::string& folder) = 0;

  // Each of these says whether it was done.

  // Makes missing parents too. True if the folder is there already.
  [[nodiscard]] virtual bool makeFolder(const std::string& folder) = 0;
  // Returns when the content is on the disk. A failure may leave a part of it.
  [[nodiscard]] virtual bool writeFlushed(const std::string& path, const std::string& content) = 0;
  // A second name for the same content. Some systems have no such thing.
  [[nodiscard]] virtual bool link(const std::string& path, const std::string& secondPath) = 0;
  // Takes the place of a file of the new name, in one step.
  [[nodiscard]] virtual bool rename(const std::string& path, const std::string& newPath) = 0;
  // True if there is no such file any more.
  [[nodiscard]] virtual bool remove(const std::string& path) = 0;
  // Returns when the names in the folder are on the disk.
  [[nodiscard]] virtual bool flushFolder(const std::string& folder) = 0;
};
