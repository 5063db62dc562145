#pragma once
#include <functional>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/storage/PrivateFolder.h"
#include "player/SaveScrambler.h"

// The private folder with scrambled content: texts, and JSON values. An object carries a checksum under the
// key "checksum", so that a changed digit is noticed; a file without one is taken as it is.
//
// What could not be written or removed is kept, and tried again with the next write of any file, when
// somebody asks for it, and at the end. What could not be read is never written over: it may be intact.
class ScrambledFolder {
 public:
  ScrambledFolder(PrivateFolder& folder, SaveScrambler scrambler);
  ~ScrambledFolder();

  bool exists(const std::string& path) const { return folder_.exists(path); }
  bool isReadable(const std::string& folder) const { return folder_.isReadable(folder); }
  std::vector<std::string> list(const std::string& folder) const { return folder_.list(folder); }

  void writeText(const std::string& path, const std::string& text);
  void writeJson(const std::string& path, const nlohmann::json& value);
  void remove(const std::string& path);

  // Hears when something can't be written or removed, and when nothing is left over any more.
  std::function<void(bool fails)> onChange;
  void tryAgain();

  // Offers the newest version first, then the one before it: see PrivateFolder::load.
  PrivateFolder::Version loadText(const std::string& path, const PrivateFolder::Accept& accept,
                                  const PrivateFolder::Accept& orElse = {});
  // Offers only what parses and fits its checksum.
  using Accept = std::function<bool(const nlohmann::json&)>;
  PrivateFolder::Version loadJson(const std::string& path, const Accept& accept, const Accept& orElse = {});

  // For a file from before there was any scrambling. One that unscrambles to something good stays as it is,
  // and so does one that is good neither way. False if the file can't be read now, or the scrambled content
  // not written.
  [[nodiscard]] bool convertPlainText(const std::string& path,
                                      const std::function<bool(const std::string&)>& isGood);

 private:
  PrivateFolder& folder_;
  SaveScrambler scrambler_;
  std::map<std::string, std::optional<std::string>> undone_;  // the new content by path; none: to be removed
  std::set<std::string> unread_;
  bool fails_ = false;
};
