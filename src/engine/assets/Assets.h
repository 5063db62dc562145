#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

#include "engine/display/Picture.h"

namespace pugi {
class xml_document;
}

// The packaged pictures, tables and level files, by name. A path names a folder or a file below the assets
// folder; an asset has the name of its file without the ending, a picture the name it has in its atlas.
// Loading is asynchronous; users are counted for each path, so a release right after a load has started takes
// nothing away that this load brings. Sounds are not its business.
class Assets {
 public:
  struct Options {
    std::filesystem::path folder;
    bool pixels = true;  // false without a window: names and sizes only, read at once
  };
  explicit Assets(Options options);
  ~Assets();

  // Puts a file, or all files of a folder, on the list for the next load. Missing paths are logged and
  // skipped.
  void enqueue(const std::string& path);
  void enqueue(const std::string& path, const std::string& name);

  // Loads all that is on the list. `progress` is told ratios up to exactly 1, and that one once, also for an
  // empty list or a broken file; never before this call has returned. Loads may overlap. Returns the number
  // of this load.
  int load(std::function<void(double ratio)> progress);

  // Gives back one use of a path. Nodes that still show its pictures draw nothing from then on. A stranger's
  // name does nothing.
  void release(const std::string& path);

  // Exact names; null, logged once, when there is none.
  PictureRef picture(const std::string& name) const;
  std::shared_ptr<const pugi::xml_document> xml(const std::string& name) const;
  std::shared_ptr<const nlohmann::json> json(const std::string& name) const;
  bool has(const std::string& picture) const;
  // By the beginning of the name, matched by case, sorted without regard to it.
  std::vector<PictureRef> pictures(std::string_view prefix) const;
  std::vector<std::string> pictureNames(std::string_view prefix) const;

  // Finishes what the worker has decoded. Runs in each step, on no clock that a game can purge.
  void step();
  // Waits until nothing is being loaded, and finishes it: for tests and for the first picture.
  void finishLoading();

 private:
  struct Data;
  std::unique_ptr<Data> data_;
};
