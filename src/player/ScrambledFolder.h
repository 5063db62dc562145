#pragma once
#include <functional>
#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "engine/storage/PrivateFolder.h"
#include "player/SaveScrambler.h"

// The private folder with scrambled content: texts, and JSON values. An object carries a checksum under the
// key "checksum", so that a changed digit is noticed; a file without one is taken as it is.
//
// What could not be written is logged, kept, and tried again with the next write of any file and at the end.
class ScrambledFolder {
 public:
  ScrambledFolder(PrivateFolder& folder, SaveScrambler scrambler);
  ~ScrambledFolder();

  bool exists(const std::string& path) const { return folder_.exists(path); }
  std::vector<std::string> list(const std::string& folder) const { return folder_.list(folder); }

  void writeText(const std::string& path, const std::string& text);
  void writeJson(const std::string& path, const nlohmann::json& value);
  void remove(const std::string& path);

  // Offers the newest version first, then the one before it: see PrivateFolder::load.
  PrivateFolder::Version loadText(const std::string& path,
                                  const std::function<bool(const std::string&)>& accept);
  // Offers only what parses and fits its checksum.
  PrivateFolder::Version loadJson(const std::string& path,
                                  const std::function<bool(const nlohmann::json&)>& accept);

  // For a file from before there was any scrambling. One that unscrambles to something good stays as it is,
  // and so does one that is good neither way. False if the scrambled content could not be written.
  [[nodiscard]] bool convertPlainText(const std::string& path,
                                      const std::function<bool(const std::string&)>& isGood);

 private:
  void writeWaiting();

  PrivateFolder& folder_;
  SaveScrambler scrambler_;
  std::map<std::string, std::string> unwritten_;
};
