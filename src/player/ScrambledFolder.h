#pragma once

#include <functional>
#include <nlohmann/json_fwd.hpp>
#include <string>

#include "engine/storage/PrivateFolder.h"
#include "player/SaveScrambler.h"

// The private folder with scrambled content: texts, and JSON values. An object carries a checksum in its key
// "checksum", so that a changed digit is noticed; a file without one is taken as it is.
class ScrambledFolder {
 public:
  ScrambledFolder(PrivateFolder& folder, SaveScrambler scrambler);

  // A failure is logged, and leaves the old content.
  bool writeText(const std::string& path, const std::string& text);
  bool writeJson(const std::string& path, const nlohmann::json& value);

  // Offers the newest version first, then the one before it. See PrivateFolder::load.
  PrivateFolder::Version loadText(const std::string& path, const std::function<bool(const std::string&)>& accept);
  // Offers only what parses and fits its checksum.
  PrivateFolder::Version loadJson(const std::string& path,
                                  const std::function<bool(const nlohmann::json&)>& accept);

  // Files from before there was any scrambling: scrambles the file if its plain content is good and its unscrambled
  // content isn't. False only if that could not be written.
  bool convertPlainText(const std::string& path, const std::function<bool(const std::string&)>& isGood);

 private:
  PrivateFolder& folder_;
  SaveScrambler scrambler_;
};
